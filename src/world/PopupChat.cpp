/*
 * Fills, times and paints the bubble that shows a text, an emoticon or an item. A setter stores
 * the content, its kind in isEmotion, the size w by h and the lifetime timeOff, and paint reads
 * these to draw the frame first and the content over it. The setters leave the position alone, so
 * x and y must be set separately. The owner has to call setOff once a tick, since painting does
 * not count down the lifetime.
 */
#include "world/PopupChat.h"

#include <algorithm>

#include "game/ObjectData.h"
#include "items/MainItem.h"
#include "platform/MainImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/MotherCanvas.h"
#include "platform/Util.h"
#include "ui/GameCanvas.h"

namespace {

constexpr int pictureSize = 22;

void paintEmotion(mGraphics& g, int id, int x, int y) {
    constexpr int size = 24;
    const auto picture = ObjectData::getImageAll(id, ObjectData::hashImageItemOther, ObjectData::ITEM_OTHER);
    if (!picture || !picture->img) return;
    // A frame count below 0 means that the sheet has not been divided yet, so this is done once,
    // at the first painting.
    if (picture->frame < 0) picture->set_Frame(size);
    // A picture that is less than `size` pixels high has one frame.
    const int frames = std::max<int>(picture->frame, 1), h = std::min<int>(picture->h, size);
    // The last frame shows twice as long.
    const int frame = std::min(GameCanvas::gameTick / 8 % (frames + 1), frames - 1);
    // With 3 frames, ticks 0 to 7 show frame 0, 8 to 15 frame 1 and 16 to 31 frame 2.
    g.drawRegion(picture->img, 0, frame * size, picture->w, h, 0, float(x), float(y), anchorCentre);
}

}  // namespace

void PopupChat::create() {
    x = MotherCanvas::hw;
    y = MotherCanvas::hh;
}

void PopupChat::setChat(const std::string& strContent, bool isStop) {
    constexpr int narrowest = 20, widest = 100;
    isEmotion = E_NONE;
    this->isStop = isStop;
    const auto text = Util::trim(strContent);
    const auto& font = mFont::sans_7_black;
    // The width must be known before the text is split, as the lines are broken to fit it: a text
    // 250 wide is wrapped at 100.
    w = std::clamp(font->getWidth(text), narrowest, widest);
    // paint takes off 2 each time, so the bubble slides up into place within four paintings.
    dy = 8;
    auto lines = font->splitFontArray(text, w);
    // This many lines fill any screen.
    constexpr size_t mostLines = 40;
    lines.resize(std::min(lines.size(), mostLines));
    strChat = std::move(lines);
    h = strChat.size() * GameCanvas::hText;
    timeOff = strChat.size() < 3 ? 100 : 160;
}

void PopupChat::setChat(int16_t id) {
    isEmotion = E_EMOTION;
    idEmotion = id;
    isStop = true;
    dy = 8;
    w = h = pictureSize;
    timeOff = 200;
}

void PopupChat::setChatItem(int16_t id, int8_t cat, int num) {
    isEmotion = E_ITEM;
    isStop = true;
    dy = 8;
    w = h = pictureSize;
    item = make<MainItem>(cat, id, id);
    item->numPotion = int16_t(num);
    timeOff = 100;
}

// The count also runs for a bubble that stays, and there isStop alone keeps the result false.
bool PopupChat::setOff() { return --timeOff <= 0 && isStop; }

void PopupChat::paint(mGraphics& g) {
    if (dy > 0) dy -= 2;
    const int left = x - w / 2, top = y + dy - h;
    g.setColor(color[0]);
    // Two crossed rectangles leave the 3 by 3 corners open for the pictures below. The second pair
    // is one pixel smaller on the outside, and what remains of the first is the border.
    g.fillRect(left - 3, top, w + 6, h);
    g.fillRect(left, top - 3, w, h + 6);
    g.setColor(color[1]);
    g.fillRect(left, top - 2, w, h + 4);
    g.fillRect(left - 2, top, w + 4, h);
    if (const auto& corners = piece(mPopup, 0)) {
        const auto corner = [&](int i, int cx, int cy) {
            g.drawRegion(corners, 0, 3 * i, 3, 3, 0, float(cx), float(cy), 0);
        };
        corner(0, left - 3, top - 3);
        corner(1, left + w, top - 3);
        corner(2, left + w, top + h);
        corner(3, left - 3, top + h);
    }
    if (const auto& tail = piece(mPopup, 1)) g.drawImage(tail, left - 3 + w / 2, top + h + 2, 0);

    const int middle = left + w / 2;
    if (isEmotion == E_NONE) {
        for (int i = 0; i < strChat.size(); i++)
            mFont::sans_7_black->drawString(g, strChat[i], middle, top + 1 + i * GameCanvas::hText, mFont::CENTER);
    } else if (isEmotion == E_ITEM) {
        if (item) item->paintAllItem(g, middle, top + h / 2, pictureSize, 0, 0);
    } else {
        guarded("paint a feeling", [&] { paintEmotion(g, idEmotion, middle, top + h / 2); });
    }
}
