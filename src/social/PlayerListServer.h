#pragma once
#include "social/PeopleList.h"

// A window with a page of a ranking of players or clans. Before a fight between clans, it lists the fighters of the
// player's clan, and he can change their order.
class PlayerListServer : public PeopleList {
public:
    void create(int8_t type, const Ref<mVector<InfoMemList>>& vec, const std::string& name, int8_t page);
    // Returns whether the rows of a list of this type are clans.
    static bool typeClan(int8_t type);
    // Opens the menu with the positions that the selected fighter can take.
    void getMenuSetPos();
    void paintIconTop(mGraphics& g, const Ref<InfoMemList>& mem, int x, int y);

    void commandPointer(int index, int subIndex) override;
    void paintBg(mGraphics& g) override;
    using PeopleList::paintSelect;
    void paintSelect(mGraphics& g, int xbegin, int ybegin, int wFocus) override;
    void paintInfo(mGraphics& g, const Ref<InfoMemList>& mem, int xpaint, int ypaint, int i, int wsub) override;
    void doMenuTouchPlayer() override;
    void doMenu() override;

    int8_t page = 0;
    Ref<iCommand> cmdNext, cmdPre, cmdPosFightClan, cmdSendListMem;
    int lastTick = 0, framepaint = 0;  // for ClanBanner::paint, which moves the clans' flags
    inline static ofMap<Ref<PlayerListServer>> instance;

private:
    bool isListOfFighters() const { return type == LIST_MEM_FIGHT_CLAN; }
    bool isPaged() const;
    void moveFighterTo(int position);
};
