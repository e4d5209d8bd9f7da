#include "social/LogTab.h"

#include <algorithm>

#include "platform/mFont.h"
#include "social/ChatTabScreen.h"
#include "social/MainTextChat.h"
#include "ui/GameCanvas.h"
#include "ui/ListNew.h"

using C = GameCanvas;

void LogTab::setPos(int x, int y, int w, int h, int margin, int hchat) {
    ChatDetail::setPos(x, y, w, h, margin, hchat);
    updateCameraNew(0, ChatTabScreen::NEW);
}

void LogTab::setLim() { limY = std::max(0, vecDetail->size() * C::hText + hField() - hCon); }

void LogTab::clear() {
    vecDetail->removeAllElements();
    setLim();
    updateCameraNew(0, ChatTabScreen::NEW);
}

Ref<MainTextChat> LogTab::addEntry(int16_t ID, const std::string& text, int8_t typeBg, int64_t time) {
    // An entry's first line, its head, keeps the number of the entry's lines in one byte.
    constexpr size_t linesMost = 126;
    auto texts = mFont::sans_7b_white->splitFontArray(text, C::chatTabScr->wCon - 12);
    texts.resize(std::min(texts.size(), linesMost));
    texts.emplace_back();
    const auto lines = addChatNew(texts, COLOR_WHITE);
    lines.front()->lenghtText = int8_t(lines.size());
    lines.front()->typeBg = typeBg;
    lines.back()->timeBegin = std::max<int64_t>(time, 0);
    lines.back()->setTimePaint();
    for (const auto& line : lines) {
        line->IdText = ID;
        vecDetail->addElement(line);
    }
    // Removes the oldest entries, but never only a part of one.
    constexpr int linesKept = 4000;
    while (vecDetail->size() > linesKept || !vecDetail->firstElement()->isHeadLine()) vecDetail->removeElementAt(0);
    setLim();
    if (limY > 0) updateCameraNew(int(lines.size()), ChatTabScreen::UPDATE);
    return lines.front();
}

int LogTab::headLineOf(int line) const {
    for (line = std::min(line, vecDetail->size() - 1); line >= 0; line--)
        if (vecDetail->elementAt(line)->isHeadLine()) return line;
    return -1;
}

void LogTab::updateTime() {
    for (int i = 0; i < vecDetail->size(); i++)
        if (const auto& line = vecDetail->elementAt(i); line->timeBegin > 0) line->setTimePaint();
}

void LogTab::update() {
    CamDetailChat->moveCamera();
    constexpr int ticksBetweenAgeUpdates = 500;
    if (C::gameTick % ticksBetweenAgeUpdates == 0) updateTime();
}

void LogTab::updatePointer() { CamDetailChat->update_Pos_UP_DOWN(); }

// Paints the lines from the head of the topmost visible entry on, even if this head is far above the view: paintText
// draws the bubble of the whole entry together with the head.
void LogTab::paintLog(mGraphics& g, int h) {
    beginPaint(g, h);
    const int top = CamDetailChat->cmx / C::hText;
    minChat = std::max(0, headLineOf(top));
    maxChat = top + hChat;
    for (int row = minChat; row <= maxChat && row < vecDetail->size(); row++) {
        const auto& line = *vecDetail->elementAt(row);
        const int y = yBe + row * C::hText, xRight = xBe + wCon - miniItem;
        if (line.timeBegin < 0)
            paintText(g, line, row, y);
        else
            mFont::sans_7_black->drawString(g, line.textTime, xRight, y - 2, mFont::RIGHT);
        if (!line.textRight.empty()) mFont::sans_7_white->drawString(g, line.textRight, xRight, y + 1, mFont::RIGHT);
    }
    C::resetTrans(g);
}
