#pragma once
#include "world/HeroMoves.h"
#include "world/MainPlayer.h"

class DelaySkill;
class Hotkey;
class InfoMemList;
class Main_Attribute;
class MaxLevelAttribute;
class Skill_Info;
class Uniform;

// The player's own hero, and everything that belongs to the player: bag, skills, hot keys, quests, friends.
class Player : public MainPlayer {
public:
    // Also empties the hot keys.
    void create();

    void paint(mGraphics& g) override;
    void update() override;
    void updateTimeSafe() override;
    void resetAction() override;
    void addSkillFire(const Ref<MainSkill>& skill, const Ref<mVector<Object_Effect_Skill>>& vec) override;
    void actionStand() override;
    void AddBuff(const Ref<MainBuff>& buff) override;
    void AddBuffNew2(const Ref<MainBuff>& buff) override;
    void addEffBuff(int typeBuff, int effBuff, int time) override;
    void setNextSea() override;
    void updateMapTrain() override;
    void setPosDownBoat() override;
    void setPosUpBoat() override;
    void setXtoYto(int xto, int yto) override;

    // --- Keys and moves ---

    void updatePlayer();
    void updateKey();
    // Called when a window gets the keys and taps of this tick. If held keys were moving the hero, he stops.
    void stopWalkingByKeys();
    void setKeyMoveNew();
    void setKeyMoveNew(int valuemax);
    void actionPC(int type);
    void updatePosTrans();
    // Shows the map behind the sea, at the end of the tick in which the hero has sailed off.
    void enterMapBehindSea();
    void setMoveBoatOther();
    void updateDelay();
    void updateMoney();
    void setCmdGame();
    bool checkShowHoiSinh();
    bool check_Move_EffSpec();
    bool checkEffSpec(int typeEff);
    // Called when the hero has come to another map: drops everything that he was about to do on the old one.
    void resetForNewMap();
    // Sends the hero to a point of the map, beginning with the tile `firstStep` of the way, counted from 0. If there is
    // no way of at most `mostSteps` tiles, he stays, and this returns false.
    bool walkTo(int xto, int yto, int mostSteps, int firstStep);
    // Sends the hero to a point of the map, and returns whether he walks. If there is no short way, he is put there at
    // once.
    bool walkOrJumpTo(int xto, int yto);
    void paintGhost(mGraphics& g, int x, int y) {}

    // --- Choosing and casting ---

    void setFocus(bool allFocus);
    void nextFocus();
    bool CheckSkipFocus(const Ref<MainObject>& obj);
    int setTypeFocus(int8_t typeObj);
    void setActionHotKey(int index);
    void setActionHotKeyBuff(int index);
    bool setSkillBuff(int index, const Ref<Hotkey>& hot);
    void beginPlayerFire(int index);
    void beginPlayerFire(int index, const Ref<Hotkey>& hot);
    bool beginPlayerFire(const Ref<Skill_Info>& info);
    void beginPlayerFirePoint();
    Ref<mVector<Object_Effect_Skill>> setSkillLan(const Ref<Skill_Info>& info);
    Ref<MainSkill> createSkill(const Ref<Skill_Info>& info);
    bool check_Fire_EffSpec();
    bool setFightPk(const Ref<MainObject>& obj);
    bool checkCungClan(const Ref<MainObject>& obj);
    bool isClazz(int8_t type) const { return type == CLASS_ALL || type == clazz; }
    int getManaNeedUse(int mana);
    void setUseMana(int mana);
    void setDelaySkill(int index, int time, bool isNotCooldown, bool isSkill);
    void SetGiamCountDown();
    void setHotKey(int index, const Ref<MainSkill>& skill, const Ref<MainItem>& item);
    void setHotKeyBuff();
    void CheckBuffinEffCur(int idbuff);
    void TestSkill(int typeEffSkill);

    // --- Playing by itself ---

    void setAutoPlayer();
    static void setStart_EndAutoFire(bool isAu);
    static void setAutoFightPlace();
    bool isUseMPHP(int type);
    Ref<MainItem> getPotionAuto(int mphp);
    void setAutoFire(bool isAutoNew);
    void nextMonster();
    void setDisAuto();
    void updateAutoBuff();
    void autoGetItem();
    bool setGetItem(const Ref<MainObject>& obj);
    void checkAutoRevice();

    // --- Voyages and other duties ---

    void updateMapStrait();
    void updateStraitFinish();
    void updateMapGotoSky();
    void updateMapGotoTemple(bool finalMove);
    void paintGotoSky(mGraphics& g);
    void StepAutoReconnect();
    static void SetMaterialToChest(int type);
    static void SetMaterialToInven(int type);
    static void SetDiamondToChest();
    static void SetDiamondToInven();

    static constexpr int HARDCODE_INDEXPOTION = 500, HARDCODE_INDEXPASSIVE = 1000, HARDCODE_INDEX_EFF_SPEC = 1500;
    static constexpr int STRAIT_FREE = 0, STRAIT_DIE = 1, STRAIT_FINISH = 2;
    static constexpr int GOTO_SKY_BEGIN = 0, GOTO_CAPCHAR = 1, GOTO_DIE = 2, GOTO_FINISH = 3;
    // Values of StepAutoRe: how far the hero's return to a fight is that a lost connection has interrupted.
    static constexpr int8_t AUTO_RE_CHECK_MAP_LANG = 0, AUTO_RE_SET_MOVE_CHECK_POINT = 1,
                            AUTO_RE_MOVE_TO_CHECK_POINT = 2, AUTO_RE_DISCONECT = 3, AUTO_RE_WAIT = 4,
                            AUTO_RE_CHECK_AUTO_OK = 5, AUTO_RE_DONOT_AUTO = 6;

    // In which order the held directions (left, up, right, down) were pressed; -1 for one that is not held. `indexkey`
    // is the next number.
    int indexkey = 0;
    Array<int> mindexkey{-1, -1, -1, -1};
    bool isSailedOff = false;
    HeroMoves moves{*this};
    int indexFocus = 0;
    // The target of the last attack, and when the hero last attacked by himself.
    Ref<MainObject> objAutoFrist;
    int64_t timeFristSkill = 0, timeLastSkill = 0;
    int tickMaxBack = 0;
    int demUnFire = 0;
    // The potions for health and mana that the hero drinks by himself, and how many ticks ago they were chosen.
    Ref<MainItem> hpPoi, mpPoi;
    int tickdemHP = 0, tickdemMp = 0;
    bool isBeginTrain = false;
    bool isNauBanh = false;
    int tickNauBanh = 0;
    // The lanes of the strait, counted from 0 to 3, to which the ship is changing and in which it is.
    int lineShowStraitNext = 2, lineShowStraitCur = 2;
    int tickmove = 0, tickChangeLine = 0, tickFinish = 0;
    int typeMoveMapStrait = STRAIT_FREE;
    int typeMoveGotoSky = GOTO_SKY_BEGIN;

    // --- What the player owns ---

    inline static ofHero<Made<mVector<MainItem>>> vecInventory, vecChest, vecInvenClan;
    inline static ofHero<int> maxInventory = 40, maxChest = 10;
    inline static ofHero<bool> isFullInven = false;
    inline static ofHero<int> Chestgem = 0;
    inline static ofHero<int64_t> Chestpeso = 0;
    inline static ofHero<int16_t> ticket = 0, keyBoss = 0, PvPticket = 0;
    inline static ofHero<int16_t> maxTicket = 0, maxKeyboss = 0, maxPvPticket = 0;
    inline static ofHero<Made<mVector<Uniform>>> vecUniform;
    inline static ofHero<int16_t> idFashion = -1;
    inline static ofHero<Array<Ref<Item>>> mChestWanted{Array<Ref<Item>>(2)};
    // pesoTest is the money that the screen shows. After a payment it falls to the real sum in steps of valueTestPeso.
    inline static ofHero<int64_t> pesoTest = 0, valueTestPeso = 0, timeTestPeso = 0;
    inline static ofHero<bool> isUpdateMonney = false;
    // What goes from the bag into the chest by itself: 1 materials, 2 diamonds, 3 both.
    inline static ofHero<int8_t> isAutoMaterial = 0;

    // --- What the hero can do ---

    inline static ofHabit<Made<mVector<Skill_Info>>> vecListSkill;
    inline static ofHabit<bool> isSkillready = false;
    inline static ofHero<int8_t> numPassive = 0;
    inline static ofHero<Array<int8_t>> mLvSkill{0, 0, 0, 0}, mLvSkillPlus{0, 0, 0, 0};
    inline static ofHero<int> pointSkill = 0, pointAttribute = 10, pointMaxLevelAttri = 0;
    inline static ofHero<Array<Ref<Main_Attribute>>> mAttribute{Array<Ref<Main_Attribute>>(5)};
    inline static ofHero<Made<mVector<MaxLevelAttribute>>> vecMaxLevelAttri;
    // The attributes that the short list of the hero's attributes shows, and their values.
    inline static ofHero<Array<Array<int>>> hardCodeShortInfo{Array<int>{0, 2, 3, 4, 10, 11, 14}, Array<int>(7)};
    inline static ofHero<Array<std::string>> InfoShortEquip{Array<std::string>(6)};
    inline static ofHero<Array<int16_t>> mComboSkill;
    inline static ofHero<int> indexCombo = -1, indexRhythm = -1;

    // --- Hot keys and cooldowns ---

    // Two rows of six; currentTab is the one in use.
    inline static ofRun<Array<Array<Ref<Hotkey>>>> hotkeyPlayer;
    inline static ofRun<Array<Ref<Hotkey>>> hotkeyBuffPlayer;
    inline static ofRun<int8_t> currentTab = 0;
    inline static ofHero<Made<MyHashTable<DelaySkill>>> delaySkill;
    // GiamCountDownCur per mille is taken off each cooldown: the sum of what attributes and the party take off.
    // TangManaUseSkill per mille is added to the mana that a skill needs.
    inline static ofHero<int16_t> giamCountDownAtt = 0, giamCountDownParty = 0, GiamCountDownCur = 0,
                                  TangManaUseSkill = 0;

    // --- Fighting others ---

    inline static ofHero<int> wFocus = 140;
    inline static ofHero<int> LvMinPk = 0;
    // The IDs of the players whom the hero hunts. When the server sends a new list, msattam keeps it until the next
    // tick.
    inline static ofHero<Array<int16_t>> mSatnhan;
    inline static ofHero<Array<int16_t>> msattam;

    // --- Playing by itself ---

    // With which skills the hero fights by himself: 1 all, 2 the basic one, -1 none. AutoFireCur is 0 while
    // he does not fight by himself.
    inline static ofHero<int8_t> typeAutoFireMain = 1, AutoFireCur = 0;
    inline static ofHabit<int8_t> typeAutoBuff = 0, AutoRevice = 0;
    inline static ofHero<bool> isMPHP = true, isGetItem = true;
    // Where the hero began to fight by himself. When that is not known, x and y are 0, or the map is -1.
    inline static ofHabit<int> xBeginAuto = 0, yBeginAuto = 0, mapBeginAuto = -1;
    inline static ofHero<bool> isBack = false;  // he is going back there
    inline static ofRun<int> maxRangeAuto = 200;
    inline static ofHero<int> distest = 0;    // how far the hero is from where he began to fight
    inline static ofHero<int> IndexFire = 0;  // the hot key that he tries first for his next attack
    inline static ofHero<int16_t> tickAutoRevice = 100;
    inline static ofRun<int8_t> StepAutoRe = AUTO_RE_CHECK_MAP_LANG;
    inline static ofHabit<int> tickAutoRe = 0;

    // --- Quests, friends, clan ---

    inline static ofHero<Made<mVector<MainQuest>>> vecQuest;
    inline static ofHero<Ref<MainQuest>> questMainNew, curQuest;
    inline static ofHero<int16_t> idNPCQuestCur = -1;
    inline static ofHero<Made<mVector<InfoMemList>>> vecParty, vecFriendList, vecEvent;
    inline static ofHero<int8_t> isGetDataClan = -1;  // the clan's data: -1 unknown, 0 asked for, 1 known
    inline static ofHero<int8_t> ChucInCLan = 10, ChucInSudo = 0;
    inline static ofHero<std::string> strTimeChange, strHethong;

    // --- The rest ---

    // False while an effect moves the hero or he walks in on a new map: keys don't steer him, and his place is not
    // reported.
    inline static ofHero<bool> isSendMove = true;
    inline static ofHero<bool> isBlock = false;  // an effect holds the hero, and he obeys neither keys nor taps
    inline static ofHero<bool> isAFK = false;
    inline static ofHero<bool> isFocusNPC = false;
    inline static ofHero<int> timeFocusNPC = 0;
    inline static ofHero<bool> isGhost = false;
    inline static ofHero<std::vector<int>> vecGhostInput;
    inline static ofHero<int8_t> indexGhostServer = 0;
    static constexpr int mframeghost[] = {0, 0, 1, 1, 2, 2, 2, 2, 1, 1};
    inline static ofHero<int> indexPosMapTrain = 0;
    inline static ofHero<Ref<Boat>> boatKeyParty;
    inline static ofHero<bool> isChangeLine = false;
    // How far the voyage through the strait is: 0 sailing, 1 struck a rock, 11 the server has been told of the failure,
    // 2 near the finish, 12 sailing out of the screen, 22 the server has been told of the finish.
    inline static ofHero<int> isShowDie = 0;

private:
    void standStunned();
    void updateDeath();
    void steer(bool hasKeys);
    void stopWalking();
};
