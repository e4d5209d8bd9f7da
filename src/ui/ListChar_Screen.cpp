#include "ui/ListChar_Screen.h"

const Ref<ListChar_Screen>& ListChar_Screen::gI() {
    PENDING("ListChar_Screen.gI");
    static Ref<ListChar_Screen> none;
    return none;
}

void ListChar_Screen::create() { PENDING("ListChar_Screen.create"); }

void ListChar_Screen::Show() { PENDING("ListChar_Screen.Show"); }

void ListChar_Screen::setCmd() { PENDING("ListChar_Screen.setCmd"); }

void ListChar_Screen::paint(mGraphics& g) { PENDING("ListChar_Screen.paint"); }

void ListChar_Screen::paintFocus(mGraphics& g, int x, int y) { PENDING("ListChar_Screen.paintFocus"); }

void ListChar_Screen::update() { PENDING("ListChar_Screen.update"); }

void ListChar_Screen::updateDySea() { PENDING("ListChar_Screen.updateDySea"); }

void ListChar_Screen::commandPointer(int index, int subIndex) { PENDING("ListChar_Screen.commandPointer"); }

void ListChar_Screen::updatekey() { PENDING("ListChar_Screen.updatekey"); }

void ListChar_Screen::updatePointer() { PENDING("ListChar_Screen.updatePointer"); }

void ListChar_Screen::setxyPlus12() { PENDING("ListChar_Screen.setxyPlus12"); }

bool ListChar_Screen::keyBack() {
    PENDING("ListChar_Screen.keyBack");
    return {};
}
