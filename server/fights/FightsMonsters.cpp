// How monsters fight, give up, and come back to life.
#include "server/core/Game.h"
#include "server/fights/Fights.h"
#include "server/net/Opcodes.h"

namespace server {

// Returns the monsters of the hero's map and area. They are made when the first hero comes there.
std::vector<Fights::Monster>& Fights::monstersOf(const Hero& hero) {
    const auto [found, isNew] = monsters.try_emplace(placeOf(hero));
    if (isNew)
        for (const auto& resident : game.world.map(hero.map)->monsters) {
            const auto* kind = game.world.find("monsters", int((*resident.about)["kind"]));
            found->second.push_back({kind, &resident, int((*kind)["hp"])});
        }
    return found->second;
}

int Fights::hitPointsOfMonster(const Hero& hero, int monster) { return monstersOf(hero).at(size_t(monster)).hp; }

void Fights::updateMonster(const Place& place, int index, Monster& monster) {
    if (now < monster.nextAction) return;
    if (monster.hp > 0) {
        if (auto* foe = findFoe(place, monster)) return attackFoe(index, monster, *foe);
        if (!monster.foe) return;
    }
    monster.foe = 0;
    monster.hp = int((*monster.kind)["hp"]);
    sendMonsterAtHome(place, index, monster);
}

// Returns the client whose hero the monster fights: the hero who struck it, as long as he lives and stays near, or for
// a fierce monster anybody who comes too close.
Client* Fights::findFoe(const Place& place, const Monster& monster) const {
    const bool isFierce = monster.kind->number("fierce", 0);
    if (!monster.foe && !isFierce) return nullptr;
    for (auto* client : game.clientsAt(place)) {
        const auto& hero = *client->hero;
        if (hero.hp < 1 || (monster.foe && monster.foe != hero.id)) continue;
        if (isNear(hero, monster.home->x, monster.home->y, rule(monster.foe ? "chase" : "notice"))) return client;
    }
    return nullptr;
}

void Fights::attackFoe(int index, Monster& monster, Client& foe) {
    const auto& kind = *monster.kind;
    monster.foe = foe.hero->id;
    monster.nextAction = now + rule("pause") + Game::stepTime * roll(0, 2);
    const auto& usual = rule("damage");
    Hit hit;
    hit.damage = int(kind.number("damage", usual[0] + usual[1] * kind["level"]) * roll(85, 115) / 100);
    // Some blows leave the hero in a state, such as stunned.
    constexpr int code = 0, perMille = 1, tenthsOfSecond = 2;  // the entries of "leaves"
    if (const auto* state = kind.find("leaves"); state && happens((*state)[perMille]))
        hit.effects.emplace_back(int((*state)[code]), int((*state)[tenthsOfSecond]));
    const Attacker attacker{.id = index, .category = monsterCategory, .hpLeft = monster.hp};
    const auto message = attackMessage(attacker, 0, int(kind.number("attack", 0)), {damageHero(foe, hit, attacker)});
    game.sendToPlace(placeOf(*foe.hero), FIRE_NEW, message);
}

// Tells clients that a monster is at its home, unhurt, and fights nobody. A client that came to the map while the
// monster was dead does not know it yet, and asks about it when it gets the message with the position.
void Fights::sendMonsterAtHome(const Place& place, int index, const Monster& monster) {
    myWriter calm, points, move;
    calm.writeShort(index);
    points.writeShort(index);
    points.writeByte(monsterCategory);
    for (const int value : {monster.hp, monster.hp, 0}) points.writeInt(value);
    move.writeByte(monsterCategory);
    for (const int value : {index, monster.home->x, monster.home->y}) move.writeShort(value);
    game.sendToPlace(place, MONSTER_NONE_FOCUS, calm);
    game.sendToPlace(place, UPDATE_MP_HP_NEW, points);
    game.sendToPlace(place, OBJ_MOVE, move);
}

}  // namespace server
