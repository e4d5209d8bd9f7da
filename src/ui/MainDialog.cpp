#include "ui/MainDialog.h"

#include "ui/iCommand.h"

bool MainDialog::takes(const iCommand& pressed) const {
    // On a keypad a form's own "Close" is not its back command.
    constexpr int close = -1;
    const bool closes = backCMD.pointer() == &pressed || (!pressed.Pointer.isSet() && pressed.indexMenu == close);
    return closes || age > ticksToRead;
}

void MainDialog::holdOwner(const Ref<iCommand>& cmd) {
    const auto owner = cmd ? cmd->Pointer.get() : Ref<AvMain>();
    if (owner && !(owner == self(this))) owners.push_back(owner);
}
