#pragma once
#include <concepts>
#include <set>
#include <utility>

#include "server/core/Game.h"
#include "server/net/Opcodes.h"

namespace server {

// The base of chats, friends, parties, clans and crews. It finds heroes, tells whether they are playing, sends them
// messages, and remembers who has invited whom, so that nobody can accept an invitation that he did not get.
class Society : public Feature {
public:
    using Feature::Feature;

    // Returns the hero of that number or name; null when there is none.
    const Hero* heroOf(int id) const;
    // Returns whether a hero has this number. The numbers of neighbours, the players whom the server itself plays,
    // count even if the server was started without neighbours.
    bool heroExists(int id) const { return id > Game::highestPlayerId || heroOf(id); }
    const Hero* heroOf(const std::string& name) const;
    // Returns whether the hero `by` has blocked the player `from`, who is then told.
    bool isRefused(const Hero& from, const Hero& by) const;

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
        sendRow(to, opcode, layout, row(values...));
    }
    void sendRow(const Hero& to, int opcode, const char* layout, const Data& values) const;
    // Sends a page of a ranking that has `count` rows. If there is no such page, the nearest one is sent.
    void sendPage(const Hero& to, int list, const char* title, const char* layout, int page, int count,
                  const std::function<Data(int place)>& rowAt) const;
    // Returns a text of texts.json in both languages, with the values in place of {0}, {1}, ...
    template <class... Values>
    Data phrase(const char* name, const Values&... values) const {
        return withValues(game.world["texts"][name], {wording(values)...});
    }
    template <class... Values>
    void tell(const Hero& to, const char* name, const Values&... values) const {
        if (auto* client = clientOf(to)) game.dialog(*client, phrase(name, values...).text(client->language));
    }
    // Shows a text of texts.json as a line that runs across the screen, which the player need not close.
    template <class... Values>
    void notify(const Hero& to, const char* name, const Values&... values) const {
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
    // Returns the hero's entry in neighbours.json; null when he is no neighbour.
    const Data* neighbour(const Hero& hero) const;
    bool isOnline(const Hero& hero) const { return clientOf(hero) || neighbour(hero); }
    int hatOf(const Hero& hero) const { return game.partOf(hero.worn[1]); }
    const Data& rules() const { return game.world["rules"]["society"]; }
    // Returns whether this islander founds clans and sells their goods.
    static bool isRegistrar(const Data& person) { return person.number("registrar", 0); }
    // Does `work` after a moment, as a neighbour takes his time to answer, unless the player has gone by then.
    void soon(Client& client, std::function<void()> work) const;

    // Returns `other` if he is in the game and has not blocked this player. Else it tells the player and returns null;
    // for the player's own hero it returns null without a word.
    const Hero* reachableHero(Client& from, const Hero* other) const;
    void invite(const Hero& from, const Hero& to) { invitations.emplace(from.id, to.id); }
    // Returns the hero of that number if he has invited this one, which ends the invitation. Else it tells the player
    // that there is none, and returns null.
    const Hero* inviter(int id, const Hero& invited);

private:
    static Data withValues(const Data& text, const std::vector<Data>& values);
    // These turn a value into a text in both languages.
    static Data wording(const Data& text) { return text; }
    static Data wording(const std::string& text) { return Data(text); }
    template <std::integral Number>
    static Data wording(Number number) {
        return Data(std::to_string(number));
    }

    std::set<std::pair<int, int>> invitations;
};

}  // namespace server
