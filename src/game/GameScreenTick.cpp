// What happens in the world thirty times a second.
#include "effects/DataSkillEff.h"
#include "effects/EffectData.h"
#include "effects/EffectNum.h"
#include "effects/MainEffect.h"
#include "effects/Point.h"
#include "game/Camera.h"
#include "game/CharPartInfo.h"
#include "game/GameScreen.h"
#include "game/GameScreenCommands.h"
#include "game/Interface_Game.h"
#include "game/ObjectData.h"
#include "map/Effect_Map.h"
#include "map/LoadMap.h"
#include "map/MapBackGround.h"
#include "map/MapGotoSky.h"
#include "map/MapGotoTemple.h"
#include "map/MapOff_Strait.h"
#include "net/GlobalService.h"
#include "platform/CRes.h"
#include "platform/mSystem.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/MainDialog.h"
#include "ui/T.h"
#include "world/AutoBattlefield.h"
#include "world/AutoRepeatQuest.h"
#include "world/AutoSuperBoss.h"
#include "world/BigBossGlade.h"
#include "world/MainItemMap.h"
#include "world/MainMonster.h"
#include "world/ObjMove.h"
#include "world/Other_Player.h"
#include "world/Player.h"

namespace {

using S = GameScreen;

// A player who has been out of view for this many ticks is taken off the map. He comes back with his next move.
constexpr int mostTicksOutOfView = 1000;
constexpr int mapOfMonsterOpponents = 59;  // on this map the opponent in a duel is a monster

// Applies all moves that were queued since the last tick, oldest first.
void applyMoves(GameScreen& world) {
    while (S::vecObjMove->size() > 0) {
        const auto move = S::vecObjMove->elementAt(0);
        S::vecObjMove->removeElementAt(0);
        if (move && !move->isRemove) guarded("a move", [&] { world.updateMoveObj(move); });
    }
}

void updateObject(const Ref<MainObject>& obj) {
    guarded("object", [&] { obj->update(); });
    obj->ySort = obj->y + obj->ysai;
}

void updateObjects(GameScreen& world) {
    S::vecPlayers->removeIf([&](const Ref<MainObject>& obj) {
        if (obj->isRemove) {
            // timeEffRemoveChar counts the ticks that the figure still needs to walk to an exit, or to vanish.
            if (GameCanvas::lowGraphic || obj->timeEffRemoveChar <= 0) {
                obj->finishAllAttacks();
                obj->releaseReferences();
                return true;
            }
            obj->timeEffRemoveChar--;
            updateObject(obj);
            return false;
        }
        updateObject(obj);
        if (obj->typeObject != MainObject::CAT_PLAYER || obj == S::player) return false;
        if (world.checkPaintOB(obj))
            obj->timeOutScreen = 0;
        else if (++obj->timeOutScreen >= mostTicksOutOfView)
            obj->isRemove = true;
        // In a duel, the first other player on the list counts as the opponent.
        if (S::isPvPNew && !S::objPvPNew) S::objPvPNew = obj;
        return false;
    });
}

// Moves all effects on by one tick. An effect that has ended (isStop) stays in its list until a new effect takes its
// place. If none does, `cleanUp` sets its isRemove, and this function drops it.
void updateEffects() {
    S::vecHighDataEff->removeIf([](const Ref<DataSkillEff>& eff) {
        guarded("effect from data", [&] { eff->update(); });
        return eff->wantDestroy;
    });
    S::numEff = 0;
    S::VecEffect->removeIf([](const Ref<MainEffect>& eff) {
        if (eff->isRemove) return true;
        if (eff->isStop) return false;
        S::numEff++;
        guarded("effect", [&] { eff->update(); });
        return false;
    });
    S::VecNum->removeIf([](const Ref<EffectNum>& num) {
        if (num->isRemove) return true;
        if (!num->isStop) guarded("number", [&] { num->update(); });
        return false;
    });
}

// Begins the queued effects. If one of them queues another effect, that effect waits for the next tick.
void beginQueuedEffects() {
    for (int n = S::vecEffTam->size(); n > 0; n--) {
        const auto eff = S::vecEffTam->elementAt(0);
        S::vecEffTam->removeElementAt(0);
        bool begins = false;
        guarded("a new effect", [&] { begins = eff->CreateEffectSkill(); });
        if (!begins) continue;
        const int place = S::find_Index_Stop(S::VecEffect);
        if (place < S::VecEffect->size())
            S::VecEffect->setElementAt(eff, place);
        else
            S::VecEffect->addElement(eff);
    }
}

// Points the camera at a place of the map. On the screen this place is then halfway across, and two thirds of the way
// down, unless the caller names another fraction.
void lookAt(int x, int y, int partsOfHeight = 3, int partsAbove = 2) {
    MainScreen::cameraMain->moveCamera(x - MotherCanvas::w / 2, y - MotherCanvas::h / partsOfHeight * partsAbove);
}

Ref<MainObject> opponent() {
    const int8_t kind =
        GameCanvas::loadmap->idMap == mapOfMonsterOpponents ? MainObject::CAT_MONSTER : MainObject::CAT_PLAYER;
    for (int i = 0; i < S::vecPlayers->size(); i++) {
        const auto& obj = S::vecPlayers->elementAt(i);
        if (obj && !(obj == S::player) && obj->typeObject == kind) return obj;
    }
    return {};
}

void aimCamera(GameScreen& world) {
    const bool isWatching = S::typeViewPlayer != S::VIEW_NORMAL;
    if (S::isMoveCamera || (isWatching && !S::objView))
        return MainScreen::cameraMain->setCameraWithLim(S::xCur - S::xMoveCam, S::yCur - S::yMoveCam, S::isRoom());
    if (isWatching) return lookAt(S::objView->x, S::objView->y);
    if (S::isMoveCamEff) return;
    // Until a duel begins, the camera shows the opponent.
    if (S::tickPvP >= 1 && S::vecPlayers->size() >= 2) {
        const auto other = opponent();
        if (!world.cmdInfoDoithu && GameCanvas::loadmap->idMap != mapOfMonsterOpponents) {
            world.cmdInfoDoithu = make<iCommand>(T::info, playing::CMD_INFO_OF_OPPONENT, self(&world));
            world.center = AvMain::setPosCMD(world.cmdInfoDoithu, AvMain::POS_CENTER);
        }
        if (other) return lookAt(other->x, other->y);
    }
    const auto& hero = S::player;
    if (LoadMap::specMap == LoadMap::MAP_PHO_BANG_GLADE)
        lookAt(hero->x, hero->y, 5, 4);  // four fifths of the way down
    else
        lookAt(hero->x, hero->y);
}

// A footprint fades in three steps, and is gone after `fRe` ticks. If there are only a few footprints on the map, each
// stays half as long again.
void updateFootprints() {
    S::vecEffOnMap->removeIf([](const Ref<Point>& print) {
        if (print->fSmall != S::FOOT) return false;
        print->f++;
        if (print->f == print->fRe / 6 * 4) print->frame = 1;
        if (print->f == print->fRe / 6 * 5) print->frame = 2;
        const bool isMany = S::vecEffOnMap->size() > 20;
        return (print->f >= print->fRe && isMany) || print->f > print->fRe + print->fRe / 2 || print->f >= 100;
    });
}

// Moves the lines that fly by in the dark scene in which the hero receives a great power.
void updateSpeedLines() {
    if (S::typePaintGameScreen == 0) return;
    for (int k = 0; k < S::vecEffSkillSpec->size(); k++) {
        const auto& line = S::vecEffSkillSpec->elementAt(k);
        line->update();
        if (line->x >= -10) continue;
        // The line has left the screen at the left, and comes back at the right.
        line->x = MotherCanvas::w + CRes::random(MotherCanvas::w / 4);
        line->y = 5 + 10 * k + CRes::random_Am_0(4);
        S::createPoint(line);
    }
}

// After the start of the game, opens the dialog in which the player refuses messages and invitations. A switch in this
// dialog decides whether it opens by itself.
void openSpamSetup(GameScreen& world) {
    if (GameCanvas::isTypeSpam != 1) return;
    if (!GameCanvas::currentDialog && GameCanvas::currentScreen == self(&world)) S::tickSpam++;
    if (S::tickSpam < 50) return;
    GameCanvas::isTypeSpam = 0;
    world.cmdSpam->perform();
}

// Drops pictures and effects that are no longer used. checkRemoveImage knows four groups of them. Each group has its
// turn once in 4000 ticks.
void cleanUp() {
    switch (GameCanvas::gameTick % 4000) {
        case 1000:
            return S::checkRemoveImage(2);
        case 2000:
            return S::checkRemoveImage(3);
        case 2100:  // asks the server which players have left the map
            return GlobalService::gI()->checkPlayInMap(S::vecPlayers);
        case 3000:
            return S::checkRemoveImage(4);
        case 3999:
            return S::checkRemoveImage(1);
        default:
            return;
    }
}

// Sets isRemove for the ended effects of a list, so that the next tick drops them.
template <class T>
void markEnded(const Ref<mVector<T>>& list) {
    for (int i = 0; i < list->size(); i++)
        if (const auto& eff = list->elementAt(i); eff && eff->isStop) eff->isRemove = true;
}

}  // namespace

void GameScreen::update() {
    if (!LoadMap::isOnlineMap) return updateOfflineMap();
    // Each piece has a guard of its own: a monster that fails does not stop the camera.
    guarded("dialog in the world", [] {
        if (const auto dialog = GameCanvas::showDialog) dialog->update();
    });
    for (int i = 0; i < vecBigBossGlade->size(); i++)
        guarded("giant", [&] { vecBigBossGlade->elementAt(i)->update(); });
    // The list of those near the hero is open while timeShowNear is above 0. From 0 to -4 it slides out.
    if (Interface_Game::timeShowNear >= -4) guarded("near ones", [] { Interface_Game::updateShowNear(); });
    guarded("background", [] {
        if (const auto back = GameCanvas::mapBack) {
            back->updateCloud();
            back->update();
        }
    });
    const auto& scenery = LoadMap::mItemMap[3];  // the layer among the figures
    for (int i = 0; i < scenery->size(); i++) {
        const auto item = scenery->elementAt(i);
        if (item && item->TypeItem == MainItemMap::EFF_MAP) guarded("scenery", [&] { item->update(); });
    }
    applyMoves(*this);
    guarded("attacks", [] { readVecFire(); });
    updateObjects(*this);
    // An effect may carry the hero to a place that he could not reach on foot. HeroMoves later brings him back.
    guarded("effects", [] { player->moves.runAndNoteIfHeroMoves(updateEffects); });
    // When the duel begins, the button that tells about the opponent goes.
    if (tickPvP >= 1 && --tickPvP == 0 && center && center == cmdInfoDoithu) center = nullptr;
    guarded("camera", [this] {
        aimCamera(*this);
        cameraMain->UpdateCameraGameScreen();
    });
    if (objFocus && objFocus->returnAction()) {  // the focus is leaving the map, or its data has not come yet
        objFocus = nullptr;
        center = nullptr;
    }
    guarded("new effects", [] { player->moves.runAndNoteIfHeroMoves(beginQueuedEffects); });
    guarded("display", [] {
        Interface_Game::updateNumMess();
        Interface_Game::updateMoveTo();
        interfaceGame->updateShowNameMap();
    });
    guarded("weather", [] {
        if (effMap) effMap->update();
        if (effSea) effSea->updateSea();
    });
    updateFootprints();
    guarded("speed lines", [] { updateSpeedLines(); });
    guarded("invitations", [this] { openSpamSetup(*this); });
    guarded("pictures", [] { cleanUp(); });
    // Places the scenery whose template came later than the map.
    guarded("late things of the map", [] { GameCanvas::loadmap->placeLateScenery(); });
    guarded("playing by itself", [this] {
        if (isOnRepeatQuest) autoRepeatQuest->StartAutoRepeatQuest();
        if (isOnSuperBoss) autoSuperBoss->StartAutoSuperBoss();
        if (isOnAutoPB) AutoBattlefield::StartAutoBattlefield();
    });
    guarded("the map behind the sea", [] { player->enterMapBehindSea(); });
}

void GameScreen::updateOfflineMap() {
    // On a crossing nobody walks to an exit first: a figure that leaves is removed at once.
    removeMarkedObjects();
    if (LoadMap::specMap == LoadMap::MAP_STRAIT) return MapOff_Strait::updateStrait();
    const bool isSky = LoadMap::specMap == LoadMap::MAP_GOTO_SKY;
    if (!isSky && LoadMap::specMap != LoadMap::MAP_GOTO_TEMPLE) return;
    guarded("voyage", [&] {
        if (isSky)
            MapGotoSky::update();
        else
            MapGotoTemple::update();
    });
    applyMoves(*this);
}

void GameScreen::updateMoveObj(const Ref<ObjMove>& move) {
    if (const auto obj = MainObject::get_Object(move->id, move->typeObj)) {
        if (MainObject::getDistance(obj->toX, obj->toY, move->x, move->y) < obj->vMax) return;
        if (obj == player) {
            obj->isMoveNor = true;
            obj->toX = move->x;
            obj->toY = move->y;
            return;
        }
        if (obj->Action == MainObject::AC_FIRE || obj->Action == MainObject::AC_DIE || obj->skillCurrent) return;
        // These fields matter only to the classes Other_Player and MonsterHuman, which move the figure later.
        if (obj->timeBeginUpdateMove < 0) obj->timeBeginUpdateMove = GameCanvas::gameTick % 10 + 1;
        obj->toXNew = move->x;
        obj->toYNew = move->y;
        return;
    }
    Ref<MainObject> newcomer;
    if (move->typeObj == MainObject::CAT_PLAYER || move->typeObj == MainObject::CAT_NPC) {
        newcomer = make<Other_Player>(move->id, move->typeObj, "", move->x, move->y);
        newcomer->Dir = CRes::random(2) * 2;  // left or right
        GlobalService::gI()->char_info(move->id);
    } else if (move->typeObj == MainObject::CAT_MONSTER) {
        newcomer = make<MainMonster>(move->id, move->x, move->y);
        GlobalService::gI()->monster_info(move->id);
    } else {
        return;
    }
    newcomer->timeLoadInfo = GameCanvas::timeNow;
    addPlayer(newcomer);
}

void GameScreen::checkRemoveImage(int type, bool isTrue) {
    constexpr int secondsToKeep = 120, secondsToKeepParts = 240;  // after the last use
    constexpr bool dropsAll = false;
    const auto purge = [](std::initializer_list<ObjectData::Images> tables) {
        for (const auto& table : tables) ObjectData::checkDelHash(table, secondsToKeep, dropsAll);
    };
    using D = ObjectData;
    guarded("unused pictures", [&] {
        switch (type) {
            case 0:
            case 1:
                D::checkDelHash_Data(DataSkillEff::ALL_EFF_DATA, secondsToKeep, dropsAll);
                purge({D::HashImageItemMap, D::hashImageIconClan, D::hashImageIconClanBig});
                markEnded(VecEffect);
                break;
            case 2:
                purge({D::hashImagePotion, D::HashImageMonster, D::hashImageItemOther});
                CharPartInfo::checkDelHashCharPart(CharPartInfo::hashMyPart, secondsToKeepParts);
                break;
            case 3:
                purge({D::hashImageNPC, D::HashImageCharPart, D::hashImageItem, D::hashImageMaterialPotion});
                markEnded(VecNum);
                break;
            case 4:
                purge({D::HashImageEffClient, D::HashImageOtherNew, D::hashImageBoat, D::HashImageFashion});
                break;
            default:
                break;
        }
    });
    mSystem::gc();
}
