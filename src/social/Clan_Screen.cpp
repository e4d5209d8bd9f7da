#include "social/Clan_Screen.h"

void Clan_Screen::create(const Ref<MainClan>&) { PENDING("the window of the clan"); }
