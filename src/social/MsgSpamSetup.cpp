#include "social/MsgSpamSetup.h"

void MsgSpamSetup::setinfo() { PENDING("the dialog of whom the player hears from"); }

bool MsgSpamSetup::isCheckSpam(int index, const std::string& name) {
    PENDING("whom the player refuses to hear");
    return {};
}

void MsgSpamSetup::saveClose() { PENDING("whom the player hears from is kept"); }
