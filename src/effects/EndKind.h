#pragma once
#include <cstdint>
#include <span>

class Effect_End;
class mGraphics;

// A kind of Effect_End: its pictures, how long it lives, and the functions that move and draw it.
struct EndKind {
    int16_t type;
    // The strip for fraImgEff: its picture, and the width and height of a frame. If `h` is 0, `w` is the number of
    // frames. A kind without a strip makes its sheets in `begin`.
    struct Sheet {
        int16_t picture = 0, w = 0, h = 0;
    } sheet = {};
    // The size of a frame with low graphics, when that differs.
    struct Size {
        int16_t w = 0, h = 0;
    } lowGraphicsSize = {};
    // How many ticks the effect lives, and how many ticks each frame shows.
    int16_t life = 0;
    int8_t ticksPerFrame = 1;
    // -1 draws the effect under the figures, 0 over them.
    int8_t level = 0;
    void (*paint)(Effect_End&, mGraphics&) = nullptr;
    void (*begin)(Effect_End&) = nullptr;
    // Called in each tick. When it returns true, the effect ends if its life is over. When it returns false, the effect
    // goes on, unless `update` itself has ended it.
    bool (*update)(Effect_End&) = nullptr;

    // Returns nullptr for a type that does nothing.
    static const EndKind* find(int type);

    // The tables of kinds, each in a file of its own.
    static std::span<const EndKind> ofAnybody();
    static std::span<const EndKind> ofHeroes();
    static std::span<const EndKind> ofBeasts();
    static std::span<const EndKind> ofEvents();
};
