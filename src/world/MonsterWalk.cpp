/*
 * Runs the monsters that are drawn from one picture whose frames are stacked from top to bottom.
 * loadInfoAgain copies the catalogue's data; typeMoveMonster then picks a Shape, which gives the
 * number of frames, their order for the actions and the shadow, and a Special may override parts
 * of that. In each tick, update lets a living monster walk or attack and brings towers and
 * stationary monsters back home. The size is known only once picture() has found the image, so
 * hOne and wOne are -1 until then.
 */
#include "world/MonsterWalk.h"

#include <algorithm>

#include "effects/Effect_End.h"
#include "effects/Point.h"
#include "game/GameScreen.h"
#include "game/ObjectData.h"
#include "items/Potion.h"
#include "map/LoadMap.h"
#include "platform/CRes.h"
#include "platform/FrameImage.h"
#include "platform/MainImage.h"
#include "platform/mGraphics.h"
#include "social/MainClan.h"
#include "ui/GameCanvas.h"
#include "world/Boat.h"
#include "world/CatalogyMonster.h"
#include "world/ClanBanner.h"
#include "world/Pet.h"
#include "world/Start_Skill.h"

namespace {

// Used in two places: for this tower's shadow in the table of exceptions, and in paint, which puts
// a clan's icon on it.
constexpr int pictureOfIslandTower = 58;
// Values of isAddEff. They must be above 0, since moveOrAttack takes 0 to mean that there is no
// effect.
constexpr int ICE = 1, SNOW = 2;
// In the tables below, SAME leaves a value of the monster as it is.
constexpr int SAME = -99;

// Fields left out of a table row stay SAME: {} changes nothing, {0} sets only the type, and {3,
// SAME, -5} sets type and depth but not dy.
struct Shadow {
    int type = SAME, dy = SAME;
    // Shifts the monster's place in the order of drawing.
    int depth = SAME;
};

// Writes only the fields that are not SAME, so several shadows can be laid over each other and the
// last one to name a field wins.
void putShadow(const Shadow& shadow, MainObject& beast) {
    if (shadow.type != SAME) beast.typeShadow = int8_t(shadow.type);
    if (shadow.dy != SAME) beast.dyShadow = shadow.dy;
    if (shadow.depth != SAME) beast.ysai = shadow.depth;
}

// One way to draw a monster.
struct Shape {
    int8_t move;  // the number by which the server chooses it
    int framesInPicture;
    const MonsterWalk::Frames& framesOfActions;
    Shadow shadow;
};

// Finds the row for a move type, or returns null if there is none. The table is static, so the
// pointer stays valid after the call. The row for MONSTER_MOVE_KUNGFU, for example, gives 9
// frames, shadow type 1 and dy -1, and leaves the depth alone.
const Shape* shapeOf(int8_t move) {
    static const Shape shapes[] = {{MonsterWalk::MONSTER_MOVE_12, 5, MonsterWalk::mMon12, {}},
                                   {MonsterWalk::MONSTER_MOVE_234, 7, MonsterWalk::mMon234, {}},
                                   {MonsterWalk::MONSTER_MOVE_2345, 8, MonsterWalk::mMon2345, {}},
                                   {MonsterWalk::MONSTER_MOVE_012, 5, MonsterWalk::mMon012, {}},
                                   {MonsterWalk::MONSTER_MOVE_1234, 7, MonsterWalk::mMon1234, {}},
                                   {MonsterWalk::MONSTER_MOVE_23, 6, MonsterWalk::mMon23, {}},
                                   {MonsterWalk::MONSTER_MOVE_123, 6, MonsterWalk::mMon123, {}},
                                   {MonsterWalk::MONSTER_MOVE_BUNHIN, 2, MonsterWalk::mMonBuNhin, {}},
                                   {MonsterWalk::MONSTER_MOVE_0MOVE, 5, MonsterWalk::mMon0Move, {}},
                                   {MonsterWalk::MONSTER_MOVE_01, 4, MonsterWalk::mMonMove01, {}},
                                   {MonsterWalk::MONSTER_MOVE_2343, 7, MonsterWalk::mMon2343, {}},
                                   {MonsterWalk::MONSTER_MOVE_FLY, 6, MonsterWalk::mMon23, {0}},
                                   {MonsterWalk::MONSTER_MOVE_CUB, 9, Pet::mCub, {}},
                                   {MonsterWalk::MONSTER_MOVE_BINGO, 4, MonsterWalk::mMonBingo, {2, -12, -4}},
                                   {MonsterWalk::MONSTER_MOVE_KUNGFU, 9, MonsterWalk::mMonKungfu, {1, -1}},
                                   {MonsterWalk::MONSTER_MOVE_BANANA, 6, MonsterWalk::mMon1232, {3, SAME, -5}},
                                   {MonsterWalk::MONSTER_MOVE_ICE_SNOW, 4, MonsterWalk::mMonIceSnow, {0, -1}},
                                   {MonsterWalk::MONSTER_MOVE_CRITTER, 4, MonsterWalk::mMonCritter, {0, -1}},
                                   {MonsterWalk::MONSTER_MOVE_TRU, 2, MonsterWalk::mMonTru, {0, -1}},
                                   {MonsterWalk::MONSTER_MOVE_BANH_KEM, 1, MonsterWalk::mMonBanhKem, {2, -12, -4}},
                                   {MonsterWalk::MONSTER_PET_DOG, 5, Pet::mDog, {1, -2}}};
    const auto found =
        std::find_if(std::begin(shapes), std::end(shapes), [&](const Shape& shape) { return shape.move == move; });
    return found == std::end(shapes) ? nullptr : found;
}

// Exceptions for single pictures or kinds of monsters: they have another shadow, or give off ice or snow.
struct Special {
    // A row applies when the move type matches and both picture and kind match or are `any`. They
    // are compared with IdIcon and idCatMonster.
    int8_t move;
    int picture, kind;
    Shadow shadow;
    int8_t effect = 0;
};
constexpr int any = -1;
// These rows are laid over the shadow of the shape. For MONSTER_MOVE_BINGO with picture 34, the
// shape's {2, -12, -4} and the row's {SAME, -5, 0} give type 2, dy -5 and depth 0.
constexpr Special specials[] = {{MonsterWalk::MONSTER_MOVE_1234, 35, any, {2, -5}, ICE},
                                {MonsterWalk::MONSTER_MOVE_BINGO, 59, any, {1, -1}},
                                {MonsterWalk::MONSTER_MOVE_BINGO, 34, any, {SAME, -5, 0}, SNOW},
                                {MonsterWalk::MONSTER_MOVE_ICE_SNOW, any, 98, {}, SNOW},
                                {MonsterWalk::MONSTER_MOVE_CRITTER, any, 121, {2, -6}},
                                {MonsterWalk::MONSTER_MOVE_TRU, pictureOfIslandTower, any, {2, -3}},
                                {MonsterWalk::MONSTER_PET_DOG, 55, any, {SAME, 0}},
                                {MonsterWalk::MONSTER_PET_DOG, 56, any, {0, 0}}};

}  // namespace

void MonsterWalk::create(int16_t ID, int x, int y, const Ref<CatalogyMonster>& cata) {
    MainMonster::create(ID, x, y);
    setHomeAndKind(x, y, cata->idCat);
    // The monster takes its size from its picture when it is first drawn.
    hOne = wOne = -1;
    hIconFocus = 5;
    timeMaxMoveAttack = 2000;
    const bool isAtSea = LoadMap::specMap == LoadMap::MAP_SEA;
    if (isAtSea)
        setSpeed(3, 3);
    else
        setSpeed(4, 4);
    // This has to come before loadInfoAgain, so that a shape with a depth of its own replaces it.
    if (isAtSea) ysai = -12;
    // Without a template the monster stays unloaded, and paint shows imgHinhnhan until
    // loadInfoAgain has run.
    if (cata->isTemplate) loadInfoAgain(cata);
    setWName();
}

// Copies maxHp but leaves Hp as it is, unlike the same method of MonsterHuman.
void MonsterWalk::loadInfoAgain(const Ref<CatalogyMonster>& cata) {
    typeMoveMonster = cata->typeMove;
    IdIcon = cata->idIcon;
    name = cata->name;
    maxHp = cata->maxHp;
    isHumanMonster = cata->isHumanPart;
    Lv = cata->lv;
    typeBossMonster = cata->typeMonster;
    // Kept apart from hOne, which is measured from the picture. It serves only to work out the
    // number of frames when the move type does not tell it.
    heightInTemplate = cata->hOne;
    // The kinds 75 and 114 have shadows of their own.
    if (idCatMonster == 75)
        putShadow({2, -12, -4}, *this);
    else if (isMonsterCritter(idCatMonster))
        isCritter = 1;
    else if (idCatMonster == 114)
        putShadow({0, -2}, *this);
    // Needs typeMoveMonster, IdIcon and idCatMonster to be set. It runs after the shadows chosen
    // by kind, so whatever the shape or an exception names replaces those.
    setLookByMoveType();
    isLoadTemplate = true;
}

void MonsterWalk::setLookByMoveType() {
    const auto* shape = shapeOf(typeMoveMonster);
    // A monster whose typeMoveMonster is unknown always shows the first frame of its picture.
    if (!shape) {
        mActionMonSter = mMonBanhKem;
        nFrame = 0;  // picture() will work out the number of frames
        return;
    }
    nFrame = shape->framesInPicture;
    mActionMonSter = shape->framesOfActions;
    putShadow(shape->shadow, *this);
    isFly = typeMoveMonster == MONSTER_MOVE_FLY;
    // Dogs walk at 6 instead of the speed from create. The frame count must fit the picture,
    // because picture() divides the height by it: a picture 350 pixels high with 7 frames gives 50
    // for each.
    if (typeMoveMonster == MONSTER_PET_DOG) {
        const bool isVipDog = Pet::isVipDog(IdIcon);
        setSpeed(6, 6);
        if (isVipDog) nFrame = 7;
        mActionStandMonSter = isVipDog ? Pet::mPlayStandDogVip : Pet::mDog[0];
    }
    // The loop does not stop at a match, so if two rows fit, the later one wins. That includes
    // isAddEff, which a row without an effect sets to 0.
    for (const auto& special : specials) {
        if (special.move != typeMoveMonster || (special.picture != any && special.picture != IdIcon) ||
            (special.kind != any && special.kind != idCatMonster))
            continue;
        putShadow(special.shadow, *this);
        isAddEff = special.effect;
    }
}

bool MonsterWalk::isMonsterCritter(int idMonster) {
    const auto& critters = GameScreen::listMonsterCritter;
    return std::find(critters.begin(), critters.end(), idMonster) != critters.end();
}

// --- What happens in each tick ---

bool MonsterWalk::isStationary() const {
    // Monsters of these move types attack from where they stand, without walking to a target
    // first.
    return typeMoveMonster == MONSTER_MOVE_BUNHIN || typeMoveMonster == MONSTER_MOVE_0MOVE ||
           typeMoveMonster == MONSTER_MOVE_BINGO || typeMoveMonster == MONSTER_MOVE_BANH_KEM;
}

void MonsterWalk::update() {
    MainMonster::update();
    updateDy();
    updatevXEffAva();
    setRevice();
    updateDieMonsterNormal();
    updateActionMonSter(false);
    if (Action != AC_DIE) moveOrAttack();
    // Towers are asked about first and get 0, so a single pixel away from home sends them back. A
    // stationary monster may be 50 pixels away, but not 51. This comes after moveOrAttack, so it
    // also catches what happened in this tick.
    const int mostPixelsFromHome = isTru() ? 0 : isStationary() ? 50 : -1;  // -1: no limit
    if (mostPixelsFromHome >= 0 && getDistance(x, y, xAnchor, yAnchor) > mostPixelsFromHome) jumpHome();
    setMove(downSpeedWater, GameCanvas::loadmap->getTile(x + vx, y + vy));
    updateEffMapSea();
    updateDirFocusPlayer();
}

void MonsterWalk::moveOrAttack() {
    // Stands before the return below, so that ice and snow also appear during an attack.
    if (isAddEff > 0) addEff();
    if (Action == AC_FIRE || Action == AC_AVA) return;
    if (timeBeFire >= 1) {
        vx = vy = 0;
        timeBeFire--;
    } else if (isStationary()) {
        // A waiting attack begins at once, as there is no way to walk.
        if (const auto attack = skillCurrent) setDataBeginSkill(attack->skill, attack->vecObjBeFire);
        if (!isSelfOrHomeInScreen()) jumpHome();
    } else if (!isRunAttack) {
        auto_Move();
    } else {
        Move_to_Focus();
    }
}

void MonsterWalk::addEff() {
    if (isAddEff == ICE) {
        // Gives two effects in every 30 ticks, 15 ticks apart. With timeAutoAction 7, the sum is
        // 30 at gameTick 23, so beat is 0; at gameTick 38 it is 45, so beat is 15. Monsters whose
        // timeAutoAction differs are out of step with each other.
        const int beat = (timeAutoAction + GameCanvas::gameTick) % 30;
        if (beat == 0 || beat == 15)
            GameScreen::addEffectEnd(Effect_End::END_EFF_ICE_GOLEM, beat == 0 ? 0 : 1, x, y - hOne / 2, int8_t(Dir),
                                     self(this));
        return;
    }
    // A walking monster gives off snow in about one tick of two, any other in about one of eight
    // (1/4 times 1/2).
    if (isAddEff != SNOW || (Action != AC_MOVE && CRes::random(4) != 0) || CRes::random(2) != 0) return;
    GameScreen::addEffectEnd(Effect_End::END_EFF_ICE_SNOW, 0, x + CRes::random_Am_0(10), y, int8_t(Dir), self(this));
}

// --- Drawing ---

Ref<mImage> MonsterWalk::picture() {
    const auto entry = ObjectData::getImageAll(IdIcon, ObjectData::HashImageMonster, ObjectData::MONSTER);
    // While the image is not there, the size stays unmeasured and the next call tries again.
    if (!entry || !entry->img) return {};
    // Comes before the size is measured, because hOne is the height divided by nFrame. A picture
    // 200 high with heightInTemplate 48 gives 200 / 48 = 4 frames of 50 pixels. The result is at
    // least 1, so the division cannot be by zero.
    if (nFrame < 1) nFrame = heightInTemplate > 0 ? std::max(1, entry->h / heightInTemplate) : 1;
    if (wOne < 0) {
        hOne = entry->h / nFrame;
        wOne = entry->w;
    }
    return entry->img;
}

void MonsterWalk::paint(mGraphics& g) {
    if (!isLoadTemplate) {
        if (imgHinhnhan) g.drawImage(imgHinhnhan, x, y, anchorFoot);
        return;
    }
    // An Action for which the shape has no row is shown as standing.
    const int row = Action >= 0 && Action < mActionMonSter.size() ? Action : int(AC_STAND);
    // f may be left over from an action with more frames, and would then point past the end of
    // this row.
    if (f < 0 || f >= mActionMonSter[row].size()) f = 0;
    if (isTru()) dy = 0;
    // Replaces the dy from updateDy, so a flying monster is drawn a fixed 30 pixels above its
    // place.
    if (isFly) dy = 30;
    // A dead monster is not drawn, but the ruin of a tower stays.
    if (isDie && !isTru()) return;
    if (!isDie) {
        paintEffBoss(g, -4);
        if (LoadMap::specMap == LoadMap::MAP_SEA && !GameCanvas::lowGraphic)
            for (int i = 0; i < vecEffMapSea->size(); i++) {
                // The halving shows each frame of the ripple for two values of f. Ripples are
                // painted before the monster and so lie beneath it.
                const auto& ripple = vecEffMapSea->elementAt(i);
                AvMain::paintFrame(g, Boat::fraEffSea3, ripple->f / 2, ripple->x, ripple->y, ripple->dis, anchorCentre);
            }
    }
    if (typeShadow >= 0) paintShadowMonster(g, x, dyShadow, typeShadow);
    // Must come before paintFrame, which cuts the frame out with the hOne and wOne measured here.
    const auto image = picture();
    if (image) paintFrame(g, image, row);
    // A ruin gets only its shadow and picture, without clan icon or other marks.
    if (isDie) return;
    const auto& clan = GameScreen::ClanDao;
    if (image && isTru() && IdIcon == pictureOfIslandTower && clan)
        if (const auto icon = Potion::getIconClan(clan->idIcon))
            ClanBanner::paint(g, *icon, x, y - 30, framepaint, lastTick);
    paintIconPk_ThanhTich(g);
}

void MonsterWalk::paintFrame(mGraphics& g, const Ref<mImage>& img, int actest) {
    constexpr int ticksOfBlinking = 6;
    // With timeBienmat 20, blinking starts at frameDie 14: the monster is drawn at 14, 16 and 18
    // and hidden at 15, 17 and 19.
    const bool isBlinking = Action == AC_DIE && !isTru() && frameDie >= timeBienmat - ticksOfBlinking;
    if (isBlinking && frameDie % 2 != 0) return;
    // The picture is used as it is for facing left and mirrored for facing right. Towers are not
    // turned.
    const int trans = Dir == DIR_RIGHT && !isTru() ? int(mGraphics::TRANS_MIRROR) : 0;
    // The table gives the number of the frame, counted from the top: frame 3 with hOne 50 starts
    // at row 150 of the picture.
    g.drawRegion(img, 0, mActionMonSter[actest][f] * hOne, wOne, hOne, trans, float(x), float(y - dy), anchorFoot);
}
