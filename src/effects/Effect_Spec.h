#pragma once
#include "effects/MainEffect.h"

// A state of a figure, such as stunned, poisoned or burning.
class Effect_Spec : public MainEffect {
public:
    static constexpr int8_t CHOANG = 1, CHAY_MAU = 2, GIAM_TAN_CONG = 3, GIAM_PHONG_THU = 4, HOA_MAT = 5, DIEN_GIAT = 6,
                            LUA_CHAY = 7, TROI_CHAN = 8, HUT_MANA = 9, TRUNG_DOC = 10, EFF_BAT_TU = 11,
                            EFF_CRITICAL_LT = 12, DEC_DAMAGE = 15, DEC_POWER = 18, LUA_PHAN_DAU = -1,
                            LUA_TOAN_THAN = -2;

    // `time` is in tenths of a second.
    void create(const Ref<MainObject>& objMain, int16_t type, int time);
    using MainEffect::paint;
    void paint(mGraphics& g) override;
    void update() override;
    void paintFrist(mGraphics& g);  // draws what lies behind the figure
    void paintDien_Giat(mGraphics& g);
    void createGiamTanCong();
    void createGiamPhongThu();
    int getTimeEff();
    void SetXlech(int xlech) { dx = xlech; }

    int dy = 0, dx = 0;
    int timeEff = 0;
    Ref<mVector<Point>> vecEff;
    Ref<Point> pMain;
    int tick = 0;
};
