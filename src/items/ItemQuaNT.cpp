/*
 * Fills in a reward or auctioned item and paints it either as a framed cell with its count or as a
 * row of icon and text, for which strShow must be filled beforehand.
 */
#include "items/ItemQuaNT.h"

#include <algorithm>

#include "platform/MainImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "ui/AvMain.h"

void ItemQuaNT::create(const std::string& name, int8_t cat, int16_t id, int16_t num, int8_t color) {
    MainItem::create();
    typeObject = cat;
    this->name = name;
    colorName = color;
    numPotion = num;
    idIcon = id;
}

void ItemQuaNT::paint(mGraphics& g, int x, int y, int w) {
    g.drawImage(AvMain::imgKhungItem, x, y, anchorCentre);
    MainItem::paint(g, x, y, w);
    paintPotion(g, x, y, w);
}

void ItemQuaNT::paintInfo(mGraphics& g, int x, int y) {
    constexpr int icon = 20;
    // Until the picture has come, only the text is drawn. A larger picture is cut to its top left
    // 20 by 20 pixels.
    if (const auto entry = getImage(); entry && entry->img)
        g.drawRegion(entry->img, 0, 0, std::min(icon, entry->img->w), std::min(icon, entry->img->h),
                     mGraphics::TRANS_NONE, float(x + 4), float(y + 4), 0);
    // A single line sits at y + 8; two lines sit at y + 4 and y + 17.
    const int top = strShow.size() == 1 ? y + 8 : y + 4;
    for (int k = 0; k < strShow.size(); k++)
        AvMain::Font3dColor(g, strShow[k], x + 30, top + 13 * k, mFont::LEFT, colorName);
}
