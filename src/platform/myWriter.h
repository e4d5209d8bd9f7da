#pragma once
#include <iosfwd>
#include <string_view>

#include "platform/myReader.h"

// Appends numbers (high byte first), flags and texts to a buffer. The counterpart of myReader.
class myWriter {
public:
    void writeByte(int v) { bytes.push_back(int8_t(v)); }
    void writeBoolean(bool v) { writeByte(v ? 1 : 0); }
    void writeShort(int v) { writeNumber(uint64_t(v), 2); }
    void writeInt(int32_t v) { writeNumber(uint64_t(v), 4); }
    void writeLong(int64_t v) { writeNumber(uint64_t(v), 8); }
    // Writes a text. Throws, and writes nothing, when it has more than 32,767 bytes, which myReader could not read.
    void writeUTF(std::string_view text);
    // Writes the count of characters, then the low byte of each: only for texts whose characters have codes below 256.
    void writeString(std::string_view text);
    void writeChar(char16_t letter) { writeShort(letter & 0xFF); }
    void write(const Bytes& data) { bytes.insert(bytes.end(), data.begin(), data.end()); }
    const Bytes& getData() const { return bytes; }
    int size() const { return int(bytes.size()); }

    // Copies the UTF-16 text file args[0] into the file args[1], as UTF-8.
    static void convertString(const std::vector<std::string>& args);
    // Copies the rest of an open UTF-16 text as UTF-8.
    static void CopyContents(std::istream& reader, std::ostream& writer);

private:
    void writeNumber(uint64_t v, int width) {
        for (int shift = 8 * (width - 1); shift >= 0; shift -= 8) bytes.push_back(int8_t(v >> shift));
    }
    Bytes bytes;
};
