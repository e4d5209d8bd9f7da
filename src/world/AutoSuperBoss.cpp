#include "world/AutoSuperBoss.h"

void AutoSuperBoss::StartAutoSuperBoss() { PENDING("hunting the great boss by itself"); }

void AutoSuperBoss::stopAuto() { PENDING("no more hunting of the great boss"); }
