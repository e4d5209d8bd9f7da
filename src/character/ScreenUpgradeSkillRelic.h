#pragma once
#include "character/ScreenUpgrade.h"

class MarqueeText;
class Skill_Info;

// The workshop that raises the relic level of an active skill, by which the skill does more damage. It shows the hero's
// active skills in place of the bag.
class ScreenUpgradeSkillRelic : public ScreenUpgrade {
public:
    void create();
    void begin() { makeEmptySlots(); }

    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;
    void paintTiLe(mGraphics& g) override;
    void getItemCurNew() override;
    void updateNewUpgrade() override;
    void setStep() override { updateKHAM(); }  // plays the same animation as when a stone is set into a socket

    static constexpr int wItemCur = 34, miniItem = 5;
    Ref<mVector<Skill_Info>> vecSkill;
    Ref<MarqueeText> marName;
    inline static ofHero<Ref<ScreenUpgradeSkillRelic>> instance;

protected:
    void paintLeft(mGraphics& g) override;
    void afterKHAM() override;

private:
    void layCommands();
    void setClip(mGraphics& g);
    void paintSkill(mGraphics& g, int row);
};
