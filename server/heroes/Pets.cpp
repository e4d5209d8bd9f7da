#include "server/heroes/Pets.h"

#include <algorithm>

#include "server/core/Game.h"
#include "server/goods/Goods.h"
#include "server/net/Opcodes.h"

namespace server {

namespace {

// What a PET message or request is about. Comes and Goes: a pet appears on the map, or leaves it.
enum Action { Comes = 0, Goes = 1, Collection = 3, Use = 4 };

constexpr int noPet = 0;

bool owns(Hero& hero, int64_t pet) { return std::ranges::count(hero.lists["pets"], pet) > 0; }

}  // namespace

bool Pets::answer(Client& client, const Request& request) {
    if (request.opcode != PET) return false;
    if (request.number("action") == Collection) sendCollection(client);
    if (request.number("action") != Use || !owns(*client.hero, request.number("id"))) return true;
    // With type 1 this pet is to follow the hero from now on, otherwise none.
    const int pet = request.number("type") == 1 ? int(request.number("id")) : noPet;
    setPet(client, pet);
    myWriter out;
    out.writeByte(Use);
    out.writeShort(pet);
    client.send(PET, out);
    return true;
}

void Pets::fillMenu(Client& client, const Data& person, MenuEntries& entries) {
    if (person.number("keepsPets", 0))
        entries.push_back({game.text(client, "pets"), [this, &client, &person] { showPetsForSale(client, person); }});
}

void Pets::showPetsForSale(Client& client, const Data& person) {
    MenuEntries entries{{game.text(client, "myPets"), [this, &client] { sendCollection(client); }}};
    for (const auto& pet : game.world["pets"]) {
        if (owns(*client.hero, pet["id"])) continue;
        const auto name = pet["name"].text(client.language);
        const auto question = textWith(game, client, "adoptPet", {name, std::to_string(pet["price"])});
        const MenuEntry agree{game.text(client, "agree"), [this, &client, &pet] { adopt(client, pet); }};
        entries.push_back({name, [this, &client, question, agree] { game.ask(client, question, {agree}); }});
    }
    game.menu(client, int(person["id"]), game.text(client, "pets"), std::move(entries));
}

void Pets::adopt(Client& client, const Data& pet) {
    // The menu may be an old one: the hero may have bought this pet since.
    if (owns(*client.hero, pet["id"])) return setPet(client, int(pet["id"]));
    if (!game.pay(client, pet["price"])) return showDialog(game, client, "tooFewPeso");
    client.hero->lists["pets"].push_back(int(pet["id"]));
    setPet(client, int(pet["id"]));
}

void Pets::sendCollection(Client& client) {
    auto& hero = *client.hero;
    if (hero.lists["pets"].empty()) return showDialog(game, client, "noPetYet");
    myWriter out;
    out.writeByte(Collection);
    out.writeShort(int(hero.lists["pets"].size()));
    for (const int id : hero.lists["pets"]) {
        write(out, "S id, U name, U about, S icon, B category=110", *game.world.find("pets", id), client.language);
        out.writeBoolean(id == hero.number("pet"));
        out.writeByte(0);  // it gives no attributes
    }
    client.send(PET, out);
}

// -- On the map ------------------------------------------------------------------------------------------------------

void Pets::setPet(Client& client, int pet) {
    auto& hero = *client.hero;
    hero.numbers["pet"] = pet;
    sendPet(client, hero.id, pet);
    game.forEachWatcher(hero, [&](Client& other) { sendPet(other, hero.id, pet); });
}

void Pets::sendPet(Client& to, int owner, int pet) {
    const auto* kind = game.world.find("pets", pet);  // null for noPet
    myWriter out;
    out.writeByte(kind ? Comes : Goes);
    out.writeShort(owner);  // a pet has the number of its hero
    out.writeShort(owner);
    if (kind) write(out, "S picture, B moves", *kind, to.language);
    to.send(PET, out);
    if (kind && owner != to.hero->id)
        ownersShown[to.id].insert(owner);
    else
        ownersShown[to.id].erase(owner);
}

void Pets::arrivedOnMap(Client& client) {
    ownersShown.erase(client.id);
    if (const auto pet = client.hero->number("pet")) sendPet(client, client.hero->id, int(pet));
}

// Tells each client which pets other heroes have. The pets come and go with their heroes.
void Pets::step() {
    for (auto* client : game.clients) {
        if (!client->playing || !client->hero->arrived) continue;
        // At first these are all heroes whose pets the client shows. The loop takes out those whose pets stay.
        auto ownersGone = ownersShown[client->id];
        for (const auto* other : game.around(*client->hero))
            if (const auto pet = other->number("pet"); pet && !ownersGone.erase(other->id))
                sendPet(*client, other->id, int(pet));
        for (const int owner : ownersGone) sendPet(*client, owner, noPet);
    }
}

}  // namespace server
