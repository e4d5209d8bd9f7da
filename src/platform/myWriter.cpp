#include "platform/myWriter.h"

#include <stdexcept>

void myWriter::writeUTF(std::string_view text) {
    if (text.size() > 32767) throw std::length_error("text too long to send");
    writeShort(int(text.size()));
    bytes.insert(bytes.end(), text.begin(), text.end());
}
