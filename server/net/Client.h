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

// An entry of a menu or a button of a dialog, and what happens when the player chooses it.
struct MenuEntry {
    std::string caption;
    std::function<void()> onChosen;
};
using MenuEntries = std::vector<MenuEntry>;

// A connection to one player's game.
class Client {
public:
    virtual ~Client() = default;
    virtual void send(int opcode, const myWriter& message = {}) = 0;
    // Ends the connection as soon as everything sent so far has left.
    virtual void close() = 0;
    // Calls `work` after that time, unless the connection has ended by then.
    virtual void later(int milliseconds, std::function<void()> work) = 0;

    int id = 0;
    int language = 0;  // 0 Vietnamese, 1 English; each language has a port of its own
    int zoom = 0;      // the size of the client's pictures, 1 to 4; 0: not known yet
    std::shared_ptr<Account> account;
    std::shared_ptr<Hero> hero;
    int logins = 0;           // how many logins and new accounts the client has asked for
    int chatLinesInStep = 0;  // how many chat lines the player has sent since the last Game::step
    bool playing = false;     // the hero is in the world
    std::set<int> knownMaps;  // the maps whose data the server has sent to the client
    int mapOffered = 0;       // the map to which the hero goes when the client sends OK_CHANGE_MAP_LINK; 0: none

    // The last menu, dialog and form that the server has sent:
    MenuEntries entries, buttons;  // the entries of the menu and the buttons of the dialog
    std::function<void(const std::vector<std::string>&)> onFormFilledIn;  // called with the texts of the form
    int lastMenu = 0, lastDialog = 0, lastForm = 0;                       // their numbers

    // On a crossing:
    std::vector<int> keys;  // the row of keys that the player has to press now
    size_t pressed = 0;     // how many keys of this row he has pressed
    int rowsDone = 0;       // how many rows he has finished

    // When this number changes, the work that Game::after and Fights have delayed for this client is cancelled.
    int cancellations = 0;
};

}  // namespace server
