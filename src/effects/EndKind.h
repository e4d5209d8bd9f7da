#pragma once
#include <cstdint>
#include <span>

class Effect_End;
class mGraphics;

// What an end effect of one kind is made of, what it does and how it looks.
struct EndKind {
    int16_t type;
    // Its main sheet, a strip: {picture, width, height} of one frame, or {picture, number of frames}. Without a sheet
    // `begin` makes what is needed.
    struct Sheet {
        int16_t picture = 0, w = 0, h = 0;
    } sheet = {};
    // The size of a frame with low graphics, when that differs.
    struct Size {
        int16_t w = 0, h = 0;
    } low = {};
    // Ticks that it lives and that each frame shows.
    int16_t life = 0;
    int8_t ticks = 1;
    // -1 under the figures.
    int8_t level = 0;
    void (*paint)(Effect_End&, mGraphics&) = nullptr;
    void (*begin)(Effect_End&) = nullptr;
    // True when its life is all that ends it.
    bool (*update)(Effect_End&) = nullptr;

    // Empty for a kind that does nothing.
    static const EndKind* find(int type);

    // The families, one file each.
    static std::span<const EndKind> usual();
    static std::span<const EndKind> ofHeroes();
    static std::span<const EndKind> ofBeasts();
    static std::span<const EndKind> ofEvents();
};
