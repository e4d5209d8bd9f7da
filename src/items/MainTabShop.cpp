#include "items/MainTabShop.h"

void MainTabShop::getItemCurNew() { PENDING("the selected cell of a grid"); }
