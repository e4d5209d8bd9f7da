// Which function answers which request, the fixed answers from the world's files, and the steps of the world.
#include "server/core/Game.h"

#include <cstdlib>
#include <iostream>
#include <sstream>

#include "server/goods/Goods.h"
#include "server/net/Opcodes.h"

namespace server {

// Throws if a stored hero has something that the world's files lack, such as his class or one of his items.
static void check(const World& world, const Hero& hero) {
    const auto require = [&](bool isKnown, const std::string& what, int id) {
        if (!isKnown) throw std::runtime_error("unknown " + what + " " + std::to_string(id));
    };
    require(world.find("classes", hero.clazz), "class", hero.clazz);
    if (hero.worn.size() != Hero().worn.size()) throw std::runtime_error("\"worn\" has another length");
    for (const auto& item : hero.worn) require(!item || world.find("equipment", item.kind), "equipment", item.kind);
    for (const auto* items : {&hero.bag, &hero.chest, &hero.stall})
        for (const auto& item : *items)
            require(item.category == Item::QuestItem || kindOf(world, item),
                    "thing of category " + std::to_string(item.category) + " and kind", item.kind);
    for (const auto& item : hero.stall)
        for (const char* mark : {"offerState", "offerEnds", "offerPrice"})
            if (!item.marks.contains(mark)) throw std::runtime_error(std::string("an offer without \"") + mark + "\"");
    const auto listed = [&](const char* name) {
        const auto list = hero.lists.find(name);
        return list == hero.lists.end() ? std::vector<int>() : list->second;
    };
    for (const int pet : listed("pets")) require(world.find("pets", pet), "pet", pet);
    // "journey" holds the stone that the hero has set at each stop of the long journey, or -1 for none.
    for (const int stone : listed("journey")) require(stone < 0 || world.find("potions", stone), "stone", stone);
}

Game::Game(const Options& options)
    : worldSpeed(options.worldSpeed),
      seed(options.seed),
      world(options.world, options.pictures),
      accounts(options.data, [this](const Hero& hero) { check(world, hero); }) {
    if (options.neighbours) makeNeighbours();
    features = makeFeatures(*this);
    for (const auto& [_, account] : accounts.byName()) deleteDueHeroes(*account);
    if (!options.samplePassword.empty()) makeSampleAccounts(options.samplePassword);
}

const std::map<int, Game::Row> Game::answers = {
    {CHECK_DATA_VERSION, {Anybody, &Game::sendVersions}},
    {GET_DATA, {Anybody, &Game::sendRequestedTable}},
    {DATA_LIST_SERVER, {Anybody, &Game::sendOpenableItemsOrCatchableMonsters}},
    {LOGIN, {Anybody, &Game::login}},
    {REGISTER, {Anybody, &Game::registerAccount}},
    {REGISTER_NEW, {Anybody, &Game::thankForPersonalData}},
    {INPUT_SERVER, {LoggedIn, &Game::receiveForm}},
    {CREATE_CHAR, {LoggedIn, &Game::createHero}},
    {DEL_CHAR, {LoggedIn, &Game::deleteHero}},
    {SELECT_CHAR, {LoggedIn, &Game::selectHero}},
    {SAVE_RMS, {LoggedIn, &Game::storeOrSendSettings}},

    {REQUEST_IMAGE_ANDROID, {Anybody, &Game::sendPicturePack}},
    {LOAD_IMAGE, {Anybody, &Game::sendPicture}},
    {GET_DATA_PART, {Anybody, &Game::sendBodyPart}},
    {CMD_GET_TEMPLATE, {Anybody, &Game::sendTemplate}},
    {GET_BYTE_DATA_EFF, {Anybody, &Game::sendEffect}},
    {EFF_AUTO, {Anybody, &Game::sendAmbientEffect}},
    {GET_DATA_INFO_POTION, {Anybody, &Game::describePotion}},

    {CHANGE_MAP, {Playing, &Game::mapLoaded}},
    {NEXT_MAP, {Playing, &Game::resendMap}},
    {OK_CHANGE_MAP_LINK, {FreeToAct, &Game::acceptExit}},
    {STRAIT, {Playing, &Game::checkCrossingKey}},
    {OBJ_MOVE, {OnMap, &Game::move}},
    {CHAR_INFO, {OnMap, &Game::introduceHero}},
    {SHOW_PLAYER_INFO, {Playing, &Game::showHero}},
    {MONSTER_INFO, {OnMap, &Game::sendRequestedMonster}},
    {CHECK_PLAYER_IN_MAP, {OnMap, &Game::reportWhoIsGone}},
    {NUM_PLAYER_MAP, {Playing, &Game::sendPlayerCount}},
    {STATUS_AREA, {Playing, &Game::changeArea}},
    {CHAT_POPUP, {Playing, &Game::chat}},
    {SHOP_NPC, {FreeToAct, &Game::talk}},
    {DYNAMIC_MENU, {Playing, &Game::choose}},
    {DIALOG_SERVER, {Playing, &Game::choose}},
};

void Game::handle(Client& client, const Request& request, const Faults& faults) {
    this->faults = faults;
    if (client.playing) {
        if (showExample(client, request)) return;
        for (auto& feature : features)
            if (feature->answer(client, request)) return;
        if (sendFixedAnswer(client, request)) return;
    }
    const auto found = answers.find(request.opcode);
    if (found == answers.end()) return;
    const auto& [who, answer] = found->second;
    if (may(client, who)) (this->*answer)(client, request);
}

// The server puts a hero on his next map at once, while his client may still show the old one. So requests such as a
// step or a talk are refused until the client has loaded the new map.
bool Game::may(const Client& client, Who who) const {
    if (who == Anybody || who == LoggedIn) return who == Anybody || client.account;
    if (who == Playing || !client.playing) return client.playing;
    const auto& hero = *client.hero;
    return hero.arrived && (who == OnMap || (hero.hp > 0 && !world.map(hero.map)->isCrossing()));
}

// When a player says "show" and the name of a message, sends him the examples of that message, or only the example
// whose number he adds.
bool Game::showExample(Client& client, const Request& request) {
    std::istringstream words(request.opcode == CHAT_POPUP ? request.text("text") : "");
    std::string word, name;
    int number = 0;
    words >> word >> name >> number >> std::ws;
    if (const auto* examples = word == "show" && words.eof() ? world["messages"].find(name) : nullptr) {
        // These two are not sent: they name an account, which the client may store in place of the player's own.
        const int opcode = int((*examples)[0][0]);
        if (opcode == FRIST_LOGIN || opcode == UPDATE_CREATE_USER_OK) return true;
        for (int i = 0; i < examples->size(); i++)
            if (number == 0 || number == i + 1) sendFromData(client, request, (*examples)[i]);
        return true;
    }
    return false;
}

// Only numbers make a word of the chat a command: "sky 12" is one, "sky is blue" is not.
static bool isWordWithNumbers(const std::string& line) {
    const auto blank = line.find(' ');
    return line.find_first_of("0123456789", blank) != line.npos &&
           line.find_first_not_of("-0123456789 ", blank) == line.npos;
}

// Sends the fixed answer to a request that has one in answers.json or answers-events.json.
bool Game::sendFixedAnswer(Client& client, const Request& request) {
    if (request.opcode == CHAT_POPUP && !isWordWithNumbers(request.text("text"))) return false;
    const auto line = request.line();  // such as "CLAN_FIGHT action=2"
    const auto& all = world["answers"].list();
    // The search goes backwards: the answer "CLAN_FIGHT action=2" stands after "CLAN_FIGHT", but must be tried first.
    for (auto answer = all.rbegin(); answer != all.rend(); ++answer) {
        if (!line.starts_with(answer->name)) continue;
        for (const auto& message : *answer) sendFromData(client, request, message);
        return true;
    }
    return false;
}

void Game::sendFromData(Client& client, const Request& request, const Data& message) {
    const auto& hero = *client.hero;
    const auto* map = world.map(hero.map);
    // The numbers for which "$me", "$x" and the like stand in the message.
    const std::map<std::string, int64_t> known = {{"me", hero.id},
                                                  {"x", hero.x},
                                                  {"y", hero.y},
                                                  {"area", hero.area},
                                                  {"hp", hero.hp},
                                                  {"mp", hero.mp},
                                                  {"ground", map->heightBelowHorizon},
                                                  {"map", hero.map},
                                                  {"maxHp", maxOf(hero, "hp")},
                                                  {"maxMp", maxOf(hero, "mp")}};
    const auto value = [&](const std::string& name) -> int64_t {
        if (const auto found = known.find(name); found != known.end()) return found->second;
        if (!std::isdigit(name[0])) return request.number(name);
        std::istringstream words(request.text("text"));  // "$1" is the number after the first word of the chat line
        std::string word;
        for (int n = name[0] - '0'; n >= 0; n--) {
            word.clear();
            words >> word;
        }
        return std::atoi(word.c_str());
    };
    myWriter out;
    constexpr int firstField = 2;  // after the opcode and the layout
    write(out, message[1].text(0), message.withVariablesReplaced(value), client.language, firstField);
    client.send(int(message[0]), out);
}

void Game::disconnected(Client& client) {
    clients.remove(&client);
    leaveWorld(client);
    save(client.account.get());
}

void Game::leaveWorld(Client& client) {
    if (!client.playing) return;
    for (auto& feature : features) feature->leftWorld(client);
    vanish(*client.hero, ByTeleport);
    client.playing = false;
    // The account's next hero must not choose from what was offered to this one.
    client.entries.clear();
    client.buttons.clear();
    client.onFormFilledIn = nullptr;
}

void Game::save(const Account* also) {
    stepsUnsaved = 0;
    const auto succeeds = [](const auto& write) {
        try {
            write();
            return true;
        } catch (const std::exception& e) {
            std::cerr << "server: " + std::string(e.what()) + "\n";
            return false;
        }
    };
    unsaved.insert(also);
    for (const auto* client : clients) unsaved.insert(client->account.get());
    unsaved.erase(nullptr);
    std::erase_if(unsaved, [&](auto* account) { return succeeds([&] { accounts.save(*account); }); });
    for (const auto& feature : features) succeeds([&] { feature->save(); });
}

void Game::step() {
    if (++stepsUnsaved >= stepsBetweenSaves) save();
    for (auto* client : clients) client->chatLinesInStep = 0;
    for (auto& neighbour : neighbours) updateNeighbour(neighbour);
    for (auto& feature : features) feature->step();
}

void Game::monsterBeaten(Client& client, const Data& monster) {
    for (auto& feature : features) feature->monsterBeaten(client, monster);
}

Client* Game::playerOf(const std::string& name) const {
    for (auto* client : clients)
        if (client->playing && client->hero->name == name) return client;
    return nullptr;
}

// Returns the notice for players who cannot connect: in English at the first path, in Vietnamese at the others.
std::string Game::notice(const std::string& path) const {
    if (path == "/service/thongbao.txt") return world.text("notice", 1);
    if (path == "/services/sk/t.txt" || path == "/services/sk/t2.txt") return world.text("notice", 0);
    return "";
}

}  // namespace server
