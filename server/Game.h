#pragma once
#include <functional>
#include <list>

#include "server/Accounts.h"
#include "server/Client.h"
#include "server/Server.h"
#include "server/World.h"

namespace server {

// What the server answers. One thread runs all of it.
class Game {
public:
    static constexpr int accountForm = 1;  // makes a quick account a named one

    explicit Game(const Options& options);

    void handle(Client& client, const Request& request, const Switches& today);
    void joined(Client& client) { clients.push_back(&client); }
    void gone(Client& client);
    std::string notice(const std::string& path) const;

private:
    using Answer = void (Game::*)(Client&, const Request&);
    // Who may ask: anybody, somebody logged in, somebody with a hero in the world.
    enum Who { Anybody, LoggedIn, Playing };
    struct Row {
        Who who;
        Answer answer;
    };
    static const std::map<std::string, Row> answers;

    // Login.cpp: tables, accounts, heroes.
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
    // Downloads.cpp: what clients fetch when they first need it.
    void picturePack(Client&, const Request&);
    void picture(Client&, const Request&);
    void part(Client&, const Request&);
    void templates(Client&, const Request&);
    void effect(Client&, const Request&);
    void ambientEffect(Client&, const Request&);
    void aboutPotion(Client&, const Request&);
    // Play.cpp: the world.
    void arrived(Client&, const Request&);
    void nextMap(Client&, const Request&);
    void move(Client&, const Request&);
    void aboutHero(Client&, const Request&);
    void aboutMonster(Client&, const Request&);
    void whoIsHere(Client&, const Request&);
    void howMany(Client&, const Request&);
    void area(Client&, const Request&);
    void chat(Client&, const Request&);
    void talk(Client&, const Request&);

    void sendHeroes(Client& client);
    void sendSkills(Client& client);
    void sendTable(Client& client, int kind);
    // Names are letters and digits; answers with a dialog when one will not do.
    bool isGoodAccount(Client& client, const std::string& name, const std::string& password);

    void enterWorld(Client& client);
    void sendHero(Client& client);
    void sendBag(Client& client);
    void sendLook(Client& to, const Hero& hero, bool own);
    void goTo(Client& client, int map, int from, bool withData = false);
    void leaveMap(Client& client, int kind);
    void sendMonster(Client& client, int index);
    void writePoints(myWriter& out, const Hero& hero) const;
    json partsOf(const Hero& hero) const;
    // Everybody else on the same map and in the same area.
    void others(const Client& client, const std::function<void(Client&)>& tell);
    int maxOf(const Hero& hero, const char* points) const;

    void dialog(Client& client, const std::string& text);
    std::string text(const Client& client, const std::string& name) const { return world.text(name, client.language); }

    World world;
    Accounts accounts;
    std::list<Client*> clients;
    Switches today;
    int zoomOf(const Client& client) const { return client.zoom ? client.zoom : lastZoom; }
    int lastZoom = 1;  // of the last client that told; pictures are asked for before the login
};

}  // namespace server
