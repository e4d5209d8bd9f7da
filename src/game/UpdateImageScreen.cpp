/*
 * Requests the picture pack, shows how much has come, and stores it in small portions before the
 * game begins. The static setters feed the progress from outside, while update runs each tick and
 * decides what follows: waiting, a second attempt, failure or storing. A failed download rests
 * until a key or a tap starts it again. The bar serves twice, first for the pictures that come and
 * then for those being stored.
 */
#include "game/UpdateImageScreen.h"

#include <algorithm>

#include "game/SaveImageRMS.h"
#include "net/GlobalService.h"
#include "net/Session_ME.h"
#include "platform/CRes.h"
#include "platform/DataOutputStream.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "platform/mSystem.h"
#include "ui/GameCanvas.h"
#include "ui/T.h"

namespace {

// After how many milliseconds without news an attempt has failed: while there is a connection, and without one.
constexpr int64_t timeToWaitForServer = 16000, timeToWaitForConnection = 3000;
// How many pictures are stored in one tick: few enough for the progress bar to move.
constexpr int storedAtOnce = 4;

}  // namespace

void UpdateImageScreen::create() {
    x = MotherCanvas::hw;
    y = MotherCanvas::h / 5 * 4 - 7;
    beginLoadImage();
    strPaint = T::pleaseWaiting;
    loadImage();
}

void UpdateImageScreen::loadImage() {
    imglogo = mImage::createImage(GameCanvas::language == 1 ? "/new/lgv_e.png" : "/new/lgv.png");
    imgloading1 = mImage::createImage("/new/koload.png");
    imgloading2 = mImage::createImage("/new/load.png");
    imgloading3 = mImage::createImage("/new/thuyen.png");
    imgsea = mImage::createImageAll("/up0.png");
    imgsky = mImage::createImageAll("/up1.png");
    // Without the sky picture hSky stays 1, and paint then puts the horizon at exactly half the
    // height.
    if (imgsky) {
        wSky = imgsky->w;
        hSky = imgsky->h;
    }
    if (imgsea) {
        wSea = imgsea->w;
        hSea = imgsea->h;
    }
}

// Asks for the whole pack, from its first picture.
void UpdateImageScreen::beginLoadImage() {
    // What an earlier attempt left must go, since store takes any counted failure as a sign that
    // the pack is incomplete.
    SaveImageRMS::vecSaveImageAndroid->removeAllElements();
    SaveImageRMS::failures = 0;
    curNum = maxNum = 0;
    wpaint = -1;
    statusUpdate = CONNECT;
    timeBegin = mSystem::currentTimeMillis();
    Session_ME::gI()->close();
    GameCanvas::connectDownload();
    GlobalService::gI()->Request_Image_Android();
}

void UpdateImageScreen::tryAgain() {
    // update repeats by itself only while indexdownload is 0. Once it is higher, a failure waits
    // for the player.
    GameCanvas::indexdownload++;
    beginLoadImage();
    strPaint = T::pleaseWaiting;
}

bool UpdateImageScreen::isShown() {
    const auto& download = GameCanvas::updateImageAndroidScr;
    return download && GameCanvas::currentScreen == download;
}

void UpdateImageScreen::setValueUpdate(int cur, int max) {
    curNum = cur;
    if (max >= 0) maxNum = max;
    // This also ends CONNECT and restarts the wait, so the time limit measures silence and not the
    // length of the whole download.
    statusUpdate = LOADING;
    timeBegin = mSystem::currentTimeMillis();
}

void UpdateImageScreen::countPicture() { setValueUpdate(curNum + 1, -1); }

void UpdateImageScreen::setComplete() {
    strPaint = T::dangcai;
    statusUpdate = LOADING_OK;
    curNum = 0;
    maxNum = SaveImageRMS::vecSaveImageAndroid->size();
}

// Notes that the pack for this version of the game is stored. Without this record the pack is requested again at the
// next start.
void UpdateImageScreen::saveVer() {
    guarded("picture version", [] {
        DataOutputStream out;
        out.writeUTF(GameCanvas::VERSION);
        CRes::saveRMS("Main_Load_Image_Android_OK", out.toByteArray());
    });
}

void UpdateImageScreen::update() {
    // With 30 of 40 pictures the bar is 122 * 30 / 40 = 91 wide. While maxNum is 0 there is
    // nothing to divide by, and wpaint keeps its -1, which hides the filled part.
    if (maxNum > 0) wpaint = std::min(maxwPaint, maxwPaint * curNum / maxNum);
    if (statusUpdate == LOADING_OK) return store();
    if (statusUpdate == FAIL) return;
    const auto timeToWait = Session_ME::gI()->isConnected() ? timeToWaitForServer : timeToWaitForConnection;
    if (mSystem::currentTimeMillis() - timeBegin < timeToWait) return;
    if (GameCanvas::indexdownload == 0) return tryAgain();
    strPaint = T::disconnectUpdateImage;
    statusUpdate = FAIL;
}

void UpdateImageScreen::store() {
    const auto& waiting = SaveImageRMS::vecSaveImageAndroid;
    // Ten waiting pictures take three ticks: 4, 4 and 2. An empty list goes straight on to the
    // game.
    for (int i = 0; i < storedAtOnce && waiting->size() > 0; i++) SaveImageRMS::saveNext();
    curNum = maxNum - waiting->size();
    if (waiting->size() > 0) return;
    // The result is taken before beginGame runs, so nothing done there can change it. After a
    // failure the game begins all the same, but the version is not recorded.
    const bool isWhole = SaveImageRMS::failures == 0;
    GameCanvas::instance->beginGame();
    if (isWhole) saveVer();
}

void UpdateImageScreen::updatekey() {
    if (statusUpdate == FAIL && GameCanvas::AnyKey()) tryAgain();
    AvMain::updatekey();
}

void UpdateImageScreen::updatePointer() {
    if (statusUpdate == FAIL && GameCanvas::isPointerDown) tryAgain();
    AvMain::updatePointer();
}

void UpdateImageScreen::paint(mGraphics& g) {
    const int w = MotherCanvas::w, h = MotherCanvas::h;
    g.setColor(0x5BC7FF);
    g.fillRect(0, 0, w, h / 2);
    g.setColor(0xFFD37B);
    g.fillRect(0, h / 2, w, h / 2 + 1);
    // The sky's lower edge and the sea's upper edge meet here. With h = 240 and hSky = 60 the
    // horizon is at 150, and the sky reaches from 90 to 150.
    const int horizon = h / 2 + hSky / 2;
    // The <= adds one tile for the remainder: a width of 320 with tiles of 100 needs four.
    if (imgsky)
        for (int i = 0; i <= w / wSky; i++) g.drawImage(imgsky, i * wSky, horizon - hSky, 0);
    if (imgsea)
        for (int i = 0; i <= w / wSea; i++) g.drawImage(imgsea, i * wSea, horizon, 0);
    if (imglogo) g.drawImage(imglogo, MotherCanvas::hw, std::max(h / 5, imglogo->h / 2 + 2), anchorCentre);
    FontBorderColor(g, strPaint, MotherCanvas::hw, y - 13 - GameCanvas::hText, mFont::CENTER, COLOR_WHITE, COLOR_BLACK);
    if (statusUpdate == LOADING || statusUpdate == LOADING_OK) paintProgress(g);
}

// Paints the progress bar, with a ship where its filled part ends.
void UpdateImageScreen::paintProgress(mGraphics& g) {
    if (imgloading1) g.drawImage(imgloading1, x - 61, y - 8, 0);
    if (imgloading2 && wpaint >= 0) g.drawRegion(imgloading2, 0, 0, wpaint, 16, 0, x - 61, y - 8, 0);
    FontBorderColor(g, std::to_string(curNum) + " / " + std::to_string(maxNum), MotherCanvas::hw, y + 12, mFont::CENTER,
                    COLOR_WHITE, COLOR_BLACK);
    // The ship stays between x - 50 and x + 50: a wpaint of -1 counts as 10, and a full bar of 122
    // as 110.
    const int ship = x - 60 + std::min(maxwPaint - 12, std::max(wpaint, 10));
    if (imgloading3) g.drawImage(imgloading3, ship, y, anchorCentre);
}
