// Skills that monsters cast at places of the map. Most have several parts, each with a number of its own: warnings,
// which last as long as the server says, and then the blow.
#include "game/GameScreen.h"
#include "skills/BeastKit.h"

using namespace beastkit;

namespace {

void putAtCastersMiddle(E& e) { put(e, middle(e.objFireMain)); }
void putAtCastersFeet(E& e) { put(e, spotOf(e.objFireMain)); }
void turnCasterLikeEffect(E& e) { e.objFireMain->Dir = e.Dir; }
// The y axis points down, so a quarter of the figure's height is taken away from its feet: a
// figure 40 pixels high has its knees 10 pixels above its place.
Spot knees(const Figure& obj) { return spotOf(obj) + Spot{0, -obj->hOne / 4}; }

// Shows lines that fly into the caster.
void gatherStrength(E& e) { show(e, End::END_LINE_IN, 2, middle(e.objFireMain)); }

// Calls `run` for each place at which the skill is cast.
template <class Do>
void eachPlace(E& e, Do run) {
    // Empty entries are skipped. `run` must not remove places, or the entry that moves up would be
    // passed over; updateNoNangLuong3() removes places and so has a loop of its own.
    for (int i = 0; i < e.vecPos->size(); i++)
        if (const auto place = e.vecPos->elementAt(i)) run(place);
}

// Draws a blinking circle on the ground. The sheet holds a quarter of the circle.
template <class P>
void drawMark(E& e, mGraphics& g, const Ref<P>& mark) {
    using G = mGraphics;
    // Each quarter is anchored at the corner that touches the middle of the circle. The unturned
    // picture is the upper left quarter, so its bottom right corner lies on the mark.
    constexpr std::pair<int, int> quarters[] = {{G::TRANS_NONE, anchorBottomRight},
                                                {G::TRANS_MIRROR, anchorBottomLeft},
                                                {G::TRANS_MIRROR_ROT180, anchorTopRight},
                                                {G::TRANS_ROT180, 0}};
    // The frame swaps between two neighbours every three counts of mark->f, starting from
    // mark->frame: with frame 2 the circle shows frames 2 and 3 in turn. While mark->f stands
    // still, the circle does not blink.
    for (const auto& [trans, anchor] : quarters)
        draw(g, e.fraImgSubEff, mark->f / 3 % 2 + mark->frame, spotOf(mark), trans, anchor);
}

// -- A leap ----------------------------------------------------------------------------------------------------------

void createStomp1(E& e) {
    e.fraImgEff = stripWithLowGraphicsVersion(173, 70, 42, 50, 30);
    e.fraImgSubEff = strip(172, 60, 43);
    putAtCastersMiddle(e);
    e.levelPaint = -1;
}
// Both circles lie at the goal. The first keeps frame 0, as only marks with a frame above 0 grow;
// the second goes from 2 to 4 to 6. Neither blinks before tick 26, because mark->f is not counted
// until then. The server's duration decides when this part ends.
void update_Stomp1(E& e) {
    if (e.f == 15) add(e.VecEff, goal(e));
    if (isDurationFromServerOver(e)) return e.removeEff();
    if (e.f == 17) add(e.VecEff, goal(e))->frame = 2;  // a smaller circle, which grows at the ticks 19 and 21
    each<Point>(e.VecEff, [&](const Particle& mark) {
        if (atTick(e, {19, 21}) && mark->frame > 0) mark->frame += 2;
        if (e.f >= 26) mark->f++;
    });
}
void paintStomp_1(E& e, mGraphics& g) {
    // Until tick 20 the caster's picture repeats the first three frames, two ticks each. From tick
    // 21 the count is no longer cut to three, so the rest of the sheet is shown too.
    drawLooped(g, e.fraImgEff, e.f < 21 ? e.f / 2 % 3 : e.f / 2, spotOf(e.objFireMain), e.Dir);
    each<Point>(e.VecEff, [&](const Particle& mark) { drawMark(e, g, mark); });
}

void createStomp2(E& e) {
    e.fraImgEff = strip(76, 32, 70);
    e.fraImgSubEff = strip(129, 40, 80);
    putAtCastersFeet(e);
}
// The steps hang on the tick numbers: he vanishes at 6, is moved at 13, is down at 17, and the
// ground bursts at 18. The life of 22 ticks in the table must stay above 18, or the burst would be
// lost.
void updateStomp2(E& e) {
    if (areTicksOver(e)) return e.removeEff();
    const auto& caster = e.objFireMain;
    // The caster rises, waits unseen 480 pixels up until tick 13, and lands at tick 17.
    caster->dy = e.f <= 5 ? 40 * e.f : std::clamp(2040 - 120 * e.f, 0, 480);
    // The same call hides the caster in the ticks 6 to 12 and shows him again at 13. Hiding covers
    // the jump of dy from 200 at tick 5 to 480 at tick 6.
    if (during(e, 6, 13)) setCasterHidden(e, e.f < 13);
    // He changes his place while he is still 480 pixels up, so he comes down on the goal: dy is
    // 360 at tick 14, then 240, 120 and 0.
    if (e.f == 13) put(*caster, goal(e));
    if (e.f != 18) return;
    e.addVir(2, 6, 10, false);
    show(e, End::END_STOMP_1, 0, spotOf(caster) + Spot{0, 22});
    for (int i = 0; i < 2; i++) show(e, End::END_ROCK, 0, spotOf(caster) + Spot{randomSigned(9), 0});
}
void paintStomp2(E& e, mGraphics& g) {
    // The effect itself stays at the place of the take-off, so the caster's dy is taken away here
    // to let the picture rise with him.
    if (e.f <= 5) drawLooped(g, e.fraImgEff, e.f, {e.x, e.y - e.objFireMain->dy}, e.Dir, anchorFoot);
    if (during(e, 13, 18)) drawLooped(g, e.fraImgSubEff, e.f, feetOf(e.objFireMain), e.Dir, anchorFoot);
}

// -- Rings of bursts -------------------------------------------------------------------------------------------------

void createRings1(E& e) {
    e.fraImgEff = stripWithLowGraphicsVersion(77, 64, 75, 43, 50);
    put(e, knees(e.objFireMain));
}
void paintRings_1(E& e, mGraphics& g) {
    // The speed changes with the picture: up to tick 40 two frames alternate, four ticks each, and
    // after that the whole sheet runs at two ticks a frame.
    e.numNextFrame = e.f < 41 ? 4 : 2;
    const int step = e.f / e.numNextFrame;
    drawLooped(g, e.fraImgEff, e.f < 41 ? step % 2 : step, middle(e.objFireMain), e.Dir);
}

void createRings2(E& e) {
    e.fraImgEff = strip(174, 40, 40);
    e.fraImgSubEff = strip(26, 40, 40);
    putAtCastersFeet(e);
}
void updateRings2(E& e) {
    // Three flattened rings open one after the other, each wider than the last. The first two
    // close exactly (8 times 45 and 12 times 30 degrees are 360); the third covers 16 times 22,
    // which is 352. Each burst is a particle of this effect and also an effect of its own.
    constexpr struct {
        int tick, count, firstAngle, degreesApart, rx, ry;
    } rings[] = {{2, 8, 0, 45, 43, 23}, {8, 12, 22, 30, 65, 40}, {14, 16, 45, 22, 100, 65}};
    if (e.f == 14) e.addVir(2, 6, 12, false);
    for (const auto& ring : rings)
        for (int i = 0; e.f == ring.tick && i < ring.count; i++) {
            const auto p = add(e.VecEff, onEllipse(here(e), ring.firstAngle + i * ring.degreesApart, ring.rx, ring.ry));
            show(e, End::END_NO_DAT_NHO, 0, spotOf(p));
        }
    // The last ring comes at tick 14 and its particles are dropped soon after they are 7 ticks
    // old, well before the 30 ticks of this skill are over.
    agePointsAndDropOlderThan(e.VecEff, 7);
    endWhenTicksOver(e);
}
void paintRings2(E& e, mGraphics& g) {
    if (e.f <= 3) drawLooped(g, e.fraImgSubEff, e.f / 2, here(e), e.Dir);
    drawParticlesLooped(g, e.fraImgEff, e.VecEff, 2, e.Dir, anchorFoot);
}

// -- Strength that is gathered and breaks out of the ground ----------------------------------------------------------

void beginOnCaster(E& e) {
    putAtCastersMiddle(e);
    turnCasterLikeEffect(e);
}
// Shows strength flowing into the caster from a figure near him. The next call goes on with the figures after that one.
void showDrainFromNextFigure(E& e) {
    // e.indexObjBefire remembers between calls where the search goes on. One call shows at most
    // one stream, from the first figure that is not the caster and stands within 220 pixels of
    // him.
    const auto& all = GameScreen::vecPlayers;
    const auto& caster = e.objFireMain;
    for (int i = e.indexObjBefire; i < all->size(); i++) {
        // A search that starts at the last figure sets the index back to 0 before that figure is
        // tested, so the next call starts at the front even if this one is skipped.
        if (e.indexObjBefire == all->size() - 1) e.indexObjBefire = 0;
        const auto& obj = all->elementAt(i);
        if (!obj || obj == caster || MainObject::getDistance(obj->x, obj->y, caster->x, caster->y) > 220) continue;
        // With five figures, a find at index 2 makes the next search start at 3, and a find at
        // index 4 makes it start at 0.
        e.indexObjBefire = (i + 1) % all->size();
        return showWithTarget(e, End::END_HUT_MP_HP, 0, middle(obj), caster, caster->Dir);
    }
}
void updateNoNangLuong1(E& e) {
    if (e.f == 5) gatherStrength(e);
    if (chance(6)) showDrainFromNextFigure(e);
    endAfterDurationFromServer(e);
}

void createMarks(E& e) {
    e.fraImgSubEff = strip(172, 60, 43);
    e.levelPaint = -1;
}
template <int first>
void blinkMarksFromTick(E& e) {
    // The places count their own ticks, and drawMark() reads that count. Before tick `first` the
    // circles therefore stand still as a first warning, and from then on they blink.
    if (e.f >= first) eachPlace(e, [](const auto& place) { place->f++; });
    endAfterDurationFromServer(e);
}
void paintMarks(E& e, mGraphics& g) {
    eachPlace(e, [&](const auto& place) {
        drawMark(e, g, place);
        g.setColor(0);
        // A dot of 3 by 3 pixels lies over the point where the four quarters meet.
        g.fillRect(place->x - 1, place->y - 1, 3, 3);
    });
}

void createNoNangLuong3(E& e) {
    e.fraImgEff = stripWithLowGraphicsVersion(118, 62, 64, 47, 48);
    e.fraImgSubEff = stripWithLowGraphicsVersion(173, 70, 42, 50, 30);
}
void updateNoNangLuong3(E& e) {
    // Each place has a count of its own. The burst must be tested before the count goes up, so
    // that it comes once, when the count is 0. The place is removed when its count reaches 8.
    for (int i = 0; i < e.vecPos->size(); i++) {
        const auto place = e.vecPos->elementAt(i);
        if (place->f == 0) {
            e.addVir(2, 6, 10, false);
            show(e, End::END_NO_DAT, 0, spotOf(place));
            show(e, End::END_ROCK, 0, spotOf(place));
        }
        // After a removal the next place moves into this index, so i goes back by one to meet it.
        if (++place->f > 7) e.vecPos->removeElementAt(i--);
    }
    // The table gives this kind a life of 0, so it is the emptied list that decides when the skill
    // ends.
    if (e.vecPos->size() == 0) endWhenTicksOver(e);
}
void paintNoNangLuong3(E& e, mGraphics& g) {
    eachPlace(e, [&](const auto& place) {
        drawLooped(g, e.fraImgEff, place->f / 2, spotOf(place), e.Dir, anchorFoot);
        drawLooped(g, e.fraImgSubEff, place->f / 2, spotOf(place), e.Dir);
    });
}

// -- Blasts that march ahead, four abreast ---------------------------------------------------------------------------

constexpr int lanes[] = {-30, -10, 10, 30};  // how many pixels below the effect each blast is

void createNoTheoHuong_1(E& e) {
    e.fraImgEff = strip(175, 13, 11);
    e.levelPaint = -1;
    beginOnCaster(e);
}
void updateNoTheoHuong_1(E& e) {
    if (e.f == 5) {
        gatherStrength(e);
        // The leaders at the ticks 20 and 40 start from the effect's place, so it has to be moved
        // from the caster's middle to the ground before then.
        putAtCastersFeet(e);
    }
    if (atTick(e, {20, 40}))
        for (const int lane : lanes) add(e.VecEff, spotAhead(e, 20, lane))->vx = ahead(e, 40);
    // Dust keeps its first frame until its count is 8, then changes at 8 and 10, and is dropped at
    // 12. This loop runs before the leaders' loop, so new dust is first aged in the next tick.
    dropIf<Point>(e.VecSubEff, [](const Particle& dust) {
        if (++dust->f >= 7 && dust->f % 2 == 0) dust->frame++;
        return dust->frame >= 3;
    });
    // A leader drops dust and jumps 40 pixels at the counts 1, 4, 7, 10 and 13. Starting 20 pixels
    // ahead, it leaves dust at 20, 60, 100, 140 and 180 pixels, and is dropped at 14.
    dropIf<Point>(e.VecEff, [&](const Particle& leader) {  // leads the dust ahead, and is not drawn itself
        if (++leader->f % 3 == 1) {
            add(e.VecSubEff, spotOf(leader));
            leader->x += leader->vx;
        }
        return leader->f >= 14;
    });
    endAfterDurationFromServer(e);
}
void paintNoTheoHuong_1(E& e, mGraphics& g) { drawOwnFrames(g, e.fraImgEff, e.VecSubEff, e.Dir); }

void updateNoTheoHuong_2(E& e) {
    // The blows come at the ticks 3, 9, 15, 21 and 27, at 20, 60, 100, 140 and 180 pixels ahead:
    // the same distances at which the first part leaves its dust.
    if (e.f < 30 && e.f % 6 == 3) {
        e.addVir(3, 5, 10, false);
        for (const int lane : lanes) show(e, End::END_MACE_2, 0, spotAhead(e, 40 * (e.f / 6) + 20, lane));
    }
    endWhenTicksOver(e);
}

// -- A lobbed shot ---------------------------------------------------------------------------------------------------

void createVioletAura(E& e) {
    e.fraImgEff = strip(178, 70, 65);
    e.numNextFrame = 2;
    putAtCastersMiddle(e);
}
void updateLobber1(E& e) {
    if (e.f == 5) gatherStrength(e);
    endAfterDurationFromServer(e);
}
void paintAura(E& e, mGraphics& g) {
    // The place is read from the caster in each drawing, not from the effect, so the aura stays
    // with him when he moves.
    const Spot spot = e.typeEffect == E::EFF_MONSTER_HUT_MAU ? knees(e.objFireMain) : middle(e.objFireMain);
    // The frames follow the game's clock and not e.f, so auras with the same numNextFrame change
    // their frames together.
    drawLooped(g, e.fraImgEff, GameCanvas::gameTick / e.numNextFrame, spot, e.Dir);
}

// Returns how many ticks a shot needs to fall `depth` pixels from the top of its arc, or 0 if it needs more than 59.
int ticksToFall(int depth, int gravity) {
    // The speed grows by `gravity` in each tick, so after n ticks the fall is gravity * n * (n +
    // 1) / 2. With gravity 4 and depth 84 that takes 6 ticks: 4 + 8 + 12 + 16 + 20 + 24. A depth
    // of 0 or less gives 0 at once.
    int ticks = 0;
    while (depth > 0 && ticks < 59) depth -= gravity * ++ticks;
    return depth > 0 ? 0 : ticks;
}
// saved(e) is the place of the shot: x in thousandths of a pixel, y in pixels.
void createLobber3(E& e) {
    e.fraImgEff = strip(83, 14, 14);
    e.fraImgSubEff = strip(51, 9, 9);
    e.fraImgSub2Eff = strip(52, 5, 5);
    e.xplus = 4;     // the gravity
    e.vy1000 = -24;  // the shot begins to fly upwards
    putAtCastersMiddle(e);
    // This reads e.x and e.y, so the effect must have been put on the caster first.
    setSaved(e, {e.x * 1000, e.y});
    // A rough estimate: the shot rises for 5 ticks, and falls from 84 pixels above its start.
    e.fRemove = 5 + ticksToFall(e.toY + 84 - e.y, e.xplus);
    // fRemove is at least 5 here, so this never divides by zero. For a goal level with the start
    // it is 5 + 6 = 11, and a goal 110 pixels away then gives 10000, which is 10 pixels per tick.
    e.vx1000 = (e.toX - e.x) * 1000 / e.fRemove;
}
void updateLobber3(E& e) {
    // Despite its name, vy1000 counts whole pixels, as the saved y does. The gravity is added
    // before the move, so the shot moves by -20, -16, -12, -8, -4, 0, 4 and so on, and is level
    // with its start again after 11 moves.
    e.vy1000 += e.xplus;
    setSaved(e, saved(e) + Spot{e.vx1000, e.vy1000});
    if (e.f == e.fRemove) {
        // The flight time is only estimated, so the shot is set exactly on the goal for its last
        // tick. For a goal 100 pixels lower, fRemove is 15, and 15 moves would bring the shot 120
        // pixels down.
        setSaved(e, {e.toX * 1000, e.toY});
        show(e, End::END_LOBBER_1, 0, goal(e) + Spot{0, 10});
    }
    if (!areTicksOver(e))
        add(e.VecEff, {saved(e).x / 1000, saved(e).y})->fraImgEff = chance(3) ? e.fraImgSubEff : e.fraImgSub2Eff;
    // The effect outlives the shot until the last sparks of the trail are gone. The saved place
    // goes on moving meanwhile, but paintLobber3() no longer draws the shot after fRemove.
    endWhenTicksOverAndEmpty(e);
    agePointsAndDropOlderThan(e.VecEff, 7);
}
void paintLobber3(E& e, mGraphics& g) {
    if (e.f <= e.fRemove) draw(g, e.fraImgEff, 1, {saved(e).x / 1000, saved(e).y}, e.Dir);
    each<Point>(e.VecEff, [&](const Particle& p) { draw(g, p->fraImgEff, p->f / 2, spotOf(p), e.Dir); });
}

// -- Rings that sway around the caster and carry him off -------------------------------------------------------------

void createSwayer3(E& e) {
    e.fraImgEff = strip(179, 54, 25);
    for (int i = 0; i < 5; i++) {
        const auto ring = add(e.VecEff, {0, -CRes::random(30)});
        ring->vy = CRes::random_Am(3, 8);
        ring->frame = CRes::random(3);
    }
}
void updateSwayer3(E& e) {
    each<Point>(e.VecEff, [](const Particle& ring) {
        // A ring turns back only if it is at or past the edge towards which it moves. Without the
        // test of vy, a ring that has overshot could turn again in the next tick and hang at the
        // edge. For example, y = -2 with vy = 5 gives 3, and then -2 again.
        if (ring->vy > 0 ? ring->y >= 0 : ring->y <= -30) ring->vy = -ring->vy;
        ring->y += ring->vy;
    });
    // The rings are drawn relative to the caster, so they go with him to the goal and sway there
    // for the last ten ticks.
    if (e.f == 30) put(*e.objFireMain, goal(e));
    endWhenTicksOver(e);
}
void paintSwayer3(E& e, mGraphics& g) {
    each<Point>(e.VecEff, [&](const Particle& ring) {
        draw(g, e.fraImgEff, ring->frame, spotOf(e.objFireMain) + Spot{0, ring->y}, e.Dir, anchorFoot);
    });
}

// -- The tricks of elite monsters ------------------------------------------------------------------------------------

void createHutMau(E& e) {
    e.fraImgEff = strip(180, 32, 63);
    e.numNextFrame = 3;
    put(e, knees(e.objFireMain));
    turnCasterLikeEffect(e);
}

void createAuraBehind(E& e) {
    e.fraImgEff =
        e.typeEffect == E::EFF_MONSTER_GIAP_GAI ? strip(189, 37, 62) : stripWithLowGraphicsVersion(181, 47, 63, 38, 51);
    e.numNextFrame = 3;
    e.levelPaint = -1;
    beginOnCaster(e);
}

void beginAtCastersFeet(E& e) {
    putAtCastersFeet(e);
    turnCasterLikeEffect(e);
}
void createChayThang1(E& e) {
    e.fraImgEff = stripWithLowGraphicsVersion(8, 40, 47, 40, 47);
    beginAtCastersFeet(e);
}
void updateMonster_Chay_Thang(E& e) {
    // The first puff comes at tick 24, then one every 12 ticks. Each starts ahead of where the
    // caster is at that moment.
    if (e.f > 12 && e.f % 12 == 0) add(e.VecEff, spotOf(e.objFireMain) + Spot{ahead(e, 15), 0})->vx = ahead(e, 15);
    dropIf<Point>(e.VecEff, [](const Particle& puff) {
        puff->update();
        // The frame is raised only once the puff's count is above 6. It then goes up in each tick,
        // and the puff is dropped when it would reach frame 3.
        return puff->f > 6 && ++puff->frame > 2;
    });
    endAfterDurationFromServer(e);
}
void paintChayThang(E& e, mGraphics& g) { drawOwnFrames(g, e.fraImgEff, e.VecEff, e.Dir, anchorFoot); }
void updateChayThang2(E& e) {
    // The speed is set anew in each tick. It must become 0 before the effect ends in the next
    // line, or the caster would keep his running speed.
    e.objFireMain->vx = areTicksOver(e) ? 0 : ahead(e, 15);
    endWhenTicksOver(e);
}

void updateMonster_DanhTron(E& e) {
    // The blow falls in tick 1 alone. It looks through all figures of the screen instead of a list
    // of targets, and takes the players within 60 pixels of the caster.
    for (int i = 0; e.f == 1 && i < GameScreen::vecPlayers->size(); i++) {
        const auto obj = GameScreen::vecPlayers->elementAt(i);
        if (!obj || obj->typeObject != MainObject::CAT_PLAYER) continue;
        if (MainObject::getDistance(obj->x, obj->y, e.objFireMain->x, e.objFireMain->y) > 60) continue;
        e.setAva(flinchOnly, obj);
        show(e, End::END_GUNNER_1, 0, middle(obj));
    }
    endWhenTicksOver(e);
}

void createNemBoom1(E& e) {
    // The two makers can be joined because they fill different pictures: the aura uses fraImgEff
    // and the circles use fraImgSubEff, which drawMark() expects.
    e.setAngle();
    createAuraBehind(e);
    createMarks(e);
}
void paintNemBoom1(E& e, mGraphics& g) {
    paintAura(e, g);
    eachPlace(e, [&](const auto& place) { drawMark(e, g, place); });
}

void createMonster_NEM_BOOM_2(E& e) {
    e.setAngle();
    turnCasterLikeEffect(e);
    e.fraImgEff = strip(188, 9, 16);
    e.numNextFrame = 2;
    e.vMax = 12;
    put(e, {spotAhead(e, 15).x, e.objFireMain->y - e.objBeFireMain->hOne / 2});
    flyTo(e, goal(e));
}
void updateNemBoom2(E& e) {
    if (!areTicksOver(e)) return;
    // The blast is shown at the goal and not at the shot's own place, so it does not depend on
    // where the flight has stopped.
    show(e, End::END_WARLORD_2, 0, goal(e));
    e.removeEff();
}

void createKhongDanh1(E& e) {
    e.fraImgEff = stripWithLowGraphicsVersion(182, 56, 80, 40, 57);
    e.numNextFrame = 2;
    e.levelPaint = -1;
    putAtCastersMiddle(e);
}
// Sparks fly from the places to the caster.
void createKhongDanh2(E& e) {
    // All the work is done once, here in the maker. The sparks are effects of their own, and this
    // one only waits out its ten ticks.
    eachPlace(e, [&](const auto& place) {
        showWithTarget(e, End::END_HUT_MP_HP, 0, spotOf(place) + Spot{0, -30}, e.objFireMain, e.objFireMain->Dir);
    });
}

// A life of 0 stands for kinds whose end is decided elsewhere: by the server's duration, by an
// emptied list, or by a number of ticks found when the skill is made. Kinds without a paint
// function show themselves only through other effects or through the caster.
constexpr SkillKind kinds[] = {
    {E::EFF_STOMP_1, 0, createStomp1, update_Stomp1, paintStomp_1},
    {E::EFF_STOMP_2, 22, createStomp2, updateStomp2, paintStomp2},
    {E::EFF_RINGS_1, 0, createRings1, endAfterDurationFromServer, paintRings_1},
    {E::EFF_RINGS_2, 30, createRings2, updateRings2, paintRings2},
    {E::EFF_NO_NANG_LUONG_1, 0, beginOnCaster, updateNoNangLuong1},  // a burst of strength
    {E::EFF_NO_NANG_LUONG_2, 0, createMarks, blinkMarksFromTick<26>, paintMarks},
    {E::EFF_NO_NANG_LUONG_3, 0, createNoNangLuong3, updateNoNangLuong3, paintNoNangLuong3},
    {E::EFF_NO_THEO_HUONG_1, 0, createNoTheoHuong_1, updateNoTheoHuong_1, paintNoTheoHuong_1},  // blasts ahead
    {E::EFF_NO_THEO_HUONG_2, 30, turnCasterLikeEffect, updateNoTheoHuong_2},
    {E::EFF_LOBBER_1, 0, createVioletAura, updateLobber1, paintAura},
    {E::EFF_LOBBER_2, 0, createMarks, blinkMarksFromTick<11>, paintMarks},
    {E::EFF_LOBBER_3, 0, createLobber3, updateLobber3, paintLobber3},
    {E::EFF_SWAYER_1, 0, createVioletAura, updateLobber1, paintAura},
    {E::EFF_SWAYER_2, 0, nullptr, endAfterDurationFromServer},
    {E::EFF_SWAYER_3, 40, createSwayer3, updateSwayer3, paintSwayer3},
    {E::EFF_SWAYER_4, 0, nullptr, endAfterDurationFromServer},
    {E::EFF_MONSTER_HUT_MAU, 0, createHutMau, endAfterDurationFromServer, paintAura},              // a drain of health
    {E::EFF_MONSTER_CHAY_THANG_1, 0, createChayThang1, updateMonster_Chay_Thang, paintChayThang},  // a run ahead
    {E::EFF_MONSTER_CHAY_THANG_2, 8, beginAtCastersFeet, updateChayThang2},
    {E::EFF_MONSTER_GIAP_GAI, 0, createAuraBehind, endAfterDurationFromServer, paintAura},     // thorns
    {E::EFF_MONSTER_HUT_MANA, 0, createAuraBehind, endAfterDurationFromServer, paintAura},     // a drain of mana
    {E::EFF_MONSTER_DANH_TRON_1, 0, createAuraBehind, endAfterDurationFromServer, paintAura},  // a blow all around
    {E::EFF_MONSTER_DANH_TRON_2, 4, nullptr, updateMonster_DanhTron},
    {E::EFF_MONSTER_NEM_BOOM_1, 0, createNemBoom1, blinkMarksFromTick<11>, paintNemBoom1},  // a thrown bomb
    {E::EFF_MONSTER_NEM_BOOM_2, 0, createMonster_NEM_BOOM_2, updateNemBoom2, paintPlain},
    {E::EFF_MONSTER_KHONG_DANH_1, 0, createKhongDanh1, endAfterDurationFromServer, paintAura},  // sparks, no blow
    {E::EFF_MONSTER_KHONG_DANH_2, 10, createKhongDanh2, endWhenTicksOver},
};

}  // namespace

// The table lives as long as the program, so the pointers to its rows that SkillKind::all()
// collects stay valid.
SkillKind::Family SkillKind::ofCastAtPlaces() { return kinds; }
