#include "ui/QuickMenu.h"

const Ref<QuickMenu>& QuickMenu::gI() {
    PENDING("QuickMenu.gI");
    static Ref<QuickMenu> none;
    return none;
}

void QuickMenu::startAt() { PENDING("QuickMenu.startAt"); }

const std::string& QuickMenu::getTextCmd(int index) {
    PENDING("QuickMenu.getTextCmd");
    static std::string none;
    return none;
}

void QuickMenu::commandPointer(int index, int subIndex) { PENDING("QuickMenu.commandPointer"); }

void QuickMenu::updatePointer() { PENDING("QuickMenu.updatePointer"); }

void QuickMenu::updateMenuKey() { PENDING("QuickMenu.updateMenuKey"); }

void QuickMenu::paintMenu(mGraphics& g) { PENDING("QuickMenu.paintMenu"); }

void QuickMenu::updateMenu() { PENDING("QuickMenu.updateMenu"); }
