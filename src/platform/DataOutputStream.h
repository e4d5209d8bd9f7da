#pragma once
#include <string_view>

#include "platform/myWriter.h"

// Builds a record field by field; toByteArray() returns what was written so far.
class DataOutputStream {
public:
    void writeByte(int v) { w.writeByte(v); }
    void writeShort(int v) { w.writeShort(v); }
    void writeInt(int32_t v) { w.writeInt(v); }
    void writeBoolean(bool v) { w.writeBoolean(v); }
    void writeUTF(std::string_view text) { w.writeUTF(text); }
    void write(const Bytes& data) { w.write(data); }
    const Bytes& toByteArray() const { return w.getData(); }
    void close() {}

    myWriter w;
};
