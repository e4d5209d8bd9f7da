#pragma once
#include <functional>
#include <string>

#include "platform/myWriter.h"

class ISession;

// The words of the protocol, and how a request is put together.
class Cmd_Message {
public:
#define OPCODE(value, name, reader) static constexpr int8_t name = value;
#include "net/opcodes.h"

    // "LOGIN", or the number of an opcode without a name.
    static std::string nameOf(int8_t command);

    virtual ~Cmd_Message() = default;
    void setSession(ISession* session_) { session = session_; }
    bool isConnected() const;

protected:
    Cmd_Message();

    // Sends one message. When a field fails, what was written before it goes out all the same; a text or a list that is
    // too long for its count is refused with the whole request.
    void build(int8_t command, const std::function<void(myWriter&)>& fields);
    // The usual request: each field is as wide as its type.
    template <class... Fields>
    void send(int8_t command, const Fields&... fields) {
        build(command, [&](myWriter& out) { (write(out, fields), ...); });
    }

    static void write(myWriter& out, int8_t v) { out.writeByte(v); }
    static void write(myWriter& out, int16_t v) { out.writeShort(v); }
    static void write(myWriter& out, int32_t v) { out.writeInt(v); }
    static void write(myWriter& out, const std::string& v) { out.writeUTF(v); }
    template <class T>
    static void write(myWriter& out, const T& v) = delete;
    // The one-byte count of a list.
    static void writeCount(myWriter& out, size_t n);

    ISession* session;
};
