#include "ui/MainDialog.h"

void MainDialog::holdOwner(const Ref<iCommand>& cmd) { PENDING("MainDialog.holdOwner"); }
