#include "game/GameScreen.h"

#include "effects/DataSkillEff.h"
#include "game/Interface_Game.h"
#include "items/MainItem.h"
#include "platform/MotherCanvas.h"
#include "skills/Plash.h"
#include "world/AutoRepeatQuest.h"
#include "world/AutoSuperBoss.h"
#include "world/MainEffectAuto.h"
#include "world/MainItemMap.h"
#include "world/MainMonster.h"
#include "world/Player.h"

void GameScreen::makeStatics() {
    vecPlayers = make<mVector<MainObject>>();
    vecObjMove = make<mVector<ObjMove>>();
    vecObjFire = make<mVector<Message>>();
    vecEffTam = make<mVector<MainEffect>>();
    VecEffect = make<mVector<MainEffect>>();
    VecNum = make<mVector<EffectNum>>();
    vecHighDataEff = make<mVector<DataSkillEff>>();
    vecEffOnMap = make<mVector<Point>>();
    vecEffSkillSpec = make<mVector<Point>>();
    vecBoat = make<mVector<Boat>>();
    vecBigBossGlade = make<mVector<BigBossGlade>>();
    vecQuickOpenPotion = make<mVector<ItemQuickOpen>>();
    size = MotherCanvas::h / 6;
    // What the server has described; kept until the game ends.
    MainMonster::hashMonsterTemplate = make<MyHashTable<CatalogyMonster>>();
    MainEffectAuto::hashTemEffAuto = make<MyHashTable<MainEffectAuto>>();
    DataSkillEff::ALL_EFF_DATA = make<MyHashTable<EffectData>>();
    Plash::hashPlash = make<MyHashTable<Plashdata>>();
    MainItem::makeStatics();
    Player::makeStatics();
    Interface_Game::makeStatics();
    interfaceGame = make<Interface_Game>();
    player = make<Player>();
    maxtr = make<MainItemMap>();
}

void GameScreen::stop() {
    vecPlayers = nullptr;
    vecObjMove = nullptr;
    vecObjFire = nullptr;
    vecEffTam = VecEffect = nullptr;
    VecNum = nullptr;
    vecHighDataEff = nullptr;
    vecEffOnMap = vecEffSkillSpec = nullptr;
    vecBoat = nullptr;
    vecBigBossGlade = nullptr;
    vecHelp = nullptr;
    vecQuickOpenPotion = nullptr;
    player = nullptr;
    objFocus = objGiaotiep = objPvPNew = objView = nullptr;
    interfaceGame = nullptr;
    effMap = effSea = nullptr;
    ClanDao = nullptr;
    tr = maxtr = nullptr;
    cmdGiaoTiep = cmdVotBanh = cmdReConnect = cmdCheckServer = nullptr;
    MainMonster::hashMonsterTemplate = nullptr;
    MainEffectAuto::hashTemEffAuto = nullptr;
    DataSkillEff::ALL_EFF_DATA = nullptr;
    Plash::hashPlash = nullptr;
    Interface_Game::stop();
    Player::stop();
    MainItem::stop();
}

void GameScreen::create() {
    MainScreen::create();
    maxob = make<MainObject>();
    autoRepeatQuest = make<AutoRepeatQuest>();
    autoSuperBoss = make<AutoSuperBoss>();
    PENDING("the commands of the world are made");
}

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

void GameScreen::paint(mGraphics& g) { PENDING("the world, drawn"); }

void GameScreen::update() { PENDING("the world lives on for a tick"); }

void GameScreen::commandPointer(int index, int subIndex) { PENDING("the commands of the world"); }

void GameScreen::updatekey() { PENDING("keys in the world"); }

void GameScreen::updatePointer() { PENDING("touches in the world"); }

void GameScreen::Show() { PENDING("back to the world"); }

void GameScreen::setxyPlus12() { PENDING("where notices begin over the world"); }

bool GameScreen::keyBack() {
    PENDING("the back key in the world");
    return {};
}

void GameScreen::addBoatVec_And_mItem(const Ref<Boat>& boat, bool isSort) { PENDING("a ship comes to the map"); }

void GameScreen::removeBoatVec_And_mItem(const Ref<Boat>& boat) { PENDING("a ship leaves the map"); }

Ref<MainItemMap> GameScreen::addEffectAuto(const std::string& key, const std::string& value) {
    PENDING("moving scenery for the map");
    return {};
}

void GameScreen::RemoveLoadMap() { PENDING("everybody leaves before another map"); }

void GameScreen::RemoveAllNPC() { PENDING("the people of the map leave"); }

void GameScreen::checkObjRemoveInVecMove(int16_t id, int8_t cat) { PENDING("moves of somebody who left"); }

Ref<ObjMove> GameScreen::getObjMove(int16_t id, int8_t cat) {
    PENDING("the next move of somebody");
    return {};
}

Ref<MainObject> GameScreen::findObjByID(int16_t id) {
    PENDING("finding anybody by number");
    return {};
}

bool GameScreen::isRoom() {
    PENDING("maps that are rooms");
    return {};
}

void GameScreen::resetRecAlpha() { PENDING("no more coloured area over the map"); }

void GameScreen::updateOfflineMap() { PENDING("a voyage lives on for a tick"); }

void GameScreen::updateMoveObj(const Ref<ObjMove>& obj) { PENDING("somebody moves"); }

void GameScreen::readVecFire() { PENDING("attacks that wait"); }

void GameScreen::checkRemoveImage(int type, bool isTrue) { PENDING("pictures that nobody uses any more"); }

void GameScreen::paintNormal(mGraphics& g) { PENDING("a map"); }

void GameScreen::paintMapOffLine(mGraphics& g) { PENDING("a voyage"); }

void GameScreen::paintSpec(mGraphics& g) { PENDING("a great power in the dark"); }

void GameScreen::paintRectSpec(mGraphics& g) { PENDING("the dark behind a great power"); }

void GameScreen::paintTree(mGraphics& g, int index) { PENDING("a layer of things of the map"); }

bool GameScreen::checkPaintLow(const Ref<MainObject>& obj) {
    PENDING("who is only a shadow in low graphics");
    return {};
}

bool GameScreen::checkPaintOB(const Ref<MainObject>& obj) {
    PENDING("who is in view");
    return {};
}

bool GameScreen::disLowPaintOnlyShadow(const Ref<MainObject>& obj) {
    PENDING("who is only a shadow far away");
    return {};
}

void GameScreen::beginPaintSpec() { PENDING("a great power begins"); }

void GameScreen::isPaintNormal() { PENDING("a great power ends"); }

void GameScreen::setRevice() { PENDING("the question how to come back to life"); }

void GameScreen::ShowChatTab(const std::string& name) { PENDING("a talk with another player"); }

void GameScreen::ShowInfoOtherPlayer(const std::string& name) { PENDING("asking about another player"); }

void GameScreen::setTypeViewPlayer(int8_t type) { PENDING("watching a fight"); }

void GameScreen::setNumMess() { PENDING("how many messages are new"); }

void GameScreen::setNewEventCLan() { PENDING("news of the clan"); }

void GameScreen::setNauBanh(bool isNauBanh) { PENDING("cooking cakes"); }

void GameScreen::setCaptionCmdAutoGetItem() { PENDING("the settings menu follows a change"); }

void GameScreen::addHelp(int type, int typeSub) { PENDING("a hint of the tutorial"); }

int16_t GameScreen::checkCritter() {
    PENDING("whom a net catches");
    return {};
}

Ref<mVector<iCommand>> GameScreen::getMenu() {
    PENDING("the main menu");
    return {};
}

Ref<mVector<iCommand>> GameScreen::getMenuGameNew() {
    PENDING("the settings menu");
    return {};
}

void GameScreen::doMenuSettingView() { PENDING("the menu of a spectator"); }

void GameScreen::Open_Nap_Store() { PENDING("the store"); }

void GameScreen::Open_Dialog_Nap() { PENDING("topping up with a card"); }

Ref<mVector<iCommand>> GameScreen::getVecQuickChatTOWER() {
    PENDING("orders in the tower battle");
    return {};
}

Ref<mVector<iCommand>> GameScreen::getVecQuickChatGame() {
    PENDING("quick phrases");
    return {};
}

void GameScreen::saveSpeedUpRMS(int percent) { PENDING("storing the speed of the game"); }

void GameScreen::updateKeyView() { PENDING("keys of a spectator"); }

void GameScreen::updatePointerMapOffLine() { PENDING("touches on a voyage"); }

bool GameScreen::checkAddEff() {
    PENDING("whether there is room for an effect");
    return {};
}

void GameScreen::addEffectEnd(int16_t type, int subtype, int x, int y, int time, int8_t dir,
                              const Ref<MainObject>& objEff) {
    PENDING("an effect for a time");
}

void GameScreen::addEffectEnd(int16_t type, int subtype, int x, int y, int8_t dir, const Ref<MainObject>& objEff) {
    PENDING("an effect");
}

void GameScreen::addEffectEnd_ToX_ToY(int16_t type, int subtype, int x, int y, int xTo, int yTo, int8_t dir,
                                      const Ref<MainObject>& objEff) {
    PENDING("an effect towards a place");
}

void GameScreen::addEffectEnd_ObjTo(int16_t type, int subType, int x, int y, int16_t Id, int8_t cat, int8_t dir,
                                    const Ref<MainObject>& objEff) {
    PENDING("an effect towards somebody");
}

void GameScreen::addEffectEnd_ObjTo(int16_t type, int subType, int x, int y, int16_t Id, int8_t cat, int16_t idImage,
                                    int8_t dir, const Ref<MainObject>& objEff) {
    PENDING("a picture flies to somebody");
}

void GameScreen::addEffectEnd_Time(int16_t type, int subType, int x, int y, int16_t Id, int8_t cat, int8_t dir,
                                   const Ref<MainObject>& objEff, int time) {
    PENDING("an effect towards somebody for a time");
}

void GameScreen::CreateEffOnMapFullset(int16_t type, int x, int y, int dir, int8_t subtype) {
    PENDING("what a full set leaves on the ground");
}

void GameScreen::addEffectSkill(const Ref<MainSkill>& skill, const Ref<MainObject>& objkill) {
    PENDING("the effect of a skill");
}

void GameScreen::addEffectSkill(const Ref<MainSkill>& skill, const Ref<MainObject>& objkill,
                                const Ref<mVector<Object_Effect_Skill>>& vecObjsBeFire) {
    PENDING("the effect of a skill on its targets");
}

void GameScreen::addEffectSkill2(int16_t typeEffSkill, const Ref<MainObject>& objkill,
                                 const Ref<Object_Effect_Skill>& objbekill, int x, int y) {
    PENDING("the effect of a skill from a place");
}

void GameScreen::addEffectSkillSpec(const Ref<MainSkill>& skill, const Ref<MainObject>& objkill) {
    PENDING("the effect of a great power");
}

void GameScreen::addLazer(int8_t type, int x, int y, int xto, int yto) { PENDING("a beam"); }

void GameScreen::addHightDataeff(int16_t type, int x, int y) { PENDING("an effect from data at a place"); }

void GameScreen::addEffectBuffNew(const Ref<MainObject>& obj, int16_t typeBuff, int16_t time) {
    PENDING("a buff of the world");
}

void GameScreen::CreateEffOnMap(int8_t type, int x, int y, int dir, int8_t subtype) { PENDING("footprints"); }

Ref<Point> GameScreen::createPoint(const Ref<Point>& p) {
    PENDING("the lines of a great power");
    return {};
}

void GameScreen::addEffectNum(const std::string& content, int x, int y, int8_t typeColor) {
    PENDING("numbers float up");
}

void GameScreen::addEffectNumImage(const std::string& content, int x, int y, int8_t typeColor,
                                   const Ref<FrameImage>& fra, int frame) {
    PENDING("numbers with a picture float up");
}

void GameScreen::addEffectNumBig_NEW_AP(int value, int valueAP, int x, int y, int8_t typeColor) {
    PENDING("big numbers float up");
}

Ref<MainEffect> GameScreen::CreateEffectEnd(int16_t type, int subtype, int x, int y, int8_t dir,
                                            const Ref<MainObject>& objEff) {
    PENDING("an effect for a window");
    return {};
}

Ref<MainEffect> GameScreen::createEffEnd(int16_t type, int subtype, int x, int y, int xto, int yto) {
    PENDING("an effect for a window towards a place");
    return {};
}

Ref<MainEffect> GameScreen::createEffectEndTime(int16_t type, int subtype, int x, int y, int time, int8_t dir,
                                                const Ref<MainObject>& objEff) {
    PENDING("an effect for a window for a time");
    return {};
}

Ref<MainEffect> GameScreen::createEffectEnd_ObjTo(int16_t type, int subType, int x, int y, int16_t Id, int8_t cat,
                                                  int8_t dir, const Ref<MainObject>& objEff) {
    PENDING("an effect of a fashion");
    return {};
}
