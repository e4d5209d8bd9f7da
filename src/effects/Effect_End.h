/*
 * Declares one class for all end effects, in which typeEffect, not a subclass, selects the
 * behaviour. A caller makes an object, calls one create overload, and then update and paint run it
 * until removeEff marks it as ended. The functions of a kind get the effect itself as their
 * argument, so the fields below are public working storage that they can read and change. What a
 * field means can therefore depend on the kind.
 */
#pragma once
#include "effects/MainEffect.h"

class Line;

// An end effect: an impact, a gained level, a firework, a mark on a figure and the like.
class Effect_End : public MainEffect {
public:
    // These are the values of typeEffect. They run past 127, so a type must be kept in an int16_t,
    // unlike the subtype. The numbers 43 and 67 have no name here.
    static constexpr int16_t END_FIGHTER_2 = 0, END_CHEF_1 = 1, END_FIRE_1 = 2, END_GUNNER_1 = 3, END_GUNNER_2 = 4,
                             END_GUNNER_3 = 5, END_NAVIGATOR_1 = 6, END_GUN_SHOW = 7, END_NAVIGATOR_3 = 8,
                             END_SWORDMAN_2 = 9, END_SWORDMAN_3 = 10, END_SWORDMAN_4 = 11, END_GUNNER_4 = 12,
                             END_FIGHTER_1 = 13, END_ICE_1 = 14, END_SWORDMAN_SHOW = 15, END_SWORDMAN_5 = 16,
                             END_ICE = 17, END_SMOKE_1 = 18, END_SWORDMAN_7 = 19, END_CRI = 20, END_XUYEN_GIAP = 21,
                             END_HUT_MP_HP = 22, END_PHAN_DAMAGE = 23, END_FOCUS_TOUCH = 24, END_FIGHTER_6 = 25,
                             END_SWORDMAN_8 = 26, END_SWORDMAN_9 = 27, END_UP_LV = 28, END_CHEF_2 = 29,
                             END_LINE_IN = 30, END_CHAR_TELEPORT_REMOVE = 31, END_CHAR_TELEPORT_NEW = 32,
                             END_FIGHTER_SHOW = 33, END_THUY_QUAI_2 = 34, END_CHEF_3 = 35, END_CHEF_4 = 36,
                             END_CHEF_5 = 37, END_NAVIGATOR_4 = 38, END_NAVIGATOR_5 = 39, END_NAVIGATOR_6 = 40,
                             END_NAVIGATOR_7 = 41, END_NAVIGATOR_8 = 42, END_CHEF_SHOW = 44, END_MON_LEAPER = 45,
                             END_SKILL_CLASS_NAVIGATOR = 46, END_CHEF_6 = 47, END_GUNNER_9 = 48, END_GUNNER_10 = 49,
                             END_GUNNER_11 = 50, END_NAVIGATOR_SHOW = 51, END_MACE_2 = 52, END_OPEN_BOX = 53,
                             END_FIGHTER_S1_FINAL = 54, END_SHIELDMAN_2 = 55, END_TELEPORT_BOSS = 56,
                             END_WARLORD_2 = 57, END_WARLORD_3 = 58, END_ROCK = 59, END_OCTOPUS_2 = 60,
                             END_SPITTER_1 = 61, END_NUC_DAT = 62, END_NO_DAT = 63, END_SWORDMAN_14 = 64,
                             END_STOMP_1 = 65, END_NO_DAT_NHO = 66, END_LOBBER_1 = 68, END_SWAYER_2 = 69,
                             END_SWAYER_4 = 70, END_MON_DANH_MANH = 71, END_MON_CHEM = 72, END_UPGRADE_1 = 73,
                             END_UPGRADE_2 = 74, END_UPGRADE_3 = 75, END_UPGRADE_THANH_CONG = 76,
                             END_UPGRADE_THAT_BAI = 77, END_UPGRADE_4 = 78, END_UPGRADE_5 = 79, END_TELEPORT = 80,
                             END_GUNNER_SEA_2 = 81, END_DIE_FLY = 82, END_REVICE = 83, END_GET_UP = 84, END_BUFF = 85,
                             END_SWORDMAN_1 = 86, END_THUY_QUAI_1 = 87, END_ICE_2 = 88, END_MACE_1 = 89,
                             END_NAVIGATOR_2 = 90, END_HP_MP = 91, END_MON_DIE = 92, END_EFFECT_SKILL_1 = 93,
                             END_EFFECT_SKILL_UP_LV = 94, END_EFFECT_ELITE = 95, END_SKILL_CLASS_GUNNER = 96,
                             END_SKILL_CLASS_SWORDMAN = 97, END_SAND_1 = 98, END_SAND_2 = 99, END_BIG_BOSS = 100,
                             END_CUB_BUFF = 101, END_BURR = 102, END_AGENT3_1 = 103, END_GLADE_HP_BOSS = 104,
                             END_GLADE_DAM_BOSS = 105, END_GLUTTON = 106, END_AGENT4_1 = 107, END_PARTICAL_VL = 108,
                             END_PARTICAL_DUST = 109, END_ROCK_NEW = 110, END_SUPER_BOSS = 111, END_BIG_NO_DAT = 112,
                             END_LAVA_1 = 113, END_AGENT2_1 = 114, END_EFF_BI_BE = 115, END_EFF_ICE_GOLEM = 116,
                             END_EFF_ICE_SNOW = 117, END_BIRD_1 = 118, END_FIGHTER_S1_S4 = 119, END_GUNNER_S3_LV4 = 120,
                             END_THUNDERER_1 = 121, END_SPHERE_1 = 122, END_SUPER_ATTACK = 123, END_FENCER_1_1 = 124,
                             END_FENCER_1_2 = 125, END_CATCH_OK = 126, END_CATCH_BEGIN = 127, END_CATCH_FAIL = 128,
                             END_TRU_BE = 129, END_TOWER_TRU_TREN = 130, END_TOWER_TRU_DUOI = 131, END_BEAST_1 = 132,
                             END_DONG_DAT_1 = 133, END_DONG_DAT_2 = 134, END_SWORDMAN_S1_L5 = 135,
                             END_SWORDMAN_S2_L5 = 136, END_SWORDMAN_S3_L5 = 137, END_NAVIGATOR_S1_L5 = 138,
                             END_NAVIGATOR_S2_L5 = 139, END_GUNNER_S2_L5 = 140, END_FIRE_1_L2 = 141, END_ICE_2_L2 = 142,
                             END_KICH_AN = 143, END_LINE_IN_BIG = 144, END_LINE_IN_OPEN_CHEST = 145, END_SMOKE_L2 = 146,
                             END_BEAST_L2 = 147, END_KILO_L1 = 148, END_CHOANG_SERVER = 149, END_KIET_SUC_SERVER = 150,
                             END_BEGIN_EFF_CHIEM_DAO = 151, END_KHANG_TAT_CA_SERVER = 152, END_THA_DEN = 153,
                             END_UPGRADE_6 = 154, END_UPGRADE_7 = 155, END_TU_CHOI_TU_THAN = 156,
                             END_FIRE_FULL_SET = 157, END_THA_PHAO_HOA = 158, END_LIGHTING_RED = 159,
                             END_EF_VALENTINE_RUN = 160, END_EF_VALENTINE_STAND = 161, END_EF_HEART_CUBE = 162,
                             END_EF_HEART_CUBE_FRIST = 163, END_EF_RELIC_VU_TRU = 164, END_EF_FASHION_DARK_RING = 165,
                             END_EF_FASHION_DARK_RING_2 = 166, END_GUNNER_S2_L6 = 167, END_GUNNER_S3_LV6 = 168,
                             END_FIREWORK = 169, END_SWORDMAN_XOAY_NUOC = 170, END_GONG_DAM = 171, END_DAP_DAT = 172,
                             END_RONG_TAP = 173, END_LOI_NGUC = 174, END_NAVIGATOR_S3_L6 = 175, END_DOOR = 176,
                             END_TAIXIU = 177, END_GOAL = 178, END_EVENT_CATCH = 179;

    // The overloads take from five to ten arguments, each a different number, so the count alone
    // selects one. The whole-number types convert into each other without an error, so a swapped
    // `timeRe` and `Dir` still compiles. Note that `timeRe` stands before `Dir` here but comes
    // last in the overloads with a target.
    void create(int16_t type, int8_t subtype, int x, int y, int timeRe, int8_t Dir, const Ref<MainObject>& objEff);
    // Sets neither `time` nor `timeRemove`, so both stay 0 unless the kind's begin function fills
    // them.
    void create(int16_t type, int8_t subtype, int x, int y, int8_t Dir, const Ref<MainObject>& objEff);
    void create(int16_t type, int8_t subtype, int x, int y, int8_t Dir) {
        create(type, subtype, x, y, Dir, Ref<MainObject>());
    }
    // Flies or points to a fixed place: toX and toY are set before the kind begins. Unlike the
    // overloads with a target, this one doesn't call setAngle.
    void create(int16_t type, int8_t subtype, int x, int y, int xTo, int yTo, int8_t Dir,
                const Ref<MainObject>& objEff);
    // Makes an effect with a target: the object with the number `Id` in the category `tem`. If that object is gone, the
    // effect ends at once.
    void create(int16_t type, int8_t subtype, int x, int y, int16_t Id, int8_t tem, int8_t Dir,
                const Ref<MainObject>& objEff, int timeRe);
    // Does the work for the overload above, which passes 0 as `idPotion`. The object found is kept
    // in objTo, and its place at that moment in toX and toY.
    void create(int16_t type, int8_t subtype, int x, int y, int16_t Id, int8_t tem, int16_t idPotion, int8_t Dir,
                const Ref<MainObject>& objEff, int timeRe);

    void paint(mGraphics& g) override;
    // Does nothing for types other than the four it tests for. `x` and `y` are the origin to which
    // the effect's own offsets are added.
    void paint(mGraphics& g, int x, int y) override;
    void update() override;
    void removeEff() override;
    void stopUpdateNormal() override;
    // The create overloads call this themselves, after they have filled in the fields. It needs
    // typeEffect, and whatever the kind's begin function reads must be set by then.
    void create_Effect();
    // Turns Dir into a starting angle, 180 for left and 0 for any other direction, and then starts
    // the flight. Dir must therefore be set first.
    void setInfoHutMPHP();
    // Adds `numLine` pairs of lines, which fly towards (x1000, y1000) at `vline` pixels in each tick or a little
    // faster. Each is `minline` to `maxline` - 1 pixels long. `numpoint` says how they are drawn: asLines,
    // or mostlyAsSparkles for END_BUFF.
    void create_Star_Line_In(int vline, int minline, int maxline, int numpoint, int numLine);
    // With 0 each line keeps the type it was made with. With 10 each line draws a type from 0 to 9
    // at random.
    static constexpr int asLines = 0, mostlyAsSparkles = 10;
    // `i` is an index into VecEff, while `x` and `y` are whole pixels added after the line's
    // thousandths have been divided by 1000.
    void paintLine(mGraphics& g, int i, int x, int y);
    void paintLines(mGraphics& g, int x, int y);

    int8_t typeSub = 0;
    // Both lists are made anew by begin, so no two effects share them. The elements are plain
    // Objects, which is why paintLine has to cast each one to a Line.
    Ref<mVector<Object>> VecEff, vecSubEff;
    int randomf = 0, randomf2 = 0, lengthM = 0;
    // The target, set only by the overloads that take an `Id`. It stays empty for other effects
    // and for those whose target was gone.
    Ref<MainObject> objTo;
    // Only for END_HUT_MP_HP, in which drained health or mana flies to objTo as a spark: false once the spark has
    // arrived, and only its trail is left.
    bool isUpdateNormal = true;
    Array<int> mPlayFrame;
    Array<Array<int>> mPlayFrameVip;
    int64_t time = 0;    // when the effect began
    int timeRemove = 0;  // how long it lasts; its kind decides whether in milliseconds, tenths of a second or seconds
    Array<int> mposy;
    int maxsize = 0;
    int16_t idPotion = 0;
    // Maps a tick to a frame, holding each of five frames for three ticks: index 7 gives frame 2.
    // Valid indexes are 0 to 14.
    Array<int> arrFrame{0, 0, 0, 1, 1, 1, 2, 2, 2, 3, 3, 3, 4, 4, 4};
    int tframe = 0;
    // One colour for each pair of lines, filled by create_Star_Line_In. A pair beyond its end is
    // drawn in colour 0.
    Array<int> colorpaint;
    // The row of colorStar to use. Set it before create_Star_Line_In, which picks the colours
    // once; a value outside 0 to 2 counts as 0.
    int indexColorStar = 0;
    int xline = 0, yline = 0;

    // The third colour of a row is the one that create_Star_Line_In prefers.
    static constexpr int colorStar[3][3] = {
        {0xF8E020, 0xF8B048, 0xFFFFFF}, {0x6B8000, 0xC0EE78, 0xFFFFFF}, {0x24BBFF, 0xB6E8FF, 0xFFFFFF}};

private:
    // The common first step of the create overloads. It doesn't reset f, isStop, the times or the
    // target, so it expects a fresh object and not one that has already ended.
    void begin(int16_t type, int8_t subtype, int x, int y, int8_t Dir, const Ref<MainObject>& objEff);
};
