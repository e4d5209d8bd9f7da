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

// In pixels: the width of a piece of the coast, the side of the sea's tiles, how much higher each piece of the coast
// lies than the last, and how far the sea reaches up the coast.
constexpr int section = 48, side = 24, step = 10, edge = 6;
constexpr int waveFrames = 7;
constexpr int laneHeight = 24;
// The frames of spray, one after the other.
constexpr int spray[] = {2, 0, 1, 2, 3};
constexpr int sprayFrames = 5;
constexpr int ticksToWaitForAnswer = 40;

enum Picture { CoastWaves, Sparkles, Cliff, Rock, Rock2, Sea, Spray, FinishWaves };

const Ref<Player>& hero() { return GameScreen::player; }

// Calls work(i) for each entry, the last one first, so that `work` may remove entry i.
template <class F>
void backwards(const Ref<mVector<Point>>& list, F&& work) {
    for (int i = list->size() - 1; i >= 0; i--) work(i);
}

}  // namespace

void MapOff_Strait::updateKeyRhythm() { KeyChallenge::answer(ReadMessenge::CAPCHAR_STRAIT); }

void MapOff_Strait::paintRhythm(mGraphics& g) { KeyChallenge::paintRow(g, MotherCanvas::h - 20); }

void MapOff_Strait::moveTypeKeypad() { KeyChallenge::touch(); }

void MapOff_Strait::setTypeMoveStrait(int8_t type) {
    hero()->typeMoveMapStrait = type;
    if (type == Player::STRAIT_DIE) addRock();
    if (type != Player::STRAIT_FINISH) return;
    Player::isShowDie = 2;  // near the finish
    hero()->tickFinish = 0;
}

void MapOff_Strait::changeFinish() {
    GameCanvas::readMess->LoadStrait(true);
    // While this is 12, the hero's ticks tell the server as soon as the ship reaches the right edge.
    Player::isShowDie = 12;
    tickNoPaint = 5;
}

// -- Ticks -----------------------------------------------------------------------------------------------------------

int MapOff_Strait::slope(int along) { return along * (isFinish ? 5 : -5) / side; }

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
    backwards(vecEffDie, [](int i) {
        const auto& puff = vecEffDie->elementAt(i);
        puff->update();
        if (GameCanvas::gameTick % 2 == 0 && ++puff->fSmall == sprayFrames) vecEffDie->removeElementAt(i);
    });
}

// Moves the spray at the coast together with the coast.
void MapOff_Strait::updateEffSongTuong() {
    backwards(vecEffSongTuong, [](int i) {
        const auto& p = vecEffSongTuong->elementAt(i);
        p->x2 -= vxHardcodeStrait;
        p->y2 = slope(p->x2);
        if (GameCanvas::gameTick % 2 == 0 && ++p->fSmall == sprayFrames) vecEffSongTuong->removeElementAt(i);
    });
}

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

void MapOff_Strait::updateSongBien() {
    for (int i = 0; i < vecSongBien->size(); i++) {
        const auto& sparkle = vecSongBien->elementAt(i);
        sparkle->f++;
        sparkle->x2 = xOffline;
        sparkle->y2 = yOffline;
        sparkle->x0 = sparkle->isSmall ? -3 : 0;
        sparkle->y0 = 0;
        if (!sparkle->isSmall)
            sparkle->isSmall = CRes::random(100) == 0;
        else if (sparkle->f % 3 == 0 && ++sparkle->frame >= waveFrames) {
            sparkle->frame = 0;
            sparkle->isSmall = CRes::random(100) == 0;
        }
    }
}

void MapOff_Strait::addDaBien() {
    constexpr int ticksToWait = 70;
    if (tickAddDa >= 1) {
        tickAddDa--;
        return;
    }
    if (CRes::random(80) != 0 || Player::isShowDie != 0) return;
    tickAddDa = ticksToWait;
    addRock();
}

// Adds a rock in the ship's way.
void MapOff_Strait::addRock() {
    const int lane = hero()->lineShowStraitNext, w = MotherCanvas::w;
    const int y = yHarcodeMapStrait + laneHeight * lane - (w - xHardCodeMapStrait) / section * step - 48;
    const auto rock = make<Point>(w + section, y);
    rock->dis = lane;
    rock->frame = CRes::random(2);
    // A message can add rocks on any map, but only the ticks of the strait remove them. So their number has a limit.
    constexpr int mostRocks = 50;
    addWithin(mostRocks, vecDaBien, rock);
}

void MapOff_Strait::updateDaBien() {
    backwards(vecDaBien, [](int i) {
        const auto& rock = vecDaBien->elementAt(i);
        rock->x2 -= vxHardcodeStrait;
        rock->y2 = slope(rock->x2);
        if (!rock->isSmall) {
            rock->isSmall = CRes::random(4) == 0;
            if (rock->isSmall) rock->fSmall = 0;
        } else if (GameCanvas::gameTick % 3 == 0 && ++rock->fSmall == sprayFrames) {
            rock->isSmall = false;
            rock->fSmall = 0;
        }
        if (rock->x2 < -MotherCanvas::w - 72) vecDaBien->removeElementAt(i);
    });
}

void MapOff_Strait::updateStraitFail() {
    // Spray rises around a ship that has struck a rock: isShowDie is 1, or 11 once the server has been told.
    if ((Player::isShowDie != 1 && Player::isShowDie != 11) || CRes::random(3) != 0) return;
    const int x = hero()->x + CRes::random_Am_0(30) + 10;
    const auto puff = make<Point>(x, hero()->y + CRes::random_Am_0(4) + 18);
    puff->vx = hero()->vx;
    puff->vy = hero()->vy;
    vecEffDie->addElement(puff);
}

void MapOff_Strait::addEffSongTuong() {
    if (CRes::random(10) != 0) return;
    const int x = xOffline + CRes::random(MotherCanvas::w);
    vecEffSongTuong->addElement(make<Point>(x, yOffline + x / side * (isFinish ? 5 : -5)));
}

// Tells the server that the time for the task is up, and again while the server is silent.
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
    const int x = xOffline + xCamOffline % section, y = yOffline + yCamOffline % step;
    paintLand(g, x, y);
    paintWaves(g, x, y);
    const auto rocks = [&](bool areAhead) {
        for (int i = 0; i < vecDaBien->size(); i++) {
            const auto& rock = vecDaBien->elementAt(i);
            if ((rock->dis >= hero()->lineShowStraitCur) == areAhead) paintDa(g, rock);
        }
    };
    if (!isFinish) rocks(false);
    paintSprays(g, vecEffSongTuong, 3);
    guarded("hero", [&] { hero()->paint(g); });
    if (isFinish) return;
    rocks(true);
    paintSprays(g, vecEffDie, 0);
    KeyChallenge::paint(g, MotherCanvas::h - 20);
    KeyChallenge::paintPad(g);
}

// Paints the cliff, and the sea below it.
void MapOff_Strait::paintLand(mGraphics& g, int x, int y) {
    constexpr int h = 128;
    const int climb = isFinish ? step : -step, H = MotherCanvas::h, count = MotherCanvas::w / section + 2;
    for (int k = 0; k < count; k++)
        g.drawRegion(mImgMapOffline[Cliff], 0, 0, section, h, isFinish ? mGraphics::TRANS_MIRROR : 0,
                     float(x + section * k), float(y - h + climb * k), 0);
    // The picture of the sea has three pieces. They move together with the coast.
    const int passed = -xCamOffline / section;
    for (int i = 0; i < count; i++)
        for (int j = 0, top = y + climb * i - edge; top < H; j++, top += side)
            g.drawRegion(mImgMapOffline[Sea], side * ((passed + i + j) % 3), 0, section, side, 0,
                         float(x + section * i), float(top), 0);
}

void MapOff_Strait::paintWaves(mGraphics& g, int x, int y) {
    const auto cell = [&](Picture number, int frame, int cx, int cy) {
        g.drawRegion(mImgMapOffline[number], 0, side * frame, side, side, 0, float(cx), float(cy), 0);
    };
    for (int i = 0; i < vecSongTuong->size(); i++) {
        const auto& p = vecSongTuong->elementAt(i);
        cell(isFinish ? FinishWaves : CoastWaves, p->frame, x + p->x, y + p->y - side);
    }
    for (int i = 0; i < vecSongBien->size(); i++) {
        const auto& p = vecSongBien->elementAt(i);
        if (p->isSmall) cell(isFinish ? FinishWaves : Sparkles, p->frame, p->x + p->x2 + p->x0, p->y + p->y2 + p->y0);
    }
}

void MapOff_Strait::paintSprays(mGraphics& g, const Ref<mVector<Point>>& list, int up) {
    for (int i = 0; i < list->size(); i++) {
        const auto& p = list->elementAt(i);
        g.drawRegion(mImgMapOffline[Spray], 0, section * spray[p->fSmall], section, section, 0, float(p->x + p->x2),
                     float(p->y + p->y2 - up), anchorFoot);
    }
}

void MapOff_Strait::paintDa(mGraphics& g, const Ref<Point>& p) {
    const int x = p->x + p->x2, y = p->y + p->y2;
    const auto foam = [&](int frame, int at) {
        g.drawRegion(mImgMapOffline[Spray], 0, section * frame, section, section, 0, float(at), float(y + 14),
                     anchorFoot);
    };
    g.drawImage(mImgMapOffline[Rock + p->frame], x, y + 10, anchorFoot);
    foam(2 + GameCanvas::gameTick / 3 % 2, x - 18);
    if (p->isSmall) foam(spray[p->fSmall], x + 3 * p->fSmall - side);
}
