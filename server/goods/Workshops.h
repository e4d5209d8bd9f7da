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
    void leftWorld(Client& client) override { openWorkshops.erase(client.id); }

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
        Awaken = 11,  // gives a piece its hidden power
        Craft = 12,
        SuperStone = 13,
        Combine = 14,
        SuperUpgrade = 15,
        DialUpgrade = 18,
        DrillDial = 19,
        Assemble = 20,
        Outfit = 22,
        // Clients have no such number for Join (pieces into a whole) and Heart, so these two are the server's own.
        Join = 100,
        Heart = 101
    };
    // Some things of one kind in the bag, by the number by which clients know them. A `count` of 0 is an empty slot.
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
    struct OpenWorkshop {
        int kind = -1;
        Lot slots[4];
        // The price that the player was told last, and the pieces that it is for.
        std::vector<int> pieces = {};
        int64_t peso = 0;
        int ruby = 0;
        // The question to which the player has just said yes.
        std::string agreed = {};
    };
    // Thrown to end a piece of work before anything has changed. The player is told why.
    struct Refusal {
        std::string why;
    };
    // Builds a message field by field: B, S and I add numbers of 1, 2 and 4 bytes, U a text.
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
    // Returns the name of a workshop, and its price unless its screen shows that.
    std::string captionOf(const Client& client, const Data& workshop) const;
    void open(Client& client, int kind, int person = 0);
    // Returns what the client has put into that workshop, which is nothing if it had another workshop open.
    OpenWorkshop& openWorkshop(Client& client, int kind);
    // Returns the entry of workshops.json with the prices and chances of that workshop.
    const Data& terms(const char* workshop) const;
    // Returns a text of texts-workshops.json in which `values` replace one {} after the other.
    std::string words(const Client& client, const char* name, std::initializer_list<std::string> values = {}) const;
    // Throws a refusal, with the text named `otherwise`, unless `holds` is true.
    void require(const Client& client, bool holds, const char* otherwise) const;
    // Returns the entry of that thing in the world's lists, which is empty for what the world does not know.
    const Data& about(int category, int kind) const;
    std::string nameOf(const Client& client, const Item& item) const;
    // These return an item of the bag, and throw a refusal when the bag does not hold it.
    Item& itemInBag(Client& client, const Lot& lot) const;
    Item& equipment(Client& client, int number) const { return itemInBag(client, {Item::Equipment, number, 1}); }
    // Returns the "peso", "ruby" and "needs" of an entry of workshops.json.
    static Cost costOf(const Data& entry, int times = 1);
    // Returns a text like "50 peso, 2 Iron Ingot".
    std::string costText(const Client& client, const Cost& cost) const;
    // quote() notes the price that the player is being told for these pieces. isQuoted() returns whether he has been
    // told this price or a higher one for just these pieces.
    static void quote(OpenWorkshop& opened, const std::vector<int>& pieces, const Cost& cost);
    static bool isQuoted(const OpenWorkshop& opened, const std::vector<int>& pieces, const Cost& cost);
    // Asks before something valuable is lost. Returns false until the player says yes, which sends the request again.
    bool agrees(Client& client, const Request& request, const std::string& question);
    void requireAffordable(Client& client, const Cost& cost) const;
    void charge(Client& client, const Cost& cost);
    // Takes the cost, and gives the product if there is one.
    void exchange(Client& client, const Cost& cost, const Item& product);
    // Takes the cost, does `work` to a piece of equipment, and tells the client what has become of it.
    void change(Client& client, const Cost& cost, int number, const std::function<void(Item&)>& work);
    int roll(int least, int most) { return std::uniform_int_distribution(least, most)(random); }
    bool chance(int64_t percent) { return roll(0, 99) < percent; }

    // WorkshopsUpgrades.cpp
    void upgrade(Client& client, const Request& request, int kind);
    const Data& nextLevel(Client& client, int kind, const Item& item, bool isShown = false) const;
    // Returns the `pieces` of quote(): the item's number, and the number and count of each material that the attempt
    // uses up for luck or protection.
    static std::vector<int> piecesAtStake(const OpenWorkshop& opened, const Item& item);
    Cost upgradeCost(int kind, const Item& item, const Data& level, int currency) const;
    void askToUpgrade(Client& client, const Request& request, int kind);
    void putToUpgrade(Client& client, const Request& request, int kind);
    void putLuckOrProtection(Client& client, const Request& request, int kind);
    void attemptUpgrade(Client& client, const Request& request, int kind);
    int luckOf(const OpenWorkshop& opened) const;
    int riskOf(const OpenWorkshop& opened, const Item& item) const;
    void upgradeHeart(Client& client);
    void answerRelicRequest(Client& client, const Request& request);
    void strengthenSkill(Client& client, const Request& request);
    void strengthenRelic(Client& client, const Request& request);

    // WorkshopsOutfits.cpp
    void answerOutfitRequest(Client& client, const Request& request);
    void askToUpgradeOutfit(Client& client, int id);
    void sendOutfits(Client& client, bool opens);
    int rateAddedBy(const Lot& lot) const;
    int harmonyOf(const std::vector<int>& stones) const;
    void upgradeOutfit(Client& client, int id, const Request& request);

    // WorkshopsStones.cpp
    void rebuild(Client& client, const Request& request);
    void putToRebuild(Client& client, int kind, int action, const Lot& lot);
    void setStone(Client& client, OpenWorkshop& opened);
    void takeStone(Client& client, int number);
    void drill(Client& client, int kind, int number, int help);
    void joinStones(Client& client, const Lot& stones);
    void makeSuperStone(Client& client, OpenWorkshop& opened);
    void useTideStone(Client& client, OpenWorkshop& opened);
    void craft(Client& client, int number);
    void combine(Client& client, const Request& request, OpenWorkshop& opened);

    // WorkshopsRecipes.cpp
    void split(Client& client, const Request& request);
    void offerRecipes(Client& client, int kind, int person);
    void showRecipe(Client& client, int kind, const Data& recipe);
    const Data& recipeFor(Client& client, const char* workshop, const Request& request) const;
    void join(Client& client, const Request& request);
    void assemble(Client& client, const Request& request);
    void transfer(Client& client, const Request& request);

    std::map<int, OpenWorkshop> openWorkshops;  // by client
    std::minstd_rand random{seed()};
};

}  // namespace server
