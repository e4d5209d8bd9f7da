#pragma once
#include "social/PeopleList.h"

// The player's friends.
class FriendList : public PeopleList {
public:
    static const Ref<FriendList>& gI();
    void create(int8_t type, const Ref<mVector<InfoMemList>>& vec);

    void commandPointer(int index, int subIndex) override;
    void doMenuTouchPlayer() override;
    void doMenu() override;

    Ref<iCommand> cmdRemoveFriend, cmdRefresh;
    inline static ofHero<Ref<FriendList>> instance;
    // A list has come since the login.
    inline static ofHero<bool> isGetListFriend = false;
};
