#pragma once
#include "world/MainItemMap.h"

class MainEffectAuto;

// Scenery that moves: a fire, a fountain, a waterfall.
class EffectAuto : public MainItemMap {
public:
    void create(const std::string& key, const std::string& value);
    void paint(mGraphics& g) override;
    void update() override;
    void setDataEff();
    static Ref<MainEffectAuto> loadTemEff(int16_t id);
    static Ref<MainEffectAuto> checkLoadRMS(int16_t id);
    static Ref<MainEffectAuto> readData(const Bytes& data, bool isSave);
    static void saveDataEffAuto(const Bytes& data, int16_t id);
    void setBeginSound() {}
    void setPlaySound() {}

    Ref<MainEffectAuto> eff;
    int nCountReplay = 0;
    bool isPaint = true;
    // How the animation is repeated: one of the constants PLAY_... in EffectAuto.cpp. With n for valueEffect,
    // PLAY_AFTER_TICKS starts it again n ticks after its last frame, PLAY_AFTER_SECONDS at least n + 1 seconds after
    // its last start, and PLAY_RANDOM in each tick with a chance of 1 in n.
    int typeEffect = 0, valueEffect = 0;
    int indexSound = -1, timePlaySound = -1;
    int tickupdate = 0;
};
