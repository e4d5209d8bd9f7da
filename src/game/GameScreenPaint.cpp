// The world, drawn from back to front.
#include "effects/DataSkillEff.h"
#include "effects/EffectNum.h"
#include "effects/MainEffect.h"
#include "effects/Point.h"
#include "game/Camera.h"
#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "map/Effect_Map.h"
#include "map/LoadMap.h"
#include "map/MapBackGround.h"
#include "map/MapGotoSky.h"
#include "map/MapGotoTemple.h"
#include "map/MapOff_Strait.h"
#include "map/WaysOut.h"
#include "platform/CRes.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "ui/GameCanvas.h"
#include "ui/MainDialog.h"
#include "world/BigBossGlade.h"
#include "world/MainItemMap.h"
#include "world/Player.h"
#include "world/PopupChat.h"

namespace {

using S = GameScreen;
using HUD = Interface_Game;

// Paints one piece of the picture. If that fails, restores the offset for the next piece, and removes the clip.
template <class F>
void paintGuarded(mGraphics& g, const char* what, F&& work) {
    // The offset is noted before the work, since a piece that fails may leave it anywhere.
    // Translating adds to the present offset, so only the difference is applied. The clip is
    // measured from the offset: with x = -300, its left edge is 300, which is the left edge of the
    // screen.
    const int x = g.getTranslateX(), y = g.getTranslateY();
    if (guarded(what, work)) return;
    g.translate(x - g.getTranslateX(), y - g.getTranslateY());
    g.setClip(-x, -y, MotherCanvas::w, MotherCanvas::h);
}

// Where an effect is drawn (MainEffect::levelPaint).
constexpr int underFigures = -1, overFigures = 0, overFrontOfMap = 1;

template <class T>
void paintLayer(mGraphics& g, const Ref<mVector<T>>& effects, int level) {
    // Each effect is guarded by itself, so one that fails does not cost the others of its level
    // their turn.
    for (int i = 0; i < effects->size(); i++) {
        const auto& eff = effects->elementAt(i);
        if (eff && eff->levelPaint == level && !eff->isRemove && !eff->isStop)
            paintGuarded(g, "paint effect", [&] { eff->paint(g); });
    }
}

void paintFootprints(mGraphics& g) {
    for (int i = 0; i < S::vecEffOnMap->size(); i++) {
        const auto& print = S::vecEffOnMap->elementAt(i);
        // Each subType has three frames in a row in the picture: subType 2 with frame 1 gives
        // number 7. Other effects in this list are passed over.
        if (print && print->fSmall == S::FOOT)
            AvMain::paintFrame(g, AvMain::fraImgEffOnMap0, print->frame + 3 * print->subType, print->x, print->y,
                               print->dis, anchorCentre);
    }
}

// Paints the mark on the ground under each tower: a picture and its mirror image.
void paintTowerMarks(mGraphics& g) {
    if (LoadMap::specMap != LoadMap::MAP_TOWER || GameCanvas::lowGraphic) return;
    auto& mark = HUD::imgRankSkill;  // has nothing to do with skills
    // Loaded by the first repaint that needs it, and kept. While there is no picture, the marks
    // are left out and the next repaint tries again.
    if (!mark) mark = mImage::createImage("/interface/tower11.png");
    if (!mark) return;
    for (int i = 0; i < S::vecPlayers->size(); i++) {
        const auto& tower = S::vecPlayers->elementAt(i);
        if (!tower || !tower->isTru() || tower->isDie) continue;
        const int w = mark->w, h = mark->h;
        // The two halves stand one width apart, so that they meet at xAnchor. With w = 40 they are
        // placed 20 pixels to the left and 20 to the right of it.
        g.drawRegion(mark, 0, 0, w, h, 0, float(tower->xAnchor - w / 2), float(tower->yAnchor), anchorCentre);
        g.drawRegion(mark, 0, 0, w, h, mGraphics::TRANS_MIRROR, float(tower->xAnchor + w / 2), float(tower->yAnchor),
                     anchorCentre);
    }
}

// Paints a figure. With low graphics, one that is far from the hero may be only a shadow.
void paintFigure(GameScreen& world, mGraphics& g, const Ref<MainObject>& obj) {
    // The order of the tests matters. This one comes before the test for the screen, and the last
    // one counts repaints, so it must be reached at most once per figure and repaint.
    if (world.checkPaintLow(obj)) return obj->paintOnlyShadown(g);
    if (!world.checkPaintOB(obj)) return;
    if (world.disLowPaintOnlyShadow(obj)) return obj->paintOnlyShadown(g);
    // Turning off isShowNhanVat affects other players only. The hero himself, and whatever is not
    // a player, are still painted whole.
    const bool isOwnHero = S::player && obj->ID == S::player->ID;
    if (isOwnHero || obj->typeObject != MainObject::CAT_PLAYER || S::isShowNhanVat)
        obj->paint(g);
    else
        obj->paintHideAvatar(g);
}

// Paints figures and the things among them. What stands lower on the screen is in front. The place of a thing such as a
// tree is the upper edge of its tile, but it stands on the lower edge.
void paintInDepth(GameScreen& world, mGraphics& g) {
    const auto& players = S::vecPlayers;
    const auto& things = LoadMap::mItemMap[3];
    // The loop below merges two lists, each of which must run from back to front. Only the figures
    // are sorted here, as they move; the things have to be in order already.
    CRes::quickSort(players);
    int &p = world.nump, &t = world.numo;
    p = t = 0;
    while (p < players->size() || t < things->size()) {
        // One of the lists usually ends before the other. Reading past its end has to give an
        // empty handle, which the branches below take to mean that the other list goes on alone.
        world.ob = players->elementAt(p);
        const auto& obj = world.ob;
        S::tr = things->elementAt(t);
        const auto& thing = S::tr;
        const int foot = thing && thing->TypeItem != MainItemMap::EFF_MAP ? LoadMap::wTile : 0;
        // If a tile were 24 pixels high, a tree with y = 96 would stand at 120. A figure at 110 is
        // painted before it and is partly hidden; one at exactly 120 is painted after it, and so
        // in front.
        if (!thing || (obj && obj->y + obj->ysai < thing->y + foot)) {
            if (obj) paintGuarded(g, "paint object", [&] { paintFigure(world, g, obj); });
            p++;
            // With nothing on either side, both places move on. Each round advances at least one
            // of them, which is what ends the loop.
            if (!obj && !thing) t++;
        } else {
            if (!obj) p++;  // no figure left, or an empty handle
            paintGuarded(g, "paint thing", [&] {
                if (thing->isInScreen()) thing->paint(g);
            });
            t++;
        }
    }
    // These fields are shared, so they are emptied lest the last figure and thing still pass for
    // the current ones.
    world.ob = nullptr;
    S::tr = nullptr;
}

void paintFocus(mGraphics& g) {
    const auto& obj = S::objFocus;
    if (!obj || S::getIsOffAdmin(S::ADMIN_OFF_INTERFACE) || S::typeViewPlayer != S::VIEW_NORMAL) return;
    const int kind = obj->typeObject;
    if (kind == MainObject::CAT_PLAYER || kind == MainObject::CAT_NPC) obj->paintName(g, obj->colorName, 1);
    // A dead figure in focus keeps its name, but gets no health bar.
    if (obj->Action == MainObject::AC_DIE) return;
    if (kind == MainObject::CAT_PLAYER || kind == MainObject::CAT_MONSTER) obj->paintHPFocus(g);
}

void paintChats(mGraphics& g) {
    if (S::getIsOffAdmin(S::ADMIN_OFF_CHAT)) return;
    // This is a round of its own, after all figures, so that no figure covers what another one
    // says. For the hero as a ghost, the ghost is painted in place of his chat.
    for (int i = 0; i < S::vecPlayers->size(); i++) {
        const auto& obj = S::vecPlayers->elementAt(i);
        if (obj && obj == S::player && Player::isGhost)
            S::player->paintGhost(g, obj->x, obj->y - obj->hOne);
        else if (obj && obj->chat)
            paintGuarded(g, "paint chat", [&] { obj->chat->paint(g); });
    }
}

bool isNothingOpen() { return !GameCanvas::currentDialog && !GameCanvas::subDialog && !GameCanvas::isMenuShow(); }

void paintSpectatorPanels(GameScreen& world, mGraphics& g) {
    if (GameCanvas::isMenuShow() || GameCanvas::currentDialog) return;
    // The panels are placed on the screen, not on the map, so the offset of the camera has to go
    // first.
    GameCanvas::resetTrans(g);
    S::interfaceGame->paintViewGame(g);
    if (GameCanvas::isTouch) world.paintCmd(g);
}

void paintTraining(mGraphics& g) {
    const int hw = MotherCanvas::hw, top = MotherCanvas::h / 8;
    HUD::PaintLoadData(g, LoadMap::currentXp, LoadMap::maxXp, hw - 47, top, 100, 12, 15);
    mFont::sans_7b_black->drawString(g, Player::strTimeChange, hw, top - 10, mFont::CENTER);
}

void paintPanels(mGraphics& g) {
    const bool isTraining = LoadMap::specMap == LoadMap::MAP_TRAIN;
    const bool isOff = S::getIsOffAdmin(S::ADMIN_OFF_INTERFACE);
    const auto& panels = S::interfaceGame;
    // This mark belongs to a place on the map, so it is painted while the offset of the camera
    // still holds. Everything after resetTrans is placed on the screen.
    if (!isTraining && !isOff) paintGuarded(g, "paint focus mark", [&] { HUD::paintIconFocus(g); });
    GameCanvas::resetTrans(g);
    // This comes before the test of isOff, so the progress of training is shown even when the
    // panels are turned off.
    if (isTraining) return paintTraining(g);
    if (isOff) return;
    if (isNothingOpen()) {
        paintGuarded(g, "paint buttons", [&] {
            HUD::paintNumMess(g, 0, 0);
            panels->paintInGame(g);
            panels->paintVecEffKickAn(g);
        });
    }
    paintGuarded(g, "paint playing by itself", [&] {  // the signs of the routines that play the hero
        HUD::paintAutoRepeatQuest(g);
        HUD::paintWaitingForMonster(g);
        HUD::paintAutoSuperBoss(g);
    });
    // The panel of a duel takes the place of both panels below, that of the focus and that of the
    // hero.
    if (S::isPvPNew) return HUD::paintPvPNew(g, S::player, S::objPvPNew);
    paintGuarded(g, "paint focus panel", [&] { panels->paintInfoFocus(g); });
    HUD::paintInfoPlayer(g, 3, S::h12plus + 3, !GameCanvas::isSmallScreen, mFont::sans_7_black);
}

void paintOverWorld(GameScreen& world, mGraphics& g) {
    const bool isOff = S::getIsOffAdmin(S::ADMIN_OFF_INTERFACE);
    paintGuarded(g, "paint panels", [&] {
        if (S::typeViewPlayer != S::VIEW_NORMAL)
            paintSpectatorPanels(world, g);
        else
            paintPanels(g);
    });
    // Needed again here: the spectator's panels return before their own reset while a menu or
    // dialog is open, and a piece that failed has had its old offset restored.
    GameCanvas::resetTrans(g);
    if (!isOff) paintGuarded(g, "paint map name", [&] { S::interfaceGame->paintShowNameMap(g); });
    if (isNothingOpen()) {
        if (GameCanvas::isTouch)
            world.paintCmd(g);
        else
            world.paintOnlyCaption(g);
    }
    HUD::paintShowNear(g);
    if (!HUD::eventcur)
        HUD::paintEffShowMoney(g, MotherCanvas::hw - HUD::wMoneyEff / 2, S::h12plus, false, HUD::typeShowMoney);
    for (int i = 0; !isOff && i < S::vecBigBossGlade->size(); i++)
        paintGuarded(g, "paint giant's panel", [&] { S::vecBigBossGlade->elementAt(i)->paintINFO(g); });
}

}  // namespace

void GameScreen::paint(mGraphics& g) {
    dx = dy = 0;
    // For how many repaints the world still shakes. With 100 + n it only jumps up and down, for n repaints.
    auto& repaintsToShake = LoadMap::timeVibrateScreen;
    // With 3, the counter runs 3, 2, 1 and the world shakes both ways for three repaints. With 103
    // it runs 103, 102, 101, with no move to the side.
    if (repaintsToShake >= 1) {
        dy = CRes::random_Am_0(3);
        if (repaintsToShake < 101) dx = CRes::random_Am(0, 2);
        // Without this step, 101 would count down to 100, and the world would go on shaking both
        // ways for a hundred repaints more.
        if (repaintsToShake == 101) repaintsToShake = 0;
        repaintsToShake--;
    }
    g.translate(dx, dy);
    // From here on, things are painted at their places on the map: the point (xCam, yCam) falls on
    // the upper left corner of the screen, apart from the shaking.
    g.translate(-cameraMain->xCam, -cameraMain->yCam);
    paintGuarded(g, "paint world", [&] {
        // The dark scene takes precedence over either kind of map. While it lasts, neither the
        // scenery nor the panels over the world are painted.
        if (typePaintGameScreen != 0)
            paintSpec(g);
        else if (LoadMap::isOnlineMap)
            paintNormal(g);
        else
            paintMapOffLine(g);
    });
    interfaceGame->paintShowtime(g);
}

void GameScreen::paintNormal(mGraphics& g) {
    const auto& back = GameCanvas::mapBack;
    const int wMap = GameCanvas::loadmap->mapW * LoadMap::wTile, hMap = GameCanvas::loadmap->mapH * LoadMap::wTile;
    paintGuarded(g, "paint background", [&] {
        if (back) back->paint(g);
    });
    // The giants are painted before all scenery and tiles, so they rise behind the map.
    for (int i = 0; i < vecBigBossGlade->size(); i++)
        paintGuarded(g, "paint giant", [&] { vecBigBossGlade->elementAt(i)->paint(g, cameraMain->xCam); });
    // The scenery has six layers: 0 and 1 lie behind the tiles, 2 behind the figures, 3 among them, 4 and 5 in front.
    paintTree(g, 0);
    paintTree(g, 1);
    paintGuarded(g, "paint tiles", [&] { GameCanvas::loadmap->paint(g); });
    // Shades the map around the rectangle in which heroes are safe, or the whole map.
    if (isFullScreen)
        g.drawRecAlpa(0, 0, wMap, hMap, colorRec);
    else if (wRec >= 1)
        g.fillRecAlpla(xRec, yRec, wRec, hRec, colorRec);
    paintGuarded(g, "paint foreground", [&] {
        if (back) back->paintLast(g);
    });
    paintGuarded(g, "paint sea", [&] {
        if (effSea) effSea->paintSea(g);
    });
    paintFootprints(g);
    paintGuarded(g, "paint goal", [&] { Interface_Game::paintMoveTo(g); });
    paintGuarded(g, "paint towers' marks", [&] { paintTowerMarks(g); });
    paintTree(g, 2);
    // One switch hides the effects at all three levels, and the floating numbers with them. The
    // three blocks that test it stand apart because other pieces must come between them.
    if (isShowSkillPlayer) {
        paintLayer(g, VecEffect, underFigures);
        for (int i = 0; i < vecHighDataEff->size(); i++)
            paintGuarded(g, "paint effect", [&] { vecHighDataEff->elementAt(i)->paintBottomEff(g); });
    }
    // Layer 3 of the scenery is painted in here, mixed with the figures; that is why paintTree is
    // not called for it.
    paintInDepth(*this, g);
    paintGuarded(g, "paint weather", [&] {
        if (effMap) effMap->paintLast(g);
    });
    paintGuarded(g, "paint ways out", [&] { waysout::paint(g); });
    if (isShowSkillPlayer) {
        paintLayer(g, VecEffect, overFigures);
        for (int i = 0; i < vecHighDataEff->size(); i++)
            paintGuarded(g, "paint effect", [&] { vecHighDataEff->elementAt(i)->paintTopEff(g); });
        // The numbers that float up. Those of level 1 are drawn over the others.
        paintLayer(g, VecNum, 0);
        paintLayer(g, VecNum, 1);
    }
    paintGuarded(g, "paint dialog in the world", [&] {
        if (GameCanvas::showDialog) GameCanvas::showDialog->paint(g);
    });
    paintTree(g, 4);
    paintTree(g, 5);
    if (isShowSkillPlayer) paintLayer(g, VecEffect, overFrontOfMap);
    // Comes after the front layers of the scenery, so that a tree does not hide the name and the
    // health bar of the focus. The same holds for the chats.
    paintGuarded(g, "paint focus", [&] { paintFocus(g); });
    paintChats(g);
    paintGuarded(g, "paint hints", [&] { Interface_Game::paintShowHelp(g, true); });
    // When another screen is shown over the world, the world serves as its background, and the
    // panels are left out.
    if (GameCanvas::currentScreen == self(this)) paintOverWorld(*this, g);
}

void GameScreen::paintMapOffLine(mGraphics& g) {
    if (LoadMap::specMap == LoadMap::MAP_STRAIT) MapOff_Strait::paintStrait(g);
    if (LoadMap::specMap == LoadMap::MAP_GOTO_SKY) MapGotoSky::paint(g);
    if (LoadMap::specMap == LoadMap::MAP_GOTO_TEMPLE) MapGotoTemple::paint(g);
}

void GameScreen::paintTree(mGraphics& g, int index) {
    const auto& layer = LoadMap::mItemMap[index];
    for (int i = 0; i < layer->size(); i++) {
        const auto& thing = layer->elementAt(i);
        if (thing && thing->isInScreen()) paintGuarded(g, "paint thing", [&] { thing->paint(g); });
    }
}

// -- The dark scene in which the hero receives a great power ---------------------------------------------------------

void GameScreen::beginPaintSpec() {
    typePaintGameScreen = 1;
    vecEffSkillSpec->removeAllElements();
    // One line for every ten pixels of height: a screen 320 pixels high gets 32.
    for (int i = 0; i < MotherCanvas::h / 10; i++) vecEffSkillSpec->addElement(createPoint(make<Point>()));
}

// Ends the dark scene, and despite its name answers nothing. The marks on the figures are cleared
// too, or the next scene would show the figures of this one.
void GameScreen::isPaintNormal() {
    typePaintGameScreen = 0;
    vecEffSkillSpec->removeAllElements();
    for (int i = 0; i < vecPlayers->size(); i++)
        if (const auto& obj = vecPlayers->elementAt(i)) obj->isPaintSpec = false;
}

void GameScreen::paintSpec(mGraphics& g) {
    paintRectSpec(g);
    // Only effects that belong to the hero appear in this scene. The second call takes levels 0
    // and 1 together, as there is no scenery here to come between them.
    const auto paintOwnEffects = [&](bool isUnder) {
        for (int i = 0; i < VecEffect->size(); i++) {
            const auto& eff = VecEffect->elementAt(i);
            if (eff && eff->objMainEff == player && !eff->isRemove && !eff->isStop &&
                (isUnder ? eff->levelPaint == underFigures : eff->levelPaint >= overFigures))
                paintGuarded(g, "paint effect", [&] { eff->paint(g); });
        }
    };
    paintOwnEffects(true);  // those under the figures
    // paintInDepth does not run during this scene, so the figures are sorted here. Besides the
    // hero, only those marked with isPaintSpec are painted.
    CRes::quickSort(vecPlayers);
    for (int i = 0; i < vecPlayers->size(); i++) {
        const auto& obj = vecPlayers->elementAt(i);
        if (obj && !obj->isRemove && (obj->isPaintSpec || obj == player))
            paintGuarded(g, "paint object", [&] { obj->paint(g); });
    }
    paintOwnEffects(false);  // those over the figures
}

void GameScreen::paintRectSpec(mGraphics& g) {
    const int x = cameraMain->xCam, y = cameraMain->yCam, w = MotherCanvas::w, h = MotherCanvas::h;
    // The division comes first, so the result is a multiple of 3. With h = 320 and size = 20, the
    // middle is at 240, the broad band covers 220 to 260, and its borders reach from 208 to 272.
    const int middle = h / 4 * 3, s = size;
    // The camera's offset is in force, so its position is added to make the bands stay fixed on
    // the screen. Later bands cover earlier ones, hence the order from the ground colour to the
    // thin lines.
    const auto fillBand = [&](int color, int top, int height) {
        g.setColor(color);
        g.fillRect(x, y + top, w, height);
    };
    fillBand(0x320510, 0, h);
    fillBand(0xF5597E, middle - s, 2 * s);
    fillBand(0xF57795, middle - s / 2, s);
    fillBand(0xCA123D, middle - s - 8, 8);
    fillBand(0xCA123D, middle + s, 8);
    fillBand(0xB01036, middle - s - 12, 4);
    fillBand(0xB01036, middle + s + 8, 4);
    for (int o = middle - s - 12; o < middle + s + 12; o += 12) fillBand(0xF393AA, o, 1);
    for (int i = 0; i < vecEffSkillSpec->size(); i++) {
        const auto& line = vecEffSkillSpec->elementAt(i);
        if (!line || (line->dis != 0 && line->dis != 1)) continue;  // createPoint hides some lines by their `dis`
        g.setColor(line->color);
        g.fillRect(x + line->x - line->w / 2, y + line->y - line->h / 2, line->w, line->h);
    }
}

// -- Which figures are painted, and which as a shadow only -----------------------------------------------------------

// Figures less than 120 pixels away from the hero are always painted whole.
bool GameScreen::checkPaintLow(const Ref<MainObject>& obj) {
    // The distance is tested last, so the hero is needed only with low graphics. The figure in
    // focus is never reduced by this test.
    return obj && GameCanvas::lowGraphic && !(obj == objFocus) &&
           MainObject::getDistance(obj->x, obj->y, player->x, player->y) > 119;
}

bool GameScreen::checkPaintOB(const Ref<MainObject>& obj) {
    // A tower passes even when it does not count as being on the screen.
    return obj && (MainObject::isInScreen(obj) || obj->isTru());
}

bool GameScreen::disLowPaintOnlyShadow(const Ref<MainObject>& obj) {
    if (!GameCanvas::isSuperLowGraphic) return false;
    if (!obj) return true;
    if (MainObject::getDistance(obj->x, obj->y, player->x, player->y) < 120) {
        // Coming near starts the count afresh, so a figure that leaves again is painted whole for
        // another 20 repaints.
        obj->demDonotPaint = 0;
        return false;
    }
    // A figure that is farther away becomes a shadow after 20 repaints.
    if (obj->demDonotPaint > 19) return true;
    obj->demDonotPaint++;
    return false;
}
