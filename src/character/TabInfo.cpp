#include "character/TabInfo.h"

void TabInfo::create(const std::string& name) { PENDING("TabInfo.create"); }
