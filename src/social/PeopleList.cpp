/*
 * Gives lists of people a shared way to find the selected person, place the buttons and paint a
 * row. `memCur` carries the selection from here to the commands of the derived windows.
 */
#include "social/PeopleList.h"

#include "game/GameScreen.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "social/InfoMemList.h"
#include "ui/GameCanvas.h"
#include "ui/T.h"
#include "world/Player.h"

bool PeopleList::findSelected() {
    // Overwrites `memCur` even when nothing is found, so the earlier choice does not linger.
    memCur = vecPlayer->elementAt(idSelect);
    return bool(memCur);
}

// When this returns false for the hero's own row, `memCur` is still set to him, and callers may
// use it.
bool PeopleList::findSelectedUnlessMe() { return findSelected() && memCur->id != GameScreen::player->ID; }

void PeopleList::placeButtons(int yplus) {
    // Index 0 is the first button in `vecMenu`.
    idCommand = 0;
    setPosCmdNew(yplus, vecMenu);
}

void PeopleList::paintInfo(mGraphics& g, const Ref<InfoMemList>& mem, int xpaint, int ypaint, int i, int wsub) {
    if (!mem) return;
    const auto level = mem->Lv >= 0 ? " - " + T::Lv + " " + std::to_string(mem->Lv) : "";
    paintFrame(g, fraStatusOnline, mem->typeOnline, xpaint + 25, ypaint + 5, 0, anchorCentre);
    mFont::sans_7b_black->drawString(g, mem->name + level, xpaint + 30, ypaint, mFont::LEFT);
    mFont::sans_7_black->drawString(g, mem->info, xpaint + 25, ypaint + GameCanvas::hText, mFont::LEFT);
    MainObject::paintHeadEveryWhere(g, mem->head, mem->hair, mem->hat, xpaint + 2, ypaint + hItem / 2 + 32, 0);
}
