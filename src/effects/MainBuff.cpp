#include "effects/MainBuff.h"

#include "effects/DataSkillEff.h"
#include "effects/Point.h"
#include "effects/SheetKit.h"
#include "platform/CRes.h"
#include "platform/FrameImage.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "ui/GameCanvas.h"
#include "world/MainObject.h"

using sheetkit::looped;
using sheetkit::picture;

namespace {

int halvedIfLowGraphics(int full) { return GameCanvas::isLowGraOrWP_PvP() ? full / 2 : full; }

// Returns the step that a buff's animation has reached.
int step(const MainBuff& b) { return GameCanvas::gameTick / b.numNextframe; }

// -- Motes that move up or down and start again ----------------------------------------------------------------------

void beginMotes(MainBuff& b) {
    for (int i = 0, n = halvedIfLowGraphics(12); i < n; i++) {
        const int x = CRes::random_Am_0(22);
        const int y = 8 - CRes::random(18);
        const auto p = make<Point>(x, y);
        p->x2 = x;
        p->y2 = y;
        p->frame = CRes::random(b.fraBuff->nFrame);
        p->vy = -CRes::random(2, 4);
        p->fRe = CRes::random(15, 20);
        b.vecEffBuff->addElement(p);
    }
}

// The motes move in columns eight pixels apart: one mote rises, the next one falls, and so on.
void beginMoteColumns(MainBuff& b) {
    for (int i = 0, n = halvedIfLowGraphics(16); i < n; i++) {
        const bool falls = i % 2 == 1;
        const auto p = make<Point>(((4 * (i % 8) + 4) & 56) - 16, falls ? -50 : 0);
        p->x2 = p->x;
        p->y2 = p->y;
        p->vy = falls ? 3 : -3;
        p->frame = CRes::random(4);
        p->fRe = 20;
        // The second eight motes begin half-way.
        if (i >= 8) {
            p->f = 10;
            p->y = -25;
        }
        b.vecEffBuff->addElement(p);
    }
}

// The motes move in columns as in beginMoteColumns, but falling ones have a picture of their own.
void beginMoteColumnsOfTwoSheets(MainBuff& b) {
    b.fraBuff2 = make<FrameImage>(110, 5, 5);
    for (int i = 0, n = halvedIfLowGraphics(16); i < n; i++) {
        const bool falls = i % 2 == 1;
        const auto p = make<Point>((2 * i - 12) & ~7, falls ? -50 : 0);
        p->x2 = p->x;
        p->y2 = p->y;
        p->vy = falls ? 5 : -5;
        p->dis = falls ? 1 : 0;  // 1: paintMotes draws it with fraBuff2
        p->frame = CRes::random((falls ? b.fraBuff2 : b.fraBuff)->nFrame);
        p->fRe = 10;
        b.vecEffBuff->addElement(p);
    }
}

void updateMotes(MainBuff& b) {
    b.vecEffBuff->each([](const Ref<Point>& p) {
        p->update();
        if (p->f < p->fRe) return;
        p->f = 0;
        p->x = p->x2;
        p->y = p->y2;
    });
}

void paintMotes(MainBuff& b, mGraphics& g, int x, int y) {
    b.vecEffBuff->each([&](const Ref<Point>& p) {
        const auto& sheet = p->dis == 1 && b.fraBuff2 ? b.fraBuff2 : b.fraBuff;
        sheet->drawFrame(looped(sheet, p->f + p->frame), x + p->x, y + p->y, 0, anchorCentre, g);
    });
}

// -- Streaks in the colour of a class, and sparks of a combo ---------------------------------------------------------

void beginStreaks(MainBuff& b) {
    b.fraBuff = make<FrameImage>(176, 3, 25, 1);
    b.maxsize = halvedIfLowGraphics(16);
    for (int i = 0; i < b.maxsize; i++) {
        const auto p = b.createPointNewBuff(make<Point>());
        p->vy = -5;
        b.vecEffBuff->addElement(p);
    }
}

void updateStreaks(MainBuff& b) {
    b.vecEffBuff->each([&](const Ref<Point>& p) {
        p->update();
        if (p->y < -89) b.createPointNewBuff(p);
    });
}

// `dis` is the streak's colour. The picture has five frames of each colour.
void paintStreaks(MainBuff& b, mGraphics& g, int x, int y) {
    b.vecEffBuff->each([&](const Ref<Point>& p) {
        b.fraBuff->drawFrameNew(p->frame + 5 * p->dis, x + p->x, y + p->y, 0, anchorCentre, g);
    });
}

void placeAtRandom(const Ref<Point>& p) {
    p->x = CRes::random_Am_0(15);
    p->y = 10 - CRes::random(40);
    p->dis = 1 + CRes::random(3);  // the size of the spark
}

void beginCombo(MainBuff& b) {
    constexpr int colors[] = {0x87AA47, 0xB680A3, 0xE1973F, 0x6F8DB1, 0xB42925};
    b.color = colors[b.IdBuff - MainBuff::BUFF_COMBO_SKILL_STAGE_1];
    b.maxsize = halvedIfLowGraphics(16);
    for (int i = 0; i < b.maxsize; i++) {
        const auto p = make<Point>();
        placeAtRandom(p);
        p->vy = -4;
        b.vecEffBuff->addElement(p);
    }
}

void updateCombo(MainBuff& b) {
    b.vecEffBuff->each([](const Ref<Point>& p) {
        p->update();
        if (p->y < -69) placeAtRandom(p);
    });
}

void paintCombo(MainBuff& b, mGraphics& g, int x, int y) {
    g.setColor(b.color);
    b.vecEffBuff->each([&](const Ref<Point>& p) { g.fillRect(x + p->x, y + p->y, p->dis, p->dis); });
}

// -- A single animated picture ---------------------------------------------------------------------------------------

void paintLooped(MainBuff& b, mGraphics& g, int x, int y) {
    b.fraBuff->drawFrame(looped(b.fraBuff, step(b)), x + b.xlech, y + b.ylech, 0, anchorCentre, g);
}

void paintSequence(MainBuff& b, mGraphics& g, int x, int y) {
    b.fraBuff->drawFrame(b.mPlayframe[step(b) % b.mPlayframe.size()], x + b.xlech, y + b.ylech, 0, anchorFoot, g);
}

void beginLava(MainBuff& b) { b.mPlayframe = {0, 1, 2, 1}; }
void beginFiveFrames(MainBuff& b) { b.mPlayframe = {0, 1, 2, 3, 4}; }

void beginThunder(MainBuff& b) { b.fraBuff = make<FrameImage>(picture("/test_eff/skill3/eff.png"), 7); }

// After the last frame, nothing is drawn for three ticks.
void updateThunder(MainBuff& b) {
    if (GameCanvas::gameTick % 3 == 0 && ++b.numFrame > b.fraBuff->nFrame) b.numFrame = 0;
}

void paintThunder(MainBuff& b, mGraphics& g, int x, int y) {
    b.fraBuff->drawFrame(b.numFrame, x, y, 0, anchorCentre, g);
}

// Returns the frame of the horns, or nFrame while they are hidden.
int hornFrame(const MainBuff& b) { return step(b) % (b.fraBuff->nFrame + 1); }
void updateHorns(MainBuff& b) {
    const bool isHidden = hornFrame(b) == b.fraBuff->nFrame;
    if (isHidden) b.levelPaint = b.levelPaint == 0 ? -1 : 0;  // -1: behind the figure
}
void paintHorns(MainBuff& b, mGraphics& g, int x, int y) {
    b.fraBuff->drawFrame(hornFrame(b), x + b.xlech, y + b.ylech, 0, anchorFoot, g);
}

// The three BUFF_PAINTER buffs take turns: each is drawn for 8 of 24 ticks, with two frames of its own.
void paintPainterBuff(MainBuff& b, mGraphics& g, int x, int y) {
    const int turn = b.IdBuff == MainBuff::BUFF_PAINTER_DAM ? 0 : b.IdBuff == MainBuff::BUFF_PAINTER_COMBO ? 1 : 2;
    if (GameCanvas::gameTick % 24 / 8 == turn)
        b.fraBuff->drawFrame(step(b) % 2 + 2 * turn, x + b.xlech, y + b.ylech, 0, anchorCentre, g);
}

// BUFF_KILO has six sheets. Each has one frame that is drawn behind the figure, and one that is drawn in front.
void beginKilo(MainBuff& b) {
    b.mfraBuff = Array<Ref<FrameImage>>(6);
    for (int i = 0; i < 6; i++) b.mfraBuff[i] = make<FrameImage>(360 + i, 32, 40);
    b.mPlayframe = {0, 1, 2, 3, 4, 5};
}
void paintKiloLayer(MainBuff& b, mGraphics& g, int x, int y, int layer) {
    b.mfraBuff[b.mPlayframe[step(b) % 6]]->drawFrame(layer, x + b.xlech, y + b.ylech, 0, anchorCentre, g);
}
void paintKilo(MainBuff& b, mGraphics& g, int x, int y) { paintKiloLayer(b, g, x, y, 0); }
void paintKiloFront(MainBuff& b, mGraphics& g, int x, int y, const Ref<MainObject>&) { paintKiloLayer(b, g, x, y, 1); }

// -- Rings around the figure -----------------------------------------------------------------------------------------

// A ring around the figure. Its back and its front are drawn separately, each with some rows of the picture.
struct Ring {
    int16_t id;
    bool rises;                         // each new ring appears above the one before
    int backRows, backDy;               // how many rows the back has, and how many pixels it is moved down
    int frontFrom, frontRows, frontDy;  // the same for the front, which begins at the row frontFrom
};
constexpr Ring rings[] = {{MainBuff::BUFF_LAVA, true, 10, -6, 10, 9, 3},
                          {MainBuff::BUFF_ICE, true, 8, -4, 8, 7, 3},
                          {MainBuff::BUFF_FASHION_INCREASE_DAMAGE, false, 21, 5, 0, 0, 0},
                          {MainBuff::BUFF_DECREASE_DAMAGE, false, 10, -5, 0, 21, 5}};

const Ring& ringOf(const MainBuff& b) {
    for (const auto& ring : rings)
        if (ring.id == b.IdBuff) return ring;
    return rings[0];
}

// Every other tick a new ring appears. After six rings they begin anew.
void updateRings(MainBuff& b) {
    struct Layer {
        int y, frame, life;
    };
    constexpr Layer layers[] = {{4, 0, 8}, {-2, 0, 7}, {-8, 1, 6}, {-14, 2, 5}, {-20, 3, 4}, {-26, 3, 3}};
    b.f++;
    b.vecEffBuff->removeIf([](const Ref<Point>& p) { return ++p->f >= p->fRe; });
    if (b.f % 2 != 0) return;
    const auto& layer = layers[b.f % 12 / 2];
    const auto p = make<Point>(0, ringOf(b).rises ? layer.y : 4);
    p->dis = 1;
    p->frame = layer.frame;
    p->fRe = layer.life;
    b.vecEffBuff->addElement(p);
}

void paintRows(MainBuff& b, mGraphics& g, int x, int y, int from, int rows) {
    const auto img = b.fraBuff->getImageFrame();
    if (!img || rows == 0) return;
    b.vecEffBuff->each([&](const Ref<Point>& p) {
        g.drawRegion(img, 0, p->frame * b.fraBuff->frameHeight + from, b.fraBuff->frameWidth, rows, 0, float(x + p->x),
                     float(y + p->y), anchorFoot);
    });
}
void paintRings(MainBuff& b, mGraphics& g, int x, int y) {
    const auto& ring = ringOf(b);
    paintRows(b, g, x, y + ring.backDy, 0, ring.backRows);
}
void paintRingsFront(MainBuff& b, mGraphics& g, int x, int y, const Ref<MainObject>&) {
    const auto& ring = ringOf(b);
    paintRows(b, g, x, y + ring.frontDy, ring.frontFrom, ring.frontRows);
}

// BUFF_DECREASE_DAMAGE has rings, and a mark over the head.
void beginWeak(MainBuff& b) { b.fraBuff2 = make<FrameImage>(400, 3); }
void updateWeak(MainBuff& b) {
    if (GameCanvas::gameTick % 5 == 0) b.numFrame2 = (b.numFrame2 + 1) % 3;
    updateRings(b);
}
void paintMark(MainBuff& b, mGraphics& g, const Ref<MainObject>& obj) {
    if (obj) b.fraBuff2->drawFrame(b.numFrame2, obj->x, obj->y - obj->hOne, 0, anchorCentre, g);
}
void paintWeak(MainBuff& b, mGraphics& g, int x, int y) {
    paintMark(b, g, b.obj);
    paintRings(b, g, x, y);
}
void paintWeakFront(MainBuff& b, mGraphics& g, int x, int y, const Ref<MainObject>& obj) {
    paintMark(b, g, obj);
    paintRingsFront(b, g, x, y, obj);
}

// -- The dark ring: sparks and a beam that do not follow the figure --------------------------------------------------

void beginDarkRing(MainBuff& b) { b.createCharTeleport(); }

void updateDarkRing(MainBuff& b) {
    b.f++;
    if (GameCanvas::gameTick % 5 == 0) b.createPoint();
    b.Cy += b.vy;
    if (b.f == 6) {
        const auto beam = make<Point>(b.Cx, b.Cy);
        beam->dis = 1;  // sparks have 0
        beam->fRe = 10;
        b.vecEffBuff->addElement(beam);
    }
    if (b.f == 8) b.vy = -25;
    b.vecEffBuff->removeIf([&](const Ref<Point>& p) {
        p->update();
        if (p->dis == 1) p->vy = b.vy;
        return p->f >= p->fRe;
    });
    if (b.f <= 9 && b.f % 3 == 2) b.createSparks(4);
}

void paintDarkRing(MainBuff& b, mGraphics& g, int x, int y) {
    b.vecEffBuff->each([&](const Ref<Point>& p) {
        if (p->dis == 0)
            b.fraBuff2->drawFrameNew(looped(b.fraBuff2, p->frame + p->f / 2), p->x, p->y, 0, anchorCentre, g);
        else
            b.fraBuff->drawFrameNew(looped(b.fraBuff, p->f / 2), p->x, p->y, 0, anchorFoot, g);
    });
    // The next sparks appear where the figure is now.
    b.Cx = x;
    b.Cy = y;
}

// -- An animation that the server sends ------------------------------------------------------------------------------

// Plays package 54. MainObject draws it, so these buffs have no function that paints.
void beginServerEffect(MainBuff& b) {
    constexpr int milliseconds = 5000;
    b.dataSkillEff = make<DataSkillEff>(int16_t(54), milliseconds);
}

// -- The table of buffs ----------------------------------------------------------------------------------------------

struct Kind {
    int16_t id;
    // The number of the picture, and the size of a frame. Without `h`, `w` is how many frames there are.
    struct Sheet {
        int16_t picture = 0, w = 0, h = 0;
    } sheet = {};
    int8_t ticksPerFrame = 6;
    int8_t level = 0;  // the buff's levelPaint: -1 draws the picture behind the figure
    int8_t ylech = 0;  // by how many pixels the picture is moved down
    void (*begin)(MainBuff&) = nullptr;
    void (*update)(MainBuff&) = nullptr;
    void (*paint)(MainBuff&, mGraphics&, int x, int y) = nullptr;
    void (*paintFront)(MainBuff&, mGraphics&, int x, int y, const Ref<MainObject>&) = nullptr;
};

// Some buffs have no name in MainBuff.h, and stand here with their number.
// clang-format off
constexpr Kind kinds[] = {
    {.id = MainBuff::BUFF_1, .sheet = {110, 5, 5}, .begin = beginMotes, .update = updateMotes, .paint = paintMotes},
    {.id = MainBuff::BUFF_0, .sheet = {90, 26, 19}, .paint = paintLooped},
    {.id = MainBuff::BUFF_NEW_FIGHTER, .begin = beginStreaks, .update = updateStreaks, .paint = paintStreaks},
    {.id = MainBuff::BUFF_NEW_SWORDMAN, .begin = beginStreaks, .update = updateStreaks, .paint = paintStreaks},
    {.id = MainBuff::BUFF_NEW_CHEF, .begin = beginStreaks, .update = updateStreaks, .paint = paintStreaks},
    {.id = MainBuff::BUFF_NEW_NAVIGATOR, .begin = beginStreaks, .update = updateStreaks, .paint = paintStreaks},
    {.id = MainBuff::BUFF_NEW_GUNNER, .begin = beginStreaks, .update = updateStreaks, .paint = paintStreaks},
    {.id = MainBuff::BUFF_COMBO_SKILL_STAGE_1, .begin = beginCombo, .update = updateCombo, .paint = paintCombo},
    {.id = MainBuff::BUFF_COMBO_SKILL_STAGE_2, .begin = beginCombo, .update = updateCombo, .paint = paintCombo},
    {.id = MainBuff::BUFF_COMBO_SKILL_STAGE_3, .begin = beginCombo, .update = updateCombo, .paint = paintCombo},
    {.id = MainBuff::BUFF_COMBO_SKILL_STAGE_4, .begin = beginCombo, .update = updateCombo, .paint = paintCombo},
    {.id = MainBuff::BUFF_COMBO_SKILL_STAGE_5, .begin = beginCombo, .update = updateCombo, .paint = paintCombo},
    {.id = MainBuff::BUFF_THUNDER_FALL, .begin = beginThunder, .update = updateThunder, .paint = paintThunder},
    {.id = MainBuff::BUFF_STRETCH, .sheet = {105, 5, 5},
     .begin = beginMoteColumns, .update = updateMotes, .paint = paintMotes},
    {.id = MainBuff::BUFF_TUAN_LOC, .sheet = {105, 5, 5},
     .begin = beginMoteColumnsOfTwoSheets, .update = updateMotes, .paint = paintMotes},
    {.id = MainBuff::BUFF_HORNED, .sheet = {180, 32, 63}, .ticksPerFrame = 2, .ylech = 5, .update = updateHorns,
     .paint = paintHorns},
    {.id = MainBuff::BUFF_PAINTER_DAM, .sheet = {203, 33, 24}, .ticksPerFrame = 3, .level = -1,
     .paint = paintPainterBuff},
    {.id = MainBuff::BUFF_PAINTER_DEF, .sheet = {203, 33, 24}, .ticksPerFrame = 3, .level = -1,
     .paint = paintPainterBuff},
    {.id = MainBuff::BUFF_PAINTER_COMBO, .sheet = {203, 33, 24}, .ticksPerFrame = 3, .level = -1,
     .paint = paintPainterBuff},
    {.id = MainBuff::BUFF_LAVA, .sheet = {249, 42, 19}, .level = -1, .update = updateRings,
     .paint = paintRings, .paintFront = paintRingsFront},
    {.id = MainBuff::BUFF_ICE, .sheet = {248, 40, 15}, .level = -1, .update = updateRings,
     .paint = paintRings, .paintFront = paintRingsFront},
    {.id = MainBuff::BUFF_TOWER_KILL_BOSS, .sheet = {308, 43, 30}, .ticksPerFrame = 2, .level = -1,
     .paint = paintLooped},
    {.id = MainBuff::BUFF_LAVA_2, .sheet = {250, 57, 57}, .ticksPerFrame = 4, .ylech = 10,
     .begin = beginLava, .paint = paintSequence},
    {.id = 2043, .sheet = {472, 88, 96}, .ticksPerFrame = 5, .ylech = 20,
     .begin = beginFiveFrames, .paint = paintSequence},
    {.id = MainBuff::BUFF_KILO, .ticksPerFrame = 2, .level = -1,
     .begin = beginKilo, .paint = paintKilo, .paintFront = paintKiloFront},
    {.id = MainBuff::BUFF_FASHION_DARK_RING, .begin = beginDarkRing, .update = updateDarkRing, .paint = paintDarkRing},
    {.id = MainBuff::BUFF_FASHION_INCREASE_DAMAGE, .sheet = {401, 46, 21}, .level = -1, .update = updateRings,
     .paint = paintRings},
    {.id = MainBuff::BUFF_DECREASE_DAMAGE, .sheet = {432, 46, 21},
     .begin = beginWeak, .update = updateWeak, .paint = paintWeak, .paintFront = paintWeakFront},
    {.id = MainBuff::BUFF_XAPHONG, .sheet = {425, 5}, .ticksPerFrame = 3, .level = -1, .paint = paintLooped},
    {.id = MainBuff::BUFF_DOOR, .sheet = {424, 3}, .ticksPerFrame = 3, .level = -1, .paint = paintLooped},
    {.id = 2107, .begin = beginServerEffect},
    {.id = 2117, .begin = beginServerEffect},
    {.id = 2118, .begin = beginServerEffect},
    {.id = 2119, .begin = beginServerEffect},
    {.id = 2120, .begin = beginServerEffect},
};
// clang-format on

// Returns nullptr for a buff that is not in the table. Such a buff has no picture of its own.
const Kind* kindOf(int16_t id) {
    for (const auto& kind : kinds)
        if (kind.id == id) return &kind;
    return nullptr;
}

}  // namespace

void MainBuff::create(int16_t typeBuff) {
    IdBuff = typeBuff;
    vecInfoAtt = make<mVector<MainInfoItem>>();
    vecEffBuff = make<mVector<Point>>();
    const Kind* kind = kindOf(typeBuff);
    if (!kind) return;
    numNextframe = kind->ticksPerFrame;
    levelPaint = kind->level;
    ylech = kind->ylech;
    const int picture = kind->sheet.picture, w = kind->sheet.w, h = kind->sheet.h;
    if (h > 0)
        fraBuff = make<FrameImage>(picture, w, h);
    else if (picture > 0)
        fraBuff = make<FrameImage>(picture, w);
    if (kind->begin) kind->begin(*this);
}

void MainBuff::setTimeBuff(int timebuff) {
    timeBuff = timebuff;
    timeBegin = GameCanvas::timeNow;
}

void MainBuff::setObjc(const Ref<MainObject>& obj) {
    // Each row: a buff, and the number of the animation that plays on the figure while the buff lasts.
    constexpr int16_t data[][2] = {{BUFF_FASHION_DARK_RING_2, 3}, {2072, 23}, {2073, 24}};
    for (const auto& [id, effect] : data)
        if (id == IdBuff) obj->addDataEff(effect, timeBuff);
}

void MainBuff::setYlech(const Ref<MainObject>& obj) {
    if (!obj) return;
    if (IdBuff == BUFF_1) ylech = 0;
    if (IdBuff == BUFF_0 || IdBuff == BUFF_KILO) ylech = 5 - obj->hOne / 2;
}

void MainBuff::update() {
    const Kind* kind = kindOf(IdBuff);
    if (kind && kind->update) kind->update(*this);
    if (dataSkillEff) dataSkillEff->update();
    if (GameCanvas::timeNow - timeBegin > timeBuff) isRemove = true;
}

void MainBuff::paint(mGraphics& g, int x, int y) {
    const Kind* kind = kindOf(IdBuff);
    if (kind && kind->paint) kind->paint(*this, g, x, y);
}

void MainBuff::paintLastSpec(mGraphics& g, int x, int y, const Ref<MainObject>& obj) {
    const Kind* kind = kindOf(IdBuff);
    if (kind && kind->paintFront) kind->paintFront(*this, g, x, y, obj);
}

void MainBuff::createCharTeleport() {
    fRemove = 15;
    fraBuff = make<FrameImage>(picture("/eff/n2.png"), 66, 15, 55, 1);
    fraBuff2 = make<FrameImage>(picture("/eff/n3.png"), 67, 3, 25, 1);
    createPoint();
}

void MainBuff::createPoint() { createSparks(10); }

void MainBuff::createSparks(int count) {
    for (int i = 0; i < count; i++) {
        const int x = Cx + CRes::random_Am_0(20);
        const int y = Cy - CRes::random(30) + 10;
        const auto p = make<Point>(x, y);
        p->vy = -2 - CRes::random(4);
        p->frame = CRes::random(fraBuff2->nFrame);
        p->fRe = CRes::random(12, 20);
        vecEffBuff->addElement(p);
    }
}

Ref<Point> MainBuff::createPointNewBuff(const Ref<Point>& p) {
    // Where the colours of the five classes stand in the picture.
    constexpr int placeOfColour[] = {0, 1, 3, 2, 4};
    p->frame = CRes::random(5);
    p->x = CRes::random_Am_0(15);
    p->y = 10 - CRes::random(40);
    if (IdBuff >= BUFF_NEW_FIGHTER && IdBuff <= BUFF_NEW_GUNNER) p->dis = placeOfColour[IdBuff - BUFF_NEW_FIGHTER];
    return p;
}
