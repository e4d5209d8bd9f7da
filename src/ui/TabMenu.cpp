#include "ui/TabMenu.h"

void TabMenu::create(const std::string& name, const Ref<mVector<iCommand>>& vecmenu) { PENDING("TabMenu.create"); }

void TabMenu::paint(mGraphics& g) { PENDING("TabMenu.paint"); }

void TabMenu::update() { PENDING("TabMenu.update"); }

void TabMenu::updatekey() { PENDING("TabMenu.updatekey"); }

void TabMenu::updatePointer() { PENDING("TabMenu.updatePointer"); }

void TabMenu::beginFocus() { PENDING("TabMenu.beginFocus"); }
