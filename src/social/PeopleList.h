#pragma once
#include "ui/PaintListScreen.h"

// A list of other players, each with head, level and whether they are in the game.
class PeopleList : public PaintListScreen {
public:
    void paintInfo(mGraphics& g, const Ref<InfoMemList>& mem, int xpaint, int ypaint, int i, int wsub) override;

protected:
    // The selected row becomes the current one; false without one.
    bool takeSelected();
    // The same, and false for the player's own row as well, which has no menu.
    bool takeSelectedOther();
    // The first button of the bar takes the keys.
    void resetBar(int yplus);
};
