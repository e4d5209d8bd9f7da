// The messages that tell clients about clans. A message is sent by its layout, a letter for each field, and the values
// for it; server/core/Data.h explains the letters.
#include <algorithm>

#include "server/society/Clans.h"

namespace server {

namespace {

// The most entries that a clan keeps in its log, and in the list of its greatest successes (cups). All of a log must
// fit into one message of 65,535 bytes, even when each line is as long as players may write it.
constexpr size_t entriesKept = 30;

Data inBothLanguages(const std::vector<std::string>& texts) {
    Data text;
    for (const auto& one : texts) text.add(Data(one));
    return text;
}

// Returns `fields` followed by the fields of the entry.
Data withEntry(const Clan::Entry& entry, Data fields = {}) {
    for (const auto& field : {Data(entry.kind), Data(entry.id), Data(entry.about), Data(entry.name),
                              inBothLanguages(entry.text), Data(entry.time * 1000)})
        fields.add(field);
    return fields;
}

Clan::Entry makeEntry(Clan& clan, int kind, const Hero& about, const Data& text) {
    // After 30,000 entries the numbers begin again at 1, as a message has two bytes for them.
    clan.lastEntry = clan.lastEntry % 30'000 + 1;
    return {kind, clan.lastEntry, about.id, about.name, {text.text(0), text.text(1)}, seconds()};
}

}  // namespace

void Clans::record(Clan& clan, int kind, const Hero& about, const Data& text) {
    while (clan.log.size() >= entriesKept) {
        // Requests to join stay until somebody has answered them, however much is said.
        const auto old = std::ranges::find_if(clan.log, [](auto& one) { return one.kind != Clan::Entry::Request; });
        clan.log.erase(old == clan.log.end() ? clan.log.begin() : old);
    }
    const auto& entry = clan.log.emplace_back(makeEntry(clan, kind, about, text));
    for (const auto* hero : heroesOf(clan.ids()))
        sendFields(*hero, CLAN, "BBSSUUL", withEntry(entry, row(clanNews::Entry)));
}

void Clans::recordSuccess(Clan& clan, const Hero& about, const Data& text) {
    constexpr int cup = 0;
    clan.cups.insert(clan.cups.begin(), makeEntry(clan, cup, about, text));
    if (clan.cups.size() > entriesKept) clan.cups.pop_back();
    for (const auto* hero : heroesOf(clan.ids())) sendSuccesses(*hero, clan);
}

// The successes go on to the end of the message, and no count stands before them.
void Clans::sendSuccesses(const Hero& to, const Clan& clan) {
    auto fields = row(clanNews::Successes);
    std::string layout = "B";
    for (const auto& cup : clan.cups) {
        fields = withEntry(cup, fields);
        layout += "BSSUUL";
    }
    sendFields(to, CLAN, layout.c_str(), fields);
}

// Called when the player wants to see the clan's window.
void Clans::sendEverything(const Hero& to, Clan& clan) {
    auto& own = *clan.member(to.id);
    send(to, CLAN, "BSU", clanNews::Name, clan.id, clan.name);
    sendMembers(to, clan);
    sendOverview(to, clan);  // now the client opens the window
    send(to, CLAN, "BII", clanNews::GiftTime, secondsLeft(own.nextGift, rule("giftSeconds")), own.gifts);
    // Without the window the client would drop what follows.
    Data log;
    for (const auto& entry : clan.log) log.add(withEntry(entry));
    send(to, CLAN, "BS{BSSUUL}", clanNews::Log, log);
    sendSuccesses(to, clan);
}

void Clans::sendOverview(const Hero& to, const Clan& clan) {
    const auto all = ranking();
    const auto* captain = heroOf(clan.members.front().id);
    const auto place = std::ranges::find(all, &clan) - all.begin() + 1;
    const auto& a = clan.attributes;
    constexpr int cannotRise = 0, canReachNextLevel = 1, canBeginAgain = 2;
    const int levelUp = clan.xp < xpFor(clan)            ? cannotRise
                        : clan.level < rule("levelMost") ? canReachNextLevel
                                                         : canBeginAgain;
    send(to, CLAN, "BSUSIIBBIUBI", clanNews::Overview, clan.icon, captain ? captain->name : "", clan.level, clan.xp,
         xpFor(clan), int(clan.members.size()), roomOf(clan), place, inBothLanguages(clan.notice), clan.rebirths,
         clan.activity);
    send(to, CLAN, "BSSSSSSS", clanNews::Attributes, rule("attributeMost"), clan.points, a[0], a[1], a[2], a[3], a[4]);
    setBonuses(to, a);
    send(to, CLAN, "BBI", clanNews::Experience, levelUp, clan.xp);
    send(to, CLAN, "BII", clanNews::Funds, clan.ruby, clan.peso);
    constexpr int wholeStore = 0;
    Data store;
    for (int kind = 0; kind < int(clan.store.size()); kind++)
        if (const int count = clan.store[size_t(kind)]) store.add(row(kind, count));
    send(to, CLAN, "BBBB{SS}", clanNews::Store, wholeStore, categoryOfClanGoods, store);
}

int Clans::bonusOf(const Hero& hero, int attribute) {
    const auto found = hero.lists.find("clans.bonuses");
    return found != hero.lists.end() && attribute < int(found->second.size()) ? found->second[size_t(attribute)] : 0;
}

// Sets what the clan adds to the hero's attributes. Nothing is done for a hero who is away: this function is called
// again when he comes back.
void Clans::setBonuses(const Hero& of, const std::vector<int>& bonuses) {
    auto* client = clientOf(of);
    bool isSame = true;
    for (int i = 0; i < int(bonuses.size()); i++) isSame &= bonusOf(of, i) == bonuses[size_t(i)];
    if (!client || isSame) return;
    client->hero->lists["clans.bonuses"] = bonuses;
    game.sendHero(*client);
}

void Clans::sendOverviewToMembers(const Clan& clan) {
    for (const auto* hero : heroesOf(clan.ids())) sendOverview(*hero, clan);
}

// -- Members ---------------------------------------------------------------------------------------------------------

Data Clans::describe(const Clan::Member& member, Data fields) const {
    const auto& hero = *heroOf(member.id);
    constexpr int questsDone = 0;  // this server has no quests for clans
    for (const auto& field : row(hero.id, hero.name, hero.level, member.rank, member.gifts, member.ruby, questsDone,
                                 member.merit, hero.head, hero.hair, hatOf(hero), isOnline(hero)))
        fields.add(field);
    return fields;
}

void Clans::sendMembers(const Hero& to, const Clan& clan) {
    Data rows;
    for (const auto& member : clan.members)
        if (heroOf(member.id)) rows.add(describe(member));
    send(to, CLAN, "BB{SUSBSSSISSSB}", clanNews::Members, rows);
}

void Clans::announce(const Clan& clan, const Clan::Member& member) {
    constexpr int comes = 0;
    const auto fields = describe(member, row(clanNews::ComesOrGoes, comes));
    for (const auto* hero : heroesOf(clan.ids())) sendFields(*hero, CLAN, "BBSUSBSSSISSSB", fields);
}

void Clans::sendClanOf(const Hero& to, const Hero& hero) {
    const auto* clan = clanOf(hero);
    if (!clan) return;
    send(to, CLAN, "BSSSBB", clanNews::Label, hero.id, clan->id, clan->icon, clan->rankOf(hero.id), 0);
    if (&to != &hero) return;
    send(to, CLAN, "BSU", clanNews::Name, clan->id, clan->name);
    sendOverview(to, *clan);
}

void Clans::showClanOf(const Hero& hero) {
    const auto show = [&](const Hero& to) {
        if (clanOf(hero))
            sendClanOf(to, hero);
        else
            send(to, CLAN, "BS", clanNews::Left, hero.id);
    };
    show(hero);
    game.forEachWatcher(hero, [&](Client& other) { show(*other.hero); });
}

// -- The ranking -----------------------------------------------------------------------------------------------------

// Returns the clans, the greatest first.
std::vector<const Clan*> Clans::ranking() const {
    std::vector<const Clan*> all;
    for (const auto& clan : clans) all.push_back(&clan);
    std::ranges::stable_sort(all, std::greater(),
                             [](auto* one) { return std::tuple(one->rebirths, one->level, one->xp); });
    return all;
}

void Clans::sendRanking(const Hero& to, int page) {
    const auto all = ranking();
    sendPage(to, listOfClans, "clanRanking", "BUBB{SUUSS}", page, int(all.size()), [&](int place) {
        const auto& clan = *all[size_t(place)];
        return row(clan.id, clan.name, phrase("clanInfo", clan.level, clan.members.size()), clan.icon, place);
    });
}

}  // namespace server
