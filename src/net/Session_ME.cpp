#include "net/Session_ME.h"

#include <algorithm>
#include <deque>
#include <mutex>
#include <vector>

#include "engine/Clock.h"
#include "engine/Tcp.h"
#include "net/Cmd_Message.h"
#include "net/FrameReader.h"
#include "net/IMessageHandler.h"
#include "net/Message.h"

namespace {

// A connection that ends within so many milliseconds after it has opened counts as failed, not as lost.
constexpr int64_t shortestConnection = 500;
// With this many bytes waiting to be delivered the connection stops reading, until half of them are gone.
constexpr size_t mostReceived = 4 << 20;
// How many milliseconds update() may spend on delivering messages. If some are left after that, it delivers none for
// the same time, so that the game can go on.
constexpr int64_t deliveryTime = 8;
// The most requests that wait for a server that does not read them.
constexpr size_t mostWaiting = 8192;

// Whether a request belongs to a login or a registration. A new request of this kind replaces those that still
// wait to be sent. All of them are dropped when the client turns to another server, which must not see the account's
// password.
bool belongsToLogin(int8_t command) {
    return command == Cmd_Message::LOGIN || command == Cmd_Message::REGISTER || command == Cmd_Message::REGISTER_NEW ||
           command == Cmd_Message::CHECK_DATA_VERSION;
}

// Whether a request asks for data. While such a request waits to be sent, a second one with the same fields is dropped,
// as it would only bring the same data again.
bool asksForData(int8_t command) {
    return command == Cmd_Message::GET_DATA || command == Cmd_Message::DATA_LIST_SERVER ||
           command == Cmd_Message::REQUEST_IMAGE_ANDROID || command == Cmd_Message::GET_DATA_PART ||
           command == Cmd_Message::LOAD_IMAGE || command == Cmd_Message::CMD_GET_TEMPLATE;
}

struct Frame {
    int8_t command = 0;
    Bytes payload;
    bool operator==(const Frame&) const = default;

    Bytes bytes() const {
        Bytes all{command, int8_t(payload.size() >> 8), int8_t(payload.size())};
        all.insert(all.end(), payload.begin(), payload.end());
        return all;
    }
};

// A message, or if `event` is set, an event of the connection for the handler that was set when it happened.
struct Received {
    Frame message;
    IMessageHandler* handler = nullptr;
    void (IMessageHandler::*event)() = nullptr;

    size_t sizeInBytes() const { return sizeof(Received) + message.payload.size(); }
};

}  // namespace

// What connections share with the session and with each other, under one lock.
struct Session_ME::State {
    // While `writer` is set, the first entry of `waiting` is being sent and must stay.
    void forgetLogin() {
        const auto first = waiting.begin() + (writer ? 1 : 0);
        waiting.erase(std::remove_if(first, waiting.end(), [](const Frame& f) { return belongsToLogin(f.command); }),
                      waiting.end());
    }
    bool isWaiting(const Frame& frame) const {
        return std::find(waiting.begin() + (writer ? 1 : 0), waiting.end(), frame) != waiting.end();
    }
    void receive(Received entry) {
        receivedBytes += entry.sizeInBytes();
        received.push_back(std::move(entry));
    }
    void forgetReceived() {
        received.clear();
        receivedBytes = 0;
    }
    // Ends the use of the current connection, and keeps it in `closed`, as its thread may have to finish something.
    std::shared_ptr<Connection> giveUpCurrent() {
        if (current) closed.push_back(current);
        return std::exchange(current, nullptr);
    }

    std::mutex lock;
    std::shared_ptr<Connection> current;
    std::vector<std::shared_ptr<Connection>> closed;
    IMessageHandler* handler = nullptr;
    std::deque<Received> received;
    size_t receivedBytes = 0;
    // When update() last stopped because its time was up.
    int64_t timeDeliveryStopped = 0;
    std::deque<Frame> waiting;
    // The connection that is sending the first entry of `waiting`. The entry stays there until it has been sent whole.
    const Connection* writer = nullptr;
    // The host and port of the last connection.
    std::string address;
};

// One connection: its socket, its key, its thread. It adds messages to the session only while it is the current one, so
// what an old connection still receives is lost. The private functions run on the connection's thread.
class Session_ME::Connection {
public:
    explicit Connection(State& state_) : state(state_) {}

    void start(const std::string& host, int port) { tcp.connect(host, port); }
    void close() { tcp.close(); }
    bool isOver() const { return tcp.isOver(); }
    // Tells the connection's thread that there is something to send.
    void wake() {
        tcp.post([this] { doSendMessage(); });
    }
    // Goes on reading, as there is room for messages again. Called under the lock.
    void readOn() {
        if (std::exchange(isPaused, false)) tcp.resume();
    }

private:
    bool isCurrent() const { return state.current.get() == this; }

    void opened() {
        timeConnected = engine::Clock::now();
        isOpen = true;
        // The only message that leaves in plain bytes.
        tcp.write(Frame{Cmd_Message::GET_SESSION_ID, {}}.bytes(), [](bool, const std::string&) {});
        const std::lock_guard guard(state.lock);
        if (isCurrent()) state.receive({{}, state.handler, &IMessageHandler::onConnectOK});
    }

    void received(const int8_t* data, size_t size) {
        try {
            reader.feed(data, size, [this](int8_t command, Bytes payload) {
                if (command == Cmd_Message::GET_SESSION_ID) return getKey(payload);
                const std::lock_guard guard(state.lock);
                if (isCurrent()) state.receive({{command, std::move(payload)}});
            });
            const std::lock_guard guard(state.lock);
            isPaused = isCurrent() && state.receivedBytes >= mostReceived;
            if (isPaused) tcp.pause();
        } catch (const std::exception& e) {
            lost(e.what());
            tcp.close();
        }
    }

    void getKey(const Bytes& payload) {
        if (key) return engine::logRarely("a second session key is ignored");
        key = SessionKey::fromReply(payload);
        reader.setKey(*key);
        doSendMessage();
    }

    void doSendMessage() {
        Bytes frame;
        {
            const std::lock_guard guard(state.lock);
            if (!key || isBroken || !isCurrent() || state.writer || state.waiting.empty()) return;
            state.writer = this;
            frame = state.waiting.front().bytes();
        }
        key->apply(frame.data(), frame.size());
        tcp.write(std::move(frame), [this](bool whole, const std::string& why) { sent(whole, why); });
    }

    // Called when a request has been written or has failed; sends the next one. A request that could not leave
    // because the connection was closed is sent by the next connection.
    void sent(bool whole, const std::string& why) {
        {
            const std::lock_guard guard(state.lock);
            if (!whole && !why.empty()) {
                isBroken = true;
                engine::log("ERROR SEND MSG  e: " + why +
                            "   , command : " + std::to_string(state.waiting.front().command));
            }
            if (whole || isBroken) state.waiting.pop_front();
            state.writer = nullptr;
            if (!isCurrent()) {
                if (state.current) state.current->wake();
                return;
            }
        }
        doSendMessage();
    }

    void lost(const std::string& why) {
        const std::lock_guard guard(state.lock);
        if (!isCurrent()) return;
        engine::log((isOpen ? "error read message!  e: " : "no connection to " + state.address + ": ") + why);
        const bool hasLasted = isOpen && engine::Clock::now() - timeConnected > shortestConnection;
        const auto event = hasLasted ? &IMessageHandler::onDisconnected : &IMessageHandler::onConnectionFail;
        IMessageHandler* const handler = state.handler;
        if (!isOpen) {
            state.forgetReceived();
            state.handler = nullptr;
        }
        state.receive({{}, handler, event});
        state.giveUpCurrent();
    }

    State& state;
    FrameReader reader;
    std::optional<SessionKey> key;
    int64_t timeConnected = 0;
    bool isOpen = false;
    bool isBroken = false;
    bool isPaused = false;
    // `tcp` is the last field, so that its thread has ended before the others are destroyed.
    engine::Tcp tcp{{[this] { opened(); }, [this](const int8_t* data, size_t size) { received(data, size); },
                     [this](const std::string& why) { lost(why); }}};
};

Session_ME::Session_ME() : state(std::make_unique<State>()) {}

Session_ME::~Session_ME() { stop(); }

Session_ME* Session_ME::gI() {
    static ofProgram<Session_ME> instance;
    return &instance;
}

bool Session_ME::isConnected() const {
    const std::lock_guard guard(state->lock);
    return state->current != nullptr;
}

void Session_ME::setHandler(IMessageHandler* handler) {
    const std::lock_guard guard(state->lock);
    state->handler = handler;
}

void Session_ME::connect(const std::string& host, int port) {
    freeClosedConnections();
    const std::lock_guard guard(state->lock);
    if (state->current) return;
    const std::string address = host + ":" + std::to_string(port);
    if (!state->address.empty() && state->address != address) state->forgetLogin();
    state->address = address;
    const auto connection = std::make_shared<Connection>(*state);
    connection->start(host, port);
    state->current = connection;
}

void Session_ME::sendMessage(const Message& m) {
    const Bytes& payload = m.getData();
    if (payload.size() > 0xFFFF) {
        engine::log(Cmd_Message::nameOf(m.command) + " is not sent: no frame takes " + std::to_string(payload.size()) +
                    " bytes");
        return;
    }
    const std::lock_guard guard(state->lock);
    if (belongsToLogin(m.command)) state->forgetLogin();
    Frame frame{m.command, payload};
    if (asksForData(m.command) && state->isWaiting(frame)) return;
    if (state->waiting.size() >= mostWaiting && !belongsToLogin(m.command))
        return engine::logRarely("a request is not sent: the server does not read those before it");
    state->waiting.push_back(std::move(frame));
    if (state->current) state->current->wake();
}

void Session_ME::close() {
    {
        const std::lock_guard guard(state->lock);
        state->forgetReceived();
        state->handler = nullptr;
        if (const auto last = state->giveUpCurrent()) last->close();
    }
    freeClosedConnections();
}

void Session_ME::update() {
    freeClosedConnections();
    const int64_t begin = engine::Clock::now();
    if (begin >= state->timeDeliveryStopped && begin < state->timeDeliveryStopped + deliveryTime) return;
    // Messages that come during this call wait for the next call.
    size_t entriesLeft = 0;
    {
        const std::lock_guard guard(state->lock);
        entriesLeft = state->received.size();
    }
    for (; entriesLeft > 0; entriesLeft--) {
        if (const int64_t now = engine::Clock::now(); now - begin >= deliveryTime) {
            state->timeDeliveryStopped = now;
            return;
        }
        Received next;
        {
            const std::lock_guard guard(state->lock);
            if (state->received.empty()) return;
            // Take the entry out of the queue first, as handlers may close the session.
            next = std::move(state->received.front());
            state->received.pop_front();
            state->receivedBytes -= next.sizeInBytes();
            if (state->current && state->receivedBytes <= mostReceived / 2) state->current->readOn();
            if (!next.event) next.handler = state->handler;
        }
        if (!next.handler) continue;
        if (next.event)
            (next.handler->*next.event)();
        else
            next.handler->onMessage(make<Message>(next.message.command, std::move(next.message.payload)));
    }
}

void Session_ME::stop() {
    close();
    std::vector<std::shared_ptr<Connection>> last;
    {
        const std::lock_guard guard(state->lock);
        last.swap(state->closed);
    }
    last.clear();  // waits for their threads, one of which may still be sending the first of `waiting`
    const std::lock_guard guard(state->lock);
    state->waiting.clear();
}

// Frees the connections whose threads have ended.
void Session_ME::freeClosedConnections() {
    std::vector<std::shared_ptr<Connection>> ended;
    const std::lock_guard guard(state->lock);
    auto& closed = state->closed;
    const auto first = std::partition(closed.begin(), closed.end(), [](const auto& c) { return !c->isOver(); });
    ended.assign(first, closed.end());
    closed.erase(first, closed.end());
}
