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
// When so many received bytes wait to be delivered, the connection stops reading. It goes on when half of them are
// left.
constexpr size_t mostUndelivered = 4 << 20;
// How many milliseconds update() may spend on delivering messages. If some are left after that, it delivers none for
// the same time, so that the game can go on.
constexpr int64_t deliveryTime = 8;
// When so many requests wait to be sent, further ones are dropped, except those of a login.
constexpr size_t mostWaiting = 8192;

// Whether a request belongs to a login or a registration. While such a request waits to be sent, a newer one replaces
// it. It is also dropped when the client turns to another server, which must not see the account's password.
bool belongsToLogin(int8_t command) {
    return command == Cmd_Message::LOGIN || command == Cmd_Message::REGISTER || command == Cmd_Message::REGISTER_NEW ||
           command == Cmd_Message::CHECK_DATA_VERSION;
}

// Whether this is a request for data of which one answer is enough. It is dropped while an equal one waits to be sent.
bool isQueuedOnce(int8_t command) {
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

// What waits for the handler: a message, or an event of the connection, such as its end.
struct Received {
    Frame message;
    IMessageHandler* handler = nullptr;          // only for an event: who was the handler when it happened
    void (IMessageHandler::*event)() = nullptr;  // nullptr for a message

    size_t sizeInBytes() const { return sizeof(Received) + message.payload.size(); }
};

}  // namespace

// What the session and all its connections share. Whoever uses it holds `lock`.
struct Session_ME::State {
    // Drops the requests of a login. The first entry of `waiting` must stay while `sender` is sending it.
    void dropLoginRequests() {
        const auto first = waiting.begin() + (sender ? 1 : 0);
        if (sender && belongsToLogin(waiting.front().command)) isFirstOutdated = true;
        waiting.erase(std::remove_if(first, waiting.end(), [](const Frame& f) { return belongsToLogin(f.command); }),
                      waiting.end());
    }
    bool isWaiting(const Frame& frame) const {
        return std::find(waiting.begin() + (sender ? 1 : 0), waiting.end(), frame) != waiting.end();
    }
    void receive(Received entry) {
        undeliveredBytes += entry.sizeInBytes();
        undelivered.push_back(std::move(entry));
    }
    void dropUndelivered() {
        undelivered.clear();
        undeliveredBytes = 0;
    }
    // Moves the current connection to `closed`, where it stays until its thread has ended.
    std::shared_ptr<Connection> giveUpCurrent() {
        if (current) closed.push_back(current);
        return std::exchange(current, nullptr);
    }

    std::mutex lock;
    std::shared_ptr<Connection> current;
    std::vector<std::shared_ptr<Connection>> closed;
    IMessageHandler* handler = nullptr;
    std::deque<Received> undelivered;
    size_t undeliveredBytes = 0;
    // The time at which update() last stopped because it had used up its milliseconds. Only the main thread uses this,
    // so it needs no lock.
    int64_t timeDeliveryStopped = 0;
    std::deque<Frame> waiting;  // the requests to be sent
    // The connection that is sending the first entry of `waiting`; nullptr while none is.
    const Connection* sender = nullptr;
    bool isFirstOutdated = false;  // if `sender` cannot send that entry, no other connection may send it
    // The host and port of the last connection.
    std::string address;
};

// One connection: its socket, its key, its thread. Only the current connection adds messages to the session. What an
// old one still receives is dropped. The private functions run on the connection's thread.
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
    void resumeReading() {
        if (std::exchange(isPaused, false)) tcp.resume();
    }

private:
    bool isCurrent() const { return state.current.get() == this; }

    void opened() {
        timeConnected = engine::Clock::now();
        isOpen = true;
        // This request for the session key is the only message that is sent without being encoded.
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
            isPaused = isCurrent() && state.undeliveredBytes >= mostUndelivered;
            if (isPaused) tcp.pause();
        } catch (const std::exception& e) {
            lost(e.what());
            tcp.close();
        }
    }

    void getKey(const Bytes& payload) {
        if (key) return engine::logUnlessRepeated("a second session key is ignored");
        key = SessionKey::fromReply(payload);
        reader.setKey(*key);
        doSendMessage();
    }

    void doSendMessage() {
        Bytes frame;
        {
            const std::lock_guard guard(state.lock);
            if (!key || isBroken || !isCurrent() || state.sender || state.waiting.empty()) return;
            state.sender = this;
            frame = state.waiting.front().bytes();
        }
        key->apply(frame.data(), frame.size());
        tcp.write(std::move(frame), [this](bool isWhole, const std::string& why) { sent(isWhole, why); });
    }

    // Called when a request has been sent or could not be sent; then sends the next one. `why` names the error. It is
    // empty if the session has closed the connection: then the request stays in `waiting`, for the next connection.
    void sent(bool isWhole, const std::string& why) {
        {
            const std::lock_guard guard(state.lock);
            if (!isWhole && !why.empty()) {
                isBroken = true;
                engine::log("ERROR SEND MSG  e: " + why +
                            "   , command : " + std::to_string(state.waiting.front().command));
            }
            if (std::exchange(state.isFirstOutdated, false) || isWhole || isBroken) state.waiting.pop_front();
            state.sender = nullptr;
            // If a newer connection has taken over, it has had to wait for this one.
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
        // If the connection has never opened, the handler gets this event and nothing else.
        if (!isOpen) {
            state.dropUndelivered();
            state.handler = nullptr;
        }
        state.receive({{}, handler, event});
        state.giveUpCurrent();
    }

    State& state;
    FrameReader reader;
    std::optional<SessionKey> key;
    int64_t timeConnected = 0;
    bool isOpen = false;    // has opened; stays true
    bool isBroken = false;  // a request could not be sent, so no more are
    bool isPaused = false;  // does not read, as too much waits to be delivered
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
    if (!state->address.empty() && state->address != address) state->dropLoginRequests();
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
    if (belongsToLogin(m.command)) state->dropLoginRequests();
    Frame frame{m.command, payload};
    if (isQueuedOnce(m.command) && state->isWaiting(frame)) return;
    if (state->waiting.size() >= mostWaiting && !belongsToLogin(m.command))
        return engine::logUnlessRepeated("a request is not sent: the server does not read those before it");
    state->waiting.push_back(std::move(frame));
    if (state->current) state->current->wake();
}

void Session_ME::close() {
    {
        const std::lock_guard guard(state->lock);
        state->dropUndelivered();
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
        entriesLeft = state->undelivered.size();
    }
    for (; entriesLeft > 0; entriesLeft--) {
        if (const int64_t now = engine::Clock::now(); now - begin >= deliveryTime) {
            state->timeDeliveryStopped = now;
            return;
        }
        Received next;
        {
            const std::lock_guard guard(state->lock);
            if (state->undelivered.empty()) return;
            // Take the entry out of the queue first, as handlers may close the session.
            next = std::move(state->undelivered.front());
            state->undelivered.pop_front();
            state->undeliveredBytes -= next.sizeInBytes();
            if (state->current && state->undeliveredBytes <= mostUndelivered / 2) state->current->resumeReading();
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
    // Waits until the threads of the connections have ended. One may still be sending the first entry of `waiting`.
    last.clear();
    const std::lock_guard guard(state->lock);
    state->waiting.clear();
}

// Frees the connections whose threads have ended.
void Session_ME::freeClosedConnections() {
    // Declared before the guard, so that the connections are destroyed when the lock is free again.
    std::vector<std::shared_ptr<Connection>> ended;
    const std::lock_guard guard(state->lock);
    auto& closed = state->closed;
    const auto first = std::partition(closed.begin(), closed.end(), [](const auto& c) { return !c->isOver(); });
    ended.assign(first, closed.end());
    closed.erase(first, closed.end());
}
