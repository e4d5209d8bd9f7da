#pragma once
#include "social/MsgInfoMem.h"

class InputDialog;

// The dialog about a member of the clan. When it is about the hero himself, a captain or a deputy also finds the clan's
// store and the world channel here, and a captain the clan's badges.
class MsgInfoMemClan : public MsgInfoMem {
public:
    void create(const Ref<InfoMemList>& mem);
    void commandPointer(int index, int subIndex) override;

    Ref<iCommand> cmdPhongChuc, cmdDonate, cmdGopRuby, cmdInven, cmdWorld, cmdIconClan;
    // The dialog in which the player types for the world channel. Weak, as that dialog keeps this one alive.
    Weak<InputDialog> input;

protected:
    std::vector<std::string> facts() const override;

private:
    void startRankMenu();
};
