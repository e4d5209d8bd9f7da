/*
 * Moves, animates and draws a figure that the server controls, either as a human body or as frames
 * cut from one monster picture. In each tick, update asks for missing details, advances the
 * posture, works through the queue of attacks and then walks towards the goal. A dead figure skips
 * these steps, and one that is out of sight jumps to its goal. Drawing waits for isInfo and then
 * branches on isHuman. Both halves share f, Action and mActionMonSter, so a figure without a human
 * body has no picture until that table is filled.
 */
#include "world/Other_Player.h"

#include <cstdlib>

#include "game/GameScreen.h"
#include "game/Hotkey.h"
#include "game/ObjectData.h"
#include "map/LoadMap.h"
#include "net/GlobalService.h"
#include "platform/CRes.h"
#include "platform/FrameImage.h"
#include "platform/MainImage.h"
#include "platform/mGraphics.h"
#include "platform/mSystem.h"
#include "ui/GameCanvas.h"
#include "ui/T.h"
#include "world/Boat.h"
#include "world/MonsterWalk.h"
#include "world/Pet.h"
#include "world/Player.h"
#include "world/Start_Skill.h"

namespace {

// One way to draw a figure without a human body, such as a carrier of cargo.
struct Shape {
    int8_t move;  // the number by which the server chooses it
    // paintSprite divides the height of the picture by this number, so it has to match the frames
    // that are stacked in the picture.
    int framesInPicture;
    const MonsterWalk::Frames& framesOfActions;
    // The new value of typeShadow; -1 leaves typeShadow as it is.
    int8_t shadow;
};

const Shape& shapeOf(int8_t move) {
    static const Shape shapes[] = {{MonsterWalk::MONSTER_MOVE_12, 5, MonsterWalk::mMon12, -1},
                                   {MonsterWalk::MONSTER_MOVE_234, 7, MonsterWalk::mMon234, -1},
                                   {MonsterWalk::MONSTER_MOVE_2345, 8, MonsterWalk::mMon2345Long, -1},
                                   {MonsterWalk::MONSTER_MOVE_1234, 7, MonsterWalk::mMon1234, -1},
                                   {MonsterWalk::MONSTER_MOVE_CUB, 9, Pet::mCub, -1},
                                   {MonsterWalk::MONSTER_MOVE_ICE_SNOW, 4, MonsterWalk::mMonLoSuoi, 0},
                                   {MonsterWalk::MONSTER_MOVE_TRU, 2, MonsterWalk::mMonTru, 0},
                                   {MonsterWalk::MONSTER_MOVE_012, 5, MonsterWalk::mMon012, -1}};
    for (const auto& shape : shapes)
        if (shape.move == move) return shape;
    // An unknown number gets the last row, so MONSTER_MOVE_012 has to stay at the end of the
    // table.
    return shapes[std::size(shapes) - 1];
}

void paintMark(mGraphics& g, int frame, int x, int y) {
    AvMain::paintFrame(g, AvMain::fraTrongCay, frame, x, y, 0, anchorCentre);
}

// An Other_Player can also be a planted tree. `state` tells which marks are drawn over the tree: a drop (1), a bug
// (2), both of them (3) or three apples (4). Other figures have state 0.
void paintMarksIfTree(mGraphics& g, const MainObject& tree) {
    // The marks are placed around a point half the tree's height above its foot. With y = 200, dy
    // = 0 and hOne = 60, top is 170, so a drop is painted at height 165 and the third apple at
    // 150.
    const int top = tree.y - tree.dy - tree.hOne / 2;
    if (tree.state == 1 || tree.state == 3) paintMark(g, 0, tree.x - 20, top - 5);
    if (tree.state == 2 || tree.state == 3) paintMark(g, 1, tree.x + 20, top - 5);
    if (tree.state != 4) return;
    paintMark(g, 2, tree.x - 20, top - 5);
    paintMark(g, 2, tree.x + 20, top - 5);
    paintMark(g, 2, tree.x, top - 20);
}

}  // namespace

// MainPlayer::create comes first, so that the values set below stay in force. The position and
// both goals begin at the same point, which gives the figure nowhere to walk yet.
void Other_Player::create(int16_t ID, int8_t type, const std::string& name, int x, int y) {
    MainPlayer::create();
    const bool isAtSea = LoadMap::specMap == LoadMap::MAP_SEA;
    hOne = 52;
    wOne = isAtSea ? 100 : 26;
    if (isAtSea)
        setSpeed(4, 3);
    else
        setSpeed(7, 7);
    this->x = toX = toXNew = x;
    this->y = toY = toYNew = y;
    typeObject = type;
    hIconFocus = 0;
    this->ID = ID;
    this->name = name;
    // A random first frame keeps figures that are created together from moving in step.
    f = CRes::random(feStand.size());
    colorName = COLOR_YELLOW;
    Action = AC_STAND;
    setWName();
}

void Other_Player::setImgMonSterforOtherPlayer(int8_t typeMove) {
    typeMoveMonster = typeMove;
    maxEffShip = 4;
    indexShip = 2;
    // The figure takes its size from its picture when it is first drawn.
    wOne = 0;
    const auto& shape = shapeOf(typeMove);
    // nFrame and mActionMonSter have to change together, because the table's frame numbers count
    // the strips of the picture.
    nFrame = shape.framesInPicture;
    mActionMonSter = shape.framesOfActions;
    if (shape.shadow >= 0) typeShadow = shape.shadow;
    mSystem::outz("other_player " + name + " nFrame " + std::to_string(nFrame) + " type " + std::to_string(typeMove));
}

// --- What happens in each tick ---

void Other_Player::update() {
    // A hero without hit points falls after a while, even if the server does not tell of his death.
    constexpr int ticksToWait = 39;
    // The counter comes last in the condition, so it rises only in ticks in which the other three
    // parts hold. Counted from 0, it starts the fall in the 40th such tick.
    if (isInfo && Hp < 1 && Action != AC_DIE && ++timeDie > ticksToWait) beginDie(nullptr);
    if (Action == AC_DIE) {
        // The attacks are closed here because the early return keeps updateFight from running for
        // a dead figure.
        finishAllAttacks();
        if (isHuman()) updateActionPerson();
        return MainPlayer::update();
    }
    // A cast ends when its caster is no longer in AC_FIRE.
    if (Action != AC_FIRE) finishCast();
    // As long as typeActionBoat is not back to normal, the walking at the end of this method stays
    // off, and the figure is moved here instead.
    if (typeActionBoat != ACTIONBOAT_NORMAL) {
        updateActionUpBoat();
        if (Action != AC_UP_BOAT) move_to_XY_Normal();
    }
    checkRemoveBoat();
    if (LoadMap::specMap == LoadMap::MAP_TRAIN) updateMapTrain();
    getInfo();
    if (isHuman()) {
        updateActionPerson();
    } else {
        updateActionMonSter(false);
        updateDirPaint();
        if (Action != AC_FIRE) updateDy();
    }
    updateFight();
    // Nobody can see the walk, so the figure is put at its newest goal at once and stands there.
    // The return also skips MainPlayer::update for this tick.
    if (isOutOfSight()) {
        x = toX = toXNew;
        y = toY = toYNew;
        vx = vy = 0;
        Action = AC_STAND;
        return;
    }
    if (typeActionBoat == ACTIONBOAT_NORMAL && Action != AC_FIRE) {
        Move_to_Focus_Person();
        // The tile passed on is the one that the next step would reach, not the one under the
        // figure.
        MainObject::setMove(1, GameCanvas::loadmap->getTile(x + vx, y + vy));
    }
    MainPlayer::update();
}

// Asks the server for the hero's details until isInfo is set. The test runs in every 20th tick,
// and two requests are at least 11000 apart in timeNow: after one at 50000, the next can't go out
// before 61000.
void Other_Player::getInfo() {
    constexpr int timeToWait = 11000;
    if (isInfo || GameCanvas::gameTick % 20 != 0 || GameCanvas::timeNow - timeLoadInfo < timeToWait) return;
    timeLoadInfo = GameCanvas::timeNow;
    GlobalService::gI()->char_info(ID);
}

// Plays the queued attacks one after another and takes one step per tick: fetch an attack, bring
// the figure to its place and let it strike, or drop an attack that is finished. The next attack
// is therefore fetched at least one tick after the last one was dropped.
void Other_Player::updateFight() {
    if (!skillCurrent) {
        if (vecSkillFires->size() == 0) return;
        skillCurrent = vecSkillFires->elementAt(0);
        vecSkillFires->removeElementAt(0);
        resetBeginFire();
        getPosLast();
    } else if (skillCurrent->isRemove) {
        skillCurrent = nullptr;
    } else if (std::abs(x - toX) < vMax && std::abs(y - toY) < vMax) {
        // The figure counts as arrived when it is less than vMax away on both axes. With vMax = 7,
        // a gap of 6 is closed here, but a gap of 7 has to be walked first.
        moveToLastPos();
        skillCurrent->setMonsterMoveFire();
    }
}

// Whether the player can see neither this figure nor the places to which it is going.
bool Other_Player::isOutOfSight() {
    // The goals count too, so that a figure about to walk into view is not moved by a jump.
    return !isInScreen(self(this)) && !setIsInScreen(toX, toY, wOne, hOne) &&
           !setIsInScreen(toXNew, toYNew, wOne, hOne);
}

// --- Drawing ---

void Other_Player::paintFigure(mGraphics& g, bool hidesHeroes) {
    if (!isInfo) return;
    const bool isTower = typeMoveMonster == MainMonster::MONSTER_MOVE_TRU;
    if (isHuman()) {
        if (Action == AC_DIE)
            paintDead(g, hidesHeroes);
        else if (hidesHeroes)
            paintCharNoPart(g, 0);
        else
            paintCharAllPart(g, 0);
    } else {
        // A tower stays on the ground, whatever height dy had before.
        if (isTower) dy = 0;
        if (Action != AC_DIE) {
            paintImgMonSter(g);
        } else if (isTower) {
            // Only a tower is still shown when it is dead. Its Action then selects the row of
            // frames for dying.
            if (typeShadow >= 0) paintShadowMonster(g, x, 0, typeShadow);
            paintSprite(g, ObjectData::getImageAll(IdIcon, ObjectData::HashImageMonster, ObjectData::MONSTER), Action,
                        Dir == DIR_RIGHT ? int(mGraphics::TRANS_MIRROR) : 0);
        }
    }
    // The name is painted even when the figure itself is not, as with a dead figure that is
    // neither human nor a tower.
    paintName(g, colorName, 0);
}

// Has two stages. Until isDie is set, the body is drawn dyDie above the place of death with its
// shadow below; afterwards a strip of pictures replaces it.
void Other_Player::paintDead(mGraphics& g, bool hidesHeroes) {
    if (!isDie) {
        if (imgShadow) g.drawImage(imgShadow, xDie + 1, yDie, anchorCentre);
        if (!hidesHeroes) paintChar(g, xDie, yDie - dyDie);
        return;
    }
    if (LoadMap::specMap != LoadMap::MAP_SEA) paintShadow(g, x);
    const auto& strip = AvMain::fraDiePlayer;
    // The test for nFrame also protects the remainder below from a division by zero. Each picture
    // lasts for five values of f: with two pictures, f = 7 shows the second and f = 12 the first
    // again.
    if (!strip || !strip->imgFrame || strip->nFrame < 1) return;
    // At sea the waves hide the lower edge of the picture.
    g.drawRegion(strip->imgFrame, 0, f / 5 % strip->nFrame * strip->frameHeight, strip->frameWidth,
                 strip->frameHeight + dySea / 10 - 2, 0, float(x - 4), float(y - dy), anchorBottomLeft);
}

// The ship has to carry this figure's own ID, so a figure whose boatSea belongs to somebody else
// does not count.
bool Other_Player::isOnOwnShip() {
    return (LoadMap::specMap == LoadMap::MAP_SEA || typeActionBoat != ACTIONBOAT_NORMAL) && boatSea &&
           boatSea->ID == ID;
}

// Cuts one frame out of a picture whose frames lie below each other. With a height of 250 and
// nFrame = 5, each frame is 50 high, and frame 3 begins at 150. A row that the table lacks is
// replaced by row 0.
void Other_Player::paintSprite(mGraphics& g, const Ref<MainImage>& picture, int row, int trans) {
    if (!picture || !picture->img || nFrame < 1 || mActionMonSter.empty()) return;
    const auto& frames = mActionMonSter[row >= 0 && row < mActionMonSter.size() ? row : 0];
    if (frames.empty()) return;
    // Rows differ in length, so f can lie past the end after a change of row.
    if (f < 0 || f >= frames.size()) f = 0;
    const int h = picture->h / nFrame;
    g.drawRegion(picture->img, 0, frames[f] * h, picture->w, h, trans, float(x), float(y - dy), anchorFoot);
}

void Other_Player::paintImgMonSter(mGraphics& g) {
    if (mActionMonSter.empty()) return;
    const auto picture = ObjectData::getImageAll(IdIcon, ObjectData::HashImageMonster, ObjectData::MONSTER);
    const bool isSailing = isOnOwnShip();
    // The shadow comes before the test for the picture, so it is visible even while the picture is
    // not there.
    paintShadow(g);
    if (!picture || !picture->img) return;
    // Runs again after setImgMonSterforOtherPlayer has set wOne to 0, since a new shape needs a
    // new size.
    if (wOne < 1 || hOne < 1) {
        hOne = quot(int(picture->h), nFrame);
        wOne = picture->w;
    }
    // At sea the ship stands for the figure, which is not drawn itself. Later parts of the ship
    // cover earlier ones.
    if (isSailing) {
        const auto ship = boatSea;
        ship->paintFrist(g);
        ship->paintHang(g);
        ship->paintBuom(g);
        return ship->paintLastInMap(g);
    }
    paintSprite(g, picture, Action, type_left_right);
    paintMarksIfTree(g, *this);
}

void Other_Player::paintShadow(mGraphics& g) {
    if (IdIcon != ObjectData::GHOST && AvMain::imgShadowSmall)
        g.drawImage(AvMain::imgShadowSmall, x, y - 3, anchorCentre);
}

void Other_Player::paintOnlyShadown(mGraphics& g) {
    if (imgShadow) g.drawImage(imgShadow, x, y, anchorCentre);
    if (AvMain::imgHinhnhan) g.drawImage(AvMain::imgHinhnhan, x, y, anchorFoot);
}

// --- Talking and acting ---

void Other_Player::Giaotiep() {
    // The category is tested first, so typePlayer has no effect on an NPC. A value of typePlayer
    // that is not listed here does nothing.
    if (typeObject == CAT_NPC) return GiaotiepNPC();
    if (typePlayer == PLAYER_NORMAL) return GiaotiepOtherPlayer();
    if (typePlayer == PLAYER_SUPPORT) return addChat(T::playerSupport, true);
    if (typePlayer == PLAYER_SHIPER) addChat(T::playerShiper, true);
}

void Other_Player::setTouchPoint() {
    // The tap is used up even if the hero may not attack this figure.
    GameCanvas::isPointerSelect = false;
    if (GameScreen::player->setFightPk(self(this))) GameScreen::player->beginPlayerFirePoint();
}

// Any hot key attacks if that is allowed. Otherwise only the key for the main attack starts a
// talk, and the others do nothing.
void Other_Player::setFireObject(int value) {
    if (GameScreen::player->setFightPk(self(this)) && !GameCanvas::loadmap->mapLang())
        GameScreen::player->beginPlayerFire(value);
    else if (value == Hotkey::mainAttack)
        Giaotiep();
}
