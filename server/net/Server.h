#pragma once
#include <map>
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "platform/myWriter.h"
#include "server/net/Requests.h"

namespace server {

struct Hero;

struct Options {
    int port = 0;                        // 0: any two free ports; else this port and the next
    std::string data;                    // folder of accounts, heroes and settings; empty: nothing is stored
    std::string world = "server/world";  // folder of the files that describe the world
    std::string pictures = "build/res";  // the resource store, for pictures by number
    bool verbose = false;                // print every request, field by field
    bool neighbours = false;             // the server itself plays a few other players
    std::string samples;                 // password of the accounts sample0 to sample3, which have 0 to 3 heroes
    int haste = 1;                       // how many times faster the world's time goes
    unsigned seed = 1;                   // the same number brings the same hits, misses and loot
    bool isStepped = false;              // no thread and no clock of its own: it works only in Server::step
};

// Faults of the network and the server, for tests and trials. They begin with the next connection or message.
struct Faults {
    int delay = 0;                 // everything sent and read comes that many milliseconds late, in order
    int keyLate = 0;               // the session key comes that many milliseconds late
    bool keyEmpty = false;         // the session key has not a single byte
    int closeAfter = -1;           // a connection ends so many milliseconds after it was opened; 0: at once
    std::set<int> cut;             // opcodes: the next such message ends half-way, and the connection with it
    std::set<int> silent;          // opcodes: such requests are never answered
    std::set<int> silentPictures;  // numbers: these pictures never come
    int particulars = 0;           // each login brings a form for personal data, with examples in it (1) or empty (2)
    int versions = 0;              // added to the versions of data tables and pictures, so that clients load all anew
};

// An example of a message that the server may send, for tests of the client's readers.
struct Example {
    std::string name;
    int opcode = 0;
    Bytes payload;
};
// Returns all examples of messages.json. `values` has the numbers for "$me", "$x" and their like; what it lacks is 1.
std::vector<Example> examples(const std::string& world = "server/world", const std::map<std::string, int>& values = {});

// The game server of this machine, on 127.0.0.1. A port serves everything: the game, the pack of start-up pictures, and
// the notices over HTTP. There are two ports, as clients do not say which language they want. The server has a thread
// of its own; every operation may be called from any thread. A stepped server is used only by the thread that steps it.
class Server {
public:
    explicit Server(Options options = {});  // throws when the port is taken or the world cannot be read
    ~Server();

    int port(int language = 0) const;  // 0: texts in Vietnamese, 1: in English
    void stop();
    void set(const Faults& faults);
    // For stepped servers only: answers what has come, lets that much time pass, and sends what is due.
    void step(int milliseconds);
    // For stepped servers only: returns the hero of that name; null when nobody plays him.
    Hero* hero(const std::string& name) const;
    // For stepped servers only: takes that hero to another map, where he stands at the same x and y.
    void bring(const std::string& name, int map);
    // For stepped servers only: returns how many bytes wait because clients have not read the earlier bytes. When these
    // are read, step(0) sends the next.
    size_t unsent() const;

    // Returns the latest requests of clients, the oldest first: all of them, or those with one opcode. The server
    // remembers some megabytes of requests.
    std::vector<Request> requests() const;
    std::vector<Request> requests(int opcode) const;
    // Sends a message to every client, or to one connection (1 is the server's first).
    void push(int opcode, const myWriter& message, int connection = 0);
    // Ends every connection, or only that one.
    void disconnect(int connection = 0);

private:
    class Impl;
    std::unique_ptr<Impl> impl;
};

}  // namespace server
