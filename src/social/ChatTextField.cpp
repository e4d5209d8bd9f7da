/*
 * Takes a line of at most 70 characters from the player, sets it as the popup text of his figure
 * and sends it to the server. gI() makes the object without its field, so create() must run before
 * the methods that use tfChat. The static isShow tells whether the line is open; sending with
 * touch, closing and tapping elsewhere reset it.
 */
#include "social/ChatTextField.h"

#include "game/GameMidlet.h"
#include "game/GameScreen.h"
#include "net/GlobalService.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/T.h"
#include "ui/TField.h"
#include "world/Player.h"

namespace {

enum { CMD_CLOSE = 0, CMD_SEND = 1 };

}  // namespace

const Ref<ChatTextField>& ChatTextField::gI() {
    if (!instance) instance = make<ChatTextField>();
    return instance;
}

void ChatTextField::create() {
    const int w = MotherCanvas::w, top = MotherCanvas::h - TField::getHeight();
    // Leaves xDu + 10 free on each side, which is what (w - wPhone) / 2 comes to.
    const int wPhone = w - 2 * TField::xDu - 20;
    tfChat = GameMidlet::DEVICE == GameMidlet::PC
                 ? make<TField>(10, top - 10, w / 2 - 10)
                 : make<TField>((w - wPhone) / 2, top - iCommand::hButtonCmdNor - 5, wPhone);
    tfChat->setMaxTextLenght(70);
    tfChat->setStringNull(T::chat);
    tfChat->setFocus(true);
    if (GameCanvas::isTouch) return;
    left = make<iCommand>(T::close, CMD_CLOSE);
    center = make<iCommand>(T::chat, CMD_SEND);
    right = tfChat->cmdClear;
}

void ChatTextField::setChat() {
    isShow = !isShow;
    if (isShow) tfChat->setPoiter();
}

void ChatTextField::sendChat() {
    // Empty text is not sent, but with touch the line still closes below.
    if (const auto text = tfChat->getText(); !text.empty()) {
        GameScreen::player->strChatPopup = text;
        GlobalService::gI()->chatPopup(text);
        tfChat->setText("");
    }
    if (GameCanvas::isTouch) isShow = false;
}

void ChatTextField::keyPressed(int keyCode) { tfChat->keyPressed(keyCode); }

void ChatTextField::paint(mGraphics& g) {
    AvMain::paint(g);
    tfChat->paint(g);
}

void ChatTextField::commandTab(int index, int subIndex) {
    if (index == CMD_SEND) return sendChat();
    if (index != CMD_CLOSE) return;
    GameCanvas::clearAll();
    tfChat->setText("");
    isShow = false;
    if (!GameCanvas::isTouch) tfChat->setFocus(true);
}

void ChatTextField::updatekey() {
    // Returns at once, so the field is not updated in the tick that clears and closes it.
    if (GameCanvas::UseKey(GameCanvas::NEW_RIGHT)) return commandTab(CMD_CLOSE, 0);
    tfChat->update();
    AvMain::updatekey();
}

void ChatTextField::updatePointer() {
    // The field must see the tap first, because the test below reads the focus that the tap has
    // left.
    tfChat->updatePointer();
    // A tap beside the chat line closes it, and keeps what was typed for the next time.
    if (GameCanvas::isTouch && !tfChat->isFocused()) isShow = false;
    AvMain::updatePointer();
}
