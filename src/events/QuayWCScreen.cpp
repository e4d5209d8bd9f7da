/*
 * Adapts the common wheel to tickets counted by the server: buying and spinning go out as QuayWC
 * requests, and the counts are painted from fields. The ticket's picture is fetched during
 * paint(), once its number is known.
 */
#include "events/QuayWCScreen.h"

#include "events/EventKit.h"
#include "events/LuckyScreen.h"
#include "net/GlobalService.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "ui/T.h"

using namespace events;

void QuayWCScreen::create() {
    LuckyScreen::create();
    setButtons({cmdQuay, cmdQuay3Lan});
}

void QuayWCScreen::loadImgVongQuay() {
    // The array has a place for the ticket too, which stays empty until loadIconVongQuay() fills
    // it.
    constexpr int numPictures = TICKET + 1, numLoaded = TICKET;  // the ticket's picture comes from the server
    if (mImgVongquay.empty()) mImgVongquay = loadPictures("lucky", numLoaded, numPictures);
    LuckyScreen::loadImgVongQuay();
}

void QuayWCScreen::loadIconVongQuay() {
    if (!mImgVongquay.empty() && !mImgVongquay[TICKET] && idIconVongQuay != -1)
        mImgVongquay[TICKET] = eventPicture(idIconVongQuay);
}

// The inner prizes stand opposite each other in pairs.
void QuayWCScreen::setPosPotion() {
    // An odd number adds half a turn to its even partner's angle: prize 8 gets 240 + 30 = 270, and
    // prize 9 gets 240 + 180 + 30 = 450, which is 90.
    for (int i = 0; i < numPrizes(); i++) {
        if (i < 8)
            place(i, 45 * i, outerRadius);
        else
            place(i, i / 2 * 60 + i % 2 * 180 + 30, innerRadius);
    }
}

void QuayWCScreen::commandPointer(int index, int subIndex) {
    if (index == CMD_CLOSE) goBack(*this);
    if (index == CMD_BUY_TICKET) GlobalService::gI()->QuayWC(GlobalService::QUAY_BUY);
    if (index == CMD_SPIN && acceptSpin()) GlobalService::gI()->QuayWC(int8_t(subIndex));
}

void QuayWCScreen::paint(mGraphics& g) {
    loadIconVongQuay();
    LuckyScreen::paint(g);
    mFont::sans_7b_black->drawString(g, T::spinsMade, xButton, yButton + wButton - 7, mFont::CENTER);
    FontBorderSmall(g, std::to_string(numLanDaQuay), xButton, yButton + wButton + 5, mFont::CENTER, COLOR_BLUE);
}
