/*
 * Takes numbers and texts off the buffer by moving posRead forward. Wider numbers are put together
 * in readNumber(), and a text is a 16-bit length followed by its bytes. Checks against available()
 * keep a false length or count from reaching past the end.
 */
#include "platform/myReader.h"

#include <utf8.h>

#include <algorithm>
#include <stdexcept>

int8_t myReader::readByte() {
    if (!buffer) throw std::runtime_error("reader is closed");
    if (posRead >= length()) {
        // readNumber() may have left the position past the end; this makes available() return 0
        // again.
        posRead = length();
        throw std::runtime_error(" loi doc sbyte eof ");
    }
    return (*buffer)[size_t(posRead++)];
}

uint64_t myReader::readNumber(int width) {
    if (!buffer) throw std::runtime_error("reader is closed");
    uint64_t value = 0;
    for (int i = 0; i < width; i++) {
        const int at = posRead++;
        if (at >= length()) {
            // After a number that is cut off, available() returns -1.
            posRead = length() + 1;
            throw std::runtime_error("end of buffer inside a number");
        }
        // The cast keeps a negative byte from filling the upper bits: 0x01, 0xFF gives 511.
        value = value << 8 | uint8_t((*buffer)[size_t(at)]);
    }
    return value;
}

std::string myReader::validText(std::string bytes) {
    return utf8::is_valid(bytes) ? std::move(bytes) : utf8::replace_invalid(bytes, U'?');
}

// Steps back over UTF-8 continuation bytes: if a letter fills bytes 499 to 501, a limit of 500
// becomes 499, and the whole letter is left out.
std::string myReader::clipped(std::string_view text, size_t mostBytes) {
    while (mostBytes > 0 && mostBytes < text.size() && (text[mostBytes] & 0xC0) == 0x80) mostBytes--;
    return std::string(text.substr(0, mostBytes));
}

std::string myReader::readUTF() {
    const auto n = readShort();
    if (n < 0) throw std::runtime_error("negative text length");
    const int textBytesPresent = std::min<int>(n, available());
    if (textBytesPresent < n) {
        posRead = length();
        throw std::runtime_error(" loi doc sbyte eof ");
    }
    const auto at = buffer->begin() + posRead;
    posRead += n;
    return validText(std::string(at, at + n));
}

void myReader::read(Bytes& data, int off, int len) {
    for (int i = 0; i < len; i++) data.at(size_t(off + i)) = readByte();
}

void myReader::readFully(Bytes& data) {
    if (available() >= int(data.size())) read(data);
}

Bytes myReader::readBytes(int n) {
    Bytes data(size_t(checkedCount(n)));
    read(data);
    return data;
}

int myReader::checkedCount(int n, int leastBytes) const {
    // The product is taken in 64 bits, as a huge count times leastBytes could overflow an int.
    if (n < 0 || int64_t(n) * leastBytes > available()) throw std::runtime_error("more entries announced than sent");
    return n;
}
