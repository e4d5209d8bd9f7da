/*
 * Gives an object its empty lists, cuts its ties when it leaves the world, and places it so that
 * position and destination agree. create has to run before releaseReferences, which empties those
 * lists but keeps them usable.
 */
#include "world/MainObject.h"

#include <algorithm>

#include "platform/mFont.h"
#include "platform/MyHashTable.h"
#include "ui/iCommand.h"

void MainObject::create() {
    AvMain::create();
    hashEquip = make<MyHashTable<Item>>();
    vecSkillFires = make<mVector<Start_Skill>>();
    vecBuffCur = make<mVector<MainBuff>>();
    vecBuffCurNew = make<mVector<MainBuff>>();
    vecEffspec = make<mVector<Effect_Spec>>();
    vecTrade = make<mVector<MainItem>>();
    vecEffFashion = make<mVector<Effect_End>>();
    vecDataEff = make<mVector<DataSkillEff>>();
}

void MainObject::releaseReferences() {
    objMainFocus = nullptr;
    skillCurrent = nullptr;
    plashNow = nullptr;
    boatSea = nullptr;
    bossGlade = nullptr;
    vecSkillFires->removeAllElements();
    vecBuffCur->removeAllElements();
    vecBuffCurNew->removeAllElements();
    vecEffspec->removeAllElements();
    vecEffFashion->removeAllElements();
    vecDataEff->removeAllElements();
}

Ref<iCommand> MainObject::getCenterCmd() { return {}; }

void MainObject::setXYPet(int x, int y) {
    this->x = toX = x;
    this->y = toY = y;
    f = 0;
    Action = AC_STAND;
    dy = 0;
}

// Clears the server's latest place too, which could otherwise make the object walk on.
void MainObject::resetXY() {
    vx = vy = 0;
    toX = toXNew = x;
    toY = toYNew = y;
}

void MainObject::setWName() {
    const int w = mFont::sans_7b_white->getWidth(name) + 8;
    // Rounds up to an even width: a name 53 pixels wide gives 61, then 62, and wNameFocus takes
    // its minimum of 74.
    wNameNPC = w + w % 2;
    wNameFocus = std::max(wNameNPC + 6, 74);
}
