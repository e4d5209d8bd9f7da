#pragma once
#include "ui/PaintListScreen.h"

// A list of players. Each row shows a player's face, his name and level, and whether he is in the game.
class PeopleList : public PaintListScreen {
public:
    void paintInfo(mGraphics& g, const Ref<InfoMemList>& mem, int xpaint, int ypaint, int i, int wsub) override;

protected:
    // Sets `memCur` to the person in the selected row. Returns false when no row is selected.
    bool findSelected();
    // Does the same, and returns false also when the player has selected himself.
    bool findSelectedUnlessMe();
    // Places the buttons `yplus` pixels lower than usual, and selects the first of them.
    void placeButtons(int yplus);
};
