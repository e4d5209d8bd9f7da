#pragma once
#include <random>

#include "server/core/Accounts.h"
#include "server/core/Feature.h"

namespace server {

// The smith, the jeweller and their like. A person of inhabitants.json names the "workshops" that he keeps;
// workshops.json has their chances, prices and recipes, rules.json the table of upgrades.
class Workshops : public Feature {
public:
    using Feature::Feature;

    bool answer(Client& client, const Request& request) override;
    void offer(Client& client, const Data& person, Offers& offers) override;
    void leftWorld(Client& client) override { benches.erase(client.id); }

private:
    // The kinds of workshop, by the number that opens each one's screen in a client.
    enum Kind {
        Split = 0,
        SetStone = 1,
        Drill = 2,
        TakeStone = 3,
        JoinStones = 4,
        Upgrade = 5,
        Transfer = 7,
        RelicItem = 8,
        RelicSkill = 9,
        Perfect = 10,
        Awaken = 11,
        Craft = 12,
        SuperStone = 13,
        Combine = 14,
        SuperUpgrade = 15,
        DialUpgrade = 18,
        DrillDial = 19,
        Assemble = 20,
        Outfit = 22,
        // Join (pieces into a whole) and Heart have no such number: these two are the server's own.
        Join = 100,
        Heart = 101
    };
    // So many of something in the bag, by what clients call it. None: an empty slot.
    struct Lot {
        int category = 0, number = 0, count = 0;
        explicit operator bool() const { return count > 0; }
    };
    struct Cost {
        int64_t peso = 0;
        int ruby = 0;
        std::vector<Lot> lots = {};
    };
    // What a client has put into the slots of the workshop that it has open.
    struct Bench {
        int kind = -1;
        Lot slots[4];
        // What he was told last: a price, and the pieces that it is for.
        std::vector<int> pieces = {};
        int64_t peso = 0;
        int ruby = 0;
        // The question that he has just said yes to.
        std::string agreed = {};
    };
    // Ends a piece of work before anything has changed; the player is told why.
    struct Refusal {
        std::string why;
    };
    // A message, field by field.
    struct Reply {
        Reply& B(int64_t value) {
            out.writeByte(int(value));
            return *this;
        }
        Reply& S(int64_t value) {
            out.writeShort(int(value));
            return *this;
        }
        Reply& I(int64_t value) {
            out.writeInt(int(value));
            return *this;
        }
        Reply& U(const std::string& text) {
            out.writeUTF(text);
            return *this;
        }
        Reply& lot(const Lot& one) { return S(one.number).B(one.category).S(one.count); }
        void send(Client& client, int opcode) const { client.send(opcode, out); }
        myWriter out;
    };

    // Workshops.cpp
    // Its name, and the price unless its screen tells that.
    std::string captionOf(const Client& client, const Data& workshop) const;
    void open(Client& client, int kind, int person = 0);
    // The bench of that workshop; whatever lay on another is cleared away.
    Bench& bench(Client& client, int kind);
    const Data& terms(const char* workshop) const;
    // A text of texts-workshops.json, with these in place of its {}.
    std::string words(const Client& client, const char* name, std::initializer_list<std::string> values = {}) const;
    void require(const Client& client, bool holds, const char* otherwise) const;
    const Data& about(int category, int kind) const;
    std::string nameOf(const Client& client, const Item& item) const;
    // These refuse when the bag does not hold it.
    Item& held(Client& client, const Lot& lot) const;
    Item& equipment(Client& client, int number) const { return held(client, {Item::Equipment, number, 1}); }
    // "peso", "ruby" and "needs" of an entry of workshops.json.
    static Cost costOf(const Data& entry, int times = 1);
    // "50 peso, 2 Iron Ingot"
    std::string costText(const Client& client, const Cost& cost) const;
    // Notes that he is being told this price; and has he been told it, or a higher one, for just these pieces?
    static void quote(Bench& bench, const std::vector<int>& pieces, const Cost& cost);
    static bool isQuoted(const Bench& bench, const std::vector<int>& pieces, const Cost& cost);
    // Something of worth would be lost: false until the player has said yes to it, which sends the request again.
    bool agrees(Client& client, const Request& request, const std::string& question);
    void requireAffordable(Client& client, const Cost& cost) const;
    void charge(Client& client, const Cost& cost);
    // Gives the product, if there is one, for the cost.
    void exchange(Client& client, const Cost& cost, const Item& product);
    // Charges, and tells the client what has become of a piece of its equipment.
    void change(Client& client, const Cost& cost, int number, const std::function<void(Item&)>& work);
    int roll(int least, int most) { return std::uniform_int_distribution(least, most)(random); }
    bool chance(int64_t percent) { return roll(0, 99) < percent; }

    // WorkshopsUpgrades.cpp
    void upgrade(Client& client, const Request& request, int kind);
    const Data& nextLevel(Client& client, int kind, const Item& item, bool isShown = false) const;
    // For quotes: the piece, and whatever luck and insurance its attempt takes.
    static std::vector<int> piecesAtStake(const Bench& bench, const Item& item);
    Cost upgradeCost(int kind, const Item& item, const Data& level, int currency) const;
    void askToUpgrade(Client& client, const Request& request, int kind);
    void putToUpgrade(Client& client, const Request& request, int kind);
    void putLuckOrProtection(Client& client, const Request& request, int kind);
    void attemptUpgrade(Client& client, const Request& request, int kind);
    int luckOf(const Bench& bench) const;
    int riskOf(const Bench& bench, const Item& item) const;
    void upgradeHeart(Client& client);
    void relic(Client& client, const Request& request);
    void strengthenSkill(Client& client, const Request& request);
    void strengthenRelic(Client& client, const Request& request);

    // WorkshopsOutfits.cpp
    void outfit(Client& client, const Request& request);
    void askToUpgradeOutfit(Client& client, int id);
    void sendOutfits(Client& client, bool opens);
    int rateAddedBy(const Lot& lot) const;
    int harmonyOf(const std::vector<int>& stones) const;
    void upgradeOutfit(Client& client, int id, const Request& request);

    // WorkshopsStones.cpp
    void rebuild(Client& client, const Request& request);
    void putToRebuild(Client& client, int kind, int action, const Lot& lot);
    void setStone(Client& client, Bench& bench);
    void takeStone(Client& client, int number);
    void drill(Client& client, int kind, int number, int help);
    void joinStones(Client& client, const Lot& stones);
    void superStone(Client& client, Bench& bench);
    void useTideStone(Client& client, Bench& bench);
    void craft(Client& client, int number);
    void combine(Client& client, const Request& request, Bench& bench);

    // WorkshopsRecipes.cpp
    void split(Client& client, const Request& request);
    void offerRecipes(Client& client, int kind, int person);
    void showRecipe(Client& client, int kind, const Data& recipe);
    const Data& recipeFor(Client& client, const char* workshop, const Request& request) const;
    void join(Client& client, const Request& request);
    void assemble(Client& client, const Request& request);
    void transfer(Client& client, const Request& request);

    std::map<int, Bench> benches;  // by client
    std::minstd_rand random{luck()};
};

}  // namespace server
