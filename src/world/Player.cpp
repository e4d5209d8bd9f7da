#include "world/Player.h"

#include "game/Hotkey.h"
#include "platform/MotherCanvas.h"
#include "platform/MyHashTable.h"

void Player::makeStatics() {
    vecInventory = make<mVector<MainItem>>();
    vecChest = make<mVector<MainItem>>();
    vecInvenClan = make<mVector<MainItem>>();
    vecUniform = make<mVector<Uniform>>();
    vecListSkill = make<mVector<Skill_Info>>();
    vecMaxLevelAttri = make<mVector<MaxLevelAttribute>>();
    delaySkill = make<MyHashTable<DelaySkill>>();
    vecQuest = make<mVector<MainQuest>>();
    vecParty = make<mVector<InfoMemList>>();
    vecFriendList = make<mVector<InfoMemList>>();
    vecEvent = make<mVector<InfoMemList>>();
}

void Player::stop() {
    vecInventory = vecChest = vecInvenClan = nullptr;
    vecUniform = nullptr;
    vecListSkill = nullptr;
    vecMaxLevelAttri = nullptr;
    delaySkill = nullptr;
    vecQuest = nullptr;
    questMainNew = curQuest = nullptr;
    vecParty = vecFriendList = vecEvent = nullptr;
    mChestWanted = Array<Ref<Item>>(2);
    mAttribute = Array<Ref<Main_Attribute>>(5);
    hotkeyPlayer = {};
    hotkeyBuffPlayer = {};
    boatKeyParty = nullptr;
}

void Player::create() {
    MainPlayer::create();
    wOne = 26;
    hOne = 52;
    setSpeed(7, 7);
    Hp = Mp = maxHp = maxMp = 100;
    x = MotherCanvas::w / 2;
    y = MotherCanvas::h / 2;
    hotkeyPlayer = Array<Array<Ref<Hotkey>>>(2, Array<Ref<Hotkey>>(6));
    for (auto& row : hotkeyPlayer)
        for (auto& key : row) key = make<Hotkey>();
    hotkeyBuffPlayer = Array<Ref<Hotkey>>(6);
    myBoat = {4, 5, 6, 7};
    mValuePvP = Array<int>(2);
}

void Player::addSkillFire(const Ref<MainSkill>& skill, const Ref<mVector<Object_Effect_Skill>>& vec) {
    PENDING("a cast of the hero that the server confirms");
}

void Player::updateMapTrain() { PENDING("the hero on the training map"); }

void Player::setFocus(bool allFocus) { PENDING("choosing whom to act on"); }

void Player::nextFocus() { PENDING("the next one in reach"); }

bool Player::CheckSkipFocus(const Ref<MainObject>& obj) {
    PENDING("whom nobody chooses");
    return {};
}

int Player::setTypeFocus(int8_t typeObj) {
    PENDING("whom to prefer");
    return {};
}

void Player::setActionHotKey(int index) { PENDING("a hot key"); }

void Player::setActionHotKeyBuff(int index) { PENDING("a hot key of a buff"); }

bool Player::setSkillBuff(int index, const Ref<Hotkey>& hot) {
    PENDING("whether a buff can be cast");
    return {};
}

void Player::beginPlayerFire(int index) { PENDING("casting by a hot key's number"); }

void Player::beginPlayerFire(int index, const Ref<Hotkey>& hot) { PENDING("casting by a hot key"); }

bool Player::beginPlayerFire(const Ref<Skill_Info>& info) {
    PENDING("casting");
    return {};
}

void Player::beginPlayerFirePoint() { PENDING("casting by a touch"); }

Ref<mVector<Object_Effect_Skill>> Player::setSkillLan(const Ref<Skill_Info>& info) {
    PENDING("whom a skill reaches");
    return {};
}

Ref<MainSkill> Player::createSkill(const Ref<Skill_Info>& info) {
    PENDING("the skill of a cast");
    return {};
}

bool Player::check_Fire_EffSpec() {
    PENDING("whether a state keeps the hero from casting");
    return {};
}

bool Player::setFightPk(const Ref<MainObject>& obj) {
    PENDING("whom the hero may attack");
    return {};
}

bool Player::checkCungClan(const Ref<MainObject>& obj) {
    PENDING("whether somebody is of the same clan");
    return {};
}

int Player::getManaNeedUse(int mana) {
    PENDING("what a cast costs");
    return {};
}

void Player::setUseMana(int mana) { PENDING("paying for a cast"); }

void Player::SetGiamCountDown() { PENDING("shorter cooldowns"); }

void Player::setHotKey(int index, const Ref<MainSkill>& skill, const Ref<MainItem>& item) {
    PENDING("filling a hot key");
}

void Player::setHotKeyBuff() { PENDING("filling the keys of buffs"); }

void Player::TestSkill(int typeEffSkill) { PENDING("trying the look of a skill"); }

void Player::setAutoPlayer() { PENDING("the hero plays by itself"); }

void Player::setStart_EndAutoFire(bool isAu) { PENDING("fighting by itself begins or ends"); }

bool Player::isUseMPHP(int type) {
    PENDING("whether a potion is needed");
    return {};
}

Ref<MainItem> Player::getPotionAuto(int mphp) {
    PENDING("choosing a potion");
    return {};
}

void Player::setAutoFire(bool isAutoNew) { PENDING("fighting by itself"); }

void Player::nextMonster() { PENDING("the nearest monster"); }

void Player::setDisAuto() { PENDING("walking back to where the fight began"); }

void Player::updateAutoBuff() { PENDING("casting buffs by itself"); }

void Player::autoGetItem() { PENDING("picking up by itself"); }

bool Player::setGetItem(const Ref<MainObject>& obj) {
    PENDING("what to pick up");
    return {};
}

void Player::checkAutoRevice() { PENDING("reviving by itself"); }

void Player::StepAutoReconnect() { PENDING("going on after a lost connection"); }
