#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

// The bytes of messages, records and data tables.
using Bytes = std::vector<int8_t>;

// Reads numbers (high byte first), flags and texts from a buffer, which other readers may share. A read past the end
// throws.
class myReader {
public:
    myReader() = default;
    explicit myReader(Bytes data) : myReader(std::make_shared<const Bytes>(std::move(data))) {}
    explicit myReader(std::shared_ptr<const Bytes> data) : buffer(std::move(data)) {}

    int8_t readByte();
    int8_t readSByte() { return readByte(); }
    uint8_t readUnsignedByte() { return uint8_t(readByte()); }
    int16_t readShort() { return int16_t(readNumber(2)); }
    uint16_t readUnsignedShort() { return uint16_t(readNumber(2)); }
    int32_t readInt() { return int32_t(readNumber(4)); }
    int64_t readLong() { return int64_t(readNumber(8)); }
    bool readBoolean() { return readByte() > 0; }
    bool readBool() { return readBoolean(); }
    // Read a text that a server sends: text() a name or a line of up to 500 bytes, description() up to 3,000 bytes.
    // Longer ones are cut, as the game may have to keep thousands of them.
    std::string text() { return clipped(readUTF()); }
    std::string description() { return clipped(readUTF(), 3000); }
    // Reads a text of any length: one that the player must see whole, or one for accounts and records.
    std::string readUTF();
    // Returns the beginning of a text, at most `mostBytes` bytes, without cutting a letter in two.
    static std::string clipped(std::string_view text, size_t mostBytes = 500);
    // Returns the text as valid UTF-8, with question marks for whatever is not. readUTF() does this to all texts.
    static std::string validText(std::string bytes);
    // Returns the next byte, or -1 when none is left. The byte 0xFF is -1 too.
    int read() { return available() > 0 ? readByte() : -1; }
    // Fills the whole of `data`. When too few bytes are left, stores those and throws.
    int read(Bytes& data) {
        read(data, 0, int(data.size()));
        return int(data.size());
    }
    void read(Bytes& data, int off, int len);
    // Fills the whole of `data`, or does nothing when too few bytes are left.
    void readFully(Bytes& data);
    // Returns the next `n` bytes. Throws before it allocates when fewer are left.
    Bytes readBytes(int n);
    // Returns `n`, a count of entries of at least `leastBytes` bytes each. Throws when too few bytes are left for them.
    int checkedCount(int n, int leastBytes = 1) const;

    int available() const { return length() - posRead; }
    void mark() { posMark = posRead; }
    void reset() { posRead = posMark; }
    void close() { buffer.reset(); }

    int posRead = 0;
    int posMark = 0;

private:
    int length() const { return buffer ? int(buffer->size()) : 0; }
    uint64_t readNumber(int width);
    std::shared_ptr<const Bytes> buffer;
};
