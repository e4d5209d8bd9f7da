#pragma once
#include "ui/Menu.h"

class ListNew;

// The strip of picture buttons that slides in at the left edge of the world.
class QuickMenu : public Menu {
public:
    // From 0 on, the number of a command is also that of its caption in T::mQuickMenu.
    enum Command {
        CMD_CLOSE = -1,
        CMD_LISTS = 0,
        CMD_BLACK_LIST = 1,
        CMD_SETTINGS = 2,
        CMD_PK_MENU = 3,
        CMD_SLAUGHTER = 4,
        CMD_LAYOUT = 5,
        CMD_PARTY = 6,
        CMD_QUICK_CHAT = 7,
        CMD_LOG_OUT = 8,
        CMD_WORLD_CHAT = 9,
        CMD_CLAN = 10,
        CMD_BUY_GEMS = 11,
        CMD_UNIFORM = 12,
        CMD_AUCTION = 13,
        CMD_MASTER = 14,
        CMD_PETS = 15
    };

    static const Ref<QuickMenu>& gI();
    void startAt();
    static const std::string& getTextCmd(int index);
    // Loads, once, the pictures of the buttons, of the strip behind them and of the strip's tab.
    static void loadImages();

    void commandPointer(int index, int subIndex) override;
    void updatePointer() override;
    void updateMenuKey() override;
    void paintMenu(mGraphics& g) override;
    void updateMenu() override;

    Ref<ListNew> list;
    bool isClose = false;
    // In pixels: how far the strip slides in a tick, and where it is; 0 when it has come in, else below 0.
    int speed = 10;
    int xEff = 0;
    // The two lines at the strip's right edge, first for the open strip, then for the sliding one.
    static constexpr int color[4] = {0x8F4500, 0xFFFFFF, 0xFFFFFF, 0xFFEB10};

    inline static ofHero<Ref<QuickMenu>> instance;
    inline static ofRun<Array<Ref<FrameImage>>> fraQuickMenu;
    inline static ofRun<Ref<mImage>> imgNenMenu;
    inline static ofRun<Ref<mImage>> imgTamGiac;
    // The command and the picture of each button.
    static constexpr int mValueCmd[13][2] = {
        {CMD_LISTS, 0},      {CMD_UNIFORM, 12},  {CMD_QUICK_CHAT, 7}, {CMD_SETTINGS, 2}, {CMD_MASTER, 14},
        {CMD_PETS, 15},      {CMD_AUCTION, 13},  {CMD_PK_MENU, 3},    {CMD_LAYOUT, 5},   {CMD_PARTY, 6},
        {CMD_WORLD_CHAT, 8}, {CMD_BUY_GEMS, 11}, {CMD_LOG_OUT, 9}};

private:
    void fill();
    // Performs the command of a button, and hides the strip at once.
    void choose(int row);
    static void openList(const std::string& name, const Ref<iCommand>& first, const Ref<iCommand>& second);
};
