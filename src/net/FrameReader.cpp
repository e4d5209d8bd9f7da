/*
 * Keeps its place between calls, so that a message may come split at any byte, and one call may
 * bring several. The head goes through readHead byte by byte; the payload is then copied in bulk
 * and decoded in place.
 */
#include "net/FrameReader.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

#include "net/Cmd_Message.h"

namespace {

// Whether messages with this opcode carry their length in four bytes instead of two, as pictures and effects may be
// long.
bool hasLongLength(int8_t command) {
    return command == Cmd_Message::GET_BYTE_DATA_EFF_BIG || command == Cmd_Message::LOAD_IMAGE_BIG ||
           command == Cmd_Message::LOAD_IMAGE_BIG_NEW || command == Cmd_Message::SAVE_IMAGE_ANDROID;
}

}  // namespace

void FrameReader::readHead(int8_t byte) {
    if (key) key->apply(&byte, 1);
    if (headSize++ > 0) {
        // The high byte comes first: 0x01 and 0x2C give 1 << 8 | 0x2C = 300. Without the cast, a
        // negative byte would set all the higher bits.
        length = length << 8 | uint8_t(byte);
        return;
    }
    if (!key && byte != Cmd_Message::GET_SESSION_ID)
        throw std::runtime_error(Cmd_Message::nameOf(byte) + " came before the session key");
    command = byte;
    lengthBytes = hasLongLength(command) ? 4 : 2;
    length = 0;
}

void FrameReader::feed(const int8_t* data, size_t size, const Deliver& deliver) {
    const int8_t* const end = data + size;
    while (data < end) {
        // Before the opcode this is 0 <= 0. With a two-byte length, headSize 1 and 2 read on, and
        // 3 ends the head.
        if (headSize <= lengthBytes) {
            readHead(*data++);
            if (headSize <= lengthBytes) continue;
            if (length > longest)
                throw std::runtime_error(Cmd_Message::nameOf(command) + " with " + std::to_string(length) + " bytes");
            payload.reserve(length);
        }
        const size_t sizeBefore = payload.size();
        const size_t n = std::min(size_t(end - data), length - sizeBefore);
        payload.insert(payload.end(), data, data + n);
        if (key) key->apply(payload.data() + sizeBefore, n);
        data += n;
        if (payload.size() < length) return;
        headSize = lengthBytes = 0;
        // The payload is decoded by now, so a key set during this call first applies to the next
        // head byte, even within the same data.
        deliver(command, std::exchange(payload, {}));
    }
}
