#pragma once
#include "ui/PaintListScreen.h"

// The player's friends.
class FriendList : public PaintListScreen {
public:
    static const Ref<FriendList>& gI();

    inline static Ref<FriendList> instance;
    // A list has come since the login.
    inline static bool isGetListFriend = false;
};
