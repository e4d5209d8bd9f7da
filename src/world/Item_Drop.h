#pragma once
#include "game/Hotkey.h"
#include "world/MainObject.h"

class MainImage;
class Point_Focus;

// Something that lies on the ground. Lists of rewards also use this class, for the things that they show.
class Item_Drop : public MainObject {
public:
    static constexpr int8_t GIFT_DAILY_NORMAL = 0, GIFT_DAILY_CURRENT = 1, GIFT_DAILY_GOT = 2, GIFT_DAILY_MISS = 3;

    // Makes a drop that falls at (x, y) and hops away from there.
    void create(int16_t ID, int8_t category, const std::string& name, int x, int y, int16_t IdIcon, int8_t colour);
    // Makes a drop that flies from (x, y) to (xto, yto).
    void create(int16_t ID, int8_t category, const std::string& name, int x, int y, int16_t IdIcon, int8_t colour,
                int xto, int yto);

    void paint(mGraphics& g) override;
    void update() override;
    void paintName(mGraphics& g, int color, int isFocus) override;
    void updateDySea() override;
    void paintInfoFocus(mGraphics& g, int xp, int yp) override;
    void setTouchPoint() override { setFireObject(Hotkey::mainAttack); }
    void setFireObject(int value) override;
    void setOpenBox();
    void paintXY(mGraphics& g, int x, int y);
    // Returns the picture's entry in the cache. The entry's `img` is empty while the picture is being loaded.
    Ref<MainImage> getImg();
    // Sets the drop's speed for a flight over dx and dy pixels, and how many ticks the flight lasts. If `point` is
    // given, sets the speed and the ticks of `point` instead, and returns it.
    Ref<Point_Focus> create_Speed(int dx, int dy, const Ref<Point_Focus>& point);

    int64_t timeAp = 0;
    int timefly = 0, timeDrop = 0, timeStopDrop = 0, timeGet = 0;
    // How the drop comes to the ground. 0: hops, 1: flies there.
    int8_t typeDrop = 0;
    int8_t typeGiftDaily = GIFT_DAILY_NORMAL;
    int num = 0;
    bool isUpdateDrop = false;
    bool isGladeMap = false;
    Ref<FrameImage> fraImgVip;
    bool isloadfra = false;

    inline static ofMap<Weak<Item_Drop>> currentSelectItemDrop;
    inline static ofRun<Ref<MainImage>> imgMainIconXp;
};
