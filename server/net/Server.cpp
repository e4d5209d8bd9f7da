#include "server/net/Server.h"

#include <fcntl.h>
#include <sodium.h>
#include <sys/file.h>
#include <unistd.h>

#include <asio.hpp>
#include <deque>
#include <filesystem>
#include <iostream>
#include <mutex>
#include <thread>

#include "server/core/Game.h"
#include "server/net/Opcodes.h"

namespace server {

namespace {

using asio::awaitable;
using asio::use_awaitable;
using asio::ip::tcp;
using Time = std::chrono::microseconds;  // since the server's start
using Work = std::function<void()>;

constexpr size_t mostWaiting = 64 << 20;    // bytes; a client that has more than this to read is disconnected
constexpr size_t mostRemembered = 8 << 20;  // how many bytes of the latest requests are kept
constexpr Time mostToCatchUp = std::chrono::seconds(1);
constexpr int64_t steppedDate = 1'700'000'000'000;  // when a stepped server starts, in milliseconds since 1970

// Returns whether the length of such a message is written in 4 bytes instead of 2.
bool hasLongLength(int opcode) {
    return opcode == GET_BYTE_DATA_EFF_BIG || opcode == LOAD_IMAGE_BIG || opcode == LOAD_IMAGE_BIG_NEW ||
           opcode == SAVE_IMAGE_ANDROID;
}

// Returns about how many bytes of memory a request takes: its texts stand in the payload and again in the fields.
size_t weightOf(const Request& request) {
    return sizeof request + 2 * request.payload.size() + request.fields.size() * sizeof(Request::Field);
}

// Keeps other servers out of a folder of accounts. Two servers would overwrite each other's files. The system removes
// the lock when the process ends, even if it crashes.
class FolderLock {
public:
    explicit FolderLock(const std::string& folder) {
        if (folder.empty()) return;
        std::filesystem::create_directories(folder);
        descriptor = ::open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
        // EWOULDBLOCK means that another server has the lock. After any other error this server works without a lock.
        if (descriptor < 0 || flock(descriptor, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK) return;
        ::close(descriptor);
        throw std::runtime_error("another server uses " + folder);
    }
    ~FolderLock() {
        if (descriptor >= 0) ::close(descriptor);
    }
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;

private:
    int descriptor = -1;
};

}  // namespace

class Server::Impl {
public:
    class Connection;

    explicit Impl(Options o) : options(std::move(o)) {
        if (sodium_init() < 0) throw std::runtime_error("no random numbers on this machine");
        if (options.isStepped) setClock(steppedDate);
        game = std::make_unique<Game>(options);
        for (int language = 0; language < 2; language++) {
            const int port = options.port ? options.port + language : 0;
            acceptors.emplace_back(io, tcp::endpoint(asio::ip::address_v4::loopback(), uint16_t(port)));
            asio::co_spawn(io, accept(language), asio::detached);
        }
        scheduleStep(now());
        if (!options.isStepped) thread = std::thread([this] { run([this] { io.run(); }); });
    }
    ~Impl() { stop(); }

    // Whenever `work` throws, this logs the error and calls `work` again to do the rest.
    static void run(const Work& work) {
        for (;;) {
            try {
                return work();
            } catch (const std::exception& e) {
                std::cerr << "server: " + std::string(e.what()) + "\n";
            }
        }
    }

    void stop() {
        if (acceptors.empty()) return;
        if (options.isStepped) step({});  // answers what has come, but lets no time pass
        io.stop();
        if (thread.joinable()) thread.join();
        for (const auto& [_, connection] : connections) leave(*connection);
        connections.clear();
        acceptors.clear();
        if (options.isStepped) setClock({});  // the clock follows the machine's again
    }

    // While the process is stopped, such as by Ctrl-Z, the server's time stands still. Otherwise all that monsters
    // would have done meanwhile would happen at once.
    Time now() {
        if (options.isStepped) return steppedTime;
        const auto time = std::chrono::steady_clock::now();
        if (!agenda.empty()) start = std::max(start, time - agenda.begin()->first - mostToCatchUp);
        return std::chrono::duration_cast<Time>(time - start);
    }
    // Calls `work` at that time. Work that is due at the same time is done in the order of these calls.
    void at(Time time, Work work);
    awaitable<void> pause(int milliseconds);
    awaitable<void> nextStep();
    void step(Time time);

    awaitable<void> accept(int language);
    // Calls Game::step at regular intervals, the first time one interval after `last`.
    void scheduleStep(Time last);
    size_t unsentBytes() const;
    void doWhatIsDue();
    void setAlarm();
    void received(Connection& from, int opcode, Bytes payload);
    void leave(Connection& connection);
    void log(const Client& client, const std::string& line) {
        const auto who = client.playing ? " " + client.hero->name : "";
        std::cerr << "server: #" + std::to_string(client.id) + who + " " + line + "\n";
    }
    Faults currentFaults() const {
        const std::lock_guard hold(lock);
        return faults;
    }

    const Options options;
    const FolderLock folderLock{options.data};
    std::unique_ptr<Game> game;
    asio::io_context io;
    std::vector<tcp::acceptor> acceptors;  // one for each language
    int lastId = 0;
    std::map<int, std::shared_ptr<Connection>> connections;
    std::chrono::steady_clock::time_point start = std::chrono::steady_clock::now();
    Time steppedTime{};  // how far a stepped server's time has gone
    // This timer never runs out: step() cancels it, which wakes whoever waits in nextStep().
    asio::steady_timer stepBegins{io, std::chrono::steady_clock::time_point::max()};
    std::multimap<Time, Work> agenda;
    asio::steady_timer alarm{io};  // wakes the server for the first entry of the agenda
    std::thread thread;

    mutable std::mutex lock;  // guards the fields below, which other threads use too
    Faults faults;
    std::deque<Request> requests;
    size_t remembered = 0;  // the memory that these requests take
};

// One connection. Its client either asks for a notice over HTTP, or is the game. The game and the server send each
// other frames: an opcode, a length and a payload. Once the game has the session key, all frames are encrypted with
// that key.
class Server::Impl::Connection : public Client, public std::enable_shared_from_this<Connection> {
public:
    Connection(Impl& s, tcp::socket socket) : server(s), socket(std::move(socket)) {}

    awaitable<void> run() {
        const auto self = shared_from_this();
        try {
            socket.set_option(tcp::no_delay(true));
            const auto faults = server.currentFaults();
            // With closeAfter = 0 the connection ends before anything is read.
            if (faults.closeAfter >= 0) later(faults.closeAfter, [this] { end(); });
            if (faults.closeAfter != 0) {
                const auto first = co_await read(1);
                if (first[0] == 'G')  // the beginning of an HTTP request: GET
                    co_await sendNotice();
                else
                    co_await talk(first[0]);
            }
        } catch (const std::system_error& e) {
            if (server.options.verbose) server.log(*this, "gone: " + std::string(e.what()));
        } catch (const std::exception& e) {
            server.log(*this, std::string("closed: ") + e.what());
        }
        end();
        // Requests that a simulated delay still holds back are answered before the hero leaves.
        afterDelay(incoming, 0, [this] {
            server.leave(*this);
            server.connections.erase(id);
        });
    }

    void send(int opcode, const myWriter& message) override {
        const auto& payload = message.getData();
        // Before the client has the key, every length has 2 bytes.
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
        if (!key.empty())
            for (auto& b : bytes) b = encrypt(b, out);
        // Faults::cut lets the message end half-way.
        bool isCut = false;
        {
            const std::lock_guard hold(server.lock);
            isCut = server.faults.cut.erase(opcode) > 0;
        }
        if (isCut) bytes.resize((bytes.size() + 1) / 2);
        const auto size = bytes.size();
        afterDelay(outgoing, size, [this, bytes = std::move(bytes)] {
            if (closing) return;
            waiting.insert(waiting.end(), bytes.begin(), bytes.end());
            if (waiting.size() > mostWaiting) return end();
            write();
        });
        if (isCut) close();
    }

    void close() override {
        afterDelay(outgoing, 0, [this] {
            closing = true;
            write();
        });
    }

    void later(int milliseconds, std::function<void()> work) override {
        const auto time = server.now() + std::chrono::milliseconds(milliseconds);
        server.at(time, [self = shared_from_this(), work = std::move(work)] {
            if (self->socket.is_open()) work();
        });
    }

    size_t unsentBytes() const { return socket.is_open() ? waiting.size() + beingSent.size() - written : 0; }

    void end() {
        asio::error_code ignored;
        socket.shutdown(tcp::socket::shutdown_both, ignored);
        socket.close(ignored);
    }

private:
    // One direction of the connection, whose data a simulated delay can hold back.
    struct Lane {
        Time last{};                   // when the last piece of data arrives
        size_t pieces = 0, bytes = 0;  // how many are still held back
    };

    // Calls `arrive` after the simulated delay (Faults::delay). Data arrives in the order in which it was sent, even if
    // the delay gets shorter.
    void afterDelay(Lane& lane, size_t size, Work arrive) {
        const auto delay = std::chrono::milliseconds(server.currentFaults().delay);
        if (delay.count() <= 0 && lane.pieces == 0) return arrive();
        lane.last = std::max(lane.last, server.now() + delay);
        lane.pieces++;
        lane.bytes += size;
        if (lane.bytes > mostWaiting) end();
        server.at(lane.last, [self = shared_from_this(), &lane, size, arrive = std::move(arrive)] {
            lane.pieces--;
            lane.bytes -= size;
            arrive();
        });
    }

    awaitable<Bytes> read(size_t size) {
        // The client's system may hold back a request until the server has acknowledged earlier data. A stepped server
        // acknowledges data at once. Otherwise the machine's clock would decide in which step a request arrives.
        if (const int yes = 1; server.options.isStepped)
            ::setsockopt(socket.native_handle(), IPPROTO_TCP, TCP_QUICKACK, &yes, sizeof yes);
        Bytes bytes(size);
        co_await asio::async_read(socket, asio::buffer(bytes), use_awaitable);
        if (!key.empty())
            for (auto& b : bytes) b = encrypt(b, in);  // does it a second time, which decrypts
        co_return bytes;
    }

    // Talks with the game. The first request is for the key, and has no payload.
    awaitable<void> talk(int first) {
        if (first != GET_SESSION_ID || co_await read(2) != Bytes(2)) throw std::runtime_error("this is no client");
        const auto faults = server.currentFaults();
        if (const int late = faults.keyLate + faults.delay; late > 0) co_await server.pause(late);
        sendKey();
        server.game->connected(*this);
        // The client answers the key at once. A stepped server always reads that answer in the next step, so that the
        // speed of the machine makes no difference.
        if (server.options.isStepped) co_await server.nextStep();
        for (;;) {
            const auto head = co_await read(3);  // the opcode and the length
            auto payload = co_await read(size_t(uint8_t(head[1]) << 8 | uint8_t(head[2])));
            passOn(head[0], std::move(payload));
        }
    }

    // Hands a request to the server, after the simulated delay.
    void passOn(int opcode, Bytes payload) {
        const auto size = payload.size() + sizeof(Work);
        afterDelay(incoming, size, [this, opcode, payload = std::move(payload)] {
            if (isRefused) return;
            try {
                server.received(*this, opcode, payload);
            } catch (const std::exception& e) {
                server.log(*this, std::string("closed: ") + e.what());
                isRefused = true;
                end();
            }
        });
    }

    void sendKey() {
        Bytes parts(server.currentFaults().keyEmpty ? 0 : 8 + randombytes_uniform(24));
        for (auto& part : parts) part = int8_t(randombytes_random());
        myWriter message;
        message.writeByte(int(parts.size()));
        message.write(parts);
        send(GET_SESSION_ID, message);
        // Each byte of the key is made of all parts up to that place.
        for (size_t i = 1; i < parts.size(); i++) parts[i] ^= parts[i - 1];
        key = std::move(parts);
    }

    // Returns the byte, combined with the next byte of the key.
    int8_t encrypt(int8_t b, size_t& position) const {
        b ^= key[position];
        position = (position + 1) % key.size();
        return b;
    }

    awaitable<void> sendNotice() {
        std::string head;
        co_await asio::async_read_until(socket, asio::dynamic_buffer(head, 8192), "\r\n\r\n", use_awaitable);
        // `head` begins with "ET /path ", as the "G" was read before.
        const auto path = head.substr(0, head.find(' ', 3)).substr(3);
        const auto text = server.game->notice(path);
        const auto reply = "HTTP/1.1 " + std::string(text.empty() ? "404 Not Found" : "200 OK") +
                           "\r\nContent-Type: text/plain; charset=utf-8\r\nConnection: close\r\nContent-Length: " +
                           std::to_string(text.size()) + "\r\n\r\n" + text;
        co_await asio::async_write(socket, asio::buffer(reply), use_awaitable);
    }

    // Sends what is waiting. Only one write runs at a time; what is added meanwhile leaves with the next one.
    void write() {
        if (writing || !socket.is_open()) return;
        if (waiting.empty()) {
            if (closing) end();
            return;
        }
        writing = true;
        beingSent = std::exchange(waiting, {});
        // Asio calls this again and again to learn how many bytes are left.
        const auto count = [this](asio::error_code error, size_t size) {
            written = size;
            return error ? 0 : beingSent.size() - written;
        };
        asio::async_write(socket, asio::buffer(beingSent), count, [self = shared_from_this()](auto error, size_t) {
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
    size_t in = 0, out = 0;    // the place of the key's next byte, for what is read and for what is sent
    Bytes waiting, beingSent;  // what is still to be written, and what is being written now
    size_t written = 0;        // how many bytes of `beingSent` have been written
    Lane incoming, outgoing;
    // `closing`: the connection ends when `waiting` has been sent. `isRefused`: a request has failed, and all later
    // ones are ignored.
    bool writing = false, closing = false, isRefused = false;
};

awaitable<void> Server::Impl::accept(int language) {
    auto& acceptor = acceptors[size_t(language)];
    asio::error_code error, reported;
    for (;;) {
        auto socket = co_await acceptor.async_accept(asio::redirect_error(use_awaitable, error));
        if (error == asio::error::operation_aborted) co_return;
        if (error && error != reported) std::cerr << "server: cannot let anybody in: " + error.message() + "\n";
        reported = error;
        if (error) {
            // Too many connections may be open, so the next try comes a little later.
            co_await pause(100);
            continue;
        }
        auto connection = std::make_shared<Connection>(*this, std::move(socket));
        connection->id = ++lastId;
        connection->language = language;
        connections[connection->id] = connection;
        asio::co_spawn(
            io, [connection] { return connection->run(); }, asio::detached);
    }
}

void Server::Impl::scheduleStep(Time last) {
    const auto next = last + Time(1000 * Game::stepTime / options.worldSpeed);
    at(next, [this, next] {
        scheduleStep(next);
        game->step();
    });
}

void Server::Impl::at(Time time, Work work) {
    const auto entry = agenda.emplace(time, std::move(work));
    if (entry == agenda.begin()) setAlarm();
}

void Server::Impl::setAlarm() {
    if (options.isStepped || agenda.empty()) return;
    alarm.expires_at(start + agenda.begin()->first);
    alarm.async_wait([this](asio::error_code cancelled) {
        if (!cancelled) doWhatIsDue();
    });
}

void Server::Impl::doWhatIsDue() {
    const auto time = now();
    run([&] {
        while (!agenda.empty() && agenda.begin()->first <= time) agenda.extract(agenda.begin()).mapped()();
    });
    setAlarm();
}

// Waits for that long in the server's time. The timer itself never runs out: an entry of the agenda cancels it.
awaitable<void> Server::Impl::pause(int milliseconds) {
    const auto timer = std::make_shared<asio::steady_timer>(io, std::chrono::steady_clock::time_point::max());
    at(now() + std::chrono::milliseconds(milliseconds), [timer] { timer->cancel(); });
    asio::error_code cancelled;
    co_await timer->async_wait(asio::redirect_error(use_awaitable, cancelled));
}

// Waits until a stepped server's time goes on.
awaitable<void> Server::Impl::nextStep() {
    asio::error_code cancelled;
    co_await stepBegins.async_wait(asio::redirect_error(use_awaitable, cancelled));
}

void Server::Impl::step(Time time) {
    if (!options.isStepped) throw std::logic_error("this server goes by its own clock");
    if (acceptors.empty()) return;
    if (time > Time()) stepBegins.cancel();
    const auto end = steppedTime + time;
    do {
        run([this] { io.poll(); });
        // Time goes on to the next entry of the agenda, which always has one for Game::step.
        steppedTime = std::clamp(agenda.begin()->first, steppedTime, end);
        setClock(steppedDate + std::chrono::duration_cast<std::chrono::milliseconds>(steppedTime).count());
        doWhatIsDue();
    } while (steppedTime < end);
    run([this] { io.poll(); });
}

size_t Server::Impl::unsentBytes() const {
    size_t bytes = 0;
    for (const auto& [_, connection] : connections) bytes += connection->unsentBytes();
    return bytes;
}

void Server::Impl::received(Connection& from, int opcode, Bytes payload) {
    const auto request = decode(opcode, std::move(payload));
    if (options.verbose || !request.fault.empty()) log(from, request.line());
    {
        const std::lock_guard hold(lock);
        requests.push_back(request);
        requests.back().connection = from.id;
        remembered += weightOf(request);
        for (; remembered > mostRemembered; requests.pop_front()) remembered -= weightOf(requests.front());
    }
    if (!request.isKnown()) throw std::runtime_error("unknown opcode");
    const auto simulated = currentFaults();
    if (request.fault.empty() && !simulated.silent.count(opcode)) game->handle(from, request, simulated);
}

void Server::Impl::leave(Connection& connection) {
    try {
        game->disconnected(connection);
    } catch (const std::exception& e) {
        log(connection, e.what());
    }
}

std::vector<Example> examples(const std::string& world, const std::map<std::string, int>& values) {
    // Returns the value of a variable of messages.json, such as "$me".
    const auto valueOf = [&](const std::string& name) { return values.contains(name) ? values.at(name) : 1; };
    std::vector<Example> all;
    for (const auto& messages : Data::read(world + "/messages.json"))
        for (const auto& message : messages) {
            myWriter out;
            constexpr int english = 1, firstField = 2;  // after the opcode and the layout
            write(out, message[1].text(english), message.withVariablesReplaced(valueOf), english, firstField);
            all.push_back({messages.name, int(message[0]), out.getData()});
        }
    return all;
}

Server::Server(Options options) : impl(std::make_unique<Impl>(std::move(options))) {}
Server::~Server() = default;
int Server::port(int language) const { return impl->acceptors.at(size_t(language)).local_endpoint().port(); }
void Server::stop() { impl->stop(); }
void Server::step(int milliseconds) { impl->step(std::chrono::milliseconds(milliseconds)); }
size_t Server::unsentBytes() const { return impl->unsentBytes(); }

Hero* Server::hero(const std::string& name) const {
    const auto* client = impl->game->playerOf(name);
    return client ? client->hero.get() : nullptr;
}

void Server::bring(const std::string& name, int map) {
    if (auto* client = impl->game->playerOf(name)) impl->game->goTo(*client, map, Game::fromNoMap);
}

void Server::set(const Faults& faults) {
    const std::lock_guard hold(impl->lock);
    impl->faults = faults;
}

std::vector<Request> Server::requests() const {
    const std::lock_guard hold(impl->lock);
    return {impl->requests.begin(), impl->requests.end()};
}

std::vector<Request> Server::requests(int opcode) const {
    auto found = requests();
    std::erase_if(found, [&](const Request& r) { return r.opcode != opcode; });
    return found;
}

void Server::push(int opcode, const myWriter& message, int connection) {
    asio::post(impl->io, [this, opcode, message, connection] {
        for (const auto& [id, client] : impl->connections)
            if (connection == 0 || connection == id) client->send(opcode, message);
    });
}

void Server::disconnect(int connection) {
    asio::post(impl->io, [this, connection] {
        for (const auto& [id, client] : impl->connections)
            if (connection == 0 || connection == id) client->end();
    });
}

}  // namespace server
