// The tabbed windows: their background, the player's money and the column of icons.
#include <algorithm>

#include "character/TabQuest.h"
#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "game/ObjectData.h"
#include "items/MainTabShop.h"
#include "platform/MainImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "social/MainClan.h"
#include "social/MainEvent.h"
#include "ui/GameCanvas.h"
#include "ui/MainTab.h"
#include "world/Player.h"

using C = GameCanvas;

namespace {

// This shop shows the player's panels in full even on a low screen.
constexpr int shopWithFullPanels = MainTabShop::SHOP_POINTS;

// One line of the money box: `frame` picks the picture in fraMoney and `color` is the colour of
// the number.
struct Fund {
    int frame;
    int64_t amount;
    int8_t color;
};

// Draws up to four funds from top to bottom in a box of fixed size, so a list of two leaves the
// lower half empty. When `isKnown` is false the pictures and dividers still appear, but no number
// does, so an unknown amount is not mistaken for zero.
void paintFunds(mGraphics& g, int x, int y, std::initializer_list<Fund> funds, bool isKnown) {
    constexpr int hRow = 13, wAmount = 51;
    AvMain::paintRect(g, x, y, 74, 54, AvMain::BOR_WHITE, 2);
    int row = 0;
    for (const auto& [frame, amount, color] : funds) {
        const int top = y + hRow * row;
        AvMain::paintFrame(g, AvMain::fraMoney, frame, x + (row < 2 ? 13 : 12), top + 7, 0, anchorCentre);
        if (isKnown) {
            const auto full = AvMain::getDotNumber(amount);
            // A number with separators that is wider than 51 pixels would run out of the box, so
            // the short form takes its place.
            const bool fits = mFont::sans_7_black->getWidth(full) <= wAmount;
            AvMain::Font3dSmall(g, fits ? full : AvMain::getMoneyShortText(amount), x + 20, top + 2, mFont::LEFT,
                                color);
        }
        // The fourth row touches the bottom of the box, so the loop ends before drawing a divider
        // under it. Further funds would be ignored.
        if (++row == 4) break;
        g.setColor(0x7B634A);
        g.fillRect(x + 5, top + hRow, 64, 1);
    }
}

// On a low screen one short panel replaces both the hero's panel and the money box, and `isClan`
// then has no effect. The shop named above is the exception.
void paintPlayerPanels(mGraphics& g, bool isClan) {
    const int top = GameScreen::h12plus;
    const auto shop = MainTabShop::instance.get();
    if (C::isShortH && !(shop && shop->typeNPCShop == shopWithFullPanels)) {
        Interface_Game::paintInfoPlayer_Short(g, MotherCanvas::hw - 160, top + 3, true, mFont::sans_7_black);
        return;
    }
    Interface_Game::paintInfoPlayer(g, 3, top + 3, true, mFont::sans_7_black);
    MainTab::paintMoney(g, MotherCanvas::w - 78, top + 4, isClan);
}

// Tells whether a page's icon gets the "new" mark. `kind` is the page's indexIconTab; kinds
// without a case here never get the mark.
bool hasNews(int kind) {
    switch (kind) {
        case MainTab::HERO_ICON:
            return Player::pointAttribute >= 1;
        case MainTab::SKILL_ICON:
            return Player::isSkillready;
        case MainTab::MENU_ICON:
            return GameScreen::numMess > 0;
        case MainTab::QUEST_ICON:
            return TabQuest::isNewQuest;
        default:
            return false;
    }
}

// Draws nothing while getImageAll() has no picture to give, so a caller needs no check of its own.
void paintIcon(mGraphics& g, int id, int x, int y) {
    const auto icon = ObjectData::getImageAll(id, ObjectData::hashImageItemOther, ObjectData::ITEM_OTHER);
    if (icon) g.drawImage(icon->img, x, y, anchorCentre);
}

}  // namespace

void MainTab::paintMoney(mGraphics& g, int x, int y, bool isClan) {
    const auto& player = GameScreen::player;
    if (isClan) {
        const auto& clan = player->clan;
        // A player without a clan gets both pictures without numbers: the zeros only fill the
        // list, and the last argument keeps them from being drawn.
        paintFunds(g, x, y,
                   {{0, clan ? clan->pesoClan : 0, COLOR_YELLOW}, {1, clan ? clan->rubiClan : 0, COLOR_YELLOW}},
                   bool(clan));
        return;
    }
    paintFunds(g, x, y,
               {{0, Player::pesoTest, COLOR_YELLOW},
                {1, player->gem, COLOR_RED},
                {7, player->vnd, COLOR_GREEN},
                {9, player->diemNap, COLOR_YELLOW}},
               true);
}

// Differs from the overload with `isClan` set to false only in the fourth row, which shows `bua`
// instead of `diemNap`.
void MainTab::paintMoney(mGraphics& g, int x, int y) {
    const auto& player = GameScreen::player;
    paintFunds(g, x, y,
               {{0, Player::pesoTest, COLOR_YELLOW},
                {1, player->gem, COLOR_RED},
                {7, player->vnd, COLOR_GREEN},
                {8, player->bua, COLOR_ORANGE}},
               true);
}

// `xpaint` moves only the window; its other measures come from the shared yTab, wTab and hTab, so
// createValue() must have run. The player's panels keep their own places on the screen.
void MainTab::paintBgTab(mGraphics& g, int xpaint, bool isClan, int8_t typePaper) {
    guarded("paint the player's panels", [&] { paintPlayerPanels(g, isClan); });
    if (typePaper == PAPER_NORMAL)
        paintPaperTab(g, xpaint, yTab, wTab, hTab);
    else
        paintBG_AChi(g, xpaint, yTab, wTab, hTab, TYPE_ARCHI);
}

// The paper reaches 3 pixels above `y` and 3 below `y + h`, because the corners and border lines
// lie outside the given height.
void MainTab::paintPaperTab(mGraphics& g, int x, int y, int w, int h) {
    constexpr int wStrip = 20, hStrip = 40, wCorner = 9, hCorner = 3;
    g.setColor(COLOR_NEN);
    g.fillRect(x + wCorner, y, w - 2 * wCorner, h);
    const auto& strip = piece(mImgTab, 0);
    for (int at = 0; at < h; at += hStrip) {
        // The last piece is cut to what remains. With h = 194 there are four pieces of 40 and one
        // of 34.
        const int part = std::min(hStrip, h - at);
        g.drawRegion(strip, 0, 0, wStrip, part, mGraphics::TRANS_MIRROR, x, y + at, 0);
        g.drawRegion(strip, 0, 0, wStrip, part, mGraphics::TRANS_NONE, x + w, y + at, anchorTopRight);
    }
    g.setColor(COLOR_BORDER);
    g.fillRect(x + wCorner, y - 1, w - 2 * wCorner, 1);
    g.fillRect(x + wCorner, y + h, w - 2 * wCorner, 1);
    const auto& corner = piece(mImgTab, 1);
    const auto paintCorner = [&](int transform, int xCorner, int yCorner, int anchor) {
        g.drawRegion(corner, 0, 0, wCorner, hCorner, transform, xCorner, yCorner, anchor);
    };
    // The picture shows the lower right corner; the other three are made by turning and mirroring
    // it.
    paintCorner(mGraphics::TRANS_ROT180, x, y - hCorner, 0);
    paintCorner(mGraphics::TRANS_MIRROR_ROT180, x + w, y - hCorner, anchorTopRight);
    paintCorner(mGraphics::TRANS_MIRROR, x, y + h, 0);
    paintCorner(mGraphics::TRANS_NONE, x + w, y + h, anchorTopRight);
}

// The inner max() keeps an empty window from dividing by zero. With hTab = 194, eight pages are at
// most 24 pixels apart.
int MainTab::iconPitch(int n) { return std::min(hItemTab, hTab / std::max(n, 1)); }

// The column normally starts 36 pixels below the top. If its last icon would then be nearer to the
// bottom than half a pitch, the column is centred instead. With hTab = 194, a pitch of 24 and 8
// pages, 36 + 192 exceeds 206, so the first icon is at 97 + 12 - 96 = 13 and the last at 181,
// equally far from both ends.
int MainTab::yFirstIcon(int n) {
    const int first = yTab + 36, pitch = iconPitch(n);
    return first + n * pitch > yTab + hTab + pitch / 2 ? yTab + hTab / 2 + pitch / 2 - n * pitch / 2 : first;
}

void MainTab::paintListTab(mGraphics& g, int xpaint, const Ref<mVector<MainTab>>& vec, int idSelect) {
    const int xIcon = xpaint + 22, xTitle = xIcon + (wTab - 22) / 2, wTitle = wTab / 4 * 3;
    g.setColor(hasFocus() ? LOR_NEN_TIEU_DE : colorMenu[4]);
    g.fillRoundRect(xTitle - wTitle / 2, yTab + 7, wTitle, 16, 4, 4);

    const int first = yFirstIcon(vec->size());
    for (int i = 0; i < vec->size(); i++) {
        const auto& tab = vec->elementAt(i);
        const int y = first + i * iconPitch(vec->size()), kind = tab->indexIconTab;
        // Each page has three pictures, found by adding its kind to a base. SKILL_ICON, which is
        // 3, uses 203, or 263 on a small screen, and 233 is drawn over it when selected.
        paintIcon(g, kind + (C::isSmallScreen ? 260 : 200), xIcon, y);
        if (i == idSelect) {
            // The highlight is steady while the keys move inside the page. Otherwise it blinks,
            // showing for 7 of every 16 ticks.
            if (hasFocus() || timenhapnhay % 16 < 7) paintIcon(g, kind + 230, xIcon, y);
            // The page about the hero draws two titles of its own.
            if (kind == HERO_ICON) {
            } else if (hasFocus()) {
                FontBorderColor(g, tab->nameTab, xTitle, yTab + 9, mFont::CENTER, COLOR_RED, COLOR_YELLOW);
            } else {
                mFont::sans_7b_black->drawString(g, tab->nameTab, xTitle, yTab + 9, mFont::CENTER);
            }
        }
        if (hasNews(kind) && C::gameTick % 10 < 8) g.drawImage(MainEvent::imgNew, xpaint + 32, y - 10, anchorCentre);
    }
}
