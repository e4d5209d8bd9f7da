#pragma once
#include "ui/PaintListScreen.h"

// The list that shows who of the party is ready to enter a dungeon.
class ListDungeon : public PaintListScreen {
public:
    // The values of a row's typeOnline: what the member has answered.
    static constexpr int8_t READY = 1, REFUSED = 2;

    void create(int8_t type, const Ref<mVector<InfoMemList>>& vec, const std::string& name);
    void commandPointer(int index, int subIndex) override;
    void paintInfo(mGraphics& g, const Ref<InfoMemList>& mem, int xpaint, int ypaint, int i, int wsub) override;

    Ref<iCommand> cmdReady, cmdCancle;

    inline static ofMap<Ref<ListDungeon>> instance;
    inline static ofHero<Made<mVector<InfoMemList>>> vecDungeon;
    // True when the player is the one who opens the dungeon. Then his button starts the dungeon for all.
    inline static ofHero<bool> isKey = false;
};
