#pragma once
#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "ui/AvMain.h"

class MainObject;
class RunWord;

// The popup list of commands, and the box in which a figure talks to the player. The canvas has one, which every
// builder fills anew; the caller's list is taken over, not copied.
class Menu : public AvMain {
public:
    static constexpr int8_t NORMAL = 0;
    static constexpr int8_t NPC_MENU = 1;
    static constexpr int8_t QUICK_MENU = 2;

    void beginMenu();
    // `pos`: 0 bottom left, 1 bottom right, 2 centred, 3 top left, 4 centred with the rows to the left.
    void startAt(const Ref<mVector<iCommand>>& menuItems, int pos, const std::string& name);
    void setinfoDynamic(const Ref<mVector<iCommand>>& menulist, int pos, int idmenu, int idnpc,
                        const std::string& name);
    void startAt_NPC(const Ref<mVector<iCommand>>& menuItems, const std::string& name, int idNPC, int8_t typeO,
                     bool isHelp, int archor, bool isDynamic);
    void startAt_NPC_Quest(const Ref<mVector<iCommand>>& menuItems, const std::string& name, int idNPC, int8_t typeO,
                           bool isQuest, int archor);
    void setPosNPC(int hBut);
    // For a list inside a tab, which has set its place.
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
    void moveCamera();
    void paintLine(mGraphics& g, int i);

    bool isShowMenu = false;
    Ref<mVector<iCommand>> menuItems;
    int menuSelectedItem = 0;
    int SelectFocus = 0;
    int menuX = 0;
    int menuY = 0;
    int menuW = 0;
    int menuH = 0;
    int menuTemY = 0;
    int hPlus = 0;
    int cmtoX = 0;
    int cmx = 0;
    int cmdy = 0;
    int cmvy = 0;
    int cmxLim = 0;
    int xc = 0;
    int pos = 0;
    int sizeMenu = 0;
    std::string nameMenu;
    Array<std::string> mStrTalk;
    Ref<RunWord> runText;
    int8_t timeShowSelect = 0;
    Ref<iCommand> cmdClose;
    int IdMenu = 0;
    int IdNpc = 0;
    int8_t typeO = 0;
    int8_t timeShow = 0;
    int hShow = 0;
    int maxShow = 0;
    int archorRunText = 0;
    int xBegin = 0;
    int w2cmd = 0;
    int wUni = 0;
    int pointerDownTime = 0;
    int pointerDownFirstX = 0;
    std::array<int, 3> pointerDownLastX{};
    bool pointerIsDowning = false;
    bool isDownWhenRunning = false;
    int waitToPerform = 0;
    int cmRun = 0;
    int valueTime = 2;
    int cmvx = 0;
    int cmdx = 0;
    int miniItem = 10;
    // Keeps the owners of the shown commands alive.
    std::vector<Ref<AvMain>> owners;

    inline static bool isPaint = true;
    // A builder has finished.
    inline static bool isLoadData = true;
    inline static int8_t isNPCMenu = NORMAL;
    inline static Ref<MainObject> objSelect;
    inline static int IdNPCLast = 0;
};
