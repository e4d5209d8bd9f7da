#pragma once
#include "social/MsgInfoMem.h"

class InputDialog;

// About a member of the clan. The player's own row leads to the clan's store, its badges and the world channel.
class MsgInfoMemClan : public MsgInfoMem {
public:
    void create(const Ref<InfoMemList>& mem);
    void commandPointer(int index, int subIndex) override;

    Ref<iCommand> cmdPhongChuc, cmdDonate, cmdGopRuby, cmdInven, cmdWorld, cmdIconClan;
    // The editor for the world channel takes this dialog's place, and holds it.
    Weak<InputDialog> input;

protected:
    std::vector<std::string> facts() const override;

private:
    void startRankMenu();
};
