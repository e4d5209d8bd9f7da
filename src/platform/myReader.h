#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

// Bytes as the wire, the records and the data tables hold them.
using Bytes = std::vector<int8_t>;

// Reads numbers (high byte first), flags and texts from a buffer that it shares with its maker. A read past the end
// throws; whoever reads something keeps what it has read until then.
class myReader {
public:
    myReader() = default;
    explicit myReader(Bytes data) : myReader(std::make_shared<const Bytes>(std::move(data))) {}
    explicit myReader(std::shared_ptr<const Bytes> data) : buffer(std::move(data)) {}

    int8_t readByte();
    int8_t readSByte() { return readByte(); }
    uint8_t readUnsignedByte() { return uint8_t(readByte()); }
    int16_t readShort() { return int16_t(number(2)); }
    uint16_t readUnsignedShort() { return uint16_t(number(2)); }
    int32_t readInt() { return int32_t(number(4)); }
    int64_t readLong() { return int64_t(number(8)); }
    bool readBoolean() { return readByte() > 0; }
    bool readBool() { return readBoolean(); }
    // A text that a server sends: a name or a line, and a description. Longer ones are cut, as they may be kept by the
    // thousand, or copied into every thing of a kind.
    std::string text() { return clipped(readUTF()); }
    std::string description() { return clipped(readUTF(), 3000); }
    // The whole, however long: for what a player reads to its end, for accounts and records.
    std::string readUTF();
    // At most so many bytes, and whole letters.
    static std::string clipped(std::string_view text, size_t most = 500);
    // Valid UTF-8: what is none becomes a question mark. Every text from outside passes through here.
    static std::string validText(std::string bytes);
    // The next byte, or -1 when none is left.
    int read() { return available() > 0 ? readByte() : -1; }
    // Fills the whole of `data`; what was there before the end is stored and consumed.
    int read(Bytes& data) {
        read(data, 0, int(data.size()));
        return int(data.size());
    }
    void read(Bytes& data, int off, int len);
    // Fills `data` only when that many bytes are left.
    void readFully(Bytes& data);
    // `n` bytes as a list of their own. Checks `n` against what is left before it allocates.
    Bytes readBytes(int n);
    // A count of entries that take at least `least` bytes each; throws when they cannot all be there.
    int checkedCount(int n, int least = 1) const;

    int available() const { return length() - posRead; }
    void mark() { posMark = posRead; }
    void reset() { posRead = posMark; }
    void close() { buffer.reset(); }

    int posRead = 0;
    int posMark = 0;

private:
    int length() const { return buffer ? int(buffer->size()) : 0; }
    uint64_t number(int width);
    std::shared_ptr<const Bytes> buffer;
};
