/*
 * Brings things to the ground, lets the hero take them and draws them. A drop first hops or flies
 * for the number of ticks in timeDrop. After that, update looks for a taker in each tick, and once
 * there is one a second flight begins, which is counted in timefly and ends with isRemove. A
 * request to take a drop goes to the server, but a drop with a list of contents and no player's
 * name opens a dialog at once. Drawing also measures: wOne and hOne stay -1 until a loaded picture
 * is painted for the first time.
 */
#include "world/Item_Drop.h"

#include <algorithm>

#include "character/MainHelp.h"
#include "effects/Point_Focus.h"
#include "events/MsgShowGift.h"
#include "game/Camera.h"
#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "game/ObjectData.h"
#include "map/LoadMap.h"
#include "net/GlobalService.h"
#include "platform/CRes.h"
#include "platform/FrameImage.h"
#include "platform/MainImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "ui/GameCanvas.h"
#include "ui/T.h"
#include "world/BigBossGlade.h"

namespace {

constexpr int8_t hops = 0, flies = 1;  // values of typeDrop: how a drop comes to the ground
constexpr int flightSpeed = 8, rockingSpeed = 4;

// Whether the drop is a token of experience. Such tokens hover above the ground, and show no name.
bool isXpToken(const Item_Drop& drop) {
    return drop.typeObject == MainObject::CAT_POTION && (drop.IdIcon == 10 || drop.IdIcon == 286);
}

// Keeps a drop at least 48 pixels from both edges: with a size of 480, 10 becomes 48 and 470
// becomes 432. The upper limit is applied last, so it wins when the size is below 96.
int awayFromEdge(int at, int size) {
    constexpr int margin = 48;
    return std::min(std::max(at, margin), size - margin);
}

// Starts the flight at whose end the drop is removed. create_Speed leaves the length of the flight
// in timeDrop, so timeStopDrop has to take it over before timeDrop is cleared. With timeDrop at 0,
// update adds no gravity and counts timefly instead: a flight of 12 ticks ends with its 13th step.
void flyTo(Item_Drop& drop, int x, int y) {
    drop.toX = x;
    drop.toY = y;
    drop.create_Speed(x - drop.x, y - drop.y, nullptr);
    drop.timeStopDrop = drop.timeDrop + 1;
    drop.timeDrop = drop.timefly = 0;
    drop.isUpdateDrop = true;
}

// Does nothing until the drop has a taker, and objMainFocus goes before bossGlade. The course is
// set only once, because isUpdateDrop then keeps update from calling this again. The drop
// therefore does not follow a taker who walks on.
void setVx_Vy_Item(Item_Drop& drop) {
    drop.vMax = flightSpeed;
    if (const auto& taker = drop.objMainFocus) return flyTo(drop, taker->x, taker->y - taker->hOne / 2);
    if (!drop.bossGlade) return;
    // A giant of the glade has taken the drop. He does not scroll with the map, so from here on the drop's x counts
    // from the left edge of the screen.
    drop.isGladeMap = true;
    // With x at 500 and the camera at 300 this gives 200. paint adds the camera's current x again,
    // so scrolling does not disturb the flight.
    drop.x -= MainScreen::cameraMain->xCam;
    flyTo(drop, MotherCanvas::w / 2 + (drop.bossGlade->type == 0 ? -40 : 100), 60);
}

// Returns the drop's picture, or an empty handle while the picture is being loaded. The drop takes its own size from
// the picture. A picture that is at least twice as high as wide is a strip of square frames.
Ref<mImage> getMeasuredPicture(Item_Drop& drop, const Ref<MainImage>& entry) {
    const auto picture = entry ? entry->img : nullptr;
    if (!picture || drop.isloadfra) return picture;
    drop.isloadfra = true;
    drop.wOne = mImage::getImageWidth(picture->image);
    drop.hOne = mImage::getImageHeight(picture->image);
    // A picture of 24 by 96 pixels becomes a strip of frames of 24 by 24, and hOne shrinks to 24
    // so that names and countdowns sit just above one frame.
    if (drop.wOne > 0 && drop.hOne >= 2 * drop.wOne) {
        drop.fraImgVip = make<FrameImage>(picture, drop.wOne, drop.wOne);
        drop.hOne = drop.wOne;
    }
    return picture;
}

void paintCountdown(mGraphics& g, const Item_Drop& drop, int above) {
    AvMain::FontBorderColor(g, "( " + std::to_string(drop.timeItemDropEvent) + " )", drop.x,
                            drop.y - drop.dy - drop.hOne - above, mFont::CENTER, AvMain::COLOR_RED,
                            AvMain::COLOR_BLACK);
}

}  // namespace

void Item_Drop::create(int16_t ID, int8_t category, const std::string& name, int x, int y, int16_t IdIcon,
                       int8_t colour) {
    MainObject::create();
    this->ID = ID;
    typeObject = category;
    this->name = name;
    // There may be no map yet: lists of rewards use drops as well.
    const auto& map = GameCanvas::loadmap;
    this->x = map ? awayFromEdge(x, map->maxWMap) : x;
    this->y = map ? awayFromEdge(y, map->maxHMap) : y;
    this->IdIcon = IdIcon;
    colorName = colour;
    wOne = hOne = -1;
    vx = CRes::random_Am(1, 5);
    // A negative vy leads upwards, and update adds 2 to it in each tick. With -6 and 7 ticks the
    // steps are -6, -4, -2, 0, 2, 4 and 6, so the drop lands at the height where it began.
    vy = -CRes::random(3, 10);
    timeDrop = CRes::random(5, 12);
    vMax = 16;
    // isXpToken reads typeObject and IdIcon, so both must be set before this.
    dyShadow = isXpToken(*this) ? 20 : 0;
    vySea = rockingSpeed;
    timeAp = GameCanvas::timeNow;
}

void Item_Drop::create(int16_t ID, int8_t category, const std::string& name, int x, int y, int16_t IdIcon,
                       int8_t colour, int xto, int yto) {
    create(ID, category, name, x, y, IdIcon, colour);
    typeDrop = flies;
    vMax = flightSpeed;
    // Measured from this->x and this->y, because the call above may have moved the start away from
    // an edge. This also replaces the random hop that was set there.
    create_Speed(xto - this->x, yto - this->y, nullptr);
}

Ref<Point_Focus> Item_Drop::create_Speed(int dx, int dy, const Ref<Point_Focus>& point) {
    if (dx == 0) dx = 1;
    if (dy == 0) dy = 1;
    // Speeds are whole pixels. A way of 100 pixels at a vMax of 8 takes 100 / 8 = 12 ticks of 100
    // / 12 = 8 pixels, which ends 4 pixels short. The minimum of one tick prevents a division by
    // zero when the way is shorter than vMax.
    const int ticks = std::max(1, quot(getDistance(dx, dy), vMax));
    if (!point) {
        vx = dx / ticks;
        vy = dy / ticks;
        timeDrop = ticks;
        return {};
    }
    point->create(x, y, toX, toY, point->maxdis);
    point->vx = dx / ticks;
    point->vy = dy / ticks;
    point->fRe = ticks;
    return point;
}

// -- On the ground ---------------------------------------------------------------------------------------------------

void Item_Drop::update() {
    constexpr int gravity = 2, ticksToAskAgain = 40;
    if (isRemove) return;
    if (timeDrop > 0 || isUpdateDrop) {
        x += vx;
        y += vy;
    }
    if (timeDrop > 0) {
        timeDrop--;
        if (typeDrop == hops) vy += gravity;
    }
    if (timeDrop == 0 && !objMainFocus && GameScreen::indexHelp == MainHelp::GET_ITEM) MainHelp::setNextHelp(false);
    if (isUpdateDrop)
        isRemove = ++timefly >= timeStopDrop;
    else if (timeDrop < 1)
        setVx_Vy_Item(*this);
    if (isSend && ++timeGet > ticksToAskAgain) {
        timeGet = 0;
        isSend = false;
    }
    if ((GameCanvas::timeNow - timeAp) / 1000 >= timeRemove) isRemove = true;
    if (LoadMap::specMap == LoadMap::MAP_SEA) updateDySea();
    if (timeItemDropEvent >= 1 && GameCanvas::timeNow - timeBeginItemDropEvent > 1000) {
        // Adding 1000 instead of taking the current time keeps the countdown from drifting. After
        // a long pause it catches up by one second per tick.
        timeBeginItemDropEvent += 1000;
        timeItemDropEvent--;
    }
}

void Item_Drop::updateDySea() {
    constexpr int deepest = -51;
    // The random turn comes first, so that the two limits below can overrule it. dySea counts
    // tenths of a pixel, and paint shows -52 as 5 pixels under water.
    if (CRes::random(40) == 0) vySea = CRes::random(2) == 0 ? rockingSpeed : -rockingSpeed;
    if (dySea >= 1) vySea = -rockingSpeed;
    if (dySea <= deepest) vySea = rockingSpeed;
    dySea += vySea;
}

// A drop that bears a player's name is remembered as the selected one and then requested from the
// server, even if it has a list of contents. Without a name, such a list is shown at once and no
// request is sent.
void Item_Drop::setFireObject(int value) {
    if (isRemove) return;
    if (!namePlayer.empty())
        currentSelectItemDrop = self(this);
    else if (!mItemDrop.empty())
        return setOpenBox();
    GlobalService::gI()->Get_Item_Map(ID, typeObject);
    isSend = true;
}

void Item_Drop::setOpenBox() {
    const auto dialog = make<MsgShowGift>();
    dialog->setinfoShow_Gift(1, name, T::phanthuong, mItemDrop, -1);
    GameCanvas::currentDialog = dialog;
    isRemove = true;
}

// -- Drawing ---------------------------------------------------------------------------------------------------------

Ref<MainImage> Item_Drop::getImg() {
    using D = ObjectData;
    if (IdIcon < 0) return {};
    switch (typeObject) {
        case CAT_ITEM:
            return D::getImageAll(IdIcon, D::hashImageItem, D::ITEM);
        case CAT_POTION:
            return D::getImageAll(IdIcon, D::hashImagePotion, D::POTION);
        case CAT_POTION_QUEST:
            return D::getImageAll(IdIcon, D::hashImageQuestPotion, D::QUEST_POTION);
        case CAT_POTION_MATERIAL:
            return D::getImageAll(IdIcon, D::hashImageMaterialPotion, D::MATERIAL_POTION);
        case CAT_XP:
            return imgMainIconXp;
        case CAT_ITEM_FASHION:
            return D::getImageAll(IdIcon, D::HashImageFashion, D::FASHION);
        case CAT_ITEM_WANTED:
            return D::getImageAll(IdIcon, D::HashImageOtherNew, D::IMAGE_OTHER_NEW);
        default:
            return {};
    }
}

void Item_Drop::paint(mGraphics& g) {
    if (isGladeMap) return paintXY(g, x + MainScreen::cameraMain->xCam, y);
    const auto entry = getImg();
    // A drop without an entry shows nothing at all. One whose picture is still loading can already
    // show its name or countdown.
    if (!entry) return;
    if (const auto picture = getMeasuredPicture(*this, entry)) {
        // The picture hangs by its foot at y. Leaving out its lowest rows moves the rest down, so
        // the drop seems to dip into the water.
        const int sunk = -dySea / 10;
        if (timeDrop < 1 && imgShadowSmall) g.drawImage(imgShadowSmall, x, y + sunk + dyShadow - 4, anchorFoot);
        if (fraImgVip)
            paintXY(g, x, y);
        else
            g.drawRegion(picture, 0, 0, wOne, hOne - sunk, mGraphics::TRANS_NONE, float(x), float(y), anchorFoot);
    }
    if (Interface_Game::typeTouch == Interface_Game::TOUCH) {
        // A drop that flies to the hero who has taken it (objMainFocus) shows no name.
        if (!isXpToken(*this) && !objMainFocus) paintName(g, colorName, 0);
    } else if (timeItemDropEvent > 0) {
        paintCountdown(g, *this, 18);
    }
}

void Item_Drop::paintXY(mGraphics& g, int x, int y) {
    // Must come before fraImgVip is read, since the first call with a loaded picture may create
    // it.
    const auto picture = getMeasuredPicture(*this, getImg());
    if (fraImgVip)
        fraImgVip->drawFrame(mod(GameCanvas::gameTick / 3, fraImgVip->nFrame), x, y, 0, anchorCentre, g);
    else if (picture)
        g.drawImage(picture, x, y, anchorCentre);
}

void Item_Drop::paintName(mGraphics& g, int color, int isFocus) {
    if (GameScreen::getIsOffAdmin(GameScreen::ADMIN_OFF_NAME)) return;
    const int top = y - dy - hOne;
    if (!isFocus) {
        // Without a shadow, names in pale colours would be hard to read on grass and sand.
        setTextColor(COLOR_BLACK)->drawString(g, name, x + 1, top - 17, mFont::CENTER);
        setTextColor(colorName)->drawString(g, name, x, top - 18, mFont::CENTER);
    }
    // The countdown stands 10 pixels above the name and the player's name another 10 above that.
    // With isFocus set, the drop's own name is left out but these two are still drawn.
    if (timeItemDropEvent < 1) return;
    paintCountdown(g, *this, 28);
    FontBorderColor(g, namePlayer, x, top - 38, mFont::CENTER, COLOR_YELLOW, COLOR_BLACK);
}

void Item_Drop::paintInfoFocus(mGraphics& g, int xp, int yp) {
    Font3dColor(g, name, xp + 48, yp, mFont::RIGHT, colorName);
}
