#pragma once
#include "ui/AvMain.h"

class Point_Focus;
class RunWord;

// A hint of the tutorial: a small text, often with a hand that points at something.
class MainHelp : public AvMain {
public:
    static constexpr int8_t HELLO_1 = 0, MP_HP = 1, HOT_KEY = 2, MOVE = 3, NEXT_FOCUS = 4, CHANGE_HOT_KEY = 5, CHAT = 6,
                            EVENT_M = 7, GET_ITEM = 8, INVENTORY = 9, NEXT_INVENTORY = 10, EQUIP = 11, INFO = 12,
                            LV_UP = 13, QUEST = 14, SKILL = 15, SETTING = 16, END = 17, BEGINNEW = 18, BUY_SELL = 19,
                            UPGRADE = 20, BOSS = 21;

    void create(int type, int typeSub);
    // Makes the hand that points at (x, y). `ar` is its direction, a value of the enum Hand in MainHelp.cpp.
    void createPoint(int x, int y, int ar);
    // These place the hint beside the hot keys, and beside the pad for walking.
    void setHotKey();
    void setMove();
    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;
    // Shows the rest of the hint's text or, when all of it is shown, closes the hint and opens the next one.
    void setActionHelp();
    // These look for, and remove, the hints of a kind in GameScreen::vecHelp.
    static bool checkIndexHelp(int typeCheck);
    static void checkRemoveIndexHelp(int typeCheck);
    // Shows the hint of the tutorial's present step. If that step is HOT_KEY, ends it and shows the hint of NEXT_FOCUS.
    // `isHanhTrang` is true when the player has just opened the hero's window: some steps show their hint only then.
    static void setNextHelp(bool isHanhTrang);

    int x = 0, y = 0, w = 100, h = 0;
    int type = 0, typeSub = 0;
    int xbegin = 0, ybegin = 0;
    // Which corner of the box lies at (x, y): a value of the enum Corner in MainHelp.cpp.
    int archor = 0;
    std::string str;
    Array<std::string> strShow;
    bool isBreak = true;  // the hints behind this one in GameScreen::vecHelp wait until it is closed
    bool isRemove = false;
    // True when (x, y) is a place on the map, false when it is a place on the screen.
    bool isInMap = false;
    Ref<iCommand> cmd;
    Ref<mFont> fontPaint;
    Ref<Point_Focus> p;
    Ref<RunWord> runText;
};
