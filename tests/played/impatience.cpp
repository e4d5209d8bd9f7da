// Impatient presses against a server that is far away: whatever spends or claims does so once.
#include <algorithm>

#include "character/ScreenJoinItem.h"
#include "character/ScreenMaxLevel.h"
#include "character/SplitScreen.h"
#include "character/TabInfo.h"
#include "character/TradeScreen.h"
#include "events/FestivalDialog.h"
#include "events/InfoArchi.h"
#include "events/LuckyScreen.h"
#include "events/MsgArchiDaily.h"
#include "events/PvPScreen.h"
#include "events/QuayOcSenScreen.h"
#include "events/RoomWantedScreen.h"
#include "events/TaiXiuScreen.h"
#include "events/TierList.h"
#include "events/WantedPoster.h"
#include "game/GameScreenCommands.h"
#include "items/AuctionScreen.h"
#include "items/Potion.h"
#include "items/ScreenMarket.h"
#include "items/TabChest.h"
#include "items/TabInventory.h"
#include "items/TabShop.h"
#include "net/OnePress.h"
#include "platform/MyHashTable.h"
#include "readers/ReadMessenge.h"
#include "server/core/Accounts.h"
#include "social/Clan_Info.h"
#include "social/InfoMemList.h"
#include "social/MainClan.h"
#include "social/MainEvent.h"
#include "social/MsgInfoMemClan.h"
#include "tests/support/Playing.h"
#include "tests/support/RawClient.h"
#include "tests/support/RichWorld.h"
#include "ui/iCommand.h"
#include "ui/InputDialog.h"
#include "ui/Menu.h"
#include "ui/MsgDialog.h"
#include "ui/TabScreen.h"
#include "ui/TField.h"

namespace {

using C = GameCanvas;
using Bench = ScreenUpgrade;
using Press = std::function<void()>;

// Presses one button again and again, counts the requests that reach the server, and expects a
// single one for each hold of OnePress. The fixture Impatience starts a hero with `riches`; its
// helpers open a window, through a person's menu or through messages written by hand, and return a
// function that presses the button. The tables `buttons` and `rareButtons` pair such functions
// with an opcode. The tests take the count after the window is open and compare it after the
// presses, while delays and silent opcodes decide when an answer comes.
constexpr int fortune = -61, ribbon = -62, master = -71, grocer = -81, keeper = -83, smith = -91, jeweller = -92,
              harbourmaster = -131;
// These are values of `typeObject`, and also the first number of an entry in `riches`.
constexpr int8_t equipment = 3, potion = 4;
constexpr int box = 82, stone = 50;
// The length of a double click in ticks of 33 milliseconds, rounded down.
constexpr int ticksOfDoubleClick = OnePress::doubleClick / 33;

// What a new hero owns. It pays for everything twice.
constexpr auto riches = R"("peso": 9000000, "ruby": 500, "bagSize": 126,
    "bag": [[3, 7, 1], [3, 7, 1], [3, 7, 1], [4, 50, 9], [4, 82, 9], [4, 163, 9], [4, 232, 9], [4, 441, 9],
            [7, 0, 50], [7, 1, 50], [7, 9, 50], [7, 13, 50]])";

// RichWorld comes first among the bases, since Playing needs its folder. The constructor ends only
// when the bag has arrived, because the helpers look up cells in it.
struct Impatience : RichWorld, Playing {
    explicit Impatience(const std::function<void()>& chooseDevice = {})
        : RichWorld(riches), Playing(1, folder.path, chooseDevice) {
        until([] { return bool(MainItem::getItemVec(potion, box, Player::vecInventory)); });
    }

    using Playing::wait;
    // Answers the menu with a message instead of a tap. The menu is hidden first, or the wait for
    // a following menu would end at once with this one.
    void choose(int entry) {
        until([] { return C::isMenuShow(); });
        C::menuCur->isShowMenu = false;
        GlobalService::gI()->Dynamic_Menu(0, int8_t(C::menuCur->IdMenu), int8_t(entry));
        wait(20);
    }
    // `offer` may be any part of a caption, so "hest" finds the entry whether or not the word has
    // a capital. The search runs on the menu that has just arrived, and an offer that is missing
    // ends the test with an exception.
    void visit(int person, const std::string& offer) {
        C::gameScr->Show();
        GlobalService::gI()->shop_NPC(int16_t(person));
        until([] { return C::isMenuShow(); });
        const auto& entries = C::menuCur->menuItems;
        for (int i = 0; i < entries->size(); i++)
            if (entries->elementAt(i)->caption.find(offer) != std::string::npos) return choose(i);
        throw std::runtime_error("nobody offers " + offer);
    }
    // Reads the current screen anew at each call and gives an empty Ref if it is of another type.
    template <class Screen>
    static Ref<Screen> shown() {
        return as<Screen>(C::currentScreen);
    }
    // The receiver in front has to be a MsgDialog with at least one button.
    static Ref<iCommand> firstOfDialog() { return as<MsgDialog>(C::frontReceiver())->cmdList->elementAt(0); }
    // The function carries the button's Pointer along with the button. A screen made on the spot,
    // as in make<PvPScreen>()->cmdFind, has no other holder here.
    static Press pressing(const Ref<iCommand>& button) {
        return [button, owner = button->Pointer.get()] { button->perform(); };
    }
    // Returns the cell of the bag with the first piece of equipment or, for another category, with the thing `id`.
    static int cellOf(int8_t category, int id = 0) {
        // Gives -1 if nothing matches. The callers use the number without a check, so `riches`
        // must contain what they ask for.
        for (int i = 0; i < Player::vecInventory->size(); i++)
            if (const auto& item = Player::vecInventory->elementAt(i);
                item->typeObject == category && (category == equipment || item->ID == id))
                return i;
        return -1;
    }
    // The page's commands act on its current item, so setting the cell is not enough:
    // getItemCurNew() has to follow.
    template <class Page>
    static Ref<Page> select(const Ref<Page>& page, int cell) {
        page->IdSelect = cell;
        page->getItemCurNew();
        return page;
    }
    // Needs a bench as the current screen. The wait gives the server's answer time to arrive
    // before the next thing is laid down.
    void put(int8_t category, int id = 0) {
        select(shown<Bench>(), cellOf(category, id))->cmdBovao->perform();
        wait(5);
    }
    // Leaves a piece of equipment on the bench. The button has not been pressed yet when the
    // function is returned.
    Press workshop(int person, const std::string& name) {
        visit(person, name);
        put(equipment);
        return pressing(shown<Bench>()->cmdUpgrade);
    }
    // Stops at the dialog that asks for the quantity. Its first button sends the purchase, so
    // nothing has been bought so far.
    Press quickBuy() {
        visit(grocer, "Provisions");
        select(as<TabShop>(shown<TabScreen>()->tabCurrent), 0);
        TabShop::cmdBuyPotion->perform();
        return pressing(firstOfDialog());
    }
    Press wheel(const std::string& name) {
        visit(fortune, name);
        return pressing(shown<LuckyScreen>()->cmdQuay);
    }
    // Takes the button of the first row, so a test needs a hero who may claim that one.
    Press tier(const std::string& name) {
        visit(ribbon, name);
        return pressing(shown<TierList>()->vecCmd->elementAt(0));
    }
    Press festival(const std::string& name) {
        visit(ribbon, name);
        return pressing(as<FestivalDialog>(C::subDialog)->cmdTrangTri);
    }
    Ref<AuctionScreen> auction() {
        visit(keeper, "Auction");
        return shown<AuctionScreen>();
    }
    // Fills in the server's form without the dialog's button. The test of the auction counts on
    // exactly 2000.
    void buyMedals() {
        visit(keeper, "edals");
        GlobalService::gI()->InputServer(as<InputDialog>(C::frontReceiver())->IDInputserver, {"2000"});
        wait(5);
    }
    server::Hero& me() { return *server.hero(GameScreen::player->name); }
    // Makes the hero the captain of a crew that has enough experience and money for its next level.
    void leadCrew() {
        constexpr int8_t shopOfFlags = 107;
        // A button is reached twice within one test, and the crew founded the first time is still
        // there the second time.
        if (!GameScreen::player->clan) {
            visit(harbourmaster, "Found a crew");
            GlobalService::gI()->InputServer(as<InputDialog>(C::frontReceiver())->IDInputserver, {"Salt Dogs"});
            wait(5);
            // The crew exists for the client only after this purchase, so `clan` is what the wait
            // looks at.
            GlobalService::gI()->Buy_Item_Potion(shopOfFlags, 4, 1, shopOfFlags);
            until([] { return bool(GameScreen::player->clan); });
        }
        C::gameScr->Show();
        // The server answers with a form for the amount. It may come late, so the form is awaited
        // before it is filled in.
        GlobalService::gI()->Clan_CMD(GlobalService::CLAN_NAP_TIEN, "", 0, 0);
        until([] { return bool(as<InputDialog>(C::frontReceiver())); });
        GlobalService::gI()->InputServer(as<InputDialog>(C::frontReceiver())->IDInputserver, {"10"});
        wait(5);
        // Leaves no dialog in front that would take the place of the one a test opens next.
        C::end_Dialog();
    }
    // Opens a trade with another player, if none is open yet, and chooses a piece of equipment in the hero's bag.
    Ref<TradeScreen> tradingTable() {
        // The partner is kept as a member, so the trade stays open between calls and a second call
        // merely chooses the piece again.
        if (!partner) {
            partner = std::make_unique<RawClient>(server, 1);
            play(*partner, "Barnacle");
            // The other player sends the invitation by a connection of its own. The hero accepts
            // it in the game's list of events, which is where its number comes from.
            partner->send(Op::TRADE, payload(B(6), S(GameScreen::player->ID), B(0), 0));
            until([] { return bool(InfoMemList::getEvent("Barnacle", InfoMemList::ADD_TRADE)); });
            const auto invitation = InfoMemList::getEvent("Barnacle", InfoMemList::ADD_TRADE);
            GlobalService::gI()->Trade(ReadMessenge::TRADE_INVITE, int16_t(invitation->id), 0, 1, "");
            until([] { return bool(shown<TradeScreen>()); });
        }
        return select(shown<TradeScreen>(), cellOf(equipment));
    }
    // Counts from the start of the server, so a test compares two calls.
    int asked(int opcode) { return int(server.requests(opcode).size()); }
    // Receives messages that answer no press: another player's bid, news for everybody, a potion that is gone, and so
    // on.
    static void hearOtherNews() {
        // Some of these share an opcode with a button in the table, such as DAU_GIA, TRADE and
        // ARCHI_DAILY. If a hold ended with whatever message has the right opcode, the next press
        // would pay a second time.
        receive(Op::DAU_GIA, "B1 B0 S31000 I6 I80");
        receive(Op::NOTIFY_SERVER, "B0 UAhoy B0");
        receive(Op::UPDATE_INVENTORY, "B2 B4 S140");
        receive(Op::TRADE, "B6 B1 S31000 UAnne");
        receive(Op::ARCHI_DAILY, "B1 B3 B0");
        receive(Op::QUAY_WC, "B5");
    }

    std::unique_ptr<RawClient> partner;
};

// One row of the table: `opcode` is the request to be counted when the button is pressed.
struct Button {
    const char* name;
    int opcode;
    // Opens the window with the button, and returns a function that presses it.
    Press (*reach)(Impatience& at);
};

// PrintToStringParamName() builds the test's name from this text, so a button's name must be
// unique and consist of letters, digits and underscores.
void PrintTo(const Button& button, std::ostream* out) { *out << button.name; }

// Opens a bench by feeding the client the messages in their order, without asking the server. The
// button is taken last, when the bench has what it needs.
Press bench(int opcode, std::initializer_list<std::string> messages) {
    for (const auto& message : messages) receive(opcode, message);
    return Impatience::pressing(Impatience::shown<Bench>()->cmdUpgrade);
}

// Returns the number of a piece of equipment in the bag, as a field of a message. `nth` is 0 for the first piece.
std::string piece(int nth = 0) {
    // Relies on the pieces of equipment lying side by side in the bag, as `riches` puts them. The
    // leading space separates the field from the one before.
    return " S" + std::to_string(Player::vecInventory->elementAt(Impatience::cellOf(equipment) + nth)->ID);
}

// Enters an event from a player who does not exist and opens it, which brings up the dialog with
// the button to press.
Press invitation(int8_t kind) {
    InfoMemList::setTypeEvent(30001, kind, "Marrow", "", 0, 0);
    C::eventScr->memCur = InfoMemList::getEvent("Marrow", kind);
    C::eventScr->memCur->setAction();
    return Impatience::pressing(Impatience::firstOfDialog());
}

// The page is laid out by hand and never becomes the current screen; the tests need just its
// commands.
Ref<Clan_Info> crewPage() {
    const auto page = make<Clan_Info>("", int8_t(0), make<MainClan>());
    page->setPos(0, 0, 200, 200, 5, 20);
    return page;
}

// clang-format off
const Button buttons[] = {
    {"QuickPurchase", Op::BUY_ITEM_POTION, [](Impatience& at) { return at.quickBuy(); }},
    {"BoxThatHasCooledDown", Op::USE_POTION, [](Impatience&) {
        // Clears the waiting times before each press, so that the box's own cooldown cannot be
        // what stops the second one. The stack is looked up anew because the bag may have changed
        // since the last press.
        return Press([] {
            Player::delaySkill->clear();
            MainItem::getItemVec(potion, box, Player::vecInventory)->Use_Item(); }); }},
    {"LargerChest", Op::CHEST, [](Impatience& at) {
        at.visit(keeper, "hest");
        return at.pressing(TabChest::cmdUpgrade); }},
    {"MarketOffer", Op::MARKET, [](Impatience& at) {
        at.visit(keeper, "arket");
        const auto page = as<ScreenMarket>(C::tabMarketScr->vecTabs->elementAt(0));
        return at.pressing(at.select(page, 0)->cmdBuy); }},
    {"Bid", Op::DAU_GIA, [](Impatience& at) {
        // The medals come first: lots are paid for with them, and without any a bid could not
        // succeed.
        at.buyMedals();
        return at.pressing(at.auction()->vecCmdDauGia->elementAt(0)); }},
    {"BuyOut", Op::DAU_GIA, [](Impatience& at) {
        at.buyMedals();
        return at.pressing(at.auction()->vecCmdGiaChot->elementAt(0)); }},
    {"Upgrade", Op::UPGRADE_ITEM, [](Impatience& at) { return at.workshop(smith, "Enhance"); }},
    {"TakeApart", Op::SPLIT_ITEM, [](Impatience& at) { return at.workshop(smith, "Split Item"); }},
    {"Punch", Op::REBUILD_ITEM, [](Impatience& at) { return at.workshop(jeweller, "Item socketing"); }},
    {"SetStone", Op::REBUILD_ITEM, [](Impatience& at) {
        // The function presses whatever lies on the bench at that time, so the stone may be added
        // after it has been made.
        const auto press = at.workshop(jeweller, "Enhance Item");
        at.put(potion, stone);
        return press; }},
    {"Combine", Op::SPLIT_ITEM, [](Impatience& at) {
        // This offer leads to a second menu, whose first entry opens the window.
        at.visit(smith, "Combine Materials");
        at.choose(0);
        return at.pressing(ScreenJoinItem::instance->cmdOk); }},
    {"Curiosity", Op::RELIC_UPGRADE, [](Impatience& at) {
        at.visit(smith, "Make a curiosity");
        at.choose(0);
        return at.pressing(at.shown<Bench>()->cmdUpgrade); }},
    {"Mastery", Op::ONE_POINT_MAX_LEVEL, [](Impatience& at) {
        // Looks up the screen at each press instead of holding on to the one that was open first.
        at.visit(master, "aster");
        return Press([] { ScreenMaxLevel::instance->setAction(0); }); }},
    {"WheelOfLuck", Op::QUAY_SO, [](Impatience& at) { return at.wheel("Wheel of Luck"); }},
    {"RegattaWheel", Op::QUAY_WC, [](Impatience& at) { return at.wheel("Regatta Wheel"); }},
    {"WheelOfShells", Op::QUAY_OC_SEN, [](Impatience& at) { return at.wheel("Wheel of Shells"); }},
    {"AllIn", Op::EVENT, [](Impatience& at) {
        at.visit(fortune, "Over or Under");
        TaiXiuScreen::instance->cmdTatTay->perform();
        C::menu->menuItems->elementAt(0)->perform();
        C::menu->isShowMenu = false;
        // Choosing the entry above was a press too. Waiting out a double click keeps the test's
        // first press from being taken for its second half.
        at.wait(ticksOfDoubleClick);
        return at.pressing(C::menu->menuItems->elementAt(0)); }},
    {"GiftOfTheDay", Op::DAILY_LOGIN, [](Impatience& at) {
        // The gift is given once a day, but the test counts requests and not gifts, so a refused
        // press on purpose counts as well.
        at.visit(ribbon, "A Gift a Day");
        return at.pressing(at.firstOfDialog()); }},
    {"TopUpGift", Op::TICH_LUY_NAP_THE, [](Impatience& at) { return at.tier("Top-up Gifts"); }},
    {"SavedUpGift", Op::TICH_LUY_CONG_DON, [](Impatience& at) { return at.tier("Saving Up"); }},
    {"Tree", Op::CMD_EVENT, [](Impatience& at) { return at.festival("The Winter Tree"); }},
    {"Stall", Op::TRANG_TRI, [](Impatience& at) { return at.festival("The Feast Stall"); }},
    // The second press takes the piece back.
    {"Offer", Op::TRADE, [](Impatience& at) { return at.pressing(at.tradingTable()->cmdBovao); }},
    {"SuperUpgrade", Op::UPGRADE_SUPER_ITEM, [](Impatience&) {
        return bench(Op::UPGRADE_SUPER_ITEM, {"B7", "B4" + piece() + " S0 S2 S1 S3"}); }},
    {"Dial", Op::UPGRADE_DIAL, [](Impatience&) {
        return bench(Op::UPGRADE_DIAL, {"B7", "B4" + piece() + " B0 I100 I5 I0 B60"}); }},
    {"Outfit", Op::UPGRADE_SKIN, [](Impatience&) {
        return bench(Op::UPGRADE_SKIN, {"B0 B0 B1 S1 UCoat UWarm S1 B5 B0", "B1 B105 S1 B0 B0 B1 I100 S0 I0"}); }},
    {"Heart", Op::UPGRADE_ITEM, [](Impatience&) {
        return bench(Op::UPGRADE_ITEM, {"B" + std::to_string(ReadMessenge::UPGRADE_HEART_CUBE)}); }},
    {"RelicOfASkill", Op::RELIC_UPGRADE, [](Impatience&) {
        return bench(Op::RELIC_UPGRADE, {"B8", "B9 B0" + piece() + " B3 S1"}); }},
    {"RelicChest", Op::RELIC_UPGRADE, [](Impatience&) {
        return bench(Op::RELIC_UPGRADE, {"B13", "B14 B0" + piece() + " B3 S1", "B14 B1 S50 B4 S1"}); }},
    {"Transfer", Op::CHUYEN_HOA, [](Impatience&) {
        // The two sides need different pieces, hence the second one from the bag.
        return bench(Op::CHUYEN_HOA, {"B0", "B1 B0" + piece(), "B1 B1" + piece(1)}); }},
    {"Deed", Op::ARCHI_DAILY, [](Impatience& at) {
        GlobalService::gI()->Daily_Login(0);
        at.visit(ribbon, "Deeds");
        // Marks the deed as ready before each press. Otherwise the state left by the first press
        // could stop the second, and the test would say nothing about OnePress.
        return Press([deeds = as<MsgArchiDaily>(C::subDialog)] {
            deeds->vecArchi->elementAt(0)->typeReward = InfoArchi::REWARD_READY;
            deeds->setFocus(0); }); }},
    {"SpendingGift", Op::TICH_TIEU, [](Impatience& at) {
        // Set on the server, which decides whether the first gift has been earned.
        at.me().numbers["rubiesSpent"] = 200;
        return at.tier("Spending Gifts"); }},
    {"Duel", Op::PVP, [](Impatience& at) { return at.pressing(make<PvPScreen>()->cmdFind); }},
    {"Hunt", Op::ROOM_WANTED, [](Impatience& at) { return at.pressing(make<RoomWantedScreen>()->cmdFind); }},
    {"HuntersChest", Op::CHEST_WANTED, [](Impatience& at) {
        // The server's record and the message to the client are set separately: one lets the chest
        // be opened, the other shows it in the window.
        at.me().numbers["room.chest0"] = -1;
        receive(Op::CHEST_WANTED, "B0 B0 S0 S811 B4 UChest S120 S60 S5");
        const auto room = make<RoomWantedScreen>();
        room->idSelect = 0;
        return at.pressing(room->cmdActionChest); }},
    {"Training", Op::GET_XP_MAP_TRAIN, [](Impatience& at) { return at.pressing(C::gameScr->cmdGetXpMapTrain); }},
    // The hero has three points to spend, so the server refuses the fourth press.
    {"LastPoint", Op::ADD_POINT_ATTRIBUTE, [](Impatience& at) {
        // The level is raised on the server, while the client's points are set at each press
        // below.
        at.me().level = 2;
        const auto page = make<TabInfo>("");
        page->IdSelect = 0;
        // With one point left the button spends it without a dialog, so each call is a press that
        // could send a request.
        return Press([page] {
            Player::pointAttribute = 1;
            page->cmdSetPoint->perform(); }); }},
    {"CrewsPoint", Op::CLAN, [](Impatience& at) {
        at.leadCrew();
        // The new level gives the crew a point to spend. This request has the same opcode as the
        // button, but it is sent before the test takes its count.
        GlobalService::gI()->Clan_CMD(GlobalService::CLAN_LEVEL_UP, "", 0, 0);
        return at.pressing(crewPage()->cmdAttri); }},
    {"CrewsLevel", Op::CLAN, [](Impatience& at) {
        at.leadCrew();
        return at.pressing(crewPage()->cmdLevelUp); }},
    {"CrewsGift", Op::CLAN, [](Impatience& at) {
        at.leadCrew();
        return at.pressing(make<MsgInfoMemClan>(make<InfoMemList>(30001))->cmdDonate); }},
    {"CrewsPotion", Op::CLAN, [](Impatience& at) {
        constexpr int8_t goodsOfCrews = 110;
        at.leadCrew();
        // Buys the potion for the crew on the server. The object that is pressed is made by hand
        // with the same number, 1.
        GlobalService::gI()->Buy_Item_Potion(goodsOfCrews, 1, 1, 8);
        const auto drink = make<Potion>(MainObject::CAT_POTION_CLAN, int16_t(1), int16_t(1), "Grog", int8_t(0));
        return Press([drink] { drink->Use_Item(); }); }},
    {"CrewsInvitation", Op::CLAN, [](Impatience&) { return invitation(InfoMemList::ADD_MOI_VAO_CLAN); }},
    {"Disciple", Op::SUDO, [](Impatience&) { return invitation(InfoMemList::ADD_BAISU); }},
};
// clang-format on

struct ImpatienceAt : Impatience, testing::WithParamInterface<Button> {
    // Returns how many requests of presses the server has got. The dice table also asks for the totals by itself, with
    // the same opcode.
    int paid(int opcode) {
        constexpr int bet = 1;
        // For EVENT the action must be a bet; for other opcodes each request counts.
        return int(std::ranges::count_if(server.requests(opcode), [&](const auto& request) {
            return opcode != Op::EVENT || request.number("action") == bet;
        }));
    }
};

// The server is first far away, and then so near that it answers between the two halves of a double click.
TEST_P(ImpatienceAt, AButtonPaysOnceUntilItIsAnsweredAndThenAgain) {
    const auto& button = GetParam();
    // With 18 ticks each way an answer takes 36 ticks, with 2 each way it takes 4.
    for (const int ticksEachWay : {18, 2}) {
        SCOPED_TRACE(ticksEachWay);
        // The window is opened without a delay, and requests made on the way arrive during the
        // wait, so they are part of `before`.
        const auto press = button.reach(*this);
        wait(5);
        delay(ticksEachWay);
        const int before = paid(button.opcode);
        // For 18 ticks each way the presses go on for at least 35 ticks, one less than the answer
        // needs. For 2 each way that would be 3 ticks, so the length of a double click decides,
        // and presses continue after the answer.
        for (int ticks = std::max(ticksOfDoubleClick, 2 * ticksEachWay - 1); ticks > 0; ticks--) {
            press();
            // The other messages arrive between two presses, while the hold is being tested.
            hearOtherNews();
            tick();
        }
        wait(4);
        // A wheel that turns takes no press either.
        const auto wheel = button.opcode == Op::EVENT ? nullptr : shown<LuckyScreen>();
        // The loop goes on pressing until the wheel has come to rest. For EVENT the pointer is
        // empty, as it is when another screen is shown.
        for (; wheel && wheel->StepQuaySo != LuckyScreen::STEP_WAIT_BEGIN; tick()) press();
        EXPECT_EQ(paid(button.opcode), before + 1);
        press();
        // Time for the request to reach the server; its answer may still be on the way.
        wait(ticksEachWay + 3);
        EXPECT_EQ(paid(button.opcode), before + 2) << "on purpose";
        // Lets the last answer arrive and the double click pass, so that the second round starts
        // without a hold from the first.
        delay(0);
        wait(ticksEachWay + ticksOfDoubleClick);
    }
}

INSTANTIATE_TEST_SUITE_P(, ImpatienceAt, testing::ValuesIn(buttons), testing::PrintToStringParamName());

// A button whose request the local server does not answer. `answer` is such an answer.
struct RareButton {
    const char* name;
    int opcode;
    Press (*reach)(Impatience& at);
    const char* answer;
    // Defaults to the request's own opcode. It has to be declared after `opcode`, since members
    // are initialized in their order.
    int answerOpcode = opcode;
};

// clang-format off
const RareButton rareButtons[] = {
    {"Cargo", Op::SHIP, [](Impatience& at) {
        at.visit(grocer, "Provisions");
        return at.pressing(TabShop::cmdChangeShip); }, "B2 UNo"},
    {"EventNPC", Op::TYPE_NPC_EVENT, [](Impatience&) {
        constexpr int use = 4;
        // Finds the person again at each press, so the function does not depend on an object that
        // may have been replaced.
        return Press([] { MainObject::get_Object(grocer, MainObject::CAT_NPC)->commandPointer(use, 0); }); },
     "S-81 B0"},
    {"Warrant", Op::LENH_TRUY_NA, [](Impatience& at) {
        return at.pressing(make<WantedPoster>(int8_t(0), make<InfoMemList>(1))->cmdXoa); }, "B0 S0"},
};
// clang-format on

TEST_F(Impatience, ARareButtonPaysOnceUntilItIsAnsweredAndThenAgain) {
    // The rows share one world, so each has to undo what the row before has left behind.
    for (const auto& button : rareButtons) {
        SCOPED_TRACE(button.name);
        server::Faults faults;
        // The server still counts the request but does not answer it. The answer comes from
        // receive() at a moment the test chooses.
        faults.silent = {button.opcode};
        server.set(faults);
        C::gameScr->Show();
        // The last press of the row before was never answered. Moving the clock on lets its hold
        // run out.
        engine::Clock::advance(OnePress::timeToWait);
        const auto press = button.reach(*this);
        wait(5);
        const int before = asked(button.opcode);
        // Twice the length of a double click shows that the hold lasts until the answer and not
        // just for that time.
        for (int ticks = 2 * ticksOfDoubleClick; ticks > 0; ticks--) {
            press();
            hearOtherNews();
            tick();
        }
        EXPECT_EQ(asked(button.opcode), before + 1);
        receive(button.answerOpcode, button.answer);
        wait(3);
        const int answered = asked(button.opcode);
        // The clock has moved by a few ticks since the answer, so it is the answer that has ended
        // the hold.
        press();
        wait(3);
        EXPECT_EQ(asked(button.opcode), answered + 1) << "on purpose";
    }
}

// The game on a PC, where buttons are pressed with the pointer and with keys.
struct ImpatienceOnAPc : Impatience {
    // The platform is handed down as a function because the bases, and with them the game, are
    // constructed before the body of this constructor runs.
    ImpatienceOnAPc() : Impatience([] { engine::Device::platform = engine::Device::Pc; }) {}

    // Presses the first button of the dialog in front twice, within a third of a second.
    void doublePress(bool isByKey) {
        const auto form = as<InputDialog>(C::frontReceiver());
        // A form keeps its button in `okCMD`, another dialog in its list.
        const auto button = form ? form->okCMD : firstOfDialog();
        for (int times = 2; times > 0; times--) {
            if (!isByKey) tap(button->xCmd, button->yCmd);
            // By key the two passes are the press and the release; by pointer they just let two
            // ticks go by.
            for (const bool isDown : {true, false}) {
                if (isByKey) engine::App::key(engine::KeyReturn, isDown);
                tick();
            }
        }
    }
};

// Each question is asked twice, for key and for pointer, and gets two double presses: one at once,
// which must do nothing, and one after the time of a double click, which must send exactly one
// request.
TEST_F(ImpatienceOnAPc, NothingIsAnsweredBeforeItCanBeRead) {
    const struct {
        const char* name;
        int opcode;
        void (*ask)(Impatience& at);
    } questions[] = {
        {"quantity", Op::BUY_ITEM_POTION, [](Impatience& at) { at.quickBuy(); }},
        {"the server's", Op::DIALOG_SERVER,
         [](Impatience&) { receive(Op::DIALOG_SERVER, "S7 B0 U UIt? B1 UYes B1 B-1"); }},
        {"for a while", Op::DIALOG_SERVER,
         [](Impatience&) { receive(Op::DIALOG_SERVER, "S7 B3 U UIt? B1 UYes B1 B-1 I10"); }},
        {"with gifts", Op::DIALOG_SERVER,
         [](Impatience&) { receive(Op::DIALOG_SERVER, "S7 B4 UIt U B1 UYes B1 B-1 B1 B4 UTea S1 I3 B1"); }},
        {"a form", Op::INPUT_SERVER, [](Impatience&) { receive(Op::INPUT_SERVER, "S3 UAll? B1 UName"); }},
    };
    for (const auto& [name, opcode, ask] : questions)
        for (const bool isByKey : {true, false}) {
            SCOPED_TRACE(std::string(name) + (isByKey ? ", by key" : ", by finger"));
            ask(*this);
            // Keeps the dialog itself, so the check below notices if it was closed or replaced by
            // another one.
            const auto question = C::frontReceiver();
            const int before = asked(opcode);
            doublePress(isByKey);
            wait(2);
            EXPECT_EQ(C::frontReceiver(), question);
            EXPECT_EQ(asked(opcode), before);
            // From now on the dialog has been in view long enough to be answered.
            wait(ticksOfDoubleClick);
            doublePress(isByKey);
            wait(2);
            EXPECT_EQ(asked(opcode), before + 1) << "on purpose";
            C::end_Dialog();
        }
    // A dialog that only tells something is closed by the first press.
    for (const bool isByKey : {true, false}) {
        C::Start_Normal_Only_CmdClose_DiaLog("Ahoy");
        const auto notice = as<MsgDialog>(C::currentDialog);
        // Pressed without a wait, unlike the questions above: nothing can be spent here, so the
        // notice need not hold back the first press.
        doublePress(isByKey);
        EXPECT_TRUE(notice->isClose);
        C::end_Dialog();
    }
}

TEST_F(Impatience, APressThatIsNeverAnsweredHoldsForAFewSecondsOrUntilTheNextLogin) {
    const auto press = quickBuy();
    server::Faults faults;
    faults.silent = {Op::BUY_ITEM_POTION};
    server.set(faults);
    // Presses for one and a half times `timeToWait`. The first press is sent at once and the
    // second when that time is over; a third would need twice the time, hence 2 requests.
    for (int ticks = 3 * OnePress::timeToWait / 2 / tickTime; ticks > 0; ticks--) {
        press();
        tick();
    }
    EXPECT_EQ(asked(Op::BUY_ITEM_POTION), 2);
    // The second purchase is still unanswered and would hold the button. Resetting the player, as
    // for a new login, ends that hold.
    C::readMess->resetPlayer();
    EXPECT_TRUE(OnePress::acceptPress(OnePress::Purchase));
}

TEST_F(Impatience, ThePriceOfAnUpgradeIsNotAskedAgainWhileItIsBeingPaid) {
    // The first press of this button asks for the price, and the dialog that follows starts the
    // upgrade.
    const auto ask = workshop(smith, "Enhance");
    ask();
    wait(20);
    delay(18);
    const int before = asked(Op::UPGRADE_ITEM);
    firstOfDialog()->perform();
    // Until the answer changes the bench's step, each tick presses the button beneath the dialog
    // that was just confirmed. None of these presses may send a request for the price.
    for (; shown<Bench>()->Step == Bench::STEP_REST; tick()) ask();
    wait(20);
    EXPECT_EQ(asked(Op::UPGRADE_ITEM), before + 1);
}

// The hero has two points and spends one in a dialog. The answer is quick, and the button under the dialog would spend
// the last point without a question.
TEST_F(Impatience, ADoublePressLeavesTheLastPoint) {
    server::Faults faults;
    // The server stays silent, so the one answer is the message below and its moment is certain.
    faults.silent = {Op::ADD_POINT_ATTRIBUTE};
    server.set(faults);
    const auto page = make<TabInfo>("");
    page->IdSelect = 0;
    const auto press = pressing(page->cmdSetPoint);
    const int before = asked(Op::ADD_POINT_ATTRIBUTE);
    // With two points the button asks first; with one it spends the point directly.
    Player::pointAttribute = 2;
    press();
    firstOfDialog()->perform();
    Player::pointAttribute = 1;
    receive(Op::ATTRIBUTE_PLAYER, "B1 UStrength S8 S1 B0");
    // Comes in the same tick as the answer. The answer has arrived, but the double click is not
    // over, so the press must not count.
    press();
    wait(3);
    EXPECT_EQ(asked(Op::ADD_POINT_ATTRIBUTE), before + 1);
    wait(ticksOfDoubleClick);
    press();
    wait(3);
    EXPECT_EQ(asked(Op::ADD_POINT_ATTRIBUTE), before + 2) << "on purpose";
}

TEST_F(Impatience, AFormThatIsStillEmptyIsNotSent) {
    C::language = 0;  // top-up cards are sold only in Vietnamese
    C::gameScr->Open_Dialog_Nap();
    const auto card = as<InputDialog>(C::frontReceiver());
    // The first pass tries the form with nothing filled in, and each later one with one more
    // field. As long as a field is empty the form must stay in front.
    for (const auto& field : card->mtfInput) {
        C::gameScr->commandPointer(playing::CMD_TOP_UP_BY_CARD, 0);
        EXPECT_EQ(C::frontReceiver(), card);
        field->setText("1234");
    }
    C::gameScr->commandPointer(playing::CMD_TOP_UP_BY_CARD, 0);
    // A text of nothing but a space counts as empty too. This call goes to the service directly,
    // so the check cannot lie in a button.
    GlobalService::gI()->World_Chanel(1, " ");
    wait(3);
    EXPECT_EQ(asked(Op::BUY_GEM), 1);
    EXPECT_EQ(asked(Op::WORLD_CHANEL), 0);
}

TEST_F(Impatience, ALotIsNotSoldAgainToARequestThatWasUnderWay) {
    constexpr int ring = 2, price = 200;
    buyMedals();
    auction();
    // Sends the request without a button, so OnePress does not hold back the second one and the
    // server itself has to refuse it.
    const auto buy = [] { GlobalService::gI()->Send_Type_ID(Op::DAU_GIA, AuctionScreen::TYPE_GIA_CHOT, ring); };
    buy();
    buy();
    // Long enough for the lot to be offered again. The third request then buys it: 2000 - 200 =
    // 1800, and then 1600.
    wait(200);
    EXPECT_EQ(GameScreen::player->bua, 2000 - price);
    buy();
    wait(5);
    EXPECT_EQ(GameScreen::player->bua, 2000 - 2 * price);
}

// A player can lock his side of a trade only once, so this button cannot be one of `buttons`.
TEST_F(Impatience, TheLockButtonTakesAPressAgainAfterItsAnswer) {
    tradingTable()->cmdLock->perform();
    // Asks OnePress directly with the key of the lock button; false means that the hold is still
    // on.
    EXPECT_FALSE(OnePress::acceptPress(OnePress::TradeStep, ReadMessenge::TRADE_LOCK));
    // Both conditions have to be met: the server's answer and the end of the double click. The two
    // ticks more leave a margin.
    wait(ticksOfDoubleClick + 2);
    EXPECT_TRUE(OnePress::acceptPress(OnePress::TradeStep, ReadMessenge::TRADE_LOCK));
}

TEST_F(Impatience, APieceStaysOnTheTradingTableAndALockIsNoCancel) {
    const auto table = tradingTable();
    delay(18);
    // Presses in each tick until the piece lies on the table. A second request would take it back.
    for (; table->objMain->vecTrade->size() == 0; tick()) table->cmdBovao->perform();
    // A round trip takes 36 ticks, so after 40 a late request to take the piece back would have
    // shown its effect.
    wait(40);
    EXPECT_EQ(table->objMain->vecTrade->size(), 1);
    delay(2);
    const int before = asked(Op::TRADE);
    // The six taps all go to the place of the lock button. A single request and an open trade show
    // that no later tap became another step, such as leaving the table.
    for (int clicks = 6; clicks > 0; clicks--) tap(table->cmdLock->xCmd, table->cmdLock->yCmd);
    wait(5);
    EXPECT_EQ(asked(Op::TRADE), before + 1);
    EXPECT_EQ(table->objMain->isTrade, TradeScreen::LOCKED);
    EXPECT_EQ(C::currentScreen, table);
}

}  // namespace
