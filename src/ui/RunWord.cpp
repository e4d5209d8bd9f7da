#include "ui/RunWord.h"

void RunWord::startDialogChain(const std::string& dlgChain, int ActionType, int xFocus, int yFocus, int w,
                               const Ref<mFont>& f) {
    PENDING("RunWord.startDialogChain");
}

void RunWord::updateDlg() { PENDING("RunWord.updateDlg"); }

bool RunWord::nextDlgStep() {
    PENDING("RunWord.nextDlgStep");
    return {};
}

void RunWord::paintText(mGraphics& g, int archor) { PENDING("RunWord.paintText"); }
