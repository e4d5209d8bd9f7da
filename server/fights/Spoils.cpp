#include "server/fights/Spoils.h"

#include "server/core/Game.h"
#include "server/net/Opcodes.h"

namespace server {

namespace {

// For how many milliseconds a drop stays on the ground, as on clients, and for how many only its owner may take it.
constexpr int lifetime = 60'000, reserved = 15'000;
// By these colours clients know what to pick up automatically.
constexpr int manaColour = 4, pesoColour = 5, healingColour = 6;

}  // namespace

void Spoils::dropLoot(Client& client, const Data& monster, int index) {
    const auto& rules = game.world["fights"];
    const int level = int(monster["level"]);
    const auto happens = [&](int64_t perMille) { return roll(0, 999) < perMille; };
    std::vector<Drop> loot;
    for (int64_t draws = monster.number("draws", 1); draws > 0; draws--) {
        loot.push_back({.item = {}, .peso = int(rules["peso"] * level * roll(70, 130) / 100) + 1});
        for (const auto* list : {rules.find("loot"), monster.find("loot")})
            for (int i = 0; list && i < list->size(); i++)
                if (const auto& row = (*list)[i]; happens(row[2])) loot.push_back({{int(row[0]), int(row[1])}});
        if (const auto piece = someEquipment(*client.hero, level); piece && happens(rules["equipment"]))
            loot.push_back({piece});
    }
    scatter(client, std::move(loot), index);
}

// Returns a random piece of equipment that the hero's class can wear and that needs at most a few levels more than
// `level`. It is empty if there is none.
Item Spoils::someEquipment(const Hero& hero, int level) {
    constexpr int levelsAhead = 4;
    std::vector<int> fitting;
    for (const auto& piece : game.world["equipment"]) {
        const auto clazz = piece.number("class", 0), needs = piece.number("level", 1);
        if ((clazz == 0 || clazz == hero.clazz) && needs <= level + levelsAhead) fitting.push_back(int(piece["id"]));
    }
    if (fitting.empty()) return {};
    return {Item::Equipment, fitting[size_t(roll(0, int(fitting.size()) - 1))]};
}

void Spoils::scatter(Client& client, std::vector<Drop> loot, int monster) {
    constexpr int highestNumber = 30'000;
    const auto& hero = *client.hero;
    std::vector<int> numbers;
    for (auto& drop : loot) {
        drop.owner = hero.id;
        drop.place = placeOf(hero);
        lastDrop = lastDrop % highestNumber + 1;
        numbers.push_back(lastDrop);
        drops[lastDrop] = drop;
    }
    for (auto* watcher : game.clientsAt(placeOf(hero))) {
        myWriter out;
        out.writeByte(int(numbers.size()));
        for (const int number : numbers) {
            out.writeShort(number);
            writeDrop(out, drops[number], *watcher);
        }
        out.writeShort(monster);
        out.writeByte(monsterCategory);
        out.writeShort(hero.id);
        watcher->send(ITEM_DROP, out);
    }
}

// Writes a drop's category, picture, colour and name.
void Spoils::writeDrop(myWriter& out, const Drop& drop, const Client& to) const {
    const auto& item = drop.item;
    out.writeByte(drop.category());
    if (!item) {
        out.writeShort(int(game.world["fights"]["coin"]));
        out.writeByte(pesoColour);
        return out.writeUTF(std::to_string(drop.peso) + " peso");
    }
    if (item.category == Item::QuestItem) {
        out.writeShort(item.kind);
        out.writeByte(0);
        return out.writeUTF(game.world["rules"]["questItems"][item.kind].text(to.language));
    }
    const bool isPotion = item.category == Item::Potion;
    const auto* kind = game.world.find(isPotion                          ? "potions"
                                       : item.category == Item::Material ? "materials"
                                                                         : "equipment",
                                       item.kind);
    if (!kind) throw std::runtime_error("no such loot: " + std::to_string(item.kind));
    constexpr int hp = 1, mp = 2;  // kinds of potions, by what they give
    const auto potionKind = isPotion ? kind->number("kind", 0) : 0;
    out.writeShort(int((*kind)["picture"]));
    out.writeByte(potionKind == hp ? healingColour : potionKind == mp ? manaColour : int(kind->number("colour", 0)));
    out.writeUTF((*kind)["name"].text(to.language));
}

bool Spoils::answer(Client& client, const Request& request) {
    if (request.opcode != GET_ITEM_MAP) return false;
    const auto& hero = *client.hero;
    const auto found = drops.find(int(request.number("id")));
    if (found == drops.end() || hero.hp < 1) return true;
    const auto& [number, drop] = *found;
    if (drop.place != placeOf(hero) || (drop.owner != hero.id && drop.age < reserved)) return true;
    if (!drop.item) {
        game.earn(client, drop.peso);
    } else if (!game.give(client, drop.item)) {
        game.showOwnBubble(client, "noRoomForLoot");
        return true;
    }
    myWriter out;
    out.writeShort(number);
    out.writeByte(drop.category());
    out.writeShort(hero.id);
    game.sendToPlace(drop.place, GET_ITEM_MAP, out);
    drops.erase(found);
    return true;
}

// Drops age by real time, as on clients, however fast the world's time goes.
void Spoils::step() {
    for (auto& [number, drop] : drops) drop.age += std::max(Game::stepTime / game.worldSpeed, 1);
    std::erase_if(drops, [](const auto& entry) { return entry.second.age > lifetime; });
}

}  // namespace server
