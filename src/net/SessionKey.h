#pragma once
#include <cstddef>

#include "platform/myReader.h"

// Encodes or decodes the bytes of one direction of the connection. Both are the same operation: an exclusive or of each
// byte with the next byte of the session key, which starts again after its last byte.
class SessionKey {
public:
    // Reads the key from the server's reply. Throws when that holds no key of 1 to 127 bytes.
    static SessionKey fromReply(const Bytes& payload);
    void apply(int8_t* data, size_t size);

private:
    // The key repeated many times, so that long stretches of bytes are combined at once.
    Bytes pattern;
    size_t length = 0;    // of the key itself
    size_t position = 0;  // of the next byte in `pattern`
};
