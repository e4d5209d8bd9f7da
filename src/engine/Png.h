#pragma once
#include <cstddef>
#include <cstdint>
#include <optional>
#include <span>
#include <vector>

// Picture files, which may come from anybody. What is damaged or too large is refused with one line in the log.
namespace engine::png {

constexpr uint32_t longestSide = 16384, mostPixels = 4096 * 4096;

struct Size {
    int w = 0, h = 0;
};

// Reads the file to its end and keeps no pixel. Nothing when it is refused.
std::optional<Size> check(std::span<const uint8_t> file);
// Believes the file's head.
std::optional<Size> sizeOf(std::span<const uint8_t> file);
// 0xAARRGGBB, row by row. Empty when it is refused.
std::vector<uint32_t> pixels(std::span<const uint8_t> file);

}  // namespace engine::png
