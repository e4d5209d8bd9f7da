#include "ui/TField.h"

void TField::create() { PENDING("TField.create"); }

void TField::create(const Ref<MainScreen>& parentScr) { PENDING("TField.create"); }

void TField::create(int x, int y, int width) { PENDING("TField.create"); }

void TField::create(int x, int y, int w, int h) { PENDING("TField.create"); }

void TField::create(const std::string& text, int maxLen, int inputType) { PENDING("TField.create"); }

void TField::init() { PENDING("TField.init"); }

bool TField::keyPressed(int keyCode) {
    PENDING("TField.keyPressed");
    return {};
}

void TField::keyPressedAny(int keyCode) { PENDING("TField.keyPressedAny"); }

void TField::keyPressedAscii(int keyCode) { PENDING("TField.keyPressedAscii"); }

void TField::setDau() { PENDING("TField.setDau"); }

void TField::setMode() { PENDING("TField.setMode"); }

void TField::setVendorTypeMode(int mode) { PENDING("TField.setVendorTypeMode"); }

void TField::clear() { PENDING("TField.clear"); }

void TField::perform(int idAction) { PENDING("TField.perform"); }

void TField::clearKeyWhenPutText(int keyCode) { PENDING("TField.clearKeyWhenPutText"); }

void TField::clearAll() { PENDING("TField.clearAll"); }

void TField::clearAllText() { PENDING("TField.clearAllText"); }

void TField::clearKb() { PENDING("TField.clearKb"); }

void TField::setText(const std::string& text) { PENDING("TField.setText"); }

void TField::insertText(const std::string& text) { PENDING("TField.insertText"); }

void TField::setPasswordTest() { PENDING("TField.setPasswordTest"); }

void TField::update() { PENDING("TField.update"); }

int TField::getHeight() {
    PENDING("TField.getHeight");
    return {};
}

bool TField::setNormal(int ch) {
    PENDING("TField.setNormal");
    return {};
}

std::string TField::subString(const std::string& str, int index, int indexTo) {
    PENDING("TField.subString");
    return {};
}

void TField::setFocus(bool isFocus) { PENDING("TField.setFocus"); }

void TField::setFocusWithKb(bool isFocus) { PENDING("TField.setFocusWithKb"); }

void TField::setPoiter() { PENDING("TField.setPoiter"); }

bool TField::closeInput() {
    PENDING("TField.closeInput");
    return {};
}

void TField::setTextBox(int camY) { PENDING("TField.setTextBox"); }

void TField::paint(mGraphics& g) { PENDING("TField.paint"); }

void TField::paint(mGraphics& g, bool isSetClip) { PENDING("TField.paint"); }

void TField::paintNew(mGraphics& g) { PENDING("TField.paintNew"); }
