// End effects for the results of hits, for marks that the server puts on somebody, for workshops and for feasts.
// Once an effect is `fRemove` ticks old, it ends as soon as its `update` function returns true.
#include <algorithm>

#include "character/MainSkill.h"
#include "effects/EndKit.h"
#include "effects/Line.h"
#include "effects/Point_Focus.h"
#include "game/Camera.h"
#include "items/Potion.h"
#include "items/TabInventory.h"
#include "platform/MainImage.h"
#include "platform/mImage.h"
#include "platform/MotherCanvas.h"
#include "platform/mSound.h"
#include "platform/Sound_Key.h"
#include "skills/Effect_Skill.h"
#include "skills/Plash.h"
#include "ui/MainScreen.h"
#include "ui/T.h"
#include "ui/TabScreen.h"
#include "world/Player.h"

using namespace endkit;

namespace {

// Makes the target cast the skill effect, but hit nobody.
void cast(E& e, int skillEffect) {
    constexpr int16_t noSkill = 9999;
    // Without a target there is no figure to cast, so callers need not test objTo first.
    if (!e.objTo) return;
    e.objTo->Action = MainObject::AC_FIRE;
    e.objTo->finishCast();
    e.objTo->plashNow =
        make<Plash>(make<MainSkill>(noSkill, int16_t(skillEffect)), e.objTo, Ref<mVector<Object_Effect_Skill>>());
}
// A missing target counts as one that does not look left, so callers fall back to their values for
// the right.
bool targetFacesLeft(const E& e) { return e.objTo && e.objTo->type_left_right == 0; }
// Whether the effect's time is over. timeRemove counts in units of `unit` milliseconds.
bool isOver(const E& e, int unit) { return (GameCanvas::timeNow - e.time) / unit >= e.timeRemove; }
// Puts the effect hOne above the target's feet. Update functions repeat this in each tick, so that
// the mark follows a target who walks. Without a target the last position stays.
void sitOnHead(E& e) {
    if (!e.objTo) return;
    e.x = e.objTo->x;
    e.y = e.objTo->y - e.objTo->hOne;
}

// -- Drained health and mana, and reflected blows --------------------------------------------------------------------

void addSparkles(E& e) {
    // The three sparkles start at random ages from 0 to 2, so that those born in the same tick
    // need not go out together.
    for (int i = 0; i < 3; i++) addNear(e, 3, 3)->f = CRes::random(3);
}
// Lets each sparkle fall 2 pixels, makes it one tick older, and drops it once its age exceeds
// `longest`. With longest = 3, a sparkle that starts at age 0 goes in its fourth call, and one
// that starts at 2 in its second.
void sinkSparkles(E& e, int longest) {
    dropPointsIf(e, [&](const Ref<Point>& p) {
        p->y += 2;
        return ++p->f > longest;
    });
}
// typeSub 1 takes sheets 53 and 54, any other value 51 and 52: the first for the spark, the second
// for its trail. The spark first leaps upward, to the side the effect faces, before it seeks the
// target.
void createHut_MP_HP(E& e) {
    const int sheet = e.typeSub == 1 ? 53 : 51;
    e.fraImgEff = strip(sheet, 9, 9);
    e.fraImgSubEff = strip(sheet + 1, 5, 5);
    e.vx = CRes::random(2, 7) * (facesLeft(e) ? -1 : 1);
    e.vy = -CRes::random(6, 10);
}
// The drained health or mana flies as a spark. Once it has arrived, isUpdateNormal is false, and its trail fades.
bool updateHutMP_HP(E& e) {
    // The flight has three phases: the leap in the ticks below 6, a halt until tick 10, and then
    // the steering towards objTo. The function returns false in every case, so age alone does not
    // end the effect; it ends through removeEff below.
    if (e.isUpdateNormal) {
        if (e.f % 2 == 0) addSparkles(e);
        if (e.f < 6) move(e);
        if (e.f == 5) e.vx = e.vy = 0;
        if (e.f == 10) {
            e.numNextFrame = 2;
            e.vMax = 10'000;
            e.fRemove = 60;
            e.setInfoHutMPHP();
        }
        if (e.f >= 10) e.updateAngleNormal(e.objTo, 0);
    } else if (isEmpty(e)) {
        // The place of arrival is read before the removal, so the closing effect does not depend
        // on what the removed effect still holds.
        const int x = e.x, y = e.y;
        e.removeEff();
        addEffect(e, E::END_HP_MP, 0, x, y);
    }
    // Runs before and after the arrival. The trail has to go on fading once the spark is gone,
    // because the branch above waits for an empty list.
    sinkSparkles(e, 5);
    return false;
}
// The trail is drawn first, so that the spark lies on top of it.
void paintDrain(E& e, mGraphics& g) {
    paintTrail(e, g, e.fraImgSubEff, e.numNextFrame);
    if (e.isUpdateNormal) paintCentred(e, g);
}

void createPhanDamage(E& e) {
    e.fraImgSub2Eff = stripWithLowGraphicsVersion(50, 48, 48, 32, 32);
    e.fraImgSubEff = strip(52, 5, 5);
    // x1000 and y1000 keep the place of the blow in whole pixels, because x and y fly away from
    // it. The flash in paintReflection stays there.
    e.x1000 = e.x;
    e.y1000 = e.y;
    beginStraightFlight(e, 14);
}
// The spark flies and leaves sparkles up to tick fRemove, where the impact is shown at (toX, toY).
// After that the effect lives on, without its spark, until the last sparkle has sunk. It returns
// false, so only removeEff ends it here.
bool updatePhanDamage(E& e) {
    if (e.f <= e.fRemove) {
        addSparkles(e);
        move(e);
    }
    // Tested for equality and not for "at least", so that the impact is shown once, although the
    // effect waits longer for its trail.
    if (e.f == e.fRemove) addEffect(e, E::END_CHEF_1, 0, e.toX, e.toY);
    if (e.f >= e.fRemove && isEmpty(e)) e.removeEff();
    sinkSparkles(e, 3);
    return false;
}
void paintReflection(E& e, mGraphics& g) {
    if (e.f <= 5)
        e.fraImgSub2Eff->drawFrame(looped(e.fraImgSub2Eff, frameIndex(e)), e.x1000, e.y1000, e.Dir, anchorCentre, g);
    if (e.f <= e.fRemove) paintCentred(e, g);
    paintTrail(e, g, e.fraImgSubEff, e.numNextFrame);
}

// -- Dying, coming back to life, getting up --------------------------------------------------------------------------

void createRevice(E& e) {
    e.fraImgSubEff = strip(121, 32, 32);
    e.timeBegin = GameCanvas::timeNow;
    e.timeEnd = 1000;
    addSwingingRings(e, 3);
}
void paintRevival(E& e, mGraphics& g) {
    if (!e.objTo) return;
    // The tick itself is the frame number, so the flash plays once, one frame per tick from 0 to
    // 5. The bound also keeps the index from running past those frames, while the rings go on.
    if (e.f <= 5) e.fraImgSubEff->drawFrame(e.f, e.objTo->x, yMiddle(*e.objTo), e.Dir, anchorCentre, g);
    paintSwingingRings(e, g);
}

// Throws up four puffs of dust, two to each side. Even indexes go left and odd ones right, at
// speed 1 or 3. fRe is the age from which a puff starts to dissolve.
void createGet_Up(E& e) {
    for (int i = 0; i < 4; i++) {
        const auto p = addNear(e, 9, 4);
        const int speed = CRes::random(2) == 0 ? 1 : 3;
        p->vx = i % 2 == 0 ? -speed : speed;
        p->vy = CRes::random_Am_0(3) - 1;
        p->frame = CRes::random(2);
        p->fRe = CRes::random(6, 10);
    }
}
bool updateGettingUp(E& e) {
    // A puff keeps its first picture until shortly after fRe, and then dissolves in steps of two
    // ticks. With fRe = 7 it turns to picture 2 at age 9, to picture 3 at age 11, and is dropped
    // at age 13.
    dropPointsIf(e, [](const Ref<Point>& p) {
        p->update();
        if (p->f == p->fRe + 2) p->frame = 2;
        if (p->f == p->fRe + 4) p->frame = 3;
        return p->f >= p->fRe + 6;
    });
    // Even the shortest puff (fRe = 6) lives 12 ticks, longer than the life of 10 in the table. So
    // it is the last puff that decides when the effect ends.
    return isEmpty(e);
}
void paintGettingUp(E& e, mGraphics& g) {
    eachPoint(e, [&](const Ref<Point>& p) { e.fraImgEff->drawFrame(p->frame, p->x, p->y, p->dis, anchorCentre, g); });
}
void beginPuffAtDeath(E& e) { e.fraImgSubEff = stripWithLowGraphicsVersion(85, 34, 34, 28, 28); }
void paintPuffAtDeath(E& e, mGraphics& g) {
    // The second sheet starts three frames into its animation. The first sheet lies on top of it
    // up to tick 3, and then leaves the second one alone.
    e.fraImgSubEff->drawFrame(looped(e.fraImgSubEff, frameIndex(e) + 3), e.x, e.y, e.Dir, anchorFoot, g);
    if (e.f <= 3) paintStanding(e, g);
}

// A figure vanishes at (toX, toY), and appears again at (x, y).
void beginJump(E& e) {
    // The figure is hidden while the cloud plays. One that is dying stays visible, and updateJump
    // does not move it either.
    if (e.objTo && e.objTo->Action != MainObject::AC_DIE) e.objTo->isTanHinh = true;
}
bool updateJump(E& e) {
    if (!e.objTo) return true;
    // Tick 3 is the moment when paintJump changes from the old place to the new one. The walking
    // goal toX and toY is set along with the position, or the figure would have a goal left over
    // from the old place.
    if (e.f == 3 && e.objTo->Action != MainObject::AC_DIE) {
        e.objTo->x = e.objTo->toX = e.x;
        e.objTo->y = e.objTo->toY = e.y;
        // The server may have sent the hero to an exit or into a wall. This lets him stay there.
        if (e.objTo == GameScreen::player) GameScreen::player->moves.notePlace();
    }
    // The figure is shown again in the tick in which the effect may end, since true is returned
    // right after. Any new way out of this function must also clear isTanHinh, or the figure stays
    // hidden.
    if (e.f >= e.fRemove) e.objTo->isTanHinh = false;
    return true;
}
void paintJump(E& e, mGraphics& g) {
    // The cloud plays forward at the old place and backward at the new one: ticks 0, 1 and 2 draw
    // frames 0, 1 and 2, and then ticks 3 and 4 draw frames 2 and 1.
    if (e.f < 3)
        e.fraImgEff->drawFrame(e.f, e.toX, e.toY, e.Dir, anchorFoot, g);
    else
        e.fraImgEff->drawFrame(5 - e.f, e.x, e.y, e.Dir, anchorFoot, g);
}

// -- Lines that fly in for a given time ------------------------------------------------------------------------------

// In END_BUFF sparkles take the place of most lines.
bool hasSparkles(const E& e) { return e.typeEffect == E::END_BUFF; }
// Fills VecEff with one burst of lines. The length of each burst is drawn anew, so that repeated
// bursts do not follow a regular beat.
void burst(E& e) {
    e.fRemove = CRes::random(4, 6);
    e.create_Star_Line_In(e.vMax, e.xline, e.yline, hasSparkles(e) ? E::mostlyAsSparkles : E::asLines, e.maxsize);
}
void beginBursts(E& e) {
    e.indexColorStar = e.typeSub;
    // The lines are kept in thousandths of a pixel, which is why paintBursts divides by 1000. This
    // centre and the sizes below must be set before the call of burst.
    e.x1000 = 1000 * e.x;
    e.y1000 = 1000 * e.y;
    e.xline = 10;
    e.yline = hasSparkles(e) ? 20 : 15;
    e.vMax = 5;
    e.maxsize = 4;
    burst(e);
    // Only END_BUFF needs the sparkle sheets. In the other kind that starts here all the lines are
    // drawn as lines.
    if (!hasSparkles(e)) return;
    e.fraImgEff = strip(51, 9, 9);
    e.fraImgSubEff = strip(52, 5, 5);
}
// Repeats short bursts until timeRemove milliseconds have passed. The clock is read only between
// two bursts, so a burst that has begun is played to its end, and the effect may last a little
// longer than asked.
bool updateLineBuff(E& e) {
    for (int i = 0; i < e.VecEff->size(); i++)
        if (const auto line = as<Line>(e.VecEff->elementAt(i))) line->update();
    if (e.f < e.fRemove) return false;
    e.VecEff->removeAllElements();
    if (GameCanvas::timeNow - e.time >= e.timeRemove) return true;
    // The age goes back to 0 for each burst, because fRemove is the length of one burst here and
    // not of the whole effect.
    e.f = 0;
    burst(e);
    return false;
}
// In END_BUFF the lines have random types: 0 to 3 are large sparkles, 4 to 7 small ones, and 8 and 9 lines.
void paintBursts(E& e, mGraphics& g) {
    for (int i = 0; i < e.VecEff->size(); i++) {
        const auto line = as<Line>(e.VecEff->elementAt(i));
        if (!line) continue;
        if (line->type > 7) {
            e.paintLine(g, i, 0, 0);
            continue;
        }
        const auto& sheet = line->type < 4 ? e.fraImgEff : e.fraImgSubEff;
        sheet->drawFrame(looped(sheet, line->f), line->x0 / 1000, line->y0 / 1000, 0, anchorCentre, g);
    }
}

// -- In the workshops ------------------------------------------------------------------------------------------------

void beginLine(E& e) {
    // Each end moves 2 pixels per tick, so half the width of the side is the number of ticks to
    // the middle, plus one. A side that is 20 pixels wide gets 20 / 2 + 1 = 11 ticks.
    e.vMax = 2;
    e.fRemove = CRes::abs(e.toX - e.x) / 2 + 1;
}
// The line is a side of a square that stands on one corner. Both ends move towards the middle of the square.
// `typeSub` (0 to 3) says which side it is. The last row of `ways` is not used.
bool updateLine(E& e) {
    constexpr int ways[][4] = {{0, 1, -1, 0}, {-1, 0, 0, -1}, {0, -1, 1, 0}, {1, 0, 0, 1}, {0, 1, 1, 0}};
    // A typeSub outside the table leaves the line where it is. Returning true still lets it end at
    // its normal age.
    if (e.typeSub < 0 || e.typeSub > 4) return true;
    // Each row holds the steps for x, y, toX and toY. For typeSub 0, a side from (0, -20) to (20,
    // 0) has its start move down and its end move left, and after 10 ticks both are at (0, 0).
    const auto& way = ways[e.typeSub];
    e.x += way[0] * e.vMax;
    e.y += way[1] * e.vMax;
    e.toX += way[2] * e.vMax;
    e.toY += way[3] * e.vMax;
    return true;
}
void paintLine(E& e, mGraphics& g) {
    g.setColor(e.typeEffect == E::END_UPGRADE_1 ? 0x000000 : 0xFFFFFF);
    g.drawLine(e.x, e.y, e.toX, e.toY);
}

void beginStone(E& e) {
    e.fraImgSubEff = strip(51, 9, 9);
    e.fraImgSub2Eff = strip(52, 5, 5);
    beginStraightFlight(e, e.typeEffect == E::END_UPGRADE_3 ? 5 : 8);
}
constexpr int ticksToWait = 10;  // a stone waits before it flies, and then flies for fRemove ticks
bool updateStone(E& e) {
    // With fRemove = 20 the stone rests up to tick 10, moves in ticks 11 to 30, and may end from
    // tick 30 on.
    if (e.f > ticksToWait) move(e);
    // typeSub 1 leaves no trail at all, typeSub 0 adds one sparkle per tick, and other values add
    // a random number. No more are added once the stone has arrived, so that the list can run
    // empty.
    if (e.typeSub != 1 && e.f < e.fRemove + ticksToWait)
        for (int i = e.typeSub == 0 ? 1 : CRes::random(1, 4); i > 0; i--) {
            const auto p = addNear(e, 3, 3);
            p->frame = CRes::random(3);
            p->vy = CRes::random(3) - 1;
            p->vx = CRes::random_Am_0(2);
            p->fRe = 8 + CRes::random(4);
        }
    dropPointsIf(e, [](const Ref<Point>& p) {
        p->update();
        // The fall gets faster by one pixel per tick, so the sparkles drop in a curve behind the
        // stone.
        p->vy++;
        return p->f >= p->fRe;
    });
    // The stone's waiting time has to be added, because fRemove covers the flight alone. Returning
    // true at fRemove would cut off the last ten ticks of the way.
    return e.f >= e.fRemove + ticksToWait && isEmpty(e);
}
void paintStone(E& e, mGraphics& g) {
    eachPoint(e, [&](const Ref<Point>& p) {
        // `frame` was drawn from 0 to 2 and serves as a choice of sheet here: 0 is a large
        // sparkle, and 1 and 2 are small ones, so about two in three are small.
        const auto& sheet = p->frame != 0 ? e.fraImgSub2Eff : e.fraImgSubEff;
        sheet->drawFrame(looped(sheet, p->f), p->x, p->y, 0, anchorCentre, g);
    });
    // The stone vanishes when it arrives, or earlier if animations are sped up.
    if (e.f < e.fRemove + spedUp(ticksToWait)) e.fraImgEff->drawFrame(e.f / 2 % 2, e.x, e.y, 0, anchorCentre, g);
}

void beginWord(E& e) {
    // The sheet is loaded on first use and then kept in AvMain, so that later words share it.
    // typeSub picks the word's frame.
    if (!AvMain::fraLevelUp)
        AvMain::fraLevelUp = make<FrameImage>(mImage::createImage("/interface/levelup.png"), 115, 35);
    e.fraImgEff = AvMain::fraLevelUp;
    e.frame = e.typeSub;
    e.vy = e.typeSub % 2 != 0 ? -2 : -3;
}
// Shows whether the player has won (typeSub 0) or lost (1) at dice.
void beginDiceResult(E& e) {
    // Any other typeSub leaves fraImgEff unset. paintWord tests for that and draws nothing.
    if (e.typeSub == 0 || e.typeSub == 1)
        e.fraImgEff = make<FrameImage>(
            mImage::createImage(e.typeSub == 0 ? "/interface/pvp3_e.png" : "/interface/pvp4_e.png"), 1);
    e.vy = e.typeSub % 2 != 0 ? -2 : -3;
}
void paintWord(E& e, mGraphics& g) {
    // Leaving out ticks 1, 3 and 5 makes the word flicker as it appears. From tick 6 on it is
    // steady.
    if (e.fraImgEff && e.f != 1 && e.f != 3 && e.f != 5) e.fraImgEff->drawFrame(e.frame, e.x, e.y, 0, anchorCentre, g);
}

// Places a point on a circle. Five such points turn, and come closer to the middle of the circle.
void placeOnCircle(E& e, const Ref<Point>& p) {
    // `dis` is the angle in degrees and vMax the radius in pixels. The sine and cosine are scaled
    // by 1000, hence the division: at 270 degrees with radius 40 the sine is -1000, and the point
    // lies 40 pixels above the centre.
    const int angle = CRes::fixangle(p->dis);
    p->x = e.x + CRes::getcos(angle) * e.vMax / 1000;
    p->y = e.y + CRes::getsin(angle) * e.vMax / 1000;
}
void create_upgrade6(E& e) {
    e.colorpaint = {0xEA1350, 0xDC8E3B, 0xF8F125, 0x3AF327, 0x27ADF3, 0x147051, 0xC921BF};
    // The radius must be set before the loop, as placeOnCircle reads it. It is chosen to fit the
    // life of 20 ticks: updateCircle takes 2 away per tick, so it reaches 0 just when the effect
    // ends.
    e.vMax = 40;
    for (int i = 0; i < 5; i++) {
        const auto p = add(e, 0, 0);
        // Five steps of 72 degrees fill the circle, and 270 puts the first point at the top. The
        // angles may pass 360, because placeOnCircle normalises them before use.
        p->dis = 270 + 72 * i;
        placeOnCircle(e, p);
    }
    if (e.typeEffect == E::END_UPGRADE_7) e.fraImgEff = grid(220, 9, 9, 4);
}
bool updateCircle(E& e) {
    eachPoint(e, [&](const Ref<Point>& p) {
        // The point is placed with the present angle and radius first, and both change afterwards.
        // The turn of 30 degrees per tick therefore shows in the next tick.
        placeOnCircle(e, p);
        p->dis += 30;
    });
    e.vMax -= 2;
    return true;
}
void paintCircle(E& e, mGraphics& g) {
    if (e.typeEffect == E::END_UPGRADE_7)
        return eachPoint(e, [&](const Ref<Point>& p) {
            e.fraImgEff->drawFrameNew(looped(e.fraImgEff, e.f) + p->f % 9, p->x, p->y, 0, anchorCentre, g);
        });
    // The colour changes with each tick and starts again after the last one.
    g.setColor(e.colorpaint[e.f % e.colorpaint.size()]);
    const int count = e.VecEff->size();
    for (int i = 0; i < count; i++) {
        // The remainder joins the last point to the first, which closes the pentagon.
        const auto from = as<Point>(e.VecEff->elementAt(i)), to = as<Point>(e.VecEff->elementAt((i + 1) % count));
        g.drawLine(from->x, from->y, to->x, to->y);
    }
}

// -- Health and damage, shown on a figure or beside the bars of a giant ----------------------------------------------

void addCross(E& e, int wide) {
    // A cross has no frame of its own: its age p->f is the frame that is painted. It lives fRe
    // ticks while it rises.
    const auto p = addNear(e, wide, 9);
    p->fRe = CRes::random(8, 11);
    p->vy = -CRes::random(5, 7);
}
void createCub(E& e) {
    // From here on, x and y count from the target.
    if (e.objTo) {
        // The centre is made relative before the crosses are added around it, so they become
        // relative too. paintCrosses adds the target's position again, and so they follow a target
        // that moves.
        e.x -= e.objTo->x;
        e.y -= e.objTo->y;
    }
    for (int i = 0; i < 4; i++) addCross(e, 19);
}
// Here x is a position on the screen and not in the world. On a screen 240 wide, typeSub 0 gives
// 60 and any other value 220. The painters add xCam, so that the effect keeps its place when the
// camera moves sideways.
void placeAtBar(E& e) {
    e.y = 40;
    e.x = e.typeSub == 0 ? MotherCanvas::w / 2 - 60 : MotherCanvas::w / 2 + 100;
}
void createGladeHpBoss(E& e) {
    placeAtBar(e);
    for (int i = 0; i < 6; i++) addCross(e, 29);
}
// Adds more crosses at ticks 3 and 6, so that they rise in waves. The last wave outlives the 12
// ticks of life in the table, so the effect ends when the last cross is gone.
bool updateCrosses(E& e) {
    if (e.f == 3 || e.f == 6)
        for (int i = CRes::random(4, 7); i > 0; i--) addCross(e, 19);
    dropPointsIf(e, [](const Ref<Point>& p) {
        p->update();
        return p->f > p->fRe;
    });
    return isEmpty(e);
}
void paintCrosses(E& e, mGraphics& g) {
    if (e.objTo)
        eachPoint(e, [&](const Ref<Point>& p) {
            e.fraImgEff->drawFrame(p->f, p->x + e.objTo->x, p->y + e.objTo->y, 0, anchorCentre, g);
        });
}
void paintBarCrosses(E& e, mGraphics& g) {
    eachPoint(e, [&](const Ref<Point>& p) {
        e.fraImgEff->drawFrame(p->f, p->x + MainScreen::cameraMain->xCam, p->y, 0, anchorCentre, g);
    });
}
void createGladeDamBoss(E& e) {
    placeAtBar(e);
    e.fRemove = CRes::random(16, 22);
    for (int i = 0, n = CRes::random(5, 9); i < n; i++) {
        const auto p = addNear(e, 4, 6);
        // Reads the number of frames from the sheet named in the table, so that sheet must be
        // loaded before this function is called.
        p->frame = CRes::random(e.fraImgEff->nFrame);
        p->vy = -CRes::random(6, 9);
        // Even chips fly left and odd ones right, so that the two sides get about equal numbers.
        p->vx = CRes::random(1, 4) * (i % 2 == 0 ? -1 : 1);
    }
}
void paintBarChips(E& e, mGraphics& g) {
    eachPoint(e, [&](const Ref<Point>& p) {
        e.fraImgEff->drawFrame(p->frame, p->x + MainScreen::cameraMain->xCam, p->y, 0, anchorCentre, g);
    });
}

// -- Marks that the server puts on somebody --------------------------------------------------------------------------

void beginRisingLights(E& e) {
    e.fraImgEff = grid(307, 4, 5, 6);
    // Half as many lights are used where graphics are to be kept low.
    e.maxsize = GameCanvas::isLowGraOrWP_PvP() ? 10 : 20;
}
void addRisingLights(E& e, int count) {
    for (int i = 0; i < count; i++) {
        // The position counts from the target's feet: the light starts between 10 pixels below
        // them and 29 above. paintRisingLights adds the target's position.
        const int x = CRes::random_Am_0(15), y = 10 - CRes::random(40);
        const auto p = add(e, x, y, 0, -4);
        p->dis = 1 + CRes::random(3);
        p->frame = CRes::random(12);
    }
}
void createTOWER_Tru_Tren(E& e) {
    beginRisingLights(e);
    addRisingLights(e, e.maxsize);
}
// Ends a mark when its seconds are over, or when nobody carries it.
bool endAfterSeconds(E& e) {
    // The division in isOver drops the rest, so with timeRemove = 3 the mark is still there after
    // 2999 milliseconds and goes at 3000. False is returned so that the effect's age in ticks has
    // no say.
    if (!e.objTo || isOver(e, 1000)) e.removeEff();
    return false;
}
bool updateRisingLights(E& e) {
    // Lights rise 4 pixels per tick and go once they are more than 59 above the feet. One that
    // starts at 10 is dropped after 18 ticks, and one that starts at -29 after 8.
    dropPointsIf(e, [](const Ref<Point>& p) {
        p->x += p->vx;
        p->y += p->vy;
        return p->y < -59;
    });
    // Five new lights in every tenth tick replace those that have left at the top, so the column
    // does not run dry while the mark lasts.
    if (e.f % 10 == 0) addRisingLights(e, 5);
    return endAfterSeconds(e);
}
void paintRisingLights(E& e, mGraphics& g) {
    if (e.objTo)
        eachPoint(e, [&](const Ref<Point>& p) {
            e.fraImgEff->drawFrameNew(p->frame, p->x + e.objTo->x, p->y + e.objTo->y, 0, anchorFoot, g);
        });
}
void beginCircleAtFeet(E& e) { e.fraImgEff = grid(306, 38, 22, 3); }
void paintCircleAtFeet(E& e, mGraphics& g) {
    // The lower bound of 1 prevents a remainder by zero if the sheet reports no frames.
    const int rows = std::max(e.fraImgEff->maxNumFrame, 1);
    if (e.objTo) e.fraImgEff->drawFrameNew(e.f / 2 % rows + 3, e.objTo->x, e.objTo->y + 4, 0, anchorFoot, g);
}

void beginPowerSign(E& e) {
    // There are twelve signs, on sheets 338 to 349. For any other number no sheet is loaded, which
    // is why paintPowerSign tests fraImgEff.
    if (e.typeSub < 0 || e.typeSub > 11) {
        e.isStop = true;
        return;
    }
    e.fraImgEff = stripOfFrames(338 + e.typeSub, 1);
    e.vy = CRes::random_Am_0(3) - 9;
}
bool updatePowerSign(E& e) {
    e.y += e.vy;
    // The sign rises ever more slowly and then stands still. A start at -9 lifts it 9 + 8 + ... +
    // 1 = 45 pixels in all.
    if (e.vy < 0) e.vy++;
    return true;
}
void paintPowerSign(E& e, mGraphics& g) {
    if (e.fraImgEff) paintCentred(e, g);
}

void beginServerStun(E& e) {
    e.fraImgEff = grid(327, 38, 198, 1);
    if (e.objTo) e.y = e.objTo->y;
}
void paintServerStun(E& e, mGraphics& g) {
    e.fraImgEff->drawFrameNew(looped(e.fraImgEff, frameIndex(e)), e.x, e.y, e.Dir, anchorFoot, g);
}
bool updateWeary(E& e) {
    // The position is refreshed before the end is tested, so the mark keeps to the head up to its
    // last tick.
    sitOnHead(e);
    return endAfterSeconds(e);
}
void beginClanPower(E& e) {
    e.fraImgEff = grid(87, 35, 35, 5);
    if (e.objTo) e.y = yMiddle(*e.objTo);
}
void paintClanPower(E& e, mGraphics& g) {
    const int rows = std::max(e.fraImgEff->maxNumFrame, 1);
    // typeSub picks one run of `rows` frames, and the animation loops inside it. With 4 rows,
    // typeSub 2 plays frames 8 to 11.
    e.fraImgEff->drawFrameNew(frameIndex(e) % rows + e.typeSub * rows, e.x, e.y, e.Dir, anchorCentre, g);
}
void beginImmune(E& e) {
    // One round takes 14 ticks: 2 without a picture, 4 with frame 0 and 8 with frame 1. The list
    // has one entry per tick, so its length sets the rhythm.
    e.mPlayFrame = {-1, -1, 0, 0, 0, 0, 1, 1, 1, 1, 1, 1, 1, 1};  // -1: nothing is drawn
    if (e.objTo) e.y = e.objTo->y + 4;
}
void paintImmune(E& e, mGraphics& g) {
    if (e.f >= 0) e.fraImgEff->drawFrame(e.mPlayFrame[e.f % e.mPlayFrame.size()], e.x, e.y, e.Dir, anchorFoot, g);
}
void beginDeathDefied(E& e) {
    e.vy = -6;
    sitOnHead(e);
}
bool updateDeathDefied(E& e) {
    // Here timeRemove counts tenths of a second, unlike in the marks that use endAfterSeconds: 30
    // means 3 seconds.
    if (!e.objTo || isOver(e, 100)) e.removeEff();
    sitOnHead(e);
    // The rise is kept in y1000, apart from y, because sitOnHead overwrites y in each tick. From
    // -6 the speed fades to 0, which lifts the words 6 + 5 + 4 + 3 + 2 + 1 = 21 pixels above the
    // head.
    e.y1000 += e.vy;
    if (e.vy < 0) e.vy++;
    return false;
}
// The sheet has one frame for each language.
void paintDeathDefied(E& e, mGraphics& g) {
    e.fraImgEff->drawFrame(GameCanvas::language, e.x, e.y + e.y1000, e.Dir, anchorFoot, g);
}

// A hero who wears a certain full set of equipment leaves burning footprints.
void beginBurningFootprint(E& e) {
    e.fraImgEff = grid(382, 58, 80, 3);
    e.vx = CRes::random(3) * (facesLeft(e) ? -1 : 1);
    // Moves the print up by 0 to 18 pixels, depending on the game tick, so that prints left one
    // after the other do not lie in a straight row.
    e.y -= GameCanvas::gameTick % 10 * 2;
    // Starting at a random age from 0 to 3 keeps neighbouring flames out of step. It also shortens
    // the life of the print by as many ticks.
    e.f = CRes::random(4);
}
void paintBurningFootprint(E& e, mGraphics& g) {
    // Up to age 9 the fire loops through frames 0 to 2, two ticks each. Then it dies down once:
    // ages 10 and 11 show frame 3, 12 and 13 frame 4, and 14 frame 5.
    e.fraImgEff->drawFrameNew(e.f <= 9 ? e.f / 2 % 3 : (e.f - 10) / 2 + 3, e.x, e.y, e.Dir, anchorFoot, g);
}

// The ring lasts as long as the figure wears the outfit to which the ring belongs.
bool updateDarkRing(E& e) {
    if (GameCanvas::gameTick % 2 == 0) e.CFrame = (e.CFrame + 1) % 4;
    // The outfit is compared in each tick, so the ring goes as soon as the figure changes clothes.
    // The age plays no part, since false is returned.
    if (!e.objMainEff || e.objMainEff->typeEfffashion != MainObject::EFASHION_DARK_RING) e.removeEff();
    return false;
}
// Plays arrFrame once. The counter goes up before it is used, so with 4 entries the fifth call
// removes the effect. With an empty list the first call does so, and the test below then keeps
// arrFrame from being read.
bool updateDarkRing2(E& e) {
    const int length = e.arrFrame.size();
    if (++e.tframe > length) {
        e.tframe = 0;
        e.removeEff();
    }
    if (e.tframe < length - 1) e.CFrame = e.arrFrame[e.tframe];
    return false;
}

// -- Throws ----------------------------------------------------------------------------------------------------------
// END_CATCH_BEGIN throws a trap at an animal. The last digit of typeSub is the trap's picture. If typeSub is 10 or
// more, the animal gets away. END_EVENT_CATCH throws the potion idPotion at somebody.

constexpr int firstBomb = 21;  // a trap explodes if its typeSub is this or more
constexpr int throwing = 33;   // the posture of a figure that throws

void create_Catch_Begin(E& e) {
    // Both figures are needed: one is put into the throwing posture and the other is the aim.
    if (!e.objMainEff || !e.objTo) return e.removeEff();
    auto& owner = *e.objMainEff;
    const bool isLeft = e.objTo->x < owner.x;
    e.vMax = 8;
    e.y = yMiddle(owner) + 6;
    e.frame = e.typeSub % 10;
    owner.frame = throwing;
    owner.Dir = isLeft ? MainObject::DIR_LEFT : MainObject::DIR_RIGHT;
    e.Dir = int8_t(owner.Dir);
    e.x += isLeft ? -10 : 10;
    e.create_Speed(e.objTo->x - e.x, e.objTo->y - e.y - 10, {});
    // How high the throw is in each tick: it rises, and falls again.
    e.mposy = Array<int>(e.fRemove);
    e.mposy[0] = 3;
    for (int i = 1; i < e.fRemove; i++)
        e.mposy[i] = i <= e.fRemove / 2 ? e.mposy[i - 1] + 3 : std::max(e.mposy[i - 1] - 3, 0);
}
void flyThrow(E& e) {
    // The posture and direction are set again in the first ticks, so that the thrower holds them
    // even if his own movements change them in between.
    if (e.f <= 3 && e.objMainEff) {
        e.objMainEff->frame = throwing;
        e.objMainEff->type_left_right = e.Dir;
    }
    move(e);
}
bool updateItemThrow(E& e) {
    flyThrow(e);
    return true;
}
bool updateThrow(E& e) {
    flyThrow(e);
    if (e.f < e.fRemove) return false;
    // typeSub carries three facts. 3 is trap 3 with the animal caught, and 13 the same trap with
    // the animal escaped. 24 is trap 4 as a bomb, which goes to END_CATCH_FAIL although trap 4
    // otherwise leads to a mere bark or growl.
    const int trap = e.typeSub % 10;
    const bool isCaught = e.typeSub < 10;
    // Some traps have no animation for the catch. The animal only barks when it is caught, or growls when it escapes.
    const bool onlyBarks = trap == 4 || trap == 5 || trap == 6 || trap == 8 || trap == 9;
    if (onlyBarks && e.typeSub < firstBomb) {
        if (e.objTo) e.objTo->addChat(isCaught ? T::gaugau : T::gru, true);
    } else {
        // typeSub is passed on whole and not as `trap`, because the next effect takes the picture
        // and the explosion from it.
        GameScreen::addEffectEnd(isCaught ? E::END_CATCH_OK : E::END_CATCH_FAIL, e.typeSub, e.x, e.y, 0, e.objTo);
    }
    return true;
}
// The bounds matter: the effect may still be painted at tick fRemove, one past the last height,
// and mposy is empty if the throw was never set up. In both cases the height is 0.
int heightOfThrow(const E& e) { return e.f >= 0 && e.f < e.mposy.size() ? e.mposy[e.f] : 0; }
// Draws a thrown potion from its template, as the player's own bag may not hold one. Only the first frame is shown.
void paintItemThrow(E& e, mGraphics& g) {
    const auto potion = Potion::getTemplatePotion(e.idPotion);
    const auto picture = potion->isUpdateTem ? potion->getImage() : nullptr;
    if (!picture || !picture->img || e.f < 0) return;
    const int w = picture->img->w, h = picture->img->h;
    // A picture at least twice as high as wide is taken as frames above each other, and its top
    // square is drawn: of 16 by 48 the upper 16 by 16. A picture of 16 by 24 is drawn whole.
    g.drawRegion(picture->img, 0, 0, w, h >= 2 * w ? w : h, 0, float(e.x), float(e.y - heightOfThrow(e)), anchorCentre);
}
void paintThrow(E& e, mGraphics& g) {
    if (!e.fraImgEff || e.f < 0) return;
    const int trap = e.typeSub % 10, up = heightOfThrow(e);
    // Each trap has two frames side by side, so trap 5 owns 10 and 11. Traps 0 to 3 and 7 fly with
    // the first one, and the others change frames every 3 ticks.
    const bool isStill = trap < 4 || trap == 7;
    e.fraImgEff->drawFrameNew(e.frame * 2 + (isStill ? 0 : e.f / 3 % 2), e.x, e.y - up, 0, anchorCentre, g);
}

// Lets a trap bounce off the animal at which it was thrown. From now on x and y are in hundredths of a pixel.
void create_Catch_Ok(E& e) {
    const bool isCaught = e.typeEffect == E::END_CATCH_OK;
    if (isCaught) {
        e.fraImgSubEff = strip(192, 25, 25);
        e.fraImgSub2Eff = strip(303, 49, 25);
    } else {
        e.fRemove = CRes::random(10, 16);
    }
    e.x *= 100;
    e.y *= 100;
    // In hundredths, a caught trap drifts about 1 to 3 pixels per tick and starts upward at 6 to
    // 7. vMax is the pull downward, half a pixel per tick for each tick.
    e.vx = isCaught ? CRes::random_Am(100, 300) : CRes::random_Am(200, 500);
    e.vy = isCaught ? -CRes::random(600, 700) : -CRes::random(400, 600);
    e.vMax = 50;
    e.frame = e.typeSub % 10;
}
bool updateMissed(E& e) {
    move(e);
    e.vy += e.vMax;
    // The closing puff or explosion starts in the same tick in which true ends this effect, so it
    // is shown once. Positions are turned back into whole pixels for it.
    if (e.f >= e.fRemove)
        addEffect(e, e.typeSub < firstBomb ? E::END_MON_DIE : E::END_GUNNER_2, 0, e.x / 100, e.y / 100);
    return true;
}
void paintMissed(E& e, mGraphics& g) {
    e.fraImgEff->drawFrame(e.frame * 2, e.x / 100, e.y / 100, e.Dir, anchorCentre, g);
}
// The trap hops up and shakes. Then the animal (objMainEff) turns into an orb, which flies into the trap.
enum CatchStep { BOUNCING, SHAKING, CATCHING, RESTING };
bool updateCaught(E& e) {
    // The entries of VecEff are in whole pixels, while e.x and e.y stay in hundredths. An entry
    // that has arrived is dropped before the steps are tested, so the orb's arrival counts in the
    // same tick.
    e.VecEff->removeIf([](const Ref<Object>& entry) {
        const auto p = as<Point_Focus>(entry);
        p->update_Vx_Vy();
        return p->f >= p->fRe;
    });
    const int x = e.x / 100, y = e.y / 100;
    // The steps are tested from last to first, so that one call moves on by one step at most.
    // CATCHING ends when the orb has left the list.
    if (e.step == CATCHING && isEmpty(e)) {
        e.step = RESTING;
        const auto p = make<Point_Focus>(x, y);
        p->fRe = 8;
        // Frame 1 tells paintCaught to use the third sheet. This sign pops up for 8 ticks, while
        // the orb keeps frame 0.
        p->frame = 1;
        p->vy = -4;
        e.VecEff->addElement(p);
        addEffect(e, E::END_PARTICAL_VL, 7, x - 4, y);
        addEffect(e, E::END_PARTICAL_VL, 7, x + 4, y);
    }
    // The counter is compared before it goes up, so the trap shakes for eight calls before the orb
    // sets off.
    if (e.step == SHAKING && e.tframe++ == 7) {
        e.step = CATCHING;
        if (e.objMainEff) {
            e.x1000 = e.objMainEff->x;
            e.y1000 = e.objMainEff->y - 15;
            // The animal is taken away in the tick in which the orb starts from its place, so that
            // the orb seems to be the animal.
            e.objMainEff->isDie = true;
        }
        e.VecEff->addElement(e.create_Speed(x - e.x1000, y - e.y1000, make<Point_Focus>(), e.x1000, e.y1000, x, y));
    }
    if (e.step == BOUNCING) {
        move(e);
        e.vy += e.vMax;
        // The hop ends at its highest point, where the speed turns downward. From -600 with a pull
        // of 50 this takes 12 ticks, and from -700 it takes 14.
        if (e.vy >= 0) {
            e.step = SHAKING;
            e.vx = e.vy = 0;
            // vMax was the pull downward until now. It gets a new value here for the orb's flight,
            // which create_Speed sets up in the next step.
            e.vMax = 6;
            GameScreen::addEffectEnd(E::END_BUFF, 0, e.x / 100, e.y / 100, 500, e.Dir, e.objMainEff);
        }
    }
    // Nothing here holds the effect back, so it ends at the age given in the table, whichever step
    // has been reached.
    return true;
}
void paintCaught(E& e, mGraphics& g) {
    // The second frame of the trap's pair is shown while it shakes and while the orb is on its
    // way.
    const bool isShaken = e.step != BOUNCING && e.step != RESTING;
    e.fraImgEff->drawFrame(e.frame * 2 + (isShaken ? 1 : 0), e.x / 100, e.y / 100, e.Dir, anchorCentre, g);
    for (int i = 0; i < e.VecEff->size(); i++) {
        const auto p = as<Point_Focus>(e.VecEff->elementAt(i));
        if (p->frame == 0)
            e.fraImgSubEff->drawFrame(looped(e.fraImgSubEff, p->f / 2), p->x, p->y, e.Dir, anchorCentre, g);
        else
            e.fraImgSub2Eff->drawFrame(0, p->x, p->y, e.Dir, anchorCentre, g);
    }
}

// -- Feasts: lanterns, fireworks, hearts and a goal ------------------------------------------------------------------

// Adds sparks over the whole width of the screen. A spark that leaves the screen on one side comes back on the other.
void rain(E& e, int y) {
    // The screen is cut into columns of 10 pixels, and about one in four gets a spark. A width of
    // 240 gives 23 columns, so roughly six sparks per call.
    const int width = MotherCanvas::w, left = MainScreen::cameraMain->xCam;
    for (int i = 0; i < width / 10 - 1; i++) {
        if (CRes::random(4) != 0) continue;
        const int x = left + 5 + 10 * i + CRes::random(3);
        const auto p = add(e, x, y, 0, 5);
        p->vx = CRes::random_Am_0(2);
        // At 5 pixels per tick, a fifth of the screen's height in ticks lets a spark fall about
        // one screen. The random part keeps sparks of the same row from going out together.
        p->fRe = MotherCanvas::h / 5 + CRes::random_Am_0(10);
        p->frame = CRes::random(9);
    }
}
void moveRain(E& e) {
    const int width = MotherCanvas::w, left = MainScreen::cameraMain->xCam;
    dropPointsIf(e, [&](const Ref<Point>& p) {
        p->update();
        if (p->x < left)
            p->x += width;
        else if (p->x > left + width)
            p->x -= width;
        return p->f >= p->fRe;
    });
}
void paintRain(E& e, mGraphics& g) {
    eachPoint(e, [&](const Ref<Point>& p) {
        // About half of the sparks are left out each time, and the rest get one of four random
        // frames, which makes them glitter. Each colour owns four frames in a row: a spark with
        // frame 2 uses 8 to 11.
        if (CRes::random(2) == 0)
            e.fraImgSub2Eff->drawFrameNew(CRes::random(4) + p->frame * 4, p->x, p->y, e.Dir, anchorCentre, g);
    });
}

void beginLantern(E& e) {
    e.fraImgSubEff = strip(370, 14, 16);
    e.fraImgSub2Eff = grid(221, 5, 5, 4);
    cast(e, Effect_Skill::EFF_THA_DEN);
    // The lantern is held slightly in front of the figure, so its side depends on where the figure
    // looks.
    if (e.objTo) e.x = e.objTo->x + (targetFacesLeft(e) ? -3 : 3);
}
// The lantern brightens at ticks 20 and 40, rises from tick 50 and faster from tick 60. By tick
// 140, when it starts to shed sparks, it has climbed 10 * 1 + 80 * 2 = 170 pixels.
bool updateLantern(E& e) {
    if (e.f == 20) e.frame = 1;
    if (e.f == 40) e.frame = 2;
    if (e.f == 50) e.vy = -1;
    if (e.f == 60) e.vy = -2;
    // The sideways speed is drawn anew in each tick and is mostly 0, so the lantern sways in
    // single small jerks: in about one tick of ten at first, and of six once it rises.
    e.vx = CRes::random(e.f >= 50 ? 6 : 10) == 0 ? CRes::random_Am(1, 2) : 0;
    moveRain(e);
    if (e.f >= 140 && e.f <= 180) rain(e, e.y);
    move(e);
    // The sparks of the last rain may outlive the table's 250 ticks on a high screen. The effect
    // waits for them, so that they do not vanish in the air.
    return isEmpty(e);
}
void paintLantern(E& e, mGraphics& g) {
    e.fraImgEff->drawFrame(e.frame, e.x, e.y, 0, anchorFoot, g);
    e.fraImgSubEff->drawFrame(CRes::random(4), e.x, e.y - 4, 0, anchorFoot, g);
    paintRain(e, g);
}

void beginFireworks(E& e) {
    e.fraImgSubEff = strip(386, 12, 22);
    e.fraImgSub2Eff = grid(221, 5, 5, 4);
    e.fraImgSub3Eff = strip(18, 20, 21);
    if (!e.objTo) return;
    // The direction is copied from the figure before facesLeft and facesRight are asked below.
    e.Dir = int8_t(e.objTo->type_left_right);
    e.y -= 15;
    cast(e, Effect_Skill::EFF_THA_PHAO_HOA);
    const int way = facesLeft(e) ? -1 : 1;
    // x1000 and y1000 mark the place of the stand, 11 pixels in front of the figure. The rocket
    // starts at 25 pixels and leaves, while the stand remains.
    e.x1000 = e.objTo->x + 11 * way;
    e.x = e.objTo->x + 25 * way;
    e.am_duong = facesRight(e) ? -1 : 1;  // points backward, unlike `way`
    e.y1000 = e.y;
}
bool updateFireworks(E& e) {
    const auto chips = [&](int x, int y) {
        GameScreen::addEffectEnd(E::END_PARTICAL_VL, CRes::random(7, 9), x, y, 0, e.objMainEff);
    };
    // While the fuse burns, one chip falls in every third tick. From tick 30 on the rocket drops
    // chips on both sides in each tick.
    if (e.f > 29 || e.f % 3 == 0) chips(e.x - e.am_duong * 5, e.y + 5);
    if (e.f > 29) chips(e.x + e.am_duong * 5, e.y - 5);
    // The rocket gets faster for seven ticks and then keeps its speed, 21 pixels upward and 7
    // forward per tick. The sign is minus because am_duong points backward.
    if (e.f >= 30 && e.f <= 36) {
        e.vy -= 3;
        e.vx -= e.am_duong;
    }
    moveRain(e);
    const int left = MainScreen::cameraMain->xCam, top = MainScreen::cameraMain->yCam, w = MotherCanvas::w;
    // The rockets burst one after the other across the screen, from the side to which the figure looks.
    const auto rocket = [&](int from, int aside, int y) {
        addEffect(e, E::END_GUNNER_S3_LV4, 0, facesRight(e) ? left + w - 20 - aside : left + from + aside, top + y);
    };
    // Five bursts, at ticks 40, 42, 44, 46 and 48. On a screen 240 wide they stand at 20, 68, 116,
    // 164 and 212 from the left edge, or at 220, 172, 124, 76 and 28 if the figure looks right.
    // Low graphics leave them out.
    if (e.f >= 40 && e.f <= 48 && e.f % 2 == 0 && !GameCanvas::lowGraphic) rocket(20, (e.f - 40) / 2 * (w / 5), 50);
    if (e.f == 50) e.levelPaint = 0;
    // Three more bursts, higher up and further apart: on a screen 240 wide the steps are 80
    // pixels. These are shown with low graphics too.
    if (e.f == 50 || e.f == 52 || e.f == 54) rocket(40, (e.f - 50) / 2 * (w / 3), 30);
    if (e.f >= 40 && e.f <= 90) rain(e, top - 10);
    move(e);
    return isEmpty(e);
}
void paintFireworks(E& e, mGraphics& g) {
    if (e.f <= 34) e.fraImgSubEff->drawFrame(0, e.x1000 - 3 * e.am_duong, e.y1000 + 12, e.Dir, anchorFoot, g);
    e.fraImgEff->drawFrame(looped(e.fraImgEff, e.f / 3), e.x, e.y + 5, e.Dir, anchorFoot, g);
    if (e.f <= 29)
        e.fraImgSub3Eff->drawFrame(CRes::random(4), e.x1000 - 13 * e.am_duong, e.y1000 - e.f / 8 + 6, e.Dir,
                                   anchorCentre, g);
    paintRain(e, g);
}

// A heart that grows, beats in one of four rhythms (mPlayFrameVip), and bursts.
void create_EE_Valentine_stand(E& e) {
    using Rhythm = Array<int>;
    e.fraImgEff = grid(388, 8, 7, 4);
    e.fraImgSubEff = grid(389, 11, 11, 2);
    e.frame = CRes::random(2);
    e.mPlayFrameVip = {Rhythm{1, 1, 1, 1, 0, 1, 0, 1, 1, 1, 1, 1, 0, 1, 0, 1}, Rhythm{1, 1, 1, 1, 0, 1, 0, 1},
                       Rhythm{1, 1, 1, 0, 1, 0, 1, 1, 1, 0, 1, 0, 1}, Rhythm(25, 1)};
    // In the fourth rhythm, of 25 ticks, the zeros fall on 3, 5, 9, 11, 15, 17, 21 and 23, which
    // gives four double beats.
    for (int i = 0; i < 24; i++)
        if (i % 6 == 3 || i % 6 == 5) e.mPlayFrameVip[3][i] = 0;
    if (e.objTo) {
        e.x = e.objTo->x + CRes::random_Am_0(10);
        e.y = yMiddle(*e.objTo) - CRes::random(10);
    }
    e.vy = -2;
    e.vx = CRes::random_Am_0(3);
    // Ranges from -3 to 2 and shifts the end of the growth to between tick 18 and tick 23, so that
    // hearts made together do not beat in step.
    e.randomf = CRes::random(6) - 3;
    e.randomf2 = CRes::random(4);
    e.lengthM = e.mPlayFrameVip[e.randomf2].size();
    // The beating ends at lengthM + 20 - randomf, which is at most lengthM + 23. So the burst at
    // that tick comes before the heart may be removed. With lengthM = 16 and randomf = 2 it beats
    // from tick 18 to 33, bursts at 34, and fRemove is 41.
    e.fRemove = e.lengthM + 25;
    if (CRes::random(5) == 0) e.levelPaint = -1;
}
bool updateHeart(E& e) {
    movePoints(e);
    if (e.f >= 20 - e.randomf) {
        // Takes one off the sideways speed, whatever its sign, and leaves 0 as it is. The heart
        // comes to rest while it beats. Before that it sways, because its direction turns at
        // random.
        e.vx -= (e.vx > 0) - (e.vx < 0);
        if (e.vy < 0) e.vy++;
    } else if (CRes::random(4) == 0) {
        e.vx = -e.vx;
    }
    if (e.f == e.lengthM - e.randomf + 20)
        for (int i = 7 + CRes::random(3); i > 0; i--) {
            // The splinters are kept in hundredths of a pixel, unlike the heart itself, so that
            // they can fly at fractions of a pixel per tick. paintHeart divides by 100.
            const int x = 100 * e.x + CRes::random_Am_0(200), y = 100 * e.y + CRes::random_Am_0(200);
            const auto p = add(e, x, y);
            p->vx = CRes::random_Am_0(200);
            p->vy = CRes::random_Am_0(200);
            p->frame = 2 + CRes::random(2);
            p->fRe = 6 + CRes::random(3);
        }
    move(e);
    return isEmpty(e);
}
void paintHeart(E& e, mGraphics& g) {
    // Must agree with updateHeart, where the burst comes at the same grows + lengthM. Up to
    // `grows` the small heart is shown, then the beating one, and then the splinters alone.
    // typeSub picks the column of the sheet, and the two sheets may differ in their number of
    // rows.
    const int grows = 20 - e.randomf, rows = e.fraImgEff->maxNumFrame;
    if (e.f < grows)
        e.fraImgEff->drawFrameNew(e.frame + e.typeSub * rows, e.x, e.y, 0, anchorCentre, g);
    else if (e.f < grows + e.lengthM)
        e.fraImgSubEff->drawFrameNew(e.mPlayFrameVip[e.randomf2][e.f - grows] + e.typeSub * e.fraImgSubEff->maxNumFrame,
                                     e.x, e.y, 0, anchorCentre, g);
    eachPoint(e, [&](const Ref<Point>& p) {
        e.fraImgEff->drawFrameNew(p->frame + e.typeSub * rows, p->x / 100, p->y / 100, 0, anchorCentre, g);
    });
}

// The dark scene in which a hero receives a great power: three blows strike his chest, and a heart floats out of it. If
// he is the player's hero, his equipment is opened at the end.
void create_EE_HEART_CUBE(E& e) {
    if (!e.objTo) return e.removeEff();
    // Changes how the whole screen is painted. updateHeartCube changes it back with isPaintNormal
    // in its last tick.
    GameScreen::beginPaintSpec();
    cast(e, Effect_Skill::EFF_HEART_CUBE);
    // The player's hero sends no movements while the scene runs. updateHeartCube allows them again
    // at the end.
    if (e.objTo == GameScreen::player) Player::isSendMove = false;
    e.fraImgSubEff = strip(393, 110, 110);
    e.fraImgSub2Eff = strip(394, 126, 41);
    e.fraImgSub3Eff = strip(395, 69, 32);
    e.vy = -2;
    // The light and the ground below it stay at x1000 and y1000, while x and y are moved away to
    // serve the floating picture.
    e.x1000 = e.x;
    e.y1000 = e.y + 24;
    e.x -= 30;
    e.y -= 60;
    e.timeBegin = GameCanvas::timeNow;
    // The ring on the floor is an effect of its own, with the same life of 190 ticks and another
    // paint level.
    GameScreen::addEffectEnd_ObjTo(E::END_EF_HEART_CUBE_FRIST, 0, e.objTo->x, e.objTo->y, e.objTo->ID,
                                   e.objTo->typeObject, 0, e.objTo);
}
bool updateHeartCube(E& e) {
    if (!e.objTo) return true;
    auto& target = *e.objTo;
    // Half the body's height above the feet, plus the height dy to which the hero has been lifted,
    // so that blows and heart follow him upward.
    const int yHeart = target.y - target.dy - target.hOne / 2;
    if (e.f == 100 || e.f == 105 || e.f == 110) {
        mSound::playSound(Sound_Key::SOUND_EFF_CHEM);
        GameScreen::addEffectEnd(E::END_SWORDMAN_3, 0, target.x, yHeart, e.Dir, e.objTo);
    }
    if (e.f == 20) e.vy = 0;
    // Lifts the hero one pixel every ten ticks: dy is 1 at tick 31 and 9 at tick 119.
    if (e.f >= 31 && e.f <= 119) target.dy = (e.f - 20) / 10;
    move(e);
    // From here on x and y hold the heart's place in hundredths of a pixel, no longer the floating
    // picture's place in whole ones. The painter keeps the two apart: it draws the picture up to
    // tick 59 and the heart from 116. The heart drifts half a pixel sideways per tick.
    if (e.f == 114) {
        e.x = 100 * target.x;
        e.y = 100 * yHeart;
        e.vx = targetFacesLeft(e) ? -50 : 50;
        e.vy = -15;
    }
    if (e.f < e.fRemove) return false;
    if (e.objTo == GameScreen::player) {
        Player::isSendMove = true;
        // The inventory is opened only if the tab screen exists, and typeInventory is set only if
        // the inventory tab exists as well.
        if (const auto& tabs = GameCanvas::tabAllScr) {
            if (GameCanvas::tabInven) GameCanvas::tabInven->typeInventory = 0;
            tabs->idSelect = 1;
            tabs->Show(GameCanvas::gameScr);
            tabs->typeCurrent = 0;
        }
        target.resetAction();
        GameCanvas::clearAll();
    }
    // Runs for any hero and not just for the player's, because the dark screen was begun for any
    // hero too.
    GameScreen::isPaintNormal();
    return true;
}
void paintHeartCube(E& e, mGraphics& g) {
    const auto frame = [&](const Ref<FrameImage>& sheet) { return e.f / 3 % std::max(sheet->maxNumFrame, 1); };
    if (e.f >= 116 && e.f <= 164)
        e.fraImgEff->drawFrame(frame(e.fraImgEff), e.x / 100, e.y / 100, e.Dir, anchorCentre, g);
    const auto& light = e.fraImgSubEff->getImageFrame();
    // The shaft of light grows 15 pixels per tick: 30 high at tick 20, and its full 90 from tick
    // 24 on. At tick 18 the formula gives 0, so it must not be used much earlier.
    if (e.f >= 20 && light)
        g.drawRegion(light, 0, 0, e.fraImgSubEff->frameWidth, std::min(15 * e.f - 270, 90), 0, float(e.x1000),
                     float(e.y1000), anchorFoot);
    e.fraImgSub2Eff->drawFrame(frame(e.fraImgSub2Eff), e.x1000, e.y1000 + 5, e.Dir, anchorFoot, g);
    if (e.f <= 59) e.fraImgSub3Eff->drawFrame(0, e.x + CRes::random_Am_0(2), e.y, e.Dir, anchorCentre, g);
}
void beginFloorRing(E& e) {
    e.x1000 = e.x;
    // The same shift of 24 as in create_EE_HEART_CUBE, so that the ring and the light stand on the
    // same ground.
    e.y1000 = e.y + 24;
    e.timeBegin = GameCanvas::timeNow;
}
void paintFloorRing(E& e, mGraphics& g) {
    e.fraImgEff->drawFrame(e.f / 3 % std::max(e.fraImgEff->maxNumFrame, 1), e.x1000, e.y1000 - 6, e.Dir, anchorFoot, g);
}

void beginGoal(E& e) {
    e.fraImgEff = make<FrameImage>(picture("/eff/goal.png"), 4);
    e.fraImgSub2Eff = make<FrameImage>(picture("/eff/khungthanh.png"), 1);
    e.fraImgSubEff = make<FrameImage>(picture("/eff/ball.png"), 4);
    // Comes first, because the place of the goal is measured from x and y.
    standOnTarget(e);
    e.toX = e.x + 200;
    e.toY = e.y - 30;
    e.vMax = 10;
    // The shot is aimed at a random height, 30 to about 50 pixels up, so that the ball does not
    // take the same path each time.
    e.create_Speed(200, -30 - CRes::random(20), {});
    // Set after create_Speed, so that the scene lasts 40 ticks whatever the length of the ball's
    // flight. The ball has to lie in the net for a while.
    e.fRemove = 40;
    if (e.objTo) e.objTo->Dir = MainObject::DIR_RIGHT;
    cast(e, Effect_Skill::EFF_GOAL);
}
bool updateGoal(E& e) {
    move(e);
    // Until the ball passes the goal's x it just flies. Afterwards it is set back to that line in
    // each tick, because move goes on pushing it, and it is drawn down by 5 pixels per tick while
    // it is higher than 20 below toY.
    if (e.x <= e.toX) return true;
    e.x = e.toX;
    if (e.y < e.toY + 20) e.y += 5;
    return true;
}
void paintGoal(E& e, mGraphics& g) {
    // The sign above the goal appears from tick 16 on, and the frame and ball are drawn over it.
    if (e.f > 15) e.fraImgEff->drawFrame(looped(e.fraImgEff, e.f), e.toX, e.toY - 50, 0, anchorCentre, g);
    e.fraImgSub2Eff->drawFrame(0, e.toX, e.toY, 0, anchorCentre, g);
    e.fraImgSubEff->drawFrame(looped(e.fraImgSubEff, e.f), e.x, e.y, 0, anchorCentre, g);
}

// -- The table of kinds ----------------------------------------------------------------------------------------------

// clang-format off
constexpr EndKind kinds[] = {
    {.type = E::END_HUT_MP_HP, .life = 30, .paint = paintDrain, .begin = createHut_MP_HP, .update = updateHutMP_HP},
    {.type = E::END_PHAN_DAMAGE, .sheet = {0, 14, 14}, .ticksPerFrame = 2,
     .paint = paintReflection, .begin = createPhanDamage, .update = updatePhanDamage},
    {.type = E::END_TELEPORT_BOSS, .sheet = {8, 40, 47}, .lowGraphicsSize = {40, 47}, .life = 4,
     .paint = paintJump, .begin = beginJump, .update = updateJump},
    {.type = E::END_UPGRADE_1, .paint = paintLine, .begin = beginLine, .update = updateLine},
    {.type = E::END_UPGRADE_2, .level = -1, .paint = paintLine, .begin = beginLine, .update = updateLine},
    {.type = E::END_UPGRADE_3, .sheet = {192, 25, 25}, .paint = paintStone, .begin = beginStone, .update = updateStone},
    {.type = E::END_UPGRADE_4, .sheet = {192, 25, 25}, .paint = paintStone, .begin = beginStone, .update = updateStone},
    {.type = E::END_UPGRADE_5, .life = 18, .paint = paintWord, .begin = beginWord, .update = moveVertically},
    {.type = E::END_DIE_FLY, .sheet = {198, 40, 40}, .life = 6, .ticksPerFrame = 2,
     .paint = paintPuffAtDeath, .begin = beginPuffAtDeath},
    {.type = E::END_REVICE, .sheet = {179, 54, 25},
     .paint = paintRevival, .begin = createRevice, .update = swingForAWhile},
    {.type = E::END_GET_UP, .sheet = {199, 30, 16}, .life = 10,
     .paint = paintGettingUp, .begin = createGet_Up, .update = updateGettingUp},
    {.type = E::END_BUFF, .paint = paintBursts, .begin = beginBursts, .update = updateLineBuff},
    {.type = E::END_CUB_BUFF, .sheet = {204, 7, 7}, .life = 12,
     .paint = paintCrosses, .begin = createCub, .update = updateCrosses},
    {.type = E::END_GLADE_HP_BOSS, .sheet = {204, 7, 7}, .life = 12,
     .paint = paintBarCrosses, .begin = createGladeHpBoss, .update = updateCrosses},
    {.type = E::END_GLADE_DAM_BOSS, .sheet = {139, 10, 10},
     .paint = paintBarChips, .begin = createGladeDamBoss, .update = fall},
    {.type = E::END_CATCH_OK, .sheet = {302, 16}, .life = 40,
     .paint = paintCaught, .begin = create_Catch_Ok, .update = updateCaught},
    {.type = E::END_CATCH_BEGIN, .sheet = {302, 16}, .life = 40,
     .paint = paintThrow, .begin = create_Catch_Begin, .update = updateThrow},
    {.type = E::END_CATCH_FAIL, .sheet = {302, 16},
     .paint = paintMissed, .begin = create_Catch_Ok, .update = updateMissed},
    {.type = E::END_TOWER_TRU_TREN,
     .paint = paintRisingLights, .begin = createTOWER_Tru_Tren, .update = updateRisingLights},
    {.type = E::END_TOWER_TRU_DUOI, .paint = paintCircleAtFeet, .begin = beginCircleAtFeet, .update = endAfterSeconds},
    {.type = E::END_KICH_AN, .life = 30, .paint = paintPowerSign, .begin = beginPowerSign, .update = updatePowerSign},
    {.type = E::END_LINE_IN_OPEN_CHEST, .level = -1, .begin = beginBursts, .update = updateLineBuff},
    {.type = E::END_CHOANG_SERVER, .life = 4, .paint = paintServerStun, .begin = beginServerStun},
    {.type = E::END_KIET_SUC_SERVER, .sheet = {367, 35, 14}, .life = 1000, .ticksPerFrame = 2,
     .paint = paintCentred, .begin = sitOnHead, .update = updateWeary},
    {.type = E::END_BEGIN_EFF_CHIEM_DAO, .life = 5, .paint = paintClanPower, .begin = beginClanPower},
    {.type = E::END_KHANG_TAT_CA_SERVER, .sheet = {368, 56, 92}, .life = 1000,
     .paint = paintImmune, .begin = beginImmune, .update = endAfterSeconds},
    {.type = E::END_THA_DEN, .sheet = {369, 37, 59}, .life = 250,
     .paint = paintLantern, .begin = beginLantern, .update = updateLantern},
    {.type = E::END_UPGRADE_6, .life = 20, .level = -1,
     .paint = paintCircle, .begin = create_upgrade6, .update = updateCircle},
    {.type = E::END_UPGRADE_7, .life = 20, .level = -1,
     .paint = paintCircle, .begin = create_upgrade6, .update = updateCircle},
    {.type = E::END_TU_CHOI_TU_THAN, .sheet = {381, 64, 35}, .life = 1000,
     .paint = paintDeathDefied, .begin = beginDeathDefied, .update = updateDeathDefied},
    {.type = E::END_FIRE_FULL_SET, .life = 15, .level = -1,
     .paint = paintBurningFootprint, .begin = beginBurningFootprint, .update = slide},
    {.type = E::END_THA_PHAO_HOA, .sheet = {385, 15, 27}, .life = 130,
     .paint = paintFireworks, .begin = beginFireworks, .update = updateFireworks},
    {.type = E::END_EF_VALENTINE_STAND, .paint = paintHeart, .begin = create_EE_Valentine_stand, .update = updateHeart},
    {.type = E::END_EF_HEART_CUBE, .sheet = {396, 20, 20}, .life = 190,
     .paint = paintHeartCube, .begin = create_EE_HEART_CUBE, .update = updateHeartCube},
    {.type = E::END_EF_HEART_CUBE_FRIST, .sheet = {392, 101, 44}, .life = 190, .level = -1,
     .paint = paintFloorRing, .begin = beginFloorRing},
    {.type = E::END_EF_FASHION_DARK_RING, .update = updateDarkRing},
    {.type = E::END_EF_FASHION_DARK_RING_2, .update = updateDarkRing2},
    {.type = E::END_TAIXIU, .life = 18, .paint = paintWord, .begin = beginDiceResult, .update = moveVertically},
    {.type = E::END_GOAL, .paint = paintGoal, .begin = beginGoal, .update = updateGoal},
    {.type = E::END_EVENT_CATCH, .paint = paintItemThrow, .begin = create_Catch_Begin, .update = updateItemThrow},
};
// clang-format on

}  // namespace

// The table is a constant that lives as long as the program, so the span stays valid and can be
// kept.
std::span<const EndKind> EndKind::ofEvents() { return kinds; }
