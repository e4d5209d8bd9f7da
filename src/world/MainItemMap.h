#pragma once
#include "world/MainObject.h"

// Something that stands on the map, and the template of such things.
class MainItemMap : public MainObject {
public:
    // Values of TypeItem. Only things with 1 are updated in each tick.
    static constexpr int8_t ITEM_MAP = 0, EFF_MAP = 1, BOAT_MAP = 1;
    // The cells that a thing blocks: for each its column and row, counted from the thing's own cell.
    using Cells = Array<Array<int>>;

    void create();
    // Makes a placeholder for a thing whose data has not come yet.
    void create(int16_t ID);
    void create(int16_t IDItem, int16_t IDImage, int dx, int dy, const Cells& Block, int8_t layer);

    void paint(mGraphics& g) override {}
    void update() override {}
    virtual bool isInScreen();

    int8_t TypeItem = 0;
    int8_t layer = 0;
    int16_t IDItem = 0;
    int16_t IDImage = 0;
    Cells Block;
    Ref<mImage> img;
    bool isLoadDataOk = true;
};
