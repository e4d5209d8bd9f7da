#include "items/TabInventory.h"

void TabInventory::create(const std::string& name, const Ref<mVector<MainItem>>& vec, int typeInventory, int xTab) {
    PENDING("TabInventory.create");
}

void TabInventory::initCmd() { PENDING("TabInventory.initCmd"); }

void TabInventory::Use(int16_t idIcon) { PENDING("marking what is worn"); }
