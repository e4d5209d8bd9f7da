#include "social/Sudo_Screen.h"

void Sudo_Screen::create(const Ref<MainSudo>&) { PENDING("the window of the crew"); }
