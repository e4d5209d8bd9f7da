// Moves what is behind a map: clouds, lightning, tides, people, a whale and a jungle.
#include "effects/Point.h"
#include "effects/Point_Focus.h"
#include "game/Camera.h"
#include "game/GameScreen.h"
#include "map/BackGroundKind.h"
#include "map/Effect_Map.h"
#include "map/LoadMap.h"
#include "map/MapBackGround.h"
#include "map/MapGotoTemple.h"
#include "platform/CRes.h"
#include "platform/mImage.h"
#include "platform/mSound.h"
#include "platform/Sound_Key.h"
#include "ui/GameCanvas.h"
#include "world/Player.h"

namespace {

MapBackGround::Pictures threeClouds(const std::string& set) {
    MapBackGround::Pictures pictures(3);
    for (int i = 0; i < pictures.size(); i++) pictures[i] = mImage::createImage(set + std::to_string(i) + ".png");
    return pictures;
}

}  // namespace

void MapBackGround::update() {
    stepThunder();
    const auto& extras = BackGroundKind::of(typeMap).extras;
    // Backgrounds are reduced with low graphics, and also when the player only wants plainer backgrounds.
    if (extras.isFrozenWhenReduced && isReduced()) return;
    if (extras.step) (this->*extras.step)();
    const bool ignoresYCam =
        extras.yCamDivisor == 0 || (extras.ignoresYCamWithLowGraphics && GameCanvas::isLowGraOrWP_PvP());
    yeff = ignoresYCam ? 0 : std::max(MainScreen::cameraMain->yCam / extras.yCamDivisor, 0);
}

// -- Clouds and weather ----------------------------------------------------------------------------------------------

void MapBackGround::updateCloud() {
    constexpr int xOutOfSight = -8100;  // in hundredths of a pixel, like the clouds' x
    if (isReduced()) return;
    for (int row = 0; row < PosCloud.size(); row++)
        for (const auto& cloud : PosCloud[row]) {
            cloud->x += cloud->vx;
            if (cloud->x > xOutOfSight) continue;
            cloud->x = (GameCanvas::loadmap->maxWMap + CRes::random_Am_0(125)) * 100;
            placeCloud(cloud, row);
        }
}

void MapBackGround::loadImgCloud(bool islogin) {
    if (isReduced()) return;
    const auto& weather = GameScreen::effMap;
    if (weather && weather->type == Effect_Map::RAIN_THUNDER)
        mImgCloud = threeClouds("/bg/cloud1");
    else if (!islogin && std::string_view(BackGroundKind::of(typeMap).extras.clouds) != "/bg/cloud")
        mImgCloud = threeClouds(BackGroundKind::of(typeMap).extras.clouds);  // clouds of its own
    else
        mImgCloud = threeClouds(!islogin && isSkyMap() ? "/bg/cloud3" : "/bg/cloud");
}

void MapBackGround::loadImageCloudNight() { mImgCloudNight = threeClouds("/bg/cloud1"); }

void MapBackGround::setSkySnow() {
    const int id = GameCanvas::loadmap->idMap;
    // Maps 69 and 113 keep their own sky.
    if (id == 69 || id == 113) return;
    imgSky = mImage::createImage("/bg/sky6.png");
    color = 0xA2C9ED;
}

// Begins a thunderstorm.
void MapBackGround::setSkyDragon() {
    const int w = MotherCanvas::w;
    if (!BackGroundKind::of(typeMap).extras.keepsSkyInStorms && GameCanvas::loadmap->idMap != 113) {
        color = 0x77A0C2;
        imgSky = mImage::createImage("/bg/sky10.png");
    }
    for (int n = w < 450 ? w / 150 + 1 : 3; n > 0; n--) {
        const auto bolt = make<Point>(CRes::random(0, w), -CRes::random(40));
        bolt->dis = 2 * CRes::random(2);     // as it is, or mirrored
        bolt->fRe = CRes::random(100, 200);  // it strikes when `f` has counted up to this
        bolt->f = CRes::random(100);
        mVecThunder->addElement(bolt);
    }
    if (!imgThunder) imgThunder = mImage::createImage("/bg/thunder.png");
    loadImgCloud(false /* not behind a login screen */);
    tickRanThunder = 10;  // the sky does not flash yet
}

void MapBackGround::setDark() {
    color = 0x283541;
    imgSky = mImage::createImage("/bg/sky11.png");
    mImgCloud = GameScreen::effMap ? threeClouds("/bg/cloud1") : Pictures(3);
}

void MapBackGround::stepThunder() {
    constexpr int ticksToShow = 10;
    for (int i = 0; i < mVecThunder->size(); i++) {
        const auto& bolt = mVecThunder->elementAt(i);
        bolt->f++;
        // Until a bolt is shown, its x is a place on the screen. From then on it is a place on the map.
        if (bolt->f == bolt->fRe - 1) bolt->x += MainScreen::cameraMain->xCam;
        if (bolt->f <= bolt->fRe + ticksToShow) continue;
        bolt->f = 0;
        bolt->x = CRes::random(0, MotherCanvas::w);
        bolt->y = -CRes::random(40);
        bolt->dis = 2 * CRes::random(2);
        bolt->fRe = CRes::random(50, 150);
        if (CRes::random(4) == 0) mSound::playSound(Sound_Key::SOUND_EFF_THUNDER);
    }
    // Whenever tickRanThunder begins again at 0, the whole sky flashes.
    if (mVecThunder->size() > 0 && ++tickRanThunder > 50 && CRes::random(60) == 0) tickRanThunder = 0;
}

// -- Tides -----------------------------------------------------------------------------------------------------------

// The tide is hEff pixels high, and falls while isEff is set.
void MapBackGround::stepTide() {
    if (CRes::random(15) == 0) {
        if (isEff && hEff > 0) hEff--;
        if (!isEff && hEff <= 5) hEff++;
    }
    if (CRes::random(200) == 0) isEff = !isEff;
}

void MapBackGround::stepBigTide() {
    if (mod(GameCanvas::gameTick, valueTick) == 0) {
        if (isEff && hEff > 0) hEff--;
        if (!isEff && hEff <= 11) hEff++;
    }
    if (mod(GameCanvas::gameTick, valueEndTurn) != 0) return;
    isEff = !isEff;
    chooseTideSpeed();
}

// -- People, a whale and a jungle ------------------------------------------------------------------------------------

// Now and then somebody in the crowd changes his posture for eight ticks, and then turns to the hero.
void MapBackGround::stepCrowd() {
    for (auto& e : PosObj) {
        if (e.empty()) return;
        auto &posture = e[3], &count = e[4], &transform = e[5];
        if (posture != 0) {
            if (++count == 4) posture = 2;
            if (count < 8) continue;
            posture = 0;
            transform = GameScreen::player && e[0] < GameScreen::player->x ? 2 : 0;
        } else if (CRes::random(32) == 0) {
            posture = 1;
            count = 0;
        }
    }
}

void MapBackGround::stepTideAndCrowd() {
    stepBigTide();
    stepCrowd();
}

void MapBackGround::stepSpectators() {
    constexpr int w = 25, cheerTicks = 16;
    const int left = MainScreen::cameraMain->xCam;
    for (int i = 0; i < mVecKhangia->size(); i++) {
        const auto& p = mVecKhangia->elementAt(i);
        if (p->x <= left - w || p->x >= left + MotherCanvas::w + w) continue;
        p->f++;
        const bool isSeated = p->frame == 0;
        // While isEffKhangia is set, most who sit begin to cheer, else only a few. They sit down after `cheerTicks`.
        if (isSeated ? isEffKhangia ? CRes::random(5) != 0 : CRes::random(30) == 0 : p->f >= cheerTicks) {
            p->frame = isSeated;
            p->f = 0;
        }
    }
    if (CRes::random(isEffKhangia ? 2 : 100) == 0) isEffKhangia = !isEffKhangia;
}

void MapBackGround::stepWhale() {
    if (!whale) return;
    const auto move = [this](int vx, int vy) {
        whale->vx = vx;
        whale->vy = vy;
    };
    whale->update();
    switch (whale->f) {
        case 10:  // leaps ashore
            return move(-6, -4);
        case 20:  // lands, and the world shakes
            LoadMap::timeVibrateScreen = 8;
            return move(0, 0);
        case 100:  // slides back
            return move(5, 3);
        case 116:  // waits for the next leap
            return move(0, 0);
        default:
            break;
    }
    if (whale->f < 161 || CRes::random(40) != 0) return;
    whale->x = 140;
    whale->y = whale->f = 0;
}

int MapBackGround::moveJungle() {
    xCamOffline -= MapGotoTemple::vxHardCode;
    return xCamOffline;
}
