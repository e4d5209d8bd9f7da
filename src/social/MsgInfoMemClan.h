#pragma once
#include "social/MsgInfoMem.h"

class InputDialog;

// The dialog about a member of the clan. About the hero it offers the clan's store, its badges and the world channel.
class MsgInfoMemClan : public MsgInfoMem {
public:
    void create(const Ref<InfoMemList>& mem);
    void commandPointer(int index, int subIndex) override;

    Ref<iCommand> cmdPhongChuc, cmdDonate, cmdGopRuby, cmdInven, cmdWorld, cmdIconClan;
    // The dialog in which the player types for the world channel. It keeps this dialog alive, so this is a weak handle.
    Weak<InputDialog> input;

protected:
    std::vector<std::string> facts() const override;

private:
    void startRankMenu();
};
