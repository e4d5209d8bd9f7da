#pragma once
#include "social/ChatTabScreen.h"

// What the windows of the clan and of the crew are alike in: a strip of four places for tabs with icons, and tabs that
// draw and serve themselves.
class GroupScreen : public ChatTabScreen {
public:
    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;
    bool keyBack() override;
    void getCurTab(int idSe) override;

    // `pos` 0 makes it the centre command, 1 the left one.
    void setAddCmd(const Ref<iCommand>& cmd, int8_t pos);
    // There is news in a tab.
    void setIsNewTab(const Ref<ChatDetail>& tab);

    Ref<mVector<iCommand>> vecCmd;
    Ref<iCommand> cmdClose;

protected:
    // Frames of AvMain::fraIconClan; the next one is the selected look.
    enum Icon { iconChat = 0, iconMembers = 2, iconClan = 4, iconCup = 6, iconCrew = 8 };

    void create();
    void place(const Ref<ChatDetail>& tab);
    void addTab(const Ref<ChatDetail>& tab, Icon icon);

private:
    void paintTab(mGraphics& g, int i);

    std::vector<Icon> icons;
};
