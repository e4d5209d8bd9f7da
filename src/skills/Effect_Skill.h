#pragma once
#include "effects/MainEffect.h"

class MainSkill;
struct SkillKind;

// One use of a skill, from the cast to the hits: a punch that flies, a storm, a monster's spell.
class Effect_Skill : public MainEffect {
public:
    static constexpr int EFF_NORMAL = 0;
    static constexpr int EFF_DAN_FOCUS = -1;
    // Only deals its hits and shows their numbers, in place of a cast that was cut short.
    static constexpr int EFF_UNSEEN = -2;
    // The attacks of the classes: S1 to S3 on land, SEA at sea, each in ever stronger versions from L1 on.
    static constexpr int EFF_FIGHTER_S1_L1 = 21, EFF_FIGHTER_S1_L2 = 33, EFF_FIGHTER_S1_L3 = 83,
                         EFF_FIGHTER_S1_L4 = 180, EFF_FIGHTER_S1_L5 = 212, EFF_FIGHTER_S1_L6 = 271,
                         EFF_FIGHTER_S1_L7 = 271;
    static constexpr int EFF_FIGHTER_S2_L1 = 34, EFF_FIGHTER_S2_L2 = 35, EFF_FIGHTER_S2_L3 = 84,
                         EFF_FIGHTER_S2_L4 = 181, EFF_FIGHTER_S2_L5 = 213, EFF_FIGHTER_S2_L6 = 272,
                         EFF_FIGHTER_S2_L7 = 272;
    static constexpr int EFF_FIGHTER_S3_L1 = 1, EFF_FIGHTER_S3_L2 = 37, EFF_FIGHTER_S3_L3 = 85, EFF_FIGHTER_S3_L4 = 182,
                         EFF_FIGHTER_S3_L5 = 214, EFF_FIGHTER_S3_L6 = 273, EFF_FIGHTER_S3_L7 = 273;
    static constexpr int EFF_FIGHTER_SEA_L1 = 133, EFF_FIGHTER_SEA_L2 = 134, EFF_FIGHTER_SEA_L3 = 135;
    static constexpr int EFF_SWORDMAN_S1_L1 = 38, EFF_SWORDMAN_S1_L2 = 15, EFF_SWORDMAN_S1_L3 = 86,
                         EFF_SWORDMAN_S1_L4 = 183, EFF_SWORDMAN_S1_L5 = 215, EFF_SWORDMAN_S1_L6 = 281,
                         EFF_SWORDMAN_S1_L7 = 281;
    static constexpr int EFF_SWORDMAN_S2_L1 = 41, EFF_SWORDMAN_S2_L2 = 29, EFF_SWORDMAN_S2_L3 = 87,
                         EFF_SWORDMAN_S2_L4 = 184, EFF_SWORDMAN_S2_L5 = 216, EFF_SWORDMAN_S2_L6 = 282,
                         EFF_SWORDMAN_S2_L7 = 282;
    static constexpr int EFF_SWORDMAN_S3_L1 = 121, EFF_SWORDMAN_S3_L2 = 122, EFF_SWORDMAN_S3_L3 = 123,
                         EFF_SWORDMAN_S3_L4 = 185, EFF_SWORDMAN_S3_L5 = 217, EFF_SWORDMAN_S3_L6 = 283,
                         EFF_SWORDMAN_S3_L7 = 283;
    static constexpr int EFF_SWORDMAN_SEA_L1 = 42, EFF_SWORDMAN_SEA_L2 = 43, EFF_SWORDMAN_SEA_L3 = 19;
    static constexpr int EFF_CHEF_S1_L1 = 14, EFF_CHEF_S1_L2 = 44, EFF_CHEF_S1_L3 = 124, EFF_CHEF_S1_L4 = 186,
                         EFF_CHEF_S1_L5 = 218, EFF_CHEF_S1_L6 = 291, EFF_CHEF_S1_L7 = 291;
    static constexpr int EFF_CHEF_S2_L1 = 47, EFF_CHEF_S2_L2 = 48, EFF_CHEF_S2_L3 = 125, EFF_CHEF_S2_L4 = 187,
                         EFF_CHEF_S2_L5 = 219, EFF_CHEF_S2_L6 = 292, EFF_CHEF_S2_L7 = 292;
    static constexpr int EFF_CHEF_S3_L1 = 49, EFF_CHEF_S3_L2 = 50, EFF_CHEF_S3_L3 = 12, EFF_CHEF_S3_L4 = 188,
                         EFF_CHEF_S3_L5 = 220, EFF_CHEF_S3_L6 = 293, EFF_CHEF_S3_L7 = 293;
    static constexpr int EFF_CHEF_SEA_L1 = 136, EFF_CHEF_SEA_L2 = 137, EFF_CHEF_SEA_L3 = 138;
    static constexpr int EFF_NAVIGATOR_S1_L1 = 16, EFF_NAVIGATOR_S1_L2 = 51, EFF_NAVIGATOR_S1_L3 = 52,
                         EFF_NAVIGATOR_S1_L4 = 189, EFF_NAVIGATOR_S1_L5 = 221, EFF_NAVIGATOR_S1_L6 = 311,
                         EFF_NAVIGATOR_S1_L7 = 511;
    static constexpr int EFF_NAVIGATOR_S2_L1 = 9, EFF_NAVIGATOR_S2_L2 = 53, EFF_NAVIGATOR_S2_L3 = 63,
                         EFF_NAVIGATOR_S2_L4 = 190, EFF_NAVIGATOR_S2_L5 = 222, EFF_NAVIGATOR_S2_L6 = 312,
                         EFF_NAVIGATOR_S2_L7 = 512;
    static constexpr int EFF_NAVIGATOR_S3_L1 = 31, EFF_NAVIGATOR_S3_L2 = 55, EFF_NAVIGATOR_S3_L3 = 56,
                         EFF_NAVIGATOR_S3_L4 = 191, EFF_NAVIGATOR_S3_L5 = 223, EFF_NAVIGATOR_S3_L6 = 313,
                         EFF_NAVIGATOR_S3_L7 = 513;
    static constexpr int EFF_NAVIGATOR_SEA_L1 = 11, EFF_NAVIGATOR_SEA_L2 = 139, EFF_NAVIGATOR_SEA_L3 = 140,
                         EFF_NAVIGATOR_SEA_L4 = 540;
    static constexpr int EFF_GUNNER_S1_L1 = 57, EFF_GUNNER_S1_L2 = 58, EFF_GUNNER_S1_L3 = 126, EFF_GUNNER_S1_L4 = 192,
                         EFF_GUNNER_S1_L5 = 224, EFF_GUNNER_S1_L6 = 301, EFF_GUNNER_S1_L7 = 301;
    static constexpr int EFF_GUNNER_S2_L1 = 64, EFF_GUNNER_S2_L2 = 66, EFF_GUNNER_S2_L3 = 127, EFF_GUNNER_S2_L4 = 193,
                         EFF_GUNNER_S2_L5 = 225, EFF_GUNNER_S2_L6 = 302, EFF_GUNNER_S2_L7 = 302;
    static constexpr int EFF_GUNNER_S3_L1 = 67, EFF_GUNNER_S3_L2 = 68, EFF_GUNNER_S3_L3 = 69, EFF_GUNNER_S3_L4 = 194,
                         EFF_GUNNER_S3_L5 = 226, EFF_GUNNER_S3_L6 = 303, EFF_GUNNER_S3_L7 = 303;
    static constexpr int EFF_GUNNER_SEA_L1 = 7, EFF_GUNNER_SEA_L2 = 141, EFF_GUNNER_SEA_L3 = 142;
    static constexpr int EFF_FIGHTER_S1_L3_OLD = 156, EFF_SWORDMAN_S1_L3_OLD = 157, EFF_CHEF_S1_L3_OLD = 158,
                         EFF_GUNNER_S1_L3_OLD = 159, EFF_FIGHTER_S2_L3_OLD = 160, EFF_SWORDMAN_S2_L3_SHORT_OLD = 161,
                         EFF_CHEF_S2_L3_OLD = 162, EFF_NAVIGATOR_S2_L3_OLD = 163;
    static constexpr int EFF_SWORDMAN_1 = 154, EFF_DASHCUT_2 = 155;
    static constexpr int EFF_GET_MONEY = 17, EFF_BUFF = 46, EFF_BUFF_2 = 165, EFF_END_BUFF_2 = 166;
    static constexpr int EFF_FIRE_1 = 2, EFF_FIRE_2 = 3, EFF_ICE_1 = 4, EFF_ICE_2 = 5, EFF_SMOKE_1 = 6,
                         EFF_SMOKE_2 = 10, EFF_SAND_1 = 25, EFF_SAND_2 = 26;
    static constexpr int EFF_FIRE_1_L2 = 228, EFF_FIRE_2_L2 = 229, EFF_ICE_1_L2 = 230, EFF_ICE_2_L2 = 231,
                         EFF_SMOKE_1_L2 = 232, EFF_SMOKE_2_L2 = 234, EFF_SAND_1_L2 = 235, EFF_SAND_2_L2 = 236;
    static constexpr int EFF_FIRE_1_L2_SUPER_1 = 259, EFF_FIRE_1_L2_SUPER_2 = 260, EFF_FIRE_1_L2_SUPER_3 = 261,
                         EFF_FIRE_2_L2_SUPER_1 = 262, EFF_FIRE_2_L2_SUPER_2 = 263, EFF_FIRE_2_L2_SUPER_3 = 264;
    static constexpr int EFF_SET_1 = 169, EFF_SET_2 = 170, EFF_NHAM_THACH_1 = 171, EFF_NHAM_THACH_2 = 172,
                         EFF_BIRD_1 = 179, EFF_BEAST_1 = 209, EFF_DONG_DAT_1 = 210, EFF_DONG_DAT_2 = 211;
    static constexpr int EFF_SET_1_L2 = 237, EFF_SET_2_L2 = 238, EFF_NHAM_THACH_1_L2 = 239, EFF_NHAM_THACH_2_L2 = 240,
                         EFF_BIRD_1_L2 = 241, EFF_BEAST_1_L2 = 242, EFF_DONG_DAT_1_L2 = 243, EFF_DONG_DAT_2_L2 = 244;
    static constexpr int EFF_STRETCH_1 = 164, EFF_STRETCH_1_L2 = 227;
    static constexpr int EFF_BLACK_HOLE_1 = 400, EFF_BLACK_HOLE_2 = 401, EFF_BLACK_HOLE_1_LV5 = 402,
                         EFF_BLACK_HOLE_2_LV5 = 403;
    static constexpr int EFF_RELIC_HO_DEN_VU_TRU = 10028, EFF_RELIC_HO_DEN_VU_TRU_3 = 10030;
    static constexpr int EFF_DAO_1 = 245, EFF_SAP_1 = 246, EFF_SAP_2 = 247, EFF_KILO_1 = 248, EFF_DAO_2 = 249;
    static constexpr int EFF_DAO_1_L2 = 251, EFF_DAO_2_L2 = 252, EFF_SAP_1_L2 = 253, EFF_SAP_2_L2 = 254,
                         EFF_KILO_1_L2 = 255;
    static constexpr int EFF_THA_DEN = 256, EFF_THA_PHAO_HOA = 257, EFF_SNOW_DOWN = 258, EFF_HEART_CUBE = 265;
    static constexpr int EFF_BLADES = 266, EFF_PIERCE = 267, EFF_DOOR = 268, EFF_DOOR_L2 = 269, EFF_FLURRY = 270;
    static constexpr int EFF_XA_PHONG = 274, EFF_XA_PHONG_L2 = 275, EFF_SOI = 276, EFF_SOI_L2 = 277, EFF_HUOU = 278,
                         EFF_HUOU_L2 = 279, EFF_GOAL = 280;
    static constexpr int EFF_THUNDER_FALLS_1 = 1998, EFF_THUNDER_FALLS_2 = 1999, EFF_FIRE_EXPLORE = 2000;
    static constexpr int EFF_MON_1 = 30, EFF_MON_2 = 71, EFF_MON_3 = 72, EFF_MON_4 = 73, EFF_MON_5 = 74, EFF_MON_6 = 75,
                         EFF_MON_7 = 78, EFF_MON_8 = 79, EFF_MON_9 = 80, EFF_MON_10 = 81, EFF_MON_11 = 82,
                         EFF_MON_12 = 92;
    static constexpr int EFF_MON_13 = 128, EFF_MON_14 = 129, EFF_MON_15 = 130, EFF_MON_16 = 131, EFF_MON_17 = 132,
                         EFF_MON_18 = 143, EFF_MON_19 = 144, EFF_MON_20 = 145, EFF_MON_21 = 146, EFF_MON_22 = 147,
                         EFF_MON_23 = 148, EFF_MON_24 = 149, EFF_MON_25 = 150, EFF_MON_26 = 151, EFF_MON_27 = 152,
                         EFF_MON_28 = 153, EFF_MON_29 = 62;
    static constexpr int EFF_MACE_1 = 76, EFF_MACE_2 = 77, EFF_AXEMAN_1 = 88, EFF_AXEMAN_2 = 89, EFF_CADET_1 = 90,
                         EFF_CADET_2 = 91, EFF_TAMER_1 = 93, EFF_TAMER_2 = 94, EFF_JUGGLER_1 = 95, EFF_JUGGLER_2 = 96,
                         EFF_ACROBAT_1 = 97, EFF_ACROBAT_2 = 98;
    static constexpr int EFF_CATPAIR_1 = 99, EFF_CATPAIR_2 = 100, EFF_CATPAIR_3 = 101, EFF_RINGMAN_1 = 102,
                         EFF_CLAWMAN_1 = 103, EFF_CLAWMAN_2 = 104, EFF_SHIELDMAN_1 = 105, EFF_SHIELDMAN_2 = 106,
                         EFF_TONFA_1 = 107, EFF_TONFA_2 = 108;
    static constexpr int EFF_WARLORD_1 = 109, EFF_WARLORD_2 = 110, EFF_WARLORD_3 = 111, EFF_OCTOPUS_1 = 112,
                         EFF_OCTOPUS_2 = 113, EFF_SPITTER_1 = 114, EFF_SPITTER_2 = 115, EFF_FINMAN_1 = 116,
                         EFF_FINMAN_2 = 117, EFF_SAWFISH_1 = 118, EFF_SAWFISH_2 = 119, EFF_SAWFISH_3 = 120;
    static constexpr int EFF_MON_SMOKE_1 = 13, EFF_MON_SMOKE_2 = 18, EFF_MON_LEAPER = 20, EFF_MON_LEAPER_2 = 22,
                         EFF_MON_AGENT5 = 23, EFF_MON_AGENT5_2 = 24, EFF_MON_ARCHER = 27, EFF_MON_BURR = 28,
                         EFF_AGENT5_1 = 233;
    static constexpr int EFF_GLUTTON_1 = 32, EFF_GLUTTON_2 = 36, EFF_GLUTTON_3 = 39, EFF_GLUTTON_4 = 40,
                         EFF_AGENT3_1 = 45, EFF_AGENT3_2 = 54, EFF_PAINTER_1 = 59, EFF_PAINTER_2 = 60, EFF_HARE = 61,
                         EFF_AGENT4_1 = 65, EFF_AGENT4_2 = 70;
    static constexpr int EFF_MOLE_1 = 167, EFF_AGENT1_1 = 168, EFF_AGENT1_2 = 173, EFF_SPIKER_1 = 174,
                         EFF_SPIKER_2 = 175, EFF_AGENT2_1 = 176, EFF_AGENT2_2 = 177, EFF_AGENT0_1 = 178;
    static constexpr int EFF_THUNDERER_1 = 195, EFF_THUNDERER_2 = 196, EFF_THUNDERER_3 = 197, EFF_SPHERE_1 = 198,
                         EFF_SPHERE_2 = 199, EFF_FENCER_1 = 200, EFF_FENCER_2 = 201, EFF_SWAMPER_1 = 202,
                         EFF_SWAMPER_2 = 203, EFF_LANCER_1 = 204, EFF_LANCER_2 = 205, EFF_LINH_TROI_1 = 206,
                         EFF_LINH_TROI_2 = 207, EFF_TRU_1 = 208;
    static constexpr int EFF_TRU_2_LAN = 250;
    static constexpr int EFF_STOMP_1 = 10001, EFF_STOMP_2 = 10002, EFF_RINGS_1 = 10003, EFF_RINGS_2 = 10004,
                         EFF_NO_NANG_LUONG_1 = 10005, EFF_NO_NANG_LUONG_2 = 10006, EFF_NO_NANG_LUONG_3 = 10007,
                         EFF_NO_THEO_HUONG_1 = 10008, EFF_NO_THEO_HUONG_2 = 10009, EFF_LOBBER_1 = 10010,
                         EFF_LOBBER_2 = 10011, EFF_LOBBER_3 = 10012, EFF_SWAYER_1 = 10013, EFF_SWAYER_2 = 10014,
                         EFF_SWAYER_3 = 10015, EFF_SWAYER_4 = 10016;
    static constexpr int EFF_MONSTER_HUT_MAU = 10017, EFF_MONSTER_CHAY_THANG_1 = 10018,
                         EFF_MONSTER_CHAY_THANG_2 = 10019, EFF_MONSTER_GIAP_GAI = 10020, EFF_MONSTER_HUT_MANA = 10021,
                         EFF_MONSTER_DANH_TRON_1 = 10022, EFF_MONSTER_DANH_TRON_2 = 10023,
                         EFF_MONSTER_NEM_BOOM_1 = 10024, EFF_MONSTER_NEM_BOOM_2 = 10025,
                         EFF_MONSTER_KHONG_DANH_1 = 10026, EFF_MONSTER_KHONG_DANH_2 = 10027;
    // What else a hit does (Object_Effect_Skill::mEffTypePlus). In this order: it is critical, pierces armour, is
    // reflected, drains health, drains mana, is absorbed by a shield.
    static constexpr int EFF_SPEC_CRI = 1010, EFF_SPEC_GIAP = 1013, EFF_SPEC_PHAN = 1014, EFF_SPEC_HUT_HP = 1021,
                         EFF_SPEC_HUT_MP = 1022, EFF_SPEC_HAP_THU = 1058;

    // Makes a skill that is cast at the places in `vec`.
    void create(const Ref<MainSkill>& skill, const Ref<MainObject>& objEffFire, int x, int y,
                const Ref<mVector<Point_Focus>>& vec);
    // Makes a skill that the caster casts on himself.
    void create(const Ref<MainSkill>& skill, const Ref<MainObject>& objEffFire);
    void create() { makeLists(); }
    // Makes a skill that is cast on targets, from the caster or from a given point.
    void create(int typeKill, int subtype, const Ref<MainObject>& objEffFire,
                const Ref<mVector<Object_Effect_Skill>>& vec);
    void create(int typeKill, int subtype, const Ref<MainObject>& objEffFire,
                const Ref<mVector<Object_Effect_Skill>>& vec, int x, int y);

    using MainEffect::paint;
    void paint(mGraphics& g) override;
    bool CreateEffectSkill() override;
    void update() override;
    void replaceHP(const Ref<mVector<Object_Effect_Skill>>& vec) override;
    void removeEff() override;
    void stopUpdateNormal() override { removeEff(); }

    // --- What the hits do ---

    // Returns the first target that is still there, or an empty handle.
    static Ref<MainObject> firstTarget(const Ref<mVector<Object_Effect_Skill>>& vec);
    // Returns whether the results of at least one hit are known.
    static bool hasResults(const Ref<mVector<Object_Effect_Skill>>& vec);
    // Lowers the targets' hit points, and takes hits on missing targets out of the list. With `isAdd` it also shows the
    // damage, and targets without hit points die.
    static void setHP_New(const Ref<mVector<Object_Effect_Skill>>& vec, const Ref<MainObject>& objFire, bool isAdd);
    // Shows the damage and the further effects of all hits. Targets that have no hit points left die.
    void AddNumAndEffPlus(const Ref<mVector<Object_Effect_Skill>>& vec);
    // Shows the further effects of a hit, and returns whether it was critical.
    static bool setAddEffPlus(const Ref<Object_Effect_Skill>& objEff, const Ref<MainObject>& obj,
                              const Ref<MainObject>& objFire, const Ref<MainObject>& OBJMainEff);
    // If a shield absorbs the hit, shows a burst at the target and returns the index of EFF_SPEC_HAP_THU in
    // mEffTypePlus. Otherwise returns -1.
    static int HasHapThuEffPlus(const Ref<Object_Effect_Skill>& objEff, const Ref<MainObject>& obj,
                                const Ref<MainObject>& objFire, const Ref<MainObject>& OBJMainEff);

    // --- What many kinds share ---

    void addSound(int idS);
    void addSoundBuff();
    void addSoundBuffShort();
    // With a chance of one in `ran`, shakes the screen for `min` to `max` - 1 repaints. If `isPlayer` is true, only
    // skills of the player's hero do so.
    void addVir(int ran, int min, int max, bool isPlayer);
    // Returns whether the caster (`type` 1), the target (2) or at least one of them (3) is missing or has left the map.
    bool checkNullObject(int type);
    void sendMove(int x, int xto, int y, int yto);  // moves the caster from (x, y) to (xto, yto)
    void addPoint(int x, int y);                    // adds a particle to VecEff

    // Where EFF_AGENT1_1 is drawn while its caster looks left. A row for every two ticks: an unused number, x, y.
    static constexpr int Agent1[6][3] = {{3, -15, -35}, {4, -25, -32}, {5, -25, -27},
                                         {0, -30, -20}, {1, -30, -20}, {2, -30, -20}};
    int subType = 0;
    int indexObjBefire = 0;        // mostly the index of the next target
    int xArchor = 0, yArchor = 0;  // another place, mostly where the caster stood at first
    // Tables of a few skills. A row of `plusxy` is an offset {x, y}. A row of `mframeSuper` is a step of an animation.
    // What its numbers mean depends on the skill.
    Array<Array<int>> plusxy, mframeSuper;
    int fPlayFrameSuper = 0;  // the tick in which a bullet hits
    Array<Ref<FrameImage>> mImgframe;
    bool isAddSound = false;        // the skill may be heard
    Ref<MainObject> objBeFireMain;  // the first target
    // The skill's particles and shots: Point_Focus for those that fly to a place, Point for others.
    Ref<mVector<Object>> VecEff, VecSubEff;
    Ref<mVector<Point_Focus>> vecPos;  // the places at which the skill is cast
    Array<int> xLech, yLech;           // where the bolts of a storm strike, counted from the target
    // How far to the right the lights of EFF_RELIC_HO_DEN_VU_TRU start, in pixels.
    static constexpr int16_t posSmock[7] = {0, 50, 75, 100, 20, 110, 30};
    int x1000 = 0, y1000 = 0;  // a second place that many skills keep, mostly in pixels
    int size1 = 0;             // how many drops the rain of EFF_HUOU has
    int gocT_Arc = 0;          // the direction in which the light of EFF_DAN_FOCUS flies, in degrees
    static constexpr int radian[12] = {0, 30, 60, 90, 120, 150, 180, 210, 240, 270, 300, 330};  // degrees
    int CR = 15;        // the radius of a dark ring
    int disHard = 0;    // how many times spreading magma has erupted
    int giatocFly = 0;  // how many pixels the target rises in the next tick

private:
    void makeLists();
    void aim();
    bool isTooCostlyToDraw() const;
    void shoveNearTargets();
    void applyResults();

    const SkillKind* kind = nullptr;
    // The skill came with the results of its hits, and the targets' hit points have not been lowered yet.
    bool hasResultsToApply = false;
};
