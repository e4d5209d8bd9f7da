/*
 * Builds commands and carries them out. The create overloads store either an action or two
 * numbers, with or without an owner; the setters then choose the look, and setPos fixes the place
 * and the size from which the touch area is worked out. A key or a tap enters through
 * performByPlayer, which asks an open dialog before it goes on to perform. There the action comes
 * first, then the owner, and last the receiver in front.
 */
#include "ui/iCommand.h"

#include <algorithm>

#include "platform/FrameImage.h"
#include "platform/mFont.h"
#include "platform/mImage.h"
#include "platform/mSound.h"
#include "platform/Sound_Key.h"
#include "ui/AvMain.h"
#include "ui/CountDownTicket.h"
#include "ui/FittedText.h"
#include "ui/GameCanvas.h"
#include "ui/IAction.h"
#include "ui/MainDialog.h"
#include "ui/MainTab.h"

namespace {

// Uses up the tap and the keys, so that a window which the command has just opened does not answer
// the same press.
void consumeInput() {
    GameCanvas::isPointerSelect = false;
    GameCanvas::clearKeyHold();
    GameCanvas::clearKeyPressed();
}

}  // namespace

// The create overloads all come through here. Painting reads timeCount without a null check, so a
// command must be created before it is drawn.
void iCommand::begin(const std::string& c) {
    caption = c;
    timeCount = make<CountDownTicket>();
}

void iCommand::create(const std::string& c, const Ref<IAction>& a) {
    begin(c);
    action = a;
}

void iCommand::create(const std::string& c, int type) {
    begin(c);
    indexMenu = int8_t(type);
}

void iCommand::create(const std::string& c, int type, const Ref<AvMain>& pointer) {
    create(c, type);
    Pointer = pointer;
}

void iCommand::create(const std::string& c, int type, int sub) {
    create(c, type);
    subIndex = int8_t(sub);
}

void iCommand::create(const std::string& c, int type, int subType, const Ref<AvMain>& pointer) {
    begin(c);
    indexMenu = type;
    subIndex = subType;
    Pointer = pointer;
}

void iCommand::setTypeSpec() {
    // The caption is broken into lines here, 66 pixels wide at the default button width of 70. A
    // caption that is set later does not change these lines.
    subCaption = fitted::lines(*mFont::sans_7b_white, caption, wButtonCmd - 4, 3);
    typeButton = BTT_SPEC;
}

void iCommand::setTypeNone(int x, int y, int w, int h) {
    xnone = x;
    ynone = y;
    wnone = w;
    hnone = h;
    typeButton = BTT_NONE;
}

void iCommand::setTime(int time) { timeCount->setCountDown(time); }

// The width serves to place a picture beside the caption, so the setters of such pictures call
// this, after the caption is known.
void iCommand::measureCaption() {
    wstr = (GameCanvas::isSmallScreen ? mFont::sans_7_white : mFont::sans_7b_white)->getWidth(caption);
}

void iCommand::setIdIconClan(int16_t IdIconClan) {
    lechHfra = 4;
    wimgCaption = himgCaption = 20;
    idIconClan = IdIconClan;
    measureCaption();
}

void iCommand::setItem(const Ref<MainItem>& i) {
    lechHfra = 4;
    wimgCaption = himgCaption = 20;
    item = i;
    measureCaption();
}

void iCommand::setFraCaption(const Ref<FrameImage>& fra) { setFraCaption(fra, fra ? fra->nFrame : 0, 0, lechHfra); }

void iCommand::setFraCaption(const Ref<FrameImage>& fra, int n, int begin, int lech) {
    fraImgCaption = fra;
    wimgCaption = fra ? fra->frameWidth : 0;
    himgCaption = fra ? fra->frameHeight : 0;
    nframe = n;
    beginframe = begin;
    lechHfra = lech;
    measureCaption();
}

void iCommand::setFraCaption(const Ref<mImage>& img) {
    if (!img) return;
    const int w = mImage::getImageWidth(img->image), h = mImage::getImageHeight(img->image);
    setFraCaption(make<FrameImage>(img, w, h), 1, 0, lechHfra);
}

void iCommand::setPos(int x, int y, const Ref<FrameImage>& fra, const std::string& c) {
    setPosXY(x, y);
    caption = c;
    fraImageCmd = fra;
    if (fra) {
        // A picture smaller than 28 pixels still gets a touch area based on 28, so that a finger
        // can hit it.
        wimgCmd = std::max(fra->frameWidth, 28);
        himgCmd = std::max(fra->frameHeight, 28);
        // A long text from the server may make a window taller than the screen. Its closing cross must stay in reach.
        if (fra == MainTab::fraCloseTab && y < 0) yCmd = himgCmd / 2;
    } else {
        wimgCmd = wButtonCmd;
        himgCmd = typeButton == BTT_SPEC ? hButtonCmdSpec : hButtonCmdNor;
    }
}

void iCommand::setPos(int x, int y, const Ref<mImage>& img, const std::string& c, int n) {
    Ref<FrameImage> fra;
    if (img) {
        const int w = mImage::getImageWidth(img->image), h = mImage::getImageHeight(img->image);
        // The frames lie one below another: an image 60 pixels high with n = 2 gives frames 30
        // high.
        fra = make<FrameImage>(img, w, quot(h, n));
    }
    setPos(x, y, fra, c);
}

void iCommand::setPos_ShowName(int x, int y, const Ref<FrameImage>& fra, const std::string& click, int dx, int dy) {
    setPos(x, y, fra, "");
    clickCaption = click;
    xdich = dx;
    ydich = dy;
}

void iCommand::setPosXY(int x, int y) {
    xCmd = x;
    yCmd = y;
}

void iCommand::perform() {
    // What the command does may drop all other handles to the command, so `alive` keeps one.
    const auto alive = self(this);
    // paintXY lowers this before it draws, so 5 gives four drawings in the pressed colours, at 4,
    // 3, 2 and 1.
    timeSelect = 5;
    if (const auto a = action) {
        a->perform();
        consumeInput();
        mSound::playSound(Sound_Key::SOUND_EFF_CLICK);
        return;
    }
    mSound::playSound(Sound_Key::SOUND_EFF_CLICK);
    // An owner that was set but no longer exists ends the matter here. Its numbers would mean
    // something else to the receiver in front.
    if (Pointer.isSet()) {
        if (const auto owner = Pointer.get()) {
            owner->commandPointer(indexMenu, subIndex);
            consumeInput();
        }
        return;
    }
    // Noted before the call, because commandTab may close the dialog.
    const bool toDialog = bool(GameCanvas::currentDialog);
    if (const auto front = GameCanvas::frontReceiver()) front->commandTab(indexMenu, subIndex);
    if (toDialog) consumeInput();
}

void iCommand::performByPlayer() {
    using C = GameCanvas;
    // While a menu shows and there is no currentDialog, subDialog is not asked, so it cannot hold
    // up the menu's entries. A refused press is used up too.
    const auto dialog = C::currentDialog ? C::currentDialog : C::isMenuShow() ? Ref<MainDialog>() : C::subDialog;
    if (dialog && !dialog->accepts(*this))
        consumeInput();
    else
        perform();
}
