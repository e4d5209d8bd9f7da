/*
 * Runs a side-scrolling crossing in which the ship stays near one screen position while a
 * repeating tile pattern moves past it. In each tick the stage kept in the player's
 * typeMoveGotoSky decides where the ship sways and whether an axe is due, and then axes are
 * created and swung along an arc. Answers to the row of arrows are taken only during GOTO_CAPCHAR.
 * setPos must run first, because it creates vecAxe and the boat, which the ticks and the painting
 * use.
 */
#include "map/MapGotoTemple.h"

#include <algorithm>
#include <array>

#include "effects/Point.h"
#include "game/Camera.h"
#include "game/GameScreen.h"
#include "game/ObjectData.h"
#include "map/KeyChallenge.h"
#include "map/LoadMap.h"
#include "map/LoadMapScreen.h"
#include "map/MapBackGround.h"
#include "platform/CRes.h"
#include "platform/MainImage.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "readers/ReadMessenge.h"
#include "ui/GameCanvas.h"
#include "world/Boat.h"
#include "world/Player.h"

namespace {

constexpr int tileSize = LoadMap::wTile;
// The water tiles are 9, 10 and 11; firstAfterWater is the first number past them.
constexpr int idTile = 14, firstWater = 9, firstAfterWater = 12;
constexpr int mapH = 18;
constexpr int ticksToWait = 15;  // before an axe appears
constexpr int ropeColor = 0x3A2012;

// The scene: rows of three tiles that repeat.
constexpr std::array<int, 3> noTiles{0, 0, 0}, waterA{11, 9, 10}, waterB{9, 10, 11}, waterC{10, 11, 9};
// A 0 paints nothing, so the background shows through the top six rows. Each water row is the one
// above it moved one column to the left, so the pattern runs diagonally.
constexpr std::array<int, 3> scene[mapH] = {noTiles,      noTiles, noTiles, noTiles, noTiles,      noTiles,
                                            {25, 23, 24}, waterA,  waterB,  waterC,  waterA,       waterB,
                                            waterC,       waterA,  waterB,  waterC,  {22, 20, 21}, {19, 19, 19}};

const Ref<Player>& hero() { return GameScreen::player; }

bool hasPicture(const Ref<MainImage>& entry) { return entry && entry->img; }

}  // namespace

void MapGotoTemple::setPos() {
    xHardCode = MotherCanvas::w / 2;
    yHardCode = MotherCanvas::h / 6 * 4;
    range = MotherCanvas::w / 6;
    tickAxe = ticksToWait;
    xCamOffline = 0;
    finalMove = finalAxe = 0;
    right = createAxe = false;
    // Must be set again for each crossing, since the hit of the last axe leaves it at 0.
    vxHardCode = 6;
    KeyChallenge::clear();
    vecAxe = make<mVector<Point>>();
    GameCanvas::loadMapScr->mItemMap = {};
    MainScreen::cameraMain->setCamera(0, 0);

    const auto& me = hero();
    me->x = me->toX = xHardCode;
    me->y = me->toY = yHardCode;
    me->Dir = me->type_left_right = MainObject::DIR_RIGHT;
    me->boatSea = make<Boat>(me->ID, me->x, me->y, 0, int8_t(MainObject::DIR_RIGHT));
    me->boatSea->setPartImage(me->myBoat, me->typePirate);
    me->setSpeed(2, 2);
    me->isMoveNor = true;
    imgTile = imgTileWater = nullptr;
    // The result is not kept here. paintScene asks again until the entry holds a picture.
    ObjectData::getImageOther(idTile, ObjectData::OTHER_TILE);
    LoadMap::setSky(true);
}

void MapGotoTemple::setTypeMoveStrait(int8_t type) { hero()->typeMoveGotoSky = type; }

// -- Ticks -----------------------------------------------------------------------------------------------------------

void MapGotoTemple::update() {
    if (const auto& back = GameCanvas::mapBack) back->update();
    xCamOffline -= vxHardCode;
    updateActionPlayer();
    addAxe();
    updateAxe();
    if (hero()->typeMoveGotoSky == Player::GOTO_CAPCHAR) updateKeyRhythm();
    guarded("the ship on its way to the temple", [] { hero()->updateMapGotoTemple(finalMove != 0); });
    KeyChallenge::update();
}

void MapGotoTemple::updateKeyRhythm() { KeyChallenge::answer(ReadMessenge::CAPCHAR_GOTO_SKY); }

void MapGotoTemple::updateActionPlayer() {
    const auto& me = hero();
    switch (me->typeMoveGotoSky) {
        case Player::GOTO_SKY_BEGIN:
            me->typeMoveGotoSky = Player::GOTO_CAPCHAR;
            return;
        case Player::GOTO_CAPCHAR:
            // A new sway begins only when the ship has arrived within 3 pixels and no axe is
            // pending, and then by chance. Since `right` starts as false and is flipped first, the
            // first sway goes to the right.
            if (std::abs(me->x - me->toX) > 3 || std::abs(me->y - me->toY) > 3 || createAxe || CRes::random(25) != 0)
                return;
            right = !right;
            me->toX = xHardCode + (right ? range : -range);
            createAxe = true;
            return;
        case Player::GOTO_DIE:
            // finalAxe lets this stage act once. The countdown starts afresh, as an ordinary axe
            // may have used up part of it.
            if (finalAxe != 0) return;
            finalAxe = 1;
            tickAxe = ticksToWait;
            createAxe = true;
            me->toX = xHardCode;
            return;
        default:
            return;
    }
}

void MapGotoTemple::addAxe() {
    // tickAxe counts down only while an axe is due. From 15, fifteen calls return and the
    // sixteenth creates the axe.
    if (!createAxe || tickAxe-- >= 1) return;
    tickAxe = ticksToWait;
    createAxe = false;
    const auto axe = make<Point>();
    axe->subType = hero()->typeMoveGotoSky == Player::GOTO_DIE;  // 1 for the last axe, which hits the ship
    // Shifts the whole arc sideways, away from the ship. With a width of 600, range is 100 and the
    // ship sways to 400 or 200. The arc's rightmost point is then at 100 or 500, so the axe
    // misses. The last axe gets no extra shift and reaches 300, the middle, where GOTO_DIE sends
    // the ship.
    axe->x2 = -MotherCanvas::w / 2 + (axe->subType ? 0 : right ? -2 * range : 2 * range);
    vecAxe->addElement(axe);
}

void MapGotoTemple::updateAxe() {
    constexpr int degreesPerTick = 6, lastAngle = 224;
    const int w = MotherCanvas::w, radius = w / 2;
    // Runs backwards so that removing an entry does not make the loop skip another.
    for (int i = vecAxe->size() - 1; i >= 0; i--) {
        const auto& axe = vecAxe->elementAt(i);
        // Once its lower edge is level with the ship, the last axe stops swinging and stays in the
        // list. The sea halts, and finalMove makes sure that the ship's speed is set only once.
        if (axe->subType == 1 && axe->y + axe->y2 + (imgAxe ? imgAxe->h : 0) >= yHardCode) {
            if (finalMove != 0) continue;  // it has hit the ship already
            vxHardCode = 0;
            finalMove = 1;
            hero()->vx = hero()->vy = -4;
            continue;
        }
        axe->dis += degreesPerTick;
        // The arc starts at the top: dis 0 is the angle -90, dis 90 is the rightmost point and dis
        // 180 the lowest. In steps of 6 from 0, an axe is kept at 222 and removed at 228.
        const int angle = CRes::fixangle(axe->dis - 90);
        axe->x = radius * CRes::getcos(angle) / 1000 + w / 2;
        axe->y = radius * CRes::getsin(angle) / 1000 + MotherCanvas::h / 2;
        if (axe->dis > lastAngle) vecAxe->removeElementAt(i);
    }
}

// -- Painting --------------------------------------------------------------------------------------------------------

void MapGotoTemple::paintRhythm(mGraphics& g) { KeyChallenge::paintRow(g, MotherCanvas::h - 20); }

void MapGotoTemple::paint(mGraphics& g) {
    if (!imgAxe) imgAxe = mImage::createImage("/bg/axe.png");
    if (const auto& back = GameCanvas::mapBack) guarded("background", [&] { back->paint(g); });
    guarded("the sea to the temple", [&] { paintScene(g); });
    // Splits the axes by height around the ship: those at its y or lower on the screen are painted
    // after it and so cover it.
    const auto paintAxes = [&](bool areInFront) {
        for (int i = 0; i < vecAxe->size(); i++)
            if (const auto& axe = vecAxe->elementAt(i); (axe->y >= hero()->y) == areInFront) paintAxe(g, axe);
    };
    paintAxes(false);
    guarded("hero", [&] { hero()->paintGotoSky(g); });
    paintAxes(true);
    GameCanvas::resetTrans(g);
    KeyChallenge::paint(g, MotherCanvas::h - 20);
    KeyChallenge::paintPad(g);
}

// Paints the tiles, which pass from the right to the left.
void MapGotoTemple::paintScene(mGraphics& g) {
    const bool isLow = GameCanvas::lowGraphic;
    if (!isLow && !hasPicture(imgTileWater))
        imgTileWater = ObjectData::getImageOther(idTile, ObjectData::OTHER_TILE_WATER);
    // Until the tiles have a picture, a plain colour fills the screen and the request is repeated
    // in each paint.
    if (!hasPicture(imgTile)) {
        imgTile = ObjectData::getImageOther(idTile, ObjectData::OTHER_TILE);
        g.setColor(0xEBAD54);
        g.fillRect(0, 0, MotherCanvas::w, MotherCanvas::h);
        return;
    }
    // Waves show for 7 of every 14 ticks, and plain water tiles for the other 7. Successive
    // periods alternate between two sets of three wave cells: tile 9 uses cell 0 in one and cell 3
    // in the next.
    const bool isWaveShown = !isLow && GameCanvas::gameTick % 14 <= 6,
               isSecondWave = GameCanvas::gameTick / 14 % 2 == 0;
    // A sheet holds ten cells in each column, counted downwards, so cell 24 is in column 2, row 4.
    const auto draw = [&](const Ref<MainImage>& sheet, int cell, int x, int y) {
        if (hasPicture(sheet))
            g.drawRegion(sheet->img, tileSize * (cell / 10), tileSize * (cell % 10), tileSize, tileSize, 0, float(x),
                         float(y), 0);
    };
    // The scene repeats every three columns, and so goes on without end.
    const int shift = xCamOffline % (3 * tileSize), rows = std::min(mapH, MotherCanvas::h / tileSize + 1);
    // shift is zero or negative and can reach almost three tiles, so three extra columns keep the
    // right edge covered.
    for (int i = 0; i <= MotherCanvas::w / tileSize + 3; i++)
        for (int j = 0; j < rows; j++) {
            const int t = scene[j][size_t(i % 3)], x = tileSize * i + shift, y = tileSize * j;
            if (t < 1) continue;
            if (isWaveShown && t >= firstWater && t < firstAfterWater)
                draw(imgTileWater, t - firstWater + (isSecondWave ? firstAfterWater - firstWater : 0), x, y);
            else
                draw(imgTile, t - 1, x, y);
        }
}

// Paints an axe and the rope on which it swings.
void MapGotoTemple::paintAxe(mGraphics& g, const Ref<Point>& p) {
    // The hook is not the centre of the arc, so the rope changes its length as the axe swings.
    const int x = p->x + p->x2, y = p->y + p->y2, xHook = p->x2 + MotherCanvas::w / 4, yHook = -MotherCanvas::h / 2;
    g.setColor(ropeColor);
    // Three lines, each offset by one pixel, make the rope thicker.
    for (int d = -1; d <= 1; d++) g.drawLine(xHook + d, yHook + d, x + d, y + d);
    if (imgAxe)
        g.drawRegionRot(imgAxe, 0, 0, imgAxe->w, imgAxe->h, float(x), float(y), false,
                        float(CRes::angle(x - xHook, y - yHook) - 90), anchorCentre, 1, 1);
}
