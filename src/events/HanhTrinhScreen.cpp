/*
 * Shows a chart over the screen below it: a red path, the stops along it, and a cross or soft key
 * to close it. create() must run before the first paint or tap, because it makes the frames and
 * the vecCmd that those use. The names and stones come from mTenLang and mIcon, which may be
 * shorter than the chart.
 */
#include "events/HanhTrinhScreen.h"

#include <iterator>

#include "events/EventKit.h"
#include "game/ObjectData.h"
#include "platform/FrameImage.h"
#include "platform/MainImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "platform/MotherCanvas.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/MainScreen.h"
#include "ui/T.h"
#include "ui/WindowKit.h"

using namespace events;

void HanhTrinhScreen::create() {
    x = MotherCanvas::hw - w / 2;
    y = MotherCanvas::hh - h / 2;
    fraNen = make<FrameImage>(mImage::createImage("/interface/kham_hanh_trinh.png"), 2);
    cmdClose = backCMD = make<iCommand>(T::close, CMD_CLOSE, self(this));
    vecCmd = commandList({cmdClose});
    if (GameCanvas::isTouch)
        placeCross(cmdClose, x + w - 13, y + 13);
    else
        right = setPosCMD(cmdClose, POS_RIGHT);
}

void HanhTrinhScreen::commandPointer(int index, int) {
    if (index == CMD_CLOSE) goBack(*this);
}

void HanhTrinhScreen::updatekey() {
    MainScreen::updatekey();
    updatekeyPC();
}

void HanhTrinhScreen::updatePointer() {
    passTapToButtons(vecCmd);
    MainScreen::updatePointer();
}

void HanhTrinhScreen::paint(mGraphics& g) {
    constexpr int stops = int(std::size(mpos));
    paintScreenBelow(*this, g);
    paintWindow(g, x, y, w, h, TYPE_ARCHI);
    FontBorderColor(g, nameList, MotherCanvas::hw, yOfRibbonTitle(y), mFont::CENTER, COLOR_RED, COLOR_YELLOW);
    g.setColor(0xFF0000);
    // Twelve stops need eleven lines, so the loop begins at 1. The stops are painted afterwards
    // and cover the ends of the lines.
    for (int i = 1; i < stops; i++) g.drawLine(x + mpos[i - 1][0], y + mpos[i - 1][1], x + mpos[i][0], y + mpos[i][1]);
    for (int i = 0; i < stops; i++) paintStop(g, i);
    paintButtons(g, vecCmd);
}

// Paints a stop with its name, and the stone if one has been set there.
void HanhTrinhScreen::paintStop(mGraphics& g, int stop) {
    const int xStop = x + mpos[stop][0], yStop = y + mpos[stop][1];
    // A stop beyond the end of mIcon counts as one without a stone.
    const int stone = stop < mIcon.size() ? mIcon[stop] : -1;
    // Frame 1 is for a stop without a stone, frame 0 for one that has it.
    paintFrame(g, fraNen, stone == -1 ? 1 : 0, xStop, yStop, 0, anchorCentre);
    if (const auto entry = ObjectData::getImageAll(stone, ObjectData::hashImagePotion, ObjectData::POTION))
        g.drawImage(entry->img, xStop, yStop, anchorCentre);
    // The name stands above the stop, but below it for the two stops at the foot of the chart, at
    // 175 and 180.
    if (stop < mTenLang.size())
        mFont::sans_7_black->drawString(g, mTenLang[stop], xStop, yStop + (mpos[stop][1] < 175 ? -23 : 13),
                                        mFont::CENTER);
}
