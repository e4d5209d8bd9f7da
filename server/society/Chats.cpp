#include "server/society/Chats.h"

#include <algorithm>

#include "server/society/Clans.h"
#include "server/society/Crews.h"
#include "server/society/Friends.h"
#include "server/society/Parties.h"

namespace server {

bool Chats::answer(Client& client, const Request& request) {
    if (request.opcode != QUICK_CHAT && request.opcode != CHAT_TAB && request.opcode != WORLD_CHANEL) return false;
    if (!game.checkChatSpeed(client)) return true;
    const auto text = request.text("text");
    if (request.opcode == QUICK_CHAT) {
        const auto& hero = *client.hero;
        const auto show = [&](Client& to) { send(*to.hero, QUICK_CHAT, "SBB", hero.id, 0, request.number("index")); };
        show(client);
        game.forEachWatcher(hero, show);
    } else if (text.empty() || !game.isShort(text)) {
        showDialog(*client.hero, "badText");
    } else if (request.opcode == CHAT_TAB) {
        sayInTab(client, request.text("name"), text);
    } else {
        sayToWorld(client, request.number("type") == 1, text, false /* not asked yet */);
    }
    return true;
}

// Passes on a line that the player has written in a chat tab. `tab` is the tab's name: the word for the party or the
// clan in the client's language, or another player's name. The client has already shown the line to its own player.
void Chats::sayInTab(Client& client, const std::string& tab, const std::string& text) {
    const auto& hero = *client.hero;
    if (tab == game.text(client, "tabParty"))
        return sayToGroup(client, game.feature<Parties>().partyOf(hero), "tabParty", text);
    if (tab == game.text(client, "tabClan"))
        return sayToGroup(client, game.feature<Clans>().clanmatesOf(hero), "tabClan", text);
    const auto* other = reachableHero(client, heroOf(tab));
    if (!other) return;
    whisper(hero, *other, Data(text));
    if (isPlayedByServer(*other)) soon(client, [=, this, &client] { answerWhisper(client, *other, text); });
}

void Chats::sayToGroup(Client& client, const std::vector<const Hero*>& group, const char* tab,
                       const std::string& text) {
    const auto& hero = *client.hero;
    if (group.empty()) return showDialog(hero, "nobodyHears");
    const auto tellOthers = [this, tab, ids = idsOf(group)](const Hero& speaker, const Data& words) {
        for (const auto* member : heroesOf(ids))
            if (member != &speaker) send(*member, CHAT_TAB, "UU", phrase(tab), phrase("says", speaker.name, words));
    };
    tellOthers(hero, Data(text));
    const auto neighbour = std::ranges::find_if(group, [&](auto* member) { return isPlayedByServer(*member); });
    if (neighbour != group.end()) soon(client, [=, this, who = *neighbour] { tellOthers(*who, nextReply()); });
}

// Lets a neighbour (a player whom the server itself plays) answer a private message. Certain words make him send an
// invitation, so that somebody who plays alone can try invitations too.
void Chats::answerWhisper(Client& client, const Hero& asked, const std::string& text) {
    const auto& hero = *client.hero;
    const auto asksFor = [&](const char* wish) {
        const auto& words = rules()["wishes"][wish];
        return std::ranges::any_of(words, [&](const Data& word) { return text.find(word.text(0)) != text.npos; });
    };
    bool isGranted = false;
    if (asksFor("friend"))
        isGranted = game.feature<Friends>().propose(asked, hero);
    else if (asksFor("party"))
        isGranted = game.feature<Parties>().propose(asked, hero);
    else if (asksFor("clan"))
        isGranted = game.feature<Clans>().propose(asked, hero);
    else if (asksFor("master"))
        isGranted = game.feature<Crews>().propose(asked, hero);
    else
        // The first answer is a hint which words he understands.
        return whisper(asked, hero, client.hero->numbers["chats.hinted"]++ ? nextReply() : phrase("neighbourHint"));
    whisper(asked, hero, phrase(isGranted ? "neighbourAgrees" : "neighbourCannot"));
}

void Chats::sayToWorld(Client& client, bool isSaidByClan, const std::string& text, bool isAgreed) {
    constexpr int important = 1, yellow = 5;
    const auto& hero = *client.hero;
    const auto* clan = game.feature<Clans>().clanOf(hero);
    if (isSaidByClan && (!clan || clan->rankOf(hero.id) > Clan::Deputy)) return showDialog(hero, "notAllowed");
    const int price = int(rules()["worldRuby"]);
    if (!isAgreed)
        return game.ask(client, phrase("worldAsks", price).text(client.language),
                        {{game.text(client, "agree"),
                          [=, this, &client] { sayToWorld(client, isSaidByClan, text, true /* agreed */); }}});
    if (!game.pay(client, Game::noPeso, price)) return showDialog(hero, "costsRuby", price);
    const auto line = phrase("says", isSaidByClan ? clan->name : hero.name, text);
    for (auto* other : game.clients) {
        if (!other->playing) continue;
        if (isSaidByClan)
            send(*other->hero, NOTIFY_SERVER, "BUBS", important, line, yellow, clan->icon);
        else
            send(*other->hero, NOTIFY_SERVER, "BUB", important, line, yellow);
    }
}

}  // namespace server
