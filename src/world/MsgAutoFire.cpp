/*
 * Lets the player choose the attack skills, the buffs and the automatic revival for a hero who
 * fights by himself. setinfoAuto_Fire must run before drawing, because it reads the current
 * settings and the layout depends on the number of buffs. Keys and taps end in the same three
 * methods, chooseFight, flipBuff and flipRevival. The fight and revival choices stay in the dialog
 * until commandPointer copies them to Player and saves, while a flipped buff changes the shared
 * list at once.
 */
#include "world/MsgAutoFire.h"

#include <algorithm>

#include "character/Skill_Info.h"
#include "game/SaveRms.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/T.h"
#include "world/Player.h"

namespace {

// These are logical rows. BUFFS can fill several lines on the screen, so what lies below it is
// placed with linesOfBuffs, not with its Row number.
enum Row { FIGHT, BUFFS, REVIVAL, DONE };
enum Choice { ALL_SKILLS, BASIC_SKILL, NO_FIGHT };
constexpr int8_t modes[] = {1, 2, -1};  // the value of typeAutoFireMain for each Choice
constexpr size_t mostBuffs = 10;
constexpr int buffsInLine = 3;

// Returns the buffs that the hero has learnt. Each is on, unless the player has switched it off before.
std::vector<Array<int16_t>> learntBuffs() {
    std::vector<Array<int16_t>> rows;
    for (int i = 0; i < Player::vecListSkill->size() && rows.size() < mostBuffs; i++) {
        const auto& skill = Player::vecListSkill->elementAt(i);
        if (!skill || skill->typeSkill != Skill_Info::SKILL_BUFF || skill->Lv_RQ < 0) continue;
        const auto& before = MsgAutoFire::value;
        // A buff missing from the old list counts as on, so a newly learnt one starts switched on.
        const bool isOff = std::ranges::any_of(before, [&](auto& row) { return row[0] == skill->ID && row[1] != 1; });
        rows.push_back({skill->ID, int16_t(!isOff)});
    }
    return rows;
}

}  // namespace

// One line holds three buffs, and an empty list still keeps one line for its notice: 0 to 3 buffs
// give 1 line, 4 give 2, 10 give 4.
int MsgAutoFire::linesOfBuffs() { return std::max(0, value.size() - 1) / buffsInLine + 1; }

void MsgAutoFire::setinfoAuto_Fire() {
    fontDia = mFont::sans_7b_black;
    wItem = 24;
    // learntBuffs reads the old list to see what was switched off, so the list is replaced only
    // after it has returned.
    if (auto learnt = learntBuffs(); !learnt.empty()) value = std::move(learnt);
    valueFire = Player::typeAutoFireMain == 2 ? BASIC_SKILL : Player::typeAutoFireMain == -1 ? NO_FIGHT : ALL_SKILLS;
    valueRevice = Player::AutoRevice;
    xbeginSkill = fontDia->getWidth(T::fire);
    xbeginBuff = fontDia->getWidth(T::buff);
    // The base height has room for one line of buffs; each further line adds hItem.
    const int h = 160 + hItem * (linesOfBuffs() - 1);
    beginSettings(T::setting, CMD_OK_AUTO_FIRE, DONE + 1, std::min(MotherCanvas::w, 180), h, h / 2 + 5);
    cmdOK = cmdList->firstElement();
}

void MsgAutoFire::paintRows(mGraphics& g) {
    const int lines = linesOfBuffs();
    if (idSelect != DONE)
        paintSelect(g, xDia + miniItem, yRowTop(idSelect == REVIVAL ? lines + 1 : idSelect) - 1, wDia - 2 * miniItem,
                    hItem * (idSelect == BUFFS ? lines : 1));
    const int x = xDia + 15;
    mFont::sans_7b_brown->drawString(g, T::fire, x, yContent(FIGHT), mFont::LEFT);
    Font3dColor(g, " " + T::mAutoFire[valueFire], x + xbeginSkill, yContent(FIGHT), mFont::LEFT, COLOR_WHITE,
                COLOR_BLACK);
    mFont::sans_7b_brown->drawString(g, T::buff, x, yContent(BUFFS), mFont::LEFT);
    paintBuffs(g);
    const int y = yContent(lines + 1);
    paintCheck(g, valueRevice == 1, xDia + 20, y + 5);
    mFont::sans_7b_brown->drawString(g, T::autoRevice, xDia + 35, y, mFont::LEFT);
}

void MsgAutoFire::paintBuffs(mGraphics& g) {
    const int left = xDia + 15 + xbeginBuff;
    if (value.empty()) return mFont::sans_7_black->drawString(g, " " + T::buffnull, left, yContent(BUFFS), mFont::LEFT);
    for (int i = 0; i < value.size(); i++) {
        // With wItem 24 the columns are 32 pixels apart: buff 4 goes to column 1 of the second
        // line, at left + 44.
        const int x = left + wItem / 2 + i % buffsInLine * (wItem + 8),
                  y = yContent(BUFFS + i / buffsInLine) + wItem / 4;
        if (const auto skill = Skill_Info::getSkillFromID(value[i][0]))
            Skill_Info::paintIcon(g, x, y, skill->idIcon, skill->LvRelicSkill);
        if (value[i][1] != 1) paintFrame(g, fraDelay2, 0, x, y, 0, anchorCentre);
        if (!GameCanvas::isTouchNoOrPC() || idSelect != BUFFS || i != indexBuff) continue;
        g.setColor(0xFFFFFF);
        g.drawRect(x - wItem / 2 - 1, y - wItem / 2 - 1, wItem + 1, wItem + 1);
        g.setColor(0);
        g.drawRect(x - wItem / 2, y - wItem / 2, wItem - 1, wItem - 1);
    }
}

void MsgAutoFire::update() {
    MsgSettings::update();
    if (GameCanvas::isTouchNoOrPC()) cmdOK->isSelect = idSelect == DONE;
}

void MsgAutoFire::chooseFight(int choice) {
    valueFire = choice;
    const auto& basic = Player::vecListSkill->elementAt(0);
    setInfoHelp(T::mHelpAutoFire[choice] + (choice == BASIC_SKILL && basic ? basic->name : ""));
}

void MsgAutoFire::flipBuff(int row) {
    auto& isOn = value[row][1];
    isOn = isOn != 1;
    // Help texts 0 to 2 belong to chooseFight; 3 tells that the buff is now off, 4 that it is on.
    if (const auto skill = Skill_Info::getSkillFromID(value[row][0]))
        setInfoHelp(T::mHelpAutoFire[3 + isOn] + skill->name);
}

void MsgAutoFire::flipRevival() {
    valueRevice = valueRevice != 1;
    setInfoHelp(T::helpAutoRevice);
}

void MsgAutoFire::setSelect(int delta) {
    if (idSelect == FIGHT) chooseFight(std::clamp<int>(valueFire + delta, ALL_SKILLS, NO_FIGHT));
    if (idSelect == BUFFS && !value.empty()) indexBuff = std::clamp(indexBuff + delta, 0, value.size() - 1);
    if (idSelect == REVIVAL) flipRevival();
}

void MsgAutoFire::confirm() {
    if (idSelect == DONE) MsgSettings::confirm();
    if (idSelect == BUFFS && indexBuff < value.size()) flipBuff(indexBuff);
}

void MsgAutoFire::updatePointer() {
    const int top = yDia + 15 + wItem - wItem / 4, lines = linesOfBuffs();
    if (takeTap(xDia + 25, top, wDia, hItem)) {
        // A tap has no direction, so it goes round, 0, 1, 2, 0, while setSelect stops at both
        // ends.
        chooseFight((valueFire + 1) % (NO_FIGHT + 1));
    } else if (!value.empty() && GameCanvas::isPointSelect(xDia + 25, top + hItem, wDia, lines * hItem)) {
        // The icons' boxes overlap a little: the first one takes the tap.
        for (int i = 0; i < value.size(); i++)
            if (takeTap(xDia + xbeginBuff + 11 + i % buffsInLine * (wItem + 8),
                        top + hItem + i / buffsInLine * hItem - wItem / 4, hItem + 8, hItem))
                flipBuff(i);
        // A tap between the icons is used up too, so the base class does not see it as a new one.
        GameCanvas::isPointerSelect = false;
    } else if (takeTap(xDia + 15, top + hItem + lines * hItem, wDia, hItem)) {
        flipRevival();
    }
    MsgDialog::updatePointer();
}

void MsgAutoFire::commandPointer(int index, int subIndex) {
    if (index != CMD_OK_AUTO_FIRE) return;
    isClose = true;
    Player::typeAutoFireMain = modes[valueFire];
    // AutoFireCur follows the new mode only if it was above 0: at 0, confirming changes the stored
    // mode and leaves it at 0. Choosing no fight sets it to -1 in any case.
    if (valueFire == NO_FIGHT || Player::AutoFireCur > 0) Player::AutoFireCur = Player::typeAutoFireMain;
    if (!value.empty()) Player::typeAutoBuff = std::ranges::any_of(value, [](auto& row) { return row[1] == 1; });
    Player::AutoRevice = int8_t(valueRevice);
    SaveRms::SaveAutoFire();
}
