#include "engine/Tcp.h"

#include <poll.h>

#include <array>
#include <asio.hpp>
#include <atomic>
#include <future>
#include <mutex>
#include <optional>
#include <set>
#include <thread>

namespace engine {

namespace {

constexpr std::chrono::seconds connectTimeout{15};
// How long a closed connection waits for the other side to take what was written and to close as well.
constexpr std::chrono::seconds closeTimeout{1};

struct Connections {
    std::mutex lock;
    std::set<Tcp*> all;
};

// Returns the list of all connections. It is never destroyed, as a connection may outlive main().
Connections& connections() {
    static auto* const one = new Connections;
    return *one;
}

}  // namespace

struct Tcp::Socket {
    explicit Socket(Events events_) : events(std::move(events_)) {}

    void run(const std::string& host, int port) {
        std::error_code error;
        // Looking up the host is the only step that cannot be interrupted.
        const auto found = asio::ip::tcp::resolver(io).resolve(host, std::to_string(port), error);
        if (error) return reportLoss(error);
        startTimer(connectTimeout);
        asio::async_connect(stream, found, [this](std::error_code e, const asio::ip::tcp::endpoint&) {
            if (closing) return;
            timer.cancel();
            if (e) return reportLoss(timedOut ? asio::error::timed_out : e);
            std::error_code ignored;
            stream.set_option(asio::ip::tcp::no_delay(true), ignored);
            open = true;
            events.opened();
            read();
        });
        io.run();
    }

    void read() {
        stream.async_read_some(asio::buffer(buffer), [this](std::error_code e, size_t size) {
            if (closing) return;
            if (e) return reportLoss(e);
            events.received(buffer.data(), size);
            if (!closing && !paused) read();
        });
    }

    void close() {
        if (closing) return;
        closing = true;
        paused.reset();
        std::error_code ignored;
        timer.cancel();
        if (!open) {
            stream.close(ignored);
            return;
        }
        // If a connection is closed while it has unread bytes, what is still on its way to the other side is lost. So
        // this side only stops writing, reads until the other side has closed, and closes then.
        stream.cancel(ignored);
        stream.shutdown(asio::ip::tcp::socket::shutdown_send, ignored);
        startTimer(closeTimeout);
        discardRest();
    }

    // Reads and drops what still comes, until the other side has closed.
    void discardRest() {
        stream.async_read_some(asio::buffer(buffer), [this](std::error_code e, size_t) {
            if (!e) return discardRest();
            timer.cancel();
            std::error_code ignored;
            stream.close(ignored);
        });
    }

    void startTimer(std::chrono::seconds time) {
        timedOut = false;
        timer.expires_after(time);
        timer.async_wait([this](std::error_code e) {
            if (e) return;
            timedOut = true;
            std::error_code ignored;
            stream.close(ignored);
        });
    }

    void reportLoss(std::error_code why) {
        closing = true;
        std::error_code ignored;
        stream.close(ignored);
        events.lost(why.message());
    }

    // An open connection is idle while there is nothing that it can read or send. A closing one is always idle.
    bool isIdle() {
#ifdef TCP_QUICKACK
        // Confirms the last packets at once, as the other side's system may hold back further ones until then.
        const int yes = 1;
        ::setsockopt(stream.native_handle(), IPPROTO_TCP, TCP_QUICKACK, &yes, sizeof yes);
#endif
        if (closing || (paused && !writing)) return true;
        pollfd wish{stream.native_handle(), short((paused ? 0 : POLLIN) | (writing ? POLLOUT : 0)), 0};
        return open && ::poll(&wish, 1, 0) == 0;
    }

    Events events;
    asio::io_context io{1};
    asio::ip::tcp::socket stream{io};
    asio::steady_timer timer{io};
    std::array<int8_t, 64 * 1024> buffer;
    // Set while reading is paused. Keeps the thread running without a read.
    std::optional<asio::executor_work_guard<asio::io_context::executor_type>> paused;
    bool open = false, closing = false, writing = false, timedOut = false;
    std::atomic<bool> hasEnded = false;
    std::thread thread;
};

Tcp::Tcp(Events events) : socket(std::make_unique<Socket>(std::move(events))) {}

void Tcp::connect(const std::string& host, int port) {
    const std::lock_guard hold(connections().lock);
    connections().all.insert(this);
    socket->thread = std::thread([s = socket.get(), host, port] {
        s->run(host, port);
        s->hasEnded = true;
    });
}

Tcp::~Tcp() {
    {
        const std::lock_guard hold(connections().lock);
        connections().all.erase(this);
    }
    close();
    if (socket->thread.joinable()) socket->thread.join();
}

void Tcp::close() {
    post([s = socket.get()] { s->close(); });
}

bool Tcp::isOver() const { return socket->hasEnded; }

void Tcp::post(std::function<void()> work) { asio::post(socket->io, std::move(work)); }

void Tcp::pause() { socket->paused.emplace(socket->io.get_executor()); }

void Tcp::resume() {
    post([s = socket.get()] {
        if (!s->paused) return;
        s->read();
        s->paused.reset();
    });
}

void Tcp::write(std::vector<int8_t> data, std::function<void(bool, const std::string&)> done) {
    const auto kept = std::make_shared<const std::vector<int8_t>>(std::move(data));
    socket->writing = true;
    asio::async_write(socket->stream, asio::buffer(*kept),
                      [s = socket.get(), kept, done = std::move(done)](std::error_code e, size_t size) {
                          s->writing = false;
                          if (e && !s->closing) {
                              // Whatever has already arrived is still read; only then events.lost is called.
                              std::error_code ignored;
                              s->stream.shutdown(asio::ip::tcp::socket::shutdown_both, ignored);
                          }
                          done(size == kept->size(), s->closing ? "" : e.message());
                      });
}

void Tcp::waitUntilIdle() {
    const std::lock_guard hold(connections().lock);
    for (Tcp* const tcp : connections().all)
        // A connection must be idle twice in a row: the first time, bytes just read may still wait for their handler.
        for (int timesIdle = 0; timesIdle < 2 && !tcp->isOver();) {
            const auto question = std::make_shared<std::promise<bool>>();
            auto answer = question->get_future();
            tcp->post([s = tcp->socket.get(), question] { question->set_value(s->isIdle()); });
            while (!tcp->isOver() && answer.wait_for(std::chrono::milliseconds(1)) != std::future_status::ready) {
            }
            timesIdle = !tcp->isOver() && answer.get() ? timesIdle + 1 : 0;
        }
}

}  // namespace engine
