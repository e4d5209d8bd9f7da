/*
 * Shows the day's deeds as a scrolling list and claims the rewards that are ready. The setup call
 * lays out the window and picks the first button; after that, each update moves the list, reads
 * taps and keys, and drops the reward button once it no longer applies. A tap on a row and the
 * reward button both end in the same claim method, which sends the request. The rows are shared
 * static data that is only read here, so a claimed row looks different only after its entry has
 * changed.
 */
#include "events/MsgArchiDaily.h"

#include <algorithm>

#include "events/EventKit.h"
#include "events/InfoArchi.h"
#include "net/GlobalService.h"
#include "net/OnePress.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/MotherCanvas.h"
#include "social/InfoMemList.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/ListNew.h"
#include "ui/MsgDialog.h"
#include "ui/T.h"
#include "ui/WindowKit.h"

using namespace events;
using C = GameCanvas;

namespace {

// The distance from the dialog's top to the first row, before scrolling. The hit test and the
// painting must share it, or a tap would find another row than the one seen there.
constexpr int aboveRows = 38;
constexpr int lockedPicture = 19;

}  // namespace

void MsgArchiDaily::setinfo(const std::string& name, const Ref<mVector<InfoArchi>>& vec) {
    vecArchi = vec;
    nameDialog = name;
    wItem = 46;
    wDia = std::min(260, MotherCanvas::w);
    hDia = std::min(180, MotherCanvas::h - 26);
    xDia = MotherCanvas::w / 2 - wDia / 2;
    yDia = MotherCanvas::h / 2 - hDia / 2 + 13;
    // The last number is how far the list can scroll: the height of all rows less the visible hDia
    // - 60. Five rows in a dialog 180 high give 230 - 120 = 110.
    list = make<ListNew>(xDia, yDia + aboveRows, wDia, hDia - 40, 0, 0, wItem * vec->size() - hDia + 60, true);
    cmdReward = setPosCMD(make<iCommand>(T::reward, CMD_REWARD, self(this)), POS_CENTER);
    cmdClose = backCMD = make<iCommand>(T::close, CMD_CLOSE, self(this));
    if (C::isTouch)
        events::placeCross(cmdClose, xDia + wDia / 2 + 72, yOfRibbonTitle(yDia) + 6);
    else
        right = setPosCMD(cmdClose, POS_RIGHT);
    idSelect = C::isTouchNoOrPC() ? 0 : -1;
    // Needs vecArchi, idSelect and both commands, so it comes after all of them are set.
    getCmd();
    showable = true;  // else GameCanvas would not open the dialog
}

// A null entry counts as not ready.
bool MsgArchiDaily::isReady(int row) {
    const auto& info = vecArchi->elementAt(row);
    return info && info->typeReward == InfoArchi::REWARD_READY;
}

void MsgArchiDaily::getCmd() {
    // Without a ready row, both commands become null, and the next line then lists the close
    // button alone.
    okCMD = center = C::isTouchNoOrPC() && isReady(idSelect) ? cmdReward : Ref<iCommand>();
    cmdList = center ? commandList({cmdReward, cmdClose}) : commandList({cmdClose});
}

void MsgArchiDaily::setFocus(int value) {
    // The row is tested first, so acceptPress is not even asked about a row that has nothing to
    // claim. The row's index is what the server gets; its state is not changed here.
    if (isReady(value) && OnePress::acceptPress(OnePress::Deed, value))
        GlobalService::gI()->Archi_Daily(int8_t(value), GlobalService::ARCHI_CLAIM);
}

void MsgArchiDaily::commandPointer(int index, int) {
    if (index == CMD_CLOSE) C::end_Dialog();
    if (index == CMD_REWARD) setFocus(idSelect);
}

void MsgArchiDaily::update() {
    // The list moves before the pointer is read, because updatePointer turns a tap into a row with
    // the scroll position cmx.
    list->moveCamera();
    updatePointer();
    updatekey();
    // Dragging on a touch screen takes the choice away, so no row stays highlighted while the list
    // is scrolled.
    if (C::isTouch && C::isPointerMove) idSelect = -1;
    // The button goes when the chosen row's reward has been taken.
    if (center && !isReady(idSelect)) getCmd();
}

void MsgArchiDaily::updatekey() {
    if (const int by = arrows::upDown()) {
        idSelect = resetSelect(idSelect + by, vecArchi->size() - 1, false);
        getCmd();
        // Scrolls until the lower edge of the chosen row is at half the visible height. In a
        // dialog 180 high, row 2 gives 46 * 3 - 60 = 78.
        if (C::isTouchNoOrPC()) list->setToX(wItem * (idSelect + 1) - (hDia - 60) / 2);
    }
    updatekeyPC();
    if (!C::isTouch) updatekeyCMD();
}

void MsgArchiDaily::updatePointer() {
    list->update_Pos_UP_DOWN();
    if (vecArchi->size() > 0 && C::isPointSelect(xDia + 30, yDia + aboveRows, wDia - 60, hDia - 60)) {
        // Uses up the tap, so that MsgDialog::updatePointer below finds the flag already cleared.
        C::isPointerSelect = false;
        // Adding cmx turns the place on the screen into a place in the list. With yDia = 100, cmx
        // = 46 and a tap at 150, this is 58 / 46 = row 1. A tap below the last row gives an index
        // that is too large, and is ignored.
        if (const int row = (C::py + list->cmx - yDia - aboveRows) / wItem; row >= 0 && row < vecArchi->size()) {
            // A tap claims at once, without the reward button.
            setFocus(row);
            idSelect = row;
        }
    }
    MsgDialog::updatePointer();
}

// Starts from a reset each time, since it is called repeatedly and the translations would
// otherwise add up. The clip is set before the translation, in screen coordinates, so the window
// stays in place while the rows scroll under it.
void MsgArchiDaily::clipRows(mGraphics& g, int x, int w) {
    C::resetTrans(g);
    g.setClip(x, yDia + 36, w, hDia - 60);
    g.translate(0, -list->cmx);
}

void MsgArchiDaily::paint(mGraphics& g) {
    paintWindow(g, xDia, yDia, wDia, hDia, TYPE_ARCHI);
    FontBorderColor(g, nameDialog, xDia + wDia / 2, yOfRibbonTitle(yDia) + 1, mFont::CENTER, COLOR_WHITE, COLOR_BROWN);
    for (int i = 0; i < vecArchi->size(); i++) {
        // Set again for each row, because paintState narrows the clip for a running text and
        // leaves it so.
        clipRows(g, xDia + 28, wDia - 56);
        paintRow(g, i, yDia + aboveRows + wItem * i);
    }
    C::resetTrans(g);
    paintButtons(g, cmdList);
}

void MsgArchiDaily::paintRow(mGraphics& g, int i, int y) {
    const auto& row = *vecArchi->elementAt(i);
    const bool isChosen = i == idSelect, isLocked = row.typeReward == InfoArchi::REWARD_OFF;
    if (isChosen) g.fill(0xB47D33, xDia + 29, y + 4, wDia - 58, 38);
    g.fill(isChosen ? 0xE0CF98 : 0xA28D68, xDia + 30, y + 5, wDia - 60, 36);
    g.drawImage(imgBorderIcon, xDia + 48, y + 23, anchorCentre);
    // A locked row hides its own icon, and below also its name and its progress.
    g.drawImage(dialogPicture(isLocked ? lockedPicture : row.idIcon), xDia + 48, y + 23, anchorCentre);
    g.fill(isChosen ? 0xF6E8B0 : 0xC9A978, xDia + 70, y + 9, wDia - 104, 12);
    mFont::sans_7b_black->drawString(g, isLocked ? T::lastArchi : row.name, xDia + 72, y + 9, mFont::LEFT);
    if (!isLocked)
        mFont::sans_7_black->drawString(g, std::to_string(row.valueCur) + "/" + std::to_string(row.valueMax),
                                        xDia + wDia - 36, y + 9, mFont::RIGHT);
    if (i < vecArchi->size() - 1) g.fill(0xD8BA89, xDia + 36, y + 45, wDia - 72, 2);
    // Paints the state only if its line, not just some part of the row, is in view. Unscrolled and
    // 180 high, the dialog shows the state of row 1, at 38 + 46 + 24 = 108, but not that of row 2,
    // at 154, as the limit is 146.
    if (const int yLine = y + 24 - list->cmx; yLine > yDia + 36 && yLine < yDia + hDia - 34)
        paintState(g, row, y, isChosen);
}

void MsgArchiDaily::paintState(mGraphics& g, const InfoArchi& row, int y, bool isChosen) {
    const auto stamp = [&](int frame, const Ref<mFont>& font, const std::string& text) {
        // The stamps lie one below the other in imgReward, each 28 by 15, so frame 2 begins at
        // height 30.
        g.drawRegion(imgReward, 0, 15 * frame, 28, 15, 0, xDia + wDia - 50, y + 30, anchorCentre);
        // Light text could not be read on the chosen row, which is pale.
        (isChosen ? mFont::sans_7_black : font)->drawString(g, text, xDia + wDia - 66, y + 25, mFont::RIGHT);
    };
    switch (row.typeReward) {
        case InfoArchi::REWARD_DOING:
            clipRows(g, xDia + 70, wDia - 104);
            // With a positive maxLechInfo the text moves left by one pixel a tick and then jumps
            // back: for 100, the offset runs from 85 to -14. Otherwise it stands still at 72.
            return mFont::sans_7_black->drawString(
                g, row.info, xDia + (row.maxLechInfo > 0 ? 85 - C::gameTick % row.maxLechInfo : 72), y + 24,
                mFont::LEFT);
        case InfoArchi::REWARD_READY:
            return stamp(0, mFont::sans_7_green, T::reward);
        case InfoArchi::REWARD_GOT:
            return stamp(1, mFont::sans_7_white, T::danhan);
        case InfoArchi::REWARD_OFF:
            return stamp(2, mFont::sans_7_white, T::strlock);
        default:
            return;
    }
}
