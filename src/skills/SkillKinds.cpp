// Shots that follow their target, buffs, and the list of all kinds.
#include <unordered_map>

#include "platform/mImage.h"
#include "skills/SkillKit.h"

using namespace skillkit;

namespace {

void createNormal(E& e) {
    if (e.subType == 0) e.fraImgEff = strip(0, 14, 14);
    e.numNextFrame = 2;
    e.vMax = 8000;
    e.setInfoNormal(e.objFireMain);
}
void updateNormal(E& e) { e.updateAngleNormal(hasTarget(e) ? e.objBeFireMain : nullptr, 0); }

// A light that starts in a random direction, and curves towards its target. Only its trail is drawn.
void createDanFocus(E& e) {
    e.fraImgSubEff = make<FrameImage>(picture("/eff/n1.png"), 14, 15);
    constexpr int headings[] = {90, 270, 180, 0};
    e.gocT_Arc = headings[CRes::random(4)];
    e.va = 4096;
}
// Moves the light, and returns false when the flight is over.
bool updateAngleXP(E& e) {
    e.addPoint(e.x, e.y);
    if (!hasTarget(e)) return false;
    const Spot to = middle(e.objBeFireMain);
    const int dx = to.x - e.x, dy = to.y - e.y;
    if (CRes::abs(dx) <= 15 && CRes::abs(dy) <= 15) return false;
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
    if (!isOver(e) && !updateAngleXP(e)) e.f = e.fRemove;
    if (e.f > e.fRemove) endWhenSpent(e);
    age(e.VecEff, 7);
    if (e.f == e.fRemove) show(e, End::END_PARTICAL_VL, 0, here(e) + Spot{0, 10});
}
void paintDanFocus(E& e, mGraphics& g) {
    each<Point>(e.VecEff, [&](const auto& p) { drawLooped(g, e.fraImgSubEff, p->f / 2, spotOf(p), 0); });
}

void standStill(E& e) {
    e.isEff = true;
    e.objFireMain->toX = e.objFireMain->x;
    e.objFireMain->toY = e.objFireMain->y;
}

void createBuff(E& e) {
    e.addSoundBuff();
    showFor(e, End::END_BUFF, 0, here(e), 500);
    standStill(e);
    e.objFireMain->posTransRoad = {};
}

// The caster stands still while he changes his shape in a whirl or, with EFF_GET_MONEY, collects money without one.
void createChange(E& e) {
    e.Dir = int8_t(e.objFireMain->type_left_right);
    e.addSoundBuff();
    if (e.typeEffect == E::EFF_BUFF_2)
        for (int i = 0; i < 2; i++) showFor(e, End::END_BUFF, 0, here(e), 900);
    e.y = e.objFireMain->y;
    standStill(e);
    e.fraImgEff = strip(101, 40, 47);
}
void updateChange(E& e) {
    if (!isOver(e)) return;
    e.objFireMain->isTanHinh = false;
    e.removeEff();
}

void paintChange(E& e, mGraphics& g) {
    if (const int frame = e.f / 2 % 6; frame < 2) draw(g, e.fraImgEff, frame, here(e), e.Dir, anchorFoot);
}

constexpr SkillKind kinds[] = {
    {E::EFF_NORMAL, 60, createNormal, updateNormal, paintPlain},
    {E::EFF_DAN_FOCUS, 60, createDanFocus, updateDanFocus, paintDanFocus},
    {E::EFF_BUFF, 1, createBuff, endWithLife},
    {E::EFF_GET_MONEY, 20, createChange, updateChange},
    {E::EFF_BUFF_2, 40, createChange, updateChange, paintChange},
    {E::EFF_END_BUFF_2, 20, createChange, updateChange, paintChange},
};

}  // namespace

SkillKind::Family SkillKind::usual() { return kinds; }

std::vector<const SkillKind*> SkillKind::all() {
    const Family families[] = {
        usual(),
        // Heroes. EFF_AGENT2_1 and EFF_AGENT2_2 belong to a boss, but are defined beside the heroes' skills that they
        // copy.
        ofFighters(),
        ofSwordmen(),
        ofChefs(),
        ofNavigators(),
        ofGunners(),
        ofTechniques(),
        // Monsters, bosses and special powers.
        ofMonsters(),
        ofCastAtPlaces(),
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
