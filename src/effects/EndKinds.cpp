// Common end effects, such as impacts, teleports and gained levels; and the search for a kind by its number. An
// effect's typeSub chooses among the looks of its kind.
#include <array>

#include "effects/EndKit.h"

using namespace endkit;

namespace {

void paintGatheringLines(E& e, mGraphics& g) { e.paintLines(g, 0, 0); }

// Functions for EndKind::update. Once an effect is `fRemove` ticks old, it ends as soon as its function returns true.
// At tick `fRemove` this one still returns false, so the effect ends one tick later.
bool moveUntilOver(E& e) {
    // The test comes before the move, so the last call does not shift the picture. With `fRemove`
    // 7, tick 7 still moves it and tick 8 returns true.
    if (e.f > e.fRemove) return true;
    move(e);
    return false;
}
// Halving whole numbers brings the speed to 0 in a few ticks, the same way in both directions:
// from 20 the steps are 20, 10, 5, 2 and 1, so the slide can never exceed 38 pixels.
bool slideToStop(E& e) {
    e.x += e.vx;
    e.vx /= 2;
    return true;
}
// The result of `scatter` is dropped and false returned, because the kind that uses this has no
// `life` in the table and its begin function sets no `fRemove`. Returning true could end the
// effect while its points are still flying.
bool scatterAndFall(E& e) {
    scatter(e);
    eachPoint(e, [](const Ref<Point>& p) { p->vy++; });
    return false;  // scatter ends the effect when no point is left
}

// -- Impacts of skills -----------------------------------------------------------------------------------------------

void beginCut(E& e) { e.fraImgEff = make<FrameImage>(15 + CRes::random(3), 55, 55, 40, 40); }
// A typeSub above 0 swaps the table's strip for a larger burst and adds flames. The flames get
// typeSub - 1, so typeSub 1 throws two of them and typeSub 2 throws four (see create_Chef6).
void beginBoom(E& e) {
    if (e.typeSub <= 0) return;
    // The last two numbers are the frame size for low graphics, the same pair that the row of
    // END_WARLORD_2 has for this picture.
    e.fraImgEff = make<FrameImage>(107, 50, 54, 38, 41);
    addEffect(e, E::END_CHEF_6, e.typeSub - 1, e.x, e.y);
}
// With any typeSub other than 1 the shot keeps the strip from the table and throws no flame.
void beginShot(E& e) {
    if (e.typeSub != 1) return;
    e.fraImgEff = strip(106, 28, 28);
    addEffect(e, E::END_CHEF_4, 0, e.x, e.y);
}
// The flame drifts one pixel to a random side and three pixels up in a tick. Its life is drawn
// here because its row in the table has none, and moveUntilOver needs `fRemove`.
void beginFlame(E& e) {
    if (e.typeSub == 1) e.fraImgEff = strip(283, 22, 28);
    e.vx = CRes::random(2) == 0 ? 1 : -1;
    e.vy = -3;
    e.fRemove = CRes::random(7, 12);
}
// Any typeSub other than 1 or 2 keeps the table's strip. The life of five ticks holds for all
// looks, whatever strip is loaded.
void beginBolt(E& e) {
    if (e.typeSub == 1) e.fraImgEff = strip(104, 30, 30);
    if (e.typeSub == 2) e.fraImgEff = strip(243, 36, 36);
}
void beginSlash(E& e) { e.vx = facesRight(e) ? 20 : -20; }
// This asks for left where beginSlash asks for right, so the fallbacks differ: whatever does not
// face left moves right here, while whatever does not face right moves left there.
void beginThrust(E& e) { e.vx = facesLeft(e) ? -3 : 3; }
void beginGust(E& e) {
    if (e.typeSub == 1) e.fraImgEff = make<FrameImage>(195, 40, 27, 40, 27);
}
// The flames fly in pairs of opposite speeds, so the group stays centred on the effect. With
// `aside` 3 the first pair gets (3, -3) and (-3, 3); typeSub 1 adds (-3, -3) and (3, 3), which
// makes a cross.
void create_Chef6(E& e) {
    const int aside = CRes::random_Am_0(4);
    const auto addFlame = [&](int vx, int vy, int leastTicks, int mostTicks) {
        // `random` leaves out its upper bound, hence the + 1 that lets `mostTicks` itself come up.
        add(e, e.x, e.y, vx, vy)->fRe = CRes::random(leastTicks, mostTicks + 1);
    };
    addFlame(aside, -3, 7, 11);
    addFlame(-aside, 3, 7, 11);
    if (e.typeSub != 1) return;
    addFlame(-aside, -3, 10, 13);
    addFlame(aside, 3, 10, 13);
}
// The frame follows the age of the flame, not of the effect. `numNextFrame` is a divisor here and
// must not be 0.
void paintFlames(E& e, mGraphics& g) {
    eachPoint(e, [&](const Ref<Point>& p) {
        e.fraImgEff->drawFrame(looped(e.fraImgEff, p->f / e.numNextFrame), p->x, p->y, 0, anchorCentre, g);
    });
}

// A burst with sparks round it.
void createGunner11(E& e) {
    e.fraImgSubEff = strip(52, 5, 5);
    for (int i = 0; i < 10; i++) {
        const int x = e.x + CRes::random_Am_0(3), y = e.y + CRes::random_Am_0(3);
        // y grows downwards, so the - 5 turns an even spread into sparks that fly upwards.
        const int vx = CRes::random_Am_0(5), vy = CRes::random_Am_0(5) - 5;
        // The sparks start with different ages, 0 to 3, so that they do not all change their
        // frames in the same tick.
        add(e, x, y, vx, vy)->f = CRes::random(4);
    }
}
// The frame is not looped, so the limit on the tick also keeps the index in range: ticks 0 to 9
// show frames 0 to 4. For the rest of its 16 ticks the effect shows just the sparks.
void paintBurst(E& e, mGraphics& g) {
    if (e.f <= 9) e.fraImgEff->drawFrame(e.f / 2, e.x, e.y, e.Dir, anchorCentre, g);
    eachPoint(e, [&](const Ref<Point>& p) {
        e.fraImgSubEff->drawFrame(looped(e.fraImgSubEff, p->f / 2), p->x, p->y, 0, anchorCentre, g);
    });
}

void createEffectSkill1(E& e) {
    // With low graphics the effect ends before it has any points, so nothing below may be relied
    // on after this return.
    if (GameCanvas::isLowGraOrWP_PvP()) return e.removeEff();
    if (e.typeSub == 1) e.fraImgEff = strip(52, 5, 5);
    if (e.typeSub == 2) e.fraImgEff = strip(110, 5, 5);
    // Here the second number is the count of frames, not a width.
    if (e.typeSub == 3) e.fraImgEff = make<FrameImage>(109, 4);
    for (int i = CRes::random(4, 7); i > 0; i--) {
        const int x = e.x + CRes::random_Am_0(5), y = e.y + CRes::random_Am_0(5);
        // The speed begins at -6 to -4 and scatterAndFall adds 1 in each tick. A chip that starts
        // with -6 is down to 0 after six ticks and falls from then on.
        const int vx = CRes::random_Am_0(5), vy = CRes::random(1, 4) - 7;
        const auto p = add(e, x, y, vx, vy);
        p->fRe = CRes::random(10, 14);
        // This must come after the choice of the strip above, as the number of frames depends on
        // it.
        p->frame = CRes::random(e.fraImgEff->nFrame);
    }
}

// -- On the ground ---------------------------------------------------------------------------------------------------

void paintFrost(E& e, mGraphics& g) { e.fraImgEff->drawFrame(frameIndex(e), e.x, e.y, 0, anchorFoot, g); }
// typeSub 0 lets beginCrater pick one of the three ordinary craters by chance.
void addCrater(E& e) { addEffect(e, E::END_NO_DAT, 0, e.x, e.y); }
// The frames of one crater follow each other in the sheet, so crater n begins at frame 3 * n. Both
// crater sheets and paintNo_Dat_New rely on this.
constexpr int framesPerCrater = 3;
void beginCrater(E& e) {
    e.fraImgEff = grid(245, 25, 21, framesPerCrater);
    // The values 0, 1 and 2 do not choose a crater; they all mean a random one. A caller that
    // wants a certain crater has to pass 3 or more.
    e.frame = e.typeSub > 2 ? e.typeSub : CRes::random(3);  // which crater of the sheet; crater 3 glows
    e.fRemove = CRes::random(30, 50);
}
// Unlike beginCrater, this takes typeSub as it is, so the caller chooses the crater and must name
// one that the sheet has.
void beginSmallCrater(E& e) {
    e.fraImgEff = grid(226, 13, 11, framesPerCrater);
    e.frame = e.typeSub;
    e.fRemove = CRes::random(15, 20);
}
// The crater opens (frame 1, then 0) and at the end shrinks away (1, then 2).
void paintNo_Dat_New(E& e, mGraphics& g) {
    // With `fRemove` 30, ticks 0 and 1 give step 1, ticks 2 to 26 give 0, ticks 27 and 28 give 1,
    // and ticks 29 and 30 give 2. For crater 3, step 1 is frame 10 of the sheet.
    const int step = e.f < 2 ? 1 : e.f > e.fRemove - 4 ? 2 - (e.fRemove - e.f) / 2 : 0;
    e.fraImgEff->drawFrameNew(step + e.frame * framesPerCrater, e.x, e.y, e.Dir, anchorCentre, g);
}
// Returning true leaves the end to `fRemove`. updateComing also calls this, just to place the
// effect, and ignores the result.
bool followTarget(E& e) {
    standOnTarget(e);
    return true;
}

// -- Marks on the chosen figure, and on a struck figure --------------------------------------------------------------

void placeMark(E& e) {
    // Without a target the mark stays where it was created.
    if (!e.objTo) return;
    e.x = e.objTo->x;
    // The figure's y is at its feet, so subtracting its height and 8 more puts the mark just above
    // the head.
    if (e.typeSub == 1) e.y = e.objTo->y - e.objTo->hOne - 8;
    if (e.typeSub == 0) e.y = yMiddle(*e.objTo);
}
// The two looks differ in strip, speed and life, so these are set here and not in the table. For
// any other typeSub no picture is loaded, which is why paintFocus tests for one.
void createFocustouch(E& e) {
    const bool isOverHead = e.typeSub == 1;
    if (!isOverHead && e.typeSub != 0) return;
    e.fraImgEff = isOverHead ? strip(56, 28, 15) : strip(55, 32, 30);
    e.numNextFrame = isOverHead ? 2 : 1;
    e.fRemove = isOverHead ? 8 : 6;
    // The mark is placed at once, so it is right even before the first update.
    placeMark(e);
}
void paintFocus(E& e, mGraphics& g) {
    if (e.fraImgEff) paintCentred(e, g);
}
// The mark is placed anew in each tick, so it stays on a figure that walks.
bool updateFocusTouch(E& e) {
    placeMark(e);
    return true;
}

// Drawn once at the start and kept, since a new number in each paint would make the picture jump
// about.
void beginCritical(E& e) { e.randomf = CRes::random(8); }  // how the picture is turned or mirrored
void paintCritical(E& e, mGraphics& g) {
    e.fraImgEff->drawFrame(looped(e.fraImgEff, e.f / 2), e.x, e.y, e.randomf, anchorCentre, g);
}

void createXuyenGiap(E& e) {
    if (GameCanvas::isLowGraOrWP_PvP()) return e.removeEff();
    e.fraImgSubEff = strip(30, 38, 38);
    e.fRemove = CRes::random(12, 16);
    // The count is drawn once, before the loop; a call in the condition would roll again at each
    // pass. Even pieces fly left and odd ones right, so both sides get about the same number.
    for (int i = 0, n = CRes::random(3, 7); i < n; i++) {
        const int x = e.x + CRes::random_Am_0(5), y = e.y + CRes::random_Am_0(7);
        const auto p = add(e, x, y);
        p->frame = CRes::random(e.fraImgEff->nFrame);
        p->dis = CRes::random(2);
        p->vy = -CRes::random(6, 9);
        p->vx = CRes::random(1, 4) * (i % 2 == 0 ? -1 : 1);
    }
}
// The flash is drawn after the pieces and so covers them. At two ticks to a frame, ticks 0 to 5
// show its frames 0 to 2; after that the pieces fly on alone.
void paintPierce(E& e, mGraphics& g) {
    paintPoints(e, g);
    if (e.f <= 5)
        e.fraImgSubEff->drawFrame(looped(e.fraImgSubEff, e.f / e.numNextFrame), e.x, e.y, e.Dir, anchorCentre, g);
}

// -- Gained levels, health, deaths and teleports ---------------------------------------------------------------------

void beginLevel(E& e) {
    e.vy = -3;
    // This is the first of four bursts. updateLevel adds the others at ticks 3, 9 and 15.
    addEffect(e, E::END_GUNNER_11, 0, e.x, e.y);
}
// The function ends the effect itself and returns false throughout. The rise by `vy` lasts only
// without a living target: with one, the position is set back to the figure's middle at the end of
// the tick.
bool updateLevel(E& e) {
    e.y += e.vy;
    const int now = e.f;
    if (now >= e.fRemove) e.removeEff();
    // This runs before the position is corrected below, so the burst appears a little above the
    // middle of the figure.
    if (now == 3 || now == 9 || now == 15) addEffect(e, E::END_GUNNER_11, 0, e.x + CRes::random_Am_0(20), e.y);
    if (e.objTo && e.objTo->Action != MainObject::AC_DIE) {
        e.x = e.objTo->x;
        e.y = yMiddle(*e.objTo);
    }
    return false;
}

// The list has one entry for each of the four ticks in this kind's `life`; change the two
// together. The same goes for beginDeath.
void beginHealth(E& e) { e.mPlayFrame = {4, 3, 2, 0}; }
void beginDeath(E& e) { e.mPlayFrame = {4, 4, 5, 5}; }

// Both kinds that use this have no `life` in the table, because theirs is worked out when the
// effect begins.
void beginSpedUp(E& e) { e.fRemove = spedUp(12); }

// The light of a teleport is one column and many sparks. A point's `dis` says which of them it is.
enum { SPARK, COLUMN };
// `dis` is not set here, so SPARK has to remain the value with which a new point starts. Different
// lives let the sparks go out one by one.
void addSpark(E& e, int y, int vy) {
    const int x = e.x + CRes::random_Am_0(20);
    const auto p = add(e, x, y, 0, vy);
    p->frame = CRes::random(e.fraImgSubEff->nFrame);
    p->fRe = CRes::random(12, 20);
}
// The column copies the effect's place and speed, so these must be set before the call.
void addColumn(E& e) {
    const auto column = add(e, e.x, e.y, 0, e.vy);
    column->dis = COLUMN;
    column->fRe = 10;
}
// The column takes over the effect's speed after its own step, so a change of `vy` moves it one
// tick later. Points that have reached `fRe` are dropped, which lets the callers see when the
// light is gone.
void moveTeleportLight(E& e) {
    dropPointsIf(e, [&](const Ref<Point>& p) {
        p->update();
        if (p->dis == COLUMN) p->vy = e.vy;
        return p->f >= p->fRe;
    });
}
void createCharTeleport(E& e) {
    e.fraImgEff = grid(66, 15, 55, 1);
    e.fraImgSubEff = grid(67, 3, 25, 1);
    for (int i = 0; i < 10; i++) {
        // Sparks start between 19 pixels above the feet and 10 below, and rise by 2 to 5 pixels a
        // tick.
        const int y = e.y - CRes::random(30) + 10;
        addSpark(e, y, -CRes::random(4) - 2);
    }
}
// The sparks come first, the column joins at tick 6, and from tick 8 on the speed of -25 shoots it
// upwards.
bool updateLeaving(E& e) {
    e.y += e.vy;
    if (e.f == 6) addColumn(e);
    if (e.f == 8) e.vy = -25;
    moveTeleportLight(e);
    // Ticks 2, 5 and 8 add four sparks each, which makes 22 with the ten from createCharTeleport.
    if (e.f <= 9 && e.f % 3 == 2)
        for (int i = 0; i < 4; i++) {
            const int y = e.y - CRes::random(30) + 10;
            addSpark(e, y, -2 - CRes::random(4));
        }
    // The effect has to be 15 ticks old and without light before it ends. Sparks added at tick 8
    // may live up to 19 ticks, so they outlast the `life` in the table.
    return e.VecEff->size() == 0;
}
void createCharTeleportNew(E& e) {
    e.fraImgEff = grid(66, 15, 55, 1);
    e.fraImgSubEff = grid(67, 3, 25, 1);
    // The light starts 150 pixels up, which is five steps of 30, and updateComing stops it at tick
    // 5.
    e.vy = 30;
    e.y -= 150;
    // This stays last because addColumn copies the raised position and the falling speed.
    addColumn(e);
}
bool updateComing(E& e) {
    // From tick 6 on the light stays with the figure, wherever the fall ended.
    if (e.f >= 6) followTarget(e);
    // Sparks come in the ticks before 3 and then at 5, 8, 11 and 14. They must stop at `fRemove`,
    // or the list would not run empty and the effect would not end.
    if (e.f < e.fRemove && (e.f < 3 || e.f % 3 == 2))
        for (int i = 0; i < 4; i++) {
            const int y = e.y + CRes::random(30) - 72;
            addSpark(e, y, 2 + CRes::random(4));
        }
    // The effect stands still in this tick, but the column takes one more step, as
    // moveTeleportLight gives it the new speed only after moving it.
    if (e.f == 5)
        e.vy = 0;
    else
        e.y += e.vy;
    moveTeleportLight(e);
    return e.VecEff->size() == 0;
}
// For a figure that arrives, the column's frames are played backwards.
void paintTeleportLight(E& e, mGraphics& g) {
    eachPoint(e, [&](const Ref<Point>& p) {
        // The return leaves the lambda for this point, so the code below it handles columns alone.
        if (p->dis == SPARK)
            return e.fraImgSubEff->drawFrameNew(looped(e.fraImgSubEff, p->frame + p->f / 2), p->x, p->y, 0,
                                                anchorCentre, g);
        // The step is looped first, so its mirror image stays in range too. In a sheet of five
        // frames, steps 0 to 4 become frames 4 to 0.
        const int step = looped(e.fraImgEff, p->f / 2);
        e.fraImgEff->drawFrameNew(e.typeEffect == E::END_CHAR_TELEPORT_NEW ? e.fraImgEff->nFrame - 1 - step : step,
                                  p->x, p->y, 0, anchorFoot, g);
    });
}

// Both sizes of the effect begin here and differ in speed, spread and length of the lines. The
// centre is kept in thousandths of a pixel, and typeSub is the colour.
void beginGatheringLines(E& e) {
    const bool isBig = e.typeEffect == E::END_LINE_IN_BIG;
    e.indexColorStar = e.typeSub;
    e.x1000 = 1000 * e.x;
    e.y1000 = 1000 * e.y;
    e.xline = isBig ? 15 : 10;
    e.yline = 20;
    e.vMax = isBig ? 7 : 5;
    e.maxsize = isBig ? 8 : 4;
    e.fRemove = CRes::random(4, 6);
    e.create_Star_Line_In(e.vMax, e.xline, e.yline, E::asLines, e.maxsize);
}

void createEff_Firework(E& e) {
    // paintFirework stops at the sheet's number of frames, so the second numbers must fit the
    // pictures.
    constexpr int sheets[][2] = {{108, 5}, {50, 3}, {113, 5}};  // pictures and their numbers of frames
    e.frame = CRes::random(3);
    e.fraImgEff = make<FrameImage>(sheets[e.frame][0], sheets[e.frame][1]);
}
// Each frame shows for two ticks and the strip is not repeated. Five frames fill the life of ten
// ticks; the sheet with three is over after tick 5, and nothing is drawn after that.
void paintFirework(E& e, mGraphics& g) {
    if (e.f / 2 < e.fraImgEff->nFrame) e.fraImgEff->drawFrame(e.f / 2, e.x, e.y, e.Dir, anchorCentre, g);
}

void create_Upgrade_Thanh_Cong(E& e) {
    e.fraImgSubEff = strip(52, 5, 5);
    for (int i = CRes::random(25, 40); i > 0; i--) {
        const int x = e.x + CRes::random_Am_0(6), y = e.y + CRes::random_Am_0(6);
        const int vx = CRes::random_Am_0(6), vy = CRes::random_Am_0(6);
        const auto p = add(e, x, y, vx, vy);
        p->fRe = CRes::random(20, 30);
        // This number chooses a sheet, not a frame: paintSuccess draws 0 from the large strip and
        // 1 or 2 from the small one, so about a third of the sparks are large.
        p->frame = CRes::random(3);
    }
}
void paintSuccess(E& e, mGraphics& g) {
    eachPoint(e, [&](const Ref<Point>& p) {
        const auto& sheet = p->frame != 0 ? e.fraImgSubEff : e.fraImgEff;
        sheet->drawFrame(looped(sheet, p->f), p->x, p->y, 0, anchorCentre, g);
    });
}

// -- Hearts that an outfit gives off ---------------------------------------------------------------------------------

void create_EE_Valentine(E& e) {
    e.fraImgEff = grid(388, 8, 7, 4);
    // The effect needs a target: `objTo` is read here without a test.
    const bool isLeft = e.objTo->type_left_right == 0;
    // Four hearts start in a column, ten pixels apart, measured down from the top of the figure.
    for (const int down : {3, 13, 23, 33}) {
        const int x = e.objTo->x + CRes::random_Am_0(5);
        // The game tick adds 0, 3, 6, 9 or 12 pixels, so hearts begun in neighbouring ticks do not
        // lie in level rows.
        const int y = e.objTo->y + down + CRes::random_Am_0(3) + GameCanvas::gameTick % 5 * 3 - e.objTo->hOne;
        const int speed = CRes::random(2) + 2;
        const auto p = add(e, x, y, isLeft ? speed : -speed, -1);
        p->dis = isLeft ? mGraphics::TRANS_MIRROR : mGraphics::TRANS_NONE;
        // Each heart starts four steps along its way, so at speed 3 it is already 12 pixels out
        // from the figure.
        p->x += 4 * p->vx;
        // Three times in four the frame is 2 or 3, otherwise any of the four. Frames 2 and 3 thus
        // come up in 7 of 16 cases each, frames 0 and 1 in 1 of 16 each.
        p->frame = CRes::random(4) != 0 ? CRes::random(2) + 2 : CRes::random(4);
    }
    // Four times in five the hearts fly behind the figures.
    if (CRes::random(5) != 0) e.levelPaint = -1;
}
bool updateHearts(E& e) {
    eachPoint(e, [&](const Ref<Point>& p) {
        p->x += p->vx;
        p->y += p->vy;
        // The hearts rise, sink a little in the middle of their life, and rise again. The new
        // speed counts from the next tick, as the step was taken above.
        p->vy = e.f >= 6 && e.f <= 12 ? 1 : -1;
        if (e.f < 11) return;
        // The outer two hearts are hidden, not taken out of the list. If they were dropped, the
        // next tick would find a new first and last, and the middle hearts would go as well. Those
        // change frames at random and so flicker.
        if (p == e.VecEff->firstElement() || p == e.VecEff->lastElement())
            p->isRemove = true;
        else
            p->frame = 2 + CRes::random(2);
    });
    return true;
}
void paintHearts(E& e, mGraphics& g) {
    eachPoint(e, [&](const Ref<Point>& p) {
        // typeSub picks a column of the sheet, and `dis` holds the mirroring chosen when the heart
        // was made.
        if (!p->isRemove)
            e.fraImgEff->drawFrameNew(p->frame + e.typeSub * e.fraImgEff->maxNumFrame, p->x, p->y, p->dis, anchorCentre,
                                      g);
    });
}

// -- The table of kinds ----------------------------------------------------------------------------------------------

// clang-format off
constexpr EndKind kinds[] = {
    {.type = E::END_FIGHTER_2, .sheet = {3, 30, 50}, .life = 6, .ticksPerFrame = 2, .paint = paintCentred},
    {.type = E::END_CHEF_1, .sheet = {6, 38, 38}, .life = 4, .paint = paintCentred},
    {.type = E::END_GUNNER_1, .sheet = {18, 20, 21}, .life = 4, .paint = paintCentred},
    {.type = E::END_GUNNER_2, .sheet = {19, 50, 54}, .lowGraphicsSize = {35, 38}, .life = 5,
     .paint = paintCentred, .begin = beginBoom},
    {.type = E::END_GUNNER_3, .sheet = {21, 20, 21}, .life = 4, .paint = paintCentred},
    {.type = E::END_NAVIGATOR_3, .sheet = {30, 38, 38}, .life = 6, .ticksPerFrame = 2, .paint = paintCentred},
    {.type = E::END_SWORDMAN_2, .sheet = {34, 62, 64}, .lowGraphicsSize = {45, 46}, .life = 6, .ticksPerFrame = 2,
     .paint = paintStanding},
    {.type = E::END_SWORDMAN_3, .life = 6, .ticksPerFrame = 2, .paint = paintCentred, .begin = beginCut},
    {.type = E::END_GUNNER_4, .sheet = {36, 28, 28}, .life = 6, .ticksPerFrame = 2,
     .paint = paintCentred, .begin = beginShot},
    {.type = E::END_ICE_1, .sheet = {42, 53, 48}, .life = 4, .ticksPerFrame = 2,
     .paint = paintFrost, .begin = [](E& e) { e.vy = 4; }, .update = moveVertically},
    {.type = E::END_SMOKE_1, .sheet = {33, 62, 42}, .lowGraphicsSize = {40, 27}, .life = 10, .ticksPerFrame = 2,
     .paint = paintCentred, .begin = [](E& e) { e.vy = -2; }, .update = moveVertically},
    {.type = E::END_CRI, .sheet = {49, 70, 70}, .lowGraphicsSize = {50, 50}, .life = 6, .ticksPerFrame = 2,
     .paint = paintCritical, .begin = beginCritical},
    {.type = E::END_XUYEN_GIAP, .sheet = {48, 12, 11}, .ticksPerFrame = 2,
     .paint = paintPierce, .begin = createXuyenGiap, .update = fall},
    {.type = E::END_FOCUS_TOUCH, .paint = paintFocus, .begin = createFocustouch, .update = updateFocusTouch},
    {.type = E::END_UP_LV, .sheet = {9, 63, 21}, .life = 24,
     .paint = paintCentred, .begin = beginLevel, .update = updateLevel},
    {.type = E::END_LINE_IN, .paint = paintGatheringLines, .begin = beginGatheringLines, .update = endOneTickLate},
    {.type = E::END_CHAR_TELEPORT_REMOVE, .life = 15,
     .paint = paintTeleportLight, .begin = createCharTeleport, .update = updateLeaving},
    {.type = E::END_CHAR_TELEPORT_NEW, .life = 15,
     .paint = paintTeleportLight, .begin = createCharTeleportNew, .update = updateComing},
    {.type = E::END_THUY_QUAI_2, .sheet = {104, 30, 30}, .life = 6, .ticksPerFrame = 2, .paint = paintCentred},
    {.type = E::END_CHEF_3, .sheet = {89, 28, 44}, .life = 6, .ticksPerFrame = 2, .paint = paintCentred},
    {.type = E::END_CHEF_4, .sheet = {78, 22, 28}, .paint = paintCentred, .begin = beginFlame, .update = moveUntilOver},
    {.type = E::END_NAVIGATOR_4, .sheet = {82, 30, 30}, .life = 5, .paint = paintCentred, .begin = beginBolt},
    {.type = E::END_NAVIGATOR_8, .sheet = {98, 78, 70}, .lowGraphicsSize = {56, 50}, .life = 4, .paint = paintCentred},
    {.type = E::END_MON_LEAPER, .sheet = {168, 112, 69}, .lowGraphicsSize = {89, 55}, .life = 8, .ticksPerFrame = 2,
     .level = -1, .paint = paintStanding},
    {.type = E::END_CHEF_6, .sheet = {78, 22, 28}, .paint = paintFlames, .begin = create_Chef6, .update = scatter},
    {.type = E::END_GUNNER_11, .sheet = {113, 25, 25}, .life = 16, .ticksPerFrame = 2,
     .paint = paintBurst, .begin = createGunner11},
    {.type = E::END_MACE_2, .sheet = {118, 62, 64}, .lowGraphicsSize = {47, 48}, .life = 8, .ticksPerFrame = 2,
     .paint = paintStanding, .begin = addCrater},
    {.type = E::END_OPEN_BOX, .sheet = {121, 32, 32}, .ticksPerFrame = 2, .paint = paintCentred, .begin = beginSpedUp},
    {.type = E::END_SHIELDMAN_2, .sheet = {100, 15, 20}, .life = 10, .ticksPerFrame = 2,
     .paint = paintCentred, .begin = standOnTarget, .update = followTarget},
    {.type = E::END_WARLORD_2, .sheet = {107, 50, 54}, .lowGraphicsSize = {38, 41}, .life = 10, .ticksPerFrame = 2,
     .paint = paintCentred},
    {.type = E::END_WARLORD_3, .sheet = {138, 62, 64}, .lowGraphicsSize = {47, 48}, .life = 8, .ticksPerFrame = 2,
     .paint = paintStanding, .begin = addCrater},
    {.type = E::END_SPITTER_1, .sheet = {143, 38, 38}, .life = 4, .paint = paintCentred},
    {.type = E::END_NO_DAT, .level = -1, .paint = paintNo_Dat_New, .begin = beginCrater},
    {.type = E::END_STOMP_1, .sheet = {171, 153, 84}, .lowGraphicsSize = {100, 54}, .life = 8, .ticksPerFrame = 2,
     .level = -1, .paint = paintStanding},
    {.type = E::END_NO_DAT_NHO, .level = -1, .paint = paintNo_Dat_New, .begin = beginSmallCrater},
    {.type = E::END_MON_DANH_MANH, .sheet = {190, 30, 30}, .life = 6, .ticksPerFrame = 2, .paint = paintCentred},
    {.type = E::END_UPGRADE_THANH_CONG, .sheet = {51, 9, 9},
     .paint = paintSuccess, .begin = create_Upgrade_Thanh_Cong, .update = scatter},
    {.type = E::END_UPGRADE_THAT_BAI, .sheet = {85, 34, 34}, .lowGraphicsSize = {28, 28}, .ticksPerFrame = 2,
     .paint = paintCentred, .begin = beginSpedUp},
    {.type = E::END_TELEPORT, .sheet = {11, 40, 50}, .life = 4, .ticksPerFrame = 2, .paint = paintCentred},
    {.type = E::END_SWORDMAN_1, .sheet = {84, 64, 40}, .life = 6, .ticksPerFrame = 2, .paint = paintCentred},
    {.type = E::END_MACE_1, .sheet = {34, 62, 64}, .lowGraphicsSize = {45, 46}, .life = 6, .ticksPerFrame = 2,
     .paint = paintCentred},
    {.type = E::END_NAVIGATOR_2, .sheet = {26, 40, 20}, .life = 4, .ticksPerFrame = 2,
     .paint = paintCentred, .begin = beginGust},
    {.type = E::END_HP_MP, .sheet = {121, 32, 32}, .life = 4, .paint = paintSequence, .begin = beginHealth},
    {.type = E::END_MON_DIE, .sheet = {85, 34, 34}, .lowGraphicsSize = {28, 28}, .life = 4,
     .paint = paintSequence, .begin = beginDeath},
    {.type = E::END_EFFECT_SKILL_1, .sheet = {54, 5, 5},
     .paint = paintPoints, .begin = createEffectSkill1, .update = scatterAndFall},
    {.type = E::END_AGENT2_1, .sheet = {259, 30, 14}, .life = 4, .ticksPerFrame = 2,
     .paint = paintCentred, .begin = beginThrust, .update = slide},
    {.type = E::END_BIRD_1, .sheet = {144, 37, 55}, .life = 6, .ticksPerFrame = 3, .paint = paintCentred},
    {.type = E::END_SWORDMAN_S1_L5, .sheet = {320, 62, 44}, .life = 4, .ticksPerFrame = 2,
     .paint = paintCentred, .begin = beginSlash, .update = slideToStop},
    // This kind has no `paint`, as Effect_End::paint(g, x, y) draws it.
    {.type = E::END_LINE_IN_BIG, .level = -1, .begin = beginGatheringLines, .update = endOneTickLate},
    {.type = E::END_EF_VALENTINE_RUN, .life = 17,
     .paint = paintHearts, .begin = create_EE_Valentine, .update = updateHearts},
    {.type = E::END_FIREWORK, .life = 10, .paint = paintFirework, .begin = createEff_Firework},
    {.type = E::END_SWORDMAN_XOAY_NUOC, .sheet = {414, 8}, .life = 16, .level = -1,
     .paint = paintStanding},
    {.type = E::END_GONG_DAM, .sheet = {408, 4}, .life = 8, .ticksPerFrame = 2, .paint = paintCentred},
};
// clang-format on

}  // namespace

std::span<const EndKind> EndKind::ofAnybody() { return kinds; }

const EndKind* EndKind::find(int type) {
    // END_EVENT_CATCH has to be the highest number of a kind. A row with a greater one would be
    // written past the end of the array.
    constexpr int count = E::END_EVENT_CATCH + 1;
    static const auto byType = [] {
        // The braces fill the array with nullptr, so a number that no table lists yields nullptr.
        // The array is built once, at the first call, and points into the tables, which therefore
        // must live as long as the program.
        std::array<const EndKind*, count> all{};
        // If two tables list the same number, the later one in this order wins.
        for (const auto family : {ofAnybody(), ofHeroes(), ofBeasts(), ofEvents()})
            for (const auto& kind : family) all[size_t(kind.type)] = &kind;
        return all;
    }();
    // The range is tested before the cast, as a negative number would turn into a huge index.
    return type >= 0 && type < count ? byType[size_t(type)] : nullptr;
}
