// How each kind of message dialog looks.
#include <algorithm>

#include "character/MainQuest.h"
#include "character/Skill_Info.h"
#include "effects/MainEffect.h"
#include "items/infoShow.h"
#include "items/Potion.h"
#include "platform/CRes.h"
#include "platform/FrameImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/MotherCanvas.h"
#include "social/MainClan.h"
#include "ui/CountDownTicket.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/ListNew.h"
#include "ui/MsgDialog.h"
#include "ui/T.h"
#include "world/ClanBanner.h"

// Draws the body for the dialog's kind, then the buttons over it. The clip set with the paper
// stays in force for the buttons, so they appear as it unrolls, except where a kind resets it
// first.
void MsgDialog::paint(mGraphics& g) {
    GameCanvas::resetTrans(g);
    switch (type) {
        case NORMAL:
        case RE_CONNECT:
            paintNormal(g);
            break;
        case WAITING:
        case WAITING_CONNECT:
        case TIME:
            paintWaiting(g);
            break;
        case QUEST:
            paintQuest(g);
            break;
        case SKILL_INFO:
            paintSkill(g);
            break;
        case NORMAL_2:
            paintPartyBonuses(g);
            break;
        case NORMAL_ITEM:
            paintItems(g);
            break;
        case INFO_CLAN:
            paintClan(g);
            // On devices without touch the close button is on the bottom bar, outside the paper.
            if (!GameCanvas::isTouch) GameCanvas::resetTrans(g);
            break;
        // An unknown kind leaves before the loop, so its buttons are not drawn either.
        default:
            return;
    }
    for (int i = 0; i < cmdList->size(); i++) {
        const auto& cmd = cmdList->elementAt(i);
        cmd->paint(g, cmd->xCmd, cmd->yCmd);
    }
}

// Draws the paper as wide as it has unrolled so far, and clips what is drawn on it to that width (not for SKILL_INFO).
void MsgDialog::paintBox(mGraphics& g, int y, int h) {
    // The paper grows from the middle of the screen to both sides: with hw 160 and wShowPaper 100
    // it covers 110 to 210.
    const int x = MotherCanvas::hw - wShowPaper / 2;
    AvMain::paintPaper(g, x, y, wShowPaper, h, maxWShow, PAPER_NORMAL);
    if (type != SKILL_INFO) g.setClip(x, 0, wShowPaper, MotherCanvas::h);
}

// To keep the bar centred, pixelsNarrower must be twice dx, as in 25 and 50 or 10 and 20.
void MsgDialog::paintTitle(mGraphics& g, int dx, int dy, int pixelsNarrower) {
    g.setColor(LOR_NEN_TIEU_DE);
    g.fillRoundRect(xDia + dx, yDia + dy, wDia - pixelsNarrower, 16, 4, 4);
    FontBorderColor(g, nameDialog, xDia + wDia / 2, yDia + dy + 3, mFont::CENTER, COLOR_RED, COLOR_YELLOW);
}

void MsgDialog::paintLines(mGraphics& g) {
    for (int i = 0; i < strinfo.size(); i++)
        fontDia->drawString(g, strinfo[i], MotherCanvas::hw, yDia + 10 + i * GameCanvas::hText, mFont::CENTER);
}

void MsgDialog::paintNormal(mGraphics& g) {
    // The title of such a dialog hangs above yDia. The paper starts hTitle higher and the bar
    // moves up by as much, while the text lines keep the place they have without a title.
    const int hTitle = isNewShop ? GameCanvas::hCommand : 0;
    paintBox(g, yDia - hTitle - miniItem, hDia + hTitle + 2 * miniItem);
    if (isNewShop) paintTitle(g, 25, 12 - hTitle, 50);
    paintLines(g);
    // Effects come after the text and so lie over it.
    for (int i = 0; i < vecEff->size(); i++) {
        const auto eff = vecEff->elementAt(i);
        eff->paint(g);
    }
}

void MsgDialog::paintWaiting(mGraphics& g) {
    paintBox(g, yDia - miniItem, hDia + 2 * miniItem);
    paintLines(g);
    // This is 10 pixels above the end of the text, because paintLines() starts at yDia + 10. The
    // offsets below include that.
    const int y = yDia + strinfo.size() * GameCanvas::hText;
    // A picture of the wheel lasts two counts of fWait: with 4 frames, fWait 6 shows frame 3 and
    // fWait 8 starts again at 0. The lower limit of 1 prevents a division by zero. A TIME dialog
    // built without a positive time has no timeDialog and leaves the space empty.
    if (type != TIME)
        paintFrame(g, fraImgWaiting, fWait / 2 % std::max(1, fraImgWaiting ? fraImgWaiting->nFrame : 1),
                   MotherCanvas::hw, y + 22, 0, anchorCentre);
    else if (timeDialog)
        timeDialog->paintCountDownTicket(g, mFont::sans_7b_black, MotherCanvas::hw, y + 12, mFont::CENTER);
}

void MsgDialog::paintQuest(mGraphics& g) {
    paintBox(g, yDia, hDia);
    paintTitle(g, 10, 12, 20);
    // The text of an accepted quest begins with its name, so its first line is bold and centred. A
    // name that wraps continues in the normal font. A quest not yet accepted has a help text
    // instead, without such a heading.
    const bool isNameFirst = quest && quest->statusQuest != MainQuest::STATUSQUEST_ADD;
    for (int i = 0; i < strinfo.size(); i++) {
        const int y = yDia + GameCanvas::hCommand + 10 + i * GameCanvas::hText;
        if (i == 0 && isNameFirst)
            mFont::sans_7b_black->drawString(g, strinfo[i], MotherCanvas::hw, y, mFont::CENTER);
        else
            fontDia->drawString(g, strinfo[i], xDia + 10, y, mFont::LEFT);
    }
}

void MsgDialog::paintSkill(mGraphics& g) {
    paintBox(g, yDia, hDia);
    g.setColor(colorMenu[4]);
    g.fillRoundRect(xDia + 10, yDia + 12, wDia - 20, 16, 4, 4);
    // Without a skill just the paper and the empty title bar are drawn.
    if (!skill) return;
    PaintName_Image(g, skill->idIcon, skill->name, xDia + wDia / 2, yDia + 15, mFont::CENTER, COLOR_ORANGE,
                    COLOR_YELLOW);
    const int top = yDia + GameCanvas::hCommand + 10;
    // The clip is set before the shift, so the window between title and buttons stays put while
    // the lines move through it. In the other order the window would scroll along with the text.
    g.setClip(xDia, top, wDia, hDia - GameCanvas::hCommand - iCommand::hButtonCmdNor - 20);
    // cmx is the scroll offset and is applied vertically here.
    g.translate(0, -list->cmx);
    for (int i = 0; skill->vecInfo && i < skill->vecInfo->size(); i++)
        fontDia->drawString(g, skill->vecInfo->elementAt(i)->strShow, xDia + 12, top + i * GameCanvas::hText,
                            mFont::LEFT);
    // Ends the clip and the shift. Otherwise paint() would draw the buttons scrolled, and cut off
    // by the text window.
    GameCanvas::resetTrans(g);
}

void MsgDialog::paintPartyBonuses(mGraphics& g) {
    // Draws a bordered rectangle in place of the paper, but grows and clips it in the same way as
    // paintBox().
    const int x = MotherCanvas::hw - wShowPaper / 2;
    paintRect(g, x, yDia - miniItem, wShowPaper, hDia + 2 * miniItem - 5, BOR_WHITE, 4);
    g.setClip(x, 0, wShowPaper, MotherCanvas::h);
    paintTitle(g, 25, 4, 50);
    for (int i = 0; i < strinfo.size(); i++)
        fontDia->drawString(g, strinfo[i], xDia + 4, yDia + 27 + i * GameCanvas::hText, mFont::LEFT);
}

void MsgDialog::paintItems(mGraphics& g) {
    const int hTitle = GameCanvas::hCommand, middle = xDia + wDia / 2;
    paintBox(g, yDia - hTitle - miniItem, hDia + hTitle + 2 * miniItem);
    paintLines(g);
    const int n = vecItem ? vecItem->size() : 0;
    // The rows begin right under the last text line, in the space that setinfoItem() reserved with
    // the same wItem.
    const int yRows = yDia + 10 + strinfo.size() * GameCanvas::hText;
    for (int i = 0; i < n; i++) {
        const auto item = vecItem->elementAt(i);
        // A null item is skipped, but the rows after it keep their places, so its row stays blank.
        if (!item) continue;
        if (i == 0) {
            g.setColor(LOR_NEN_TIEU_DE);
            g.fillRoundRect(xDia + 25, yDia + 10 - hTitle, wDia - 50, 20, 4, 4);
            const int wName = mFont::sans_7b_black->getWidth(item->name);
            // Icon and name are centred together. With middle 160, wItem 22 and a name 60 wide,
            // the icon gets x = 130 and the name is centred on 171, so it begins at 141, half an
            // item to the right of the icon's x.
            item->paintAllItem(g, middle - wName / 2, yDia + wItem / 2 - hTitle + 9, wItem, 0, 0);
            FontBorderColor(g, item->name, middle + wItem / 2, yDia + 15 - hTitle, mFont::CENTER, COLOR_RED,
                            COLOR_YELLOW);
        } else {
            // Item 1 takes the first row, because item 0 is in the title.
            const int y = yRows + (i - 1) * wItem;
            item->paintAllItem(g, xDia + wItem / 2 + 10, y + 5, wItem, 0, 0);
            mFont::sans_7b_black->drawString(g, item->name, xDia + wItem + 11, y, mFont::LEFT);
        }
    }
}

void MsgDialog::paintClan(mGraphics& g) {
    paintBox(g, yDia - miniItem, hDia + 2 * miniItem);
    paintTitle(g, 25, 4, 50);
    const auto& clan = *clanpaint;
    // Row numbers index T::mNameClan and posValueName alike, so both need at least six entries.
    // Entry 0 is not drawn here.
    for (int row = 1; row <= 5; row++) {
        const int x = xDia + 10 + posValueName[row], y = yDia + GameCanvas::hText + 10 + (row - 1) * wItem;
        mFont::sans_7_black->drawString(g, T::mNameClan[row], xDia + 10, y, mFont::LEFT);
        // Row 2 shows the clan's flag, so it has no text value and must leave the loop body before
        // one is chosen.
        if (row == 2) {
            paintFlag(g, x + 14, y + 4);
            continue;
        }
        const std::string value = row == 1   ? clan.nameCaption
                                  : row == 3 ? std::to_string(clan.level)
                                  : row == 4 ? std::to_string(clan.numMem) + "/" + std::to_string(clan.maxNumMem)
                                             : std::to_string(clan.trungsinh);
        mFont::sans_7b_brown->drawString(g, value, x, y, mFont::LEFT);
    }
}

void MsgDialog::paintFlag(mGraphics& g, int x, int y) {
    // While there is no picture for the clan's icon, the place stays empty. It is asked for again
    // at each paint, so the flag appears once it can be had.
    if (const auto flag = Potion::getIconClanBig(clanpaint->idIcon))
        ClanBanner::paint(g, *flag, x, y, framepaint, lastTick);
}
