/*
 * Lets the player pick one of five classes, type a name and ask the server for the hero. create
 * builds the name field, the commands and one figure for each class, and it has to run before
 * Show, which uses them. Keys and taps both end in setClass, which changes `otherPl`, the large
 * figure. The painting marks the class of that figure in the list, and CMD_CREATE sends it
 * together with the name.
 */
#include "ui/CreateChar_Screen.h"

#include <algorithm>

#include "game/GameScreen.h"
#include "map/MapBackGround.h"
#include "net/GlobalService.h"
#include "platform/CRes.h"
#include "platform/FrameImage.h"
#include "platform/mGraphics.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/LoadImageStatic.h"
#include "ui/LoginScreen.h"
#include "ui/T.h"
#include "ui/TField.h"
#include "world/Other_Player.h"
#include "world/PopupChat.h"

namespace {

enum Command { CMD_CREATE = 0, CMD_BACK = 1 };

// A new class needs a row in `looks` and four more lists in hardcodePart, which has 4 × 5 = 20.
constexpr int classes = 5;

struct Look {
    int16_t hair, body, leg, weapon, effect;
};
// Row 0 belongs to class 1. The -1 among the weapons is a value that allParts leaves out.
constexpr Look looks[classes] = {
    {1, 3, 4, -1, 33}, {24, 26, 27, 5, 15}, {28, 30, 31, 180, 44}, {32, 34, 35, 6, 51}, {36, 38, 39, 7, 7}};

Ref<Other_Player> makeFigure(int clazz, int x, int y) {
    const auto figure = make<Other_Player>(int16_t(0), int8_t(0), std::string(), x, y);
    // The class has to be set first, because setCharClass reads it from the figure.
    figure->clazz = int8_t(clazz);
    return CreateChar_Screen::setCharClass(figure, false);
}

}  // namespace

const Ref<CreateChar_Screen>& CreateChar_Screen::gI() {
    if (!instance) instance = make<CreateChar_Screen>();
    return instance;
}

void CreateChar_Screen::create() {
    xBegin = MotherCanvas::hw - 40;
    yBegin = MotherCanvas::h - 55;
    tfNameChar = make<TField>(xBegin, yBegin, 80);
    tfNameChar->setStringNull(T::tfNameCharNull);
    const bool isTouch = GameCanvas::isTouch;
    cmdCreate = setPosCMD(make<iCommand>(T::create, CMD_CREATE, self(this)), isTouch ? POS_LEFT : POS_CENTER);
    cmdexit = setPosCMD(make<iCommand>(T::back, CMD_BACK, self(this)), isTouch ? POS_RIGHT : POS_LEFT);
    // With touch both commands sit at the sides. Otherwise the right one clears the name, so going
    // back moves to the left and creating to the centre.
    if (isTouch) {
        left = okCMD = cmdCreate;
        right = cmdexit;
    } else {
        left = cmdexit;
        center = cmdCreate;
        right = tfNameChar->setCmdClear();
    }
    backCMD = cmdexit;
    if (GameCanvas::isTouchNoOrPC()) tfNameChar->setFocus(true);
    vecHeadShow = make<mVector<Other_Player>>();
    for (int i = 1; i <= classes; i++) vecHeadShow->addElement(makeFigure(i, 0, 0));
}

void CreateChar_Screen::Show(const Ref<MainScreen>& screen) {
    // A server may also open this screen while a hero is in the world.
    const auto& last = GameCanvas::currentScreen;
    const bool comesFromLogin = last && (last == GameCanvas::loginScr || last == GameCanvas::fristLoginScr ||
                                         last == GameCanvas::listCharScr || last == self(this));
    // Coming from one of the login screens, a background that already exists is kept.
    if (!GameCanvas::mapBack || !comesFromLogin) LoginScreen::prepareBackground();
    MainScreen::Show(screen);
    // Each opening starts with a random class and an empty name, so nothing is left over from the
    // last visit.
    otherPl = makeFigure(CRes::random(1, classes + 1), MotherCanvas::hw, yBegin - 10);
    tfNameChar->setText("");
}

// -- What a class looks like -----------------------------------------------------------------------------------------

Ref<Other_Player> CreateChar_Screen::setCharClass(const Ref<Other_Player>& other, bool isRan) {
    const int clazz = other->clazz;
    // A class outside 1 to 5 keeps the looks the figure already has.
    if (clazz >= 1 && clazz <= classes) {
        const auto& look = looks[clazz - 1];
        // The tables start at 0 and the classes at 1, hence the - 1. Only hair, hat, body and legs
        // can be random, while the weapon and the effect always follow the class.
        const auto part = [&](int kind, int16_t fixed) { return isRan ? int16_t(RanPart(clazz - 1, kind)) : fixed; };
        other->head = 0;
        other->hair = part(TOC, look.hair);
        other->hat = part(NON, -1);
        other->body = part(AO, look.body);
        other->leg = part(QUAN, look.leg);
        other->weapon = look.weapon;
        other->IdEffShow = look.effect;
    }
    // The texts are indexed by the class itself, without the - 1, so they need a range check of
    // their own.
    if (clazz >= 0 && clazz < T::mTalkChar.size()) other->strChatPopup = T::mTalkChar[clazz];
    return other;
}

int CreateChar_Screen::RanPart(int clazz, int index) {
    // Each class has four lists in a row. The hats of the second class are at 4 * 1 + 1 = 5, which
    // is {-1, 46, 25}.
    const auto& parts = hardcodePart[4 * clazz + index];
    return parts[size_t(CRes::random(int(parts.size())))];
}

const std::vector<int>& CreateChar_Screen::allParts() {
    static const auto all = [] {
        // The 0 is the head that setCharClass gives to every class. The fixed hair, bodies and
        // legs are not added from `looks`, because each of them is also in hardcodePart. A new
        // look has to keep to that.
        std::vector<int> parts{0};
        for (const auto& look : looks) parts.push_back(look.weapon);
        for (const auto& list : hardcodePart) parts.insert(parts.end(), list.begin(), list.end());
        std::erase(parts, -1);
        return parts;
    }();
    return all;
}

void CreateChar_Screen::setClass(int clazz) {
    if (clazz == otherPl->clazz) return;
    // The choice wraps around: 6 becomes 1, and 0 becomes 5.
    otherPl->clazz = int8_t(clazz > classes ? 1 : clazz < 1 ? classes : clazz);
    setCharClass(otherPl, false);
}

// -- Commands and input ----------------------------------------------------------------------------------------------

void CreateChar_Screen::commandPointer(int index, int subIndex) {
    if (index == CMD_CREATE) {
        if (tfNameChar->getText().empty()) return GameCanvas::Start_Normal_Only_CmdClose_DiaLog(T::checkCreate);
        GlobalService::gI()->Create_Char(tfNameChar->getText(), otherPl->clazz, otherPl->head, otherPl->hair);
        // Without this dialog a second tap would send the request again.
        GameCanvas::Start_Waiting_DiaLog(T::pleaseWaiting, true);
    } else if (index == CMD_BACK) {
        const auto back = lastScreen;
        if (back)
            back->Show();
        else
            GameCanvas::loginScr->Show();
    }
}

void CreateChar_Screen::updatekey() {
    AvMain::updatekey();
    updatekeyPC();
    const auto takeKey = [](int slot) {
        const bool isHeld = GameCanvas::keyMyHold[slot];
        // Clearing the key makes one press move by one class only.
        if (isHeld) GameCanvas::clearKeyHold(slot);
        return isHeld;
    };
    if (takeKey(GameCanvas::keyDown))
        setClass(otherPl->clazz + 1);
    else if (takeKey(GameCanvas::keyUp))
        setClass(otherPl->clazz - 1);
}

void CreateChar_Screen::updatePointer() {
    TField::updatePointers({tfNameChar});
    const int top = GameScreen::h12plus;
    if (GameCanvas::isPointSelect(0, top, wItem, classes * wItem)) {
        // A tap 65 pixels below the top gives 65 / 30 + 1 = 3. The limit keeps a tap on the very
        // last edge in the last class.
        setClass(std::min((GameCanvas::py - top) / wItem + 1, classes));
        // Marks the tap as used before AvMain::updatePointer runs.
        GameCanvas::isPointerSelect = false;
    }
    AvMain::updatePointer();
}

void CreateChar_Screen::setxyPlus12() { GameCanvas::xPlus12 = GameCanvas::yPlus12 = 2; }

void CreateChar_Screen::keyPress(int keyCode) { tfNameChar->keyPressed(keyCode); }

bool CreateChar_Screen::keyBack() {
    // When MainScreen has no use for the back key, it works like the button that leaves the
    // screen.
    if (!MainScreen::keyBack()) cmdexit->perform();
    return false;
}

void CreateChar_Screen::update() {
    tfNameChar->update();
    otherPl->updateChatPopup(10);
    LoginScreen::loadCharPart();
    if (GameCanvas::mapBack) GameCanvas::mapBack->updateCloudLogin();
}

// -- Paint -----------------------------------------------------------------------------------------------------------

void CreateChar_Screen::paint(mGraphics& g) {
    guarded("login background", [&] { LoginScreen::paintBackground(g); });
    paintClasses(g);
    GameCanvas::resetTrans(g);
    tfNameChar->paint(g);
    GameCanvas::resetTrans(g);
    // The shadow lies under the figure, and the speech bubble is drawn last so that it covers
    // both.
    otherPl->paintShadow(g, otherPl->x);
    otherPl->paintCharShow(g, otherPl->x, otherPl->y, 0, true);
    if (otherPl->chat) otherPl->chat->paint(g);
    MainScreen::paint(g);
}

void CreateChar_Screen::paintClasses(mGraphics& g) {
    if (!fraBorder) fraBorder = LoadImageStatic::loadFraImage("/interface/border.png", 26, 26);
    const int x = wItem / 2;
    for (int i = 0; i < vecHeadShow->size(); i++) {
        const auto& figure = vecHeadShow->elementAt(i);
        const int y = i * wItem + wItem / 2 + GameScreen::h12plus;
        // Hair or a hat that reaches over the border is cut off.
        g.setClip(x - 12, y - 12, 24, 24);
        MainObject::paintHeadEveryWhere(g, figure->head, figure->hair, figure->hat, x + 2, y + 37,
                                        mGraphics::TRANS_MIRROR);
        // The border is 26 pixels wide and the clip only 24, so the clip has to go before the
        // border is drawn.
        GameCanvas::resetTrans(g);
        paintFrame(g, fraBorder, figure->clazz == otherPl->clazz ? 1 : 0, x, y, 0, anchorCentre);
    }
}
