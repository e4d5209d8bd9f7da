/*
 * Keeps the lines of one conversation, and works out their colours, how far they scroll and the
 * bubbles around them. Texts from others come in through addString, the hero's own through
 * addStartChat. Both use append, which wraps the text and returns the number of new lines, and
 * that number then tells the camera how far to move on. Widths and heights for this are read from
 * C::chatTabScr, so that window must be laid out before a tab is created or filled.
 */
#include "social/ChatDetail.h"

#include <algorithm>
#include <span>

#include "game/GameScreen.h"
#include "net/GlobalService.h"
#include "platform/CRes.h"
#include "platform/lists.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/myReader.h"
#include "social/ChatTabScreen.h"
#include "social/MainTextChat.h"
#include "social/SocialKit.h"
#include "ui/GameCanvas.h"
#include "ui/ListNew.h"
#include "ui/Scroll.h"
#include "ui/T.h"
#include "ui/TField.h"
#include "world/Player.h"

using C = GameCanvas;

namespace {

struct Bubble {
    int fill, border;
};

// The table follows the order of the BG_ constants, so a new colour needs its entry at the same
// index. A kind outside 0 to BG_FOCUS gets the brown bubble.
Bubble bubbleOf(int kind) {
    static constexpr Bubble bubbles[] = {{0x6397CE, 0x285F99}, {0x83AEBF, 0x3D7287}, {0xE25B50, 0x9F2E26},
                                         {0xE28C3D, 0xA15917}, {0xB88862, 0x8A5F39}, {0x85CA65, 0x589C3F},
                                         {0xFADF61, 0xDEB02C}, {0xD5D2D1, 0x858382}, {0xC77A5F, 0x9B5034},
                                         {0xF0F0F0, 0xB1B1B1}, {0xB88862, 0x000000}};
    return bubbles[kind >= 0 && kind <= ChatDetail::BG_FOCUS ? kind : ChatDetail::BG_BROWN];
}

}  // namespace

void ChatDetail::create(const std::string& nameTab, int8_t type) {
    const auto& window = *C::chatTabScr;
    vecDetail = make<mVector<MainTextChat>>();
    typeChat = type;
    name = nameTab;
    // The short names are made before TYPE_ADDFRIEND replaces the name. Such a tab therefore shows
    // the given name in the strip, while searches by name find it as T::addFriend.
    shortName = social::shortened(name, 5, 5);
    shortNameFocus = social::shortened(name, 9, 9, "...");
    if (type == TYPE_ADDFRIEND) {
        friend_ = name;
        name = T::addFriend;
    } else if (type == TYPE_CHAT) {
        tfchat =
            make<TField>(window.xBe, window.yBe + window.hCon - TField::getHeight() - window.miniItem / 2, window.wCon);
    }
    if (name == T::tabBangHoi || name == T::tabServer || name == T::tabBangChu) typeColorChat = TYPE_BANGHOI_NHOM;
    scrChat = make<Scroll>();
    scrChat->setInfo(window.xBe + window.wCon + 2 * window.miniItem, window.yBe, window.hCon, social::colorScroll);
}

void ChatDetail::setPos(int x, int y, int w, int h, int margin, int hchat) {
    xBe = x;
    yBe = y;
    wCon = w;
    hCon = h;
    miniItem = margin;
    hChat = hchat;
}

// -- Lines -----------------------------------------------------------------------------------------------------------

std::vector<Ref<MainTextChat>> ChatDetail::addChatNew(const std::vector<std::string>& mstr, int8_t color) {
    std::vector<Ref<MainTextChat>> lines;
    // Letters without a width never fill a line, so each line is also cut to a number of bytes.
    for (const auto& text : mstr) lines.push_back(make<MainTextChat>(myReader::clipped(text), color));
    return lines;
}

int ChatDetail::append(const std::string& str, int8_t color) {
    const auto lines = addChatNew(mFont::sans_7_white->splitFontArray(str, C::chatTabScr->wCon), color);
    constexpr int linesMost = 500;
    // Of a text that wraps to 600 lines, only the first 500 are added. The result is then 500, so
    // that the camera counts only lines that went into the list.
    const int added = std::min(int(lines.size()), linesMost);
    for (const auto& line : std::span(lines).first(size_t(added))) addWithin(linesMost, vecDetail, line);
    setLim();
    return added;
}

bool ChatDetail::isInFront() const {
    // The tab must be the open one, and the chat window must also be the current screen: tabCur
    // stays set after the window is closed.
    const auto& window = C::chatTabScr;
    return C::currentScreen == window && window->tabCur && &*window->tabCur == this;
}

void ChatDetail::addString(const std::string& str, const std::string& nametext, int color) {
    // This comes before setColorText, which counts the texts of some tabs: an empty text must not
    // upset the turns of the two colours.
    if (str.empty()) return;
    const int added = append(str, color < 0 ? setColorText(nametext) : int8_t(color));
    if (isInFront()) {
        // append has just brought limY up to date. While the whole conversation fits into the tab,
        // there is nothing to scroll.
        if (limY > 0) C::chatTabScr->updateCameraNew(added, ChatTabScreen::UPDATE);
        return;
    }
    hasUnreadLines = true;
    const bool isWindowWithoutTab = C::currentScreen == C::chatTabScr && !C::chatTabScr->tabCur;
    if (isWindowWithoutTab || name == T::tabServer) return;
    isNew = true;  // the tab blinks
    timeNew = int8_t(CRes::random(1, 11));
}

void ChatDetail::addStartChat(const std::string& nametext) {
    if (!tfchat) return;
    // Blank input is not sent; the field is only cleared. The tab gets the text with the hero's
    // name in front, the server gets the text alone.
    if (const auto text = tfchat->getText(); !text.empty()) {
        const int added = append(GameScreen::player->name + ": " + text, setColorText(nametext));
        if (isInFront()) C::chatTabScr->updateCameraNew(added, ChatTabScreen::UPDATE);
        GlobalService::gI()->chatTab(social::playerOfTab(name), text);
    }
    tfchat->setText("");
}

void ChatDetail::sendChat() {
    if (!tfchat || tfchat->getText().empty() || typeChat != TYPE_CLAN_CHAT) return;
    GlobalService::gI()->Clan_CMD(GlobalService::CLAN_CHAT_ALL, tfchat->getText(), 0, 0);
    tfchat->setText("");
}

int8_t ChatDetail::setColorText(const std::string& speaker) {
    // Each call moves on to the other colour: the first text is white, the second has
    // colorServer(), the third is white again. Call this once for each text, not for each wrapped
    // line.
    if (typeColorChat == TYPE_BANGHOI_NHOM) return indexColor++ % 2 == 0 ? COLOR_WHITE : colorServer();
    if (social::isMe(speaker)) return COLOR_YELLOW;
    return C::IndexServer == 1 ? COLOR_GREEN : COLOR_WHITE;
}

int8_t ChatDetail::colorServer() { return C::IndexServer == 1 ? COLOR_GREEN : COLOR_YELLOW; }

// -- Scrolling -------------------------------------------------------------------------------------------------------

int ChatDetail::hField() const { return tfchat ? tfchat->height : 0; }

void ChatDetail::setLim() {
    // Example: 20 lines of 12 pixels in a tab without a field, with an hCon of 150, give 240 - 150
    // = 90.
    const int hBelow = typeChat == TYPE_CHAT ? hField() + 2 : 0;
    limY = std::max(0, vecDetail->size() * C::hText + hBelow - C::chatTabScr->hCon);
}

void ChatDetail::scrollToNewLines(Ref<ListNew>& cam, int x, int y, int w, int h, int size, int8_t type) const {
    const int hShown = h - hField(), limit = std::max(0, vecDetail->size() * C::hText - hShown);
    if (type == ChatTabScreen::NEW || !cam) {
        cam = make<ListNew>(x, y, w, hShown, 0, 0, limit, true);
        // Both the present place and the target are set, so a newly opened tab stands at its end
        // at once instead of scrolling there.
        cam->cmx = cam->cmtoX = limit;
        return;
    }
    // The old limit must be read before it is replaced, as it tells where the player was. Example
    // with h = 50, two new lines of 10 pixels, and a limit that grows from 100 to 120: a target of
    // 100 becomes 120, 60 becomes 80, and 30 stays.
    const int target = cam->cmtoX, oldLimit = cam->cmxLim;
    cam->cmxLim = limit;
    if (target == 0 || target == oldLimit)
        cam->setToX(limit);
    else if (target >= oldLimit - h)
        cam->setToX(target + size * C::hText);
}

void ChatDetail::updateCameraNew(int size, int8_t type) {
    scrollToNewLines(CamDetailChat, xBe, yBe, wCon, hCon, size, type);
    if (type == ChatTabScreen::NEW) idSelect = vecDetail->size() - 1;
}

bool ChatDetail::takeTap() {
    if (!C::isPointSelect(xBe, yBe, wCon, hCon)) return false;
    C::isPointerSelect = false;
    return true;
}

// Example: with the content scrolled by 30 pixels and the pointer 20 below yBe, the result is 50.
// CamDetailChat must have been made before.
int ChatDetail::yPointer() const { return C::py + CamDetailChat->cmx - yBe; }

// -- Bubbles ---------------------------------------------------------------------------------------------------------

void ChatDetail::beginPaint(mGraphics& g, int h) {
    // The clip is set before the shift, so its place does not depend on the scrolling.
    g.setClip(xBe - miniItem, yBe - 2, wCon + 2 * miniItem, h + 2);
    g.translate(0, -CamDetailChat->cmx);
}

int ChatDetail::getColorBg(int kind) { return bubbleOf(kind).fill; }

int ChatDetail::getColorBorderBg(int kind) { return bubbleOf(kind).border; }

int ChatDetail::getColorBorderNumber(int kind) { return kind == BG_GREEN ? 0x40B034 : 0x98624B; }

void ChatDetail::paintBorder(mGraphics& g, int typeColorBg, int typeChatLeftRight, int wLech, int hpaint, int ypaint,
                             bool isfocus) {
    constexpr int corner = 4, tail = 7;
    const int kind = typeColorBg < BG_FOCUS ? typeColorBg : BG_BROWN;
    // A bubble in focus blinks: for 6 of every 12 ticks its border has the focus colour. The fill
    // stays the same.
    const int border = isfocus && C::isTouchNoOrPC() && C::gameTick % 12 < 6 ? BG_FOCUS : kind;
    // The bubble is 2 pixels wider than the text area on each side. With wCon = 150 and wLech =
    // 10, it starts at xBe + 8 and is 134 wide.
    const int x = xBe + wLech - 2, y = ypaint - 1, w = wCon - 2 * wLech + 4, h = hpaint;
    // The bubble's corners are round: if its colour reached the edges, it would show outside the corners.
    g.setColor(getColorBg(kind));
    g.fillRect(x + 1, y + 1, w - 2, h - 2);
    g.setColor(getColorBorderBg(border));
    // The straight edges stop 4 pixels before each corner, where the corner frames are drawn.
    for (const int edge : {y, y + h - 1}) g.fillRect(x + corner, edge, w - 2 * corner, 1);
    for (const int edge : {x, x + w - 1}) g.fillRect(edge, y + corner, 1, h - 2 * corner);
    // Each colour has four frames in a row: top left, top right, bottom left, bottom right. For
    // border 5, the bottom right corner is frame 4 * 5 + 3 = 23.
    for (int i = 0; i < 4; i++)
        paintFrame(g, fraBorderClan, 4 * border + i, i % 2 ? x + w - corner : x, i / 2 ? y + h - corner : y, 0, 0);
    // Each tail overlaps the bubble by one pixel, and so covers its border there.
    if (typeChatLeftRight == TAIL_LEFT) g.drawRegion(imgChatClan, 0, tail, tail, tail, 0, x - tail + 1, ypaint + 11, 0);
    if (typeChatLeftRight == TAIL_RIGHT) g.drawRegion(imgChatClan, 0, 0, tail, tail, 0, x + w - 1, ypaint + 11, 0);
}
