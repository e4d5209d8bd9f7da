#include "server/society/Crews.h"

#include <algorithm>

namespace server {

namespace {

// The first byte of a SUDO request and of a SUDO message tells what it is about.
enum { List = 2, Info = 3 };                            // in both
enum { Kick = 16, Leave = 17, Accept = 18, Ask = 19 };  // in requests
enum { WantsToLearn = 7, Left = 10, Membership = 13 };  // in messages
// The ranks of heroes. Nobody: has no crew.
enum { Nobody, Master, Disciple };

constexpr int pointsPerLevel = 100;
const std::string pointsKey = "crews.points";

// Returns the level of a hero or a crew with that many points.
int levelOf(int64_t points) {
    constexpr int64_t highestLevel = 100;
    return int(std::min<int64_t>(1 + points / pointsPerLevel, highestLevel));
}

}  // namespace

Crews::Crews(Game& game) : Society(game) {
    for (const auto& discipleAndMaster : loadPairs("crews")) masters.insert(discipleAndMaster);
}

std::vector<const Hero*> Crews::crewOf(const Hero& hero) const {
    std::vector ids{masters.contains(hero.id) ? masters.at(hero.id) : hero.id};
    for (const auto& [disciple, master] : masters)
        if (master == ids.front()) ids.push_back(disciple);
    return ids.size() > 1 ? heroesOf(ids) : std::vector<const Hero*>();
}

int Crews::rankOf(const Hero& hero) const {
    return masters.contains(hero.id) ? Disciple : crewOf(hero).empty() ? Nobody : Master;
}

int64_t Crews::pointsOf(const std::vector<const Hero*>& crew) const {
    int64_t sum = 0;
    for (const auto* member : crew) sum += member->number(pointsKey);
    return sum;
}

void Crews::monsterBeaten(Client& client, const Data&) {
    if (rankOf(*client.hero) != Nobody) client.hero->numbers[pointsKey]++;
}

bool Crews::answer(Client& client, const Request& request) {
    if (request.opcode != SUDO) return false;
    const auto& hero = *client.hero;
    const int id = int(request.number("id"));
    switch (request.number("type")) {
        case List:
            sendList(hero);
            break;
        case Info:
            sendInfo(hero);
            break;
        case Ask:
            proposeAndTellPlayer(client, id);
            break;
        case Accept:
            if (const auto* disciple = takeInvitation(id, hero)) acceptDisciple(*disciple, hero);
            break;
        case Leave:
            release(hero);
            break;
        case Kick:
            if (const auto* other = heroOf(request.text("text")); other && masters.contains(other->id))
                if (masters.at(other->id) == hero.id) release(*other);
    }
    return true;
}

// -- Joining and leaving ---------------------------------------------------------------------------------------------

// The size of a crew includes its master. So one more disciple can join while the size is at most "disciplesMost".
bool Crews::canLearn(const Hero& disciple, const Hero& master) const {
    return rankOf(disciple) == Nobody && rankOf(master) != Disciple &&
           int64_t(crewOf(master).size()) <= rules()["disciplesMost"];
}

bool Crews::propose(const Hero& disciple, const Hero& master) {
    if (!canLearn(disciple, master)) return false;
    rememberInvitation(disciple, master);
    send(master, SUDO, "BIU", WantsToLearn, disciple.id, disciple.name);
    // The master's client puts this request into his inbox without a word. So a notice tells him of it.
    showBriefly(master, "wantsToLearn", disciple.name);
    return true;
}

// Asks the hero with the number `id` to become the master of the player's hero.
void Crews::proposeAndTellPlayer(Client& client, int id) {
    const auto& hero = *client.hero;
    const auto* master = reachableHero(client, heroOf(id));
    if (!master) return;
    if (!propose(hero, *master)) return showDialog(hero, "cannotLearn", hero.name, master->name);
    showBriefly(hero, "invitationSent", master->name);
    if (isPlayedByServer(*master)) soon(client, [=, this, &hero] { acceptDisciple(hero, *master); });
}

void Crews::acceptDisciple(const Hero& disciple, const Hero& master) {
    const bool isAccepted = canLearn(disciple, master);
    for (const auto* one : {&disciple, &master})
        showDialog(*one, isAccepted ? "learnsFrom" : "cannotLearn", disciple.name, master.name);
    if (!isAccepted) return;
    masters[disciple.id] = master.id;
    showAndSave(crewOf(master));
}

// Ends the hero's time as a disciple.
void Crews::release(const Hero& disciple) {
    const auto crew = crewOf(disciple);
    if (masters.erase(disciple.id)) showAndSave(crew);
}

// When a disciple is deleted, he leaves his crew. When a master is deleted, his crew ends.
void Crews::heroDeleted(const Hero& hero) {
    const auto crew = crewOf(hero);
    std::erase_if(masters, [&](const auto& pair) { return pair.first == hero.id || pair.second == hero.id; });
    showAndSave(crew);
}

// If heroes have just left the crew, `crew` still has them.
void Crews::showAndSave(const std::vector<const Hero*>& crew) {
    for (const auto* member : crew) {
        const auto show = [&](const Hero& to) {
            if (rankOf(*member) == Nobody) send(to, SUDO, "BS", Left, member->id);
            sendMembership(to, *member);
        };
        show(*member);
        game.forEachWatcher(*member, [&](Client& other) { show(*other.hero); });
        sendList(*member);
    }
    game.save();
}

// -- Messages --------------------------------------------------------------------------------------------------------

void Crews::sendList(const Hero& to) {
    Data rows;
    for (const auto* one : crewOf(to)) {
        const int rank = rankOf(*one);
        rows.add(row(rank == Master ? phrase("master") : phrase("disciple", rows.size()), one->name, one->head,
                     one->hair, hatOf(*one), rank, one->level, std::to_string(one->number(pointsKey)), isOnline(*one)));
    }
    send(to, SUDO, "BB{UUSSSBSUB}", List, rows);
}

void Crews::sendInfo(const Hero& to) {
    const auto crew = crewOf(to);
    if (crew.empty()) {
        send(to, SUDO, "BB", Info, Nobody);
        return showDialog(to, "noCrew");
    }
    const auto own = to.number(pointsKey);
    // "B{U .}" stands for a list of texts: their count in 1 byte, then each text.
    send(to, SUDO, "BBBSSB{U .}", Info, rankOf(to), levelOf(pointsOf(crew)), levelOf(own), own % pointsPerLevel,
         row(phrase("disciples", crew.size() - 1, int(rules()["disciplesMost"])), phrase("crewPoints", pointsOf(crew)),
             phrase("pointPerMonster")));
}

// Tells the client of `to` to which crew the hero `about` belongs.
void Crews::sendMembership(const Hero& to, const Hero& about) {
    const auto crew = crewOf(about);
    if (crew.empty()) return;
    send(to, SUDO, "BSSBSU", Membership, about.id, crew.front()->id, rankOf(about), levelOf(pointsOf(crew)),
         std::to_string(pointsOf(crew)));
}

}  // namespace server
