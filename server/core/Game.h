#pragma once
#include <functional>
#include <list>
#include <random>
#include <set>
#include <stdexcept>

#include "server/core/Accounts.h"
#include "server/core/Feature.h"
#include "server/core/World.h"
#include "server/net/Client.h"
#include "server/net/Server.h"

namespace server {

// The world and everybody in it. Game answers the clients' requests. Two threads never use it at the same time.
class Game {
public:
    static constexpr int nameAndPasswordForm = 1;  // the form with which the player of a quick account registers
    // The lowest number of the dialogs, menus and forms that ask(), menu() and askFor() send.
    static constexpr int firstQuestion = 100;
    static constexpr int stepTime = 300;  // milliseconds of the world's time between two calls of step()
    static constexpr int stepsBetweenSaves = 10;
    static constexpr int highestPlayerId = 30'000;  // the heroes that the server itself plays have higher numbers

    explicit Game(const Options& options);

    void handle(Client& client, const Request& request, const Faults& faults);
    void connected(Client& client) { clients.push_back(&client); }
    void disconnected(Client& client);
    void step();
    std::string notice(const std::string& path) const;  // returns a text that clients fetch by HTTP; "": there is none

    // -- What features use -------------------------------------------------------------------------------------------

    template <class F>
    F& feature() const {
        for (auto& one : features)
            if (auto* found = dynamic_cast<F*>(one.get())) return *found;
        throw std::logic_error("a feature is missing from the list");
    }
    void monsterBeaten(Client& client, const Data& monster);
    // Stores what has changed in the accounts of all clients, in the account `also` and in the features. Call it after
    // a gift or a trade has changed both heroes, not in between: else a thing could be stored twice or not at all. What
    // cannot be written now is stored the next time.
    void save(const Account* also = nullptr);
    // Counts a line that a player says to others. Returns false when his lines come faster than anybody types.
    static bool checkChatSpeed(Client& client) { return ++client.chatLinesInStep <= 20; }
    // Returns whether a player's line is short enough to be passed on to others.
    bool isShort(const std::string& line) const {
        return int64_t(line.size()) <= world["rules"]["society"]["textMost"];
    }
    // Returns a typed name without the blanks that nobody sees: those at its ends, and all but one between two words.
    static std::string tidied(const std::string& name);

    // GameTalk.cpp: texts, and questions to the player. Each button and menu entry has a function, which is called when
    // the player chooses it.
    std::string text(const Client& client, const char* name) const { return world.text(name, client.language); }
    void showDialog(Client& client, const std::string& text);
    // Shows the text `name` in a bubble over the hero, for his own player only. say() shows a text to all others.
    void showOwnBubble(Client& client, const char* name);
    void ask(Client& client, const std::string& text, MenuEntries buttons);
    void menu(Client& client, int person, const std::string& title, MenuEntries entries);
    void askFor(Client& client, const std::string& title, const std::vector<std::string>& fields,
                std::function<void(const std::vector<std::string>&)> onFormFilledIn);
    // Returns the number that the player has typed into the first field of a form; 0 when the field holds anything
    // else.
    static int numberIn(const std::vector<std::string>& answers);
    // Sends a message that is written as in answers.json and messages.json: opcode, layout, values. Some of the values
    // stand for fields of the hero or of `request`.
    void sendFromData(Client& client, const Request& request, const Data& message);

    // GameBelongings.cpp: the bag and the purse. The functions that change them also tell the client.

    // Returns the item that clients know by that number; null when the bag does not hold it.
    static Item* inBag(Hero& hero, int category, int number);
    // These three change nothing when they return false.
    bool give(Client& client, Item item);                                // false: the bag has no room
    bool take(Client& client, int category, int number, int count = 1);  // false: the bag holds too few
    bool pay(Client& client, int64_t peso, int ruby = 0);                // false: the hero has too little money
    void earn(Client& client, int64_t peso, int ruby = 0);
    static constexpr int noPeso = 0;  // for prices in rubies
    void sendBag(Client& client);
    void sendItems(Client& client, int category);
    void sendPurse(Client& client);
    // Writes the record of a piece of equipment or of a stack.
    void writeItem(myWriter& out, const Item& item, int language) const;
    // Returns the body part that shows this piece of equipment, or -1.
    int bodyPartOf(const Item& item) const;
    // Returns the body part that is seen in a slot: that of the hero's outfit, else that of his equipment, else -1.
    int bodyPartOf(const Hero& hero, size_t slot) const;
    // Sends the hero's look to his own client and to all who see him.
    void showLook(Client& client);

    void sendHero(Client& client);
    void sendSkills(Client& client);
    void sendLook(Client& to, const Hero& hero, bool own);  // `own`: this is the client's own hero
    // Tells the client all that its player sees of another hero, and how that hero has come to the map.
    void introduce(Client& client, const Hero& hero, Passage how = AlreadyThere);
    // Takes the client's hero to a map: to the exit that leads back to the map `from` or, without such an exit, to the
    // map's start. If `from` is fromNoMap, his x and y stay as they are. `withData`: the map's tiles are sent even if
    // the client has had them before.
    void goTo(Client& client, int map, int from, bool withData = false);
    static constexpr int fromNoMap = 0;
    // Writes the hero's hit points and mana, each with its maximum.
    void writeHpAndMp(myWriter& out, const Hero& hero) const;
    // Writes the body parts that show what the hero wears.
    void writeParts(myWriter& out, const Hero& hero) const;
    // Returns the maximum of the hero's "hp" or "mp".
    int maxOf(const Hero& hero, const char* points) const;
    // Returns how much of each attribute the hero has from his class, equipment, training, clan and party together.
    std::map<int, int> attributeTotals(const Hero& hero) const;
    // Shows the text in a bubble over the hero to all others who see him.
    void say(const Hero& hero, const Data& text);
    static bool isSamePlace(const Hero& a, const Hero& b) { return a.map == b.map && a.area == b.area; }
    // Returns the other heroes in the same area of the map; on a crossing, those on the same ship.
    std::vector<const Hero*> around(const Hero& hero) const;
    // Calls `tell` for the clients of the other players in the same area of the map; on a crossing, for none.
    void forEachWatcher(const Hero& hero, const std::function<void(Client&)>& tell);
    // appear() tells all who see the hero that he has come to his map, showStep() where he stands now, vanish() that he
    // has left.
    void appear(Hero& hero, Passage how);
    void showStep(const Hero& hero);
    void vanish(Hero& hero, Passage how);
    // Returns all clients whose heroes are at that place, but none on a crossing; sendToPlace sends them a message.
    std::vector<Client*> clientsAt(const Place& place) const;
    void sendToPlace(const Place& place, int opcode, const myWriter& message) const;
    // Returns the client that plays the hero of that name; null when nobody does.
    Client* playerOf(const std::string& name) const;

    // Another player, whom the server itself plays. He walks about on errands of his own.
    struct Neighbour {
        const Data* about = nullptr;  // his entry in neighbours.json
        Hero hero;
        size_t errand = 0;            // which of his errands is next
        std::vector<Map::Tile> road;  // the tiles that he still has to walk
        int stepsToWait = 0;          // calls of step() until he goes on
    };

    const int worldSpeed;  // how many times faster than real time the world's time goes
    const unsigned seed;   // for random numbers
    World world;
    Accounts accounts;
    std::list<Client*> clients;
    std::vector<Neighbour> neighbours;

private:
    using Answer = void (Game::*)(Client&, const Request&);
    // Who may send a request. Playing: a client whose hero is in the world. OnMap: one that has also loaded the hero's
    // map. FreeToAct: the same, while the hero lives and is on no crossing.
    enum Who { Anybody, LoggedIn, Playing, OnMap, FreeToAct };
    struct Row {
        Who who;
        Answer answer;
    };
    static const std::map<int, Row> answers;
    bool may(const Client& client, Who who) const;
    bool showExample(Client& client, const Request& request);      // answers "show" in the chat
    bool sendFixedAnswer(Client& client, const Request& request);  // answers from answers.json

    // GameLogin.cpp: data tables, accounts, and the choice of a hero.
    void sendVersions(Client&, const Request&);
    void sendRequestedTable(Client&, const Request&);
    void sendOpenableItemsOrCatchableMonsters(Client&, const Request&);
    void login(Client&, const Request&);
    void registerAccount(Client&, const Request&);
    void thankForPersonalData(Client&, const Request&);
    void receiveForm(Client&, const Request&);
    void createHero(Client&, const Request&);
    void deleteHero(Client&, const Request&);
    void selectHero(Client&, const Request&);
    void storeOrSendSettings(Client&, const Request&);
    // GameDownloads.cpp: what clients fetch when they first need it.
    void sendPicturePack(Client&, const Request&);
    void sendPicture(Client&, const Request&);
    void sendBodyPart(Client&, const Request&);
    void sendTemplate(Client&, const Request&);
    void sendEffect(Client&, const Request&);
    void sendAmbientEffect(Client&, const Request&);
    void describePotion(Client&, const Request&);
    // GamePlay.cpp: heroes on their maps.
    void mapLoaded(Client&, const Request&);
    void resendMap(Client&, const Request&);
    void acceptExit(Client&, const Request&);
    void move(Client&, const Request&);
    void introduceHero(Client&, const Request&);
    void showHero(Client&, const Request&);
    void sendRequestedMonster(Client&, const Request&);
    void reportWhoIsGone(Client&, const Request&);
    void sendPlayerCount(Client&, const Request&);
    void changeArea(Client&, const Request&);
    void chat(Client&, const Request&);
    // GameCrossings.cpp
    void checkCrossingKey(Client&, const Request&);

    void sendHeroes(Client& client);
    void sendTable(Client& client, int kind);
    // Returns the name of the text that says why no new account may have that name and password; null when one may.
    const char* problemOf(const std::string& name, const std::string& password) const;
    std::shared_ptr<Hero> newHero(const std::string& name, const Data& kind);
    void makeSampleAccounts(const std::string& password);

    void enterWorld(Client& client);
    void sendPeople(Client& client, const Map& map);
    void sendShips(Client& client, const Map& map);
    void sendMonster(Client& client, int index);

    // GameNeighbours.cpp
    void makeNeighbours();
    void updateNeighbour(Neighbour& neighbour);
    void continueErrands(Neighbour& neighbour);
    void accompany(Neighbour& neighbour, const Hero& guide);

    // GameCrossings.cpp: voyages to another map, on which the player has to press a few rows of keys.
    void setSail(Client& client, int crossing);
    // Returns the players on this player's ship whose crossing is not over yet. The first of them has to press the
    // keys.
    std::vector<Client*> playersStillCrossing(Client& client);
    void beginCrossing(Client& client);
    void sendKeys(Client& client);
    void endCrossing(Client& client, bool isThrough);
    void land(Client& client);
    // Returns the map on which the hero lands: the map beyond the crossing if his ship has come through, else the
    // Map::returnMap of the map where he is. Forgets how his crossing has ended.
    int decideLandingMap(Hero& hero) const;
    void turnBack(Client& client);
    // Calls `next` after that many milliseconds of the world's time, unless by then the hero has gone to another map or
    // left the world, or after() has been called again for the same client.
    void after(Client& client, int milliseconds, void (Game::*next)(Client&));

    // GameTalk.cpp
    void talk(Client&, const Request&);
    void choose(Client&, const Request&);
    // Asks the player of a quick account for a name and a password.
    void askForAccount(Client& client);
    // Carries out the "does", "sails" or "says" that the person has in inhabitants.json.
    void letPersonAct(Client& client, const Data& person);

    void leaveWorld(Client& client);
    // Deletes for good the heroes whom the player has deleted long enough ago.
    void deleteDueHeroes(Account& account);
    // Counts the logins and new accounts of a client. After too many it closes the connection and returns false.
    bool acceptLogin(Client& client);

    std::vector<std::unique_ptr<Feature>> features;
    Faults faults;                     // the faults that the server simulates
    std::set<const Account*> unsaved;  // the accounts that could not be written the last time
    int stepsUnsaved = 0;              // calls of step() since the last save
    std::minstd_rand keyDice{seed};    // random numbers for the keys of crossings
    int zoomOf(const Client& client) const { return client.zoom ? client.zoom : lastZoom; }
    int lastZoom = 1;  // the last zoom that a client has told; used for clients that have not told theirs yet
};

}  // namespace server
