#pragma once
#include "ui/PaintListScreen.h"

// A list of other players, each with face, level and whether he is in the game.
class PeopleList : public PaintListScreen {
public:
    void paintInfo(mGraphics& g, const Ref<InfoMemList>& mem, int xpaint, int ypaint, int i, int wsub) override;

protected:
    // Makes the selected row `memCur`. Returns false when there is none.
    bool takeSelected();
    // Does the same, but also returns false for the player's own row, which has no menu.
    bool takeSelectedOther();
    // Places the buttons, `yplus` pixels lower than usual, and selects the first.
    void resetBar(int yplus);
};
