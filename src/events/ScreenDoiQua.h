#pragma once
#include <array>

#include "ui/MainScreen.h"

class MainEffect;
class MainItem;

// A screen for exchanging six things for six others. Nothing in the game opens it, and it sends nothing to the server.
class ScreenDoiQua : public MainScreen {
public:
    static const Ref<ScreenDoiQua>& instance();
    void create();

    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;
    bool keyBack() override;

    int x = 0, y = 0, w = 0, h = 0;
    int wItem = 24;
    // The distance from a box on the left to the same box on the right.
    int wsai = 0;
    Ref<mVector<MainItem>> vecItemLose, vecItemGif;
    Ref<mVector<MainEffect>> vecEff;
    std::array<int, 6> PosX{}, PosY{};
    int8_t Focus = -1;      // the chosen box
    int8_t Type_Focus = 0;  // the side of that box. 0: left, 1: right
    Ref<mVector<iCommand>> vecCmd;
    Ref<iCommand> cmdClose, cmdNhan;

    inline static ofHero<Ref<ScreenDoiQua>> _instance;

private:
    void addBurst(int16_t type, int side);
};
