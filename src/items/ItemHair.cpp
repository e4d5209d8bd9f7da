/*
 * Makes hair and heads for the shop and paints them from the parts that characters are built of.
 * The category given to create() fixes typePart, which later decides how paint() draws: hair is
 * shrunk to fit its cell, a head is drawn as a normal part.
 */
#include "items/ItemHair.h"

#include <algorithm>

#include "game/ObjectData.h"
#include "items/TabShop.h"
#include "platform/MainImage.h"
#include "platform/mGraphics.h"
#include "platform/mPart.h"
#include "ui/WindowKit.h"
#include "world/MainObject.h"

namespace {

// Paints hair as it looks on a hero, but smaller where it would be larger than its cell.
void paintWig(mGraphics& g, int hair, int x, int y, int wCell) {
    const auto part = MainObject::getOnePart(hair);
    const int indexOfPicture = MainObject::CharInfo[0][MainObject::ONE_PART_HAIR][0];
    // The part may be absent or have too few pictures; then nothing is painted.
    if (!part || indexOfPicture >= part->pi.size()) return;
    const auto wig =
        ObjectData::getImageAll(part->pi[indexOfPicture].id, ObjectData::HashImageCharPart, ObjectData::CHAR_PART);
    if (!wig || !wig->img) return;
    // Leaves 2 pixels free on each side. In a cell of 24, a picture 40 wide and 30 high gets 20 /
    // 40 = 0.5; smaller pictures are never enlarged.
    const float size = std::min(1.F, float(wCell - 4) / float(std::max<int>(wig->w, wig->h)));
    g.drawRegionRot(wig->img, 0, 0, wig->w, wig->h, float(x), float(y), false, 0, anchorCentre, size, size);
}

}  // namespace

void ItemHair::create(int16_t ID, int16_t IDIcon, const std::string& name, int8_t typeObject) {
    MainItem::create(typeObject, ID, IDIcon, name, 0);
    typePart = typeObject == MainObject::CAT_ITEM_HAIR ? MainObject::ONE_PART_HAIR : MainObject::ONE_PART_HEAD;
}

void ItemHair::paint(mGraphics& g, int x, int y, int w) {
    // An icon of -1 falls back to part 0.
    value = idIcon == -1 ? int16_t(0) : idIcon;
    if (typePart == MainObject::ONE_PART_HAIR) return paintWig(g, value, x, y, w);
    MainObject::paintOnePart(g, value, typePart, x, y, 2);
}

MainItem::Commands ItemHair::getActionShop(int8_t typeShop) {
    return commandList({price != 0 || priceRuby != 0 ? TabShop::cmdBuyHair : TabShop::cmdUse});
}
