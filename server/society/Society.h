#pragma once
#include <concepts>
#include <set>
#include <utility>

#include "server/core/Game.h"
#include "server/net/Opcodes.h"

namespace server {

// What chats, friends, parties, clans and crews all need: finding people, whether they play now, are away or are
// neighbours; writing to them; and invitations, without which nobody can accept one.
class Society : public Feature {
public:
    using Feature::Feature;

    // Null when there is none.
    const Hero* heroOf(int id) const;
    // Neighbours are, even while they stay at home.
    bool isSomebody(int id) const { return id > Game::lastPlayer || heroOf(id); }
    const Hero* heroOf(const std::string& name) const;
    // Does that hero not want to hear from this player? Then the player is told.
    bool isRefused(const Hero& from, const Hero& by) const;

protected:
    // Numbers, texts and other lists as one list.
    template <class... Values>
    static Data row(const Values&... values) {
        Data list;
        (list.add(Data(values)), ...);
        return list;
    }

    // To whoever plays the hero, in the layout of write(); nothing when nobody does.
    template <class... Values>
    void send(const Hero& to, int opcode, const char* layout, const Values&... values) const {
        sendRow(to, opcode, layout, row(values...));
    }
    void sendRow(const Hero& to, int opcode, const char* layout, const Data& values) const;
    // A page of a ranking of `count` rows; one that is not there gives the nearest.
    void sendPage(const Hero& to, int list, const char* title, const char* layout, int page, int count,
                  const std::function<Data(int place)>& rowAt) const;
    // A text of the world in both languages, with the values in place of {0}, {1}, ...
    template <class... Values>
    Data phrase(const char* name, const Values&... values) const {
        return withValues(game.world["texts"][name], {wording(values)...});
    }
    template <class... Values>
    void tell(const Hero& to, const char* name, const Values&... values) const {
        if (auto* client = clientOf(to)) game.dialog(*client, phrase(name, values...).text(client->language));
    }
    // The same without anything to close: a line that runs across the screen.
    template <class... Values>
    void notify(const Hero& to, const char* name, const Values&... values) const {
        send(to, NOTIFY_SERVER, "BUB", 0, phrase(name, values...), 0);
    }

    // Two numbers a line, for somebody and somebody else. Those of whom one is gone are left out.
    using Pairs = std::set<std::pair<int, int>>;
    void savePairs(const std::string& name, const Pairs& pairs) const;
    Pairs loadPairs(const std::string& name) const;

    std::vector<const Hero*> everybody() const;
    std::vector<const Hero*> heroesOf(const std::vector<int>& ids) const;
    static std::vector<int> idsOf(const std::vector<const Hero*>& heroes);
    Client* clientOf(const Hero& hero) const;
    const Data* neighbour(const Hero& hero) const;
    bool isOnline(const Hero& hero) const { return clientOf(hero) || neighbour(hero); }
    int hatOf(const Hero& hero) const { return game.partOf(hero.worn[1]); }
    const Data& rules() const { return game.world["rules"]["society"]; }
    static bool isRegistrar(const Data& person) { return person.number("registrar", 0); }
    // A neighbour takes a moment to answer; by then the player may have gone.
    void soon(Client& client, std::function<void()> work) const;

    // Somebody else who is in the game and listens to this player; else the player is told, and it is null.
    const Hero* reachableHero(Client& from, const Hero* other) const;
    void invite(const Hero& from, const Hero& to) { invitations.emplace(from.id, to.id); }
    // Who has invited the hero under that id. It counts once; without an invitation the player is told, and it is null.
    const Hero* inviter(int id, const Hero& invited);

private:
    static Data withValues(const Data& text, const std::vector<Data>& values);
    static Data wording(const Data& text) { return text; }
    static Data wording(const std::string& text) { return Data(text); }
    template <std::integral Number>
    static Data wording(Number number) {
        return Data(std::to_string(number));
    }

    std::set<std::pair<int, int>> invitations;
};

}  // namespace server
