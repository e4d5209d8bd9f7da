#include "ui/MainDialog.h"

#include "ui/iCommand.h"

bool MainDialog::takes(const iCommand& pressed) const { return age > ticksToRead || backCMD.pointer() == &pressed; }

void MainDialog::holdOwner(const Ref<iCommand>& cmd) {
    const auto owner = cmd ? cmd->Pointer.get() : Ref<AvMain>();
    if (owner && !(owner == self(this))) owners.push_back(owner);
}
