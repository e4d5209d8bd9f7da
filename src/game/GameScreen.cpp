/*
 * Prepares the game's screen and keeps the lists of who is on the map. When the map changes,
 * figures leave vecPlayers in two steps: RemoveLoadMap marks them, and removeMarkedObjects takes
 * the marked ones off and releases their references. A ship stands in two lists, vecBoat and a
 * layer of LoadMap::mItemMap, which must change together when it is added or removed. Waiting
 * moves are dropped by a mark too, and getObjMove passes over marked ones.
 */
#include "game/GameScreen.h"

#include "game/Interface_Game.h"
#include "map/LoadMap.h"
#include "platform/CRes.h"
#include "social/Clan_Screen.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "world/AutoRepeatQuest.h"
#include "world/AutoSuperBoss.h"
#include "world/Boat.h"
#include "world/EffectAuto.h"
#include "world/MainItemMap.h"
#include "world/ObjMove.h"
#include "world/Player.h"

void GameScreen::create() {
    MainScreen::create();
    maxob = make<MainObject>();
    autoRepeatQuest = make<AutoRepeatQuest>();
    autoSuperBoss = make<AutoSuperBoss>();
    initCmd();
}

// The switches say what is shown and the result says what is hidden, hence the negations. isOffAll
// overrides them, and an unknown type counts as shown.
bool GameScreen::getIsOffAdmin(int8_t type) {
    if (isOffAll) return true;
    switch (type) {
        case ADMIN_OFF_NAME:
            return !isShowName;
        case ADMIN_OFF_INTERFACE:
            return !isPaintInterface;
        case ADMIN_OFF_CHAT:
            return !isShowChat;
        default:
            return false;
    }
}

void GameScreen::Show() {
    left = right = center = nullptr;
    Interface_Game::timeShowNear = 0;
    interfaceGame->forgetTouch();
    MainScreen::Show();
    GameCanvas::mapLogin = nullptr;
    // Applies the current view once more. It is guarded so that a failure here does not stop the
    // rest of Show.
    guarded("view", [this] { setTypeViewPlayer(typeViewPlayer); });
    vecEffOnMap->removeAllElements();
    if (GameCanvas::loadmap->mapLang()) {
        // In a village, materials and diamonds go from the bag into the chest if the player has chosen so.
        constexpr int materials = 1, diamonds = 2;
        // isAutoMaterial is a set of bits: 1 moves the materials, 2 the diamonds, and 3 both.
        if (Player::isAutoMaterial & materials) Player::SetMaterialToChest(MainObject::CAT_POTION_MATERIAL);
        if (Player::isAutoMaterial & diamonds) Player::SetDiamondToChest();
    }
    cmdInfoDoithu = nullptr;
    setNumMess();
    Clan_Screen::isNew = false;
    setNewEventCLan();
}

void GameScreen::setxyPlus12() { GameCanvas::xPlus12 = GameCanvas::yPlus12 = 2; }

bool GameScreen::keyBack() {
    // Runs cmdHoiExit only when the base class returns false. The result is false in either case.
    if (!MainScreen::keyBack()) cmdHoiExit->perform();
    return false;
}

// -- Who is on the map -----------------------------------------------------------------------------------------------

// The most figures on a map, and the most ships. Further ones are not shown.
constexpr int mostOnMap = 2000;

// The hero gets in even when the list is full. A refused figure is not in the list for
// removeMarkedObjects to find, so its references are released here.
void GameScreen::addPlayer(const Ref<MainObject>& obj) {
    if (vecPlayers->size() < mostOnMap || obj == player)
        vecPlayers->addElement(obj);
    else
        obj->releaseReferences();
}

void GameScreen::addBoatVec_And_mItem(const Ref<Boat>& boat, bool isSort) {
    if (vecBoat->size() >= mostOnMap) return;
    vecBoat->addElement(boat);
    const auto& layer = LoadMap::mItemMap[3];
    layer->addElement(boat);
    // Without the sort the ship stays at the end of the layer, where addElement has put it.
    if (isSort) CRes::quickSort(layer);
}

void GameScreen::removeBoatVec_And_mItem(const Ref<Boat>& boat) {
    vecBoat->removeElement(boat);
    LoadMap::mItemMap[3]->removeElement(boat);
}

Ref<MainItemMap> GameScreen::addEffectAuto(const std::string& key, const std::string& value) {
    return make<EffectAuto>(key, value);
}

void GameScreen::RemoveLoadMap() {
    for (int i = 0; i < vecPlayers->size(); i++) {
        const auto& obj = vecPlayers->elementAt(i);
        if (!obj || obj == player) continue;
        // A pet is the hero's own when its IDMainShiper equals his ID. Without a hero, all pets
        // are marked like everybody else.
        const bool isOwnPet = player && obj->typeObject == MainObject::CAT_PET && obj->IDMainShiper == player->ID;
        if (!isOwnPet) obj->isRemove = true;
    }
    // The command of the middle soft key was for the figure in focus, who stays behind on the old map.
    if (objFocus && GameCanvas::gameScr) GameCanvas::gameScr->center = nullptr;
    objFocus = nullptr;
    vecBoat->removeAllElements();
    if (GameCanvas::gameScr) GameCanvas::gameScr->resetRecAlpha();
}

// Unlike RemoveLoadMap, this includes the hero and his pets, and takes the figures off the list at
// once.
void GameScreen::removeEverybody() {
    for (int i = 0; i < vecPlayers->size(); i++)
        if (const auto& obj = vecPlayers->elementAt(i)) obj->isRemove = true;
    removeMarkedObjects();
}

void GameScreen::removeMarkedObjects() {
    vecPlayers->removeIf([](const Ref<MainObject>& obj) {
        if (obj->isRemove) obj->releaseReferences();
        return obj->isRemove;
    });
}

void GameScreen::RemoveAllNPC() {
    vecPlayers->removeIf([](const Ref<MainObject>& obj) {
        if (obj->typeObject != MainObject::CAT_NPC) return false;
        // Marked although it leaves the list right away, so that code which still has a handle can
        // tell that the figure is gone.
        obj->isRemove = true;
        obj->releaseReferences();
        return true;
    });
}

// The loop ends because getObjMove skips moves that are already marked, so each pass finds the
// next one. The moves themselves stay in vecObjMove.
void GameScreen::checkObjRemoveInVecMove(int16_t id, int8_t cat) {
    while (const auto move = getObjMove(id, cat)) move->isRemove = true;
}

Ref<ObjMove> GameScreen::getObjMove(int16_t id, int8_t cat) {
    for (int i = 0; i < vecObjMove->size(); i++) {
        const auto& move = vecObjMove->elementAt(i);
        if (move && !move->isRemove && move->id == id && move->typeObj == cat) return move;
    }
    return {};
}

// Compares the ID alone, not the kind: if a monster and a player share an ID, the one that comes
// first in the list is returned. Figures that are marked but still in the list are found too.
Ref<MainObject> GameScreen::findObjByID(int16_t id) {
    for (int i = 0; i < vecPlayers->size(); i++)
        if (const auto& obj = vecPlayers->elementAt(i); obj && obj->ID == id) return obj;
    return {};
}

bool GameScreen::isRoom() {
    const int id = GameCanvas::loadmap->idMap;
    // Camera::setCameraWithLim takes a flag of this name: with it yCam stops at 0, without it at
    // -50.
    return id == 100 || id == 101;
}

void GameScreen::resetRecAlpha() {
    colorRec = xRec = yRec = wRec = hRec = 0;
    isFullScreen = false;
}
