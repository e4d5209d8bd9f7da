#include "social/FriendList.h"

const Ref<FriendList>& FriendList::gI() {
    PENDING("the list of friends");
    return instance;
}
