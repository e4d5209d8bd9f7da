#include "world/Player.h"

#include "game/Hotkey.h"
#include "game/SaveRms.h"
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
    SaveRms::forgetQuestions();
    myBoat = {4, 5, 6, 7};
    mValuePvP = Array<int>(2);
}
