/*
 * Builds and runs a scrolling window with the gifts of one tier, sized after the list that opened
 * it. create() wraps the text of the gifts and makes the list and its scroll bar; update() then
 * moves the list and passes its offset on to the bar. Painting shifts the gifts by that same
 * offset, while the frame, the bar and the buttons stay still.
 */
#include "events/TierInfo.h"

#include "events/EventKit.h"
#include "events/QuaNapThe.h"
#include "events/TierList.h"
#include "game/GameScreen.h"
#include "items/ItemQuaNT.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/MotherCanvas.h"
#include "social/InfoMemList.h"
#include "ui/AvMain.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/ListNew.h"
#include "ui/Scroll.h"
#include "ui/SubScreen.h"
#include "ui/T.h"
#include "ui/WindowKit.h"

using namespace events;

namespace {

constexpr int aboveList = 68;

}  // namespace

void TierInfo::create(const Ref<TierList>& from, const Ref<InfoMemList>& row, const std::string& name,
                      const std::string& line) {
    SubScreen::create(from->type);
    tiers = from;
    mem = row;
    title = name;
    requirement = line;
    // A list 200 wide gives a window of 180; one 160 wide keeps its 160.
    wSub = from->wSub > 180 ? from->wSub - 20 : from->wSub;
    hSub = from->hSub;
    xSub = MotherCanvas::hw - wSub / 2;
    ySub = MotherCanvas::hh - hSub / 2;
    hItem = 29;
    hContent = hSub - iCommand::hButtonCmdNor - 80;
    cmdClose = backCMD = make<iCommand>(T::close, CMD_CLOSE, self(this));
    vecMenu = commandList({cmdClose});
    setPosCmdNew(0, vecMenu);

    const auto& gifts = mem->quaNapThe->vecQua;
    // The limit is the height of the content less that of the view. Five gifts take 5 * 29 + 2 * 5
    // = 155, so a view of 80 leaves 75 to scroll.
    list = make<ListNew>(xSub + 10, ySub + aboveList, wSub - 25, hContent, 0, 0,
                         hItem * gifts->size() + 2 * miniItem - hContent, true);
    scroll = make<Scroll>();
    scroll->setInfo(xSub + wSub - 10, ySub + aboveList + 1, hContent, 0x866C4E);
    for (int i = 0; i < gifts->size(); i++) {
        auto& gift = *gifts->elementAt(i);
        // Wrapped once here rather than at each paint. The lines are stored in the gift itself,
        // which the row owns.
        gift.strShow = mFont::sans_7_white->splitFontArray(std::to_string(gift.numPotion) + " " + gift.name, wSub - 70);
    }
}

void TierInfo::commandPointer(int index, int) {
    if (index == CMD_CLOSE) tiers->Show(GameCanvas::gameScr);
}

void TierInfo::update() {
    updateScreenBelow(*this);
    list->moveCamera();
    scroll->setYScrool(list->cmx, list->cmxLim);
}

void TierInfo::updatekey() {
    if (const int by = arrows::upDown()) {
        idSelect = resetSelect(idSelect + by, mem->quaNapThe->vecQua->size() - 1, false);
        // Brings the middle of the gift to the middle of the view: for index 3 and a view of 80,
        // 87 + 14 + 5 - 40 = 66.
        list->setToX(hItem * idSelect + hItem / 2 + miniItem - hContent / 2);
    }
    passKeysToButtons(vecMenu, idCommand);
    updatekeyPC();
}

void TierInfo::updatePointer() {
    AvMain::updatePointer();
    list->update_Pos_UP_DOWN();
    passTapToButtons(vecMenu);
}

void TierInfo::paint(mGraphics& g) {
    paintScreenBelow(*this, g);
    paintBg(g);
    setClip(g);
    paintInfo(g);
    GameCanvas::resetTrans(g);
    if (list->cmxLim > 0) scroll->paint(g);
    paintButtons(g, vecMenu);
}

void TierInfo::paintBg(mGraphics& g) {
    paintPaper(g, xSub, ySub, wSub, hSub, wSub, PAPER_NORMAL);
    GameCanvas::resetTrans(g);
    paintTitleBand(g, title, xSub + 10, ySub + 16, wSub - 20, LOR_NEN_TIEU_DE);
    mFont::sans_7_black->drawString(g, requirement, xSub + 10, ySub + 38, mFont::LEFT);
    mFont::sans_7_black->drawString(g, T::nhanduoc, xSub + 10, ySub + 52, mFont::LEFT);
    paintRect(g, list->x, list->y, list->maxW, list->maxH, BOR_NO, 4);
}

void TierInfo::setClip(mGraphics& g) {
    g.setClip(list->x, list->y, list->maxW, list->maxH);
    // cmx is a vertical offset here, in spite of its name.
    g.translate(0, -list->cmx);
}

void TierInfo::paintInfo(mGraphics& g) {
    const auto& gifts = mem->quaNapThe->vecQua;
    for (int i = 0; i < gifts->size(); i++)
        gifts->elementAt(i)->paintInfo(g, list->x + miniItem, list->y + miniItem + hItem * i);
}
