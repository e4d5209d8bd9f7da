// The places and pictures of everything that is shown over the world.
#include <algorithm>

#include "game/GameScreen.h"
#include "game/Hotkey.h"
#include "game/Interface_Game.h"
#include "platform/CRes.h"
#include "platform/FrameImage.h"
#include "platform/mImage.h"
#include "ui/GameCanvas.h"
#include "ui/QuickMenu.h"

namespace {

using C = GameCanvas;

// Loads the pictures name0.png, name1.png, ... of a set, unless they are there already.
void load(Interface_Game::Pictures& set, int n, const std::string& name) {
    if (set.size() != n) set = Interface_Game::Pictures(n);
    for (int i = 0; i < n; i++)
        if (!set[i]) set[i] = mImage::createImage(name + std::to_string(i) + ".png");
}

std::array<int, 2> onCircle(int x, int y, int radius, int angle) {
    const int a = CRes::fixangle(angle);
    return {x + CRes::getcos(a) * radius / 1000, y + CRes::getsin(a) * radius / 1000};
}

}  // namespace

void Interface_Game::load_Image_Pointer() {
    const int w = MotherCanvas::w, h = MotherCanvas::h, hw = MotherCanvas::hw;
    if (!C::isTouch) typeTouch = KEYPAD;
    maxTimeChange = 5;  // how many ticks the rows of hot keys need to change places
    xNumMess = C::isTouch ? 38 : 35;
    yNumMess = 50;
    hInfoServer = 20;
    xFocus = w - 56;
    xAutoFire = w - 29;
    yAutoFire = h - 170;
    wInfoServer = std::max(100, std::min(w >= 331 ? 140 : 120, w - 2 * xNumMess - 40));
    xChat = 5;
    yChat = 50;
    yInfoServer = 3;
    xInfoServer = hw - wInfoServer / 2;
    // On a narrow screen the notices have no room between the two panels at the top, and stand below them.
    isSmallInfoServer = w < 320 && xInfoServer <= 91;
    if (isSmallInfoServer) {
        yInfoServer = 48;
        xInfoServer = w - wInfoServer - 3;
    }
    valueSmallScreen = C::isSmallScreen ? 10 : 0;
    yNumMess -= valueSmallScreen;
    yInfoServer -= valueSmallScreen;
    yQuickChat = h - 50;
    wSkill = C::isTouch ? 32 : 28;
    if (C::isTouch) {
        xPointMove = 55;
        yPointMove = h - 55;
        const int x = xPointMove, y = yPointMove, d = wArrowMove;
        mPosMove = {{{x - d, y}, {x + d, y}, {x, y - d}, {x, y + d}}};
        load(imgMove, 2, "/point/move_");
        load(imgFire, 3, "/point/fire_");
        mPosOther = {{{3, 3}, {4, 46}, {w - 30, h - 30}, {w - 30, h - 145}, {-2, h / 2 - 20}, {66, 45}}};
        setPosTouch();
        setPosMenu_TaiTho();
        load(imgOther, 6, "/point/other_");
        mSizeImgOther[HERO_PANEL] = {92, 45};  // paintInfoPlayer draws it
        // The pictures of the other buttons have two frames, one below the other.
        for (int i = CHAT; i <= CLAN; i++) {
            const auto& img = imgOther[i];
            mSizeImgOther[size_t(i)] = {img ? img->w : 0, img ? img->h / 2 : 0};
        }
        QuickMenu::loadImages();
    } else {
        mPosOther = mSizeImgOther = {};
    }
    loadPosTower();
    setPosSkill();
    setYTouch();
}

// Places the buttons and the quick chat at the right edge, clear of the hot keys. The hot keys form an arc if there
// is an arrow pad on the screen, otherwise a row.
void Interface_Game::setPosTouch() {
    const int h = MotherCanvas::h;
    const bool isPad = typeTouch == KEYPAD;
    mPosOther[OTHER_HOT_KEYS][1] = h - (isPad ? 30 : 37);
    mPosOther[NEXT_FOCUS][1] = h - (isPad ? 145 : 67);
    yAutoFire = h - (isPad ? 170 : 92);
    yQuickChat = h - (isPad ? 168 : 100);
}

// Keeps the buttons at the left edge clear of a notch in the screen.
void Interface_Game::setPosMenu_TaiTho() {
    const bool hasNotch = C::isTaiTho;
    mPosOther[HERO_PANEL][0] = hasNotch ? 8 : 3;
    mPosOther[QUICK_MENU][0] = hasNotch ? 30 : -2;
    mPosOther[CLAN][0] = hasNotch ? 71 : 66;
    xNumMess = hasNotch ? 43 : 38;
}

void Interface_Game::loadPosTower() {
    const bool isNarrow = MotherCanvas::w < 280;
    xTower = isNarrow ? MotherCanvas::w - 52 : MotherCanvas::hw;
    yTower = GameScreen::h12plus + (isNarrow ? 72 : 34);
}

void Interface_Game::setPosSkill() {
    const int w = MotherCanvas::w, h = MotherCanvas::h;
    constexpr size_t hotKeys = 6;
    xBeginCombo = w / 2;
    yBeginCombo = yInfoServer + 40;
    mPosKillBuff = {};
    mPosEffCurrent = {};
    if (C::isTouch && typeTouch == KEYPAD) {
        // The main attack's key is the centre of two arcs. The other hot keys lie on the inner arc, the buttons that
        // cast buffs on the outer one.
        xBeginKill = w - 35;
        yBeginKill = h - 50;
        int angle = gocBegin, angleOfBuff = gocBegin - 30;
        for (size_t i = 0; i < hotKeys; i++) {
            mPosKillCur[i] = {xBeginKill, yBeginKill};
            if (i != Hotkey::mainAttack) {
                mPosKillCur[i] = onCircle(xBeginKill, yBeginKill, lSkill, angle);
                angle -= 35;
            }
            // The other row of hot keys waits beyond the right edge.
            mPosKillSub[i] = {2 * w - mPosKillCur[i][0], mPosKillCur[i][1]};
            mPosKillBuff[i] = onCircle(xBeginKill, yBeginKill, lSkill + 40, angleOfBuff);
            angleOfBuff -= 20;
            mPosEffCurrent[i] = {wSkill / 2, 80 + int(i) * wSkill};
            mPosEffCurrent[i + hotKeys] = {wSkill, 80 + int(i) * wSkill};
        }
        return;
    }
    // Without an arrow pad the hot keys lie side by side at the lower edge.
    xBeginKill = C::isTouch ? w - 6 * wSkill - wSkill / 2 : MotherCanvas::hw - 70;
    yBeginKill = C::isTouch ? h - 24 : h - C::hCommand - 5;
    for (size_t i = 0; i < hotKeys; i++) {
        const int x = xBeginKill + int(i) * wSkill, y = yBeginKill;
        mPosKillCur[i] = {x, y};
        mPosKillSub[i] = {x, 2 * h - y};  // below the lower edge
        mPosEffCurrent[i] = {x, y - wSkill};
        mPosEffCurrent[i + hotKeys] = {x, y - 2 * wSkill + 4};
        if (!C::isTouch) continue;
        const int column = int(i) % 3, row = int(i) / 3;
        mPosKillBuff[i] = {wSkill / 2 + column * wSkill + (C::isTaiTho ? 10 : 0), y - row * wSkill};
    }
}

void Interface_Game::setYTouch() {
    const int top = GameScreen::h12plus;
    mPosOther[HERO_PANEL][1] = top + 3;
    mPosOther[CHAT][1] = top + 46;
    mPosOther[CLAN][1] = top + 45;
    yNumMess = top + (C::isSmallScreen ? 40 : 50);
}

// -- Pictures that are loaded when they are needed -------------------------------------------------------------------

void Interface_Game::loadImageTOWER() {
    if (!fraTower.empty()) return;
    constexpr int frames = 2;
    fraTower = Array<Ref<FrameImage>>(6);
    for (int i = 0; i < fraTower.size(); i++) {
        const auto img = mImage::createImage("/interface/tower" + std::to_string(i) + ".png");
        if (img) fraTower[i] = make<FrameImage>(img, frames);
    }
    if (!C::lowGraphic) imgbgTower = mImage::createImage("/interface/tower10.png");
    imgHoiSinhTower = mImage::createImage("/interface/tower12.png");
}

void Interface_Game::loadImagePvP() {
    if (!mImgPvPType.empty()) return;
    mImgPvPType = Pictures(5);
    for (int i = 0; i < mImgPvPType.size(); i++) {
        constexpr int withoutWords = 1;  // this picture is the same in both languages
        const bool hasEnglishWords = C::language == 1 && i != withoutWords;
        mImgPvPType[i] =
            mImage::createImage("/interface/pvp" + std::to_string(i) + (hasEnglishWords ? "_e.png" : ".png"));
    }
}

void Interface_Game::loadImgPvPNew() { load(mImgPvPNew, 5, "/interface/pvpnew"); }
