/*
 * Builds a repeating key from the server's reply and XORs data with it in place. The position
 * carries over between calls, so each direction needs its own copy and must pass its bytes in
 * order.
 */
#include "net/SessionKey.h"

#include <algorithm>
#include <cstring>
#include <stdexcept>
#include <string>

SessionKey SessionKey::fromReply(const Bytes& payload) {
    myReader in(payload);
    const int count = in.readByte();
    if (count < 1) throw std::runtime_error("a key of " + std::to_string(count) + " bytes");
    SessionKey key;
    key.pattern = in.readBytes(count);
    key.length = size_t(count);
    // The server sends the key's first byte as it is, and each further one XORed with the byte before it.
    for (size_t i = 1; i < key.length; i++) key.pattern[i] ^= key.pattern[i - 1];
    // With 1024 bytes beyond the key, apply() can combine over 1024 at once from any position
    // below `length`.
    key.pattern.resize(key.length + 1024);
    for (size_t i = key.length; i < key.pattern.size(); i++) key.pattern[i] = key.pattern[i - key.length];
    return key;
}

void SessionKey::apply(int8_t* data, size_t size) {
    while (size > 0) {
        const size_t n = std::min(size, pattern.size() - position);
        const int8_t* keyBytes = pattern.data() + position;
        size_t i = 0;
        for (uint64_t a, b; i + 8 <= n; i += 8) {
            std::memcpy(&a, data + i, 8);
            std::memcpy(&b, keyBytes + i, 8);
            a ^= b;
            std::memcpy(data + i, &a, 8);
        }
        for (; i < n; i++) data[i] ^= keyBytes[i];
        position += n;
        // The same key byte follows after this wrap: with a length of 5, position 1029 becomes 4.
        if (position >= length) position %= length;
        data += n;
        size -= n;
    }
}
