/*
 * Lists the hero's skills in groups, each under a title row, and lets the player put the chosen
 * one on a hot key. beginFocus sorts Player::vecListSkill into vecListSkillPaint and notes in
 * groups where each group begins, both as an index and as a row. The two differ because titles
 * take up rows, so rowOf and changeValue convert between them; IdSelect is an index, not a row.
 * After a new choice getSkillCur hands the skill's commands to setPosCmd, and they come back
 * through commandPointer. updateInfo builds the groups again when the hero's skills have changed.
 */
#include "character/TabSkill.h"

#include <algorithm>

#include "character/MainSkill.h"
#include "character/Skill_Info.h"
#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "map/LoadMap.h"
#include "net/GlobalService.h"
#include "platform/CRes.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/InputDialog.h"
#include "ui/ListNew.h"
#include "ui/MarqueeText.h"
#include "ui/Menu.h"
#include "ui/Scroll.h"
#include "ui/T.h"
#include "ui/TField.h"
#include "ui/WindowKit.h"
#include "world/Player.h"

namespace {

using C = GameCanvas;

constexpr int hotKeys = 6;
// The first command of each pair asks the player something; the second carries out the answer,
// with its sub-index saying how. CMD_ASK_POINTS leads to CMD_SPEND, and CMD_CHOOSE_KEY to
// CMD_BIND.
enum Command { CMD_ASK_POINTS = 0, CMD_SPEND = 1, CMD_CHOOSE_KEY = 3, CMD_BIND = 4 };
// The sub-indexes of CMD_SPEND: how many points it spends.
enum Points { AS_TYPED = 0, ONE = 1 };

bool isAttack(const Skill_Info& skill) {
    return skill.typeSkill == Skill_Info::SKILL_ACTIVE || skill.typeSkill == Skill_Info::SKILL_ACTIVE_SEA;
}

// Returns the group in which a skill is listed; KINDS when it isn't listed.
TabSkill::Kind groupOf(const Skill_Info& skill) {
    if (skill.Lv_RQ == -1) return TabSkill::KINDS;
    // The relic type is tested before the skill type, so a passive skill from a fruit is listed
    // under RELIC and not under PASSIVE.
    if (skill.typeRelic == Skill_Info::RELIC_FRUIT) return TabSkill::RELIC;
    if (skill.typeRelic == Skill_Info::RELIC_AURA) return TabSkill::AURA;
    if (skill.typeSkill == Skill_Info::SKILL_BUFF) return TabSkill::BUFF;
    if (skill.typeSkill == Skill_Info::SKILL_PASSIVE) return TabSkill::PASSIVE;
    if (skill.typeSkill == Skill_Info::SKILL_JOB) return TabSkill::JOB;
    // An attack with a relic type other than those above is not listed at all.
    return isAttack(skill) && skill.typeRelic == Skill_Info::RELIC_NONE ? TabSkill::ACTIVE : TabSkill::KINDS;
}

std::string titleOf(size_t kind) {
    // The titles stand in the order of Kind, which is their index, so a new kind needs its title
    // at the same place. KINDS itself has none.
    const std::string* const titles[] = {&T::skillActive,  &T::skillRelic, &T::skillBuff,
                                         &T::skillPassive, &T::skillAura,  &T::skillJob};
    if (kind != TabSkill::PASSIVE) return *titles[kind];
    // With 3 passive skills listed and a numPassive of 5, the title ends in ": 3/5".
    return *titles[kind] + ": " + std::to_string(TabSkill::numPassiveSkill) + "/" + std::to_string(Player::numPassive);
}

std::string levelOf(const Skill_Info& skill) { return T::Lv + ": " + std::to_string(skill.Lv_RQ); }

// The line under a skill's name; empty for a skill that grows by use.
std::string captionOf(Skill_Info& skill) {
    const bool isActive = skill.typeSkill == Skill_Info::SKILL_ACTIVE,
               isPassive = skill.typeSkill == Skill_Info::SKILL_PASSIVE;
    if (skill.typeRelic == Skill_Info::RELIC_FRUIT)
        return isActive ? T::relicFruitA : isPassive ? T::relicFruitP : T::relicFruitB;
    if (skill.typeRelic == Skill_Info::RELIC_AURA)
        return isActive ? T::relicAuraA : isPassive ? T::relicAuraP : T::relicAuraB;
    if (isPassive || skill.typeSkill == Skill_Info::SKILL_BUFF) return levelOf(skill) + " " + skill.getStrType();
    // The empty text tells paintProgress to show the level and the progress towards the next one
    // instead.
    return skill.Lv_RQ >= Skill_Info::maxLv ? T::maxLv : "";
}

// getSkillCur measures this text for the marquee and paintSkill draws it, so both must take it
// from here.
std::string nameOf(const Skill_Info& skill) {
    return skill.Lv_RQ == Skill_Info::maxLv ? skill.name + " " + T::max : skill.name;
}

}  // namespace

void TabSkill::create(const std::string& name) {
    ListTab::create(name, SKILL_ICON);
    vecCmd = make<mVector<iCommand>>();
    vecListSkillPaint = make<mVector<Skill_Info>>();
    scrSkill = make<Scroll>();
    list = make<ListNew>();
    // The width that remains to the right of the icon, where paintSkill begins the name, less 3
    // pixels.
    marName = make<MarqueeText>(wCur - wItemCur - 2 * miniItem - 3);
    initCmd();
}

void TabSkill::initCmd() {
    cmdSetHotKey = make<iCommand>(T::cmdHotKey, int(CMD_CHOOSE_KEY), self(this));
    cmdSetPoint = make<iCommand>(T::congDiem, int(CMD_ASK_POINTS), self(this));
}

// -- Rows ------------------------------------------------------------------------------------------------------------

void TabSkill::beginFocus() {
    // Without this, getSkillCur would take the skill for unchanged and return before it restores
    // the buttons that are cleared below.
    skillCur = nullptr;
    vecListSkillPaint->removeAllElements();
    int rows = 0;
    for (size_t kind = 0; kind < KINDS; kind++) {
        // An empty group still gets the index at which it would begin, as rowOf relies on it. Take
        // 3 active skills, no relics and 2 buffs: ACTIVE has its title in row 0, RELIC becomes
        // {-1, 3, 0}, and BUFF has its title in row 4 and its first skill at index 3. That makes 7
        // rows.
        groups[kind] = {-1, vecListSkillPaint->size(), 0};
        auto& group = groups[kind];
        for (int i = 0; i < Player::vecListSkill->size(); i++)
            if (const auto& skill = Player::vecListSkill->elementAt(i); groupOf(*skill) == kind)
                vecListSkillPaint->addElement(skill);
        group.count = vecListSkillPaint->size() - group.first;
        if (group.count == 0 && kind != ACTIVE) continue;
        group.titleRow = rows;
        rows += group.count + 1;
    }
    numPassiveSkill = groups[PASSIVE].count;
    list = makeListWithBar(wItemCur * rows + 3 * miniItem, *scrSkill);
    MainTab::beginFocus();
    // When no skill is chosen, getSkillCur returns early, and the buttons of the former skill
    // would stay.
    setPosCmd(nullptr);
    getSkillCur();
}

// Lists the skills anew when they have changed, which may happen while the page is open.
void TabSkill::updateInfo() {
    // The list is up to date when three numbers agree: the skills that should be listed, those of
    // them that are listed already, and the length of the list. If one skill of four was replaced
    // by another, they are 4, 3 and 4, and the list is built anew.
    int shown = 0, same = 0;
    for (int i = 0; i < Player::vecListSkill->size(); i++) {
        const auto& skill = Player::vecListSkill->elementAt(i);
        if (groupOf(*skill) == KINDS) continue;
        shown++;
        same += vecListSkillPaint->contains(skill);
    }
    if (same == shown && shown == vecListSkillPaint->size()) return;
    // beginFocus forgets the choice and makes a new scroller, so both are noted first. The skill
    // is found again by its ID, since its index may have moved.
    const int id = skillCur ? skillCur->ID : -1, scroll = list->cmx;
    beginFocus();
    for (int i = 0; i < vecListSkillPaint->size(); i++)
        if (vecListSkillPaint->elementAt(i)->ID == id) IdSelect = i;
    getSkillCur();
    // Setting the target together with the position keeps the list from sliding. The list may have
    // become shorter, hence the limit.
    list->cmx = list->cmtoX = std::min(scroll, list->cmxLim);
}

// In the example of beginFocus, row 5 belongs to BUFF and gives 3 + 5 - 4 - 1 = 3, while row 4 is
// a title and gives -1. A group without skills never matches, because its range of rows is empty.
int TabSkill::changeValue(int value) const {
    for (const auto& group : groups)
        if (value > group.titleRow && value <= group.titleRow + group.count)
            return group.first + value - group.titleRow - 1;
    return -1;
}

// The first group that ends after the index holds the skill. In the example of beginFocus, index 3
// is not below the ends of ACTIVE and RELIC, which are both 3, but it is below BUFF's 5, so the
// row is 4 + 1 + 3 - 3 = 5.
int TabSkill::rowOf(int skill) const {
    for (const auto& group : groups)
        if (skill < group.first + group.count) return group.titleRow + 1 + skill - group.first;
    return 0;
}

void TabSkill::getSkillCur() {
    const auto skill = vecListSkillPaint->elementAt(IdSelect);
    if (!skill || skill == skillCur) return;
    skillCur = skill;
    // The info box still belongs to the skill chosen before.
    isShowInfo = false;
    setPosCmd(skill->getActionInven());
    marName->setdata(nameOf(*skill), mFont::sans_7b_black);
}

void TabSkill::setPosInfo() {
    // The info box shows an attack's level after its name, so the box must be wide enough for both.
    const int wTitle = mFont::sans_7b_black->getWidth(skillCur->name + " " + levelOf(*skillCur)) + 8;
    // The width is kept in the skill and only grows here, so a box that is already wide enough
    // stays as it is.
    skillCur->wInfo = std::max(skillCur->wInfo, wTitle);
    skillCur->setVecInfo(skillCur->wInfo);
    MainTab::setPosInfo(skillCur, xCurBegin + wTab,
                        yCurBegin + wItemCur * (IdSelect + 1) + 2 * miniItem - list->cmx + 1);
}

// -- Hot keys --------------------------------------------------------------------------------------------------------

void TabSkill::setPosCmd(const Ref<mVector<iCommand>>& vec) {
    left = center = okCMD = menuCMD = nullptr;
    // A new vector, rather than the old one emptied: vecCmd may be the very vector that a caller
    // passed in, and updatePointer may still be going through it.
    vecCmd = make<mVector<iCommand>>();
    if (!vec || bigInfo >= 1) return;
    // Without touch the first two commands go to the soft keys, and vecCmd stays empty. With touch
    // they are tied to okCMD and menuCMD, and the whole vector also becomes buttons on the screen.
    if (!C::isTouch) {
        center = vec->elementAt(0);
        left = vec->elementAt(1);
        return;
    }
    okCMD = vec->elementAt(0);
    menuCMD = vec->elementAt(1);
    vecCmd = vec;
    for (int i = 0; i < vec->size(); i++) setPosCMD(vec->elementAt(i), i);
}

void TabSkill::commandPointer(int index, int subIndex) {
    if (!skillCur) return;
    if (index == CMD_ASK_POINTS) {
        askPoints();
    } else if (index == CMD_SPEND) {
        spendPoints(subIndex == AS_TYPED);
    } else if (index == CMD_CHOOSE_KEY) {
        chooseHotKey();
    } else if (index == CMD_BIND) {
        GameScreen::player->setHotKey(subIndex, skillCur->forHotKey(), nullptr);
        Interface_Game::timePaintIconSkill = 100;
    }
}

void TabSkill::askPoints() {
    const int index = skillCur->indexHotKey;
    // A skill whose indexHotKey has no entry in mLvSkill cannot take points, so nothing is asked.
    if (index < 0 || index >= Player::mLvSkill.size()) return;
    if (Player::mLvSkill[index] >= Skill_Info::maxLv) return C::Start_Normal_Only_CmdClose_DiaLog(T::maxLvSkill);
    // A single point needs only a yes or no, and more than one needs a number. Without points
    // nothing happens.
    if (Player::pointSkill == 1) {
        C::Start_Normal_DiaLog(T::add1Point, make<iCommand>(T::congDiem, int(CMD_SPEND), int(ONE), self(this)), true);
    } else if (Player::pointSkill > 1) {
        const auto confirm = make<iCommand>(T::cmdSetPoint, int(CMD_SPEND), int(AS_TYPED), self(this));
        const auto dialog = C::Start_Input_Dialog(T::nhappoint, confirm, true, T::congDiem);
        input = dialog;
        C::Start_Sub_Dialog(dialog);
    }
}

void TabSkill::spendPoints(bool isNumberTyped) {
    // The text must be read before end_Dialog, as input is weak and does not keep the dialog
    // alive.
    const auto text = isNumberTyped ? input.get()->tfInput->getText() : "";
    const int typed = CRes::checkNumber(text) ? std::stoi(text) : 1;
    // The request holds 16 bits. A typed 40000 is sent as 32767, where a bare cast would make it
    // -25536; a negative number is sent as 1.
    GlobalService::gI()->Add_Point_Skill(skillCur->indexHotKey, int16_t(typed < 0 ? 1 : std::min(typed, INT16_MAX)));
    C::end_Dialog();
}

void TabSkill::chooseHotKey() {
    if (skillCur->Lv_RQ < 1) return;
    // Attacks for land are refused on sea maps, and attacks for the sea everywhere else.
    const auto unusableHere =
        LoadMap::specMap == LoadMap::MAP_SEA ? Skill_Info::SKILL_ACTIVE : Skill_Info::SKILL_ACTIVE_SEA;
    if (skillCur->typeSkill == unusableHere) return C::Start_Normal_Only_CmdClose_DiaLog(T::khongdungduocmapnay);
    const auto slots = make<mVector<iCommand>>();
    // The slot travels as the sub-index of CMD_BIND, and commandPointer passes it on to setHotKey.
    for (int slot = 0; slot < hotKeys; slot++)
        slots->addElement(make<iCommand>(T::keys + " " + Interface_Game::keyOf(slot), int(CMD_BIND), slot, self(this)));
    C::menu->startAt(slots, Menu::CENTRED, T::cmdHotKey);
}

// -- Tick, keys and taps ---------------------------------------------------------------------------------------------

void TabSkill::update() {
    const int before = list->cmx;
    scrollRows(*list, *scrSkill);
    // setPosInfo places the box by the scroll position, so the box is hidden while the list moves
    // or is held.
    if (list->cmx != before || list->pointerIsDowning)
        isShowInfo = false;
    else if (skillCur)
        updateShowInfo();
    marName->update2();
}

void TabSkill::updatekey() {
    if (const int step = arrows::upDown(); step != 0 && vecListSkillPaint->size() > 0) {
        IdSelect = resetSelect(IdSelect + step, vecListSkillPaint->size() - 1, false);
        // Goes by the row and not by the index, since the titles above the skill take up height
        // too.
        if (C::isTouchNoOrPC()) list->setToX(wItemCur * (rowOf(IdSelect) + 1) - hCur / 2);
        getSkillCur();
        isShowInfo = false;
    }
    leavePageOnLeftOrRight();
    MainTab::updatekey();
    if (C::isTouch) updatekeyPC();
}

void TabSkill::updatePointer() {
    list->update_Pos_UP_DOWN();
    // A tap on a title or below the last row gives -1 and leaves the choice as it was.
    if (takeTap())
        if (const int skill = changeValue((C::py + list->cmx - yCurBegin) / wItemCur); skill >= 0) {
            IdSelect = skill;
            getSkillCur();
        }
    if (!hasFocus()) return;
    // This reference keeps the vector alive through the loop, even if a button's action makes
    // setPosCmd replace vecCmd.
    const auto buttons = vecCmd;
    for (int i = 0; i < buttons->size(); i++) buttons->elementAt(i)->updatePointer();
    MainTab::updatePointer();
}

// -- Paint -----------------------------------------------------------------------------------------------------------

void TabSkill::paint(mGraphics& g) {
    paintBoxAndClip(g, *list);
    // The frame of the chosen row comes first, so that the icon and the texts lie on top of it.
    if (skillCur && hasFocus()) paintSelect(g);
    for (size_t kind = 0; kind < KINDS; kind++)
        if (const int row = groups[kind].titleRow; row >= 0)
            Font3dWhite(g, titleOf(kind), miniItem, row * wItemCur + wItemCur / 2 - (row == 0 ? 2 : 6), mFont::LEFT);
    // Skips rows that lie wholly outside the box. With rows of 30, a box of 120 and a scroll of
    // 50, rows 1 to 5 are painted: row 1 ends at 60, and row 6 would begin at 180, past the end at
    // 170.
    for (int i = 0; i < vecListSkillPaint->size(); i++)
        if (const int y = rowOf(i) * wItemCur; y + wItemCur > list->cmx && y < list->cmx + hCur) paintSkill(g, i, y);
    paintBarAndSoftKeys(g, *list, *scrSkill);
    if (!hasFocus()) return;
    // The info box and the buttons come after the list and its bar, so that they cover them.
    if (isShowInfo && skillCur) ShowInfo(g, skillCur, nullptr, 0, xInfo, yInfo, isAttack(*skillCur), nullptr, 0);
    for (int i = 0; C::getShowCmd() && i < vecCmd->size(); i++) {
        const auto& cmd = vecCmd->elementAt(i);
        cmd->paint(g, cmd->xCmd, cmd->yCmd);
    }
}

void TabSkill::paintSelect(mGraphics& g) { paintRowFrame(g, 0, wItemCur * rowOf(IdSelect), wItemCur); }

void TabSkill::paintSkill(mGraphics& g, int index, int y) {
    auto& skill = *vecListSkillPaint->elementAt(index);
    const int xIcon = miniItem + wItemCur / 2, yIcon = y + wItemCur / 2;
    const int x = 2 * miniItem + wItemCur, yName = y + miniItem / 2 + 1;
    skill.paint(g, xIcon, yIcon);
    // The skill's progress in a workshop (ScreenUpgradeSkillRelic) fills the icon from below.
    if (const int percent = skill.phanTramRelicSkill; percent > 0) {
        constexpr int side = 22;
        // 1 to 99 percent give heights of 1 to 20, for example 11 at 50 percent. Only 100 percent
        // gives the full 22, so an unfinished skill never looks finished.
        const int h = percent < 100 ? percent / 5 + 1 : side;
        // Cuts the lowest h pixels out of the picture and stands them on the icon's lower edge.
        g.drawRegion(imgLvRelicSkill, 0, side - h, side, h, mGraphics::TRANS_NONE, float(xIcon),
                     float(yIcon + side / 2), anchorFoot);
    }
    const bool isRunning = index == IdSelect && hasFocus() && marName->isRun;
    if (isRunning) g.clipRect(x, y, marName->maxW - 1, wItemCur);
    const auto& font = skill.Lv_RQ < 0 ? mFont::sans_7b_blue : mFont::sans_7b_white;
    font->drawString(g, nameOf(skill), x - (isRunning ? marName->xplus : 0), yName, mFont::LEFT);
    // The next rows need the clip of the whole list again.
    if (isRunning) setClip(g, *list);
    paintProgress(g, skill, x, yName + C::hText);
}

void TabSkill::paintProgress(mGraphics& g, Skill_Info& skill, int x, int y) {
    constexpr int8_t experience = 3;
    auto text = captionOf(skill);
    const bool isGrowing = text.empty();
    // A small screen has no room for the bar, so the percentage is added to the text there.
    if (isGrowing) text = levelOf(skill) + (C::isSmallScreen ? "+" + MainItem::strGetPercent(skill.percentLv, 1) : "");
    mFont::sans_7_green->drawString(g, text, x, y, mFont::LEFT);
    if (isGrowing && !C::isSmallScreen)
        Interface_Game::PaintHPMP(g, experience, skill.percentLv, 100, miniItem + 2 * wItemCur, y + 1, 0, 2 * miniItem,
                                  wCur / 2, Interface_Game::PERCENT);
}
