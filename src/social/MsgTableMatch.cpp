/*
 * Shows tournament pairings as rows of 80 pixels in a window that scrolls when they do not fit.
 * `create` starts with an empty list, and `setinfo` must then supply the pairings, because it also
 * computes the size and makes the scroller and the close command that `update` and `paint` use.
 * Keys, taps and painting share the scroller's offset.
 */
#include "social/MsgTableMatch.h"

#include <algorithm>

#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "social/InfoMatch.h"
#include "social/SocialKit.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/ListNew.h"
#include "ui/LoadImageStatic.h"
#include "ui/T.h"
#include "ui/WindowKit.h"

using C = GameCanvas;

void MsgTableMatch::create() {
    MsgDialog::create();
    vecMatch = make<mVector<InfoMatch>>();
}

void MsgTableMatch::setinfo(const Ref<mVector<InfoMatch>>& vec) {
    // Returns before `showable` is set and before the scroller is made, so the dialog must not be
    // opened in this case.
    if (!vec || vec->size() == 0) return;
    showable = true;  // else GameCanvas would not open the dialog
    vecMatch = vec;
    wItem = 80;
    const int hAll = vec->size() * wItem, hMost = std::min(200, MotherCanvas::h - 26);
    // With a height limit of 200, two pairings need 170 and fit. Three need 250, so the window is
    // 200 high and scrolls by up to 240 - 200 + 15 = 55 pixels.
    const bool fits = hAll + 10 < hMost;
    wDia = std::min(190, MotherCanvas::w);
    hDia = fits ? hAll + 10 : hMost;
    xDia = MotherCanvas::hw - wDia / 2;
    // The shift of 13 goes with the 26 taken off above: on a screen 200 high, the tallest window
    // is 174, starts at 26 and ends exactly at the bottom.
    yDia = MotherCanvas::hh - hDia / 2 + 13;
    list = make<ListNew>(xDia, yDia, wDia, hDia - 16, 0, 0, fits ? 0 : hAll - hDia + 15, true);
    cmdClose = setPosCMD(make<iCommand>(T::close, CMD_CLOSE, self(this)), POS_RIGHT);
    if (C::isTouchNoOrPC()) right = backCMD = cmdClose;
    if (!imgFightMatch || !imgStarMatch || !fraMatch) LoadImageStatic::LoadImgMatch();
}

void MsgTableMatch::commandPointer(int index, int subIndex) {
    if (index == CMD_CLOSE) C::end_Dialog();
}

void MsgTableMatch::update() {
    list->moveCamera();
    updatePointer();
    updatekey();
}

void MsgTableMatch::updatePointer() {
    list->update_Pos_UP_DOWN();
    // A tap inside the window closes nothing; one outside is used up and closes the dialog.
    if (!C::isPointerSelect || C::isPoint(xDia, yDia, wDia, hDia)) return;
    C::isPointerSelect = false;
    C::end_Dialog();
}

void MsgTableMatch::updatekey() {
    if (const int step = arrows::upDown()) {
        idSelect = resetSelect(idSelect + step, vecMatch->size() - 1, false);
        // Brings the lower edge of the selected row to the middle of the view. With hDia 200 and
        // row 1 selected, this is 160 - 92 = 68.
        if (C::isTouchNoOrPC()) list->setToX(wItem * (idSelect + 1) - (hDia - 16) / 2);
    }
    updatekeyCMD();
    updatekeyPC();
}

void MsgTableMatch::paint(mGraphics& g) {
    C::resetTrans(g);
    paintPaper_UpDown(g, xDia, yDia, wDia, hDia, wDia);
    g.setClip(xDia + 10, yDia + 8, wDia - 20, hDia - 16);
    // `cmx` serves as a vertical offset here.
    g.translate(0, -list->cmx);
    for (int i = 0; i < vecMatch->size(); i++) {
        const int y = yDia + i * wItem, xStars = xDia + wDia / 2 - 55, yStars = y + wItem + 4;
        paintMatch(g, *vecMatch->elementAt(i), y);
        // The stars separate two pairings, so none follow the last one.
        if (i == vecMatch->size() - 1) break;
        g.drawImage(imgStarMatch, xStars, yStars, 0);
        g.drawImage(imgStarMatch, xStars + 40, yStars, 0);
        g.drawRegion(imgStarMatch, 0, 0, 38, 5, 0, xStars + 80, yStars, 0);
    }
    // Undoes the scrolling, so that the close button stays in place.
    C::resetTrans(g);
    if (!C::isTouch) cmdClose->paint(g, 0, 0);
}

void MsgTableMatch::paintMatch(mGraphics& g, const InfoMatch& match, int y) {
    // The first half of the names stands on the left, the second half on the right. Four names
    // give half = 2: 0 and 1 go left, 2 and 3 go right. With an odd count the last name is not
    // painted, and with fewer than two the row stays empty.
    const int x = xDia + 5, half = match.mname.size() / 2;
    if (half == 0) return;
    paintFrame(g, fraMatch, match.type, x + wDia / 2, y + 20, 0, anchorCentre);
    g.drawImage(imgFightMatch, x + wDia / 2, y + wItem / 2 + 18, anchorCentre);
    for (int i = 0; i < 2 * half; i++) {
        const int side = i / half, xName = x + wDia / 4 * (side == 0 ? 1 : 3);
        const int yName = y + (match.type == InfoMatch::TYPE_2 ? 35 : 50) + 30 * (i % half);
        const int color = side == 0 ? COLOR_RED : COLOR_BLUE;
        const auto& font = setTextColorName(color);
        if (match.type == InfoMatch::TYPE_ALL) {
            // The word and the name share the slot, half a text height above and below its middle.
            font->drawString(g, T::Clan, xName, yName - C::hText / 2, mFont::CENTER);
            font->drawString(g, match.mname[i], xName, yName + C::hText / 2, mFont::CENTER);
        } else if (side == match.typeLeftRight) {
            // Only the side that `typeLeftRight` names gets an outline.
            FontBorderColor(g, match.mname[i], xName, yName, mFont::CENTER, color, COLOR_BLACK);
        } else {
            font->drawString(g, match.mname[i], xName, yName, mFont::CENTER);
        }
    }
}
