#pragma once
#include "ui/MainScreen.h"

// The chart of the long journey: twelve stops, and the stones that have been set at them.
class HanhTrinhScreen : public MainScreen {
public:
    void create();

    void paint(mGraphics& g) override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;

    int x = 0, y = 0, w = 260, h = 215;
    std::string nameList;
    Array<std::string> mTenLang;  // the name of each stop
    // The picture of each stop's stone; -1 for none.
    Array<int16_t> mIcon;
    Ref<FrameImage> fraNen;
    Ref<iCommand> cmdClose;
    Ref<mVector<iCommand>> vecCmd;

    // The place of each stop on the chart.
    static constexpr int mpos[12][2] = {{50, 55},  {60, 105}, {45, 155}, {90, 175},  {110, 125}, {100, 75},
                                        {150, 45}, {210, 55}, {165, 95}, {210, 125}, {160, 155}, {210, 180}};
    inline static ofHero<Ref<HanhTrinhScreen>> instance;

private:
    void paintStop(mGraphics& g, int stop);
};
