#pragma once
#include "social/PeopleList.h"

// The window with the player's friends.
class FriendList : public PeopleList {
public:
    static const Ref<FriendList>& gI();
    void create(int8_t type, const Ref<mVector<InfoMemList>>& vec);

    void commandPointer(int index, int subIndex) override;
    void doMenuTouchPlayer() override;
    void doMenu() override;

    Ref<iCommand> cmdRemoveFriend, cmdRefresh;
    inline static ofHero<Ref<FriendList>> instance;
    // The server has sent the list of friends since the login.
    inline static ofHero<bool> isGetListFriend = false;
};
