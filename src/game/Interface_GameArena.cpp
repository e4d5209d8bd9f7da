// What is shown of duels, battles and timers, and of the routines that play the hero.
#include <algorithm>

#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "items/Potion.h"
#include "map/LoadMap.h"
#include "platform/FrameImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "readers/ReadMessenge.h"
#include "ui/CountDownTicket.h"
#include "ui/GameCanvas.h"
#include "ui/T.h"
#include "world/AutoRepeatQuest.h"

namespace {

using I = Interface_Game;
using std::to_string;

// The values of `typeShowPvP`. They also index `starts` in setTypePvP and the pictures in
// `mImgPvPType`, so a new banner must keep all three in the same order.
enum Banner { READY, COUNTDOWN, START, WIN, LOSE };

// `side` is -1 for the left fighter, 1 for the right one.
void paintFighter(mGraphics& g, const Ref<MainObject>& obj, int side) {
    // A missing fighter leaves his half of the panel empty; the caller has already drawn the
    // frame.
    if (!obj) return;
    const int hw = MotherCanvas::hw;
    const bool isRight = side > 0, isAtTopLevel = obj->Lv >= 100;
    // The offsets mirror the two bars about the centre. The left one runs from hw - 110 to hw -
    // 23, the right one from hw + 24 to hw + 111.
    I::PaintHPMP(g, obj->Lv == 100 ? Potion::POTION_HP_MAXLV_PVP_NEW : Potion::POTION_HP_PVP_NEW, obj->Hp, obj->maxHp,
                 hw + (isRight ? 24 : -110), 14, 0, 9, 87, I::VALUE_OF_MAX, isRight, obj->HpEff, true);
    I::PaintHPMP(g, Potion::POTION_MP_PVP_NEW, obj->Mp, obj->maxMp, hw + (isRight ? 57 : -107), 28, 0, 9, 50, I::VALUE,
                 isRight, 0, true);
    obj->paintHead(g, hw + side * 130, 26, isRight ? mGraphics::TRANS_NONE : mGraphics::TRANS_MIRROR);
    // From level 100 on, the number is `LvThongThao` in yellow instead of the level. The added
    // bool counts as 0 or 1 and moves that number one pixel to the right.
    AvMain::Font3dSmall(g, to_string(isAtTopLevel ? obj->LvThongThao : obj->Lv), hw + side * 116 + isAtTopLevel, 36,
                        mFont::CENTER, isAtTopLevel ? AvMain::COLOR_YELLOW : AvMain::COLOR_WHITE);
}

void paintWinMarks(mGraphics& g, int wins, int yWon, int side) {
    // Marks go outwards from the centre in steps of 8 pixels: 17, 25, 33. `yWon` is the row of the
    // sheet for a won round, and row 0 is the unlit mark. With `maxWin` at -1 the loop draws
    // nothing.
    for (int i = 0; i < I::maxWin; i++)
        g.drawRegion(I::mImgPvPNew[I::WIN_MARKS], 0, i < wins ? yWon : 0, 7, 7, 0,
                     float(MotherCanvas::hw + side * (17 + 8 * i)), 30, anchorCentre);
}

void paintTimer(mGraphics& g, const Ref<CountDownTicket>& watch, int x, int y) {
    // With `hTextWatch` at 20, the caption stands at y + 4 and the clock at y + 18.
    const int top = y + I::hTextWatch / 5;
    mFont::sans_7b_white->drawString(g, watch->strInfo, x, top, mFont::CENTER);
    watch->paintCountDownTicket(g, mFont::sans_7b_white, x, top + I::hTextWatch / 2 + 4, mFont::CENTER);
}

void paintScores(mGraphics& g, const std::string& look, int colourLeft, int colourRight) {
    const bool isNarrow = MotherCanvas::w < 280;
    auto& picture = isNarrow ? AvMain::imgTimePvpSmall : AvMain::imgTimePvp;
    // The two kinds of score table keep their picture in the same field, so the path tells which picture is loaded.
    static auto& loadedPath = spans::kept<std::string>(spans::Run);
    const auto path = (isNarrow ? "/interface/timepvpsmall" : "/interface/timepvp") + look + ".png";
    // Painting runs again and again, so the picture is loaded only if its field is empty or the
    // wanted path has changed, for example from "/interface/timepvp.png" to
    // "/interface/timepvp2.png".
    if (!picture || loadedPath != path) {
        loadedPath = path;
        picture = mImage::createImage(path);
    }
    const int x = MotherCanvas::hw + (GameScreen::typeViewPlayer == GameScreen::VIEW_KHANGIA ? 0 : 8);
    const int top = isNarrow ? 0 : GameScreen::h12plus, apart = isNarrow ? 21 : 34;
    const int yText = top + I::hTextWatch / 5, yScore = yText + (isNarrow ? 4 : 7);
    g.drawImage(picture, x, top + (isNarrow ? 29 : 27), anchorCentre);
    const auto& watch = I::watchMap;
    AvMain::FontBorderColor(g, to_string(watch->valueLeft), x - apart, yScore, mFont::CENTER, colourLeft,
                            AvMain::COLOR_BLACK);
    AvMain::FontBorderColor(g, to_string(watch->valueright), x + apart, yScore, mFont::CENTER, colourRight,
                            AvMain::COLOR_BLACK);
    watch->paintCountDownTicket(g, mFont::sans_7_white, x, yText + I::hTextWatch / 2 + (isNarrow ? 16 : 10),
                                mFont::CENTER);
}

// Paints `text` at the left edge, on a strip as wide as `title`.
void paintStrip(mGraphics& g, const std::string& text, const std::string& title, int top) {
    const auto& font = mFont::sans_7b_white;
    // The width comes from `title`, so a text that changes while it is shown does not make the
    // strip jump.
    g.drawRegion(I::imgInfoServer, 0, 0, font->getWidth(title) + 10, 20, 0, 0, float(top), 0);
    font->drawString(g, text, 5, top + 10 - font->getHeight() / 2, mFont::LEFT);
}

}  // namespace

// -- The banner of a duel --------------------------------------------------------------------------------------------

void Interface_Game::setTypePvP(int8_t type) {
    // One row for each banner: how many ticks it lasts and how far from its resting place it
    // starts. READY comes from the left, START from the right, WIN from below and LOSE from above;
    // COUNTDOWN appears in place.
    const struct {
        int8_t ticks;
        int x, y;
    } starts[] = {
        {25, -MotherCanvas::hw, 0}, {75, 0, 0}, {25, MotherCanvas::hw, 0}, {60, 0, MotherCanvas::h - 80}, {60, 0, -80}};
    typeShowPvP = type;
    demShowEffPvP = xShowEffPvP = yShowEffPvP = 0;
    // Other types, such as -1, must stop here, since they would index outside `starts`.
    if (type < READY || type > LOSE) return;
    tickShowPvP = starts[type].ticks;
    xShowEffPvP = starts[type].x;
    yShowEffPvP = starts[type].y;
}

void Interface_Game::updateTypePvP() {
    auto &x = xShowEffPvP, &y = yShowEffPvP;
    // The first nine calls bring the banner to offset 0, and min and max keep it from
    // overshooting. LOSE, for instance, starts at y = -80 and arrives after eight steps of 10.
    if (++demShowEffPvP <= 9) {
        x = x < 0 ? std::min(0, x + 50) : std::max(0, x - 80);
        y = y < 0 ? std::min(0, y + 10) : std::max(0, y - 80);
    } else if (demShowEffPvP >= 21 && std::abs(x) < MotherCanvas::w) {
        // From the 21st call on, READY leaves to the right and START to the left. READY lasts 25
        // ticks, so it is seen at 50, 100, 150 and 200 before the 25th call removes it. The other
        // banners stay where they are until their ticks run out.
        x += typeShowPvP == READY ? 50 : typeShowPvP == START ? -50 : 0;
    }
    if (--tickShowPvP > 0) return;
    tickShowPvP = 0;
    typeShowPvP = -1;
}

void Interface_Game::paintShowtypePvP(mGraphics& g, int x, int y) {
    if (typeShowPvP < READY || typeShowPvP > LOSE) return;
    loadImagePvP();
    const auto& picture = mImgPvPType[typeShowPvP];
    if (typeShowPvP != COUNTDOWN) return g.drawImage(picture, x + xShowEffPvP, y + yShowEffPvP, anchorCentre);
    int frame = 0;
    // Counts the limits that the remaining ticks still exceed, so the frame falls from 5 to 0 as
    // time runs out. With 40 ticks left, only 24 and 34 are exceeded, which gives frame 2, cut
    // from y = 40 of the sheet.
    for (const int ticks : {24, 34, 49, 59, 74}) frame += tickShowPvP > ticks;
    g.drawRegion(picture, 0, 20 * frame, 20, 20, 0, float(x + xShowEffPvP), float(y + yShowEffPvP), anchorCentre);
}

// -- Panels and timers -----------------------------------------------------------------------------------------------

void Interface_Game::paintPvPNew(mGraphics& g, const Ref<MainObject>& objLeft, const Ref<MainObject>& objRight) {
    if (mImgPvPNew.empty()) loadImgPvPNew();
    const int hw = MotherCanvas::hw;
    g.drawImage(mImgPvPNew[FRAME], hw - 84, 30, anchorCentre);
    // The picture holds just one half of the frame; the right half is the same piece mirrored.
    g.drawRegion(mImgPvPNew[FRAME], 0, 0, 129, 40, mGraphics::TRANS_MIRROR, float(hw + 84), 30, anchorCentre);
    g.drawImage(mImgPvPNew[TIMER_PLATE], hw, 18, anchorCentre);
    watchMap->paintCountDownTicket(g, mFont::sans_7_white, hw + 1, 13, mFont::CENTER);
    paintFighter(g, objLeft, -1);
    paintFighter(g, objRight, 1);
    if (!objLeft || !objRight) return;
    // The scores follow the fighters, not the sides of the screen. `valueLeft` belongs to the one
    // with PK_COLOR, so if he stands on the right, both rows of marks change sides but keep their
    // colours.
    const int side = objLeft->typePK == MainObject::PK_COLOR ? -1 : 1;
    paintWinMarks(g, watchMap->valueLeft, 14, side);
    paintWinMarks(g, watchMap->valueright, 7, -side);
}

void Interface_Game::paintWatchMap(mGraphics& g) {
    const bool hasClanTable = vecClanDam->size() > 0;
    // The new duel panel draws this clock itself. On a touch screen the clock also gives way as
    // soon as the clan panel begins to slide in, when `xShow` falls below 75.
    if (GameCanvas::isMenuShow() || GameScreen::isPvPNew || (GameCanvas::isTouch && xShow <= 74 && hasClanTable))
        return;
    const int map = GameCanvas::loadmap->idMap;
    if (watchMap->typeTime == ReadMessenge::TIME_SCORE || map == LoadMap::IDMAP_PVP) {
        if (indexPaintTable == 1) return paintTableScoreLienTiep(g);
        return paintTableScoreNormal(g);
    }
    if (watchMap->typeTime == ReadMessenge::TIME_PHO_BANG_GLADE) {
        const int y = GameScreen::h12plus + (map >= 167 && map <= 175 ? 42 : 94);
        AvMain::paintnenFocusSmall(g, MotherCanvas::w - 56, y + 3, 54, 27);
        return paintTimer(g, watchMap, MotherCanvas::w - 27, y);
    }
    // Without a touch screen, a clan table sends the clock to the left edge. Otherwise its box
    // ends 4 pixels before the right edge: with `wtable2` at 60, it runs from w - 64 to w - 4.
    const bool isMovedAside = !GameCanvas::isTouch && hasClanTable;
    const int x = isMovedAside ? 35 : MotherCanvas::w - wtable2 / 2 - 3, y = isMovedAside ? 80 : 42;
    AvMain::paintRect(g, x - wtable2 / 2 - 1, y, wtable2, 32, AvMain::BOR_WHITE, 4);
    paintTimer(g, watchMap, x, y);
}

void Interface_Game::paintTableScoreLienTiep(mGraphics& g) {
    paintScores(g, "2", AvMain::COLOR_WHITE, AvMain::COLOR_WHITE);
}

void Interface_Game::paintTableScoreNormal(mGraphics& g) { paintScores(g, "", AvMain::COLOR_RED, AvMain::COLOR_GREEN); }

void Interface_Game::paintWatchRevice(mGraphics& g) {
    // In the tower battle this timer hangs below the tower panel and moves with it; elsewhere it
    // has a fixed place at the right edge.
    const bool isTower = LoadMap::specMap == LoadMap::MAP_TOWER;
    const int x = isTower ? xTower : MotherCanvas::w - 29, y = isTower ? yTower + 28 : GameScreen::h12plus + 124;
    AvMain::paintnenFocusSmall(g, x - 27, y + 3, 54, 27);
    paintTimer(g, watchRevice, x, y);
}

void Interface_Game::paintInfoTower(mGraphics& g) {
    loadImageTOWER();
    if (!GameCanvas::lowGraphic) g.drawImage(imgbgTower, xTower, yTower, anchorCentre);
    watchMap->paintCountDownTicket(g, mFont::sans_7_white, xTower, yTower - 30, mFont::CENTER);
    // The sign of `dx` also chooses the colour: red for counts left of the centre, green for those
    // on the right.
    const auto count = [&](int n, int dx, int dy) {
        AvMain::FontBorderSmall(g, to_string(n), xTower + dx, yTower + dy, mFont::CENTER,
                                dx < 0 ? AvMain::COLOR_RED : AvMain::COLOR_GREEN);
    };
    count(killLeft, -37, -29);
    count(truLeft, -23, -28);
    count(killRight, 38, -29);
    count(truRight, 24, -28);
    if (valueHoiSinhTOWER == 1) g.drawImage(imgHoiSinhTower, xTower - 60, yTower - 8, anchorCentre);
    // The nine towers fill three columns from top to bottom. Tower 5 is in column 1, row 2, and so
    // stands at xTower, yTower + 23. Each `sheet` must be a valid index of `fraTower`.
    for (int i = 0; i < int(mValueTower.size()); i++) {
        const auto [sheet, frame] = mValueTower[size_t(i)];
        AvMain::paintFrame(g, fraTower[sheet], frame, xTower - 35 + 35 * (i / 3), yTower - 9 + 16 * (i % 3), 0,
                           anchorCentre);
    }
}

// -- Routines that play the hero -------------------------------------------------------------------------------------

void Interface_Game::paintAutoRepeatQuest(mGraphics& g) {
    if (GameScreen::isOnRepeatQuest) paintStrip(g, T::titleAutoRepeatQuest, T::titleAutoRepeatQuest, 72);
}

void Interface_Game::paintWaitingForMonster(mGraphics& g) {
    if (!GameScreen::isOnRepeatQuest || !AutoRepeatQuest::isWaitingForMons) return;
    // The counter advances with each painting and wraps at 80, so a dot is added every 20
    // paintings, from none up to three. At 45, two dots are shown.
    GameScreen::numDot = int16_t((GameScreen::numDot + 1) % 80);
    // At 96 this strip lies just below the title's, which takes up 72 to 92.
    paintStrip(g, T::waitingForMons + std::string(size_t(GameScreen::numDot / 20), '.'), T::titleAutoRepeatQuest, 96);
}

void Interface_Game::paintAutoSuperBoss(mGraphics& g) {
    if (GameScreen::isOnSuperBoss) paintStrip(g, T::titleAutoSuperBoss, T::titleAutoSuperBoss, 72);
}
