#pragma once
#include <cstddef>
#include <cstdint>
#include <optional>
#include <span>
#include <vector>

// Reads PNG files, which may come from anybody. A damaged or too large one is refused, with one line in the log.
namespace engine::png {

constexpr uint32_t longestSide = 16384, mostPixels = 4096 * 4096;

struct Size {
    int w = 0, h = 0;
};

// Checks a whole file without keeping its pixels. Returns the picture's size in pixels, or nothing when the file is
// refused.
std::optional<Size> check(std::span<const uint8_t> file);
// Returns the picture's size, which stands at the file's beginning, without checking the rest.
std::optional<Size> sizeOf(std::span<const uint8_t> file);
// Returns the pixels as 0xAARRGGBB, row by row; none when the file is refused.
std::vector<uint32_t> pixels(std::span<const uint8_t> file);

}  // namespace engine::png
