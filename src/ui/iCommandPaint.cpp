// How a command looks, and how it answers the finger.
#include <algorithm>

#include "engine/Log.h"
#include "game/Camera.h"
#include "game/GameScreen.h"
#include "game/ObjectData.h"
#include "items/MainItem.h"
#include "platform/FrameImage.h"
#include "platform/MainImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "social/MainEvent.h"
#include "ui/AvMain.h"
#include "ui/CountDownTicket.h"
#include "ui/FittedText.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"

// Returns which of three sets of colours the button has now. A selected or pressed button goes through all three.
int iCommand::colorIndex() const {
    if (!isSelect && timeSelect <= 0) return 0;
    const double speed = 1 + GameCanvas::percent / 100.0;  // as the player has set it for animations
    // At percent 0 a round takes 20 ticks: 0 to 3 give colour 0, 4 to 7 colour 1, and 8 to 19
    // colour 2. At percent 100 the speed is 2 and the round takes 10 ticks, with changes at 2 and
    // 4. The lower limit of 1 keeps the remainder from dividing by zero at speeds above 20.
    const int phase = GameCanvas::gameTick % std::max(1, int(20 / speed));
    return phase < int(4 / speed) ? 0 : phase < int(8 / speed) ? 1 : 2;
}

// An animated picture shows frame 0 for 8 ticks, then frame 1 for 8. Once frameCmd is not 0, as
// while pressed, the frame stands still.
int iCommand::frameNow() const { return frameCmd == 0 && isPlayframe ? GameCanvas::gameTick / 8 % 2 : frameCmd; }

void iCommand::paint(mGraphics& g, int x, int y) {
    if (isPosCmd()) {
        paintXY(g, xCmd, yCmd);
        return;
    }
    if (fraImageCmd) engine::logUnlessRepeated("framepaint:" + std::to_string(frameNow()));
    paintXY(g, x, y);
}

void iCommand::paintXY(mGraphics& g, int x, int y) {
    if (timeSelect > 0) timeSelect--;
    if (fraImageCmd)
        fraImageCmd->drawFrame(frameNow(), x, y, 0, anchorCentre, g);
    else
        paintbutton(g, x, y);
    paintCaptionImage(g, x, y - 6, mFont::CENTER);
}

// Draws at the command's own place whatever x and y say, so the command needs a position first.
void iCommand::paintCmd1Frame(mGraphics& g, int x, int y) {
    if (timeSelect > 0) timeSelect--;
    const int frame = isPlayframe && frameCmd != 0 ? 1 : frameNow();
    // Only frame 0 is a picture. In place of frame 1 an ordinary button is drawn.
    if (frame != 0)
        paintbuttonCmd1Frame(g, xCmd, yCmd);
    else
        AvMain::paintFrame(g, fraImageCmd, 0, xCmd, yCmd, 0, anchorCentre);
    paintCaptionImage(g, xCmd, yCmd - 6, mFont::CENTER);
}

void iCommand::paintbuttonCmd1Frame(mGraphics& g, int x, int y) {
    AvMain::paintRectButton(g, x - 26, y - 10, 52, 20, colorIndex());
}

void iCommand::paintbutton(mGraphics& g, int x, int y) {
    if (typeButton == BTT_NONE) return;
    // The button is at least wButtonCmd wide, unless its `levelSmall` makes it narrower.
    const int w = width(std::max(wButtonCmd, wimgCmd)) - 2;
    // With the default sizes an ordinary button is drawn 68 by 24, although setPos keeps 70 by 30
    // for the touch area.
    const int h = typeButton == BTT_SPEC ? hButtonCmdSpec : std::min(hButtonCmdNor, 24);
    // The look of a saved choice gives way while the button is selected, so that the selection
    // stays visible.
    if (isSaved && !isSelect)
        AvMain::paintSeletedSaveButton(g, x - w / 2, y - h / 2, w, h);
    else
        AvMain::paintRectButton(g, x - w / 2, y - h / 2, w, h, colorIndex());
}

void iCommand::paintCaptionImage(mGraphics& g, int x, int y, int pos) {
    // A blinking caption shows in ticks 0 to 15 of 20 and is gone in 16 to 19, together with its
    // picture.
    if (isEffText && GameCanvas::gameTick % 20 > 15) return;
    if (typeButton == BTT_SPEC) {
        // The lines are spread evenly around y. At the default height of 46, three lines stand at
        // y - 12, y + 1 and y + 14, and two at y - 9 and y + 9. The divisions drop their
        // fractions.
        const int n = subCaption.size(), d = n == 3 ? 7 : 5;  // three lines stand closer together than two
        for (int i = 0; i < n; i++)
            AvMain::Font3dColor(g, subCaption[i], x, y + (n - 1) * (hButtonCmdSpec / -d) + i * (2 * hButtonCmdSpec / d),
                                pos, AvMain::COLOR_WHITE);
        return;
    }
    const bool isFramed = typeButton != BTT_NONE && !fraImageCmd;
    // This is the room for the text: 64 pixels on a default button, or 42 beside a picture 20
    // wide. It limits only captions that stand on a drawn button.
    int wText = width(std::max(wButtonCmd, wimgCmd)) - 6;
    if (fraImgCaption || item) wText -= wimgCaption + 2;
    // Picture and text are centred as a pair. With a text 30 wide and a picture 20 wide, the
    // picture's centre is at x - 16 and it covers x - 26 to x - 6. The text then moves 12 to the
    // right and covers x - 3 to x + 27.
    const int xImage = x - (isFramed ? std::min(wstr, wText) : wstr) / 2 - 1,
              yImage = y + himgCaption / 2 - lechHfra - 1;
    if (fraImgCaption) {
        fraImgCaption->drawFrame(beginframe + GameCanvas::gameTickChia4 % std::max(1, nframe), xImage, yImage, 0,
                                 anchorCentre, g);
        x += wimgCaption / 2 + 2;
    } else if (item) {
        item->paintAllItem(g, xImage, yImage, wimgCaption, 0, 0);
        // A wimgCaption of 20 says that the icon has not come yet. So an icon 20 pixels wide counts as 21.
        const auto icon = wimgCaption == 20 ? item->getImageAll() : Ref<MainImage>();
        // The real width is taken once, since any value but 20 ends the lookup. The item is drawn
        // with the new size from the next drawing on.
        if (icon && icon->img) {
            const int w = mImage::getImageWidth(icon->img->image);
            wimgCaption = w == 20 ? 21 : w;
        }
        x += wimgCaption / 2 + 1;
    }
    std::string text = caption;
    // A running countdown replaces the caption, and below 1 the caption returns. Drawing also
    // brings the count up to date.
    if (timeCount->timeCountDown >= 1) {
        text = CountDownTicket::timeShow(timeCount->timeCountDown);
        timeCount->updateTimeCountDownTicket();
    }
    // The button's type comes before isDisplay, so a green or red button keeps its colour when it
    // is the chosen option.
    const int8_t color = typeButton == BTT_GREEN               ? AvMain::COLOR_GREEN
                         : typeButton == BTT_RED               ? AvMain::COLOR_RED
                         : typeButton == BTT_NONE || isDisplay ? AvMain::COLOR_YELLOW
                                                               : AvMain::COLOR_WHITE;
    // On a small screen the plain small font is used, but on a drawn button only if the text fits.
    // A longer text goes to the fitting code below.
    if (typeButton == BTT_NOR && GameCanvas::isSmallScreen &&
        (!isFramed || mFont::sans_7_white->getWidth(text) <= wText))
        mFont::sans_7_white->drawString(g, text, x, y, pos);
    else if (isFramed)
        fitted::paintWithShadow(g, text, x, y, pos, wText, color);
    else
        AvMain::Font3dColor(g, text, x, y, pos, color);
}

// Draws the command without its button. The last line of the caption is at `y`, any others are above.
void iCommand::paintOnlyCaption(mGraphics& g, int x, int y) {
    if (typeButton != BTT_SPEC) return paintCaptionImage(g, x, y, mFont::CENTER);
    // Lines are 11 pixels apart, so three of them stand at y - 22, y - 11 and y.
    for (int i = 0; i < subCaption.size(); i++)
        AvMain::Font3dWhite(g, subCaption[i], x, y - (subCaption.size() - 1 - i) * 11, mFont::CENTER);
}

void iCommand::paintCaptionImageMenu(mGraphics& g, int x, int y, int pos, bool is3D) {
    // Without a caption nothing is drawn, not even the picture.
    if (caption.empty()) return;
    // Only one picture is drawn: the frames come before the item, and the item before the clan's
    // icon. A right-aligned caption gets none.
    if ((fraImgCaption || item || idIconClan > 0) && (pos == mFont::LEFT || pos == mFont::CENTER)) {
        const int xImage = pos == mFont::LEFT ? x + wimgCaption / 2 : x - wstr / 2 - 2;
        const int yImage = y + himgCaption / 2 - lechHfra - 1;
        if (fraImgCaption) {
            fraImgCaption->drawFrame(beginframe + GameCanvas::gameTickChia4 % std::max(1, nframe), xImage, yImage, 0,
                                     anchorCentre, g);
        } else if (item) {
            item->paintAllItem(g, xImage, yImage, wimgCaption, 0, 0);
        } else if (const auto flag =
                       ObjectData::getImageAll(idIconClan, ObjectData::hashImageIconClan, ObjectData::ICON_CLAN)) {
            g.drawImage(flag->img, xImage, yImage, anchorCentre);
        }
        // The text moves even if the clan's icon was not found, so it does not jump when the icon
        // can be drawn. For a picture 20 wide the shift is 26 on the left and 11 in the centre.
        x += pos == mFont::LEFT ? wimgCaption + 6 : wimgCaption / 2 + 1;
    }
    if (GameCanvas::isSmallScreen) {
        mFont::sans_7_black->drawString(g, caption, x, y - 1, pos);
    } else if (is3D) {
        mFont::sans_7b_red->drawString(g, caption, x, y - 1, pos);
    } else {
        (fontCmd ? fontCmd : mFont::sans_7b_black)->drawString(g, caption, x, y - 1, pos);
        // The marker shows in 8 of 10 ticks. It is placed half the caption's width from x, which
        // puts it just after a centred caption.
        if (hardcodeEvent && GameScreen::numMess >= 1 && GameCanvas::gameTick % 10 <= 7)
            g.drawImage(MainEvent::imgNew, x + mFont::sans_7b_black->getWidth(caption) / 2 + 4, y, anchorCentre);
    }
}

void iCommand::paintOnlyImage(mGraphics& g, int x, int y, int8_t focus) {
    // The remainder keeps the frame within the command's own range: with beginframe 2 and nframe
    // 3, a focus of 4 gives frame 3.
    AvMain::paintFrame(g, fraImgCaption, beginframe + focus % std::max(1, nframe), x, y, 0, anchorCentre);
}

void iCommand::performOnTap(int x, int y, int w, int h) {
    if (!GameCanvas::isPointSelect(x, y, w, h)) return;
    // The members are still written after the command has run, so the object must outlive it.
    const auto alive = self(this);  // what the command does may drop all other handles to it
    performByPlayer();
    frameCmd = 0;
    GameCanvas::isPointerSelect = false;  // so that the tap performs no other command
}

// Sets both signs of a press: isSelect changes the colours of a drawn button, frameCmd the frame
// of a picture.
void iCommand::showPressed(bool inside) {
    isSelect = inside;
    frameCmd = inside ? 1 : 0;
}

void iCommand::updatePointer() { updatePointerInList(0); }

void iCommand::updatePointerInList(int yList) {
    if (!GameCanvas::isTouch) return;
    // A bare caption has its own touch area from setTypeNone, so it needs no position and gets no
    // pressed look.
    if (typeButton == BTT_NONE) {
        performOnTap(xnone, ynone, wnone, hnone);
        return;
    }
    if (!isPosCmd()) return;
    const int w = width(wimgCmd);
    // The area reaches 5 pixels beyond the button on each side. A button of height 30 at yCmd 200
    // in a list scrolled by 50 answers from y = 130 to 170.
    const int x = xCmd - w / 2 - 5, y = yCmd - yList - himgCmd / 2 - 5;
    if (GameCanvas::isPointerDown || GameCanvas::isPointerMove)
        showPressed(GameCanvas::isPoint(x, y, w + 10, himgCmd + 10));
    else if (!GameCanvas::isTouchAndKey())  // on devices with keys, these may have selected the button
        showPressed(false);
    performOnTap(x, y, w + 10, himgCmd + 10);
}

// Takes its width from setPos but always answers over a height of 30 around yBtn. A moving finger
// removes the pressed look here, while in updatePointerInList the look follows the finger.
void iCommand::updatePointerNapThe(int xBtn, int yBtn) {
    const int w = width(wimgCmd);
    const int x = xBtn - (w / 2 + 5), y = yBtn - 15;
    if (GameCanvas::isPointerDown && !GameCanvas::isPointerMove)
        showPressed(GameCanvas::isPoint(x, y, w + 10, 30));
    else if (GameCanvas::isPointerMove || !GameCanvas::isTouchAndKey())
        showPressed(false);
    performOnTap(x, y, w + 10, 30);
}

void iCommand::updatePointerCameraScreen(const Ref<Camera>& cam) {
    if (!isPosCmd() || !GameCanvas::isTouch) return;
    // The command's place is in the camera's world, so the camera's offset is taken off to compare
    // it with the finger on the screen.
    const int x = xCmd - cam->xCam - wimgCmd / 2 - 5, y = yCmd - cam->yCam - himgCmd / 2 - 5;
    showPressed((GameCanvas::isPointerDown || GameCanvas::isPointerMove) &&
                GameCanvas::isPoint(x, y, wimgCmd + 10, himgCmd + 10));
    performOnTap(x, y, wimgCmd + 10, himgCmd + 10);
}

void iCommand::updatePointerShow(int cmx, int cmy) {
    if (!isPosCmd()) return;
    // The margin is 3 pixels here, not 5, and isSelect stays as it was.
    const int x = xCmd - cmx - wimgCmd / 2 - 3, y = yCmd - cmy - himgCmd / 2 - 3;
    frameCmd =
        (GameCanvas::isPointerDown || GameCanvas::isPointerMove) && GameCanvas::isPoint(x, y, wimgCmd + 6, himgCmd + 6);
}
