#include "ui/MainDialog.h"

#include "ui/iCommand.h"

bool MainDialog::accepts(const iCommand& pressed) const {
    // On devices with a keypad the "Close" of an InputDialog is not its `backCMD`, but has this number.
    constexpr int close = -1;
    const bool closes = backCMD.pointer() == &pressed || (!pressed.Pointer.isSet() && pressed.indexMenu == close);
    return closes || age > ticksToRead;
}

void MainDialog::keepOwnerAlive(const Ref<iCommand>& cmd) {
    const auto owner = cmd ? cmd->Pointer.get() : Ref<AvMain>();
    if (owner && !(owner == self(this))) owners.push_back(owner);
}
