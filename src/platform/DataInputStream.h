#pragma once
#include <string>

#include "platform/handles.h"
#include "platform/myReader.h"

// Reads a record, a data table or a file of the game from its start, field by field. make<DataInputStream>(bytes) reads
// bytes; getResourceAsStream(path) opens a file that comes with the game.
class DataInputStream : public Object {
public:
    void create(Bytes data) { r = myReader(std::move(data)); }
    // Opens a file by its path, which begins with "res/" and may lack the ending. Returns an empty handle when there is
    // none.
    static Ref<DataInputStream> getResourceAsStream(const std::string& filename);

    int8_t readByte() { return r.readByte(); }
    uint8_t readUnsignedByte() { return r.readUnsignedByte(); }
    int16_t readShort() { return r.readShort(); }
    uint16_t readUnsignedShort() { return r.readUnsignedShort(); }
    int32_t readInt() { return r.readInt(); }
    int64_t readLong() { return r.readLong(); }
    bool readBoolean() { return r.readBoolean(); }
    std::string readUTF() { return r.readUTF(); }
    int available() const { return r.available(); }
    // Returns the next byte, 0 to 255. Unlike myReader::read, it throws when none is left.
    int read() { return r.readUnsignedByte(); }
    // Both fill the whole of `data`, and throw when too few bytes are left.
    void read(Bytes& data) { r.read(data); }
    void readFully(Bytes& data) { r.read(data); }
    // Returns the next `n` bytes. Throws before it allocates when fewer are left.
    Bytes readBytes(int n) { return r.readBytes(n); }
    void close() { r.close(); }

    myReader r;
};
