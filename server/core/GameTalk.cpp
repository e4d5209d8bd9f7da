// People and their menus, and questions that the server asks the player.
#include <sstream>
#include <utility>

#include "server/core/Game.h"
#include "server/net/Opcodes.h"

namespace server {

namespace {

// Returns the number of the next question; `last` is the number of the question before. If that question is still open,
// the next one gets another number, so that a late answer to the old question is not taken for an answer to the new.
int numberAfter(int last, bool isOpen) {
    constexpr int highestNumber = 127;  // the highest that fits into the byte for a menu
    return isOpen && last < highestNumber ? last + 1 : Game::firstQuestion;
}

}  // namespace

void Game::showDialog(Client& client, const std::string& text) {
    myWriter out;
    out.writeShort(0);  // no answer is expected
    out.writeByte(0);   // with a close button
    out.writeUTF("");
    out.writeUTF(text);
    out.writeByte(0);
    client.send(DIALOG_SERVER, out);
}

void Game::showOwnBubble(Client& client, const char* name) {
    myWriter out;
    out.writeShort(client.hero->id);
    out.writeByte(heroCategory);
    out.writeUTF(text(client, name));
    client.send(CHAT_POPUP, out);
}

void Game::ask(Client& client, const std::string& text, MenuEntries buttons) {
    client.lastDialog = numberAfter(client.lastDialog, !client.buttons.empty());
    myWriter out;
    out.writeShort(client.lastDialog);
    out.writeByte(0);  // with a close button
    out.writeUTF("");
    out.writeUTF(text);
    out.writeByte(int(buttons.size()));
    for (size_t i = 0; i < buttons.size(); i++) {
        out.writeUTF(buttons[i].caption);
        out.writeByte(int(i));
        out.writeByte(-1);  // no picture
    }
    client.buttons = std::move(buttons);
    client.send(DIALOG_SERVER, out);
}

void Game::menu(Client& client, int person, const std::string& title, MenuEntries entries) {
    client.lastMenu = numberAfter(client.lastMenu, !client.entries.empty());
    myWriter out;
    out.writeByte(0);  // a plain list
    out.writeShort(person);
    out.writeByte(client.lastMenu);
    out.writeUTF(title);
    out.writeByte(int(entries.size()));
    for (const auto& entry : entries) out.writeUTF(entry.caption);
    client.entries = std::move(entries);
    client.send(DYNAMIC_MENU, out);
}

void Game::askFor(Client& client, const std::string& title, const std::vector<std::string>& fields,
                  std::function<void(const std::vector<std::string>&)> onFormFilledIn) {
    client.lastForm = numberAfter(client.lastForm, bool(client.onFormFilledIn));
    myWriter out;
    out.writeShort(client.lastForm);
    out.writeUTF(title);
    out.writeByte(int(fields.size()));
    for (const auto& field : fields) out.writeUTF(field);
    client.onFormFilledIn = std::move(onFormFilledIn);
    client.send(INPUT_SERVER, out);
}

int Game::numberIn(const std::vector<std::string>& answers) {
    std::istringstream field(answers.empty() ? "" : answers[0]);
    int number = 0;
    return field >> number && (field >> std::ws).eof() ? number : 0;
}

// The player has chosen an entry of a menu or pressed a button of a dialog. Each question is answered only once.
void Game::choose(Client& client, const Request& request) {
    const bool isMenu = request.opcode == DYNAMIC_MENU;
    if (request.number(isMenu ? "menu" : "id") != (isMenu ? client.lastMenu : client.lastDialog)) return;
    const auto entries = std::exchange(isMenu ? client.entries : client.buttons, {});
    const auto index = size_t(request.number(isMenu ? "index" : "value"));
    if (index < entries.size() && entries[index].onChosen) entries[index].onChosen();
}

// The player talks to a person. A person who has only one thing to offer does it at once; the others show a menu.
void Game::talk(Client& client, const Request& request) {
    for (const auto& resident : world.map(client.hero->map)->people) {
        const auto& person = *resident.about;
        if (person["id"] != request.number("npc")) continue;
        MenuEntries entries;
        for (auto& feature : features) feature->fillMenu(client, person, entries);
        if (person.has("does") || person.has("sails") || person.has("says"))
            entries.push_back(
                {person["talk"].text(client.language), [this, &client, &person] { letPersonAct(client, person); }});
        if (entries.size() == 1) return entries[0].onChosen();
        if (entries.size() > 1)
            menu(client, int(person["id"]), person["name"].text(client.language), std::move(entries));
        return;
    }
}

void Game::askForAccount(Client& client) {
    myWriter out;
    out.writeShort(nameAndPasswordForm);
    out.writeUTF(text(client, "accountForm"));
    out.writeByte(2);
    out.writeUTF(text(client, "accountName"));
    out.writeUTF(text(client, "password"));
    client.send(INPUT_PASSWORD, out);
}

void Game::letPersonAct(Client& client, const Data& person) {
    const auto does = person.has("does") ? person["does"].text(0) : "";
    myWriter out;
    if (does == "areas") {
        const int areas = int(world["rules"]["areas"]);
        out.writeByte(areas);
        for (int i = 0; i < areas; i++) out.writeByte(0);
        return client.send(STATUS_AREA, out);
    }
    if (does == "account" && client.account->password.empty()) return askForAccount(client);
    if (person.has("sails")) {
        if (may(client, FreeToAct)) setSail(client, int(person["sails"]));
        return;
    }
    // A backspace separates the pages.
    std::string pages;
    if (!person.has("says")) return;
    for (const auto& page : person["says"]) pages += (pages.empty() ? "" : "\b") + page.text(client.language);
    out.writeShort(int(person["id"]));
    out.writeUTF(pages);
    client.send(HELP_SERVER, out);
}

}  // namespace server
