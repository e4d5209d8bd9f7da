/*
 * Runs quests from offer to reward. What a hero has done is kept in his numbers under the keys
 * built here, and stateOf works out a quest's state from them on each call, so there is no stored
 * state to keep in step. Requests go through answer to accept, giveUp or handIn, while
 * monsterBeaten raises the goal counts. Clients hold their own list of quests, so changes are
 * followed by messages that bring it up to date.
 */
#include "server/heroes/Quests.h"

#include <algorithm>

#include "server/core/Game.h"
#include "server/goods/Goods.h"
#include "server/heroes/Experience.h"
#include "server/net/Opcodes.h"

namespace server {

namespace {

// A quest that names no line counts as Main. Main quests cannot be given up, and Repeated ones can
// be offered again after they are done.
enum Line { Main = 0, Side = 1, Repeated = 2, ForClan = 3 };
enum Goal { Talk = 0, Kill = 1, Collect = 2, Carry = 3 };
enum Sent { All = 0, Add = 1, Delete = 2, Show = 5 };
enum Asked { Accept = 1, Cancel = 2, HandIn = 4 };
constexpr int nobody = -32000;  // sent in place of a person's number when there is none

std::string takenKey(const Data& quest) { return "quests.taken." + std::to_string(quest["id"]); }
std::string doneKey(int64_t id) { return "quests.done." + std::to_string(id); }
std::string goalKey(const Data& quest, int goal) {
    return "quests.goal." + std::to_string(quest["id"]) + "." + std::to_string(goal);
}

const Data& goalsOf(const Data& quest) {
    static const Data none;
    return quest.has("goals") ? quest["goals"] : none;
}

Goal kindOf(const Data& quest) {
    if (quest.has("goals")) return quest["goals"][0].has("item") ? Collect : Kill;
    return quest.has("carries") ? Carry : Talk;
}

// Returns the kinds of the quest items that belong to the quest.
std::vector<int> thingsOf(const Data& quest) {
    std::vector<int> things;
    if (quest.has("carries")) things.push_back(int(quest["carries"]));
    for (const auto& goal : goalsOf(quest))
        if (goal.has("item")) things.push_back(int(goal["item"]));
    return things;
}

// Returns the number of the person to whom the finished quest is handed in.
int takerOf(const Data& quest) { return int(quest.number("to", quest["from"])); }

}  // namespace

Quests::State Quests::stateOf(const Hero& hero, const Data& quest) const {
    // This comes before the test for done quests, so a repeated quest can be under way again.
    // Without goals a quest is Ready as soon as it is accepted; otherwise one goal below its
    // count, such as 4 of 5, keeps it Taken.
    if (hero.number(takenKey(quest))) {
        for (int i = 0; i < goalsOf(quest).size(); i++)
            if (hero.number(goalKey(quest, i)) < quest["goals"][i]["count"]) return Taken;
        return Ready;
    }
    // A done quest stays hidden unless it is repeated. One that follows another stays hidden until
    // that one has been done at least once.
    if (hero.number(doneKey(quest["id"])) && quest.number("line", Main) != Repeated) return Hidden;
    return !quest.has("after") || hero.number(doneKey(quest["after"])) ? Offered : Hidden;
}

bool Quests::sharesMapWith(const Hero& hero, int person) const {
    return std::ranges::any_of(game.world.map(hero.map)->people,
                               [&](auto& one) { return (*one.about)["id"] == person; });
}

std::string Quests::whereIs(int person, int language) const {
    constexpr const char* shortName = "called";
    for (const auto& about : game.world["maps"])
        for (const auto& one : game.world.map(int(about["id"]))->people)
            if (const auto& who = *one.about; who["id"] == person)
                return who[who.has(shortName) ? shortName : "name"].text(language) + " (" +
                       about["name"].text(language) + ")";
    return "";  // nobody of that number lives in this world
}

// -- Messages to clients ---------------------------------------------------------------------------------------------

void Quests::writeRecord(myWriter& out, const Client& client, const Data& quest) const {
    // The fields carry no names, so their order must stay as it is for each state. Taken ends
    // early with the goals and the map, while Offered and Ready share the rest. The person named
    // is the giver until the quest is Ready, and then the taker.
    const int language = client.language, giver = int(quest["from"]), taker = takerOf(quest);
    const auto state = stateOf(*client.hero, quest);
    const auto say = [&](const char* field) { out.writeUTF(quest[field].text(language)); };
    write(out, "S id, B line=0", quest, language);
    // Carry goes out as Talk here; for Offered and Ready quests the true kind follows further
    // down.
    out.writeByte(kindOf(quest) == Carry ? Talk : kindOf(quest));
    say("name");
    out.writeShort(state == Ready ? taker : giver);
    if (state == Taken) {
        say("reminds");
        say("task");
        writeGoals(out, *client.hero, quest);
        out.writeUTF(game.world.map(int(quest["map"]))->name(language));
        return out.writeShort(int(quest["map"]));
    }
    if (state == Ready) out.writeShort(giver == taker ? nobody : giver);
    say(state == Ready ? "thanks" : "asks");
    out.writeByte(kindOf(quest));
    say("task");
    out.writeUTF(whereIs(state == Ready ? taker : giver, language));
    if (state == Ready)
        say("reminds");
    else
        out.writeShort(int(quest.number("level", 1)));
}

void Quests::writeGoals(myWriter& out, const Hero& hero, const Data& quest) const {
    const auto& goals = goalsOf(quest);
    out.writeByte(goals.size());
    for (int i = 0; i < goals.size(); i++) {
        out.writeByte(goals[i].has("item") ? Collect : Kill);
        // One field serves both kinds: the item's number for Collect, the monster's for Kill.
        out.writeShort(int(goals[i].number("item", goals[i]["monster"])));
        out.writeShort(int(goals[i]["count"]));
        out.writeShort(int(hero.number(goalKey(quest, i))));
    }
}

void Quests::sendAll(Client& client) {
    myWriter out;
    out.writeByte(All);
    // Each state gets its count first and then its records. Both use the same test, as they must
    // agree.
    for (const auto state : {Offered, Taken, Ready}) {
        const auto isListed = [&](const Data& quest) { return stateOf(*client.hero, quest) == state; };
        out.writeByte(int(std::ranges::count_if(game.world["quests"], isListed)));
        for (const auto& quest : game.world["quests"])
            if (isListed(quest)) writeRecord(out, client, quest);
    }
    client.send(QUEST, out);
}

void Quests::sendOne(Client& client, const Data& quest) {
    const auto state = stateOf(*client.hero, quest);
    if (state == Hidden) return sendAction(client, Delete, quest);
    myWriter out;
    out.writeByte(Add);
    out.writeByte(state);
    writeRecord(out, client, quest);
    client.send(QUEST, out);
}

void Quests::sendAction(Client& client, int action, const Data& quest) {
    myWriter out;
    out.writeByte(action);
    out.writeShort(int(quest["id"]));
    client.send(QUEST, out);
}

// -- Requests of players ---------------------------------------------------------------------------------------------

bool Quests::answer(Client& client, const Request& request) {
    const auto& hero = *client.hero;
    if (request.opcode == BEGIN_GAME) {
        // After the welcome comes the first quest. When the player has read that, the client offers its tutorial.
        const auto& all = game.world["quests"];
        const auto first = std::ranges::find_if(all, [&](auto& quest) { return stateOf(hero, quest) != Hidden; });
        if (first != all.end()) sendAction(client, Show, *first);
        return true;
    }
    if (request.opcode != QUEST) return false;
    const auto* quest = game.world.find("quests", int(request.number("id")));
    // An unknown id counts as Hidden. No branch that uses the quest accepts Hidden, so the pointer
    // is not null where it is dereferenced.
    const auto state = quest ? stateOf(hero, *quest) : Hidden;
    const auto action = request.number("action");
    // Accepting needs the giver on the hero's map and a high enough level, and handing in needs
    // the taker there. Giving up works anywhere, but not for the main story.
    if (action == Accept && state == Offered && sharesMapWith(hero, int((*quest)["from"])) &&
        hero.level >= quest->number("level", 1))
        accept(client, *quest);
    else if (action == HandIn && state == Ready && sharesMapWith(hero, takerOf(*quest)))
        handIn(client, *quest);
    else if (action == Cancel && (state == Taken || state == Ready) && quest->number("line", Main) != Main)
        giveUp(client, *quest);
    else  // the client waits until some dialog comes
        game.showDialog(client, game.text(client, "notNow"));
    return true;
}

void Quests::accept(Client& client, const Data& quest) {
    // The thing to carry is given first, so that a full bag leaves the quest untaken and the
    // player can ask for it again.
    if (quest.has("carries") && !game.give(client, {.category = Item::QuestItem, .kind = int(quest["carries"])}))
        return game.showDialog(client, game.text(client, "questNeedsRoom"));
    client.hero->numbers[takenKey(quest)] = 1;
    sendOne(client, quest);
    sendAction(client, Show, quest);
}

// Ends a quest, and takes its things out of the bag.
void Quests::endQuest(Client& client, const Data& quest) {
    auto& hero = *client.hero;
    hero.numbers.erase(takenKey(quest));
    // Without this a repeated quest would start with its old counts.
    for (int i = 0; i < goalsOf(quest).size(); i++) hero.numbers.erase(goalKey(quest, i));
    // Takes what the stack really holds, not the goal's count: things that found no room were
    // counted but never reached the bag.
    for (const int kind : thingsOf(quest))
        if (const auto* stack = Game::inBag(hero, Item::QuestItem, kind))
            game.take(client, Item::QuestItem, kind, stack->count);
}

// Gives up a quest. If anything has been done for it, the player must first say yes.
void Quests::giveUp(Client& client, const Data& quest) {
    const auto& hero = *client.hero;
    const auto done = doneKey(quest["id"]);
    const auto state = stateOf(hero, quest);
    // state and timesDone are copies from when the question was asked, to be compared with the
    // hero's numbers when he agrees. If he had done the quest 2 times then and 3 times now, the
    // answer belongs to an earlier round and is dropped.
    const auto end = [=, this, &client, &quest, &hero, timesDone = hero.number(done)] {
        // While the question was open, the hero may have handed the quest in, and even taken it anew.
        if (!hero.number(takenKey(quest)) || hero.number(done) != timesDone) return;
        if (stateOf(hero, quest) != state) return giveUp(client, quest);  // now he would lose a reward, too
        endQuest(client, quest);
        sendOne(client, quest);
    };
    // A Ready quest counts as begun even without goals, so Talk and Carry quests also need a yes.
    bool hasBegun = state == Ready;
    for (int i = 0; i < goalsOf(quest).size(); i++) hasBegun |= hero.number(goalKey(quest, i)) > 0;
    if (!hasBegun) return end();
    const auto* question = state == Ready ? "questGiveUp" : "countIsLost";
    game.ask(client, textWith(game, client, question, {quest["name"].text(client.language)}),
             {{game.text(client, "agree"), end}});
}

void Quests::handIn(Client& client, const Data& quest) {
    Item gift;
    if (quest.has("potion"))
        gift = {.category = Item::Potion, .kind = int(quest["potion"][0]), .count = int(quest["potion"][1])};
    // The exchange is tried on a copy: the quest's things out, then the gift in. If the gift does
    // not fit, the real bag and the quest stay as they were.
    auto bag = client.hero->bag;
    for (const int kind : thingsOf(quest))  // they leave their cells to the gift
        if (const auto* stack = findIn(bag, Item::QuestItem, kind))
            lowerCountBy(bag, Item::QuestItem, kind, stack->count);
    if (gift && !putInto(bag, gift, bagCells(game.world)))
        return game.showDialog(client, game.text(client, "questNeedsRoom"));
    // From here on the hero himself changes, in the order tried above: endQuest frees the cells
    // before the gift needs them.
    endQuest(client, quest);
    if (gift) game.give(client, gift);
    // Must come before the quests are sent, since stateOf reads this number. It hides this quest
    // unless it is repeated, and opens those that come after it.
    client.hero->numbers[doneKey(quest["id"])]++;
    sendOne(client, quest);
    // Send the quests that are available now. When the player closes the dialog with his reward, the client may offer
    // him the quest that was sent last. That must be the main story's.
    const auto& all = game.world["quests"].list();  // begins with the main story
    for (auto next = all.rbegin(); next != all.rend(); ++next)
        if (next->number("after", -1) == quest["id"]) sendOne(client, *next);
    reward(client, quest);
    // Saving last keeps the money and experience of the reward together with the finished quest.
    game.save();
}

void Quests::reward(Client& client, const Data& quest) {
    // Money and experience are paid out here. The potion was already given in handIn and only gets
    // its row in the dialog.
    constexpr int coinPicture = 84, experienceCategory = 99;
    game.earn(client, quest["peso"]);
    game.feature<Experience>().gain(client, quest["xp"]);
    myWriter out;
    const auto row = [&](int category, const std::string& name, int64_t picture, int64_t amount) {
        out.writeByte(category);
        out.writeUTF(name);
        out.writeShort(int(picture));
        out.writeInt(int32_t(amount));
        out.writeByte(0);  // white
    };
    out.writeByte(0);  // for a quest
    out.writeUTF(game.text(client, "questDone"));
    out.writeUTF(quest["name"].text(client.language));
    // Must match the number of rows written below: money and experience make 2, and a potion makes
    // 3.
    out.writeByte(2 + quest.has("potion"));
    row(experienceCategory, game.text(client, "experience"), 0, quest["xp"]);
    row(Item::Potion, "Peso", coinPicture, quest["peso"]);
    if (quest.has("potion")) {
        const auto& potion = *game.world.find("potions", int(quest["potion"][0]));
        row(Item::Potion, potion["name"].text(client.language), potion["picture"], quest["potion"][1]);
    }
    client.send(SHOW_GIFT, out);
}

void Quests::monsterBeaten(Client& client, const Data& monster) {
    auto& hero = *client.hero;
    for (const auto& quest : game.world["quests"]) {
        // Taken means that some goal is still open, so the quest surely has goals. One monster can
        // count for several quests, and for several goals of one.
        if (stateOf(hero, quest) != Taken) continue;
        for (int i = 0; i < quest["goals"].size(); i++) {
            const auto& goal = quest["goals"][i];
            // A full goal is passed over, so its count stops at the number asked for and no more
            // things are given for it.
            if (int64_t(goal["monster"]) != monster["id"] || hero.number(goalKey(quest, i)) >= goal["count"]) continue;
            const bool isCollecting = goal.has("item");
            // A thing that finds no room in the bag counts all the same, so that the quest can be finished.
            if (isCollecting) game.give(client, {.category = Item::QuestItem, .kind = int(goal["item"])});
            myWriter out;
            out.writeShort(int(goal.number("item", goal["monster"])));
            out.writeByte(isCollecting ? int(Item::QuestItem) : monsterCategory);
            // The count is raised before it is sent: the fifth of five monsters goes out as 5 of
            // 5.
            out.writeShort(int(++hero.numbers[goalKey(quest, i)]));
            out.writeShort(int(goal["count"]));
            client.send(NUM_ITEM_QUEST, out);
            // That message only shows a notice. The client itself counts beaten monsters, but not things given here.
            if (isCollecting || stateOf(hero, quest) == Ready) sendOne(client, quest);
        }
    }
}

}  // namespace server
