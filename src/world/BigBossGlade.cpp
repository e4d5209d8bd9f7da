/*
 * Moves and paints giants who strike at each other from two sides. The current action selects both
 * the row of pictures and the movement, and f counts the updates since it began. During a strike,
 * update() finds the opponents through GameScreen::vecBigBossGlade, makes them recoil and puts the
 * sparks into their own effect lists. Strike and recoil end by themselves in standing, while death
 * is final. create() has to come first, since it makes the effect list and sets the side.
 */
#include "world/BigBossGlade.h"

#include <algorithm>

#include "effects/Effect_End.h"
#include "effects/EffectNum.h"
#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "game/ObjectData.h"
#include "items/Potion.h"
#include "platform/CRes.h"
#include "platform/MainImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "ui/GameCanvas.h"

namespace {

// The four pictures that make up a giant, and their offsets in pixels: one row for each giant and action.
constexpr struct {
    // Rows 0 to 3 belong to the left giant and rows 4 to 7 to the right one. Later pictures in a
    // row are painted over earlier ones.
    int picture, dx, dy;
} mPlayFrame[8][4] = {
    {{0, 0, 62}, {1, 130, 58}, {2, 17, 74}, {3, 149, 92}},   {{0, 0, 62}, {3, 140, 32}, {4, 80, 64}, {5, 65, 17}},
    {{0, 0, 62}, {2, 17, 74}, {3, 144, 50}, {4, 80, 64}},    {{0, 0, 62}, {1, 130, 58}, {2, 17, 74}, {3, 149, 92}},
    {{6, 52, 73}, {7, 82, 70}, {8, 28, 18}, {9, 149, 95}},   {{6, 52, 73}, {9, 149, 95}, {10, -77, 65}, {11, 79, 65}},
    {{6, 52, 73}, {9, 149, 95}, {12, 47, 42}, {13, 83, 73}}, {{6, 52, 73}, {9, 149, 95}, {12, 47, 42}, {13, 83, 73}},
};

}  // namespace

// The giant of type 1 stands on the right.
void BigBossGlade::create(int8_t type) {
    this->type = type;
    const bool isRight = type == 1;
    name = isRight ? "Knut" : "Olaf";
    indexAction = isRight ? 4 : 0;
    // The signs mirror the two sides: a strike carries a giant towards his opponent, a recoil away
    // from him.
    vxFire = isRight ? -16 : 16;
    vxAva = isRight ? 2 : -2;
    yInfo = isRight ? 70 : 42;
    yDie = isRight ? 35 : 40;
    vecEff = make<mVector<MainEffect>>();
    jumpHome();
    // The pictures of all actions are loaded at once. Otherwise the striking arm would be missing at the first blow.
    for (int set = indexAction; set <= indexAction + ACTION_BIG_BOSS_DIE; set++)
        for (const auto& piece : mPlayFrame[set]) ObjectData::getImageOther(piece.picture, 0);
}

void BigBossGlade::jumpHome() { x = MotherCanvas::hw - (type == 1 ? 0 : 200); }

void BigBossGlade::beginAction(int next) {
    action = next;
    f = 0;
}

void BigBossGlade::setActionBigBoss(int next) {
    if (action == ACTION_BIG_BOSS_DIE || next < ACTION_BIG_BOSS_STAND || next > ACTION_BIG_BOSS_DIE) return;
    if (next == ACTION_BIG_BOSS_DIE)
        vyDie = 10;
    else if (action == ACTION_BIG_BOSS_FIRE)
        return;
    else if (action == ACTION_BIG_BOSS_AVA)
        jumpHome();
    beginAction(next);
}

void BigBossGlade::update() {
    for (int i = 0; i < vecEff->size(); i++) {
        const auto eff = vecEff->elementAt(i);
        // After a removal the next effect moves into this index, so i steps back to avoid skipping
        // it.
        if (!guarded("effect of a giant", [&] { eff->update(); }) || eff->isRemove || eff->isStop)
            vecEff->removeElementAt(i--);
    }
    if (GameCanvas::gameTick % (action == ACTION_BIG_BOSS_DIE ? 10 : 5) == 0) bob();
    switch (action) {
        case ACTION_BIG_BOSS_STAND:
            // The home position depends on hw, so a standing giant also adapts to a changed hw
            // here.
            if (GameCanvas::gameTick % 100 == 0) jumpHome();
            break;
        case ACTION_BIG_BOSS_FIRE:
            if (f == 2) strike();
            // He advances for f 0 to 4, which is 5 * 16 = 80 pixels, pauses for f 5 to 7, and goes
            // back the same 80 pixels for f 8 to 12.
            x += f < 5 ? vxFire : f >= 8 ? -vxFire : 0;
            break;
        case ACTION_BIG_BOSS_AVA:
            x += f < 3 ? vxAva : -vxAva;
            break;
        case ACTION_BIG_BOSS_DIE:
            if (y < yDie) {
                vyDie += 2;
                // The fall gets faster: from y = 0 with yDie = 40, he reaches 12, then 26, and
                // then 40 instead of 42.
                y = std::min(y + vyDie, yDie);
            }
            break;
    }
    if ((action == ACTION_BIG_BOSS_FIRE && f >= 12) || (action == ACTION_BIG_BOSS_AVA && f >= 6)) {
        beginAction(ACTION_BIG_BOSS_STAND);
        // A recoil takes three steps out but four back, so it would end 2 pixels off without this
        // jump.
        jumpHome();
    }
    f++;
}

// Makes the giant sink and rise a little now and then, as if he breathed.
void BigBossGlade::bob() {
    yEff += vyEff;
    // The offset swings between 0 and 4. A step to 4 exceeds 3 and stops him there, and a later
    // step of -4 takes him below 1 and stops him again.
    if ((vyEff > 0 && yEff > 3) || (vyEff < 0 && yEff < 1)) vyEff = 0;
    if (vyEff == 0 && CRes::random(2) == 0) vyEff = yEff < 1 ? 4 : -4;
}

void BigBossGlade::strike() {
    for (int i = 0; i < GameScreen::vecBigBossGlade->size(); i++) {
        const auto other = GameScreen::vecBigBossGlade->elementAt(i);
        if (!other || other->type == type) continue;
        // An opponent who is dying or striking ignores this, but still gets the sparks and the
        // number.
        other->setActionBigBoss(ACTION_BIG_BOSS_AVA);
        addEffFire(other);
    }
}

void BigBossGlade::addEffFire(const Ref<BigBossGlade>& obj) {
    const int hw = MotherCanvas::hw;
    // The place is reckoned from hw and not from the struck giant's x, so his recoil doesn't shift
    // the sparks.
    const auto spark = [&](int dx, int yAt, int8_t dir) {
        obj->vecEff->addElement(GameScreen::CreateEffectEnd(Effect_End::END_BIG_BOSS, 0, hw + dx, yAt, dir, nullptr));
    };
    if (type == 1) {
        spark(-50, 40, 0);
        spark(-65, 45, 0);
    } else {
        spark(100, 60, 2);
        spark(115, 66, 2);
    }
    obj->vecEff->addElement(make<EffectNum>("-" + std::to_string(dam), hw + 100, 60, 2));
}

void BigBossGlade::paint(mGraphics& g, int xCam) {
    for (const auto& piece : mPlayFrame[indexAction + action])
        if (const auto picture = ObjectData::getImageOther(piece.picture, 0))
            g.drawImage(picture->img, xCam + x + piece.dx, y + yEff + piece.dy, 0);
    // The effects are painted without yEff, so they don't sink and rise with the giant.
    for (int i = 0; i < vecEff->size(); i++) vecEff->elementAt(i)->paint(g, xCam, 0);
}

void BigBossGlade::paintINFO(mGraphics& g) {
    constexpr int wBar = 44;
    const int left = MotherCanvas::w - wNameFocus, top = yInfo + GameScreen::h12plus, centre = left + wNameFocus / 2;
    AvMain::paintnenFocusSmall(g, left - 2, top - 1, wNameFocus, 26);
    // The picture changes every three ticks. At tick 7, 7 / 3 % 3 is 2, which gives frame 17 for
    // type 1 and frame 14 otherwise.
    AvMain::paintFrame(g, AvMain::fraPk, GameCanvas::gameTick / 3 % 3 + (type == 1 ? 15 : 12),
                       centre - mFont::sans_7b_black->getWidth(name) / 2 - 6, top + 6, 0, anchorCentre);
    AvMain::Font3dWhite(g, name, centre + 4, top, mFont::CENTER);
    const int xBar = centre - wBar / 2 - 2;
    Interface_Game::PaintHPMP(g, Potion::POTION_HP, hp, MaxHP, xBar, top + 13, 10, 4, wBar, Interface_Game::NO_TEXT);
    Interface_Game::PaintHPMP(g, Potion::POTION_MP, mp, MaxMP, xBar, top + 18, 10, 4, wBar, Interface_Game::NO_TEXT);
}
