/*
 * Shows the black list in a window and puts together the menus for it. The refresh command asks
 * for the list again, and each other command goes on to PaintListScreen.
 */
#include "social/BlackList.h"

#include "game/GameScreen.h"
#include "social/InfoMemList.h"
#include "social/SocialKit.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/T.h"
#include "ui/WindowKit.h"

namespace {

constexpr int CMD_REFRESH = 14;

}  // namespace

void BlackList::create(int8_t kind, const Ref<mVector<InfoMemList>>& vec, const std::string& name, int8_t pageShown) {
    PaintListScreen::create(kind, vec, name, 200, 180);
    page = pageShown;
    cmdUpdateBlackList = make<iCommand>(T::update, CMD_REFRESH, self(this));
}

void BlackList::commandPointer(int index, int subIndex) {
    if (index != CMD_REFRESH) return PaintListScreen::commandPointer(index, subIndex);
    GameCanvas::gameScr->cmdBlackList->perform();
    isLoad = true;
}

void BlackList::doMenuTouchPlayer() {
    if (findSelectedUnlessMe()) social::startMenu(memCur->name, commandList({cmdInfoPlayer, cmdMove}));
}

void BlackList::doMenu() {
    // On a touch screen the commands for a selected player come from doMenuTouchPlayer, so this
    // menu then offers only the refresh.
    if (findSelected() && !GameCanvas::isTouch)
        social::startMenu(memCur->name, commandList({cmdInfoPlayer, cmdUpdateBlackList, cmdMove}));
    else
        social::startMenu(T::menu, commandList({cmdUpdateBlackList}));
}
