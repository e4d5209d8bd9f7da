// The controls over the world: arrow pad, hot keys, buttons at the sides; and the effects that work on the hero.
#include <algorithm>

#include "character/MainSkill.h"
#include "character/Skill_Info.h"
#include "effects/NumberMess.h"
#include "game/DelaySkill.h"
#include "game/GameScreen.h"
#include "game/Hotkey.h"
#include "game/Interface_Game.h"
#include "items/Item_Skill_Eff.h"
#include "items/Potion.h"
#include "map/LoadMap.h"
#include "platform/FrameImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "social/Clan_Screen.h"
#include "social/MainEvent.h"
#include "ui/CountDownTicket.h"
#include "ui/GameCanvas.h"
#include "ui/T.h"
#include "ui/TField.h"
#include "world/Player.h"

namespace {

using C = GameCanvas;
using HUD = Interface_Game;

// Each ring picture is a column of parts of this size, so the sheet rows start at 0 for the normal
// ring, 50 for the pressed one and 100 for the face.
constexpr int ringSide = 50;

// Arrows, hot keys, buff keys, side buttons and the inbox icon share one range of control numbers.
// Two controls with the same number would light up together.
bool isLit(int control) { return HUD::timePointer >= 1 && HUD::keyPoint == control; }

// Paints the ring of a hot key. In its picture the pressed ring is below the normal one.
void paintRing(mGraphics& g, int picture, int control, int x, int y) {
    g.drawRegion(AvMain::piece(HUD::imgFire, picture), 0, isLit(control) ? ringSide : 0, ringSide, ringSide,
                 mGraphics::TRANS_NONE, float(x), float(y), anchorCentre);
}

// Paints the face on which a skill or an item lies, within the ring: the third part of the ring's picture.
void paintKeyFace(mGraphics& g, int picture, int x, int y) {
    g.drawRegion(AvMain::piece(HUD::imgFire, picture), 0, 2 * ringSide, ringSide, ringSide, mGraphics::TRANS_NONE,
                 float(x), float(y), anchorCentre);
}

// Paints the plain face of a hot key. It is pale, so that a black digit can be read on it.
void paintPlainKeyFace(mGraphics& g, int x, int y) {
    // The square is 22 pixels wide and centred on the given point, like the pictures that are
    // painted over it with anchorCentre.
    constexpr int half = 11;
    g.setColor(0xE3C48B);
    g.fillRect(x - half, y - half, 2 * half, 2 * half);
}

// Whether a hot key needs a ring. A skill that a workshop has strengthened (lvRelic > 0) already has one.
bool needsRing(const Ref<Hotkey>& hot) { return !hot || !hot->skill || hot->skill->lvRelic == 0; }

// Counts as no village while there is no map yet, so callers need not test loadmap themselves.
bool isInVillage() { return C::loadmap && C::loadmap->mapLang(); }

}  // namespace

void Interface_Game::paintInGame(mGraphics& g) {
    // On a touch screen this list takes the place of the controls. As paintChangTab is skipped
    // too, a change of rows that is under way pauses until the list is gone.
    if (C::isTouch && xShow <= 74 && vecClanDam->size() > 0) return paintInfoClanDam(g);
    const auto& hero = GameScreen::player;
    if (hero && hero->Action != MainObject::AC_DIE) {
        if (C::isTouch && typeTouch == KEYPAD) paintPad(g);
        timePaintIconSkill = 89;
        // While tickPvP is 1 or more the hot keys are hidden, but the pad and the combo bar stay.
        // paintChangTab tests the same condition for the row that comes in.
        if (GameScreen::tickPvP < 1) {
            paintHotKeys(g);
            if (C::isTouch && !isInVillage() && GameScreen::isShowSkillBuff) paintBuffKeys(g);
        }
        if (!Player::mComboSkill.empty() && !Player::isGhost && !isInVillage()) paintComboSkill(g);
    }
    if (C::isTouch && hero) paintSideButtons(g);
    if (C::currentScreen == C::gameScr) {
        paintVecBuffCurrent(g);
        if (!C::isTouch) paintInfoClanDam(g);
    }
    // This must come after paintHotKeys. The last step of the change swaps Player::currentTab, and
    // both rows have to be painted with the same value within one frame. The counter also runs on
    // while the hero is dead, so the change still comes to its end.
    if (timeChangeTab > 0) paintChangTab(g);
}

void Interface_Game::paintPad(mGraphics& g) {
    g.drawImage(AvMain::piece(imgMove, 0), xPointMove, yPointMove, anchorCentre);
    for (int i = 0; i < mKeyMove.size(); i++)
        if (isLit(mKeyMove[i])) paintMoveTouch(g, i);
}

void Interface_Game::paintMoveTouch(mGraphics& g, int i) {
    // Each entry is x, y, width and height within the picture of the pressed pad. The order is
    // left, right, up, down and must match mPosMove, which load_Image_Pointer fills in that order.
    constexpr int arrows[4][4] = {{0, 34, 38, 34}, {63, 34, 38, 34}, {34, 0, 34, 38}, {34, 63, 34, 38}};
    if (i < 0 || i >= 4) return;
    const auto& [x, y, w, h] = arrows[i];
    const auto& [xTo, yTo] = mPosMove[size_t(i)];
    g.drawRegion(AvMain::piece(imgMove, 1), x, y, w, h, mGraphics::TRANS_NONE, float(xTo), float(yTo), anchorCentre);
}

void Interface_Game::paintHotKeys(mGraphics& g) {
    const auto& row = Player::hotkeyPlayer[Player::currentTab];
    for (size_t i = 0; i < mPosKillCur.size(); i++) {
        // mVChangTab holds hundredths of a pixel per tick. With a value of 1000, tick 2 moves the
        // key by 1000 * 2 / 100 = 20 pixels. Multiplying before dividing keeps the fractions of
        // slow movements. Outside a change timeChangeTab is 0, and the key stands exactly at
        // mPosKillCur.
        const int x = mPosKillCur[i][0] + mVChangTab[i][0] * timeChangeTab / 100;
        const int y = mPosKillCur[i][1] + mVChangTab[i][1] * timeChangeTab / 100;
        if (Player::isGhost || !C::isTouch) paintPlainKeyFace(g, x, y);
        // A ghost sees empty frames only: neither skills and items nor digits.
        if (Player::isGhost) {
            g.drawImage(AvMain::imgHotKey, x, y, anchorCentre);
            continue;
        }
        const auto& hot = row[int(i)];
        // Only the key of the main attack turns into the talk sign; the others keep showing what
        // they hold.
        const bool isTalk = i == Hotkey::mainAttack && isPaintIconGiaotiep();
        // The digit is painted before the content of the key, so that the content lies over it. It
        // is left out while the rows change places.
        if (!C::isTouch && timeChangeTab == 0)
            mFont::sans_7b_black->drawString(g, std::to_string(mValueHotKey[i]), x - wSkill / 2 + 9, y, mFont::LEFT);
        paintFramedHotKey(g, hot, i, x, y, isTalk);
    }
}

void Interface_Game::paintFramedHotKey(mGraphics& g, const Ref<Hotkey>& hot, size_t i, int x, int y, bool isTalk) {
    if (!C::isTouch) {
        paintHotKey(g, hot, x, y, 20, isTalk);
        return g.drawImage(AvMain::imgHotKey, x, y, anchorCentre);
    }
    // Only in the arc does the main attack have a ring picture of its own. In a row it looks like
    // its neighbours.
    const int picture = i == Hotkey::mainAttack && typeTouch == KEYPAD ? 1 : 0;
    // The talk sign brings no ring with it, so it gets one even if the skill beneath it has its
    // own.
    const bool hasRing = isTalk || needsRing(hot);
    // The number of potions stands on the ring, so potions are painted after the ring.
    const bool isRingBelow = !isTalk && hot && hot->itemcur;
    // The layers go from bottom to top: face, ring for potions, content, ring for anything else.
    // An empty key gets the face and then the ring; a skill that has its own ring is painted
    // alone.
    if (hasRing) paintKeyFace(g, picture, x, y);
    if (hasRing && isRingBelow) paintRing(g, picture, mValueHotKey[i], x, y);
    paintHotKey(g, hot, x, y, 20, isTalk);
    if (hasRing && !isRingBelow) paintRing(g, picture, mValueHotKey[i], x, y);
}

void Interface_Game::paintBuffKeys(mGraphics& g) {
    for (size_t i = 0; i < mPosKillBuff.size(); i++) {
        const auto& hot = Player::hotkeyBuffPlayer[int(i)];
        // An empty buff slot leaves a gap in its place, as the position depends on the slot and
        // not on how many are filled.
        if (!hot) continue;
        const auto& [x, y] = mPosKillBuff[i];
        paintKeyFace(g, 2, x, y);
        paintHotKey(g, hot, x, y, 20, false);
        paintRing(g, 2, HUD::BUFF + int(i), x, y);
    }
}

// Works for a dead hero too, who keeps these buttons except the one that changes the hot keys. The
// loop relies on the button numbers from CHAT to CLAN being consecutive, since they index the
// positions, the sizes and the pieces of imgOther alike.
void Interface_Game::paintSideButtons(mGraphics& g) {
    const auto& hero = GameScreen::player;
    for (int i = CHAT; i <= CLAN; i++) {
        if (i == CLAN && !hero->clan) continue;
        if (i == OTHER_HOT_KEYS && hero->Action == MainObject::AC_DIE) continue;
        const bool isNews = i == CLAN && Clan_Screen::isNew;
        const auto& [w, h] = mSizeImgOther[size_t(i)];
        // The clan button moves only while there is news. updateNumMess advances numClan under the
        // same condition, so a leftover offset has no effect afterwards.
        const int x = mPosOther[size_t(i)][0], y = mPosOther[size_t(i)][1] + (isNews ? numClan->yNum : 0);
        // h is half the height of the picture, as load_Image_Pointer sets it, so the pressed frame
        // begins at h.
        g.drawRegion(AvMain::piece(imgOther, i), 0, isLit(HUD::SIDE_BUTTON + i) ? h : 0, w, h, mGraphics::TRANS_NONE,
                     float(x), float(y), 0);
        if (isNews && C::gameTick % 10 <= 4) g.drawImage(MainEvent::imgNew, x, y + 3, 0);
    }
}

// -- Hot keys --------------------------------------------------------------------------------------------------------

bool Interface_Game::isPaintIconGiaotiep() {
    // The main attack becomes talking in a village, and elsewhere when the hero may not attack the
    // figure in focus. Outside a village GameScreen::player must exist; paintInGame has tested it
    // before it paints the hot keys.
    return isInVillage() || !GameScreen::player->setFightPk(GameScreen::objFocus);
}

std::string Interface_Game::keyOf(int slot) {
    // Slots count from 0, but a touch screen shows them from 1: slot 0 is called "1". Without
    // touch, the name is the label or number of the real key.
    if (C::isTouch) return std::to_string(slot + 1);
    return TField::isQwerty ? T::mKeyQty[slot] : std::to_string(mValueHotKey.at(size_t(slot)));
}

void Interface_Game::paintHotKey(mGraphics& g, const Ref<Hotkey>& hot, int x, int y, int w, bool isPaintGiaotiep) {
    if (isPaintGiaotiep) {
        constexpr int talk = 2;
        // The sign hops with an offset of -2, -1 or 0 pixels, which changes every 5 ticks. At tick
        // 12, 12 / 5 % 3 is 2, so the offset is 0.
        return AvMain::paintFrame(g, AvMain::fraQuest, talk, x, y + C::gameTick / 5 % 3 - 2, mGraphics::TRANS_NONE,
                                  anchorCentre);
    }
    if (!hot) return;
    hot->paint(g, x, y, w);
    // The delay is painted last, so that it lies over the skill or item.
    DelaySkill::getDelay(hot->getIndexDelay())->paint(g, x - 10, y - 10, w);
}

// Paints the row that comes in and moves the change on by one tick per frame. This row starts from
// mPosKillSub and subtracts the same offset that paintHotKeys adds, so the two rows move in
// opposite directions.
void Interface_Game::paintChangTab(mGraphics& g) {
    const auto& row = Player::hotkeyPlayer[1 - Player::currentTab];
    const bool isShown = GameScreen::player->Action != MainObject::AC_DIE && GameScreen::tickPvP < 1;
    for (size_t i = 0; isShown && i < mPosKillSub.size(); i++) {
        const int x = mPosKillSub[i][0] - mVChangTab[i][0] * timeChangeTab / 100;
        const int y = mPosKillSub[i][1] - mVChangTab[i][1] * timeChangeTab / 100;
        if (!C::isTouch) paintPlainKeyFace(g, x, y);
        paintFramedHotKey(g, row[int(i)], i, x, y, false);
    }
    // With maxTimeChange at 5, the frames for 1 to 4 are painted; the increment to 5 then ends the
    // change. Resetting the counter and swapping the row belong together: the next frame paints
    // the new current row at mPosKillCur without an offset.
    if (++timeChangeTab < maxTimeChange) return;
    timeChangeTab = 0;
    Player::currentTab = int8_t(1 - Player::currentTab);
}

// -- The bar of a combo ----------------------------------------------------------------------------------------------

void Interface_Game::paintComboSkill(mGraphics& g) {
    // This is a reference to the live list, not a copy.
    const auto& steps = Player::mComboSkill;
    const int n = steps.size(), s = wComboSkill, y = yBeginCombo + (checkPaintWatch() ? s : 0);
    // This is the centre of the first step, chosen so that the bar is centred on xBeginCombo.
    // Three steps begin at -s and four at -1.5 * s from it; the last term shifts odd counts by
    // half a step.
    const int first = xBeginCombo + s / 2 - s * (n / 2) - s * (n % 2) / 2;
    constexpr int none = mGraphics::TRANS_NONE;
    const auto corner = [&](int k) { return first + k * s - s / 2; };
    for (int k = 0; k < n; k++) {
        // The picture holds the left end, the middle and the right end of the bar. A single step
        // gets the left end.
        const int part = k == 0 ? 0 : k == n - 1 ? 2 : 1;
        g.drawRegion(AvMain::imgCombo, part * s, 0, s, s, none, float(corner(k)), float(y - s / 2), 0);
    }
    if (!isCombo) {
        // A combo that is over blinks from its first step to the last, and disappears.
        g.setColor(0xE32443);
        // The red squares show for two frames out of four and reach one step further with each
        // frame.
        for (int k = 0; k < n && k <= indexEffCombo && timeEndCombo % 4 <= 1; k++)
            g.fillRect(corner(k) + 2, y - s / 2 + 2, s - 4, s - 4);
        timeEndCombo++;
        if (indexEffCombo < n) indexEffCombo++;
        // The end lasts n + 6 frames, 10 for a combo of four steps. It advances only when the bar
        // is painted.
        if (timeEndCombo < n + 6) return;
        isCombo = true;
        timeEndCombo = 0;
        indexEffCombo = Player::indexCombo = -1;
        // Emptying the list hides the bar, as paintInGame tests it. The function must return at
        // once, because n still has the old count and steps is empty now.
        Player::mComboSkill = {};
        return;
    }
    if (timeCombo >= 1) {
        // A light runs over a new combo and uncovers its steps.
        timeCombo--;
        // Steps the light has passed show their icon, the step under it is white, and those beyond
        // stay empty.
        for (int k = 0; k < n && k <= indexEffCombo; k++) {
            if (k < indexEffCombo) {
                Skill_Info::paintIcon(g, first + k * s, y, steps[k], 0);
                continue;
            }
            g.setColor(0xFFFFFF);
            g.fillRect(corner(k), y - s / 2, s, s);
        }
        // The run ends once the light has left the last step, even if timeCombo is not used up.
        // For three steps, the frame with index 3 shows every icon, and the next value, 4, ends
        // it.
        if (++indexEffCombo <= n) return;
        timeCombo = 0;
        indexEffCombo = -1;
        return;
    }
    for (int k = 0; k < n; k++) {
        const int x = first + k * s;
        if (k == indexEffCombo) {
            // The effect replaces the icon of its step for 8 frames, two for each of the pictures
            // 0 to 3.
            AvMain::paintFrame(g, AvMain::fraComboSkill, frameCombo / 2, x, y, none, anchorCentre);
            if (++frameCombo <= 7) continue;
            frameCombo = 0;
            indexEffCombo = -1;
            continue;
        }
        Skill_Info::paintIcon(g, x, y, steps[k], 0);
        // Player::indexCombo is the last step done, or -1 before the first. With 1, steps 0 and 1
        // are shaded and step 2 gets the border.
        if (k <= Player::indexCombo)
            g.drawRegion(AvMain::imgDelay, 0, 0, s, s, none, float(corner(k)), float(y - s / 2), 0);
        if (k == Player::indexCombo + 1) g.drawImage(AvMain::imgBorderCombo, x, y, anchorCentre);
    }
}

// -- Effects that work on the hero -----------------------------------------------------------------------------------

void Interface_Game::addEffCurrent(const Ref<MainItem>& itemAdd) {
    if (!itemAdd) return;
    // An effect that is renewed replaces its older entry, so it appears once and not twice.
    vecEffCurrent->removeIf([&](const Ref<MainItem>& item) {
        return item->typeObject == itemAdd->typeObject && item->indexHotKey == itemAdd->indexHotKey;
    });
    // Potions go to the front because paintVecBuffCurrent looks at no more than the first ten
    // entries.
    if (itemAdd->typeObject == MainObject::CAT_POTION)
        vecEffCurrent->insertElementAt(itemAdd, 0);
    else
        vecEffCurrent->addElement(itemAdd);
}

void Interface_Game::paintVecBuffCurrent(mGraphics& g) {
    // Both flags are worked out anew with each painting: they hold only while a potion of that
    // kind still has time left.
    isEffHP = isEffMP = false;
    size_t slot = 0;
    for (int i = 0; i < vecEffCurrent->size() && i < 10; i++) {
        const auto& item = vecEffCurrent->elementAt(i);
        if (!item) continue;
        const auto delay = DelaySkill::getDelay(item->indexHotKey);
        if (delay->value <= 0) continue;
        // The slot moves on only for effects with time left, so expired ones leave no gap. Ten
        // entries at most stay within the twelve places that setPosSkill fills.
        const auto& [x, y] = mPosEffCurrent[slot++];
        if (item->typeObject == MainObject::CAT_EFF_ITEM) {
            item->paintHotkey(g, x, y - 4, 20, 0);
            g.drawImage(AvMain::imgBgnum, x, y + 10, anchorCentre);
            delay->paintOnlytime(g, x - 11, y - 1, 22, item->colorName);
        } else if (item->typeObject == MainObject::CAT_POTION) {
            isEffHP = isEffHP || item->Hp_Mp_Other == Potion::POTION_HP;
            isEffMP = isEffMP || item->Hp_Mp_Other == Potion::POTION_MP;
            item->paintHotkey(g, x, y - 4, 20, -4);
            delay->paint(g, x - 10, y - 14, 20);
        }
    }
}

void Interface_Game::paintVecEffKickAn(mGraphics& g) {
    const int top = GameScreen::h12plus;
    for (int k = 0; k < mCountKichAn.size(); k++) {
        const auto& counter = mCountKichAn[k];
        // The first empty counter ends the list, so the array has to be filled from the front.
        if (!counter) return;
        // Normally the counters stand below each other, 12 pixels apart. With isPvPNew they stand
        // side by side below the inbox icon, at x = 25, 53, 81 and so on.
        int x = 115, y = top + 4 + 12 * k, middle = y + 5, xIcon = 102;
        if (GameScreen::isPvPNew) {
            x = 25 + 28 * k;
            middle = yNumMess + top + 22;
            y = middle - 5;
            xIcon = x - 13;
        }
        g.drawImage(AvMain::imgBgnum, x - 3, middle, anchorCentre);
        counter->paintHotkey(g, xIcon, middle, 11, 0);
        AvMain::FontBorderSmall(g, std::to_string(counter->numPotion), x, y, mFont::CENTER, counter->colorName);
    }
}

// -- The inbox, and the lamp that tells whether the hero fights by himself -------------------------------------------

void Interface_Game::paintNumMess(mGraphics& g, int xlech, int ylech) {
    const int x = xNumMess + xlech, y = yNumMess + ylech + numMess->yNum;
    const bool isWorld = C::currentScreen == C::gameScr;
    if (C::isTouch)
        g.drawRegion(AvMain::imgMess, 0, isLit(HUD::INBOX_ICON) ? 16 : 0, 22, 16, mGraphics::TRANS_NONE, float(x),
                     float(y), 0);
    else
        g.drawImage(AvMain::imgMess, x, y, 0);
    if (!C::isTouch && isWorld) g.drawImage(AvMain::imgChat, xChat, yChat + GameScreen::h12plus, 0);
    if (const int n = GameScreen::numMess; n > 0) {
        // The icon is 22 pixels wide on a touch screen, so 11 is its middle; without touch the
        // number stands 3 pixels further left.
        const int middle = x + 11 - (C::isTouch ? 0 : 3);
        mFont::sans_7_black->drawString(g, n > 9 ? "9+" : std::to_string(n), middle, y + 2, mFont::CENTER);
    }
    if (!C::isTouch || !isWorld) return;
    // Frame 0 is the lamp when it is off. When it is on, frame 1 shows for 7 ticks out of 12 and
    // frame 2 for the other 5.
    const int lamp = !isAutoFireInterface ? 0 : C::gameTick % 12 < 7 ? 1 : 2;
    AvMain::paintFrame(g, AvMain::fraAutoFire, lamp, xAutoFire, yAutoFire, mGraphics::TRANS_NONE, 0);
}

void Interface_Game::updateNumMess() {
    // Without unread entries the offset goes back to 0, so that the icon does not stop halfway
    // through its movement.
    if (GameScreen::numMess < 1)
        numMess->yNum = 0;
    else
        numMess->update();
    if (Clan_Screen::isNew) numClan->update();
}

// -- The figure in focus ---------------------------------------------------------------------------------------------

void Interface_Game::paintIconFocus(mGraphics& g) {
    const auto& obj = GameScreen::objFocus;
    if (!obj || obj->typeObject == MainObject::CAT_PLAYER || obj->typeObject == MainObject::CAT_MONSTER) return;
    if (obj->returnAction() || obj->isTanHinh || !AvMain::fraIconfocus) return;
    const int top = obj->y - obj->hOne - obj->dy - obj->hIconFocus, last = AvMain::fraIconfocus->nFrame - 1;
    constexpr int none = mGraphics::TRANS_NONE;
    // A picture with a single frame cannot be animated, so the sign itself moves up by 0 to 4
    // pixels instead.
    if (last < 1)
        return AvMain::paintFrame(g, AvMain::fraIconfocus, 0, obj->x, top - C::gameTick % 5, none, anchorCentre);
    if (C::gameTick % 3 == 0) {
        // The frames run to and fro, one step every third tick: with four frames 0, 1, 2, 3, 2, 1,
        // 0. The clamp also brings back a frame number kept from a longer picture.
        frameIconfocus = std::clamp(frameIconfocus + (isNextFrame ? 1 : -1), 0, last);
        if (frameIconfocus == last) isNextFrame = false;
        if (frameIconfocus == 0) isNextFrame = true;
    }
    AvMain::paintFrame(g, AvMain::fraIconfocus, frameIconfocus, obj->x, top - 3, none, anchorCentre);
}

bool Interface_Game::checkPaintWatch() {
    if (!watchMap || !C::loadmap) return false;
    // From IDMAP_PVP upwards the watch counts as shown even when no time is left. A result of true
    // also guarantees that watchMap exists, which paintInfoServer relies on when it reads
    // typeTime.
    return watchMap->timeCountDown >= 1 || C::loadmap->idMap >= LoadMap::IDMAP_PVP;
}
