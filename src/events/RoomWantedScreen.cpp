/*
 * Shows the state of a search for an opponent and lets the player open his chests. Buttons send
 * requests to the server, but a press on search or stop does not change the state: setAction()
 * does that, and showText() then sets the text and the commands. On touch screens the commands are
 * painted buttons in `vecCmd`; with keys they are `left`, `center` and `right`. `idSelect` links
 * the chosen place, the chest command and the marker.
 */
#include "events/RoomWantedScreen.h"

#include "events/EventKit.h"
#include "events/WantedScreen.h"
#include "game/GameScreen.h"
#include "items/Item.h"
#include "net/GlobalService.h"
#include "net/OnePress.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/MotherCanvas.h"
#include "readers/ReadMessenge.h"
#include "social/InfoMemList.h"
#include "ui/CountDownTicket.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/MainScreen.h"
#include "ui/T.h"
#include "ui/WindowKit.h"
#include "world/MainObject.h"
#include "world/Player.h"

using namespace events;
using C = GameCanvas;
using R = ReadMessenge;

namespace {

enum { CMD_FIND = 1, CMD_STOP = 2, CMD_OPEN_CHEST = 3 };
// Indexes of mImgRoomW.
enum { PLACE = 0, NO_CHEST = 1, CHOSEN = 4 };
constexpr int slots = 2;

// A negative slot means that no place is chosen, and gives an empty handle instead of an index
// before the array.
Ref<Item> chestIn(int slot) { return slot >= 0 ? Player::mChestWanted[slot] : Ref<Item>(); }

}  // namespace

void RoomWantedScreen::create() {
    x = MotherCanvas::hw - w / 2;
    y = MotherCanvas::hh - (C::isTouch ? 107 : 125);
    // The hero must exist before the room is created, as the poster takes its number, name and
    // figure from him.
    const auto& hero = GameScreen::player;
    infoPlayer = make<InfoMemList>(hero->ID);
    infoPlayer->name = hero->name;
    infoPlayer->charShow = hero;
    vecCmd = commandList({});
    cmdClose = make<iCommand>(T::close, CMD_CLOSE, self(this));
    cmdFind = make<iCommand>(T::find, CMD_FIND, self(this));
    cmdCancle = make<iCommand>(T::findCancle, CMD_STOP, self(this));
    cmdActionChest = make<iCommand>(T::open, CMD_OPEN_CHEST, self(this));
    if (C::isTouch) {
        for (const auto& cmd : {cmdFind, cmdCancle}) cmd->setPos(x + 190, y + 169, nullptr, cmd->caption);
        // Touch screens leave here, so no key gets a command, and `idSelect` stays -1 until a
        // place is tapped.
        return placeCross(cmdClose, x + w - 13, y + 13);
    }
    setPosCMD(cmdFind, POS_CENTER);
    setPosCMD(cmdCancle, POS_CENTER);
    setPosCMD(cmdClose, POS_RIGHT);
    setPosCMD(cmdActionChest, POS_LEFT);
    idSelect = 0;
}

void RoomWantedScreen::setTimeCmdFind(int time) {
    // A time below 1 leaves the button as it is. setAction() clears the countdown for WANTED_OPEN
    // and WANTED_CANCLE, so the time has to be set after it.
    if (time >= 1) cmdFind->setTime(time);
}

// Shows a text, `cmd` and the command that leaves the room. Without `cmd` only the text is shown.
void RoomWantedScreen::showText(const std::string& text, const Ref<iCommand>& cmd) {
    strShow = text;
    if (cmd) vecCmd = commandList({cmd, cmdClose});
    // These are set even when `cmd` is empty, so that the keys lose the commands of the previous
    // state.
    okCMD = center = cmd;
    right = backCMD = cmd ? cmdClose : Ref<iCommand>();
}

void RoomWantedScreen::setAction(int8_t ac) {
    // Another value must leave the room untouched, so it is turned away before the buttons are
    // cleared.
    if (ac != R::WANTED_OPEN && ac != R::WANTED_CANCLE && ac != R::WANTED_FIND && ac != R::WANTED_READY) return;
    // WANTED_READY passes no command, and showText() then leaves this list alone; without the
    // clearing, the old buttons would remain.
    vecCmd = commandList({});
    type = ac;
    switch (ac) {
        case R::WANTED_OPEN:
            Show(C::gameScr);
            [[fallthrough]];
        case R::WANTED_CANCLE:
            // The search button must be free again, whether the room has just opened or a search
            // was called off.
            cmdFind->timeSelect = 0;
            cmdFind->isSelect = false;
            return showText(T::wantedClick, cmdFind);
        case R::WANTED_FIND:
            return showText(T::wantedWait, cmdCancle);
        case R::WANTED_READY:
            return showText(T::wantedReady, nullptr);
        default:
            return;
    }
}

void RoomWantedScreen::commandPointer(int index, int) {
    auto& service = *GlobalService::gI();
    switch (index) {
        case CMD_FIND:
            if (!OnePress::acceptPress(OnePress::Arena)) return;
            return service.Room_Wanted(R::WANTED_FIND);
        case CMD_STOP:
            return service.Room_Wanted(R::WANTED_CANCLE);
        case CMD_OPEN_CHEST:
            // The chest is checked first, so a press on an empty place does not reach
            // acceptPress().
            if (const auto chest = chestIn(idSelect); chest && OnePress::acceptPress(OnePress::Gift))
                service.Chest_Wanted(GlobalService::CHEST_WANTED_OPEN, chest->ID);
            return;
        case CMD_CLOSE:
            // The server's answer takes the hero out of the room.
            service.Room_Wanted(GlobalService::ROOM_WANTED_LEAVE);
            return C::Start_Waiting_Connect_DiaLog(T::pleaseWaiting, true);
        default:
            return;
    }
}

void RoomWantedScreen::update() {
    // Once the countdown has run out, the button is no longer held as selected.
    if (cmdFind->timeSelect <= 0) cmdFind->isSelect = false;
    updateScreenBelow(*this);
    for (const auto& chest : Player::mChestWanted)
        if (chest && chest->timeUse > 0 && chest->marketTime->CheckUpdate() < 1) chest->timeUse = 0;
    // Chosen anew each tick, because the chest may go or the player may move to the other place.
    // Once the opponent is ready, the command is withdrawn.
    if (!C::isTouch) left = menuCMD = chestIn(idSelect) && type != R::WANTED_READY ? cmdActionChest : Ref<iCommand>();
}

void RoomWantedScreen::updatekey() {
    if (const int by = C::isTouch ? 0 : arrows::upDown()) idSelect = resetSelect(idSelect + by, slots - 1, false);
    MainScreen::updatekey();
    updatekeyPC();
}

void RoomWantedScreen::updatePointer() {
    for (int slot = 0; slot < slots; slot++) {
        // `posChest` holds middles, so half the width is taken off: the first place spans x + 162
        // to x + 218.
        if (!C::isPointSelect(x + posChest[slot][0] - wpos / 2, y + posChest[slot][1] - wpos / 2, wpos, wpos)) continue;
        // The tap is used up here, so that the buttons below do not take it as well.
        C::isPointerSelect = false;
        idSelect = slot;
        if (chestIn(slot)) cmdActionChest->perform();
    }
    passTapToButtons(vecCmd);
    MainScreen::updatePointer();
}

void RoomWantedScreen::paint(mGraphics& g) {
    paintScreenBelow(*this, g);
    paintBoard(g, x, y, w, h);
    paintBG_Wanted(g, x + 22, y + 30, C::lowGraphic ? wWanted + 6 : wWanted, hWanted, TYPE_CENTER_ONLY);
    guarded("paint poster", [&] { WantedScreen::paintInfo(g, infoPlayer, x + 22, y + 30, wWanted, hWanted); });
    paintRect(g, x + 22, y + h - 27, w - 44, 20, BOR_WHITE, 1);
    // The dots show that the search goes on: none for 6 ticks, one for the next 6, two for the
    // next 6, then none again.
    const std::string dots(type == R::WANTED_FIND ? size_t(C::gameTick / 6 % 3) : 0, '.');
    mFont::sans_7b_white->drawString(g, strShow + dots, x + w / 2, y + h - 23, mFont::CENTER);
    for (int slot = 0; slot < slots; slot++) paintChest(g, slot);
    if (C::isTouch)
        paintButtons(g, vecCmd);
    else
        MainScreen::paint(g);
}

void RoomWantedScreen::paintChest(mGraphics& g, int slot) {
    const int cx = x + posChest[slot][0], cy = y + posChest[slot][1];
    const auto chest = chestIn(slot);
    const auto outline = [&](int color, int side) {
        g.setColor(color);
        g.drawRect(cx - side / 2, cy - side / 2, side, side);
    };
    // With low graphics, plain outlines stand in for the pictures, and the chosen place gets a
    // second one just outside the first.
    if (C::lowGraphic) {
        outline(0x7F3434, wpos - 2);
        if (slot == idSelect) outline(0xFFE572, wpos);
    } else {
        g.drawImage(piece(mImgRoomW, PLACE), cx, cy, anchorCentre);
        if (!chest) g.drawImage(piece(mImgRoomW, NO_CHEST), cx, cy, anchorCentre);
    }
    if (chest) chest->paintRuong(g, cx + 1, cy, wpos);
    // The marker's two frames lie one below the other, 70 pixels high, and change every 4 ticks.
    // It comes last, so that it lies over the chest.
    if (!C::lowGraphic && !C::isTouch && slot == idSelect)
        g.drawRegion(piece(mImgRoomW, CHOSEN), 0, C::gameTick / 4 % 2 * 70, 72, 70, 0, cx, cy, anchorCentre);
}
