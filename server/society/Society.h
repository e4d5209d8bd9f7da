#pragma once
#include <concepts>
#include <set>
#include <utility>

#include "server/core/Game.h"
#include "server/net/Opcodes.h"

namespace server {

// The base of chats, friends, parties, clans and crews. It finds heroes and sends messages to their players. It also
// remembers who has invited whom, so that nobody can accept an invitation that he did not get.
class Society : public Feature {
public:
    using Feature::Feature;

    // Returns the hero with that number or name; null when there is none.
    const Hero* heroOf(int id) const;
    // Returns whether a hero has this number. The numbers of neighbours (players whom the server itself plays) always
    // count, even while the server runs without neighbours.
    bool heroExists(int id) const { return id > Game::highestPlayerId || heroOf(id); }
    const Hero* heroOf(const std::string& name) const;
    // Returns whether the hero `by` has blocked the player `from`, who is then told.
    bool tellIfBlocked(const Hero& from, const Hero& by) const;

protected:
    // Makes one list of numbers, texts and other lists.
    template <class... Values>
    static Data row(const Values&... values) {
        Data list;
        (list.add(Data(values)), ...);
        return list;
    }

    // Sends a message to the client that plays the hero, if there is one. server/core/Data.h explains the `layout`.
    template <class... Values>
    void send(const Hero& to, int opcode, const char* layout, const Values&... values) const {
        sendFields(to, opcode, layout, row(values...));
    }
    void sendFields(const Hero& to, int opcode, const char* layout, const Data& values) const;
    // Sends a page of a ranking that has `count` rows. If there is no such page, the nearest one is sent.
    void sendPage(const Hero& to, int list, const char* title, const char* layout, int page, int count,
                  const std::function<Data(int place)>& rowAt) const;
    // Returns the text of that name in both languages, with the values in place of {0}, {1}, ...
    template <class... Values>
    Data phrase(const char* name, const Values&... values) const {
        return withValues(game.world["texts"][name], {wording(values)...});
    }
    // Shows the text of that name in a dialog.
    template <class... Values>
    void showDialog(const Hero& to, const char* name, const Values&... values) const {
        if (auto* client = clientOf(to)) game.showDialog(*client, phrase(name, values...).text(client->language));
    }
    // Shows the text of that name as a notice, which disappears by itself.
    template <class... Values>
    void showBriefly(const Hero& to, const char* name, const Values&... values) const {
        send(to, NOTIFY_SERVER, "BUB", 0, phrase(name, values...), 0);
    }

    // Pairs of heroes' numbers, stored as one line each. Loading leaves out the pairs with deleted heroes.
    using Pairs = std::set<std::pair<int, int>>;
    void savePairs(const std::string& name, const Pairs& pairs) const;
    Pairs loadPairs(const std::string& name) const;

    std::vector<const Hero*> everybody() const;
    std::vector<const Hero*> heroesOf(const std::vector<int>& ids) const;
    static std::vector<int> idsOf(const std::vector<const Hero*>& heroes);
    Client* clientOf(const Hero& hero) const;
    // Returns whether the hero is a neighbour: a player whom the server itself plays.
    bool isPlayedByServer(const Hero& hero) const;
    bool isOnline(const Hero& hero) const { return clientOf(hero) || isPlayedByServer(hero); }
    int hatOf(const Hero& hero) const { return game.bodyPartOf(hero.worn[1]); }
    const Data& rules() const { return game.world["rules"]["society"]; }
    // Returns whether this person of inhabitants.json keeps the registers of the port: he founds clans and sells their
    // goods, and has the rankings and the black list.
    static bool isRegistrar(const Data& person) { return person.number("registrar", 0); }
    // Does `work` a moment later, so that neighbours do not react at once. Does nothing if the player has gone by then.
    void soon(Client& client, std::function<void()> work) const;

    // Returns `other` if he is in the game and has not blocked the player `from`. If not, it tells the player why, and
    // returns null. For the player's own hero it only returns null.
    const Hero* reachableHero(Client& from, const Hero* other) const;
    void rememberInvitation(const Hero& from, const Hero& to) { invitations.emplace(from.id, to.id); }
    // Returns the hero with the number `id` if he has invited `invited`, and deletes the invitation. If there is none,
    // it tells the player so, and returns null.
    const Hero* takeInvitation(int id, const Hero& invited);

private:
    static Data withValues(const Data& text, const std::vector<Data>& values);
    // These turn a value into a text in both languages.
    static Data wording(const Data& text) { return text; }
    static Data wording(const std::string& text) { return Data(text); }
    template <std::integral Number>
    static Data wording(Number number) {
        return Data(std::to_string(number));
    }

    std::set<std::pair<int, int>> invitations;  // the numbers of who has invited and of who is invited
};

}  // namespace server
