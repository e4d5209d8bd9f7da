#pragma once
#include "ui/Menu.h"

class ListNew;

// The strip of buttons with pictures that slides in at the left edge of the screen.
class QuickMenu : public Menu {
public:
    // What the buttons do. The caption of a command has the same number in T::mQuickMenu.
    enum Command {
        CMD_CLOSE = -1,
        CMD_LISTS = 0,  // a menu with the list of friends and the black list
        CMD_BLACK_LIST = 1,
        CMD_SETTINGS = 2,
        CMD_PK_MENU = 3,
        CMD_PK_MODE = 4,
        CMD_LAYOUT = 5,
        CMD_PARTY = 6,
        CMD_QUICK_CHAT = 7,
        CMD_LOG_OUT = 8,
        CMD_WORLD_CHAT = 9,
        CMD_CLAN = 10,
        CMD_BUY_GEMS = 11,
        CMD_CHANGE_EQUIPMENT = 12,
        CMD_AUCTION = 13,
        CMD_CREW = 14,  // a master with his disciples
        CMD_PETS = 15
    };

    static const Ref<QuickMenu>& gI();
    // Opens the strip.
    void startAt();
    // Returns the caption of a command.
    static const std::string& getTextCmd(int index);
    // Loads the pictures below, if they are not loaded yet.
    static void loadImages();

    void commandPointer(int index, int subIndex) override;
    void updatePointer() override;
    void updateMenuKey() override;
    void paintMenu(mGraphics& g) override;
    void updateMenu() override;

    Ref<ListNew> list;
    bool isClose = false;  // the strip slides out
    int speed = 10;        // how many pixels the strip slides in a tick
    int xEff = 0;          // the place of the strip: 0 when it is open, below 0 while it slides in or out
    // The colours of the two lines at the strip's right edge. The first two are for the open strip, the others for one
    // that slides.
    static constexpr int color[4] = {0x8F4500, 0xFFFFFF, 0xFFFFFF, 0xFFEB10};

    inline static ofHero<Ref<QuickMenu>> instance;
    inline static ofRun<Array<Ref<FrameImage>>> fraQuickMenu;  // for the buttons
    inline static ofRun<Ref<mImage>> imgNenMenu;               // a piece of the strip
    inline static ofRun<Ref<mImage>> imgTamGiac;               // the tab at the strip's right edge, with an arrow
    // The buttons from top to bottom: the command of each, and the number of its picture in fraQuickMenu. These two
    // numbers differ only for CMD_WORLD_CHAT and CMD_LOG_OUT.
    static constexpr int mValueCmd[13][2] = {
        {CMD_LISTS, 0},      {CMD_CHANGE_EQUIPMENT, 12}, {CMD_QUICK_CHAT, 7}, {CMD_SETTINGS, 2}, {CMD_CREW, 14},
        {CMD_PETS, 15},      {CMD_AUCTION, 13},          {CMD_PK_MENU, 3},    {CMD_LAYOUT, 5},   {CMD_PARTY, 6},
        {CMD_WORLD_CHAT, 8}, {CMD_BUY_GEMS, 11},         {CMD_LOG_OUT, 9}};

private:
    void addButtons();
    // Performs the command of a button. The strip vanishes at once.
    void choose(int row);
    static void openMenuOfTwo(const std::string& title, const Ref<iCommand>& first, const Ref<iCommand>& second);
};
