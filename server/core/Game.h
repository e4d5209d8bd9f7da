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

// What the server answers. One thread runs all of it.
class Game {
public:
    static constexpr int accountForm = 1;  // makes a quick account a named one
    static constexpr int question = 100;   // dialogs, menus and forms whose answers the client's record waits for
    static constexpr int stepTime = 300;   // milliseconds between the steps of those who live here
    static constexpr int stepsBetweenSaves = 10;
    static constexpr int lastPlayer = 30'000;  // the heroes of neighbours have the numbers above

    explicit Game(const Options& options);

    void handle(Client& client, const Request& request, const Switches& today);
    void joined(Client& client) { clients.push_back(&client); }
    void gone(Client& client);
    void step();
    std::string notice(const std::string& path) const;

    // --- What features work with ---

    template <class F>
    F& feature() const {
        for (auto& one : features)
            if (auto* found = dynamic_cast<F*>(one.get())) return *found;
        throw std::logic_error("a feature is missing from the list");
    }
    void monsterBeaten(Client& client, const Data& monster);
    // Writes all that has changed, of those who play and of that account, so that no gift is kept without what it has
    // cost its giver: whoever saves has changed both sides before. What cannot be written now is tried again.
    void save(const Account* also = nullptr);
    // Counts a line that a player wants others to hear. False for those that come faster than anybody types.
    static bool mayRelay(Client& client) { return ++client.linesInStep <= 20; }
    // Is a player's line short enough to be passed on to others?
    bool isShort(const std::string& line) const {
        return int64_t(line.size()) <= world["rules"]["society"]["textMost"];
    }

    // GameTalk.cpp: words, and questions with what follows on their answers.
    std::string text(const Client& client, const char* name) const { return world.text(name, client.language); }
    void dialog(Client& client, const std::string& text);
    // One of the texts, in a bubble over the hero that only he sees.
    void showOwnBubble(Client& client, const char* name);
    void ask(Client& client, const std::string& text, Offers buttons);
    void menu(Client& client, int person, const std::string& title, Offers entries);
    void askFor(Client& client, const std::string& title, const std::vector<std::string>& fields,
                std::function<void(const std::vector<std::string>&)> filledIn);
    // A message as answers.json and messages.json hold them: opcode, layout, values.
    void sendScript(Client& client, const Request& request, const Data& message);

    // GameBelongings.cpp. Whatever changes the bag or the purse tells the client.
    // By what clients call it; null when the bag does not hold it.
    static Item* inBag(Hero& hero, int category, int number);
    // False, and nothing changes: the bag is full, it holds too few, the purse is too thin.
    bool give(Client& client, Item item);
    bool take(Client& client, int category, int number, int count = 1);
    bool pay(Client& client, int64_t peso, int ruby = 0);
    void earn(Client& client, int64_t peso, int ruby = 0);
    void sendBag(Client& client);
    void sendItems(Client& client, int category);
    void sendPurse(Client& client);
    // The record of a piece of equipment or of a stack.
    void writeItem(myWriter& out, const Item& item, int language) const;
    int partOf(const Item& item) const;
    // What is seen in a slot: an outfit hides the equipment.
    int partOf(const Hero& hero, size_t slot) const;
    // To himself and to all who see him.
    void showLook(Client& client);

    void sendHero(Client& client);
    void sendSkills(Client& client);
    void sendLook(Client& to, const Hero& hero, bool own);
    // All that is seen of somebody near. `how` he has just come is as for appear(), or 0.
    void introduce(Client& client, const Hero& hero, int how = 0);
    void goTo(Client& client, int map, int from, bool withData = false);
    void writePoints(myWriter& out, const Hero& hero) const;
    void writeParts(myWriter& out, const Hero& hero) const;
    int maxOf(const Hero& hero, const char* points) const;
    // Every attribute once, with what the class, the worn things, training, the clan and the party give.
    std::map<int, int> totalsOf(const Hero& hero) const;
    void say(const Hero& hero, const Data& text);
    static bool sameplace(const Hero& a, const Hero& b) { return a.map == b.map && a.area == b.area; }
    // Everybody else on the same map and in the same area, and those among them who have a client.
    std::vector<const Hero*> around(const Hero& hero) const;
    void forEachWatcher(const Hero& hero, const std::function<void(Client&)>& tell);
    // Somebody comes to his map, takes a step on it, leaves it: out of thin air (1), at the map's side (2) or
    // by ship (3).
    void appear(Hero& hero, int how);
    void stepped(const Hero& hero);
    void vanish(Hero& hero, int how);
    // All clients that have this place before them, and a message for them.
    std::vector<Client*> clientsAt(const Place& place) const;
    void sendToPlace(const Place& place, int opcode, const myWriter& message) const;
    // Who plays the hero of that name; null when nobody does.
    Client* playerOf(const std::string& name) const;

    // Other players, each with errands of his own.
    struct Neighbour {
        const Data* about = nullptr;
        Hero hero;
        size_t errand = 0;
        std::vector<Map::Tile> road;  // still to go
        int rest = 0;                 // steps to let pass
    };

    const int haste;
    const unsigned luck;
    World world;
    Accounts accounts;
    std::list<Client*> clients;
    std::vector<Neighbour> neighbours;

private:
    using Answer = void (Game::*)(Client&, const Request&);
    // Who may ask: anybody, somebody logged in, somebody with a hero in the world; somebody whose client has the hero's
    // map before it; the same, while the hero lives and is on no crossing.
    enum Who { Anybody, LoggedIn, Playing, There, OnHisFeet };
    struct Row {
        Who who;
        Answer answer;
    };
    static const std::map<int, Row> answers;
    bool may(const Client& client, Who who) const;
    bool showExample(Client& client, const Request& request);
    bool scripted(Client& client, const Request& request);

    // GameLogin.cpp: tables, accounts, heroes.
    void versions(Client&, const Request&);
    void data(Client&, const Request&);
    void dataList(Client&, const Request&);
    void login(Client&, const Request&);
    void registerAccount(Client&, const Request&);
    void registerForm(Client&, const Request&);
    void form(Client&, const Request&);
    void createHero(Client&, const Request&);
    void deleteHero(Client&, const Request&);
    void selectHero(Client&, const Request&);
    void settings(Client&, const Request&);
    // GameDownloads.cpp: what clients fetch when they first need it.
    void picturePack(Client&, const Request&);
    void picture(Client&, const Request&);
    void part(Client&, const Request&);
    void templates(Client&, const Request&);
    void effect(Client&, const Request&);
    void ambientEffect(Client&, const Request&);
    void aboutPotion(Client&, const Request&);
    // GamePlay.cpp: heroes on their maps.
    void arrived(Client&, const Request&);
    void nextMap(Client&, const Request&);
    void follow(Client&, const Request&);
    void move(Client&, const Request&);
    void aboutHero(Client&, const Request&);
    void showHero(Client&, const Request&);
    void aboutMonster(Client&, const Request&);
    void whoIsHere(Client&, const Request&);
    void howMany(Client&, const Request&);
    void area(Client&, const Request&);
    void chat(Client&, const Request&);
    // GameCrossings.cpp
    void crossingKey(Client&, const Request&);

    void sendHeroes(Client& client);
    void sendTable(Client& client, int kind);
    // Names are letters and digits; answers with a dialog when one will not do.
    bool isGoodAccount(Client& client, const std::string& name, const std::string& password);
    std::shared_ptr<Hero> newHero(const std::string& name, const Data& kind);
    void makeSamples(const std::string& password);

    void enterWorld(Client& client);
    void sendPeople(Client& client, const Map& map);
    void sendShips(Client& client, const Map& map);
    void sendMonster(Client& client, int index);

    // GameNeighbours.cpp
    void makeNeighbours();
    void updateNeighbour(Neighbour& neighbour);
    void nextErrand(Neighbour& neighbour);
    void accompany(Neighbour& neighbour, const Hero& guide);

    // GameCrossings.cpp: a ship's way to another map, past a few rows of keys.
    void setSail(Client& client, int crossing);
    // The players on the ship of this one; the first of them reads the signs.
    std::vector<Client*> playersAboard(Client& client);
    void beginCrossing(Client& client);
    void sendKeys(Client& client);
    void endCrossing(Client& client, bool well);
    void land(Client& client);
    // Where he gets off: beyond the crossing, or where he came from if he is not through.
    int landingMapOf(Hero& hero) const;
    void turnBack(Client& client);
    // The next scene, unless something else happens before.
    void after(Client& client, int milliseconds, void (Game::*next)(Client&));

    // GameTalk.cpp
    void talk(Client&, const Request&);
    void choose(Client&, const Request&);
    void serve(Client& client, const Data& person);

    void leaveWorld(Client& client);
    // Heroes whose time to leave has come.
    void deleteLeavingHeroes(Account& account);
    // Closes the connection of a client that makes one account, or tries one password, after another.
    bool mayLogIn(Client& client);

    std::vector<std::unique_ptr<Feature>> features;
    Switches today;
    std::set<const Account*> unsaved;
    int stepsUnsaved = 0;
    std::minstd_rand signs{luck};  // the keys of crossings
    int zoomOf(const Client& client) const { return client.zoom ? client.zoom : lastZoom; }
    int lastZoom = 1;  // of the last client that told; pictures are asked for before the login
};

}  // namespace server
