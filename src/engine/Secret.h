#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace engine {

// Encrypts texts such as passwords before the game stores them, so that nobody can read them from a copy of the record.
// The random key is made on first use, and kept in a file of its own that only this user may read.
struct Secret {
    // Returns the encrypted text. Throws when the key cannot be read or made.
    static std::vector<int8_t> seal(const std::string& text);
    // Returns the text, or nothing when it was encrypted with another key or has been changed.
    static std::optional<std::string> unseal(const std::vector<int8_t>& sealed);
    // Deletes the key. Call this when no encrypted text is left: a damaged key is never replaced otherwise, and no text
    // could be encrypted any more.
    static void dropKey();
};

}  // namespace engine
