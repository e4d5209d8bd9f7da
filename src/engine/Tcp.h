#pragma once
#include <cstddef>
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace engine {

// One TCP connection with a thread of its own, on which everything about it happens.
class Tcp {
public:
    struct Events {
        std::function<void()> opened;
        std::function<void(const int8_t* data, size_t size)> received;
        // The last event: it could not be opened, or the other side or the network has ended it. close() has none.
        std::function<void(const std::string& why)> lost;
    };
    explicit Tcp(Events events);
    // Closes, and waits for the thread. Not to be called on that thread.
    ~Tcp();
    Tcp(const Tcp&) = delete;
    Tcp& operator=(const Tcp&) = delete;

    // Once. Starts the thread and returns at once.
    void connect(const std::string& host, int port);
    // Any thread. What was written before still arrives; what comes in from now on is thrown away.
    void close();
    // Any thread. Nothing is left to wait for.
    bool isOver() const;
    // Any thread. Runs `work` on this connection's thread, unless it ends before.
    void post(std::function<void()> work);
    // From `received` only. Nothing more is read until resume(), so the other side has to wait.
    void pause();
    // Any thread.
    void resume();
    // This connection's thread, one at a time. `done` hears whether all of it has left, and if not why: "" after
    // close().
    void write(std::vector<int8_t> data, std::function<void(bool whole, const std::string& why)> done);

    // Main thread, for tests and tours. Waits until every connection has sent what it can, and has taken in what has
    // reached this machine or has paused.
    static void settle();

private:
    struct Socket;
    std::unique_ptr<Socket> socket;
};

}  // namespace engine
