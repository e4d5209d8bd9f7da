#pragma once
#include <cstddef>
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace engine {

// A TCP connection with a thread of its own, which also calls the events.
class Tcp {
public:
    struct Events {
        std::function<void()> opened;
        std::function<void(const int8_t* data, size_t size)> received;
        // The last event: the connection could not be opened, or the other side or the network has ended it. It does
        // not come after close().
        std::function<void(const std::string& why)> lost;
    };
    explicit Tcp(Events events);
    // Closes the connection and waits for its thread, so it must not run on that thread.
    ~Tcp();
    Tcp(const Tcp&) = delete;
    Tcp& operator=(const Tcp&) = delete;

    // Starts the thread and returns at once. Can be called only once.
    void connect(const std::string& host, int port);
    // Closes the connection, from any thread. What was written before still arrives; nothing is received any more.
    void close();
    // Has the connection's thread ended? Any thread may ask.
    bool isOver() const;
    // Runs `work` on the connection's thread, unless that ends before. Any thread may call this.
    void post(std::function<void()> work);
    // Reads nothing more until resume(), so that the other side has to wait. Only `received` may call this.
    void pause();
    // Goes on reading after pause(). Any thread may call this.
    void resume();
    // Sends data, from the connection's thread and one piece at a time. `done` gets whether all of it was sent, and if
    // not, why; after close() the reason is "".
    void write(std::vector<int8_t> data, std::function<void(bool whole, const std::string& why)> done);

    // For the main thread of tests and tours (see Tour.h). Waits until every connection has sent what it can, and has
    // either read what has reached this machine or is paused.
    static void waitUntilIdle();

private:
    struct Socket;
    std::unique_ptr<Socket> socket;
};

}  // namespace engine
