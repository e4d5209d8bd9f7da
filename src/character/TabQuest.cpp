#include "character/TabQuest.h"

void TabQuest::create(const std::string& name) { PENDING("TabQuest.create"); }
