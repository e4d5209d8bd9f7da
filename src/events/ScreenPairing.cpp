#include "events/ScreenPairing.h"

void ScreenPairing::create() { PENDING("ScreenPairing.create"); }
