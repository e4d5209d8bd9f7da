#include "ui/ListChar_Screen.h"

#include <algorithm>
#include <tuple>

#include "game/GameScreen.h"
#include "map/LoadMapScreen.h"
#include "map/MapBackGround.h"
#include "net/GlobalService.h"
#include "platform/CRes.h"
#include "platform/FrameImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "ui/CreateChar_Screen.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/ListChar_ScreenCommands.h"
#include "ui/LoadImageStatic.h"
#include "ui/LoginScreen.h"
#include "ui/MsgDialog.h"
#include "ui/T.h"
#include "ui/WindowKit.h"
#include "world/Boat.h"
#include "world/Other_Player.h"
#include "world/PopupChat.h"

using namespace choosing;

namespace {

// How many heroes have a place on this screen. Place 0 is in the middle, 1 at the left and 2 at the right.
constexpr int places = 3;
// By how many pixels the delete button is wider than other buttons, for its long caption.
constexpr int extraWidth = 8;

// Where the ship lies.
int xShip() { return MotherCanvas::w / 7 * 4; }
int yShip() { return MotherCanvas::h - 105; }

// Shows the next frame of a figure, which goes through `frames` again and again.
void showNextFrame(Other_Player& hero, const Array<int>& frames) {
    if (hero.f >= frames.size()) hero.f = 0;
    hero.frame = frames[hero.f];
}

}  // namespace

const Ref<ListChar_Screen>& ListChar_Screen::gI() {
    if (!GameCanvas::listCharScr) GameCanvas::listCharScr = make<ListChar_Screen>();
    return GameCanvas::listCharScr;
}

void ListChar_Screen::create() {
    vecDelButton = make<mVector<iCommand>>();
    constexpr int16_t noOwner = 0;
    constexpr int noShift = 0;
    boat = make<Boat>(noOwner, xShip(), yShip(), noShift, int8_t(MainObject::DIR_RIGHT));
}

void ListChar_Screen::Show() {
    okCMD = nullptr;
    timeSpec = 0;
    isDelChar = false;
    mPosShow = {{{MotherCanvas::hw, MotherCanvas::h - 50},
                 {MotherCanvas::hw - 60, MotherCanvas::h - 40},
                 {MotherCanvas::hw + 60, MotherCanvas::h - 40}}};
    chooseAgain();
    GameScreen::forgetHero();
    const auto last = GameCanvas::currentScreen;
    const bool fromLogin = last && last == GameCanvas::loginScr;
    const bool fromCreation = last && last == CreateChar_Screen::instance;
    if (!GameCanvas::mapBack || (!fromLogin && !fromCreation)) LoginScreen::prepareBackground();
    if (fromLogin) selectChar = 0;
    boat->isPaint = true;
    // After a map in the sky, the pictures of ships' wakes must be those for the sea again.
    if (LoadMapScreen::isMapSky == 1) {
        LoadMapScreen::isMapSky = 0;
        LoadImageStatic::loadImageEffBoat();
    }
    MainScreen::Show();
    GameCanvas::clearAll();
}

// Puts all figures back into their places, and lets the player choose again.
void ListChar_Screen::chooseAgain() {
    typeSelect = SELECT_CHAR;
    isSent = false;
    GameCanvas::tickSelectChar = 0;
    for (int i = 0; i < std::min(places, vecListChar->size()); i++) {
        const auto& hero = vecListChar->elementAt(i);
        std::tie(hero->x, hero->y) = std::tie(mPosShow[size_t(i)][0], mPosShow[size_t(i)][1]);
        hero->toX = hero->x;
        hero->toY = hero->y;
        hero->vx = hero->vy = hero->dy = hero->f = 0;
        hero->Action = MainObject::AC_STAND;
    }
    setCmd();
}

void ListChar_Screen::setCmd() {
    const auto me = self(this);
    vecDelButton->removeAllElements();
    left = right = center = nullptr;
    if (typeSelect == SELECT_OK) return;
    const bool hasKeys = GameCanvas::isTouchNoOrPC();
    left = backCMD = cmdExit = setPosCMD(make<iCommand>(T::exit, CMD_EXIT, me), POS_LEFT);
    cmdDelChar = setPosCMD(make<iCommand>(T::delChar, CMD_ASK_DELETE, me), POS_RIGHT);
    cmdDelChar->wimgCmd += extraWidth;
    cmdDelChar->xCmd -= extraWidth / 2;
    if (!isDelChar) {
        cmdSelect = make<iCommand>(T::select, CMD_SELECT, me);
        if (hasKeys) center = cmdSelect;
        if (vecListChar->size() > 0) right = cmdDelChar;
        return;
    }
    // While the player chooses whom to delete, CMD_SELECT leads back.
    cmdSelect = setPosCMD(make<iCommand>(T::back, CMD_SELECT, me), POS_RIGHT);
    right = cmdSelect;
    if (!GameCanvas::isTouch) center = make<iCommand>(T::delChar, CMD_ASK_DELETE, me);
    if (!GameCanvas::isTouch) return;
    for (int i = 0; i < vecListChar->size(); i++) {
        const auto& hero = vecListChar->elementAt(i);
        const auto button = make<iCommand>(T::del, CMD_DELETE, i, me);
        button->levelSmall = 3;
        constexpr int aboveFeet = 92;
        button->setPos(hero->x, hero->y - aboveFeet, nullptr, T::del);
        vecDelButton->addElement(button);
    }
}

// -- Commands --------------------------------------------------------------------------------------------------------

void ListChar_Screen::commandPointer(int index, int subIndex) {
    switch (index) {
        case CMD_SELECT:
            return select();
        case CMD_EXIT:
            return GameCanvas::loginScr->Show();
        case CMD_ASK_DELETE:
            // On a touch screen, only the buttons over the heroes' heads delete a hero.
            if (isDelChar && GameCanvas::isTouch) return;
            if (isDelChar) return commandPointer(CMD_DELETE, selectChar);
            return GameCanvas::Start_Normal_DiaLog(T::hoiXoaChar,
                                                   make<iCommand>("Ok", CMD_CHOOSE_WHOM_TO_DELETE, self(this)),
                                                   GameCanvas::withCloseButton);
        case CMD_CHOOSE_WHOM_TO_DELETE:
            isDelChar = true;
            selectChar = std::min(selectChar, vecListChar->size() - 1);
            setCmd();
            return GameCanvas::end_Dialog();
        case CMD_DELETE:
            selectChar = subIndex;
            if (const auto& hero = vecListChar->elementAt(selectChar)) {
                GlobalService::gI()->Del_Char(GlobalService::DEL_CHAR_BEGIN, hero->ID);
                GameCanvas::Start_Waiting_DiaLog(T::pleaseWaiting, GameCanvas::withCloseButton);
            }
    }
}

// Performs CMD_SELECT. When the player has chosen a hero, the hero first poses. Then updateAction performs CMD_SELECT
// again, which tells the server.
void ListChar_Screen::select() {
    if (isDelChar) {
        isDelChar = false;
        return setCmd();
    }
    const auto hero = vecListChar->elementAt(selectChar);
    if (!hero) return CreateChar_Screen::gI()->Show(self(this));
    // Choosing a hero who is about to be deleted cancels the deletion.
    if (hero->typeSpecCharList == CHAR_DEL)
        return GlobalService::gI()->Del_Char(GlobalService::DEL_CHAR_UNDO, hero->ID);
    if (typeSelect == SELECT_OK) return send(GlobalService::SELECT_CHAR_BY_PLAYER, hero->ID);
    hero->f = 0;
    hero->Action = MainObject::AC_FIRE;
    typeSelect = SELECT_OK;
    if (hero->ID != IDChar) spans::end(spans::Habit);  // another hero begins without the habits of the last one
    IndexCharSelected = int8_t(selectChar);
    IDChar = hero->ID;
    setCmd();
}

// Tells the server which hero has been chosen, and asks for his skills.
void ListChar_Screen::send(int8_t type, int16_t idSupport) {
    isSent = true;
    GlobalService::gI()->Select_Char(IDChar, type, idSupport);
    GlobalService::gI()->get_DATA(GlobalService::DATA_SKILL);
    GameCanvas::Start_Waiting_DiaLog(T::pleaseWaiting, GameCanvas::withoutCloseButton);
    GameCanvas::loginScr->saveAccount();
}

// -- Keys and touches ------------------------------------------------------------------------------------------------

void ListChar_Screen::updatekey() {
    updatekeyPC();
    if (typeSelect == SELECT_OK) return;
    // For each place, the next one to its left or right. After the last place comes the one at the other end.
    constexpr int toLeft[places] = {1, 2, 0}, toRight[places] = {2, 0, 1};
    const bool isLeft = arrows::take(arrows::LEFT);
    if (isLeft || arrows::take(arrows::RIGHT)) {
        // The first free place can be selected too, to make a new hero.
        const int selectable = isDelChar ? vecListChar->size() : std::min(vecListChar->size() + 1, places);
        const int* const next = isLeft ? toLeft : toRight;
        do selectChar = next[std::clamp(selectChar, 0, places - 1)];
        while (selectChar >= selectable && selectable > 0);
    }
    AvMain::updatekey();
}

void ListChar_Screen::updatePointer() {
    if (typeSelect == SELECT_OK) return;
    for (int i = 0; i < places && GameCanvas::isPointerSelect; i++) {
        const auto [x, y] = mPosShow[size_t(i)];
        if (!GameCanvas::isPointSelect(x - wpl / 2, y - hpl + 10, wpl, hpl)) continue;
        GameCanvas::isPointerSelect = false;
        // On the first free place the player can make a new hero.
        if (i < vecListChar->size() + (isDelChar ? 0 : 1)) {
            selectChar = i;
            if (!isDelChar) cmdSelect->perform();
        }
    }
    for (int i = 0; i < vecDelButton->size(); i++) {
        const auto button = vecDelButton->elementAt(i);
        button->updatePointer();
    }
    AvMain::updatePointer();
}

void ListChar_Screen::setxyPlus12() { GameCanvas::xPlus12 = GameCanvas::yPlus12 = 2; }

bool ListChar_Screen::keyBack() {
    if (!MainScreen::keyBack()) cmdExit->perform();
    return false;
}

// -- Each tick -------------------------------------------------------------------------------------------------------

void ListChar_Screen::update() {
    LoginScreen::updateYPaintLogo(LoginScreen::hLogo);
    // The server may refuse the choice or not answer. Then a dialog says so. When it is closed, the player can choose
    // again.
    if (isSent && !GameCanvas::currentDialog) chooseAgain();
    boat->updateXY(xShip(), yShip(), dySea / 10, int8_t(boat->Dir));
    updateDySea();
    if (GameCanvas::mapBack) GameCanvas::mapBack->updateCloudLogin();
    letHeroesSpeakInTurn();
    LoginScreen::loadCharPart();
    for (int i = 0; i < vecListChar->size(); i++) {
        const auto hero = vecListChar->elementAt(i);
        hero->ySort = hero->y;
        hero->updateChatPopup(14);
        hero->updateDirPaint();
        hero->f++;
        updateAction(hero);
    }
    timeSpec++;
}

// A hero who is locked, or will soon be deleted, says how much time is left. The heroes speak one after the other.
void ListChar_Screen::letHeroesSpeakInTurn() {
    constexpr int ticksOfTurn = 100;
    constexpr int ticksSkipped = 90;  // of the turn of a hero who has nothing to say
    if (timeSpec % ticksOfTurn != 0) return;
    const auto& hero = vecListChar->elementAt(timeSpec / ticksOfTurn % places);
    if (!hero) return;
    const auto timeLeft = " " + CRes::getDay(hero->timeDie);
    if (hero->typeSpecCharList == CHAR_LOCK)
        hero->strChatPopup = T::chatKhoaChar + timeLeft;
    else if (hero->typeSpecCharList == CHAR_DEL)
        hero->strChatPopup = T::chatXoaChar + timeLeft;
    else
        timeSpec += ticksSkipped;
}

// Updates a figure. The chosen hero poses for a moment, runs to the ship and jumps aboard.
void ListChar_Screen::updateAction(const Ref<Other_Player>& hero) {
    auto& h = *hero;
    switch (h.Action) {
        case MainObject::AC_STAND:
            return showNextFrame(h, h.feStand);
        case MainObject::AC_MOVE:
            showNextFrame(h, h.feRun);
            h.x += h.vx;
            h.y += h.vy;
            if (MainObject::getDistance(h.x, h.y, h.toX, h.toY) >= 12) return h.move_to_XY_Normal();
            h.Action = MainObject::AC_UP_BOAT;
            h.vx = (boat->x - h.x - 10) / 6;
            h.vy = (boat->y - 2 - h.y) / 6;
            h.f = 0;
            h.Dir = h.type_left_right = MainObject::DIR_RIGHT;
            return;
        case MainObject::AC_FIRE:
            if (h.f < int(std::size(mActionFire))) {
                h.frame = mActionFire[h.f];
                return;
            }
            h.Action = MainObject::AC_MOVE;
            h.f = 0;
            h.toX = boat->x - 10;
            h.toY = boat->y + 24;
            if (typeSelect == SELECT_OK) cmdSelect->perform();  // tells the server
            return;
        case MainObject::AC_UP_BOAT:
            return jump(h);
    }
}

// Moves the hero on in his jump to the ship, and lets him stand there at its end.
void ListChar_Screen::jump(Other_Player& h) {
    h.frame = MainObject::boardingPosture;
    h.x += h.vx;
    h.y += h.vy;
    if (h.f < 4)
        h.dy = h.f == 1 ? 10 : 12;
    else if (h.dy > 3)
        h.dy = 27 - 5 * h.f;
    if (h.f < 5) return;
    h.Action = MainObject::AC_STAND;
    h.dy = h.vx = h.vy = 0;
    h.x = boat->x - 30;
    h.y = boat->y - 2;
    // If the server has not answered yet, the game asks again, but only for an account with a single hero.
    const auto dialog = as<MsgDialog>(GameCanvas::currentDialog);
    if (vecListChar->size() == 1 && dialog && dialog->type == MsgDialog::WAITING)
        send(GlobalService::SELECT_CHAR_BY_GAME, h.ID);
}

void ListChar_Screen::updateDySea() {
    if (CRes::random(40) == 0) vySea = CRes::random(2) == 0 ? -4 : 4;
    if (dySea >= 1 && vySea > 0) vySea = -4;
    if (dySea <= -51 && vySea < 0) vySea = 4;
    dySea += vySea;
}

// -- Paint -----------------------------------------------------------------------------------------------------------

void ListChar_Screen::paint(mGraphics& g) {
    const auto back = GameCanvas::mapBack;
    if (back)
        guarded("login background", [&] {
            back->paintBgLogin(g);
            back->paintObjFristLogin(g);
        });
    LoginScreen::paintLogo(g, MotherCanvas::hw);
    if (boat->isPaint)
        guarded("paint the ship", [&] {
            boat->paintFrist(g);
            boat->paintBuom(g);
            boat->paintLast(g, GameCanvas::Day_Night);
        });
    for (int i = 0; i < places; i++) paintPlace(g, i);
    if (back) guarded("login background", [&] { back->paintObjLastLogin(g); });
    paintMarker(g);
    for (int i = 0; i < vecDelButton->size(); i++) {
        const auto& button = vecDelButton->elementAt(i);
        button->paint(g, button->xCmd, button->yCmd);
    }
    for (int i = 0; i < vecListChar->size(); i++) {
        const auto& hero = vecListChar->elementAt(i);
        const int state = hero->typeSpecCharList;
        const int color = state == CHAR_DEL ? COLOR_RED : state == CHAR_LOCK ? COLOR_ORANGE : COLOR_WHITE;
        constexpr int notInWorld = -1;
        hero->paintName(g, color, notInWorld);
        hero->paintLV(g, color);
        if (hero->chat) hero->chat->paint(g);
    }
    GameCanvas::resetTrans(g);
    MainScreen::paint(g);
}

void ListChar_Screen::paintPlace(mGraphics& g, int i) {
    const auto [x, y] = mPosShow[size_t(i)];
    const int n = vecListChar->size();
    if (const auto& hero = vecListChar->elementAt(i)) {
        hero->paintShadow(g, hero->x);
        hero->paintCharSelect(g, hero->x, hero->y - hero->dy, hero->type_left_right, hero->frame);
    } else if (!isDelChar) {
        if (MainObject::imgShadow) g.drawImage(MainObject::imgShadow, x + 1, y, anchorCentre);
        if (i == n) {
            paintRect(g, x - 18, y - 32, 36, 16, BOR_WHITE, 4);
            mFont::sans_7b_white->drawString(g, T::create, x, y - 30, mFont::CENTER);
        }
    }
}

// For players with keys, an arrow marks the selected place. While they choose whom to delete, it is a cross.
void ListChar_Screen::paintMarker(mGraphics& g) {
    if (selectChar < 0 || selectChar >= places || !GameCanvas::isTouchNoOrPC() || typeSelect == SELECT_OK) return;
    const auto [x, y] = mPosShow[size_t(selectChar)];
    if (!isDelChar)
        paintFocus(g, x, y - 52);
    else if (imgIconDel)
        g.drawImage(imgIconDel, x, y - 52, anchorCentre);
}

// Draws the arrow over the selected place. If it has a single picture, it bobs up and down. If it has several, they are
// shown forwards and backwards in turn.
void ListChar_Screen::paintFocus(mGraphics& g, int x, int y) {
    if (!fraIconfocus) return;
    if (fraIconfocus->nFrame == 1)
        return fraIconfocus->drawFrame(0, x, y - GameCanvas::gameTick % 5, 0, anchorCentre, g);
    if (GameCanvas::gameTick % 3 == 0) {
        frameIconfocus += isNextFrame ? 1 : -1;
        if (frameIconfocus >= fraIconfocus->nFrame - 1) isNextFrame = false;
        if (frameIconfocus < 1) isNextFrame = true;
    }
    fraIconfocus->drawFrame(frameIconfocus, x, y - 3, 0, anchorCentre, g);
}
