#pragma once
#include <cstdint>
#include <string>

#include "platform/handles.h"

// One of the deeds of the day.
class InfoArchi : public Object {
public:
    // Values of typeReward: the deed is locked, is not done yet, is done, or its reward has been claimed.
    static constexpr int8_t REWARD_OFF = -1, REWARD_DOING = 0, REWARD_READY = 1, REWARD_GOT = 2;

    void create() {}
    void create(const std::string& name, const std::string& info, int valueCur, int valueMax, int16_t idIcon,
                int8_t typeReward);

    std::string name, info;
    int valueCur = 0, valueMax = 0;
    // How far the description scrolls when it doesn't fit, in pixels; 0 or less when it fits.
    int maxLechInfo = 0;
    int16_t idIcon = 0;
    int8_t typeReward = REWARD_OFF;
};
