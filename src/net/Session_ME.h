#pragma once
#include <memory>

#include "net/ISession.h"

// The client's one connection to a game server. It frames every message, asks for the session key first, and from then
// on combines every byte with that key. Any thread may send; everything else belongs to the main thread.
class Session_ME : public ISession {
public:
    static Session_ME* gI();
    ~Session_ME() override;

    // From the call of connect() until the connection is closed or lost.
    bool isConnected() const override;
    void setHandler(IMessageHandler* handler) override;
    // Returns at once; the handler hears how it went. Does nothing while there is a connection.
    void connect(const std::string& host, int port) override;
    // Freezes the message and queues it. What is queued before the key has come, or while there is no connection,
    // leaves right after the next key, in order.
    void sendMessage(const Message& m) override;
    // Drops what was received and not delivered yet, and forgets the handler, who hears nothing of it. What waits to
    // be sent stays.
    void close() override;
    // Delivers what was received, oldest first, for a few milliseconds at most. While much is waiting, the connection
    // reads no more.
    void update();
    // For the end of the game: closes, waits until no thread and no socket is left, and forgets what was
    // still to be sent.
    void stop();

private:
    Session_ME();
    void sweep();
    class Connection;
    struct State;
    std::unique_ptr<State> state;
};
