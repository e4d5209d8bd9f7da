#include "server/heroes/Training.h"

#include <algorithm>

#include "server/core/Game.h"
#include "server/goods/Attributes.h"
#include "server/net/Opcodes.h"

namespace server {

namespace {

constexpr int passiveKind = 3;
// The first number of a LEARN_SKILL or ONE_POINT_MAX_LEVEL message says what the message does.
enum SkillAction { DescribeSkill = 0, AddSkill = 1 };
enum MasteryAction { UpdateAll = 0, UpdateOne = 1, OpenWindow = 2 };

std::string pointsKey(int attribute) { return "training.points." + std::to_string(attribute); }
std::string masteryKey(const Data& row) { return "training.mastery." + std::to_string(row["id"]); }
std::string skillKey(const Data& skill) { return "training.skill." + std::to_string(skill["id"]); }

// Returns the last lines for the description of a skill: one for each attribute that the skill gives, and one for how
// long a buff lasts.
std::string attributeLinesOf(const World& world, const Data& skill, int language) {
    std::string lines;
    if (!skill.has("gives")) return lines;
    for (const auto& gift : skill["gives"]) {
        const auto& attribute = world["rules"]["attributes"][int(gift[0])];
        const int value = int(gift[1]);
        const bool isTenths = attribute.number("percent", 0) == 1;
        lines += "\n" + attribute["name"].text(language) + " +" + std::to_string(isTenths ? value / 10 : value);
        if (isTenths) lines += (value % 10 ? "," + std::to_string(value % 10) : "") + "%";
    }
    if (skill.has("lasts"))
        lines +=
            "\n" + world["training"]["texts"]["lasts"].text(language) + std::to_string(skill["lasts"] / 1000) + " s";
    return lines;
}

}  // namespace

std::string Training::text(const Client& client, const char* name) const {
    return game.world["training"]["texts"][name].text(client.language);
}

bool Training::answer(Client& client, const Request& request) {
    if (request.opcode == ADD_POINT_ATTRIBUTE)
        spend(client, int(request.number("id")), int(request.number("points")));
    else if (request.opcode == LEARN_SKILL)
        learn(client, int(request.number("index")));
    else if (request.opcode == ONE_POINT_MAX_LEVEL)
        addMastery(client, int(request.number("id")));
    else
        return false;
    return true;
}

void Training::fillMenu(Client& client, const Data& person, MenuEntries& entries) {
    if (!person.has("teaches")) return;
    entries.push_back({text(client, "learn"), [this, &client, &person] { showSkills(client, int(person["id"])); }});
    entries.push_back({text(client, "mastery"), [this, &client] { showMastery(client); }});
}

void Training::addAttributes(std::map<int, int>& totals, const World& world, const Hero& hero) {
    // Each pair is the number of an attribute and a value. The value is added `times` times.
    const auto add = [&](const Data& pairs, int times) {
        for (const auto& pair : pairs)
            if (times > 0) totals[int(pair[0])] += int(pair[1]) * times;
    };
    const auto& heroAttributes = world["rules"]["heroAttributes"];  // strength, defence and so on
    for (int i = 0; i < heroAttributes.size(); i++) add(heroAttributes[i]["gives"], spentOn(hero, i));
    for (const auto& skill : world["skills"])
        if (skill.number("kind", 1) == passiveKind && skill.has("gives") && knows(hero, skill)) add(skill["gives"], 1);
    for (const auto& row : world["training"]["mastery"])
        if (const auto points = hero.number(masteryKey(row))) totals[int(row["id"])] += int(points * row["each"]);
}

// -- Attribute points ------------------------------------------------------------------------------------------------

int Training::spentOn(const Hero& hero, int attribute) { return int(hero.number(pointsKey(attribute))); }

int Training::freePoints(const World& world, const Hero& hero) {
    int points = int(world["training"]["pointsPerLevel"]) * (hero.level - 1);
    for (int i = 0; i < world["rules"]["heroAttributes"].size(); i++) points -= spentOn(hero, i);
    return points;
}

void Training::spend(Client& client, int attribute, int points) {
    auto& hero = *client.hero;
    const auto& initial = (*game.world.find("classes", hero.clazz))["attributes"];
    if (attribute >= 0 && attribute < initial.size() && points > 0 && points <= freePoints(game.world, hero) &&
        initial[attribute] + spentOn(hero, attribute) + points <= game.world["training"]["highestAttribute"])
        hero.numbers[pointsKey(attribute)] += points;
    game.sendHero(client);  // the client waits for this answer, even if no points were spent
}

// -- Skills ----------------------------------------------------------------------------------------------------------

// Returns whether the hero knows a skill. He knows the skills of level 1 from the start, and must learn the others.
// Only the sample heroes ("training.selfTaught", see Game::makeSampleAccounts) know all skills up to their own level.
bool Training::knows(const Hero& hero, const Data& skill) {
    const auto level = skill.number("level", 1);
    return skill["class"] == hero.clazz && level <= hero.level &&
           (level == 1 || hero.number(skillKey(skill)) || hero.number("training.selfTaught"));
}

bool Training::canLearn(const Hero& hero, const Data& skill) {
    return skill["class"] == hero.clazz && skill.number("level", 1) <= hero.level && !knows(hero, skill);
}

int64_t Training::priceOf(const Data& skill) const {
    return skill.number("level", 1) * game.world["training"]["pricePerLevel"];
}

bool Training::writeSkill(myWriter& out, const World& world, const Client& client, const Data& skill) {
    const bool isKnown = knows(*client.hero, skill);
    if (!isKnown && !canLearn(*client.hero, skill)) return false;
    // A skill's index and its id are the same here. "helps" says whom a buff helps. 1: the hero, 2: also a friend.
    write(out,
          "S id, S id, S picture, B kind=1, B helps=1, U name, S effect, S range, B targets=1, S spread=0, "
          "I damage=0, S mana=0, I delay=0, B hits=1",
          skill, client.language);
    // The teacher's dialog shows a skill's description but not its attributes, so the description names them.
    out.writeUTF(skill["about"].text(client.language) +
                 (isKnown ? "" : attributeLinesOf(world, skill, client.language)));
    // Level -1: the hero can learn the skill, but does not know it yet.
    out.writeByte(isKnown ? 1 : -1);
    write(out, "S progress=0, B group=0, B gives=0{BS}, B special=0", skill, client.language);
    // Heroes can raise a skill's relic level in a workshop. Each level adds some percent to the skill's damage.
    out.writeByte(int(client.hero->number(relicLevelKey(int(skill["id"])))));
    out.writeByte(relicBonus(world, *client.hero, int(skill["id"])));
    return true;
}

// Tells the player when a teacher on this map has a new skill for his hero.
void Training::arrivedOnMap(Client& client) {
    const auto teaches = [](const Map::Resident& one) { return one.about->has("teaches"); };
    const auto isLearnable = [&](const Data& skill) { return canLearn(*client.hero, skill); };
    const auto& people = game.world.map(client.hero->map)->people;
    const auto teacher = std::ranges::find_if(people, teaches);
    if (teacher == people.end() || std::ranges::none_of(game.world["skills"], isLearnable)) return;
    myWriter out;
    out.writeByte(0);  // a plain notice
    out.writeUTF((*teacher->about)["name"].text(client.language) + text(client, "hasLesson"));
    out.writeByte(0);  // white
    client.send(NOTIFY_SERVER, out);
}

void Training::sendSkill(Client& client, int action, const Data& skill) {
    myWriter out;
    out.writeByte(action);
    writeSkill(out, game.world, client, skill);
    client.send(LEARN_SKILL, out);
}

void Training::showSkills(Client& client, int teacher) {
    MenuEntries lessons;
    for (const auto& skill : game.world["skills"])
        if (canLearn(*client.hero, skill))
            lessons.push_back({skill["name"].text(client.language) + " (" + std::to_string(priceOf(skill)) + " peso)",
                               [this, &client, &skill] { sendSkill(client, DescribeSkill, skill); }});
    if (lessons.empty()) return game.showDialog(client, text(client, "nothingToLearn"));
    game.menu(client, teacher, text(client, "learn"), std::move(lessons));
}

void Training::learn(Client& client, int id) {
    const auto* skill = game.world.find("skills", id);
    if (!skill || !canLearn(*client.hero, *skill)) return;
    if (!game.pay(client, priceOf(*skill))) return game.showDialog(client, text(client, "tooPoor"));
    client.hero->numbers[skillKey(*skill)] = 1;
    sendSkill(client, AddSkill, *skill);
    game.sendHero(client);
    game.showDialog(client, text(client, "learnt") + (*skill)["name"].text(client.language) + ".");
}

// -- Mastery ---------------------------------------------------------------------------------------------------------

int Training::masteryOf(const World& world, const Hero& hero) {
    return int(hero.level / world["training"]["levelsPerMastery"]);
}

int Training::freeMasteryPoints(const Hero& hero) const {
    auto points = masteryOf(game.world, hero);
    for (const auto& row : game.world["training"]["mastery"]) points -= int(hero.number(masteryKey(row)));
    return points;
}

void Training::showMastery(Client& client) {
    const auto& rows = game.world["training"]["mastery"];
    for (const int action : {UpdateAll, OpenWindow}) {
        myWriter out;
        out.writeByte(action);
        out.writeShort(freeMasteryPoints(*client.hero));
        if (action == UpdateAll) out.writeByte(rows.size());
        for (int i = 0; action == UpdateAll && i < rows.size(); i++) {
            out.writeShort(int(rows[i]["id"]));
            out.writeUTF(game.world["rules"]["attributes"][int(rows[i]["id"])]["name"].text(client.language));
            out.writeShort(int(client.hero->number(masteryKey(rows[i]))));
            out.writeShort(int(rows[i]["most"]));
        }
        client.send(ONE_POINT_MAX_LEVEL, out);
    }
}

void Training::addMastery(Client& client, int attribute) {
    auto& hero = *client.hero;
    if (freeMasteryPoints(hero) < 1) return game.showDialog(client, text(client, "noMastery"));
    for (const auto& row : game.world["training"]["mastery"]) {
        if (row["id"] != attribute) continue;
        if (hero.number(masteryKey(row)) >= row["most"]) return game.showDialog(client, text(client, "fullMastery"));
        const auto value = ++hero.numbers[masteryKey(row)];
        myWriter out;
        out.writeByte(UpdateOne);
        out.writeShort(freeMasteryPoints(hero));
        out.writeShort(attribute);
        out.writeShort(int(value));
        client.send(ONE_POINT_MAX_LEVEL, out);
        game.sendHero(client);
    }
}

}  // namespace server
