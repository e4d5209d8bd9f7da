#pragma once
#include "items/MainItem.h"

class MainSkill;

// A skill that the hero has or may learn. `Lv_RQ` is its level, up to 30, or -1 before the hero has learnt it.
class Skill_Info : public MainItem {
public:
    static constexpr int8_t SKILL_ACTIVE = 1, SKILL_BUFF = 2, SKILL_PASSIVE = 3, SKILL_ACTIVE_SEA = 4, SKILL_JOB = 6;
    // Values of typeBuff: on whom a buff works.
    static constexpr int8_t BUFF_ME = 1, BUFF_ME_FRIEND = 2, BUFF_ENEMY = 3, BUFF_ME_RELIC = 4;
    static constexpr int8_t RELIC_NONE = 0, RELIC_FRUIT = 1, RELIC_AURA = 2;
    static constexpr int8_t maxLv = 30;

    void create(int16_t Index, int16_t Id, int16_t IdImage, int8_t type, int8_t typeBuff, const std::string& name,
                int16_t typeEff, int16_t range, int16_t Lv);
    void getData(int8_t nTarget, int16_t rangeLan, int Damage, int16_t Manacost, int CoolDown, int8_t nkick,
                 const std::string& Description, int8_t LvCur, int16_t percentLv, int8_t typeRelic);
    void setVecInfo(int w);
    // Returns the icon's entry in a picture cache. The entry's `img` is empty until the picture has arrived.
    static Ref<MainImage> getImage(int16_t icon);
    using MainItem::getActionInven;
    using MainItem::getImage;
    Commands getActionInven();
    using MainItem::paint;
    void paint(mGraphics& g, int x, int y);
    static void paintIcon(mGraphics& g, int x, int y, int16_t icon, int8_t lvRelic);
    static Ref<Skill_Info> getSkillFromID(int16_t Id);
    static bool canLearnAny();
    bool canBeLearnt() const;
    static void quickSortSkill(const Ref<mVector<Skill_Info>>& actors);
    std::string getStrType();
    // Makes the entry that a hot key holds for this skill.
    Ref<MainSkill> forHotKey() const;

    int8_t typeSkill = 0;
    int8_t typeBuff = 0;
    int8_t typeRelic = RELIC_NONE;
    int16_t typeEffSkill = 0;        // the number of the effect that shows it: a constant of Effect_Skill
    int16_t indexSkillInServer = 0;  // sent in place of `ID` when the hero learns the skill
    int8_t idEffSpec = 0;
    int16_t perEffSpec = 0, timeEffSpec = 0;  // nothing reads these
    int8_t nTarget = 0;                       // how many targets the skill can strike
    int8_t nKick = 0;                         // how often the skill strikes; nothing reads this
    int16_t range = 0;                        // how far the skill reaches, in pixels
    int16_t rangeLan = 0;                     // how far from its target the skill also strikes others, in pixels
    int16_t manaLost = 0;
    int16_t percentLv = 0;  // the progress to the next level, in tenths of a percent
    int timeDelay = 0;      // milliseconds until it can be cast again
    int damage = 0;
    Ref<mVector<MainInfoItem>> vecAtt;
};
