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
        doClose = 1,
        doTalkMenu,
        doKick,
        doGive,
        doInfo,
        doChat,
        doBefriend,
        doRankMenu,
        doLeave,
        doAskKick,
        doAskLeave,
        doContribute,
        doSetRank,
        doOpenStore,
        doOpenWorldChat,
        doSendToWorldChat,
        doBadges
    };

    void create(const Ref<InfoMemList>& mem, const std::string& captionLeave);
    Ref<iCommand> command(const std::string& caption, int index, int subIndex = -1);
    void layOut(const Ref<mVector<iCommand>>& buttons, bool isTall);
    // Opens the menu for talking to the member. `more` are the commands that the player's rank adds.
    void startTalkMenu(std::initializer_list<Ref<iCommand>> more);
    // Asks whether the member is really to be sent away (doAskKick), or the hero to leave (doAskLeave).
    void askToConfirm(int index, const std::string& endOfQuestion);
    // Returns the lines about the member. The first is the rank.
    virtual std::vector<std::string> facts() const = 0;
};
