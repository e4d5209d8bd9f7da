/*
 * Lays out and runs a page of ten equipment slots around the hero's figure, with counters above
 * and attributes below. create works out all sizes and fills mposEquip, which painting, taps and
 * the info box share, so it has to come first. Keys and taps end in select, which keeps IdSelect
 * and itemCur in step. From the selected slot, change opens a list of fitting items, while record
 * stores what is worn in Player::vecUniform and saves it.
 */
#include "items/TabEquip.h"

#include <algorithm>

#include "game/GameScreen.h"
#include "game/SaveRms.h"
#include "items/Item.h"
#include "items/MsgListItem.h"
#include "items/TabEquipCommands.h"
#include "items/Uniform.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/MyHashTable.h"
#include "ui/CountDownTicket.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/Menu.h"
#include "ui/T.h"
#include "ui/TabScreen.h"
#include "world/Player.h"

using namespace wearing;
using C = GameCanvas;

namespace {

// These values are passed to keyMove and ClearkeyMove as directions and to MsgListItem as the side
// for the list, so their numbers have to agree with what those expect.
enum { toLeft, up, toRight, down };

// Slots 0 to 7 form four rows of two. Slots 8 and 9 come after them and are drawn without a frame.
constexpr int mainSlots = 8;

// Gives null before there is a player. select also calls it with -1 when nothing is selected, and
// setPosInfo relies on that giving no item, since it indexes mposEquip with IdSelect.
Ref<MainItem> worn(int slot) { return GameScreen::player ? GameScreen::player->hashEquip->get(slot) : nullptr; }

}  // namespace

void TabEquip::create(const std::string& name) {
    MainTab::create();
    nameTab = name;
    indexIconTab = EQUIPMENT_ICON;
    IdSelect = C::isTouch ? -1 : 0;
    wCur5 = wCur / 5;
    hCur3 = hCur / 3;
    hTextTicket = hTextCur = C::hText;
    // A slot takes about a sixth of the page's height, up to a limit. On a touch screen with hCur
    // 150, 150 / 6 + 1 = 26 is below the limit of 28, and the step for even sizes below turns it
    // into 25.
    wItemCur = std::min(!C::isTouch ? hItemTab : isBigScreen ? 32 : 28, hCur / 6 + 1);
    if (C::isTouch && wItemCur <= 22 && MotherCanvas::h >= 240) {
        hsaiso = 3;
        wItemCur = 23;
    } else if (wItemCur % 2 == 0) {
        wItemCur--;
    }
    int margin = miniItem;
    // This comes after the touch case because it replaces the hsaiso of 3 that may have been set
    // there.
    if (C::isSmallScreen) {
        hsaiso = margin = 2;
        hTextCur -= 4;
    }
    xIn = xCurBegin + margin;
    // At least one line, because countColumns and paintAttributes divide by maxInfo.
    maxInfo = std::max(hCur3 / hTextCur, 1);
    // When the box of the attributes has little height, its lines move up and closer together.
    const int hBox = hCur3 - miniItem;
    // With hCur3 50, miniItem 5 and a text height of 16, maxInfo is 50 / 16 = 3 and the box is 45
    // high, so a line shrinks to 45 / 3 = 15. yIn then gets (45 - 45) / 2 + 1 = 1 pixel of space
    // at the top instead of the full margin.
    hTextCur = std::min(hTextCur, hBox / maxInfo);
    yIn = yCurBegin + 2 * hCur3 + std::min(margin, (hBox - maxInfo * hTextCur) / 2 + 1);
    // countColumns needs the final maxInfo, and placeSlots the final wItemCur and hsaiso.
    countColumns();
    placeSlots();
    cmdChangeWear = setPosCMD(make<iCommand>(T::change, CMD_CHANGE, self(this)), POS_CENTER);
    cmdSetUniform = setPosCMD(make<iCommand>(T::setUniform, CMD_MENU_OF_SETS, self(this)), POS_LEFT);
    cmdDelUniform = make<iCommand>(T::delUniorm, CMD_FORGET_SETS, self(this));
}

// Divides rounding up: six attributes with three lines a column give (6 - 1) / 3 + 1 = 2 columns.
// The lower bound keeps maxCol usable as a divisor when there are no attributes.
void TabEquip::countColumns() { maxCol = std::max(1, (Player::InfoShortEquip.size() - 1) / maxInfo + 1); }

// Places the slots: even ones on the left, odd ones on the right, and the two extra ones inside, at the figure's feet.
void TabEquip::placeSlots() {
    // Centres the left column in the first fifth of the page's width; xRight lies four fifths
    // further on.
    xE = xCurBegin + wCur5 / 2 - wItemCur / 2;
    // yE centres three rows in the upper two thirds. top starts half a slot higher, which makes
    // room for the fourth row.
    yE = yCurBegin + (2 * hCur3 - 3 * wItemCur) / 2 - 2;
    const int xRight = xE + 4 * wCur5 + 3, top = yE - wItemCur / 2 - hsaiso, inward = 5 * wItemCur / 4;
    mposEquip = Array<Array<int>>(maxEquip);
    // k % 2 picks the side and k / 2 the row, so slot 5 is on the right in the third row.
    for (int k = 0; k < mainSlots; k++) mposEquip[k] = {k % 2 ? xRight : xE, top + wItemCur * (k / 2)};
    // With slots of 25 pixels, inward is 31: slot 8 starts 31 pixels right of the left column and
    // at top + 69, six pixels above the start of the fourth row.
    mposEquip[8] = {xE + inward, top + 4 * wItemCur - inward};
    mposEquip[9] = {xRight - inward, top + 4 * wItemCur - inward};
}

// -- Selection -------------------------------------------------------------------------------------------------------

void TabEquip::select(int slot) {
    // Every change of selection goes through here, so that itemCur is the item in IdSelect and the
    // info box of the previous item closes.
    IdSelect = slot;
    itemCur = worn(slot);
    isShowInfo = false;
}

void TabEquip::beginFocus() {
    // On a touch screen nothing is selected at first, which also keeps the buttons hidden until a
    // slot is tapped.
    select(C::isTouchNoOrPC() ? 0 : -1);
    center = okCMD = cmdChangeWear;
    left = menuCMD = cmdSetUniform;
    countColumns();
}

void TabEquip::updateInfo() {
    // While the slot still holds the remembered item, nothing happens and an open info box stays.
    // Otherwise select fetches the new item and closes the box.
    if (!(worn(IdSelect) == itemCur)) select(IdSelect);
}

void TabEquip::update() {
    if (itemCur) updateShowInfo();
    updateTimeCountDownTicket();
}

void TabEquip::setPosInfo() {
    if (!itemCur) return;
    const int x = mposEquip[IdSelect][0], y = mposEquip[IdSelect][1], half = itemCur->wInfo / 2;
    // A wide screen has room for the box beside the page. Otherwise it goes next to the slot,
    // towards the middle: for an odd slot at x 150 and a box 100 wide, the position is 150 - 50 -
    // 6 = 94.
    if (MotherCanvas::w >= 400)
        setPosInfo(itemCur, xCurBegin + wTab, y + 1);
    else
        setPosInfo(itemCur, IdSelect % 2 ? x - half - 6 : x + wItemCur + half + 2, y + wItemCur);
}

void TabEquip::updatekey() {
    // Handles one direction a call; left and right win over up and down.
    for (const int dir : {toLeft, toRight, up, down}) {
        if (!C::keyMove(dir)) continue;
        C::ClearkeyMove(dir);
        moveSelection(dir);
        break;
    }
    MainTab::updatekey();
    updatekeyPC();
}

// Left from an even slot other than 8 hands the focus to the tabs. Slots 8 and 9 lie between the
// columns, so left from 8 goes to 6 and right from 9 goes to 7; vertically they follow 6 and 7.
void TabEquip::moveSelection(int dir) {
    int slot = IdSelect;
    if (dir == toLeft && slot == 8)
        slot = 6;
    else if (dir == toLeft && slot % 2 == 1)
        slot--;
    else if (dir == toLeft)
        C::currentScreen->setTypeTab(TabScreen::TAB);
    else if (dir == toRight)
        slot = slot == 9 ? 7 : slot + 1;
    else if (dir == up && slot >= maxNumItem)
        slot -= maxNumItem;
    else if (dir == down && slot < mainSlots)
        slot += maxNumItem;
    slot = resetSelect(slot, maxEquip - 1, false);
    // An empty extra slot is replaced by the other one if that is worn. Down from 6 with only slot
    // 9 filled selects 9; with both empty the selection stays on 6.
    if (slot >= mainSlots && !worn(slot)) {
        const int other = slot == 8 ? 9 : 8;
        slot = worn(other) ? other : IdSelect;
    }
    select(slot);
}

void TabEquip::updatePointer() {
    for (int slot = 0; slot < maxEquip; slot++) {
        if (!C::isPointSelect(mposEquip[slot][0] - 2, mposEquip[slot][1] - 2, wItemCur, wItemCur)) continue;
        // The tap is used up here, even when it hits an empty extra slot.
        C::isPointerSelect = false;
        if (slot >= mainSlots && !worn(slot)) break;
        C::currentScreen->setTypeTab(TabScreen::INFO);
        // The first tap selects a slot, and a second one on the same slot opens the list for
        // changing its item.
        if (slot == IdSelect)
            cmdChangeWear->perform();
        else
            select(slot);
        break;
    }
    // The buttons are shown only while a slot is selected and the page has the focus.
    if (IdSelect >= 0 && hasFocus()) MainTab::updatePointer();
}

// -- Commands --------------------------------------------------------------------------------------------------------

void TabEquip::commandPointer(int index, int subIndex) {
    switch (index) {
        case CMD_CHANGE:
            return change();
        case CMD_MENU_OF_SETS: {
            const auto entries = make<mVector<iCommand>>();
            // The position of a name becomes the button's subIndex and so the number of the set
            // that record stores.
            for (int i = 0; i < T::mColorUniform.size(); i++)
                entries->addElement(make<iCommand>(T::mColorUniform[i], CMD_RECORD_SET, i, self(this)));
            entries->addElement(cmdDelUniform);
            return C::menu->startAt(entries, Menu::CENTRED, T::setUniform);
        }
        case CMD_RECORD_SET:
            return record(int8_t(subIndex));
        case CMD_FORGET_SETS:
            Player::vecUniform->removeAllElements();
            SaveRms::SaveUniform();
            return Uniform::checkIndexItem(true);
        default:
            return;
    }
}

Ref<mVector<MainItem>> TabEquip::getListItem() {
    // The worn item itself decides the kind; valueEquip serves only empty slots and needs IdSelect
    // to be a slot, which change checks first.
    const auto wanted = itemCur ? itemCur->typeEquip : valueEquip[IdSelect];
    const auto fitting = make<mVector<MainItem>>();
    for (int i = 0; i < Player::vecInventory->size(); i++) {
        const auto& item = Player::vecInventory->elementAt(i);
        if (item->typeObject == MainObject::CAT_ITEM && item->typeEquip == wanted &&
            GameScreen::player->isClazz(item->charClass))
            fitting->addElement(item);
    }
    return fitting;
}

// Opens a list of the items that fit the selected slot, beside the slot and towards the middle of the page.
void TabEquip::change() {
    if (IdSelect < 0) return;
    const auto fitting = getListItem();
    if (fitting->size() == 0) return C::Start_Normal_Only_CmdClose_DiaLog(T::nullChangeItem);
    const auto choice = make<MsgListItem>();
    choice->setinfoListItem(fitting, mposEquip[IdSelect][0], mposEquip[IdSelect][1] + wItem / 2, wItemCur,
                            IdSelect % 2 ? toLeft : toRight);
    C::Start_Current_Dialog(choice);
}

void TabEquip::record(int8_t number) {
    // Looks for the set by its number, not its position: if set 1 is recorded first, it sits at
    // index 0. Recording a number again overwrites its set instead of adding a second one.
    const auto& sets = Player::vecUniform;
    int i = 0;
    while (i < sets->size() && sets->elementAt(i)->index != number) i++;
    if (i == sets->size()) sets->addElement(make<Uniform>());
    sets->elementAt(i)->setUniform(number);
    Uniform::checkIndexItem(false);
    SaveRms::SaveUniform();
}

// -- Paint -----------------------------------------------------------------------------------------------------------

void TabEquip::paint(mGraphics& g) {
    const auto& hero = GameScreen::player;
    const int x = xCurBegin + (C::isSmallScreen ? -3 : 0);
    const int xPanel = x + wCur / 2 - 3 * wCur5 / 2, yPanel = yCurBegin + miniItem - hsaiso;
    paintRect(g, xPanel, yPanel, 3 * wCur5, hsaiso + 2 * hCur3 - 2 * miniItem, BOR_NO, 3);
    paintCounters(g, xPanel, yPanel);
    for (int slot = 0; slot < maxEquip; slot++) guarded("paint slot", [&] { paintSlot(g, slot); });
    const int xHero = x + wCur5 * 3, yHero = yCurBegin + hCur3 + hero->hOne / 4;
    g.drawImage(MainObject::imgShadow, xHero + 1, yHero, anchorCentre);
    hero->paintCharShow(g, xHero, yHero, MainObject::DIR_LEFT, true);
    paintAttributes(g);

    C::resetTrans(g);
    if (!hasFocus() || !C::getShowCmd() || IdSelect < 0) return;
    if (isShowInfo && itemCur) ShowInfo(g, itemCur, nullptr, 0, xInfo, yInfo, false, hero, 0);
    MainTab::paint(g);
}

// Paints the hero's tickets and keys, how long his experience still counts double, and his PK points.
void TabEquip::paintCounters(mGraphics& g, int x, int y) {
    const auto outOf = [](int count, int most) { return std::to_string(count) + "/" + std::to_string(most); };
    // While the hero waits for more tickets or keys, their count and the time left are shown in turn.
    const bool showsClocks = valuephantram >= 60;
    // The clock of double experience isn't tied to showsClocks, because its row has no count to
    // take turns with, only 00:00 once the time is up.
    const struct {
        int icon;
        std::string text;
        Ref<CountDownTicket> clock;
    } rows[] = {{2, outOf(Player::ticket, Player::maxTicket), showsClocks ? CDTicket : nullptr},
                {4, outOf(Player::PvPticket, Player::maxPvPticket), showsClocks ? CDPvP : nullptr},
                {3, outOf(Player::keyBoss, Player::maxKeyboss), showsClocks ? CDKeyBoss : nullptr},
                {6, "00:00", CDx2XP},
                {5, std::to_string(GameScreen::player->pointPk), nullptr}};
    for (const auto& row : rows) {
        paintFrame(g, fraMoney, row.icon, x + 9, y + 9, 0, anchorCentre);
        if (row.clock && row.clock->timeCountDown > 0)
            row.clock->paintCountDownTicketHour(g, mFont::sans_7_yellow, x + 17, y + 4, mFont::LEFT);
        else
            mFont::sans_7_white->drawString(g, row.text, x + 17, y + 4, mFont::LEFT);
        y += hTextTicket;
    }
}

void TabEquip::paintSlot(mGraphics& g, int slot) {
    const int x = mposEquip[slot][0], y = mposEquip[slot][1];
    const int xMiddle = x + wItemCur / 2 - 1, yMiddle = y + wItemCur / 2 - 1;
    if (slot < mainSlots) paintRect(g, x - 1, y - 1, wItemCur - 2, wItemCur - 2, BOR_NO, 3);
    if (const auto item = worn(slot)) {
        item->paintColor(g, xMiddle, yMiddle, wItemCur - 3);
        item->paint(g, xMiddle, yMiddle, wItemCur, 1);
    } else {
        paintFrame(g, fraEquip, slot, xMiddle, yMiddle, 0, anchorCentre);
    }
    // The mark is two nested rectangles, the inner one a pixel further in on each side, which
    // gives a white border two pixels thick.
    if (slot != IdSelect || !hasFocus()) return;
    g.setColor(0xFFFFFF);
    g.drawRect(x, y, wItemCur - 4, wItemCur - 4);
    g.drawRect(x + 1, y + 1, wItemCur - 6, wItemCur - 6);
}

// Paints the hero's attributes. Where name and value don't fit side by side, they take turns.
void TabEquip::paintAttributes(mGraphics& g) {
    paintRect(g, xCurBegin, yCurBegin + 2 * hCur3, wCur, hCur3 - miniItem, BOR_NO, 4);
    for (int j = 0; j < Player::InfoShortEquip.size(); j++) {
        const int x = xIn + wCur * (j / maxInfo) / maxCol, y = yIn + hTextCur * (j % maxInfo);
        // The names and the values are matched by index, so both lists must keep the same order.
        const auto &name = T::mNameShortInfo[j], &value = Player::InfoShortEquip[j];
        if (C::isSmallScreen || maxInfo == 2) {
            // Of every 60 ticks the name shows for 20 and the value for 40.
            mFont::sans_7_white->drawString(g, C::gameTick % 60 < 20 ? name : value, x, y, mFont::LEFT);
            continue;
        }
        mFont::sans_7_black->drawString(g, name, x, y, mFont::LEFT);
        // The minimum of 25 pixels lines up the values behind short names.
        mFont::sans_7_white->drawString(g, value, x + std::max(25, mFont::sans_7_black->getWidth(name) + 2), y,
                                        mFont::LEFT);
    }
}
