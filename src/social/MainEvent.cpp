#include "social/MainEvent.h"

void MainEvent::create(int8_t type, const Ref<mVector<InfoMemList>>& vec) { PENDING("MainEvent.create"); }
