// What all monsters share: how they are made and updated, die and come back to life. How they roam is in
// MainMonsterRoaming.cpp, how they attack in MainMonsterAttack.cpp.
#include "world/MainMonster.h"

#include <tuple>

#include "effects/Effect_End.h"
#include "effects/Point.h"
#include "game/GameScreen.h"
#include "map/LoadMap.h"
#include "net/GlobalService.h"
#include "platform/CRes.h"
#include "platform/FrameImage.h"
#include "platform/mGraphics.h"
#include "ui/GameCanvas.h"
#include "world/CatalogyMonster.h"
#include "world/MonsterHuman.h"
#include "world/MonsterWalk.h"
#include "world/Player.h"
#include "world/Start_Skill.h"

namespace {
constexpr int ticksToVanish = 10;
}

// --- Making a monster ---

void MainMonster::create() {
    // releaseReferences and updateEffMapSea use this list without a check, so it must exist from
    // the start.
    vecEffMapSea = make<mVector<Point>>();
    timeAutoAction = CRes::random(100, 150);
    MainObject::create();
}

void MainMonster::create(int16_t ID, int x, int y) {
    create();
    this->ID = ID;
    typeObject = CAT_MONSTER;
    toX = toXNew = x;
    toY = toYNew = y;
}

void MainMonster::setHomeAndKind(int x, int y, int idCat) {
    clazz = CLASS_MONSTER;
    // Starts the waiting time in getInfo, so the monster's details are first requested after 6
    // seconds, if they have not come by themselves.
    timeLoadInfo = GameCanvas::timeNow;
    xAnchor = this->x = x;
    yAnchor = this->y = y;
    downSpeedWater = 1;
    Dir = DIR_LEFT;
    idCatMonster = idCat;
    timeRanChangeAction = 80;
}

void MainMonster::releaseReferences() {
    MainObject::releaseReferences();
    vecEffMapSea->removeAllElements();
}

Ref<MainMonster> MainMonster::createMonster(int16_t ID, int x, int y, int IdCatMonster) {
    const auto kind = getCatalogyMonster(IdCatMonster);
    if (!kind->isTemplate) return {};
    if (kind->isHumanPart == CatalogyMonster::MON_HUMAN) return make<MonsterHuman>(ID, x, y, kind);
    return make<MonsterWalk>(ID, x, y, kind);
}

Ref<CatalogyMonster> MainMonster::getCatalogyMonster(int id) {
    constexpr int timeToWait = 21000;
    const auto ask = [&] { GlobalService::gI()->GetTemplate(CAT_MONSTER, int16_t(id)); };
    if (const auto known = hashMonsterTemplate->get(id)) {
        // A placeholder that is still empty after 21 seconds is requested again. Calls before that
        // get the same placeholder and send nothing, so many monsters of one kind cause one
        // request.
        if (!known->isTemplate && GameCanvas::timeNow - known->timeRequest >= timeToWait) {
            known->timeRequest = GameCanvas::timeNow;
            ask();
        }
        return known;
    }
    const auto placeholder = make<CatalogyMonster>(id);
    placeholder->timeRequest = GameCanvas::timeNow;
    hashMonsterTemplate->put(id, placeholder);
    ask();
    return placeholder;
}

// --- What happens in each tick ---

void MainMonster::update() {
    constexpr int ticksToWait = 20;
    if (timeBeginUpdateMove >= 0) timeBeginUpdateMove--;
    if (isDie && Action != AC_DIE) {
        Action = AC_DIE;
        timedie = GameCanvas::timeNow;
    }
    // A dead monster's attacks take effect at once, so that none waits until it comes back to life.
    if (Action == AC_DIE) finishAllAttacks();
    if (!skillCurrent) setNextSkill();
    // The monster has no hit points left, but the server has not told of its death.
    if (Hp < 1 && Action != AC_DIE && ++timezombie > ticksToWait) {
        Action = AC_DIE;
        timezombie = 0;
        timedie = GameCanvas::timeNow;
        setDeathPlaceHere();
    }
    x += vx;
    y += vy;
    const int width = GameCanvas::loadmap->maxWMap;
    // A monster that has left the map sideways is put in the middle of its width: on a map 960
    // wide, -3 becomes 480.
    if (x < 0 || x > width) x = width / 2;
    getInfo();
    updateBuff();
    updateEffSpec();
    updateChatPopup(dhCharPopup);
}

void MainMonster::getInfo() {
    constexpr int timeToWait = 6000;
    if (GameCanvas::gameTick % 20 != 0) return;
    if (!isInfo && GameCanvas::timeNow - timeLoadInfo >= timeToWait) {
        timeLoadInfo = GameCanvas::timeNow;
        GlobalService::gI()->monster_info(ID);
    }
    // The template is applied only after the monster's own details are there. If the template is
    // missing, getCatalogyMonster takes care of asking for it.
    if (isLoadTemplate || !isInfo) return;
    if (const auto kind = getCatalogyMonster(idCatMonster); kind->isTemplate) loadInfoAgain(kind);
}

void MainMonster::updateEffMapSea() {
    constexpr int mostTicks = 5;
    // Runs before the checks below, so that old ripples still fade when the monster stops or dies.
    // Each is dropped on its sixth count.
    vecEffMapSea->removeIf([](const Ref<Point>& ripple) { return ++ripple->f > mostTicks; });
    if (LoadMap::specMap != LoadMap::MAP_SEA || GameCanvas::lowGraphic || Action != AC_MOVE || f % 3 != 0) return;
    const auto ripple = make<Point>(x + vx, y + vy);
    ripple->dis = Dir == DIR_RIGHT ? int(mGraphics::TRANS_MIRROR) : 0;
    vecEffMapSea->addElement(ripple);
}

void MainMonster::updateEffElite() {
    if (typeSpecMonSter == MONSTER_SPEC_MINI_BOSS && GameCanvas::gameTick % 300 == 0)
        GameScreen::addEffectEnd_Time(Effect_End::END_SUPER_BOSS, 0, x, y, ID, typeObject, int8_t(Dir), self(this), 0);
}

// --- Drawing ---

void MainMonster::paintOnlyShadown(mGraphics& g) {
    if (imgShadow) g.drawImage(imgShadow, x, y, anchorCentre);
}

void MainMonster::paintEffBoss(mGraphics& g, int ylech) {
    if (isTanHinh || GameCanvas::lowGraphic || (typeBossMonster != 1 && typeBossMonster != 2)) return;
    const int aside = isHumanMonster == 0 ? 0 : type_left_right == DIR_RIGHT ? -2 : 2;
    // Each type has three frames of its own, and each shows for 3 ticks. For type 2 at tick 7, 7 /
    // 3 % 3 is 2, and adding 3 gives frame 5.
    paintFrame(g, fraEffBoss, GameCanvas::gameTick / 3 % 3 + 3 * (typeBossMonster - 1), x + aside, y + ylech, 0,
               anchorCentre);
}

// --- Dying ---

void MainMonster::beginDie(const Ref<MainObject>& objFire) {
    Action = AC_DIE;
    Hp = 0;
    timeBienmat = ticksToVanish;
    timedie = GameCanvas::timeNow;
    resetXY();
    // All its waiting attacks take effect now. The argument only says how they look.
    finishAllAttacks(Skilldefault);
    // A monster for which isTru holds falls apart where it stands. Setting isDie at once keeps
    // updateDieMonsterNormal from moving it. The other branches differ in how the body leaves: it
    // stays in place without a killer, and a monster that is not human is flung away from him.
    if (isTru()) {
        for (const int height : {30, 45})
            GameScreen::addEffectEnd(Effect_End::END_ROCK_NEW, 0, x, y - height, int8_t(Dir), self(this));
        timeDie = 0;
        isDie = true;
    } else if (!objFire) {
        setDeathPlaceHere();
    } else if (isHumanMonster != 0) {
        MainObject::beginDie(objFire);
    } else {
        startMonDeadFly(self(this), objFire->ID, 0);
    }
}

// Makes the monster's death be drawn where it stands. Otherwise the death of a monster without a killer would be drawn
// where it died the last time.
void MainMonster::setDeathPlaceHere() {
    xDie = x;
    yDie = y;
    dyDie = vxDie = vyDie = 0;
    timeDie = 0;
}

void MainMonster::startMonDeadFly(const Ref<MainMonster>& m, int attacker, int typeDie) {
    constexpr int tooFar = 21;
    const auto killer = get_Object(int16_t(attacker), CAT_PLAYER);
    if (!killer || !m || typeDie != 0) return;
    // The push points away from the killer and shrinks by thirds until it is shorter than 21. A
    // monster 30 pixels to his right starts with 60, then gets 40, 26 and finally 17.
    int dx = 2 * (m->x - killer->x), dy = 2 * (m->y - killer->y);
    while (getDistance(dx, dy) >= tooFar) {
        dx = 2 * dx / 3;
        dy = 2 * dy / 3;
    }
    m->DeadFly(dx, dy, ticksToVanish, 0);
}

void MainMonster::DeadFly(int dx, int dy, int time, int vyStyle) {
    Action = AC_DIE;
    vxDie = dx;
    vyDie = dy;
    // update still adds vx and vy to the place of a dead monster, so they must be 0 or they would
    // distort the flight.
    vx = vy = 0;
    timeBienmat = time;
    // The body is still in flight. updateDieMonsterNormal sets isDie when the time is over, and
    // setRevice waits for that before it revives the monster.
    isDie = false;
    timedie = GameCanvas::timeNow;
}

void MainMonster::updateDieMonsterNormal() {
    if (Action != AC_DIE) return;
    frameDie++;
    if (isDie) return;
    x += vxDie;
    y += vyDie;
    // The flight slows down by half in each tick: a push of 17 moves the body by 17, 8, 4, 2 and
    // 1, which is 32 pixels in all.
    vxDie >>= 1;
    vyDie >>= 1;
    if (frameDie < timeBienmat) return;
    GameScreen::addEffectEnd(Effect_End::END_MON_DIE, 0, x, y - hOne / 2, int8_t(Dir), self(this));
    isDie = true;
}

// --- Coming back to life ---

void MainMonster::setRevice() {
    constexpr int serverDecides = -2;
    if (Action != AC_DIE) return;
    strChatPopup.clear();
    if (GameCanvas::gameTick % 10 != 0 || timeRevice == serverDecides) return;
    // Below 1, apart from serverDecides, the monster does not come back and is removed at this
    // check, even if its body is still flying. Otherwise timeRevice counts whole seconds that must
    // be exceeded: with 5, the monster returns after 6 seconds at the earliest.
    if (timeRevice < 1)
        isRemove = true;
    else if (isDie && (GameCanvas::timeNow - timedie) / 1000 > timeRevice)
        Reveive();
}

void MainMonster::Reveive() {
    // A monster for which isTru holds comes back where it fell. The others get a new place near
    // their home.
    if (!isTru()) ReveiceMonster();
    isFlyDie = false;
    objMainFocus = nullptr;
    isRunAttack = false;
    finishAllAttacks();
    vecBuffCur->removeAllElements();
    vecEffspec->removeAllElements();
    setResetWearing();
    if (isHumanMonster == 0) resetXY();
    timeMove = timezombie = timeFreeFire = 0;
    timeBeginUpdateMove = -1;
    // Must start from 0 again, because updateDieMonsterNormal compares it with timeBienmat. With
    // the old count, the next death would end on its first tick.
    frameDie = 0;
    timeBienmat = ticksToVanish;
    f = 0;
    Action = AC_STAND;
    isDie = false;
    vxDie = vyDie = 0;
    // Without hit points, update would declare the monster dead again after 21 ticks.
    Hp = maxHp;
}

void MainMonster::ReveiceMonster() { std::tie(x, y) = findPlaceNearHome(); }

std::pair<int, int> MainMonster::findPlaceNearHome() const {
    constexpr int tries = 15, farthest = 48;
    // The limit on the tries keeps the game from hanging when everything around the home is
    // blocked.
    for (int i = 0; i < tries; i++) {
        const int nearX = xAnchor + CRes::random_Am_0(farthest);
        const int nearY = yAnchor + CRes::random_Am_0(farthest);
        if (!LoadMap::Tile_Stand(GameCanvas::loadmap->getTile(nearX, nearY))) return {nearX, nearY};
    }
    return {xAnchor, yAnchor};
}

Array<int> MainMonster::ticks(std::initializer_list<std::pair<int, int>> runs) {
    std::vector<int> frames;
    // The runs {0, 2} and {1, 3} become 0, 0, 1, 1, 1, so the row can be indexed directly by tick.
    for (const auto& [frame, n] : runs) frames.insert(frames.end(), size_t(n), frame);
    return frames;
}
