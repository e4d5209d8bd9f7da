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
    void createPoint(int x, int y, int ar);
    void setHotKey();
    void setMove();
    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;
    void setActionHelp();
    static bool checkIndexHelp(int typeCheck);
    static void checkRemoveIndexHelp(int typeCheck);
    static void setNextHelp(bool isHanhTrang);

    int x = 0, y = 0, w = 100, h = 0;
    int type = 0, typeSub = 0;
    int xbegin = 0, ybegin = 0;
    // Which corner of the box lies at (x, y).
    int archor = 0;
    std::string str;
    Array<std::string> strShow;
    bool isBreak = true;
    bool isRemove = false;
    // True when (x, y) is a place on the map, false when it is one on the screen.
    bool isInMap = false;
    Ref<iCommand> cmd;
    Ref<mFont> fontPaint;
    Ref<Point_Focus> p;
    Ref<RunWord> runText;
};
