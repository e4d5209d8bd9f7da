#pragma once
#include <cstdint>
#include <string>

#include "ui/MainDialog.h"

class CountDownTicket;
class ListNew;
class MainClan;
class MainEffect;
class MainInfoItem;
class MainItem;
class MainQuest;
class Skill_Info;

// The message box, and the base of every other message dialog. Make one, fill it by a function such as setinfo, and
// show it by GameCanvas::Start_Current_Dialog.
class MsgDialog : public MainDialog {
public:
    void create();

    // Kinds of dialogs.
    static constexpr int8_t NORMAL = 0;
    static constexpr int8_t WAITING = 1;
    static constexpr int8_t QUEST = 2;
    static constexpr int8_t SKILL_INFO = 4;
    static constexpr int8_t NORMAL_2 = 5;  // the bonuses that a party gives the hero
    static constexpr int8_t TIME = 6;
    static constexpr int8_t NORMAL_ITEM = 7;
    static constexpr int8_t WAITING_CONNECT = 8;
    static constexpr int8_t RE_CONNECT = 9;
    static constexpr int8_t INFO_CLAN = 10;

    static constexpr int8_t CMD_CLOSE = -1;
    static constexpr int8_t CMD_DOWNLOAD = 0;
    static constexpr int8_t CMD_CANCEL_QUEST = 1;
    static constexpr int8_t CMD_CLOSE_QUEST = 2;
    static constexpr int8_t CMD_CHANGE_EQUIP = 3;
    static constexpr int8_t CMD_OK_AUTO_MP_HP = 4;
    static constexpr int8_t CMD_LEARN_SKILL = 5;
    static constexpr int8_t CMD_OK_AUTO_GET_ITEM = 6;
    static constexpr int8_t CMD_JOIN_ITEM = 7;
    static constexpr int8_t CMD_JOIN_ITEM_OK = 8;
    static constexpr int8_t CMD_OK_AUTO_FIRE = 9;
    static constexpr int8_t CMD_CLOSE_GIFT = 10;
    static constexpr int8_t CMD_OPEN_NEXT = 11;
    static constexpr int8_t CMD_CLOSE_SOUND = 12;
    static constexpr int8_t CMD_REWARD = 13;
    static constexpr int8_t CMD_DAILY_LOGIN = 14;
    static constexpr int8_t CMD_CLOSE_MSG_SPAM = 15;
    static constexpr int8_t CMD_CONFIRM_DOI_QUA = 16;

    void setinfo(const std::string& info, const Ref<mVector<iCommand>>& vecCmd, bool isCmdClose, int8_t type);
    void setinfoDownload(const std::string& info, const std::string& link);
    void setinfoNew(const std::string& info, const Ref<mVector<iCommand>>& vecCmd, bool isCmdClose,
                    const std::string& nameDia);
    void setinfoItem(const std::string& info, const Ref<mVector<MainItem>>& vecitem,
                     const Ref<mVector<iCommand>>& vecCmd, bool isCmdClose);
    void setWaitinginfo(const std::string& info, const Ref<mVector<iCommand>>& vecCmd, bool isCmdClose, int8_t type,
                        int time);
    void setinfoQuest(const Ref<MainQuest>& quest, bool isNew);
    void setNhanTraQuest(const Ref<MainQuest>& quest, const Ref<iCommand>& cmd);
    void setinfoSkillInfo(const Ref<Skill_Info>& skill);
    void setinfoParty(const Ref<mVector<MainInfoItem>>& att);  // without bonuses the dialog is not shown
    void setinfoClan(const Ref<MainClan>& clan);

    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;
    bool isShowable() const override { return showable; }
    // Handles only the soft keys, for dialogs that handle the other keys themselves.
    virtual void updatekeyCMD();

    void beginDia();
    // Places the buttons in two columns at the bottom of the box, `yplus` pixels lower than usual. On devices with keys
    // it selects the first button, or with `isLast` the last one.
    void setPosCmdNew(int yplus, bool isLast);
    void updateOpen();
    void updateClose();
    void closeDialog();
    // Shows a line of help under the dialog for 100 ticks.
    void setInfoHelp(const std::string& str);
    void updateInfoHelp();
    void paintInfoHelp(mGraphics& g);
    static void addEff(const Ref<MainEffect>& eff);

    int idCommand = 0;  // the button that the keys have selected
    Ref<mVector<iCommand>> cmdList;
    Ref<mVector<MainEffect>> vecEffUni;  // the effects of a MsgShowGift
    Ref<iCommand> cmdClose;
    Ref<iCommand> cmdChangeEquip;
    Ref<mFont> fontDia;
    int fWait = 0;  // how many ticks the dialog has waited for an answer or a new connection
    int wItem = 0;  // the height of a row
    int idSelect = 0;
    Ref<MainQuest> quest;
    bool isClose = false;    // the paper is rolling up, then the dialog closes
    bool isNewShop = false;  // a title stands above the text of a NORMAL or NORMAL_ITEM dialog
    Ref<ListNew> list;
    std::string nameDialog;
    std::string infoHelp;
    int wInfoHelp = 0;
    int tickCloseInfoHelp = 0;
    Ref<CountDownTicket> timeDialog;
    Ref<mVector<MainItem>> vecItem;
    Ref<MainClan> clanpaint;
    std::string linkDownLoad;
    int wShowPaper = 0;  // how wide the paper has unrolled, in pixels
    int maxWShow = 160;  // its full width
    int vShow = 6;       // by how many pixels it unrolls in a tick
    Ref<Skill_Info> skill;
    Array<int> posValueName;  // the widths of the captions before a clan's data
    int xBegin = 0;           // the middle of the left buttons
    int w2cmd = 0;            // the gap between the two columns of buttons
    int miniItem = 5;         // how far the paper reaches beyond the box at its top and bottom
    // For the animation of the clan's flag: the tick in which its frame last changed, and which frame it shows.
    int lastTick = 0;
    int framepaint = 0;
    // Whether there is something to show. beginDia sets it; a dialog that does not call beginDia sets it itself.
    bool showable = false;

    // Effects over the message dialog that is shown. addEff places them at (xEFF, yEFF).
    inline static ofRun<Made<mVector<MainEffect>>> vecEff;
    inline static ofRun<Ref<FrameImage>> fraImgWaiting;
    inline static ofRun<Ref<FrameImage>> fraAutoMpHp;
    inline static ofRun<int> hPlus = 0;  // room above and below the text, in pixels
    inline static ofRun<int> xEFF = 0;
    inline static ofRun<int> yEFF = 0;
    // The game reconnects by itself until a key or a touch stops it.
    inline static ofRun<bool> isAuroReconect = false;

protected:
    // Adds the caller's buttons to the dialog's own list, and a close button behind them if `isCmdClose`.
    void setCommands(const Ref<mVector<iCommand>>& vecCmd, bool isCmdClose);

private:
    void addClose(int8_t index);
    // Makes the close button the cross of the window, and places it.
    void placeCross(int x, int y);
    int hButtons() const;
    // Makes the box `wUsual` pixels wide, or as wide as the screen allows.
    void setBox(int wUsual);
    // Breaks a text into lines. The box gets wider than `wUsual` when the lines and the `hRest` pixels of its other
    // content would not fit the screen.
    void setText(const std::string& info, int wUsual, int hRest);
    // Places the box above the soft keys. A box that is too tall for that may cover them.
    void placeLow();
    void placeMiddle();
    void begin(int8_t kind);
    void open();

    void updateWaiting();
    void giveUp();
    void moveSelection();

    void paintBox(mGraphics& g, int y, int h);
    void paintTitle(mGraphics& g, int dx, int dy, int pixelsNarrower);
    void paintLines(mGraphics& g);
    void paintNormal(mGraphics& g);
    void paintWaiting(mGraphics& g);
    void paintQuest(mGraphics& g);
    void paintSkill(mGraphics& g);
    void paintPartyBonuses(mGraphics& g);
    void paintItems(mGraphics& g);
    void paintClan(mGraphics& g);
    void paintFlag(mGraphics& g, int x, int y);
};
