/*
 * Appends texts in two forms, each after a 16-bit count: for "é", writeUTF() stores 2 and two
 * bytes, writeString() stores 1 and the byte 0xE9.
 */
#include "platform/myWriter.h"

#include <utf8.h>

#include <stdexcept>

void myWriter::writeUTF(std::string_view text) {
    if (text.size() > 32767) throw std::length_error("text too long to send");
    writeShort(int(text.size()));
    bytes.insert(bytes.end(), text.begin(), text.end());
}

void myWriter::writeString(std::string_view text) {
    std::u16string letters;
    utf8::utf8to16(text.begin(), text.end(), std::back_inserter(letters));
    writeShort(int(letters.size()));
    for (const auto letter : letters) writeByte(letter);
}
