/*
 * Sends requests to a server and passes what arrives to one handler, set anew before each
 * connect().
 */
#pragma once
#include <string>

class IMessageHandler;
class Message;

class ISession {
public:
    virtual ~ISession() = default;
    virtual bool isConnected() const = 0;
    virtual void setHandler(IMessageHandler* handler) = 0;
    virtual void connect(const std::string& host, int port) = 0;
    virtual void sendMessage(const Message& m) = 0;
    virtual void close() = 0;
};
