/*
 * Fills in a skill step by step. create sets the ids and an empty list of aims, setTypeBuff and
 * setPos add what a buff or an aimed effect needs, and getData looks up the range by typeEffSkill,
 * so that field has to be set first.
 */
#include "character/MainSkill.h"

#include "character/Skill_Info.h"
#include "effects/Point_Focus.h"
#include "ui/GameCanvas.h"

const int16_t MainSkill::mRangeSkill[150] = {
    100, 120, 100, 32,  100, 100, 100, 120, 80,  100, 120, 120, 120, 64,  48,  48,  48, 48,  120, 120, 80,  48,
    100, 48,  64,  48,  100, 100, 64,  100, 32,  120, 48,  48,  100, 100, 120, 120, 48, 100, 48,  100, 120, 120,
    48,  48,  100, 100, 100, 120, 120, 48,  48,  100, 100, 120, 120, 80,  80,  80,  80, 120, 120, 100, 48,  60,
    60,  60,  60,  60,  60,  84,  84,  32,  48,  84,  48,  120, 32,  32,  32,  60,  60, 60,  60,  60,  60,  60,
    48,  60,  32,  32,  84,  84,  48,  84,  84,  84,  84,  48,  72,  72,  84,  48,  84, 48,  84,  48,  84,  84,
    84,  48,  48,  84,  84,  72,  48,  72,  48,  84,  72,  60,  60,  60,  60,  60,  60, 60,  48,  48,  48,  48,
    48,  120, 120, 120, 120, 120, 120, 120, 120, 120, 120, 60,  60,  120, 120, 360, 60, 60};

void MainSkill::create(int16_t ID, int16_t typeEff) {
    vecPos = make<mVector<Point_Focus>>();
    this->ID = ID;
    typeEffSkill = typeEff;
    // Both ends count: 1010 and 1014 set the flag, 1009 and 1015 leave it false.
    isBuffSpecNew = ID >= 1010 && ID <= 1014;
}

void MainSkill::setTypeBuff(int8_t isBuff, int16_t buff, int16_t timebuff) {
    typeBuff = isBuff;
    typeEffBuff = buff;
    this->timebuff = timebuff;
    // Each call stamps the present time, so setting a buff again also restarts it.
    timeBegin = GameCanvas::timeNow;
}

void MainSkill::setPos(int x, int y, const Ref<mVector<Point_Focus>>& vec, int8_t dir) {
    Dirbuff = dir;
    vecPos = vec;
    this->x = x;
    this->y = y;
}

// An effect number outside the table gets 48 instead of reading past its end; number 3, for
// example, gives 32.
void MainSkill::getData() { range = typeEffSkill >= 0 && typeEffSkill < 150 ? mRangeSkill[typeEffSkill] : 48; }

void MainSkill::paint(mGraphics& g, int x, int y, int8_t lvRelic) { Skill_Info::paintIcon(g, x, y, idIcon, lvRelic); }
