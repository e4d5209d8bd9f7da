/*
 * Runs the tutorial as a chain of hints, each a text box that may have a gliding hand beside it.
 * The table of lessons gives a hint its text, width and place, the step to save and the hint that
 * follows. create() looks up the lesson and lays out the box, update() moves the hand and takes
 * keys and taps, and setActionHelp() turns the text's pages, closes the hint and adds the next.
 * GameScreen::indexHelp holds the saved step, from which setNextHelp() resumes when a chain has
 * ended or was broken off.
 */
#include "character/MainHelp.h"

#include <algorithm>

#include "character/MainQuest.h"
#include "effects/Point_Focus.h"
#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "game/SaveRms.h"
#include "items/MainItem.h"
#include "items/MainTabShop.h"
#include "items/TabEquip.h"
#include "net/GlobalService.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "social/ChatTabScreen.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/RunWord.h"
#include "ui/T.h"
#include "ui/TabScreen.h"
#include "world/Player.h"

namespace {

using C = GameCanvas;
using H = MainHelp;
using HUD = Interface_Game;
using Tab = MainTab;

constexpr const char* forum = "skerrow.example/forum";
// NONE: no text, no step or no hint. OFF: the step that is saved when the player skips the tutorial.
constexpr int NONE = -2, OFF = -1;
// The widths of hints, in pixels.
constexpr int narrow = 100, wide = 140;

// The dialogs' commands carry these numbers, and commandPointer() gets them back as `index`. For
// CMD_ANSWER, the sub-index is 1 for yes and 0 for no.
enum Command { CMD_OFFER_GUIDE = 0, CMD_ANSWER = 1, CMD_WELCOMED = 2 };
// Which corner of a hint's box lies at its (x, y).
enum Corner { TOP_LEFT = 0, TOP_RIGHT = 1, BOTTOM_LEFT = 2, MIDDLE = 3, BOTTOM_MIDDLE = 33, BOTTOM_RIGHT = -1 };
// Where the hand points.
enum Hand { LEFT = 0, RIGHT = 1, UP = 2, DOWN = 3, DOWN_MIRRORED = 5, LEFT_SLOWLY = 10 };
// The pages of the hero's window, from top to bottom.
enum Page { BAG, WORN, HERO, SKILLS, QUESTS, SETTINGS };

// SaveIndexHelp() takes no argument, so the step has to be in indexHelp before the call.
void save(int step) {
    GameScreen::indexHelp = step;
    SaveRms::SaveIndexHelp();
}

// Returns whether the touch screen shows a pad for walking.
bool hasPad() { return C::isTouch && HUD::typeTouch != HUD::TOUCH; }

// Places a hint. `corner` is the corner of its box that lies at (x, y).
void placeBox(H& hint, int x, int y, Corner corner) {
    hint.x = x;
    hint.y = y;
    hint.archor = corner;
}

void turnWindowTo(Page page) {
    const auto& tabs = C::tabAllScr;
    // With any other screen open, the hint only points and no page is turned.
    if (!(C::currentScreen == tabs)) return;
    // setTabSelect() is not told the page, so idSelect must be set before it, and the new page is
    // in tabCurrent only afterwards.
    tabs->idSelect = page;
    tabs->setTabSelect();
    tabs->tabCurrent->beginFocus();
}

// -- Where hints and their hands are. A hint that isn't placed here stands above the soft keys. ----------------------

template <Page page>
void atIcon(H& hint) {
    // The value of `page` counts icons from the top: BAG is 0 and SKILLS is 3, so its hand stands
    // three icon heights lower. The order of the enum must therefore match the order of the pages.
    hint.createPoint(Tab::xTab + 42, Tab::yFirstIcon(C::tabAllScr->vecTabs->size()) + page * Tab::hItemTab, LEFT);
}

// Points at a page's icon. If the hero's window is open, the function also opens that page.
template <Page page>
void atPage(H& hint) {
    atIcon<page>(hint);
    turnWindowTo(page);
}

void atBars(H& hint) {
    placeBox(hint, 100, 5, TOP_LEFT);
    hint.createPoint(100, 25, LEFT);
}

void atHotKeys(H& hint) { hint.setHotKey(); }

void atPad(H& hint) { hint.setMove(); }

void atTargetButton(H& hint) {
    constexpr int touchTheGround = 8;
    // Without a pad the player walks and aims by touching the ground, so another text replaces the
    // lesson's. That works because the box is measured after this function has run.
    if (C::isTouch && !hasPad()) hint.str = T::mHelp[touchTheGround];
    if (!hasPad()) return;
    const auto [x, y] = HUD::mPosOther[HUD::NEXT_FOCUS];
    placeBox(hint, x - 15, y, TOP_RIGHT);
    hint.createPoint(x - 15, y + 20, RIGHT);
}

void atSwapKeysButton(H& hint) {
    // With keys there is no such button, so the hint keeps its usual place and gets no hand.
    if (!C::isTouch) return;
    const auto [x, y] = HUD::mPosOther[HUD::OTHER_HOT_KEYS];
    placeBox(hint, x - 15, y + 20, BOTTOM_RIGHT);
    hint.createPoint(x - 15, y + 15, RIGHT);
}

void beside(H& hint, int x, int y) {
    placeBox(hint, x + 35, y, TOP_LEFT);
    hint.createPoint(x + 35, y + 15, LEFT);
}

void atChatButton(H& hint) {
    if (C::isTouch) beside(hint, HUD::mPosOther[HUD::CHAT][0], HUD::mPosOther[HUD::CHAT][1]);
}

void atMessages(H& hint) { beside(hint, HUD::xNumMess, HUD::yNumMess); }

void atDrop(H& hint) {
    // This place stays if no free drop is found; the hint then has no hand.
    placeBox(hint, 0, 0, TOP_LEFT);
    for (int i = 0; i < GameScreen::vecPlayers->size(); i++) {
        const auto& drop = *GameScreen::vecPlayers->elementAt(i);
        const auto kind = drop.typeObject;
        if (kind != MainObject::CAT_ITEM && kind != MainObject::CAT_POTION && kind != MainObject::CAT_POTION_MATERIAL)
            continue;
        if (drop.objMainFocus) continue;  // somebody has taken it
        // The drop's position is one on the map and not on the screen, so layOut() must not force
        // the box into the screen.
        hint.isInMap = true;
        placeBox(hint, drop.x, drop.y - 40, BOTTOM_MIDDLE);
        return hint.createPoint(hint.x, hint.y, DOWN);
    }
}

void atWayToBag(H& hint) {
    if (C::isTouch) return atBars(hint);
    placeBox(hint, 20, MotherCanvas::h - 30, BOTTOM_LEFT);
    hint.createPoint(hint.x, hint.y, DOWN);
}

// Points at the first potion in the bag. Places run row by row: with 5 columns, place 7 is in
// column 2 of row 1, both counted from 0. Without a potion, the hint has no hand.
void atPotion(H& hint) {
    const int columns = MainTabShop::maxNumItemW, side = Tab::wItem;
    for (int i = 0; i < Player::vecInventory->size(); i++)
        if (Player::vecInventory->elementAt(i)->typeObject == MainObject::CAT_POTION)
            return hint.createPoint(
                Tab::xTab + Tab::wTab / 2 - side * columns / 2 + side / 2 + mod(i, columns) * side + 24,
                Tab::yTab + quot(i, columns) * side + side / 2 + 32, LEFT_SLOWLY);
}

void atHat(H& hint) {
    const auto& slot = TabEquip::mposEquip[MainObject::WEAR_HAT];
    hint.createPoint(slot[0] + 32, slot[1] + 12, LEFT_SLOWLY);
}

int xContent() { return Tab::xTab + Tab::wTab / 2 - (Tab::wTab - 70) / 2 + 10; }

// The page HERO has two views. Their titles stand side by side.
void atLeftTitle(H& hint) { hint.createPoint(xContent() + (Tab::wTab - 22) / 4, Tab::yTab + 20, LEFT); }

void atRightTitle(H& hint) {
    // The titles' hands stand at one and at three quarters of the same width.
    hint.createPoint(xContent() + 3 * ((Tab::wTab - 22) / 4), Tab::yTab + 20, LEFT);
    const auto& page = C::tabAllScr->tabCurrent;
    // If the left view is open, opens the right one.
    if (C::currentScreen == C::tabAllScr && page->levelTab == 0) page->updateChangeTabInfo();
}

void atSkills(H& hint) { hint.createPoint(xContent() + 60, Tab::yTab + 56, LEFT); }

void atSettings(H& hint) {
    if (!C::isTouch) atPage<SETTINGS>(hint);
}

void atQuickMenuButton(H& hint) {
    const auto [x, y] = HUD::mPosOther[HUD::QUICK_MENU];
    placeBox(hint, x + 35, y + 35, TOP_LEFT);
    hint.createPoint(hint.x, hint.y, LEFT);
}

// One row of the table below, found by its kind and sub together. Hints of one kind follow each
// other by sub: HOT_KEY 0 leads to HOT_KEY 1, which names no follower and so ends the chain until
// something else adds a hint.
struct Lesson {
    int kind, sub;
    // The hint's text in T::mHelp on touch screens and with keys; NONE where the hint isn't shown.
    int forTouch, forKeys;
    int width;
    // Runs when the text and the width are known but the box is not yet laid out, so it may change
    // the text and the corner. With nullptr, the hint keeps its usual place.
    void (*place)(H&);
    // The step of the tutorial that is saved when the hint appears, and when the player has read it.
    int savedWhenShown = NONE, savedWhenRead = NONE;
    int nextKind = NONE, nextSub = 0;  // the hint that follows
};

// clang-format off
constexpr Lesson lessons[] = {
    // kind             sub  touch keys  width   place                  saved when shown   when read     next
    {H::MP_HP,          0,   2,    2,    narrow, atBars,                H::MP_HP,          NONE,         H::MOVE},
    {H::MOVE,           0,   7,    6,    narrow, atPad,                 H::MOVE,           NONE,         H::HOT_KEY},
    {H::HOT_KEY,        0,   3,    3,    narrow, atHotKeys,             H::HOT_KEY,        NONE,         H::HOT_KEY, 1},
    {H::HOT_KEY,        1,   5,    4,    narrow, atHotKeys,             H::HOT_KEY},
    {H::NEXT_FOCUS,     0,   10,   9,    narrow, atTargetButton,        H::NEXT_FOCUS,     NONE,         H::CHANGE_HOT_KEY},
    {H::CHANGE_HOT_KEY, 0,   18,   17,   narrow, atSwapKeysButton,      H::CHANGE_HOT_KEY, NONE,         H::CHAT},
    {H::CHAT,           0,   13,   12,   narrow, atChatButton,          H::CHAT,           NONE,         H::EVENT_M},
    {H::EVENT_M,        0,   15,   14,   narrow, atMessages,            H::EVENT_M,        H::GET_ITEM},
    {H::GET_ITEM,       0,   20,   19,   narrow, atDrop,                H::INVENTORY},
    {H::INVENTORY,      0,   22,   21,   narrow, atWayToBag,            H::NEXT_INVENTORY},
    {H::NEXT_INVENTORY, 0,   23,   23,   wide,   atIcon<BAG>,           H::NEXT_INVENTORY, NONE,         H::NEXT_INVENTORY, 1},
    {H::NEXT_INVENTORY, 1,   24,   24,   narrow, atPotion,              NONE,              NONE,         H::EQUIP},
    {H::EQUIP,          0,   25,   25,   wide,   atPage<WORN>,          NONE,              NONE,         H::EQUIP, 1},
    {H::EQUIP,          1,   26,   26,   wide,   atHat,                 NONE,              NONE,         H::EQUIP, 2},
    {H::EQUIP,          2,   27,   27,   wide,   nullptr,               NONE,              H::QUEST},
    {H::QUEST,          0,   28,   28,   wide,   nullptr,               H::QUEST},
    {H::QUEST,          1,   29,   29,   narrow, atBars},
    {H::QUEST,          2,   30,   30,   narrow, atPage<QUESTS>,        NONE,              NONE,         H::QUEST, 3},
    {H::QUEST,          3,   31,   31,   narrow, nullptr,               NONE,              H::LV_UP},
    {H::LV_UP,          0,   32,   32,   wide,   nullptr,               NONE,              H::SKILL},
    {H::SKILL,          0,   33,   33,   wide,   atPage<SKILLS>,        NONE,              NONE,         H::SKILL, 1},
    {H::SKILL,          1,   34,   34,   wide,   atSkills,              NONE,              NONE,         H::INFO},
    {H::INFO,           0,   36,   36,   wide,   atPage<HERO>,          NONE,              NONE,         H::INFO, 1},
    {H::INFO,           1,   37,   37,   wide,   atLeftTitle,           NONE,              NONE,         H::INFO, 2},
    {H::INFO,           2,   38,   38,   wide,   atRightTitle,          NONE,              NONE,         H::INFO, 3},
    {H::INFO,           3,   39,   39,   wide,   nullptr,               NONE,              H::SETTING},
    {H::SETTING,        0,   NONE, 40,   wide,   atSettings,            H::END},
    {H::SETTING,        1,   41,   NONE, wide,   atQuickMenuButton,     H::END},
    {H::BUY_SELL,       0,   42,   42,   wide,   nullptr},
    {H::UPGRADE,        0,   43,   43,   wide,   nullptr},
    {H::BOSS,           0,   44,   44,   wide,   nullptr},
};
// clang-format on

const Lesson* lessonOf(const H& hint) {
    // The dialogs HELLO_1 and BEGINNEW have no row, so the result is null for them, and callers
    // must check it.
    const auto found =
        std::ranges::find_if(lessons, [&](const Lesson& l) { return l.kind == hint.type && l.sub == hint.typeSub; });
    return found == std::end(lessons) ? nullptr : found;
}

// Works out the height from the wrapped text, since places need it before layOut() has set hint.h.
int heightOf(const H& hint) { return int(hint.fontPaint->splitFontArray(hint.str, hint.w).size()) * C::hText; }

void layOut(H& hint) {
    hint.strShow = hint.fontPaint->splitFontArray(hint.str, hint.w);
    hint.h = heightOf(hint);
    const int corner = hint.archor;
    const bool isCentred = corner == MIDDLE || corner == BOTTOM_MIDDLE;
    // Turns the named corner into the top left one. For a box 100 wide and 40 high at (160, 200),
    // BOTTOM_MIDDLE gives (110, 160), TOP_RIGHT gives (60, 200) and BOTTOM_RIGHT gives (60, 160).
    hint.xbegin = hint.x - (isCentred ? hint.w / 2 : corner == TOP_RIGHT || corner == BOTTOM_RIGHT ? hint.w : 0);
    hint.ybegin = hint.y - (corner == MIDDLE ? hint.h / 2 : corner == TOP_LEFT || corner == TOP_RIGHT ? 0 : hint.h);
    if (!hint.isInMap) {
        // A button at the edge must not push its hint off the screen.
        hint.xbegin = std::max(0, std::min(hint.xbegin, MotherCanvas::w - hint.w - 6));
        hint.ybegin = std::max(0, std::min(hint.ybegin, MotherCanvas::h - hint.h - 3));
    }
    // The text starts 3 pixels inside the frame, so this must come after xbegin and ybegin have
    // got their final values.
    hint.runText->startDialogChain(hint.str, 0, hint.xbegin + 3, hint.ybegin + 3, hint.w, hint.fontPaint);
}

void offerGuide(const Ref<H>& owner) {
    const auto answers = make<mVector<iCommand>>();
    answers->addElement(make<iCommand>(T::textHelp, int(CMD_ANSWER), 1, owner));
    answers->addElement(make<iCommand>(T::boqua, int(CMD_ANSWER), 0, owner));
    C::Start_Normal_DiaLog(T::mHelp[1], answers, false);
}

}  // namespace

// Sets up the hint in a fixed order: the text and width, the usual place, the lesson's own place,
// and the layout last, because a place function may change anything set before it.
void MainHelp::create(int kind, int sub) {
    type = kind;
    typeSub = sub;
    fontPaint = mFont::sans_7_white;
    runText = make<RunWord>();
    const auto lesson = lessonOf(*this);
    const int text = !lesson ? NONE : C::isTouch ? lesson->forTouch : lesson->forKeys;
    isRemove = text == NONE;  // without a text, the object only opens a dialog or saves a step
    if (!isRemove) {
        str = T::mHelp[text];
        w = lesson->width;
        // Set first, so that place functions which return early leave a usable place behind.
        placeBox(*this, MotherCanvas::hw, MotherCanvas::h - 2 * C::hCommand, BOTTOM_MIDDLE);
        if (lesson->place) guarded("the place of a hint", [&] { lesson->place(*this); });
        layOut(*this);
    } else if (type == HELLO_1) {
        cmd = make<iCommand>(T::close, int(CMD_WELCOMED), self(this));
        C::Start_Normal_DiaLog(T::mHelp[0] + forum, cmd, false);
    } else if (type == BEGINNEW) {
        offerGuide(self(this));
    }
    // Also runs when the lesson has no text for this kind of device: on touch screens, SETTING 0
    // shows nothing but still saves END.
    if (lesson && lesson->savedWhenShown != NONE) save(lesson->savedWhenShown);
    // The key or tap that has opened the hint must not close it as well.
    C::clearAll();
}

// Puts a hand at the given point. `ar` is a value of Hand and selects the glide and the turn of
// the picture. The first speed is kept in vxMax and vyMax too, because update() wears vx and vy
// down to 0 and needs them for the next round.
void MainHelp::createPoint(int xHand, int yHand, int ar) {
    struct Motion {
        int hand, vx, vy, turn;
    };
    constexpr Motion motions[] = {{LEFT, -5, 0, mGraphics::TRANS_NONE},
                                  {RIGHT, 5, 0, mGraphics::TRANS_MIRROR},
                                  {UP, 0, -5, mGraphics::TRANS_ROT90},
                                  {DOWN, 0, 5, mGraphics::TRANS_ROT270},
                                  {DOWN_MIRRORED, 0, 5, mGraphics::TRANS_MIRROR_ROT90},
                                  {LEFT_SLOWLY, -3, 0, mGraphics::TRANS_NONE}};
    p = make<Point_Focus>(xHand, yHand, xHand, yHand, 0);
    for (const auto& motion : motions) {
        if (motion.hand != ar) continue;
        p->vx = p->vxMax = motion.vx;
        p->vy = p->vyMax = motion.vy;
        p->dis = motion.turn;
    }
}

void MainHelp::setHotKey() {
    // With a pad, the box hangs from its top right corner and the hand goes below it, hence the
    // added height. Otherwise the box stands on (x, y), so its lower edge is already there.
    const auto [xKey, yKey] = HUD::mPosKillCur[hasPad() ? 1 : 2];
    placeBox(*this, xKey, yKey - 30, hasPad() ? TOP_RIGHT : BOTTOM_MIDDLE);
    createPoint(x, y + (hasPad() ? heightOf(*this) : 0), DOWN_MIRRORED);
}

void MainHelp::setMove() {
    constexpr int touchTheGround = 8;
    if (C::isTouch && !hasPad()) str = T::mHelp[touchTheGround];
    if (!hasPad()) return;
    placeBox(*this, HUD::xPointMove + 15, HUD::yPointMove - 45, TOP_LEFT);
    // The box hangs down from y, so its height is added to bring the hand to its lower edge.
    createPoint(x, y + heightOf(*this), DOWN);
}

// -- Tick, keys and taps ---------------------------------------------------------------------------------------------

void MainHelp::update() {
    if (isRemove) return;
    if (C::getShowCmd()) {
        updatekey();
        // A key may just have closed the hint. Without this check, a tap in the same tick would
        // run setActionHelp() again and add the next hint twice.
        if (!isRemove) updatePointer();
    }
    runText->updateDlg();
    if (!p) return;
    // The hand glides, rests, and begins again.
    if (++p->f <= 9) {
        p->x += p->vx;
        p->y += p->vy;
        // Brings each speed 1 nearer to 0, whatever its sign. A start of 5 moves the hand by 5 + 4
        // + 3 + 2 + 1 = 15 pixels, and the slow start of 3 moves it by 6.
        for (int* v : {&p->vx, &p->vy}) *v -= std::clamp(*v, -1, 1);
    } else if (p->f == 15) {
        p->create(p->toX, p->toY);
        p->f = 0;
        p->vx = p->vxMax;
        p->vy = p->vyMax;
    }
}

// The hint about a thing on the ground (GET_ITEM) stays until the hero picks something up.
void MainHelp::updatekey() {
    if (type != GET_ITEM && C::AnyKey()) setActionHelp();
}

void MainHelp::updatePointer() {
    if (type != GET_ITEM && C::isPointerSelect) setActionHelp();
}

void MainHelp::setActionHelp() {
    const auto lesson = lessonOf(*this);
    if (!lesson) return;
    // While there is more text to show, a key or tap only moves the text on. The input is cleared
    // so that it does nothing else.
    if (!runText->checkDlgStep()) {
        runText->nextDlgStep();
        return C::clearAll();
    }
    isRemove = true;
    // The key that confirms does nothing else now. Other keys and taps also reach the button that the hint explains.
    if (C::UseKey(C::NEW_CENTER)) C::clearAll();
    // No row of the table has both a follower and a step to save when read, so this save can't
    // overwrite one that the next hint has just made.
    if (lesson->nextKind != NONE) GameScreen::addHelp(lesson->nextKind, lesson->nextSub);
    if (lesson->savedWhenRead != NONE) save(lesson->savedWhenRead);
    // The next hint explains a chat message, which is added here.
    if (type == CHAT) C::chatTabScr->addNewChat(T::brigal, "", T::chucban, 0, false);
}

void MainHelp::commandPointer(int index, int subIndex) {
    if (index == CMD_OFFER_GUIDE) return offerGuide(self(this));  // nothing sends this command
    if (index != CMD_WELCOMED && index != CMD_ANSWER) return;
    // Closes the answered dialog before anything new is opened.
    C::end_Dialog();
    if (index == CMD_WELCOMED) {
        // Keeps the step BEGINNEW, so that the welcome counts as done before the server is told to
        // begin.
        save(BEGINNEW);
        GlobalService::gI()->BeginGame();
    } else if (subIndex == 1) {
        // Needs no save here, as the lesson MP_HP saves its own step when it appears.
        GameScreen::addHelp(MP_HP, 0);
    } else {
        // OFF is negative, and setNextHelp() adds no hint for negative steps, so the tutorial
        // stays off.
        save(OFF);
    }
}

void MainHelp::paint(mGraphics& g) {
    if (isRemove) return;
    // The frame is 3 pixels larger than the box, which makes room for the inset of the text.
    paintRect(g, xbegin, ybegin, w + 3, h + 3, BOR_WHITE, 4);
    runText->paintText(g);
    if (!p) return;
    // The picture is loaded when a hand is first painted, and kept after that.
    if (!imgHand) imgHand = mImage::createImage("/interface/hand.png");
    g.drawRegion(imgHand, 0, 0, 14, 16, p->dis, float(p->x), float(p->y), anchorCentre);
}

// -- The steps of the tutorial ---------------------------------------------------------------------------------------

bool MainHelp::checkIndexHelp(int typeCheck) {
    const auto& hints = GameScreen::vecHelp;
    // The list may be null, which counts as having no hints.
    for (int i = 0; hints && i < hints->size(); i++)
        if (hints->elementAt(i)->type == typeCheck) return true;
    return false;
}

void MainHelp::checkRemoveIndexHelp(int typeCheck) {
    if (const auto& hints = GameScreen::vecHelp)
        hints->removeIf([&](const auto& hint) { return hint->type == typeCheck; });
}

// Adds the hint with which the saved step goes on. Some steps need the flag `isHanhTrang`, because
// their hints point into the hero's window; without it, they are left for a later call.
void MainHelp::setNextHelp(bool isHanhTrang) {
    const int step = GameScreen::indexHelp;
    switch (step) {
        case HOT_KEY:
            // The hot keys have been explained by now, so the tutorial moves on to the next
            // lesson, and hints of the old kind are taken away.
            GameScreen::addHelp(NEXT_FOCUS, 0);
            return checkRemoveIndexHelp(HOT_KEY);
        case NEXT_INVENTORY:
        case SKILL:
            if (isHanhTrang) GameScreen::addHelp(step, 0);
            return;
        case SETTING:
            // On touch screens this lesson has no text, and adding it would only save END.
            if (isHanhTrang && !C::isTouch) GameScreen::addHelp(SETTING, 0);
            return;
        case QUEST:
            // Goes on at sub 2, which opens the page of quests; with an empty list there would be
            // nothing to explain.
            if (isHanhTrang && Player::vecQuest->size() > 0) GameScreen::addHelp(QUEST, 2);
            return;
        default:
            // Other steps begin again at their first hint: a saved CHAT shows CHAT 0. NONE and OFF
            // are below 0 and add nothing.
            if (step >= 0) GameScreen::addHelp(step, 0);
    }
}
