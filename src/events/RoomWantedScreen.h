#pragma once
#include "ui/MainScreen.h"

class InfoMemList;

// The room in which a bounty hunter waits for an opponent, with his own poster and the chests that he has won.
class RoomWantedScreen : public MainScreen {
public:
    void create();
    // Shows a state of the room: one of ReadMessenge's WANTED_ values.
    void setAction(int8_t ac);
    // Makes the search button count down this many seconds.
    void setTimeCmdFind(int time);

    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;

    std::string strShow;
    Ref<mVector<iCommand>> vecCmd;
    Ref<InfoMemList> infoPlayer;
    int x = 0, y = 0, w = 240, h = 215;
    // The chosen place for a chest, which may be empty; -1 for none.
    int idSelect = -1;
    int type = 0;  // the state that setAction was given last
    Ref<iCommand> cmdClose, cmdFind, cmdCancle, cmdActionChest;

    // The width of the two square places for chests, and their middles, measured from the window's top left corner.
    static constexpr int wpos = 56;
    static constexpr int posChest[2][2] = {{190, 60}, {190, 125}};
    inline static ofHero<Ref<RoomWantedScreen>> instance;

private:
    void showText(const std::string& text, const Ref<iCommand>& cmd);
    void paintChest(mGraphics& g, int slot);
};
