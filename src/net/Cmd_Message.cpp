/*
 * Builds a request in a local Message whose fields a callback writes, then hands it to the session
 * unless a length error stopped the callback.
 */
#include "net/Cmd_Message.h"

#include <stdexcept>

#include "net/Message.h"
#include "net/Session_ME.h"

Cmd_Message::Cmd_Message() : session(Session_ME::gI()) {}

std::string Cmd_Message::nameOf(int8_t command) {
    switch (command) {
#define OPCODE(value, name, reader) \
    case value:                     \
        return #name;
#include "net/opcodes.inc"
    }
    return std::to_string(command);
}

bool Cmd_Message::isConnected() const { return session->isConnected(); }

void Cmd_Message::writeAndSend(int8_t command, const std::function<void(myWriter&)>& fields) {
    Message m;
    m.create(command);
    bool isTooLong = false;
    guarded(nameOf(command).c_str(), [&] {
        try {
            fields(m.writer());
        } catch (const std::length_error&) {
            // The flag outlives the exception, which guarded gets by the rethrow, and holds back
            // the half-written message below.
            isTooLong = true;
            throw;
        }
    });
    // After any other exception, the fields written so far are sent.
    if (!isTooLong) session->sendMessage(m);
}

void Cmd_Message::writeCount(myWriter& out, size_t n) {
    // The count goes out as one signed byte, in which 128 would turn into -128.
    if (n > 127) throw std::length_error(std::to_string(n) + " entries are too many to send");
    out.writeByte(int(n));
}
