#include "effects/NumberMess.h"

void NumberMess::update() { PENDING("an icon hops"); }
