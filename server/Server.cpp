/*
 * Runs the network side: it accepts connections on the machine's loopback address, decodes the
 * requests that come in and keeps a record of them. One thread owned by Impl drives it through io;
 * accept starts a Connection for each socket, whose run first sets up the key and then reads frame
 * after frame into received. Outgoing messages go through send into a buffer that write empties.
 * Calls from other threads reach the switches and the record under a lock, and the connections by
 * work posted to io.
 */
#include "server/Server.h"

#include <sodium.h>

#include <asio.hpp>
#include <atomic>
#include <iostream>
#include <mutex>
#include <thread>

#include "server/Client.h"

namespace server {

namespace {

using asio::awaitable;
using asio::use_awaitable;
using asio::ip::tcp;

constexpr int GET_SESSION_ID = -27;
constexpr size_t mostWaiting = 64 << 20;  // a client that reads nothing is let go

bool hasLongLength(int opcode) { return opcode == 76 || opcode == -101 || opcode == -93 || opcode == -39; }

}  // namespace

class Server::Impl {
public:
    class Connection;

    // Port 0 lets the system choose a free one, so the real port is read back from the acceptor.
    // The thread starts last, when what it uses is ready.
    explicit Impl(Options o)
        : options(std::move(o)), acceptor(io, {asio::ip::address_v4::loopback(), uint16_t(options.port)}) {
        if (sodium_init() < 0) throw std::runtime_error("no random numbers on this machine");
        port = acceptor.local_endpoint().port();
        asio::co_spawn(io, accept(), asio::detached);
        thread = std::thread([this] { io.run(); });
    }
    ~Impl() { stop(); }

    // Does nothing the second time. The connections are dropped only after the thread has ended,
    // since that thread uses them too. It must not be called from that thread, which can't wait
    // for itself.
    void stop() {
        if (!thread.joinable()) return;
        io.stop();
        thread.join();
        all.clear();
    }

    awaitable<void> accept();
    void received(Connection& from, int opcode, Bytes payload);
    void log(const Client& client, const std::string& line) {
        std::cerr << "server: #" + std::to_string(client.id) + " " + line + "\n";
    }
    Switches today() const {
        const std::lock_guard hold(lock);
        return switches;
    }

    const Options options;
    int port = 0;
    asio::io_context io;
    tcp::acceptor acceptor;
    std::map<int, std::shared_ptr<Connection>> all;
    // Kept beside all because other threads may read this number, but not the table.
    std::atomic<int> count = 0;
    std::thread thread;

    mutable std::mutex lock;  // of what other threads ask for
    Switches switches;
    std::vector<Request> log_;
};

// The wire: frames of an opcode, a length and a payload, all of it combined with a key once the client has that.
class Server::Impl::Connection : public Client, public std::enable_shared_from_this<Connection> {
public:
    Connection(Impl& s, tcp::socket socket) : server(s), socket(std::move(socket)) {}

    awaitable<void> run() {
        // Keeps the connection alive to the end of this function, even after all has let go of it.
        const auto self = shared_from_this();
        try {
            socket.set_option(tcp::no_delay(true));
            const auto today = server.today();
            // Below 0 there is no limit; 0 ends the connection before a byte is read; 500 ends it
            // after half a second at the latest.
            if (today.closeAfter >= 0) later(today.closeAfter, [this] { end(); });
            if (today.closeAfter != 0) {
                const auto first = co_await read(1);
                // The first byte tells who is there: G begins an HTTP GET, anything else has to be
                // the opcode of the key request.
                if (first[0] == 'G')
                    co_await notice();
                else
                    co_await talk(first[0]);
            }
        } catch (const std::system_error& e) {
            if (server.options.verbose) server.log(*this, "gone: " + std::string(e.what()));
        } catch (const std::exception& e) {
            server.log(*this, std::string("closed: ") + e.what());
        }
        end();
        server.all.erase(id);
        server.count = int(server.all.size());
    }

    void send(int opcode, const myWriter& message) override {
        const auto& payload = message.getData();
        const bool longLength = hasLongLength(opcode) && !key.empty();
        if (!longLength && payload.size() > 0xFFFF) throw std::length_error("message too long for its opcode");
        myWriter frame;
        frame.writeByte(opcode);
        if (longLength)
            frame.writeInt(int32_t(payload.size()));
        else
            frame.writeShort(int(payload.size()));
        frame.write(payload);
        auto bytes = frame.getData();
        // The header is combined too, and out runs on from frame to frame, so frames must leave in
        // the order they pass here.
        if (!key.empty())
            for (auto& b : bytes) b = combine(b, out);
        {
            const std::lock_guard hold(server.lock);
            // erase makes this happen once for an opcode: a frame of 9 bytes leaves with its first
            // 5, and then the connection ends.
            if (server.switches.cut.erase(opcode)) {
                bytes.resize((bytes.size() + 1) / 2);
                closing = true;
            }
        }
        waiting.insert(waiting.end(), bytes.begin(), bytes.end());
        if (waiting.size() > mostWaiting) return end();
        write();
    }

    void close() override {
        closing = true;
        write();
    }

    void later(int milliseconds, std::function<void()> work) override {
        auto timer = std::make_shared<asio::steady_timer>(server.io, std::chrono::milliseconds(milliseconds));
        // The handler holds the timer, which would be cancelled if it were destroyed, and the
        // connection, so work may use it.
        timer->async_wait([self = shared_from_this(), timer, work = std::move(work)](auto) {
            if (self->socket.is_open()) work();
        });
    }

    // Closing makes a pending read fail, and that brings run to its end, where the connection is
    // taken off the table.
    void end() {
        asio::error_code ignored;
        socket.shutdown(tcp::socket::shutdown_both, ignored);
        socket.close(ignored);
    }

private:
    awaitable<Bytes> read(size_t size) {
        Bytes bytes(size);
        co_await asio::async_read(socket, asio::buffer(bytes), use_awaitable);
        if (!key.empty())
            for (auto& b : bytes) b = combine(b, in);
        co_return bytes;
    }

    // Before anything else the client asks for the key, in the clear.
    awaitable<void> talk(int first) {
        if (first != GET_SESSION_ID || co_await read(2) != Bytes(2)) throw std::runtime_error("this is no client");
        if (const int late = server.today().keyLate; late > 0)
            co_await asio::steady_timer(server.io, std::chrono::milliseconds(late)).async_wait(use_awaitable);
        sendKey();
        for (;;) {
            const auto head = co_await read(3);
            // Two bytes, the high one first: 1 and 44 give 256 + 44 = 300. Without the casts,
            // bytes above 127 would count as negative.
            auto payload = co_await read(size_t(uint8_t(head[1]) << 8 | uint8_t(head[2])));
            server.received(*this, head[0], std::move(payload));
        }
    }

    void sendKey() {
        Bytes parts(server.today().keyEmpty ? 0 : 8 + randombytes_uniform(24));
        randombytes_buf(parts.data(), parts.size());
        myWriter message;
        message.writeByte(int(parts.size()));
        message.write(parts);
        // Has to pass through send before key is set, or it would be combined with the very key it
        // brings.
        send(GET_SESSION_ID, message);
        // The key in use is the running XOR of the bytes sent: 5, 3, 6 become 5, 6, 0.
        for (size_t i = 1; i < parts.size(); i++) parts[i] ^= parts[i - 1];
        key = std::move(parts);
    }

    // XOR undoes itself, so one function serves both directions, each with its own position. The
    // key must not be empty here.
    int8_t combine(int8_t b, size_t& position) const {
        b ^= key[position];
        position = (position + 1) % key.size();
        return b;
    }

    awaitable<void> notice() {
        std::string head;
        co_await asio::async_read_until(socket, asio::dynamic_buffer(head, 8192), "\r\n\r\n", use_awaitable);
        const std::string text;
        const auto reply = "HTTP/1.1 " + std::string(text.empty() ? "404 Not Found" : "200 OK") +
                           "\r\nContent-Type: text/plain; charset=utf-8\r\nConnection: close\r\nContent-Length: " +
                           std::to_string(text.size()) + "\r\n\r\n" + text;
        co_await asio::async_write(socket, asio::buffer(reply), use_awaitable);
    }

    // One write at a time; what is sent meanwhile leaves with the next.
    void write() {
        if (writing || !socket.is_open()) return;
        if (waiting.empty()) {
            if (closing) end();
            return;
        }
        writing = true;
        // leaving must stay untouched until the write is done, so new messages gather in waiting.
        leaving = std::exchange(waiting, {});
        asio::async_write(socket, asio::buffer(leaving), [self = shared_from_this()](auto error, size_t) {
            self->writing = false;
            if (error)
                self->end();
            else
                self->write();
        });
    }

    Impl& server;
    tcp::socket socket;
    Bytes key;
    size_t in = 0, out = 0;
    Bytes waiting, leaving;
    bool writing = false, closing = false;
};

awaitable<void> Server::Impl::accept() {
    // Numbers begin at 1 because push and disconnect take 0 for all connections.
    for (int id = 1;; id++) {
        auto connection = std::make_shared<Connection>(*this, co_await acceptor.async_accept(use_awaitable));
        connection->id = id;
        all[id] = connection;
        count = int(all.size());
        asio::co_spawn(
            io, [connection] { return connection->run(); }, asio::detached);
    }
}

void Server::Impl::received(Connection& from, int opcode, Bytes payload) {
    const auto request = decode(opcode, std::move(payload));
    if (options.verbose || !request.fault.empty()) log(from, request.line());
    bool silent;
    {
        const std::lock_guard hold(lock);
        // Recorded before the check of the name, so an unknown opcode is in the record too, though
        // it ends the connection.
        log_.push_back(request);
        log_.back().connection = from.id;
        silent = switches.silent.count(opcode) > 0;
    }
    if (request.name.empty()) throw std::runtime_error("unknown opcode");
    (void)silent;
}

Server::Server(Options options) : impl(std::make_unique<Impl>(std::move(options))) {}
Server::~Server() = default;
int Server::port() const { return impl->port; }
void Server::stop() { impl->stop(); }
int Server::connections() const { return impl->count; }

void Server::set(const Switches& switches) {
    const std::lock_guard hold(impl->lock);
    impl->switches = switches;
}

std::vector<Request> Server::requests() const {
    const std::lock_guard hold(impl->lock);
    return impl->log_;
}

std::vector<Request> Server::requests(int opcode) const {
    auto found = requests();
    std::erase_if(found, [&](const Request& r) { return r.opcode != opcode; });
    return found;
}

void Server::push(int opcode, const myWriter& message, int connection) {
    // Done on the thread of io, where the sockets are used; message is copied for that, so the
    // caller needn't keep it.
    asio::post(impl->io, [this, opcode, message, connection] {
        for (const auto& [id, client] : impl->all)
            if (connection == 0 || connection == id) client->send(opcode, message);
    });
}

void Server::disconnect(int connection) {
    asio::post(impl->io, [this, connection] {
        for (const auto& [id, client] : impl->all)
            if (connection == 0 || connection == id) client->end();
    });
}

}  // namespace server
