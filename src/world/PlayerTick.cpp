// What the hero does in each tick: how he walks and sails, and how his cooldowns, his money and the soft keys change.
#include <algorithm>

#include "effects/DataSkillEff.h"
#include "effects/Effect_Spec.h"
#include "game/CharPartInfo.h"
#include "game/DelaySkill.h"
#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "game/ObjectData.h"
#include "map/LoadMap.h"
#include "net/GlobalService.h"
#include "net/Message.h"
#include "platform/CRes.h"
#include "platform/FrameImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/MyHashTable.h"
#include "readers/ReadMessenge.h"
#include "skills/Plash.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "world/Boat.h"
#include "world/Player.h"
#include "world/Start_Skill.h"

namespace {

constexpr int tileSize = LoadMap::wTile;

void dropIfRemoved(Ref<Start_Skill>& cast) {
    if (cast && cast->isRemove) cast = nullptr;
}

// Asks for all pictures of the hero's body parts now and then, so that they are loaded before they are needed, and stay
// in memory. A picture that is loaded only when it is first drawn comes too late for a cast, whose postures last a few
// ticks.
void loadPicturesAhead(const Player& hero) {
    constexpr int ticksBetween = 15;
    if (GameCanvas::gameTick % ticksBetween != 0) return;
    for (const int id : {hero.head, hero.body, hero.leg, hero.weapon, hero.hat, hero.hair, hero.weaponFashion})
        if (const auto part = MainObject::getOnePart(id))
            for (const auto& picture : part->pi)
                ObjectData::getImageAll(picture.id, ObjectData::HashImageCharPart, ObjectData::CHAR_PART);
}

}  // namespace

void Player::update() {
    if (typeActionBoat != ACTIONBOAT_NORMAL) updateActionUpBoat();
    checkRemoveBoat();
    if (check_Move_EffSpec()) standStunned();
    updateActionPerson();
    moves.returnToReachableGround();
    if (Action != AC_FIRE && !isMoveNor) setMove(true);
    updatePlayer();
    setFocus(false);
    setCmdGame();
    setAutoPlayer();
    if (isMoveNor) {
        move_to_XY_Normal();
        posTransRoad = {};
        if (CRes::abs(x - toX) < vMax && CRes::abs(y - toY) < vMax) isMoveNor = false;
    } else if (posTransRoad.empty()) {
        dropIfRemoved(skillCurrent);
        if (const auto cast = skillCurrent) cast->setMoveFire();
    }
    updateDelay();
    if (!isFocusNPC && ++timeFocusNPC > 60) {
        timeFocusNPC = 0;
        isFocusNPC = true;
    }
    if (GameScreen::isMoveCamEff && Action != AC_FIRE) GameScreen::isMoveCamEff = false;
    updateMoney();
    if (StepAutoRe != AUTO_RE_DISCONECT && StepAutoRe != AUTO_RE_WAIT && StepAutoRe != AUTO_RE_DONOT_AUTO)
        StepAutoReconnect();
    // The player has not taken the cake out in time. The last argument, 3, tells the server so.
    if (isNauBanh && ++tickNauBanh > 87) {
        GameCanvas::gameScr->setNauBanh(false);
        GlobalService::gI()->VotBanhChung(ReadMessenge::EVENT_TYPE_NAU_BANH_CHUNG_RHYTHM,
                                          ReadMessenge::EVENT_ACTION_NAU_BANH_CHUNG_RHYTHM_VOT_BANH, 3);
    }
    loadPicturesAhead(*this);
    MainPlayer::update();
}

// Called while the hero is stunned or bound. He stays where he is, and a skill that he was about to cast is cast there.
void Player::standStunned() {
    vx = vy = 0;
    if (Action == AC_MOVE) Action = AC_STAND;
    dropIfRemoved(skillCurrent);
    if (const auto cast = skillCurrent) {
        cast->beginSkill();
        goOnGuard();
    }
    posTransRoad = {};
    if (checkEffSpec(Effect_Spec::CHOANG)) Dir = DirSpec;
}

bool Player::check_Move_EffSpec() {
    if (checkEffSpec(Effect_Spec::CHOANG) || checkEffSpec(Effect_Spec::TROI_CHAN)) return true;
    for (int i = 0; i < vecDataEff->size(); i++)
        if (const auto& eff = vecDataEff->elementAt(i); eff && eff->typeMove == DataSkillEff::CHOANG) return true;
    return false;
}

bool Player::checkEffSpec(int typeEff) {
    for (int i = 0; i < vecEffspec->size(); i++)
        if (const auto& eff = vecEffspec->elementAt(i); eff && eff->typeEffect == typeEff) return true;
    return false;
}

void Player::updatePlayer() {
    if (LoadMap::specMap == LoadMap::MAP_TRAIN) updateMapTrain();
    if (Hp < 1) updateDeath();
    if (!posTransRoad.empty()) {
        updatePosTrans();
        move_to_XY();
    }
    moves.sendPlaceIfDue();
    if (!msattam.empty()) {
        mSatnhan = msattam;
        msattam = {};
    }
    if (LoadMap::specMap == LoadMap::MAP_SEA && boatSea && boatSea->ID == ID && GameCanvas::gameTick % 20 == 0)
        setMoveBoatOther();
}

// Called while the hero has no hit points. If the server does not report his death, he falls after a while anyway.
void Player::updateDeath() {
    constexpr int ticksToWait = 39;
    Hp = Mp = 0;
    posTransRoad = {};
    isMoveNor = false;
    moves.forbidLeavingMap();
    if (typeActionBoat == ACTIONBOAT_NORMAL) vx = vy = 0;
    if (Action != AC_DIE) {
        finishCast();
        if (skillCurrent) skillCurrent->isRemove = true;
        setStart_EndAutoFire(false);
        Interface_Game::vecEffCurrent->removeAllElements();
        setCmdGame();
        if (++timeDie > ticksToWait) beginDie(nullptr);
    }
    checkAutoRevice();
}

// -- Walking along a way ---------------------------------------------------------------------------------------------

void Player::updatePosTrans() {
    if (CRes::abs(x - toX) > vMax || CRes::abs(y - toY) > vMax) return;
    if (countAutoMove >= posTransRoad.size()) {
        posTransRoad = {};
        countAutoMove = 0;
        xStopMove = yStopMove = 0;
        return;
    }
    const int tile = posTransRoad[countAutoMove];
    const bool isLast = countAutoMove == posTransRoad.size() - 1;
    countAutoMove++;
    if (isLast && xStopMove > 0 && yStopMove > 0) {
        toX = xStopMove;
        toY = yStopMove;
        return;
    }
    toX = int8_t(tile >> 8) * tileSize + tileSize / 2;
    toY = int8_t(tile) * tileSize + tileSize / 2;
}

void Player::resetAction() {
    const int xNext = toX, yNext = toY;
    mindexkey = {-1, -1, -1, -1};
    MainPlayer::resetAction();
    if (posTransRoad.empty()) return;
    // The hero keeps his next step: it may be the last one, and without it he would stop short.
    toX = xNext;
    toY = yNext;
}

void Player::resetForNewMap() {
    posTransRoad = {};
    skillCurrent = nullptr;
    plashNow = nullptr;
    Action = AC_STAND;
    resetAction();
    typeActionBoat = ACTIONBOAT_NORMAL;
    isMoveNor = false;
    moves.setPlacedByServer();
}

void Player::actionStand() {
    if (tickAfterSkill > 0) tickAfterSkill--;
    if (isGhost || f >= feStand.size()) f = 0;
    frame = feStand[f];
}

// -- Sailing, and finding a way --------------------------------------------------------------------------------------

void Player::setNextSea() {
    isSailedOff = true;
    tickJoinSea = 0;
}

void Player::enterMapBehindSea() {
    if (!isSailedOff) return;
    isSailedOff = false;
    const auto& reader = GameCanvas::readMess;
    const auto waitingMap = reader->msgLuu;
    reader->msgLuu = nullptr;
    if (!waitingMap) {
        typeActionBoat = ACTIONBOAT_NORMAL;
        return;
    }
    if (ReadMessenge::isNondata)
        reader->readChangeMapNonData(waitingMap, reader->idMapLuu);
    else
        reader->readChangeMapNew(waitingMap, reader->idMapLuu);
}

bool Player::walkTo(int xto, int yto, int mostSteps, int firstStep) {
    resetBeginFire();
    const auto road = GameCanvas::loadmap->updateFindRoad(xto / tileSize, yto / tileSize, x / tileSize, y / tileSize,
                                                          mostSteps, self(this));
    const bool isWay = !road.empty() && int(road.size()) <= mostSteps;
    posTransRoad = isWay ? road : std::vector<int16_t>();
    countAutoMove = isWay ? firstStep : 0;
    // The game calls walkTo, not the player. Only the player may lead the hero out of the map.
    moves.forbidLeavingMap();
    return isWay;
}

bool Player::walkOrJumpTo(int xto, int yto) {
    constexpr int mostSteps = 20;
    if (walkTo(xto, yto, mostSteps, 1)) return true;
    x = toX = xto;
    y = toY = yto;
    return false;
}

void Player::setPosUpBoat() {
    if (typeActionBoat != ACTIONBOAT_UP && typeActionBoat != ACTIONBOAT_UP_2) return;
    constexpr int mostSteps = 20;
    const int yShore = yUpBoat + (typeActionBoat == ACTIONBOAT_UP ? 24 : -48);
    if (walkTo(xUpBoat - 24, yShore, mostSteps, 0) || walkTo(xUpBoat + 24, yShore, mostSteps, 0)) return;
    x = toX = xUpBoat - 24;
    y = toY = yShore;
}

void Player::setPosDownBoat() { walkOrJumpTo(xUpBoat, yUpBoat); }

void Player::setXtoYto(int xto, int yto) {
    constexpr int mostSteps = 30;
    walkTo(xto, yto, mostSteps, 1);
}

// Sends other ships out of the way of the hero's ship.
void Player::setMoveBoatOther() {
    boatSea->boatSetVaCham(0, 0);
    for (int i = 0; i < GameScreen::vecPlayers->size(); i++) {
        const auto& other = GameScreen::vecPlayers->elementAt(i);
        if (!other || other == self(this) || !other->boatSea || other->boatSea->ID != other->ID) continue;
        if (other->vx != 0 || other->vy != 0) continue;
        other->boatSea->boatSetVaCham(0, 0);
        if (!CRes::setVaCham(boatSea, other->boatSea)) continue;
        // (xSeaAnchor, ySeaAnchor) is where the other ship lay before it last gave way.
        const bool isFormerPlaceNear = CRes::abs(other->x - other->xSeaAnchor) < 2 * tileSize &&
                                       CRes::abs(other->y - other->ySeaAnchor) < 2 * tileSize;
        if (isFormerPlaceNear) {
            other->toX = other->xSeaAnchor;
            other->toY = other->ySeaAnchor;
        } else {
            for (int tries = 0; tries < 4; tries++) {
                other->toX = other->x + CRes::random_Am(tileSize, 2 * tileSize);
                other->toY = other->y + CRes::random_Am(tileSize, 2 * tileSize);
                if (!LoadMap::Tile_Stand(GameCanvas::loadmap->getTile(other->toX, other->toY))) break;
            }
        }
        other->xSeaAnchor = other->x;
        other->ySeaAnchor = other->y;
    }
}

// -- Cooldowns and money ---------------------------------------------------------------------------------------------

void Player::updateDelay() {
    constexpr int longOver = -149;  // after a cooldown's end `value` goes on falling, until it is below this
    for (const auto& [key, delay] : *delaySkill) {
        if (!delay || delay->value < longOver) continue;
        delay->value = int(delay->value - std::max<int64_t>(GameCanvas::timeNow - delay->timebegin, 0));
        delay->timebegin = GameCanvas::timeNow;
    }
}

void Player::updateTimeSafe() {
    if (timeSafe < 1 || GameCanvas::timeNow - timeBeginSafe <= 1000) return;
    timeBeginSafe += 1000;
    timeSafe--;
}

// After a payment the shown sum of money falls to the real one: in ten steps, or in steps of 100 if less than 1000 was
// paid.
void Player::updateMoney() {
    if (peso >= pesoTest) {
        pesoTest = peso;
        valueTestPeso = timeTestPeso = 0;
        return;
    }
    Interface_Game::typeShowMoney = 0;
    Interface_Game::tickeffShowMoney = 60;
    const auto paid = uint64_t(pesoTest) - uint64_t(peso);
    if (valueTestPeso == 0) {
        timeTestPeso = 0;
        valueTestPeso = paid <= 999 ? 100 : int64_t(paid / 10);
        return;
    }
    if (paid > uint64_t(valueTestPeso)) {
        pesoTest -= valueTestPeso;
        return;
    }
    pesoTest = peso;
    valueTestPeso = timeTestPeso = 0;
}

// -- Soft keys and drawing -------------------------------------------------------------------------------------------

void Player::setCmdGame() {
    const auto& world = GameCanvas::gameScr;
    if (GameScreen::typeViewPlayer != GameScreen::VIEW_NORMAL) {
        if (GameScreen::typeViewPlayer != GameScreen::VIEW_KHANGIA) return;
        world->left = world->cmdSettingView;
        world->right = world->cmdExitView;
        world->center = nullptr;
        return;
    }
    if (!(GameCanvas::currentScreen == world)) return;
    if (LoadMap::specMap == LoadMap::MAP_TRAIN) {
        if (world->left == world->cmdGetXpMapTrain && world->right == world->cmdThoatFormMapTrain) return;
        world->left = world->cmdGetXpMapTrain;
        world->right = world->cmdThoatFormMapTrain;
        world->center = nullptr;
    } else if (Action == AC_DIE) {
        if (!checkShowHoiSinh()) return;
        if (!GameCanvas::isTouch)
            world->left = world->cmdHoiSinh;
        else if (!(world->center == world->cmdHoiSinh))
            world->center = AvMain::setPosCMD(world->cmdHoiSinh, AvMain::POS_CENTER);
    } else if (GameCanvas::isTouch) {
        if (world->center && (world->center == world->cmdHoiSinh || world->center == world->cmdVeLang))
            world->center = nullptr;
    } else {
        world->left = world->cmdInfoMe;
        world->right = world->cmdNextFocus;
    }
}

bool Player::checkShowHoiSinh() {
    const int map = LoadMap::specMap;
    return map != LoadMap::MAP_THACH_DAU && map != LoadMap::MAP_PHO_BANG && map != LoadMap::MAP_TOWER &&
           map != LoadMap::MAP_CHIEM_DAO;
}

void Player::paint(mGraphics& g) {
    if (GameScreen::typeViewPlayer == GameScreen::VIEW_KHANGIA) return;
    if (Action != AC_DIE) {
        paintCharAllPart(g, 0);
    } else if (isDie) {
        if (LoadMap::specMap != LoadMap::MAP_SEA) paintShadow(g, x);
        const auto& lying = AvMain::fraDiePlayer;
        if (const auto picture = lying ? lying->getImageFrame() : nullptr) {
            const int frame = mod(f / 5, lying->nFrame);
            g.drawRegion(picture, 0, frame * lying->frameHeight, lying->frameWidth, lying->frameHeight + dySea / 10 - 2,
                         0, float(x - 4), float(y - dy), anchorBottomLeft);
        }
    } else {
        if (imgShadow) g.drawImage(imgShadow, xDie + 1, yDie, anchorCentre);
        paintChar(g, xDie, yDie - dyDie);
    }
    if (!isGhost && GameScreen::typePaintGameScreen != 1) paintName(g, 0, 0);
    if (GameScreen::isShowIndex)
        mFont::sans_7b_black->drawString(g, std::to_string(x) + " - " + std::to_string(y), x, y + 5, mFont::CENTER);
}
