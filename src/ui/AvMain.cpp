/*
 * Draws the soft keys and turns keys and taps into performed commands. Drawing on the bar and
 * placing a command there share two helpers, so both put buttons at the same height. The keypad
 * path performs `left`, `right` and `center`, the two keyboard paths perform `menuCMD`, `backCMD`
 * and `okCMD`, and each of these paths ends in performByKey. Taps go another way: updatePointer
 * lets a placed command test itself, and tests an area of the bottom bar for the others.
 */
#include "ui/AvMain.h"

#include <algorithm>

#include "platform/mGraphics.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"

namespace {

// Returns the y of the middle of the buttons on the bottom bar.
int yBar() { return MotherCanvas::h - iCommand::hButtonCmdNor / 2 + 2; }

// Returns how many pixels the middle of the left or right button is from the screen's side. A wide button is moved
// inwards, so that it does not reach over the side.
int xBar(int inward) { return std::max(GameCanvas::wCommand + inward, iCommand::wButtonCmd / 2); }

// Clears the slot before the command runs, so that whatever the command opens does not find the
// same key still down. With an empty handle nothing is cleared here.
void performByKey(int slot, const Ref<iCommand>& cmd) {
    if (!cmd) return;
    GameCanvas::clearKeyHold(slot);
    GameCanvas::clearKeyPressed(slot);
    cmd->performByPlayer();
}

}  // namespace

void AvMain::paint(mGraphics& g) {
    GameCanvas::resetTrans(g);
    if (GameCanvas::getShowCmd()) paintCmd(g);
}

// The qualified call bypasses a subclass's own `paint`, so that just the soft keys are drawn.
void AvMain::paintHideAvatar(mGraphics& g) { AvMain::paint(g); }

void AvMain::paintSelect(mGraphics& g, int x, int y, int w, int h) {
    g.setColor(LOR_FOCUS);
    g.fillRect(x, y, w, h);
}

void AvMain::paintCmd(mGraphics& g) {
    if (left) left->paint(g, xBar(-3), yBar());
    if (right) right->paint(g, MotherCanvas::w - xBar(-3), yBar());
    if (center) center->paint(g, MotherCanvas::hw, yBar());
}

void AvMain::paintOnlyCaption(mGraphics& g) {
    const int y = yBar() - 3;
    const int x = GameCanvas::wCommand / 3 * 2;
    if (left) left->paintOnlyCaption(g, x, y);
    if (right) right->paintOnlyCaption(g, MotherCanvas::w - x, y);
    if (center) center->paintOnlyCaption(g, MotherCanvas::hw, y);
}

Ref<iCommand> AvMain::setPosCMD(const Ref<iCommand>& cmd, int pos) {
    const int inward = GameCanvas::isTaiTho ? 2 : -3;
    const int x = pos == POS_CENTER  ? MotherCanvas::hw
                  : pos == POS_LEFT  ? xBar(inward)
                  : pos == POS_RIGHT ? MotherCanvas::w - xBar(inward)
                                     : -1;
    // The test relies on the three positions being the numbers 0 to 2. With another `pos` the
    // command keeps its place, and the -1 goes unused.
    if (pos >= POS_CENTER && pos <= POS_RIGHT) cmd->setPos(x, yBar(), nullptr, cmd->caption);
    return cmd;
}

// `max` is the last valid number, not the count: five entries need 4. An overshoot is not carried
// on, so with `isreset` 7 becomes 0, not 2.
int AvMain::resetSelect(int select, int max, bool isreset) {
    if (select < 0) return isreset ? max : 0;
    if (select > max) return isreset ? 0 : max;
    return select;
}

void AvMain::updatekey() {
    const auto& held = GameCanvas::keyMyHold;
    if (held[GameCanvas::NEW_CENTER])
        performByKey(GameCanvas::NEW_CENTER, center);
    else if (held[GameCanvas::OLD_LEFT])
        performByKey(GameCanvas::OLD_LEFT, left);
    else if (held[GameCanvas::OLD_RIGHT])
        performByKey(GameCanvas::OLD_RIGHT, right);
}

void AvMain::updatekeyPC() {
    const auto used = [](int slot, int softKey) {
        return GameCanvas::UseKey(slot) || (GameCanvas::isTouch && GameCanvas::UseKey(softKey));
    };
    if (GameCanvas::UseKey(GameCanvas::NEW_CENTER))
        performByKey(GameCanvas::NEW_CENTER, okCMD);
    else if (used(GameCanvas::NEW_LEFT, GameCanvas::OLD_LEFT))
        performByKey(GameCanvas::NEW_LEFT, menuCMD);
    else if (used(GameCanvas::NEW_RIGHT, GameCanvas::OLD_RIGHT))
        performByKey(GameCanvas::NEW_RIGHT, backCMD);
}

void AvMain::updatekeyPCForTField() {
    if (GameCanvas::UseKey(GameCanvas::NEW_CENTER))
        performByKey(GameCanvas::NEW_CENTER, okCMD);
    else if (GameCanvas::isTouch && GameCanvas::UseKey(GameCanvas::OLD_LEFT))
        performByKey(GameCanvas::OLD_LEFT, menuCMD);
    else if (GameCanvas::isTouch && GameCanvas::UseKey(GameCanvas::OLD_RIGHT))
        performByKey(GameCanvas::OLD_RIGHT, backCMD);
}

void AvMain::updatePointer() {
    if (!GameCanvas::isTouch) return;
    const int wide = 2 * GameCanvas::wCommand;
    // Takes its own copy of the handle, so `cmd` stays the same command even if performing it
    // assigns another one to the field.
    const auto performIfTapped = [&](Ref<iCommand> cmd, int x) {
        if (!cmd) return;
        if (cmd->isPosCmd())
            cmd->updatePointer();
        else if (GameCanvas::isPointSelect(x, MotherCanvas::h - GameCanvas::hCommand - 5, wide,
                                           GameCanvas::hCommand + 10))
            cmd->performByPlayer();
    };
    performIfTapped(left, 0);
    performIfTapped(right, MotherCanvas::w - wide);
    performIfTapped(center, MotherCanvas::hw - GameCanvas::wCommand);
}
