#pragma once
#include "social/PeopleList.h"

// The window with the players on the hero's black list. Each list that the server sends makes a new window.
class BlackList : public PeopleList {
public:
    void create(int8_t type, const Ref<mVector<InfoMemList>>& vec, const std::string& name, int8_t page);

    void commandPointer(int index, int subIndex) override;
    void doMenuTouchPlayer() override;
    void doMenu() override;

    Ref<iCommand> cmdUpdateBlackList;
    int8_t page = 0;
    inline static ofHero<Ref<BlackList>> instance;
};
