#pragma once
#include <sstream>
#include <string>

#include "platform/myWriter.h"

// A payload from its fields: "B7 S-1 I90000 L5 Uname" is a byte, a short, an int, a long and a text. An underscore
// stands for a blank.
inline Bytes fields(const std::string& text) {
    myWriter out;
    std::istringstream in(text);
    for (std::string field; in >> field;) {
        const char kind = field[0];
        field.erase(0, 1);
        for (char& c : field)
            if (c == '_') c = ' ';
        if (kind == 'U')
            out.writeUTF(field);
        else if (kind == 'B')
            out.writeByte(std::stoi(field));
        else if (kind == 'S')
            out.writeShort(std::stoi(field));
        else if (kind == 'I')
            out.writeInt(std::stoi(field));
        else if (kind == 'L')
            out.writeLong(std::stoll(field));
        else
            throw std::invalid_argument("no such field: " + field);
    }
    return out.getData();
}
