// An item in its cell: the picture, how many there are, and the marks over it.
#include <cstdlib>

#include "game/ObjectData.h"
#include "items/Effect_UpLv_Item.h"
#include "items/MainItem.h"
#include "platform/FrameImage.h"
#include "platform/MainImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "ui/AvMain.h"
#include "ui/GameCanvas.h"
#include "ui/MainTab.h"
#include "world/MainObject.h"

namespace {

using O = MainObject;
using D = ObjectData;

constexpr int none = mGraphics::TRANS_NONE;

void paintLoading(mGraphics& g, int x, int y) {
    const auto& wheel = AvMain::imgLoadImage;
    // The frame follows from the tick alone, so the wheels painted here turn in step. A sheet
    // without frames must not reach the remainder, as dividing by zero is undefined.
    if (wheel && wheel->nFrame > 0)
        AvMain::paintFrame(g, wheel, GameCanvas::gameTick % wheel->nFrame, x, y, none, anchorCentre);
}

// Returns which pair of frames shows a stone on an item at this tick; negative for no stone.
int framesOfStone(int stone) {
    // These three ids run through six pairs, five ticks for each. The flicker in paintEff_LvUp
    // follows the same clock, so the frames shown are 0, 3, 4, 7, 8 and 11.
    if (stone >= 324 && stone <= 326) return GameCanvas::gameTick / 5 % 6;
    // Five ids share a pair: 241 to 245 give 0, 266 to 270 give 5. The special ranges must be
    // tested before the last line, whose division has no upper limit and would turn 241 into 32.
    if (stone >= 241 && stone <= 270) return (stone - 241) / 5;
    if ((stone >= 362 && stone <= 373) || (stone >= 647 && stone <= 682)) return 6;
    return stone < 44 ? -1 : (stone - 44) / 6;
}

// Both sheets use the same pair numbers, so only pair and sheet together pick a picture: 362 and
// 368 both have pair 6, but 368 takes it from the second sheet.
bool usesSecondSheet(int stone) {
    return (stone >= 241 && stone <= 270) || (stone >= 368 && stone <= 373) || (stone >= 647 && stone <= 682);
}

}  // namespace

// An entry whose img is still empty counts as missing too. The result tells the caller whether the
// picture or the wheel was painted.
bool MainItem::paintPicture(mGraphics& g, const Ref<MainImage>& entry, int x, int y) {
    const bool isThere = entry && entry->img;
    if (isThere)
        g.drawImage(entry->img, x, y, anchorCentre);
    else
        paintLoading(g, x, y);
    return isThere;
}

// An idIcon has a meaning only within its category, so typeObject picks the table to search. A
// category without a case gives an empty reference, which paintPicture shows as the loading wheel.
Ref<MainImage> MainItem::getImageAll() {
    switch (typeObject) {
        case O::CAT_ITEM:
            return D::getImageAll(idIcon, D::hashImageItem, D::ITEM);
        case O::CAT_POTION:
            return D::getImageAll(idIcon, D::hashImagePotion, D::POTION);
        case O::CAT_POTION_MATERIAL:
            return D::getImageAll(idIcon, D::hashImageMaterialPotion, D::MATERIAL_POTION);
        case O::CAT_IMAGE_OTHER:
            return D::getImageAll(idIcon, D::hashImageItemOther, D::ITEM_OTHER);
        case O::CAT_ITEM_SKILL:
            return D::getImageAll(idIcon, D::hashImageSkill, D::SKILL);
        case O::CAT_ITEM_FASHION:
            return D::getImageAll(idIcon, D::HashImageFashion, D::FASHION);
        case O::CAT_ITEM_PET:
            return D::getImageAll(idIcon, D::HashImageOtherNew, D::IMAGE_OTHER_NEW);
        default:
            return {};
    }
}

// -- The picture -----------------------------------------------------------------------------------------------------

void MainItem::setFraImageVip(const Ref<MainImage>& img) {
    // Set even if the picture turns out to be a still one, so that the test runs once and not at
    // each paint. An empty fraImgVip then tells paintImgItem to draw the picture whole.
    isloadfra = true;
    const int w = img->img->w, h = img->img->h;
    // A picture at least twice as high as wide is taken as a column of square frames: 20 by 60 is
    // cut into squares of 20, while 20 by 39 stays whole.
    if (w > 0 && h >= 2 * w) fraImgVip = make<FrameImage>(img->img, w, w);
}

void MainItem::paintImgItem(mGraphics& g, const Ref<MainImage>& img, int x, int y) {
    // Must come first, because setFraImageVip reads the picture's size without a check of its own.
    if (!img || !img->img) return paintLoading(g, x, y);
    if (!isloadfra) setFraImageVip(img);
    if (!fraImgVip) return g.drawImage(img->img, x, y, anchorCentre);
    const int last = fraImgVip->nFrame - 1;
    // The last frame stays for 16 ticks and the others for 4, as the difference must exceed 15 or
    // 3. Because lastTick belongs to the item, painting it twice in one tick moves it on only
    // once.
    if (std::abs(GameCanvas::gameTick - lastTick) > (framepaint >= last ? 15 : 3)) {
        framepaint = framepaint >= last ? 0 : framepaint + 1;
        lastTick = GameCanvas::gameTick;
    }
    AvMain::paintFrame(g, fraImgVip, framepaint > last ? 0 : framepaint, x, y, none, anchorCentre);
}

void MainItem::paint(mGraphics& g, int x, int y, int w) { paint(g, x, y, w, 0); }

void MainItem::paint(mGraphics& g, int x, int y, int w, int lech) {
    paintImgItem(g, getImage(), x, y);
    paintEff_LvUp(g, x, y, w, lech);
}

void MainItem::paintEffSub(mGraphics& g, int x, int y, int w, int lech) {
    paintImgItem(g, getImage(), x, y);
    if (eff_UpLv_Sub) eff_UpLv_Sub->paintUpgradeEffect(x, y, LvUpgrade, w - 4, g, lech, true);
}

// Finds the picture by typeObject and draws it whole, without the animation of paintImgItem. An
// item of CAT_ITEM shows its level and ignores numpaint; the others show an amount only if
// typePaintNum is set.
void MainItem::paintAllItem(mGraphics& g, int x, int y, int w, int lech, int8_t color, int16_t numpaint,
                            bool typePaintNum) {
    paintPicture(g, getImageAll(), x, y);
    const int half = MainTab::wItem / 2;
    if (typeObject == O::CAT_ITEM)
        // The level has an outline, because the cell behind it may have the colour of the text.
        AvMain::FontBorderSmall(g, "Lv." + std::to_string(LvUpgrade), x + half - 2, y + half - 11, mFont::RIGHT, color);
    else if (typePaintNum)
        paintNumPotion(g, x, y, w, numpaint);
    paintEff_LvUp(g, x, y, w, lech);
}

// -- Marks and numbers -----------------------------------------------------------------------------------------------

void MainItem::paintHotkey(mGraphics& g, int x, int y, int w, int yLech) {
    paintAllItem(g, x, y, w, 0, AvMain::COLOR_YELLOW, numPotion, true);
}

void MainItem::paintColor(mGraphics& g, int x, int y, int w) {
    constexpr int cell = 32;
    // The sheet is a column of cells 32 pixels high, and the square cut out must end within it:
    // colorName 3 with w 24 needs a height of at least 120. Otherwise no colour is painted.
    if (imgColorItem && imgColorItem->h >= w + colorName * cell)
        g.drawRegion(imgColorItem, 0, colorName * cell, w, w, none, float(x), float(y), anchorCentre);
}

void MainItem::paintEff_LvUp(mGraphics& g, int x, int y, int w, int lech) {
    const int half = w / 2;
    if (indexUniform >= 0 && indexUniform < 3)
        AvMain::paintFrame(g, AvMain::fraUniform, indexUniform, x - half + 2, y + half - 9, none, 0);
    if (typelock == 1) g.drawImage(AvMain::imgLock, x + half - 9, y - half + 2, 0);
    if (LvUpgrade > 0 && eff_UpLv) {
        // A heart passes on only the last digit of its level, or 10 above level 100: 37 gives 7,
        // 101 gives 10.
        const int heartGrade = LvUpgrade > 100 ? 10 : LvUpgrade % 10;
        eff_UpLv->paintUpgradeEffect(x, y, typeSpec == SPEC_HEART ? heartGrade : LvUpgrade, w - 4, g, lech, true);
    }
    for (int i = 0; i < mDaKham.size(); i++) {
        // Even places fill the upper edge from the left, odd ones the lower edge from the right, 9
        // pixels apart: places 0 and 1 lie 5 pixels in, 2 and 3 lie 14. A skipped entry leaves its
        // place empty.
        const int stone = mDaKham[i], pair = framesOfStone(stone), along = 5 + i / 2 * 9;
        if (pair < 0 || !AvMain::fraEffItem || pair >= AvMain::fraEffItem->nFrame) continue;
        const auto& sheet = usesSecondSheet(stone) ? AvMain::fraEffItem2 : AvMain::fraEffItem;
        const bool isAbove = i % 2 == 0;
        // The two frames of a pair alternate every five ticks: stone 57 has pair 2 and flickers
        // between frames 4 and 5.
        AvMain::paintFrame(g, sheet, pair * 2 + GameCanvas::gameTick / 5 % 2,
                           isAbove ? x - half + along : x + half - along, isAbove ? y - half + 5 : y + half - 5, none,
                           anchorCentre);
    }
}

// A single piece gets no number, unless a needed amount is set.
void MainItem::paintNumPotion(mGraphics& g, int x, int y, int w, int16_t num) {
    if (numPotionNeed >= 1 || num >= 2) paintNumPotionQuay(g, x, y, w, num);
}

void MainItem::paintNumPotionQuay(mGraphics& g, int x, int y, int w, int16_t num) {
    const int half = MainTab::wItem / 2, middle = x - 11 + half;
    g.drawImage(AvMain::imgBgnum, middle, y + half - 6, anchorCentre);
    // With a needed amount the text compares it with numPotion and ignores num: 3 of 5 reads "3/5"
    // in red, and from 5 on it is yellow.
    const bool isTooFew = numPotionNeed >= 1 && numPotion < numPotionNeed;
    const auto text =
        numPotionNeed >= 1 ? std::to_string(numPotion) + "/" + std::to_string(numPotionNeed) : std::to_string(num);
    (isTooFew ? mFont::sans_7_red : mFont::sans_7_yellow)->drawString(g, text, middle, y + half - 11, mFont::CENTER);
}
