#pragma once
#include "server/society/Clan.h"
#include "server/society/Society.h"

namespace server {

// Clans: how a clan is founded, its members and their ranks, its log, gifts, funds, levels and store. The neighbours
// have clans of their own, which take in everybody who asks, as long as they have room.
class Clans : public Society {
public:
    explicit Clans(Game& game);
    bool answer(Client& client, const Request& request) override;
    void offer(Client& client, const Data& person, Offers& offers) override;
    void arrivedOnMap(Client& client) override;
    void heroIntroduced(Client& client, const Hero& other) override;
    void leftWorld(Client& client) override;
    void monsterBeaten(Client& client, const Data& monster) override;
    void heroDeleted(const Hero& hero) override;
    void save() const override { game.accounts.saveShared("clans", Clan::toJson(clans)); }

    // Returns the hero's clan, null when he has none. The pointer is valid until the next clan is founded or ends.
    Clan* clanOf(const Hero& hero);
    // Returns what the clan adds to one of the hero's attributes.
    static int bonusOf(const Hero& hero, int attribute);
    std::vector<const Hero*> clanmatesOf(const Hero& hero);
    // Invites `to` into the clan of `from`, or asks the clan of `to` to take `from` in. Returns false unless exactly
    // one of them has a clan.
    bool propose(const Hero& from, const Hero& to);

private:
    const Data& rule(const char* name) const { return rules()["clans"][name]; }
    Clan* find(int id);
    Clan& makeClan(const std::string& name, int icon, const Hero& captain);
    void makeNeighbourClans();

    // Clans.cpp: founding a clan, its members and their ranks.
    void askForName(Client& client);
    void showFlags(Client& client, const std::string& name);
    void foundClan(Client& client, int icon);
    // Answers a request of a player whose hero is in the clan.
    void answerMember(Client& client, Clan& clan, const Request& request);
    void recruit(Client& client, Clan& clan, int id);
    void apply(Client& client, int clanId);
    void answerRequest(Clan& clan, int entry, bool isAccepted);
    bool admit(Clan& clan, const Hero& hero);
    void dismiss(Clan& clan, const Hero& hero, const char* how);
    void askToLeave(Client& client);
    void promote(Clan& clan, const Hero& hero, int rank);

    // ClansLife.cpp: what a clan does together.
    void chat(Client& client, Clan& clan, const std::string& text);
    void give(Client& client, Clan& clan, const Hero& to);
    void askForContribution(Client& client);
    void contribute(Client& client, int ruby);
    void levelUp(Client& client, const Clan& clan);
    void raiseLevel(Clan& clan, const Hero& captain);
    void spendPoint(Clan& clan, const Hero& captain, int attribute);
    void gain(Clan& clan, const Hero& by, int xp);
    void showShop(const Hero& hero);
    void buy(Client& client, int kind, int count);
    void use(Clan& clan, const Hero& hero, int kind);
    int xpFor(const Clan& clan) const { return int(rule("xpPerLevel")) * clan.level; }
    int roomOf(const Clan& clan) const { return int(rule("members")) + clan.level; }

    // ClansMessages.cpp
    template <class... Values>
    void sendAll(const Clan& clan, const char* layout, const Values&... values) {
        for (const auto* hero : heroesOf(clan.ids())) send(*hero, CLAN, layout, values...);
    }
    // record() adds an entry to the clan's log, award() adds a cup. Both tell all members.
    void record(Clan& clan, int kind, const Hero& about, const Data& text);
    void award(Clan& clan, const Hero& about, const Data& text);
    void sendEverything(const Hero& to, Clan& clan);
    void sendFigures(const Hero& to, const Clan& clan);
    void setBonuses(const Hero& of, const std::vector<int>& bonuses);
    // Sends all members the clan's figures, such as its level and funds.
    void refresh(const Clan& clan);
    void sendMembers(const Hero& to, const Clan& clan);
    // Tells all members of a member who is new or has changed.
    void announce(const Clan& clan, const Clan::Member& member);
    void sendCups(const Hero& to, const Clan& clan);
    // Tell the client of `to`, or all who see the hero `about`, which clan is shown over his head.
    void sendLabel(const Hero& to, const Hero& about);
    void showLabel(const Hero& about);
    void sendRanking(const Hero& to, int page);
    std::vector<const Clan*> ranking() const;
    // Returns `fields` followed by the fields of the member.
    Data describe(const Clan::Member& member, Data fields = {}) const;

    std::vector<Clan> clans;
    // The name that each hero has chosen for a new clan, until he has also chosen a flag.
    std::map<int, std::string> founding;
};

// The first byte of a CLAN message, which tells what it is about.
namespace clanNews {
enum {
    Name = 0,
    Rank = 1,
    Figures = 2,
    Members = 3,
    Attributes = 4,
    Label = 5,
    Invitation = 7,
    Entry = 8,
    Log = 9,
    Left = 10,  // a hero has no clan any more
    EntryGone = 11,
    ComesOrGoes = 12,
    GiftTime = 13,
    Notice = 14,
    Experience = 16,
    Funds = 17,
    Store = 19,
    Cups = 20,
    Founded = 21
};
}  // namespace clanNews

}  // namespace server
