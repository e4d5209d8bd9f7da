#include "world/PopupChat.h"

#include "platform/MotherCanvas.h"

void PopupChat::create() {
    x = MotherCanvas::hw;
    y = MotherCanvas::hh;
}

void PopupChat::paint(mGraphics& g) { PENDING("the bubble over a head, drawn"); }

void PopupChat::setChat(const std::string& strContent, bool isStop) { PENDING("words in a bubble"); }

void PopupChat::setChat(int16_t id) { PENDING("a feeling in a bubble"); }

void PopupChat::setChatItem(int16_t id, int8_t cat, int num) { PENDING("an item in a bubble"); }

bool PopupChat::setOff() {
    PENDING("the end of a bubble");
    return {};
}
