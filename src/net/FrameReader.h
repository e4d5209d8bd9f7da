#pragma once
#include <functional>
#include <optional>

#include "net/SessionKey.h"

// Cuts the received stream into messages: opcode, length, payload.
class FrameReader {
public:
    using Deliver = std::function<void(int8_t command, Bytes payload)>;
    // The most bytes in a message, far beyond any picture or table that a server sends.
    static constexpr uint32_t longest = 16 * 1024 * 1024;

    // Takes the next bytes, and delivers every message that is now complete. Throws when a message is too long, or
    // comes before the message with the session key.
    void feed(const int8_t* data, size_t size, const Deliver& deliver);
    // Sets the key that decodes everything after the message that is being delivered. Until a key is set, only
    // the message that brings it may come.
    void setKey(const SessionKey& key_) { key = key_; }

private:
    void readHead(int8_t byte);

    std::optional<SessionKey> key;
    int headSize = 0;     // how many bytes of the current message's opcode and length have come
    int lengthBytes = 0;  // how many bytes its length has; 0 until the opcode has come
    int8_t command = 0;
    uint32_t length = 0;
    Bytes payload;
};
