#include "map/MapOff_Strait.h"

#include "effects/Point.h"
#include "game/GameScreen.h"
#include "map/KeyChallenge.h"
#include "map/MapBackGround.h"
#include "net/GlobalService.h"
#include "platform/CRes.h"
#include "platform/lists.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "readers/ReadMessenge.h"
#include "ui/GameCanvas.h"
#include "world/Player.h"

namespace {

// The coast is drawn in pieces, each a little higher than the one to its left. In the last part of the crossing
// (isFinish) each is a little lower instead. The numbers are pixels.
constexpr int wPiece = 48,  // the width of a piece
    tile = 24,              // the width and height of a tile of the sea, and of a wave
    pieceStep = 10,         // how much higher or lower the next piece lies
    seaOverlap = 6;         // how far the sea reaches up the coast
constexpr int waveFrames = 7;
constexpr int spraySize = 48;
// The frames of the picture of spray, in the order in which they are shown.
constexpr int sprayFrames[] = {2, 0, 1, 2, 3};
constexpr int spraySteps = 5;
constexpr int ticksToWaitForAnswer = 40;

// The numbers of the pictures in mImgMapOffline.
enum Picture { CoastWaves, SeaWaves, Cliff, Rock, Rock2, Sea, Spray, FinishWaves };

const Ref<Player>& hero() { return GameScreen::player; }

// Calls work(i) for each entry, the last one first, so that `work` may remove entry i.
template <class F>
void forEachBackwards(const Ref<mVector<Point>>& list, F&& work) {
    for (int i = list->size() - 1; i >= 0; i--) work(i);
}

}  // namespace

void MapOff_Strait::updateKeyRhythm() { KeyChallenge::answer(ReadMessenge::CAPCHAR_STRAIT); }

void MapOff_Strait::paintRhythm(mGraphics& g) { KeyChallenge::paintRow(g, MotherCanvas::h - 20); }

void MapOff_Strait::moveTypeKeypad() { KeyChallenge::touch(); }

void MapOff_Strait::setTypeMoveStrait(int8_t type) {
    hero()->typeMoveMapStrait = type;
    if (type == Player::STRAIT_DIE) addRock();  // the ship will strike it
    if (type != Player::STRAIT_FINISH) return;
    Player::isShowDie = Player::SHIP_NEAR_FINISH;
    hero()->tickFinish = 0;
}

void MapOff_Strait::changeFinish() {
    GameCanvas::readMess->LoadStrait(true);
    // With this value, Player::updateStraitFinish waits until the ship is at the right edge of the screen. Then it
    // tells the server that the crossing is over.
    Player::isShowDie = Player::SHIP_LEAVES_SCREEN;
    tickNoPaint = 5;
}

// -- Ticks -----------------------------------------------------------------------------------------------------------

int MapOff_Strait::slope(int along) { return along * (isFinish ? 5 : -5) / tile; }

void MapOff_Strait::updateStrait() {
    if (const auto& back = GameCanvas::mapBack) back->updateCloud();
    if (!isFinish) KeyChallenge::update();
    xCamOffline -= vxHardcodeStrait;
    yCamOffline = slope(xCamOffline);
    updateSongTuong();
    updateSongBien();
    if (isFinish) {
        addEffSongTuong();
        updateEffSongTuong();
        return hero()->updateStraitFinish();
    }
    updateEffDie();
    updateEffSongTuong();
    addDaBien();
    updateDaBien();
    guarded("the ship in the strait", [] { hero()->updateMapStrait(); });
    // The ship may have reached the last part, which is another scene.
    if (isFinish) return;
    updateKeyRhythm();
    updateStraitFail();
    addEffSongTuong();
    reportTimeOut();
}

void MapOff_Strait::updateEffDie() {
    forEachBackwards(vecEffDie, [](int i) {
        const auto& puff = vecEffDie->elementAt(i);
        puff->update();
        if (GameCanvas::gameTick % 2 == 0 && ++puff->fSmall == spraySteps) vecEffDie->removeElementAt(i);
    });
}

// Moves the spray at the coast together with the coast.
void MapOff_Strait::updateEffSongTuong() {
    forEachBackwards(vecEffSongTuong, [](int i) {
        const auto& p = vecEffSongTuong->elementAt(i);
        p->x2 -= vxHardcodeStrait;
        p->y2 = slope(p->x2);
        if (GameCanvas::gameTick % 2 == 0 && ++p->fSmall == spraySteps) vecEffSongTuong->removeElementAt(i);
    });
}

// Animates the waves at the cliff. Now and then a wave begins to roll (isSmall), and plays its frames once or more.
void MapOff_Strait::updateSongTuong() {
    for (int i = 0; i < vecSongTuong->size(); i++) {
        const auto& wave = vecSongTuong->elementAt(i);
        wave->f++;
        if (!wave->isSmall)
            wave->isSmall = CRes::random(5) == 0;
        else if (wave->f % 3 == 0 && ++wave->frame >= waveFrames) {
            wave->frame = 0;
            wave->isSmall = CRes::random(3) == 0;
        }
    }
}

// Animates the waves on the sea. They are shown only while they roll (isSmall).
void MapOff_Strait::updateSongBien() {
    for (int i = 0; i < vecSongBien->size(); i++) {
        const auto& wave = vecSongBien->elementAt(i);
        wave->f++;
        wave->x2 = xOffline;
        wave->y2 = yOffline;
        wave->x0 = wave->isSmall ? -3 : 0;
        wave->y0 = 0;
        if (!wave->isSmall)
            wave->isSmall = CRes::random(100) == 0;
        else if (wave->f % 3 == 0 && ++wave->frame >= waveFrames) {
            wave->frame = 0;
            wave->isSmall = CRes::random(100) == 0;
        }
    }
}

void MapOff_Strait::addDaBien() {
    constexpr int ticksToWait = 70;
    if (tickAddDa >= 1) {
        tickAddDa--;
        return;
    }
    if (CRes::random(80) != 0 || Player::isShowDie != Player::SHIP_SAILS) return;
    tickAddDa = ticksToWait;
    addRock();
}

// Adds a rock in the ship's way.
void MapOff_Strait::addRock() {
    const int lane = hero()->lineShowStraitNext, w = MotherCanvas::w;
    // The lanes rise to the right like the coast.
    const int y = yHarcodeMapStrait + laneHeight * lane - (w - xHardCodeMapStrait) / wPiece * pieceStep - 48;
    const auto rock = make<Point>(w + wPiece, y);
    rock->dis = lane;
    rock->frame = CRes::random(2);
    // The server can have rocks added on any map, but only the ticks of the strait remove them. Hence the limit.
    constexpr int mostRocks = 50;
    addWithin(mostRocks, vecDaBien, rock);
}

// Moves the rocks. While a rock's isSmall is set, spray flies up beside the rock.
void MapOff_Strait::updateDaBien() {
    forEachBackwards(vecDaBien, [](int i) {
        const auto& rock = vecDaBien->elementAt(i);
        rock->x2 -= vxHardcodeStrait;
        rock->y2 = slope(rock->x2);
        if (!rock->isSmall) {
            rock->isSmall = CRes::random(4) == 0;
            if (rock->isSmall) rock->fSmall = 0;
        } else if (GameCanvas::gameTick % 3 == 0 && ++rock->fSmall == spraySteps) {
            rock->isSmall = false;
            rock->fSmall = 0;
        }
        if (rock->x2 < -MotherCanvas::w - 72) vecDaBien->removeElementAt(i);
    });
}

void MapOff_Strait::updateStraitFail() {
    // Spray rises around a ship that has struck a rock.
    const int state = Player::isShowDie;
    if ((state != Player::SHIP_STRUCK_ROCK && state != Player::FAILURE_REPORTED) || CRes::random(3) != 0) return;
    const int x = hero()->x + CRes::random_Am_0(30) + 10;
    const auto puff = make<Point>(x, hero()->y + CRes::random_Am_0(4) + 18);
    puff->vx = hero()->vx;
    puff->vy = hero()->vy;
    vecEffDie->addElement(puff);
}

void MapOff_Strait::addEffSongTuong() {
    if (CRes::random(10) != 0) return;
    const int x = xOffline + CRes::random(MotherCanvas::w);
    vecEffSongTuong->addElement(make<Point>(x, yOffline + x / tile * (isFinish ? 5 : -5)));
}

// When the time for the row of arrows is up, tells the server so, again and again until the server answers.
void MapOff_Strait::reportTimeOut() {
    if (hero()->typeMoveMapStrait != Player::STRAIT_FREE || !KeyChallenge::isRunning) return;
    if (tickSendDie >= 1) {
        tickSendDie--;
    } else if (KeyChallenge::timeLeft() <= 0) {
        GlobalService::gI()->Strait(ReadMessenge::CAPCHAR_STRAIT, 10 /* no key: the time is up */);
        tickSendDie = ticksToWaitForAnswer;
    }
}

// -- Painting --------------------------------------------------------------------------------------------------------

void MapOff_Strait::loadImgStrait() {
    mImgMapOffline = Array<Ref<mImage>>(8);
    for (int i = 0; i < mImgMapOffline.size(); i++)
        mImgMapOffline[i] = mImage::createImage(i == Sea ? "/bg/b03.png" : "/bg/strait" + std::to_string(i) + ".png");
}

void MapOff_Strait::paintStrait(mGraphics& g) {
    if (tickNoPaint >= 1) {
        tickNoPaint--;
        return;
    }
    if (mImgMapOffline.empty()) loadImgStrait();
    if (const auto& back = GameCanvas::mapBack) guarded("background", [&] { back->paint(g); });
    const int x = xOffline + xCamOffline % wPiece, y = yOffline + yCamOffline % pieceStep;
    paintLand(g, x, y);
    paintWaves(g, x, y);
    constexpr bool behindShip = false, inFrontOfShip = true;
    const auto paintRocks = [&](bool areInFront) {
        for (int i = 0; i < vecDaBien->size(); i++) {
            const auto& rock = vecDaBien->elementAt(i);
            if ((rock->dis >= hero()->lineShowStraitCur) == areInFront) paintDa(g, rock);
        }
    };
    if (!isFinish) paintRocks(behindShip);
    paintSprays(g, vecEffSongTuong, 3 /* pixels higher */);
    guarded("hero", [&] { hero()->paint(g); });
    if (isFinish) return;
    paintRocks(inFrontOfShip);
    paintSprays(g, vecEffDie, 0);
    KeyChallenge::paint(g, MotherCanvas::h - 20);
    KeyChallenge::paintPad(g);
}

// Paints the cliff, and the sea below it.
void MapOff_Strait::paintLand(mGraphics& g, int x, int y) {
    constexpr int h = 128;
    const int drop = isFinish ? pieceStep : -pieceStep, H = MotherCanvas::h, count = MotherCanvas::w / wPiece + 2;
    for (int k = 0; k < count; k++)
        g.drawRegion(mImgMapOffline[Cliff], 0, 0, wPiece, h, isFinish ? mGraphics::TRANS_MIRROR : 0,
                     float(x + wPiece * k), float(y - h + drop * k), 0);
    // Below each piece of the coast, rows of sea fill the screen. Each row shows two of the four tiles in the picture
    // of the sea: the first and second, the second and third, or the third and fourth.
    const int firstPiece = -xCamOffline / wPiece;  // the number of the leftmost piece on the screen
    for (int i = 0; i < count; i++)
        for (int j = 0, top = y + drop * i - seaOverlap; top < H; j++, top += tile)
            g.drawRegion(mImgMapOffline[Sea], tile * ((firstPiece + i + j) % 3), 0, wPiece, tile, 0,
                         float(x + wPiece * i), float(top), 0);
}

void MapOff_Strait::paintWaves(mGraphics& g, int x, int y) {
    const auto cell = [&](Picture number, int frame, int cx, int cy) {
        g.drawRegion(mImgMapOffline[number], 0, tile * frame, tile, tile, 0, float(cx), float(cy), 0);
    };
    for (int i = 0; i < vecSongTuong->size(); i++) {
        const auto& p = vecSongTuong->elementAt(i);
        cell(isFinish ? FinishWaves : CoastWaves, p->frame, x + p->x, y + p->y - tile);
    }
    for (int i = 0; i < vecSongBien->size(); i++) {
        const auto& p = vecSongBien->elementAt(i);
        if (p->isSmall) cell(isFinish ? FinishWaves : SeaWaves, p->frame, p->x + p->x2 + p->x0, p->y + p->y2 + p->y0);
    }
}

void MapOff_Strait::paintSprays(mGraphics& g, const Ref<mVector<Point>>& list, int up) {
    for (int i = 0; i < list->size(); i++) {
        const auto& p = list->elementAt(i);
        g.drawRegion(mImgMapOffline[Spray], 0, spraySize * sprayFrames[p->fSmall], spraySize, spraySize, 0,
                     float(p->x + p->x2), float(p->y + p->y2 - up), anchorFoot);
    }
}

void MapOff_Strait::paintDa(mGraphics& g, const Ref<Point>& rock) {
    const int x = rock->x + rock->x2, y = rock->y + rock->y2;
    const auto paintFoam = [&](int frame, int at) {
        g.drawRegion(mImgMapOffline[Spray], 0, spraySize * frame, spraySize, spraySize, 0, float(at), float(y + 14),
                     anchorFoot);
    };
    g.drawImage(mImgMapOffline[Rock + rock->frame], x, y + 10, anchorFoot);
    paintFoam(2 + GameCanvas::gameTick / 3 % 2, x - 18);
    if (rock->isSmall) paintFoam(sprayFrames[rock->fSmall], x + 3 * rock->fSmall - tile);
}
