#pragma once
#include "world/MainObject.h"

// Walks to the great boss and fights it.
class AutoSuperBoss : public MainObject {
public:
    void create() { MainObject::create(); }
    void StartAutoSuperBoss();
    static void stopAuto();

    static constexpr int wFocus = 160;
    bool isCome = false;
    inline static bool isMove = false, isStart = false, isKillBoss = false;
    inline static std::string lastName;
};
