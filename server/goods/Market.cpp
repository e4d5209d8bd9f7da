/*
 * Runs a market where heroes sell items to one another for topaz, and where peso buys topaz and
 * medals. An offer has no object of its own: it is an item in a hero's stall or in the islanders'
 * list, with its number, price, state and end kept as marks. answer() passes requests on to the
 * methods for paging, buying and selling, which find offers through listings() or by number in the
 * hero's own stall. A sold item stays in the stall until the seller collects his topaz. Players
 * answer questions later, so the callbacks look up offers and items again before changing
 * anything.
 */
#include "server/goods/Market.h"

#include <algorithm>

#include "server/core/Game.h"
#include "server/goods/Goods.h"
#include "server/net/Opcodes.h"

namespace server {

namespace {

enum Wish { Buy = 0, Page = 1, TakeBack = 5, Stop = 6, CountPages = 8, FirstPage = 9, Sell = 10, SellAgain = 11 };
enum Answer { Opens = 2, PageCount = 8, PageOfOffers = 9 };
enum Tab { ArmsAndHats = 0, Clothes = 1, Jewels = 2, OwnStall = 3, Materials = 5, Potions = 6 };
enum State { Stopped = 0, Selling = 1, Sold = 2, Expired = 3 };

// Also the number of offers that a stall may hold, so that page 0 shows a hero's whole stall. The
// code relies on this when it refreshes OwnStall with that page alone.
constexpr int perPage = 10;

int minutesSince1970() { return int(seconds() / 60); }

// Expired is worked out here and not stored: the mark stays at Selling when the time runs out.
// at() throws if a mark is missing, so an item must go through putOnSale() when it enters a stall.
int stateOf(const Item& item) {
    const int state = item.marks.at("offerState");
    return state == Selling && item.marks.at("offerEnds") <= minutesSince1970() ? Expired : state;
}

int offerNumberOf(const Item& item) { return item.marks.at("offerNumber"); }
int askingPrice(const Item& item) { return item.marks.at("offerPrice"); }

// Works on a copy, so the item in the stall keeps its marks. A buyer or returning owner gets the
// item without them, while its other marks stay.
Item withoutOffer(Item item) {
    std::erase_if(item.marks, [](const auto& mark) { return mark.first.starts_with("offer"); });
    return item;
}

int tabOf(const World& world, const Item& item) {
    if (item.category != Item::Equipment) return item.category == Item::Material ? Materials : Potions;
    const int64_t slot = (*kindOf(world, item))["slot"];  // 0 weapon, 1 hat, 2 necklace, 3 jacket, 4 ring, 5 trousers
    return slot <= 1 ? ArmsAndHats : slot == 3 || slot == 5 ? Clothes : Jewels;
}

// Returns what an item is worth, in topaz.
int worth(const World& world, const Item& item) {
    // The whole stack is priced before dividing, and the result is rounded down, but to no less
    // than 1. If a topaz cost 500 peso, 20 potions at 60 peso would be worth 1200 / 500 = 2 topaz.
    return int(std::max<int64_t>(1, priceOf(world, item) * item.count / world["market"]["peso"]["topaz"]));
}

}  // namespace

// Offers already in the stalls are numbered afresh, one after the other. restock() has to come
// after that, since its offers go on from the last number given here.
Market::Market(Game& game) : Feature(game) {
    for (const auto& [name, account] : game.accounts.byName())
        for (const auto& hero : account->heroes)
            for (auto& item : hero->stall) item.marks["offerNumber"] = ++lastNumber;
    restock();
}

// Islanders are traders whom the server makes up. Players never meet them.
void Market::restock() {
    // This destroys the items that earlier listings point to, one more reason to keep no Listing
    // across a question to the player.
    islandersItems.clear();
    for (const auto& row : game.world["market"]["islanders"]) {
        auto& item = islandersItems.emplace_back(itemFrom(row));
        putOnSale(item, worth(game.world, item));
    }
}

bool Market::answer(Client& client, const Request& request) {
    if (request.opcode != MARKET) return false;
    const int wish = int(request.number("type")), tab = int(request.number("tab")), id = int(request.number("id"));
    const int category = int(request.number("cat")), count = int(request.number("num"));
    // For Page, the id is the page's number; for Buy and the requests about own offers, it is the
    // offer's number; for Sell, it is the item's number in the bag.
    if (wish == FirstPage || wish == Page)
        sendPage(client, tab, wish == Page ? id : 0);
    else if (wish == CountPages)
        sendPageCount(client, tab);
    else if (wish == Buy)
        buy(client, tab, id);
    else if (wish != Sell)
        manageOwnOffer(client, wish, id);
    else if (category == Item::Potion && id == 0)  // not a potion but peso, in millions
        askToSellPeso(client, count);
    else
        sell(client, category, id, count);
    return true;
}

void Market::fillMenu(Client& client, const Data& person, MenuEntries& entries) {
    if (!person.number("keepsMarket", 0)) return;
    entries.push_back({game.text(client, "market"), [this, &client] {
                           myWriter out;
                           out.writeByte(Opens);
                           client.send(MARKET, out);
                           for (const int tab : {ArmsAndHats, Clothes, Jewels, Materials, Potions, OwnStall})
                               sendPage(client, tab, 0);
                       }});
    for (const char* currency : {"topaz", "medals"}) {
        const auto name = game.text(client, currency), title = textWith(game, client, "buyCurrency", {name});
        const auto field =
            textWith(game, client, "howManyAt", {std::to_string(game.world["market"]["peso"][currency])});
        // The lambdas run after this method has returned, so they copy the texts. The currency can
        // stay a plain pointer because it leads to a string literal.
        entries.push_back({title, [this, &client, currency, title, field] {
                               game.askFor(client, title, {field}, [this, &client, currency](const auto& answers) {
                                   buyCurrency(client, currency, Game::numberIn(answers));
                               });
                           }});
    }
}

// Tells the client which potions and materials get the button for selling. A few others always have it.
void Market::enteredWorld(Client& client) {
    myWriter out;
    out.writeByte(1);  // "these can be sold"; with other numbers this message brings lists of body parts
    for (const auto& [file, category] : {std::pair{"potions", Item::Potion}, {"materials", Item::Material}}) {
        Data ids;
        for (const auto& kind : game.world[file])
            if (kind.number("trade", 0) == 0) ids.add(kind["id"]);  // with "trade": 1 it must not be traded
        write(out, "S .{S .}", ids, 0);  // the count, then each id; Data.h explains such layouts, at write()
    }
    client.send(INFO_BODY_FASHION, out);
}

void Market::buyCurrency(Client& client, const char* currency, int64_t amount) {
    constexpr int64_t most = 1'000'000'000;
    auto& held = client.hero->numbers[currency];
    const auto peso = amount * game.world["market"]["peso"][currency];
    if (client.hero->peso < peso) return showDialog(game, client, "tooFewPeso");
    // A negative amount gets past the peso check, as its cost is negative too, and is stopped
    // here. So is 0, which askToSellPeso() passes on when the peso do not make up one topaz.
    if (amount < 1 || held + amount > most) return showDialog(game, client, "noAmount", {std::to_string(most - held)});
    held += amount;
    game.pay(client, peso);
    showDialog(game, client, "bought", {std::to_string(amount) + " " + game.text(client, currency)});
}

// Asks whether to change so many million peso into topaz.
void Market::askToSellPeso(Client& client, int millions) {
    // The factor is 64 bits wide because 2148 million already exceed an int. Topaz are rounded
    // down, and buyCurrency() charges only for whole ones: at 300 peso each, a million would bring
    // 3333 topaz for 999,900 peso, and 100 peso would stay with the hero.
    const int64_t peso = millions * int64_t(1'000'000), topaz = peso / game.world["market"]["peso"]["topaz"];
    if (client.hero->peso < peso) return showDialog(game, client, "tooFewPeso");
    const auto question = textWith(game, client, "sellPeso", {std::to_string(millions), std::to_string(topaz)});
    game.ask(client, question,
             {{game.text(client, "agree"), [this, &client, topaz] { buyCurrency(client, "topaz", topaz); }}});
}

// -- Lists of offers -------------------------------------------------------------------------------------------------

// Returns the offers of a tab, the cheapest first. The viewer's own offers stand only in his stall, unsorted.
std::vector<Market::Listing> Market::listings(int tab, const Hero& viewer) {
    // Ownership goes by hero, not by account, so another hero of the same account counts as a
    // stranger. The stalls of heroes who are not in the game are searched too. Islanders' items
    // come with a null account.
    std::vector<Listing> found;
    const auto add = [&](Account* account, std::vector<Item>& stall, bool isOwn) {
        for (auto& item : stall)
            if (tab == OwnStall ? isOwn : !isOwn && stateOf(item) == Selling && tabOf(game.world, item) == tab)
                found.push_back({account, &item});
    };
    add(nullptr, islandersItems, false);
    for (const auto& [name, account] : game.accounts.byName())
        for (const auto& hero : account->heroes) add(account.get(), hero->stall, hero.get() == &viewer);
    // The sort is stable, so offers at the same price keep their order from one page request to
    // the next.
    if (tab != OwnStall) std::ranges::stable_sort(found, {}, [](const Listing& one) { return askingPrice(*one.item); });
    return found;
}

void Market::sendPage(Client& client, int tab, int page) {
    const auto all = listings(tab, *client.hero);
    // With 23 offers, page 2 covers 20 to 23 and holds three; page 5 starts and ends at 23 and is
    // empty. A negative page becomes the first one.
    const int first = std::clamp(page * perPage, 0, int(all.size())), end = std::min(first + perPage, int(all.size()));
    myWriter out;
    out.writeByte(PageOfOffers);
    out.writeByte(tab);
    out.writeShort(end - first);
    for (int i = first; i < end; i++) {
        auto item = *all[size_t(i)].item;
        out.writeByte(item.category);
        // Only this copy gets the offer's number as its id. Clients send that number back when
        // they buy or manage the offer.
        item.id = offerNumberOf(item);
        if (item.category == Item::Equipment)
            game.writeItem(out, item, client.language);
        else
            for (const int field : {item.id, item.kind, item.count}) out.writeShort(field);
        out.writeInt(askingPrice(item));
        // offerEnds counts minutes, while clients get the seconds left, which are 0 once the time
        // is over.
        out.writeInt(int32_t(std::max<int64_t>(0, item.marks.at("offerEnds") * int64_t(60) - seconds())));
        out.writeByte(stateOf(item));
    }
    client.send(MARKET, out);
}

void Market::sendPageCount(Client& client, int tab) {
    myWriter out;
    out.writeByte(PageCount);
    // Rounds up: 23 offers give (23 + 9) / 10 = 3 pages. An empty tab still has one page, and 127
    // is the most that a signed byte holds.
    out.writeByte(std::clamp((int(listings(tab, *client.hero).size()) + perPage - 1) / perPage, 1, 127));
    client.send(MARKET, out);
}

// -- Buying and selling ----------------------------------------------------------------------------------------------

void Market::buy(Client& client, int tab, int number) {
    // Runs once before the question and once after the answer. It captures the number and not the
    // item, whose address may have changed by then. Nothing matches in OwnStall, so a hero cannot
    // buy from himself.
    const auto find = [this, &client, tab, number]() -> Listing {
        for (const auto& one : listings(tab, *client.hero))
            if (tab != OwnStall && offerNumberOf(*one.item) == number) return one;
        sendPage(client, tab, 0);
        showDialog(game, client, "offerIsGone");
        return {};
    };
    const auto* wanted = find().item;
    if (!wanted) return;
    // The offer is looked up again after the player's answer: somebody else may have bought it.
    const auto completeSale = [this, &client, tab, find] {
        const auto [account, item] = find();
        if (!item) return;
        if (client.hero->number("topaz") < askingPrice(*item)) return showDialog(game, client, "tooFewTopaz");
        // The item is handed over before the topaz are taken, so a full bag costs the buyer
        // nothing and leaves the offer open.
        if (!game.give(client, withoutOffer(*item))) return showDialog(game, client, "bagIsFull");
        client.hero->numbers["topaz"] -= askingPrice(*item);
        game.sendPurse(client);
        // The seller is not paid here. His topaz wait in the stall until manageOwnOffer() handles
        // TakeBack.
        item->marks["offerState"] = Sold;
        game.save(account);
        for (auto* seller : game.clients)
            if (seller->playing && seller->account.get() == account) sendPage(*seller, OwnStall, 0);
        sendPage(client, tab, 0);
        showDialog(game, client, "bought", {nameOf(game.world, *item, client.language)});
    };
    const auto question = textWith(
        game, client, "buyOffer", {nameOf(game.world, *wanted, client.language), std::to_string(askingPrice(*wanted))});
    game.ask(client, question, {{game.text(client, "agree"), completeSale}});
}

// Suggests the item's worth as a price, and calls `then` only with a price from 1 to 1,000,000.
// The stall is sent after `then` has run, so that it shows the change; callers need not send it.
void Market::askPrice(Client& client, const Item& item, std::function<void(int)> then) {
    const auto field = textWith(game, client, "askPrice", {std::to_string(worth(game.world, item))});
    game.askFor(client, nameOf(game.world, item, client.language), {field}, [this, &client, then](const auto& answers) {
        constexpr int highestPrice = 1'000'000;
        const int price = Game::numberIn(answers);
        if (price < 1 || price > highestPrice)
            return showDialog(game, client, "noAmount", {std::to_string(highestPrice)});
        then(price);
        sendPage(client, OwnStall, 0);
    });
}

// Puts an item on sale. It gets a new number each time, so that nobody buys at a price that he has not seen.
void Market::putOnSale(Item& item, int price) {
    // Numbers run from 1 to 30000 and then start over, as 30000 % 30000 + 1 = 1. This keeps them
    // within the two bytes that sendPage() writes.
    lastNumber = lastNumber % 30000 + 1;
    item.marks["offerNumber"] = lastNumber;
    item.marks["offerPrice"] = price;
    item.marks["offerState"] = Selling;
    item.marks["offerEnds"] = minutesSince1970() + int(game.world["market"]["minutes"]);
}

void Market::sell(Client& client, int category, int number, int count) {
    // Checks the choice before the price is asked and again afterwards, because the item stays in
    // the bag meanwhile and may be gone or fewer by then. The order matters: the later conditions
    // read through `held`. An empty Item means refusal.
    const auto chosenFromBag = [this, &client, category, number, count]() -> Item {
        const auto* held = Game::inBag(*client.hero, category, number);
        const char* refusal = !held                                  ? "notYours"
                              : count < 1 || count > held->count     ? "noAmount"
                              : !isTradable(game.world, *held)       ? "notTradable"
                              : client.hero->stall.size() >= perPage ? "stallIsFull"
                                                                     : nullptr;
        if (refusal) {
            showDialog(game, client, refusal, {std::to_string(held ? held->count : 0)});
            return Item();
        }
        auto item = *held;
        item.count = count;
        return item;
    };
    const auto toSell = chosenFromBag();
    if (!toSell) return;
    askPrice(client, toSell, [this, &client, chosenFromBag](int price) {
        auto item = chosenFromBag();
        if (!item) return;
        game.take(client, item.category, item.number(), item.count);
        putOnSale(client.hero->stall.emplace_back(item), price);
        showDialog(game, client, "onSale");
    });
}

void Market::manageOwnOffer(Client& client, int wish, int number) {
    auto& stall = client.hero->stall;
    const auto item = std::ranges::find(stall, number, offerNumberOf);
    if (item == stall.end()) return;
    const int state = stateOf(*item);
    if (wish == Stop && state == Selling) {
        item->marks["offerState"] = Stopped;
    } else if (wish == TakeBack && state == Sold) {
        // Here the seller gets his price, whether a hero or an islander bought the item. Erasing
        // the offer right away keeps it from being paid twice.
        client.hero->numbers["topaz"] += askingPrice(*item);
        game.sendPurse(client);
        stall.erase(item);
    } else if (wish == TakeBack && state != Selling) {
        // With a full bag the item stays in the stall, and the hero can try again.
        if (!game.give(client, withoutOffer(*item))) return showDialog(game, client, "bagIsFull");
        stall.erase(item);
    } else if (wish == SellAgain && state != Selling && state != Sold) {
        return askPrice(client, *item, [this, &client, &stall, number](int price) {
            // Putting the item on sale again changes its number, so a second answer to the same
            // question finds nothing.
            const auto again = std::ranges::find(stall, number, offerNumberOf);
            if (again == stall.end()) return showDialog(game, client, "offerIsGone");
            putOnSale(*again, price);
            showDialog(game, client, "onSale");
        });
    }
    sendPage(client, OwnStall, 0);
}

// The islanders buy from heroes who are in the game. They buy what costs at most half its worth, one to two minutes
// after it was put on sale.
void Market::step() {
    const int now = minutesSince1970(), minutesOnSale = int(game.world["market"]["minutes"]);
    // An end further away than a full term can only come from a clock that was set back; it counts
    // as over, too.
    const auto isOver = [&](int end) { return end <= now || end > now + minutesOnSale; };
    // One look at the first item is enough, since restock() puts all of them on sale together.
    if (!islandersItems.empty() && isOver(islandersItems[0].marks.at("offerEnds"))) restock();
    for (auto* client : game.clients) {
        if (!client->playing) continue;
        for (auto& item : client->hero->stall) {
            if (stateOf(item) != Selling) continue;
            auto& end = item.marks.at("offerEnds");
            // After the clock was set back, this shortens the offer to one full term from now, so
            // that the start worked out from it does not lie in the future.
            end = std::min(end, now + minutesOnSale);
            const int putOnSaleAt = end - minutesOnSale;
            // Times are whole minutes: an offer from minute 100 is first considered at minute 102.
            // Doubling the price avoids rounding: at a worth of 9, a price of 4 is accepted (8),
            // but 5 is not (10).
            if (now - putOnSaleAt <= 1 || 2 * askingPrice(item) > worth(game.world, item)) continue;
            item.marks["offerState"] = Sold;
            sendPage(*client, OwnStall, 0);
        }
    }
}

}  // namespace server
