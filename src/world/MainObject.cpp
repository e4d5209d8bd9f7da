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

void MainObject::letGo() {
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

void MainObject::resetXY() {
    vx = vy = 0;
    toX = toXNew = x;
    toY = toYNew = y;
}

void MainObject::setWName() {
    const int w = mFont::sans_7b_white->getWidth(name) + 8;
    wNameNPC = w + w % 2;
    wNameFocus = std::max(wNameNPC + 6, 74);
}

void MainObject::AddBuff(const Ref<MainBuff>& buff) { PENDING("a buff of the server"); }

void MainObject::AddBuffNew2(const Ref<MainBuff>& buff) { PENDING("a buff of the world"); }

void MainObject::addEffBuff(int typeBuff, int effBuff, int time) { PENDING("the look of a buff on somebody"); }

void MainObject::addEffSpec(int8_t type, int time) { PENDING("a state such as stunned"); }

void MainObject::addDataEff(int16_t id, int time) { PENDING("an effect from data"); }

void MainObject::addDataEff(int16_t id, int time, int8_t typemove, int8_t loop) {
    PENDING("an effect from data that holds its bearer");
}

void MainObject::removeDataEff(int16_t id) { PENDING("the end of an effect from data"); }

void MainObject::checkBuffRelic() { PENDING("the look of a transformed hero"); }

void MainObject::setResetWearing() { PENDING("the own look again"); }

void MainObject::SetXlechEffectBongToi() { PENDING("states side by side"); }

void MainObject::updateBuff() { PENDING("buffs run"); }

void MainObject::updateEffSpec() { PENDING("states run"); }

void MainObject::updateEffFashion() { PENDING("what a fashion gives off"); }

void MainObject::updateDataEff() { PENDING("effects from data run"); }

bool MainObject::checPaintByDataEff() {
    PENDING("an effect in place of the figure");
    return {};
}

void MainObject::paintEffFashion(mGraphics& g, int levelpaint) { PENDING("what a fashion gives off, drawn"); }

void MainObject::paintBuffFirst(mGraphics& g, int x, int y) { PENDING("buffs behind the figure"); }

void MainObject::paintEffSpecFirst(mGraphics& g) { PENDING("states behind the figure"); }

void MainObject::paintBuffLastNew(mGraphics& g, int x, int y) { PENDING("buffs of the world in front of the figure"); }

void MainObject::paintBuffLast(mGraphics& g, int x, int y) { PENDING("buffs in front of the figure"); }

void MainObject::paintEffSpecLast(mGraphics& g) { PENDING("states in front of the figure"); }

void MainObject::paintDataEff(mGraphics& g, int x, int y, int type) { PENDING("effects from data, drawn"); }

void MainObject::paintEffFullSet(mGraphics& g, int x, int y, int typeLeftRight) { PENDING("the aura of a full set"); }

void MainObject::paintEffFullSet_Last(mGraphics& g, int x, int y, int typeLeftRight) {
    PENDING("the aura of a full set in front");
}
