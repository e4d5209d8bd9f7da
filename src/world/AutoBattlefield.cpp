#include "world/AutoBattlefield.h"

void AutoBattlefield::StartAutoBattlefield() { PENDING("targets on the battlefields"); }

void AutoBattlefield::CheckMapAutoBattlefield() { PENDING("looking for targets on a battlefield begins"); }

void AutoBattlefield::StopAutoBattlefield() { PENDING("no more targets on the battlefields"); }

bool AutoBattlefield::checkMapPb() {
    PENDING("which maps are battlefields");
    return {};
}
