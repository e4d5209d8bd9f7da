/*
 * Finds the answer to each request and does the parting when a client goes. handle looks the
 * request's name up in the answers table, checks how far the client has come, and calls the method
 * in that row on the same Game. What the answers share, such as the world, the accounts and the
 * list of clients, lives in this one object. gone is the other end: it takes the client out of
 * that list and saves its account.
 */
#include "server/Game.h"

#include <algorithm>

#include "server/Opcodes.h"

namespace server {

Game::Game(const Options& options) : world(options.world, options.pictures), accounts(options.data) {}

// An answer relies on its row: those under Playing use client.hero without a check of their own.
const std::map<std::string, Game::Row> Game::answers = {
    {"CHECK_DATA_VERSION", {Anybody, &Game::versions}},
    {"GET_DATA", {Anybody, &Game::data}},
    {"DATA_LIST_SERVER", {Anybody, &Game::dataList}},
    {"LOGIN", {Anybody, &Game::login}},
    {"REGISTER", {Anybody, &Game::registerAccount}},
    {"REGISTER_NEW", {Anybody, &Game::registerForm}},
    {"INPUT_SERVER", {LoggedIn, &Game::form}},
    {"CREATE_CHAR", {LoggedIn, &Game::createHero}},
    {"DEL_CHAR", {LoggedIn, &Game::deleteHero}},
    {"SELECT_CHAR", {LoggedIn, &Game::selectHero}},
    {"SAVE_RMS", {LoggedIn, &Game::settings}},

    {"REQUEST_IMAGE_ANDROID", {Anybody, &Game::picturePack}},
    {"LOAD_IMAGE", {Anybody, &Game::picture}},
    {"GET_DATA_PART", {Anybody, &Game::part}},
    {"CMD_GET_TEMPLATE", {Anybody, &Game::templates}},
    {"GET_BYTE_DATA_EFF", {Anybody, &Game::effect}},
    {"EFF_AUTO", {Anybody, &Game::ambientEffect}},
    {"GET_DATA_INFO_POTION", {Anybody, &Game::aboutPotion}},

    {"CHANGE_MAP", {Playing, &Game::arrived}},
    {"NEXT_MAP", {Playing, &Game::nextMap}},
    {"OBJ_MOVE", {Playing, &Game::move}},
    {"CHAR_INFO", {Playing, &Game::aboutHero}},
    {"MONSTER_INFO", {Playing, &Game::aboutMonster}},
    {"CHECK_PLAYER_IN_MAP", {Playing, &Game::whoIsHere}},
    {"NUM_PLAYER_MAP", {Playing, &Game::howMany}},
    {"STATUS_AREA", {Playing, &Game::area}},
    {"CHAT_POPUP", {Playing, &Game::chat}},
    {"SHOP_NPC", {Playing, &Game::talk}},
};

void Game::handle(Client& client, const Request& request, const Switches& switches) {
    const auto found = answers.find(request.name);
    // A name without a row is dropped without a word to the client.
    if (found == answers.end()) return;
    const auto& [who, answer] = found->second;
    if (who != Anybody && !client.account) return;
    if (who == Playing && !client.playing) return;
    // Set before the call, so the answer sees the switches of this very request.
    today = switches;
    (this->*answer)(client, request);
}

void Game::gone(Client& client) {
    // First off the list, then off the map; the account is saved last, after the hero has left.
    clients.remove(&client);
    if (client.playing) leaveMap(client, 1);
    if (client.account) accounts.save(*client.account);
}

// What a player reads who waits long for a connection. Vietnamese clients ask for t.txt or t2.txt.
std::string Game::notice(const std::string& path) const {
    if (path == "/service/thongbao.txt") return world.text("notice", 1);
    if (path == "/services/sk/t.txt" || path == "/services/sk/t2.txt") return world.text("notice", 0);
    return "";
}

void Game::dialog(Client& client, const std::string& text) {
    myWriter out;
    out.writeShort(0);  // nobody asks for the answer
    out.writeByte(0);   // with a close button
    out.writeUTF("");
    out.writeUTF(text);
    out.writeByte(0);
    client.send(DIALOG_SERVER, out);
}

}  // namespace server
