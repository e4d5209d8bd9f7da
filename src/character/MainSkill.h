#pragma once
#include "platform/handles.h"

class Point_Focus;
class mGraphics;

// A skill as it is cast, or as it lies on a hot key.
class MainSkill : public Object {
public:
    static constexpr int8_t BUFF_NULL = 0, BUFF_NOR = 1, BUFF_SPEC = 2, BUFF_SHOW = 3, BUFF_PLASH = 4;

    void create(int16_t ID, int16_t typeEff);
    void setTypeBuff(int8_t isBuff, int16_t buff, int16_t timebuff);
    void setPos(int x, int y, const Ref<mVector<Point_Focus>>& vec, int8_t dir);
    void paint(mGraphics& g, int x, int y, int8_t lvRelic);
    void getData();  // sets `range` from mRangeSkill

    int16_t typeEffSkill = 0;  // the number of the skill's effect; not used on a hot key
    int16_t indexHotKey = 0;
    int16_t idIcon = 0;
    int16_t ID = 0;
    int16_t typeEffBuff = 0;
    int16_t timebuff = 0;
    int16_t typeRelic = 0;
    int timeDelay = 0;
    // For a special skill (BUFF_SPEC): where its effect begins, and the places at which it aims.
    int x = 0, y = 0;
    Ref<mVector<Point_Focus>> vecPos;
    int64_t timeBegin = 0;
    int8_t typeSub = 0;
    int8_t typeBuff = BUFF_NULL;
    int8_t Dirbuff = 0;
    int8_t lvRelic = 0;
    bool isBuff = false;
    bool isBuffSpecNew = false;  // nothing lengthens or shortens this skill's cooldown
    int range = 0;
    int mana = 0;

    // The range of each effect, in pixels.
    static const int16_t mRangeSkill[150];
};
