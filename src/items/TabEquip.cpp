#include "items/TabEquip.h"

void TabEquip::create(const std::string& name) { PENDING("TabEquip.create"); }
