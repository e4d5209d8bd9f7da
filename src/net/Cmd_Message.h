#pragma once
#include <functional>
#include <string>

#include "platform/myWriter.h"

class ISession;

// The opcodes of the protocol, and how a request is put together.
class Cmd_Message {
public:
#define OPCODE(value, name, reader) static constexpr int8_t name = value;
#include "net/opcodes.inc"

    // Returns the name of an opcode, such as "LOGIN", or its number when it has none.
    static std::string nameOf(int8_t command);

    virtual ~Cmd_Message() = default;
    void setSession(ISession* session_) { session = session_; }
    bool isConnected() const;

protected:
    Cmd_Message();

    // Sends one message, whose fields the function writes. Nothing is sent when a text or a list is too long.
    void writeAndSend(int8_t command, const std::function<void(myWriter&)>& fields);
    // Sends a usual request, in which each field is as wide as its type.
    template <class... Fields>
    void send(int8_t command, const Fields&... fields) {
        writeAndSend(command, [&](myWriter& out) { (write(out, fields), ...); });
    }

    static void write(myWriter& out, int8_t v) { out.writeByte(v); }
    static void write(myWriter& out, int16_t v) { out.writeShort(v); }
    static void write(myWriter& out, int32_t v) { out.writeInt(v); }
    static void write(myWriter& out, const std::string& v) { out.writeUTF(v); }
    template <class T>
    static void write(myWriter& out, const T& v) = delete;
    // Writes the one-byte count of a list. Throws when the list has more than 127 entries.
    static void writeCount(myWriter& out, size_t n);

    ISession* session;
};
