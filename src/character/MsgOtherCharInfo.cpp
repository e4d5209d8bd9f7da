/*
 * Shows another player in a dialog: his clan, health, mana, level, figure and worn items, and a
 * button to accept his challenge if one is waiting. create fixes the layout once, and the paint
 * methods and the hit test for taps then share the slot positions stored in mposEquip. Keys and
 * taps both go through select, which changes the chosen item and hides its info; update later
 * places the info box and lets paint draw it. The methods after create rely on obj being set.
 */
#include "character/MsgOtherCharInfo.h"

#include <algorithm>

#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "items/Item.h"
#include "items/MainInfoItem.h"
#include "items/Potion.h"
#include "net/GlobalService.h"
#include "platform/MainImage.h"
#include "platform/mFont.h"
#include "platform/MyHashTable.h"
#include "social/InfoMemList.h"
#include "social/MainClan.h"
#include "social/MainEvent.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/MainTab.h"
#include "ui/T.h"
#include "ui/WindowKit.h"
#include "world/MainObject.h"

namespace {

using C = GameCanvas;

// Nothing sends CMD_FORGET_CHALLENGE.
enum Command { CMD_FORGET_CHALLENGE = 0, CMD_ACCEPT = 2 };
// The slots 0 to 7 stand in two columns at the sides, row by row. The last two stand between them.
constexpr int firstMiddleSlot = 8, lastMiddleSlot = 9;
// hBadge is the height in pixels that each known achievement needs above the figure.
constexpr int hBadge = 15, topLevel = 100;

}  // namespace

// Without a player it stops early, before any layout or button exists. The order of the rest
// matters: the height depends on the figure, the corner on the size, and the slots on both.
void MsgOtherCharInfo::create(const Ref<MainObject>& shown) {
    MsgDialog::create();
    obj = shown;
    if (!obj) return;
    beginDia();
    right = backCMD = cmdClose = setPosCMD(make<iCommand>(T::close, int(CMD_CLOSE), self(this)), POS_RIGHT);
    // A waiting challenge is taken over only if its name matches the player shown. The exchange
    // empties infoFight, so the challenge then belongs to this dialog alone.
    if (infoFight && infoFight->name == obj->name) challenge = std::exchange(infoFight, nullptr);
    if (challenge) left = cmdfight = setPosCMD(make<iCommand>(T::chapnhan, int(CMD_ACCEPT), self(this)), POS_LEFT);
    // A figure taller than 52 pixels, or one with a full set, moves down and may stretch the box.
    // With hOne 60 and a full set the shift is 8 + 15 = 23, and the height becomes 148 instead of
    // the minimum 140.
    yLechChar = std::max(0, obj->hOne - 52) + (obj->indexFullSet > 0 ? 15 : 0);
    wItem = 27;
    wDia = wShowPaper = maxWShow;
    hDia = std::max(140, yLechChar + 125);
    xDia = MotherCanvas::hw - wDia / 2;
    yDia = MotherCanvas::hh - hDia / 2;
    placeSlots();
    // With keys the first slot is chosen at once; on a touch screen nothing is chosen until a tap.
    select(C::isTouch ? -1 : 0);
    if (!C::isTouch) {
        // yDia is already fixed, so the box grows only downwards here.
        hDia += 10;
        return;
    }
    // On a touch screen the close button sits at the right end of the name banner, and the button
    // to accept moves from the left to the centre.
    cmdClose->setPos(xDia + maxWShow / 2 + sizeBanner / 2, yDia - 12, MainTab::fraCloseTab, "");
    cmdList->addElement(cmdClose);
    if (cmdfight) cmdList->addElement(setPosCMD(cmdfight, POS_CENTER));
}

// Needs xDia, yDia, wDia and wItem. With wDia 180 and wItem 27 the columns start 17 and 139 pixels
// from xDia; slot 5 is in the right one, two rows down, at top + 54.
void MsgOtherCharInfo::placeSlots() {
    const int xLeft = xDia + wDia / 6 - wItem / 2, xRight = xLeft + 2 * (wDia / 3) + 2;
    const int top = yDia + wItem + 8 - wItem / 2;
    for (int slot = 0; slot < firstMiddleSlot; slot++)
        mposEquip[size_t(slot)] = {slot % 2 == 0 ? xLeft : xRight, top + wItem * (slot / 2)};
    // The middle slots lie a quarter of a slot lower than the last row: top + 81 + 6 with wItem
    // 27.
    const int inward = 5 * wItem / 4, low = top + 3 * wItem + wItem / 4;
    mposEquip[firstMiddleSlot] = {xLeft + inward, low};
    mposEquip[lastMiddleSlot] = {xRight - inward, low};
}

void MsgOtherCharInfo::commandPointer(int index, int subIndex) {
    if (index == CMD_ACCEPT) {
        // After the first acceptance challenge is empty, so a repeated command sends nothing.
        if (!challenge) return;
        GlobalService::gI()->Fight(GlobalService::FIGHT_ACC, int16_t(challenge->id), challenge->typeFight);
        if (const auto& inbox = C::eventScr; inbox && inbox->vecPlayer) inbox->vecPlayer->removeElement(challenge);
        // The button has to leave both the list and left, or it would still be offered for a
        // challenge that is gone.
        cmdList->removeElement(cmdfight);
        left = cmdfight = nullptr;
        challenge = nullptr;
        return;
    }
    // Closing also drops a challenge still waiting in infoFight, such as one from a different
    // player, so that a later dialog does not pick it up.
    if (index == CMD_CLOSE || index == CMD_FORGET_CHALLENGE) infoFight = nullptr;
    MsgDialog::commandPointer(index, subIndex);
}

// -- Choosing a slot -------------------------------------------------------------------------------------------------

void MsgOtherCharInfo::select(int slot) {
    // A number outside the slots means no choice and is stored as -1. Clearing isShowInfo makes
    // update place the box anew for the new item.
    idSelect = slot >= 0 && slot < slots ? slot : -1;
    itemCur = obj->hashEquip->get(idSelect);
    isShowInfo = false;
}

bool MsgOtherCharInfo::isSlotShown(int slot) const {
    return (slot != firstMiddleSlot && slot != lastMiddleSlot) || obj->hashEquip->get(slot);
}

void MsgOtherCharInfo::update() {
    constexpr int ticksToWait = 9;
    // The box is placed once, when the count of ticks passes the limit, centred under the slot.
    // Without an item the count stands still.
    if (itemCur && !isShowInfo && ++timeShowInfo > ticksToWait) {
        isShowInfo = true;
        const auto [x, y] = mposEquip.at(size_t(idSelect));
        setPosInfo(itemCur, x + wItem / 2, y + wItem);
    }
    // The search for achievements runs once per dialog, on its first tick, because the exchange
    // sets the flag while reading it.
    const bool isFirstTick = !std::exchange(isCheckTop, true);
    if (isFirstTick) findAchievements();
    MsgDialog::update();
}

// Copies the player's achievements from his figure on this map. If he is on another map, they stay unknown.
void MsgOtherCharInfo::findAchievements() {
    for (int i = 0; i < GameScreen::vecPlayers->size(); i++) {
        const auto& other = GameScreen::vecPlayers->elementAt(i);
        if (!other || other->typeObject != MainObject::CAT_PLAYER || other->isRemove || other->name != obj->name)
            continue;
        obj->thanhtichLv = other->thanhtichLv;
        obj->thanhtichPvP = other->thanhtichPvP;
        // A negative value means no achievement. Two achievements need 30 pixels; a figure already
        // shifted by 15 then moves to 30, while one shifted by 40 stays.
        ylechthanhtich = hBadge * ((obj->thanhtichLv >= 0) + (obj->thanhtichPvP >= 0));
        yLechChar = std::max(yLechChar, ylechthanhtich);
        return;
    }
}

// Keeps the box 8 pixels inside the screen and above the row of commands. The outer max is applied
// last, so a box too big for the screen still shows its left and top edges. With xbe 20 and a
// width of 100, x would be -30 and becomes 8.
void MsgOtherCharInfo::setPosInfo(const Ref<MainItem>& item, int xbe, int ybe) {
    const int w = item ? item->wInfo : 100, h = item ? item->hInfo : 40;
    xInfo = std::max(8, std::min(xbe - w / 2, MotherCanvas::w - w - 8));
    yInfo = std::max(8, std::min(ybe, MotherCanvas::h - h - C::hCommand - 8));
}

void MsgOtherCharInfo::updatekey() {
    // Up and down are read only without a sideways key, so one tick never moves diagonally. A row
    // holds two slots, hence the step of 2.
    const int sideways = arrows::leftRight(), upDown = sideways == 0 ? arrows::upDown() : 0;
    if (idSelect < 0 && sideways + upDown != 0) {
        // With nothing chosen, any arrow starts at slot 0. Otherwise a vertical move out of the
        // grid is ignored, while a sideways one, such as left from slot 0, clears the choice
        // through select.
        select(0);
    } else if (int slot = idSelect + sideways + 2 * upDown;
               slot != idSelect && (upDown == 0 || (slot >= 0 && slot < slots))) {
        // An empty slot in the middle is not shown. The keys then select the other one there, unless it is empty too.
        if (!isSlotShown(slot)) slot = firstMiddleSlot + lastMiddleSlot - slot;
        // If slot 8 is empty, down from slot 6 lands on 17 - 8 = 9. If the other one is empty too,
        // or is already chosen, the choice stays.
        if (isSlotShown(slot) && slot != idSelect) select(slot);
    }
    MsgDialog::updatekey();
}

void MsgOtherCharInfo::updatePointer() {
    // The base dialog sees the tap first; only a tap still pending afterwards is tested against
    // the slots.
    MsgDialog::updatePointer();
    if (!C::isPointerSelect) return;
    int hit = -1;
    for (int slot = 0; slot < slots && hit < 0; slot++)
        if (const auto [x, y] = mposEquip[size_t(slot)];
            isSlotShown(slot) && C::isPointSelect(x - 2, y - 2, wItem, wItem))
            hit = slot;
    // A tap beside all slots leaves hit at -1 and so clears the choice. The tap is then used up,
    // so that nothing later reacts to it.
    if (hit != idSelect) select(hit);
    C::isPointerSelect = false;
}

// -- Paint -----------------------------------------------------------------------------------------------------------

void MsgOtherCharInfo::paint(mGraphics& g) {
    const int middle = xDia + wDia / 2;
    // The paper reaches beyond the box: 5 pixels at each side, 32 above, where the banner lies,
    // and 12 below.
    paintPaper_UpDown(g, xDia - 5, yDia - 32, maxWShow + 10, hDia + 44, hDia + 44);
    g.setColor(LOR_NEN_TIEU_DE);
    g.fillRoundRect(middle - sizeBanner / 2, yDia - 20, sizeBanner, 16, 4, 4);
    FontBorderColor(g, obj->name, middle, yDia - 18, mFont::CENTER, COLOR_RED, COLOR_YELLOW);
    g.setClip(xDia, yDia, maxWShow, hDia);
    paintClanLine(g);
    paintBars(g);
    paintSlots(g);
    // Achievements and figure share yLechChar, so they move down together and keep their distance.
    obj->paintThanhTich(g, yDia + yLechChar + 79, middle);
    obj->paintCharShow(g, middle, yDia + yLechChar + 103, MainObject::DIR_LEFT, true /* he moves a little */);
    C::resetTrans(g);
    for (int i = 0; i < cmdList->size(); i++) {
        const auto& cmd = cmdList->elementAt(i);
        cmd->paint(g, cmd->xCmd, cmd->yCmd);
    }
    if (!C::isTouch) paintCmd(g);
    // Drawn last, to lie over everything else. isShowInfo implies an item: update sets it only
    // with one, and select clears it at each change.
    if (isShowInfo)
        MainTab::paintInfoEveryWhere(g, itemCur, nullptr /* infoSS */, 0 /* typeborder */, xInfo, yInfo, itemCur->wInfo,
                                     itemCur->hInfo, false /* isLv */, obj, 0 /* lvUpPlus */);
}

void MsgOtherCharInfo::paintClanLine(mGraphics& g) {
    const auto& clan = obj->clan;
    const auto flag = clan ? Potion::getIconClan(clan->idIcon) : nullptr;
    // Until the flag's image is there, the clan's name is left out as well.
    if (!flag || !flag->img) return;
    const auto& font = mFont::sans_7b_black;
    const int middle = xDia + wDia / 2;
    // The flag is centred on the spot where a centred name would begin, and the name moves 9
    // pixels right to make room.
    Interface_Game::paintClanFlag(g, clan->idIcon, middle - font->getWidth(clan->name) / 2, yDia + 8, framepaint,
                                  lastTick);
    font->drawString(g, clan->name, middle + 9, yDia + 2, mFont::CENTER);
}

void MsgOtherCharInfo::paintBars(mGraphics& g) {
    using I = Interface_Game;
    constexpr int wBar = 66, hBar = 9, wStrip = 65, yText = 0, noRecentLoss = 0;
    constexpr bool isMirrored = false, isShimmering = false;
    const int x = xDia + wDia / 2 - 29, y = yDia + 23;
    // At level 100 the line and the strip switch to LvThongThao and percentThongThao, and the icon
    // changes too.
    const bool isAtTopLevel = obj->Lv == topLevel;
    g.drawImage(isAtTopLevel ? I::imgIconMPHP2 : I::imgIconMPHP, x - 11, y, 0);
    I::PaintHPMP(g, Potion::POTION_HP, obj->Hp, obj->maxHp, x, y, yText, hBar, wBar, I::NO_TEXT, isMirrored,
                 noRecentLoss, isShimmering, obj->lvHeart);
    I::PaintHPMP(g, Potion::POTION_MP, obj->Mp, obj->maxMp, x, y + 11, yText, hBar, wBar, I::NO_TEXT);
    // The progress towards the next level counts in tenths of a percent.
    const int level = isAtTopLevel ? obj->LvThongThao : obj->Lv,
              progress = isAtTopLevel ? obj->percentThongThao : obj->percentLv;
    mFont::sans_7_black->drawString(
        g, std::to_string(level) + " + " + MainItem::strGetPercent(progress, MainInfoItem::TENTHS_OF_PERCENT), x + 2,
        y + 20, mFont::LEFT);
    g.setColor(0x133213);
    g.fillRect(x, y + 30, wStrip, 2);
    g.setColor(0x359F2E);
    // A progress of 500 is 50 percent and gives 35 pixels; 1000 would give 70 and is cut to the
    // strip's 65. Below 20 the result rounds down to 0 and nothing is drawn.
    if (const int done = progress / 10 * 70 / 100; done > 0) g.fillRect(x, y + 30, std::min(done, wStrip), 2);
    g.setColor(0xFFFFFF);
    // Four marks, at 13, 26, 39 and 52 pixels, divide the strip into fifths.
    for (int mark = 1; mark < 5; mark++) g.fillRect(x + mark * wStrip / 5, y + 30, 1, 2);
}

void MsgOtherCharInfo::paintSlots(mGraphics& g) {
    for (int slot = 0; slot < slots; slot++) {
        const auto [x, y] = mposEquip[size_t(slot)];
        // The side slots keep their frame when empty; a middle slot shows only its item.
        if (slot < firstMiddleSlot) paintRect(g, x - 1, y - 1, wItem - 2, wItem - 2, BOR_NO, 3);
        if (const Ref<MainItem> item = obj->hashEquip->get(slot)) {
            item->paintColor(g, x + wItem / 2 - 1, y + wItem / 2 - 1, wItem - 3);
            item->paint(g, x + wItem / 2 - 1, y + wItem / 2 - 1, wItem, 1);
        }
        if (slot != idSelect) continue;
        g.setColor(0xFFFFFF);
        // Two nested outlines make a border 2 pixels thick, drawn after the item so that it stays
        // visible.
        g.drawRect(x, y, wItem - 4, wItem - 4);
        g.drawRect(x + 1, y + 1, wItem - 6, wItem - 6);
    }
}
