#pragma once
#include "effects/MainEffect.h"

// A straight beam, which gets thinner until it has vanished.
class Lazer : public MainEffect {
public:
    void create() {}
    void create(int8_t type, int x, int y, int xTo, int yTo);

    using MainEffect::paint;
    void paint(mGraphics& g) override;
    void update() override;
    void update2();
    void removeEff() override;

    int angle0 = 0;
    int lim = 0, maxlim = 0;  // `lim` is half the beam's width
    int xlim = 0, ylim = 0, xkc = 0, ykc = 0;
    int power = 0;
    int time = 0;
    int idColor = 0;
    int8_t type = 0;
    static constexpr int color[] = {0x000000, 0x7FFF75, 0x75A6FF, 0xFF0000};
};
