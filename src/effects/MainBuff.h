#pragma once
#include "platform/handles.h"

class DataSkillEff;
class FrameImage;
class MainInfoItem;
class MainObject;
class Point;
class mGraphics;

// A buff: something that makes a figure stronger or weaker for a while, and its picture.
class MainBuff : public Object {
public:
    static constexpr int16_t BUFF_1 = 1002, BUFF_0 = 1003, BUFF_2 = 1004, BUFF_NEW_FIGHTER = 1010,
                             BUFF_NEW_SWORDMAN = 1011, BUFF_NEW_CHEF = 1012, BUFF_NEW_NAVIGATOR = 1013,
                             BUFF_NEW_GUNNER = 1014, BUFF_COMBO_SKILL_STAGE_1 = 1019, BUFF_COMBO_SKILL_STAGE_2 = 1020,
                             BUFF_COMBO_SKILL_STAGE_3 = 1021, BUFF_COMBO_SKILL_STAGE_4 = 1022,
                             BUFF_COMBO_SKILL_STAGE_5 = 1023, BUFF_THUNDER_FALL = 2004, BUFF_STRETCH = 2008,
                             BUFF_TUAN_LOC = 2010, BUFF_HORNED = 2017, BUFF_PAINTER_DAM = 2018, BUFF_PAINTER_DEF = 2019,
                             BUFF_PAINTER_COMBO = 2020, BUFF_LAVA = 2028, BUFF_ICE = 2032, BUFF_TOWER_KILL_BOSS = 2035,
                             BUFF_BIRD = 2037, BUFF_BEAST = 2040, BUFF_LAVA_2 = 2042, BUFF_KILO = 2053,
                             BUFF_FASHION_DARK_RING = 2054, BUFF_FASHION_DARK_RING_2 = 2057,
                             BUFF_FASHION_INCREASE_DAMAGE = 2059, BUFF_DECREASE_DAMAGE = 2060, BUFF_SOI = 2061,
                             BUFF_HUOU = 2064, BUFF_XAPHONG = 2067, BUFF_DOOR = 2070;

    void create(int16_t typeBuff);
    void setTimeBuff(int timebuff);
    void setData(int16_t idIcon) { this->idIcon = idIcon; }
    // Sets the body parts that the figure has while the buff lasts. MainObject::checkBuffRelic puts them on.
    void setRelicBuff(int16_t head, int16_t body, int16_t leg) {
        this->head = head;
        this->body = body;
        this->leg = leg;
        isRelic = true;
    }
    // A few buffs also play an animation that the server sends. This starts it on the figure.
    void setObjc(const Ref<MainObject>& obj);
    void setYlech(const Ref<MainObject>& obj);  // moves BUFF_0 and BUFF_KILO to the middle of the figure
    void update();
    void paint(mGraphics& g, int x, int y);
    // Some buffs lie around the figure. `paint` draws their back, and this draws their front.
    void paintLastSpec(mGraphics& g, int x, int y, const Ref<MainObject>& obj);
    void paintHotKey(mGraphics& g) {}
    void createCharTeleport();  // begins BUFF_FASHION_DARK_RING
    void createPoint();         // adds ten sparks of BUFF_FASHION_DARK_RING
    void createSparks(int count);
    // Moves `p`, a streak of light, to a new place, and gives it the buff's colour. Returns `p`.
    Ref<Point> createPointNewBuff(const Ref<Point>& p);

    Ref<MainObject> obj;  // the figure; only set for BUFF_DECREASE_DAMAGE
    int16_t IdBuff = 0;
    int16_t idIcon = 0;
    int8_t levelPaint = 0;  // -1: the picture is drawn behind the figure
    int timeBuff = 0;       // how long the buff lasts, in milliseconds
    int64_t timeBegin = 0;
    int xlech = 0, ylech = 0;  // where the picture is drawn, counted from the figure's feet
    int color = 0;
    int f = 0;
    int maxsize = 0;          // how many points vecEffBuff has
    int8_t numNextframe = 6;  // for how many ticks each frame is shown
    Ref<FrameImage> fraBuff, fraBuff2;
    int numFrame = 0, numFrame2 = 0;
    Array<Ref<FrameImage>> mfraBuff;
    bool isRemove = false;
    bool isRelic = false;                   // the figure has other body parts while the buff lasts
    Ref<mVector<MainInfoItem>> vecInfoAtt;  // what the buff adds to the attributes of the player's hero
    Ref<mVector<Point>> vecEffBuff;         // the particles of the picture
    int16_t head = 0, body = 0, leg = 0, hair = -1;
    Array<int> mPlayframe;  // the frames in the order in which they are shown
    int fRemove = 0;
    int Cx = 0, Cy = 0, vy = 0;      // where BUFF_FASHION_DARK_RING adds its next sparks, and the speed of its beam
    Ref<DataSkillEff> dataSkillEff;  // if set, MainObject draws this animation instead of calling `paint`
};
