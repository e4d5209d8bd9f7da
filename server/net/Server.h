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
    int port = 0;                        // this port and the next one; 0: any two free ports
    std::string data;                    // folder of accounts, heroes and settings; empty: nothing is stored
    std::string world = "server/world";  // folder of the files that describe the world
    std::string pictures = "build/res";  // folder of the pictures that the server sends
    bool verbose = false;                // print every request, field by field
    bool neighbours = false;             // the server itself plays a few other players
    std::string samplePassword;          // if set, the accounts sample0 to sample3 are made with this password
    int worldSpeed = 1;                  // how many times faster the world's time goes
    unsigned seed = 1;                   // the same number brings the same hits, misses and loot
    bool isStepped = false;              // for tests: the server works only inside Server::step
};

// Faults of the network and the server, for tests and trials. They concern connections and messages from now on.
struct Faults {
    int delay = 0;                 // each request and each message of the server comes so many milliseconds late
    int keyLate = 0;               // the session key comes so many milliseconds late
    bool keyEmpty = false;         // the session key is empty
    int closeAfter = -1;           // how many milliseconds after its start a connection ends; -1: not by itself
    std::set<int> cut;             // opcodes: the next message with this opcode breaks off, and its connection ends
    std::set<int> silent;          // opcodes: requests with them are never answered
    std::set<int> silentPictures;  // the numbers of pictures that are never sent
    int personalDataForm = 0;      // shown after each login; 0: none, 1: with examples in its fields, 2: empty
    int versions = 0;              // added to the versions of data tables and pictures, so that clients load all anew
};

// An example of a message that the server may send, for tests of the client's readers.
struct Example {
    std::string name;
    int opcode = 0;
    Bytes payload;
};
// Returns all examples of messages.json. They have variables, such as "$me": its value is `values["me"]`, or 1 if
// `values` has no "me".
std::vector<Example> examples(const std::string& world = "server/world", const std::map<std::string, int>& values = {});

// The game server of this machine, on 127.0.0.1. It has a port for each language, as clients do not say which one they
// want. Each port serves the game, the pack of start-up pictures, and the notices over HTTP. The server has a thread of
// its own, and any thread may call it. A stepped server (Options::isStepped) has none: only the thread that calls
// `step` may use it.
class Server {
public:
    explicit Server(Options options = {});  // throws when it cannot start, such as when the port is taken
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
    // For stepped servers only: returns how many bytes are still being sent to clients.
    size_t unsentBytes() const;

    // Return the latest requests of clients, the oldest first: all of them, or those with one opcode.
    std::vector<Request> requests() const;
    std::vector<Request> requests(int opcode) const;
    // `connection` is the number of one connection, counted from 1; 0 stands for all.
    void push(int opcode, const myWriter& message, int connection = 0);
    void disconnect(int connection = 0);

private:
    class Impl;
    std::unique_ptr<Impl> impl;
};

}  // namespace server
