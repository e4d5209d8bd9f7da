#include "ui/TField.h"

#include <algorithm>

namespace {

bool beginsCharacter(char c) { return (c & 0xC0) != 0x80; }

int countCharacters(const std::string& text) { return int(std::count_if(text.begin(), text.end(), beginsCharacter)); }

// Where the character `index` begins; the text's end when there are fewer.
size_t positionOf(const std::string& text, int index) {
    for (size_t at = 0; at < text.size(); at++)
        if (beginsCharacter(text[at]) && index-- == 0) return at;
    return text.size();
}

}  // namespace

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

void TField::setText(const std::string& text) {
    keyInActiveState = 0;
    indexOfActiveChar = 0;
    lastKey = noKey;
    this->text = text;
    setPasswordTest();
    caretPos = countCharacters(text);
    paintedText = inputType == INPUT_TYPE_PASSWORD ? passwordText : text;
}

void TField::insertText(const std::string& text) { PENDING("TField.insertText"); }

void TField::setPasswordTest() {
    if (inputType != INPUT_TYPE_PASSWORD) return;
    passwordText = std::string(size_t(countCharacters(text)), '*');
    // A letter that a phone's key has not settled yet shows.
    if (keyInActiveState > 0 && caretPos > 0)
        passwordText.replace(size_t(caretPos - 1), 1, subString(text, caretPos - 1, caretPos));
}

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
    if (index < 0 || indexTo <= index) return "";
    const size_t from = positionOf(str, index);
    return str.substr(from, positionOf(str, indexTo) - from);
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
