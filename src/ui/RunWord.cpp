/*
 * Reveals a text bit by bit. startDialogChain splits it into lines that fit the width, updateDlg
 * moves dlgRunX through the line dlgRunY, and paintText draws the finished lines whole and the
 * current one up to dlgRunX. Once dlgRunY reaches the number of lines, the text is complete and
 * updateDlg rests.
 */
#include "ui/RunWord.h"

#include <utf8.h>
#include <algorithm>

#include "platform/mFont.h"
#include "platform/MotherCanvas.h"
#include "ui/GameCanvas.h"

void RunWord::startDialogChain(const std::string& dlgChain, int ActionType, int xFocus, int yFocus, int w,
                               const Ref<mFont>& font) {
    dlgActionType = ActionType;
    dlgFocusX = xFocus;
    dlgFocusY = yFocus;
    dlgW = std::min(w, MotherCanvas::w - 10);
    f = font;
    currentDlgStep = 0;
    dlgChainInfo = f->splitFontArray(dlgChain, dlgW);
    dlgRunX = 0;
    dlgRunY = 0;
    showDlg = true;
    dlgX = xFocus;
}

void RunWord::updateDlg() {
    if (!showDlg || checkDlgStep()) return;
    dlgRunX += 2;
    const auto& line = dlgChainInfo[dlgRunY];
    // Counts characters, not bytes, as an accented letter takes several. A line of 5 passes
    // through 2 and 4 and is finished on the third tick.
    if (dlgRunX < int(utf8::distance(line.begin(), line.end()))) return;
    dlgRunX = 0;
    dlgRunY++;
}

bool RunWord::nextDlgStep() {
    const bool wasComplete = checkDlgStep();
    dlgRunX = 0;
    dlgRunY = wasComplete ? 0 : dlgChainInfo.size();
    return wasComplete;
}

void RunWord::paintText(mGraphics& g, int archor) {
    const int align = archor == 2 ? mFont::CENTER : mFont::LEFT;
    const int x = archor == 2 ? dlgX + dlgW / 2 : dlgX;
    for (int i = 0; i < std::min(dlgRunY, dlgChainInfo.size()); i++)
        f->drawString(g, dlgChainInfo[i], x, dlgFocusY + i * GameCanvas::hText, align);
    if (checkDlgStep()) return;
    const auto& line = dlgChainInfo[dlgRunY];
    auto end = line.begin();
    for (int n = 0; n < dlgRunX && end != line.end(); n++) utf8::next(end, line.end());
    f->drawString(g, std::string(line.begin(), end), x, dlgFocusY + dlgRunY * GameCanvas::hText, align);
}
