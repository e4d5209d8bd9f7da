/*
 * Shows one page of the market as a scrolling list of offers, with buttons and a box that
 * describes the selected one. IdSelect is the selected row and itemCur the offer in it;
 * getItemCurNew brings the offer in line with the row and picks the buttons. Buttons end in
 * commandPointer, which sends requests to the server, and setData puts a new page in place. create
 * has to run first, as it makes the scroller and the commands that the other methods use. An empty
 * vecList means that there is no page yet, and then only an update is offered.
 */
#include "items/ScreenMarket.h"

#include <algorithm>

#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "items/TabInventory.h"
#include "net/GlobalService.h"
#include "net/OnePress.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "ui/CountDownTicket.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/ListNew.h"
#include "ui/T.h"
#include "ui/TabScreen.h"
#include "ui/WindowKit.h"
#include "world/MainObject.h"

using C = GameCanvas;

namespace {

enum {
    CMD_BUY = 0,
    CMD_PAGES = 1,
    CMD_UPDATE = 2,
    CMD_TAKE_BACK = 3,
    CMD_STOP = 5,
    CMD_SELL_AGAIN = 6,
    CMD_COMPARE = 8
};

constexpr bool goesRound = false;  // for resetSelect: the selection stops at the first and the last offer

// Returns the title of an offer. Potion 0 stands for a million peso.
std::string title(const MainItem& item) {
    if (item.typeObject == MainObject::CAT_ITEM) return item.name;
    const bool isPeso = item.typeObject == MainObject::CAT_POTION && item.ID == 0;
    // Five units of potion 0 read "5M x " and the name, five of another potion "5 x " and the
    // name.
    return std::to_string(item.numPotion) + (isPeso ? "M" : "") + " x " + item.name;
}

}  // namespace

void ScreenMarket::create(const std::string& name, const Ref<mVector<MainItem>>& vec, const Ref<TabScreen>& tab,
                          int8_t index) {
    MainTab::create();
    vecList = vec;
    nameTab = name;
    ScrTab = tab;
    indexMarket = index;
    setIconTab();
    wItemCur = 44;
    // With xbeginPaintTab 20, wTab 200 and wCur 160 the list starts at 20 + 100 - 80 + 10 = 50.
    // This and wItemCur must be set before placeScroller, which uses both.
    xCurBegin = tab->xbeginPaintTab + wTab / 2 - wCur / 2 + 10;
    placeScroller();
    const auto button = [&](const std::string& caption, int action, int place) {
        return setPosCMD(make<iCommand>(caption, action, self(this)), place);
    };
    cmdBuy = button(T::cmdBuy, CMD_BUY, POS_CENTER);
    cmdSelectPage = button(T::selectPage, CMD_PAGES, POS_LEFT);
    cmdUpdate = button(T::update, CMD_UPDATE, POS_CENTER);
    cmdGet = button(T::cmdGet, CMD_TAKE_BACK, POS_CENTER);
    cmdSell = button(T::sell, CMD_SELL_AGAIN, POS_LEFT);
    cmdCancleSell = button(T::stopSell, CMD_STOP, POS_LEFT);
    // Comes last because it chooses among the buttons made above.
    beginFocus();
}

void ScreenMarket::setIconTab() {
    // Indexed by indexMarket, so the table needs an entry for each value up to
    // INDEX_MARKET_POTION. An index outside the range gets icon 0.
    constexpr int8_t icons[] = {9, 10, 11, 7, 0, 12, 13};
    indexIconTab = indexMarket >= 0 && indexMarket <= INDEX_MARKET_POTION ? icons[indexMarket] : int8_t(0);
}

void ScreenMarket::placeScroller() {
    // Ten offers of 44 pixels need 440 plus the margin, less the visible height. With few offers
    // the result is negative, which is why setData raises the limit to 0.
    list = make<ListNew>(xCurBegin, yCurBegin, wCur, hCur, 0, 0, count() * wItemCur + 3 * miniItem - hCur, true);
}

void ScreenMarket::setData(const Ref<mVector<MainItem>>& vec) {
    // Offer and scroll offset are saved first, because placeScroller makes a new scroller and
    // beginFocus clears itemCur.
    const auto chosen = itemCur;
    const int scroll = list->cmx;
    vecList = vec;
    placeScroller();
    beginFocus();
    // With keys one offer is always selected. The page also comes anew when somebody buys from the player, and the next
    // press must not be for another offer.
    for (int i = 0; C::isTouchNoOrPC() && chosen && i < count(); i++) {
        // Offers are matched by IDMarket, since the new page may hold other objects in another
        // order. If the offer is gone, the selection stays as beginFocus left it.
        if (vecList->elementAt(i)->IDMarket != chosen->IDMarket) continue;
        IdSelect = i;
        getItemCurNew();
        // Sets position and target together, so the list does not slide. An old offset of 120
        // becomes 90 if the new page can scroll only that far.
        list->cmx = list->cmtoX = std::min(scroll, std::max(list->cmxLim, 0));
    }
}

// -- Buttons ---------------------------------------------------------------------------------------------------------

void ScreenMarket::showButtons(const Ref<iCommand>& middle, const Ref<iCommand>& beside) {
    // paint and updatePointer go through this list, so it has to change together with okCMD and
    // menuCMD.
    vecCmd = commandList({middle, beside});
    okCMD = middle;
    menuCMD = beside;
    if (C::isTouch) return;
    center = middle;
    left = beside;
}

void ScreenMarket::setCreateCmd() {
    // The new command has no position yet. paint and updatePointer ask isPosCmd before they use
    // it, and addButtonPlus puts another in its place on touch screens.
    cmdPlusItem = make<iCommand>(T::plus, CMD_COMPARE, self(this));
    if (!vecList)
        showButtons(cmdUpdate, nullptr);
    else if (isOwnStall())
        getCmd();
    else
        showButtons(cmdBuy, cmdSelectPage);
}

void ScreenMarket::getCmd() {
    // On other pages the buttons do not depend on the selected offer, so those from setCreateCmd
    // stay.
    if (!isOwnStall() || !vecList) return;
    switch (itemCur ? itemCur->typeMarket : -1) {
        case MainItem::MARKET_SELLING:
            return showButtons(nullptr, cmdCancleSell);
        case MainItem::MARKET_SELLED:
            return showButtons(cmdGet, nullptr);
        case MainItem::MARKET_NORMAL:
        case MainItem::MARKET_SELL_END:
        case MainItem::MARKET_BUY_COMPLETE:
            // Only a CAT_ITEM can be put up for sale again; commandPointer keeps to the same rule.
            return showButtons(cmdGet, itemCur->typeObject == MainObject::CAT_ITEM ? cmdSell : nullptr);
        default:
            return showButtons(nullptr, nullptr);
    }
}

void ScreenMarket::commandPointer(int index, int subIndex) {
    const auto ask = [&](int8_t wish, const Ref<MainItem>& item) {
        // Requests about a whole page send 0 in place of the offer's id and type.
        GlobalService::gI()->Market(wish, indexMarket, item ? item->IDMarket : int16_t(0),
                                    item ? item->typeObject : int8_t(0), 1);
    };
    // These two commands need no selected offer, so they come before the check of itemCur.
    if (index == CMD_PAGES) return ask(GlobalService::MARKET_REQUEST_PAGE, nullptr);
    if (index == CMD_UPDATE) return ask(GlobalService::MARKET_UPDATE_SHOP_ANY_ITEM, nullptr);
    if (!itemCur) return;
    const auto deal = [&](int8_t wish) {
        // Swallows repeated presses, so that one wish is not sent twice. Requests for a page do
        // not pass through here.
        if (OnePress::acceptPress(OnePress::Market)) ask(wish, itemCur);
    };
    switch (index) {
        case CMD_BUY:
            return deal(GlobalService::MARKET_BUY);
        case CMD_TAKE_BACK:
            return deal(GlobalService::MARKET_SEND_TO_INVEN);
        case CMD_STOP:
            return deal(GlobalService::MARKET_CANCLE_SELL);
        case CMD_SELL_AGAIN:
            if (itemCur->typeObject == MainObject::CAT_ITEM)
                return deal(GlobalService::MARKET_SELL_ANY_ITEM_FORM_CHEST);
            return C::Start_Normal_Only_CmdClose_DiaLog(T::banPotion);
        case CMD_COMPARE:
            // Compares the offer with what the hero wears, as if both were upgraded alike. The next press undoes this.
            vecInfoSS = TabInventory::switchLevelAndCompare(cmdPlusItem, itemCur);
            return;
        default:
            return;
    }
}

// -- Selection -------------------------------------------------------------------------------------------------------

// Forgets the selected offer, so that an offer of the previous page is not bought by mistake.
void ScreenMarket::beginFocus() {
    MainTab::beginFocus();
    // Cleared before setCreateCmd, so that in the player's own stall getCmd finds no offer and
    // drops the old one's buttons.
    itemCur = nullptr;
    setCreateCmd();
    if (IdSelect == 0) getItemCurNew();
}

void ScreenMarket::getItemCurNew() {
    if (!vecList) return;
    // Hides the box until updateShowInfo has counted its delay again, as the box still has the
    // previous offer's place.
    isShowInfo = false;
    // The list may have become shorter, so the row is brought back into range; an empty list gives
    // -1.
    IdSelect = count() == 0 ? -1 : resetSelect(IdSelect, count() - 1, goesRound);
    itemCur = vecList->elementAt(IdSelect);
    getCmd();
    vecInfoSS = MainItem::getInfoSS(itemCur);
}

void ScreenMarket::updateInfo() {
    // Compares the offers and not the row numbers, because another offer may have moved into the
    // same row.
    if (itemCur && vecList && !(vecList->elementAt(IdSelect) == itemCur)) getItemCurNew();
}

void ScreenMarket::updateShowInfo() {
    if (isShowInfo) {
        timeShowInfo = 0;
    } else if (timeShowInfo++ > 3) {
        isShowInfo = true;
        xRun = timeRun = 0;
        setPosInfo();
    }
}

void ScreenMarket::setPosInfo() {
    setPosInfo(itemCur, xCurBegin + wTab + 24, yCurBegin + 2);
    if (C::isTouch) addButtonPlus();
}

void ScreenMarket::addButtonPlus() { cmdPlusItem = TabInventory::makeButtonPlus(self(this), itemCur, CMD_COMPARE); }

void ScreenMarket::update() {
    // Goes through all offers, also those scrolled out of view, so that their times are right when
    // they appear.
    for (int i = 0; i < count(); i++) {
        const auto& offer = vecList->elementAt(i);
        offer->marketTime->updateTimeCountDownTicket();
        offer->CheckTimeSell();
    }
    list->moveCamera();
    if (!itemCur) return;
    updateShowInfo();
    if (itemCur->isRemove) getItemCurNew();
}

void ScreenMarket::updatekey() {
    constexpr int toLeft = 0, toRight = 2;
    if (C::keyMove(toLeft) || C::keyMove(toRight)) {
        // Left and right hand the focus back to the row of tabs.
        C::currentScreen->setTypeTab(TabScreen::TAB);
        C::ClearkeyMove(toLeft);
        C::ClearkeyMove(toRight);
    } else if (const int step = arrows::upDown()) {
        const int row = count() == 0 ? -1 : resetSelect(IdSelect + step, count() - 1, goesRound);
        // Acts only if the row really changes. At either end of the list the box therefore stays
        // open and the scroll is not touched.
        if (std::exchange(IdSelect, row) != row && row >= 0) {
            // Brings the middle of the row to the middle of the list: row 3 with hCur 200 gives
            // 132 + 22 - 100 = 54.
            list->setToX(row * wItemCur + (row == 0 ? 0 : wItemCur / 2) - hCur / 2);
            getItemCurNew();
        }
    }
    MainTab::updatekey();
    updatekeyPC();
}

void ScreenMarket::updatePointer() {
    // The copy keeps the command alive while its own action runs, even if cmdPlusItem is replaced
    // meanwhile.
    if (const auto plus = cmdPlusItem; isShowInfo && plus->isPosCmd()) plus->updatePointer();
    list->update_Pos_UP_DOWN();
    if (count() > 0 && C::isPointSelect(xCurBegin, yCurBegin, wCur, hCur)) {
        C::isPointerSelect = false;
        C::currentScreen->setTypeTab(TabScreen::INFO);
        // A press at y 100 with yCurBegin 50 and cmx 44 gives 94 / 44, row 2. The min turns a
        // press below the last offer into a press on that offer.
        const int row = std::min((C::py + list->cmx - yCurBegin) / wItemCur, count() - 1);
        if (std::exchange(IdSelect, row) != row) getItemCurNew();
    }
    // A press may lead to showButtons, which puts another list into vecCmd. The copy lets the loop
    // finish on the list that it began with.
    const auto buttons = vecCmd;
    for (int i = 0; i < buttons->size(); i++) buttons->elementAt(i)->updatePointer();
    MainTab::updatePointer();
}

// -- Paint -----------------------------------------------------------------------------------------------------------

void ScreenMarket::setClip(mGraphics& g) {
    // The clip is set before the shift, so it stays in place on the screen while the rows move
    // under it.
    g.setClip(xCurBegin + 2, yCurBegin + 1, wCur - 4, hCur - miniItem - 2);
    g.translate(xCurBegin, yCurBegin - list->cmx);
}

void ScreenMarket::paint(mGraphics& g) {
    C::resetTrans(g);
    paintRect(g, xCurBegin, yCurBegin, wCur, hCur - miniItem, BOR_NO, 4);
    if (C::getShowCmd() && (hasFocus() || C::isTouch))
        for (int i = 0; i < vecCmd->size(); i++) vecCmd->elementAt(i)->paint(g, 0, 0);
    if (!vecList)
        mFont::sans_7b_white->drawString(g, T::nullData, xCurBegin + wCur / 2 + 2, yCurBegin + miniItem + wItem + 2,
                                         mFont::CENTER);
    setClip(g);
    // Begins one row early and paints a few more than fit, so that no gap shows at the edges while
    // scrolling.
    const int first = std::max(list->cmx / wItemCur - 1, 0);
    for (int row = first; row < std::min(first + hCur / wItemCur + 3, count()); row++)
        guarded("paint offer", [&] { paintRow(g, row); });
    // Takes back the shift and the clip from setClip; the box uses screen coordinates and lies
    // outside the list.
    C::resetTrans(g);
    if (isShowInfo && itemCur && hasFocus()) {
        ShowInfo(g, itemCur, vecInfoSS, 0, xInfo, yInfo, false, nullptr, TabInventory::LvUpgradeSS);
        if (cmdPlusItem->isPosCmd()) cmdPlusItem->paintXY(g, cmdPlusItem->xCmd, cmdPlusItem->yCmd);
    }
    // The money panel shows for a while after a change. On a touch screen of little height it always shows.
    Interface_Game::paintEffShowMoney(g, MotherCanvas::hw - Interface_Game::wMoneyEff / 2, GameScreen::h12plus,
                                      C::isShortH, 0);
}

void ScreenMarket::paintRow(mGraphics& g, int row) {
    auto& offer = *vecList->elementAt(row);
    // Coordinates count from the corner of the list, as setClip has already moved the origin there
    // and applied the scroll.
    const int top = miniItem + row * wItemCur, w = isBigScreen ? 32 : 28;
    g.setColor(0xD6C7B8);
    g.drawRect(2, top + 1, wCur - 5, wItemCur - 2);
    if (row == IdSelect && hasFocus()) {
        g.setColor(0xFFFFFF);
        g.drawRect(3, top + 2, wCur - 7, wItemCur - 4);
    }
    offer.paint(g, w / 2 + 2, top + w / 2 + 1, w);
    setTextColorName(offer.colorName)->drawString(g, title(offer), w + 4, top + w / 2 - 3, mFont::LEFT);
    mFont::sans_7_yellow->drawString(g, T::price + " " + getDotNumber(offer.priceVND), miniItem + 2, top + w,
                                     mFont::LEFT);
    // An offer that still runs shows its remaining time. In the player's own stall the others show
    // their state as text, if T::mtypeMarket has an entry for it.
    if (!isOwnStall() || offer.typeMarket == MainItem::MARKET_SELLING)
        offer.marketTime->paintCountDownTicketHour(g, mFont::sans_7_white, wCur - 30, top + w, mFont::LEFT);
    else if (offer.typeMarket >= 0 && offer.typeMarket < T::mtypeMarket.size())
        mFont::sans_7_yellow->drawString(g, T::mtypeMarket[offer.typeMarket], wCur - 4, top + w, mFont::RIGHT);
}
