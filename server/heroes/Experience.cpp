/*
 * Turns points into experience and levels. Beaten monsters, finished quests and the training map
 * all end in gain, which raises the level and tells the place and the player. step gathers
 * training points under a number of their own, and answer passes them on when the player takes
 * them.
 */
#include "server/heroes/Experience.h"

#include <algorithm>
#include <utility>

#include "server/core/Game.h"
#include "server/net/Opcodes.h"

namespace server {

namespace {

constexpr int highestLevel = 100;

}  // namespace

// Grows with the sum 1 + 2 + ... + level: level 4 takes 10 times the base value.
int64_t Experience::neededAt(int level) const { return game.world["fights"]["level"] * level * (level + 1) / 2; }

// Monsters that are far weaker than the hero give him little experience.
void Experience::monsterBeaten(Client& client, const Data& monster) {
    const auto& usual = game.world["fights"]["experience"];
    const int64_t level = monster["level"], worth = monster.number("experience", usual[0] + usual[1] * level);
    // A monster up to 5 levels below the hero gives its full worth, one 8 below gives 15 - 8 = 7
    // tenths, and from 14 below it stays at one tenth. Stronger monsters bring no extra.
    gain(client, std::max<int64_t>(worth * std::clamp<int64_t>(15 + level - client.hero->level, 1, 10) / 10, 1));
}

void Experience::gain(Client& client, int64_t points) {
    auto& hero = *client.hero;
    const int before = hero.level;
    auto& experience = hero.numbers["experience"];
    for (experience += points; hero.level < highestLevel && experience >= neededAt(hero.level); hero.level++)
        experience -= neededAt(hero.level);
    // Below the highest level the loop has already left less than a level's worth. At level 100
    // this cap stops points from piling up.
    experience = std::min(experience, neededAt(hero.level));
    hero.progress = int(experience * 1000 / neededAt(hero.level));
    myWriter out;
    out.writeShort(hero.id);
    out.writeShort(hero.progress);
    out.writeInt(int32_t(points));
    game.sendToPlace(placeOf(hero), UPDATE_XP, out);
    if (hero.level == before) return;

    // A new level fills health and mana, but a hero at 0 stays there.
    if (hero.hp > 0) {
        hero.hp = game.maxOf(hero, "hp");
        hero.mp = game.maxOf(hero, "mp");
    }
    game.forEachWatcher(hero, [&](Client& other) { game.introduce(other, hero); });
    game.sendHero(client);
    game.sendSkills(client);
    myWriter shine;
    shine.writeByte(0);  // a new level
    shine.writeShort(hero.id);
    shine.writeByte(heroCategory);
    shine.writeShort(0);  // no duration
    game.sendToPlace(placeOf(hero), EFF_OBJ, shine);
}

// -- Experience from the training map --------------------------------------------------------------------------------

// On the training map experience adds up about every second, to a level's worth at most, until the player takes it.
void Experience::step() {
    if (++steps % (1000 / Game::stepTime) != 0) return;
    for (auto* client : game.clients) {
        if (!client->playing || !client->hero->arrived || game.world.map(client->hero->map)->kind() != Map::Training)
            continue;
        auto& trained = client->hero->numbers["experience.trained"];
        trained = std::min(trained + client->hero->level, neededAt(client->hero->level));
    }
}

bool Experience::answer(Client& client, const Request& request) {
    if (request.opcode != GET_XP_MAP_TRAIN) return false;
    auto& hero = *client.hero;
    // The store is emptied before gain runs, so points are paid out once. The numbers below are
    // read afterwards and so fit a new level.
    if (request.number("type") == 1 && hero.number("experience.trained") > 0)
        gain(client, std::exchange(hero.numbers["experience.trained"], 0));
    myWriter out;
    out.writeInt(int32_t(hero.number("experience.trained")));
    out.writeInt(int32_t(neededAt(hero.level)));
    client.send(GET_XP_MAP_TRAIN, out);
    return true;
}

}  // namespace server
