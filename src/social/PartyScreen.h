#pragma once
#include "social/PeopleList.h"

// The player's party: how its members are and where.
class PartyScreen : public PeopleList {
public:
    static const Ref<PartyScreen>& gI();
    void create(int8_t type, const Ref<mVector<InfoMemList>>& vec);
    // Members on this map show their hit points as they are now; the others keep what was seen last.
    static void updateFromMap();
    static bool isLeader();

    void update() override;
    void commandPointer(int index, int subIndex) override;
    void beginShow() override;
    void paintInfo(mGraphics& g, const Ref<InfoMemList>& mem, int xpaint, int ypaint, int i, int wsub) override;
    void doMenuTouchPlayer() override;
    void doMenu() override;

    Ref<iCommand> cmdRemoveMem, cmdLeave, cmdCancelParty, cmdChatParty, cmdInfoBuffParty;
    inline static ofMap<Ref<PartyScreen>> instance;
};
