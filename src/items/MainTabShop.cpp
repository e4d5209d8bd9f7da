#include "items/MainTabShop.h"

#include <algorithm>

#include "game/DelaySkill.h"
#include "items/TabInventory.h"
#include "net/GlobalService.h"
#include "net/OnePress.h"
#include "platform/CRes.h"
#include "platform/mGraphics.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/InputDialog.h"
#include "ui/ListNew.h"
#include "ui/Menu.h"
#include "ui/Scroll.h"
#include "ui/T.h"
#include "ui/TabScreen.h"
#include "ui/TField.h"
#include "ui/WindowKit.h"
#include "world/MainObject.h"

using C = GameCanvas;

namespace {

// Selects the item that has the category and the id of `wanted`. Returns false when the grid has no such item.
bool selectSame(MainTabShop& grid, const MainItem& wanted) {
    const auto item = MainItem::getItemVec(wanted.typeObject, wanted.ID, grid.vecShop);
    if (!item) return false;
    grid.IdSelect = grid.vecShop->indexOf(item);
    grid.isShowInfo = false;
    grid.setPosCmd(grid.getMenuActionItem());
    return true;
}

}  // namespace

void MainTabShop::create(const std::string& name, const Ref<mVector<MainItem>>& vec, int cells, int xbegin) {
    vecInfoSS = make<mVector<infoShow>>();
    vecCmd = make<mVector<iCommand>>();
    scrShop = make<Scroll>();
    MainTab::create();
    vecShop = vec;
    nameTab = name;
    maxSize = cells;
    instance = self(this);
    wCur = columns() * wItem;
    xCurBegin = xbegin + rightOfGrid() - wCur;
    yCurBegin = yTab + 32;
    placeScroller();
}

void MainTabShop::placeScroller() {
    constexpr int noRows = 0;  // the grid moves its selection itself, so the list needs no rows
    constexpr bool isLimitAtLeast0 = true;
    list = make<ListNew>(xCurBegin, yCurBegin, wCur, hCur, noRows, noRows, scrollLimit(), isLimitAtLeast0);
    scrShop->setInfo(xCurBegin + wCur + miniItem, yCurBegin + miniItem / 2, hCur - 2 * miniItem, 0x866C4E);
}

int MainTabShop::rightOfGrid() { return wTab / 2 + maxNumItemW * wItem / 2 + 10; }

int MainTabShop::columns() const {
    if (typeNPCShop != SHOP_BOAT) return maxNumItemW;
    constexpr int wShip = 94;
    return std::clamp((rightOfGrid() - wLeftBorder - wShip) / wItem, 1, maxNumItemW);
}

// -- Selection -------------------------------------------------------------------------------------------------------

void MainTabShop::beginFocus() {
    timeShowInfo = 0;
    isShowInfo = false;
    if (std::exchange(isSortInven, false)) MainItem::SortVecItem(vecShop);
    itemCur = nullptr;
    IdSelect = C::isTouchNoOrPC() || typeNPCShop == SHOP_CARGO ? 0 : -1;
    setPosCmd(vecShop->elementAt(IdSelect) ? getMenuActionItem() : Commands());
}

void MainTabShop::getItemCurNew() {
    constexpr bool goesRound = false;  // after the last item the selection does not begin again at the first
    isShowInfo = false;
    IdSelect = resetSelect(IdSelect, vecShop->size() - 1, goesRound);
    list->setToX(wItem * (IdSelect / columns() + 1) - hCur / 2);
    itemCur = nullptr;
    setPosCmd(IdSelect >= 0 ? getMenuActionItem() : Commands());
}

// Called when the server has changed the items. The selected item may now lie in another cell. Then that cell is
// selected, so that the next press still acts on the same item.
void MainTabShop::updateInfo() {
    if (!itemCur || vecShop->elementAt(IdSelect) == itemCur) return;
    if (selectSame(*this, *itemCur)) return;
    // The item is gone, so its menu must close. The menu's commands would act on the item that is selected next.
    const auto& entries = C::menu->menuItems;
    if (const auto entry = entries ? entries->elementAt(0) : nullptr; entry && entry->Pointer.get() == self(this))
        C::menu->isShowMenu = false;
    getItemCurNew();
}

void MainTabShop::updateItemShip() {
    isUpdateItemShip = false;
    if (itemCur && itemShipCur) selectSame(*this, *itemShipCur);
}

void MainTabShop::setPosCmd(const Commands& vec) {
    left = center = okCMD = menuCMD = nullptr;
    vecCmd = make<mVector<iCommand>>();
    if (!vec) return;
    if (const auto last = getCmdLeft()) vec->addElement(last);
    if (bigInfo >= 1) return;  // bigInfo is always 0
    const bool isLong = vec->size() > 2;
    const auto first = isLong ? cmdMenu : vec->elementAt(0);
    const auto second = isLong ? Ref<iCommand>() : vec->elementAt(1);
    if (!C::isTouch) {
        center = first;
        left = second;
        return;
    }
    if (first) {
        okCMD = setPosCMD(first, POS_CENTER);
        vecCmd->addElement(okCMD);
    }
    if (second) {
        menuCMD = setPosCMD(second, POS_LEFT);
        vecCmd->addElement(menuCMD);
    }
}

void MainTabShop::setPosInfo() {
    // 0 shows the item at its own upgrade level. All pages share this field, so another page may have changed it.
    TabInventory::LvUpgradeSS = 0;
    setPosInfo(itemCur, xCurBegin + wTab, yCurBegin + wItem * (IdSelect / columns() + 1) - list->cmx + 4);
    if (C::isTouch) addButtonPlus();
}

// -- Tick, keys and taps ---------------------------------------------------------------------------------------------

void MainTabShop::update() {
    // The server may add cells while the page is open.
    list->cmxLim = std::max(scrollLimit(), 0);
    const int before = list->cmx;
    list->moveCamera();
    scrShop->setYScrool(list->cmx, list->cmxLim);
    if (list->cmx != before || list->pointerIsDowning)
        isShowInfo = false;
    else if (itemCur)
        updateShowInfo();
    if (itemCur && itemCur->isRemove) updateInfo();
    if (isUpdateItemShip) updateItemShip();
    updateInshop();
    if (tickbuy > 0) tickbuy--;
}

void MainTabShop::updatekey() {
    enum { toLeft, up, toRight, down };
    for (const int dir : {toLeft, toRight, up, down}) {
        if (!C::keyMove(dir)) continue;
        if (dir == toLeft && IdSelect > 0 && IdSelect % columns() != 0)
            IdSelect--;
        else if (dir == toLeft)
            C::currentScreen->setTypeTab(TabScreen::TAB);
        else if (dir == toRight)
            IdSelect++;
        else if (dir == up && IdSelect >= columns())
            IdSelect -= columns();
        else if (dir == down && IdSelect < vecShop->size() - columns())
            IdSelect += columns();
        C::ClearkeyMove(dir);
        getItemCurNew();
        break;
    }
    AvMain::updatekey();
    updatekeyPC();
}

void MainTabShop::updatePointer() {
    // On a narrow screen this button lies over the grid. So taps go to the button first.
    if (const auto plus = cmdPlusItem; plus && isShowInfo && hasFocus() && plus->isPosCmd()) plus->updatePointer();
    list->update_Pos_UP_DOWN();
    if (C::isPointSelect(xCurBegin, yCurBegin, wCur - 1, hCur))
        tapCell((C::px - xCurBegin) / wItem + (C::py + list->cmx - yCurBegin) / wItem * columns());
    // Without the focus no button is shown.
    if (!hasFocus()) return;
    const auto buttons = vecCmd;
    for (int i = 0; i < buttons->size(); i++) buttons->elementAt(i)->updatePointer();
    AvMain::updatePointer();
}

void MainTabShop::tapCell(int cell) {
    C::currentScreen->setTypeTab(TabScreen::INFO);
    const bool isFilled = bool(vecShop->elementAt(cell));
    if (isFilled) C::isPointerSelect = false;
    // A second tap on the same item opens its menu.
    if (isFilled && cell == IdSelect && itemCur) return cmdMenu->perform();
    isShowInfo = false;
    itemCur = nullptr;
    IdSelect = isFilled ? cell : -1;
    setPosCmd(getMenuActionItem());
}

// -- Menus, and questions for an amount ------------------------------------------------------------------------------

Ref<iCommand> MainTabShop::command(const std::string& caption, int action, int subIndex) {
    return make<iCommand>(caption, action, subIndex, self(this));
}

void MainTabShop::showMenu(const Commands& entries, const std::string& title) {
    if (entries && entries->size() > 0) C::menu->startAt(entries, Menu::CENTRED, title);
}

void MainTabShop::askAmount(const Ref<iCommand>& confirm) {
    askAmount(confirm, T::nhapsoluong, itemInQuestion->namepaint);
}

void MainTabShop::askAmount(const Ref<iCommand>& confirm, const std::string& prompt, const std::string& title) {
    constexpr bool isNumber = true;
    const auto dialog = C::Start_Input_Dialog(prompt, confirm, isNumber, title);
    input = dialog->tfInput;
    C::Start_Sub_Dialog(dialog);
}

int MainTabShop::typedAmount(int otherwise) const {
    const auto& text = input->getText();
    const int amount = CRes::checkNumber(text) ? std::stoi(text) : -1;
    return amount < 0 ? otherwise : amount;
}

void MainTabShop::moveOrAsk(int8_t way, const std::string& question, int all, int amount) {
    itemInQuestion = itemCur;
    if (itemCur->numPotion <= 1) {
        if (OnePress::acceptPress(OnePress::Click))
            GlobalService::gI()->Chest(way, itemCur->ID, itemCur->typeObject, 1);
        return;
    }
    const auto choices = commandList({command(T::allMaterial, all, 0), command(T::soluong, amount)});
    C::Start_Normal_DiaLog_New(question + itemCur->namepaint, choices, C::withCloseButton, itemCur->name);
}

void MainTabShop::askAmountToMove(int8_t way, const Ref<iCommand>& confirm) {
    C::end_Dialog();
    if (itemInQuestion->numPotion > 1)
        askAmount(confirm);
    else
        moveItemInQuestion(way, 1);
}

void MainTabShop::moveItemInQuestion(int8_t way, int amount) {
    C::end_Dialog();
    // Refuses presses for a moment. The second half of a double press would hit the page's button under the dialog.
    OnePress::notePress(OnePress::Click);
    if (const auto item = MainItem::getItemVec(itemInQuestion->typeObject, itemInQuestion->ID, vecShop))
        GlobalService::gI()->Chest(way, item->ID, item->typeObject, std::min<int>(amount, item->numPotion));
}

// -- Paint -----------------------------------------------------------------------------------------------------------

void MainTabShop::paint(mGraphics& g) {
    const int hGrid = hCur - miniItem;
    C::resetTrans(g);
    constexpr int brown = 3;  // an index of colorRect
    paintRect(g, xCurBegin, yCurBegin, wCur, hGrid, BOR_NO, brown);
    g.setClip(xCurBegin - 1, yCurBegin + 1, wCur + 2, hGrid - 1);
    g.translate(xCurBegin, yCurBegin - list->cmx);
    for (int i = 0; i < vecShop->size(); i++) {
        const int top = i / columns() * wItem;
        if (top + wItem - 2 >= list->cmx && top + 2 < list->cmx + hGrid)
            guarded("paint item", [&] { paintCell(g, i); });
    }
    paintLines(g);
    C::resetTrans(g);
    g.setColor(0x6A4B2A);
    g.fillRect(xCurBegin, yCurBegin + 2, 1, hGrid - 4);
    guarded("paint preview", [&] { paintShowBoat(g, xTab + 22, hTab + yTab - 22); });
    if (!hasFocus()) return;

    if (list->cmxLim > 0) scrShop->paint(g);
    if (isShowInfo && itemCur) {
        constexpr int8_t lowTitle = 0;  // a value of typeborder; 1 is a high title
        constexpr bool isLevelShown = false;
        ShowInfo(g, itemCur, vecInfoSS, lowTitle, xInfo, yInfo, isLevelShown, nullptr, TabInventory::LvUpgradeSS);
        if (cmdPlusItem && cmdPlusItem->isPosCmd()) cmdPlusItem->paintXY(g, cmdPlusItem->xCmd, cmdPlusItem->yCmd);
    }
    if (C::getShowCmd())
        for (int i = 0; i < vecCmd->size(); i++) vecCmd->elementAt(i)->paint(g, 0, 0);
    AvMain::paint(g);
}

void MainTabShop::paintCell(mGraphics& g, int i) {
    using O = MainObject;
    const auto& item = vecShop->elementAt(i);
    const int x = i % columns() * wItem, y = i / columns() * wItem, kind = item->typeObject;
    if (kind == O::CAT_ITEM || kind == O::CAT_ITEM_BOAT || kind == O::CAT_ITEM_HAIR)
        item->paintColor(g, x + wItem / 2, y + wItem / 2, wItem);
    item->paint(g, x + wItem / 2, y + wItem / 2, wItem);
    // In the bag a potion shows how long it cannot be used again.
    if (kind == O::CAT_POTION && indexIconTab == BAG_ICON)
        DelaySkill::getDelay(item->indexHotKey)->paint(g, x + 1, y + 1, wItem - 1);
    paintItemCur(g, item, x + wItem - 1, y + wItem - 1);
    if (i != IdSelect || !hasFocus()) return;
    g.setColor(0xFFFFFF);
    g.drawRect(x + 1, y + 1, wItem - 2, wItem - 2);
    if (!C::isSmallScreen) g.drawRect(x + 2, y + 2, wItem - 4, wItem - 4);
}

// Paints the lines between the cells. Shades the end of the last row, where the bag or shop has no more cells.
void MainTabShop::paintLines(mGraphics& g) {
    for (int i = maxSize; i % columns() != 0; i++)
        g.drawRegion(imgDelay, 0, 0, wItem - 1, wItem - 1, 0, float(i % columns() * wItem + 1),
                     float(i / columns() * wItem + 1), 0);
    g.setColor(0xD6C7B8);
    for (int k = 1; k < columns(); k++) g.fillRect(k * wItem, 1, 1, rows() * wItem);
    for (int k = 0; k <= rows(); k++) g.fillRect(1, k * wItem, wCur - 1, 1);
}
