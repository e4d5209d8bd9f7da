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
        // The last event: the connection could not be opened, or the other side or the network has ended it. It may
        // still come after a call of close(), until the thread has carried out that call.
        std::function<void(const std::string& why)> lost;
    };
    explicit Tcp(Events events);
    // Closes the connection and waits until its thread has ended. That thread itself must not call this.
    ~Tcp();
    Tcp(const Tcp&) = delete;
    Tcp& operator=(const Tcp&) = delete;

    // Starts the thread and returns at once. Can be called only once.
    void connect(const std::string& host, int port);
    // Makes the thread close the connection. Any thread may call this. What write() has sent still arrives, if the
    // other side takes it within a second; nothing is received any more.
    void close();
    // Has the connection's thread ended? Any thread may ask.
    bool isOver() const;
    // Runs `work` on the connection's thread, unless the thread ends before. Any thread may call this.
    void post(std::function<void()> work);
    // Reads nothing more until resume(), so that the other side has to wait. Only `received` may call this.
    void pause();
    // Goes on reading after pause(). Any thread may call this.
    void resume();
    // Sends data. Only the connection's thread may call this, and not while earlier data are still being sent. `done`
    // gets whether all of it was sent, and if not, why; after close() the reason is "".
    void write(std::vector<int8_t> data, std::function<void(bool whole, const std::string& why)> done);

    // For the main thread of tests and tours (see Tour.h). Waits until no connection is still being opened, and each
    // has sent what it can and read what has reached this machine. Does not wait for paused connections to read, nor
    // for closing ones at all.
    static void waitUntilIdle();

private:
    struct Socket;
    std::unique_ptr<Socket> socket;
};

}  // namespace engine
