#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace engine {

// Keeps a text unreadable for whoever gets hold of the record alone. The key is random, made on first use, and stands
// in a file of its own that only this user may read.
struct Secret {
    // Throws when the key cannot be read, or made.
    static std::vector<int8_t> seal(const std::string& text);
    // Empty when the text was sealed elsewhere or has been changed.
    static std::optional<std::string> unseal(const std::vector<int8_t>& sealed);
    // Once nothing sealed is left: a damaged key would keep anything new from being sealed.
    static void dropKey();
};

}  // namespace engine
