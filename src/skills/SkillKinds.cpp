// The plain shot, buffs, and the list of all kinds.
#include <unordered_map>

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

// The caster stands in a whirl while changing.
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
    if (const int frame = e.f / 2 % 6; frame < 2) draw(g, e.fraImgEff, frame, here(e), e.Dir, standing);
}

constexpr SkillKind kinds[] = {
    {E::EFF_NORMAL, 60, createNormal, updateNormal, paintPlain},
    {E::EFF_BUFF, 1, createBuff, endWithLife},
    {E::EFF_GET_MONEY, 20, createChange, updateChange},
    {E::EFF_BUFF_2, 40, createChange, updateChange, paintChange},
    {E::EFF_END_BUFF_2, 20, createChange, updateChange, paintChange},
};

}  // namespace

SkillKind::Family SkillKind::usual() { return kinds; }

std::vector<const SkillKind*> SkillKind::all() {
    std::vector<Family> families{usual(),        ofFighters(), ofSwordmen(),  ofChefs(),
                                 ofNavigators(), ofGunners(),  ofTechniques()};
    for (const auto family : ofBeasts()) families.push_back(family);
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
