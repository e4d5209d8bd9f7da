#include "social/MsgSpamSetup.h"

void MsgSpamSetup::saveClose() { PENDING("whom the player hears from is kept"); }
