#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "ui/AvMain.h"
#include "ui/Glide.h"

class RunWord;

// The popup list of commands, and the box in which a figure talks to the player. The game fills `GameCanvas::menu`
// anew each time, with the functions below. They show the caller's own list, not a copy.
class Menu : public AvMain, public Glide {
public:
    static constexpr int8_t NORMAL = 0;
    static constexpr int8_t NPC_MENU = 1;
    static constexpr int8_t QUICK_MENU = 2;

    // Clears the menu before it is filled. The old list is emptied, unless it is also the `next` one.
    void beginMenu(const Ref<mVector<iCommand>>& next = {});
    // Shows a list. `pos`: 0 bottom left, 1 bottom right, 2 centred, 3 top left, 4 centred with the rows to the left.
    void startAt(const Ref<mVector<iCommand>>& menuItems, int pos, const std::string& name);
    // Shows a list that the server has sent. The server is told the chosen row, with `idmenu` and `idnpc`.
    void setinfoDynamic(const Ref<mVector<iCommand>>& menulist, int pos, int idmenu, int idnpc,
                        const std::string& name);
    // These open the box in which a figure says the text `name`. The figure has the number `idNPC` and the category
    // `typeO`, such as MainObject::CAT_NPC. With an `archor` of 2 the lines are centred.
    void startAt_NPC(const Ref<mVector<iCommand>>& menuItems, const std::string& name, int idNPC, int8_t typeO,
                     bool isHelp, int archor, bool isDynamic);
    void startAt_NPC_Quest(const Ref<mVector<iCommand>>& menuItems, const std::string& name, int idNPC, int8_t typeO,
                           bool isQuest, int archor);
    void setPosNPC(int hBut);
    // Shows a list inside a tab, which has set the menu's place and size.
    void startTabMenu(const Ref<mVector<iCommand>>& menuItems);
    void updateMenuGame(const Ref<mVector<iCommand>>& vec) { menuItems = vec; }
    void setPos();
    void resetBegin();
    void doCloseMenu();
    void perform(const Ref<iCommand>& cmd);

    void commandPointer(int index, int subIndex) override;
    virtual void updateMenuKey();
    virtual void paintMenu(mGraphics& g);
    virtual void updateMenu();
    void paintLine(mGraphics& g, int i);
    // The rows to draw: from firstRow to the one before lastRow.
    int firstRow() const;
    int lastRow() const;

    bool isShowMenu = false;
    Ref<mVector<iCommand>> menuItems;
    int menuSelectedItem = 0;
    int menuX = 0;
    int menuY = 0;
    int menuW = 0;  // the height of a row
    int menuH = 0;  // the height of the menu without its title
    // Where the menu is drawn. While this is more than `menuY`, the menu moves up.
    int menuTemY = 0;
    int hPlus = 0;  // the height of the title above the rows
    int pos = 0;
    // How many rows are visible at once.
    int sizeMenu = 0;
    std::string nameMenu;
    Array<std::string> mStrTalk;
    Ref<RunWord> runText;
    int8_t timeShowSelect = 0;
    Ref<iCommand> cmdClose;
    int IdMenu = 0;
    int IdNpc = 0;
    int8_t typeO = 0;
    int archorRunText = 0;
    int xBegin = 0;
    int wUni = 0;  // the width of the menu
    // How many ticks are left until the chosen row is performed.
    int waitToPerform = 0;
    // Ticks after which a finger that rests on a row selects it.
    int valueTime = 2;
    int miniItem = 10;
    // Keeps the owners of the shown commands alive.
    std::vector<Ref<AvMain>> owners;

    inline static ofHero<bool> isPaint = true;  // nothing changes this
    // The menu has been filled and may be shown.
    inline static ofHero<bool> isLoadData = true;
    inline static ofHero<int8_t> isNPCMenu = NORMAL;
    inline static ofHero<int> IdNPCLast = 0;  // nothing reads this

private:
    void holdOwner(const Ref<iCommand>& cmd);
    void beginList(const Ref<mVector<iCommand>>& items, int pos, const std::string& name);
    void showList(int xCross);
    void beginTalk(const Ref<mVector<iCommand>>& items, const std::string& text, int idNPC, int8_t typeO, int archor);
    // Breaks a talk into lines and gives the box its size, with room for at least `linesLeast` lines and for `hRest`
    // pixels of buttons. The box gets wider when the lines would not fit the screen.
    void wrapTalk(const std::string& text, int linesLeast, int hRest);
    // Lets the talk appear in the box, letter by letter.
    void startTyping(const std::string& text);
    void show();
    int buttonsInRow() const;

    void updateTalkKeys();
    void updateListKeys();
    void updateListPointer();
    void choose(int row);
    void paintTalk(mGraphics& g);
    void paintList(mGraphics& g);
};
