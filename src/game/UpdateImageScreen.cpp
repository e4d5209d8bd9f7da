#include "game/UpdateImageScreen.h"

void UpdateImageScreen::create() { PENDING("UpdateImageScreen.create"); }
