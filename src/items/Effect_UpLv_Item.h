#pragma once
#include "platform/handles.h"

class mGraphics;

// The lights that run around an upgraded item.
class Effect_UpLv_Item : public Object {
public:
    void paintUpgradeEffect(int x, int y, int upgrade, int w, mGraphics& g, int lech, bool isBorder);
    int getValueUpgrade(int up);
    int upgradeEffectX(int tick, int w);
    int upgradeEffectX2(int tick, int w);
    int upgradeEffectY(int tick, int w);

    // The distance between two lights of a trail, in pixels.
    int wnew = 1;
    // For each grade of upgrade: the colours of a trail's lights, the foremost first, and then the colour of the frame.
    static constexpr int colorBorder[8][7] = {{0xFFFFFF, 0xFFFFFF, 0xEFEFEF, 0xEFEFEF, 0xC1C1C1, 0xC1C1C1, 0xA0A0A0},
                                              {0x28F736, 0x28F736, 0x25DF32, 0x25DF32, 0x21C62C, 0x21C62C, 0x26992B},
                                              {0xB482FF, 0xB482FF, 0xA779ED, 0xA779ED, 0x9A6FDA, 0x9A6FDA, 0x7D5AB0},
                                              {0xFCFE3B, 0xFCFE3B, 0xE8EA37, 0xE8EA37, 0xD4D632, 0xD4D632, 0xAAAB29},
                                              {0xF60437, 0xF60437, 0xE10433, 0xE10433, 0xCB042E, 0xCB042E, 0xAC0327},
                                              {0x1BF604, 0x1BF604, 0xF60437, 0xF60437, 0xFFFFFF, 0xFFFFFF, 0xEFEFEF},
                                              {0x1BF604, 0x1BF604, 0xF60437, 0x28F736, 0xFFFFFF, 0xFFFFFF, 0xEFEFEF},
                                              {0x1BF604, 0x1BF604, 0xF60437, 0x28F736, 0xB482FF, 0xFFFFFF, 0xEFEFEF}};
    // The sizes of a trail's lights in pixels, up to level 10 and from level 11 on.
    static constexpr int size[6] = {2, 1, 1, 1, 1, 1};
    static constexpr int size15[8] = {2, 2, 1, 1, 1, 1, 1, 1};
    // What is added to the tick to find the places of both trails: in turn 0 and twice the width of the frame.
    int valueTest = 0;
    int lv = 0;  // the item's grade, which is a row of colorBorder
};
