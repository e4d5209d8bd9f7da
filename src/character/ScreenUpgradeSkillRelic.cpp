/*
 * Lets the player pick one of the hero's active skills, asks the server to put it into the slot,
 * and then asks for the upgrade. IdSelect, the selected row, is shared by keys, pointer, painting
 * and commandPointer(), and is -1 when no row is selected. The outcome is not worked out here: the
 * base class plays the server's verdict and then calls afterKHAM(), which refreshes the list and
 * requests the same skill again. Keys and pointer are ignored until Step is back at STEP_REST.
 */
#include "character/ScreenUpgradeSkillRelic.h"

#include <algorithm>

#include "character/Skill_Info.h"
#include "net/GlobalService.h"
#include "net/OnePress.h"
#include "platform/mFont.h"
#include "readers/ReadMessenge.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/ListNew.h"
#include "ui/MainTab.h"
#include "ui/MarqueeText.h"
#include "ui/T.h"
#include "ui/WindowKit.h"
#include "world/Player.h"

namespace {

using C = GameCanvas;
using R = ReadMessenge;

// CMD_CLOSE is handled beside these in commandPointer(), so its number must differ from both.
enum Command { CMD_PUT = 0, CMD_UPGRADE = 1 };

constexpr int selectedColor = 0xE0C088, lineColor = 0xDDC39D;

}  // namespace

// The base class goes first, as the type, title and sizes set here replace its own. The list must
// be filled before its scroll range is computed, and both vecSkill and marName must exist before
// getItemCurNew() uses them.
void ScreenUpgradeSkillRelic::create() {
    ScreenUpgrade::create();
    typeRebuild = RE_RELIC_SKILL;
    nameScreen = T::upgradeRelicSkill;
    w = std::min(290, C::w);
    h = std::min(180, C::h - 2 * C::hCommand);
    x = C::hw - w / 2;
    y = C::hh - h / 2 + 5;
    wInven = 145;
    hInven = h - 30;
    xInven = x + 5;
    yInven = y + 20;
    xTiLe = x + wInven + 9;

    vecSkill = make<mVector<Skill_Info>>();
    for (int i = 0; i < Player::vecListSkill->size(); i++) {
        const auto& skill = Player::vecListSkill->elementAt(i);
        // Null entries are dropped here, which is why the rest of the code uses the skills of
        // vecSkill without a check.
        if (skill && skill->Lv_RQ >= 0 && skill->typeSkill == Skill_Info::SKILL_ACTIVE) vecSkill->addElement(skill);
    }
    // The scroll range is the height of the rows beyond the visible part, plus 10 pixels. Ten
    // skills in a list 150 high give 340 - 150 + 10 = 200.
    list = make<ListNew>(x, y + 30, w, hInven, 0, 0, vecSkill->size() * wItemCur - hInven + 10, true);
    marName = make<MarqueeText>(wInven - wItemCur - 10);

    const int sixth = wSlots() / 6, top = y + h / 2 - wItem / 2;
    posUp = {Spot{x + wInven + sixth, top}, Spot{x + wInven + 5 * sixth, top}};
    layCommands();
    getItemCurNew();
    begin();
}

// Without a touch screen the commands go to the three soft keys and need no position. With one
// they become buttons, and some devices get the key bindings as well.
void ScreenUpgradeSkillRelic::layCommands() {
    cmdBovao = command(T::bovao, CMD_PUT);
    cmdUpgrade = command(T::Upgrade, CMD_UPGRADE);
    cmdClose = command(T::close, CMD_CLOSE);
    if (!C::isTouch) {
        left = cmdBovao;
        right = cmdClose;
        center = cmdUpgrade;
        return;
    }
    cmdUpgrade->setPos(x + wInven + wItem / 2 + wSlots() / 2, y + h - iCommand::hButtonCmdNor / 2 - 5, nullptr,
                       T::Upgrade);
    cmdClose->setPos(x + w - 15, y + 3, MainTab::fraCloseTab, "");
    vecCmd = commandList({cmdClose, cmdUpgrade, setPosCMD(cmdBovao, POS_LEFT)});
    if (!C::isTouchNoOrPC()) return;
    backCMD = cmdClose;
    menuCMD = cmdBovao;
    okCMD = cmdUpgrade;
}

// Putting acts on the selected row, but upgrading acts on slot 0, so moving the selection
// afterwards does not change what is upgraded. The slot is tested before acceptPress(), so that a
// press with an empty slot is not counted.
void ScreenUpgradeSkillRelic::commandPointer(int index, int) {
    auto& service = *GlobalService::gI();
    const auto skill = vecSkill->elementAt(IdSelect);
    if (index == CMD_CLOSE)
        leave();
    else if (index == CMD_PUT && skill)
        service.Relic_Upgrade(R::RE_RELIC_SKILL_SET, skill->ID, MainObject::CAT_ITEM_SKILL, 0);
    else if (index == CMD_UPGRADE && slot(0) && OnePress::acceptPress(OnePress::Workshop))
        service.Relic_Upgrade(R::RE_RELIC_SKILL_OK_KHAM, slot(0)->ID, slot(0)->typeObject, 0);
}

void ScreenUpgradeSkillRelic::update() {
    ScreenUpgrade::update();
    marName->update2();
}

// Called when the verdict has been played. Asks the server to put the same skill into the slot again.
void ScreenUpgradeSkillRelic::afterKHAM() {
    // Both this and the request read slot 0, so the slots may be cleared only at the end.
    updateNewUpgrade();
    if (const auto skill = slot(0))
        GlobalService::gI()->Relic_Upgrade(R::RE_RELIC_SKILL_SET, skill->ID, skill->typeObject, 1);
    clearSlots();
}

// Updates the list's entry for the skill in the first slot, as a message may have made a new object for that skill.
void ScreenUpgradeSkillRelic::updateNewUpgrade() {
    // An empty slot or an unknown skill leaves fresh null, and the loop then does not run. Without
    // the exchange the list would go on showing the old object's relic level.
    const auto fresh = slot(0) ? Skill_Info::getSkillFromID(slot(0)->ID) : nullptr;
    for (int i = 0; fresh && i < vecSkill->size(); i++)
        if (vecSkill->elementAt(i)->ID == fresh->ID) vecSkill->set(i, fresh);
}

// -- The list of skills ----------------------------------------------------------------------------------------------

void ScreenUpgradeSkillRelic::getItemCurNew() {
    // The order of the two limits matters: an empty list gives min(0, -1) = -1, no selection. In a
    // filled list -1 becomes row 0.
    IdSelect = std::min(std::max(IdSelect, 0), vecSkill->size() - 1);
    if (IdSelect >= 0) marName->setdata(vecSkill->elementAt(IdSelect)->name, mFont::sans_7b_black);
}

void ScreenUpgradeSkillRelic::updatekey() {
    if (Step != STEP_REST) return;
    for (const auto direction : {arrows::UP, arrows::DOWN}) {
        if (!arrows::take(direction)) continue;
        IdSelect += direction == arrows::UP ? -1 : 1;
        getItemCurNew();
        // Scrolls the selected row to the middle. In a list 150 high, row 5 gives 170 + 17 - 75 =
        // 112.
        list->setToX(IdSelect * wItemCur + (IdSelect >= 1 ? wItemCur / 2 : 0) - hInven / 2);
    }
    updatekeySuper();
    updatekeyPC();
}

void ScreenUpgradeSkillRelic::updatePointer() {
    if (Step != STEP_REST) return;
    list->update_Pos_UP_DOWN();
    if (C::isPointSelect(xInven, yInven, wInven, hInven)) {
        // The scroll offset is added to the pointer's place: 50 pixels below the top with cmx at
        // 68 gives 118 / 34, row 3.
        const int row = (C::py + list->cmx - yInven) / wItemCur;
        C::isPointerSelect = false;
        if (row < 0 || row >= vecSkill->size()) {
            // A tap below the last row takes the selection away, while a second tap on the
            // selected row puts its skill in.
            IdSelect = -1;
        } else if (row == IdSelect) {
            cmdBovao->perform();
        } else {
            IdSelect = row;
            getItemCurNew();
        }
    }
    updatePointerCommands();
}

// The clip is set in screen coordinates, before the origin moves. Afterwards row 0 lies at height
// 0, however far the list is scrolled.
void ScreenUpgradeSkillRelic::setClip(mGraphics& g) {
    C::resetTrans(g);
    g.setClip(x + 2, y + 22, wInven + 4, hInven - miniItem + 3);
    g.translate(x, y + 25 - list->cmx);
}

void ScreenUpgradeSkillRelic::paintLeft(mGraphics& g) {
    setClip(g);
    if (IdSelect >= 0) {
        g.setColor(selectedColor);
        g.fillRect(miniItem + 2, IdSelect * wItemCur + 2, wInven - 3, wItemCur - 4);
        g.fillRect(wInven + miniItem - 1, IdSelect * wItemCur + 3, 1, wItemCur - 5);
    }
    // Paints only the rows in view and one more above. With cmx at 100 and a height of 150, first
    // is 2 and last 7, so rows 1 to 7 are painted. For an empty list last is -1 and nothing is
    // painted.
    const int first = list->cmx / wItemCur, last = std::min(first + hInven / wItemCur + 1, vecSkill->size() - 1);
    for (int row = std::max(first - 1, 0); row <= last; row++) paintSkill(g, row);
}

void ScreenUpgradeSkillRelic::paintSkill(mGraphics& g, int row) {
    const auto skill = vecSkill->elementAt(row);
    const int top = row * wItemCur, xText = 2 * miniItem + wItemCur, yText = top + miniItem / 2 + 1;
    skill->paint(g, miniItem + wItemCur / 2, top + wItemCur / 2);
    const auto drawLine = [&](int at) {
        g.setColor(lineColor);
        g.fillRect(miniItem + 1, at - 1, wInven - 1, 2);
        g.fillRect(miniItem + wInven, at, 1, 2);
    };
    // Each row draws just the line below it, so the first must add the one on top.
    if (row == 0) drawLine(0);
    drawLine(top + wItemCur);

    const bool runs = row == IdSelect && marName->isRun;
    // Keeps the moving name from running over the icon. The narrower clip must be undone by
    // setClip() before the next text, or that would be cut too.
    if (runs) g.clipRect(xText, top, marName->maxW, wItemCur);
    // White text could not be read on the pale bar of the selected row.
    const auto& font = row == IdSelect ? mFont::sans_7b_black : mFont::sans_7b_white;
    font->drawString(g, skill->name, xText - (runs ? marName->xplus : 0), yText, mFont::LEFT);
    if (runs) setClip(g);
    const auto power = std::to_string(skill->LvRelicSkill) + " + " + std::to_string(skill->phanTramRelicSkill) + "%";
    mFont::sans_7_black->drawString(g, T::lvRelic + power, xText, yText + C::hText, mFont::LEFT);
}

// The rate is a fixed text here; the values that setInfo_money() stores do not affect it.
void ScreenUpgradeSkillRelic::paintTiLe(mGraphics& g) { paintRate(g, T::tile + "50%"); }
