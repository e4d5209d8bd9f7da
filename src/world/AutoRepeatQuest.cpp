#include "world/AutoRepeatQuest.h"

void AutoRepeatQuest::StartAutoRepeatQuest() { PENDING("repeating quests by itself"); }

void AutoRepeatQuest::stopAuto() { PENDING("no more repeating of quests"); }
