#pragma once
#include <array>

#include "platform/handles.h"

class DataInputStream;

// What an upgrade from one level costs.
class MainDataUpgrade : public Object {
public:
    // The whole table; without data it is asked for.
    static void LoadDataUpgrade(const Ref<DataInputStream>& iss, bool isSave);

    // Material, how many, and the colour of the equipment that needs it; -1 for any.
    Array<std::array<int16_t, 3>> mMaterial;
    int peso = 0;
    int peso_white_green = 0;
    int16_t ruby = 0;
    int16_t per = 0;
    int16_t perAtt = 0;
    int8_t lv = 0;
    int8_t preLv = 0;
};
