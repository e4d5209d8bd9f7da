#include "social/ChatTextField.h"

const Ref<ChatTextField>& ChatTextField::gI() {
    PENDING("ChatTextField.gI");
    static Ref<ChatTextField> none;
    return none;
}

void ChatTextField::create() { PENDING("ChatTextField.create"); }

void ChatTextField::setChat() { PENDING("ChatTextField.setChat"); }

void ChatTextField::sendChat() { PENDING("ChatTextField.sendChat"); }

void ChatTextField::keyPressed(int keyCode) { PENDING("ChatTextField.keyPressed"); }

void ChatTextField::paint(mGraphics& g) { PENDING("ChatTextField.paint"); }

void ChatTextField::commandTab(int index, int subIndex) { PENDING("ChatTextField.commandTab"); }

void ChatTextField::updatekey() { PENDING("ChatTextField.updatekey"); }

void ChatTextField::updatePointer() { PENDING("ChatTextField.updatePointer"); }
