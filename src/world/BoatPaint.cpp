// Draws ships: hull, sail, flag and foam. The figure on board is drawn after paintBuom and before paintLast.
#include "effects/Point.h"
#include "game/GameScreen.h"
#include "items/ItemBoat.h"
#include "items/Potion.h"
#include "map/MapBackGround.h"
#include "map/MapGotoSky.h"
#include "platform/FrameImage.h"
#include "platform/mGraphics.h"
#include "ui/GameCanvas.h"
#include "world/Boat.h"
#include "world/ClanBanner.h"
#include "world/Player.h"

namespace {

// The flags have the part numbers from 100 on. A ship whose `pirate` is -1 has the last of the four flags.
constexpr int firstFlagPart = 100, lastFlag = 3;

// Draws a part of the ship, or nothing if mPartImage has no entry for it: the server may send fewer than four.
void paintPart(mGraphics& g, const Boat& ship, int part) {
    if (part < ship.mPartImage.size())
        ItemBoat::paintPartBoat(g, ship.mPartImage[part], part, ship.x, ship.y, ship.dy, ship.Dir);
}

}  // namespace

void Boat::paint(mGraphics& g) {
    if (!isPaint) return;
    paintFrist(g);
    paintBuom(g);
    paintLastInMap(g);
}

void Boat::paintFrist(mGraphics& g) {
    paintFoam(g, true);
    paintPart(g, *this, 0);
}

void Boat::paintBuom(mGraphics& g) { paintBuom(g, idIconClan); }

void Boat::paintBuom(mGraphics& g, int16_t iconClan) {
    if (mPartImage.empty()) return;
    for (const int part : {1, 2}) paintPart(g, *this, part);
    if (const auto icon = iconClan < 0 ? nullptr : Potion::getIconClanBig(iconClan))
        ClanBanner::paint(g, *icon, x + ahead(16 - GameCanvas::gameTick / 6 % 2), y - dy - 30, framepaint, lastTick);
    ItemBoat::paintPartBoat(g, 0, firstFlagPart + (pirate == -1 ? lastFlag : pirate), x, y, dy, Dir);
}

void Boat::paintLastInMap(mGraphics& g) {
    const auto& back = GameCanvas::mapBack;
    paintLast(g, back && back->isNight ? GameCanvas::NIGHT : GameCanvas::DAY);
}

void Boat::paintLast(mGraphics& g, int8_t day_night) {
    paintPart(g, *this, 3);
    const bool isNight = day_night == GameCanvas::NIGHT, isOnWaterfall = MapGotoSky::isBeginEffBoat;
    const auto& hero = GameScreen::player;
    const bool isThrownOff = isOnWaterfall && hero && hero->typeMoveGotoSky == Player::GOTO_DIE;
    if (!GameCanvas::lowGraphic && (isNight || !isThrownOff))
        g.drawRegion(isNight         ? imgEffSea2
                     : isOnWaterfall ? imgEffSea3
                                     : imgEffSea,
                     0, 12 * (GameCanvas::gameTick / 12 % 2), 78, 12, Dir, float(x), float(y + hlech + 2),
                     anchorCentre);
    if (!isNight) paintFoam(g, false);
}

void Boat::paintFoam(mGraphics& g, bool isBehind) {
    const auto& waves = MapGotoSky::isBeginEffBoat ? fraEffSea4 : fraEffSea;
    for (int i = 0; i < vecEff->size(); i++) {
        const auto& foam = vecEff->elementAt(i);
        const auto& sheet = foam->frame == EFF_VET_NUOC_MANG_THUYEN_STAND ? fraEffSea2 : waves;
        if ((foam->levelPaint == -1) != isBehind || !sheet) continue;
        const int frame = mod(foam->f / foam->fSmall, sheet->nFrame);
        if (foam->frame == EFF_SONG_DAU_THUYEN_MOVE)
            sheet->drawFrame(frame, x + ahead(37), y + dy / 2 + hlech - 3, Dir, anchorCentre, g);
        else
            sheet->drawFrame(frame, foam->x, foam->y, foam->dis, anchorCentre, g);
    }
}

void Boat::paintHang(mGraphics& g) {
    g.drawRegion(imgShip, 0, 0, 59, 39, Dir, float(x), float(y + hlech - dy - 6), anchorFoot);
}
