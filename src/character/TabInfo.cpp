#include "character/TabInfo.h"

#include "world/Player.h"

void TabInfo::create(const std::string& name) { PENDING("TabInfo.create"); }

void TabInfo::updateTabAttri(const Array<Ref<Main_Attribute>>& att) {
    Player::mAttribute = att;
    isshow = true;
}
