#include "social/Clan_Cup.h"

#include "platform/mFont.h"
#include "social/MainTextChat.h"
#include "social/SocialKit.h"
#include "ui/GameCanvas.h"
#include "ui/ListNew.h"

using C = GameCanvas;

void Clan_Cup::addOneChat(int16_t IDChat, int16_t IDMem, const std::string& winner, const std::string& str,
                          int8_t typeAction, int64_t time) {
    addStringClan(IDChat, str, winner, "", BG_WHITE, -1, IDMem, time);
}

void Clan_Cup::addStringClan(int16_t ID, const std::string& str, const std::string& nametext,
                             const std::string& textRight, int8_t typeBg, int8_t IDEvent, int16_t IdMem, int64_t time) {
    if (!str.empty()) addEntry(0, nametext + "\n" + str, typeBg, time);
}

void Clan_Cup::beginFocus() {
    CamDetailChat->cmx = CamDetailChat->cmtoX = idSelect = 0;
    updateTime();
}

// The arrow keys scroll line by line, with the line `idSelect` at the top. At the end of the log `idSelect` stops
// growing, or the player would have to press the up arrow several times before the log scrolls back.
void Clan_Cup::updatekey() {
    const int step = social::stepByArrows(C::keyUp, C::keyDown);
    if (step != 0 && vecDetail->elementAt(idSelect + step)) {
        idSelect += step;
        CamDetailChat->setToX(idSelect * C::hText);
        if (idSelect * C::hText > CamDetailChat->cmxLim) idSelect = CamDetailChat->cmxLim / C::hText + 1;
    }
    AvMain::updatekey();
}

void Clan_Cup::paint(mGraphics& g) { paintLog(g, hCon + miniItem - 1); }

void Clan_Cup::paintText(mGraphics& g, const MainTextChat& line, int row, int y) {
    const int x = xBe + miniItem + 2;
    if (!line.isHeadLine()) return mFont::sans_7b_black->drawString(g, line.text, x, y, mFont::LEFT);
    paintBorder(g, line.typeBg, TAIL_NONE, 0, line.lenghtText * C::hText - 3, y, false);
    FontBorderColor(g, line.text, x, y + 1, mFont::LEFT, line.color, COLOR_BLACK);
}
