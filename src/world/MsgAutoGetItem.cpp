/*
 * Lets the player choose, in rows of pictures, which kinds of items the hero picks up by himself.
 * Keys and taps both go through choose, which writes to the shared mValue at once; commandPointer
 * then switches picking up on and saves.
 */
#include "world/MsgAutoGetItem.h"

#include <algorithm>

#include "game/SaveRms.h"
#include "platform/mFont.h"
#include "ui/GameCanvas.h"
#include "ui/T.h"
#include "world/Player.h"

namespace {

// For each row, how many choices it has, and their pictures.
constexpr struct {
    // Only the first `choices` entries of frames are drawn and can be tapped; the last row has
    // two, and the rest of its array is filled with zeros.
    int choices;
    int frames[4];
} mAuto[] = {{4, {5, 7, 8, 6}}, {4, {5, 1, 2, 6}}, {2, {5, 6}}};
constexpr int rowsOfChoices = int(std::size(mAuto));

}  // namespace

void MsgAutoGetItem::setinfoAuto_Get_Item() {
    const int w = std::clamp(MotherCanvas::w, 190, 210);
    wItem = w == 210 ? 26 : 20;
    if (!GameCanvas::isTouchNoOrPC()) miniItem = 28;
    beginSettings(T::setting, CMD_OK_AUTO_GET_ITEM, rowsOfChoices, w, 160, 85);
}

void MsgAutoGetItem::paintRows(mGraphics& g) {
    paintSelect(g, xDia + 18 - miniItem, yRowTop(idSelect) - 1, wDia - 36 + 2 * miniItem, hItem);
    for (int row = 0; row < rowsOfChoices; row++) {
        mFont::sans_7b_black->drawString(g, T::mAutoGetItem[row], xDia + 71, yContent(row), mFont::RIGHT);
        for (int i = 0; i < mAuto[row].choices; i++)
            paintChoice(g, mAuto[row].frames[i], i == mValue[row], xChoice(i), yContent(row) + 6);
    }
}

void MsgAutoGetItem::choose(int row, int choice) {
    // Keeps the index within the row, whose length differs: a step right from 1 in the last row
    // stays at 1.
    mValue[row] = std::clamp(choice, 0, mAuto[row].choices - 1);
    setInfoHelp(T::mHelpGetItem[row][mValue[row]]);
}

void MsgAutoGetItem::setSelect(int delta) { choose(idSelect, mValue[idSelect] + delta); }

void MsgAutoGetItem::updatePointer() {
    for (int row = 0; row < rowsOfChoices; row++)
        for (int i = 0; i < mAuto[row].choices; i++)
            if (takeTap(xChoice(i) - wItem / 2, yContent(row) - hItem / 2 + 6, wItem, hItem)) return choose(row, i);
    MsgDialog::updatePointer();
}

void MsgAutoGetItem::commandPointer(int index, int subIndex) {
    if (index != CMD_OK_AUTO_GET_ITEM) return;
    isClose = true;
    Player::isGetItem = true;
    SaveRms::SaveAutoGetItem();
}
