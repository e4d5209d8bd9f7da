#pragma once
#include <array>

#include "platform/handles.h"

class FrameImage;
class MainObject;
class Object_Effect_Skill;
class Point;
class Point_Focus;
class mGraphics;

// How far and high a blow throws its target: the levels of MainEffect::setAva.
enum Push { flinchOnly = -1, upOnly, moderatelyBack, farBack };

// Base of skills, end effects, states, beams and the numbers that float up.
class MainEffect : public Object {
public:
    static constexpr int EFFECT_SKILL = 0, EFFECT_NUM = 1, EFFECT_OUT = 2;  // values of valueEffect

    virtual void paint(mGraphics& g) {}
    // Draws the few end effects that paint(g) does not draw, such as those of giants (BigBossGlade). Their places count
    // from (x, y).
    virtual void paint(mGraphics& g, int x, int y) {}
    // Called once, before the first tick. The effect is dropped if this returns false.
    virtual bool CreateEffectSkill() { return true; }
    virtual void update();
    // Takes the server's results of a skill that already runs.
    virtual void replaceHP(const Ref<mVector<Object_Effect_Skill>>& vec) {}
    virtual void removeEff() {}
    // Called when a flight that follows its target is over.
    virtual void stopUpdateNormal() {}

    // Prepares a straight flight over xdich and ydich pixels: sets its speed and how many ticks it lasts. The point `p`
    // is to fly, and is returned. If `p` is empty, the effect itself is to fly.
    Ref<Point_Focus> create_Speed(int xdich, int ydich, const Ref<Point_Focus>& p);
    // The same, but `p` gets the start (x, y) and the goal (toX, toY) instead of those of the effect.
    Ref<Point_Focus> create_Speed(int xdich, int ydich, const Ref<Point_Focus>& p, int x, int y, int toX, int toY);
    // These begin a flight that follows its target. setInfoNormal starts it in the direction in which `objset` faces,
    // setInfoNormalPhaoHoa starts it upwards.
    void setInfoNormal(const Ref<MainObject>& objset);
    void setInfoNormalPhaoHoa(const Ref<MainObject>& objset);
    // Moves the effect on such a flight, towards a point `hPlus` pixels above the middle of `objset`. Returns true when
    // the flight is over.
    bool updateAngleNormal(const Ref<MainObject>& objset, int hPlus);
    // Makes `obj` flinch, unless it is casting or dead. `level` is a Push.
    void setAva(int level, const Ref<MainObject>& obj);
    // Sets how many pixels `obj` is above the ground. Unless `obj` is casting or dead, this also makes it flinch.
    void setDy(int value, const Ref<MainObject>& obj);
    // Returns which of a bullet's 24 directions an angle belongs to.
    int setFrameAngle(int goc);
    // Draws a bullet that flies in the direction `index`. `isMore` and `fbegin` are not used.
    void paint_Bullet(mGraphics& g, const Ref<FrameImage>& frm, int index, int x, int y, bool isMore, int fbegin);
    void setAngle() { Dir = x < toX ? 2 : 0; }  // turns the effect to the right or left, towards toX
    void setPosition(int x, int y, int xto, int yto);
    static bool isInScreen(int x, int y, int w, int h);

    int typeEffect = 0;
    int valueEffect = EFFECT_SKILL;  // EFFECT_NUM for an EffectNum; all other effects keep EFFECT_SKILL
    // The effect's tick, and the tick at which its life is over. A skill begins at tick -1, most other effects at 0.
    int f = 0, fRemove = 0;
    int x = 0, y = 0, toX = 0, toY = 0;
    int vx = 0, vy = 0, vMax = 0;
    int frame = 0;             // which frame of its picture is drawn
    int ysai = 0;              // not used
    int hOne = 0;              // not used
    int timeAddNum = 0;        // not a time: -1 marks a skill, any other effect has 0
    int x1000 = 0, y1000 = 0;  // a second place; some effects count it in thousandths of a pixel
    int step = 0;              // which part of its course an effect has reached
    int am_duong = 0;          // skills: 1 faces right, -1 left; end effects: the other way round
    int CFrame = 0;            // a second frame, which a few end effects draw
    // The frames of thunderbolts, or of a burst of fire.
    int fImg = 0, fSub = 0, fSub2 = 0, fSub3 = 0;
    // How often each thunderbolt has struck.
    int indexImg = 0, indexSub = 0, indexSub2 = 0, indexSub3 = 0;
    int8_t frameSuper = 0;     // the colour of a fire: a column of its sheets
    int xplus = 0, yplus = 0;  // mostly how far the picture is drawn from (x, y)
    int16_t timeEnd = 0;       // how many milliseconds after timeBegin the effect ends
    int8_t Dir = 0;
    // Where the effect is drawn: under the figures (-1), over them (0) or over the front of the map (1). Numbers
    // that float up (EffectNum) are drawn together: first those with 0, and over them those with 1.
    int levelPaint = 0;
    int indexEff_1 = 0;  // the colour of the caster's weapon: a column of the sheets
    int64_t timeBegin = 0;
    Array<int> mframe;      // the frames to be drawn, tick by tick
    bool isRemove = false;  // the effect is over and leaves its list
    bool isStop = false;    // the effect is over, but may stay in its list until a new effect takes its place
    bool isAddHP = false;   // the server's results for the hero's skill have come
    Ref<FrameImage> fraImgEff, fraImgSubEff, fraImgSub2Eff, fraImgSub3Eff, fraImgSub4Eff;
    bool isPauseImgEff = false, isPauseSubEff = false, isPauseSub2Eff = false, isPauseSub3Eff = false;
    int64_t timeStartPauseImgEff = 0, timeStartPauseSubEff = 0, timeStartPauseSub2Eff = 0, timeStartPauseSub3Eff = 0;
    Ref<MainObject> objFireMain, objMainEff;  // the caster, and the figure to which the effect belongs
    // The skill shows no numbers when it ends: it strikes nobody, or the server has not sent the results yet.
    bool isEff = false;
    int8_t numNextFrame = 1;                          // how many ticks each frame is shown
    Ref<Point> PointSpeed;                            // not used
    Ref<mVector<Object_Effect_Skill>> vecObjsBeFire;  // the targets, and what the skill does to each
    // For a flight that follows its target. `life`: how many ticks it has lasted; goc_Arc: its heading in degrees;
    // vx1000 and vy1000: its step per tick in 1/1024 of a pixel; va: the length of that step.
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
    void turnTowards(int angle);
};
