#include "game/InfoShowNotify.h"

#include "platform/mFont.h"

void InfoShowNotify::create(const std::string& str, int8_t type) {
    strShow = str;
    this->type = type;
    fontpaint = mFont::sans_7_white;
}

void InfoShowNotify::setFont(const Ref<mFont>& f) { PENDING("the font of a notice"); }

void InfoShowNotify::setValue(const Ref<mFont>& f) { PENDING("a notice is shown"); }

void InfoShowNotify::update() { PENDING("a notice runs on"); }

void InfoShowNotify::paintQuickChat(mGraphics& g, int x, int y) { PENDING("an order in the tower battle"); }
