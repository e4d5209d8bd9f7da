/*
 * Shows a single warrant with the wanted player's figure, name and reward, and at most one button
 * besides close. The kind given to create() and the state of the warrant decide which button that
 * is. A press goes through commandPointer(), which sends the request and then, except after a
 * deletion, leaves for the game or the list. The figure's height on the paper is worked out once,
 * in create(), and used at each paint.
 */
#include "events/WantedPoster.h"

#include "effects/NumberDam.h"
#include "events/EventKit.h"
#include "events/WantedList.h"
#include "game/GameScreen.h"
#include "net/GlobalService.h"
#include "net/OnePress.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/MotherCanvas.h"
#include "social/InfoMemList.h"
#include "ui/AvMain.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/SubScreen.h"
#include "ui/T.h"
#include "ui/WindowKit.h"
#include "world/MainObject.h"

using namespace events;
using W = WantedList;

namespace {

// The command that accepts the warrant. The others are CMD_CLOSE (EventKit.h) and the ACTION_ values of WantedList.
constexpr int CMD_ACCEPT = 0;

}  // namespace

void WantedPoster::create(int8_t kind, const Ref<InfoMemList>& row) {
    SubScreen::create(kind);
    mem = row;
    wSub = wWanted;
    hSub = hWanted;
    xSub = MotherCanvas::hw - wSub / 2;
    ySub = MotherCanvas::hh - hSub / 2;
    cmdClose = backCMD = make<iCommand>(T::close, CMD_CLOSE, self(this));
    cmdNhan = make<iCommand>(T::nhanQuest, CMD_ACCEPT, self(this));
    cmdHuy = make<iCommand>(T::cancel, W::ACTION_CANCEL, self(this));
    cmdNhanThuong = make<iCommand>(T::nhanThuong, W::ACTION_NHAN_THUONG, self(this));
    cmdXoa = make<iCommand>(T::del, W::ACTION_REMOVE, self(this));
    // possibleCommand() returns one of the commands made above, so they must exist by now.
    vecMenu = possibleCommand() ? commandList({possibleCommand(), cmdClose}) : commandList({cmdClose});
    setPosVecMenu(vecMenu);
    setCharHpaint();
}

// A warrant on the board can be accepted. One that the player issued or accepted can be cancelled
// while isWantedSuccess is 0. Once it is 1, the one he accepted offers the reward, and his own
// offers deletion if isReceiveGift is 1 and nothing before that. An empty result leaves only the
// close button.
Ref<iCommand> WantedPoster::possibleCommand() const {
    if (type == W::TYPE_VIEW_INFO) return cmdNhan;  // a warrant on the board
    const bool isIssuedByMe = type == W::TYPE_VIEW_INFO_PHAT_LENH;
    if (!isIssuedByMe && type != W::TYPE_VIEW_LIST_DA_NHAN) return {};
    if (mem->isWantedSuccess == 0) return cmdHuy;  // nobody has fulfilled it yet
    // His own warrant can be deleted when its reward has been claimed.
    if (isIssuedByMe) return mem->isReceiveGift == 1 ? cmdXoa : Ref<iCommand>();
    return mem->isWantedSuccess == 1 ? cmdNhanThuong : Ref<iCommand>();
}

void WantedPoster::setCharHpaint() {
    const auto& figure = mem->charShow;
    if (!figure) return;
    figure->setHeadBigBody();
    const int top = 7 * hSub / 31, bottom = 3 * hSub / 5;
    // Centres the figure between top and bottom, then lifts it a little. For a poster 155 high
    // these are 35 and 93, with the middle at 64; a figure of 50 gets 64 + 25 - 7 = 82, one of 60
    // gets 64 + 30 - 10 = 84.
    hCharShow = top + (bottom - top) / 2 + figure->hOne / 2 - (figure->hOne > 52 ? 10 : 7);
}

void WantedPoster::commandPointer(int index, int) {
    auto& service = *GlobalService::gI();
    if (index == CMD_CLOSE && W::instance) return W::instance->Show(GameCanvas::gameScr);  // back to the list
    // A refused press ends here, before anything is sent.
    if (index == W::ACTION_REMOVE && !OnePress::acceptPress(OnePress::Bounty)) return;
    if (index == CMD_ACCEPT) service.Send_Wanted_Poster(W::TYPE_NHAN, int16_t(mem->id));
    // The index is itself the action that is sent, so the numbers of these commands must stay
    // equal to the ACTION_ values. A command that is not an action needs a number below
    // ACTION_CANCEL.
    if (index >= W::ACTION_CANCEL) service.Send_Wanted_Poster_Action(type, int16_t(mem->id), int8_t(index));
    // After a deletion the poster stays open; close without a list to go back to also ends here.
    if (index != W::ACTION_REMOVE) GameCanvas::gameScr->Show();
}

void WantedPoster::update() { updateScreenBelow(*this); }

void WantedPoster::updatekey() {
    passKeysToButtons(vecMenu, idCommand);
    updatekeyPC();
}

void WantedPoster::updatePointer() {
    AvMain::updatePointer();
    passTapToButtons(vecMenu);
}

void WantedPoster::paint(mGraphics& g) {
    paintScreenBelow(*this, g);
    paintBg(g, xSub, ySub);
    paintButtons(g, vecMenu);
    paintInfo(g, xSub, ySub, wSub, hSub);
}

void WantedPoster::paintBg(mGraphics& g, int x, int y) {
    // On touch screens one picture holds the whole background; otherwise it is put together from
    // the pieces below.
    if (GameCanvas::isTouch) return g.drawImage(imgDemoWanted, x, y, 0);
    paintWantedPaper(g, x, y, wSub, hSub);
    g.drawImage(imgTrangTri, x + 65, y + 19, anchorCentre);
    // Each field is a light box under a dark one that is moved by 1 and 2 lower in height. Here
    // light covers rows 34 to 85 and dark 35 to 84, which leaves a light edge at the top, the left
    // and the bottom.
    g.fill(0xC6AA7C, x + 15, y + 34, 100, 52);
    g.fill(0xA48266, x + 16, y + 35, 100, 50);
    g.fill(0xC6AA7C, x + 15, y + 100, 98, 16);
    g.fill(0xA48266, x + 16, y + 101, 98, 14);
    // Picture, x, y, anchor.
    constexpr int ornaments[][4] = {{13, 65, 94, anchorCentre},
                                    {14, 23, 130, anchorCentre},
                                    {16, 7, 93, 0},
                                    {15, 102, 145, anchorCentre},
                                    {17, 48, 144, anchorCentre}};
    for (const auto& [picture, dx, dy, anchor] : ornaments)
        g.drawImage(piece(mimgWanted, picture), x + dx, y + dy, anchor);
    // The same piece as the one at 7, 93, mirrored for the right edge.
    g.drawRegion(piece(mimgWanted, 16), 0, 0, 6, 46, mGraphics::TRANS_MIRROR, x + 117, y + 93, 0);
}

void WantedPoster::paintInfo(mGraphics& g, int x, int y, int w, int) {
    const auto& figure = mem->charShow;
    if (!figure) return;
    figure->paintCharShow(g, x + w / 2, y + hCharShow, 1, false);
    FontBorderColor(g, figure->name, x + w / 2, y + 103, mFont::CENTER, COLOR_WHITE, COLOR_BROWN);
    NumberDam::paintSmallWantedPoster(g, figure->wanted, x + w / 2 + 4, y + 128);
}
