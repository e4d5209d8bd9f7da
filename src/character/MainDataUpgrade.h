#pragma once
#include <array>

#include "platform/handles.h"

class DataInputStream;

// What it takes to upgrade an item from one level to the next.
class MainDataUpgrade : public Object {
public:
    // Reads the table of all levels from `iss`; if that is empty, asks the server for the table.
    static void LoadDataUpgrade(const Ref<DataInputStream>& iss, bool isSave);

    // For each material: its id, how many are needed, and the colour of the items that need it (-1 for any).
    Array<std::array<int16_t, 3>> mMaterial;
    // The fields from here on are read but not used.
    int peso = 0;
    int peso_white_green = 0;
    int16_t ruby = 0;
    int16_t per = 0;
    int16_t perAtt = 0;
    int8_t lv = 0;
    int8_t preLv = 0;
};
