#pragma once
#include "character/ScreenUpgrade.h"

// The workshop that upgrades the heart which the hero wears. An upgrade is shown as surgery on the heart: a long
// animation, which ends with the server's verdict.
class MsgUpdateHeart : public ScreenUpgrade {
public:
    static constexpr int8_t STEP_NORMAL = 0, STEP_UPGRADE = 1, STEP_WAIT_UPGRADE = 2;

    void create();
    using ScreenUpgrade::Show;
    void Show(const Ref<MainScreen>& last) override;

    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;

    // Takes the server's answer. `type` is the answer's step, such as UPGRADE_HEART_CUBE_THANH_CONG for a success.
    void updateStepUpgrade(int8_t type, const std::string& text);
    void paintInfoHeart(mGraphics& g);

    // The heart that the hero wears; empty for none.
    Ref<MainItem> itemHeart;
    // How far the heart is painted below the panel's middle, in pixels.
    int ylech = 0;
    int stepUpgrade = STEP_NORMAL;
    // Ticks since the last heartbeat began; during surgery, ticks since the surgery began.
    int playHeart = 0;
    inline static ofHero<Ref<MsgUpdateHeart>> instance;

private:
    void findHeart();
    Spot middle() const { return {x + w / 2, y + h / 2 + ylech}; }
    void paintRingsAndSquare(mGraphics& g);
    void playSurgery();
};
