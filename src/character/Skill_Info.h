#pragma once
#include "items/MainItem.h"

class MainSkill;

// A skill that the hero has or may learn. Lv_RQ is its level, up to 30; -1 if the hero has not learnt it yet.
class Skill_Info : public MainItem {
public:
    static constexpr int8_t SKILL_ACTIVE = 1, SKILL_BUFF = 2, SKILL_PASSIVE = 3, SKILL_ACTIVE_SEA = 4, SKILL_JOB = 6;
    static constexpr int8_t BUFF_ME = 1, BUFF_ME_FRIEND = 2, BUFF_ENEMY = 3, BUFF_ME_RELIC = 4;
    static constexpr int8_t RELIC_NONE = 0, RELIC_FRUIT = 1, RELIC_AURA = 2;
    static constexpr int8_t maxLv = 30;

    void create(int16_t Index, int16_t Id, int16_t IdImage, int8_t type, int8_t typeBuff, const std::string& name,
                int16_t typeEff, int16_t range, int16_t Lv);
    void getData(int8_t nTarget, int16_t rangeLan, int Damage, int16_t Manacost, int CoolDown, int8_t nkick,
                 const std::string& Description, int8_t LvCur, int16_t percentLv, int8_t typeRelic);
    void setVecInfo(int w);
    // Returns a skill's icon; may be empty while the picture is on its way.
    static Ref<MainImage> getImage(int16_t icon);
    using MainItem::getActionInven;
    using MainItem::getImage;
    Commands getActionInven();
    using MainItem::paint;
    void paint(mGraphics& g, int x, int y);
    static void paintIcon(mGraphics& g, int x, int y, int16_t icon, int8_t lvRelic);
    static Ref<Skill_Info> getSkillFromID(int16_t Id);
    // Returns whether the hero can learn any new skill. To learn a passive skill or one of a profession, he must have
    // fewer passive skills than Player::numPassive.
    static bool isOneReady();
    bool canBeLearnt() const;
    static void quickSortSkill(const Ref<mVector<Skill_Info>>& actors);
    std::string getStrType();
    // Makes the entry that a hot key holds for this skill.
    Ref<MainSkill> forHotKey() const;

    int8_t typeSkill = 0;
    int8_t typeBuff = 0;
    int8_t typeRelic = RELIC_NONE;
    int16_t typeEffSkill = 0;
    int16_t indexSkillInServer = 0;
    int8_t idEffSpec = 0;
    int16_t perEffSpec = 0, timeEffSpec = 0;
    int8_t nTarget = 0, nKick = 0;
    // How far the skill reaches, in pixels, and how far from its target it also strikes others.
    int16_t range = 0, rangeLan = 0;
    int16_t manaLost = 0;
    // The progress to the next level, in tenths of a percent.
    int16_t percentLv = 0;
    int timeDelay = 0;
    int damage = 0;
    Ref<mVector<MainInfoItem>> vecAtt;
};
