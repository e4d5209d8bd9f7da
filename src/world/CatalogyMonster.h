#pragma once
#include "platform/handles.h"
#include "platform/myReader.h"

class DataInputStream;

// What all monsters of one kind have in common. Until the server has sent a kind, a placeholder is used for it.
class CatalogyMonster : public Object {
public:
    static constexpr int8_t MON_NOR = 0, MON_HUMAN = 1;

    void create(int id) { idCat = id; }
    void create(int id, int lv, int maxHp, int8_t typeMove, const std::string& name, int8_t ishuman, int16_t hOne,
                int8_t typeMonster);

    // Reads the table of all kinds from `iss`. If `iss` is empty, the server is asked for the table.
    static void LoadDataMon(const Ref<DataInputStream>& iss, bool isSave);
    static void LoadDataMonTemplate(const Ref<DataInputStream>& iss);

    int idCat = 0;
    int lv = 0;
    int maxHp = 0;
    int8_t typeMove = 0;
    int8_t isHumanPart = MON_NOR;
    int8_t typeMonster = 0;
    int16_t head = 0, hair = 0;
    int16_t hOne = 0;
    int16_t idIcon = 0;
    Array<int16_t> mWearing;
    std::string name;
    bool isTemplate = false;  // false for a placeholder
    int64_t timeRequest = 0;
};
