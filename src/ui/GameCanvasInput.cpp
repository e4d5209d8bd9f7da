// Collects the keys and touches that come between two ticks. Screens, dialogs and menus read them in the next tick, but
// text fields get the keys at once, and a phone's back button acts at once.
#include <algorithm>
#include <cctype>
#include <cstdlib>
#include <initializer_list>

#include "game/GameMidlet.h"
#include "game/GameScreen.h"
#include "social/ChatTextField.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/MainDialog.h"
#include "ui/MainScreen.h"
#include "ui/Menu.h"
#include "ui/MsgDialog.h"
#include "ui/TField.h"
#include "world/Player.h"

namespace {

constexpr int keyEscape = -27;

// The key slots for left, up, right and down: an arrow key, a digit key, a key of a PC.
constexpr int moveSlots[4][3] = {{4, 24, 34}, {2, 22, 32}, {6, 26, 36}, {8, 28, 38}};

// The slots of the keys for each action, from ACTION_UNI_TAB_SCREEN to ACTION_UNI_EQUIP.
const std::initializer_list<int> actionSlots[] = {{12, 40}, {21, 31}, {13, 41}, {23, 33}, {42},     {5, 25, 35},
                                                  {20, 43}, {27, 37}, {11, 44}, {29, 39}, {10, 45}, {46},
                                                  {47},     {48},     {49},     {50},     {51}};

struct KeySlot {
    int code;
    int slot;
    // Releasing the key also clears a press that nobody has read yet.
    bool isClearedOnRelease;
};
// The codes from -1 to -7 are the arrows up, down, left and right, the key that confirms, and those for the buttons in
// the left and the right lower corner. The others are characters.
constexpr KeySlot slotByCode[] = {{-1, 2, true},   {-2, 8, true},   {-3, 4, true},   {-4, 6, true},   {-5, 5, true},
                                  {10, 5, true},   {-6, 12, false}, {-7, 13, false}, {42, 10, false}, {35, 11, false},
                                  {48, 20, false}, {49, 21, false}, {50, 22, false}, {51, 23, false}, {52, 24, false},
                                  {53, 25, false}, {54, 26, false}, {55, 27, false}, {56, 28, false}, {57, 29, false}};

const KeySlot* slotOf(int keyCode) {
    const auto found = std::ranges::find(slotByCode, keyCode, &KeySlot::code);
    return found == std::end(slotByCode) ? nullptr : found;
}

void press(int slot) {
    GameCanvas::keyMyHold[slot] = true;
    GameCanvas::keyMyPressed[slot] = true;
}

void endTouch() {
    GameCanvas::isPointerDown = false;
    GameCanvas::isPointerRelease = false;
}

// Closes the chat line, or performs the close button of the dialog, menu or screen in front. If that has none, the
// current screen decides what the device's back button does.
void goBack() {
    using C = GameCanvas;
    const Ref<AvMain> front = !C::currentDialog && C::isMenuShow() ? Ref<AvMain>(C::menuCur) : C::frontReceiver();
    if (!front) return;
    if (const auto chatLine = as<ChatTextField>(front))
        chatLine->setChat();
    else if (const auto close = front->backCMD)
        close->perform();
    else if (const auto screen = C::currentScreen)
        screen->keyBack();
}

bool isIn(int px, int py, int x, int y, int w, int h) { return px >= x && px <= x + w && py >= y && py <= y + h; }

}  // namespace

// -- Events ----------------------------------------------------------------------------------------------------------

// Called for each key and touch. The hero no longer counts as idle, and the game no longer reconnects by itself.
void GameCanvas::noteActivity() {
    tickAction = 4500;
    Player::isAFK = false;
    MsgDialog::isAuroReconect = false;
    // This keeps the game from restarting the hero's automatic fight after a reconnection.
    if (Player::StepAutoRe == Player::AUTO_RE_CHECK_AUTO_OK) Player::StepAutoRe = Player::AUTO_RE_WAIT;
}

void GameCanvas::keyPressed(int keyCode) {
    noteActivity();
    // On a phone the device's own back button has the code of Escape.
    if (keyCode == keyEscape && !isTouchNoOrPC()) {
        guarded("back", goBack);
        return;
    }
    const bool isLetter = keyCode >= 65 && keyCode <= 122, isDigit = keyCode >= 48 && keyCode <= 57;
    if (TField::isQwerty && (isLetter || isDigit || keyCode == 8 || keyCode == 10 || keyCode == 13 || keyCode == 32))
        keyAsciiPress = keyCode;
    mapKeyPress(keyCode);
}

void GameCanvas::mapKeyPress(int keyCode) {
    guarded("key", [&] {
        if (const auto dialog = currentDialog ? currentDialog : subDialog)
            dialog->keypress(keyCode);
        else if (ChatTextField::isShow)
            ChatTextField::gI()->keyPressed(keyCode);
        else if (const auto screen = currentScreen)
            screen->keyPress(keyCode);
    });
    if (GameMidlet::DEVICE == GameMidlet::JAVA && isTouch) GameScreen::isShowFocusTK = true;
    if (isSendChatpopup) {
        isSendChatpopup = false;
        return;
    }
    if (keyPressPc(keyCode)) return;
    if (TField::isQwerty && !ChatTextField::isShow) {
        // These letters of a full keyboard are hot keys, like the digits 1, 3, 5, 7 and 9.
        const std::string_view letters = "RTYUI";
        const auto at = keyAsciiPress > 0 ? letters.find(char(std::toupper(keyAsciiPress))) : std::string_view::npos;
        if (at != std::string_view::npos) press(21 + 2 * int(at));
    }
    if (const auto* key = slotOf(keyCode)) press(key->slot);
}

void GameCanvas::keyReleased(int keyCode) {
    if (TField::isQwerty) keyAsciiPress = 0;
    mapKeyRelease(keyCode);
}

void GameCanvas::mapKeyRelease(int keyCode) {
    keyReleasedPc(keyCode);
    const auto* key = slotOf(keyCode);
    if (!key) return;
    keyMyHold[key->slot] = false;
    if (key->isClearedOnRelease) keyMyPressed[key->slot] = false;
}

void GameCanvas::onPointerPressed(int x, int y) {
    noteActivity();
    isPointerMove = false;
    isPointerDown = true;
    isPointerEnd = false;
    isPointerRelease = false;
    isPointerSelect = false;
    px = pxLast = x;
    py = pyLast = y;
}

void GameCanvas::onPointerDragged(int x, int y) {
    px = x;
    py = y;
    isPointerSelect = false;
    if (std::abs(px - pxLast) >= 15 || std::abs(py - pyLast) >= 15) isPointerMove = true;
}

void GameCanvas::onPointerReleased(int x, int y) {
    if (!isPointerMove && !isPointerEnd) isPointerSelect = true;
    clearKeyHold();
    clearKeyPressed();
    isPointerEnd = false;
    px = x;
    py = y;
    isPointerMove = false;
    isPointerClick = true;
    isPointerDown = false;
    isPointerRelease = true;
}

// -- Reading and clearing keys and taps ------------------------------------------------------------------------------

bool GameCanvas::keyMove(int Dir) {
    return Dir >= 0 && Dir <= 3 && std::ranges::any_of(moveSlots[Dir], [](int slot) { return keyMyHold[slot]; });
}

void GameCanvas::ClearkeyMove(int Dir) {
    if (Dir < 0 || Dir > 3) return;
    for (const int slot : moveSlots[Dir]) clearKeyHold(slot);
}

bool GameCanvas::isKeyPressed(int index) { return keyMyPressed[index]; }

bool GameCanvas::UseKey(int value) {
    return value >= 0 && value < keySlots && (keyMyHold[value] || keyMyPressed[value]);
}

bool GameCanvas::AnyKey() {
    for (int i = 0; i < keySlots; i++)
        if (UseKey(i)) return true;
    return false;
}

bool GameCanvas::keyActionUni(int action) {
    return action >= 0 && action <= ACTION_UNI_EQUIP && std::ranges::any_of(actionSlots[action], UseKey);
}

void GameCanvas::ClearActionUni(int action) {
    if (action < 0 || action > ACTION_UNI_EQUIP) return;
    for (const int slot : actionSlots[action]) {
        clearKeyHold(slot);
        if (action == ACTION_UNI_CHAT) clearKeyPressed(slot);
    }
}

void GameCanvas::clearKeyHold(int keycode) {
    keyMyHold[keycode] = false;
    endTouch();
}

void GameCanvas::clearKeyPressed(int keycode) {
    keyMyPressed[keycode] = false;
    endTouch();
}

void GameCanvas::clearKeyHold() {
    std::fill(keyMyHold.begin(), keyMyHold.end(), false);
    endTouch();
}

void GameCanvas::clearKeyPressed() {
    std::fill(keyMyPressed.begin(), keyMyPressed.end(), false);
    endTouch();
}

void GameCanvas::clearKeyReleased() {
    std::fill(keyMyReleased.begin(), keyMyReleased.end(), false);
    endTouch();
}

void GameCanvas::clearAll() {
    clearKeyHold();
    clearKeyPressed();
    clearKeyReleased();
    isPointerClick = false;
    isPointerSelect = false;
    isPointerMove = false;
    isPointerDown = false;
}

void GameCanvas::clearMove() {
    for (const int slot : {2, 8, 4, 6}) {
        clearKeyHold(slot);
        clearKeyPressed(slot);
    }
    if (const auto player = GameScreen::player) {
        player->posTransRoad = {};
        player->resetAction();
    }
    clearAll();
}

bool GameCanvas::isPoint(int x, int y, int w, int h) { return isIn(px, py, x, y, w, h); }

bool GameCanvas::isPointer(int x, int y, int w, int h) {
    return (isPointerDown || isPointerRelease) && isPoint(x, y, w, h);
}

bool GameCanvas::isPointSelect(int x, int y, int w, int h) { return isPointerSelect && isPoint(x, y, w, h); }

bool GameCanvas::isPointLast(int x, int y, int w, int h) { return isIn(pxLast, pyLast, x, y, w, h); }
