#pragma once
#include <vector>

#include "ui/MsgDialog.h"

class InfoMemList;

// The dialog about a member of the clan or the crew, with the commands that the player's own rank allows.
class MsgInfoMem : public MsgDialog {
public:
    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;

    Ref<InfoMemList> mem;
    int sizeBanner = 120;
    Ref<iCommand> cmdGiaoTiep, cmdKick, cmdInfo, cmdChat, cmdAddFriend, cmdLeave;

protected:
    enum {
        CMD_CLOSE = 1,
        CMD_TALK_MENU,
        CMD_KICK,
        CMD_GIVE,
        CMD_INFO,
        CMD_CHAT,
        CMD_BEFRIEND,
        CMD_RANK_MENU,
        CMD_LEAVE,
        CMD_ASK_KICK,
        CMD_ASK_LEAVE,
        CMD_CONTRIBUTE,
        CMD_SET_RANK,
        CMD_OPEN_STORE,
        CMD_OPEN_WORLD_CHAT,
        CMD_SEND_TO_WORLD_CHAT,
        CMD_BADGES
    };

    void create(const Ref<InfoMemList>& mem, const std::string& captionLeave);
    Ref<iCommand> command(const std::string& caption, int index, int subIndex = -1);
    void layOut(const Ref<mVector<iCommand>>& buttons, bool isTall);
    // Opens the menu for talking to the member. `more` are the commands that the player's rank adds.
    void startTalkMenu(std::initializer_list<Ref<iCommand>> more);
    // Asks whether the member is really to be sent away (CMD_ASK_KICK), or the hero to leave (CMD_ASK_LEAVE).
    void askToConfirm(int index, const std::string& endOfQuestion);
    // Returns the lines about the member. The first is the rank.
    virtual std::vector<std::string> facts() const = 0;
};
