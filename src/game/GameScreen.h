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

// The world: everybody on the map, their effects, and what the player can do there. Its lists are emptied but never
// replaced, so other code may keep handles to them. Only vecHelp is made anew for each hero.
class GameScreen : public MainScreen {
public:
    void create();
    // Stops the routines that play the hero (quests, bosses, battlefields), without telling the player.
    static void stopAutoPlay();
    // Clears whatever belongs to the last hero. Called before the player logs in, or chooses or creates a hero.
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
    // ships.
    static void RemoveLoadMap();
    static void RemoveAllNPC();
    static void removeMarkedObjects();  // takes everybody who is marked `isRemove` off the list
    static void checkObjRemoveInVecMove(int16_t id, int8_t cat);  // drops the moves of a figure in vecObjMove
    static Ref<ObjMove> getObjMove(int16_t id, int8_t cat);
    static Ref<MainObject> findObjByID(int16_t id);
    static bool isRoom();  // whether the camera must not rise above the upper edge of the map
    void resetRecAlpha();  // removes the rectangle in which heroes are safe, and the shade on the rest of the map

    // --- A tick ---

    void updateOfflineMap();  // for crossings
    void updateMoveObj(const Ref<ObjMove>& obj);
    static void readVecFire();
    // Drops pictures, body parts and effects that are no longer used. Each call looks at one of four groups of lists:
    // `type` is its number, 1 to 4. `isTrue` is ignored.
    static void checkRemoveImage(int type, bool isTrue = false);

    // --- Drawing ---

    void paintNormal(mGraphics& g);
    static void paintMapOffLine(mGraphics& g);  // a crossing
    void paintSpec(mGraphics& g);               // the dark scene in which the hero receives a great power
    void paintRectSpec(mGraphics& g);           // the background of that scene
    void paintTree(mGraphics& g, int index);    // layer `index` of the scenery, 0 to 5
    // On slow devices a figure far from the hero is painted as a mere shadow.
    bool checkPaintLow(const Ref<MainObject>& obj);          // whether lowGraphic makes `obj` a mere shadow
    bool checkPaintOB(const Ref<MainObject>& obj);           // whether `obj` is in the view, or is a tower
    bool disLowPaintOnlyShadow(const Ref<MainObject>& obj);  // whether isSuperLowGraphic makes `obj` a mere shadow
    static void beginPaintSpec();                            // begins the dark scene
    static void isPaintNormal();                             // ends the dark scene
    static void setIsMoveEff(bool ismove) { isMoveCamEff = ismove; }

    // --- Commands and menus ---

    void setRevice();  // asks where to revive the hero
    void ShowChatTab(const std::string& name);
    void ShowInfoOtherPlayer(const std::string& name);
    void setTypeViewPlayer(int8_t type);
    void setNumMess();                // counts the new entries in the inbox
    void setNewEventCLan();           // marks the clan's button if its chat has something new
    void setNauBanh(bool isNauBanh);  // begins or ends the baking of a cake
    void setCaptionCmdAutoGetItem();  // brings the captions of the open settings up to date
    static void addHelp(int type, int typeSub);
    // Returns the number of the monster that a net would catch; -1 for none.
    static int16_t checkCritter();
    Ref<mVector<iCommand>> getMenu();         // the main menu
    Ref<mVector<iCommand>> getMenuGameNew();  // the settings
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

    // --- Effects ---

    // Most of these functions queue an effect, which update() begins.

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

    // Everybody on the map, not only players: also NPCs, monsters, pets and what lies on the ground.
    inline static ofHero<Made<mVector<MainObject>>> vecPlayers;
    // Moves and attacks that the server has sent, which wait for the next tick. They are dropped when the hero goes to
    // another map, as other figures may have the same numbers there.
    inline static ofMap<Made<mVector<ObjMove>>> vecObjMove;
    inline static ofMap<Made<mVector<Message>>> vecObjFire;
    // Effects that wait to be moved into VecEffect.
    inline static ofMap<Made<mVector<MainEffect>>> vecEffTam;
    // The effects that run. An ended effect keeps its place until another effect takes the place, or checkRemoveImage
    // drops it.
    inline static ofMap<Made<mVector<MainEffect>>> VecEffect;
    inline static ofMap<Made<mVector<EffectNum>>> VecNum;
    inline static ofHero<Made<mVector<DataSkillEff>>> vecHighDataEff;
    inline static ofHero<Made<mVector<Point>>> vecEffOnMap;      // footprints
    inline static ofHero<Made<mVector<Point>>> vecEffSkillSpec;  // the lines that fly by in the dark scene (paintSpec)
    inline static ofHero<Made<mVector<Boat>>> vecBoat;
    inline static ofMap<Made<mVector<BigBossGlade>>> vecBigBossGlade;
    inline static ofHero<Ref<mVector<MainHelp>>> vecHelp;                  // hints of the tutorial
    inline static ofRun<Made<mVector<ItemQuickOpen>>> vecQuickOpenPotion;  // potions of which many can be used at once

    // --- The hero, and who matters to him ---

    inline static ofHero<Ref<Player>> player;
    inline static ofHero<Ref<MainObject>> objFocus;
    inline static ofHero<Ref<MainObject>> objGiaotiep;  // the other player whose menu was opened last
    inline static ofMap<Ref<MainObject>> objPvPNew;     // the opponent in a duel
    inline static ofHero<Ref<MainObject>> objView;      // the player whom a spectator follows
    inline static ofRun<Made<Interface_Game>> interfaceGame;
    inline static ofHero<Ref<Effect_Map>> effMap, effSea;  // effects of the weather and the sea; may be empty
    inline static ofMap<Ref<MainClan>> ClanDao;            // the clan that holds this island
    inline static ofHero<Ref<MainItemMap>> tr;             // the thing that is being painted
    inline static ofRun<Made<MainItemMap>> maxtr;          // not used

    // --- View and camera ---

    static constexpr int8_t VIEW_NORMAL = 0, VIEW_KHANGIA = 1;
    inline static ofHero<int8_t> typeViewPlayer = VIEW_NORMAL;
    // Whether a spectator who follows nobody will follow the next figure that the server describes.
    inline static ofHero<bool> isSetObjdDefault = false;
    inline static ofHero<bool> isMoveCamera = false;  // whether the player has moved the camera
    // (xCur, yCur): where the camera was before the player moved it. (xMoveCam, yMoveCam): how far he dragged the map.
    inline static ofHero<int> xMoveCam = 0, yMoveCam = 0, xCur = 0, yCur = 0;
    static constexpr int ticksUntilReturn = 40;       // what timeResetCam begins with
    inline static ofHero<int> timeResetCam = 0;       // ticks until isMoveCamera ends
    inline static ofHero<bool> isMoveCamEff = false;  // whether an effect keeps the camera from following the hero
    inline static ofMap<bool> isPvPNew = false;       // whether a panel with both fighters is shown, see paintPvPNew
    inline static ofHero<int> tickPvP = 0;            // ticks until a duel begins
    inline static ofHero<int> dx = 0, dy = 0;         // how far the world is moved while it shakes, in pixels
    inline static ofHero<int8_t> typePaintGameScreen = 0;  // 1 during the dark scene, else 0
    inline static ofRun<int> size = 0;                     // half the height of the bright band in the dark scene

    // --- What is shown ---

    // What the player wants to see. isShowSkillBuff: the buttons of buffs. isShowSkillPlayer: the effects in VecEffect,
    // VecNum and vecHighDataEff. isShowNhanVat: other players.
    inline static ofHabit<bool> isShowSkillBuff = true, isShowSkillPlayer = true, isShowNhanVat = true;
    inline static ofRun<bool> isShowNameSetting = true;
    // isShowNameSUPER_BOSS: false hides all names but those of the hero and the figure in focus. isShowNameXpArena:
    // players have their experience in the arena in place of names. isShowNameWW: the score of the team war is shown.
    inline static ofMap<bool> isShowNameSUPER_BOSS = true, isShowNameXpArena = false, isShowNameWW = false;
    // Always false: only a handset with a touch screen would set it, and no handset has one.
    inline static ofRun<bool> isShowFocusTK = false;
    inline static ofRun<int> h12plus = 0;  // the height of the bar along the top of the screen: 12, or 0 without a bar
    // Developers' switches. isOffAll hides the names, the interface and the chat. isShowIndex shows the figures' IDs
    // and frames and the hero's place. isShowText shows the lines of GameCanvas::vecTest. isShowTextTab writes damage
    // and experience into the chat. isIP_Local changes nothing.
    static constexpr int8_t ADMIN_OFF_NAME = 0, ADMIN_OFF_INTERFACE = 1, ADMIN_OFF_CHAT = 2;
    inline static ofRun<bool> isOffAll = false, isPaintInterface = true, isShowChat = true, isShowName = true;
    inline static ofRun<bool> isShowIndex = false, isIP_Local = false, isShowText = false, isShowTextTab = false;
    inline static ofHero<bool> isOnChestAdmin = false;  // not used
    inline static ofHero<int> typeMod = 0;  // never set; at 1, another player's menu would offer to lock his chat

    // --- The rest ---

    // Which of the routines that play the hero are on: quests, bosses, battlefields.
    inline static ofHero<bool> isOnRepeatQuest = false, isOnSuperBoss = false, isOnAutoPB = false;
    inline static ofHero<int16_t> numDot = 0;  // moves the dots behind the text "waiting for monsters"
    inline static ofHero<int> numEff = 0;      // how many effects run
    inline static ofHero<int> numMess = 0;     // new entries in the inbox
    inline static ofHero<int> tickSpam = 0;    // counts ticks until a dialog asks which messages the player refuses
    // The hero's step in the tutorial. -1: the player has skipped it, or the server has not sent the step yet.
    inline static ofHero<int> indexHelp = -1;
    // The number of the last village tip that the player has seen. 0: none; -1: the server has not sent it yet.
    inline static ofHero<int> indexHDVaoLang = -1;
    inline static ofRun<bool> isOpenDao = false;  // whether the gates on the maps are open
    // The kinds of monsters that are caught with a net.
    inline static ofRun<std::vector<int16_t>> listMonsterCritter{115, 116, 117, 118, 119, 121, 128, 129,
                                                                 130, 131, 168, 169, 170, 171, 172};
    static constexpr int8_t FOOT = 0;  // the kind of all footprints in vecEffOnMap (Point::fSmall)

    inline static ofRun<Ref<iCommand>> cmdGiaoTiep, cmdVotBanh, cmdReConnect, cmdCheckServer;

    Ref<iCommand> cmdNextFocus, cmdHoiSinh, cmdVeLang, cmdGetXpMapTrain, cmdInfoMe, cmdSetPk, cmdSetDosat, cmdParty,
        cmdInviteParty, cmdLogOut, cmdExit, cmdTrochuyen, cmdChatPlayer, cmdAuto, cmdChatPopup, cmdAddFriend,
        cmdFriendList, cmdBlackList, cmdEvent, cmdChangeTouch, cmdFight, cmdThoatFormMapTrain, cmdInfoPlayer,
        cmdSettingView, cmdExitView, cmdShowWC, cmdInviteTrade, cmdBuyGem, cmdSendSerial_Mathe, cmdHoiExit, cmdMenuPk,
        cmdClan, cmdMoiVaoClan, cmdXinVaoClan, cmdShowName, cmdInfoDoithu, cmdUniform, cmdQuickChat, cmdGiaotiepServer,
        cmdLockChat, cmdShowSkillBuff, cmdSpam, cmdTangRuby, cmdDauGia, cmdShowSkillPlayer, cmdShowNhanVat, cmdSudo,
        cmdBaisu, cmdPet, cmdGetItem, cmdMPHP, cmdDonotShowHat, cmdDonotShowWeaponF;
    Weak<InputDialog> input;     // the dialog in which the player types a line for the world's chat
    Weak<InputDialog> inputNap;  // the dialog in which he types the numbers of a card to top up with

    // Figures and things are painted together, in the order of depth.
    int nump = 0;               // the index of the next figure to be painted
    int numo = 0;               // the index of the next thing to be painted
    Ref<MainObject> ob, maxob;  // ob: the figure that is being painted; maxob is not used
    // The rectangle in which heroes are safe. The map around it is shaded in `colorRec`. If `isFullScreen` is set, the
    // whole map is shaded.
    int xRec = 0, yRec = 0, wRec = 0, hRec = 0, colorRec = 0;
    bool isFullScreen = false;

    Ref<AutoRepeatQuest> autoRepeatQuest;
    Ref<AutoSuperBoss> autoSuperBoss;

private:
    void initCmd();
};
