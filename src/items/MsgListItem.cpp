/*
 * Runs a dialog in which the player picks one item from a single column and asks the server to use
 * it. setinfoListItem has to run first with a list that holds something, because the update and
 * paint methods use `list` and `listItem` without a check. Keys and pointer both change idSelect
 * and then call updateInfo, which brings itemCur, the centre command and the description box in
 * line with it. Painting and hit tests share the scroll offset list->cmx.
 */
#include "items/MsgListItem.h"

#include <algorithm>

#include "items/MainItem.h"
#include "net/GlobalService.h"
#include "platform/mGraphics.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/ListNew.h"
#include "ui/MainTab.h"
#include "ui/T.h"

using C = GameCanvas;

void MsgListItem::setinfoListItem(const Ref<mVector<MainItem>>& vec, int x, int y, int size, int side) {
    listItem = vec;
    dir = side;
    if (!vec || vec->size() == 0) return;
    beginDia();
    right = backCMD = cmdClose = setPosCMD(make<iCommand>(T::close, CMD_CLOSE, self(this)), POS_RIGHT);
    cmdChangeEquip = setPosCMD(make<iCommand>(T::tabEquip, CMD_CHANGE_EQUIP, self(this)), POS_CENTER);
    constexpr int mostRows = 5;
    wDia = wItem = size;
    // At most five rows show at once. With size 30 and 8 items, hDia is 150 and 30 * 8 - 150 = 90
    // pixels are left to scroll.
    hDia = size * std::min(mostRows, vec->size());
    xDia = dir != 0 ? x + size + 2 : x - size - 4;
    // Centres the column on y. The outer min wins if both limits clash, so the command bar stays
    // free.
    yDia = std::min(std::max(y - hDia / 2, 2), MotherCanvas::h - hDia - C::hCommand - 2);
    list = make<ListNew>(xDia, yDia, wDia, hDia, 0, 0, size * vec->size() - hDia, true);
    // With -1 no row is selected, and updateInfo relies on elementAt to give an empty item for it.
    idSelect = C::isTouchNoOrPC() ? 0 : -1;
    updateInfo();
}

void MsgListItem::updateInfo() {
    itemCur = listItem->elementAt(idSelect);
    center = okCMD = itemCur ? cmdChangeEquip : nullptr;
    if (!itemCur) return;
    vecInfoSS = MainItem::getInfoSS(itemCur);
    const int w = itemCur->wInfo, h = itemCur->hInfo - itemCur->hRunInfo;
    // The box with the description stands beside the list.
    const int x = dir != 0 ? std::max(xDia + wInfo / 2 + 2 * wItem - w / 2, xDia + wDia + 5)
                           : std::min(xDia - wItem - wInfo / 2 - 2 - w / 2, xDia - w - 6);
    // The outer max wins here: a box too wide for the screen starts at 8 and runs out on the
    // right.
    xInfo = std::max(8, std::min(x, MotherCanvas::w - w - 8));
    yInfo = std::max(8, std::min(yDia, MotherCanvas::h - C::hCommand - 8 - h));
    // On a narrow screen the box has room only above or below the list.
    if (xInfo >= xDia + wDia || xInfo + w <= xDia) return;
    // Below the list is preferred, then above. If neither has room, yInfo stays as it is and the
    // box overlaps the list.
    if (yDia + hDia + h + 6 <= MotherCanvas::h - C::hCommand)
        yInfo = yDia + hDia + 6;
    else if (yDia - h - 6 >= 2)
        yInfo = yDia - h - 6;
}

void MsgListItem::commandPointer(int index, int subIndex) {
    if (index != CMD_CHANGE_EQUIP) return MsgDialog::commandPointer(index, subIndex);
    if (!itemCur) return;
    GlobalService::gI()->Use_Item(itemCur->ID, itemCur->typeObject);
    C::end_Dialog();
}

void MsgListItem::update() {
    list->moveCamera();
    updatekey();
    updatePointer();
}

void MsgListItem::updatekey() {
    constexpr int up = 1, down = 3;
    for (const int way : {up, down}) {
        if (!C::keyMove(way)) continue;
        C::ClearkeyMove(way);
        idSelect = resetSelect(idSelect + (way == up ? -1 : 1), listItem->size() - 1, false);
        updateInfo();
        // Aims the scroll so that the row's lower edge lies in the middle: row 4 with wItem 30 and
        // hDia 150 gives 150 - 75 = 75.
        list->setToX(wItem * (idSelect + 1) - hDia / 2);
        break;
    }
    updatekeyCMD();
    updatekeyPC();
}

void MsgListItem::updatePointer() {
    list->update_Pos_UP_DOWN();
    AvMain::updatePointer();
    if (!C::isPointerSelect) return;
    C::isPointerSelect = false;
    if (!C::isPoint(xDia, yDia, wDia, hDia)) return cmdClose->perform();
    // With yDia 40, cmx 60 and wItem 30, a press at y 75 gives 95 / 30, row 3.
    const int row = (C::py + list->cmx - yDia) / wItem;
    // A second press on the selected row acts like the centre command.
    if (row == idSelect) return cmdChangeEquip->perform();
    if (!listItem->elementAt(row)) return;
    idSelect = row;
    updateInfo();
}

void MsgListItem::paint(mGraphics& g) {
    C::resetTrans(g);
    paintRect(g, xDia - 2, yDia - 2, wDia + 2, hDia + 2, BOR_WHITE, 2);
    g.setClip(xDia, yDia, wDia, hDia);
    g.translate(0, -list->cmx);
    // Starts a row early and ends late, so that rows cut by the edge are painted too.
    const int first = std::max(list->cmx / wItem - 1, 0);
    for (int row = first; row < std::min(first + hDia / wItem + 2, listItem->size()); row++) paintRow(g, row);
    C::resetTrans(g);
    if (itemCur) MainTab::paintInfoEveryWhere(g, itemCur, vecInfoSS, 0, xInfo, yInfo, wInfo, hInfo, false, nullptr, 0);
    if (!C::isMenuShow()) paintCmd(g);
}

void MsgListItem::paintRow(mGraphics& g, int row) {
    const auto& item = listItem->elementAt(row);
    const int top = yDia + row * wItem, x = xDia + wItem / 2, y = top + wItem / 2;
    item->paintColor(g, x, y, wItem - 3);
    item->paintEffSub(g, x, y, wItem - 2, 1);
    item->paintEff_LvUp(g, x, y, wItem - 2, 1);
    paintDrawRect(g, xDia + 1, top + 1, wItem - 3, wItem - 3);
    if (row != idSelect) return;
    g.setColor(0xFFFFFF);
    g.drawRect(xDia + 1, top + 1, wItem - 4, wItem - 4);
    g.setColor(0xDB0432);
    g.drawRect(xDia, top, wItem - 2, wItem - 2);
}
