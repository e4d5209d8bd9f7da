#pragma once
#include <optional>
#include <string>
#include <vector>

#include "platform/myReader.h"

struct Util {
    // A list of bytes with its length as an int before it. Nothing when the length cannot be true.
    static std::optional<Bytes> readByteArray(myReader& in);
    // The parts between the separators, left to right; always at least one, empty ones kept.
    static std::vector<std::string> split(const std::string& text, const std::string& separator);
    // Without the blanks at both ends.
    static std::string trim(const std::string& text);
};
