#pragma once
#include <cstdint>

class Effect_End;
class mGraphics;

// What an end effect of one kind is made of, what it does and how it looks.
struct EndKind {
    int16_t type;
    // Its main sheet, a strip: picture, size of a frame, and the size with low graphics when that differs. Without a
    // height it is cut into `w` frames; without a picture `begin` makes it.
    int16_t picture, w, h, lowW, lowH;
    // Ticks that it lives and that each frame shows.
    int16_t life;
    int8_t ticks;
    // -1 under the figures.
    int8_t level;
    void (*paint)(Effect_End&, mGraphics&);
    void (*begin)(Effect_End&) = nullptr;
    // False when it minds its own end.
    bool (*update)(Effect_End&) = nullptr;

    // Empty for a kind that does nothing.
    static const EndKind* find(int type);
    static bool isEmpty(int type);
};
