// The bag in a workshop: its grid, the selection, and what the commands ask of the server.
#include <algorithm>

#include "character/ScreenUpgrade.h"
#include "character/ScreenUpgradeCommands.h"
#include "items/MainMaterial.h"
#include "items/Potion.h"
#include "net/GlobalService.h"
#include "net/OnePress.h"
#include "platform/CRes.h"
#include "platform/mGraphics.h"
#include "readers/ReadMessenge.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/InputDialog.h"
#include "ui/ListNew.h"
#include "ui/MainTab.h"
#include "ui/Menu.h"
#include "ui/T.h"
#include "ui/TField.h"
#include "ui/WindowKit.h"
#include "world/Player.h"

namespace {

using namespace upgrading;
using C = GameCanvas;
using G = mGraphics;
using O = MainObject;
using R = ReadMessenge;

constexpr int lineColor = 0xD6C7B8;

// Both ends of the range count, so passing the same id twice, as isCharm does, asks for exactly
// one potion. The category is tested too, because an id alone does not identify an item.
bool isPotion(const MainItem& item, int first, int last) {
    return item.typeObject == O::CAT_POTION && item.ID >= first && item.ID <= last;
}

bool isCharm(const MainItem& item) {
    return isPotion(item, ScreenUpgrade::CHARM, ScreenUpgrade::CHARM) ||
           isPotion(item, ScreenUpgrade::CHARM_VIP, ScreenUpgrade::CHARM_VIP);
}

// The hammer that is a potion. Other hammers have the category CAT_HAMMER_DIAL.
bool isHammer(const MainItem& item) { return isPotion(item, ScreenUpgrade::DIAL_HAMMER, ScreenUpgrade::DIAL_HAMMER); }

// Only these four ranges count; ids in the gaps do not. For example, potion 79 is a stone here and
// potion 80 is not.
bool isStone(const MainItem& item) {
    return isPotion(item, 44, 79) || isPotion(item, 221, 226) || isPotion(item, 241, 270) || isPotion(item, 362, 373);
}

bool isMaterial(const MainItem& item, int8_t kind) {
    return item.typeObject == O::CAT_POTION_MATERIAL && item.typeMaterial == kind;
}

// The answer only decides whether paintlockShow darkens the cell. A darkened item can still be
// selected, and whether it has a slot is decided separately by stepFor.
bool isAccepted(int8_t filter, const MainItem& item) {
    const bool isEquipment = item.typeObject == O::CAT_ITEM, isOtherHammer = item.typeObject == O::CAT_HAMMER_DIAL;
    switch (filter) {
        case ScreenUpgrade::SHOWITEM_ONLY_DA_KHAM:
            return isOtherHammer || isStone(item) || isPotion(item, 493, 517);
        case ScreenUpgrade::SHOWITEM_ONLY_DA_KHAM_ITEM:
            return isEquipment || isOtherHammer || isStone(item) || isPotion(item, 324, 326) ||
                   item.Hp_Mp_Other == 66 || item.Hp_Mp_Other == -18 || item.Hp_Mp_Other == Potion::POTION_DA_KHAM;
        case ScreenUpgrade::SHOWITEM_ONLY_ITEM:
            return isEquipment || isOtherHammer;
        case ScreenUpgrade::SHOWITEM_ONLY_ITEM_AND_BUA:
            return isEquipment || isCharm(item);
        case ScreenUpgrade::SHOWITEM_ONLY_ITEM_AND_HAMMER_DIAL:
            return isEquipment || isHammer(item);
        default:
            return true;
    }
}

// Returns the step of an upgrade that puts the item into its slot; -1 when there is no slot for it.
int8_t stepFor(MainItem& item) {
    // This test comes before the one for the category, so whatever has a star goes to the luck
    // slot and never reaches the tests below.
    if (item.getStar()) return R::UPGRADE_STEP_LUCKY;
    if (item.typeObject == O::CAT_ITEM) return R::UPGRADE_STEP_ITEM;
    if (isMaterial(item, MainMaterial::MATERIAL_PROTECT)) return R::UPGRADE_STEP_BAOHIEM;
    if (isMaterial(item, MainMaterial::MATERIAL_PROTECT_VER_2)) return R::UPGRADE_STEP_BAO_HIEM_2;
    // Callers test for a negative step: tapBag then looks for charms and hammers, and putOrTake
    // sends nothing.
    return -1;
}

// An empty slot matches nothing, so callers may pass the result of slot() unchecked.
bool isSame(const Ref<MainItem>& item, int16_t id, int8_t category) {
    return item && item->ID == id && item->typeObject == category;
}

}  // namespace

// -- The grid --------------------------------------------------------------------------------------------------------

void ScreenUpgrade::paintInven(mGraphics& g) {
    paintGrid(g, vecInventory, Player::maxInventory, yInven, list->cmx, indexAreaSellect == 0 ? IdSelect : -1);
}

void ScreenUpgrade::paintGrid(mGraphics& g, const Items& items, int cells, int top, int scroll, int selected) {
    // Gives the top left of a cell relative to the unscrolled grid. With 5 columns and cells of 24
    // pixels, cell 7 is in column 2 of row 1, at (48, 24).
    const auto corner = [&](int cell) { return Spot{mod(cell, maxNumItemW) * wItem, cell / maxNumItemW * wItem}; };
    // The clip is set before the translation, so it stays on the window while the grid moves
    // beneath it by `scroll`.
    g.setClip(xInven - 1, top + 1, wInven + 2, hInven - 1);
    g.translate(xInven, top - scroll);
    for (int i = 0; i < items->size(); i++) {
        const auto item = items->elementAt(i);
        const auto [cellX, cellY] = corner(i);
        // Skips empty cells, so the paint methods below may rely on an item, and rows outside the
        // view. With scroll 48, cells of 24 and a height of 120, row 0 ends at 24 and row 8 begins
        // at 192, beyond 168; both are skipped.
        if (!item || cellY + wItem < scroll || cellY > scroll + hInven) continue;
        const int midX = cellX + wItem / 2, midY = cellY + wItem / 2;
        // The order decides what lies on top: the colour goes under the item, the check mark over
        // it, and the darkening over everything.
        if (item->typeObject == O::CAT_ITEM) item->paintColor(g, midX, midY, wItem);
        item->paint(g, midX, midY, wItem);
        paintIconUpgrade(g, cellX + 3, cellY + wItem - 2, item);
        paintlockTrade(g, item, midX, midY);
        paintlockShow(g, item, midX, midY);
    }
    if (selected >= 0) paintSelected(g, corner(selected).x, corner(selected).y);
    // Rounds up to whole rows. With 42 cells in 5 columns there are 9 rows, or 45 places; the loop
    // below darkens places 42 to 44, which are not part of the bag.
    const int rows = quot(cells - 1, maxNumItemW) + 1;
    for (int i = cells; i < rows * maxNumItemW; i++)
        g.drawRegion(imgDelay, 0, 0, wItem - 1, wItem - 1, G::TRANS_NONE, float(corner(i).x + 1),
                     float(corner(i).y + 1), 0);
    g.setColor(lineColor);
    for (int column = 1; column < maxNumItemW; column++) g.fillRect(column * wItem, 1, 1, wItem * rows);
    for (int row = 0; row <= rows; row++) g.fillRect(1, row * wItem, wInven - 1, 1);
    C::resetTrans(g);
}

void ScreenUpgrade::paintSelected(mGraphics& g, int cellX, int cellY) {
    g.setColor(0xFFFFFF);
    g.drawRect(cellX + 1, cellY + 1, wItem - 2, wItem - 2);
    // The second frame, one pixel further in, makes the border two pixels thick.
    if (!C::isSmallScreen) g.drawRect(cellX + 2, cellY + 2, wItem - 4, wItem - 4);
}

// Marks items that lie in the slots. The last two slots don't count: in an upgrade they only show what it needs.
void ScreenUpgrade::paintIconUpgrade(mGraphics& g, int px, int py, const Ref<MainItem>& item) {
    // With six slots this compares slots 0 to 3: the main item, luck, insurance and shield.
    for (int i = 0; i < mItemUpgrade.size() - 2; i++)
        if (isSame(slot(i), item->ID, item->typeObject)) g.drawImage(imgcheck, px, py, anchorBottomLeft);
}

void ScreenUpgrade::paintlockShow(mGraphics& g, const Ref<MainItem>& item, int px, int py) {
    if (!isAccepted(typeShowItem, *item))
        g.drawRegion(imgDelay, 0, 0, wItem, wItem, G::TRANS_NONE, float(px), float(py), anchorCentre);
}

// The call itself scrolls the grid; movement is then detected by comparing the position before and
// after.
bool ScreenUpgrade::moveGrid(ListNew& scroller) {
    const int before = scroller.cmx;
    scroller.moveCamera();
    return scroller.cmx != before || scroller.pointerIsDowning;
}

// -- Keys and taps ---------------------------------------------------------------------------------------------------

void ScreenUpgrade::updatekey() {
    if (Step != STEP_REST) return;
    // A step of 0 keeps the selection where it is when there is no cell to go to. With 12 items in
    // 5 columns, down leads from cell 6 to cell 11, but cell 7 stays, since 12 would be past the
    // end.
    const int up = IdSelect >= maxNumItemW ? -maxNumItemW : 0;
    const int down = IdSelect < vecInventory->size() - maxNumItemW ? maxNumItemW : 0;
    for (const auto& [direction, by] :
         {std::pair{arrows::LEFT, -1}, {arrows::RIGHT, 1}, {arrows::UP, up}, {arrows::DOWN, down}}) {
        if (!arrows::take(direction)) continue;
        // Left and right may push the index just outside the bag here; getItemCurNew must follow
        // at once, because it brings the index back into range.
        IdSelect += by;
        getItemCurNew();
        break;
    }
    updatekeySuper();
    updatekeyPC();
}

void ScreenUpgrade::updatePointer() {
    // Called before Step is tested, so the check box gets its turn even while a verdict is played.
    updatePointerCheckBox();
    if (Step != STEP_REST) return;
    list->update_Pos_UP_DOWN();
    // The bag comes before the buttons: a tap on an item is used up there, and the selection may
    // replace the list of buttons that is gone through next.
    if (C::isPointSelect(xInven, yInven, wInven, hInven)) tapBag();
    updatePointerCommands();
}

void ScreenUpgrade::updatePointerCommands() {
    for (int i = 0; i < vecCmd->size(); i++) vecCmd->elementAt(i)->updatePointer();
    updatePointerSuper();
}

// A tap on the grid's right edge counts for the last column.
int ScreenUpgrade::cellAtPointer(int top, int scroll) const {
    // The caller must have checked that the finger is inside the grid. With xInven 10, top 40,
    // scroll 24, cells of 24 and 5 columns, a tap at (62, 70) gives column 52 / 24 = 2 and row 54
    // / 24 = 2, so cell 12.
    return std::min((C::px - xInven) / wItem, maxNumItemW - 1) + (C::py + scroll - top) / wItem * maxNumItemW;
}

void ScreenUpgrade::tapBag() {
    const int cell = cellAtPointer(yInven, list->cmx);
    const auto item = vecInventory->elementAt(cell);
    // Uses up the tap, so that the buttons handled after the bag do not react to it as well.
    if (item) C::isPointerSelect = false;
    // A second tap on the selected item acts like the button that puts it in or takes it out. The
    // comparison with itemCur makes sure that the cell still holds the item whose command is
    // shown.
    if (item && cell == IdSelect && item == itemCur) {
        if (cmdBovao && (stepFor(*item) >= 0 || isCharm(*item) || isHammer(*item))) cmdBovao->perform();
        return;
    }
    isShowInfo = false;
    IdSelect = item ? cell : -1;
    setPosCmd(item ? getMenuActionItem() : nullptr);
}

// -- The selection ---------------------------------------------------------------------------------------------------

// The server may change the bag while the workshop is open. Then the selection stays with its item, wherever it is.
void ScreenUpgrade::keepSelection() {
    // There is nothing to follow if no cell is selected or the selection is in the slots. The
    // workshop for outfits is left out as well.
    const bool isInBag = indexAreaSellect == 0 && IdSelect >= 0 && typeRebuild != RE_CUONG_HOA_SKIN;
    if (!itemCur || !isInBag || vecInventory->elementAt(IdSelect) == itemCur) return;
    // The object may have been replaced by a new one, so the search goes by category and id. If
    // the item is gone, IdSelect stays, and getItemCurNew selects what lies in that cell now.
    if (const auto same = MainItem::getItemVec(itemCur->typeObject, itemCur->ID, vecInventory))
        IdSelect = vecInventory->indexOf(same);
    getItemCurNew();
}

void ScreenUpgrade::getItemCurNew() {
    isShowInfo = false;
    // The lower bound is applied first, so that an empty bag gives min(0, -1) = -1, which means no
    // selection. std::clamp would not do, since its bounds must not cross.
    IdSelect = std::min(std::max(IdSelect, 0), vecInventory->size() - 1);
    // Brings the bottom of the selected row to half of the window's height. With cells of 24, 5
    // columns and h 120, cell 17 is in row 3, so the target is 24 * 4 - 60 = 36.
    if (C::isTouchNoOrPC()) list->setToX(wItem * (quot(IdSelect, maxNumItemW) + 1) - h / 2);
    // The last item in the bag may just have been used up.
    if (IdSelect < 0) itemCur = nullptr;
    setPosCmd(getMenuActionItem());
}

ScreenUpgrade::Commands ScreenUpgrade::getMenuActionItem() {
    // When the cell is empty, the former itemCur stays. That is why getItemCurNew clears it before
    // this call if the bag has become empty.
    if (const auto item = vecInventory->elementAt(IdSelect)) itemCur = item;
    if (typeRebuild == RE_SIEU_NANGCAPITEM || typeRebuild == RE_CUONG_HOA_DIAL) setRotCap();
    if (!itemCur || joinsMaterials()) return {};
    // The main slot is not searched, so for the item in it the button keeps saying "put in". This
    // does no harm, as putOrTake ignores the sub-index for equipment.
    setPutOrTakeCommand(isGetItemUpgrade(itemCur->ID, itemCur->typeObject));
    return itemCur->getActionUpgrade();
}

void ScreenUpgrade::setPutOrTakeCommand(bool isIn) {
    // The caption and the sub-index must change together: the sub-index comes back through
    // commandPointer and tells putOrTake which way the item goes.
    cmdBovao->caption = isIn ? T::layra : T::bovao;
    cmdBovao->subIndex = isIn ? 0 : 1;
}

bool ScreenUpgrade::isGetItemUpgrade(int16_t id, int8_t category) {
    // Unlike paintIconUpgrade, this goes through to the last slot, so the slots that show needed
    // materials count too.
    for (int i = 1; i < mItemUpgrade.size(); i++)
        if (isSame(slot(i), id, category)) return true;
    return false;
}

void ScreenUpgrade::setPosCmd(const Commands& commands) {
    const auto first = commands ? commands->elementAt(0) : nullptr;
    const auto second = commands ? commands->elementAt(1) : nullptr;
    left = center = nullptr;
    // On a touch screen the given list itself is used, and more buttons are appended to it below.
    // A caller must therefore pass a list made for this call; a list that is kept would grow each
    // time.
    vecCmd = C::isTouch && commands ? commands : make<mVector<iCommand>>();
    // With keys there are only three places for commands, so a second command of the item is not
    // shown.
    if (!C::isTouch) {
        center = first;
        left = cmdUpgrade;
        right = cmdMenu;
        return;
    }
    menuCMD = first ? setPosCMD(first, POS_LEFT) : nullptr;
    if (second) backCMD = setPosCMD(second, POS_RIGHT);
    // updatePointerCommands hands the finger to the commands in vecCmd, so a button must be in
    // this list to be reached that way. The workshops singled out below keep cmdUpgrade in `left`
    // or `right` instead and get no button for the shop.
    vecCmd->addElement(cmdClose);
    if (joinsMaterials()) {
        left = cmdUpgrade;
    } else if (typeRebuild == RE_CUONG_HOA_DIAL || typeRebuild == RE_CUONG_HOA_SKIN) {
        right = cmdUpgrade;
    } else {
        vecCmd->addElement(cmdUpgrade);
        if (const auto more = getCmdShopMore()) vecCmd->addElement(more);
    }
    // This must come last, since it replaces a backCMD that was set for the item's second command.
    if (C::isTouchNoOrPC()) {
        backCMD = cmdClose;
        okCMD = cmdUpgrade;
    }
}

// -- The description of the selected item ----------------------------------------------------------------------------

void ScreenUpgrade::updateShowInfo() {
    // A new selection sets isShowInfo to false, and from then on each call counts one tick. The
    // position is worked out once, when the box opens.
    if (isShowInfo) {
        timeShowInfo = 0;
    } else if (++timeShowInfo >= MainTab::limitTimeShow) {
        isShowInfo = true;
        timeShowInfo = 0;
        setPosInfo();
    }
}

void ScreenUpgrade::setPosInfo() { setPosInfoUnder(yInven, list->cmx, IdSelect); }

void ScreenUpgrade::setPosInfoUnder(int top, int scroll, int cell) {
    // The box is centred on the bag's left edge, 4 pixels below the selected row. With top 40,
    // cells of 24, 5 columns and scroll 24, cell 7 gives 40 + 48 - 24 + 4 = 68.
    setPosInfo(itemCur, xInven, top + wItem * (quot(cell, maxNumItemW) + 1) - scroll + 4);
    // The box must not cover the slots, even if it then touches the left edge of the screen.
    if (itemCur) xInfo = std::max(std::min(xInfo, xInven + wInven - itemCur->wInfo), 0);
}

void ScreenUpgrade::setPosInfo(const Ref<MainItem>& item, int middle, int top) {
    constexpr int margin = 8;
    const int wBox = item ? item->wInfo : 100, hBox = item ? item->hInfo : 50;
    // The left margin is applied last and wins if the box is too wide. On a screen 320 wide, a box
    // of 100 around 300 moves from 250 to 212, and one around 10 moves from -40 to 8.
    xInfo = std::max(std::min(middle - wBox / 2, C::w - wBox - margin), margin);
    yInfo = std::max(std::min(top, C::h - hBox - C::hCommand - margin), margin);
}

// -- Commands --------------------------------------------------------------------------------------------------------

void ScreenUpgrade::commandPointer(int index, int subIndex) {
    switch (index) {
        case CMD_CLOSE:
            return leave();
        case CMD_PUT:
        case CMD_PUT_SUPER:
        case CMD_PUT_DIAL:
            return putOrTake(subIndex);
        case CMD_ASK:
        case CMD_ASK_SUPER:
        case CMD_ASK_DIAL:
            // Tested before prepareToAskForPrice, because that call also ends repeated upgrades,
            // which a press without an item should not do.
            if (!slot(SLOT_MAIN)) return C::Start_Normal_Only_CmdClose_DiaLog(T::nullItemUpgrade);
            if (!prepareToAskForPrice()) return;
            return request(R::UPGRADE_STEP_HOI, slot(SLOT_MAIN)->ID, 0, 0);
        case CMD_SHOP:
            return GlobalService::gI()->Upgrade_Item(R::UPGRADE_STEP_OPEN_SHOP_MATERIAL, 0, 0);
        case CMD_MENU:
            return getMenushop();
        case CMD_SUPER_INSURANCE_AMOUNT_TYPED:
        case CMD_DIAL_LUCK_AMOUNT_TYPED:
        case CMD_DIAL_INSURANCE_AMOUNT_TYPED:
            // The selection may have been cleared while the dialog was open; then the dialog just
            // closes. The amount is sent in one signed byte, so it is capped: 300 becomes 127,
            // where a bare cast would give 44.
            if (itemCur)
                request(index == CMD_DIAL_LUCK_AMOUNT_TYPED ? R::UPGRADE_STEP_LUCKY : R::UPGRADE_STEP_BAOHIEM,
                        itemCur->ID, 1, int8_t(std::min(typedAmount(), INT8_MAX)));
            return C::end_Cur_Dialog();
        case CMD_JOIN:
            // The last slot holds the product. It is looked up first, so that a press without a
            // product is not registered with OnePress.
            if (const auto product = slot(mItemUpgrade.size() - 1);
                product && OnePress::acceptPress(OnePress::Workshop))
                GlobalService::gI()->Relic_Upgrade(R::RE_GHEP_NHIEU_NGLIEU_THANH_1_OPEN, product->ID,
                                                   product->typeObject, 0);
    }
}

// `flag` is 1 to put a material into its slot, and 0 to take it out. For anything else it is 0.
void ScreenUpgrade::request(int8_t step, int16_t id, int8_t flag, int8_t count) {
    auto& service = *GlobalService::gI();
    // `count` reaches the server only from the super and dial workshops. The plain request has no
    // place for it, so putOrTake asks for no amount there.
    if (typeRebuild == RE_SIEU_NANGCAPITEM)
        service.Upgrade_Super_Item(step, id, flag, count);
    else if (typeRebuild == RE_CUONG_HOA_DIAL)
        service.Upgrade_Dial(step, id, flag, count);
    else
        service.Upgrade_Item(step, id, flag);
}

void ScreenUpgrade::putOrTake(int subIndex) {
    // The slots must not change while the server works on what lies in them.
    if (OnePress::isAnswerAwaited(OnePress::Workshop)) return;
    const int8_t step = itemCur ? stepFor(*itemCur) : int8_t(-1);
    const bool isDial = typeRebuild == RE_CUONG_HOA_DIAL, isPlain = !isDial && typeRebuild != RE_SIEU_NANGCAPITEM;
    // The second kind of insurance has a slot only in the super and dial workshops; elsewhere
    // nothing is sent for it.
    if (step < 0 || (isPlain && step == R::UPGRADE_STEP_BAO_HIEM_2)) return;
    // Insurance is counted in the super and dial workshops, luck only for a dial. In the super
    // upgrade, for example, a luck item is sent at once with a count of 1.
    const bool isCounted = (step == R::UPGRADE_STEP_BAOHIEM && !isPlain) || (step == R::UPGRADE_STEP_LUCKY && isDial);
    // An amount is needed only for putting in. Taking out a counted material sends 0 for flag and
    // count, as does equipment, whichever way the button points. For the rest the sub-index itself
    // serves as the flag.
    if (isCounted && subIndex != 0)
        askAmount(step);
    else if (isCounted || step == R::UPGRADE_STEP_ITEM)
        request(step, itemCur->ID, 0, 0);
    else
        request(step, itemCur->ID, int8_t(subIndex), 1);
}

void ScreenUpgrade::askAmount(int8_t step) {
    // The index records what the amount is for, since commandPointer gets nothing else back from
    // the dialog. In the super upgrade only insurance is counted, so there the step need not be
    // examined.
    const int index = typeRebuild != RE_CUONG_HOA_DIAL ? CMD_SUPER_INSURANCE_AMOUNT_TYPED
                      : step == R::UPGRADE_STEP_LUCKY  ? CMD_DIAL_LUCK_AMOUNT_TYPED
                                                       : CMD_DIAL_INSURANCE_AMOUNT_TYPED;
    C::Start_Current_Dialog(newInput(T::soluong, command(T::bovao, index), false, itemCur->namepaint));
}

Ref<InputDialog> ScreenUpgrade::newInput(const std::string& prompt, const Ref<iCommand>& confirm, bool isNumber,
                                         const std::string& title) {
    const auto dialog = C::Start_Input_Dialog(prompt, confirm, isNumber, title);
    input = dialog;
    return dialog;
}

int ScreenUpgrade::typedAmount() const {
    // The dialog must still exist, because `input` does not keep it alive. commandPointer
    // therefore reads the amount before it closes the dialog.
    const auto typed = input.get()->tfInput->getText();
    const int amount = CRes::checkNumber(typed) ? std::stoi(typed) : 1;
    // Only negative numbers are replaced; a typed 0 is returned as 0.
    return amount < 0 ? 1 : amount;
}

void ScreenUpgrade::getMenushop() { C::menu->startAt(commandList({cmdShop, cmdClose}), Menu::CENTRED, T::Upgrade); }
