// Finds the figure that the player means by a touch. Also lists the players and NPCs near the touch whom the hero
// cannot attack. This list slides in at the right edge.
#include <utf8.h>

#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "ui/GameCanvas.h"
#include "ui/T.h"
#include "world/NPC.h"
#include "world/Player.h"

namespace {

constexpr int wPanel = 70, yPanel = 60;
// The list is open while timeShowNear counts down to 0. Then it slides out, until timeShowNear has this value.
constexpr int endOfSlidingOut = -4;

int rowHeight() { return GameCanvas::hText + 8; }

bool isBoss(const MainObject& obj) { return obj.typeSpecMonSter == MainObject::BOSS_SUPER_BOSS; }

std::string captionOf(MainObject& obj) {
    constexpr int mostCharacters = 11, charactersToKeep = 10;
    const auto& whole = obj.isNPC_Area() == NPC::NPC_AREA ? T::Area : obj.name;
    auto text = utf8::utf8to32(whole);
    if (text.size() > mostCharacters) text.resize(charactersToKeep);
    return utf8::utf32to8(text);
}

}  // namespace

Ref<MainObject> Interface_Game::setObjectNear(int x, int y) {
    constexpr int mostListed = 5;
    const auto& hero = GameScreen::player;
    vecfocus->removeAllElements();
    Ref<MainObject> best;
    int nearest = minDisFocus;
    for (int i = 0; i < GameScreen::vecPlayers->size(); i++) {
        const auto& obj = GameScreen::vecPlayers->elementAt(i);
        if (!obj || obj == hero || obj->returnAction() || obj->typeObject == MainObject::CAT_PET) continue;
        const bool isMonster = obj->typeObject == MainObject::CAT_MONSTER,
                   isNPC = obj->typeObject == MainObject::CAT_NPC;
        if (isMonster && obj->Action == MainObject::AC_DIE) continue;
        const int distance = MainObject::getDistance(x, y, obj->x, obj->y - obj->hOne / 2);
        if (distance > minDisFocus) continue;
        if (!best || (distance < nearest && !isBoss(*best) && best->typeObject != MainObject::CAT_NPC)) {
            best = obj;
            nearest = distance;
        }
        // A player may be listed, an NPC only when the best match so far is an NPC.
        const bool mayBeListed = obj->typeObject == MainObject::CAT_PLAYER || best->typeObject == MainObject::CAT_NPC;
        if (!isMonster && mayBeListed && !hero->setFightPk(obj)) {
            if (isNPC)
                vecfocus->insertElementAt(obj, 0);
            else if (vecfocus->size() < mostListed)
                vecfocus->addElement(obj);
        }
        if (isBoss(*obj) && !GameScreen::isShowNameSUPER_BOSS) best = obj;
    }
    if (vecfocus->size() > 0) createShowNear();
    // A hero who wears no flag gets no target here when two or more are listed, as the player then chooses one from the
    // list. But a boss becomes his target all the same.
    const bool mustChoose = vecfocus->size() >= 2 && best && hero->typePK == -1 && !isBoss(*best);
    return mustChoose ? nullptr : best;
}

void Interface_Game::createShowNear() {
    xShowNear = MotherCanvas::w;
    speedShowNear = 0;
    timeShowNear = 80;
}

void Interface_Game::updateShowNear() {
    constexpr int acceleration = 10;
    const int xOpen = MotherCanvas::w - wPanel, xClosed = MotherCanvas::w;
    timeShowNear--;
    const bool isComing = timeShowNear >= 1;
    if (xShowNear == (isComing ? xOpen : xClosed)) return;
    speedShowNear += acceleration;
    xShowNear = isComing ? std::max(xShowNear - speedShowNear, xOpen) : std::min(xShowNear + speedShowNear, xClosed);
    if (xShowNear == xOpen) speedShowNear = 0;
}

void Interface_Game::paintShowNear(mGraphics& g) {
    if (timeShowNear < endOfSlidingOut) return;
    for (int i = 0; i < vecfocus->size(); i++) {
        const auto& obj = vecfocus->elementAt(i);
        const int y = yPanel + i * rowHeight(), hText = GameCanvas::hText;
        const bool isNPC = obj->typeObject == MainObject::CAT_NPC;
        AvMain::paintRect(g, xShowNear, y, wPanel - 2, hText + 4, isNPC ? AvMain::BOR_YELLOW : AvMain::BOR_WHITE, 4);
        const auto caption = captionOf(*obj);
        const bool hasFace = (!isNPC || obj->isNPC_Area() == NPC::NPC_PERSON) && obj->isHuman();
        if (hasFace) {
            // The face looks towards the name, so that long hair does not cover the name.
            obj->paintHead(g, xShowNear + 14, y + hText / 2 + 2, mGraphics::TRANS_MIRROR);
            mFont::sans_7_white->drawString(g, caption, xShowNear + 23, y + hText / 4, mFont::LEFT);
        } else {
            mFont::sans_7_white->drawString(g, caption, xShowNear + 35, y + hText / 4, mFont::CENTER);
        }
    }
}

void Interface_Game::updateTouchVecNear() {
    if (timeShowNear < 1 || !GameCanvas::isPointerSelect) return;
    for (int i = 0; i < vecfocus->size(); i++) {
        if (!GameCanvas::isPointSelect(MotherCanvas::w - wPanel, yPanel + i * rowHeight(), wPanel, rowHeight()))
            continue;
        GameCanvas::isPointerSelect = false;
        const auto obj = vecfocus->elementAt(i);
        if (obj->returnAction()) return;
        GameScreen::objFocus = obj;
        obj->Giaotiep();
        timeShowNear = 0;
        return;
    }
}

// -- Where the hero goes ---------------------------------------------------------------------------------------------

void Interface_Game::setMoveTo(int x, int y) {
    xMoveTo = x;
    yMoveto = y;
    timeMoveTo = 0;
}

void Interface_Game::updateMoveTo() {
    if (timeMoveTo < 10) timeMoveTo++;
}

void Interface_Game::paintMoveTo(mGraphics& g) {
    if (timeMoveTo <= 9) AvMain::paintFrame(g, AvMain::fraMoveTo, timeMoveTo / 2, xMoveTo, yMoveto, 0, anchorCentre);
}
