#include "character/TabSkill.h"

void TabSkill::create(const std::string& name) { PENDING("TabSkill.create"); }
