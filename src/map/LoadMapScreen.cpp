#include "map/LoadMapScreen.h"

#include <algorithm>
#include <utility>

#include "character/MainHelp.h"
#include "character/ScreenUpgrade.h"
#include "character/TradeScreen.h"
#include "effects/Effect_End.h"
#include "events/PvPScreen.h"
#include "game/DataTable.h"
#include "game/GameMidlet.h"
#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "game/SaveImageRMS.h"
#include "map/Effect_Map.h"
#include "map/LoadMap.h"
#include "map/MapBackGround.h"
#include "map/MapGotoSky.h"
#include "map/MapGotoTemple.h"
#include "map/MapOff_Strait.h"
#include "net/GlobalService.h"
#include "platform/CRes.h"
#include "platform/FrameImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "readers/ReadMessenge.h"
#include "ui/CountDownTicket.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/LoginScreen.h"
#include "ui/Menu.h"
#include "ui/MsgDialog.h"
#include "ui/T.h"
#include "world/AutoBattlefield.h"
#include "world/AutoRepeatQuest.h"
#include "world/AutoSuperBoss.h"
#include "world/Player.h"

namespace {

// When everything has come, this screen stays for 11 more ticks. Otherwise it might only flash.
constexpr int ticksToShowPicture = 11;
// Received pictures are stored before the hero enters, until only 20 are left or 16 seconds have passed.
constexpr int mostWaitingPictures = 20, picturesStoredPerTick = 5;
constexpr int64_t timeToWaitForPictures = 16'000;
// After so many milliseconds a missing map is requested again.
constexpr int64_t timeToWaitForMap = 15'000;
// After so many repeated requests the player is asked what to do.
constexpr int mostRequests = 3;

// A hero walks in only if his place is less than 100 pixels from the left or right edge of the map.
constexpr int nearEdge = 100;
constexpr int firstVillage = 1;

constexpr int CMD_ASK_AGAIN = 0;

}  // namespace

void LoadMapScreen::create() {
    MainScreen::create();
    area = -1;
}

void LoadMapScreen::Show() {
    // A hero who was about to set sail goes to this map instead.
    GameCanvas::readMess->msgLuu = nullptr;
    if (const auto& hero = GameScreen::player) hero->isSailedOff = false;
    windowWaiting = nullptr;
    countLoadMap = int8_t(countLoadMap + 1);
    GameCanvas::menuCur->isShowMenu = false;
    // Drops the first of four groups of unused pictures. The other groups follow in later steps.
    GameScreen::checkRemoveImage(1);
    MainScreen::Show();
    if (GameCanvas::lowGraphic) AvMain::imgLg = nullptr;
    time = timeAsked = GameCanvas::timeNow;
    Interface_Game::isPaintInfoFocus = false;
    guarded("pictures to keep", [] { SaveImageRMS::start(); });

    // Ends the dark scene in which a hero receives a great power. The effect that would end it goes with the old map.
    GameScreen::isPaintNormal();
    tick = tickPaintMap = 0;
    GameCanvas::mapBack = nullptr;
    if (canShowPicture()) {
        if (!GameCanvas::mapLogin) GameCanvas::mapLogin = make<MapBackGround>();
        guarded("the picture between two maps", [] { GameCanvas::mapLogin->setBGLoading(); });
    }

    const auto& oldMap = GameCanvas::loadmap;
    // The pictures of duels and of the strait are dropped after each village, and loaded again when they are needed.
    if (oldMap->mapLang()) {
        Interface_Game::mImgPvPType = {};
        AvMain::imgTimePvp = AvMain::imgTimePvpSmall = nullptr;
        MapOff_Strait::mImgMapOffline = {};
    }
    // Chooses the score table for the next match: one with red and green numbers, or one with white numbers.
    constexpr int redGreen = 0, white = 1;
    const int id = oldMap->idMap;
    if (id >= 988 && id <= LoadMap::IDMAP_PVP) Interface_Game::indexPaintTable = white;
    if (id == LoadMap::IDMAP_ROOM_PVP_CLAN || (id >= 999 && id <= 1001)) Interface_Game::indexPaintTable = redGreen;
    GameScreen::checkRemoveImage(2);
    checkDelInstance();
}

void LoadMapScreen::checkDelInstance() { spans::end(spans::Map); }

void LoadMapScreen::setxyPlus12() { GameCanvas::xPlus12 = GameCanvas::yPlus12 = 2; }

bool LoadMapScreen::canShowPicture() {
    return !GameCanvas::isLowGraOrWP_PvP() && GameMidlet::DEVICE != GameMidlet::JAVA &&
           GameMidlet::DEVICE != GameMidlet::WP;
}

// -- Waiting ---------------------------------------------------------------------------------------------------------

void LoadMapScreen::expectMap(int16_t idMap) {
    if (idMap != idMapNext) attempts = 0;
    idMapNext = idMap;
}

void LoadMapScreen::requestMapAgain() {
    timeAsked = GameCanvas::timeNow;
    if (attempts >= mostRequests || !GlobalService::gI()->isConnected()) return showLoadFailure();
    attempts++;
    if (!isNextMap) GlobalService::gI()->NextMap(idMapNext);
    if (!isLoadDataMon) DataTable::monsters.request();
}

void LoadMapScreen::showLoadFailure() {
    attempts = 0;
    // An open dialog, such as that of a lost connection, may have told the player already.
    if (GameCanvas::currentDialog) return;
    if (!GlobalService::gI()->isConnected()) return GameCanvas::stopAndShowDisconnect();
    const auto commands = make<mVector<iCommand>>();
    commands->addElement(make<iCommand>(T::again, CMD_ASK_AGAIN, self(this)));
    commands->addElement(GameCanvas::gameScr->cmdExit);
    GameCanvas::Start_Normal_DiaLog(T::getdatafail, commands, false);
}

void LoadMapScreen::commandPointer(int index, int subIndex) {
    if (index != CMD_ASK_AGAIN) return;
    GameCanvas::end_Dialog();
    requestMapAgain();
}

void LoadMapScreen::update() {
    guarded("logo", [] {
        LoginScreen::updateYPaintLogo(LoginScreen::hLogo);
        LoginScreen::updateBanhLai();
    });
    tick++;
    if (GameCanvas::mapLogin && isPaintBack && canShowPicture())
        guarded("the picture between two maps", [] {
            GameCanvas::mapLogin->updateCloudLogin();
            GameCanvas::mapLogin->updateBoat();
        });
    if (!isNextMap || !isLoadDataMon) {
        if (GameCanvas::timeNow - timeAsked >= timeToWaitForMap) requestMapAgain();
        return;
    }
    if (SaveImageRMS::vecSaveImage->size() > mostWaitingPictures &&
        GameCanvas::timeNow - time < timeToWaitForPictures) {
        guarded("pictures to keep", [] {
            for (int i = 0; i < picturesStoredPerTick; i++) SaveImageRMS::saveNext();
        });
        return;
    }
    GameScreen::checkRemoveImage(3);
    if (isPaintBack) {
        if (++tickPaintMap < ticksToShowPicture) return;
        tickPaintMap = 0;
        isPaintBack = false;
        return;
    }
    finish();
}

// -- The new map -----------------------------------------------------------------------------------------------------

// Shows the new map. Each step has a guard of its own, so that the hero arrives whatever fails.
void LoadMapScreen::finish() {
    const auto& hero = GameScreen::player;
    const auto& map = GameCanvas::loadmap;
    attempts = 0;
    GameScreen::removeMarkedObjects();
    guarded("things of the map", [&] {
        if (LoadMap::isOnlineMap) map->load_ItemMap(mItemMap);
    });
    guarded("hero", [&] { hero->resetForNewMap(); });
    GameScreen::checkRemoveImage(4);
    guarded("pet", [&] {
        if (!hero->isPet) return;
        if (const auto pet = MainObject::getPet(hero->ID)) pet->setXYPet(hero->x, hero->y);
    });
    guarded("panels of the map", [] {
        Interface_Game::HPMap = Interface_Game::maxHPMap = -1;
        const auto& watch = Interface_Game::watchMap;
        watch->timeCountDown = watch->valueLeft = watch->valueright = 0;
        Interface_Game::watchRevice->timeCountDown = 0;
    });
    guarded("playing by itself", [] { Player::setStart_EndAutoFire(false); });
    guarded("arrival", [this] { enter(); });
    Player::isSendMove = false;
    guarded("background", [] {
        if (!GameCanvas::mapBack) GameCanvas::mapBack = make<MapBackGround>();
        GameCanvas::mapBack->setBackGround(IDBack, HBack);
        if (GameScreen::effMap && GameScreen::effMap->type == Effect_Map::SNOW) GameCanvas::mapBack->setSkySnow();
    });
    guarded("voyage", [] {
        if (LoadMap::specMap == LoadMap::MAP_GOTO_SKY) {
            MapGotoSky::setTypeMoveStrait(Player::GOTO_SKY_BEGIN);
            MapGotoSky::SetPosNextMove();
            Player::boatKeyParty = nullptr;
        } else if (LoadMap::specMap == LoadMap::MAP_GOTO_TEMPLE) {
            MapGotoTemple::setTypeMoveStrait(Player::GOTO_SKY_BEGIN);
            MapGotoTemple::SetPosNextMove();
            Player::boatKeyParty = nullptr;
        }
    });
    LoadMap::Area = area;
    // From now on the world gets the ticks, not this screen. So finish() runs only once.
    guarded("world", [] { GameCanvas::gameScr->Show(); });
    if (const auto window = std::exchange(windowWaiting, nullptr))
        guarded("window", [&] { window->MainScreen::Show(GameCanvas::gameScr); });

    const auto name = LoadMap::getNameMap(map->idMap);
    Interface_Game::timeShowNameMap = 0;
    GameCanvas::hLoad = MotherCanvas::h / 4 * 3;  // keeps the screen black for eight ticks
    guarded("name of the map", [&] {
        Interface_Game::wtable = std::max(mFont::sans_7b_white->getWidth(name) + 20, 100);
        LoadMap::mStrNameMapNPC = mFont::sans_7_white->splitFontArray(name, 70);
    });
    guarded("landing", [this] { setMapSea(); });
    GlobalService::gI()->changeMapOk();
    guarded("tutorial", [&] {
        if (!GameScreen::vecHelp) {
            GameScreen::vecHelp = make<mVector<MainHelp>>();
            if (GameScreen::indexHelp >= 0) MainHelp::setNextHelp(false);
        }
        if (map->idMap == firstVillage && GameScreen::indexHelp == MainHelp::QUEST)
            GameScreen::addHelp(MainHelp::QUEST, 0);
    });
    PlayMusicLang();
    GlobalService::gI()->Update_Num_Player_Map();
    // On these two maps the hero always faces the same side when he arrives.
    guarded("hero's side", [&] {
        if (map->idMap == 130) hero->Dir = hero->type_left_right = MainObject::DIR_LEFT;
        if (map->idMap == 129) hero->Dir = hero->type_left_right = MainObject::DIR_RIGHT;
    });
    // After a reconnection the hero goes back to where his automatic fight began.
    if (Player::StepAutoRe == Player::AUTO_RE_DISCONECT) Player::StepAutoRe = Player::AUTO_RE_CHECK_MAP_LANG;
    // That place is forgotten when he comes to a village, or to another map than the one where it lies.
    if (map->mapLang() || map->idMap != Player::mapBeginAuto) Player::xBeginAuto = Player::yBeginAuto = 0;
    guarded("village tip", [this] { CheckHuongDanVaoLang(); });
    guarded("playing by itself", [this] { stopAutoPlay(); });
}

void LoadMapScreen::enter() {
    const auto& hero = GameScreen::player;
    const auto& map = GameCanvas::loadmap;
    if (LoadMap::specMap == LoadMap::MAP_TRAIN && MainObject::mPosMapTrain.size() > 0) {
        // The hero walks to one of the places where heroes train.
        Player::indexPosMapTrain = CRes::random(MainObject::mPosMapTrain.size());
        const auto& place = MainObject::mPosMapTrain[Player::indexPosMapTrain];
        constexpr int mostSteps = 200, firstStep = 1;  // step 0 is the middle of his own tile
        hero->walkTo(place[0] * LoadMap::wTile, place[1] * LoadMap::wTile, mostSteps, firstStep);
    }
    if (LoadMap::specMap == LoadMap::MAP_SEA) return goToMapSea();
    if (GameScreen::typeViewPlayer != GameScreen::VIEW_NORMAL || !LoadMap::isOnlineMap || !checkMapDontshow()) return;
    if (typeChangeMap == walksIn && (hero->x < nearEdge || hero->x > map->maxWMap - nearEdge)) walkInFromEdge();
    if (typeChangeMap == appears)
        GameScreen::addEffectEnd_ObjTo(Effect_End::END_CHAR_TELEPORT_NEW, 0, hero->x, hero->y, hero->ID,
                                       hero->typeObject, int8_t(hero->type_left_right), hero);
}

// Lets the hero walk from the edge of the map to his place.
void LoadMapScreen::walkInFromEdge() {
    const auto& hero = GameScreen::player;
    constexpr int tileSize = LoadMap::wTile;
    const int target = hero->x / tileSize * tileSize;
    hero->x = hero->x < nearEdge ? 0 : GameCanvas::loadmap->maxWMap - tileSize;
    hero->walkOrJumpTo(target, hero->y);
}

bool LoadMapScreen::checkMapDontshow() {
    const int id = GameCanvas::loadmap->idMap;
    return id != LoadMap::IDMAP_DAU_CHIEM_DAO_1 && id != LoadMap::IDMAP_DAU_CHIEM_DAO_2 &&
           id != LoadMap::IDMAP_DAU_CHIEM_DAO_3;
}

void LoadMapScreen::stopAutoPlay() {
    if (GameScreen::isOnRepeatQuest) {
        AutoRepeatQuest::stopAuto();
        GameCanvas::Start_Normal_Only_CmdClose_DiaLog(T::offAutoRepeatQuestLoadMap);
    }
    if (GameScreen::isOnSuperBoss) {
        AutoSuperBoss::stopAuto();
        GameCanvas::Start_Normal_Only_CmdClose_DiaLog(T::offAutoSuperBossLoadMap);
    }
    if (GameScreen::isOnAutoPB && !AutoBattlefield::checkMapPb()) {
        AutoBattlefield::StopAutoBattlefield();
        GameCanvas::Start_Normal_Only_CmdClose_DiaLog(T::noAutoPB);
    }
}

void LoadMapScreen::paint(mGraphics& g) {
    GameCanvas::resetTrans(g);
    g.setColor(0);
    g.fillRect(0, 0, MotherCanvas::w, MotherCanvas::h);
    if (GameCanvas::mapLogin && isPaintBack && canShowPicture())
        guarded("the picture between two maps", [&] {
            GameCanvas::mapLogin->paintBgLoading(g);
            GameCanvas::mapLogin->paintObjLoading(g);
        });
    GameCanvas::resetTrans(g);
    if (!GameCanvas::lowGraphic) {
        LoginScreen::paintLogo(g, MotherCanvas::hw);
        paintFrame(g, AvMain::fraBtBanhlai, LoginScreen::frameBanhlai, MotherCanvas::w - 30, MotherCanvas::h - 30, 0,
                   anchorCentre);
    } else if (const auto& waiting = MsgDialog::fraImgWaiting) {
        paintFrame(g, waiting, mod(GameCanvas::gameTick, waiting->nFrame), MotherCanvas::w - waiting->frameWidth,
                   MotherCanvas::h - waiting->frameHeight, 0, anchorCentre);
    }
}
