#include "ui/CreateChar_Screen.h"

const Ref<CreateChar_Screen>& CreateChar_Screen::gI() {
    PENDING("CreateChar_Screen.gI");
    static Ref<CreateChar_Screen> none;
    return none;
}

void CreateChar_Screen::create() { PENDING("CreateChar_Screen.create"); }

void CreateChar_Screen::Show(const Ref<MainScreen>& screen) { PENDING("CreateChar_Screen.Show"); }

Ref<Other_Player> CreateChar_Screen::setCharClass(const Ref<Other_Player>& other, bool isRan) {
    PENDING("CreateChar_Screen.setCharClass");
    return {};
}

int CreateChar_Screen::RanPart(int clazz, int index) {
    PENDING("CreateChar_Screen.RanPart");
    return {};
}

void CreateChar_Screen::paint(mGraphics& g) { PENDING("CreateChar_Screen.paint"); }

void CreateChar_Screen::update() { PENDING("CreateChar_Screen.update"); }

void CreateChar_Screen::commandPointer(int index, int subIndex) { PENDING("CreateChar_Screen.commandPointer"); }

void CreateChar_Screen::updatekey() { PENDING("CreateChar_Screen.updatekey"); }

void CreateChar_Screen::updatePointer() { PENDING("CreateChar_Screen.updatePointer"); }

void CreateChar_Screen::setxyPlus12() { PENDING("CreateChar_Screen.setxyPlus12"); }

void CreateChar_Screen::keyPress(int keyCode) { PENDING("CreateChar_Screen.keyPress"); }

bool CreateChar_Screen::keyBack() {
    PENDING("CreateChar_Screen.keyBack");
    return {};
}
