// What a clan does together: talk, gifts, funds, levels and its store.
#include <algorithm>
#include <charconv>

#include "server/society/Chats.h"
#include "server/society/Clans.h"

namespace server {

namespace {

constexpr int shopOfGoods = 110, goodsOfClans = 8;
constexpr int stackMost = 99;

}  // namespace

void Clans::chat(Client& client, Clan& clan, const std::string& text) {
    const auto& hero = *client.hero;
    record(clan, Clan::Entry::Chat, hero, Data(text));
    soon(client, [this, &hero] {
        for (const auto* mate : clanmatesOf(hero)) {
            if (!neighbour(*mate)) continue;
            record(*clanOf(hero), Clan::Entry::Chat, *mate, game.feature<Chats>().reply());
            return;
        }
    });
}

// Gives the clan experience for what a member has done. There is never more than the next level needs: the captain must
// first take the clan to that level.
void Clans::gain(Clan& clan, const Hero& by, int xp) {
    clan.xp = std::min(clan.xp + xp, xpFor(clan));
    clan.activity++;
    auto& member = *clan.member(by.id);
    member.merit += xp;
    announce(clan, member);
    refresh(clan);
}

// A monster that a member has beaten gives the clan experience too. Other members' clients are told of this only with
// the next news.
void Clans::monsterBeaten(Client& client, const Data&) {
    auto* clan = clanOf(*client.hero);
    if (!clan) return;
    clan->xp = std::min(clan->xp + 1, xpFor(*clan));
    clan->member(client.hero->id)->merit++;
    sendFigures(*client.hero, *clan);
}

// Gives another member some peso. That costs the giver nothing, but he must wait for the next gift.
void Clans::give(Client& client, Clan& clan, const Hero& to) {
    const auto& hero = *client.hero;
    auto& member = *clan.member(hero.id);
    if (member.nextGift > seconds()) return tell(hero, "nextGiftIn", member.nextGift - seconds());
    const int peso = int(rule("giftPeso")), wait = int(rule("giftSeconds"));
    member.nextGift = seconds() + wait;
    member.gifts++;
    clan.peso += peso;
    if (auto* receiver = clientOf(to)) game.earn(*receiver, peso);
    send(hero, CLAN, "BII", clanNews::GiftTime, wait, member.gifts);
    record(clan, Clan::Entry::Gift, hero, phrase("givesGift", to.name));
    gain(clan, hero, int(rule("giftXp")));
    tell(hero, "giftGiven", to.name, peso);
}

void Clans::askForContribution(Client& client) {
    game.askFor(client, game.text(client, "contribute"), {game.text(client, "howManyRubies")},
                [this, &client, id = clanOf(*client.hero)->id](const auto& texts) {
                    int ruby = 0;
                    if (!texts.empty()) std::from_chars(texts[0].data(), texts[0].data() + texts[0].size(), ruby);
                    // The hero may have changed his clan since the player was asked.
                    if (const auto* clan = clanOf(*client.hero); !clan || clan->id != id)
                        return tell(*client.hero, "notAllowed");
                    contribute(client, ruby);
                });
}

void Clans::contribute(Client& client, int ruby) {
    constexpr int mostAtOnce = 1000, mostCounted = 30'000;
    const auto& hero = *client.hero;
    auto* clan = clanOf(hero);
    if (!clan || ruby < 1 || ruby > mostAtOnce) return tell(hero, "badAmount", mostAtOnce);
    if (!game.pay(client, 0, ruby)) return tell(hero, "costsRuby", ruby);
    auto& member = *clan->member(hero.id);
    member.ruby = std::min(member.ruby + ruby, mostCounted);
    clan->ruby += ruby;
    record(*clan, Clan::Entry::Gift, hero, phrase("contributes", ruby));
    gain(*clan, hero, ruby * int(rule("xpPerRuby")));
    game.save();
    tell(hero, "thanks");
}

// Takes the clan to its next level. After the highest it is reborn at level 1, so the captain is asked first.
void Clans::levelUp(Client& client, const Clan& clan) {
    const auto& hero = *client.hero;
    const auto agreed = [this, &hero, level = clan.level] {
        auto* his = clanOf(hero);
        if (!his || his->rankOf(hero.id) != Clan::Captain || his->level != level || his->xp < xpFor(*his))
            return tell(hero, "notAllowed");
        raiseLevel(*his, hero);
        game.save();
    };
    if (clan.level < rule("levelMost") || clan.xp < xpFor(clan)) return agreed();
    game.ask(client, game.text(client, "clanRebirthAsks"), {{game.text(client, "agree"), agreed}});
}

// Raises the clan's level. After the highest level the clan begins again at level 1, but keeps its attributes.
void Clans::raiseLevel(Clan& clan, const Hero& captain) {
    const bool isReborn = clan.level >= rule("levelMost");
    clan.xp = 0;
    clan.level = isReborn ? 1 : clan.level + 1;
    clan.rebirths += isReborn;
    clan.points += int(rule("pointsPerLevel"));
    award(clan, captain, isReborn ? phrase("clanReborn") : phrase("clanLevel", clan.level));
    refresh(clan);
}

void Clans::spendPoint(Clan& clan, const Hero& captain, int attribute) {
    if (clan.points < 1 || attribute < 0 || attribute >= int(clan.attributes.size()) ||
        clan.attributes[size_t(attribute)] >= rule("attributeMost"))
        return tell(captain, "notAllowed");
    clan.attributes[size_t(attribute)]++;
    clan.points--;
    refresh(clan);
}

// -- The store -------------------------------------------------------------------------------------------------------

void Clans::showShop(const Hero& hero) {
    const auto* clan = clanOf(hero);
    if (!clan) return;
    Data goods;
    for (const auto& one : game.world["rules"]["clanPotions"]) goods.add(row(one["id"], 1));
    sendFigures(hero, *clan);
    send(hero, SHOP_NPC, "BUBS{SS}", shopOfGoods, phrase("clanShop"), goodsOfClans, goods);
}

void Clans::buy(Client& client, int kind, int count) {
    const auto& hero = *client.hero;
    const auto& goods = game.world["rules"]["clanPotions"];
    auto* clan = clanOf(hero);
    if (!clan || clan->rankOf(hero.id) > Clan::Mate || kind < 0 || kind >= goods.size())
        return tell(hero, "notAllowed");
    clan->store.resize(size_t(goods.size()));
    auto& stack = clan->store[size_t(kind)];
    if (count < 1 || stack + count > stackMost) return tell(hero, "badAmount", stackMost - stack);
    const int peso = count * int(goods[kind].number("price", 0)), ruby = count * int(goods[kind].number("ruby", 0));
    if (clan->peso < peso || clan->ruby < ruby) return tell(hero, "clanTooPoor");
    clan->peso -= peso;
    clan->ruby -= ruby;
    stack += count;
    refresh(*clan);
    tell(hero, "boughtForClan", count, goods[kind]["name"]);
}

void Clans::use(Clan& clan, const Hero& hero, int kind) {
    if (kind < 0 || kind >= int(clan.store.size()) || clan.store[size_t(kind)] < 1) return tell(hero, "notAllowed");
    const auto& used = game.world["rules"]["clanPotions"][kind];
    clan.store[size_t(kind)]--;
    for (const auto* mate : clanmatesOf(hero))
        if (auto* client = clientOf(*mate); client && used.has("peso")) game.earn(*client, used["peso"]);
    record(clan, Clan::Entry::Gift, hero, phrase("sharesOut", used["name"]));
    gain(clan, hero, int(used.number("xp", 0)));
}

}  // namespace server
