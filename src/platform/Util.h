#pragma once
#include <optional>
#include <string>
#include <vector>

#include "platform/myReader.h"

struct Util {
    // Reads a list of bytes that begins with its length as an int. Returns nothing when fewer bytes are left.
    static std::optional<Bytes> readByteArray(myReader& in);
    // Returns the parts between the separators, empty ones too, and so always at least one.
    static std::vector<std::string> split(const std::string& text, const std::string& separator);
    // Returns the text without the blanks at both ends.
    static std::string trim(const std::string& text);
};
