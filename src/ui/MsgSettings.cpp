/*
 * Runs dialogs made of setting rows with one "Done" button: it lays out the box, draws the frame
 * and turns keys into changes. A subclass calls beginSettings() first, then supplies paintRows()
 * for the drawing and setSelect() for a change in the chosen row. Up and down move idSelect
 * between rows, left and right reach setSelect(), and the confirm key performs the button. Taps on
 * rows are the subclass's task, with takeTap() to claim them.
 */
#include "ui/MsgSettings.h"

#include <algorithm>

#include "platform/FrameImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/T.h"
#include "ui/WindowKit.h"

void MsgSettings::beginSettings(const std::string& title, int8_t done, int rows, int w, int h, int yAbove) {
    beginDia();
    nameDialog = title;
    this->rows = rows;
    // The back key performs "Done" as well, which stores the settings, so that no change is lost.
    backCMD = make<iCommand>(T::xong, done, self(this));
    cmdList->addElement(backCMD);
    wDia = maxWShow = w;
    hDia = h;
    wShowPaper = 5;
    xDia = MotherCanvas::hw - w / 2;
    yDia = MotherCanvas::hh - yAbove;
    // Needs the finished box, so it comes last. The -2 lifts the button by two pixels.
    setPosCmdNew(-2, false);
}

void MsgSettings::paint(mGraphics& g) {
    GameCanvas::resetTrans(g);
    const int left = MotherCanvas::hw - wShowPaper / 2;
    paintPaper(g, left, yDia, wShowPaper, hDia, maxWShow, PAPER_NORMAL);
    g.setClip(left, 0, wShowPaper, MotherCanvas::h);
    g.setColor(LOR_NEN_TIEU_DE);
    g.fillRoundRect(xDia + 10, yDia + 12, wDia - 20, 16, 4, 4);
    FontBorderColor(g, nameDialog, xDia + wDia / 2, yDia + 15, mFont::CENTER, COLOR_RED, COLOR_YELLOW);
    paintRows(g);
    for (int i = 0; i < cmdList->size(); i++) {
        const auto cmd = cmdList->elementAt(i);
        cmd->paint(g, cmd->xCmd, cmd->yCmd);
    }
    GameCanvas::resetTrans(g);
    paintInfoHelp(g);
}

void MsgSettings::paintSelect(mGraphics& g, int x, int y, int w, int h) {
    if (!GameCanvas::isTouchNoOrPC()) return;
    g.setColor(LOR_FOCUS);
    g.fillRect(x, y, w, h);
}

void MsgSettings::paintCheck(mGraphics& g, bool isOn, int x, int y) {
    g.drawImage(imgBorderCombo, x, y, anchorCentre);
    if (isOn) paintFrame(g, fraCheck, 2, x, y, 0, anchorCentre);
}

void MsgSettings::paintChoice(mGraphics& g, int frame, bool isChosen, int x, int y) {
    // The picture is loaded at first use and then shared by later calls.
    if (!fraAutoMpHp) fraAutoMpHp = make<FrameImage>(mImage::createImage("/interface/automphp.png"), 20, 20);
    if (isChosen) g.drawImage(imgHotKey, x, y, anchorCentre);
    fraAutoMpHp->drawFrame(frame, x, y, 0, anchorCentre, g);
}

void MsgSettings::update() {
    updateInfoHelp();
    // A dialog that is closing takes no more keys or taps, so a setting cannot change after "Done"
    // has been performed.
    if (isClose) return updateClose();
    updateOpen();
    if (GameCanvas::isTouchNoOrPC()) updatekey();
    updatePointer();
}

void MsgSettings::updatekey() {
    for (const auto arrow : {arrows::LEFT, arrows::UP, arrows::RIGHT, arrows::DOWN}) {
        if (!arrows::take(arrow)) continue;
        const int step = arrow == arrows::LEFT || arrow == arrows::UP ? -1 : 1;
        // The row stops at both ends and does not wrap: with 2 rows, down on row 1 stays on row 1.
        if (arrow == arrows::UP || arrow == arrows::DOWN)
            idSelect = std::clamp(idSelect + step, 0, rows - 1);
        else
            setSelect(step);
    }
    if (!GameCanvas::keyMyHold[GameCanvas::NEW_CENTER]) return updatekeyPC();
    // Clearing the key makes one press count once, even if it is held over several ticks.
    GameCanvas::clearKeyHold(GameCanvas::NEW_CENTER);
    confirm();
}

void MsgSettings::confirm() { cmdList->elementAt(idCommand)->perform(); }

bool MsgSettings::takeTap(int x, int y, int w, int h) {
    if (!GameCanvas::isPointSelect(x, y, w, h)) return false;
    // Using up the tap keeps areas tested later in the same tick from reacting to it as well.
    GameCanvas::isPointerSelect = false;
    return true;
}
