#include "game/InfoShowNotify.h"

#include "game/Interface_Game.h"
#include "platform/mFont.h"

void InfoShowNotify::create(const std::string& str, int8_t type) {
    strShow = str;
    this->type = type;
    fontpaint = mFont::sans_7_white;
}

void InfoShowNotify::setFont(const Ref<mFont>& f) {
    if (f) {
        fontpaint = f;
        return;
    }
    switch (type) {
        case INFO_NOR:
        case INFO_PLAYER:
            fontpaint = mFont::sans_7_white;
            break;
        case INFO_IMP:
        case INFO_FIGHT:
            fontpaint = mFont::sans_7b_white;
            break;
        case INFO_SPE:
            fontpaint = mFont::sans_7b_yellow;
            break;
        default:
            // The other kinds have no font of their own, so the notice keeps the one that it has. Only a notice that
            // was made before the fonts were loaded has none yet.
            if (!fontpaint) fontpaint = mFont::sans_7_white;
            break;
    }
}

void InfoShowNotify::setValue(const Ref<mFont>& f) {
    isRemove = strShow.empty();
    if (isRemove) return;
    time = 0;
    setFont(f);
    const int wLine = Interface_Game::wInfoServer;
    // All times are in ticks.
    if (type == INFO_PLAYER) {
        maxtime = 70;
        speed = 0;
        x = wLine / 2;
        return;
    }
    constexpr int wClanFlag = 30;
    w = fontpaint->getWidth(strShow) + (iconClan >= 0 ? wClanFlag : 0);
    y = 25;
    // `x` counts from the right end of the line. A long text runs in from there, a short one stands in the middle.
    const bool isLong = w >= wLine;
    maxtime = isLong ? 500 : 150;
    speed = isLong ? 2 : 0;
    x = isLong ? 0 : w / 2 + wLine / 2;
}

void InfoShowNotify::update() {
    if (isPaint) {
        time++;
        x += speed;
    }
    if (time > maxtime || x > w + Interface_Game::wInfoServer)
        isRemove = true;
    else if (y > 0)
        y = y < 10 ? 0 : y - 10;
}

void InfoShowNotify::paintQuickChat(mGraphics& g, int x, int y) {
    if (type != INFO_TOWER_MEM && type != INFO_TOWER_CAPTION) return;
    AvMain::FontBorderSmall(g, strShow, x, y, mFont::RIGHT,
                            type == INFO_TOWER_CAPTION ? AvMain::COLOR_YELLOW : AvMain::COLOR_WHITE);
}
