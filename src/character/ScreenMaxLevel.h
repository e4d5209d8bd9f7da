#pragma once
#include "ui/MainScreen.h"

class ListNew;

// The screen on which the player spends mastery points, one at a time. The world goes on below it.
class ScreenMaxLevel : public MainScreen {
public:
    static const Ref<ScreenMaxLevel>& gI();
    void create();
    // Makes the list of attributes anew, and reduces the window's height if the list needs less room.
    void setData();
    // Spends a point on the attribute in row `ac`.
    void setAction(int ac);

    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;
    bool keyBack() override;

    int w = 0, h = 0, x = 0, y = 0;
    int wItemCur = 0;
    int idSelect = 0;
    Ref<ListNew> list;
    Ref<iCommand> cmdClose;
    inline static ofHero<Ref<ScreenMaxLevel>> instance;

private:
    void paintHeader(mGraphics& g);
    void paintRows(mGraphics& g);
};
