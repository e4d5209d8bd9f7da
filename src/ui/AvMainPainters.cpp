// What the windows share: the fonts of the text colours, outlined texts, numbers with dots, boxes and buttons.
#include <algorithm>
#include <iterator>

#include "game/GameMidlet.h"
#include "game/ObjectData.h"
#include "platform/FrameImage.h"
#include "platform/MainImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "ui/AvMain.h"
#include "ui/GameCanvas.h"
#include "ui/LoadImageStatic.h"

namespace {

// paintRect with BOR_WHITE, paintDrawRect and paintRectLowGraphic share this colour, so a change
// here shows in all three.
constexpr int rim = 0xFAF3D4;

// Draws the lines just outside a box, `shorter` pixels short at both ends, so that its corners look round.
void drawOutline(mGraphics& g, int x, int y, int w, int h, int shorter) {
    // No colour is set here, so the lines take whatever colour `g` holds at that moment. With x =
    // 10, w = 20 and `shorter` = 1, the upper line covers the columns 11 to 28.
    g.fillRect(x + shorter, y - 1, w - 2 * shorter, 1);
    g.fillRect(x + shorter, y + h, w - 2 * shorter, 1);
    g.fillRect(x - 1, y + shorter, 1, h - 2 * shorter);
    g.fillRect(x + w, y + shorter, 1, h - 2 * shorter);
}

// Draws the corners of a box from four frames of a sheet: top left, bottom left, top right, bottom right.
void drawCorners(mGraphics& g, const Ref<FrameImage>& fra, int first, int x, int y, int w, int h) {
    // The four frames follow one another from `first`. If the sheet is not loaded, paintFrame
    // draws none of them and the box keeps open corners.
    AvMain::paintFrame(g, fra, first, x - 2, y - 2, 0, 0);
    AvMain::paintFrame(g, fra, first + 1, x - 2, y + h - 3, 0, 0);
    AvMain::paintFrame(g, fra, first + 2, x + w - 3, y - 2, 0, 0);
    AvMain::paintFrame(g, fra, first + 3, x + w - 3, y + h - 3, 0, 0);
}

// An index outside the three palettes takes the nearest one: -1 gives 0, and 7 gives 2.
const auto& buttonColors(int index) { return AvMain::colorButton[std::clamp(index, 0, 2)]; }

// Draws the text once at each of the eight neighbouring pixels. The caller has to draw the text
// itself afterwards, or the outline would cover it.
void drawTextOutline(mGraphics& g, const Ref<mFont>& font, const std::string& str, int x, int y, int ar) {
    for (const auto& [dx, dy] : {std::pair{-1, -1}, {-1, 1}, {1, -1}, {1, 1}, {-1, 0}, {1, 0}, {0, -1}, {0, 1}})
        font->drawString(g, str, x + dx, y + dy, ar);
}

}  // namespace

// A null sheet draws nothing, so callers can pass one that has not been loaded yet.
void AvMain::paintFrame(mGraphics& g, const Ref<FrameImage>& fra, int idx, int x, int y, int trans, int anchor) {
    if (fra) fra->drawFrame(idx, x, y, trans, anchor, g);
}

// Picks among the bold fonts. An unknown id gives white instead of failing.
const Ref<mFont>& AvMain::setTextColorName(int id) {
    switch (id) {
        case COLOR_GREEN:
            return mFont::sans_7b_green;
        case COLOR_VIOLET:
            return mFont::sans_7b_violet;
        case COLOR_ORANGE:
            return mFont::sans_7b_orange;
        case COLOR_BLUE:
            return mFont::sans_7b_blue;
        case COLOR_YELLOW:
            return mFont::sans_7b_yellow;
        case COLOR_RED:
            return mFont::sans_7b_red;
        case COLOR_BLACK:
            return mFont::sans_7b_black;
        case COLOR_BROWN:
            return mFont::sans_7b_brown;
        default:
            return mFont::sans_7b_white;
    }
}

// Picks among the plain fonts. Unlike setTextColorName it has no case for COLOR_BROWN, which
// therefore comes out white here.
const Ref<mFont>& AvMain::setTextColor(int id) {
    switch (id) {
        case COLOR_GREEN:
            return mFont::sans_7_green;
        case COLOR_VIOLET:
            return mFont::sans_7_violet;
        case COLOR_ORANGE:
            return mFont::sans_7_orange;
        case COLOR_BLUE:
            return mFont::sans_7_blue;
        case COLOR_YELLOW:
            return mFont::sans_7_yellow;
        case COLOR_RED:
            return mFont::sans_7_red;
        case COLOR_BLACK:
            return mFont::sans_7_black;
        default:
            return mFont::sans_7_white;
    }
}

void AvMain::Font3dWhite(mGraphics& g, const std::string& str, int x, int y, int ar) {
    Font3dColor(g, str, x, y, ar, COLOR_WHITE);
}

void AvMain::Font3dColor(mGraphics& g, const std::string& str, int x, int y, int ar, int8_t color) {
    Font3dColor(g, str, x, y, ar, COLOR_BLACK, color);
}

void AvMain::Font3dColor(mGraphics& g, const std::string& str, int x, int y, int ar, int8_t colorShadow,
                         int8_t colorFont) {
    // The shadow goes first, one pixel to the right and down, so that the letters lie on top of
    // it.
    setTextColorName(colorShadow)->drawString(g, str, x + 1, y + 1, ar);
    setTextColorName(colorFont)->drawString(g, str, x, y, ar);
}

void AvMain::Font3dSmall(mGraphics& g, const std::string& str, int x, int y, int ar, int8_t color) {
    mFont::sans_7_black->drawString(g, str, x + 1, y + 1, ar);
    setTextColor(color)->drawString(g, str, x, y, ar);
}

void AvMain::FontBorderColor(mGraphics& g, const std::string& str, int x, int y, int ar, int color, int colorBorder) {
    drawTextOutline(g, setTextColorName(colorBorder), str, x, y, ar);
    setTextColorName(color)->drawString(g, str, x, y, ar);
}

// Draws four black copies, one pixel left, right, up and down, and then the coloured text over
// them. The diagonal copies that FontBorderColor draws are left out.
void AvMain::FontBorderSmall(mGraphics& g, const std::string& str, int x, int y, int ar, int color) {
    mFont::sans_7_black->drawString(g, str, x - 1, y, ar);
    mFont::sans_7_black->drawString(g, str, x + 1, y, ar);
    mFont::sans_7_black->drawString(g, str, x, y - 1, ar);
    mFont::sans_7_black->drawString(g, str, x, y + 1, ar);
    setTextColor(color)->drawString(g, str, x, y, ar);
}

void AvMain::FontSevenColor(mGraphics& g, const std::string& str, int x, int y, int ar, int colorBorder) {
    // -1 asks for a black shadow, 0 and above for an outline in that colour, and anything below -1
    // for neither.
    if (colorBorder == -1)
        mFont::sans_7b_black->drawString(g, str, x + 1, y + 1, ar);
    else if (colorBorder >= 0)
        drawTextOutline(g, setTextColorName(colorBorder), str, x, y, ar);
    // A colour holds for 7 ticks and the cycle repeats after 49. Tick 20 gives 20 / 7 % 7 = 2, the
    // third entry.
    setTextColorName(mValue7Color[GameCanvas::gameTick / 7 % 7])->drawString(g, str, x, y, ar);
}

void AvMain::PaintName_Image(mGraphics& g, int16_t idIcon, const std::string& str, int x, int y, int ar, int color,
                             int colorBorder) {
    const auto icon = ObjectData::getImageAll(idIcon, ObjectData::hashImageSkill, ObjectData::SKILL);
    // Without an icon the name is drawn at the given x, as if no icon had been asked for.
    if (icon && icon->img) {
        const int iw = mImage::getImageWidth(icon->img->image);
        if (ar == mFont::RIGHT) {
            g.drawImage(icon->img, x, y + 5, anchorLeft);
            x -= 2;
        } else if (ar == mFont::CENTER) {
            // The text moves right by half the icon, so that both together stay centred. With x =
            // 100, a text 40 wide and an icon 16 wide, the icon's centre is at 78 and the text's
            // at 109.
            g.drawImage(icon->img, x - mFont::sans_7b_black->getWidth(str) / 2 - 2, y + 5, anchorCentre);
            x += iw / 2 + 1;
        } else {
            g.drawImage(icon->img, x, y + 5, anchorLeft);
            x += iw + 2;
        }
    }
    FontBorderColor(g, str, x, y, ar, color, colorBorder);
}

std::string AvMain::getDotNumber(int64_t m) {
    std::string s = std::to_string(m);
    // The sign is not a digit, so no dot may come right after it: -123 stays as it is, and
    // -1234567 becomes -1.234.567.
    const int first = m < 0 ? 1 : 0;
    // Goes from the back to the front, because a dot inserted at the back does not move the places
    // still to come.
    for (int i = int(s.size()) - 3; i > first; i -= 3) s.insert(size_t(i), ".");
    return s;
}

// Shortens large amounts to one decimal, which is cut off and not rounded: 2590000 gives 2,5M.
// Negative amounts stay below both limits, so they are written in full with dots.
std::string AvMain::getMoneyShortText(int64_t m) {
    constexpr int64_t million = 1'000'000, billion = 1'000'000'000;
    const auto shorten = [&](int64_t unit, const char* name) {
        return std::to_string(m / unit) + "," + std::to_string(m % unit / (unit / 10)) + name;
    };
    return m >= billion ? shorten(billion, "B") : m > million ? shorten(million, "M") : getDotNumber(m);
}

void AvMain::paintRect(mGraphics& g, int x, int y, int w, int h, int8_t isborder, int index) {
    // The clamped index also chooses the corner frames below, so it has to be in range before
    // either use.
    index = std::clamp(index, 0, int(std::size(colorRect)) - 1);
    const auto [face, edge] = colorRect[index];
    if (isborder == BOR_WHITE || isborder == BOR_YELLOW) {
        g.setColor(isborder == BOR_WHITE ? rim : 0xF4E71B);
        // The three rectangles reach one pixel beyond the face on each side. They are drawn first,
        // so that the face covers their middle and only a rim is left.
        g.fillRect(x + 1, y - 1, w - 1, h + 3);
        g.fillRect(x, y, w + 1, h + 1);
        g.fillRect(x - 1, y + 1, w + 3, h - 1);
        drawCorners(g, fratf1, isborder == BOR_WHITE ? 0 : 4, x, y, w, h);
    }
    g.setColor(face);
    // The face covers w + 1 by h + 1 pixels. Two crossing rectangles leave 4 pixels free at each
    // corner for the corner frames.
    g.fillRect(x + 4, y, w - 7, h + 1);
    g.fillRect(x, y + 4, w + 1, h - 7);
    g.setColor(edge);
    g.fillRect(x + 4, y, w - 7, 1);
    g.fillRect(x, y + 4, 1, h - 7);
    // Each palette has four frames in a row, so index 2 uses the frames 8 to 11.
    drawCorners(g, fratf, 4 * index, x, y, w, h);
    // The lines above run only along the top and the left. A menu box gets the right and bottom
    // ones too, drawn after the corners so that they stay visible.
    if (isborder == BOR_MENU) {
        g.setColor(edge);
        g.fillRect(x + 1, y + h, w - 1, 1);
        g.fillRect(x + w, y + 1, 1, h - 1);
    }
}

// Draws only a frame and leaves the inside untouched. The four single pixels fill the inner
// corners, where the shortened lines do not meet.
void AvMain::paintDrawRect(mGraphics& g, int x, int y, int w, int h) {
    g.setColor(rim);
    drawOutline(g, x, y, w, h, 1);
    g.fillRect(x, y, 1, 1);
    g.fillRect(x + w - 1, y, 1, 1);
    g.fillRect(x, y + h - 1, 1, 1);
    g.fillRect(x + w - 1, y + h - 1, 1, 1);
}

void AvMain::paintSeletedSaveButton(mGraphics& g, int x, int y, int w, int h) {
    // This is the colour that paintRectButton calls `dark` in the last palette, so a change there
    // shows here too.
    g.fill(colorButton[2][1], x, y, w, h);
    drawOutline(g, x, y, w, h, 1);
}

void AvMain::paintRectButton(mGraphics& g, int x, int y, int w, int h, int index) {
    // Only the JAVA device gets the button made of plain rectangles. The others get the one pieced
    // together from images.
    if (GameMidlet::DEVICE != GameMidlet::JAVA) {
        paintImgButton(g, x, y, w, h, index);
        return;
    }
    const auto& [light, dark, upper, lower, edge] = buttonColors(index);
    g.fill(edge, x, y, w, h);
    drawOutline(g, x, y, w, h, 1);
    // The halves meet without a gap for odd heights as well: with h = 21 the upper one covers the
    // rows 1 to 9 and the lower one the rows 10 to 19.
    g.fill(upper, x + 1, y + 1, w - 2, h / 2 - 1);
    g.fill(lower, x + 1, y + h / 2, w - 2, h - h / 2 - 1);
    g.setColor(light);
    g.fillRect(x, y + 1, 1, h - 2);
    g.fillRect(x + 1, y, w - 2, 1);
    g.setColor(dark);
    g.fillRect(x + w - 1, y + 1, 1, h - 2);
    g.fillRect(x + 1, y + h - 1, w - 2, 1);
}

void AvMain::paintImgButton(mGraphics& g, int x, int y, int w, int h, int index) {
    index = std::clamp(index, 0, 2);
    // Rounds the size up to even numbers, so a button 31 wide is drawn 32 wide. All positions
    // below rely on the rounded size.
    w += w % 2;
    h += h % 2;
    const auto& [light, dark, upper, lower, edge] = colorButton[index];
    g.fill(upper, x + 2, y + 2, w - 4, h - 4);
    const auto& corner = piece(imgButton, 0);
    // The sheet holds 20 rows for each palette, four corners of 5 rows each. Index 1 reads from
    // the rows 20, 25, 30 and 35.
    g.drawRegion(corner, 0, 20 * index, 5, 5, 0, x, y, anchorTopLeft);
    g.drawRegion(corner, 0, 20 * index + 5, 5, 5, 0, x + w, y, anchorTopRight);
    g.drawRegion(corner, 0, 20 * index + 10, 5, 5, 0, x, y + h, anchorBottomLeft);
    g.drawRegion(corner, 0, 20 * index + 15, 5, 5, 0, x + w, y + h, anchorBottomRight);
    g.setColor(lower);
    g.fillRect(x + 3, y + h / 2, w - 6, h / 2 - 4);
    // The last row is one pixel shorter at both ends, which rounds off the lower half.
    g.fillRect(x + 4, y + h - 4, w - 8, 1);
    const auto& gloss = piece(imgButton, 1);
    // Here a palette takes 12 rows, 6 for the upper left piece and 6 for the lower right one.
    // Index 2 reads from the rows 24 and 30.
    g.drawRegion(gloss, 0, 12 * index, 15, 6, 0, x + 3, y + 3, anchorTopLeft);
    g.drawRegion(gloss, 0, 12 * index + 6, 15, 6, 0, x + w - 3, y + h - 3, anchorBottomRight);
    g.setColor(edge);
    // The straight lines stop 3 pixels before the ends, where the corner images take over.
    g.fillRect(x + 3, y, w - 6, 1);
    g.fillRect(x + 3, y + h - 1, w - 6, 1);
    g.fillRect(x, y + 3, 1, h - 6);
    g.fillRect(x + w - 1, y + 3, 1, h - 6);
    g.setColor(light);
    g.fillRect(x + 3, y + 1, w - 6, 1);
    g.fillRect(x + 1, y + 3, 1, h - 6);
    g.setColor(dark);
    g.fillRect(x + 3, y + h - 2, w - 6, 1);
    g.fillRect(x + w - 2, y + 3, 1, h - 6);
}

void AvMain::paintRectLowGraphic(mGraphics& g, int x, int y, int w, int h, int indexColor) {
    g.fill(rim, x, y, w, h);
    // The inner box is one pixel smaller on each side, so the first fill stays visible as a rim.
    g.fill(colorLow[std::clamp(indexColor, 0, int(std::size(colorLow)) - 1)], x + 1, y + 1, w - 2, h - 2);
}

void AvMain::paintBgMemListPhatLenh(mGraphics& g, int x, int y, int w, int h) {
    // One corner image serves all four corners, mirrored and turned.
    g.drawRegion(imgKhungMem, 0, 0, 10, 10, mGraphics::TRANS_NONE, x, y, 0);
    g.drawRegion(imgKhungMem, 0, 0, 10, 10, mGraphics::TRANS_MIRROR, x + w - 10, y, 0);
    g.drawRegion(imgKhungMem, 0, 0, 10, 10, mGraphics::TRANS_MIRROR_ROT180, x, y + h - 10, 0);
    g.drawRegion(imgKhungMem, 0, 0, 10, 10, mGraphics::TRANS_MIRROR_ROT90, x + w - 10, y + h - 10, 0);
    g.setColor(colorMenu[4]);
    // Both rectangles subtract 20 from a side, so w and h have to be greater than 20.
    g.fillRect(x + 10, y, w - 20, h);
    g.fillRect(x, y + 10, w, h - 20);
}

void AvMain::paintnenFocus(mGraphics& g, int x, int y, int w, int h) {
    const int wStrip = std::max(w, 76);
    // The right piece is 74 wide. Below 149 the left piece is narrowed so that the two just meet:
    // w = 100 gives 26, and the right piece starts at 26.
    const int wLeft = wStrip < 149 ? wStrip - 74 : 74;
    if (h <= 36) {
        if (w <= 76) {
            g.drawImage(imgNenfocus, x, y, 0);
        } else {
            g.drawRegion(imgNenfocus, 2, 0, 74, 36, 0, x + wStrip - 74, y, 0);
            g.drawRegion(imgNenfocus, 0, 0, wLeft, 36, 0, x, y, 0);
            // Fills the gap between the end pieces in steps of 72. With w = 300 the right piece
            // starts at 226, and the gap takes pieces of 72, 72 and 8.
            for (int at = 74; at < wStrip - 74; at += 72)
                g.drawRegion(imgNenfocus, 2, 0, std::min(72, wStrip - 74 - at), 36, 0, x + at, y, 0);
        }
        return;
    }
    // The reference makes the loaded image stay in imgInfoNew, so it is not loaded again while it
    // is there.
    auto& tall = imgInfoNew;
    if (!tall) tall = LoadImageStatic::LoadNewInterface("/infonew.png");
    if (w > 76) {
        g.drawRegion(tall, 18, 0, 74, 36, 0, x + wStrip - 74, y, 0);
        g.drawRegion(tall, 0, 0, wLeft, 36, 0, x, y, 0);
    } else {
        // Two halves of 38 make up the width of 76. They come from both ends of the image, and the
        // columns 38 to 53 are skipped.
        g.drawRegion(tall, 0, 0, 38, 45, 0, x, y, 0);
        g.drawRegion(tall, 54, 0, 38, 45, 0, x + 38, y, 0);
    }
}

void AvMain::paintnenFocusSmall(mGraphics& g, int x, int y, int w, int h) {
    // Cuts a piece from inside the image, at most 72 by 32. A larger box is covered only in its
    // upper left part.
    g.drawRegion(imgNenfocus, 2, 2, std::min(w, 72), std::min(h, 32), 0, x, y, 0);
}
