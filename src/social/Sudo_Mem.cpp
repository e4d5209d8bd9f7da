/*
 * Gives MemberTab what is particular to a crew: the list of members, the request that renews it,
 * the dialog about a member and the look of a row.
 */
#include "social/Sudo_Mem.h"

#include "net/GlobalService.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "social/InfoMemList.h"
#include "social/MsgInfoMemSudo.h"
#include "social/Sudo_Screen.h"
#include "ui/GameCanvas.h"
#include "world/MainObject.h"

// The same request that Sudo_Screen::create sends.
void Sudo_Mem::askForList() { GlobalService::gI()->Send_Sudo(Sudo_Screen::SUBCMD_SUDO_LIST); }

Ref<MainDialog> Sudo_Mem::dialogAbout(const Ref<InfoMemList>& mem) { return make<MsgInfoMemSudo>(mem); }

void Sudo_Mem::paintRow(mGraphics& g, InfoMemList& mem, int y, bool isSelected) {
    // The text starts 45 pixels from the left, to clear the head, and ends 7 before the right
    // edge: 45 + (w - 52) = w - 7.
    const int x = xBe - 2, w = wCon + 4, xText = x + 45, wText = w - 52;
    // Only devices with keys show which member is selected.
    const bool isLit = isSelected && GameCanvas::isTouchNoOrPC();
    // The frame is 40 high and hRow is 48, which leaves a gap of 8 between members.
    paintRect(g, x, y, w - 1, 40, isLit ? BOR_YELLOW : BOR_WHITE, 3);
    paintRect(g, xText, y + 2, wText, 14, BOR_WHITE, isLit ? 5 : 1);
    mFont::sans_7b_black->drawString(g, mem.title, xText + wText / 2, y + 3, mFont::CENTER);
    mFont::sans_7b_white->drawString(g, mem.name, xText + wText / 2, y + 22, mFont::CENTER);
    g.drawImage(imgBorderIcon, x + 20, y + 20, anchorCentre);
    MainObject::paintHeadEveryWhere(g, mem.head, mem.hair, mem.hat, x + 18, y + 54, mGraphics::TRANS_NONE);
    paintFrame(g, fraStatusOnline, mem.typeOnline, xText + wText / 10, y + 28, 0, anchorCentre);
    paintLevel(g, mem.Lv, xText + wText / 5 * 4 + 5, y + 17);
}
