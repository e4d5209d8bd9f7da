/*
 * Shows the lots of an auction in a window, counts down their time and sends the player's wishes
 * to the server. A lot, its three buttons and its split name share one row number, so the lists
 * built in create must stay in step with vecPlayer. A button carries its row to commandPointer,
 * which sends a request but changes no price. Price, time and ownership change when
 * SetNewValueDauGia brings the server's news, and between such news update lowers the time by
 * itself.
 */
#include "items/AuctionScreen.h"

#include <algorithm>

#include "effects/EffectNum.h"
#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "items/ItemInfo.h"
#include "items/ItemQuaNT.h"
#include "net/GlobalService.h"
#include "net/OnePress.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mSystem.h"
#include "social/InfoMemList.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/ListNew.h"
#include "ui/MainTab.h"
#include "ui/Menu.h"
#include "ui/T.h"
#include "ui/WindowKit.h"
#include "world/Player.h"

using C = GameCanvas;

namespace {

enum { CMD_CLOSE = 2, CMD_BID = 7, CMD_BUY_OUT = 8, CMD_COLLECT = 9, CMD_INFO = 10 };

constexpr int notOpenYet = -1;  // timeRemain of a lot whose auction has not begun yet

// Visits the floating numbers that are neither removed nor stopped, for update and paint alike.
// The list may still be null, because addEffectNumImage makes it at its first call.
template <class Work>
void forEachFloatingNumber(Work work) {
    const auto& all = AuctionScreen::vecEff;
    for (int i = 0; all && i < all->size(); i++)
        if (const auto number = all->elementAt(i); !number->isRemove && !number->isStop) work(*number);
}

}  // namespace

void AuctionScreen::create(const Ref<mVector<InfoMemList>>& vec) {
    PaintListScreen::create(0, vec, "", 320, 200);
    // On a touch screen the window leaves room for the player's money at the right.
    constexpr int narrowest = 250;
    const int wanted = MotherCanvas::w - 188;
    // If the window must be wider than wanted, the extra width goes to the left. With a screen
    // width of 400, wanted is 212 and wSub 250; xSub moves from 75 to 56, so the right edge stays
    // at 306, where a window of 212 would end.
    wSub = C::isTouch ? std::max(wanted, narrowest) : MotherCanvas::w - 20;
    xSub = MotherCanvas::hw - wSub / 2;
    if (C::isTouch) {
        xSub = std::max(xSub - (wSub - wanted) / 2, 0);
    } else {
        // Without a touch screen the rows show no buttons, so the prices can sit 10 lower.
        yLechCmd = 10;
        ySub += 10;
    }
    // The name takes three ninths, bid and buy-out price two each, and the time gets the rest. A
    // wSub of 292 gives a unit of 32 and columns at 0, 96, 160 and 224.
    const int unit = wSub / 9;
    col = {0, 3 * unit, 5 * unit, 7 * unit};
    textrong = T::danhSachTrong;
    hBegin = 35;
    hItem = 38;
    hContent = hSub - 45;
    timeBegin = mSystem::currentTimeMillis();

    // The inherited command gets a number of its own here, so that commandPointer opens the lot's
    // ItemInfo.
    cmdInfoPlayer->indexMenu = CMD_INFO;
    vecMenu = C::isTouch ? commandList({}) : commandList({cmdMenu, cmdClose});
    if (C::isTouch) cmdClose->setPos(xSub + wSub, ySub + 19, MainTab::fraCloseTab, "");
    setPosVecMenu(vecMenu);

    vecCmdDauGia = make<mVector<iCommand>>();
    vecCmdGiaChot = make<mVector<iCommand>>();
    vecCmdNhan = make<mVector<iCommand>>();
    strShow = Array<Array<std::string>>(numRow());
    // Each row gets all three buttons, even those that do not apply now. Which of them are painted
    // and take taps is decided later from the lot's state, so news from the server needs no new
    // buttons.
    for (int row = 0; row < numRow(); row++) {
        addButtons(row);
        strShow[row] = mFont::sans_7b_brown->splitFontArray(vec->elementAt(row)->item->name, col[1] - sizeItem - 5);
    }
}

// The row goes into the button as its second number and comes back as subIndex in commandPointer.
// Bid and collect share column 1, because paintButtons shows one or the other.
void AuctionScreen::addButtons(int row) {
    const auto add = [&](const Ref<mVector<iCommand>>& to, const std::string& caption, int action, int column) {
        const auto button = make<iCommand>(caption, action, row, self(this));
        button->setPos(xSub + col[column] + 36, rowTop(row) + 26, fraCmdNhanNapThe, caption);
        to->addElement(button);
        return button;
    };
    const auto bid = add(vecCmdDauGia, T::dauGia, CMD_BID, 1);
    if (vecPlayer->elementAt(row)->isOwn == 1) bid->setTypeRed();
    add(vecCmdGiaChot, T::cmdBuy, CMD_BUY_OUT, 2);
    add(vecCmdNhan, T::nhanQuest, CMD_COLLECT, 1)->setTypeGreen();
}

// Makes the list that scrolls the rows. It needs the sizes set in create. The target puts the
// lower edge of the selected row at the middle of the view: with 40 per row, hContent 155 and
// idSelect 5 it is 240 - 77 = 163.
void AuctionScreen::setCamera() {
    list = make<ListNew>(xSub + 10, ySub + hBegin, wSub - 20, hContent, 0, 0,
                         numRow() * (hItem + gap) + miniItem - hContent, true);
    list->setToX((hItem + gap) * (idSelect + 1) - hContent / 2);
}

// -- News from the server --------------------------------------------------------------------------------------------

void AuctionScreen::SetNewValueDauGia(int8_t id, int16_t idPlayer, int curPrice, int time) {
    mSystem::outz("id = " + std::to_string(id) + " Set new value dau gia = " + std::to_string(curPrice) +
                  " time = " + std::to_string(time));
    // The server names a lot by its id, not by its row, so the row is searched for. An id that is
    // not in the list changes nothing.
    for (int row = 0; row < numRow(); row++) {
        auto& lot = *vecPlayer->elementAt(row);
        if (lot.id != id) continue;
        // The hero owns the lot while the latest bid is his. When somebody outbids him, this
        // becomes false and the button loses its red.
        lot.isOwn = idPlayer == GameScreen::player->ID;
        vecCmdDauGia->elementAt(row)->setTypeButton(lot.isOwn ? iCommand::BTT_RED : iCommand::BTT_NOR);
        lot.item->priceDauGia = curPrice;
        // Replaces the time that update has been counting down locally.
        lot.item->timeRemain = time;
        return;
    }
}

void AuctionScreen::addEffectNumImage(const std::string& content, int x, int y, int8_t typeColor,
                                      const Ref<FrameImage>& fra, int frame) {
    if (!vecEff) vecEff = make<mVector<EffectNum>>();
    EffectNum::show(make<EffectNum>(content, x, y, typeColor, fra, frame), vecEff);
}

// -- Commands --------------------------------------------------------------------------------------------------------

void AuctionScreen::commandPointer(int index, int subIndex) {
    // Sends one wish for the lot in row subIndex, if OnePress accepts the press. OnePress is given
    // the lot but not the wish, so a bid and a purchase of the same lot are not told apart there.
    const auto ask = [&](int8_t wish) {
        const auto lot = int8_t(vecPlayer->elementAt(subIndex)->id);
        if (OnePress::acceptPress(OnePress::Lot, lot))
            GlobalService::gI()->Send_Type_ID(Cmd_Message::DAU_GIA, wish, lot);
    };
    switch (index) {
        case CMD_BID:
            return ask(TYPE_DAU_GIA);
        case CMD_BUY_OUT:
            return ask(TYPE_GIA_CHOT);
        case CMD_COLLECT:
            return ask(TYPE_NHAN);
        case CMD_INFO:
            // This command belongs to the whole window and not to a row, so it takes the selected
            // lot instead of subIndex.
            if (const auto lot = vecPlayer->elementAt(idSelect)) {
                ItemInfo::instance = make<ItemInfo>(type, lot);
                ItemInfo::instance->Show(self(this));
            }
            return;
        case CMD_CLOSE:
            // The server is told first, and then the base class handles the closing.
            GlobalService::gI()->Send_Type(Cmd_Message::DAU_GIA, TYPE_CLOSE);
            [[fallthrough]];
        default:
            return PaintListScreen::commandPointer(index, subIndex);
    }
}

void AuctionScreen::doMenu() {
    memCur = vecPlayer->elementAt(idSelect);
    if (!memCur) return;
    // These are the same command objects as the buttons in the rows, so they bring the same row
    // number to commandPointer. The one for collecting is offered when the latest bid is the
    // hero's.
    C::menu->startAt(commandList({cmdInfoPlayer, memCur->isOwn == 1 ? vecCmdNhan->elementAt(idSelect) : nullptr,
                                  vecCmdDauGia->elementAt(idSelect), vecCmdGiaChot->elementAt(idSelect)}),
                     Menu::CENTRED, T::menu);
}

// The menu holds just the information, since on a touch screen the row itself has the buttons for
// bidding, buying and collecting.
void AuctionScreen::doMenuTouchPlayer() {
    memCur = vecPlayer->elementAt(idSelect);
    if (memCur) C::menu->startAt(commandList({cmdInfoPlayer}), Menu::CENTRED, T::info);
}

// -- Tick and taps ---------------------------------------------------------------------------------------------------

void AuctionScreen::update() {
    PaintListScreen::update();
    if (C::timeNow - timeBegin >= 1000) {
        // Adding 1000 instead of taking the current time keeps the remainder. If timeBegin is 5000
        // and the tick comes at 6040, the next second is due at 7000, not at 7040. The test for
        // left > 0 stops the count at 0 and leaves notOpenYet as it is.
        timeBegin += 1000;
        for (int row = 0; row < numRow(); row++)
            if (auto& left = vecPlayer->elementAt(row)->item->timeRemain; left > 0) left--;
    }
    forEachFloatingNumber([](EffectNum& number) { number.update(); });
}

void AuctionScreen::updatePointer() {
    list->update_Pos_UP_DOWN();
    AvMain::updatePointer();
    for (int i = 0; i < vecMenu->size(); i++) vecMenu->elementAt(i)->updatePointer();
    // Rows that are scrolled out of sight take no taps.
    if (!C::isPoint(xSub, ySub + hBegin, wSub, hContent)) return;
    for (int row = 0; row < numRow(); row++) {
        const auto& lot = *vecPlayer->elementAt(row);
        // With time left, a lot takes bids, and also a purchase if it has a buy-out price. Without
        // time left, just the hero's own lot reacts, to be collected.
        if (lot.item->timeRemain >= 1) {
            vecCmdDauGia->elementAt(row)->updatePointerInList(list->cmx);
            if (lot.item->giaChot > 0) vecCmdGiaChot->elementAt(row)->updatePointerInList(list->cmx);
        } else if (lot.isOwn == 1) {
            vecCmdNhan->elementAt(row)->updatePointerInList(list->cmx);
        }
    }
    // Reading the tap also clears it, so it is not used twice. In an empty list the first
    // condition ends the test, and the tap stays.
    if (numRow() == 0 || !std::exchange(C::isPointerSelect, false)) return;
    // cmx is how far the list is scrolled down. With ySub 20, hBegin 35, 40 per row and cmx 60, a
    // tap at 100 gives (100 + 60 - 55) / 40 = row 2. A tap below the last row gives a number too
    // high, hence the next test.
    const int row = (C::py + list->cmx - ySub - hBegin) / (hItem + gap);
    if (row < 0 || row >= numRow()) return;
    // The first tap on a row selects it. A tap on the row that was already selected opens the
    // menu.
    if (std::exchange(idSelect, row) == row) doMenuTouchPlayer();
}

// -- Paint -----------------------------------------------------------------------------------------------------------

void AuctionScreen::paint(mGraphics& g) {
    if (const auto below = lastScreen) guarded("paint screen below", [&] { below->paint(g); });
    C::resetTrans(g);
    paintBg(g);
    setClip(g);
    if (numRow() == 0)
        mFont::sans_7_black->drawString(g, textrong, xSub + wSub / 2, ySub + (hSub - 20) / 2, mFont::CENTER);
    else if (idSelect >= 0)
        paintSelect(g, xSub + 9, rowTop(idSelect) - 1, wSub - 19);
    for (int row = 0; row < numRow(); row++) {
        // The row's place in the view after scrolling. The margins are wider than a row, so one
        // that is partly visible is still painted: at 40 per row and cmx 100, row 0 at -100 is
        // skipped, but row 1 at -60 is not.
        const int yShown = row * (hItem + gap) - list->cmx;
        if (yShown < -2 * hItem || yShown > hContent + hItem) continue;
        guarded("paint lot", [&] { paintInfo(g, vecPlayer->elementAt(row), xSub + 10, rowTop(row), row, wSub - 20); });
    }
    // The buttons, the money and the floating numbers must not move with the list.
    C::resetTrans(g);
    for (int i = 0; i < vecMenu->size(); i++) vecMenu->elementAt(i)->paint(g, 0, 0);
    if (right) right->paint(g, right->xCmd, right->yCmd);
    MainTab::paintMoney(g, MotherCanvas::w - 78, GameScreen::h12plus + 4);
    forEachFloatingNumber([&](EffectNum& number) { number.paint(g); });
}

void AuctionScreen::paintBg(mGraphics& g) {
    paintPaper(g, xSub, ySub, wSub, hSub, wSub, PAPER_NORMAL);
    g.setColor(LOR_NEN_TIEU_DE);
    g.fillRoundRect(xSub + 5, ySub + 12, wSub - 10, 16, 4, 4);
    const Array titles{T::tenVatPham, T::dauGia, T::giaChot, T::thoiGianCon};
    const Array shortTitles{T::tenVP, T::dGia, T::gChot, T::tGian};
    for (int i = 0; i < titles.size(); i++) {
        // Without a touch screen the lots show no names, so the bids' heading can move left, away from its neighbour.
        const int aside = i == 1 && !C::isTouch ? 8 : 0;
        const int x = i < 3 ? (col[i] + col[i + 1]) / 2 - aside : (col[i] + wSub) / 2 - 5;
        // The last column has no right neighbour, so its room ends 15 before the window's edge. A
        // title that is too wide for its room gives way to the short one with the same index.
        const int room = (i < 3 ? col[i + 1] : wSub - 15) - col[i];
        const bool fits = C::isTouch && mFont::sans_7b_white->getWidth(titles[i]) <= room;
        FontBorderColor(g, fits ? titles[i] : shortTitles[i], xSub + x, ySub + 14, mFont::CENTER, COLOR_RED,
                        COLOR_YELLOW);
    }
}

void AuctionScreen::paintSelect(mGraphics& g, int xbegin, int ybegin, int wFocus) {
    g.setColor(0xB62222);
    g.drawRect(xbegin, ybegin, wFocus, hItem + 1);
}

void AuctionScreen::paintInfo(mGraphics& g, const Ref<InfoMemList>& mem, int x, int y, int row, int w) {
    auto& item = *mem->item;
    // Without a touch screen the columns start at xSub, as the headings do. On a touch screen they
    // start at x, 10 further right.
    const int xColumns = C::isTouch ? x : xSub;
    paintBgMemListPhatLenh(g, x, y, w, hItem);
    item.paint(g, x + 4 + sizeItem / 2, y + 4 + sizeItem / 2, sizeItem);
    for (int line = 0; C::isTouch && line < strShow[row].size(); line++)
        mFont::sans_7b_brown->drawString(g, strShow[row][line], x + 35, y + 5 + 12 * line, mFont::LEFT);
    paintPrice(g, item.priceDauGia, xColumns + col[1], y);
    const int xTime = xColumns + col[3] + (w - col[3]) / 2;
    if (item.timeRemain == notOpenYet)
        mFont::sans_7b_red->drawString(g, T::chuaMo, xTime, y + 13, mFont::CENTER);
    else
        (C::isSmallScreen ? mFont::sans_7_black : mFont::sans_7b_black)
            ->drawString(g, Interface_Game::ConvertTimeToStr(item.timeRemain), xTime, y + 13, mFont::CENTER);
    // A giaChot below 1 means that the lot cannot be bought out at once. updatePointer and
    // paintButtons leave out its button by the same rule.
    if (item.giaChot < 1)
        mFont::sans_7_black->drawString(g, "---", xColumns + col[2] + 26, y + 13, mFont::CENTER);
    else
        paintPrice(g, item.giaChot, xColumns + col[2], y);
    if (C::isTouch) paintButtons(g, row);
    // notOpenYet is below 0 too, so it must be excluded, or a lot that has not begun would be
    // marked as finished.
    if (item.timeRemain <= 0 && item.timeRemain != notOpenYet) g.drawImage(imgComplete, x + sizeItem + 8, y + 1, 0);
}

void AuctionScreen::paintPrice(mGraphics& g, int price, int x, int y) {
    paintFrame(g, fraMoney, MEDAL, x + 2, y + yLechCmd + 2, 0, 0);
    Font3dColor(g, std::to_string(price), x + 15, y + yLechCmd + 3, mFont::LEFT, COLOR_YELLOW);
}

void AuctionScreen::paintButtons(mGraphics& g, int row) {
    const auto& lot = *vecPlayer->elementAt(row);
    const auto show = [&](const Ref<mVector<iCommand>>& buttons) {
        const auto& button = buttons->elementAt(row);
        button->paintCmd1Frame(g, button->xCmd, button->yCmd);
    };
    // The button for collecting takes the place of the bid button when less than 1 is left of the
    // time and the latest bid is the hero's.
    if (lot.item->timeRemain >= 1 || lot.isOwn == 0)
        show(vecCmdDauGia);
    else if (lot.isOwn == 1)
        show(vecCmdNhan);
    if (lot.item->giaChot > 0) show(vecCmdGiaChot);
}
