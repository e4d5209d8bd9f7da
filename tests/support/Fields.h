#pragma once
#include <sstream>
#include <string>

#include "platform/myWriter.h"

// Makes a payload from its fields: "B7 S-1 I90000 L5 Uname Hff00" is a byte, a short, an int, a long, a text and bytes
// in hex. An underscore stands for a blank.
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
        else if (kind == 'H')
            for (size_t i = 0; i < field.size(); i += 2) out.writeByte(std::stoi(field.substr(i, 2), nullptr, 16));
        else
            throw std::invalid_argument("no such field: " + field);
    }
    return out.getData();
}

// The same for values that a test works out: Fields().B(7).S(hero->ID).
struct Fields {
    Fields& B(int v) {
        out.writeByte(v);
        return *this;
    }
    Fields& S(int v) {
        out.writeShort(v);
        return *this;
    }
    Fields& I(int v) {
        out.writeInt(v);
        return *this;
    }
    Fields& L(int64_t v) {
        out.writeLong(v);
        return *this;
    }
    Fields& U(const std::string& v) {
        out.writeUTF(v);
        return *this;
    }
    // Writes how many bytes there are, as an int, and then the bytes.
    Fields& data(const Bytes& v) {
        I(int(v.size()));
        for (const auto b : v) B(b);
        return *this;
    }
    const Bytes& bytes() const { return out.getData(); }
    myWriter out;
};
