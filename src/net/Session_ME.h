#pragma once
#include <memory>

#include "net/ISession.h"

// The client's one connection to a game server. It puts the opcode and the length before every message, asks for the
// session key first, and from then on encodes every byte with that key. Any thread may send; everything else belongs to
// the main thread.
class Session_ME : public ISession {
public:
    static Session_ME* gI();
    ~Session_ME() override;

    // Whether there is a connection: from the call of connect() until it is closed or lost.
    bool isConnected() const override;
    void setHandler(IMessageHandler* handler) override;
    // Returns at once; the handler is told later whether the connection has opened. Does nothing when there is a
    // connection already.
    void connect(const std::string& host, int port) override;
    // Queues a copy of the message. Requests that wait for a connection or its key are sent in order once there is a
    // key, except a login that was meant for another server. Drops a message that is too long, and a request for data
    // if an equal one is waiting already. While too many requests are waiting, only those of a login are still queued.
    void sendMessage(const Message& m) override;
    // Closes the connection. Drops what was received and not delivered yet, and forgets the handler, which is not told.
    // Keeps the requests that wait to be sent.
    void close() override;
    // Delivers what was received, oldest first, and stops after a few milliseconds. While much is waiting, the
    // connection stops reading.
    void update();
    // Called when the game ends: closes the connection, waits until no thread and no socket is left, and drops the
    // requests that were still to be sent.
    void stop();

private:
    Session_ME();
    void freeClosedConnections();
    class Connection;
    struct State;
    std::unique_ptr<State> state;
};
