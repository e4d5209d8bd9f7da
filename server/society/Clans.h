#pragma once
#include "server/society/Clan.h"
#include "server/society/Society.h"

namespace server {

// Clans: how a clan is founded, its members and their ranks, its log, gifts, funds, levels and store. The neighbours
// (players whom the server itself plays) have clans too. Their clans take in everybody who asks, until they are full.
class Clans : public Society {
public:
    explicit Clans(Game& game);
    bool answer(Client& client, const Request& request) override;
    void fillMenu(Client& client, const Data& person, MenuEntries& entries) override;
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
    // Returns all members of the hero's clan, including himself; empty when he has no clan.
    std::vector<const Hero*> clanmatesOf(const Hero& hero);
    // If only `from` has a clan, invites `to` into it. If only `to` has a clan, asks that clan to take `from` in.
    // Otherwise does nothing and returns false.
    bool propose(const Hero& from, const Hero& to);

private:
    // Returns a number from the "clans" of rules-society.json.
    const Data& rule(const char* name) const { return rules()["clans"][name]; }
    Clan* find(int id);  // null when no clan has this number
    Clan& makeClan(const std::string& name, int icon, const Hero& captain);
    void makeNeighbourClans();

    // Clans.cpp: founding a clan, its members and their ranks.

    // A player founds a clan in three steps: he types a name, chooses a flag and pays.
    void askForName(Client& client);
    void showFlags(Client& client, const std::string& name);
    void foundClan(Client& client, int icon);
    // Answers a request of a player whose hero is in the clan.
    void answerMember(Client& client, Clan& clan, const Request& request);
    // Invites the hero with the number `id` into the clan.
    void recruit(Client& client, Clan& clan, int id);
    // Asks a clan to take in the player's hero.
    void apply(Client& client, int clanId);
    // `entry` is the number of the application in the clan's log.
    void answerApplication(Clan& clan, int entry, bool isAccepted);
    // Makes the hero a member. Returns false if he has a clan already or this one is full.
    bool admit(Clan& clan, const Hero& hero);
    // Removes a member. `how` names the text for the clan's log: that he has left, or that he was sent away.
    void dismiss(Clan& clan, const Hero& hero, const char* how);
    void askToLeave(Client& client);
    void promote(Clan& clan, const Hero& hero, int rank);

    // ClansLife.cpp: what a clan does together.

    void chat(Client& client, Clan& clan, const std::string& text);
    void giveGift(Client& client, Clan& clan, const Hero& to);
    // Asks the player how many rubies he gives to the clan.
    void askForContribution(Client& client);
    void contribute(Client& client, int ruby);
    // Called when the captain wants a higher level for the clan. Calls raiseLevel(), but at the highest level it asks
    // him first: the clan then begins again at level 1.
    void levelUp(Client& client, const Clan& clan);
    void raiseLevel(Clan& clan, const Hero& captain);
    void spendPoint(Clan& clan, const Hero& captain, int attribute);
    // Gives the clan the experience that the member `by` has earned for it.
    void addExperience(Clan& clan, const Hero& by, int xp);
    // The clan's goods. `kind` is the number of a thing in "clanPotions" of rules-society.json.
    void showShop(const Hero& hero);
    void buy(Client& client, int kind, int count);
    void use(Clan& clan, const Hero& hero, int kind);
    // How much experience the clan needs for its next level.
    int xpFor(const Clan& clan) const { return int(rule("xpPerLevel")) * clan.level; }
    // How many members the clan can have.
    int roomOf(const Clan& clan) const { return int(rule("members")) + clan.level; }

    // ClansMessages.cpp: what clients are told.

    // Sends a CLAN message to all members.
    template <class... Values>
    void sendAll(const Clan& clan, const char* layout, const Values&... values) {
        for (const auto* hero : heroesOf(clan.ids())) send(*hero, CLAN, layout, values...);
    }
    // Adds an entry to the clan's log, and sends it to all members.
    void record(Clan& clan, int kind, const Hero& about, const Data& text);
    // Adds an entry to the clan's greatest successes, and shows them to all members.
    void recordSuccess(Clan& clan, const Hero& about, const Data& text);
    // Sends all that the clan's window shows.
    void sendEverything(const Hero& to, Clan& clan);
    // Sends the clan's level, notice, attributes, funds and store.
    void sendOverview(const Hero& to, const Clan& clan);
    // Sets what the clan adds to the hero's attributes.
    void setBonuses(const Hero& of, const std::vector<int>& bonuses);
    void sendOverviewToMembers(const Clan& clan);
    void sendMembers(const Hero& to, const Clan& clan);
    // Tells all members that one of them is new or has changed.
    void announce(const Clan& clan, const Clan::Member& member);
    void sendSuccesses(const Hero& to, const Clan& clan);
    // Sends the clan of `hero`, which is shown over his head.
    void sendClanOf(const Hero& to, const Hero& hero);
    // Called when the hero has got or left a clan, or has another rank. Changes what is over his head, for himself and
    // for all who see him.
    void showClanOf(const Hero& hero);
    void sendRanking(const Hero& to, int page);
    // Returns all clans, the best first.
    std::vector<const Clan*> ranking() const;
    // Returns `fields`, followed by the fields that describe a member in a message.
    Data describe(const Clan::Member& member, Data fields = {}) const;

    std::vector<Clan> clans;
    // The names for new clans whose founders have yet to choose a flag, by the founders' numbers.
    std::map<int, std::string> namesOfNewClans;
};

// Numbers that clients know.
constexpr int shopOfClanGoods = 110, categoryOfClanGoods = 8, listOfClans = 6;

// The first byte of a CLAN message tells what the message is about.
namespace clanNews {
enum {
    Name = 0,
    Rank = 1,  // a member's new rank
    Overview = 2,
    Members = 3,
    Attributes = 4,
    Label = 5,  // the clan that is shown over a hero's head
    Invitation = 7,
    Entry = 8,  // a new entry of the log
    Log = 9,
    Left = 10,  // a hero has no clan any more
    EntryGone = 11,
    ComesOrGoes = 12,  // a member is new, has changed or has left
    GiftTime = 13,     // how long a member must wait until he can give again
    Notice = 14,
    Experience = 16,
    Funds = 17,
    Store = 19,
    Successes = 20,
    Founded = 21
};
}  // namespace clanNews

}  // namespace server
