// Requests from the first connection to the choice of a hero.
#include <sodium.h>

#include <algorithm>
#include <sstream>
#include <utility>

#include "server/core/Game.h"
#include "server/goods/Goods.h"
#include "server/heroes/Training.h"
#include "server/net/Opcodes.h"
#include "server/society/Clans.h"

namespace server {

namespace {

constexpr int skillTable = 3;  // the "kind" of the data table that holds the hero's skills

// Returns the name under which an account is stored. Players may type it with blanks around it or in capitals.
std::string accountName(const std::string& typed) {
    auto name = Game::tidied(typed);
    for (char& c : name)
        if (c >= 'A' && c <= 'Z') c += 'a' - 'A';
    return name;
}

bool hasRightLength(const std::string& text, const Data& rule) {
    return int(text.size()) >= rule["least"] && int(text.size()) <= rule["most"];
}

bool isName(const std::string& name, const Data& rule) {
    const std::string also = rule.has("also") ? rule["also"].text(0) : "";  // allowed beside letters and digits
    return hasRightLength(name, rule) && std::all_of(name.begin(), name.end(), [&](char c) {
               return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') ||
                      also.find(c) != std::string::npos;
           });
}

// Writes the hero's state. If that is not Normal, the minutes until he is deleted follow.
void writeState(myWriter& out, const Hero& hero) {
    out.writeByte(hero.state);
    if (hero.state != Hero::Normal) out.writeInt(int32_t(std::max<int64_t>(0, (hero.leaves - seconds() + 59) / 60)));
}

}  // namespace

std::string Game::tidied(const std::string& name) {
    std::istringstream words(name);
    std::string tidy;
    for (std::string word; words >> word;) tidy += (tidy.empty() ? "" : " ") + word;
    return tidy;
}

void Game::sendVersions(Client& client, const Request&) {
    // Tests and trials add `faults.versions`, so that clients load all tables and pictures anew.
    const int version = (world.version(client.language) + faults.versions) % 32000;  // fits into two bytes
    myWriter out;
    // The versions of monsters, potions, attributes, an unused table, maps, quest items, another unused table, pictures
    // (number 7), upgrades, and clan potions.
    for (int i = 0; i < 10; i++) out.writeShort(i == 7 ? (world.pictureVersion + faults.versions) % 32000 : version);
    client.send(CHECK_DATA_VERSION, out);
    sendTable(client, 23);  // the pictures of body parts
}

void Game::sendRequestedTable(Client& client, const Request& request) {
    const int kind = int(request.number("kind"));
    if (kind != skillTable) return sendTable(client, kind);
    if (client.hero) sendSkills(client);
}

void Game::sendTable(Client& client, int kind) {
    myWriter out;
    out.writeByte(kind);
    if (!world.writeTable(kind, client.language, out)) return;
    if (world.tableEndsWithVersion(kind)) out.writeShort((world.version(client.language) + faults.versions) % 32000);
    client.send(GET_DATA, out);
}

void Game::sendSkills(Client& client) {
    myWriter skills;
    int n = 0;
    for (const auto& skill : world["skills"]) n += Training::writeSkill(skills, world, client, skill);
    myWriter out;
    out.writeByte(skillTable);
    out.writeByte(n);
    out.write(skills.getData());
    client.send(GET_DATA, out);
}

// Sends a list. Its kind is 1 for items that can be opened many at a time, 2 for monsters that can be caught.
void Game::sendOpenableItemsOrCatchableMonsters(Client& client, const Request& request) {
    const int kind = int(request.number("kind"));
    myWriter out;
    out.writeByte(kind);
    write(out, kind == 1 ? "S quickOpen{S .}" : "S catchable{S .}", world["rules"], client.language);
    client.send(DATA_LIST_SERVER, out);
}

bool Game::acceptLogin(Client& client) {
    constexpr int most = 20;
    if (client.logins >= most) {
        client.close();
        return false;
    }
    client.logins++;
    return true;
}

void Game::deleteDueHeroes(Account& account) {
    // If the clock has been set back, he waits longer. It may be right again tomorrow, and then he would leave too
    // early.
    const auto isDue = [](const auto& hero) { return hero->state == Hero::BeingDeleted && hero->leaves <= seconds(); };
    for (const auto& hero : account.heroes)
        if (isDue(hero))
            for (auto& feature : features) feature->heroDeleted(*hero);
    std::erase_if(account.heroes, isDue);
}

void Game::login(Client& client, const Request& request) {
    if (!acceptLogin(client)) return;
    lastZoom = client.zoom = std::max(1, int(request.number("zoom")));
    const auto name = accountName(request.text("user"));
    const auto index = request.number("index");
    std::shared_ptr<Account> account;
    if (request.number("type") == 1 && name.empty()) {  // the player wants a new quick account
        // The name of a quick account is the only key to it, so nobody must be able to guess it.
        uint8_t secret[10];
        char hex[2 * sizeof secret + 1];
        randombytes_buf(secret, sizeof secret);
        account = accounts.make("quick" + std::string(sodium_bin2hex(hex, sizeof hex, secret, sizeof secret)), "");
        myWriter out;
        out.writeUTF(account->name);
        client.send(FRIST_LOGIN, out);
    } else {
        account = accounts.open(name, request.text("pass"));
        const bool isQuick = request.number("type") == 1;
        if (!account) return showDialog(client, text(client, isQuick ? "noQuickAccount" : "wrongPassword"));
    }

    for (auto* other : clients) {
        if (other == &client || other->account != account) continue;
        myWriter why;
        why.writeUTF(text(*other, "loggedInElsewhere"));
        other->send(DISCONNECT_WHY, why);
        other->send(DONOT_AUTO_RE);  // else the two clients would throw each other out for ever
        leaveWorld(*other);
        other->close();
    }
    leaveWorld(client);
    save();
    client.account = account;
    deleteDueHeroes(*account);
    // After a lost connection `index` tells whom the player had chosen. The client then asks for this hero's skills.
    client.hero = index >= 0 && index < int(account->heroes.size()) ? account->heroes[size_t(index)] : nullptr;
    client.send(LOGIN);
    sendHeroes(client);
    // For trials the server can ask for the player's personal data after each login (--particulars).
    if (faults.personalDataForm == 0) return;
    myWriter form;
    form.writeBoolean(faults.personalDataForm == 1);  // true: the form's fields hold examples
    client.send(REGISTER_NEW, form);
}

void Game::sendHeroes(Client& client) {
    const auto& heroes = client.account->heroes;
    myWriter out;
    out.writeByte(int(heroes.size()));
    for (const auto& hero : heroes) {
        out.writeShort(hero->id);
        out.writeUTF(hero->name);
        out.writeByte(hero->clazz);
        out.writeShort(hero->level);
        out.writeShort(hero->head);
        out.writeShort(hero->hair);
        const auto* clan = feature<Clans>().clanOf(*hero);
        out.writeShort(clan ? clan->icon : -1);
        writeParts(out, *hero);
        writeState(out, *hero);
    }
    client.send(LIST_CHAR, out);
}

const char* Game::problemOf(const std::string& name, const std::string& password) const {
    const auto& rules = world["rules"]["accounts"];
    const bool isBlank = tidied(password).empty();  // clients do not log in with such a password
    return !isName(name, rules["names"])                              ? "badAccountName"
           : isBlank || !hasRightLength(password, rules["passwords"]) ? "badPassword"
           : accounts.has(name)                                       ? "takenAccountName"
                                                                      : nullptr;
}

void Game::registerAccount(Client& client, const Request& request) {
    const auto name = accountName(request.text("name"));
    if (const char* problem = problemOf(name, request.text("pass"))) return showDialog(client, text(client, problem));
    if (!acceptLogin(client)) return;
    accounts.make(name, request.text("pass"));
    myWriter out;
    out.writeByte(0);  // success
    out.writeUTF(text(client, "registered"));
    client.send(REGISTER, out);
}

// Thanks the player for the form with his personal data, which this server neither reads nor stores.
void Game::thankForPersonalData(Client& client, const Request&) { showDialog(client, text(client, "thanks")); }

void Game::receiveForm(Client& client, const Request& request) {
    const auto texts = request.texts("text");
    if (const auto id = request.number("id"); id >= firstQuestion) {  // the form comes from askFor()
        if (!client.onFormFilledIn || id != client.lastForm) return showDialog(client, text(client, "notNow"));
        return std::exchange(client.onFormFilledIn, nullptr)(texts);
    }
    auto& account = *client.account;
    const bool isQuickAccount = account.password.empty();
    if (request.number("id") != nameAndPasswordForm || texts.size() != 2 || !isQuickAccount)
        return showDialog(client, text(client, "thanks"));
    const auto name = accountName(texts[0]);
    if (const char* problem = problemOf(name, texts[1]))
        return ask(client, text(client, problem),
                   {{text(client, "tryAgain"), [this, &client] { askForAccount(client); }}});
    accounts.rename(account, name, texts[1]);
    myWriter out;
    out.writeUTF(name);
    out.writeUTF(texts[1]);
    client.send(UPDATE_CREATE_USER_OK, out);
}

std::shared_ptr<Hero> Game::newHero(const std::string& name, const Data& kind) {
    const auto& rules = world["rules"]["heroes"];
    auto hero = std::make_shared<Hero>();
    hero->name = name;
    hero->clazz = int(kind["id"]);
    hero->head = int(kind["head"]);
    hero->hair = int(kind["hair"]);
    for (size_t slot = 0; slot < hero->worn.size(); slot++)
        hero->worn[slot] = {.kind = int(kind["worn"][int(slot)]), .id = ++hero->lastItem};
    hero->hp = maxOf(*hero, "hp");
    hero->mp = maxOf(*hero, "mp");
    hero->peso = rules["peso"];
    hero->ruby = int(rules["ruby"]);
    for (const auto& row : rules["bag"]) hero->bag.emplace_back(itemFrom(row)).id = ++hero->lastItem;
    hero->map = int(rules["map"]);
    std::tie(hero->x, hero->y) = world.arrival(*world.map(hero->map), -1);  // -1: from no other map
    return hero;
}

void Game::createHero(Client& client, const Request& request) {
    auto& heroes = client.account->heroes;
    const auto& rules = world["rules"]["heroes"];
    const auto name = tidied(request.text("name"));
    const auto* kind = world.find("classes", int(request.number("class")));
    const bool isTaken = accounts.hasHero(name) || std::any_of(neighbours.begin(), neighbours.end(),
                                                               [&](auto& n) { return n.hero.name == name; });
    // Private messages from a hero with a reserved name would look like words of the server, the clan or the party.
    const bool isReserved = std::ranges::count(rules["reserved"].texts(), name) > 0;
    const char* problem = !kind                                 ? "badClass"
                          : !isName(name, rules["names"])       ? "badHeroName"
                          : isTaken || isReserved               ? "takenHeroName"
                          : int(heroes.size()) >= rules["most"] ? "tooManyHeroes"
                                                                : nullptr;
    if (problem) return showDialog(client, text(client, problem));
    heroes.push_back(newHero(name, *kind));
    heroes.back()->id = accounts.newHeroId(*client.account);
    save();
    sendHeroes(client);
}

// Makes four accounts for trying out the list of heroes. They have 0 to 3 heroes. Of the last account's three heroes,
// one is being deleted and one is locked.
void Game::makeSampleAccounts(const std::string& password) {
    for (int count = 0; count <= 3; count++) {
        const auto name = "sample" + std::to_string(count);
        if (accounts.has(name)) continue;
        auto account = accounts.make(name, password);
        for (int i = 0; i < count; i++) {
            auto hero =
                newHero("Sample" + std::to_string(count) + std::to_string(i), world["classes"][(count + i) % 5]);
            hero->id = accounts.newHeroId(*account);
            hero->level = 1 + 7 * i;
            hero->numbers["training.selfTaught"] = 1;       // he needs no teacher
            hero->settings["4"] = "ffff";                   // he has finished the tutorial
            hero->state = count == 3 ? i : Hero::Normal;    // 0: Normal, 1: BeingDeleted, 2: Locked
            hero->leaves = seconds() + int64_t(2880) * 60;  // in two days
            account->heroes.push_back(hero);
        }
        accounts.save(*account);
    }
}

// Begins to delete a hero, or keeps him after all. The client waits for a dialog, so every answer ends with one.
void Game::deleteHero(Client& client, const Request& request) {
    for (auto& hero : client.account->heroes) {
        if (hero->id != request.number("id") || hero->state == Hero::Locked) continue;
        const bool leaves = request.number("type") == 0;
        hero->state = leaves ? Hero::BeingDeleted : Hero::Normal;
        hero->leaves = leaves ? seconds() + world["rules"]["heroes"]["minutesToLeave"] * 60 : 0;
        save();
        myWriter out;
        out.writeShort(hero->id);
        writeState(out, *hero);
        client.send(DEL_CHAR, out);
        return showDialog(client, text(client, leaves ? "heroLeaves" : "heroStays"));
    }
    showDialog(client, text(client, "notNow"));
}

void Game::selectHero(Client& client, const Request& request) {
    if (client.playing) return;  // a client may send its choice twice
    for (const auto& hero : client.account->heroes) {
        if (hero->id != request.number("id")) continue;
        if (hero->state != Hero::Normal) return showDialog(client, text(client, "heroLocked"));
        client.hero = hero;
        client.playing = true;
        return enterWorld(client);
    }
    showDialog(client, text(client, "noHero"));
}

// Stores or returns a hero's hot keys and other settings, in bytes that only clients understand.
void Game::storeOrSendSettings(Client& client, const Request& request) {
    if (!client.hero) return;
    const int slot = int(request.number("id"));
    if (slot < 0 || slot > 10) return;
    auto& kept = client.hero->settings;
    const auto key = std::to_string(slot);
    if (request.number("type") == 1) {  // 1: store
        const auto data = request.text("data");
        std::string hex(2 * data.size() + 1, '\0');
        sodium_bin2hex(hex.data(), hex.size(), reinterpret_cast<const uint8_t*>(data.data()), data.size());
        hex.pop_back();
        kept[key] = hex;
        return save();
    }
    const auto hex = kept.count(key) ? kept[key] : "";
    Bytes data(hex.size() / 2);
    if (!data.empty())
        sodium_hex2bin(reinterpret_cast<uint8_t*>(data.data()), data.size(), hex.data(), hex.size(), nullptr, nullptr,
                       nullptr);
    myWriter out;
    out.writeByte(slot);
    out.writeShort(int(data.size()));
    out.write(data);
    client.send(SAVE_RMS, out);
}

}  // namespace server
