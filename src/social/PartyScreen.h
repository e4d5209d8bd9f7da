#pragma once
#include "social/PeopleList.h"

// The window of the player's party, with the hit points and the map of each member.
class PartyScreen : public PeopleList {
public:
    static const Ref<PartyScreen>& gI();
    void create(int8_t type, const Ref<mVector<InfoMemList>>& vec);
    // Brings the hit points of the members on this map up to date. The others keep what was last known.
    static void updateHitPoints();
    static bool isLeader();  // also true when the hero is in no party

    void update() override;
    void commandPointer(int index, int subIndex) override;
    void beginShow() override;
    void paintInfo(mGraphics& g, const Ref<InfoMemList>& mem, int xpaint, int ypaint, int i, int wsub) override;
    void doMenuTouchPlayer() override;
    void doMenu() override;

    Ref<iCommand> cmdRemoveMem, cmdLeave, cmdCancelParty, cmdChatParty, cmdInfoBuffParty;
    inline static ofMap<Ref<PartyScreen>> instance;
};
