/*
 * Paints a festive tree piece by piece from a fixed table, with the frame of each ornament taken
 * from the values last received. The layout call must come first, because it makes the array that
 * the update fills and that painting reads. Painting adds the blinking lights once no received
 * value is zero.
 */
#include "events/MsgDialogEvent.h"

#include <algorithm>
#include <iterator>

#include "events/EventKit.h"
#include "net/GlobalService.h"
#include "platform/mGraphics.h"
#include "platform/MotherCanvas.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"

using namespace events;

namespace {

// x counts from the middle of the dialog and y from 140 below its top, so the tree, with y = -8,
// has its foot at yDia + 132.
struct Piece {
    int picture, frames, x, y, anchor;
};
// The order matters twice: later pieces are painted over earlier ones, so the tree comes first,
// and a piece's index is also its index in mvalueCM.
constexpr Piece mpos[] = {
    {50, 1, 0, -8, anchorFoot},     {51, 2, 0, -103, anchorCentre},  {52, 2, -12, -74, anchorCentre},
    {53, 2, 4, -58, anchorCentre},  {54, 2, -30, -28, anchorCentre}, {55, 2, 30, -28, anchorCentre},
    {56, 2, 10, -83, anchorCentre}, {57, 2, 22, -53, anchorCentre},  {58, 2, -19, -47, anchorCentre},
    {59, 2, 0, -25, anchorCentre},  {60, 2, -18, -8, anchorCentre},  {61, 2, 21, -12, anchorCentre},
    {62, 2, 0, -120, anchorCentre}, {63, 3, 0, -8, anchorFoot}};
// The last piece, the lights, is shown only when all ornaments hang on the festival's tree.
constexpr int indexOfLights = int(std::size(mpos)) - 1;

}  // namespace

void MsgDialogEvent::setInfoMerryCM() {
    wDia = 160;
    hDia = 150;
    xDia = MotherCanvas::hw - wDia / 2;
    yDia = MotherCanvas::hh - iCommand::hButtonCmdNor / 2 - hDia / 2;
    mvalueCM = Array<int>(indexOfLights + 1);
    isFullEventCM = false;
    setButtons(iCommand::wButtonCmd / 2 + 2, yDia + hDia + iCommand::hButtonCmdNor, yDia + 13);
}

void MsgDialogEvent::updateDataCM(const Bytes& mvalue) {
    // An empty message holds no zero, so without this line it would make the tree complete.
    if (mvalue.empty()) return;
    // Moves each value up by one, past the tree's own entry: {1, 0, 1} fills entries 1 to 3.
    // Values that do not fit are dropped.
    for (int i = 0; i < int(mvalue.size()) && i + 1 < mvalueCM.size(); i++) mvalueCM[i + 1] = mvalue[size_t(i)];
    isFullEventCM = std::ranges::count(mvalue, 0) == 0;
}

void MsgDialogEvent::request(int8_t action) { GlobalService::gI()->cmd_Event(action); }

void MsgDialogEvent::paint(mGraphics& g) {
    GameCanvas::resetTrans(g);
    paintPaper_UpDown(g, xDia - 5, yDia, maxWShow + 10, hDia, maxWShow + 10);
    for (int i = 0; i < indexOfLights + (isFullEventCM ? 1 : 0); i++) {
        const auto& p = mpos[i];
        // The lights run through their three frames by the clock; the other pieces use their
        // stored state directly as the frame number.
        const int frame = i == indexOfLights ? GameCanvas::gameTickChia4 % p.frames : mvalueCM[i];
        paintPiece(g, p.picture, p.frames, frame, xDia + wDia / 2 + p.x, yDia + 140 + p.y, p.anchor);
    }
    paintCommands(g);
}
