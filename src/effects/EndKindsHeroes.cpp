// End effects of heroes' skills, such as flying fists, storms and shots. The table at the end names the functions of
// each kind, and `typeSub` is the variant. Once an effect is `fRemove` ticks old, it ends as soon as its
// `update` function returns true.
#include "effects/EndKit.h"
#include "effects/Point_Focus.h"
#include "ui/LoginScreen.h"

using namespace endkit;

namespace {

// -- Fists and blades that fly at somebody ---------------------------------------------------------------------------

void beginFist(E& e) {
    if (e.typeSub >= 1 && e.typeSub <= 5) e.fraImgSubEff = strip(69, 14, 48);
    if (e.typeSub >= 2 && e.typeSub <= 5) e.fraImgSub2Eff = strip(27, 24, 32);
    // The order of these lines matters: subtype 5 first gets picture 69 with the group above, and
    // this line then replaces it with the three frames of picture 410.
    if (e.typeSub == 5) e.fraImgSubEff = stripOfFrames(410, 3);
    const int picture = e.typeSub == 3 ? 275 : 318;
    // Subtypes 3 to 5 use the larger picture, 275 for subtype 3 and 318 for 4 and 5. In the other
    // subtypes `picture` is not used.
    e.fraImgEff = e.typeSub >= 3 && e.typeSub <= 5 ? strip(picture, 35, 25) : strip(44, 25, 15);
    // Without a target, toX and toY stay as they were set before, and the fist flies there.
    if (e.objTo) {
        e.toX = e.objTo->x;
        e.toY = yMiddle(*e.objTo);
    }
    beginStraightFlight(e, 12);
    // A random first frame keeps fists that start together from turning in step. It needs
    // `nFrame`, so the sheet must be set before this line.
    e.randomf = CRes::random(e.fraImgEff->nFrame);
}
// The result is always false, so the fist ends through `removeEff` instead, after the flight is
// over and the trail has faded.
bool updateENDFighter1(E& e) {
    // Counting passes `fRemove` in one tick, so the push and the hit effects happen once. A fist
    // without a target lands with no hit at all.
    const bool hits = e.f == e.fRemove && e.objTo;
    if (hits) {
        e.setAva(moderatelyBack, e.objTo);
        addEffect(e, E::END_FIGHTER_6, e.typeSub == 5 ? 4 : 0, e.toX, e.toY);
    }
    if (e.f < e.fRemove) {
        // The point is added before the move, so the trail begins at the place the fist is
        // leaving. Subtype 0 leaves no trail.
        if (e.typeSub > 0) add(e, e.x, e.y);
        move(e);
    } else {
        if (hits) addEffect(e, E::END_EFFECT_SKILL_1, e.typeSub == 5 ? 3 : 0, e.x, e.y);
        if (isEmpty(e)) e.removeEff();
    }
    // Ageing goes on after the landing. Without it the trail would not become empty and the effect
    // would not end.
    agePointsAndDropOlderThan(e, 2);
    return false;
}
// The trail is drawn first and so lies under the fist. After tick `fRemove` the fist itself is
// gone and the rest of the trail fades alone.
void paintFist(E& e, mGraphics& g) {
    paintTrail(e, g, e.fraImgSubEff);
    if (e.f > e.fRemove) return;
    e.fraImgEff->drawFrame(looped(e.fraImgEff, e.randomf + frameIndex(e)), e.x, e.y, e.Dir, anchorCentre, g);
    if (e.fraImgSub2Eff) e.fraImgSub2Eff->drawFrame(looped(e.fraImgSub2Eff, e.f), e.x, e.y, e.Dir, anchorCentre, g);
}

void beginPunch(E& e) {
    if (e.typeSub == 4) e.fraImgEff = strip(281, 29, 50);
    if (e.typeSub >= 1 && e.typeSub <= 3) e.fraImgSubEff = strip(69, 14, 48);
    if (e.typeSub == 2 || e.typeSub == 3) e.fraImgSub2Eff = strip(27, 24, 32);
    e.x1000 = e.x + (facesLeft(e) ? 5 : -5);  // the x at which paintPunch draws fraImgSubEff, in pixels
    // Subtype 3 is shorter than the 6 ticks that the table gives this kind.
    if (e.typeSub == 3) e.fRemove = 4;
}
// Unlike `updateENDFighter1`, this one ends by returning true. From tick `fRemove` on it adds no
// more points, so the remaining ones run out and `isEmpty` becomes true.
bool updateFighter_6(E& e) {
    agePointsAndDropOlderThan(e, 2);
    if (e.f >= e.fRemove) return isEmpty(e);
    if (e.f % 2 == 0 && (e.typeSub == 2 || e.typeSub == 3)) addNear(e, 14, 19);
    return false;
}
void paintPunch(E& e, mGraphics& g) {
    paintCentred(e, g);
    // The second picture shows up to tick 3 only, at the x that `beginPunch` stored, 5 pixels
    // behind the punch.
    if (e.fraImgSubEff && e.f <= 3)
        e.fraImgSubEff->drawFrame(looped(e.fraImgSubEff, e.f), e.x1000, e.y, e.Dir, anchorCentre, g);
    if (e.typeSub == 2) paintTrail(e, g, e.fraImgSub2Eff);
}

void beginBlade(E& e) {
    e.fraImgSubEff = strip(27, 24, 32);
    // The blade aims at the target's own y, whereas the fist aims at `yMiddle`.
    if (e.objTo) {
        e.toX = e.objTo->x;
        e.toY = e.objTo->y;
    }
    beginStraightFlight(e, 12);
}
bool updateSwordman9(E& e) {
    if (e.f == e.fRemove) {
        e.setAva(moderatelyBack, e.objTo);
        // `fRemove` is the length of the flight in ticks. A flight of more than 2 ticks ends in
        // subtype 1, which `beginCross` draws with pictures 16 and 17, and a shorter one in
        // subtype 0 with pictures 14 and 15.
        addEffectAtTarget(e, E::END_SWORDMAN_7, e.fRemove > 2 ? 1 : 0);
        addEffectAtTarget(e, E::END_EFFECT_SKILL_1, 0);
        if (e.typeSub == 2) addEffectAtTarget(e, E::END_PARTICAL_VL, 6);
    }
    if (e.f < e.fRemove) {
        // Subtype 2 leaves two trails, 32 pixels apart, one above and one below the centre of the
        // blade.
        if (e.typeSub == 2) {
            add(e, e.x, e.y - 16);
            add(e, e.x, e.y + 16);
        }
        move(e);
    } else if (isEmpty(e)) {
        e.removeEff();
    }
    agePointsAndDropOlderThan(e, 2);
    return false;
}
void paintBlade(E& e, mGraphics& g) {
    // The frame climbs by one every 2 ticks and stops at the number of the subtype. Subtype 2
    // shows frame 0 in ticks 0 and 1, frame 1 in ticks 2 and 3, and frame 2 from then on, while
    // subtype 0 stays at frame 0.
    if (e.f <= e.fRemove) e.fraImgEff->drawFrame(std::min<int>(e.typeSub, e.f / 2), e.x, e.y, e.Dir, anchorCentre, g);
    if (e.typeSub == 2) paintTrail(e, g, e.fraImgSubEff);
}

// -- Chefs' kicks, which fly at somebody -----------------------------------------------------------------------------

void beginKick(E& e) {
    // END_CHEF_2 and END_CHEF_5 share the same three functions, and `typeEffect` tells the large
    // kick from the small one.
    const bool isLarge = e.typeEffect == E::END_CHEF_2;
    if (isLarge)
        e.fraImgSubEff = strip(75, 82, 25);
    else
        e.fraImgSubEff = strip(e.typeSub == 1 ? 103 : 102, 35, 19);
    // This is the same condition under which `updateENDChef2` adds trail points. Keep the two
    // alike, or there will be points without a picture.
    if (isLarge || e.typeSub == 1) e.fraImgSub2Eff = strip(18, 20, 21);
    e.x1000 = e.x;  // x1000 and y1000 keep the place where the kick begins, in pixels
    e.y1000 = e.y;
}
bool updateENDChef2(E& e) {
    const bool isLarge = e.typeEffect == E::END_CHEF_2;
    // Until tick 1 `fRemove` still holds the 20 ticks of the table, so this test cannot succeed
    // before the flight has been planned.
    if (e.f == e.fRemove) {
        e.setAva(moderatelyBack, e.objTo);
        addEffect(e, isLarge || e.typeSub == 1 ? E::END_FIGHTER_6 : E::END_NAVIGATOR_3, 0, e.toX, e.toY);
        if (!isLarge) addEffect(e, E::END_EFFECT_SKILL_1, 2, e.toX, e.toY);
    }
    if (e.f < e.fRemove) {
        if (isLarge || e.typeSub == 1) add(e, e.x, e.y);
        move(e);
    } else if (isEmpty(e)) {
        e.removeEff();
    }
    // The flight is planned here and not in `beginKick`, so the height is that of the target at
    // tick 1. Only toY is taken anew, and toX stays as it was given.
    if (e.f == 1) {
        if (e.objTo) e.toY = yMiddle(*e.objTo);
        beginStraightFlight(e, 14);
        // If the flight takes 5 ticks, `fRemove` becomes 7, the moves fall in ticks 2 to 6, and
        // the hit comes at tick 7.
        e.fRemove += 2;  // the kick does not move before tick 2
    }
    agePointsAndDropOlderThan(e, 3);
    return false;
}
void paintKick(E& e, mGraphics& g) {
    const bool isLarge = e.typeEffect == E::END_CHEF_2;
    // The opening picture stays where the kick began. The large kick shows frames 0 and 1 in ticks
    // 0 to 3, the small one frames 0 to 2 in ticks 0 to 5.
    if (e.f >= 0 && e.f <= (isLarge ? 3 : 5)) e.fraImgEff->drawFrame(e.f / 2, e.x1000, e.y1000, e.Dir, anchorCentre, g);
    // The flying picture appears at tick 2, so the small kick starts with frame 1, goes to frame 2
    // at tick 4 and keeps it.
    if (e.f > 1 && e.f < e.fRemove)
        e.fraImgSubEff->drawFrame(isLarge ? 0 : std::min(e.f / 2, 2), e.x, e.y, e.Dir, anchorCentre, g);
    paintTrail(e, g, e.fraImgSub2Eff);
}

// -- Clouds and lightning of navigators ------------------------------------------------------------------------------

void beginCloud(E& e) {
    // Other subtypes keep picture 95 from the table.
    if (e.typeSub == 3) e.fraImgEff = strip(25, 80, 40);
    if (e.typeSub == 2) e.fraImgEff = strip(328, 38, 27);
    hoverOverTarget(e);
}
bool updateCloud(E& e) {
    // The place is taken anew each tick, so the cloud follows a target that walks.
    hoverOverTarget(e);
    // The storm is added in the same tick in which the cloud ends, so it takes over without a gap.
    if (e.f <= e.fRemove) return false;
    // Cloud 3 turns into the great storm, which gets subtype 0. The other clouds pass on their own
    // subtype, so cloud 2 becomes the dark storm of `beginStorm`.
    const int16_t next = e.typeSub == 3 ? E::END_NAVIGATOR_S3_L6 : E::END_NAVIGATOR_6;
    const int subtype = e.typeSub == 3 ? 0 : e.typeSub;
    // The target's ID and type go along, so that the storm can hover over the same target. Without
    // a target the storm stays where the cloud was.
    if (e.objTo) {
        GameScreen::addEffectEnd_ObjTo(next, subtype, e.x, e.y, e.objTo->ID, e.objTo->typeObject, e.Dir, e.objMainEff);
        GameScreen::addEffectEnd(E::END_PARTICAL_VL, 8, e.objTo->x, yMiddle(*e.objTo), 0, e.objMainEff);
    } else {
        addEffect(e, next, subtype, e.x, e.y);
    }
    return true;
}
void paintCloud(E& e, mGraphics& g) {
    // Frames 0, 1 and 2 open the cloud, and after tick 2 it flickers at random between frames 2
    // and 3.
    e.fraImgEff->drawFrame(e.f <= 2 ? e.f : 2 + CRes::random(2), e.x, e.y, e.Dir, anchorCentre, g);
}

void beginStorm(E& e) {
    const bool isDark = e.typeSub == 2;
    // These are the same pictures that the cloud before it used, 328 for subtype 2 and 95
    // otherwise, so the change from cloud to storm does not show.
    e.fraImgEff = isDark ? strip(328, 38, 27) : strip(95, 32, 27);
    e.fraImgSubEff = strip(isDark ? 329 : 97, 56, 31);
    e.fraImgSub2Eff = grid(96, 28, 79, 1);
    hoverOverTarget(e);
}
void beginGreatStorm(E& e) {
    // `fraImgEff` is not set here, because the table already gives picture 25, the one that cloud
    // 3 used.
    e.fraImgSubEff = strip(329, 56, 31);
    e.fraImgSub2Eff = strip(238, 30, 73);
    e.fraImgSub3Eff = stripOfFrames(195, 2);
    hoverOverTarget(e);
}
bool updateStorm(E& e) {
    hoverOverTarget(e);
    // The lightning strikes once, at tick 4. Both storms share this function.
    if (e.f == 4) {
        addEffectAtTarget(e, E::END_NAVIGATOR_4, 0);
        // Dust and rocks need ground that can be walked on 85 pixels below the cloud, and they are
        // left out with low graphics.
        if (!GameCanvas::lowGraphic && isWalkable({e.x, e.y + 85})) {
            // END_NAVIGATOR_6 gets two END_NO_DAT effects, 10 pixels to either side. For the great
            // storm `aside` is 0, so one in the middle is enough and the last line is skipped.
            const int aside = e.typeEffect == E::END_NAVIGATOR_6 ? 10 : 0;
            addEffect(e, E::END_NO_DAT, 0, e.x - aside, e.y + 75);
            addEffect(e, E::END_ROCK_NEW, 0, e.x, e.y + 75);
            if (aside > 0) addEffect(e, E::END_NO_DAT, 0, e.x + aside, e.y + 75);
        }
    }
    return endOneTickLate(e);
}
// The glow and the bolts show on even ticks only, which makes them flash, while the cloud is drawn
// in every tick.
void paintStorm(E& e, mGraphics& g) {
    const bool isFlash = e.f % 2 == 0;
    if (isFlash) e.fraImgSubEff->drawFrame(0, e.x, e.y + 12, e.Dir, anchorCentre, g);
    e.fraImgEff->drawFrame(3, e.x, e.y, e.Dir, anchorCentre, g);
    if (!isFlash) return;
    // The foot of the bolt falls 14 pixels a tick: it is 12 pixels below the cloud at tick 0, 40
    // at tick 2 and 68 at tick 4, when `updateStorm` adds the strike.
    const int foot = e.y + 14 * e.f + 12;
    // Subtypes 1 and 2 have two bolts, 12 pixels to either side, and in subtype 2 the right one
    // uses frame 1.
    const bool isDouble = e.typeSub == 1 || e.typeSub == 2;
    e.fraImgSub2Eff->drawFrameNew(0, e.x - (isDouble ? 12 : 0), foot, e.Dir, anchorFoot, g);
    if (isDouble) e.fraImgSub2Eff->drawFrameNew(e.typeSub == 2 ? 1 : 0, e.x + 12, foot, e.Dir, anchorFoot, g);
}
void paintGreatStorm(E& e, mGraphics& g) {
    // This is drawn by lot at each call, so the bolt and its foot are mirrored independently and
    // change with every painting.
    const auto mirror = [] { return CRes::random(2) == 0 ? int(mGraphics::TRANS_NONE) : int(mGraphics::TRANS_MIRROR); };
    e.fraImgSub3Eff->drawFrame(looped(e.fraImgSub3Eff, e.f / 2), e.x, e.y + 83, mirror(), anchorFoot, g);
    e.fraImgSub2Eff->drawFrame(0, e.x, e.y, mirror(), anchorTop, g);
    if (e.f % 2 == 0) e.fraImgSubEff->drawFrame(0, e.x, e.y + 12, e.Dir, anchorCentre, g);
    e.fraImgEff->drawFrame(3, e.x, e.y, e.Dir, anchorCentre, g);
}
bool summonCloud(E& e) {
    // Only subtype 1 calls a cloud, and only for a target. `hoverOverTarget` comes first because
    // the cloud is added at e.x and e.y.
    if (e.f == 1 && e.typeSub == 1 && e.objTo) {
        hoverOverTarget(e);
        GameScreen::addEffectEnd_ObjTo(E::END_NAVIGATOR_5, 0, e.x, e.y, e.objTo->ID, e.objTo->typeObject, 0,
                                       e.objMainEff);
    }
    return endOneTickLate(e);
}

void createClassNavigator(E& e) {
    e.fraImgSubEff = strip(26, 40, 20);
    addEffect(e, E::END_ROCK, 0, e.x, e.y);
}
void paintThunder(E& e, mGraphics& g) {
    // The column of lightning goes dark in ticks 2 and 5, so it seems to strike three times.
    if (e.f != 2 && e.f != 5) e.fraImgEff->drawFrame(0, e.x, e.y, e.Dir, anchorFoot, g);
    // The flash at the foot shows frame 0 in ticks 2 to 4 and frame 1 in ticks 5 to 7.
    if (e.f >= 2 && e.f <= 7) e.fraImgSubEff->drawFrame((e.f - 2) / 3, e.x, e.y + 5, e.Dir, anchorFoot, g);
}

void beginSparks(E& e) { e.fraImgEff = grid(243, 36, 36, 4); }
bool updateNavigator_4(E& e) {
    if (e.f < e.fRemove) {
        // Every second tick adds one spark. Its `frame` is 0 or 1 and picks the part of the sheet
        // where it starts.
        if (e.f % 2 == 0) addNear(e, 19, 19)->frame = CRes::random(2);
    } else if (e.f > e.fRemove && isEmpty(e)) {
        e.removeEff();
    }
    agePointsAndDropOlderThan(e, 5);
    return false;
}
void paintSparks(E& e, mGraphics& g) {
    eachPoint(e, [&](const Ref<Point>& p) {
        // A spark with `frame` 1 runs 4 frames ahead: at age 2 it asks for frame 6, and `looped`
        // brings numbers past the end back into the sheet.
        e.fraImgEff->drawFrameNew(looped(e.fraImgEff, p->f + p->frame * 4), p->x, p->y, e.Dir, anchorCentre, g);
    });
}
void beginPillar(E& e) {
    const bool isGreat = e.typeSub == 1;
    e.fraImgEff = isGreat ? grid(407, 52, 199, 1) : grid(327, 38, 198, 1);
    // -1 draws nothing, so the pillar flickers.
    e.mPlayFrame = isGreat ? Array<int>{0, 0, -1, 1, -1, 0, 0, -1, 1, 1} : Array<int>{0, 0, -1, 1, -1, 2, 2, -1, 3};
    // The list has one entry per tick, so its length is the life: 10 ticks for the great pillar
    // and 9 for the other. `paintPillar` uses the tick as index, so `fRemove` must not be longer
    // than the list.
    e.fRemove = e.mPlayFrame.size();
}
void paintPillar(E& e, mGraphics& g) { e.fraImgEff->drawFrameNew(e.mPlayFrame[e.f], e.x, e.y, 0, anchorFoot, g); }

// -- Shots and their sparks ------------------------------------------------------------------------------------------

void createGunner10(E& e) {
    beginStraightFlight(e, 12);
    // The flight is straight, so the direction is worked out once and the frame chosen from it
    // holds for the whole way.
    e.frame = e.setFrameAngle(CRes::angle(e.toX - e.x, e.toY - e.y));
}
bool updateBullet(E& e) {
    move(e);
    // The move comes before this test, so the bullet also moves in tick `fRemove`. It has no trail
    // to wait for and can end at once by returning true.
    if (e.f < e.fRemove) return false;
    addEffectAtTarget(e, E::END_GUNNER_11, 0);
    e.setAva(farBack, e.objTo);
    return true;
}
// The last two arguments of paint_Bullet have no effect.
void paintBullet(E& e, mGraphics& g) { e.paint_Bullet(g, e.fraImgEff, e.frame, e.x, e.y, false, 0); }

// `upwards` shifts the vertical speed, and as y grows downwards, a larger value throws the sparks
// higher. `kinds` limits the random `frame`: the painters draw sparks with `frame` 0 or 1 from
// `fraImgSubEff` and those with 2 from `fraImgSub2Eff`.
void addSparks(E& e, int count, int sideways, int upwards, int kinds) {
    for (int i = 0; i < count; i++) {
        const auto p = addNear(e, 2, 2);
        p->vx = CRes::random_Am_0(sideways);
        p->vy = CRes::random_Am_0(5) - upwards;
        // Random ages at the start keep the sparks from blinking all together.
        p->f = CRes::random(4);
        p->frame = CRes::random(kinds);
    }
}
void createGunner9(E& e) {
    if (e.typeSub == 1) e.fraImgEff = stripWithLowGraphicsVersion(107, 50, 54, 38, 41);
    e.fraImgSubEff = strip(110, 5, 5);
    e.fraImgSub2Eff = strip(109, 9, 9);
    // With subtype 0 `frame` is 0 or 1, so all sparks are of the small sort. With subtype 1 it can
    // also be 2, and about a third of them use the 9 pixel picture.
    addSparks(e, 30, 5, 5, e.typeSub + 2);
}
void paintBlast(E& e, mGraphics& g) {
    // The blast itself runs through frames 0 to 4 in ticks 0 to 9, and after that only its sparks
    // are left.
    if (e.f <= 9) e.fraImgEff->drawFrame(e.f / 2, e.x, e.y, e.Dir, anchorCentre, g);
    eachPoint(e, [&](const Ref<Point>& p) {
        const auto& sheet = p->frame < 2 ? e.fraImgSubEff : e.fraImgSub2Eff;
        sheet->drawFrame(looped(sheet, p->f / 2), p->x, p->y, 0, anchorCentre, g);
    });
}

// Bursting rockets, in several colours.
void createGunnerS3_Lv4(E& e) {
    // Subtype 2 asks for the plain rocket and subtype 1 for the coloured one. Any other subtype
    // leaves it to chance.
    e.frame = e.typeSub == 2 ? 0 : e.typeSub == 1 ? 1 : CRes::random(2);
    const bool isPlain = e.frame == 0;
    e.fraImgEff = isPlain ? stripWithLowGraphicsVersion(108, 38, 38, 32, 32) : strip(113, 25, 25);
    e.fraImgSubEff = isPlain ? strip(110, 5, 5) : grid(221, 5, 5, 4);
    e.fraImgSub2Eff = isPlain ? strip(109, 9, 9) : grid(220, 9, 9, 4);
    addSparks(e, 30, 6, 7, 3);
    // Only the coloured sheets have several columns, so plain sparks keep their `fSmall`.
    if (e.frame == 1) eachPoint(e, [](const Ref<Point>& p) { p->fSmall = CRes::random(9); });
}
void createGunnerS3_Lv6(E& e) {
    // Subtype 0 picks one of three looks at random, and any other subtype is itself the number of
    // the look.
    e.frame = e.typeSub != 0 ? e.typeSub : CRes::random(3);
    e.fraImgEff = e.frame == 1 ? stripOfFrames(19, 5) : e.frame == 2 ? stripOfFrames(50, 3) : strip(113, 25, 25);
    e.fraImgSubEff = e.frame == 1 ? strip(110, 5, 5) : e.frame == 2 ? strip(109, 9, 9) : grid(221, 5, 5, 4);
    e.fraImgSub2Eff = e.frame == 1 ? strip(109, 9, 9) : e.frame == 2 ? grid(220, 9, 9, 4) : strip(51, 9, 9);
    addSparks(e, 30, 6, 7, 3);
    if (e.frame == 1) eachPoint(e, [](const Ref<Point>& p) { p->fSmall = CRes::random(9); });
}
void paintRockets(E& e, mGraphics& g) {
    // The sheets differ in length. Picture 50 has 3 frames, so its burst is over after tick 5,
    // while picture 19 has 5 and lasts until tick 9.
    if (e.f <= 9 && e.f / 2 < e.fraImgEff->nFrame) e.fraImgEff->drawFrame(e.f / 2, e.x, e.y, e.Dir, anchorCentre, g);
    eachPoint(e, [&](const Ref<Point>& p) {
        const auto& sheet = p->frame < 2 ? e.fraImgSubEff : e.fraImgSub2Eff;
        // The lower limit of 1 avoids a division by zero in the remainder below. With 3 rows, a
        // spark of age 8 in column 2 gets 4 % 3 + 2 * 3, which is frame 7.
        const int rows = std::max(sheet->maxNumFrame, 1);
        // fSmall is the colour: each column of the sheet has one. `looped` keeps the frame within the sheet.
        sheet->drawFrameNew(looped(sheet, p->f / 2 % rows + p->fSmall * rows), p->x, p->y, 0, anchorCentre, g);
    });
}

void create_Gunner_S2_L5(E& e) {
    e.fraImgSubEff = e.typeEffect == E::END_GUNNER_S2_L6 ? grid(78, 22, 28, 5) : strip(78, 22, 28);
    // The random shift comes before the points are added, so both flames of this effect lie around
    // the shifted place.
    e.x += CRes::random_Am_0(5);
    e.y += CRes::random_Am_0(5);
    // There are two flames, and `frame` is not an animation frame here: it tells `paintFlames`
    // which of the two sheets to use.
    for (int i = 0; i < 2; i++) addNear(e, 2, 2)->frame = i;
    e.fRemove = CRes::random(8, 20);
}
// In each tick a flame has one chance in three to jump. It jumps around the place of the effect
// and not around its own last place, so it cannot drift away.
bool updateFlames(E& e) {
    eachPoint(e, [&](const Ref<Point>& p) {
        if (CRes::random(3) != 0) return;
        p->x = e.x + CRes::random_Am_0(3);
        p->y = e.y + CRes::random_Am_0(3);
    });
    // Nothing has to fade out, so the effect may end as soon as its random life is over.
    return true;
}
void paintFlames(E& e, mGraphics& g) {
    const bool isGreat = e.typeEffect == E::END_GUNNER_S2_L6;
    // The great flame is drawn 10 pixels behind, against the direction in which the effect faces.
    const int aside = !isGreat ? 0 : facesLeft(e) ? 10 : facesRight(e) ? -10 : 0;
    // A random start of the round changes which flame is drawn last and so lies on top.
    const int first = CRes::random(2), count = e.VecEff->size();
    for (int i = 0; i < count; i++) {
        const auto p = as<Point>(e.VecEff->elementAt((first + i) % count));
        // Frame 3 is kept for the end. With a life of 12 it shows from tick 11 on, and before that
        // the flame flickers between frames 0 and 2.
        const int frame = e.f > e.fRemove - 2 ? 3 : CRes::random(3);
        // The great flame consists of the first point alone, and its second point is not drawn.
        // The ordinary flame uses a different sheet for each of the two.
        if (p->frame != 1)
            e.fraImgSubEff->drawFrameNew(frame, p->x + aside, p->y + (isGreat ? 10 : 0), 0, anchorFoot, g);
        else if (!isGreat)
            e.fraImgEff->drawFrameNew(frame, p->x, p->y, 0, anchorFoot, g);
    }
}

// -- Blades ----------------------------------------------------------------------------------------------------------

void beginSweep(E& e) {
    const int16_t picture = int16_t(CRes::random(2) == 0 ? 14 : 16);
    e.typeSub = int8_t(picture);  // updateSwordman4 adds the next picture, 15 or 17
    const auto p = add(e, e.x, e.y);
    // `fRe` is the life of this stroke in ticks. Every stroke has its own life and sheet because
    // two different pictures are on screen at once.
    p->fRe = 6;
    p->fraImgEff = picture == 14 ? strip(14, 55, 55) : stripWithLowGraphicsVersion(16, 55, 55, 40, 40);
    addEffect(e, E::END_EFFECT_SKILL_1, 0, e.x, e.y);
}
bool updateSwordman4(E& e) {
    // Ageing happens inside the test, and it comes before the second stroke is added, so that
    // stroke keeps age 0 in its first tick.
    dropPointsIf(e, [](const Ref<Point>& p) { return ++p->f >= p->fRe; });
    if (e.f == 2) {
        const auto p = add(e, e.x, e.y);
        p->fRe = 6;
        p->fraImgEff = strip(e.typeSub + 1, 55, 55);
    }
    // The second stroke comes at tick 2 and lives 6 ticks, so the sweep lasts until tick 8
    // although the table gives it 6.
    return isEmpty(e);
}
void paintSweep(E& e, mGraphics& g) {
    eachPoint(e, [&](const Ref<Point>& p) {
        p->fraImgEff->drawFrame(looped(p->fraImgEff, p->f / e.numNextFrame), p->x, p->y, 0, anchorCentre, g);
    });
}

void beginEdge(E& e) {
    // The sign of the subtype chooses the sheet, and its absolute value is the frame within a
    // column.
    e.fraImgEff = e.typeSub >= 0 ? grid(300, 80, 25, 3) : grid(301, 80, 32, 3);
    // The colour comes from the hero, if there is one.
    if (e.objMainEff) e.indexEff_1 = e.objMainEff->indexEff_1;
}
void paintEdge(E& e, mGraphics& g) {
    // Frames are counted down each column in turn. With 3 rows, subtype -1 and colour 2 give 1 + 2
    // * 3, frame 7 of picture 301.
    e.fraImgEff->drawFrameNew(CRes::abs(e.typeSub) + e.indexEff_1 * e.fraImgEff->maxNumFrame, e.x, e.y, e.Dir,
                              anchorCentre, g);
}

void beginCross(E& e) {
    // Other subtypes get no sheets, and `paintCross` then draws nothing. Both sheets are set
    // together, so it is enough to test one of them there.
    if (e.typeSub != 0 && e.typeSub != 1) return;
    e.fraImgEff = e.typeSub == 1 ? stripWithLowGraphicsVersion(16, 55, 55, 40, 40) : strip(14, 55, 55);
    e.fraImgSubEff = stripWithLowGraphicsVersion(e.typeSub == 1 ? 17 : 15, 55, 55, 40, 40);
}
void paintCross(E& e, mGraphics& g) {
    if (!e.fraImgEff) return;
    // The two cuts overlap: the first shows until tick 5, and the second starts at tick 2 with its
    // frame 1.
    if (e.f <= 5) paintCentred(e, g);
    if (e.f >= 2) e.fraImgSubEff->drawFrame(looped(e.fraImgSubEff, e.f - 1), e.x, e.y, e.Dir, anchorCentre, g);
}

void beginCutAndEcho(E& e) {
    if (e.typeSub >= 2 && e.typeSub <= 4)
        e.fraImgEff = strip(e.typeSub == 3 ? 279 : e.typeSub == 2 ? 278 : 420, 70, 70);
    // The life has to be one tick longer than this list, because the echo comes a tick late. The 5
    // entries go with the table's 6 ticks, and the 3 entries of subtype 1 with the 4 set below.
    e.mPlayFrame = {0, 1, 2, 0, 3};
    if (e.typeSub != 1) return;
    e.fRemove = 4;
    e.mPlayFrame = {0, 2, 0};
}
// Draws a cut and, one tick later, its mirror image.
void paintCutAndEcho(E& e, mGraphics& g) {
    const int length = e.mPlayFrame.size();
    if (e.f >= 0 && e.f < length) e.fraImgEff->drawFrame(e.mPlayFrame[e.f], e.x, e.y, e.Dir, anchorFoot, g);
    if (e.f >= 1 && e.f <= length)
        e.fraImgEff->drawFrame(e.mPlayFrame[e.f - 1], e.x, e.y,
                               facesLeft(e) ? mGraphics::TRANS_MIRROR : mGraphics::TRANS_NONE, anchorFoot, g);
}
void beginMirroredCuts(E& e) {
    if (e.typeSub == 1) e.fraImgEff = strip(279, 70, 70);
    if (e.typeSub == 2) e.fraImgEff = strip(420, 70, 70);
}
void paintMirroredCuts(E& e, mGraphics& g) {
    // Both halves are drawn at the same place, so the picture is symmetrical and the direction of
    // the effect does not matter.
    for (const int trans : {mGraphics::TRANS_NONE, mGraphics::TRANS_MIRROR})
        e.fraImgEff->drawFrame(frameIndex(e), e.x, e.y, trans, anchorCentre, g);
}

void beginLayers(E& e) {
    e.fraImgEff = grid(321, 52, 70, 3);
    // For each tick the frames that are drawn on top of each other.
    using Frames = Array<int>;
    e.mPlayFrameVip = {Frames{0},       Frames{3}, Frames{},        Frames{},        Frames{},
                       Frames{1},       Frames{4}, Frames{},        Frames{},        Frames{},
                       Frames{2},       Frames{5}, Frames{},        Frames{3, 2, 1}, Frames{0, 2, 4},
                       Frames{3, 5, 4}, Frames{},  Frames{3, 2, 1}, Frames{0, 2, 4}, Frames{3, 5, 4}};
    // The list sets the life, which is 20 ticks. Adding or removing an entry changes both
    // together.
    e.fRemove = e.mPlayFrameVip.size();
}
void paintLayers(E& e, mGraphics& g) {
    if (e.f < 0 || e.f >= e.mPlayFrameVip.size()) return;
    // Later frames of an entry cover earlier ones, and an empty entry leaves a gap in which
    // nothing is drawn.
    for (const int frame : e.mPlayFrameVip[e.f]) e.fraImgEff->drawFrameNew(frame, e.x, e.y, 0, anchorCentre, g);
}

void createSwordman_S3(E& e) {
    if (e.typeSub == 1) e.fraImgEff = strip(423, 32, 60);
    e.vx = facesRight(e) ? 10 : -10;
    // Subtype 0 sends 3 waves, subtype 1 sends 4, and any other subtype none.
    const int count = e.typeSub == 0 ? 3 : e.typeSub == 1 ? 4 : 0;
    for (int i = 0; i < count; i++) {
        // Each wave starts 6 pixels further back than the one before, so they fly in a slanting
        // row.
        const int x = e.x + (facesRight(e) ? -6 * i : 6 * i);
        // Three waves lie at -15, 0 and 15 pixels from the middle, and four at -21, -7, 7 and 21.
        const auto p = add(e, x, count == 3 ? e.y - 15 + 15 * i : e.y - 21 + 14 * i);
        p->fRe = 12;
        const int from = x + (facesRight(e) ? 10 : -10);
        // The END_NUC_DAT effect is sent 120 pixels ahead, as far as a wave gets in its 12 ticks
        // at 10 pixels each. If `fRe` or `vx` changes, this distance should follow.
        GameScreen::addEffectEnd_ToX_ToY(E::END_NUC_DAT, 0, from, p->y - 17, from + e.vx * 12, p->y - 17, e.Dir,
                                         e.objMainEff);
    }
}
bool updateWaves(E& e) {
    dropPointsIf(e, [&](const Ref<Point>& p) {
        p->x += e.vx;
        return ++p->f >= p->fRe;
    });
    // The waves live 12 ticks, as long as the table lets the effect last, so there is no need to
    // wait for them. A longer `fRe` would be cut short.
    return true;
}
void paintWaves(E& e, mGraphics& g) {
    eachPoint(e, [&](const Ref<Point>& p) {
        e.fraImgEff->drawFrame(looped(e.fraImgEff, p->f / 4), p->x, p->y, e.Dir, anchorFoot, g);
    });
}

// -- Great blows of fighters -----------------------------------------------------------------------------------------

void addStroke(E& e, int speed) {
    const auto p = add(e, e.x, e.y, facesLeft(e) ? -speed : speed);
    // A stroke lives as long as the frame list is, so `mPlayFrame` must be filled before the first
    // call.
    p->fRe = e.mPlayFrame.size();
}
void createEndFighterS1L4(E& e) {
    struct Variant {
        Array<int> frames;
        int life, speed;
    };
    const Variant variants[] = {{{0, 1, 2, 2, 2, 1, 0}, 7, 6},
                                {{3, 4, 4, 4, 3}, 5, 6},
                                {{3, 4, 4, 3}, 4, 6},
                                {{0, 4, 2, 6, 2, 4, 0}, 7, 8},
                                {{3, 10, 5, 11, 5, 10, 3}, 7, 4}};
    // A subtype outside 1 to 4 falls back to the first variant, so the index stays within the
    // array.
    const auto& variant = variants[e.typeSub >= 1 && e.typeSub <= 4 ? e.typeSub : 0];
    e.fraImgEff = grid(274, 22, 74, 3);
    e.mPlayFrame = variant.frames;
    e.fRemove = variant.life;
    addStroke(e, variant.speed);
}
bool updateStrokes(E& e) {
    movePoints(e);
    // A new stroke follows every third tick while the effect lasts, and then `isEmpty` waits for
    // the last one to finish.
    if (e.f % 3 == 0 && e.f < e.fRemove) addStroke(e, 6);
    return isEmpty(e);
}
void paintStrokes(E& e, mGraphics& g) {
    eachPoint(e, [&](const Ref<Point>& p) {
        if (p->f < e.mPlayFrame.size()) e.fraImgEff->drawFrameNew(e.mPlayFrame[p->f], p->x, p->y, 0, anchorCentre, g);
    });
}

void createEND_Fighter_S1_Final(E& e) {
    // With low graphics, larger subtypes become 0 for good. Updating and painting then see 0 as
    // well, so subtypes 11 and 12 also lose their breaking ground.
    if (e.typeSub >= 4 && GameCanvas::isLowGraOrWP_PvP()) e.typeSub = 0;
    switch (e.typeSub) {
        case 1:
        case 11:
        case 12:
            e.fraImgEff = strip(99, 32, 32);
            e.fraImgSubEff = stripWithLowGraphicsVersion(138, 62, 64, 47, 48);
            // The longer life leaves time for the third ring, which subtype 11 adds at tick 10,
            // and for the ground to finish bursting.
            e.fRemove = 14;
            break;
        case 2:
            e.fraImgEff = strip(225, 24, 32);
            break;
        case 3:
            e.fraImgEff = stripWithLowGraphicsVersion(85, 34, 34, 28, 28);
            break;
        case 10:
            e.fraImgEff = strip(99, 32, 32);
            break;
        case 13:
            e.fraImgEff = stripOfFrames(104, 3);
            break;
        default:
            if (e.typeSub < 4 || e.typeSub > 9) break;
            e.fraImgEff = grid(273, 24, 24, 4);
            // `frame` is the column of the sheet, and subtypes 4 to 7 take columns 0 to 3.
            // `paintRings` gives subtypes 8 and 9 two columns in turn.
            e.frame = e.typeSub == 9 ? 2 : e.typeSub == 8 ? 0 : e.typeSub - 4;
    }
    for (int i = 0; i < 3; i++) addNear(e, 14, 14);
}
// Adds `count` points on an ellipse. With `breaksGround` the ground bursts at each walkable point.
void addRing(E& e, int count, int degreesApart, int radiusX, int radiusY, bool breaksGround, int pointsPerRock) {
    for (int i = 0; i < count; i++) {
        const int angle = i * degreesApart;
        // The sine and cosine are scaled by 1000. At angle 0 a `radiusX` of 75 gives 1000 * 75 /
        // 1000, so the point lies 75 pixels to the right.
        const auto p = add(e, e.x + CRes::getcos(angle) * radiusX / 1000, e.y + CRes::getsin(angle) * radiusY / 1000);
        if (!breaksGround || !isWalkable({p->x, p->y})) continue;
        // The same point now stands in both lists, so a change of its age in one is seen in the
        // other.
        e.vecSubEff->addElement(p);
        // With `pointsPerRock` 2 the rocks come at points 1, 3, 5 and so on, and with 1 at every
        // walkable point. The count includes points that cannot be walked on.
        if (i % pointsPerRock == pointsPerRock - 1) addEffect(e, E::END_ROCK_NEW, 0, p->x, p->y);
    }
}
bool updateFighter_S1_Final(E& e) {
    if (e.f >= e.fRemove) e.removeEff();
    const bool isGreat = e.typeSub == 11;
    // The rings grow outwards at ticks 3, 6 and 10. The first two close exactly, with 12 * 30 and
    // 24 * 15 degrees, and the third covers 352. Which of them break the ground depends on the
    // subtype.
    if (e.f == 3) addRing(e, 12, 30, 75, 45, isGreat || e.typeSub == 12, 1);
    if (e.f == 6 && e.typeSub != 12) addRing(e, 24, 15, 85, 55, e.typeSub == 1, 2);
    if (e.f == 10 && isGreat) addRing(e, 32, 11, 115, 80, true, 2);
    agePointsAndDropOlderThan(e, 2);
    int pointsDropped = 0;
    dropPointsIf(e.vecSubEff, [&](const Ref<Point>& p) {
        if (++p->f <= 7) return false;
        // Of the points that are dropped in the same tick, every second one leaves an END_NO_DAT
        // effect, starting with the first: 12 points leave 6.
        if (pointsDropped++ % 2 == 0) addEffect(e, E::END_NO_DAT, 0, p->x, p->y);
        return true;
    });
    return false;
}
void paintRings(E& e, mGraphics& g) {
    const auto& sheet = e.fraImgEff;
    const int rows = std::max(sheet->maxNumFrame, 1);
    // These subtypes do not animate and show frame 3 throughout.
    const bool isStill = e.typeSub == 1 || e.typeSub == 3 || (e.typeSub >= 10 && e.typeSub <= 12);
    for (int i = 0; i < e.VecEff->size(); i++) {
        const auto p = as<Point>(e.VecEff->elementAt(i));
        // Subtypes 8 and 9 alternate between columns 2 and 3 from one point to the next.
        const int column = e.typeSub == 8 ? 2 + i % 2 : e.typeSub == 9 ? e.frame + i % 2 : e.frame;
        if (e.typeSub >= 4 && e.typeSub <= 9)
            sheet->drawFrameNew(p->f % rows + column * rows, p->x, p->y, e.Dir, anchorCentre, g);
        else
            sheet->drawFrame(isStill ? 3 : looped(sheet, p->f), p->x, p->y, e.Dir, anchorCentre, g);
    }
    // Subtypes 1, 11 and 12 have this sheet, and they are also the ones whose rings break the
    // ground.
    if (e.fraImgSubEff)
        eachPoint(e.vecSubEff, [&](const Ref<Point>& p) {
            e.fraImgSubEff->drawFrame(looped(e.fraImgSubEff, p->f / 2), p->x, p->y, e.Dir, anchorFoot, g);
        });
}

// -- Thrown things fall in an arc. Their places count in hundredths of a pixel ---------------------------------------

void beginArc(E& e) {
    e.fraImgEff = e.typeSub == 2 || e.typeSub == 3 ? grid(299, 26, 26, 2) : grid(298, 24, 24, 6);
    if (e.typeSub >= 1 && e.typeSub <= 3) e.fraImgSubEff = strip(27, 24, 24);
    if (e.typeSub == 3) e.fraImgSub2Eff = grid(326, 26, 26, 3);
    // As with the edges of the blade, the hero decides the colour, and without a hero it stays as
    // it was.
    if (e.objMainEff) e.indexEff_1 = e.objMainEff->indexEff_1;
    e.fRemove = CRes::random(12, 20);
    createEndBungmerang(e);
}
bool updateArc(E& e) {
    move(e);
    // Each move uses the speed from before this addition. With a `vy` of -300 and a gravity of 50
    // the steps are -300, -250, -200 and so on, so the thing rises ever more slowly and then
    // falls.
    e.vy += e.vMax;  // vMax is the gravity here
    if (e.typeSub != 3) return true;
    // A trail point shows one frame per tick and is dropped when it has been through the rows of
    // its column.
    dropPointsIf(e, [&](const Ref<Point>& p) { return ++p->f >= e.fraImgSub2Eff->maxNumFrame; });
    // The point takes over the place in hundredths of a pixel, and `paintArc` converts it when
    // drawing.
    if (e.f < e.fRemove && e.f % 3 == 0 && !GameCanvas::lowGraphic) add(e, e.x, e.y);
    return isEmpty(e);
}
void paintArc(E& e, mGraphics& g) {
    // Places are turned into pixels here, so 12345 becomes 123. `indexEff_1` picks the column with
    // the colour, for the thing and for its trail.
    const auto draw = [&](const Ref<FrameImage>& sheet, int f, int x, int y, int trans) {
        const int rows = std::max(sheet->maxNumFrame, 1);
        sheet->drawFrameNew(f % rows + e.indexEff_1 * rows, x / 100, y / 100, trans, anchorCentre, g);
    };
    if (e.typeSub == 3) eachPoint(e, [&](const Ref<Point>& p) { draw(e.fraImgSub2Eff, p->f, p->x, p->y, 0); });
    draw(e.fraImgEff, frameIndex(e), e.x, e.y, e.Dir);
    if (e.fraImgSubEff)
        e.fraImgSubEff->drawFrame(CRes::random(e.fraImgSubEff->nFrame), e.x / 100, e.y / 100, e.Dir, anchorCentre, g);
}

// -- Skills of a class -----------------------------------------------------------------------------------------------

void createClassGunner(E& e) {
    if (!e.objTo) {
        // `VecEff` stays empty in this case, which is why `updateGrenade` and `paintGrenade` test
        // for a missing grenade.
        e.isRemove = true;
        return;
    }
    e.y -= 25;
    e.vMax = 16;
    const int x = e.objTo->x, y = yMiddle(*e.objTo);
    e.VecEff->addElement(e.create_Speed(x - e.x, y + e.objTo->dy - e.y, make<Point_Focus>(), e.x, e.y, x, y));
}
// A grenade sticks to the target that it hits, and bursts when its time is up.
bool updateGrenade(E& e) {
    const auto shot = as<Point_Focus>(e.VecEff->elementAt(0));
    if (!shot || !e.objTo) {
        e.removeEff();
        return false;
    }
    shot->f++;
    // The grenade flies until its age reaches `fRe`. After that it is set to the middle of the
    // target in every tick, so it goes wherever the target goes.
    if (shot->f < shot->fRe) {
        shot->x += shot->vx;
        shot->y += shot->vy;
    } else if (e.objTo->Action == MainObject::AC_DIE || e.objTo->returnAction()) {
        e.VecEff->removeAllElements();
        e.removeEff();
        return false;
    } else {
        shot->x = e.objTo->x;
        shot->y = yMiddle(*e.objTo);
        shot->vx = shot->vy = 0;
    }
    // The time is taken from the clock and not counted in ticks. The test also applies during the
    // flight, so a grenade whose time runs out early bursts on the way.
    if (GameCanvas::timeNow - e.time < e.timeRemove) return false;
    // Three bursts form a V, with the outer two 20 pixels to the side and 20 pixels higher.
    addEffect(e, E::END_GUNNER_2, 0, shot->x - 20, shot->y - 20);
    addEffect(e, E::END_GUNNER_2, 0, shot->x, shot->y);
    addEffect(e, E::END_GUNNER_2, 0, shot->x + 20, shot->y - 20);
    // With the list emptied, `paintGrenade` finds nothing to draw from now on.
    e.VecEff->removeAllElements();
    e.removeEff();
    return false;
}
void paintGrenade(E& e, mGraphics& g) {
    // Each of the frames 0 to 2 stays for 3 ticks, and then they start again.
    if (const auto shot = as<Point_Focus>(e.VecEff->elementAt(0)))
        e.fraImgEff->drawFrame(e.f / 3 % 3, shot->x, shot->y, 0, anchorCentre, g);
}

void createClassSwordman(E& e) {
    e.fraImgSubEff = strip(183, 20, 54);
    beginStraightFlight(e, 18);
}
bool updateStreaks(E& e) {
    move(e);
    // The hit comes at tick `fRemove`, but the streak keeps moving for 5 more ticks and so passes
    // through its target.
    if (e.f == e.fRemove) addEffectAtTarget(e, E::END_CHEF_3, 0);
    return e.f >= e.fRemove + 5;
}
void paintStreaks(E& e, mGraphics& g) {
    (e.f % 2 == 1 ? e.fraImgSubEff : e.fraImgEff)->drawFrame(0, e.x, e.y, e.Dir, anchorFoot, g);
}
void paintLightning(E& e, mGraphics& g) {
    // The place is read from the hero at each painting, so the lightning follows him. Without a
    // hero nothing is drawn.
    if (e.objMainEff)
        e.fraImgEff->drawFrame(looped(e.fraImgEff, e.f / 2), e.objMainEff->x, e.objMainEff->y, 0, anchorFoot, g);
}
// Picture 403 has 2 frames of 2 ticks each, which fits the 4 ticks in the table. A longer life
// would need more frames.
void paintDragon(E& e, mGraphics& g) { e.fraImgEff->drawFrame(e.f / 2, e.x, e.y, e.Dir, anchorCentre, g); }

// -- Heroes who show their skills before the game begins -------------------------------------------------------------

void beginShow(E& e) { e.objFireMain = e.objMainEff; }
void show(E& e, int16_t type, int subtype, int aside, int y) {
    // `aside` counts forwards, in the direction the effect faces. The effects go to the login
    // screen, because the game screen is not in use yet.
    LoginScreen::addEffectEnd(type, subtype, e.x + (facesLeft(e) ? -aside : aside), y, e.Dir, e.objMainEff);
}
// Returns the y of a point about half-way up the figure.
int yOfChest(const MainObject& obj) { return obj.y - obj.dy - obj.hOne / 3 * 2 + 10; }
bool showBlade(E& e) {
    if (!e.objFireMain) return true;
    // The cuts alternate: subtype 1 a little higher and nearer at ticks 5 and 15, and subtype 2
    // lower and further out at tick 10.
    if (e.f == 5 || e.f == 15) show(e, E::END_SWORDMAN_5, 1, 20, yMiddle(*e.objFireMain) - 5);
    if (e.f == 10) show(e, E::END_SWORDMAN_5, 2, 30, yMiddle(*e.objFireMain) + 5);
    return true;
}
void showAtFigure(E& e, int16_t type, int subtype, int aside) {
    const auto& who = e.objFireMain;
    // The place is taken from the figure and not from the effect as in `show`, so the blows stay
    // with the figure if it moves.
    if (who)
        LoginScreen::addEffectEnd(type, subtype, who->x + (facesLeft(e) ? -aside : aside), yOfChest(*who), e.Dir,
                                  e.objMainEff);
}
bool showFist(E& e) {
    if (e.f % 5 == 0) showAtFigure(e, E::END_FIGHTER_6, 2, 28);
    return true;
}
bool showKick(E& e) {
    if (e.f % 4 == 0) showAtFigure(e, E::END_CHEF_3, 0, 25);
    return true;
}
void beginBesideFigure(E& e) {
    beginShow(e);
    e.vMax = 24;
    // The effect starts 20 pixels in front of the figure, at the height of its middle.
    e.x += facesLeft(e) ? -20 : 20;
    if (e.objMainEff) e.y = yMiddle(*e.objMainEff);
}
void beginShowStorm(E& e) {
    beginBesideFigure(e);
    e.fraImgSubEff = strip(23, 24, 24);
}
void paintShowStorm(E& e, mGraphics& g) {
    if (e.f >= e.fRemove) return;
    e.fraImgSubEff->drawFrame(looped(e.fraImgSubEff, e.f), e.x, e.y, e.Dir, anchorCentre, g);
    e.fraImgEff->drawFrame(CRes::random(e.fraImgEff->nFrame), e.x, e.y, e.Dir, anchorCentre, g);
}
bool showShots(E& e) {
    // Shots in flight are moved before a new one is added, so a new shot is first seen at its
    // starting place. A shot that arrives leaves an END_CHEF_1 effect and is dropped.
    e.VecEff->removeIf([&](const Ref<Object>& entry) {
        const auto shot = as<Point_Focus>(entry);
        shot->update_Vx_Vy();
        if (shot->f < shot->fRe) return false;
        LoginScreen::addEffectEnd(E::END_CHEF_1, 0, shot->toX, shot->toY, e.Dir, e.objMainEff);
        return true;
    });
    // This holds at ticks 10, 13, 16 and 19, so four shots are fired.
    if (e.f >= 10 && e.f <= 19 && e.f % 3 == 1) {
        e.toY = e.y;
        // Each shot flies 140 pixels level to the side the figure faces at that moment, or to the
        // right if there is no figure.
        e.toX = e.x + (e.objFireMain && e.objFireMain->Dir == MainObject::DIR_LEFT ? -140 : 140);
        e.setAngle();
        const auto shot = e.create_Speed(e.toX - e.x, e.toY - e.y, make<Point_Focus>());
        shot->frame = e.setFrameAngle(CRes::angle(e.toX - e.x, e.toY - e.y));
        e.VecEff->addElement(shot);
        LoginScreen::addEffectEnd(E::END_GUNNER_1, 0, e.x, e.y, e.Dir, e.objMainEff);
    }
    // Before the first shot this is true as well, but it does not count until tick 20. After that
    // it keeps the show going until the last shot has arrived.
    return isEmpty(e);
}
void paintShots(E& e, mGraphics& g) {
    for (int i = 0; i < e.VecEff->size(); i++)
        if (const auto shot = as<Point_Focus>(e.VecEff->elementAt(i)))
            e.paint_Bullet(g, e.fraImgEff, shot->frame, shot->x, shot->y, false, 0);
}

// -- The table of kinds ----------------------------------------------------------------------------------------------

// clang-format off
constexpr EndKind kinds[] = {
    {.type = E::END_NAVIGATOR_1, .paint = paintArc, .begin = beginArc, .update = updateArc},
    {.type = E::END_GUN_SHOW, .sheet = {12, 15, 15}, .life = 20,
     .paint = paintShots, .begin = beginBesideFigure, .update = showShots},
    {.type = E::END_SWORDMAN_4, .life = 6, .ticksPerFrame = 2,
     .paint = paintSweep, .begin = beginSweep, .update = updateSwordman4},
    {.type = E::END_FIGHTER_1, .paint = paintFist, .begin = beginFist, .update = updateENDFighter1},
    {.type = E::END_SWORDMAN_SHOW, .life = 15, .begin = beginShow, .update = showBlade},
    {.type = E::END_SWORDMAN_5, .life = 3, .ticksPerFrame = 2, .paint = paintEdge, .begin = beginEdge},
    {.type = E::END_SWORDMAN_7, .life = 8, .ticksPerFrame = 2, .paint = paintCross, .begin = beginCross},
    {.type = E::END_FIGHTER_6, .sheet = {68, 28, 44}, .life = 6, .ticksPerFrame = 2,
     .paint = paintPunch, .begin = beginPunch, .update = updateFighter_6},
    {.type = E::END_SWORDMAN_8, .sheet = {70, 52, 60}, .lowGraphicsSize = {36, 41}, .life = 6,
     .paint = paintCutAndEcho, .begin = beginCutAndEcho},
    {.type = E::END_SWORDMAN_9, .sheet = {72, 32, 60}, .ticksPerFrame = 2,
     .paint = paintBlade, .begin = beginBlade, .update = updateSwordman9},
    {.type = E::END_CHEF_2, .sheet = {74, 60, 74}, .life = 20,
     .paint = paintKick, .begin = beginKick, .update = updateENDChef2},
    {.type = E::END_FIGHTER_SHOW, .life = 8, .begin = beginShow, .update = showFist},
    {.type = E::END_CHEF_5, .sheet = {69, 14, 48}, .life = 20,
     .paint = paintKick, .begin = beginKick, .update = updateENDChef2},
    {.type = E::END_NAVIGATOR_5, .sheet = {95, 32, 27}, .life = 8,
     .paint = paintCloud, .begin = beginCloud, .update = updateCloud},
    {.type = E::END_NAVIGATOR_6, .life = 6, .paint = paintStorm, .begin = beginStorm, .update = updateStorm},
    {.type = E::END_NAVIGATOR_7, .sheet = {93, 64, 48}, .lowGraphicsSize = {41, 31}, .life = 4,
     .paint = paintCentred, .update = summonCloud},
    {.type = E::END_CHEF_SHOW, .life = 9, .begin = beginShow, .update = showKick},
    {.type = E::END_SKILL_CLASS_NAVIGATOR, .sheet = {24, 15, 240}, .life = 8,
     .paint = paintThunder, .begin = createClassNavigator},
    {.type = E::END_GUNNER_9, .sheet = {108, 38, 38}, .lowGraphicsSize = {32, 32}, .life = 30, .ticksPerFrame = 2,
     .paint = paintBlast, .begin = createGunner9},
    {.type = E::END_GUNNER_10, .sheet = {112, 20, 14},
     .paint = paintBullet, .begin = createGunner10, .update = updateBullet},
    {.type = E::END_NAVIGATOR_SHOW, .sheet = {27, 24, 24}, .life = 16,
     .paint = paintShowStorm, .begin = beginShowStorm},
    {.type = E::END_FIGHTER_S1_FINAL, .sheet = {27, 24, 32}, .life = 10,
     .paint = paintRings, .begin = createEND_Fighter_S1_Final, .update = updateFighter_S1_Final},
    {.type = E::END_SWORDMAN_14, .sheet = {169, 52, 60}, .lowGraphicsSize = {40, 46}, .life = 4,
     .paint = paintMirroredCuts, .begin = beginMirroredCuts},
    {.type = E::END_GUNNER_SEA_2, .sheet = {106, 28, 28}, .life = 6, .ticksPerFrame = 2, .paint = paintCentred},
    {.type = E::END_SKILL_CLASS_GUNNER, .sheet = {188, 9, 16},
     .paint = paintGrenade, .begin = createClassGunner, .update = updateGrenade},
    {.type = E::END_SKILL_CLASS_SWORDMAN, .sheet = {10, 40, 47},
     .paint = paintStreaks, .begin = createClassSwordman, .update = updateStreaks},
    {.type = E::END_FIGHTER_S1_S4, .life = 7,
     .paint = paintStrokes, .begin = createEndFighterS1L4, .update = updateStrokes},
    {.type = E::END_GUNNER_S3_LV4, .life = 30, .ticksPerFrame = 2,
     .paint = paintRockets, .begin = createGunnerS3_Lv4, .update = fall},
    {.type = E::END_SWORDMAN_S2_L5, .paint = paintLayers, .begin = beginLayers},
    {.type = E::END_SWORDMAN_S3_L5, .sheet = {322, 32, 60}, .life = 12,
     .paint = paintWaves, .begin = createSwordman_S3, .update = updateWaves},
    {.type = E::END_NAVIGATOR_S1_L5, .life = 5,
     .paint = paintSparks, .begin = beginSparks, .update = updateNavigator_4},
    {.type = E::END_NAVIGATOR_S2_L5, .paint = paintPillar, .begin = beginPillar},
    {.type = E::END_GUNNER_S2_L5, .sheet = {283, 22, 28},
     .paint = paintFlames, .begin = create_Gunner_S2_L5, .update = updateFlames},
    {.type = E::END_LIGHTING_RED, .sheet = {387, 24, 240}, .life = 8,
     .paint = paintThunder, .begin = createClassNavigator},
    {.type = E::END_GUNNER_S2_L6, .sheet = {283, 22, 28},
     .paint = paintFlames, .begin = create_Gunner_S2_L5, .update = updateFlames},
    {.type = E::END_GUNNER_S3_LV6, .life = 30, .ticksPerFrame = 2,
     .paint = paintRockets, .begin = createGunnerS3_Lv6, .update = fall},
    {.type = E::END_RONG_TAP, .sheet = {403, 2}, .life = 4, .paint = paintDragon},
    {.type = E::END_LOI_NGUC, .sheet = {411, 3}, .life = 12, .paint = paintLightning},
    {.type = E::END_NAVIGATOR_S3_L6, .sheet = {25, 80, 40}, .life = 15,
     .paint = paintGreatStorm, .begin = beginGreatStorm, .update = updateStorm},
};
// clang-format on

}  // namespace

// The result is a view of the table and not a copy. The table exists as long as the program runs,
// so the view stays valid.
std::span<const EndKind> EndKind::ofHeroes() { return kinds; }
