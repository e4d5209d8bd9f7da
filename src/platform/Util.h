#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "platform/myReader.h"

struct Util {
    // A list of bytes with its length as an int before it. Nothing when the length cannot be true.
    static std::optional<Bytes> readByteArray(myReader& in);
    // The parts between the separators, left to right; always at least one, empty ones kept.
    static std::vector<std::string> split(const std::string& text, const std::string& separator);
    // For a server's texts that are kept by the thousand, or copied into every thing of a kind: at most so many bytes,
    // and whole letters.
    static std::string clipped(std::string_view text, size_t most);
    static constexpr size_t longestName = 200, longestLine = 500, longestDescription = 3000;
    // Without the blanks at both ends.
    static std::string trim(const std::string& text);
};
