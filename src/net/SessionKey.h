#pragma once
#include <cstddef>

#include "platform/myReader.h"

// The session key at work in one direction: each byte is combined with the key's next one, round and round. The same
// operation encodes and decodes.
class SessionKey {
public:
    // From the server's reply. Throws when that holds no key of 1 to 127 bytes.
    static SessionKey fromReply(const Bytes& payload);
    void apply(int8_t* data, size_t size);

private:
    // The key repeated, so that long stretches need no look at its end.
    Bytes pattern;
    size_t length = 0;
    size_t position = 0;
};
