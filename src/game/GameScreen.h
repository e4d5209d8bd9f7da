#pragma once
#include "platform/myReader.h"
#include "ui/MainScreen.h"

class AutoRepeatQuest;
class AutoSuperBoss;
class BigBossGlade;
class Boat;
class DataSkillEff;
class EffectNum;
class Effect_Map;
class InputDialog;
class Interface_Game;
class ItemQuickOpen;
class MainClan;
class MainEffect;
class MainHelp;
class MainItemMap;
class MainObject;
class MainSkill;
class Message;
class Object_Effect_Skill;
class Player;
class Point;
struct ObjMove;

// The world: everybody on the map, their effects, and what the player can do there. Its lists, all but vecHelp, are
// emptied but never replaced while the game runs, so that other code may keep handles to them.
class GameScreen : public MainScreen {
public:
    void create();
    // Stops the routines that play the hero (quests, bosses, battlefields), without telling the player.
    static void stopAutoPlay();
    // Called by the screens of the login and of the choice and creation of heroes: clears whatever belongs to the last
    // hero.
    static void forgetHero();

    void paint(mGraphics& g) override;
    void update() override;
    void commandMenu(int index, int subIndex) override {}
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;
    void Show() override;
    using MainScreen::Show;
    void setxyPlus12() override;
    bool keyBack() override;

    // --- Who is on the map ---

    static void addPlayer(const Ref<MainObject>& obj);
    static void removeEverybody();
    static void addBoatVec_And_mItem(const Ref<Boat>& boat, bool isSort);
    static void removeBoatVec_And_mItem(const Ref<Boat>& boat);
    static Ref<MainItemMap> addEffectAuto(const std::string& key, const std::string& value);
    // Called when the hero goes to another map: marks everybody but the hero and his pets `isRemove`, and removes all
    // boats.
    static void RemoveLoadMap();
    static void RemoveAllNPC();
    // Takes everybody who is marked `isRemove` off the list.
    static void removeMarkedObjects();
    static void checkObjRemoveInVecMove(int16_t id, int8_t cat);
    static Ref<ObjMove> getObjMove(int16_t id, int8_t cat);
    static Ref<MainObject> findObjByID(int16_t id);
    static bool isRoom();
    void resetRecAlpha();

    // --- A tick ---

    void updateOfflineMap();
    void updateMoveObj(const Ref<ObjMove>& obj);
    static void readVecFire();
    // Drops pictures that have not been used for minutes. `type` chooses one of four groups, from 1; `isTrue`
    // changes nothing.
    static void checkRemoveImage(int type, bool isTrue);

    // --- Drawing ---

    void paintNormal(mGraphics& g);
    static void paintMapOffLine(mGraphics& g);
    void paintSpec(mGraphics& g);
    void paintRectSpec(mGraphics& g);
    void paintTree(mGraphics& g, int index);
    // Whether only a figure's shadow is painted, because the figure is far from the hero. checkPaintLow is for low
    // graphics, disLowPaintOnlyShadow for the lowest.
    bool checkPaintLow(const Ref<MainObject>& obj);
    bool checkPaintOB(const Ref<MainObject>& obj);  // whether a figure is in the view, or is a tower
    bool disLowPaintOnlyShadow(const Ref<MainObject>& obj);
    // Begin and end the dark scene in which the hero receives a great power.
    static void beginPaintSpec();
    static void isPaintNormal();
    static void setIsMoveEff(bool ismove) { isMoveCamEff = ismove; }

    // --- Commands and menus ---

    void setRevice();
    void ShowChatTab(const std::string& name);
    void ShowInfoOtherPlayer(const std::string& name);
    void setTypeViewPlayer(int8_t type);
    void setNumMess();
    void setNewEventCLan();
    void setNauBanh(bool isNauBanh);
    void setCaptionCmdAutoGetItem();
    static void addHelp(int type, int typeSub);
    // Returns the number of the monster that a net would catch; -1 for none.
    static int16_t checkCritter();
    Ref<mVector<iCommand>> getMenu();
    Ref<mVector<iCommand>> getMenuGameNew();
    void doMenuSettingView();
    void Open_Nap_Store();
    void Open_Dialog_Nap();
    Ref<mVector<iCommand>> getVecQuickChatTOWER();
    Ref<mVector<iCommand>> getVecQuickChatGame();
    static void saveSpeedUpRMS(int percent);
    void updateKeyView();
    void updatePointerMapOffLine();
    // Whether the developers' switches hide the names, the interface or the chat (ADMIN_OFF_...).
    static bool getIsOffAdmin(int8_t type);

    // --- Effects: made here, they begin with the next tick ---

    // Whether there is room for another effect. When there is none, the addEffectEnd functions make only effects of the
    // hero; skills still begin.
    static bool checkAddEff();
    static void addEffectEnd(int16_t type, int subtype, int x, int y, int time, int8_t dir,
                             const Ref<MainObject>& objEff);
    static void addEffectEnd(int16_t type, int subtype, int x, int y, int8_t dir, const Ref<MainObject>& objEff);
    static void addEffectEnd_ToX_ToY(int16_t type, int subtype, int x, int y, int xTo, int yTo, int8_t dir,
                                     const Ref<MainObject>& objEff);
    static void addEffectEnd_ObjTo(int16_t type, int subType, int x, int y, int16_t Id, int8_t cat, int8_t dir,
                                   const Ref<MainObject>& objEff);
    static void addEffectEnd_ObjTo(int16_t type, int subType, int x, int y, int16_t Id, int8_t cat, int16_t idImage,
                                   int8_t dir, const Ref<MainObject>& objEff);
    static void addEffectEnd_Time(int16_t type, int subType, int x, int y, int16_t Id, int8_t cat, int8_t dir,
                                  const Ref<MainObject>& objEff, int time);
    static void CreateEffOnMapFullset(int16_t type, int x, int y, int dir, int8_t subtype);
    static void addEffectSkill(const Ref<MainSkill>& skill, const Ref<MainObject>& objkill);
    static void addEffectSkill(const Ref<MainSkill>& skill, const Ref<MainObject>& objkill,
                               const Ref<mVector<Object_Effect_Skill>>& vecObjsBeFire);
    static void addEffectSkill2(int16_t typeEffSkill, const Ref<MainObject>& objkill,
                                const Ref<Object_Effect_Skill>& objbekill, int x, int y);
    static void addEffectSkillSpec(const Ref<MainSkill>& skill, const Ref<MainObject>& objkill);
    static void addLazer(int8_t type, int x, int y, int xto, int yto);
    static void addHightDataeff(int16_t type, int x, int y);
    static void addEffectBuffNew(const Ref<MainObject>& obj, int16_t typeBuff, int time);
    static void CreateEffOnMap(int8_t type, int x, int y, int dir, int8_t subtype);
    static Ref<Point> createPoint(const Ref<Point>& p);

    // Numbers and words that float up.
    static void addEffectNum(const std::string& content, int x, int y, int8_t typeColor);
    static void addEffectNumImage(const std::string& content, int x, int y, int8_t typeColor,
                                  const Ref<FrameImage>& fra, int frame);
    static void addEffectNumBig_NEW_AP(int value, int valueAP, int x, int y, int8_t typeColor);

    // These only make an effect, for callers that keep it themselves.
    static Ref<MainEffect> CreateEffectEnd(int16_t type, int subtype, int x, int y, int8_t dir,
                                           const Ref<MainObject>& objEff);
    static Ref<MainEffect> createEffEnd(int16_t type, int subtype, int x, int y, int xto, int yto);
    static Ref<MainEffect> createEffectEndTime(int16_t type, int subtype, int x, int y, int time, int8_t dir,
                                               const Ref<MainObject>& objEff);
    static Ref<MainEffect> createEffectEnd_ObjTo(int16_t type, int subType, int x, int y, int16_t Id, int8_t cat,
                                                 int8_t dir, const Ref<MainObject>& objEff);
    // Returns the index of the first effect that has ended and may be replaced; if there is none, the list's size.
    template <class E>
    static int find_Index_Stop(const Ref<mVector<E>>& vec) {
        for (int i = 0; i < vec->size(); i++) {
            const auto& e = vec->elementAt(i);
            if (e && e->isStop && !e->isRemove) return i;
        }
        return vec->size();
    }

    // --- Lists ---

    inline static ofHero<Made<mVector<MainObject>>> vecPlayers;
    // Moves and attacks that the server has sent, which wait for the next tick. They are dropped with the map, as
    // other figures may have the same numbers on the next one.
    inline static ofMap<Made<mVector<ObjMove>>> vecObjMove;
    inline static ofMap<Made<mVector<Message>>> vecObjFire;
    // Effects that begin with the next tick, and those that run. An ended effect keeps its place until another takes
    // it.
    inline static ofMap<Made<mVector<MainEffect>>> vecEffTam, VecEffect;
    inline static ofMap<Made<mVector<EffectNum>>> VecNum;
    inline static ofHero<Made<mVector<DataSkillEff>>> vecHighDataEff;
    // Footprints, and the lines that fly by in the dark scene in which the hero receives a great power.
    inline static ofHero<Made<mVector<Point>>> vecEffOnMap, vecEffSkillSpec;
    inline static ofHero<Made<mVector<Boat>>> vecBoat;
    inline static ofMap<Made<mVector<BigBossGlade>>> vecBigBossGlade;
    // Hints of the tutorial. An empty handle until the first map is shown.
    inline static ofHero<Ref<mVector<MainHelp>>> vecHelp;
    inline static ofRun<Made<mVector<ItemQuickOpen>>> vecQuickOpenPotion;  // what the bag can use many times in a row

    // --- The hero, and who matters to him ---

    inline static ofHero<Ref<Player>> player;
    inline static ofHero<Ref<MainObject>> objFocus;
    // The figure whose menu was opened last.
    inline static ofHero<Ref<MainObject>> objGiaotiep;
    // The opponent of a duel.
    inline static ofMap<Ref<MainObject>> objPvPNew;
    // The player whom a spectator follows.
    inline static ofHero<Ref<MainObject>> objView;
    inline static ofRun<Made<Interface_Game>> interfaceGame;
    // Effects of the weather and the sea; may be empty.
    inline static ofHero<Ref<Effect_Map>> effMap, effSea;
    inline static ofMap<Ref<MainClan>> ClanDao;    // the clan that holds this island
    inline static ofHero<Ref<MainItemMap>> tr;     // the thing that is being painted
    inline static ofRun<Made<MainItemMap>> maxtr;  // not used

    // --- View and camera ---

    static constexpr int8_t VIEW_NORMAL = 0, VIEW_KHANGIA = 1;
    inline static ofHero<int8_t> typeViewPlayer = VIEW_NORMAL;
    // Whether the next figure of which the server tells becomes objView while that is empty.
    inline static ofHero<bool> isSetObjdDefault = false;
    // Whether the player drags the camera, how far, from where, and for how many ticks the camera then stays there.
    inline static ofHero<bool> isMoveCamera = false;
    inline static ofHero<int> xMoveCam = 0, yMoveCam = 0, xCur = 0, yCur = 0;
    inline static ofHero<int> timeResetCam = 0;
    // Whether an effect keeps the camera from following the hero.
    inline static ofHero<bool> isMoveCamEff = false;
    inline static ofMap<bool> isPvPNew = false;  // whether a panel with both fighters is shown, see paintPvPNew
    inline static ofHero<int> tickPvP = 0;       // ticks until a duel begins
    // How far the world is moved while it shakes, in pixels.
    inline static ofHero<int> dx = 0, dy = 0;
    // 0 for the ordinary world, 1 for the dark scene in which the hero receives a great power.
    inline static ofHero<int8_t> typePaintGameScreen = 0;
    // Half the height of the bright band in that scene: a sixth of the screen.
    inline static ofRun<int> size = 0;

    // --- What is shown ---

    // Whether the buttons of buffs, the effects of skills, and other players are shown.
    inline static ofHabit<bool> isShowSkillBuff = true, isShowSkillPlayer = true, isShowNhanVat = true;
    inline static ofRun<bool> isShowNameSetting = true;
    // Without isShowNameSUPER_BOSS only the hero and the figure in focus have names. With isShowNameXpArena players
    // have their experience in the arena in place of names. With isShowNameWW the score of the team war is shown.
    inline static ofMap<bool> isShowNameSUPER_BOSS = true, isShowNameXpArena = false, isShowNameWW = false;
    // Whether a key has been pressed on a handset that has both keys and a touch screen.
    inline static ofRun<bool> isShowFocusTK = false;
    // Height of the bar above everything, 0 or 12.
    inline static ofRun<int> h12plus = 0;
    // Developers' switches.
    static constexpr int8_t ADMIN_OFF_NAME = 0, ADMIN_OFF_INTERFACE = 1, ADMIN_OFF_CHAT = 2;
    inline static ofRun<bool> isOffAll = false, isPaintInterface = true, isShowChat = true, isShowName = true;
    inline static ofRun<bool> isShowIndex = false, isIP_Local = false, isShowText = false, isShowTextTab = false;
    inline static ofHero<bool> isOnChestAdmin = false;  // not used
    inline static ofHero<int> typeMod = 0;              // with 1 the menu of another player offers to lock his chat

    // --- The rest ---

    inline static ofHero<bool> isOnRepeatQuest = false, isOnSuperBoss = false, isOnAutoPB = false;
    inline static ofHero<int16_t> numDot = 0;  // moves the dots behind the text "waiting for monsters"
    inline static ofHero<int> numEff = 0;      // how many effects run
    inline static ofHero<int> numMess = 0;     // new entries in the inbox
    inline static ofHero<int> tickSpam = 0;    // counts up to 50, when the dialog MsgSpamSetup opens by itself
    // The hero's step in the tutorial, and how many of the tips for villages are done. Both are -1 until the server has
    // told them; the step is also -1 when the tutorial is over.
    inline static ofHero<int> indexHelp = -1, indexHDVaoLang = -1;
    inline static ofRun<bool> isOpenDao = false;  // whether the gates on the maps are open
    // The kinds of monsters that are caught with a net.
    inline static ofRun<std::vector<int16_t>> listMonsterCritter{115, 116, 117, 118, 119, 121, 128, 129,
                                                                 130, 131, 168, 169, 170, 171, 172};
    static constexpr int8_t FOOT = 0;

    inline static ofRun<Ref<iCommand>> cmdGiaoTiep, cmdVotBanh, cmdReConnect, cmdCheckServer;

    Ref<iCommand> cmdNextFocus, cmdHoiSinh, cmdVeLang, cmdGetXpMapTrain, cmdInfoMe, cmdSetPk, cmdSetDosat, cmdParty,
        cmdInviteParty, cmdLogOut, cmdExit, cmdTrochuyen, cmdChatPlayer, cmdAuto, cmdChatPopup, cmdAddFriend,
        cmdFriendList, cmdBlackList, cmdEvent, cmdChangeTouch, cmdFight, cmdThoatFormMapTrain, cmdInfoPlayer,
        cmdSettingView, cmdExitView, cmdShowWC, cmdInviteTrade, cmdBuyGem, cmdSendSerial_Mathe, cmdHoiExit, cmdMenuPk,
        cmdClan, cmdMoiVaoClan, cmdXinVaoClan, cmdShowName, cmdInfoDoithu, cmdUniform, cmdQuickChat, cmdGiaotiepServer,
        cmdLockChat, cmdShowSkillBuff, cmdSpam, cmdTangRuby, cmdDauGia, cmdShowSkillPlayer, cmdShowNhanVat, cmdSudo,
        cmdBaisu, cmdPet, cmdGetItem, cmdMPHP, cmdDonotShowHat, cmdDonotShowWeaponF;
    // The dialogs in which the player types a line for the world's chat, and the numbers of a card to top up with.
    Weak<InputDialog> input, inputNap;

    // The indexes of the next figure and of the next thing to be painted, and the figure that is being painted. Figures
    // and things are painted together, in the order of depth.
    int nump = 0, numo = 0;
    Ref<MainObject> ob, maxob;  // maxob is not used
    // A coloured rectangle over the map; with `isFullScreen` it covers the whole map.
    int xRec = 0, yRec = 0, wRec = 0, hRec = 0, colorRec = 0;
    bool isFullScreen = false;

    Ref<AutoRepeatQuest> autoRepeatQuest;
    Ref<AutoSuperBoss> autoSuperBoss;

private:
    void initCmd();
};
