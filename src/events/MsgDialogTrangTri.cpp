/*
 * Runs a festival picture whose slots fill up with what has been brought, and which changes its
 * look when complete. Creation must precede the layout call, which empties the effect list made
 * there; the layout call in turn must precede the data, since it stores the slots and one counter
 * for each. New data is shared out among the slots and decides whether the picture is complete.
 * This flag then switches painting to another set of slots and starts the fireworks.
 */
#include "events/MsgDialogTrangTri.h"

#include <algorithm>

#include "effects/Effect_End.h"
#include "effects/MainEffect.h"
#include "events/EventKit.h"
#include "game/GameScreen.h"
#include "game/ObjectData.h"
#include "net/GlobalService.h"
#include "platform/CRes.h"
#include "platform/MainImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/MotherCanvas.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/MsgDialog.h"

using namespace events;
using C = GameCanvas;

void MsgDialogTrangTri::create(int8_t kind) {
    MsgDialog::create();
    typeTrangTri = kind;
    meff = make<mVector<MainEffect>>();
}

void MsgDialogTrangTri::setInfoTrangTri(const Array<Array<int16_t>>& slots) {
    wDia = 220;
    hDia = 200;
    xDia = MotherCanvas::hw - wDia / 2;
    yDia = MotherCanvas::hh - hDia / 2;
    mpos = slots;
    // Runs parallel to mpos: the same index means the same slot in both.
    mSoLuong = Array<int8_t>(mpos.size());
    // At least half a button's width, for buttons placed by their middle near the edges of the
    // screen.
    const int fromEdge = std::max(C::wCommand - 3, iCommand::wButtonCmd / 2);
    setButtons(MotherCanvas::hw - fromEdge, MotherCanvas::h - iCommand::hButtonCmdNor / 2 + 2, yDia + 11);
    meff->removeAllElements();
    isFullEvent = false;
}

void MsgDialogTrangTri::updateDataTrangTri(const Array<int16_t>& mId, const Bytes& mvalue) {
    // Cleared first, so that every early return below leaves the picture incomplete.
    isFullEvent = false;
    if (mId.empty() || mpos.empty()) return;
    for (int kind = 0; kind < mId.size(); kind++) {
        int amountLeft = mvalue.at(size_t(kind));
        for (int slot = 0; slot < mpos.size(); slot++) {
            if (mpos[slot][PICTURE] != mId[kind]) continue;
            // Slots with the same picture are filled in their order, each up to its need. Five
            // things for slots that need 3 and 4 give 3 and 2.
            mSoLuong[slot] = int8_t(std::min<int>(amountLeft, mpos[slot][NEEDED]));
            amountLeft -= mSoLuong[slot];
            if (amountLeft == 0) break;
        }
    }
    for (int i = 0; i < mpos.size(); i++)
        if (mSoLuong[i] < mpos[i][NEEDED]) return;
    isFullEvent = true;
}

void MsgDialogTrangTri::request(int8_t action) { GlobalService::gI()->cmd_TrangTri(typeTrangTri, action); }

void MsgDialogTrangTri::update() {
    MsgDialog::update();
    if (!isFullEvent) return;
    // New fireworks start only on every sixth tick, a random number of them, which may be zero.
    for (int newFireworks = C::gameTick % 6 == 0 ? CRes::random(5) : 0; newFireworks > 0; newFireworks--) {
        const int x = CRes::random(xDia + 50, xDia + wDia - 50);
        const int y = CRes::random(yDia + 50, yDia + wDia - 50);
        meff->addElement(GameScreen::CreateEffectEnd(Effect_End::END_FIREWORK, 0, x, y, 0, nullptr));
    }
    updateEffects(meff);
}

void MsgDialogTrangTri::paint(mGraphics& g) {
    C::resetTrans(g);
    if (typeTrangTri == TT_LO_SUOI)
        paintPaper_UpDown(g, xDia, yDia, wDia, hDia, wDia);
    else
        paintBgDialogTrangTri(g, xDia, yDia, wDia, hDia);
    // Painted before the slots, so the fireworks appear behind them.
    for (int i = 0; i < meff->size() && isFullEvent; i++) meff->elementAt(i)->paint(g);
    // The first slots lie on top, so they are painted last.
    for (int i = mpos.size() - 1; i >= 0; i--) guarded("paint decoration", [&] { paintSlot(g, i); });
    constexpr int glowPicture = 192;  // shown at two places of the complete picture
    // The picture is requested only when it is needed. While there is no image, the glow is simply
    // left out.
    if (const auto entry = isFullEvent ? ObjectData::getImageAll(glowPicture, ObjectData::HashImageEffClient,
                                                                 ObjectData::IMAGE_EFF_CLIENT)
                                       : Ref<MainImage>();
        entry && entry->img) {
        const int h = entry->img->h / 2;
        for (const int dx : {-71, 70})
            g.drawRegion(entry->img, 0, C::gameTickChia4 / 2 % 2 * h, entry->img->w, h, 0, xDia + wDia / 2 + dx,
                         yDia + hDia / 2 - 58, anchorCentre);
    }
    paintCommands(g);
}

void MsgDialogTrangTri::paintSlot(mGraphics& g, int i) {
    const auto& slot = mpos[i];
    const int needed = slot[NEEDED], frames = slot[FRAMES], count = mSoLuong[i];
    // The sign of NEEDED divides the slots into two sets. Those with a negative number appear only
    // in the complete picture, the others only before it, so the next line skips a slot of the
    // wrong set.
    const bool isForFullPicture = needed < 0;
    if (isFullEvent != isForFullPicture) return;
    const int x = xDia + wDia / 2 + slot[X], y = yDia + hDia / 2 + slot[Y];
    // Three frames or more are an animation. The second of two frames shows a filled slot.
    const int frame = isFullEvent || frames >= 3 ? mod(C::gameTickChia4, frames) : frames == 2 && count == needed;
    paintPiece(g, slot[PICTURE], frames, frame, x, y, slot[ANCHOR]);
    // A slot for a single thing, or one that is already full, gets no text.
    if (needed >= 2 && count < needed)
        mFont::sans_7b_black->drawString(g, std::to_string(count) + "/" + std::to_string(needed), x + slot[COUNT_X],
                                         y + slot[COUNT_Y], mFont::CENTER);
}
