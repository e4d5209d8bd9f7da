// Shots that follow their target, buffs, and the list of all kinds.
#include <unordered_map>

#include "platform/mImage.h"
#include "skills/SkillKit.h"

using namespace skillkit;

namespace {

// A shot that follows its target. Only with subType 0 it has a picture.
void createNormal(E& e) {
    if (e.subType == 0) e.fraImgEff = strip(0, 14, 14);
    e.numNextFrame = 2;
    e.vMax = 8000;  // in 1/1024 of a pixel per tick
    e.setInfoNormal(e.objFireMain);
}
void updateNormal(E& e) {
    constexpr int pixelsAboveMiddle = 0;
    e.updateAngleNormal(isTargetOnMap(e) ? e.objBeFireMain : nullptr, pixelsAboveMiddle);
}

// A light that starts in a random direction, and curves towards its target. Only its trail is drawn.
void createDanFocus(E& e) {
    e.fraImgSubEff = make<FrameImage>(picture("/eff/n1.png"), 14, 15);
    constexpr int headings[] = {90, 270, 180, 0};
    e.gocT_Arc = headings[CRes::random(4)];
    e.va = 4096;  // its speed, in 1/1024 of a pixel per tick
}
// Moves the light, and returns false when the flight is over.
bool updateAngleXP(E& e) {
    e.addPoint(e.x, e.y);
    if (!isTargetOnMap(e)) return false;
    const Spot to = middle(e.objBeFireMain);
    const int dx = to.x - e.x, dy = to.y - e.y;
    if (CRes::abs(dx) <= 15 && CRes::abs(dy) <= 15) return false;
    // The light turns by at most 15 degrees. It does not turn back to a near target that it has passed, or it would go
    // round in circles.
    const int turn = CRes::angle(dx, dy) - e.gocT_Arc;
    if (CRes::abs(turn) < 90 || int64_t(dx) * dx + int64_t(dy) * dy > 64 * 64) {
        const bool isClockwise = (turn >= 0 && turn < 180) || turn < -180;
        e.gocT_Arc = CRes::fixangle(e.gocT_Arc + (CRes::abs(turn) < 15 ? turn : isClockwise ? 15 : -15));
    }
    if (e.va < 8192) e.va += 3096;
    e.x += (dx + (e.va * CRes::getcos(e.gocT_Arc) >> 10)) >> 10;
    e.y += (dy + (e.va * CRes::getsin(e.gocT_Arc) >> 10)) >> 10;
    return true;
}
void updateDanFocus(E& e) {
    if (!areTicksOver(e) && !updateAngleXP(e)) e.f = e.fRemove;
    // When the flight is over, the effect lives on until its trail is gone.
    if (e.f > e.fRemove) endWhenTicksOverAndEmpty(e);
    agePointsAndDropOlderThan(e.VecEff, 7);
    if (e.f == e.fRemove) show(e, End::END_PARTICAL_VL, 0, here(e) + Spot{0, 10});
}
void paintDanFocus(E& e, mGraphics& g) {
    each<Point>(e.VecEff, [&](const auto& p) { drawLooped(g, e.fraImgSubEff, p->f / 2, spotOf(p), 0); });
}

void makeCasterStand(E& e) {
    e.isEff = true;  // a buff strikes nobody, so it shows no numbers
    e.objFireMain->toX = e.objFireMain->x;
    e.objFireMain->toY = e.objFireMain->y;
}

// The caster strengthens himself or a friend.
void createBuff(E& e) {
    e.addSoundBuff();
    showForMs(e, End::END_BUFF, 0, here(e), 500);
    makeCasterStand(e);
    e.objFireMain->posTransRoad = {};
}

// The caster stands still: he collects money (EFF_GET_MONEY), or changes his shape and glitters (EFF_BUFF_2 and
// EFF_END_BUFF_2).
void createMoneyOrChange(E& e) {
    e.Dir = int8_t(e.objFireMain->type_left_right);
    e.addSoundBuff();
    if (e.typeEffect == E::EFF_BUFF_2)
        for (int i = 0; i < 2; i++) showForMs(e, End::END_BUFF, 0, here(e), 900);
    e.y = e.objFireMain->y;
    makeCasterStand(e);
    e.fraImgEff = strip(101, 40, 47);
}
void showCasterWhenOver(E& e) {
    if (!areTicksOver(e)) return;
    e.objFireMain->isTanHinh = false;
    e.removeEff();
}

void paintGlitter(E& e, mGraphics& g) {
    // The sheet has two frames. After them, nothing is drawn for eight ticks.
    if (const int frame = e.f / 2 % 6; frame < 2) draw(g, e.fraImgEff, frame, here(e), e.Dir, anchorFoot);
}

constexpr SkillKind kinds[] = {
    {E::EFF_NORMAL, 60, createNormal, updateNormal, paintPlain},
    {E::EFF_DAN_FOCUS, 60, createDanFocus, updateDanFocus, paintDanFocus},
    {E::EFF_BUFF, 1, createBuff, endWhenTicksOver},
    {E::EFF_GET_MONEY, 20, createMoneyOrChange, showCasterWhenOver},
    {E::EFF_BUFF_2, 40, createMoneyOrChange, showCasterWhenOver, paintGlitter},
    {E::EFF_END_BUFF_2, 20, createMoneyOrChange, showCasterWhenOver, paintGlitter},
};

}  // namespace

SkillKind::Family SkillKind::ofBuffsAndShots() { return kinds; }

std::vector<const SkillKind*> SkillKind::all() {
    const Family families[] = {
        ofBuffsAndShots(),
        // Heroes. The two skills EFF_AGENT2_1 and EFF_AGENT2_2 of a boss are here too, as they copy skills of heroes.
        ofFighters(),
        ofSwordmen(),
        ofChefs(),
        ofNavigators(),
        ofGunners(),
        ofTechniques(),  // skills that belong to no class
        // Monsters, bosses and special powers.
        ofMonsters(),
        ofCastAtPlaces(),  // skills that are cast at places, not at targets
        ofEarlyBosses(),
        ofWarlords(),
        ofMiddleBosses(),
        ofLateBosses(),
        ofFireIceSmokeSand(),
        ofLightningMagmaBeast(),
        ofStretchKnifeWaxWeight(),
        ofGreatBlows(),
    };
    std::vector<const SkillKind*> rows;
    for (const auto family : families)
        for (const auto& kind : family) rows.push_back(&kind);
    return rows;
}

const SkillKind* SkillKind::find(int type) {
    static const auto byType = [] {
        std::unordered_map<int, const SkillKind*> rows;
        for (const auto* kind : all()) rows[kind->type] = kind;
        return rows;
    }();
    const auto found = byType.find(type);
    return found == byType.end() ? nullptr : found->second;
}
