/*
 * Fills in a skill of the hero, lists its facts as lines for the info box, and paints its icon. A
 * skill gets its fixed traits in create and its numbers, description and current level in getData.
 * setVecInfo then turns both into lines; it needs create to have run, because the list of
 * attributes is made there. The searches by id and for something to learn go through the shared
 * list Player::vecListSkill.
 */
#include "character/Skill_Info.h"

#include <algorithm>
#include <map>

#include "character/MainSkill.h"
#include "character/TabSkill.h"
#include "game/GameScreen.h"
#include "game/ObjectData.h"
#include "items/MainInfoItem.h"
#include "platform/FrameImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "skills/Plash.h"
#include "ui/iCommand.h"
#include "ui/T.h"
#include "ui/WindowKit.h"
#include "world/Player.h"

namespace {

// Paints a ring around a skill's icon. The ring shows how far the hero has strengthened the skill in a workshop.
void paintWorkshopRing(mGraphics& g, int x, int y, int level) {
    // Level 1 uses frame 0, so with 5 frames the levels 1 to 5 have a ring. Level 0, a level
    // beyond the frames and a missing set of frames draw nothing.
    const auto& rings = AvMain::fraBorderSkill;
    if (rings && level > 0 && level <= rings->nFrame)
        AvMain::paintFrame(g, rings, level - 1, x, y, mGraphics::TRANS_NONE, anchorCentre);
}

// Ids of attributes that get no line of their own. All but NOT_SHOWN are put into two sentences.
enum SentencePart { EFFECT = 28, CHANCE = 29, DURATION = 30, NOT_SHOWN = 31, RELIC_BOOST = 64, BOOST_CHANCE = 65 };

// The first test covers the whole run from 28 to 31, so an id inside that run gets no line even if
// the enum does not name it.
bool hasNoOwnLine(int id) { return (id >= EFFECT && id <= NOT_SHOWN) || id == RELIC_BOOST || id == BOOST_CHANCE; }

// Adds a text in lines that fit into the box. The box paints them indented and in the plain font.
void addWrapped(Skill_Info& skill, const std::string& text, int w) {
    constexpr int indent = 4;
    auto& bold = *mFont::sans_7b_black;
    auto& plain = *mFont::sans_7_white;
    // At zoom level 1 the bold font is wider than the plain one, so lines measured in it leave room for the indent.
    const bool isBoldWider = bold.getWidth(text) >= plain.getWidth(text);
    // For a box 120 wide, a text measured in bold is cut at 120 and one measured in the plain font
    // at 116.
    for (const auto& line : isBoldWider ? bold.splitFontArray(text, w) : plain.splitFontArray(text, w - indent))
        skill.addInfo(line, AvMain::COLOR_WHITE);
}

void addNumbers(Skill_Info& skill) {
    const auto add = [&](const std::string& what, const std::string& value) {
        skill.addInfo(what + ": " + value, AvMain::COLOR_WHITE);
    };
    // Passive and job skills end here, so their box goes from the description, or the relic line,
    // straight to the attributes.
    if (skill.typeSkill == Skill_Info::SKILL_PASSIVE || skill.typeSkill == Skill_Info::SKILL_JOB) return;
    if (skill.typeSkill == Skill_Info::SKILL_BUFF) {
        add(T::typeSkill, T::mTypeSkill[Skill_Info::SKILL_BUFF]);
        // BUFF_ME_RELIC has no name of its own: it too is a buff for the hero himself.
        const bool isNamed = skill.typeBuff >= 0 && skill.typeBuff < T::mTacdung.size();
        add(T::tacdung, T::mTacdung[isNamed ? skill.typeBuff : Skill_Info::BUFF_ME]);
    } else {
        add(T::damage, std::to_string(skill.damage));
    }
    add(T::manalost, std::to_string(skill.manaLost));
    add(T::target, std::to_string(skill.nTarget));
    // The radius concerns further targets, so it would mean nothing for a skill that strikes just
    // one.
    if (skill.nTarget > 1) add(T::rangeLan, std::to_string(skill.rangeLan));
    add(T::delay, MainItem::getTimeDelay(skill.timeDelay));
}

void addAttributes(Skill_Info& skill, int w) {
    // Collects the parts of the two sentences, which are built after the loop because the parts
    // may come in any order. If an id comes twice, the later value wins. An id that is missing
    // reads as 0, and the tests below then leave its sentence out.
    std::map<int, int> values;
    for (int i = 0; i < skill.vecAtt->size(); i++) {
        const auto& line = skill.vecAtt->elementAt(i);
        if (hasNoOwnLine(line->id))
            values[line->id] = line->value;
        else
            skill.addInfo(int16_t(line->id), line->value, line->colorMain);
    }
    const auto percent = [&](SentencePart id) {
        return MainItem::strGetPercent(values[id], MainInfoItem::TENTHS_OF_PERCENT);
    };
    if (values[DURATION] > 0) {
        const int effect = values[EFFECT];
        // An effect number outside the table still gives a sentence, with the word null as the
        // name, instead of reading past the table's end.
        const auto name = effect >= 0 && effect < T::mEffSpec.size() ? T::mEffSpec[effect] : "null";
        addWrapped(skill,
                   percent(CHANCE) + " " + T::gay + " " + name + " " + T::trong + " " +
                       MainItem::strGetPercent(values[DURATION], MainInfoItem::TENTHS_OF_SECOND),
                   w);
    }
    if (values[RELIC_BOOST] >= 1)
        addWrapped(skill, percent(BOOST_CHANCE) + " " + T::bocPhaAtt + " " + percent(RELIC_BOOST), w);
}

}  // namespace

void Skill_Info::create(int16_t Index, int16_t Id, int16_t IdImage, int8_t type, int8_t typeBuff,
                        const std::string& name, int16_t typeEff, int16_t range, int16_t Lv) {
    vecAtt = make<mVector<MainInfoItem>>();
    MainItem::create();
    typeSkill = type;
    this->typeBuff = typeBuff;
    idIcon = IdImage;
    ID = Id;
    indexSkillInServer = Index;
    this->range = range;
    this->name = namepaint = name;
    // A sea skill gets the sort index of an ordinary active one: type 4 becomes 1 here, while
    // typeSkill stays 4.
    indexSort = type == SKILL_ACTIVE_SEA ? SKILL_ACTIVE : type;
    typeEffSkill = typeEff;
    Lv_RQ = Lv;
    // A name 121 wide gives a box 129 wide. For a name of 120 or less, wInfo stays as it was.
    if (const int wName = mFont::sans_7b_black->getWidth(name); wName > 120) wInfo = wName + 8;
    // Asks the server for the postures of the cast now, so that they have arrived when the hero first casts the skill.
    const auto cast = make<Plash>();
    cast->getPlashData(cast->getTypePlash(typeEff));
}

void Skill_Info::getData(int8_t nTarget, int16_t rangeLan, int Damage, int16_t Manacost, int CoolDown, int8_t nkick,
                         const std::string& Description, int8_t LvCur, int16_t percentLv, int8_t typeRelic) {
    this->nTarget = nTarget;
    this->rangeLan = rangeLan;
    damage = Damage;
    manaLost = Manacost;
    timeDelay = CoolDown;
    nKick = nkick;
    info = Description;
    // Replaces the level that create stored, so getData has to be called after create.
    Lv_RQ = LvCur;
    this->percentLv = percentLv;
    this->typeRelic = typeRelic;
}

// Goes through the list and returns the first match. The result is an empty reference if the list
// has no such skill, so callers must test it.
Ref<Skill_Info> Skill_Info::getSkillFromID(int16_t Id) {
    for (int i = 0; i < Player::vecListSkill->size(); i++) {
        const auto& skill = Player::vecListSkill->elementAt(i);
        if (skill && skill->ID == Id) return skill;
    }
    return {};
}

bool Skill_Info::canBeLearnt() const {
    // These two kinds share a limited number of places. With numPassive and numPassiveSkill both
    // at 3, another of them is refused, while an active skill can still be learnt.
    const bool needsFreePlace = typeSkill == SKILL_PASSIVE || typeSkill == SKILL_JOB;
    // Player::numPassive is the number of places.
    return Lv_RQ == -1 && (!needsFreePlace || TabSkill::numPassiveSkill < Player::numPassive);
}

bool Skill_Info::canLearnAny() {
    for (int i = 0; i < Player::vecListSkill->size(); i++)
        if (Player::vecListSkill->elementAt(i)->canBeLearnt()) return true;
    return false;
}

// Sorts a copy and writes it back into the same vector, so that whoever holds the vector sees the
// new order. Skills of one type keep their order among themselves. The key is typeSkill and not
// indexSort, so sea skills (4) come after passive ones (3).
void Skill_Info::quickSortSkill(const Ref<mVector<Skill_Info>>& actors) {
    std::vector<Ref<Skill_Info>> sorted;
    for (int i = 0; i < actors->size(); i++) sorted.push_back(actors->elementAt(i));
    std::ranges::stable_sort(sorted, {}, [](const auto& skill) { return skill->typeSkill; });
    for (int i = 0; i < actors->size(); i++) actors->set(i, sorted[size_t(i)]);
}

void Skill_Info::setVecInfo(int w) {
    // Without this, a second call would add the same lines again below the old ones.
    vecInfo->removeAllElements();
    addWrapped(*this, info, w);
    // Progress alone is enough for this line: level 0 with 35 percent ends in "0 + 35%".
    if (LvRelicSkill >= 1 || phanTramRelicSkill >= 1)
        addInfo(T::lvRelic + std::to_string(LvRelicSkill) + " + " + std::to_string(phanTramRelicSkill) + "%",
                AvMain::COLOR_YELLOW);
    addNumbers(*this);
    addAttributes(*this, w);
}

Ref<MainImage> Skill_Info::getImage(int16_t icon) {
    return ObjectData::getImageAll(icon, ObjectData::hashImageSkill, ObjectData::SKILL);
}

MainItem::Commands Skill_Info::getActionInven() {
    // Skills of other types, and those not yet learnt (level -1), get an empty list, so they
    // cannot be put on a hot key from here.
    const bool isCast = typeSkill == SKILL_ACTIVE || typeSkill == SKILL_BUFF || typeSkill == SKILL_ACTIVE_SEA;
    return isCast && Lv_RQ >= 0 ? commandList({TabSkill::cmdSetHotKey}) : commandList({});
}

void Skill_Info::paint(mGraphics& g, int x, int y) {
    // The shade depends on the picture having been painted; the ring below does not wait for it.
    const bool isThere = paintPicture(g, getImage(idIcon), x, y);
    // Darkens a skill whose level is higher than the hero's.
    if (isThere && GameScreen::player->Lv < Lv_RQ)
        g.drawRegion(AvMain::imgDelay, 0, 0, 20, 20, mGraphics::TRANS_NONE, float(x), float(y), anchorCentre);
    paintWorkshopRing(g, x, y, LvRelicSkill);
}

// Works from bare numbers without a Skill_Info, so the hero's level is not compared and nothing is
// darkened.
void Skill_Info::paintIcon(mGraphics& g, int x, int y, int16_t icon, int8_t lvRelic) {
    paintPicture(g, getImage(icon), x, y);
    paintWorkshopRing(g, x, y, lvRelic);
}

std::string Skill_Info::getStrType() {
    switch (typeSkill) {
        case SKILL_ACTIVE:
            return T::skillActive;
        case SKILL_BUFF:
            return T::skillBuff;
        case SKILL_PASSIVE:
            return T::skillPassive;
        case SKILL_ACTIVE_SEA:
            return T::skillActiveSea;
        case SKILL_JOB:
            return T::skillJob;
        // A type without a case of its own, such as 0 or 5, has no name to show.
        default:
            return "";
    }
}

// The entry holds copies of the values, so a later change to this skill's hot key or icon does not
// reach it.
Ref<MainSkill> Skill_Info::forHotKey() const {
    const auto entry = make<MainSkill>(ID, int16_t(-1));
    entry->indexHotKey = indexHotKey;
    entry->idIcon = idIcon;
    entry->isBuff = typeSkill == SKILL_BUFF;
    return entry;
}
