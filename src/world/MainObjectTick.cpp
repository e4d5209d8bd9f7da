// What objects do in each tick: their postures, how they die and come back to life, and how newcomers appear.
#include <algorithm>

#include "character/MainSkill.h"
#include "effects/Effect_End.h"
#include "game/GameScreen.h"
#include "map/LoadMap.h"
#include "net/GlobalService.h"
#include "platform/CRes.h"
#include "platform/mSound.h"
#include "platform/Sound_Key.h"
#include "skills/Effect_Skill.h"
#include "skills/Object_Effect_Skill.h"
#include "skills/Plash.h"
#include "ui/GameCanvas.h"
#include "world/Boat.h"
#include "world/Player.h"
#include "world/Start_Skill.h"

namespace {

constexpr int deadPosture = 38;

int tileUnder(const MainObject& obj) { return GameCanvas::loadmap->getTile(obj.x, obj.y); }

// Sounds at most once in 20 ticks of walking. The own hero is heard each time, others about one
// time in five, so that a crowd does not drown him out. The count is not reset when the figure
// stops.
void playStepSound(MainObject& obj) {
    constexpr int onWater = Sound_Key::SOUND_EFF_CHAN_SEA, onLand = Sound_Key::SOUND_EFF_BUOC_CHAN;
    if (++obj.tickSoundMove < 20) return;
    obj.tickSoundMove = 0;
    if (obj.isOwnHero() || CRes::random(5) == 0)
        mSound::playSound(LoadMap::specMap == LoadMap::MAP_SEA ? onWater : onLand);
}

// Shows again what a skill or an effect has hidden of the figure. A newcomer may first stay hidden for
// `timeEffRemoveChar` ticks.
void reappear(MainObject& obj) {
    obj.isPaintWeapon = obj.isPaintLeg = true;
    if (!obj.isTanHinh) return;
    // With timeEffRemoveChar at 6, six calls count it down to 0 and the seventh shows the figure
    // again.
    if (obj.timeEffRemoveChar < 1)
        obj.isTanHinh = false;
    else
        obj.timeEffRemoveChar--;
}

// Deals the hits of a cast that was cut short or never began, if the server has sent their results. The pictures
// come from the skill `look`. If it is empty, only the numbers are shown.
void dealHits(const Ref<mVector<Object_Effect_Skill>>& hits, const Ref<MainObject>& caster,
              const Ref<MainSkill>& look) {
    if (!Effect_Skill::hasResults(hits)) return;
    GameScreen::addEffectSkill(look ? look : make<MainSkill>(int16_t(-1), int16_t(Effect_Skill::EFF_UNSEEN)), caster,
                               hits);
}

}  // namespace

// Does the part of a tick that does not depend on the posture. The position changes first, so that
// the bubble and the ship below follow the new place.
void MainObject::update() {
    if (typeActionBoat != ACTIONBOAT_NORMAL && ++tickJoinSea >= 250) {
        setNextSea();
        tickJoinSea = 0;
    }
    // The second test holds just in the tick in which the count reaches 0, so frameOneStep is set
    // once.
    if (timeDragon > 0 && --timeDragon == 0) frameOneStep = 7;
    // The count comes to rest at -1, the value that Reveive sets directly.
    if (timeBeginUpdateMove >= 0) timeBeginUpdateMove--;
    x += vx;
    y += vy;
    updateChatPopup(dhCharPopup);
    updateBuff();
    updateEye();
    updateEffSpec();
    // A ship is moved by the figure whose ID it bears. Others aboard skip this, or the ship would
    // be updated several times in a tick.
    if (checkBoatSea() && boatSea && boatSea->ID == ID) {
        boatSea->updateBoat();
        updateDySea();
        if (Action != AC_DIE) left_right_Sea = type_left_right;
        // The ship keeps its place and side while its owner casts.
        if (Action != AC_FIRE) boatSea->updateXY(x, y, dySea / 10, int8_t(left_right_Sea));
    }
    setHpEff();
    setEffDie();
    if (Action == AC_MOVE) playStepSound(*this);
    if (GameCanvas::gameTick % 10 == 0) updateTimeSafe();
    updateEffFashion();
    updateDataEff();
    // timeBegin advances by exactly 1000 instead of jumping to timeNow, so that late ticks do not
    // add up. If it is 5000 and the time is 6040, it becomes 6000, and the next second ends at
    // 7000. After 0 timeLeft falls to -1, which stops the count.
    if (timeLeft >= 0 && GameCanvas::timeNow - timeBegin >= 1000) {
        timeBegin += 1000;
        timeLeft--;
    }
}

void MainObject::updateTimeSafe() {
    // Whole seconds are compared, so a timeSafe of 5 ends once 6000 ms have passed. The check runs
    // in every tenth tick, which may add a little.
    if (timeSafe > 0 && (GameCanvas::timeNow - timeBeginSafe) / 1000 > timeSafe) timeSafe = 0;
}

// After a loss of hit points HpEff keeps its value for ten ticks, and then falls step by step to Hp.
void MainObject::setHpEff() {
    // A gain shows at once, and the wait and the speed start anew for the next loss.
    if (HpEff <= Hp) {
        HpEff = Hp;
        speedHpEff = tickHpEff = 0;
        return;
    }
    if (speedHpEff <= 0) speedHpEff = 20;
    // The speed can grow during a fall but not shrink. From 1000 to 400 it is 60: the eleventh
    // tick shows 940, and ten such steps reach 400. The difference is taken in 64 bits so that it
    // cannot overflow.
    speedHpEff = std::max(speedHpEff, int((int64_t(HpEff) - Hp) / 10));
    if (++tickHpEff > 10) HpEff = int(std::max<int64_t>(int64_t(HpEff) - speedHpEff, Hp));
}

// -- Postures --------------------------------------------------------------------------------------------------------

void MainObject::updateActionPerson() {
    const bool isSailing = checkBoatSea() && boatSea;
    f++;
    if (Action == AC_STAND) {
        if (timeFullSet < 100) timeFullSet++;
        actionStand();
    } else {
        timeFullSet = 0;
    }
    switch (Action) {
        case AC_MOVE: {
            if (!isSailing && GameCanvas::gameTick % 3 == 0 && isInfo && tileUnder(*this) == LoadMap::T_MAP_NORMAL) {
                constexpr int fieryKind = 5;
                GameScreen::CreateEffOnMap(GameScreen::FOOT, x, y, type_left_right, stepLeg++);
                if (indexFullSet == fieryKind)
                    GameScreen::CreateEffOnMapFullset(Effect_End::END_FIRE_FULL_SET, x, y + 4, type_left_right,
                                                      stepLeg++);
                if (stepLeg > 100) stepLeg = 0;
            }
            const auto& frames = isSailing ? feStand : feRun;
            // The lists differ in length and f carries over from the last posture, so it must be
            // checked before it is used as an index.
            if (f >= frames.size()) f = 0;
            // A figure may have no speed for a moment between two steps of its road. It stands
            // only when the road is used up too.
            if (vx == 0 && vy == 0 && posTransRoad.empty() && !isMoveNor) {
                f = 0;
                Action = AC_STAND;
            }
            frame = frames[f];
            break;
        }
        case AC_FIRE:
            updateActionFire();
            break;
        case AC_AVA:
            updateAva();
            break;
        case AC_DIE:
            frame = deadPosture;
            // The dead skip the rest: they do not turn, and reappear does not touch what is
            // hidden.
            return updateDy();
        case AC_UP_BOAT:
            frame = boardingPosture;
            break;
        default:
            break;
    }
    updateDirPaint();
    // While a cast goes on, reappear must not undo what the skill has hidden. If updateActionFire
    // has just ended the cast, Action is AC_STAND by now and the figure returns in this same tick.
    if (Action == AC_FIRE) return;
    updateDy();
    reappear(*this);
}

void MainObject::updateActionMonSter(bool isPet) {
    f++;
    if (Action != AC_FIRE) reappear(*this);
    if (mActionMonSter.empty()) return;
    // Action serves as the index of the row, so the rows must follow the order of the action
    // numbers.
    int row = Action;
    // A figure on a ship does not walk, even if it moves.
    if (!isPet && Action == AC_MOVE && checkBoatSea() && boatSea) row = AC_STAND;
    const auto& frames = isPet && Action == AC_STAND && isPlayStand ? mActionStandMonSter : mActionMonSter[row];
    if (f >= frames.size()) {
        f = 0;
        // An attack plays through once and gives way to standing. The other postures start over
        // from their first frame.
        if (Action == AC_FIRE || Action == AC_AVA) {
            vx = vy = 0;
            Action = AC_STAND;
        }
    }
    if (Action == AC_MOVE && vx == 0 && vy == 0) {
        Action = AC_STAND;
        f = 0;
        if (isPet) {
            setSpeed(5, 5);
            dyMovePet = 0;
            typeShadow = 1;
        }
    }
    if (timeFreeFire > 0) timeFreeFire--;
}

void MainObject::actionStand() {
    if (f >= feStand.size()) f = 0;
    frame = feStand[f];
}

// The Plash supplies the frame for each tick and -1 when it is done. The limit of ticks ends a
// cast that would otherwise go on.
void MainObject::updateActionFire() {
    constexpr int mostTicks = 200, castsPerReport = 3;
    tickfire++;
    const int shown = plashNow ? plashNow->update() : -1;
    if (shown != -1 && tickfire < mostTicks) {
        frame = shown;
        return;
    }
    // Action must change before resetAction, since the one in MainPlayer returns early during
    // AC_FIRE and would leave weapon_frame as it is.
    Action = AC_STAND;
    finishCast();
    resetAction();
    if (isOwnHero() && ++demFire >= castsPerReport) {
        demFire = 0;
        // The hero is first brought back to ground he can reach, so that the place sent to the
        // server is the corrected one. This happens after every third cast.
        GameScreen::player->moves.returnToReachableGround();
        GameScreen::player->moves.sendPlace(x, y);
    }
}

// Ends the running cast without losing its hits. If the Plash has already added its effect, the
// hits are on their way and must not be dealt twice. A further call finds no Plash and deals
// nothing.
void MainObject::finishCast() {
    if (plashNow && !plashNow->hasAddedEffect()) dealHits(plashNow->vecObj, self(this), {});
    plashNow = nullptr;
    tickfire = 0;
}

// Settles the running cast, then the current attack, then those waiting, and empties all three, so
// that a repeated call shows no hit again.
void MainObject::finishAllAttacks(const Ref<MainSkill>& look) {
    finishCast();
    // The current attack may still wait to begin. Its isRemove is set once it has begun or has been given up.
    if (skillCurrent && !skillCurrent->isRemove) dealHits(skillCurrent->vecObjBeFire, self(this), look);
    skillCurrent = nullptr;
    for (int i = 0; i < vecSkillFires->size(); i++)
        dealHits(vecSkillFires->elementAt(i)->vecObjBeFire, self(this), look);
    vecSkillFires->removeAllElements();
}

void MainObject::updateAva() { Action = AC_STAND; }

// -- Appearing on the map --------------------------------------------------------------------------------------------

void MainObject::setDirNew(int typeEff) {
    enum { APPEARS = 1, WALKS_IN, LANDS };
    const auto& map = GameCanvas::loadmap;
    if (typeEff == APPEARS) {
        timeEffRemoveChar = 6;
        isTanHinh = true;
        if (GameScreen::isShowNameSUPER_BOSS)
            GameScreen::addEffectEnd_ObjTo(Effect_End::END_CHAR_TELEPORT_NEW, 0, x, y, ID, typeObject,
                                           int8_t(type_left_right), self(this));
    } else if (typeEff == WALKS_IN) {
        constexpr int nearSide = 100;
        if (x >= nearSide && x <= map->maxWMap - nearSide) return;
        // The goal must be saved before x changes. On a map 1000 wide, a newcomer at 940 gets toX
        // 940 and starts from 1000; one at 500 simply stands there.
        toX = x;
        x = x < nearSide ? 0 : map->maxWMap;
    } else if (typeEff == LANDS) {
        for (const auto& route : LoadMap::mSea) {
            if (route[LoadMap::mapOfQuay] != map->idMap) continue;
            int xShip = route[LoadMap::xOfQuay];
            const auto& ships = GameScreen::vecBoat;
            if (ships->size() > 0) {
                // The newcomer's ship lies beside the last one, and the gap shrinks as the quay
                // fills: 40 for up to 6 ships, 20 for 7 to 10, and 5 from 11 on.
                const int gap = ships->size() < 7 ? 40 : ships->size() < 11 ? 20 : 5;
                xShip = ships->lastElement()->x + route[LoadMap::sideOfNextShip] * gap;
            }
            return setActionSea(int8_t(route[LoadMap::howToLand]), xShip, route[LoadMap::yOfQuay]);
        }
    }
}

void MainObject::setInfoMapTrain() {
    mSkillMapTrain = {21, 34, 38};
    // updateMapTrain adds this to the game tick, so that the heroes do not all set out in the same
    // tick.
    tickMapTrain = CRes::random(70);
    mPosMapTrain = Array<Array<int>>(3);
    for (int i = 0; i < 3; i++) {
        // Places are columns and rows, not pixels; updateMapTrain multiplies them by the size of a
        // tile. The random shift keeps heroes from sharing one spot.
        const auto& place = MainPlayer::mPosTrainOther[0][i];
        const int column = place[0] + CRes::random_Am(1, 2);
        const int row = place[1] + CRes::random_Am(1, 2);
        mPosMapTrain[i] = {column, row};
    }
}

// -- Dying and coming back -------------------------------------------------------------------------------------------

void MainObject::beginDie(const Ref<MainObject>& objFire) {
    // Both calls must come before AC_DIE is set: the hits are still dealt, and resetAction may set
    // Action to AC_STAND.
    finishAllAttacks();
    resetAction();
    isTanHinh = false;
    Action = AC_DIE;
    // A second death message must not start the flight again. Reveive clears the flag.
    if (isFlyDie) return;
    isFlyDie = true;
    isDie = false;
    timeDie = 0;
    // The flight has a position of its own, so x and y stay where the figure fell.
    xDie = x;
    yDie = y;
    dyDie = 0;
    vyDie = -12;
    // The figure flies away from whoever has struck it.
    const bool isLeft = objFire && objFire->x >= x;
    vxDie = isLeft ? -12 : 12;
    GameScreen::addEffectEnd(Effect_End::END_DIE_FLY, 0, isLeft ? x - 10 : x + 10, y,
                             int8_t(isLeft ? DIR_LEFT : DIR_RIGHT), self(this));
}

bool MainObject::setHpUnlessOutdated(int hp, int number) {
    // Messages may arrive out of order. If the last number was 7, a 6 is refused and another 7 is
    // accepted. Number 0 means unnumbered: it is accepted and leaves the 7 in place.
    if (number != 0 && number < hpMessageNumber) return false;
    Hp = hp;
    hpMessageNumber = std::max(hpMessageNumber, number);
    return true;
}

void MainObject::setEffDie() {
    if (Action != AC_DIE || isDie) return;
    timeDie++;
    // The flight gets faster away from the striker: -12 becomes -14, then -16. After 20 ticks the
    // figure is 660 to the side and 240 up, and isDie ends the flight.
    vxDie += vxDie < 1 ? -2 : 2;
    xDie += vxDie;
    yDie += vyDie;
    dyDie += 10;
    if (timeDie < 20) return;
    timeDie = 0;
    isDie = true;
}

void MainObject::Reveive() {
    isFlyDie = false;
    // Attacks left over from before are settled now, so that none of them starts after the return
    // to life.
    finishAllAttacks();
    vecBuffCur->removeAllElements();
    vecBuffCurNew->removeAllElements();
    vecEffspec->removeAllElements();
    setResetWearing();
    timeBeginUpdateMove = -1;
    Action = AC_STAND;
    Mp = maxMp;
    Hp = maxHp;
    GameScreen::addEffectEnd_ObjTo(Effect_End::END_REVICE, 0, x, y, ID, typeObject, int8_t(type_left_right),
                                   self(this));
    // While a map loads, the server already knows the hero's place.
    if (isOwnHero() && !(GameCanvas::currentScreen == GameCanvas::loadMapScr))
        GameScreen::player->moves.sendPlace(x, y);
}

// -- On the login screens --------------------------------------------------------------------------------------------

void MainObject::updateLoginShow() {
    const int w = MotherCanvas::w, h = MotherCanvas::h;
    x += vx;
    y += vy;
    move_to_XY_Normal();
    updateActionPerLogin();
    updateDirPaint();
    if (Action == AC_MOVE && vx == 0 && vy == 0) {
        Action = AC_STAND;
        f = 0;
    }
    // A figure with a negative xAnchor crosses to the right, one with a positive xAnchor to the
    // left. It is removed once it is 30 past the far edge.
    if ((xAnchor < 0 && x > w + 30) || (xAnchor > 0 && x < -30)) isRemove = true;
    if (Action != AC_STAND) return;

    const auto moveElsewhere = [&](int top, int bottom) {
        const int far = CRes::random(40, 120);
        toX = xAnchor < 0 ? x + far : x - far;
        // The figure stays in a band above the lower edge. With h at 320, ships keep to 150 to 220
        // and walkers to 250 to 320.
        toY = std::clamp(y + CRes::random_Am(24, 48), h - top, h - bottom);
        Action = AC_MOVE;
    };
    if (boatSea) {
        if (CRes::random(20) == 0) moveElsewhere(170, 100);
        return;
    }
    // A standing figure acts in about one tick of 40, and then walks on or strikes with equal
    // chance. Those with a ship have returned above and do not strike.
    if (CRes::random(40) != 0) return;
    if (CRes::random(2) == 0) return moveElsewhere(70, 0);
    plashNow = make<Plash>(make<MainSkill>(0, IdEffShow), self(this), nullptr, true);
    resetBeginFire();
    Action = AC_FIRE;
}

// A shorter form of updateActionPerson, without footprints, death or reappear. The caller turns
// the figure itself.
void MainObject::updateActionPerLogin() {
    f++;
    if (Action == AC_FIRE) {
        updateActionFire();
    } else if (Action == AC_STAND) {
        actionStand();
    } else if (Action == AC_MOVE) {
        const auto& frames = checkBoatSea() && boatSea ? feStand : feRun;
        if (f >= frames.size()) f = 0;
        if (vx == 0 && vy == 0 && posTransRoad.empty()) {
            Action = AC_STAND;
            f = 0;
        }
        frame = frames[f];
    }
}
