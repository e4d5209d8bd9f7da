#pragma once
#include <functional>
#include <map>
#include <optional>
#include <random>
#include <vector>

#include "server/core/Accounts.h"
#include "server/core/Feature.h"
#include "server/core/Map.h"

namespace server {

// Fights between heroes and monsters, and among heroes under a flag; buffs, deaths and revivals. Clients move the
// monsters themselves. For the server a monster never leaves its home, and fights heroes who are near that place.
class Fights : public Feature {
public:
    using Feature::Feature;

    bool answer(Client& client, const Request& request) override;
    void enteredWorld(Client& client) override;
    void arrivedOnMap(Client& client) override;
    void leftWorld(Client& client) override;
    void heroIntroduced(Client& client, const Hero& other) override;
    void step() override;

    // Returns the hit points of a monster on the hero's map; 0 while it is dead.
    int hitPointsOfMonster(const Hero& hero, int monster);
    // Tells the hero and those around him his hit points and mana, and what was added to them.
    void sendHpAndMp(Client& client, int moreHp = 0, int moreMp = 0);
    // Sets the hero's flag; -1 for none. The flags of two heroes decide whether they may fight each other (mayFight).
    void setFlag(Client& client, int flag);
    int flagOf(const Hero& hero) { return fighters[hero.id].flag; }
    // Lets the hero's latest kills count and drops their loot. This is done a moment after the blow, or at once when he
    // leaves the place.
    void countKills(const Hero& hero);

private:
    // The times below are in milliseconds, on the same clock as `now`.
    struct Monster {
        const Data* kind = nullptr;
        const Map::Resident* home = nullptr;
        int hp = 0;
        int foe = 0;             // the number of the hero whom it fights; 0 for nobody
        int64_t nextAction = 0;  // when it strikes again or comes back to life
    };
    struct Buff {
        const Data* skill = nullptr;
        int64_t ends = 0;
    };
    struct Fighter {
        int flag = -1;
        std::map<int, int64_t> readyAt;  // when each skill can be used again
        std::vector<Buff> buffs;
        std::vector<std::function<void()>> kills;  // what countKills() has to do for each kill
        int64_t safeUntil = 0;                     // nobody can harm him until then
        int64_t lastStruckAt = 0;                  // when somebody last struck at him
    };
    // What a blow does to one figure.
    struct Hit {
        int id = 0, category = 0;  // the figure: its number, and whether it is a hero or a monster
        // `damage` and `magicDamage` are both taken from the figure's hit points.
        int damage = 0, magicDamage = 0, hpLeft = 0;
        std::vector<std::pair<int, int>> effects = {};  // the code of each, and how many tenths of a second it lasts
    };
    struct Attacker {
        int id = 0, category = 0, hpLeft = 0;  // as in Hit
    };

    // Fights.cpp: what heroes do.
    const Data* payForSkill(Client& client, int skill, bool isBuff);
    void attack(Client& client, const Request& request);
    void castBuff(Client& client, const Request& request);
    Hit rollHit(const Hero& hero, const Data& skill);
    std::optional<Hit> strikeMonster(Client& client, const Data& skill, int index);
    std::optional<Hit> strikeHero(Client& client, const Data& skill, int id);
    bool mayFight(const Hero& hero, const Hero& other);
    // Takes from the victim's hit points what his defence lets through.
    Hit damageHero(Client& victim, Hit hit, const Attacker& attacker);
    // Returns the message with the hero's flag, which also says whether he hides his hat or weapon.
    myWriter flagMessage(const Hero& hero);
    int64_t revivalPrice(const Hero& hero) const;
    void offerRevival(Client& client);
    void revive(Client& client, bool here, bool byItself);  // `byItself`: the client has asked for it, not the player
    void goHome(Hero& hero) const;
    void recover(Client& client);
    int total(const Hero& hero, int attribute);

    // FightsMonsters.cpp: what monsters do.
    std::vector<Monster>& monstersOf(const Hero& hero);
    void updateMonster(const Place& place, int index, Monster& monster);
    Client* findFoe(const Place& place, const Monster& monster) const;
    void attackFoe(int index, Monster& monster, Client& foe);
    void sendMonsterAtHome(const Place& place, int index, const Monster& monster);

    static bool isNear(const Hero& hero, int x, int y, int64_t distance);
    static myWriter attackMessage(const Attacker& attacker, int mana, int effect, const std::vector<Hit>& hits);
    const Data& rule(const char* name) const;
    int roll(int least, int most) { return std::uniform_int_distribution(least, most)(dice); }
    bool happens(int64_t perMille) { return roll(0, 999) < perMille; }

    std::map<Place, std::vector<Monster>> monsters;
    std::map<int, Fighter> fighters;
    int64_t now = 0;  // grows with each step()
    std::minstd_rand dice{seed()};
};

}  // namespace server
