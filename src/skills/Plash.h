#pragma once
#include "platform/MyHashTable.h"

class DataInputStream;
class MainObject;
class MainSkill;
class Object_Effect_Skill;
class Plashdata;

// One cast of a skill. The cast follows a timeline: a list of the caster's postures, with one step for each tick. At a
// certain step the skill itself begins.
class Plash : public Object {
public:
    // The numbers of the timelines. Many names begin with the caster: FIG is a fighter, CHF a chef, GUN a gunner, MON a
    // monster.
    static constexpr int16_t FIG_SUNGLIENTHANH = 0, FIG_SUNGLUC = 1, CHF_DATHUONG = 2, SWORDMAN_BIENHINH = 3,
                             GUN_BAN2VIEN = 4, GUN_BANTUONGOT = 5, NAVIGATOR_BUNGMERANG = 6, NAVIGATOR_SET = 7,
                             NAVIGATOR_LOCXOAY = 8, CHF_DACHIEULUA = 9, CHF_DAGIO = 10, FIG_TRAI_PHAI_CHAN = 11,
                             CHF_CHAN_CHAY = 12, SWORDMAN_CHEM_CHAY_L2 = 13, NAVIGATOR_DANH_CHAY = 14,
                             GUN_BAN_CHAY = 15, FIG_DA_CHE = 16, SWORDMAN_CHEM_GIO = 17, GUN_BUA_TA = 18,
                             FIG_DAM_2_CAI = 19, FIG_DAM_2_TAY = 20, FIG_DAM_2_CAI_DAM_2_TAY = 21,
                             FIG_BAY_DAM_2_CAI = 22, FIG_BAY_DAM_2_CAI_DAM_2_TAY = 23, SWORDMAN_CHEM_2_CAI = 24,
                             SWORDMAN_BAY_CHEM_2_CAI = 25, SWORDMAN_CHEM_ALPHA = 26, SWORDMAN_CHEM_LUOT_QUA = 27,
                             NAVIGATOR_BONGBONG_SET = 28, FIG_DAM_2_TAY_LV2 = 29, SWORDMAN_CHEM_CHAY_L1 = 30,
                             BUFF_0 = 31, NAVIGATOR_BUNGMERANG_2 = 32, GUN_BANTUONGOT_2 = 33, GUN_BANPHAOHOA = 34,
                             SPE_STRETCH_1 = 35, MON_DAM_1_CAI = 36, MON_PHONG_1_DAO = 37, MON_BAN_1_CAI = 38,
                             MON_DANH_SUNG_1_CAI = 39, MACE_DANH_DA_MUC_TIEU = 40, MON_TAY_1_TRAI_DA = 41,
                             MON_TAY_1_PHAI_TRAI = 42, MON_CHAN_2_CAI_TAY_TRAI = 43, FIG_SKILL_1_FINAL = 44,
                             FIG_SKILL_2_FINAL = 45, FIG_SKILL_3_FINAL = 46, SWORDMAN_SKILL_1_FINAL = 47,
                             SWORDMAN_SKILL_2_FINAL = 48, AXEMAN_CHEM_CAI = 49, AXEMAN_CHEM_NGANG = 50, CADET_1 = 51,
                             CADET_2 = 52, MON_BAN_SUNG_TRUONG = 53, TAMER_1 = 54, TAMER_2 = 55, JUGGLER_1 = 56,
                             JUGGLER_2 = 57, ACROBAT_1 = 58, ACROBAT_2 = 59, CATPAIR_1 = 60, CATPAIR_2 = 61,
                             CATPAIR_3 = 62, CLAWMAN_1 = 63, CLAWMAN_2 = 64, SHIELDMAN_1 = 65, SHIELDMAN_2 = 66,
                             TONFA_1 = 67, TONFA_2 = 68, WARLORD_1 = 69, WARLORD_3 = 70, OCTOPUS_2 = 71, SPITTER_1 = 72,
                             SPITTER_2 = 73, FINMAN_1 = 74, FINMAN_2 = 75, SAWFISH_1 = 76, SAWFISH_2 = 77,
                             SAWFISH_3 = 78, SWORDMAN_XOAY_KIEM = 79, SWORDMAN_XOAY_KIEM_2 = 80,
                             SWORDMAN_XOAY_KIEM_3 = 81, STOMP_1 = 82, STOMP_2 = 83, RINGS_1 = 84, RINGS_2 = 85,
                             NO_NANG_LUONG = 86, MON_CHAY_THANG = 87, CHF_SKILL_1_FINAL = 88, CHF_SKILL_2_FINAL = 89,
                             GUN_SKILL_1_FINAL = 90, GUN_SKILL_2_FINAL = 91, MON_NEM_BOOM = 92,
                             MON_DANH_TAY_TRAI_PHAI_MANH = 93, MON_DANH_TAY_PHAI_DA_MANH = 94, MON_DA_TAY_MANH = 95,
                             MON_CHEM_2_CAI = 96, MON_CHEM_3_CAI = 97, FIG_SEA_LV1 = 98, FIG_SEA_LV2 = 99,
                             FIG_SEA_LV3 = 100, SWORDMAN_SEA_LV1 = 101, SWORDMAN_SEA_LV2 = 102, SWORDMAN_SEA_LV3 = 103,
                             CHF_SEA_LV1 = 104, CHF_SEA_LV2 = 105, CHF_SEA_LV3 = 106, NAVIGATOR_SEA_LV2 = 107,
                             NAVIGATOR_SEA_LV3 = 108, GUN_SEA_LV2 = 109, GUN_SEA_LV3 = 110, FIRE_1 = 111, FIRE_2 = 112,
                             ICE_1 = 113, ICE_2 = 114, SMOKE_1 = 115, SMOKE_2 = 116, MON_SMOKE_1 = 117,
                             MON_SMOKE_2 = 118, MON_CHEM_2_CAI_NEW = 119, MON_DANH_SUNG_DA = 120,
                             SWORDMAN_CHEM_2_CAI_XA = 121, FIG_S1_L3_SHORT = 122, SWORDMAN_S1_L3_SHORT = 123,
                             CHF_S1_L3_SHORT = 124, NAVIGATOR_S1_L3_SHORT = 125, GUN_S1_L3_SHORT = 126,
                             FIG_SKILL_2_FINAL_SHORT = 127, SWORDMAN_SKILL_2_FINAL_SHORT = 128,
                             CHF_SKILL_2_FINAL_SHORT = 129, NAVIGATOR_BUNGMERANG_SHORT = 130, BUFF_2 = 131,
                             BUFF_2_END = 132, EFF_GET_MONEY = 133, CHF_DACHIEULUA_LV3 = 134,
                             NAVIGATOR_BONGBONG_SET_LV3 = 135, MON_LEAPER = 136, MON_AGENT5_1 = 137, SAND_1 = 138,
                             SAND_2 = 139, ARCHER = 140, BURR = 141, GLUTTON_1 = 142, GLUTTON_2 = 143, GLUTTON_3 = 144,
                             GLUTTON_4 = 145, AGENT3_1 = 146, AGENT3_2 = 147, PAINTER = 148, MOLE_1 = 149,
                             MON_FIRE = 150, SET_1 = 151, SET_2 = 152, NHAM_THACH_1 = 153, AGENT1_1 = 154,
                             AGENT1_2 = 155, SPIKER_1 = 156, SPIKER_2 = 157, AGENT2_2 = 158, AGENT2_1 = 159,
                             AGENT0_1 = 160, BIRD_1 = 161, FIG_S1_LV4 = 162, THUNDERER_1 = 163, THUNDERER_2 = 164,
                             THUNDERER_3 = 165, SPHERE_1 = 166, SPHERE_2 = 167, FENCER_1 = 168, FENCER_2 = 169,
                             SWAMPER_1 = 170, SWAMPER_2 = 171, LANCER_1 = 172, LANCER_2 = 173, LINHTROI_1 = 174,
                             TRU_1 = 175, BEAST_1 = 176, DONG_DAT_1 = 177, DONG_DAT_2 = 178, FIG_S3_L5 = 179,
                             CHF_S2_L5 = 180, GUN_S1_L5 = 181, FIRE_1_L2 = 182, RELIC_AGENT3_L2 = 183,
                             RELIC_KILO_L1 = 184, RELIC_DAO_L1 = 185, THA_DEN = 186, THA_PHAO_HOA = 187,
                             HEART_CUBE = 188, FIGHTER_S1_L6 = 189, SWORDMAN_S2_L6 = 190, GOAL = 191,
                             FIRE_EXPLORE = 194;
    // Values of isNextf.
    static constexpr int8_t NEXT_NORMAL = 0;  // the timeline runs once
    static constexpr int8_t NEXT_STOP = 1;    // the timeline stands still
    static constexpr int8_t NEXT_AGAIN = 2;   // the timeline begins again and again, until timeEndPlash has passed

    // Makes no cast, only an object that can look timelines up.
    void create() {}
    // Makes a cast by `obj`, who turns to the first target.
    void create(const Ref<MainSkill>& skill, const Ref<MainObject>& obj,
                const Ref<mVector<Object_Effect_Skill>>& targets);
    // Makes a cast by `obj`, who does not turn. `isShow`: he is a figure of the login screens.
    void create(const Ref<MainSkill>& skill, const Ref<MainObject>& obj,
                const Ref<mVector<Object_Effect_Skill>>& targets, bool isShow);

    // Returns the number of the timeline for a skill whose effect is `type`. Also sets the step at which the skill
    // itself begins.
    int16_t getTypePlash(int16_t type);
    // Returns the postures of the timeline with this number. If they are unknown, asks the server for them, and returns
    // the same default postures for every timeline.
    Ref<Plashdata> getPlashData(int16_t index);
    // Moves the cast on by one step. Returns the caster's posture, or -1 when the cast is over.
    int update();
    // Returns whether the skill itself has begun.
    bool hasAddedEffect() const;
    // Reads the postures of a timeline, which the server has sent.
    static void readDataPlash(const Ref<DataInputStream>& iss);

    // The postures of all known timelines, by the timeline's number.
    inline static ofRun<Made<MyHashTable<Plashdata>>> hashPlash;

    Ref<MainSkill> skill;
    Ref<Plashdata> plashdata;  // the postures
    int16_t typePlash = 0;     // the number of the timeline
    // With NEXT_AGAIN: about how many seconds the cast lasts.
    // With a special skill (BUFF_SPEC): how many milliseconds the cast lasts at least.
    int16_t timeEndPlash = 0;
    int f = 0;                                 // the present step of the timeline
    int removef = 0;                           // how many steps the timeline has
    int fAddEff = 0;                           // the step at which the skill itself begins
    Ref<mVector<Object_Effect_Skill>> vecObj;  // the targets
    Weak<MainObject> objFire;                  // the caster
    bool isShow = false;                       // the caster is a figure of the login screens
    int8_t isNextf = NEXT_NORMAL;
    int64_t timebeginSkill = 0;

private:
    void setCast(const Ref<MainSkill>& skill, const Ref<MainObject>& obj,
                 const Ref<mVector<Object_Effect_Skill>>& targets);
};
