#pragma once
#include <functional>
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "platform/myWriter.h"

namespace server {

struct Hero;
struct Account;

// Something to choose, in a menu or a dialog.
struct Offer {
    std::string caption;
    std::function<void()> chosen;
};
using Offers = std::vector<Offer>;

// One connection as the game sees it.
class Client {
public:
    virtual ~Client() = default;
    virtual void send(int opcode, const myWriter& message = {}) = 0;
    // Ends the connection when everything sent so far has left.
    virtual void close() = 0;
    // Calls `work` after that time, if the connection is still there.
    virtual void later(int milliseconds, std::function<void()> work) = 0;

    int id = 0;
    int language = 0;  // 0 Vietnamese, 1 English, by the port to which it has connected
    int zoom = 0;      // the size of its pictures, 1 to 4; 0 until the client has told it
    std::shared_ptr<Account> account;
    std::shared_ptr<Hero> hero;
    int logins = 0;           // how many times it has logged in, tried to, or made an account
    int linesInStep = 0;      // how many chat lines the player has sent since the last Game::step
    bool playing = false;     // the hero is in the world
    std::set<int> knownMaps;  // the maps whose data the client has kept
    int exitOffered = 0;      // the map to which the player has been asked whether he wants to go; 0: none

    // What the player can choose from the last menu (`entries`) and the last dialog (`buttons`), and what is called
    // with the texts that he fills into the last form.
    Offers entries, buttons;
    std::function<void(const std::vector<std::string>&)> filledIn;
    // The numbers of that last dialog and that last form.
    int askedLast = 0, formLast = 0;

    // On a crossing: the row of keys that the player has to press, how many of these he has pressed, and how many rows
    // he has finished.
    std::vector<int> keys;
    size_t pressed = 0;
    int rowsDone = 0;
    // Grows when the hero changes his map and with each call of Game::after. Delayed work is dropped when this number
    // has changed meanwhile.
    int sceneNumber = 0;
};

}  // namespace server
