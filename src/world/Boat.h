#pragma once
#include "world/MainItemMap.h"

class Point;

// A ship, at the harbour or with its owner on board. Its ID is the owner's.
class Boat : public MainItemMap {
public:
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
    void updateXY(int x, int y, int dy, int8_t Dir);
    void boatSetVaCham(int vx, int vy);
    void boatSetTouch();
    void addEffSea(int x, int y, int kind, int transform, int vx);
    void updateBoat();
    void setLevelPaint();
    void resetY();
    void paintFrist(mGraphics& g);
    void paintBuom(mGraphics& g);
    void paintBuom(mGraphics& g, int16_t iconClan);
    void paintLast(mGraphics& g, int8_t day_night);
    void paintLastInMap(mGraphics& g);
    void paintHang(mGraphics& g);

    int16_t idIconClan = -1;
    bool isSetLevelPaint = true;
    bool isPaint = true;
    bool loadDataOk = false;
    // How far the ship lies ahead of its owner's place, and how far its water line lies below that place.
    int wlech = 12;
    inline static ofRun<int> hlech = 12;
    int8_t pirate = 2;
    Ref<mVector<Point>> vecEff;
    // The rectangle that collides with other ships, or that blocks the ground at the harbour.
    int xset = 0, yset = 0, wset = 0, hset = 0;
    // The ship's pictures: the hull behind the figure, two pieces of the sail, the hull in front of the figure.
    Array<int16_t> mPartImage{0, 1, 2, 3};
    int tickDonotMove = 40;
    // Kept for ClanBanner::paint, which draws the clan's icon on the sail.
    int lastTick = 0, framepaint = 0;

    inline static ofRun<Ref<mImage>> imgShip, imgEffSea, imgEffSea2, imgEffSea3;
    inline static ofRun<Ref<FrameImage>> fraPirateFlag, fraEffSea, fraEffSea2, fraEffSea3, fraEffSea4;

private:
    // Converts a distance towards the bow into an offset along the x axis.
    int ahead(int distance) const { return Dir == DIR_RIGHT ? distance : -distance; }
    void paintFoam(mGraphics& g, bool isBehind);
};
