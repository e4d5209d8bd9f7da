// Heroes in a fight. What the monsters do is in FightsMonsters.cpp.
#include "server/fights/Fights.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "server/core/Game.h"
#include "server/fights/Spoils.h"
#include "server/goods/Attributes.h"
#include "server/goods/Goods.h"
#include "server/heroes/Training.h"
#include "server/net/Opcodes.h"

namespace server {

namespace {

// The numbers of the attributes that count in a fight.
enum Attribute { Attack = 0, Magic = 2, Defence = 3, Critical = 10, CriticalDamage = 11, Accuracy = 12, Evasion = 14 };
// The flags of heroes. With PkMode a hero may fight everybody, with Battle everybody who has a flag. The flags after
// Battle, up to LastColour, are colours. With a colour he may fight everybody who has a different flag.
enum Flag { NoFlag = -1, PkMode = 0, Battle = 3, LastColour = 8 };
constexpr int buffSkill = 2, seaSkill = 4,  // kinds of skills
    criticalHit = 1010;                     // a code in Hit::effects
// Keys of Hero::numbers. Such a number is 1 while the player hides the hero's hat or weapon.
constexpr auto hidesHat = "fights.hidesHat", hidesWeapon = "fights.hidesWeapon";

// Does `work` after so many milliseconds of real time, unless the hero has gone elsewhere by then.
// The server raises client.cancellations to cancel a client's delayed work.
void soon(Client& client, int realMilliseconds, std::function<void()> work) {
    client.later(realMilliseconds,
                 [&client, hero = client.hero, before = client.cancellations, area = client.hero->area, work] {
                     if (client.playing && client.hero == hero && client.cancellations == before && hero->area == area)
                         work();
                 });
}

// Returns the targets that a request names, each once, and at most `most` of them.
std::vector<int> targetsOf(const Request& request, int64_t most) {
    std::vector<int> targets;
    for (const int id : request.numbers("id"))
        if (std::ssize(targets) < most && std::ranges::count(targets, id) == 0) targets.push_back(id);
    return targets;
}

}  // namespace

bool Fights::answer(Client& client, const Request& request) {
    const int type = int(request.number("type"));
    constexpr int onTheSpot = 1;       // the type of a request for revival where the hero lies
    constexpr int chosenByPlayer = 0;  // the action of a request for another flag
    switch (request.opcode) {
        case PLAYER_FIRE:
            attack(client, request);
            return true;
        case BUFF:
            castBuff(client, request);
            return true;
        case PLAYER_REVICE:
        case AUTO_REVICE:
            if (type == onTheSpot && request.opcode == PLAYER_REVICE)
                offerRevival(client);
            else
                revive(client, type == onTheSpot, request.opcode == AUTO_REVICE);
            return true;
        case PK:
            if (request.number("action") == chosenByPlayer &&
                (type == NoFlag || type == PkMode || (type >= Battle && type <= LastColour)))
                setFlag(client, type);
            return true;
        case PAINT_CLIENT:
            client.hero->numbers[type == 0 ? hidesHat : hidesWeapon] = request.number("value") != 0;
            setFlag(client, flagOf(*client.hero));  // the message with the flag also says what the hero hides
            return true;
        case UPDATE_PK_POINT: {
            myWriter out;
            out.writeInt(int32_t(client.hero->number("fights.guilt")));
            client.send(UPDATE_PK_POINT, out);
            return true;
        }
        default:
            return false;
    }
}

void Fights::enteredWorld(Client& client) {
    if (client.hero->hp < 1) goHome(*client.hero);
}

void Fights::arrivedOnMap(Client& client) {
    auto& hero = *client.hero;
    if (game.world.map(hero.map)->about->number("village", 0)) hero.numbers["fights.home"] = hero.map;
    if (hero.number(hidesHat) || hero.number(hidesWeapon)) setFlag(client, flagOf(hero));
}

void Fights::leftWorld(Client& client) {
    countKills(*client.hero);
    fighters.erase(client.hero->id);
}

void Fights::step() {
    now += Game::stepTime;
    for (auto& [place, all] : monsters)
        for (size_t i = 0; i < all.size(); i++) updateMonster(place, int(i), all[i]);
    const bool isTimeToRecover = now % rule("rest") < Game::stepTime;
    if (!isTimeToRecover) return;
    for (auto* client : game.clients)
        if (client->playing && client->hero->arrived) recover(*client);
}

// -- Skills ----------------------------------------------------------------------------------------------------------

// Takes the mana for a skill and returns the skill. Returns null if the hero can't use the skill now.
const Data* Fights::payForSkill(Client& client, int id, bool isBuff) {
    auto& hero = *client.hero;
    const auto* skill = game.world.find("skills", id);
    if (!skill || hero.hp < 1 || !hero.arrived) return nullptr;
    const int kind = int(skill->number("kind", 1)), mana = int(skill->number("mana", 0));
    const bool fits = isBuff ? kind == buffSkill : skill->has("damage");
    auto& ready = fighters[hero.id].readyAt[id];
    const bool isKnown = Training::knows(hero, *skill);
    if (!isKnown) game.showOwnBubble(client, "skillNotLearnt");
    if (!fits || !isKnown || hero.mp < mana || now < ready) {
        sendHpAndMp(client);  // his client has already taken the mana from its own count
        return nullptr;
    }
    hero.mp -= mana;
    // Many things shorten a cooldown, and only the client knows how long it is exactly. The server counts half of it.
    // That is enough to stop a client that keeps no cooldown.
    ready = now + skill->number("delay", 0) / 2 - 2 * Game::stepTime;
    return skill;
}

void Fights::attack(Client& client, const Request& request) {
    if (game.world.map(client.hero->map)->about->number("village", 0)) return;
    constexpr bool isBuff = false;
    const auto* skill = payForSkill(client, int(request.number("skill")), isBuff);
    if (!skill) return;
    const auto targets = targetsOf(request, skill->number("targets", 1));
    const bool onHeroes = request.number("cat") == heroCategory;
    // The hero's client already shows the blow. The result is sent when the blow lands.
    const int timeToWait = int(skill->number("swing", rule("swing")));
    soon(client, timeToWait / game.worldSpeed, [this, &client, skill, targets, onHeroes] {
        std::vector<Hit> hits;
        for (const int id : targets) {
            const auto hit = onHeroes ? strikeHero(client, *skill, id) : strikeMonster(client, *skill, id);
            if (hit) hits.push_back(*hit);
        }
        const auto& hero = *client.hero;
        const Attacker attacker{.id = hero.id, .category = heroCategory, .hpLeft = hero.hp};
        game.sendToPlace(placeOf(hero), FIRE_NEW, attackMessage(attacker, hero.mp, int((*skill)["effect"]), hits));
    });
}

Fights::Hit Fights::rollHit(const Hero& hero, const Data& skill) {
    Hit hit;
    if (happens(rule("misses") - total(hero, Accuracy))) return hit;  // without damage
    // The relic bonus: by how many percent the hero has strengthened this skill in a workshop.
    const auto force = skill["damage"] * (100 + relicBonus(game.world, hero, int(skill["id"]))) / 100;
    hit.damage = int((force + total(hero, Attack)) * roll(90, 110) / 200);  // half of it, give or take a tenth
    if (skill.number("kind", 1) == seaSkill) hit.damage *= int(rule("broadside"));
    if (happens(total(hero, Critical))) {
        hit.damage = int(int64_t(hit.damage) * (1500 + total(hero, CriticalDamage)) / 1000);
        hit.effects.emplace_back(criticalHit, 0);
    }
    hit.magicDamage = int(int64_t(hit.damage) * total(hero, Magic) / 1000);
    return hit;
}

std::optional<Fights::Hit> Fights::strikeMonster(Client& client, const Data& skill, int index) {
    auto& all = monstersOf(*client.hero);
    if (index < 0 || index >= std::ssize(all)) return {};
    auto& monster = all[size_t(index)];
    if (monster.hp < 1 || !isNear(*client.hero, monster.home->x, monster.home->y, rule("reach"))) return {};
    auto hit = rollHit(*client.hero, skill);
    hit.id = index;
    hit.category = monsterCategory;
    monster.hp = std::max(monster.hp - hit.damage - hit.magicDamage, 0);
    hit.hpLeft = monster.hp;
    if (monster.hp > 0) {
        if (!monster.foe) monster.foe = client.hero->id;
        return hit;
    }
    const auto& kind = *monster.kind;
    monster.foe = 0;
    monster.nextAction = now + 1000 * kind.number("returns", 10);
    fighters[client.hero->id].kills.push_back([this, &client, &kind, index] {
        myWriter out;
        out.writeShort(index);
        game.sendToPlace(placeOf(*client.hero), DIE_MONSTER, out);
        game.feature<Spoils>().dropLoot(client, kind, index);
        game.monsterBeaten(client, kind);
    });
    // Clients are told of the monster's death when they have shown the blow.
    soon(client, int(rule("swing")) / game.worldSpeed, [this, &client] { countKills(*client.hero); });
    return hit;
}

void Fights::countKills(const Hero& hero) {
    for (const auto& count : std::exchange(fighters[hero.id].kills, {})) count();
}

std::optional<Fights::Hit> Fights::strikeHero(Client& client, const Data& skill, int id) {
    auto& hero = *client.hero;
    for (auto* other : game.clientsAt(placeOf(hero))) {
        const auto& victim = *other->hero;
        if (victim.id != id || !mayFight(hero, victim) || !isNear(hero, victim.x, victim.y, rule("reach"))) continue;
        const auto hit = damageHero(*other, rollHit(hero, skill), {.id = hero.id, .category = heroCategory});
        if (hit.hpLeft < 1 && flagOf(victim) == NoFlag) hero.numbers["fights.guilt"]++;
        return hit;
    }
    return {};
}

bool Fights::mayFight(const Hero& hero, const Hero& other) {
    if (&hero == &other || other.hp < 1) return false;
    const int mine = flagOf(hero), his = flagOf(other);
    const bool bothHaveFlags = mine != NoFlag && his != NoFlag, areOfSameColour = mine == his && mine > Battle;
    return mine == PkMode || his == PkMode || (bothHaveFlags && !areOfSameColour);
}

Fights::Hit Fights::damageHero(Client& victim, Hit hit, const Attacker& attacker) {
    constexpr int halvingDefence = 60;  // with this much defence he takes half of the damage
    constexpr int timeToFall = 2000;    // milliseconds
    auto& hero = *victim.hero;
    auto& fighter = fighters[hero.id];
    fighter.lastStruckAt = now;
    if (now < fighter.safeUntil || happens(total(hero, Evasion))) hit = {};
    if (hit.damage > 0) hit.damage = std::max(hit.damage * halvingDefence / (halvingDefence + total(hero, Defence)), 1);
    hit.id = hero.id;
    hit.category = heroCategory;
    hero.hp = std::max(hero.hp - hit.damage - hit.magicDamage, 0);
    hit.hpLeft = hero.hp;
    if (hero.hp > 0) return hit;
    fighter.buffs.clear();
    // This tells clients the killer's guilt, and those that have dropped the blow also of the death.
    soon(victim, timeToFall / game.worldSpeed, [this, &hero, attacker] {
        if (hero.hp > 0) return;
        const auto clientsHere = game.clientsAt(placeOf(hero));
        const auto killer = std::ranges::find(clientsHere, attacker.id, [](auto* one) { return one->hero->id; });
        myWriter out;
        out.writeShort(attacker.id);
        out.writeByte(attacker.category);
        out.writeShort(hero.id);
        out.writeByte(heroCategory);
        out.writeShort(killer == clientsHere.end() ? 0 : int((*killer)->hero->number("fights.guilt")));
        game.sendToPlace(placeOf(hero), PLAYER_DIE, out);
    });
    return hit;
}

void Fights::castBuff(Client& client, const Request& request) {
    constexpr bool isBuff = true;
    constexpr int alsoAFriend = 2;  // a value of the skill's "helps"
    const auto named = targetsOf(request, 2);
    const auto* skill = payForSkill(client, int(request.number("skill")), isBuff);
    if (!skill) return;
    const auto& hero = *client.hero;
    const auto here = game.clientsAt(placeOf(hero));
    std::vector<const Hero*> helped{&hero};
    for (const auto* other : here)
        if (skill->number("helps", 0) == alsoAFriend && other != &client &&
            std::ranges::count(named, other->hero->id) && other->hero->hp > 0)
            helped.push_back(other->hero.get());
    for (const auto* one : helped) {
        auto& buffs = fighters[one->id].buffs;
        std::erase_if(buffs, [&](const Buff& old) { return old.skill == skill || old.ends <= now; });
        buffs.push_back({skill, now + (*skill)["lasts"]});
    }
    for (auto* watcher : here) {
        myWriter out;
        out.writeByte(1);  // the cast is shown
        out.writeShort(int((*skill)["aura"]));
        out.writeShort(hero.id);
        out.writeByte(heroCategory);
        write(out, "S icon, S effect, I lasts", *skill, watcher->language);
        out.writeByte(heroCategory);
        out.writeByte(int(helped.size()));
        for (const auto* one : helped) {
            out.writeShort(one->id);
            if (one == watcher->hero.get()) write(out, "B gives{BS}", *skill, watcher->language);
        }
        out.writeByte(0);  // the buff changes nobody's shape
        watcher->send(BUFF, out);
    }
}

// -- Death, revival and recovery -------------------------------------------------------------------------------------

int64_t Fights::revivalPrice(const Hero& hero) const { return rule("revival") * hero.level; }

// Asks the player whether he pays for a revival on the spot. His client has asked him too, but without the price.
void Fights::offerRevival(Client& client) {
    constexpr bool here = true, byItself = false;
    if (client.hero->hp > 0) return sendHpAndMp(client);
    game.ask(client, textWith(game, client, "revivalAsks", {std::to_string(revivalPrice(*client.hero))}),
             {{game.text(client, "revivalPay"), [this, &client] { revive(client, here, byItself); }}});
}

// Revives the hero: for a price where he lies (`here`), or for free in his last village. `byItself` means that his
// client has asked for it without the player, who then gets no dialog.
void Fights::revive(Client& client, bool here, bool byItself) {
    auto& hero = *client.hero;
    if (!hero.arrived) return;
    if (hero.hp > 0) return sendHpAndMp(client);  // his client does not know that he lives
    const int64_t price = revivalPrice(hero);
    if (here && !game.pay(client, price)) {
        if (!byItself) game.showDialog(client, game.text(client, "revivalCosts") + std::to_string(price));
        return;
    }
    myWriter out;
    out.writeShort(hero.id);
    out.writeByte(heroCategory);
    hero.hp = game.maxOf(hero, "hp");
    out.writeInt(hero.hp);
    hero.mp = game.maxOf(hero, "mp");
    out.writeInt(hero.mp);
    game.sendToPlace(placeOf(hero), PLAYER_REVICE, out);
    if (!here) {
        // Game::goTo still needs the map that the hero leaves. So a copy of him goes home, to find the place.
        auto there = hero;
        goHome(there);
        hero.x = there.x;
        hero.y = there.y;
        return game.goTo(client, there.map, Game::fromNoMap);
    }
    fighters[hero.id].safeUntil = now + 1000 * rule("safe");
    if (!byItself) return;
    myWriter safe;
    safe.writeByte(1);  // the hero was revived automatically
    safe.writeShort(hero.id);
    safe.writeByte(heroCategory);
    safe.writeInt(int32_t(rule("safe")));
    game.sendToPlace(placeOf(hero), AUTO_REVICE, safe);
}

// Puts the hero into the last village where he was, with all his hit points and mana. If he was in none, he comes to
// the map on which heroes begin.
void Fights::goHome(Hero& hero) const {
    const auto* village = game.world.map(int(hero.number("fights.home")));
    if (!village) village = game.world.map(int(game.world["rules"]["heroes"]["map"]));
    hero.map = village->id;
    std::tie(hero.x, hero.y) = game.world.arrival(*village, 0);
    hero.hp = game.maxOf(hero, "hp");
    hero.mp = game.maxOf(hero, "mp");
}

// Gives the hero back some mana and, if nobody has struck at him for a while, some hit points.
void Fights::recover(Client& client) {
    auto& hero = *client.hero;
    if (hero.hp < 1) return;
    const auto more = [&](int has, const char* points) {
        const int most = game.maxOf(hero, points);
        return std::max(std::min(most - has, int(most * rule("recovery") / 100) + 1), 0);
    };
    const int hp = now - fighters[hero.id].lastStruckAt < 2 * rule("rest") ? 0 : more(hero.hp, "hp");
    const int mp = more(hero.mp, "mp");
    if (hp == 0 && mp == 0) return;
    hero.hp += hp;
    hero.mp += mp;
    sendHpAndMp(client);
}

void Fights::sendHpAndMp(Client& client, int moreHp, int moreMp) {
    const auto& hero = *client.hero;
    myWriter out;
    out.writeShort(hero.id);
    out.writeByte(heroCategory);
    for (const int value : {game.maxOf(hero, "hp"), hero.hp, moreHp, game.maxOf(hero, "mp"), hero.mp, moreMp})
        out.writeInt(value);
    game.sendToPlace(placeOf(hero), UPDATE_MP_HP_NEW, out);
}

void Fights::setFlag(Client& client, int flag) {
    const auto& hero = *client.hero;
    fighters[hero.id].flag = flag;
    const auto out = flagMessage(hero);
    game.sendToPlace(placeOf(hero), PK, out);
    if (!hero.arrived) client.send(PK, out);
}

void Fights::heroIntroduced(Client& client, const Hero& other) {
    if (other.number(hidesHat) || other.number(hidesWeapon)) client.send(PK, flagMessage(other));
}

myWriter Fights::flagMessage(const Hero& hero) {
    myWriter out;
    out.writeShort(hero.id);
    out.writeByte(flagOf(hero));
    out.writeByte(-1);  // no pirate rank
    out.writeByte(int(hero.number(hidesHat)));
    out.writeShort(0);  // clients do not use this number
    out.writeByte(int(hero.number(hidesWeapon)));
    out.writeByte(0);  // a plain name
    return out;
}

// -- The attributes of a hero ----------------------------------------------------------------------------------------

int Fights::total(const Hero& hero, int attribute) {
    int sum = game.attributeTotals(hero)[attribute];
    for (const auto& buff : fighters[hero.id].buffs)
        for (const auto& gift : (*buff.skill)["gives"])
            if (buff.ends > now && gift[0] == attribute) sum += int(gift[1]);
    return sum;
}

// -- Distances and messages ------------------------------------------------------------------------------------------

bool Fights::isNear(const Hero& hero, int x, int y, int64_t distance) {
    return std::hypot(hero.x - x, hero.y - y) <= double(distance);
}

myWriter Fights::attackMessage(const Attacker& attacker, int mana, int effect, const std::vector<Hit>& hits) {
    myWriter out;
    out.writeShort(attacker.id);
    out.writeByte(attacker.category);
    out.writeInt(attacker.hpLeft);
    out.writeInt(mana);
    out.writeShort(effect);
    out.writeByte(int(hits.size()));
    for (const auto& hit : hits) {
        out.writeShort(hit.id);
        out.writeByte(hit.category);
        for (const int value : {hit.damage, hit.magicDamage, hit.hpLeft}) out.writeInt(value);
        out.writeByte(int(hit.effects.size()));
        for (const auto& [code, time] : hit.effects)
            for (const int value : {code, 0, time}) out.writeShort(value);
    }
    return out;
}

const Data& Fights::rule(const char* name) const { return game.world["fights"][name]; }

}  // namespace server
