/*
 * Runs the friends window on top of PaintListScreen: one shared instance per hero, two extra
 * commands for removing a friend and refreshing the list, and menus that depend on the selected
 * row. Both commands only send a request through GlobalService; the list itself is not changed
 * here.
 */
#include "social/FriendList.h"

#include "net/GlobalService.h"
#include "social/InfoMemList.h"
#include "social/SocialKit.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/T.h"
#include "ui/WindowKit.h"
#include "world/Player.h"

namespace {

// commandPointer passes other numbers on to PaintListScreen, so these must stay clear of the ones
// used there.
enum { CMD_REMOVE = 10, CMD_REFRESH };

}  // namespace

const Ref<FriendList>& FriendList::gI() {
    if (!instance) instance = make<FriendList>(FRIEND_LIST, Player::vecFriendList);
    return instance;
}

void FriendList::create(int8_t kind, const Ref<mVector<InfoMemList>>& vec) {
    PaintListScreen::create(kind, vec, T::friendList, 200, 180);
    cmdRemoveFriend = make<iCommand>(T::delFriend, CMD_REMOVE, self(this));
    cmdRefresh = make<iCommand>(T::update, CMD_REFRESH, self(this));
    if (GameCanvas::isTouch) vecMenu = commandList({cmdRefresh});
    okCMD = cmdMenu;
    placeButtons(0);  // at their usual height
}

void FriendList::commandPointer(int index, int subIndex) {
    // Removal needs `memCur`; without a selected friend the command falls through to the base.
    if (index == CMD_REFRESH)
        GlobalService::gI()->Friend(GlobalService::FRIEND_LIST, 0);
    else if (index == CMD_REMOVE && memCur)
        GlobalService::gI()->Friend(GlobalService::FRIEND_DEL, memCur->id);
    else
        PaintListScreen::commandPointer(index, subIndex);
}

void FriendList::doMenuTouchPlayer() {
    if (findSelectedUnlessMe())
        social::startMenu(memCur->name, commandList({cmdInfoPlayer, cmdChat, cmdRemoveFriend, cmdMove}));
}

void FriendList::doMenu() {
    // With no row selected the menu still offers the refresh, so even an empty list can be asked
    // for again.
    if (findSelected())
        social::startMenu(memCur->name, commandList({cmdInfoPlayer, cmdChat, cmdRemoveFriend, cmdMove, cmdRefresh}));
    else
        social::startMenu(T::menu, commandList({cmdRefresh}));
}
