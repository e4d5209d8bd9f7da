#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace engine {

// Encrypts texts such as passwords before they go into the game's records, so that a copy of the records does not
// reveal them. The random key is made on first use, and kept outside the records in a file that only this user may
// read.
struct Secret {
    // Returns the encrypted text. Throws when the key cannot be read or made.
    static std::vector<int8_t> seal(const std::string& text);
    // Returns the text, or nothing when no key can be read, or `sealed` was made with another key or has been changed.
    static std::optional<std::string> unseal(const std::vector<int8_t>& sealed);
    // Deletes the key, so that the next seal() makes a new one. Call this when no encrypted text is left: seal() never
    // replaces a key by itself, not even one that it cannot read.
    static void dropKey();
};

}  // namespace engine
