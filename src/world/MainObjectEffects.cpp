// Buffs, states and other effects on an object: how they begin, run and end, and where they are drawn.
#include "character/MainSkill.h"
#include "effects/DataSkillEff.h"
#include "effects/Effect_End.h"
#include "effects/Effect_Spec.h"
#include "effects/MainBuff.h"
#include "game/GameScreen.h"
#include "platform/CRes.h"
#include "platform/FrameImage.h"
#include "platform/lists.h"
#include "platform/mGraphics.h"
#include "skills/Effect_Skill.h"
#include "skills/Object_Effect_Skill.h"
#include "ui/GameCanvas.h"
#include "world/MainObject.h"

namespace {

// Limits handed to addWithin: mostBuffs for each of the two buff lists, mostDataEffects for
// vecDataEff.
constexpr int mostBuffs = 64, mostDataEffects = 32;

// Keeps one buff per IdBuff in a list. The old one goes before the new one is added, so a renewed
// buff takes no extra room under the limit.
void addOrReplace(const Ref<mVector<MainBuff>>& list, const Ref<MainBuff>& buff, const Ref<MainObject>& bearer) {
    list->removeIf([&](const Ref<MainBuff>& old) { return old->IdBuff == buff->IdBuff; });
    buff->setYlech(bearer);
    addWithin(mostBuffs, list, buff);
}

}  // namespace

// -- Buffs -----------------------------------------------------------------------------------------------------------

void MainObject::AddBuff(const Ref<MainBuff>& buff) { addOrReplace(vecBuffCur, buff, self(this)); }

// This second list shares updateBuff with vecBuffCur, but it is drawn by paintBuffLastNew, and
// checkBuffRelic does not look into it.
void MainObject::AddBuffNew2(const Ref<MainBuff>& buff) { addOrReplace(vecBuffCurNew, buff, self(this)); }

// Shows a buff effect by firing a skill whose one target is this object itself. The skill has the
// id -1, and effBuff serves both as its second argument and in setTypeBuff.
void MainObject::addEffBuff(int typeBuff, int effBuff, int time) {
    const auto target = make<Object_Effect_Skill>(ID, typeObject);
    const auto targets = make<mVector<Object_Effect_Skill>>();
    targets->addElement(target);
    const auto skill = make<MainSkill>(int16_t(-1), int16_t(effBuff));
    skill->setTypeBuff(int8_t(typeBuff), int16_t(effBuff), int16_t(time));
    addSkillFire(skill, targets);
}

// Runs both buff lists. Each buff is updated inside the test for removal, so one that sets
// isRemove in its update leaves in the same pass.
void MainObject::updateBuff() {
    for (const auto& list : {vecBuffCur, vecBuffCurNew}) {
        list->removeIf([&](const Ref<MainBuff>& buff) {
            buff->update();
            // A relic has lent the figure its looks, so they must be given back when it ends. If
            // another relic is still in vecBuffCur, its looks return with the next checkBuffRelic.
            if (buff->isRemove && buff->isRelic) {
                setResetWearing();
                addEffBuff(MainSkill::BUFF_SHOW, Effect_Skill::EFF_END_BUFF_2, 0);
            }
            return buff->isRemove;
        });
    }
}

// Dresses the figure in the looks of the first running relic in vecBuffCur. Without one it changes
// nothing, since undoing the looks is the work of setResetWearing.
void MainObject::checkBuffRelic() {
    for (int i = 0; i < vecBuffCur->size(); i++) {
        const auto& buff = vecBuffCur->elementAt(i);
        // A buff may already be marked for removal but stay listed until the next updateBuff, so
        // it must not dress the figure again.
        if (!buff->isRelic || buff->isRemove) continue;
        sethead(buff->head);
        body = buff->body;
        leg = buff->leg;
        sethair(-1);
        isBuffRelic = true;
        setHeadBigBody();
        return;
    }
}

// Undoes checkBuffRelic by copying back the figure's own parts, which are kept in the fields
// ending in Main. A relic must therefore never be written into those.
void MainObject::setResetWearing() {
    sethead(headMain);
    body = bodyMain;
    leg = legMain;
    sethair(hairMain);
    isBuffRelic = false;
    setHeadBigBody();
}

// The first of two passes over vecBuffCur. A buff with dataSkillEff has a part in both passes; any
// other is drawn by paint in just one of them, here if its levelPaint is -1.
void MainObject::paintBuffFirst(mGraphics& g, int x, int y) {
    vecBuffCur->each([&](const Ref<MainBuff>& buff) {
        if (buff->dataSkillEff)
            buff->dataSkillEff->paintBottomEff(g, x, y, hOne);
        else if (buff->levelPaint == -1)
            buff->paint(g, x, y);
    });
}

void MainObject::paintBuffLast(mGraphics& g, int x, int y) {
    vecBuffCur->each([&](const Ref<MainBuff>& buff) {
        if (buff->dataSkillEff)
            buff->dataSkillEff->paintTopEff(g, x, y, hOne);
        else if (buff->levelPaint != -1)
            buff->paint(g, x, y);
        // Runs for every buff, also for those that paintBuffFirst has drawn.
        buff->paintLastSpec(g, x, y, self(this));
    });
}

void MainObject::paintBuffLastNew(mGraphics& g, int x, int y) {
    vecBuffCurNew->each([&](const Ref<MainBuff>& buff) {
        if (buff->levelPaint != -1) buff->paint(g, x, y);
        buff->paintLastSpec(g, x, y, self(this));
    });
}

// -- States ----------------------------------------------------------------------------------------------------------

// Of two states of the same type, the one that lasts longer stays.
void MainObject::addEffSpec(int8_t type, int time) {
    for (int i = 0; i < vecEffspec->size(); i++) {
        const auto state = vecEffspec->elementAt(i);
        if (state->typeEffect != type) continue;
        // On a tie the new state wins: against a getTimeEff() of 50, a new time of 50 replaces the
        // old state and 40 is dropped.
        if (state->getTimeEff() > time) return;
        vecEffspec->removeElementAt(i);
        break;
    }
    vecEffspec->addElement(make<Effect_Spec>(self(this), int16_t(type), time));
    if (type == Effect_Spec::DEC_DAMAGE) SetXlechEffectBongToi();
}

void MainObject::updateEffSpec() {
    bool isOneGone = false;
    vecEffspec->removeIf([&](const Ref<Effect_Spec>& state) {
        state->update();
        isOneGone |= state->isRemove && state->typeEffect == Effect_Spec::DEC_DAMAGE;
        return state->isRemove;
    });
    // Done after the pass, because during it the list still holds states that are about to go.
    if (isOneGone) SetXlechEffectBongToi();
}

// Centres the picture of the state DEC_DAMAGE. Two would stand side by side, but addEffSpec keeps only one of a type.
void MainObject::SetXlechEffectBongToi() {
    // Only the first two matches are placed: a single one at 0, a pair at -7 and 7.
    Ref<Effect_Spec> first, second;
    vecEffspec->each([&](const Ref<Effect_Spec>& state) {
        if (state->typeEffect != Effect_Spec::DEC_DAMAGE) return;
        if (!first)
            first = state;
        else if (!second)
            second = state;
    });
    if (first) first->SetXlech(second ? -7 : 0);
    if (second) second->SetXlech(7);
}

// Here paint is for states with levelPaint -1 and paintEffSpecLast takes the rest, but paintFrist
// is called for all of them.
void MainObject::paintEffSpecFirst(mGraphics& g) {
    vecEffspec->each([&](const Ref<Effect_Spec>& state) {
        if (state->levelPaint == -1) state->paint(g);
        state->paintFrist(g);
    });
}

void MainObject::paintEffSpecLast(mGraphics& g) {
    vecEffspec->each([&](const Ref<Effect_Spec>& state) {
        if (state->levelPaint != -1) state->paint(g);
    });
}

// -- Effects from data -----------------------------------------------------------------------------------------------

void MainObject::addDataEff(int16_t id, int time) {
    // Adding an id that is already present starts that effect afresh instead of doubling it.
    removeDataEff(id);
    addWithin(mostDataEffects, vecDataEff, make<DataSkillEff>(id, time));
}

void MainObject::addDataEff(int16_t id, int time, int8_t typemove, int8_t loop) {
    removeDataEff(id);
    addWithin(mostDataEffects, vecDataEff, make<DataSkillEff>(id, time, typemove, loop));
}

void MainObject::removeDataEff(int16_t id) {
    vecDataEff->removeIf([&](const Ref<DataSkillEff>& effect) { return effect->idEff == id; });
}

void MainObject::updateDataEff() {
    vecDataEff->removeIf([](const Ref<DataSkillEff>& effect) {
        effect->update();
        return effect->wantDestroy;
    });
}

// True as soon as one effect has the typeMove BIENHINH, which can be given through the longer
// addDataEff.
bool MainObject::checPaintByDataEff() {
    for (int i = 0; i < vecDataEff->size(); i++)
        if (const auto& effect = vecDataEff->elementAt(i))
            if (effect->typeMove == DataSkillEff::BIENHINH) return true;
    return false;
}

// Type 1 draws the bottom layer and type 0 the top one, so a full picture needs two calls. Other
// values draw nothing.
void MainObject::paintDataEff(mGraphics& g, int x, int y, int type) {
    vecDataEff->each([&](const Ref<DataSkillEff>& effect) {
        if (type == 1) effect->paintBottomEff(g, x, y, hOne);
        if (type == 0) effect->paintTopEff(g, x, y, hOne);
    });
}

// -- Effects that an outfit gives off --------------------------------------------------------------------------------

void MainObject::updateEffFashion() {
    // Comes before the check of the outfit, so that effects already given off run to their end
    // after the outfit is changed.
    vecEffFashion->removeIf([](const Ref<Effect_End>& effect) {
        effect->update();
        return effect->isStop;
    });
    if (typeEfffashion != EFASHION_VALENTINE) return;
    int16_t type = -1;
    if (Action == AC_MOVE && GameCanvas::gameTick % 2 == 0) type = Effect_End::END_EF_VALENTINE_RUN;
    // The countdown moves only while the figure stands. From 10, the next effect comes on the 11th
    // standing tick, when the counter reaches -1.
    if (Action == AC_STAND && --tickEffFashion < 0) {
        tickEffFashion = 10 + CRes::random(25);
        type = Effect_End::END_EF_VALENTINE_STAND;
    }
    if (type < 0) return;
    const int subtype = clazz == CLASS_NAVIGATOR ? 1 : 0;
    vecEffFashion->addElement(as<Effect_End>(
        GameScreen::createEffectEnd_ObjTo(type, subtype, x, y, ID, typeObject, int8_t(Dir), self(this))));
}

void MainObject::paintEffFashion(mGraphics& g, int levelpaint) {
    vecEffFashion->each([&](const Ref<Effect_End>& effect) {
        if (effect->levelPaint == levelpaint) effect->paint(g);
    });
}

// -- The aura of a full set ------------------------------------------------------------------------------------------

namespace {

constexpr int auras = 5;

// Returns a sheet with the frames of an aura, or an empty handle until it can be drawn. The sheets 0 to 4 are drawn
// behind the figure, 5 to 9 in front of it.
Ref<FrameImage> auraSheet(int slot) {
    auto& sheets = MainObject::mfraImgFullSet;
    if (sheets.size() < 2 * auras) sheets = Array<Ref<FrameImage>>(2 * auras);
    auto& sheet = sheets[slot];
    // A sheet counts as ready once it has its imgFrame. Until then each call makes it anew and
    // returns nothing, so callers must accept an empty handle. Slots 0 to 9 use the ids 371 to
    // 380.
    if (sheet && sheet->imgFrame) return sheet;
    sheet = make<FrameImage>(371 + slot, 3);
    return {};
}

// With a tall body the aura is drawn `lift` pixels higher, and its lowest rows of pixels once more at the feet.
void paintAura(mGraphics& g, int slot, int frame, int x, int y, int trans, bool isTall, int lift) {
    constexpr int foot = 8;
    const auto sheet = auraSheet(slot);
    if (!sheet) return;
    if (isTall) {
        // The strip is cut from the end of the frame's own cell: with frames 60 high, frame 1
        // gives the rows 112 to 119. It is drawn before y changes, and its 8 rows cover the gap
        // that a lift of 6 leaves.
        g.drawRegion(sheet->imgFrame, 0, (frame + 1) * sheet->frameHeight - foot, sheet->frameWidth, foot, trans,
                     float(x), float(y), anchorFoot);
        y -= lift;
    }
    sheet->drawFrame(frame, x, y, trans, anchorFoot, g);
}

}  // namespace

void MainObject::paintEffFullSet(mGraphics& g, int x, int y, int typeLeftRight) {
    if (indexFullSet < 1 || indexFullSet > auras) return;
    // Each frame lasts 5 ticks: tick 12 gives frame 2, and tick 15 starts again at 0.
    const int frame = GameCanvas::gameTick / 5 % 3;
    if (indexFullSet < auras) {
        paintAura(g, indexFullSet - 1, frame, x, y, typeLeftRight, lechYHead != 0, 6);
        return;
    }
    // The fifth aura is made of three sheets, each of which flickers.
    for (int slot = 4; slot >= 2; slot--)
        if (CRes::random(10) != 0) paintAura(g, slot, frame, x, y, typeLeftRight, lechYHead != 0, 6);
}

// Draws the front sheet, one for each aura, the fifth included: indexFullSet 1 uses slot 5, and 5
// uses slot 9.
void MainObject::paintEffFullSet_Last(mGraphics& g, int x, int y, int typeLeftRight) {
    if (indexFullSet < 1 || indexFullSet > auras) return;
    paintAura(g, indexFullSet + auras - 1, GameCanvas::gameTickChia4 % 3, x, y, typeLeftRight, lechYHead != 0, 0);
}
