/*
 * Shows the members as a scrolling list in which one row is selected, and leaves the rows' content
 * and the request for them to derived classes. Keys and taps move idSelect, and the view command
 * opens the dialog about that row. The update command, or pulling the list down, asks for the list
 * again and starts a countdown during which a wheel is drawn in its place.
 */
#include "social/MemberTab.h"

#include <algorithm>

#include "platform/FrameImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "social/InfoMemList.h"
#include "social/SocialKit.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/ListNew.h"
#include "ui/MsgDialog.h"
#include "ui/T.h"

using C = GameCanvas;

namespace {

enum { CMD_VIEW, CMD_UPDATE };

constexpr int ticksToRefresh = 40;

}  // namespace

void MemberTab::setPos(int x, int y, int w, int h, int margin, int hchat) {
    ChatDetail::setPos(x, y, w, h, margin, hchat);
    // The row height must be known before the list is made and its limit computed.
    wItem = hRow();
    CamDetailChat = make<ListNew>(x, y, w, h, wItem, 0, 0, true);
    updateLimCam();
    okCMD = cmdView = make<iCommand>(T::view, CMD_VIEW, self(this));
    cmdUpdate = make<iCommand>(T::update, CMD_UPDATE, self(this));
    if (C::isTouch) return;
    center = cmdView;
    left = cmdUpdate;
}

void MemberTab::updateLimCam() {
    // Ten rows of 30 pixels in a tab 180 high can scroll by 120; a list that fits gives 0.
    CamDetailChat->cmxLim = std::max(0, rows()->size() * wItem - hCon);
    CamDetailChat->setToX(CamDetailChat->cmtoX);
    // With no members the selection rests at 0, where elementAt has no row to give.
    idSelect = std::max(0, std::min(idSelect, rows()->size() - 1));
}

void MemberTab::commandPointer(int index, int subIndex) {
    if (index == CMD_VIEW) doMenuTouchPlayer();
    if (index != CMD_UPDATE) return;
    askForList();
    ticksToWait() = ticksToRefresh;
}

void MemberTab::doMenuTouchPlayer() {
    if (const auto mem = rows()->elementAt(idSelect)) C::Start_Sub_Dialog(dialogAbout(mem));
}

void MemberTab::update() {
    CamDetailChat->moveCamera();
    if (ticksToWait() > 0) ticksToWait()--;
}

void MemberTab::updatekey() {
    const int step = social::stepByArrows(C::keyUp, C::keyDown);
    if (step != 0 && rows()->elementAt(idSelect + step)) {
        idSelect += step;
        // Scrolls so that the selected row lies a quarter of the tab's height below its top.
        CamDetailChat->setToX(wItem * idSelect - hCon / 4);
    }
    AvMain::updatekey();
    updatekeyPC();
}

void MemberTab::updatePointer() {
    CamDetailChat->update_Pos_UP_DOWN();
    if (takeTap() && rows()->elementAt(quot(yPointer(), wItem))) {
        idSelect = yPointer() / wItem;
        cmdView->perform();
    }
    // Letting go with the list pulled down by more than one row counts as a request, but not while
    // the countdown of an earlier one still runs.
    if (!C::isPointerRelease || CamDetailChat->cmx >= -wItem || ticksToWait() > 0) return;
    cmdUpdate->perform();
    C::isPointerRelease = false;
}

void MemberTab::paint(mGraphics& g) {
    minChat = 0;
    maxChat = rows()->size();
    if (ticksToWait() > 0) {
        if (const auto& wheel = MsgDialog::fraImgWaiting)
            wheel->drawFrame(mod(C::gameTick / 6, wheel->nFrame), xBe + wCon / 2, yBe + hCon / 2, 0, anchorCentre, g);
    } else {
        beginPaint(g, hCon);
        for (int i = 0; i < maxChat; i++) paintRow(g, *rows()->elementAt(i), yBe + i * wItem, i == idSelect);
    }
    AvMain::paint(g);
}

void MemberTab::paintLevel(mGraphics& g, int level, int x, int y) {
    g.drawImage(imgLvClan, x, y, 0);
    mFont::sans_7b_white->drawString(g, std::to_string(level), x + 13, y + 7, mFont::CENTER);
}
