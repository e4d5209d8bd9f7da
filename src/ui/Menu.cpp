#include "ui/Menu.h"

void Menu::beginMenu() { PENDING("Menu.beginMenu"); }

void Menu::startAt(const Ref<mVector<iCommand>>& menuItems, int pos, const std::string& name) {
    PENDING("Menu.startAt");
}

void Menu::setinfoDynamic(const Ref<mVector<iCommand>>& menulist, int pos, int idmenu, int idnpc,
                          const std::string& name) {
    PENDING("Menu.setinfoDynamic");
}

void Menu::startAt_NPC(const Ref<mVector<iCommand>>& menuItems, const std::string& name, int idNPC, int8_t typeO,
                       bool isHelp, int archor, bool isDynamic) {
    PENDING("Menu.startAt_NPC");
}

void Menu::startAt_NPC_Quest(const Ref<mVector<iCommand>>& menuItems, const std::string& name, int idNPC, int8_t typeO,
                             bool isQuest, int archor) {
    PENDING("Menu.startAt_NPC_Quest");
}

void Menu::setPosNPC(int hBut) { PENDING("Menu.setPosNPC"); }

void Menu::startTabMenu(const Ref<mVector<iCommand>>& menuItems) { PENDING("Menu.startTabMenu"); }

void Menu::setPos() { PENDING("Menu.setPos"); }

void Menu::resetBegin() { PENDING("Menu.resetBegin"); }

void Menu::doCloseMenu() { PENDING("Menu.doCloseMenu"); }

void Menu::perform(const Ref<iCommand>& cmd) { PENDING("Menu.perform"); }

void Menu::commandPointer(int index, int subIndex) { PENDING("Menu.commandPointer"); }

void Menu::updateMenuKey() { PENDING("Menu.updateMenuKey"); }

void Menu::paintMenu(mGraphics& g) { PENDING("Menu.paintMenu"); }

void Menu::updateMenu() { PENDING("Menu.updateMenu"); }

void Menu::moveCamera() { PENDING("Menu.moveCamera"); }

void Menu::paintLine(mGraphics& g, int i) { PENDING("Menu.paintLine"); }
