#include "ui/MainDialog.h"

#include "ui/iCommand.h"

void MainDialog::holdOwner(const Ref<iCommand>& cmd) {
    const auto owner = cmd ? cmd->Pointer.get() : Ref<AvMain>();
    if (owner && !(owner == self(this))) owners.push_back(owner);
}
