// Bars with their values, and numbers and times as short texts.
#include <algorithm>

#include "game/Interface_Game.h"
#include "items/MainItem.h"
#include "items/Potion.h"
#include "platform/FrameImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "ui/GameCanvas.h"

namespace {

using HUD = Interface_Game;

// Paints horizontal bars whose filled part is a share of the full width, writes the numbers on
// top, and shortens numbers and times to text. PaintHPMP chooses plain colours or a cut from the
// duel pictures by the bar's type, then lays background, trail, fill and light over each other in
// that order and leaves the text to paintValue. The light's place is kept between calls in vEffHP
// and vEffMP. The other two bars paint themselves without these helpers.
constexpr int none = mGraphics::TRANS_NONE;
constexpr int64_t thousand = 1000, million = 1000 * thousand, billion = 1000 * million;

struct Colours {
    int back, fill;
};

// The heart level picks a row of ten: level 37 gives row 3, and levels from 90 on share row 9. In
// a low bar the fill changes colour for two ticks out of five, so it blinks.
Colours coloursOf(int type, int heartLevel, bool isLow) {
    switch (type) {
        case Potion::POTION_MP:
        case -Potion::POTION_MP:
            return {0x495756, 0x228ED4};
        case 3:
            return {0x0E3207, 0x39C91D};
        case Potion::POTION_EFF_HP:
            return {0xD00020, 0x208B08};
        case Potion::POTION_EFF_HP_2:
            return {0x208B08, 0x2D12D1};
        case Potion::POTION_EFF_HP_MAX:
            return {0x2D12D1, 0x17C5D5};
        case Potion::POTION_ATT_CLAN:
            return {0x2CB0EE, 0x5ED7FF};
        case Potion::POTION_HP_FOCUS:
        case Potion::POTION_HP_FOCUS_LOW:
        case Potion::POTION_HP_FOCUS_MAX_LEVEL: {
            const auto& row = HUD::colorHPHeart[std::clamp(heartLevel / 10, 0, 9)];
            return {row[1], isLow && GameCanvas::gameTick % 5 <= 1 ? row[2] : row[0]};
        }
        default:
            return {0x532E20, 0xD00020};
    }
}

// The bars of a duel are cut from pictures, not painted in plain colours.
struct DuelBar {
    int picture,  // its index in mImgPvPNew
        fill,     // the frame for the hit points or mana that the fighter has
        trail;    // the frame for the hit points that he has just lost; -1: none
};

// Leaves `bar` as it was for other types. The result is a range test, so these three types must
// stay next to each other; another constant between them would count as a picture bar.
bool findDuelBar(int type, DuelBar& bar) {
    if (type == Potion::POTION_HP_MAXLV_PVP_NEW) bar = {1, 1, 2};
    if (type == Potion::POTION_MP_PVP_NEW) bar = {2, 0, -1};
    if (type == Potion::POTION_HP_PVP_NEW) bar = {1, 0, 2};
    return type >= Potion::POTION_HP_MAXLV_PVP_NEW && type <= Potion::POTION_HP_PVP_NEW;
}

// Paints a light that wanders over the fill. All bars of one colour share the light's place `offset`, and each bar
// moves the light on.
void paintShimmer(mGraphics& g, const int (&colours)[4], int& offset, int x, int y, int fill, int h, int w) {
    // The light is 7 pixels wide: three columns of 2 pixels and a last one of 1. It is painted
    // only where all of it fits on the fill.
    constexpr int columns = 4, pixelsPerStep = 2, width = 2 * columns - 1;
    for (int i = 0; i < columns && fill >= offset + width; i++) {
        g.setColor(colours[i]);
        g.fillRect(x + offset + 2 * i, y, i == columns - 1 ? 1 : 2, h);
    }
    offset += pixelsPerStep;
    // Compares with the full width, not the fill, so the light also travels unseen over the empty
    // part. In a bar of 60 pixels the last place is 52, as 54 + 8 exceeds 60.
    if (offset + 2 * columns > w) offset = 0;
}

// Cuts the rest off instead of rounding: 1,250,000 with a unit of a million leaves 250,000, which
// divided by 100,000 gives 2, hence "1,2M". The unit must be a multiple of ten.
std::string withOneDecimal(int64_t value, int64_t unit, const char* suffix) {
    return std::to_string(value / unit) + "," + std::to_string(value % unit / (unit / 10)) + suffix;
}

std::string shortMax(int max) {
    if (max >= billion) return withOneDecimal(max, billion, "B");
    if (max > million) return withOneDecimal(max, million, "M");
    if (max >= 100 * thousand) return std::to_string(max / thousand) + "k";
    return std::to_string(max);
}

// Has no millions, unlike shortMax: 2,500,000 becomes "2500k", while 99,999 stays in full.
std::string shortValue(int cur) {
    return cur >= 100 * thousand ? std::to_string(cur / thousand) + "k" : std::to_string(cur);
}

// `x` is the middle of the text, not its left edge. An `isNum` without a case paints no text.
void paintValue(mGraphics& g, int type, int cur, int max, int x, int y, int isNum) {
    const auto both = [&] { return shortValue(cur) + "/" + shortMax(max); };
    switch (isNum) {
        case HUD::VALUE_OF_MAX:
            return mFont::sans_7_white->drawString(g, both(), x, y, mFont::CENTER);
        case HUD::PERCENT:
            return mFont::sans_7_white->drawString(g, MainItem::strGetPercent(cur, 1), x, y, mFont::CENTER);
        case HUD::SHADOWED_LEFT: {
            const auto text = both();
            if (type == Potion::POTION_HP_FOCUS_LOW) {
                // The box is 4 pixels wider than the text and has the same middle, x - 10, so 2
                // pixels stay free on either side.
                const int w = mFont::sans_7_black->getWidth(text) + 4;
                g.setColor(0x000000);
                g.fillRect(x - w / 2 - 10, y, w, 11);
            }
            return AvMain::Font3dSmall(g, text, x - 10, y, mFont::CENTER, 0);
        }
        case HUD::SHADOWED:
            return AvMain::Font3dSmall(g, both(), x, y, mFont::CENTER, 0);
        case HUD::VALUE:
            return mFont::sans_7_white->drawString(g, shortValue(cur), x, y, mFont::CENTER);
        default:
            return;
    }
}

std::string twoDigits(int n) { return (n < 10 ? "0" : "") + std::to_string(n); }

}  // namespace

void Interface_Game::PaintHPMP(mGraphics& g, int8_t type, int cur, int max, int x, int y, int plusHFont, int hrect,
                               int wRect, int isNum, bool isflip, int hpEff, bool isUpdateEff, int LvHeart) {
    // With PERCENT, `cur` counts in tenths of a unit of `max`: 455 of 100 fills the bar as 45. The
    // text still gets the undivided `cur`.
    const int value = isNum == PERCENT ? cur / 10 : cur;
    const auto [back, fill] = coloursOf(type, LvHeart, cur < max / 10);
    DuelBar duelBar{};
    const bool isPicture = findDuelBar(type, duelBar);
    if (type == Potion::POTION_ATT_CLAN) {
        // One pixel larger on each side than the background painted next, which leaves it visible
        // as a border.
        g.setColor(0x0055DA);
        g.fillRect(x - 1, y - 1, wRect + 2, hrect + 2);
    }
    if (!isPicture) {
        g.setColor(back);
        g.fillRect(x, y, wRect, hrect);
    }
    if (value > 0 && max > 0) {
        // The product is taken in 64 bits, as hit points times pixels can exceed an int. Anything
        // above zero gets at least one pixel: 3 of 1000 in 60 pixels would be 0 and becomes 1. A
        // part above `max` stops at the full width, so `wRect` must be at least 1.
        const auto widthOf = [&](int part) { return int(std::clamp<int64_t>(int64_t(part) * wRect / max, 1, wRect)); };
        const auto paintPart = [&](int w, int frame, int colour, bool isRight) {
            // A flipped bar keeps its right end in place and empties from the left.
            const int left = isRight ? x + wRect - w : x;
            if (isPicture) {
                // The frames lie below each other in the picture, so `hrect` must be the height of
                // one frame. Frame -1 paints nothing.
                if (frame >= 0)
                    g.drawRegion(AvMain::piece(mImgPvPNew, duelBar.picture), 0, frame * hrect, w, hrect,
                                 isRight ? mGraphics::TRANS_MIRROR : none, float(left), float(y), 0);
                return;
            }
            g.setColor(colour);
            g.fillRect(left, y, w, hrect);
        };
        // Goes before the fill, which then covers the shared part. `hpEff` is thus the whole
        // length of the trail, not just the loss: with 80 against a value of 60, the piece from 60
        // to 80 stays visible.
        if (hpEff > 0) paintPart(widthOf(hpEff), duelBar.trail, 0x000000, isflip);
        const int w = widthOf(value);
        // A negative type keeps the fill at the left even if the bar is flipped.
        paintPart(w, duelBar.fill, fill, isflip && type >= 0);
        if (type == Potion::POTION_HP_FOCUS_MAX_LEVEL) {
            g.setColor(0xF5FB54);
            g.fillRect(isflip ? x + wRect - w : x, y, w, 1);
        }
        if (isUpdateEff && !isPicture && value > 8) {
            if (type == Potion::POTION_HP)
                paintShimmer(g, mcolorEffHp, vEffHP, x, y, w, hrect, wRect);
            else
                paintShimmer(g, mcolorEffMp, vEffMP, x, y, w, hrect, wRect);
        }
    }
    paintValue(g, type, cur, max, x + wRect / 2, y + plusHFont + (hrect - 9) / 2 - 1, isNum);
}

void Interface_Game::paintHP_Thong_Thao(mGraphics& g, int x, int y, int maxpaint, int hpEff, int max, bool isFocus) {
    constexpr int side = 10, h = 12;
    auto& sheet = AvMain::fraNenThongThao;
    // Loaded at the first call and kept for all later ones.
    if (!sheet) sheet = make<FrameImage>(mImage::createImage("/interface/thong_thao_2.png"), side, h);
    g.setColor(isFocus ? 0xFFFAD9 : 0xB09479);
    g.fillRect(x - 1, y, maxpaint + 2, h);
    const auto paintCells = [&](int frame, int w) {
        // The last cell is cut to fit: a width of 25 takes cells of 10, 10 and 5 pixels.
        for (int done = 0; done < w; done += side)
            g.drawRegion(sheet->imgFrame, 0, frame * h, std::min(side, w - done), h, none, float(x + done), float(y),
                         0);
    };
    // The sheet holds pairs of an empty and a filled frame: 0 and 1 without the focus, 2 and 3
    // with it.
    const int base = isFocus ? 2 : 0;
    paintCells(base, maxpaint);
    // Here the lower limit is 0, so an empty bar shows no filled pixel. The text below shows the
    // number without limits.
    if (max > 0) paintCells(base + 1, int(std::clamp<int64_t>(int64_t(hpEff) * maxpaint / max, 0, maxpaint)));
    mFont::sans_7_white->drawString(g, std::to_string(hpEff) + "/" + std::to_string(max), x + maxpaint / 2, y,
                                    mFont::CENTER);
}

void Interface_Game::PaintLoadData(mGraphics& g, int curupdate, int maxupdate, int xp, int yp, int wUpdate, int hUpdate,
                                   int hNum) {
    const int x = xp - 3, y = yp + 15, right = x + wUpdate - 1, bottom = y + hUpdate - 1;
    g.setColor(0x4C5355);
    // Two crossed rectangles, one wider and one higher, make an outline with its corners left out.
    g.fillRect(x - 2, y + 1, wUpdate + 4, hUpdate - 2);
    g.fillRect(x + 1, y - 2, wUpdate - 2, hUpdate + 4);
    constexpr int edge = 0x292D2E;
    g.setColor(edge);
    g.fillRect(x - 1, y, wUpdate + 2, hUpdate);
    g.fillRect(x, y - 1, wUpdate, 1);
    g.fillRect(x, y + hUpdate, wUpdate, 1);
    g.setColor(0x2E3233);
    g.fillRect(x, y, wUpdate, hUpdate);
    if (maxupdate > 0 && curupdate > 0) {
        g.setColor(0x9DC540);
        g.fillRect(x, y, int(std::clamp<int64_t>(int64_t(wUpdate) * curupdate / maxupdate, 1, wUpdate)), hUpdate);
    }
    // The corner pixels come after the fill, which would otherwise paint over them and make the
    // bar square.
    g.setColor(edge);
    for (const int px : {x, right})
        for (const int py : {y, bottom}) g.fillRect(px, py, 1, 1);
    mFont::sans_7b_white->drawString(g, std::to_string(curupdate) + "/" + std::to_string(maxupdate), x + wUpdate / 2,
                                     yp + hNum, mFont::CENTER);
}

std::string Interface_Game::ConvertNumToStr(int num) {
    if (num >= billion) return withOneDecimal(num, billion, "B");
    if (num >= million)
        return std::to_string(num / million) + "," + twoDigits(int(num % million / (10 * thousand))) + "M";
    if (num >= thousand) return std::to_string(num / thousand) + "k";
    return std::to_string(num);
}

// Takes seconds: 3725 gives "01:02:05". Negative times show as zero, and hours go on past 24
// instead of turning into days.
std::string Interface_Game::ConvertTimeToStr(int time) {
    time = std::max(time, 0);
    return twoDigits(time / 3600) + ":" + twoDigits(time / 60 % 60) + ":" + twoDigits(time % 60);
}
