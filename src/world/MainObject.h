#pragma once
#include "platform/myReader.h"
#include "ui/AvMain.h"

class BigBossGlade;
class Boat;
class CatalogyMonster;
class DataHairServer;
class DataSkillEff;
class Effect_End;
class Effect_Spec;
class Item;
class Item_Drop;
class MainBuff;
class MainClan;
class MainItem;
class MainQuest;
class MainSkill;
class MainSudo;
class Object_Effect_Skill;
class Plash;
class PopupChat;
class Start_Skill;
struct mPart;
template <class V>
class MyHashTable;

// Anything that stands on a map: the hero, other players, monsters, people, pets, ships, drops and scenery.
// x and y are the point between a figure's feet. Whoever holds another object by a Ref checks its isRemove before use.
class MainObject : public AvMain {
public:
    static constexpr int DIR_LEFT = 0, DIR_UP = 1, DIR_RIGHT = 2, DIR_DOWN = 3;
    // Values of Action: what an object is doing. AC_AVA: a blow has struck it; AC_UP_BOAT: it hops onto or off a ship.
    static constexpr int AC_STAND = 0, AC_MOVE = 1, AC_FIRE = 2, AC_AVA = 3, AC_DIE = 4, AC_UP_BOAT = 5;
    // Values of typeObject: what an object is. Messages use these numbers for kinds of items and data as well.
    static constexpr int8_t CAT_HAMMER_DIAL = -8, CAT_PLAYER = 0, CAT_MONSTER = 1, CAT_NPC = 2, CAT_ITEM = 3,
                            CAT_POTION = 4, CAT_POTION_QUEST = 5, CAT_MONEY = 6, CAT_POTION_MATERIAL = 7,
                            CAT_POTION_CLAN = 8, CAT_EFF_ITEM = 9, CAT_PET = 10, CAT_POTION_EVENT = 11,
                            CAT_DATA_ATTRI_KICH_AN = 96, CAT_DATA_PLASH = 97, CAT_DATA_ITEM_MAP = 98, CAT_XP = 99,
                            CAT_IMAGE_OTHER = 100, CAT_ITEM_BOAT = 102, CAT_ITEM_HAIR = 103, CAT_ITEM_SKILL = 104,
                            CAT_ITEM_FASHION = 105, CAT_ICON_CLAN = 107, CAT_ITEM_HEAD = 108, CAT_ITEM_WANTED = 109,
                            CAT_ITEM_PET = 110;
    // Values of typePlayer. PLAYER_SHIPER is a carrier of cargo, PLAYER_NPC_EVENT a figure of an event.
    static constexpr int8_t PLAYER_NORMAL = 0, PLAYER_SUPPORT = 1, PLAYER_SHIPER = 2, PLAYER_NPC_EVENT = 3;
    // Values of typePK: which other players somebody may attack. Player::setFightPk has the exceptions. Players with
    // PK_DOSAT or PK_SATNHAN may be attacked by everybody.
    static constexpr int8_t PK_DOSAT = 0;      // all
    static constexpr int8_t PK_SATNHAN = 1;    // those whom he hunts
    static constexpr int8_t PK_DAUTRUONG = 2;  // those whose typePK is not -1
    static constexpr int8_t PK_CHIENDAU = 3;   // those whose typePK is not -1, except members of his clan
    static constexpr int8_t PK_COLOR = 4;      // from here on: those whose typePK is neither -1 nor his own
    static constexpr int8_t CLASS_ALL = 0, CLASS_FIGHTER = 1, CLASS_SWORDMAN = 2, CLASS_CHEF = 3, CLASS_NAVIGATOR = 4,
                            CLASS_GUNNER = 5, CLASS_MONSTER = 6;
    // The slots of what a figure wears. WEAR_DAY is the necklace.
    static constexpr int8_t WEAR_WEAPON = 0, WEAR_HAT = 1, WEAR_DAY = 2, WEAR_BODY = 3, WEAR_RING = 4, WEAR_LEG = 5,
                            WEAR_HEAD = 6, WEAR_HAIR = 7;
    static constexpr int boardingPosture = 60;                     // a value of `frame`: hopping onto a ship or off it
    static constexpr int8_t ONE_PART_HEAD = 0, ONE_PART_HAIR = 5;  // columns of CharInfo
    // Values of typeActionBoat. UP: the hero boards his ship; DOWN: he lands. With UP_2 and DOWN_2 the shore lies
    // behind the ship, further up on the screen.
    static constexpr int8_t ACTIONBOAT_NORMAL = 0, ACTIONBOAT_UP = 1, ACTIONBOAT_DOWN = 2, ACTIONBOAT_UP_2 = 3,
                            ACTIONBOAT_DOWN_2 = 4;
    static constexpr int8_t PIRATE_NORMAL = -1, PIRATE_GOLD = 0, PIRATE_WHITE = 1, PIRATE_BLACK = 2;  // for typePirate
    static constexpr int8_t BOSS_SUPER_BOSS = 1;            // a value of typeSpecMonSter
    static constexpr int8_t MOVE_LEFT = 0, MOVE_RIGHT = 1;  // not used
    static constexpr int8_t EFASHION_VALENTINE = 1, EFASHION_WB_WOMEN = 2, EFASHION_WB_MEN = 3, EFASHION_DRAGON = 4,
                            EFASHION_DARK_RING = 5;  // values of typeEfffashion
    static constexpr int EBODY_RANDOM_NORMAL = 0;    // a value of typeActionEffBody

    void create();
    // Called when the object has left the world: empties its handles to other objects.
    virtual void releaseReferences();

    // All visible objects override paint. Other players whom the player has hidden are painted by paintHideAvatar.
    void paint(mGraphics& g) override {}
    void paintHideAvatar(mGraphics& g) override {}
    void update() override;
    void commandPointer(int index, int subIndex) override;

    // --- What some kinds of objects do in their own way ---

    virtual void paintOnlyShadown(mGraphics& g);
    virtual void paintShadow(mGraphics& g, int xpaint);
    virtual void paintShadow(mGraphics& g, int xpaint, int ypaint);
    virtual void paintShadowMonster(mGraphics& g, int xpaint, int dyS, int type);
    // `isFocus`: 1 for the chosen object, 0 for others, -1 in the list of heroes.
    virtual void paintName(mGraphics& g, int color, int isFocus);
    virtual void updateTimeSafe();
    virtual void updateDySea();
    virtual void beginDie(const Ref<MainObject>& objFire);
    virtual void resetAction();
    virtual void addSkillFire(const Ref<MainSkill>& skill, const Ref<mVector<Object_Effect_Skill>>& vec) {}
    virtual void setDataBeginSkill(const Ref<MainSkill>& skill, const Ref<mVector<Object_Effect_Skill>>& vec) {}
    // Ends the running cast. If the skill's effect has not begun yet, the hits are dealt now, without the effect.
    void finishCast();
    // Calls finishCast, and deals the hits of all waiting attacks at once. If the skill `look` is given, these hits are
    // shown with its pictures.
    void finishAllAttacks(const Ref<MainSkill>& look = {});
    virtual void Reveive();
    // Puts the figure on guard. If it was not on guard yet, it is shown for a moment with its weapon drawn.
    void goOnGuard() {
        if (timeDragon < 1) frameOneStep = 20;
        timeDragon = 150;
    }
    // Sets the hit points that came with the message `number`. If a newer message has already set them, changes nothing
    // and returns false. If no message brought the hit points, `number` is 0, and they are always set.
    bool setHpUnlessOutdated(int hp, int number);
    virtual void paintInfoFocus(mGraphics& g, int xp, int yp);
    virtual void paintHead(mGraphics& g, int x, int y, int trans);
    virtual void Giaotiep() {}
    // Returns the command of the middle soft key while this object is chosen; may be empty.
    virtual Ref<iCommand> getCenterCmd();
    virtual void setWearing(const Array<int16_t>& mWear);
    virtual void setWearingMon(const Array<int16_t>& mWear);
    // Called when the player taps the object.
    virtual void setTouchPoint() {}
    // Lets the hero act on this object with the hot key `value`: he attacks it, picks it up or talks to it. He talks
    // only if `value` is 2 (Hotkey::mainAttack).
    virtual void setFireObject(int value) {}
    virtual void setImgMonSterforOtherPlayer(int8_t typeMove) {}
    virtual void actionStand();
    virtual void updateActionFire();
    virtual void updateAva();
    virtual void AddBuff(const Ref<MainBuff>& buff);
    virtual void AddBuffNew2(const Ref<MainBuff>& buff);
    virtual int isNPC_Area() { return 1; }  // which kind of NPC this is, such as NPC::NPC_AREA; 1 if it is no NPC
    virtual void updateActionUpBoat() {}
    virtual void setActionSea(int8_t type, int xSea, int ySea) {}
    virtual void updateActionDown_2() {}
    virtual void updateActionUp_2() {}
    virtual void updateActionDown() {}
    virtual void updateActionUp() {}
    virtual int getTypeMoveMonster() { return -1; }
    virtual void addEffBuff(int typeBuff, int effBuff, int time);
    virtual void setDataPet(int16_t ID, int16_t idImage, int8_t type) {}  // gives a pet its number and looks
    virtual void setPetActionFire() {}
    virtual void setNextSea() {}  // ends the boarding or landing at once
    virtual void setPosEvent() {}
    virtual void loadInfoAgain(const Ref<CatalogyMonster>& cata) {}
    virtual bool isTru() { return false; }

    // --- Finding and measuring ---

    bool isOwnHero() const;  // whether this is the player's own hero
    // Looks in GameScreen::vecPlayers for the last object of the category `tem` with this ID. Returns an empty handle
    // if there is none or if its isRemove is set. For CAT_PET, `ID` is that of the pet's owner.
    static Ref<MainObject> get_Object(int16_t ID, int8_t tem);
    static Ref<MainObject> getPet(int16_t IDMain);
    static int getDistance(int x, int y, int x2, int y2);
    static int getDistance(int dx, int dy);
    static bool isInScreen(const Ref<MainObject>& obj);
    // Returns whether an object of that size at (x, y) would be on the screen or close to it.
    bool setIsInScreen(int x, int y, int wOne, int hOne);
    // Whether nobody can act on the object: it is leaving the map, or is a player whose data has not come yet.
    bool returnAction() const { return isRemove || (typeObject == CAT_PLAYER && !isInfo); }
    bool isHuman() const { return typePlayer != PLAYER_SHIPER && typePlayer != PLAYER_NPC_EVENT; }
    void setWName();  // measures the name
    void setXYPet(int x, int y);
    void resetXY();  // lets the object stay where it is

    // --- Moving, casting, dying ---

    void setSpeed(int vM, int vySeaM);
    void move_to_XY();
    void move_to_XY_Normal();
    void moveX();
    void moveY();
    void getSpeedforRun(int max);  // sets the speed `max` in the direction Dir
    void setMove(int8_t MonWater, int t);
    void Move_to_Focus_Person();  // walks to the places that the server gives (toXNew, toYNew)
    void getPosLast();            // before an attack: notes where the object was going
    void moveToLastPos();         // puts the object there, if that is far away
    void updateActionPerson();
    void updateActionMonSter(bool isPet);
    void updateDirPaint();
    void resetBeginFire();
    void setDirNew(int typeEff);
    void setEffDie();        // lets a dying figure fly away
    void setHpEff();         // shrinks the part of the health bar that shows what was just lost
    void updateDy();         // lets a figure that is off the ground fall
    void updatevXEffAva();   // moves a figure that was knocked back
    void updateLoginShow();  // moves a passer-by of the login screen
    void updateActionPerLogin();
    void setInfoMapTrain();  // prepares another player's hero for the training map

    // --- Effects and buffs on the object ---

    void addEffSpec(int8_t type, int time);
    void addDataEff(int16_t id, int time);
    void addDataEff(int16_t id, int time, int8_t typemove, int8_t loop);
    void removeDataEff(int16_t id);
    void checkBuffRelic();         // puts on the body parts that a buff gives
    void setResetWearing();        // puts on the figure's own parts again
    void SetXlechEffectBongToi();  // centres the picture of the state DEC_DAMAGE
    void updateBuff();
    void updateEffSpec();
    void updateEffFashion();
    void updateDataEff();
    // Whether an effect is drawn in place of the figure.
    bool checPaintByDataEff();
    void paintEffFashion(mGraphics& g, int levelpaint);
    void paintBuffFirst(mGraphics& g, int x, int y);
    void paintEffSpecFirst(mGraphics& g);
    void paintBuffLastNew(mGraphics& g, int x, int y);
    void paintBuffLast(mGraphics& g, int x, int y);
    void paintEffSpecLast(mGraphics& g);
    // `type`: 1 draws what lies behind the figure, 0 what lies in front of it.
    void paintDataEff(mGraphics& g, int x, int y, int type);
    void paintEffFullSet(mGraphics& g, int x, int y, int typeLeftRight);
    void paintEffFullSet_Last(mGraphics& g, int x, int y, int typeLeftRight);

    // --- Talking ---

    void GiaotiepNPC();
    void GiaotiepOtherPlayer();
    Ref<mVector<MainQuest>> getListQuestNPC();
    void setTypeQuest();  // sets which mark of a quest stands over a person
    void addChat(const std::string& str, bool isStop);
    void addChatItem(int16_t idIconChat, int8_t cat, int num);
    void updateChatPopup(int dh);

    // --- The figure ---

    void paintBody(mGraphics& g, int x, int y, int fr, int dirr, bool isEye);
    void paintChar(mGraphics& g, int x, int y);
    void paintWhenBoatOther(mGraphics& g, int x, int y);
    void paintCharAllPart(mGraphics& g, int typeSha);
    void paintCharNoPart(mGraphics& g, int typeSha);  // paints only the shadow or the ship
    bool checkBoatSea();                              // whether the object can be on a ship now
    void paintCharShow(mGraphics& g, int x, int y, int Dirr, bool isNhip);
    void paintCharSelect(mGraphics& g, int x, int y, int Dirr, int fr);
    static void paintHeadEveryWhere(mGraphics& g, int16_t head, int16_t hair, int16_t hat, int x, int y, int trans);
    static void paintHeadListWhere(mGraphics& g, int16_t head, int16_t hair, int16_t hat, int x, int y, int trans);
    static void paintOnePart(mGraphics& g, int16_t value, int index, int x, int y, int valueDy);
    // Returns the part that the figure shows in a slot; empty if it shows none.
    Ref<mPart> getpaint(int slot);
    Ref<mPart> partLow(int slot);  // the same, but with low graphics most figures have plain parts
    static Ref<mPart> getOnePart(int id);
    bool ischeckWeaponF();  // true unless the outfit's weapon replaces the figure's own
    // Puts on the parts in `mWear`; -1 leaves a part as it is. In the hat's slot, 0 takes off the hat, and -2 takes off
    // the hat and the hair.
    void setWearingIsNull(const Array<int16_t>& mWear);
    void resetPart();  // takes over the looks of the player's hero
    void setHeadBigBody();
    void sethead(int16_t id);
    void sethair(int16_t id);
    void setBodyBay(int16_t id);
    void setLegBay(int16_t id);
    void setWeaponBay(int16_t id);
    void setHairBay(int16_t id);
    void setbody();
    void setLeg();
    void setWeapon();
    // Each returns the number of an animated part's sheet; -1 if the part is not animated. Each call of
    // checkPlayFrameHead or checkEffBody also advances the animation.
    int16_t checkEffHair();
    int16_t checkPlayFrameHead();
    int16_t checkPlayFrameBody();
    int16_t checkPlayFrameLeg();
    int16_t checkPlayFrameWeapon();
    int16_t checkEffBody();
    // Whether a part is animated in the posture `fr`; checkCF is for the hair. Each call of checkCFBody or
    // checkCFWeapon also advances the animation.
    bool checkCF(int fr);
    bool checkCFBody(int fr);
    bool checkCFLeg(int fr);
    bool checkCFHead(int fr);
    bool checkCFWeapon(int fr);
    void setEye();
    void updateEye();
    void checkEffWeapon();

    // --- Names, badges and bars ---

    void paintHPFocus(mGraphics& g);
    void paintshadowFocus(mGraphics& g, int ylech);  // the ring under the chosen figure
    void paintIconClan(mGraphics& g, int x, int y);
    void paintIconWanted(mGraphics& g, int x, int y);
    void paintIconPerfect(mGraphics& g, int xp, int yp);
    void paintIconPk_ThanhTich(mGraphics& g);
    void paintThanhTich(mGraphics& g, int yBegin, int xBegin);
    void paintIconQuest(mGraphics& g, int x);
    void paintIconNPC(mGraphics& g, int x);
    void paintLV(mGraphics& g, int color);
    // Whether the object's name may be shown: on the map MAP_CHIEM_DAO only the hero and his clan have names.
    bool checkMapChiemDao();

    // --- Who or what the object is ---

    int16_t ID = 0;
    int8_t typeObject = 0;
    int8_t typePlayer = 0;
    int8_t clazz = 0;
    std::string name;
    int Lv = 0;
    int percentLv = 0;  // the way to the next level, in thousandths
    int LvThongThao = 0;
    int percentThongThao = 0;
    int8_t lvHeart = 0;       // the level of the figure's heart, a piece of equipment
    int8_t levelPerfect = 0;  // how many stars stand over the name
    int Hp = 0, Mp = 0, maxHp = 0, maxMp = 0;
    // The part of the bar from Hp to HpEff has another colour. It shows how many hit points were just lost: after a
    // loss HpEff falls slowly to Hp.
    int HpEff = 0;
    int speedHpEff = 0, tickHpEff = 0;
    Ref<MainClan> clan;
    Ref<MainSudo> sudo;
    bool isInfo = false;       // whether the message that describes the object has come
    int64_t timeLoadInfo = 0;  // when that message was requested
    // The object has died and fallen. To see whether a hero is dead, look at his Action instead: isDie is still true
    // after he has come back to life.
    bool isDie = false;
    // The object is about to leave the map, and nobody may act on it any more.
    bool isRemove = false;

    int8_t colorName = 0;
    int8_t typeColor7 = 0;  // 1: the name has seven colours
    int8_t typePK = -1;
    int8_t typePirate = -1;
    int pointPk = 0;                             // points for killing other players
    int wanted = 0;                              // the bounty
    int rankWanted = -1;                         // the place among the most wanted; -1 for none
    int8_t thanhtichPvP = -1, thanhtichLv = -1;  // the achievements for duels and for the level; -1 for none
    int xpArena = 0;                             // the points in the arena, shown in place of the name
    int8_t colorXPArena = 0;
    // The score in the team war: killWW kills and deadWW deaths. A player whose checkWW is below 1 has a black name.
    int checkWW = 0, killWW = 0, deadWW = 0;
    int PointPvP = 0;      // points from matches
    Array<int> mValuePvP;  // how many matches were won and lost
    int8_t indexTeam = 0;  // in a match 1 fights on the left and 2 on the right; 0 for spectators
    // The row in which spectators see the object's panel. Each team has rows of its own.
    int indexPaintView = 0;
    int timeSafe = 0;  // the seconds for which nobody may attack the object
    int64_t timeBeginSafe = 0;
    int timeLeft = -1;  // the seconds of the countdown over the object; -1 when there is none
    int64_t timeBegin = 0;
    int8_t typeSpecCharList = 0;  // in the list of heroes, CHAR_DEL or CHAR_LOCK of ListChar_Screen

    // --- Where the object is and where it goes ---

    int x = 0, y = 0;
    int vx = 0, vy = 0;
    int vMax = 0, vMaxYSea = 0;  // the speed in pixels per tick; vMaxYSea: up and down at sea
    int toX = 0, toY = 0;
    // The latest place that the server gave. When timeBeginUpdateMove has counted down to 0, an Other_Player or a
    // MonsterHuman goes there.
    int toXNew = 0, toYNew = 0;
    int timeBeginUpdateMove = 0;
    // Where the object was going when it began to attack; -1 for nowhere.
    int xLast = -1, yLast = -1;
    int xStand = 0, yStand = 0;          // the place of the hero that the server knows
    int xAnchor = 0, yAnchor = 0;        // where a monster belongs
    int xSeaAnchor = 0, ySeaAnchor = 0;  // where a ship lay before it gave way to the hero's ship
    // The tiles of the way on which the object walks, each packed into one number: 256 * column + row.
    Array<int16_t> posTransRoad;
    bool isDirMove = false;  // whether the object walks along the x axis first
    bool isMoveNor = false;  // the hero goes to (toX, toY) by himself
    int timeFreeMove = 0;    // counts stops on blocked ground; after too many the object walks through it
    int8_t downSpeedWater = 0;
    int tickSoundMove = 0;
    int8_t stepLeg = 0;

    // --- How the object is drawn ---

    // Objects are painted in the order of ySort, which is y + ysai.
    int ySort = 0, ysai = 0;
    int dx = 0, dy = 0, vDy = 0;  // dy: how many pixels the figure is above the ground
    int dySea = 0, vySea = 0;     // how a ship rocks, in tenths of a pixel
    int vXEffAva = 0;             // how a blow pushes the figure, in pixels per tick
    int wOne = 0, hOne = 0;       // the size of the figure
    int hIconFocus = 0;
    int wAvatar = 0, hAvatar = 0;       // not used
    int wNameFocus = 60, wNameNPC = 0;  // the widths of the plates with the name
    int8_t typeShadow = -1;
    int dyShadow = 0;
    bool isTanHinh = false;  // whether the figure is invisible
    bool isPaintWeapon = true, isPaintLeg = true, isPaintSpec = false;
    // With isSuperLowGraphic: counts the repaints of a figure far from the hero. After 20 only its shadow is drawn.
    int8_t demDonotPaint = 0;
    int timeOutScreen = 0;  // ticks since another player was last on the screen
    // Ticks until a leaving figure is gone. For a figure that has just come: ticks until it can be seen.
    int timeEffRemoveChar = 0;
    int lastTick = 0, framepaint = 0;  // for the clan's flag

    int Action = AC_STAND;
    int Dir = 0, DirSpec = 0;  // DirSpec: the direction that a stunned hero keeps
    int8_t DirNew = 0;
    int type_left_right = 0;  // 0 faces left, 2 right
    // f counts the ticks of an action; after the last of the action's frames it starts again at 0. `frame` is the
    // posture that the figure shows.
    int f = 0, frame = 0;
    // A posture that is shown for a moment in place of `frame`; -1 is none.
    int frameOneStep = -1, ntickFrameOneStep = 0;
    int weapon_frame = 0;  // not used
    Array<int> feStand{0, 0, 0, 0, 1, 1, 1, 1, 1, 0, 0, 0, 0};
    Array<int> feRun{2, 2, 2, 3, 3, 3, 4, 4, 4, 5, 5, 5, 6, 6, 6, 7, 7, 7};
    Array<int> feAva{8, 8, 10, 10, 10, 10};

    // Body parts by number; -1 is none.
    int16_t head = -1, body = -1, leg = -1, weapon = -1, hair = -1, hat = -1, weaponFashion = -1;
    // The figure's own parts, while a transformation shows others.
    int16_t headMain = -1, bodyMain = -1, legMain = -1, hairMain = -1;
    // The numbers of the sheets of animated parts that the server has given the figure; -1 is none.
    int16_t idHairbay = -1, idBodybay = -1, idLegBay = -1, idWeaponBay = -1;
    int8_t isDonotShowHat = 0, isDonotShowWeaponF = 0;
    int8_t lechYHead = 0;  // how many pixels lower the head is; below 0 on tall bodies
    bool isKoLechHead = false, isBuffRelic = false;
    bool isDragon = false;  // whether the figure wears a dragon costume
    // The ticks for which the figure is still on guard after an attack. Meanwhile a dragon costume's hood is down.
    int timeDragon = 0;
    int8_t dxEye = 0, dyEye = 0, indexEye = 0;
    int eye = 2, timeEye = 0, endEye = 0;  // eye: 2 while the eyes are open
    // The order in which the parts are drawn, from back to front: for figures that face left, and that face right.
    Array<int> mSortPaint{1, 2, 0, 5, 4, 3, 6};
    Array<int> mSortPaintRight{1, 2, 3, 6, 0, 5, 4};
    // The sheets of animated parts.
    Ref<mImage> imgEffHair, imgEffHead, imgEffPlayBody, imgEffPlayLeg, imgEffPlayWeapon;
    // How many frames each of these sheets has; 0 while they are not counted yet.
    int nFrameEffHair = 0, nFrameEffHead = 0, nFrameEffBody = 0, nFrameEffLeg = 0, nFrameEffWeapon = 0;
    // How far each animation is.
    int tickEffHead = 0, framePlayHead = 0;
    int indexPlayMBody = 0, tickPlayframeBody = 0, indexPlayWeapon = 0, tickPlayframeWeapon = 0;
    Array<Array<int>> mPlayframeBody{
        Array<int>{0, 0, 1, 1, 2, 2, 0, 0, 1, 1, 2, 2, 1, 1, 0, 0},
        Array<int>{0, 0, 1, 1, 2, 2, 1, 1, 0, 0, 1, 1, 2, 2, 1, 1, 0, 0},
        Array<int>{0, 0, 1, 1, 2, 2, 2, 2, 1, 1, 1, 1, 2, 2, 2, 2, 1, 1, 2, 2, 1, 1, 2, 2, 1, 1, 0, 0, 0, 0},
        Array<int>{0, 0, 1, 1, 2, 2, 1, 1, 0, 0, 1, 1, 2, 2, 1, 1, 0, 0},
        Array<int>{0, 0, 1, 1, 2, 2, 1, 1, 0, 0, 0, 0}};
    Ref<FrameImage> fraEffBody;
    int xEffBody = 0, yEffBody = 0, frameEffBody = 0, typeActionEffBody = 0, framePlayEB = 0;
    int idparP = -1, FramePP = 0, fPP = 0;  // not used
    int8_t indexEff_1 = 0;                  // which look the effects of some skills have; it depends on the weapon

    // --- Fighting ---

    Ref<MainObject> objMainFocus;                        // a monster's target, a pet's owner, or who has taken a drop
    Ref<Start_Skill> skillCurrent;                       // the cast that is being started
    Ref<mVector<Start_Skill>> vecSkillFires;             // the casts that wait for their turn
    Ref<Plash> plashNow;                                 // the cast that runs
    Ref<MainSkill> Skilldefault;                         // a monster shows this skill when it strikes from afar
    int tickfire = 0, demFire = 0, tickAfterSkill = 50;  // tickfire: the present tick of the cast
    int timeBeFire = 0, timeFreeFire = 0;                // timeBeFire: ticks for which an attacked monster stands still
    int tickMapTrain = 0;
    Array<int16_t> mSkillMapTrain;  // the skills that the figure shows on the training map
    // Seconds until a dead monster comes back to life. -2: when the server says so. Other numbers below 1: never.
    int timeRevice = 0;
    bool isFlyDie = false;  // whether the dying figure flies away already
    // Counts ticks while the object dies. In the list of heroes: the minutes until the hero is deleted or unlocked.
    int64_t timeDie = 0;
    int xDie = 0, yDie = 0, dyDie = 0, vxDie = 0, vyDie = 0;  // where a dying figure flies

    Ref<mVector<MainBuff>> vecBuffCur, vecBuffCurNew;  // vecBuffCurNew: buffs that are only pictures
    Ref<mVector<Effect_Spec>> vecEffspec;
    Ref<mVector<DataSkillEff>> vecDataEff;
    Ref<mVector<Effect_End>> vecEffFashion;
    int8_t typeEfffashion = -1;
    int tickEffFashion = 0;
    int8_t indexFullSet = 0;  // which aura a full set of equipment gives; 0 is none
    // For how many ticks the figure has stood still. Most auras show only after a while.
    int timeFullSet = 0;

    // --- Talking ---

    std::string chatNPC;       // what a person says when his menu opens
    std::string nameGiaotiep;  // the menu's entry for talking to him
    std::string strChatPopup;  // what the figure is about to say
    Ref<PopupChat> chat;
    int dhCharPopup = 30;
    int8_t typeQuest = 0;
    int8_t typeIconNPC = 0;  // the picture over a person's head
    int8_t typeNpcEvent = 0;

    // --- Beasts, pets and trees ---

    int16_t IdIcon = 0;  // the number of its picture
    int nFrame = 0;      // how many frames that picture has
    // One row of frames for each action.
    Array<Array<int>> mActionMonSter;
    Array<int> mActionStandMonSter;
    bool isPlayStand = false;  // whether a pet plays while it stands
    int8_t typeMoveMonster = 0;
    int8_t typeSpecMonSter = 0;
    int8_t typeBossMonster = 0;
    int8_t isHumanMonster = 0;  // 1 if the monster has a human figure
    int8_t isCritter = 0;
    bool isLoadTemplate = false;
    int8_t typePet = 0;
    bool isPet = false;
    int16_t IDMainShiper = 0;  // the number of the hero to whom a pet or a carrier belongs
    int dyMain = 0, dyMovePet = 0;
    int8_t state = 0;       // what a planted tree needs, or that it bears fruit
    int16_t IdEffShow = 0;  // the skill that a passer-by of the login screen shows

    // --- Ships ---

    Ref<Boat> boatSea;
    Array<int16_t> myBoat;  // the parts of the ship
    int8_t typeActionBoat = 0;
    int8_t stepUpboat = 0, tickTypeActionBoat = 0;
    int xUpBoat = 0, yUpBoat = 0;  // where the hero hops onto the ship or off it
    int tickJoinSea = 0;           // ticks since the hero began to board or land
    int left_right_Sea = 0;
    int8_t maxEffShip = 0, indexShip = 0;  // not used

    // --- Drops ---

    std::string namePlayer;     // the player to whom the drop belongs
    bool isSend = false;        // the server has been asked for this drop
    bool isDrop42 = false;      // not used
    int timeRemove = 60;        // after how many seconds the drop vanishes
    int timeItemDropEvent = 0;  // the seconds that are shown over it
    int64_t timeBeginItemDropEvent = 0;
    Ref<BigBossGlade> bossGlade;
    // What is in a box.
    Array<Ref<Item_Drop>> mItemDrop;

    // --- What the object owns ---

    Ref<MyHashTable<Item>> hashEquip;
    Ref<mVector<MainItem>> vecTrade;
    int8_t isTrade = 0;  // how far the trade is, see TradeScreen
    int64_t peso = 0;
    int gem = 0, vnd = 0, bua = 0, diemNap = 0;  // ruby, topaz, medals, and points for topping up

    // --- Common to all objects ---

    inline static ofHero<Array<std::string>> strHelp;
    inline static ofHero<int> StepHelp = 0;
    inline static ofRun<Ref<mImage>> imgShadow, imgShadow2, imgShadow3;
    inline static ofRun<Array<Ref<DataHairServer>>> dataEffHair, dataInfoHair;
    // The tiles (column, row) between which heroes walk on the training map.
    inline static ofRun<Array<Array<int>>> mPosMapTrain;
    inline static ofRun<Array<Ref<FrameImage>>> mfraImgFullSet;
    // Numbers of body parts that are drawn in a special way. The server may replace these lists.
    inline static ofRun<std::vector<int16_t>> ListLechHEAD{719, 748, 751, 756, 798, 799, 801, 802,
                                                           849, 851, 894, 896, 950, 963, 972};
    inline static ofRun<std::vector<int16_t>> ListKoLechHEAD{893, 889};
    inline static ofRun<std::vector<int16_t>> idEffBody{798, 799, 801, 802};
    inline static ofRun<std::vector<int16_t>> idPlayFrameHead{815};
    inline static ofRun<std::vector<int16_t>> idWeaponF{803, 804, 805, 806};
    static constexpr int mSortPaintHead[] = {0, 5, 4};
    static const int CharInfo[62][6][3];  // the parts of the body in each posture, from postures.inc
    static const int8_t fLechWeaponBigBody[4][62][2];

private:
    int hpMessageNumber = 0;
};

// The y of a figure's middle.
inline int yMiddle(const MainObject& obj) { return obj.y - obj.hOne / 2; }

// Returns false for a figure that is not on the map, and for a player whose data has not come yet.
inline bool isPresent(const Ref<MainObject>& obj) { return obj && !obj->returnAction(); }
