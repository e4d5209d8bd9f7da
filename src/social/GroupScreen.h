#pragma once
#include "social/ChatTabScreen.h"

// The base of the clan's and the crew's windows: a strip with room for four tabs with icons. The tabs draw themselves
// and handle their own keys and taps.
class GroupScreen : public ChatTabScreen {
public:
    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;
    bool keyBack() override;
    void getCurTab(int idSe) override;

    // Leaves only `cmdClose` in `vecCmd`. Also makes `cmd` the centre command when `pos` is POS_CENTER, or the left one
    // when it is POS_LEFT.
    void setAddCmd(const Ref<iCommand>& cmd, int8_t pos);
    // Marks `tab` as having news if another tab is open. Always marks the clan's button on the game screen.
    void setIsNewTab(const Ref<ChatDetail>& tab);

    Ref<mVector<iCommand>> vecCmd;
    Ref<iCommand> cmdClose;

protected:
    // Frames of AvMain::fraIconClan. The frame after each of them is for the selected tab.
    enum Icon { iconChat = 0, iconMembers = 2, iconClan = 4, iconCup = 6, iconCrew = 8 };

    void create();
    void layOutTab(const Ref<ChatDetail>& tab);
    void addTab(const Ref<ChatDetail>& tab, Icon icon);

private:
    void paintTab(mGraphics& g, int i);

    std::vector<Icon> icons;
};
