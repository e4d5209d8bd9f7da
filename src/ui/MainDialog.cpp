#include "ui/MainDialog.h"

#include "ui/iCommand.h"

bool MainDialog::accepts(const iCommand& pressed) const {
    // The "Close" of an InputDialog has no owner, and the number -1.
    constexpr int close = -1;
    const bool closesInputDialog = !pressed.Pointer.isSet() && pressed.indexMenu == close;
    const bool closes = backCMD.pointer() == &pressed || closesInputDialog;
    return closes || age > ticksToRead;
}

void MainDialog::keepOwnerAlive(const Ref<iCommand>& cmd) {
    const auto owner = cmd ? cmd->Pointer.get() : Ref<AvMain>();
    if (owner && !(owner == self(this))) owners.push_back(owner);
}
