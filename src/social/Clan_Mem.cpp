/*
 * Supplies what a member list needs to show a clan: the request for the rows, the dialog about one
 * member and the drawing of a single row. MemberTab declares the hooks overridden here.
 */
#include "social/Clan_Mem.h"

#include "net/GlobalService.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "social/InfoMemList.h"
#include "social/MsgInfoMemClan.h"
#include "social/SocialKit.h"
#include "ui/GameCanvas.h"
#include "world/MainObject.h"

void Clan_Mem::askForList() { GlobalService::gI()->Clan_CMD(GlobalService::CLAN_UPDATE_LIST_MEM, "", 0, 0); }

Ref<MainDialog> Clan_Mem::dialogAbout(const Ref<InfoMemList>& mem) { return make<MsgInfoMemClan>(mem); }

// The hero's own row is green and the others are brown. The box behind the gift count takes its
// colour from the same `kind`, so it matches the border. Gifts and level are placed from the right
// edge, name and rank from the left.
void Clan_Mem::paintRow(mGraphics& g, InfoMemList& mem, int y, bool isSelected) {
    const int kind = social::isMe(mem.name) ? BG_GREEN : BG_BROWN, line = GameCanvas::hText;
    const int x = xBe + 2 * miniItem, xEnd = xBe + wCon;
    paintBorder(g, kind, TAIL_NONE, 0, wItem - 2, y, isSelected);
    g.drawImage(imgDonateClan, xEnd - 45, y + 1, 0);
    g.setColor(getColorBorderNumber(kind));
    g.fillRect(xEnd - 49, y + 16, 22, 9);
    mFont::sans_7_white->drawString(g, std::to_string(mem.numTangqua), xEnd - 38, y + 15, mFont::CENTER);
    paintLevel(g, mem.Lv, xEnd - 26, y);
    FontBorderColor(g, mem.name, x + 16, y + miniItem / 2, mFont::LEFT, COLOR_WHITE, COLOR_BLACK);
    mFont::sans_7b_black->drawString(g, mem.getCaptionClan(mem.chucInClan), x + 22, y + line - 1, mFont::LEFT);
    MainObject::paintHeadEveryWhere(g, mem.head, mem.hair, mem.hat, x + 2, y + miniItem + 45, mGraphics::TRANS_MIRROR);
    paintFrame(g, fraStatusOnline, mem.typeOnline, x + 17, y + miniItem + line, 0, anchorCentre);
}
