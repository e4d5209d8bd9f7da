/*
 * Lays out, scrolls and draws a tab made of sections below each other. setPos makes the camera
 * CamDetailChat. A derived tab then gives it a range through setContentHeight. The arrow keys
 * change idSelect, and moveFocus sends the camera to the selected section.
 */
#include "social/SectionTab.h"

#include <algorithm>

#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "social/SocialKit.h"
#include "ui/GameCanvas.h"
#include "ui/ListNew.h"

const Ref<mFont>& SectionTab::fontpaint() { return mFont::sans_7_white; }

const Ref<mFont>& SectionTab::fontInfo() { return mFont::sans_7b_white; }

void SectionTab::setPos(int x, int y, int w, int h, int margin, int hchat) {
    ChatDetail::setPos(x, y, w, h, margin, hchat);
    wItem = GameCanvas::hText + 4;
    idSelect = 0;
    // This replaces the camera, so a derived tab has to call setContentHeight after each setPos.
    CamDetailChat = make<ListNew>(x, y, w, h, wItem, 0, 0, true);
}

void SectionTab::setContentHeight(int h) {
    // With h = 300 and hCon = 200 the limit is 105. Content that fits gives 0, not a negative
    // limit.
    CamDetailChat->cmxLim = std::max(0, h - hCon + 5);
    CamDetailChat->setToX(CamDetailChat->cmtoX);
}

void SectionTab::update() { CamDetailChat->moveCamera(); }

void SectionTab::updatePointer() { CamDetailChat->update_Pos_UP_DOWN(); }

void SectionTab::updatekey() {
    if (const int step = social::stepByArrows(GameCanvas::keyUp, GameCanvas::keyDown)) moveFocus(step);
    AvMain::updatekey();
}

void SectionTab::moveFocus(int step) {
    idSelect = resetSelect(idSelect + step, lastSection, false);
    // Leaves a quarter of the view above the section: with wItem 16 and hCon 120, section 1 gives
    // 16 * 4 - 30 = 34.
    CamDetailChat->setToX(idSelect == lastSection ? CamDetailChat->cmxLim
                                                  : wItem * hCam.at(size_t(idSelect)) - hCon / 4);
}

int SectionTab::paintSection(mGraphics& g, int section, int y, int rows, int8_t typeBg, const std::string& caption) {
    constexpr int wHalf = 51, hBanner = 20;
    const int middle = xBe + wCon / 2;
    // The image holds three banners of 20 pixels below each other; a background that is neither
    // orange nor dark blue gets the third.
    const int banner = typeBg == BG_ORANGE ? 0 : typeBg == BG_BLUE_DARK ? hBanner : 2 * hBanner;
    paintBorder(g, typeBg, TAIL_NONE, 0, rows * wItem - 1, y, section == idSelect);
    g.drawRegion(imgBannerClan, 0, banner, wHalf, hBanner, mGraphics::TRANS_NONE, middle - wHalf, y + 1, 0);
    g.drawRegion(imgBannerClan, 0, banner, wHalf, hBanner, mGraphics::TRANS_MIRROR, middle, y + 1, 0);
    mFont::sans_7b_black->drawString(g, caption, middle, y + 3, mFont::CENTER);
    return y + wItem + 2;
}
