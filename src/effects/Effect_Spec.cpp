// What the states of figures look like. The table near the end names the functions of each state.
#include "effects/Effect_Spec.h"

#include "effects/EffectNum.h"
#include "effects/Point.h"
#include "effects/SheetKit.h"
#include "game/GameScreen.h"
#include "platform/CRes.h"
#include "platform/FrameImage.h"
#include "platform/mGraphics.h"
#include "ui/GameCanvas.h"
#include "ui/T.h"
#include "world/MainObject.h"

using sheetkit::looped;

namespace {

// Adds the offsets to the figure's present place, so a state moves along with its figure. A
// negative `dy` is above the feet.
void draw(const Effect_Spec& e, mGraphics& g, int frame, int dx, int dy, int trans = 0, int anchor = anchorCentre) {
    e.fraImgEff->drawFrame(frame, e.objFireMain->x + dx, e.objFireMain->y + dy, trans, anchor, g);
}

// Stores a place relative to the figure and returns the point, so that callers can set its frame,
// life or other values afterwards.
Ref<Point> add(const Effect_Spec& e, int x, int y, int vy = 0) {
    const auto p = make<Point>(x, y);
    p->vy = vy;
    e.vecEff->addElement(p);
    return p;
}

// Uses the game's common tick and not one of the state's own, so figures with the same state are
// animated in step.
void paintLooped(Effect_Spec& e, mGraphics& g) {
    draw(e, g, looped(e.fraImgEff, GameCanvas::gameTickChia4), e.dx, e.dy);
}
// Leaves out e.dx and e.dy and anchors the picture at the feet.
void paintStanding(Effect_Spec& e, mGraphics& g) {
    draw(e, g, looped(e.fraImgEff, GameCanvas::gameTickChia4), 0, 0, 0, anchorFoot);
}
void paintFast(Effect_Spec& e, mGraphics& g) { draw(e, g, looped(e.fraImgEff, GameCanvas::gameTick / 2), e.dx, e.dy); }

// DirSpec keeps the player's hero from turning while he is stunned.
void beginStun(Effect_Spec& e) { e.objFireMain->DirSpec = e.objFireMain->Dir; }

// -- Bleeding: one drop after the other ------------------------------------------------------------------------------

void beginBlood(Effect_Spec& e) {
    e.dx = CRes::random_Am_0(8);
    e.vy = 2;
}
// A drop hangs still for 5 ticks and then falls 2 pixels in each. With fRemove at 10 it is last
// drawn at tick 10, after falling 10 pixels. From then on each tick has a chance of 1 in 20 to
// start a new drop, and tick 26 forces one, so the pause is at most 15 ticks.
void updateBlood(Effect_Spec& e) {
    e.tick++;
    if (e.tick >= e.fRemove && (CRes::random(20) == 0 || e.tick > e.fRemove + 15)) {
        e.dx = CRes::random_Am_0(8);
        // Puts the new drop back at the height where create placed the first one. The 35 has to
        // match the `dy` of CHAY_MAU in the table.
        e.dy = 35 - e.objFireMain->hOne;
        e.fRemove = CRes::random(8, 14);
        e.tick = 0;
    } else if (e.tick > 5) {
        e.dy += e.vy;
    }
}
void paintBlood(Effect_Spec& e, mGraphics& g) {
    // Frames 0, 1 and 2 show the drop forming for two ticks each, and frame 2 stays while it
    // falls. After fRemove nothing is drawn until the next drop.
    if (e.tick <= e.fRemove) draw(e, g, e.tick < 6 ? e.tick / 2 : 2, e.dx, e.dy);
}

// -- Weakened: rings sink from head to feet --------------------------------------------------------------------------

void beginAttackDown(Effect_Spec& e) { e.createGiamTanCong(); }
void beginDefenceDown(Effect_Spec& e) { e.createGiamPhongThu(); }
// While a ring sinks, its y is negative. Once it reaches the feet it is held at 0, and `frame`
// serves as a counter, not as a picture: the step from 1 to 2 calls for the next ring, and at 5
// the old one goes. So a new ring starts at the head while the last one still lies at the feet.
void updateRings(Effect_Spec& e) {
    bool isNext = false;
    e.vecEff->removeIf([&](const Ref<Point>& ring) {
        ring->update();
        if (ring->y < 0) return false;
        if (ring->frame >= 5) return true;
        isNext |= ring->frame == 1;
        ring->frame++;
        ring->y = 0;
        return false;
    });
    // Added only after the loop, because the list must not grow while removeIf goes through it.
    if (isNext) add(e, 0, e.dy, 2);
}
// Draws the back half (0) or the front half (1) of each ring.
void paintHalf(Effect_Spec& e, mGraphics& g, int half) {
    // Frames come in pairs, an even one for the back half and the odd one after it for the front.
    // Rounding down keeps both halves on the same pair: a looped frame of 5 gives 4 for the back
    // and 5 for the front.
    const int frame = looped(e.fraImgEff, GameCanvas::gameTick / 2) / 2 * 2 + half;
    // Moves each half away from the ring's centre so that the two meet there. With frames 12
    // pixels high, the back is drawn 6 pixels higher and the front 6 lower.
    const int dy = e.fraImgEff->frameHeight / 2 * (half == 0 ? -1 : 1);
    e.vecEff->each([&](const Ref<Point>& ring) { draw(e, g, frame, ring->x, ring->y + dy); });
}
void paintRingsBack(Effect_Spec& e, mGraphics& g) { paintHalf(e, g, 0); }
void paintRings(Effect_Spec& e, mGraphics& g) { paintHalf(e, g, 1); }

// -- Dazzled ---------------------------------------------------------------------------------------------------------

void beginDazzle(Effect_Spec& e) {
    add(e, -5, e.dy);
    // Starting two frames ahead keeps the two pictures from moving in step.
    add(e, 5, e.dy)->frame = 2;
}
void paintDazzle(Effect_Spec& e, mGraphics& g) {
    e.vecEff->each(
        [&](const Ref<Point>& p) { draw(e, g, looped(e.fraImgEff, p->frame + GameCanvas::gameTick / 6), p->x, p->y); });
}

// -- Electric shock --------------------------------------------------------------------------------------------------

void addSpark(Effect_Spec& e, int wide, int high) {
    // Here y is a height above the feet and counts upwards, unlike in the other states.
    // paintDien_Giat turns its sign when drawing.
    const int x = CRes::random_Am_0(wide), y = CRes::random(high);
    add(e, x, y)->frame = CRes::random(3);
}
void beginShock(Effect_Spec& e) {
    for (int i = 0; i < 3; i++) addSpark(e, 20, e.objFireMain->hOne + 10);
}
void updateShock(Effect_Spec& e) {
    // In about two ticks of three, two more sparks appear.
    if (CRes::random(3) != 0)
        for (int i = 0; i < 2; i++) {
            addSpark(e, 15, e.objFireMain->hOne + 1);
            // addSpark appends, so the last element is the spark just made. The value from 0 to 7
            // is later passed to draw as `trans`.
            e.vecEff->lastElement()->dis = CRes::random(8);
        }
    // Removing a spark at 4 keeps f / 2 at 0 or 1, the two frames that each spark has.
    e.vecEff->removeIf([](const Ref<Point>& p) { return ++p->f >= 4; });
}
void paintShock(Effect_Spec& e, mGraphics& g) { e.paintDien_Giat(g); }

// -- Burning ---------------------------------------------------------------------------------------------------------

Ref<Point> addFlame(Effect_Spec& e) {
    // The flame is spread around e.dy, so beginFire has to set that first.
    const int x = CRes::random_Am_0(10), y = e.dy + CRes::random_Am_0(15);
    const auto flame = add(e, x, y);
    flame->fRe = CRes::random(6, 10);
    // Gives 0, 3 or 6, the first frame of one of three flames with three frames each. paintFlames
    // adds the step: with f at 9 and frame at 3 it draws 9 / 2 % 3 + 3 = 4.
    flame->frame = 3 * CRes::random(3);
    flame->dis = CRes::random(3);  // 0: behind the figure
    return flame;
}
void beginFire(Effect_Spec& e) {
    // Replaces the offset from the table by the middle of the body. For a figure 50 high that is
    // -25.
    e.dy = -e.objFireMain->hOne / 2;
    for (int i = CRes::random(2, 5); i > 0; i--) addFlame(e);
}
void updateFire(Effect_Spec& e) {
    // New flames come only while there are 3 or fewer, and at most 3 at a time, so there are never
    // more than 6. Half of them rise by a pixel in each tick, while those from beginFire stay in
    // place.
    if (CRes::random(3) == 0 && e.vecEff->size() <= 3)
        for (int i = CRes::random(1, 4); i > 0; i--) addFlame(e)->vy = -CRes::random(2);
    e.vecEff->removeIf([](const Ref<Point>& p) {
        p->update();
        return p->f > p->fRe;
    });
}
// Called once for each side of the figure. Every flame matches exactly one of the two calls, so
// none is drawn twice.
void paintFlames(Effect_Spec& e, mGraphics& g, bool isBack) {
    e.vecEff->each([&](const Ref<Point>& p) {
        if ((p->dis == 0) == isBack) draw(e, g, p->f / 2 % 3 + p->frame, p->x, p->y);
    });
}
void paintFireBack(Effect_Spec& e, mGraphics& g) { paintFlames(e, g, true); }
void paintFire(Effect_Spec& e, mGraphics& g) { paintFlames(e, g, false); }

// Draws fire on the figure's head, or on the whole figure.
void paintBlaze(Effect_Spec& e, mGraphics& g) {
    // The fire climbs in three steps of three ticks and then drops back: 0, 1, 2 pixels, or 0, 2,
    // 4 on the whole figure. At tick 16 this gives 16 % 9 / 3 = 2, so 2 or 4 pixels.
    const int rise = GameCanvas::gameTick % 9 / 3 * (e.typeEffect == Effect_Spec::LUA_TOAN_THAN ? 2 : 1);
    draw(e, g, looped(e.fraImgEff, GameCanvas::gameTick / 3), 0, e.dy - rise, e.objFireMain->Dir);
}

// -- Invulnerable: two shapes part and vanish, again and again -------------------------------------------------------

void updateShield(Effect_Spec& e) { e.f++; }
void paintShield(Effect_Spec& e, mGraphics& g) {
    struct Step {
        int aside, frame;
    };
    // Each step lasts two ticks and the last four ticks of the twelve show nothing. With f at 17,
    // 17 % 12 = 5 selects step 2, which is 6 pixels aside with frame 1.
    constexpr Step steps[] = {{0, 0}, {2, 1}, {6, 1}, {12, 2}};
    if (e.f % 12 >= 8) return;
    const auto& step = steps[e.f % 12 / 2];
    const int way = e.objFireMain->type_left_right;
    const int aside = way == 0 ? -step.aside : step.aside;
    // With `way` 0 and a step of 6, the first shape is drawn at +6 with `trans` 2 and the second
    // at -6 with 0. The second one lies on top where they overlap.
    draw(e, g, step.frame, -aside, 0, way == 0 ? 2 : 0, anchorFoot);
    draw(e, g, step.frame, aside, 0, way, anchorFoot);
}

// -- The aura of critical hits: a trail that winds up around the figure ----------------------------------------------
// The heights of its points are in tenths of a pixel.

void beginAura(Effect_Spec& e) {
    // The table gives no picture for this state, so it is made here.
    e.fraImgEff = make<FrameImage>(220, 9, 9, 4);
    e.pMain = make<Point>();
    e.pMain->vx = -4;
    e.pMain->vy = -15;
}
// The source swings from side to side while it climbs 1.5 pixels in each tick. It turns once it is
// past 16 pixels, so it gets as far as 20. After 34 ticks its height is -510, which is beyond
// -500, and it starts again at the feet.
void updateAura(Effect_Spec& e) {
    e.vecEff->removeIf([](const Ref<Point>& p) {
        p->update();
        return p->f > 7;
    });
    const auto& source = e.pMain;
    source->update();
    if (source->x < -16) source->vx = 4;
    if (source->x > 16) source->vx = -4;
    if (source->y < -500) source->y = 0;
    // The source itself isn't drawn, only the points it leaves behind. Each sinks by less than 3
    // pixels in a tick, and since its f starts at 1, it is gone once f passes 7.
    add(e, source->x, source->y, CRes::random(30))->f = 1;
}
void paintTrail(Effect_Spec& e, mGraphics& g) {
    constexpr int frames[] = {4, 7, 5, 7};
    e.vecEff->each([&](const Ref<Point>& p) {
        e.fraImgEff->drawFrameNew(frames[p->f / 2 % 4], e.objFireMain->x + p->x, e.objFireMain->y + p->y / 10, 0,
                                  anchorCentre, g);
    });
}
// The trail is behind the figure while the source moves right and in front while it moves left,
// which makes it seem to wind around. As vx is either 4 or -4, exactly one of the two functions
// draws.
void paintAuraBack(Effect_Spec& e, mGraphics& g) {
    if (e.pMain->vx > 0) paintTrail(e, g);
}
void paintAura(Effect_Spec& e, mGraphics& g) {
    if (e.pMain->vx < 0) paintTrail(e, g);
}

// -- Bound feet: the name of the state rises from the figure again and again -----------------------------------------

void showStateName(Effect_Spec& e, const std::string& name) {
    // The common tick decides, so the name appears once in 20 ticks, and the first time may come
    // up to 19 ticks after the state began.
    if (GameCanvas::gameTick % 20 == 0)
        GameScreen::addEffectNum(name, e.objFireMain->x, e.objFireMain->y - e.objFireMain->hOne,
                                 EffectNum::COLOR_PUT_ITEM);
}
void showBoundFeet(Effect_Spec& e) { showStateName(e, T::mEffSpec[Effect_Spec::TROI_CHAN]); }

// -- The table of states ---------------------------------------------------------------------------------------------

// Where the offset `dy` starts: at the feet, or at the top of the head.
enum From { FEET, HEAD };

// What one state looks like. A function that is nullptr is skipped by its caller, so a state names
// only the steps it needs.
struct Kind {
    int type;
    // The picture and the size of a frame. If h is 0, w is the number of frames.
    int16_t sheet, w, h;
    From from;
    int8_t dy, level;  // `level`: whether `paint` draws behind the figure (-1) or in front of it (0)
    void (*begin)(Effect_Spec&);
    void (*update)(Effect_Spec&);
    void (*paintBack)(Effect_Spec&, mGraphics&);  // always draws behind the figure
    void (*paint)(Effect_Spec&, mGraphics&);
};

// The order of the rows doesn't matter as long as each type occurs once, because kindOf returns
// the first match.
constexpr Kind kinds[] = {
    {Effect_Spec::CHOANG, 158, 25, 12, HEAD, 3, 0, beginStun, nullptr, nullptr, paintLooped},
    {Effect_Spec::CHAY_MAU, 162, 10, 20, HEAD, 35, 0, beginBlood, updateBlood, nullptr, paintBlood},
    {Effect_Spec::GIAM_TAN_CONG, 159, 45, 12, HEAD, 5, 0, beginAttackDown, updateRings, paintRingsBack, paintRings},
    {Effect_Spec::GIAM_PHONG_THU, 161, 35, 13, HEAD, 10, 0, beginDefenceDown, updateRings, paintRingsBack, paintRings},
    {Effect_Spec::HOA_MAT, 157, 10, 10, HEAD, 3, 0, beginDazzle, nullptr, nullptr, paintDazzle},
    {Effect_Spec::DIEN_GIAT, 122, 16, 12, FEET, 0, 0, beginShock, updateShock, nullptr, paintShock},
    {Effect_Spec::LUA_CHAY, 160, 9, 14, FEET, 0, 0, beginFire, updateFire, paintFireBack, paintFire},
    {Effect_Spec::TROI_CHAN, 170, 32, 24, FEET, 0, -1, nullptr, showBoundFeet, paintLooped, nullptr},
    {Effect_Spec::HUT_MANA, 163, 28, 31, FEET, 0, 0, nullptr, nullptr, nullptr, paintStanding},
    {Effect_Spec::TRUNG_DOC, 164, 19, 19, HEAD, 0, 0, nullptr, nullptr, nullptr, paintLooped},
    {Effect_Spec::EFF_BAT_TU, 350, 25, 44, FEET, 0, 0, nullptr, updateShield, nullptr, paintShield},
    {Effect_Spec::EFF_CRITICAL_LT, 0, 0, 0, FEET, 0, 0, beginAura, updateAura, paintAuraBack, paintAura},
    {Effect_Spec::DEC_DAMAGE, 398, 19, 19, HEAD, 1, 0, nullptr, nullptr, nullptr, paintLooped},
    {Effect_Spec::DEC_POWER, 400, 3, 0, HEAD, 0, 0, nullptr, nullptr, nullptr, paintFast},
    {Effect_Spec::LUA_PHAN_DAU, 155, 21, 28, HEAD, 12, -1, nullptr, nullptr, nullptr, paintBlaze},
    {Effect_Spec::LUA_TOAN_THAN, 156, 26, 50, HEAD, 20, -1, nullptr, nullptr, nullptr, paintBlaze},
};

// Returns nullptr for a state that is never drawn. Such a state lasts like the others.
const Kind* kindOf(int type) {
    for (const auto& kind : kinds)
        if (kind.type == type) return &kind;
    return nullptr;
}

}  // namespace

void Effect_Spec::create(const Ref<MainObject>& objMain, int16_t type, int time) {
    typeEffect = type;
    objFireMain = objMain;
    timeEff = time;
    timeBegin = GameCanvas::timeNow;
    vecEff = make<mVector<Point>>();
    const Kind* kind = kindOf(type);
    // The time and the list are set before this return, so a state without a row still runs out in
    // update.
    if (!kind) return;
    levelPaint = kind->level;
    // Offsets from the head become offsets from the feet: a `dy` of 3 on a figure 50 high gives
    // -47. The height is read only here, so a later change of hOne doesn't move the state.
    dy = kind->from == HEAD ? kind->dy - objMain->hOne : kind->dy;
    if (kind->h > 0)
        fraImgEff = make<FrameImage>(int(kind->sheet), int(kind->w), int(kind->h));
    else if (kind->sheet > 0)
        fraImgEff = make<FrameImage>(int(kind->sheet), int(kind->w));
    // Must come after `dy` and the picture are set, because some begin functions place points at
    // `dy` and others replace one of the two.
    if (kind->begin) kind->begin(*this);
}

void Effect_Spec::update() {
    // timeEff counts tenths of a second and the clock milliseconds: 30 lasts until 3000 ms have
    // passed. The test comes first, so a state that has run out adds nothing more.
    if ((GameCanvas::timeNow - timeBegin) / 100 >= timeEff) {
        isRemove = true;
        return;
    }
    const Kind* kind = kindOf(typeEffect);
    if (kind && kind->update) kind->update(*this);
}

// Draws only the part that belongs behind the figure, so it has to be called before the figure is
// drawn, and paint separately.
void Effect_Spec::paintFrist(mGraphics& g) {
    const Kind* kind = kindOf(typeEffect);
    if (kind && kind->paintBack) kind->paintBack(*this, g);
}

void Effect_Spec::paint(mGraphics& g) {
    const Kind* kind = kindOf(typeEffect);
    if (kind && kind->paint) kind->paint(*this, g);
}

// Each of three sparks has two frames: with `frame` 2 and f at 3 this draws 1 + 4 = 5.
void Effect_Spec::paintDien_Giat(mGraphics& g) {
    vecEff->each([&](const Ref<Point>& p) { draw(*this, g, p->f / 2 + 2 * p->frame, p->x, -p->y, p->dis); });
}

// Adds the first ring at `dy`, sinking 2 pixels in each tick. updateRings adds those that follow,
// and it can't start without this one.
void Effect_Spec::createGiamTanCong() { add(*this, 0, dy, 2); }

void Effect_Spec::createGiamPhongThu() { add(*this, 0, dy, 2); }

// Returns the tenths of a second that are left: 30 after 1250 ms gives 30 - 12 = 18. Once the time
// is over the result is 0 or negative.
int Effect_Spec::getTimeEff() { return int(timeEff - (GameCanvas::timeNow - timeBegin) / 100); }
