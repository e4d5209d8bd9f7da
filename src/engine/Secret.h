#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace engine {

// Encrypts texts, so that the record alone does not reveal them. The random key is made on first use,
// and kept in a file of its own that only this user may read.
struct Secret {
    // Returns the encrypted text. Throws when the key cannot be read or made.
    static std::vector<int8_t> seal(const std::string& text);
    // Returns the text, or nothing when it was encrypted with another key or has been changed.
    static std::optional<std::string> unseal(const std::vector<int8_t>& sealed);
    // Deletes the key. Call this once no encrypted text is left, as a damaged key would prevent any new one.
    static void dropKey();
};

}  // namespace engine
