// Wheels, dice and badges.
#include "readers/ReadMessenge.h"

#include "events/EventKit.h"
#include "events/HuyHieuClanScreen.h"
#include "events/LuckyScreen.h"
#include "events/QuayOcSenScreen.h"
#include "events/QuayWCScreen.h"
#include "events/TaiXiuScreen.h"
#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "items/infoShow.h"
#include "items/ItemHuyHieu.h"
#include "items/MainInfoItem.h"
#include "items/MainItem.h"
#include "items/MainTabShop.h"
#include "items/Potion.h"
#include "items/TabInventory.h"
#include "items/TabShop.h"
#include "net/GlobalService.h"
#include "net/Message.h"
#include "platform/mSound.h"
#include "platform/mSystem.h"
#include "platform/myReader.h"
#include "platform/Sound_Key.h"
#include "social/Clan_Screen.h"
#include "ui/AvMain.h"
#include "ui/CountDownTicket.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/MainScreen.h"
#include "ui/MainTab.h"
#include "ui/Menu.h"
#include "ui/T.h"
#include "ui/TabScreen.h"
#include "world/Item_Drop.h"
#include "world/MainObject.h"

namespace {

// Makes a wheel the current one of its class and shows it. As a template it sets the `instance` of
// the wheel's own class, which is where the handlers below look for it when later messages arrive.
template <class Wheel>
void open(const Ref<Wheel>& wheel) {
    Wheel::instance = wheel;
    // All wheels share this one list. It is emptied before the wheel is shown, or the prizes of
    // the last wheel would stand there until the server has sent the new ones.
    LuckyScreen::mListItemLucky = make<mVector<MainItem>>();
    wheel->Show(GameCanvas::gameScr);
}

// Reads `n` gifts. The server sends the last gift first.
Array<Ref<Item_Drop>> readWon(myReader& in, int n) {
    Array<Ref<Item_Drop>> won(in.checkedCount(n));
    // With n = 3 the first gift read goes to slot 2 and the last to slot 0. A count of zero reads
    // nothing and returns an empty array.
    for (int slot = n - 1; slot >= 0; slot--) won[slot] = events::readGift(in, slot);
    return won;
}

// Takes the result of a spin and starts the animation. The message does not name the kind of spin;
// the number of gifts gives it away: 9 means three spins, and every other count is treated as one.
// The gifts and the kind are set before the first step begins.
void readSpin(myReader& in, LuckyScreen& wheel) {
    const auto n = in.readByte();
    wheel.dataDialog(readWon(in, n));
    const bool isThreeSpins = n == 9;  // each spin wins three gifts
    wheel.typeQuay = isThreeSpins ? LuckyScreen::TYPE_3 : LuckyScreen::TYPE_1;
    mSound::playSound(isThreeSpins ? Sound_Key::SOUND_EFF_3COIN : Sound_Key::SOUND_EFF_COIN);
    wheel.beginStep(LuckyScreen::STEP_BEGIN);
}

// Reads the prizes of a wheel. When the message ends early, the wheel keeps its old prizes.
void readPrizes(myReader& in) {
    const auto prizes = make<mVector<MainItem>>();
    const auto n = in.readByte();
    for (int16_t i = 0; i < n; i++) {
        const auto category = in.readByte();
        const auto icon = in.readShort();
        // The place in the message becomes the prize's id. The wheel of shells differs here: its
        // server message carries an id for each prize.
        prizes->addElement(make<MainItem>(category, icon, i));
    }
    LuckyScreen::mListItemLucky = prizes;
}

// Reads the prizes of the wheel of shells. Returns for each whether it has been won.
Bytes readShellPrizes(myReader& in) {
    const auto prizes = make<mVector<MainItem>>();
    Bytes won;
    for (int n = in.readByte(); n > 0; n--) {
        const int16_t id = in.readByte();
        const auto category = in.readByte();
        const auto icon = in.readShort();
        const auto amount = in.readInt();
        // One flag is added for each prize, in the same order, so that won[i] belongs to the prize
        // at place i. Keep the two additions together.
        won.push_back(in.readByte());
        prizes->addElement(make<MainItem>(category, icon, id, amount));
    }
    LuckyScreen::mListItemLucky = prizes;
    return won;
}

// What all players have bet on small and on big; what this player has bet, and on which side.
struct Bets {
    // The defaults stand for a player who has not bet: no stake and no side.
    int small = 0, big = 0, stake = 0;
    int8_t side = TaiXiuScreen::NONE;
};

// The stream has small before big, while the methods of TaiXiuScreen take big before small, so
// look twice when passing these on. Without the own bet, `stake` and `side` keep their defaults
// and say nothing about what the player has really bet.
Bets readBets(myReader& in, bool withOwnBet) {
    Bets bets;
    bets.small = in.readInt();
    bets.big = in.readInt();
    if (!withOwnBet) return bets;
    bets.stake = in.readInt();
    bets.side = in.readByte();
    return bets;
}

// Reads the result and the three dice. The four bytes look the same for a table that is just
// opening and for a finished round; `isRolled` is what tells the table which it is.
void readDice(myReader& in, TaiXiuScreen& table, bool isRolled) {
    const auto result = in.readByte();
    const auto first = in.readByte();
    const auto second = in.readByte();
    const auto third = in.readByte();
    table.SetXucXac(result, first, second, third, isRolled);
}

// Builds a new table from the name, the seconds left, the bets and the dice, in the order of the
// stream. It becomes `instance` only after everything has been read, and the other actions of this
// event then work on it.
void readTable(myReader& in) {
    const auto name = in.text();
    const auto seconds = in.readShort();
    const auto bets = readBets(in, true);
    const auto table = make<TaiXiuScreen>(name, bets.big, bets.small, bets.stake, bets.side, seconds);
    readDice(in, *table, false /* they lie still */);
    TaiXiuScreen::instance = table;
    table->Show(GameCanvas::gameScr);
}

// Shows the past rounds in the common menu, one row for each line of text. All rows carry the same
// command number, so a choice does not tell which row it was.
void readHistory(myReader& in, const Ref<AvMain>& reader) {
    constexpr int CMD_NOTHING = 100;
    const auto lines = make<mVector<iCommand>>();
    for (int n = in.readByte(); n > 0; n--) lines->addElement(make<iCommand>(in.text(), CMD_NOTHING, reader));
    GameCanvas::menu->startAt(lines, Menu::CENTRED, T::lichSu);
}

// Adds attributes to an item that already exists. The shop and the store of owned badges both end
// their entries with this block, so a change of its format affects both.
void readAttributes(myReader& in, MainItem& item) {
    for (int n = in.readByte(); n > 0; n--) {
        const int16_t id = in.readByte();
        const int value = in.readShort();
        item.addInfo(id, value, infoShow::HARDCODE_INFO_CO_BAN, MainInfoItem::TENTHS_OF_PERCENT);
    }
}

// Opens a clan's window that has a single page.
void showClanPage(const Ref<MainTab>& page, const Ref<MainScreen>& below) {
    // The window becomes the shared tabShopScr and replaces the one that was there. The list holds
    // one page, so 0 is the only index that idSelect can have. `below` is the screen on which the
    // window is shown.
    const auto window = make<TabScreen>(MainTab::xTab, 0);
    GameCanvas::tabShopScr = window;
    const auto pages = make<mVector<MainTab>>();
    pages->addElement(page);
    window->isShopClan = true;
    window->addVecTab(pages);
    window->idSelect = 0;
    window->Show(below);
    window->typeCurrent = TabScreen::INFO;
    window->setTabSelect();
}

// Reads the badges for sale and opens them as a page over the world. Each entry ends with its
// attributes, whose number varies, so they must be read in full before the next entry begins.
void readBadgeShop(myReader& in) {
    const auto title = in.text();
    const auto badges = make<mVector<MainItem>>();
    for (int n = in.readShort(); n > 0; n--) {
        const auto id = in.readShort();
        const auto name = in.text();
        const auto info = in.description();
        const auto picture = in.readShort();
        const auto extra = in.description();
        const auto badge = make<Potion>(id, picture, name, info, int16_t(0));
        readAttributes(in, *badge);
        // The extra text stands before the attributes in the stream but is added after them, which
        // is why it is held in a local until here. An empty text adds no line.
        if (!extra.empty()) badge->addInfo(extra, AvMain::COLOR_YELLOW);
        badges->addElement(badge);
    }
    // This changes the player's own bag, not the new window: the bag is told that a shop is open.
    GameCanvas::tabInven->typeInventory = MainTabShop::INVENTORY_SHOP;
    const auto shop = make<TabShop>(title, badges, MainObject::CAT_ICON_CLAN, MainTab::xTab);
    shop->isSelect = false;
    showClanPage(shop, GameCanvas::gameScr);
}

// Much like the entries of the shop, but without a title or an extra text, and with a flag for the
// worn badge in front of the attributes.
void readOwnedBadges(myReader& in) {
    const auto badges = make<mVector<MainItem>>();
    for (int n = in.readShort(); n > 0; n--) {
        const auto id = in.readShort();
        const auto name = in.text();
        const auto info = in.description();
        const auto icon = in.readShort();
        const bool isWorn = in.readByte() == 1;
        const auto badge = make<ItemHuyHieu>(id, icon, name, info);
        readAttributes(in, *badge);
        // The worn badge is marked in two places, with a line of its own and with a green name.
        // Any flag other than 1 counts as not worn.
        if (isWorn) {
            badge->addInfoFrist(T::daTrangBi, AvMain::COLOR_GREEN);
            badge->colorName = AvMain::COLOR_GREEN;
        }
        badges->addElement(badge);
    }
    const auto store = make<TabInventory>(T::khoHuyHieu, badges, MainTabShop::INVENTORY_HUYHIEU, MainTab::xTab);
    // ACTION_USE goes through this reference, so the store must be kept here and not only inside
    // the window.
    GameCanvas::tabInvenClan = store;
    store->initCmd();
    // Lies over the clan's window if there is one, otherwise over the world. The explicit
    // Ref<MainScreen> gives both branches of the choice a common type.
    showClanPage(store, GameCanvas::ClanScr ? Ref<MainScreen>(GameCanvas::ClanScr) : GameCanvas::gameScr);
}

// Opens the screen of the badge draw with the item that is spent on it. The icon comes from the
// message and is set after construction. The screen is stored as `instance`, where
// readBadgeDrawResult expects it.
void openBadgeDraw(myReader& in) {
    const auto id = in.readShort();
    const auto count = in.readShort();
    const auto category = in.readByte();
    const auto icon = in.readShort();
    const auto coins = make<Potion>(category, id, count, false);
    coins->idIcon = icon;
    const auto draw = make<HuyHieuClanScreen>();
    HuyHieuClanScreen::instance = draw;
    draw->potionQuay = coins;
    draw->Show(GameCanvas::gameScr);
}

void readBadgeDrawResult(myReader& in) {
    const auto draw = HuyHieuClanScreen::instance;
    // The server sends the new number itself. It replaces the old one, so nothing is subtracted
    // here.
    draw->potionQuay->numPotion = in.readShort();
    const auto icon = in.readShort();
    // An icon of -1 means that nothing was won, and then no category byte follows. potionNhan
    // keeps its former value in that case, so isThanhCong must be asked before it is used.
    if (icon != -1) draw->potionNhan = make<Potion>(in.readByte(), int16_t(-1), icon, "", int8_t(0));
    draw->isThanhCong = icon != -1;
    // The server's notices would tell the outcome before the animation does, so they are hidden until the draw ends. A
    // draw that is not on the screen does not end, and would hide the notices for good.
    if (GameCanvas::currentScreen == draw) Interface_Game::isPaintInfoServer = false;
    mSound::playSound(Sound_Key::SOUND_EFF_COIN);
    // The animation begins last, when the new number, the prize and the outcome are all in place.
    draw->beginStep(LuckyScreen::STEP_BEGIN);
}

}  // namespace

// Opening takes two messages. QUAY_OPEN shows a wheel without prizes and asks for them with
// QUAY_REQUEST; the server answers under the same number and brings the list. The spins then work
// on the wheel stored by `open`.
void ReadMessenge::Quay_So(const Ref<Message>& msg) {
    auto& in = msg->reader();
    switch (in.readByte()) {
        case GlobalService::QUAY_OPEN:
            open(make<LuckyScreen>());
            return GlobalService::gI()->Quayso(GlobalService::QUAY_REQUEST);
        case GlobalService::QUAY_1_LAN:
        case GlobalService::QUAY_3_LAN:
            return readSpin(in, *LuckyScreen::instance);
        case GlobalService::QUAY_REQUEST:
            readPrizes(in);
            // The places are worked out only after the new list has been stored.
            return LuckyScreen::instance->setPosPotion();
        default:
            return;
    }
}

void ReadMessenge::Quay_WC(const Ref<Message>& msg) {
    auto& in = msg->reader();
    // On QUAY_OPEN this is still the former wheel, or none at all, so that case makes its own and
    // does not touch this one.
    const auto wheel = QuayWCScreen::instance;
    switch (in.readByte()) {
        case GlobalService::QUAY_OPEN:
            open(make<QuayWCScreen>());
            return GlobalService::gI()->QuayWC(GlobalService::QUAY_REQUEST);
        case GlobalService::QUAY_1_LAN:
        case GlobalService::QUAY_3_LAN:
            return readSpin(in, *wheel);
        case GlobalService::QUAY_REQUEST:
            readPrizes(in);
            return wheel->setPosPotion();
        case GlobalService::QUAY_BUY:
            // The server sends full values, not differences, so they simply replace the old ones.
            wheel->idIconVongQuay = in.readShort();
            wheel->numVe = in.readShort();
            wheel->numLanDaQuay = in.readShort();
            return;
        default:
            return;
    }
}

void ReadMessenge::Quay_oc_sen(const Ref<Message>& msg) {
    auto& in = msg->reader();
    // Not const, unlike in Quay_WC, because SHELLS_OPEN puts a new wheel in its place.
    auto wheel = QuayOcSenScreen::instance;
    switch (in.readByte()) {
        case SHELLS_OPEN:
            wheel = make<QuayOcSenScreen>();
            wheel->title = in.text();
            wheel->reset(true /* the ticket button shows a shell */);
            open(wheel);
            return GlobalService::gI()->Quay_oc_sen(SHELLS_PRIZES);
        case SHELLS_PRIZES: {
            const auto won = readShellPrizes(in);
            // The flags match the prizes by place, so they are handed over after readShellPrizes
            // has stored the list they belong to.
            wheel->SetmNhan(won);
            return wheel->setPosPotion();
        }
        case SHELLS_STOP: {
            const auto stop = in.readByte();
            // The server may send the stop of a running spin once more. That begins no new spin.
            const bool isNewSpin = stop != wheel->indexQuaySo;  // indexQuaySo is -1 when no spin runs
            if (isNewSpin) wheel->mItemShow = {};               // the gifts of the last spin
            return wheel->SetIndexQuaySo(stop);
        }
        case SHELLS_SPUN: {
            const auto n = in.readByte();
            const auto won = readWon(in, n);
            const auto stop = in.readByte();
            // The kind is fixed here, whatever the number of gifts, whereas readSpin derives it
            // from the count.
            wheel->typeQuay = LuckyScreen::TYPE_3;
            wheel->beginStep(LuckyScreen::STEP_BEGIN);
            wheel->dataDialog(won);
            wheel->SetIndexQuaySo(stop);
            return mSound::playSound(Sound_Key::SOUND_EFF_3COIN);
        }
        case SHELLS_TICKET:
            // The reset runs before the new values are stored, so it cannot undo anything that
            // this message brings.
            wheel->reset(false /* the ticket button keeps its picture */);
            wheel->idVe = in.readShort();
            wheel->idIconVongQuay = in.readShort();
            wheel->iconBtnReset = in.readShort();
            wheel->isHideItem = in.readBoolean();
            return;
        default:
            return;
    }
}

// The first byte names the event and the second what happens in it, so an action number has a
// meaning only together with its type. All actions of the dice table except EVENT_ACTION_OPEN need
// the table which that one has stored.
void ReadMessenge::Event(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto type = in.readByte();
    const auto action = in.readByte();
    if (type == EVENT_TYPE_NAU_BANH_CHUNG_RHYTHM && action == EVENT_ACTION_NAU_BANH_CHUNG_RHYTHM_NAU) {
        mSystem::outz("nau banh");
        GameCanvas::gameScr->setNauBanh(true);
    }
    if (type != EVENT_TYPE_TAI_XIU) return;
    const auto table = TaiXiuScreen::instance;
    switch (action) {
        case EVENT_ACTION_OPEN:
            return readTable(in);
        case EVENT_ACTION_TAI_XIU_DAT_CUOC: {
            const auto bets = readBets(in, true);
            return table->SetDatCuoc(bets.big, bets.small, bets.stake, bets.side);
        }
        case EVENT_ACTION_TAI_XIU_KET_QUA:
            return readDice(in, *table, true /* they are rolled first */);
        case EVENT_ACTION_TAI_XIU_UPDATE: {
            const auto bets = readBets(in, false);
            // Only the totals of all players are passed on, because this message does not contain
            // the player's own bet.
            return table->SetUpdateTaiXiu(bets.big, bets.small);
        }
        case EVENT_ACTION_TAI_XIU_LICH_SU_VAN:
            return readHistory(in, self(this));
        default:
            return;
    }
}

void ReadMessenge::Shop_IconClanVip(const Ref<Message>& msg) {
    auto& in = msg->reader();
    switch (in.readByte()) {
        case ACTION_LIST:
            return readBadgeShop(in);
        case ACTION_INVEN:
            return readOwnedBadges(in);
        case ACTION_USE:
            // Works on the store that ACTION_INVEN opened; the message itself carries no more than
            // the badge's id.
            return GameCanvas::tabInvenClan->Use(in.readShort());
        case ACTION_MO_HH: {
            // The draw has a second byte of its own: one value opens the screen, the other brings
            // the result for the screen opened before.
            const auto kind = in.readByte();
            if (kind == TYPE_MO_HH_MENU) openBadgeDraw(in);
            if (kind == TYPE_MO_HH_OPEN) readBadgeDrawResult(in);
            return;
        }
        default:
            return;
    }
}

void ReadMessenge::CountDown_Ticket(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto kind = in.readByte();
    const auto seconds = in.readInt();
    // The kind is used as the index, so this order must follow the TICKET_ constants: kind 2 sets
    // CDPvP. A new clock needs an entry here and a wider range in the test below, which keeps
    // unknown kinds from reading outside the array.
    const Ref<CountDownTicket> clocks[] = {MainTab::CDTicket, MainTab::CDKeyBoss, MainTab::CDPvP, MainTab::CDx2XP};
    if (kind >= TICKET_BANHMI && kind <= TICKET_X2XP) clocks[kind]->setCountDown(seconds);
}
