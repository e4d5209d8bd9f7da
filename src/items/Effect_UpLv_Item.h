#pragma once
#include "platform/handles.h"

class mGraphics;

// The two trails of lights that run around an upgraded item.
class Effect_UpLv_Item : public Object {
public:
    void paintUpgradeEffect(int x, int y, int upgrade, int w, mGraphics& g, int lech, bool isBorder);
    int getValueUpgrade(int up);
    int upgradeEffectX(int tick, int w);
    int upgradeEffectX2(int tick, int w);
    int upgradeEffectY(int tick, int w);

    int wnew = 1;  // the distance between two lights of a trail, in pixels
    // A row for each grade, which getValueUpgrade() finds for an item's level. The first six colours are for the lights
    // of a trail, the foremost first. The seventh is for the frame. From level 11 on the frame changes its colour: it
    // shows the seventh colour of the first five rows in turn.
    static constexpr int colorBorder[8][7] = {{0xFFFFFF, 0xFFFFFF, 0xEFEFEF, 0xEFEFEF, 0xC1C1C1, 0xC1C1C1, 0xA0A0A0},
                                              {0x28F736, 0x28F736, 0x25DF32, 0x25DF32, 0x21C62C, 0x21C62C, 0x26992B},
                                              {0xB482FF, 0xB482FF, 0xA779ED, 0xA779ED, 0x9A6FDA, 0x9A6FDA, 0x7D5AB0},
                                              {0xFCFE3B, 0xFCFE3B, 0xE8EA37, 0xE8EA37, 0xD4D632, 0xD4D632, 0xAAAB29},
                                              {0xF60437, 0xF60437, 0xE10433, 0xE10433, 0xCB042E, 0xCB042E, 0xAC0327},
                                              {0x1BF604, 0x1BF604, 0xF60437, 0xF60437, 0xFFFFFF, 0xFFFFFF, 0xEFEFEF},
                                              {0x1BF604, 0x1BF604, 0xF60437, 0x28F736, 0xFFFFFF, 0xFFFFFF, 0xEFEFEF},
                                              {0x1BF604, 0x1BF604, 0xF60437, 0x28F736, 0xB482FF, 0xFFFFFF, 0xEFEFEF}};
    static constexpr int size[6] = {2, 1, 1, 1, 1, 1};  // the sizes of a trail's lights, in pixels
    // From level 11 on a trail has eight lights. The last three have the sixth colour.
    static constexpr int size15[8] = {2, 2, 1, 1, 1, 1, 1, 1};
    // The tick plus this number tells how far both trails have run. At the end of their paths upgradeEffectX2()
    // changes this number, so that both trails begin again.
    int valueTest = 0;
    int lv = 0;  // the item's grade, which is a row of colorBorder
};
