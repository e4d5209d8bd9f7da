#pragma once
#include <array>

#include "platform/handles.h"

class FrameImage;
class MainObject;
class Object_Effect_Skill;
class Point;
class Point_Focus;
class mGraphics;

// Base of everything that flies, flashes or floats up. When an effect has ended, another takes its place in the list.
class MainEffect : public Object {
public:
    static constexpr int EFFECT_SKILL = 0, EFFECT_NUM = 1, EFFECT_OUT = 2;

    virtual void paint(mGraphics& g) {}
    // Draws the effect in a window. The effect's place counts from (x, y).
    virtual void paint(mGraphics& g, int x, int y) {}
    // Called once, before the first tick. The effect is dropped if this returns false.
    virtual bool CreateEffectSkill() { return true; }
    virtual void update();
    // Takes the server's results of a skill that already runs.
    virtual void replaceHP(const Ref<mVector<Object_Effect_Skill>>& vec) {}
    virtual void removeEff() {}
    // Called when a flight that follows its target is over.
    virtual void stopUpdateNormal() {}

    // Sets the speed of a straight flight over xdich and ydich pixels, and how many ticks it lasts. With `p`, the point
    // `p` is to fly, and is returned. Without `p`, the effect itself is to fly.
    Ref<Point_Focus> create_Speed(int xdich, int ydich, const Ref<Point_Focus>& p);
    Ref<Point_Focus> create_Speed(int xdich, int ydich, const Ref<Point_Focus>& p, int x, int y, int toX, int toY);
    // Both begin a flight that follows its target: the first in the direction in which `objset` looks, the second
    // upwards.
    void setInfoNormal(const Ref<MainObject>& objset);
    void setInfoNormalPhaoHoa(const Ref<MainObject>& objset);
    // Moves such a flight towards the target `objset`, `hPlus` pixels above its middle. Returns true when the flight is
    // over.
    bool updateAngleNormal(const Ref<MainObject>& objset, int hPlus);
    // Makes `obj` flinch, unless it is casting or dead. The higher the level, from -1 to 2, the further `obj` is
    // knocked back and up.
    void setAva(int level, const Ref<MainObject>& obj);
    // Sets how many pixels `obj` is above the ground, and makes it flinch, unless it is casting or dead.
    void setDy(int value, const Ref<MainObject>& obj);
    // Returns which of a bullet's 24 directions belongs to an angle. paint_Bullet gets that number as `index`.
    int setFrameAngle(int goc);
    void paint_Bullet(mGraphics& g, const Ref<FrameImage>& frm, int index, int x, int y, bool isMore, int fbegin);
    void setAngle() { Dir = x < toX ? 2 : 0; }  // turns the effect to the right or left, towards toX
    void setPosition(int x, int y, int xto, int yto);
    static bool isInScreen(int x, int y, int w, int h);

    int typeEffect = 0;
    int valueEffect = EFFECT_SKILL;
    // How many ticks the effect has lived (-1 when it has ended), and how many it has to live.
    int f = 0, fRemove = 0;
    int x = 0, y = 0, toX = 0, toY = 0;
    int vx = 0, vy = 0, vMax = 0;
    int frame = 0;
    int ysai = 0;
    int hOne = 0;
    int timeAddNum = 0;
    int x1000 = 0, y1000 = 0;  // a second place; some effects count it in thousandths of a pixel
    int step = 0;
    // 1 faces right, -1 left.
    int am_duong = 0;
    int CFrame = 0;
    int fImg = 0, fSub = 0, fSub2 = 0, fSub3 = 0;
    int indexImg = 0, indexSub = 0, indexSub2 = 0, indexSub3 = 0;
    int8_t frameSuper = 0;
    int xplus = 0, yplus = 0;
    int16_t timeEnd = 0;
    int8_t Dir = 0;
    // -1 under the figures, 0 over them, 1 over the front of the map.
    int levelPaint = 0;
    int indexEff_1 = 0;
    int64_t timeBegin = 0;
    Array<int> mframe;
    // The effect is to be taken out of its list.
    bool isRemove = false;
    // The effect has ended, and another may take its place in the list.
    bool isStop = false;
    bool isAddHP = false;
    Ref<FrameImage> fraImgEff, fraImgSubEff, fraImgSub2Eff, fraImgSub3Eff, fraImgSub4Eff;
    bool isPauseImgEff = false, isPauseSubEff = false, isPauseSub2Eff = false, isPauseSub3Eff = false;
    int64_t timeStartPauseImgEff = 0, timeStartPauseSubEff = 0, timeStartPauseSub2Eff = 0, timeStartPauseSub3Eff = 0;
    Ref<MainObject> objFireMain, objMainEff;
    // The effect shows no numbers when it ends: the server's results have not come yet, or the effect is a buff.
    bool isEff = false;
    int8_t numNextFrame = 1;
    Ref<Point> PointSpeed;
    Ref<mVector<Object_Effect_Skill>> vecObjsBeFire;
    // For a flight that follows its target: how many ticks it has lasted, its heading in degrees, and its speed in
    // 1/1024 pixels.
    int life = 0, goc_Arc = 0, vx1000 = 0, vy1000 = 0, va = 0;

    // A bullet is drawn in one of 24 directions. mImageBullet has the frame for each direction, mXoayBullet how that
    // frame is turned, and mpaintone_Bullet the direction for each 15 degrees of an angle.
    static constexpr std::array<int, 24> mImageBullet{0, 0, 2, 1, 1, 2, 0, 0, 2, 1, 1, 2,
                                                      0, 0, 2, 1, 1, 2, 0, 0, 2, 1, 1, 2};
    static constexpr std::array<int, 24> mXoayBullet{2, 2, 3, 3, 3, 4, 5, 5, 5, 5, 5, 1,
                                                     0, 0, 0, 0, 0, 7, 6, 6, 6, 6, 6, 2};
    static constexpr std::array<int, 24> mpaintone_Bullet{12, 11, 10, 9,  8,  7,  6,  5,  4,  3,  2,  1,
                                                          0,  23, 22, 21, 20, 19, 18, 17, 16, 15, 14, 13};

protected:
    void beginFlight();

private:
    void turnTo(int angle);
};
