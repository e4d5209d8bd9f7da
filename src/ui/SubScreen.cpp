/*
 * Arranges a window's commands as buttons in two columns around the window's middle, with the
 * heights worked out by the two public methods and the rest by layOut.
 */
#include "ui/SubScreen.h"

#include "platform/MotherCanvas.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"

void SubScreen::create(int8_t t) { type = t; }

void SubScreen::setxyPlus12() { MainScreen::setxyPlus12(); }

void SubScreen::setPosCmdNew(int yplus, const Ref<mVector<iCommand>>& vecMenu) {
    const int h = iCommand::hButtonCmdNor;
    const int n = vecMenu ? vecMenu->size() : 0;
    const int bottom = yplus + ySub + hSub;
    // (n - 1) / 2 is the number of rows above the last: five commands start two button heights
    // higher than one or two.
    layOut(
        vecMenu, [&](int row) { return bottom - 8 - h / 2 - h * ((n - 1) / 2) + (h + 5) * row; },
        bottom - h + h / 2 - 3);
}

void SubScreen::setPosVecMenu(const Ref<mVector<iCommand>>& vecMenu) {
    const int y = MotherCanvas::h - iCommand::hButtonCmdNor / 2 + 2;
    layOut(
        vecMenu, [&](int) { return y; }, y);
}

template <class RowY>
void SubScreen::layOut(const Ref<mVector<iCommand>>& vecMenu, RowY rowY, int yOfLastOfThree) {
    const int n = vecMenu ? vecMenu->size() : 0;
    if (n == 0) return;
    const int wButton = iCommand::wButtonCmd, middle = xSub + wSub / 2;
    w2cmd = n == 1 ? 0 : 10;
    // Buttons 70 wide around a middle of 100 stand at 60 and 140, which leaves a gap of 10.
    xBegin = n == 1 ? middle : middle - wButton / 2 - 5;
    for (int k = 0; k < n; k++) {
        const auto cmd = vecMenu->elementAt(k);
        cmd->isSelect = k == 0 && !GameCanvas::isTouch;
        if (n == 3 && k == 2)
            cmd->setPos(middle, yOfLastOfThree, nullptr, cmd->caption);
        else
            cmd->setPos(xBegin + (k % 2 ? wButton + w2cmd : 0), rowY(k / 2), nullptr, cmd->caption);
    }
}
