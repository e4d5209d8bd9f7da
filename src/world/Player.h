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
    void create();  // also empties the hot keys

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
    void setKeyMoveNew();              // makes the hero walk in the direction that was pressed last
    void setKeyMoveNew(int valuemax);  // makes him walk in this direction (DIR_...)
    void actionPC(int type);           // opens a page of the hero's window; `type` is the key that was pressed
    void updatePosTrans();             // sends the hero to the next tile of his way
    // Shows the map behind the sea, if the hero has sailed off and this map has come.
    void enterMapBehindSea();
    void setMoveBoatOther();         // sends other ships out of the way of the hero's ship
    void updateDelay();              // counts down the cooldowns
    void updateMoney();              // lets the shown sum of money fall to the real one
    void setCmdGame();               // chooses the soft keys
    bool checkShowHoiSinh();         // whether this map shows the button for reviving
    bool check_Move_EffSpec();       // whether an effect keeps the hero from walking
    bool checkEffSpec(int typeEff);  // whether the hero is in this state
    // Called when the hero has come to another map: drops everything that he was about to do on the old one.
    void resetForNewMap();
    // Lets the hero walk to a point of the map. Returns false, and he stays, if the point is very near or if the way
    // has more than `mostSteps` tiles. `firstStep`: 0 if he first goes to the middle of his own tile, otherwise 1.
    bool walkTo(int xto, int yto, int mostSteps, int firstStep);
    // Sends the hero to a point of the map, and returns whether he walks. If the point is very near or there is no
    // short way to it, he is put there at once.
    bool walkOrJumpTo(int xto, int yto);
    void paintGhost(mGraphics& g, int x, int y) {}  // paints nothing

    // --- Choosing and casting ---

    // Drops the focus if it is dead or far away. If there is no focus, chooses one nearby. `allFocus` is true for an
    // attack: then NPCs are left out.
    void setFocus(bool allFocus);
    void nextFocus();
    bool CheckSkipFocus(const Ref<MainObject>& obj);       // whether this object can't be the next focus
    int setTypeFocus(int8_t typeObj);                      // this category's rank; setFocus prefers the highest
    void setActionHotKey(int index);                       // called when this hot key is pressed
    void setActionHotKeyBuff(int index);                   // the same for the buttons of buffs
    bool setSkillBuff(int index, const Ref<Hotkey>& hot);  // whether the hot key holds a buff that can be cast now
    void beginPlayerFire(int index);
    void beginPlayerFire(int index, const Ref<Hotkey>& hot);
    bool beginPlayerFire(const Ref<Skill_Info>& info);
    void beginPlayerFirePoint();  // attacks with the first hot key that is ready
    // Returns the targets that the skill would hit.
    Ref<mVector<Object_Effect_Skill>> setSkillLan(const Ref<Skill_Info>& info);
    Ref<MainSkill> createSkill(const Ref<Skill_Info>& info);
    bool check_Fire_EffSpec();                       // whether an effect keeps the hero from attacking
    bool setFightPk(const Ref<MainObject>& obj);     // whether the hero may attack this figure
    bool checkCungClan(const Ref<MainObject>& obj);  // whether the figure belongs to the hero's clan
    bool isClazz(int8_t type) const { return type == CLASS_ALL || type == clazz; }
    int getManaNeedUse(int mana);  // returns how much mana is taken for a skill that costs `mana`
    void setUseMana(int mana);     // takes it
    // Begins a cooldown, or another countdown such as that of a buff. `index` is the key in delaySkill.
    void setDelaySkill(int index, int time, bool isNotCooldown, bool isSkill);
    void SetGiamCountDown();  // works out how much shorter the hero's cooldowns are
    void setHotKey(int index, const Ref<MainSkill>& skill, const Ref<MainItem>& item);
    void setHotKeyBuff();
    void CheckBuffinEffCur(int idbuff);  // takes the buff's icon off the screen
    void TestSkill(int typeEffSkill);    // for developers

    // --- Playing by itself ---

    void setAutoPlayer();
    static void setStart_EndAutoFire(bool isAu);
    static void setAutoFightPlace();
    bool isUseMPHP(int type);               // whether the hero needs a potion for health or mana
    Ref<MainItem> getPotionAuto(int mphp);  // returns the one that he drinks next
    void setAutoFire(bool isAutoNew);       // attacks; if isAutoNew, only with the basic attack
    void nextMonster();
    void setDisAuto();  // sends him back when he is too far from where he began to fight
    void updateAutoBuff();
    void autoGetItem();
    bool setGetItem(const Ref<MainObject>& obj);
    void checkAutoRevice();

    // --- Crossings and other duties ---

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

    // Keys in delaySkill: potions whose Hp_Mp_Other is 3 have the key HARDCODE_INDEXPOTION + 3, buff number 3 has the
    // key HARDCODE_INDEXPASSIVE + 3, and hidden power number 3 has the key HARDCODE_INDEX_EFF_SPEC + 3.
    static constexpr int HARDCODE_INDEXPOTION = 500, HARDCODE_INDEXPASSIVE = 1000, HARDCODE_INDEX_EFF_SPEC = 1500;
    // Values of typeMoveMapStrait and typeMoveGotoSky: the stages of a crossing. ..._DIE: the crossing has failed.
    static constexpr int STRAIT_FREE = 0, STRAIT_DIE = 1, STRAIT_FINISH = 2;
    static constexpr int GOTO_SKY_BEGIN = 0, GOTO_CAPCHAR = 1, GOTO_DIE = 2, GOTO_FINISH = 3;
    // Values of StepAutoRe: the steps in which the hero goes back to his fight by himself after a lost connection.
    // The steps AUTO_RE_DISCONECT, AUTO_RE_WAIT and AUTO_RE_DONOT_AUTO do nothing.
    static constexpr int8_t AUTO_RE_CHECK_MAP_LANG = 0, AUTO_RE_SET_MOVE_CHECK_POINT = 1,
                            AUTO_RE_MOVE_TO_CHECK_POINT = 2, AUTO_RE_DISCONECT = 3, AUTO_RE_WAIT = 4,
                            AUTO_RE_CHECK_AUTO_OK = 5, AUTO_RE_DONOT_AUTO = 6;

    // Each press of a direction key gets a number, so that the hero can take the direction that was pressed last.
    int indexkey = 0;                      // the number that the next press gets
    Array<int> mindexkey{-1, -1, -1, -1};  // the numbers for left, up, right and down; -1: not held
    bool isSailedOff = false;              // the hero's ship has left the map, and the map behind the sea comes next
    HeroMoves moves{*this};
    int indexFocus = 0;                // where in vecPlayers the search for a new focus begins
    Ref<MainObject> objAutoFrist;      // whom he has attacked last, or was sent to attack
    int64_t timeFristSkill = 0;        // when the hero last attacked by himself
    int64_t timeLastSkill = 0;         // not used
    int tickMaxBack = 0;               // how long he has been going back to where he began to fight (isBack)
    int demUnFire = 0;                 // how often in a row nextMonster has found no monster
    Ref<MainItem> hpPoi, mpPoi;        // the potions for health and mana that the hero drinks by himself
    int tickdemHP = 0, tickdemMp = 0;  // how many ticks ago these potions were chosen
    bool isBeginTrain = false;         // the hero has set off on the training map
    bool isNauBanh = false;            // a cake of the feast is cooking
    int tickNauBanh = 0;               // for how many ticks it has been cooking
    // Lanes of the strait are counted from 0 to 3.
    int lineShowStraitNext = 2;  // the lane that the ship takes next
    int lineShowStraitCur = 2;   // the lane in which the ship is
    int tickmove = 0;            // ticks until the ship has reached its new lane
    int tickChangeLine = 0;      // ticks until the ship may change its lane again
    int tickFinish = 0;          // for how many ticks the finish has been near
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
    // pesoTest is the money that the screen shows. After a payment it falls to the real sum, each tick by
    // valueTestPeso.
    inline static ofHero<int64_t> pesoTest = 0, valueTestPeso = 0, timeTestPeso = 0;
    inline static ofHero<bool> isUpdateMonney = false;
    // What goes from the bag into the chest by itself. 0: nothing, 1: materials, 2: diamonds, 3: both.
    inline static ofHero<int8_t> isAutoMaterial = 0;

    // --- What the hero can do ---

    inline static ofHabit<Made<mVector<Skill_Info>>> vecListSkill;
    inline static ofHabit<bool> isSkillready = false;  // whether a skill can be learnt now
    inline static ofHero<int8_t> numPassive = 0;
    inline static ofHero<Array<int8_t>> mLvSkill{0, 0, 0, 0}, mLvSkillPlus{0, 0, 0, 0};
    inline static ofHero<int> pointSkill = 0, pointAttribute = 10, pointMaxLevelAttri = 0;
    inline static ofHero<Array<Ref<Main_Attribute>>> mAttribute{Array<Ref<Main_Attribute>>(5)};
    inline static ofHero<Made<mVector<MaxLevelAttribute>>> vecMaxLevelAttri;
    // The attributes in the short list on the equipment page: first their ids, then their values.
    inline static ofHero<Array<Array<int>>> hardCodeShortInfo{Array<int>{0, 2, 3, 4, 10, 11, 14}, Array<int>(7)};
    inline static ofHero<Array<std::string>> InfoShortEquip{Array<std::string>(6)};
    inline static ofHero<Array<int16_t>> mComboSkill;  // the skills of a combo, in the order in which to use them
    inline static ofHero<int> indexCombo = -1;         // the last skill of the combo that was used; -1: none yet
    inline static ofHero<int> indexRhythm = -1;        // the last arrow of a crossing that was pressed; -1: none yet

    // --- Hot keys and cooldowns ---

    // Two rows of six hot keys; currentTab is the index of the row in use.
    inline static ofRun<Array<Array<Ref<Hotkey>>>> hotkeyPlayer;
    inline static ofRun<Array<Ref<Hotkey>>> hotkeyBuffPlayer;
    inline static ofHabit<int8_t> currentTab = 0;
    inline static ofHero<Made<MyHashTable<DelaySkill>>> delaySkill;
    // By how many thousandths cooldowns are shorter: thanks to the hero's attributes (Att), to his party (Party), and
    // in all (Cur). TangManaUseSkill: by how many thousandths skills need more mana.
    inline static ofHero<int16_t> giamCountDownAtt = 0, giamCountDownParty = 0, GiamCountDownCur = 0,
                                  TangManaUseSkill = 0;

    // --- Fighting others ---

    inline static ofHero<int> wFocus = 140;         // how far away the hero may choose a target, in pixels
    inline static ofHero<int> LvMinPk = 0;          // the lowest level of the players whom he may attack
    inline static ofHero<Array<int16_t>> mSatnhan;  // the IDs of the players whom he hunts
    inline static ofHero<Array<int16_t>> msattam;  // a new list from the server, which the next tick copies to mSatnhan

    // --- Playing by itself ---

    // The player's choice: with which skills the hero is to fight by himself. 1: all, 2: the basic one, -1: none.
    inline static ofHero<int8_t> typeAutoFireMain = 1;
    // What he does now: like typeAutoFireMain while he fights by himself, otherwise below 1.
    inline static ofHero<int8_t> AutoFireCur = 0;
    // Whether he also casts buffs, and whether he comes back to life (1: yes).
    inline static ofHabit<int8_t> typeAutoBuff = 0, AutoRevice = 0;
    inline static ofHero<bool> isMPHP = true, isGetItem = true;  // whether he drinks potions, and picks things up
    // Where the hero began to fight by himself. Unknown while x and y are 0 or the map is -1.
    inline static ofHabit<int> xBeginAuto = 0, yBeginAuto = 0, mapBeginAuto = -1;
    inline static ofHero<bool> isBack = false;           // the hero is going back to where he began to fight
    inline static ofRun<int> maxRangeAuto = 200;         // how many pixels he may go away from that place
    inline static ofHero<int> distest = 0;               // how far he last was from that place; not used
    inline static ofHero<int> IndexFire = 0;             // the hot key that the hero tries first for his next attack
    inline static ofHero<int16_t> tickAutoRevice = 100;  // ticks until a dead hero asks the server to revive him
    inline static ofRun<int8_t> StepAutoRe = AUTO_RE_CHECK_MAP_LANG;
    inline static ofHabit<int> tickAutoRe = 0;  // how long the step AUTO_RE_CHECK_AUTO_OK has lasted

    // --- Quests, friends, clan ---

    inline static ofHero<Made<mVector<MainQuest>>> vecQuest;
    inline static ofHero<Ref<MainQuest>> questMainNew, curQuest;
    inline static ofHero<int16_t> idNPCQuestCur = -1;  // to whom the hero has just handed in a quest
    inline static ofHero<Made<mVector<InfoMemList>>> vecParty, vecFriendList, vecEvent;
    static constexpr int8_t CLAN_DATA_UNKNOWN = -1, CLAN_DATA_REQUESTED = 0, CLAN_DATA_KNOWN = 1;
    inline static ofHero<int8_t> isGetDataClan = CLAN_DATA_UNKNOWN;
    // The hero's rank in his clan and in his crew: a CAPTION_... of InfoMemList.
    inline static ofHero<int8_t> ChucInCLan = 10, ChucInSudo = 0;
    // strTimeChange: the text above the bar of experience on the training map. strHethong: the chat's note that the
    // game has logged in again by itself after a lost connection; empty once the player has read it.
    inline static ofHero<std::string> strTimeChange, strHethong;

    // --- The rest ---

    // False while an effect moves the hero, and while he walks in from the edge of a new map. Meanwhile keys don't
    // steer him, and the server is not told where he is.
    inline static ofHero<bool> isSendMove = true;
    inline static ofHero<bool> isBlock = false;  // an effect holds the hero, and he obeys neither keys nor taps
    inline static ofHero<bool> isAFK = false;
    inline static ofHero<bool> isFocusNPC = false;  // becomes true after 61 ticks, but nothing depends on it
    inline static ofHero<int> timeFocusNPC = 0;
    // A ghost becomes human again when the player has pressed the right hot keys.
    inline static ofHero<bool> isGhost = false;
    inline static ofHero<std::vector<int>> vecGhostInput;                 // the last four hot keys that were pressed
    inline static ofHero<int8_t> indexGhostServer = 0;                    // not used
    static constexpr int mframeghost[] = {0, 0, 1, 1, 2, 2, 2, 2, 1, 1};  // not used
    inline static ofHero<int> indexPosMapTrain = 0;   // to which spot of the training map the hero walks
    inline static ofHero<Ref<Boat>> boatKeyParty;     // the ship of the crossings to the sky and the temple
    inline static ofHero<bool> isChangeLine = false;  // in the strait: a rock is ahead, so the ship changes its lane
    // Values of isShowDie: what the ship does in the strait.
    static constexpr int SHIP_SAILS = 0, SHIP_STRUCK_ROCK = 1, SHIP_NEAR_FINISH = 2, SHIP_LEAVES_SCREEN = 12;
    // These two mean that the server has been told how the crossing has ended.
    static constexpr int FAILURE_REPORTED = 11, FINISH_REPORTED = 22;
    inline static ofHero<int> isShowDie = SHIP_SAILS;

private:
    void standStunned();
    void updateDeath();
    void steer(bool obeysKeys);
    void standStill();
};
