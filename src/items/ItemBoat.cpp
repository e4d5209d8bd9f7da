/*
 * Describes the parts of a ship as goods in a shop and draws them on the ship itself. Drawing is
 * static and needs no item, just the number of the picture and the kind of part. All offsets count
 * from one common point on the water, so parts drawn with the same position, dy and direction fit
 * together.
 */
#include "items/ItemBoat.h"

#include "game/ObjectData.h"
#include "items/TabShop.h"
#include "platform/FrameImage.h"
#include "platform/MainImage.h"
#include "platform/mGraphics.h"
#include "ui/GameCanvas.h"
#include "ui/WindowKit.h"
#include "world/Boat.h"

void ItemBoat::create(int16_t ID, int16_t IDIcon, int16_t IdImage, const std::string& name, int8_t type) {
    // Icons and ship parts are looked up in the same table of pictures. Adding 500 keeps them
    // apart: icon 3 is entry 503.
    MainItem::create(MainObject::CAT_ITEM_BOAT, ID, int16_t(IDIcon + 500), name, 0);
    idPart = IdImage;
    typeBoat = type;
}

Ref<MainImage> ItemBoat::getImage() {
    return ObjectData::getImageAll(idIcon, ObjectData::hashImageBoat, ObjectData::BOAT);
}

MainItem::Commands ItemBoat::getActionShop(int8_t typeShop) {
    // A part without a price in either currency is put to use directly.
    return commandList({price != 0 || priceRuby != 0 ? TabShop::cmdBuyItem : TabShop::cmdUse});
}

void ItemBoat::paintPartBoat(mGraphics& g, int16_t idImage, int type, int x, int y, int dy, int Dir) {
    const int water = y + Boat::hlech, frame = GameCanvas::gameTick / 6 % 2;
    // Mirrors the distance with the ship: 11 means x + 11 when it faces right, otherwise x - 11.
    const auto ahead = [&](int distance) { return Dir == MainObject::DIR_RIGHT ? x + distance : x - distance; };
    if (type >= firstPirateFlag) {
        if (const auto& flags = Boat::fraPirateFlag)
            flags->drawFrame(2 * (type - firstPirateFlag) + frame, ahead(4), water - dy - 57, Dir, anchorFoot, g);
        return;
    }
    const auto entry = ObjectData::getImageAll(idImage, ObjectData::hashImageBoat, ObjectData::BOAT);
    // Without a loaded picture the part is skipped for this frame.
    if (!entry || !entry->img) return;
    const auto& img = entry->img;
    const auto draw = [&](int top, int h, int at, int bottom) {
        g.drawRegion(img, 0, top, img->w, h, Dir, float(at), float(bottom), anchorFoot);
    };
    constexpr int deck = 0, mast = 1, sail = 2, hull = 3;
    // When the ship dips into the waves, dy is below 0. The part under water is not drawn.
    if (type == deck || type == hull) draw(0, img->h + dy, x, water);
    // Subtracting a negative dy moves the mast down together with the dipping ship.
    if (type == mast) draw(0, img->h, ahead(11), water - dy - 15);
    if (type == sail) draw(frame * (img->h / 2), img->h / 2, ahead(11), water - dy - 23);
}
