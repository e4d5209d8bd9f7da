#pragma once
#include "social/MainClan.h"

// A crew: a master and the disciples. It has the same fields as a clan, and also points.
class MainSudo : public MainClan {
public:
    using MainClan::create;
    void create(int16_t ID, int8_t levelInClan) { create(ID, -1, levelInClan); }

    std::string diemSudo;
};
