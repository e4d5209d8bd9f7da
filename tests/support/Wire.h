// The two ends of the client's connection, for tests without a server.
#pragma once
#include <string>
#include <vector>

#include "net/Cmd_Message.h"
#include "net/GlobalMessageHandler.h"
#include "net/GlobalService.h"
#include "net/ISession.h"
#include "net/Message.h"
#include "net/Session_ME.h"
#include "tests/support/Fields.h"

using Op = Cmd_Message;

// Catches what the client sends, in place of a connection, as long as this object lives.
struct Outbox : ISession {
    Outbox() { GlobalService::gI()->setSession(this); }
    Outbox(const Outbox&) = delete;
    ~Outbox() override { GlobalService::gI()->setSession(Session_ME::gI()); }

    bool isConnected() const override { return true; }
    void setHandler(IMessageHandler*) override {}
    void connect(const std::string&, int) override {}
    void sendMessage(const Message& m) override { sent.push_back({m.command, m.getData()}); }
    void close() override {}

    struct Sent {
        int command;
        Bytes payload;
    };
    // Returns the payloads with one opcode, and forgets all that was sent.
    std::vector<Bytes> take(int command) {
        std::vector<Bytes> taken;
        for (auto& one : sent)
            if (one.command == command) taken.push_back(std::move(one.payload));
        sent.clear();
        return taken;
    }
    std::vector<Sent> sent;
};

// Hands a message to its reader, as if the server had sent it. The message that is returned shows how far it was read.
inline Ref<Message> receive(int opcode, const Bytes& payload) {
    const auto message = make<Message>(int8_t(opcode), payload);
    GlobalMessageHandler::gI()->onMessage(message);
    return message;
}
inline Ref<Message> receive(int opcode, const Fields& payload) { return receive(opcode, payload.bytes()); }
inline Ref<Message> receive(int opcode, const std::string& payload) { return receive(opcode, fields(payload)); }
