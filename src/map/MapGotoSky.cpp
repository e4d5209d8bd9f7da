#include "map/MapGotoSky.h"

#include <algorithm>
#include <array>

#include "effects/Point.h"
#include "game/Camera.h"
#include "game/GameScreen.h"
#include "map/KeyChallenge.h"
#include "map/LoadMap.h"
#include "map/LoadMapScreen.h"
#include "map/MapBackGround.h"
#include "platform/CRes.h"
#include "platform/FrameImage.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "readers/ReadMessenge.h"
#include "ui/GameCanvas.h"
#include "world/Boat.h"
#include "world/Player.h"

namespace {

constexpr int tileSize = 24;
// The sheets of pictures for this scene.
enum Sheet { SideSpray, Band, SmallWave, Foot, Foam, Sea, Sea2 };
// The places to which the ship sails, one after the other. mPosGotoSky leads to where the player gets his task,
// mPosWinSky leads on when he has solved it. A place is {x, height above the ship's first place}.
const std::vector<MapGotoSky::Place> mPosGotoSky = {{180, 90}, {220, 120}, {200, 190}, {244, 270}, {184, 320}};
const std::vector<MapGotoSky::Place> mPosWinSky = {{244, 420}, {184, 600}};
// A band of waves and the foot of the waterfall are seven tiles wide. These are their frames from left to right.
constexpr int mPlayFrameSong[] = {0, 1, 1, 1, 1, 1, 2};
constexpr int mPlayFrameBottom[] = {0, 2, 2, 2, 2, 2, 4};

const Ref<Player>& hero() { return GameScreen::player; }
Camera& camera() { return *MainScreen::cameraMain; }
// Returns how wide the scene is painted: at least as wide as the screen.
int paintedWidth() { return std::max(MapGotoSky::wMax, MotherCanvas::w); }

Ref<Point> makeMovingPoint(int x, int y, int vx, int vy) {
    const auto p = make<Point>(x, y);
    p->vx = vx;
    p->vy = vy;
    return p;
}

// Moves all points of a list, and removes those that are gone.
template <class F>
void moveAll(const Ref<mVector<Point>>& list, F&& isGone) {
    list->removeIf([&](const Ref<Point>& p) {
        p->update();
        return isGone(*p);
    });
}

int randomMirror() { return CRes::random(5) != 0 ? mGraphics::TRANS_MIRROR : 0; }

}  // namespace

// -- Set-up ----------------------------------------------------------------------------------------------------------

void MapGotoSky::setPos() {
    x = 140;
    y = 580;
    w = 170;
    h = 504;
    hMax = 700;
    wMax = 480;
    LoadImage();
    for (auto* list : {&vecEff_Song_Ria, &vecEff_Song_Giua, &vecEff_Song_Nho, &vecEff_Song_Keo, &vecEff_Song_Bien,
                       &vecEff_Song_Bien_Nho, &vecEff_May, &vecEff_May_Goto, &vecEff_Die})
        *list = make<mVector<Point>>();
    makeWaterfall();
    makeSea();
    makeCloudBank();
    GameCanvas::loadMapScr->mItemMap = {};
    setWay(mPosGotoSky);

    const auto& me = hero();
    me->setSpeed(2, 2);
    me->x = 50;
    me->y = hMax - 30;
    me->Dir = me->type_left_right = MainObject::DIR_RIGHT;
    me->boatSea = make<Boat>(me->ID, me->x, me->y, 0, int8_t(MainObject::DIR_RIGHT));
    me->boatSea->setPartImage(me->myBoat, me->typePirate);
    SetPosNextMove();
    camera().setCamera(0, 0);
    camera().setAll(wMax - MotherCanvas::w, hMax - MotherCanvas::h, me->x - MotherCanvas::hw, me->y - MotherCanvas::hh);
    tickGo = valueGo = 0;
    isBeginEffBoat = isStopUpdateCamera = false;
    KeyChallenge::clear();
}

void MapGotoSky::LoadImage() {
    const auto picture = [](const std::string& name) { return mImage::createImage("/bg/" + name + ".png"); };
    fraEffSky.clear();
    for (int i = 0; i < 5; i++)
        fraEffSky.push_back(make<FrameImage>(picture("eff_sky" + std::to_string(i)), i == SmallWave ? 36 : tileSize,
                                             i == SmallWave ? 32 : tileSize));
    for (const char* name : {"sea1", "sea2"}) fraEffSky.push_back(make<FrameImage>(picture(name), tileSize, tileSize));
    mcloud.clear();
    mcloudGoto.clear();
    mcloudFar.clear();
    for (int i = 0; i < 3; i++) {
        mcloud.push_back(picture("cloud" + std::to_string(i)));
        mcloudGoto.push_back(picture("goto" + std::to_string(i)));
        mcloudFar.push_back(picture("cloud1" + std::to_string(i)));
    }
}

void MapGotoSky::setWay(const std::vector<Place>& places) {
    stepMove = 0;
    mGo.clear();
    for (const auto& place : places) mGo.push_back({place.x, hMax - place.y - 30});
}

// In this waterfall the water rises.
void MapGotoSky::makeWaterfall() {
    const int frames = fraEffSky[SideSpray]->nFrame, count = MotherCanvas::h / 60;
    // Spray along both sides.
    for (int i = 0; i <= h / tileSize; i++)
        for (const bool isLeft : {true, false}) {
            const auto p = makeMovingPoint(isLeft ? x + 1 : x + w - 1, y - tileSize * (i + 1), 0, -8);
            p->dis = isLeft ? mGraphics::TRANS_MIRROR : 0;
            p->f = CRes::random(2 * frames);
            vecEff_Song_Ria->addElement(p);
        }
    // Bands of waves. The first one starts at the foot.
    for (int i = 0; i < count; i++)
        vecEff_Song_Giua->addElement(makeMovingPoint(x + 12, y - 15 - (i > 0 ? 80 * i + CRes::random(40) : 0), 0, -8));
    // Small waves.
    for (int i = 0; i < count; i++) {
        const int dx = CRes::random(w + 48) - 24, up = CRes::random(h) + 15;
        vecEff_Song_Nho->addElement(makeMovingPoint(x + dx, y - up, 0, -CRes::random(7, 12)));
    }
    for (int i = 0; i < 12; i++) addFoam(2, -2);
}

void MapGotoSky::makeSea() {
    const int frames = fraEffSky[Sea]->nFrame, last = w / tileSize + 4, top = y / tileSize * tileSize;
    // Four rows of waves lie around the foot of the waterfall. Their corners are left out, and so is the place where
    // the waterfall hides the first row.
    for (int i = 0; i <= last; i++)
        for (int row = -1; row <= 2; row++) {
            const bool isEdge = i == 0 || i == last;
            if (isEdge && (row < 0 || row > 1)) continue;
            if (row < 0 && i > 2 && i < w / tileSize) continue;
            const auto p = make<Point>(tileSize * i - 48 + x / tileSize * tileSize, top + tileSize * row);
            p->frame = CRes::random(2 * frames + 2);
            p->dis = randomMirror();
            vecEff_Song_Bien->addElement(p);
        }
    // Along the lower edge the sea is as wide as the whole scene.
    for (int j = 0; j <= paintedWidth() / tileSize; j++)
        for (int k = 0; k <= 160 / tileSize; k++) {
            const auto p = make<Point>(tileSize * j, hMax + tileSize * k - 160);
            p->frame = CRes::random(14);
            p->fSmall = CRes::random(6);
            p->dis = CRes::random(5);
            vecEff_Song_Bien_Nho->addElement(p);
        }
}

void MapGotoSky::makeCloudBank() {
    constexpr struct { int apart, up; } rows[] = {{45, 600}, {86, 611}, {70, 620}};
    for (int number = 0; number < 3; number++)
        for (int at = 0; at <= paintedWidth(); at += rows[number].apart) {
            const auto p = make<Point>(at, hMax - rows[number].up);
            p->frame = number;
            vecEff_May_Goto->addElement(p);
        }
}

void MapGotoSky::addFoam(int vxLeft, int vxMiddle) {
    const int third = (w + 36) / 3, at = CRes::random(w + 48) - tileSize;
    const auto p = makeMovingPoint(x + at, y + 40, vxMiddle, -7);
    p->frame = at < third || at > 2 * third;  // 1 at the sides, 0 in the middle
    if (at < third) p->vx = vxLeft;
    if (at > 2 * third) {
        p->vx = CRes::random_Am_0(2);
        p->dis = mGraphics::TRANS_MIRROR;
    }
    vecEff_Song_Keo->addElement(p);
}

// -- Ticks -----------------------------------------------------------------------------------------------------------

void MapGotoSky::update() {
    tickGo++;
    // As time goes by, more clouds drift past (see updateClouds).
    if (tickGo == 2000) valueGo = 10;
    if (tickGo == 2500) valueGo = 15;
    if (tickGo == 3500) valueGo = 20;
    updateWaterfall();
    updateSea();
    updateClouds();
    addWaves();
    updateActionPlayer();
    if (hero()->typeMoveGotoSky == Player::GOTO_CAPCHAR) updateKeyRhythm();
    guarded("the ship on its way up", [] { hero()->updateMapGotoSky(); });
    camera().UpdateCameraGameScreen();
    KeyChallenge::update();
}

void MapGotoSky::updateWaterfall() {
    const int top = y - h;
    const auto never = [](Point&) { return false; };
    moveAll(vecEff_Song_Ria, never);
    for (int i = 0; i < vecEff_Song_Ria->size(); i++)
        if (const auto& p = vecEff_Song_Ria->elementAt(i); p->y < top) p->y = y - tileSize;
    // At the top, bands with frame 0 start again from below. The others were added by addWaves, and vanish.
    moveAll(vecEff_Song_Giua, [&](Point& p) {
        if (p.y >= top) return false;
        p.y = y - 15;
        return p.frame != 0;
    });
    // Small waves move twice in a tick.
    for (int i = 0; i < 2; i++) moveAll(vecEff_Song_Nho, [&](Point& p) { return p.y < top; });
    // Foam grows for three ticks, and shrinks again at the end.
    const auto setSize = [](Point& p) { p.fSmall = p.f <= 3 ? p.f : p.f <= 6 ? 3 : std::max(9 - p.f, 0); };
    moveAll(vecEff_Song_Keo, [&](Point& p) {
        setSize(p);
        return p.y < y - tileSize;
    });
    moveAll(vecEff_Die, [&](Point& p) {
        setSize(p);
        return p.f > 9;
    });
}

void MapGotoSky::updateSea() {
    const int frames = fraEffSky[Sea]->nFrame;
    // A wave whose frames are over begins again after a random time.
    for (int i = 0; i < vecEff_Song_Bien->size(); i++) {
        const auto& p = vecEff_Song_Bien->elementAt(i);
        if (++p->frame / 2 < frames || CRes::random(4) != 0) continue;
        p->frame = 0;
        p->dis = randomMirror();
    }
    for (int i = 0; i < vecEff_Song_Bien_Nho->size(); i++) {
        const auto& p = vecEff_Song_Bien_Nho->elementAt(i);
        if (++p->frame / 2 < frames || CRes::random(10) != 0) continue;
        p->frame = 0;
        p->fSmall = CRes::random(6);
        p->dis = CRes::random(5);
    }
}

void MapGotoSky::updateClouds() {
    const int left = camera().xCam, top = camera().yCam;
    moveAll(vecEff_May, [&](Point& p) { return p.x < left - 50 || p.y > top + MotherCanvas::h + 15; });
    if (tickGo <= 1000 || CRes::random(30 - valueGo) != 0) return;
    const int at = left + CRes::random(MotherCanvas::w) + 10;
    const auto cloud = makeMovingPoint(at, top - 10, -CRes::random(2), 2);
    cloud->frame = CRes::random(3);
    cloud->dis = CRes::random(4);
    vecEff_May->addElement(cloud);
}

void MapGotoSky::addWaves() {
    if (CRes::random(20) == 0) {
        const auto band = makeMovingPoint(x + 18, y - 15, 0, -CRes::random(6, 10));
        band->frame = 1;  // lets it vanish at the top
        vecEff_Song_Giua->addElement(band);
    }
    if (CRes::random(5) == 0) {
        const int at = x + CRes::random(w - 36) + 18, up = CRes::random(10) + 15;
        vecEff_Song_Nho->addElement(makeMovingPoint(at, y - up, 0, -CRes::random(7, 12)));
    }
    if (CRes::random(3) == 0)
        for (int i = CRes::random(2, 4); i > 0; i--) addFoam(1, -1);
}

// -- The ship's way --------------------------------------------------------------------------------------------------

void MapGotoSky::SetPosNextMove() {
    if (stepMove >= int(mGo.size())) return;
    hero()->toX = mGo[size_t(stepMove)].x;
    hero()->toY = mGo[size_t(stepMove)].y;
    hero()->isMoveNor = true;
}

void MapGotoSky::setTypeMoveStrait(int8_t type) {
    const auto& me = hero();
    me->typeMoveGotoSky = type;
    if (type == Player::GOTO_FINISH) {
        setWay(mPosWinSky);
        SetPosNextMove();
    }
    if (type != Player::GOTO_DIE) return;
    // The player has failed, and the waterfall throws the ship off.
    me->vx = -8;
    me->vy = -12;
    isStopUpdateCamera = true;
    if (me->boatSea) me->boatSea->vecEff->removeAllElements();
    if (!vecEff_Die) return;
    for (int i = 0; i < 3; i++) {
        const int dx = CRes::random_Am_0(15);
        vecEff_Die->addElement(make<Point>(me->x + dx, me->y + CRes::random_Am_0(5)));
    }
}

// Sails on to the next place when the ship has come near to the present one.
void MapGotoSky::followWay() {
    constexpr int pixelsNear = 9;
    const auto& me = hero();
    if (stepMove >= int(mGo.size())) return;
    const auto& place = mGo[size_t(stepMove)];
    if (std::abs(me->x - place.x) > pixelsNear || std::abs(me->y - place.y) > pixelsNear) return;
    stepMove++;
    SetPosNextMove();
    if (me->typeMoveGotoSky != Player::GOTO_SKY_BEGIN) return;
    if (stepMove == 1) {
        // The ship has reached the waterfall.
        isBeginEffBoat = true;
        me->setSpeed(4, 4);
    }
    if (stepMove < int(mGo.size())) return;
    // At the end of its way the ship stops, and the player gets his task.
    me->vx = me->vy = 0;
    me->typeMoveGotoSky = Player::GOTO_CAPCHAR;
}

void MapGotoSky::updateActionPlayer() {
    const auto& me = hero();
    switch (me->typeMoveGotoSky) {
        case Player::GOTO_SKY_BEGIN:
            return followWay();
        case Player::GOTO_CAPCHAR:
            // While the player has his task, the ship moves to and fro.
            if (std::abs(me->x - me->toX) <= 3 && std::abs(me->y - me->toY) <= 3 && CRes::random(25) == 0)
                me->toX = x + 20 + CRes::random(w - 76);
            return;
        case Player::GOTO_FINISH: {
            followWay();
            // The camera does not follow the ship any higher.
            const int highestCamera = hMax - 615;
            if (camera().yTo > highestCamera) return;
            isStopUpdateCamera = true;
            camera().yTo = highestCamera;
            return;
        }
        default:
            return;
    }
}

void MapGotoSky::updateKeyRhythm() { KeyChallenge::answer(ReadMessenge::CAPCHAR_GOTO_SKY); }

// -- Painting --------------------------------------------------------------------------------------------------------

void MapGotoSky::paintRhythm(mGraphics& g) { KeyChallenge::paintRow(g, MotherCanvas::h - 20); }

void MapGotoSky::paint(mGraphics& g) {
    const bool hasSucceeded = hero()->typeMoveGotoSky == Player::GOTO_FINISH;
    const auto& back = GameCanvas::mapBack;
    if (back) guarded("background", [&] { back->paint(g); });
    paintFarClouds(g);
    // The sea begins where the background ends.
    const int sea = back ? std::max(back->hBack, hMax - 200) : hMax - 200;
    g.fill(0x42A2F7, 0, sea, paintedWidth(), hMax - sea);
    paintSea(g);
    constexpr bool behindShip = false, inFrontOfShip = true;
    paintClouds(g, behindShip);
    const auto paintCloudBank = [&](bool isInFront) {
        for (int i = 0; hasSucceeded && i < vecEff_May_Goto->size(); i++)
            if (const auto& p = vecEff_May_Goto->elementAt(i); (p->frame > 0) == isInFront)
                g.drawImage(mcloudGoto[size_t(p->frame)], p->x, p->y, 0);
    };
    if (hasSucceeded) g.fill(0xD9F7FF, camera().xCam, hMax - 640, MotherCanvas::w, 40);
    paintCloudBank(behindShip);
    constexpr int froth = 10;  // the lowest rows of the waterfall are covered by froth
    g.fill(0x54C6FD, x + 3, y - h, w - 6, h - froth);
    // Paint stripes of light and dark water on the waterfall.
    for (const auto& [at, broad, color] : {std::array{14, 9, 0x6FD2FE},
                                           {40, 5, 0x45B8F2},
                                           {62, 14, 0x68CEFE},
                                           {98, 6, 0x45B8F2},
                                           {116, 10, 0x6FD2FE},
                                           {143, 7, 0x49BBF4}})
        g.fill(color, x + at, y - h, broad, h - froth);
    paintWaterfall(g);
    guarded("hero", [&] { hero()->paintGotoSky(g); });
    paintFoam(g, vecEff_Die);
    paintClouds(g, inFrontOfShip);
    paintCloudBank(inFrontOfShip);
    GameCanvas::resetTrans(g);
    KeyChallenge::paint(g, MotherCanvas::h - 20);
    KeyChallenge::paintPad(g);
}

// Paints clouds that hang in the sky all the way up, and drift a little.
void MapGotoSky::paintFarClouds(mGraphics& g) {
    constexpr int count = 11, apart = 42;
    for (int i = 0; i < count; i++)
        g.drawImage(mcloudFar[size_t(i % 3)], (i * 173 + tickGo / (4 + i % 3 * 3)) % (paintedWidth() + 160) - 80,
                    50 + apart * i, anchorCentre);
}

// A wave is painted only until its frames are over. Each frame lasts two ticks.
void MapGotoSky::paintSea(mGraphics& g) {
    constexpr int lastTick = 13;
    for (int i = 0; i < vecEff_Song_Bien_Nho->size(); i++) {
        const auto& p = vecEff_Song_Bien_Nho->elementAt(i);
        if (p->frame > lastTick) continue;
        const auto& sheet = fraEffSky[p->fSmall != 0 ? Sea2 : Sea];
        const int frame = p->fSmall != 0 ? mod(p->frame / 2 + 3, sheet->nFrame) : p->frame / 2;
        sheet->drawFrame(frame, p->x, p->y, p->dis == 0 ? mGraphics::TRANS_MIRROR : 0, 0, g);
    }
    const auto& sheet = fraEffSky[Sea];
    for (int i = 0; i < vecEff_Song_Bien->size(); i++) {
        const auto& p = vecEff_Song_Bien->elementAt(i);
        if (p->frame / 2 < sheet->nFrame) sheet->drawFrame(p->frame / 2, p->x, p->y, p->dis, 0, g);
    }
}

void MapGotoSky::paintWaterfall(mGraphics& g) {
    const int flicker = GameCanvas::gameTick / 2 % 2;
    for (int i = 0; i < 7; i++)
        fraEffSky[Foot]->drawFrame(flicker + mPlayFrameBottom[i], x + 1 + tileSize * i, y - tileSize, 0, 0, g);
    const auto paintAll = [&](const List& list, Sheet number) {
        const auto& sheet = fraEffSky[number];
        for (int i = 0; i < list->size(); i++) {
            const auto& p = list->elementAt(i);
            sheet->drawFrame(mod(p->f / 2, sheet->nFrame), p->x, p->y, p->dis, anchorCentre, g);
        }
    };
    paintAll(vecEff_Song_Ria, SideSpray);
    for (int i = 0; i < vecEff_Song_Giua->size(); i++)
        for (int k = 0; k < 7; k++) {
            const auto& p = vecEff_Song_Giua->elementAt(i);
            fraEffSky[Band]->drawFrame(mPlayFrameSong[k], p->x + tileSize * k, p->y, 0, anchorCentre, g);
        }
    paintAll(vecEff_Song_Nho, SmallWave);
    paintFoam(g, vecEff_Song_Keo);
}

// The sheet has four sizes of the foam in the middle, and then four of the foam at the sides.
void MapGotoSky::paintFoam(mGraphics& g, const List& list) {
    for (int i = 0; i < list->size(); i++) {
        const auto& p = list->elementAt(i);
        fraEffSky[Foam]->drawFrame(p->fSmall + 4 * p->frame, p->x, p->y, p->dis, anchorCentre, g);
    }
}

void MapGotoSky::paintClouds(mGraphics& g, bool areInFront) {
    for (int i = 0; i < vecEff_May->size(); i++)
        if (const auto& p = vecEff_May->elementAt(i); (p->dis == 0) == areInFront)
            g.drawImage(mcloud[size_t(p->frame)], p->x, p->y, anchorCentre);
}
