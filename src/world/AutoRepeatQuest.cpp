#include "world/AutoRepeatQuest.h"

void AutoRepeatQuest::StartAutoRepeatQuest() { PENDING("repeating quests by itself"); }

bool AutoRepeatQuest::fBeginAuto() {
    PENDING("which quest is repeated");
    return {};
}

void AutoRepeatQuest::stopAuto() { PENDING("no more repeating of quests"); }
