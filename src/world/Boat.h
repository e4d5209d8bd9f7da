#pragma once
#include "world/MainItemMap.h"

class Point;

// A ship, at the harbour or with its owner on board. Its ID is the owner's.
class Boat : public MainItemMap {
public:
    // Kinds of foam: in front of the bow, beside a ship that sails or stands, and ripples around the ship.
    static constexpr int EFF_SONG_DAU_THUYEN_MOVE = -1, EFF_SONG_MANG_THUYEN_MOVE = 0, EFF_SONG_MANG_THUYEN_STAND = 1,
                         EFF_VET_NUOC_MANG_THUYEN_STAND = 2;

    void create(int16_t ID, int x, int y, int dy, int8_t Dir);
    void releaseReferences() override;

    void paint(mGraphics& g) override;
    void update() override;
    void updateDySea() override;
    bool isInScreen() override;

    void setIconClan();
    void setPartImage(const Array<int16_t>& parts, int8_t pirate) {
        mPartImage = parts;
        this->pirate = pirate;
    }
    void updateXY(int x, int y, int dy, int8_t Dir);  // puts the ship where its owner is
    // Sets the rectangle that shows whether the ship touches another one. (vx, vy) is the ship's next step.
    void boatSetVaCham(int vx, int vy);
    // Sets the larger rectangle that other ships sail around. (xset, yset) is its middle, not its top left corner.
    void boatSetTouch();
    void addEffSea(int x, int y, int kind, int transform, int vx);  // adds foam
    void updateBoat();                                              // updates the foam
    void setLevelPaint();                                           // lets the ship cover all foam that is there now
    void resetY();  // moves the ship to the y at which ships lie on this map
    // A ship is painted in this order: paintFrist, paintBuom, the figure on board, paintLast.
    void paintFrist(mGraphics& g);                   // the foam that the ship covers, and the deck
    void paintBuom(mGraphics& g);                    // the mast, the sail and the flag
    void paintBuom(mGraphics& g, int16_t iconClan);  // the same with this clan's flag on the sail
    void paintLast(mGraphics& g, int8_t day_night);  // the hull, and the foam in front of it
    void paintLastInMap(mGraphics& g);               // the same, for the time of day on this map
    void paintHang(mGraphics& g);                    // the cargo, in place of a figure

    int16_t idIconClan = -1;
    bool isSetLevelPaint = true;  // whether new foam has come since setLevelPaint
    bool isPaint = true;
    bool loadDataOk = false;  // true: findShip (PlayerVoyages.cpp) no longer updates the ship's parts and clan
    int wlech = 12;           // how many pixels the ship lies ahead of its owner
    inline static ofRun<int> hlech = 12;  // how many pixels the water line lies below the owner's feet
    int8_t pirate = 2;                    // which of the four flags the ship has; -1 for the last one
    Ref<mVector<Point>> vecEff;
    int xset = 0, yset = 0, wset = 0, hset = 0;
    // The pictures of the deck, the mast, the sail and the hull.
    Array<int16_t> mPartImage{0, 1, 2, 3};
    int tickDonotMove = 40;            // ticks until resetY is called for a ship without its owner
    int lastTick = 0, framepaint = 0;  // for ClanBanner::paint, which draws the clan's flag on the sail

    inline static ofRun<Ref<mImage>> imgShip, imgEffSea, imgEffSea2, imgEffSea3;
    inline static ofRun<Ref<FrameImage>> fraPirateFlag, fraEffSea, fraEffSea2, fraEffSea3, fraEffSea4;

private:
    // Returns the offset along the x axis of a point that is so many pixels nearer to the bow.
    int ahead(int distance) const { return Dir == DIR_RIGHT ? distance : -distance; }
    void paintFoam(mGraphics& g, bool isBehind);
};
