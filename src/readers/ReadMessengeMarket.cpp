// What passes between players: a trade face to face, the market, the auction.
#include <algorithm>

#include "character/TradeScreen.h"
#include "game/GameScreen.h"
#include "game/MsgArea.h"
#include "items/AuctionScreen.h"
#include "items/Item.h"
#include "items/ItemQuaNT.h"
#include "items/MainMaterial.h"
#include "items/Potion.h"
#include "items/ScreenMarket.h"
#include "items/TabInventory.h"
#include "net/GlobalService.h"
#include "net/Message.h"
#include "readers/ReadMessenge.h"
#include "social/InfoMemList.h"
#include "ui/GameCanvas.h"
#include "ui/Menu.h"
#include "ui/screens.h"
#include "ui/T.h"
#include "ui/TabScreen.h"
#include "world/Player.h"

namespace {

using C = GameCanvas;
using O = MainObject;

// The category alone decides which of the reader's methods takes the rest of the message. Any
// other category reads nothing more and gives null, and readOffered then puts nothing on the
// table.
Ref<MainItem> readTraded(ReadMessenge& reader, const Ref<Message>& msg, int8_t category) {
    if (category == O::CAT_ITEM) return reader.readUpdateItem(msg, false);
    if (category == O::CAT_POTION) return reader.readUpdatePotion(msg, false, category);
    return category == O::CAT_POTION_MATERIAL ? reader.readUpdateMaterial(msg, false) : nullptr;
}

// Reads what one side of a trade offers or takes back. `who` is 0 for the hero and 1 for his partner.
void readOffered(ReadMessenge& reader, const Ref<Message>& msg, int8_t who, const Ref<MainObject>& side) {
    auto& in = msg->reader();
    // This comes before the money branch, so a change of the partner's money counts as a changed
    // offer just as a change of his things does. The caller has already made sure that the
    // instance exists.
    if (who != 0) TradeScreen::instance->partnerChangedOffer();
    const auto category = in.readByte();
    // Money has no action byte: an int follows at once, and it replaces the amount instead of
    // adding to it. With 500 on the table, a message with 200 leaves 200.
    if (category == O::CAT_MONEY) {
        if (side) side->peso = in.readInt();
        return;
    }
    const auto action = in.readByte();
    Ref<MainItem> item;
    if (action == ReadMessenge::TRADE_ACTION_SET) item = readTraded(reader, msg, category);
    // To take a thing back, the message holds just one short after the action, so a bare item made
    // of it and the category goes to setItem. An action that is neither of the two leaves the item
    // null, and nothing changes.
    if (action == ReadMessenge::TRADE_ACTION_DEL) item = make<MainItem>(category, int16_t(0), in.readShort());
    if (item) TradeScreen::instance->setItem(who, action, item);
}

// Opens the market. Its window stands further to the left than others, to leave room for the box about an offer.
void showMarket() {
    // With hw 200 and wTab 170 the left edge is 200 - 300 / 2 = 50. With hw 120 the sum would be
    // -30, and the limit of 0 keeps the window from starting off the screen.
    const int x = std::max(MotherCanvas::hw - (MainTab::wTab + 130) / 2, 0);
    const auto window = make<TabScreen>(x, MainTab::PAPER_NORMAL);
    C::tabMarketScr = window;
    const auto pages = make<mVector<MainTab>>();
    for (const auto& [name, index] : {std::pair{T::tabHat_Wea, ScreenMarket::INDEX_MARKET_WEA},
                                      {T::tabAo_Quan, ScreenMarket::INDEX_MARKET_AO},
                                      {T::tabTranhsuc, ScreenMarket::INDEX_MARKET_SUC},
                                      {T::tabNguyenLieu, ScreenMarket::INDEX_MARKET_NGUYEN_LIEU},
                                      {T::tabVatPham, ScreenMarket::INDEX_MARKET_POTION},
                                      {T::tabChest, ScreenMarket::INDEX_MARKET_CHEST}})
        pages->addElement(make<ScreenMarket>(name, nullptr, window, index));
    // The inventory comes last among the pages and gets the same x as the window.
    C::tabInvenMarket = make<TabInventory>(T::tabInven, Player::vecInventory, MainTabShop::INVENTORY_MARKET, x);
    C::tabInvenMarket->initCmd();
    pages->addElement(C::tabInvenMarket);
    window->addVecTab(pages);
    window->Show(C::gameScr);
}

void readOffers(ReadMessenge& reader, const Ref<Message>& msg, bool isMixed) {
    // Offers go into the window that showMarket made. Without one, the rest of the message is left
    // unread.
    if (!C::tabMarketScr) return;
    auto& in = msg->reader();
    const auto index = in.readByte();
    const auto offers = make<mVector<MainItem>>();
    // A count of zero skips the loop, and the empty list still goes to the window for this index.
    for (int left = in.readShort(); left > 0; left--) {
        // Just a mixed list names the category before each offer. The other kind of list has no
        // such byte, and reading one would shift everything after it.
        const auto category = isMixed ? in.readByte() : O::CAT_ITEM;
        const auto offer = category == O::CAT_ITEM ? Ref<MainItem>(reader.readUpdateItem(msg, false))
                                                   : reader.readUpdatePotionMarket(msg, category);
        // These values are read even when the offer came out null, because the reader must stand
        // at the start of the next offer when the loop goes on.
        const auto price = in.readInt();
        const auto seconds = in.readInt();
        const auto state = in.readByte();
        // An offer of a thing that the game does not know is left out.
        if (!offer) continue;
        offer->priceVND = price;
        offer->setTimeMarket(seconds);
        offer->typeMarket = state;
        offers->addElement(offer);
    }
    C::tabMarketScr->updateVecDataMarket(index, offers);
}

Ref<InfoMemList> readLot(myReader& in) {
    const auto lot = make<InfoMemList>(in.readByte());
    // The values go into locals one by one because C++ does not fix the order in which the
    // arguments of a call are evaluated. Read inside the call that makes the item, they could come
    // out swapped.
    const auto bid = in.readInt();
    const auto seconds = in.readInt();
    const auto buyOut = in.readInt();
    const auto category = in.readByte();
    const auto name = in.text();
    const auto icon = in.readShort();
    const auto count = in.readShort();
    const auto color = in.readByte();
    lot->isOwn = in.readByte();
    lot->item = make<ItemQuaNT>(name, category, icon, count, color);
    lot->item->setDauGia(bid, seconds, buyOut);
    return lot;
}

}  // namespace

// Each message starts with the kind of event and the side it concerns. An invitation and a
// cancelled trade are dealt with before the check for a table, as they need none, while opening a
// trade makes its table ahead of that check.
void ReadMessenge::Trade(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto what = in.readByte();
    const auto who = in.readByte();
    if (what == TRADE_INVITE) {
        const auto id = in.readShort();
        const auto name = in.text();
        return InfoMemList::setTypeEvent(id, InfoMemList::ADD_TRADE, name, T::eventTrade, 0, 0);
    }
    const auto partner = what == TRADE_OPEN ? in.text() : "";
    // This is a reference, so the table made on the next line becomes the shared instance that
    // readOffered uses too.
    auto& table = TradeScreen::instance;
    if (what == TRADE_OPEN) table = make<TradeScreen>(ScreenUpgrade::RE_TRADE, 1);
    if (what == TRADE_CANCEL) {
        const auto text = in.readUTF();
        screens::backToWorld();
        return C::Start_Normal_Only_CmdClose_DiaLog(text);
    }
    // Trades and workshops share their slots. If a workshop has been opened since, the trade must not change them.
    if (!table || !table->ownsSlots()) return;
    // A number other than 0 and 1 gives no side, which is why the side is tested before its fields
    // are set.
    const auto side = who == 0 ? table->objMain : who == 1 ? table->objTrade : nullptr;
    switch (what) {
        case TRADE_OPEN:
            table->setNameObjTrade(partner);
            C::menuCur->isShowMenu = false;  // the window that it opens would hide the table
            return table->Show(C::gameScr);
        case TRADE_SET_ITEM:
            return readOffered(*this, msg, who, side);
        case TRADE_CHAT:
            if (side) side->strChatPopup = in.readUTF();
            return;
        case TRADE_LOCK:
        case TRADE_OK:
            if (side) side->isTrade = what == TRADE_LOCK ? TradeScreen::LOCKED : TradeScreen::CONFIRMED;
            // The state of either side is noted above, but setLock and setTrade run only when the
            // hero himself has locked or confirmed.
            if (who == 0) {
                if (what == TRADE_LOCK)
                    table->setLock();
                else
                    table->setTrade();
            }
            return;
        default:
            return;
    }
}

void ReadMessenge::Market(const Ref<Message>& msg) {
    switch (msg->reader().readByte()) {
        case GlobalService::MARKET_OPEN:
            return showMarket();
        case GlobalService::MARKET_UPDATE:
            return readOffers(*this, msg, false);
        case GlobalService::MARKET_UPDATE_SHOP_ANY_ITEM:
            return readOffers(*this, msg, true);
        case GlobalService::MARKET_REQUEST_PAGE: {
            const auto chooser = make<MsgArea>();
            // The byte is the length of the array: a 5 hands the chooser an array of 5 elements.
            chooser->setinfoChangeArea(Array<int8_t>(msg->reader().readByte()), MsgArea::TYPE_PAGE_MARKET);
            return C::Start_Current_Dialog(chooser);
        }
        default:
            return;
    }
}

void ReadMessenge::ListDauGia(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto what = in.readByte();
    if (what == AuctionScreen::TYPE_LIST) {
        const auto lots = make<mVector<InfoMemList>>();
        for (int left = in.readByte(); left > 0; left--) lots->addElement(readLot(in));
        // A list brings a new screen with it, so the lots of an earlier list are replaced as a
        // whole.
        AuctionScreen::instance = make<AuctionScreen>(lots);
        AuctionScreen::instance->Show(C::gameScr);
    } else if (what == AuctionScreen::TYPE_DAU_GIA) {
        const auto id = in.readByte();
        const auto bidder = in.readShort();
        const auto bid = in.readInt();
        const auto seconds = in.readInt();
        // A new bid changes a screen that an earlier list has made. Without one, the values are
        // dropped.
        if (AuctionScreen::instance) AuctionScreen::instance->SetNewValueDauGia(id, bidder, bid, seconds);
    }
}
