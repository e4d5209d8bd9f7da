// What a clan does together: talk, gifts, funds, levels and its store.
#include <algorithm>

#include "server/society/Chats.h"
#include "server/society/Clans.h"

namespace server {

namespace {

constexpr int mostOfOnePotion = 99;

}  // namespace

void Clans::chat(Client& client, Clan& clan, const std::string& text) {
    const auto& hero = *client.hero;
    record(clan, Clan::Entry::Chat, hero, Data(text));
    soon(client, [this, &hero] {  // the first neighbour in the clan answers
        for (const auto* mate : clanmatesOf(hero)) {
            if (!isPlayedByServer(*mate)) continue;
            record(*clanOf(hero), Clan::Entry::Chat, *mate, game.feature<Chats>().nextReply());
            return;
        }
    });
}

// Gives the clan experience for what a member has done. The clan gets no more than it needs for the next level, until
// the captain has raised its level.
void Clans::addExperience(Clan& clan, const Hero& by, int xp) {
    clan.xp = std::min(clan.xp + xp, xpFor(clan));
    clan.activity++;
    auto& member = *clan.member(by.id);
    member.merit += xp;
    announce(clan, member);
    sendOverviewToMembers(clan);
}

// A monster that a member has beaten gives the clan experience too. Only this member's client is told at once. The
// others learn of it when they are next sent the clan's overview.
void Clans::monsterBeaten(Client& client, const Data&) {
    auto* clan = clanOf(*client.hero);
    if (!clan) return;
    clan->xp = std::min(clan->xp + 1, xpFor(*clan));
    clan->member(client.hero->id)->merit++;
    sendOverview(*client.hero, *clan);
}

// Gives some peso to the clan, and as much to another member. The giver pays nothing, but must wait before he can give
// again.
void Clans::giveGift(Client& client, Clan& clan, const Hero& to) {
    const auto& hero = *client.hero;
    auto& member = *clan.member(hero.id);
    const int peso = int(rule("giftPeso")), wait = int(rule("giftSeconds"));
    if (const auto left = secondsLeft(member.nextGift, wait); left > 0) return showDialog(hero, "nextGiftIn", left);
    member.nextGift = seconds() + wait;
    member.gifts++;
    clan.peso += peso;
    const Account* account = nullptr;  // the receiver's
    for (const auto& [_, one] : game.accounts.byName())
        for (const auto& receiver : one->heroes)
            if (receiver.get() == &to) {
                receiver->peso += peso;
                account = one.get();
            }
    if (auto* receiver = clientOf(to)) game.sendPurse(*receiver);
    send(hero, CLAN, "BII", clanNews::GiftTime, wait, member.gifts);
    record(clan, Clan::Entry::Gift, hero, phrase("givesGift", to.name));
    addExperience(clan, hero, int(rule("giftXp")));
    game.save(account);
    showDialog(hero, "giftGiven", to.name, peso);
}

void Clans::askForContribution(Client& client) {
    game.askFor(client, game.text(client, "contribute"), {game.text(client, "howManyRubies")},
                [this, &client, id = clanOf(*client.hero)->id](const auto& texts) {
                    // The hero may have changed his clan since the player was asked.
                    if (const auto* clan = clanOf(*client.hero); !clan || clan->id != id)
                        return showDialog(*client.hero, "notAllowed");
                    contribute(client, Game::numberIn(texts));
                });
}

void Clans::contribute(Client& client, int ruby) {
    constexpr int mostAtOnce = 1000, mostCounted = 30'000;
    const auto& hero = *client.hero;
    auto* clan = clanOf(hero);
    if (!clan || ruby < 1 || ruby > mostAtOnce) return showDialog(hero, "badAmount", mostAtOnce);
    if (!game.pay(client, Game::noPeso, ruby)) return showDialog(hero, "costsRuby", ruby);
    auto& member = *clan->member(hero.id);
    member.ruby = std::min(member.ruby + ruby, mostCounted);
    clan->ruby += ruby;
    record(*clan, Clan::Entry::Gift, hero, phrase("contributes", ruby));
    addExperience(*clan, hero, ruby * int(rule("xpPerRuby")));
    game.save();
    showDialog(hero, "thanks");
}

// Raises the clan's level. At the highest one the clan begins again at level 1, but only if the captain agrees.
void Clans::levelUp(Client& client, const Clan& clan) {
    const auto& hero = *client.hero;
    const auto raiseIfAllowed = [this, &hero, level = clan.level] {
        auto* now = clanOf(hero);  // the clan may have changed while the captain was asked
        if (!now || now->rankOf(hero.id) != Clan::Captain || now->level != level || now->xp < xpFor(*now))
            return showDialog(hero, "notAllowed");
        raiseLevel(*now, hero);
        game.save();
    };
    if (clan.level < rule("levelMost") || clan.xp < xpFor(clan)) return raiseIfAllowed();
    game.ask(client, game.text(client, "clanRebirthAsks"), {{game.text(client, "agree"), raiseIfAllowed}});
}

// A clan that begins again at level 1 keeps its attributes.
void Clans::raiseLevel(Clan& clan, const Hero& captain) {
    const bool isReborn = clan.level >= rule("levelMost");
    clan.xp = 0;
    clan.level = isReborn ? 1 : clan.level + 1;
    clan.rebirths += isReborn;
    clan.points += int(rule("pointsPerLevel"));
    recordSuccess(clan, captain, isReborn ? phrase("clanReborn") : phrase("clanLevel", clan.level));
    sendOverviewToMembers(clan);
}

void Clans::spendPoint(Clan& clan, const Hero& captain, int attribute) {
    if (clan.points < 1 || attribute < 0 || attribute >= int(clan.attributes.size()) ||
        clan.attributes[size_t(attribute)] >= rule("attributeMost"))
        return showDialog(captain, "notAllowed");
    clan.attributes[size_t(attribute)]++;
    clan.points--;
    sendOverviewToMembers(clan);
}

// -- The store -------------------------------------------------------------------------------------------------------

void Clans::showShop(const Hero& hero) {
    const auto* clan = clanOf(hero);
    if (!clan) return;
    Data goods;
    for (const auto& one : game.world["rules"]["clanPotions"]) goods.add(row(one["id"], 1));
    sendOverview(hero, *clan);
    send(hero, SHOP_NPC, "BUBS{SS}", shopOfClanGoods, phrase("clanShop"), categoryOfClanGoods, goods);
}

void Clans::buy(Client& client, int kind, int count) {
    const auto& hero = *client.hero;
    const auto& goods = game.world["rules"]["clanPotions"];
    auto* clan = clanOf(hero);
    if (!clan || clan->rankOf(hero.id) > Clan::Deputy || kind < 0 || kind >= goods.size())
        return showDialog(hero, "notAllowed");
    clan->store.resize(size_t(goods.size()));
    auto& stack = clan->store[size_t(kind)];
    if (count < 1 || stack + count > mostOfOnePotion) return showDialog(hero, "badAmount", mostOfOnePotion - stack);
    const int peso = count * int(goods[kind].number("price", 0)), ruby = count * int(goods[kind].number("ruby", 0));
    if (clan->peso < peso || clan->ruby < ruby) return showDialog(hero, "clanTooPoor");
    clan->peso -= peso;
    clan->ruby -= ruby;
    stack += count;
    sendOverviewToMembers(*clan);
    showDialog(hero, "boughtForClan", count, goods[kind]["name"]);
}

void Clans::use(Clan& clan, const Hero& hero, int kind) {
    if (kind < 0 || kind >= int(clan.store.size()) || clan.store[size_t(kind)] < 1)
        return showDialog(hero, "notAllowed");
    const auto& used = game.world["rules"]["clanPotions"][kind];
    if (!used.has("peso") && clan.xp >= xpFor(clan)) return showDialog(hero, "clanNeedsLevel");
    clan.store[size_t(kind)]--;
    for (const auto* mate : clanmatesOf(hero))
        if (auto* client = clientOf(*mate); client && used.has("peso")) game.earn(*client, used["peso"]);
    record(clan, Clan::Entry::Gift, hero, phrase("sharesOut", used["name"]));
    addExperience(clan, hero, int(used.number("xp", 0)));
}

}  // namespace server
