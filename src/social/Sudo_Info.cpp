/*
 * Shows the hero's figure, his levels and the bonuses of his crew in three sections. The text
 * comes from the shared list vecInfoCanhan, where the first four lines are the levels and the rest
 * are bonuses. When that list changes, setHplus must run again, because it derives the height of
 * the last section and the scroll range from the number of lines.
 */
#include "social/Sudo_Info.h"

#include <algorithm>

#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "items/MainInfoItem.h"
#include "items/Potion.h"
#include "platform/mFont.h"
#include "social/MainSudo.h"
#include "ui/GameCanvas.h"
#include "ui/T.h"
#include "world/Player.h"

namespace {

// The sections of this tab. SectionTab counts four of them, but this tab has no section 2.
enum { HERO = 0, LEVELS = 1, BONUSES = 3 };

constexpr int rowsOfHero = 6, linesOfLevels = 4;
constexpr int rowsAboveBonuses = rowsOfHero + linesOfLevels + 1;  // 1 for the title above the levels

}  // namespace

void Sudo_Info::create(const std::string& nameTab, int8_t type, const Ref<MainSudo>& shown) {
    ChatDetail::create(nameTab, type);
    clan = shown;
    instance = self(this);
}

void Sudo_Info::setPos(int x, int y, int w, int h, int margin, int hchat) {
    SectionTab::setPos(x, y, w, h, margin, hchat);
    // SectionTab::setPos has just made a new camera, so its range is worked out again from the
    // lines that are there.
    setHplus();
}

// Needs the camera, so setPos has to come first.
void Sudo_Info::setHplus() {
    // `hplus` is half the number of rows for the bonuses.
    hplus = std::max(2, (vecInfoCanhan->size() - linesOfLevels + 1) / 2);
    // With 9 lines there are 5 bonuses, so hplus is (9 - 4 + 1) / 2 = 3, and the tab has 11 + 6 +
    // 1 = 18 rows, the 1 being the banner of the bonuses. With few or no lines, hplus stays 2.
    setContentHeight((rowsAboveBonuses + 2 * hplus + 1) * wItem);
}

void Sudo_Info::moveFocus(int step) {
    SectionTab::moveFocus(step);
    // A step that lands on the absent section 2 is repeated in the same direction, so down from 1
    // leads to 3, and up from 3 leads to 1.
    if (idSelect > LEVELS && idSelect < BONUSES) SectionTab::moveFocus(step);
}

void Sudo_Info::paint(mGraphics& g) {
    beginPaint(g, hCon);
    // paintSection is an argument here, so it runs first, and the bubble lies under the figure.
    paintHero(g, xBe + wCon / 2, paintSection(g, HERO, yBe, rowsOfHero, BG_ORANGE, T::player));
    paintLevels(g, paintSection(g, LEVELS, yBe + rowsOfHero * wItem, linesOfLevels + 1, BG_BLUE_DARK, T::tabInfo));
    int y = paintSection(g, BONUSES, yBe + rowsAboveBonuses * wItem, 2 * hplus + 1, BG_BLUE, T::chiso);
    for (int i = linesOfLevels; i < vecInfoCanhan->size(); i++, y += wItem)
        mFont::sans_7b_yellow->drawString(g, "- " + vecInfoCanhan->elementAt(i)->name, xBe + 7, y, mFont::LEFT);
    AvMain::paint(g);
}

void Sudo_Info::paintHero(mGraphics& g, int x, int y) {
    paintRect(g, x - 30, y, 60, 66, BOR_WHITE, 4);
    GameScreen::player->paintCharShow(g, x, y + 60, 0, true);
    mFont::sans_7b_black->drawString(g, GameScreen::player->name, x, y + 72, mFont::CENTER);
}

void Sudo_Info::paintLevels(mGraphics& g, int y) {
    // Until the four lines are there, the section stays empty; the indexes below rely on this
    // check.
    if (vecInfoCanhan->size() < linesOfLevels) return;
    // The hero's title, the level of his crew, a heading, and his own level.
    const Ref<mFont> fonts[] = {mFont::sans_7b_yellow, fontpaint(), fontpaint(), fontInfo()};
    for (int i = 0; i < linesOfLevels; i++)
        fonts[i]->drawString(g, vecInfoCanhan->elementAt(i)->name, xBe + 7, y + i * wItem, mFont::LEFT);
    fontInfo()->drawString(g, std::to_string(vecInfoCanhan->elementAt(1)->value), xBe + 82, y + wItem, mFont::LEFT);
    Interface_Game::PaintHPMP(g, Potion::POTION_MP, exp * 10, 100, xBe + wCon / 3, y + 3 * wItem, 0, 2 * miniItem + 2,
                              wCon * 3 / 5, Interface_Game::PERCENT);
}

void Sudo_Info::paintCaNhan(mGraphics& g, const Ref<mVector<MainInfoItem>>& lines, int margin) {
    for (int i = 0; i < lines->size(); i++) {
        const auto& line = lines->elementAt(i);
        // A value of 0 marks a line of plain text, so no number is added.
        const auto text = line->value == 0 ? line->name : line->name + " " + std::to_string(line->value);
        fontpaint()->drawString(g, text, margin, margin + i * GameCanvas::hText, mFont::LEFT);
    }
}
