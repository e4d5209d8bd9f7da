#pragma once
#include <random>

#include "server/core/Accounts.h"
#include "server/core/Feature.h"

namespace server {

// The workshops of the smith, the jeweller and their like. inhabitants.json says which "workshops" a person keeps.
// workshops.json has their chances, prices and recipes, and rules.json the table of upgrades.
class Workshops : public Feature {
public:
    using Feature::Feature;

    bool answer(Client& client, const Request& request) override;
    void fillMenu(Client& client, const Data& person, MenuEntries& entries) override;
    void leftWorld(Client& client) override { openWorkshops.erase(client.id); }

private:
    // The kinds of workshop. Clients give these numbers to their screens.
    enum Kind {
        Split = 0,  // takes a piece of equipment apart
        SetStone = 1,
        Drill = 2,  // makes a socket for a stone
        TakeStone = 3,
        JoinStones = 4,
        Upgrade = 5,
        Transfer = 7,    // moves the upgrade level of one piece to another
        RelicItem = 8,   // raises the level of a relic, a kind of equipment
        RelicSkill = 9,  // raises a skill's relic level, by which it does more damage
        Perfect = 10,
        Awaken = 11,  // gives a piece its hidden power
        Craft = 12,   // raises a piece's crafting points
        SuperStone = 13,
        Combine = 14,  // tries to turn a piece into the next better one
        SuperUpgrade = 15,
        DialUpgrade = 18,
        DrillDial = 19,
        Assemble = 20,  // tries to make a thing out of materials
        Outfit = 22,
        // Clients have no numbers for the last two.
        Join = 100,  // makes a material out of others
        Heart = 101  // raises the level of the heart that the hero wears
    };
    // Numbers at the beginning of a message. With these the client opens a workshop's screen, or shows there why a
    // request is refused.
    enum Code {
        Open = 7,            // in UPGRADE_ITEM, UPGRADE_SUPER_ITEM and UPGRADE_DIAL
        UpgradeHeart = 15,   // in UPGRADE_ITEM
        OpenSplit = 3,       // in SPLIT_ITEM, after a 0
        RebuildRefused = 3,  // in REBUILD_ITEM
        OpenRelicSkill = 8,  // this and the last two in RELIC_UPGRADE
        RelicRefused = 11,
        OpenRelicItem = 13
    };
    // A piece of equipment, or `count` equal things of another category. In an empty slot `count` is 0.
    struct Stack {
        int category = 0, id = 0, count = 0;  // id: the id of the piece, or the kind of the things
        explicit operator bool() const { return count > 0; }
    };
    struct Cost {
        int64_t peso = 0;
        int ruby = 0;
        std::vector<Stack> things = {};
    };
    // The workshop that a client has open, with what lies in its slots.
    struct OpenWorkshop {
        int kind = -1;
        Stack slots[4];
        // The last price that the player was told, and the things that it was for.
        std::vector<int> quotedFor = {};
        int64_t peso = 0;
        int ruby = 0;
        // The text of the question to which the player has just said yes.
        std::string agreed = {};
    };
    // Thrown to refuse a request. The player has lost nothing yet, and is told why.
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
        Reply& stack(const Stack& one) { return S(one.id).B(one.category).S(one.count); }
        void send(Client& client, int opcode) const { client.send(opcode, out); }
        myWriter out;
    };

    // Workshops.cpp
    // Returns the name of a workshop, followed by the price if the workshop's screen shows none.
    std::string captionOf(const Client& client, const Data& workshop) const;
    // Opens a workshop on the client's screen. Only the menu of recipes needs the `person` who keeps the workshop.
    void open(Client& client, int kind, int person = 0);
    // Returns the client's open workshop. If that was one of another kind, a new one of this kind takes its place.
    OpenWorkshop& workshopOf(Client& client, int kind);
    // Returns the workshop's entry in workshops.json, with its prices and chances.
    const Data& workshopData(const char* workshop) const;
    // Returns a text of texts-workshops.json. Each {} in it is replaced by the next of the `values`.
    std::string words(const Client& client, const char* name, std::initializer_list<std::string> values = {}) const;
    // Throws a refusal if `holds` is false. `otherwise` is the name of the text that tells the player why.
    void require(const Client& client, bool holds, const char* otherwise) const;
    // Returns the entry of a thing in the world's lists. It is empty if there is no such thing.
    const Data& about(int category, int kind) const;
    std::string nameOf(const Client& client, const Item& item) const;
    // These two return an item of the bag. They throw a refusal if the bag holds too few of it.
    Item& itemInBag(Client& client, const Stack& stack) const;
    Item& equipment(Client& client, int number) const { return itemInBag(client, {Item::Equipment, number, 1}); }
    // Returns the "peso", "ruby" and "needs" of an entry of workshops.json, each multiplied by `times`.
    static Cost costOf(const Data& entry, int times = 1);
    // Returns a text like "50 peso, 2 Iron Ingot".
    std::string textOf(const Client& client, const Cost& cost) const;
    // Notes the price that the player is told, and the ids of the things that it is for.
    static void quote(OpenWorkshop& opened, const std::vector<int>& forWhat, const Cost& cost);
    // Whether the last price that the player was told was for the same things, and not lower than `cost`.
    static bool isQuoted(const OpenWorkshop& opened, const std::vector<int>& forWhat, const Cost& cost);
    // Call this before the player loses something. Returns true if he has already said yes to this question. Otherwise
    // returns false, and asks him. If he says yes, his request is answered again from the start.
    bool confirmLoss(Client& client, const Request& request, const std::string& question);
    void requireAffordable(Client& client, const Cost& cost) const;
    // Throws a refusal when the player cannot pay the cost, or when his bag has no room for the product even then. Call
    // it before chance decides about an attempt: else a full bag would prevent only those that succeed.
    void requireExchangeable(Client& client, const Cost& cost, const Item& product) const;
    void charge(Client& client, const Cost& cost);
    // Takes the cost and gives the product.
    void exchange(Client& client, const Cost& cost, const Item& product);
    // Takes the cost, does `work` to the piece of equipment with that number, and shows the client the new piece.
    void changePiece(Client& client, const Cost& cost, int number, const std::function<void(Item&)>& work);
    int roll(int least, int most) { return std::uniform_int_distribution(least, most)(random); }
    bool chance(int64_t percent) { return roll(0, 99) < percent; }

    // WorkshopsUpgrades.cpp
    void upgrade(Client& client, const Request& request, int kind);
    // Returns what rules.json says of the piece's next level. Refuses a piece of the highest level or, if
    // `mayBeHighest` is set, returns the row of that level.
    const Data& nextLevel(Client& client, int kind, const Item& item, bool mayBeHighest = false) const;
    // Returns the item's id and level, then the id and the count of each material that is used up for luck or
    // protection. After an attempt that has changed the level, the player is asked anew.
    static std::vector<int> thingsAtStake(const OpenWorkshop& opened, const Item& item);
    Cost upgradeCost(int kind, const Item& item, const Data& level, int currency) const;
    void askToUpgrade(Client& client, const Request& request, int kind);
    void putPieceIntoSlot(Client& client, const Request& request, int kind);
    void putLuckOrProtection(Client& client, const Request& request, int kind);
    void attemptUpgrade(Client& client, const Request& request, int kind);
    int luckOf(const OpenWorkshop& opened) const;  // by how many percent the materials raise the chance
    // Returns in percent how likely a failure lowers the item's level.
    int riskOf(const OpenWorkshop& opened, const Item& item) const;
    void upgradeHeart(Client& client);
    void answerRelicRequest(Client& client, const Request& request);
    void strengthenSkill(Client& client, const Request& request);
    void strengthenRelic(Client& client, const Request& request);

    // WorkshopsOutfits.cpp
    void answerOutfitRequest(Client& client, const Request& request);
    void askToUpgradeOutfit(Client& client, int id);
    // Sends the hero's outfits and the materials for them. With `opens`, this opens the workshop's screen.
    void sendOutfits(Client& client, bool opens);
    // Both return how many percent are added to the chance.
    int rateAddedBy(const Stack& stack) const;
    int varietyBonusOf(const std::vector<int>& stones) const;
    void upgradeOutfit(Client& client, int id, const Request& request);

    // WorkshopsStones.cpp
    void rebuild(Client& client, const Request& request);
    void putThingIntoSlot(Client& client, int kind, int action, const Stack& stack);
    void setStone(Client& client, OpenWorkshop& opened);
    void takeStone(Client& client, int number);
    void drill(Client& client, int kind, int number, int charmOrHammer);  // charmOrHammer: a potion's number, or -1
    void joinStones(Client& client, const Stack& stones);
    void makeSuperStone(Client& client, OpenWorkshop& opened);
    void perfectOrAwaken(Client& client, OpenWorkshop& opened);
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
