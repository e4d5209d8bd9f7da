#pragma once
#include "character/ScreenUpgrade.h"

// The operation on the heart that the hero wears: one button, and a long wait for the verdict.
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

    // The server's verdict, by the number of its step.
    void updateStepUpgrade(int8_t type, const std::string& text);
    void paintInfoHeart(mGraphics& g);

    // Empty while the hero wears none.
    Ref<MainItem> itemHeart;
    // How far the heart stands below the middle.
    int ylech = 0;
    int stepUpgrade = STEP_NORMAL;
    // Ticks of the beat, or of the operation.
    int playHeart = 0;
    inline static ofHero<Ref<MsgUpdateHeart>> instance;

private:
    void findHeart();
    Spot middle() const { return {x + w / 2, y + h / 2 + ylech}; }
    void paintPieces(mGraphics& g);
    void operate();
};
