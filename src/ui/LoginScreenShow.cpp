// The background, the logo, and the figures that walk along the shore, on the screens that come before the world.
#include <algorithm>

#include "effects/Effect_End.h"
#include "game/CharPartInfo.h"
#include "game/ObjectData.h"
#include "map/MapBackGround.h"
#include "net/Session_ME.h"
#include "platform/CRes.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "ui/CreateChar_Screen.h"
#include "ui/GameCanvas.h"
#include "ui/LoadImageStatic.h"
#include "ui/LoginScreen.h"
#include "world/Other_Player.h"

namespace {

// Returns whether the server has sent this body part, and all its pictures are in memory or on the device.
bool isComplete(int part) {
    if (!CharPartInfo::isAvailable(part)) return false;
    const auto& pictures = CharPartInfo::hashMyPart->get(part)->pi;
    return std::all_of(pictures.begin(), pictures.end(), [](const PartImage& p) {
        return ObjectData::isAvailable(p.id, ObjectData::HashImageCharPart, ObjectData::CHAR_PART);
    });
}

}  // namespace

// Loads the pictures of the figures that walk along the shore, a few at a time.
void LoginScreen::loadCharPart() {
    if (GameCanvas::lowGraphic || GameCanvas::gameTick % 3 != 0 || !Session_ME::gI()->isConnected()) return;
    int asked = 0;
    for (const int part : CreateChar_Screen::allParts()) {
        if (isComplete(part)) continue;
        for (const auto& picture : CharPartInfo::getPart(part)->pi)
            if (!ObjectData::isAvailable(picture.id, ObjectData::HashImageCharPart, ObjectData::CHAR_PART)) {
                ObjectData::getImageAll(picture.id, ObjectData::HashImageCharPart, ObjectData::CHAR_PART);
                asked++;
            }
        if (asked > 4) return;
    }
}

void LoginScreen::prepareBackground() {
    if (!GameCanvas::mapBack) GameCanvas::mapBack = make<MapBackGround>();
    GameCanvas::mapBack->setBGLogin();
}

void LoginScreen::paintBackground(mGraphics& g) {
    const auto back = GameCanvas::mapBack;
    if (!back) return;
    back->paintBgLogin(g);
    back->paintObjFristLogin(g);
    back->paintObjLastLogin(g);
}

void LoginScreen::paintLogo(mGraphics& g, int x) {
    if (!imgLg) LoadImageStatic::loadImageLanguage();
    if (!imgLg) return;
    // If the logo would reach beyond the upper edge of the screen, it is made smaller.
    const float size = std::min(1.f, float(2 * yPaintLogo) / float(std::max(1, imgLg->h - 4)));
    g.drawRegionRot(imgLg, 0, 0, imgLg->w, imgLg->h, float(x), float(yPaintLogo), false, 0, anchorCentre, size, size);
}

void LoginScreen::updateYPaintLogo(int y) {
    const int way = y - yPaintLogo;
    yPaintLogo = CRes::abs(way) < 2 ? y : yPaintLogo + (way > 0 ? 2 : -2);
}

// Turns the ship's wheel on the login and the loading screen now and then. Frame 1 shows it upright, 0 and 2 turned.
void LoginScreen::updateBanhLai() {
    if (++tickBanhLai >= 40) {
        frameBanhlai = 1;
        tickBanhLai = 0;
    }
    if (CRes::random(20) != 0) return;
    frameBanhlai = frameBanhlai != 1 ? 1 : CRes::random(2) == 0 ? 0 : 2;
    tickBanhLai = 0;
}

void LoginScreen::addEffectEnd(int16_t type, int subtype, int x, int y, int8_t dir, const Ref<MainObject>& objEff) {
    vecEff->addElement(make<Effect_End>(type, int8_t(subtype), x, y, dir, objEff));
}

void LoginScreen::beginShowChar() {
    vecOBJ->removeAllElements();
    vecEff->removeAllElements();
}

void LoginScreen::updateCharShow() {
    const auto walkers = vecOBJ;
    for (int i = walkers->size() - 1; i >= 0; i--) {
        const auto walker = walkers->elementAt(i);
        guarded("a passer-by", [&] { walker->updateLoginShow(); });
        if (walker->isRemove) walkers->removeElementAt(i);
    }
    const auto effects = vecEff;
    for (int i = effects->size() - 1; i >= 0; i--) {
        const auto effect = effects->elementAt(i);
        if (!guarded("an effect of a passer-by", [&] { effect->update(); }) || effect->isStop)
            effects->removeElementAt(i);
    }
    if (CRes::random(20) == 0 && walkers->size() < MotherCanvas::w / 80) addObjShow(false);
    if (!isNewShow) return;
    isNewShow = false;
    for (int i = 0; i < 3; i++) addObjShow(true);
}

// Adds a figure, unless some of its pictures are missing. With `isNew` the figure starts somewhere on the screen,
// otherwise beyond the left or right edge.
void LoginScreen::addObjShow(bool isNew) {
    if (!isLoadDataCharShowOk || GameCanvas::lowGraphic) return;
    const int w = MotherCanvas::w;
    const bool fromRight = CRes::random(2) == 0;
    const int x = isNew ? CRes::random(10, w - 10) : fromRight ? w + CRes::random(10, 40) : -CRes::random(10, 40);
    const int y = MotherCanvas::h - CRes::random(10, 50);
    const auto walker = make<Other_Player>(idRan++, int8_t(0), std::string(), x, y);
    walker->type_left_right = fromRight ? MainObject::DIR_LEFT : MainObject::DIR_RIGHT;
    walker->Dir = walker->type_left_right;
    walker->setSpeed(7, 7);
    walker->toX = walker->xAnchor = x;
    walker->toY = walker->yAnchor = y;
    walker->clazz = int8_t(CRes::random(1, 6));
    walker->isInfo = true;
    CreateChar_Screen::setCharClass(walker, true);  // true: with hair, hat and clothes chosen at random
    for (const int part : {walker->head, walker->hair, walker->hat, walker->body, walker->leg, walker->weapon})
        if (part >= 0 && !isComplete(part)) return;
    vecOBJ->addElement(walker);
}

void LoginScreen::paintShowchar(mGraphics& g) {
    CRes::quickSort(vecOBJ);
    for (int i = 0; i < vecOBJ->size(); i++) {
        const auto& walker = vecOBJ->elementAt(i);
        guarded("paint a passer-by", [&] { walker->paint(g); });
        walker->ySort = walker->y;
    }
    for (int i = 0; i < vecEff->size(); i++) guarded("paint an effect", [&] { vecEff->elementAt(i)->paint(g); });
}
