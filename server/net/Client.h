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
    // Does it later, if the connection is still there.
    virtual void later(int milliseconds, std::function<void()> work) = 0;

    int id = 0;
    int language = 0;  // 0 Vietnamese, 1 English: by the port it came to
    int zoom = 0;      // the size of its pictures, once it has told
    std::shared_ptr<Account> account;
    std::shared_ptr<Hero> hero;
    int logins = 0, linesInStep = 0;
    bool playing = false;     // the hero is in the world
    std::set<int> knownMaps;  // these it has kept
    int askedToFollow = 0;    // the map behind an exit that asks first

    // What the menu, the dialog and the form that it was sent last lead to.
    Offers entries, buttons;
    std::function<void(const std::vector<std::string>&)> filledIn;
    // The numbers of that dialog and of that form.
    int askedLast = 0, formLast = 0;

    // A crossing: the keys that its pictures ask for, how many were right, and how many rows of them are done.
    std::vector<int> keys;
    size_t pressed = 0;
    int rowsDone = 0;
    int scene = 0;  // counts what happens on crossings: whatever was to come next is void when something else came
};

}  // namespace server
