#pragma once
#include "ui/MainScreen.h"

// A window over the screen that it was opened from.
class SubScreen : public MainScreen {
public:
    void create(int8_t type);

    void paint(mGraphics& g) override {}
    void commandPointer(int index, int subIndex) override {}
    void setxyPlus12() override;
    // Places the commands in two columns at the bottom of the window, `yplus` pixels lower than usual.
    virtual void setPosCmdNew(int yplus, const Ref<mVector<iCommand>>& vecMenu);
    // Places the commands along the bottom bar of the screen.
    void setPosVecMenu(const Ref<mVector<iCommand>>& vecMenu);

    int8_t type = 0;
    int xSub = 0;
    int ySub = 0;
    int wSub = 0;
    int hSub = 0;
    int hItem = 0;
    int xBegin = 0;
    int w2cmd = 0;

private:
    // Places the commands in two columns. `rowY` returns the y of a row. A single command stands in the middle, and so
    // does the third of exactly three, at `yOfLastOfThree`.
    template <class RowY>
    void layOut(const Ref<mVector<iCommand>>& vecMenu, RowY rowY, int yOfLastOfThree);
};
