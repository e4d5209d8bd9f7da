// The hero's ship on the three crossings: through the strait, up into the sky, and to the temple.
#include <algorithm>

#include "effects/Point.h"
#include "game/Camera.h"
#include "game/GameScreen.h"
#include "map/MapGotoSky.h"
#include "map/MapOff_Strait.h"
#include "net/GlobalService.h"
#include "platform/CRes.h"
#include "platform/mGraphics.h"
#include "readers/ReadMessenge.h"
#include "social/InfoMemList.h"
#include "social/MainClan.h"
#include "ui/GameCanvas.h"
#include "world/Boat.h"
#include "world/Player.h"

namespace {

using Strait = MapOff_Strait;

// Lanes are numbered downwards from the top one: a higher number gives a larger y, one
// `laneHeight` per lane.
int yOfLane(int lane) { return Strait::yHarcodeMapStrait + Strait::laneHeight * lane - 48; }

// Returns the lane above or below. There are four lanes, counted from 0.
int neighbourLane(int lane) { return lane == 0 ? 1 : lane == 3 ? 2 : lane + (CRes::random(2) == 0 ? 1 : -1); }

// Whether there is a rock in that lane between `from` and `to` pixels ahead of the ship.
bool isRockAhead(int lane, int from, int to) {
    for (int i = 0; i < Strait::vecDaBien->size(); i++) {
        const auto& rock = Strait::vecDaBien->elementAt(i);
        // The distance is measured from the fixed `xHardCodeMapStrait`, not from hero.x, so the
        // ship's own drift does not shift the window. A negative result means that the rock is
        // already behind that point.
        const int ahead = rock->x + rock->x2 - Strait::xHardCodeMapStrait;
        // Both bounds are exclusive: with 80 and 120, a rock at 81 counts and one at exactly 80
        // does not.
        if (rock->dis == lane && ahead > from && ahead < to) return true;
    }
    return false;
}

// Copies the hero's place and facing to the ship, so the hero has to have his coordinates first.
// The ship has no course of its own here.
void placeShipUnder(const Ref<Boat>& boat, const Player& hero) {
    boat->updateXY(hero.x, hero.y, 0, int8_t(hero.type_left_right));
    if (hero.vy != 0) boat->setLevelPaint();
}

// The three effects have separate rhythms: ticks divisible by 8, a chance of one in four, and
// ticks divisible by 6. On tick 24 both regular ones appear together.
void leaveWake(const Ref<Boat>& boat, const Player& hero) {
    const int facing = hero.type_left_right;
    if (GameCanvas::gameTick % 8 == 0) boat->addEffSea(hero.x, hero.y, Boat::EFF_SONG_DAU_THUYEN_MOVE, facing, -3);
    if (CRes::random(4) == 0)
        boat->addEffSea(hero.x, hero.y, Boat::EFF_SONG_MANG_THUYEN_MOVE, facing == 0 ? mGraphics::TRANS_MIRROR : 0, -3);
    if (GameCanvas::gameTick % 6 == 0)
        boat->addEffSea(hero.x, hero.y, Boat::EFF_VET_NUOC_MANG_THUYEN_STAND, facing, -3);
}

void move(Player& hero) {
    hero.x += hero.vx;
    hero.y += hero.vy;
}

// Moves first and accelerates afterwards, so a hero with vy 0 sinks by 0, 1, 2 and so on, up to 10
// pixels a tick.
void fall(Player& hero) {
    move(hero);
    hero.vy = std::min(hero.vy + 1, 10);
}

// Only requests a change of lane through `isChangeLine`; sailStrait() picks the lane in the next
// tick. The early return also means that `tickFinish` does not advance in a tick in which a rock
// has to be dodged.
void dodgeRocksOrFinish(Player& hero) {
    constexpr int ticksToWait = 100;
    if (isRockAhead(hero.lineShowStraitNext, 80, 120)) {
        Player::isChangeLine = true;
        return;
    }
    if (Player::isShowDie == Player::SHIP_NEAR_FINISH) {
        hero.tickFinish++;
        // The ship leaves once no rocks are left, or at the latest when `tickFinish` reaches 101.
        // The map then stops scrolling and the ship itself moves to the right.
        if (Strait::vecDaBien->size() == 0 || hero.tickFinish > ticksToWait) {
            Player::isShowDie = Player::SHIP_LEAVES_SCREEN;
            Strait::vxHardcodeStrait = 0;
            hero.vx = 5;
        }
    }
    if (Player::isShowDie == Player::SHIP_LEAVES_SCREEN && hero.x > MotherCanvas::w - 50) Strait::changeFinish();
}

// Here the ship does not dodge. A rock 50 to 65 pixels ahead stops the scrolling, and the ship
// drifts back to the left. Each step requires the state that the one before it set, so the
// collision is handled once and the failure is reported once.
void sinkInStrait(Player& hero) {
    if (Player::isShowDie == Player::SHIP_SAILS && isRockAhead(hero.lineShowStraitNext, 50, 65)) {
        Player::isShowDie = Player::SHIP_STRUCK_ROCK;
        Strait::vxHardcodeStrait = 0;
        hero.vx = -3;
        hero.vy = hero.lineShowStraitCur < 2 ? 1 : -1;  // towards the middle
    }
    if (Player::isShowDie == Player::SHIP_STRUCK_ROCK && hero.x < 0) {
        GlobalService::gI()->Strait(ReadMessenge::CAPCHAR_STRAIT_FAIL, 0);
        Player::isShowDie = Player::FAILURE_REPORTED;
    }
}

// Moves with the speed that the previous tick left behind, then sets the speed for the next one. A
// lane chosen in this tick, by a dodge or by chance, therefore becomes a movement only in the next
// tick.
void sailStrait(Player& hero) {
    move(hero);
    if (hero.tickChangeLine > 0) hero.tickChangeLine--;
    if (hero.lineShowStraitNext != hero.lineShowStraitCur) {
        hero.vy = hero.lineShowStraitNext > hero.lineShowStraitCur ? 4 : -4;
        hero.lineShowStraitCur = hero.lineShowStraitNext;
        // This pause holds back only the random changes further down. A dodge ignores it.
        hero.tickChangeLine = 50;
        // The tick that starts the change already counts down once without moving. With a lane
        // height of 50, `tickmove` would be 12, giving 11 moves of 4 pixels, or 44; setting y at
        // the end covers the other 6.
        hero.tickmove = Strait::laneHeight / CRes::abs(hero.vy);
    }
    if (Player::isChangeLine) {
        if (hero.tickmove == 0) hero.y = yOfLane(hero.lineShowStraitCur);
        // The new lane is not checked for rocks here. dodgeRocksOrFinish() looks at it at the end
        // of this same tick and, if needed, requests yet another change.
        hero.lineShowStraitNext = neighbourLane(hero.lineShowStraitCur);
        Player::isChangeLine = false;
    }
    placeShipUnder(hero.boatSea, hero);
    if (hero.tickmove > 0 && --hero.tickmove == 0) {
        hero.vy = 0;
        hero.y = yOfLane(hero.lineShowStraitCur);
    }
    leaveWake(hero.boatSea, hero);
    hero.boatSea->updateBoat();
    // Now and then the ship changes its lane, but not onto a rock.
    if (hero.tickChangeLine < 1 && CRes::random(120) == 0 && hero.typeMoveMapStrait == Player::STRAIT_FREE &&
        hero.lineShowStraitNext == hero.lineShowStraitCur)
        if (const int lane = neighbourLane(hero.lineShowStraitCur); !isRockAhead(lane, -80, 120))
            hero.lineShowStraitNext = lane;
    if (hero.typeMoveMapStrait == Player::STRAIT_DIE)
        sinkInStrait(hero);
    else
        dodgeRocksOrFinish(hero);
}

// Finds the ship for the crossings to the sky and the temple: that of the party's first member, or the hero's own ship
// if he has no party. While loadDataOk is false, the ship gets its owner's parts and flag anew in each tick.
void findShip(const Player& hero) {
    // A reference to the shared field, so that the ship made below is kept for later ticks.
    auto& ship = Player::boatKeyParty;
    if (ship && ship->loadDataOk) return;
    const bool isAlone = Player::vecParty->size() == 0;
    const int leader = isAlone ? hero.ID : Player::vecParty->elementAt(0)->id;
    for (int i = GameScreen::vecPlayers->size() - 1; i >= 0; i--) {
        const auto& owner = GameScreen::vecPlayers->elementAt(i);
        if (!owner || owner->ID != leader) continue;
        const bool isNew = !ship;
        if (isNew) ship = make<Boat>(owner->ID, owner->x, owner->y, 0, int8_t(owner->type_left_right));
        if (!owner->myBoat.empty()) ship->setPartImage(owner->myBoat, owner->typePirate);
        ship->idIconClan = owner->clan ? owner->clan->idIcon : int16_t(-1);
        // This can become true only in the tick that makes the ship. With a party, or if the owner
        // had no parts or no clan at that moment, it stays false and the refresh goes on.
        ship->loadDataOk = !isAlone && isNew && !owner->myBoat.empty() && owner->clan;
        return;
    }
}

void steerPartyShip(const Player& hero) {
    findShip(hero);
    const auto& ship = Player::boatKeyParty;
    // There is no ship as long as its owner has not been found in `vecPlayers`. The callers move
    // the hero all the same.
    if (!ship) return;
    placeShipUnder(ship, hero);
    if (hero.typeMoveGotoSky != Player::GOTO_DIE) leaveWake(ship, hero);
    ship->updateBoat();
}

}  // namespace

// -- The strait ------------------------------------------------------------------------------------------------------

void Player::updateMapStrait() {
    if (boatSea) sailStrait(*this);
    updateEye();
    updateChatPopup(dhCharPopup);
}

// Moves the hero before placing the ship, so both share the same coordinates in this tick. The
// crossings to the sky and the temple place the ship first, and there it is one step behind him.
void Player::updateStraitFinish() {
    vx = 3;
    if (GameCanvas::gameTick % 10 == 0 && CRes::random(4) == 0) vy = vy == 0;  // by turns level and slightly downwards
    move(*this);
    if (boatSea) {
        placeShipUnder(boatSea, *this);
        leaveWake(boatSea, *this);
        boatSea->updateBoat();
    }
    updateEye();
    updateChatPopup(dhCharPopup);
    // The change of state keeps the finish from being reported again in later ticks, while the
    // ship sails on.
    if (isShowDie == SHIP_LEAVES_SCREEN && x > MotherCanvas::w - 50) {
        GlobalService::gI()->Strait(ReadMessenge::CAPCHAR_STRAIT_FINISH, 0);
        isShowDie = FINISH_REPORTED;
    }
}

// -- Into the sky and to the temple ----------------------------------------------------------------------------------

void Player::updateMapGotoSky() {
    steerPartyShip(*this);
    if (typeMoveGotoSky == GOTO_DIE) {
        fall(*this);
    } else {
        move_to_XY_Normal();
        move(*this);
    }
    // Shifts the view by half the screen's width and two thirds of its height. The height is
    // divided first, so 200 gives 66 * 2 = 132.
    if (!MapGotoSky::isStopUpdateCamera)
        MainScreen::cameraMain->moveCamera(x - MotherCanvas::w / 2, y - MotherCanvas::h / 3 * 2);
    updateEye();
    updateEffSpec();
    updateBuff();
}

void Player::updateMapGotoTemple(bool finalMove) {
    steerPartyShip(*this);
    // Without `finalMove`, a failed crossing still takes the last branch and the ship keeps to its
    // normal course.
    if (typeMoveGotoSky == GOTO_DIE && finalMove) {  // the crossing has failed, and the ship has been hit
        fall(*this);
    } else if (typeMoveGotoSky == GOTO_FINISH) {
        move(*this);
        // The speed rises by 1 after each move and stops at 4: starting from 0, the steps are 0,
        // 1, 2, 3, 4, 4.
        vx = std::min(vx + 1, 4);
    } else {
        move_to_XY_Normal();
        move(*this);
    }
    updateEye();
    updateEffSpec();
    updateBuff();
}

// Draws the whole party on the ship, with the hero in front.
void Player::paintGotoSky(mGraphics& g) {
    // The order of the calls decides what covers what: the ship's first parts, the party, the
    // hero, and then the ship's last part over them all. `isTanHinh` leaves out the people and
    // their effects, but not the ship.
    paintshadowFocus(g, 0);
    const int xFeet = x - dx;
    int yFeet = y - dy;
    if (boatKeyParty) {
        boatKeyParty->paintFrist(g);
        // `dySea` counts in tenths of a pixel here: a value of 20 raises the feet by 2. It applies
        // only while `dy` is 0.
        if (dy == 0) yFeet = y - dySea / 10;
        boatKeyParty->paintBuom(g);
    } else if (!isTanHinh) {
        paintShadow(g, xFeet);
    }
    if (!isTanHinh) {
        paintBuffFirst(g, xFeet, yFeet);
        paintEffSpecFirst(g);
        const auto& aboard = GameScreen::vecPlayers;
        // `place` goes down only when a mate is drawn, so skipping the hero leaves no gap. With
        // three entries, the two mates stand 21 and 14 pixels to the right of him, wherever he is
        // in the list.
        for (int i = aboard->size() - 1, place = aboard->size(); i >= 0; i--) {
            const auto& mate = aboard->elementAt(i);
            if (!mate || mate.pointer() == this) continue;
            // The mates take over the hero's facing, which overwrites their own values and not
            // just the picture.
            mate->Dir = Dir;
            mate->type_left_right = type_left_right;
            mate->paintWhenBoatOther(g, xFeet + 7 * place--, yFeet);
        }
        paintChar(g, xFeet, yFeet);
    }
    if (boatKeyParty) boatKeyParty->paintLastInMap(g);
    if (isTanHinh) return;
    paintBuffLast(g, xFeet, yFeet);
    paintEffSpecLast(g);
}
