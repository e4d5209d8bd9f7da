// How the hero plays by himself: he drinks potions, fights, renews buffs, picks up things, and goes back when he has
// gone too far from where he began.
#include "character/MainSkill.h"
#include "character/Skill_Info.h"
#include "effects/Effect_End.h"
#include "game/DelaySkill.h"
#include "game/GameScreen.h"
#include "game/Hotkey.h"
#include "game/Interface_Game.h"
#include "items/Potion.h"
#include "map/LoadMap.h"
#include "net/GlobalService.h"
#include "platform/mFont.h"
#include "readers/ReadMessenge.h"
#include "ui/GameCanvas.h"
#include "ui/T.h"
#include "world/AutoBattlefield.h"
#include "world/MsgAutoFire.h"
#include "world/MsgAutoGetItem.h"
#include "world/MsgAutoMPHP.h"
#include "world/Player.h"

namespace {

// While either flag is set, nextMonster leaves the focus alone, and setAutoFire ends the fight
// once the focus is gone.
bool routineChoosesTarget() { return GameScreen::isOnRepeatQuest || GameScreen::isOnSuperBoss; }

// An empty reference counts as beaten, so callers may pass an empty focus. That test has to come
// first, because the others read the object.
bool isBeaten(const Ref<MainObject>& obj) { return !obj || obj->returnAction() || obj->isDie || obj->Hp < 1; }

bool isA(const Ref<MainObject>& obj, int8_t category) { return obj && obj->typeObject == category; }

// The potion and its counter are fields of the hero passed by reference, so a choice lasts over
// many calls and the bag is not searched for the best potion each time.
void drinkIfLow(Player& hero, int kind, Ref<MainItem>& potion, int& ticksSinceChoice) {
    constexpr int ticksOfChoice = 500;
    if (!hero.isUseMPHP(kind)) return;
    // A new choice is made when there is no potion, the stack is used up, the choice is 500 ticks
    // old or the potion has left the bag. The age limit lets a better potion found meanwhile take
    // over.
    if (!potion || potion->numPotion < 1 || ticksSinceChoice >= ticksOfChoice ||
        !Player::vecInventory->contains(potion)) {
        potion = hero.getPotionAuto(kind);
        ticksSinceChoice = 0;
    }
    if (potion) potion->Use_Item();
}

// Returns whether there is a target to attack. A beaten monster is replaced by the next one.
bool chooseTarget(Player& hero) {
    // This must stay a reference: nextMonster replaces GameScreen::objFocus, and the tests after
    // that call have to see the new target.
    const auto& focus = GameScreen::objFocus;
    if (GameScreen::isOnAutoPB) {
        // In this mode the next target is not picked here. The flag only asks for a change of
        // focus.
        if (isBeaten(focus)) AutoBattlefield::isChangeFocus = true;
        return bool(focus);
    }
    // A player is fought only if the hero's first target was empty or a player too. If it was a
    // monster, a focus on a player falls through and is replaced by a monster.
    if (isA(focus, MainObject::CAT_PLAYER) && (!hero.objAutoFrist || isA(hero.objAutoFrist, MainObject::CAT_PLAYER))) {
        if (hero.setFightPk(focus)) return true;
        Player::AutoFireCur = 0;
        return false;
    }
    if (isBeaten(focus) || !isA(focus, MainObject::CAT_MONSTER)) {
        hero.nextMonster();
        // nextMonster keeps the old focus when it finds nothing, so the mark is shown only after
        // checking that a living monster was really found.
        if (isA(focus, MainObject::CAT_MONSTER) && !isBeaten(focus)) {
            GameScreen::addEffectEnd_ObjTo(Effect_End::END_FOCUS_TOUCH, 0, focus->x, focus->y, focus->ID,
                                           MainObject::CAT_MONSTER, 0, nullptr);
            Interface_Game::isPaintInfoFocus = true;
        }
    }
    return isA(focus, MainObject::CAT_MONSTER);
}

bool isAffordable(Player& hero, const Ref<Skill_Info>& skill) {
    return hero.getManaNeedUse(skill->manaLost) <= hero.Mp;
}

// Buffs are left out because updateAutoBuff casts them. The cooldown is looked up by the hot key's
// own skill, the type and mana cost by the skill's ID.
bool isReadyAttack(Player& hero, const Ref<Hotkey>& key) {
    if (!key || !key->skill || !DelaySkill::getDelay(key->skill->indexHotKey)->isCoolDown()) return false;
    const auto skill = Skill_Info::getSkillFromID(key->skill->ID);
    return skill && skill->typeSkill != Skill_Info::SKILL_BUFF && isAffordable(hero, skill);
}

}  // namespace

void Player::setAutoPlayer() {
    // Both counters run even while no potion is needed, since drinkIfLow measures the age of its
    // choice with them.
    tickdemHP++;
    tickdemMp++;
    // A dead hero or a ghost leaves here, so he neither drinks nor picks anything up.
    if (Action == AC_DIE || Hp < 1 || isGhost) return setStart_EndAutoFire(false);
    if (isMPHP) {
        drinkIfLow(*this, Potion::POTION_HP, hpPoi, tickdemHP);
        drinkIfLow(*this, Potion::POTION_MP, mpPoi, tickdemMp);
    }
    // With AutoFireCur at 2 the hero uses just the main attack key; with 1 he takes turns through
    // the keys.
    if (AutoFireCur >= 1 && Action != AC_FIRE && Interface_Game::isAutoFireInterface) {
        setAutoFire(AutoFireCur == 2);
        // setAutoFire acts on ticks divisible by 5 and buffs on those with remainder 1, so an
        // attack and a buff are not begun in the same tick.
        if (typeAutoBuff == 1 && GameCanvas::gameTick % 5 == 1) updateAutoBuff();
    }
    if (isGetItem) autoGetItem();
}

void Player::setAutoFightPlace() {
    xBeginAuto = GameScreen::player->x;
    yBeginAuto = GameScreen::player->y;
    mapBeginAuto = GameCanvas::loadmap->idMap;
    isBack = false;
}

void Player::setStart_EndAutoFire(bool isAu) {
    if (!isAu) {
        if (AutoFireCur > 0) AutoFireCur = 0;
        // If the hero was going back to a fight that a lost connection had interrupted, he stops that, too.
        if (StepAutoRe < AUTO_RE_DISCONECT) StepAutoRe = AUTO_RE_WAIT;
    } else if (AutoFireCur != typeAutoFireMain) {
        // The starting place is recorded only when the mode changes. beginPlayerFire calls this
        // for every cast, and recording it each time would drag the place along with the hero, so
        // that setDisAuto would not send him back.
        AutoFireCur = typeAutoFireMain;
        setAutoFightPlace();
    }
}

// -- Potions ---------------------------------------------------------------------------------------------------------

bool Player::isUseMPHP(int type) {
    // The 64-bit points keep the product from overflowing, and most > 0 prevents a division by
    // zero. The division rounds down: 309 of 1000 gives 30 and counts as low at a limit of 30,
    // while 310 gives 31 and does not.
    const auto isLow = [](int64_t points, int most, int percent) { return most > 0 && points * 100 / most <= percent; };
    if (type == Potion::POTION_MP) return isLow(Mp, maxMp, MsgAutoMPHP::mp);
    const int map = GameCanvas::loadmap->idMap;
    // On these two maps health potions are not drunk automatically, but mana potions still are.
    const bool isClanFight = map == 985 || map == 986;
    return type == Potion::POTION_HP && !isClanFight && isLow(Hp, maxHp, MsgAutoMPHP::hp);
}

Ref<MainItem> Player::getPotionAuto(int mphp) {
    Ref<MainItem> best;
    for (int i = 0; i < vecInventory->size(); i++) {
        const auto& item = vecInventory->elementAt(i);
        if (!item || item->typeObject != CAT_POTION || item->Hp_Mp_Other != mphp || item->numPotion < 1) continue;
        // With typeUu 0 the weakest potion wins, otherwise the strongest: of 50, 200 and 100 it
        // takes 50 or 200. Equal values keep the earlier one, and the result is empty if nothing
        // fits.
        if (!best || (MsgAutoMPHP::typeUu == 0 ? item->value < best->value : item->value > best->value)) best = item;
    }
    return best;
}

// -- The fight -------------------------------------------------------------------------------------------------------

void Player::setAutoFire(bool isAutoNew) {
    constexpr int timeToWait = 1000, mostTicksBack = 200;
    if (GameCanvas::gameTick % 5 != 0 || GameCanvas::timeNow - timeFristSkill <= timeToWait || skillCurrent) return;
    // This has to run before isBack is read, because it both starts and ends the way back.
    setDisAuto();
    if (isBack) {
        // The hero gives up on the 201st pass, so an obstacle cannot keep him from fighting
        // forever.
        if (++tickMaxBack > mostTicksBack) isBack = false;
        return;
    }
    tickMaxBack = 0;
    if (routineChoosesTarget() && !GameScreen::objFocus) AutoFireCur = 0;
    if (!chooseTarget(*this)) return;

    const auto& keys = hotkeyPlayer[currentTab];
    if (isAutoNew) IndexFire = Hotkey::mainAttack;
    // The search starts after the key used last and wraps around: with five keys and IndexFire 4
    // it tries 4, 0, 1, 2, 3. The first ready key wins.
    for (int tried = 0; tried < (isAutoNew ? 1 : keys.size()); tried++) {
        const int key = mod(IndexFire + tried, keys.size());
        if (!isReadyAttack(*this, keys[key])) continue;
        const auto target = GameScreen::objFocus;
        target->setFireObject(key);
        timeFristSkill = GameCanvas::timeNow;
        if (!isAutoNew) IndexFire = key + 1;
        return;
    }
}

void Player::nextMonster() {
    if (routineChoosesTarget()) return;
    Ref<MainObject> nearest;
    // The limit shrinks to the nearest distance so far. With wFocus 100 it starts at 150, so a
    // monster at 149 counts and one at 150 does not.
    int least = wFocus * 3 / 2;
    for (int i = 0; i < GameScreen::vecPlayers->size(); i++) {
        const auto& obj = GameScreen::vecPlayers->elementAt(i);
        if (!isA(obj, CAT_MONSTER) || obj->Action == AC_DIE || obj->isSend) continue;
        const int distance = getDistance(x, y, obj->x, obj->y);
        if (distance >= least) continue;
        least = distance;
        nearest = obj;
    }
    // Counts the searches in a row that found nothing; one success resets it.
    demUnFire = nearest ? 0 : demUnFire + 1;
    if (nearest) GameScreen::objFocus = nearest;
}

// Sends the hero back when he is more than maxRangeAuto pixels from where he began to fight, unless he still aims at
// the target of his last attack. For a human-shaped monster he may go up to 100 pixels further if it has lost a
// twentieth of its hit points, and up to 200 if it has only a tenth left.
void Player::setDisAuto() {
    constexpr int mostSteps = 80;
    const auto& focus = GameScreen::objFocus;
    // Both coordinates at zero mean that no starting place has been recorded yet.
    if (xBeginAuto == 0 && yBeginAuto == 0) setAutoFightPlace();
    const int distance = getDistance(x, y, xBeginAuto, yBeginAuto);
    if (isBack) {
        if (distance <= 2 * LoadMap::wTile) isBack = false;
        // A new walk is ordered only when the last path is used up and the hero stands, as one
        // order may not bring him all the way.
        if (!posTransRoad.empty() || Action != AC_STAND) return;
        walkTo(xBeginAuto, yBeginAuto, mostSteps, 0);
        return;
    }
    if (objAutoFrist && objAutoFrist == focus) return;
    distest = distance;
    const int beyond = distance - maxRangeAuto;
    if (beyond <= 0) return;
    // Say maxRangeAuto is 300 and maxHp 1000. At distance 380 he stays if Hp is at most 950, at
    // 450 if it is at most 100, and at 501 he goes back in any case.
    const bool isWorthIt = beyond <= 200 && focus && focus->isHumanMonster != 0 &&
                           focus->Hp <= (beyond <= 100 ? focus->maxHp - focus->maxHp / 20 : focus->maxHp / 10);
    isBack = !isWorthIt;
}

void Player::updateAutoBuff() {
    for (int i = 0; i < MsgAutoFire::value.size(); i++) {
        const auto& row = MsgAutoFire::value[i];
        const auto skill = row[1] == 1 ? Skill_Info::getSkillFromID(row[0]) : nullptr;
        // Mana and cooldown are tested first, so that beginPlayerFire does not show its message
        // about missing mana again and again. The first buff that begins ends the search, so
        // earlier rows take precedence.
        if (skill && isAffordable(*this, skill) && DelaySkill::getDelay(skill->indexHotKey)->isCoolDown() &&
            beginPlayerFire(skill))
            return;
    }
}

// -- Drops -----------------------------------------------------------------------------------------------------------

void Player::autoGetItem() {
    if (GameCanvas::gameTick % 200 == 0) {
        if (isFullInven) return Interface_Game::addInfoPlayerNormal(T::fullInven, mFont::sans_7_white);
        isFullInven = vecInventory->size() >= maxInventory;
    }
    for (int i = 0; i < GameScreen::vecPlayers->size(); i++) {
        const auto& obj = GameScreen::vecPlayers->elementAt(i);
        if (!obj || obj->isSend || !obj->mItemDrop.empty() || !obj->namePlayer.empty()) continue;
        // Things for quests and materials are taken without asking setGetItem, so the player's
        // wishes do not affect them.
        const bool isWanted = isA(obj, CAT_POTION_QUEST) || isA(obj, CAT_POTION_MATERIAL) || setGetItem(obj);
        if (!isWanted || getDistance(x, y, obj->x, obj->y) >= wFocus) continue;
        GlobalService::gI()->Get_Item_Map(obj->ID, obj->typeObject);
        // The mark stops the next ticks from asking the server for the same drop again.
        obj->isSend = true;
    }
}

// Returns whether the player wants this drop to be picked up. The colour of its name tells how good equipment is.
// Potions for health have a red name, those for mana a blue one. Money comes as a potion with a yellow name.
bool Player::setGetItem(const Ref<MainObject>& obj) {
    const auto& wish = MsgAutoGetItem::mValue;
    const int colour = obj->colorName;
    // A wish of 0 takes all equipment, 1 or 2 only colours above that number, and 3 or more none.
    // With 2, colour 3 is taken and colour 2 is left.
    if (obj->typeObject == CAT_ITEM) return !isFullInven && (wish[0] == 0 || (wish[0] < 3 && colour > wish[0]));
    if (obj->typeObject != CAT_POTION) return false;
    // Money is settled before the potion wish is read, so refusing potions does not refuse money.
    if (colour == COLOR_YELLOW) return wish[2] == 0;
    return wish[1] == 0 || (wish[1] == Potion::POTION_HP && colour == COLOR_RED) ||
           (wish[1] == Potion::POTION_MP && colour == COLOR_BLUE);
}

void Player::checkAutoRevice() {
    // The counter runs only while AutoRevice is 1. After a reset to 100 the next hundred calls
    // return here, and the one after them sends the request again.
    if (AutoRevice != 1 || tickAutoRevice-- >= 1) return;
    GlobalService::gI()->Auto_revice(ReadMessenge::AU_REVICE);
    tickAutoRevice = 100;
}
