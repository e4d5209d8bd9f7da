/*
 * Lets the two giants strike in turn, one blow every tenth step, and sends the blow and the struck
 * giant's points to heroes on maps with giants. One pair of hit points serves all those maps, and
 * arriving heroes get its current state.
 */
#include "server/fights/Giants.h"

#include "server/core/Game.h"
#include "server/net/Opcodes.h"

namespace server {

namespace {

enum { Comes, Points, Strikes };  // what a GLADE message tells of a giant; Points: his hit points and mana
constexpr int mana = 100, blow = 350, stepsBetweenBlows = 10;

void sendFields(Client& client, const char* layout, std::initializer_list<int> values) {
    myWriter out;
    write(out, layout, Data::of(values), client.language);
    client.send(GLADE, out);
}

}  // namespace

bool Giants::seesGiants(const Client& client) const {
    return client.playing && client.hero->arrived && game.world.map(client.hero->map)->about->has("giants");
}

void Giants::sendHpAndMp(Client& client, int giant) const {
    sendFields(client, "BBII", {Points, giant, hp[giant], mana});
}

void Giants::arrivedOnMap(Client& client) {
    if (!seesGiants(client)) return;
    for (const int giant : {0, 1}) {
        sendFields(client, "BBII", {Comes, giant, fullHp, mana});
        sendHpAndMp(client, giant);
    }
}

void Giants::step() {
    if (++steps % stepsBetweenBlows != 0) return;
    const int striker = steps / stepsBetweenBlows % 2, struck = 1 - striker;
    // A blow that would leave nothing refills him instead: from 5000, fourteen blows leave 100,
    // and the fifteenth brings back 5000, so neither giant reaches 0.
    hp[struck] = hp[struck] > blow ? hp[struck] - blow : fullHp;
    for (auto* client : game.clients) {
        if (!seesGiants(*client)) continue;
        sendFields(*client, "BBI", {Strikes, striker, blow});
        sendHpAndMp(*client, struck);
    }
}

}  // namespace server
