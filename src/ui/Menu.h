#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "ui/AvMain.h"
#include "ui/Glide.h"

class RunWord;

// The popup list of commands, and the box in which a figure talks to the player. `GameCanvas::menu` serves for both:
// the functions below fill it anew each time. They show the caller's own list, not a copy.
class Menu : public AvMain, public Glide {
public:
    static constexpr int8_t NORMAL = 0;
    static constexpr int8_t NPC_MENU = 1;
    static constexpr int8_t QUICK_MENU = 2;
    static constexpr int CENTRED = 2;  // a `pos` of startAt

    // Prepares the menu for the list `next`. The list shown before is emptied, unless it is the same one.
    void beginMenu(const Ref<mVector<iCommand>>& next = {});
    // Shows a list. `pos` is its place: 0 at the bottom left, 1 at the bottom right, 2 in the middle, 3 at the top
    // left, 4 in the middle with left-aligned rows.
    void startAt(const Ref<mVector<iCommand>>& menuItems, int pos, const std::string& name);
    // Shows a list that the server has sent. When a row is chosen, the server is told its number, `idmenu` and `idnpc`.
    void setinfoDynamic(const Ref<mVector<iCommand>>& menulist, int pos, int idmenu, int idnpc,
                        const std::string& name);
    // The next two open the box in which a figure says the text `name`. `idNPC` is the figure's number, `typeO` its
    // category, such as MainObject::CAT_NPC. `archor`: mFont::LEFT or mFont::CENTER.
    // `isHelp`: the buttons are of ordinary height, not tall. `isDynamic`: the server is told which one is chosen.
    void startAt_NPC(const Ref<mVector<iCommand>>& menuItems, const std::string& name, int idNPC, int8_t typeO,
                     bool isHelp, int archor, bool isDynamic);
    // `isQuest`: the box has no close button.
    void startAt_NPC_Quest(const Ref<mVector<iCommand>>& menuItems, const std::string& name, int idNPC, int8_t typeO,
                           bool isQuest, int archor);
    void setPosNPC(int hBut);  // places the buttons of a talk, which are `hBut` pixels high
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
    // The rows to draw: from firstRow to the one before endRow.
    int firstRow() const;
    int endRow() const;

    bool isShowMenu = false;
    Ref<mVector<iCommand>> menuItems;
    int menuSelectedItem = 0;
    int menuX = 0;
    int menuY = 0;
    int menuW = 0;     // the height of a row
    int menuH = 0;     // the height of the menu without its title
    int menuTemY = 0;  // the y at which the menu is drawn; while it is more than `menuY`, the menu slides up
    int hPlus = 0;     // the height of the title above the rows
    int pos = 0;       // the place of the list, as for startAt
    int sizeMenu = 0;  // how many rows are visible at once
    std::string nameMenu;
    Array<std::string> mStrTalk;  // the lines of a talk; only their number is used, for the height of the box
    Ref<RunWord> runText;
    int8_t timeShowSelect = 0;  // for how many ticks TabMenu still marks a tapped row
    Ref<iCommand> cmdClose;
    int IdMenu = 0;
    int IdNpc = 0;     // the number of the figure that talks
    int8_t typeO = 0;  // the category of that figure
    int archorRunText = 0;
    int xBegin = 0;
    int wUni = 0;                     // the width of the menu
    int waitToPerform = 0;            // how many ticks are left until the chosen row is performed
    int valueTime = 2;                // ticks after which a finger that rests on a row selects it
    int miniItem = 10;                // the margin beside the rows and below them
    std::vector<Ref<AvMain>> owners;  // keeps the owners of the shown commands alive

    inline static ofHero<bool> isPaint = true;     // nothing changes this
    inline static ofHero<bool> isLoadData = true;  // the menu has been filled and may be shown
    inline static ofRun<int8_t> isNPCMenu = NORMAL;
    inline static ofHero<int> IdNPCLast = 0;  // nothing reads this

private:
    void keepOwnerAlive(const Ref<iCommand>& cmd);
    void beginList(const Ref<mVector<iCommand>>& items, int pos, const std::string& name);
    // `crossFromRight` is how far the cross that closes the list stands from its right edge.
    void showList(int crossFromRight);
    void beginTalk(const Ref<mVector<iCommand>>& items, const std::string& text, int idNPC, int8_t typeO, int archor);
    // Breaks a talk into lines and gives the box its size: room for the talk, or for `linesLeast` lines if it has
    // fewer, and `hRest` pixels for the buttons. The box gets wider when the lines would not fit the screen.
    void wrapTalk(const std::string& text, int linesLeast, int hRest);
    // Lets the talk appear in the box, letter by letter.
    void revealTalk(const std::string& text);
    void show();
    int buttonsInRow() const;

    void updateTalkKeys();
    void updateListKeys();
    void updateListPointer();
    void choose(int row);
    void paintTalk(mGraphics& g);
    void paintList(mGraphics& g);
};
