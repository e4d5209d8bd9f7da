#pragma once
#include <string>

#include "platform/handles.h"

class mFont;
class mGraphics;

// A text that appears two characters a tick.
class RunWord : public Object {
public:
    void startDialogChain(const std::string& dlgChain, int ActionType, int xFocus, int yFocus, int w,
                          const Ref<mFont>& f);
    void updateDlg();
    // Returns whether the whole text is shown.
    bool checkDlgStep() const { return dlgRunY >= dlgChainInfo.size(); }
    // Completes a text that is still appearing, and returns false. A complete text starts again, and this returns true.
    bool nextDlgStep();
    void paintText(mGraphics& g) { paintText(g, 0); }
    // With an `archor` of 2 every line is centred.
    void paintText(mGraphics& g, int archor);

    bool showDlg = false;
    // Nothing reads these three.
    int nStepToShow = 0;
    int currentDlgStep = 0;
    int dlgActionType = 0;
    Array<std::string> dlgChainInfo;
    int dlgFocusX = 0;
    int dlgFocusY = 0;
    // How many characters of the line that is appearing are shown, and how many lines before it.
    int dlgRunX = 0;
    int dlgRunY = 0;
    int dlgW = 0;
    int dlgX = 0;
    Ref<mFont> f;
};
