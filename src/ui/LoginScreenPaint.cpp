// How the login screen looks.
#include <algorithm>

#include "game/GameScreen.h"
#include "platform/FrameImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/LoginScreen.h"
#include "ui/T.h"
#include "ui/TField.h"

namespace {

// The comparison gives 0 or 1, so language 1 picks the second list of names and every other
// language the first.
const std::vector<std::string>& serverNames() { return GameCanvas::strListServer().at(GameCanvas::language == 1); }

}  // namespace

void LoginScreen::paint(mGraphics& g) {
    const int w = MotherCanvas::w, hw = MotherCanvas::hw;
    guarded("login background", [&] { paintBackground(g); });
    paintShowchar(g);
    GameCanvas::resetTrans(g);
    // The paper grows from the middle to both sides: with hw 160 and wShowPaper 60 it covers 130
    // to 190.
    const int xPaper = hw - wShowPaper / 2;
    paintPaper(g, xPaper, yBeginPaint, wShowPaper, hShowPaper, maxWShow, PAPER_NORMAL);
    paintLogo(g, hw);
    const int yVersion = GameScreen::h12plus + 2;
    mFont::sans_7_black->drawString(g, "Ver: " + GameCanvas::VERSION, w - 2, yVersion, mFont::RIGHT);
    mFont::sans_7_black->drawString(g, "No: 1", w - 2, yVersion + GameCanvas::hText / 2 + 2, mFont::RIGHT);

    // The paper unrolls when the screen opens. What stands on it is cut off where the paper ends.
    for (const auto& field : {tfUser, tfPass}) {
        g.setClip(xPaper, 0, wShowPaper, MotherCanvas::h);
        // The second argument turns true once the paper's left edge has passed that of the field.
        field->paint(g, xPaper < field->x);
    }
    GameCanvas::resetTrans(g);
    g.setClip(xPaper, 0, wShowPaper, MotherCanvas::h);
    if (idSelect == SERVER_LIST)
        paintServerList(g);
    else
        paintServer(g);
    GameCanvas::resetTrans(g);
    // While the server box or its list is selected, the wheel, the button that switches the form
    // and the commands painted by MainScreen are left out.
    if (idSelect == SERVER_LIST || idSelect == SERVER_BOX) return;
    if (GameCanvas::isTouch && !GameCanvas::lowGraphic && type == LOGIN)
        paintFrame(g, fraBtBanhlai, frameBanhlai, cmdLogin->xCmd, cmdLogin->yCmd, 0, anchorCentre);
    if (GameCanvas::isTouch && GameCanvas::getShowCmd())
        cmdSwitchForm->paint(g, cmdSwitchForm->xCmd, cmdSwitchForm->yCmd);
    MainScreen::paint(g);
}

// The server box takes its left edge from the password field and stands one row of hItem below it,
// so moving that field moves the box and the open list too.
int LoginScreen::xServer() const { return tfPass->x; }
int LoginScreen::yServer() const { return tfPass->y + hItem; }

void LoginScreen::paintServer(mGraphics& g) {
    const int x = xServer(), y = yServer(), w = tfPass->width, h = tfPass->height;
    const bool isFocused = idSelect == SERVER_BOX;
    paintRect(g, x, y, w, h, BOR_WHITE, isFocused ? 0 : 1);
    const auto& names = serverNames();
    // The cast turns a negative index into a huge number, so this one test rejects both ends; the
    // box is then drawn without a name.
    if (const auto i = size_t(GameCanvas::IndexServer); i < names.size())
        mFont::sans_7b_black->drawString(g, T::server + " " + names[i], x + 4, y + h - yLechNameServer - 16,
                                         mFont::LEFT);
    // The picture holds two arrows of 15 by 10 pixels, one above the other; the upper one shows
    // the focus.
    if (imgArrowListServer)
        g.drawRegion(imgArrowListServer, 0, isFocused ? 0 : 10, 15, 10, 0, x + w - 12, y + h / 2, anchorCentre);
}

// Draws the open list of servers. A list of more than two is moved up, to fit the screen.
void LoginScreen::paintServerList(mGraphics& g) {
    // Four servers give -60. The shift is worked out only while dy is 0, so a later change of
    // sizeListServer doesn't move the list until dy is 0 again.
    if (dy == 0 && sizeListServer > 2) dy = -15 * sizeListServer;
    const int x = xServer(), w = tfPass->width, h = tfPass->height;
    int y = yServer() + dy;
    paintRect(g, x, y, w, h * sizeListServer, BOR_WHITE, 0);
    const auto& names = serverNames();
    for (int i = 0; i < sizeListServer; i++, y += h) {
        if (i > 0) {
            g.setColor(0xC06808);
            g.fillRect(x + 2, y, w - 4, 1);
        }
        if (i == GameCanvas::IndexServer && GameCanvas::isTouchNoOrPC()) {
            g.setColor(0xD89840);
            g.fillRect(x + 2, y + 1, w - 4, h - 2);
        }
        // Unlike the test in paintServer, at() throws if sizeListServer is larger than the list of
        // names for this language.
        const std::string text = T::server + " " + names.at(size_t(i));
        mFont::sans_7b_black->drawString(g, text, x + 4, y + h - yLechNameServer - 16, mFont::LEFT);
        // Only the last of several servers gets this picture, centred 16 pixels after its text.
        // The frame changes every 5 ticks: at tick 23 with 3 frames it is frame 1.
        if (i == sizeListServer - 1 && i > 0 && fraNew)
            fraNew->drawFrame(mod(GameCanvas::gameTick / 5, fraNew->nFrame),
                              x + 20 + mFont::sans_7b_black->getWidth(text), y + h / 2, 0, anchorCentre, g);
    }
}
