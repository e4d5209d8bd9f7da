/*
 * Adds two answers to a list of party members, and paints each member's answer, level and map.
 * isKey must be set before create(), because the label of the first button is chosen there. Both
 * labels lead to the same request, so only the text tells the player that his button starts the
 * dungeon.
 */
#include "events/ListDungeon.h"

#include "events/EventKit.h"
#include "game/GameScreen.h"
#include "map/LoadMap.h"
#include "net/GlobalService.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "readers/ReadMessenge.h"
#include "social/InfoMemList.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/PaintListScreen.h"
#include "ui/T.h"
#include "ui/WindowKit.h"

using namespace events;

namespace {

enum { CMD_READY, CMD_REFUSE };

}  // namespace

void ListDungeon::create(int8_t kind, const Ref<mVector<InfoMemList>>& vec, const std::string& name) {
    PaintListScreen::create(kind, vec, name, 180, 180);
    cmdReady = make<iCommand>(isKey ? T::start : T::ready, CMD_READY, self(this));
    cmdCancle = make<iCommand>(T::cancel, CMD_REFUSE, self(this));
    vecMenu = commandList({cmdReady, cmdCancle});
    right = nullptr;
    setPosCmdNew(0, vecMenu);
}

void ListDungeon::commandPointer(int index, int subIndex) {
    if (index != CMD_READY && index != CMD_REFUSE) return PaintListScreen::commandPointer(index, subIndex);
    GlobalService::gI()->Check_List_Pho_Bang(index == CMD_READY ? ReadMessenge::CHECK_MEM_READY
                                                                : ReadMessenge::CHECK_MEM_CANCLE);
    // Only a refusal leaves the list; a player who is ready stays and sees the others' answers.
    if (index == CMD_REFUSE) GameCanvas::gameScr->Show();
}

void ListDungeon::paintInfo(mGraphics& g, const Ref<InfoMemList>& mem, int xpaint, int ypaint, int, int) {
    // The empty box is painted for each member, and the mark goes over it once the member has
    // answered.
    g.drawImage(imgBorderCombo, xpaint + 8, ypaint + 6, anchorCentre);
    if (mem->typeOnline == READY || mem->typeOnline == REFUSED)
        paintFrame(g, fraCheck, mem->typeOnline == READY ? 2 : 1, xpaint + 8, ypaint + 6, 0, anchorCentre);
    // A negative level is left out, and the name stands alone.
    const auto text = mem->Lv >= 0 ? mem->name + " - " + std::to_string(mem->Lv) : mem->name;
    Font3dColor(g, text, xpaint + 20, ypaint, mFont::LEFT, COLOR_WHITE, COLOR_BLACK);
    mFont::sans_7_black->drawString(g, LoadMap::getNameMap(mem->idmap), xpaint + miniItem, ypaint + 17, mFont::LEFT);
}
