/*
 * Shows the search for a duel as a small state machine. Buttons send requests through
 * commandPointer(), and setAction() puts the screen into a state by choosing its text, buttons and
 * movement. In between, update() slides the two figures and counts down, and paint() draws from
 * the same fields. create() must run first, because setAction() builds its button lists from the
 * commands made there.
 */
#include "events/PvPScreen.h"

#include <algorithm>
#include <iterator>

#include "events/EventKit.h"
#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "net/GlobalService.h"
#include "net/OnePress.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/MotherCanvas.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/LoadImageStatic.h"
#include "ui/MainScreen.h"
#include "ui/T.h"
#include "ui/WindowKit.h"
#include "world/MainObject.h"
#include "world/Player.h"

using namespace events;
using C = GameCanvas;

namespace {

// The order is that of requests[] in commandPointer(), which uses these values as indexes.
enum { CMD_FIND, CMD_LEAVE, CMD_READY, CMD_STOP };
constexpr int pixelsPerTick = 5;
constexpr int secondsToGetReady = 30;

struct Look {
    int16_t hair, body, leg, weapon;
};
constexpr Look looksOfNewHeroes[] = {
    {1, 3, 4, -1}, {24, 26, 27, 5}, {28, 30, 31, 180}, {32, 34, 35, 6}, {36, 38, 39, 7}};

}  // namespace

void PvPScreen::create() {
    x = MotherCanvas::hw - w / 2;
    y = MotherCanvas::hh + C::hCommand / 2 - h / 2;
    yPaintChar = MotherCanvas::hh + C::hCommand / 2 - 17;
    vecCmd = commandList({});
    cmdFind = make<iCommand>(T::find, CMD_FIND, self(this));
    cmdCancle = make<iCommand>(T::cancel, CMD_LEAVE, self(this));
    cmdReady = make<iCommand>(T::ready, CMD_READY, self(this));
    cmdFindCancle = make<iCommand>(T::findCancle, CMD_STOP, self(this));
    if (!imgPvpVs || !imgPvpOk || !imgPvpObjdef) LoadImageStatic::LoadImgPvP();
}

void PvPScreen::commandPointer(int index, int) {
    constexpr int8_t requests[] = {PVP_FIND, PVP_CANCLE, PVP_READY, PVP_FIND_CANCLE};
    if (index < CMD_FIND || index > CMD_STOP) return;
    // Only the search passes through OnePress; leaving, getting ready and stopping are sent on
    // each press.
    if (requests[index] == PVP_FIND && !OnePress::acceptPress(OnePress::Arena)) return;
    GlobalService::gI()->PvP(requests[index]);
    // Leaves at once, without waiting for an answer to the request.
    if (index == CMD_LEAVE && lastScreen) goBack(*this);
}

void PvPScreen::resetSearch() {
    isMeReady = isOtherReady = false;
    timeReady = 0;
    // A negative speed lets the figures slide back together; update() stops them at 0.
    vxMoveEff = -pixelsPerTick;
    vecCmd = commandList({cmdFind, cmdCancle});
}

void PvPScreen::setAction(int8_t action) {
    if (action < PVP_OPEN || action > PVP_ERROR) return;
    isfind = action == PVP_FIND;
    // States that set no list of their own stay without buttons, as when the player is ready and
    // can just wait.
    vecCmd = commandList({});
    switch (action) {
        case PVP_OPEN:
        case PVP_CANCLE:
            resetSearch();
            // Has to follow resetSearch(), which would start a slide: on opening or cancelling,
            // the figures stand together at once.
            xMoveEff = vxMoveEff = 0;
            objPvP = nullptr;
            setMStr(T::PvPOpen + " " + std::to_string(numPlayerWait) + T::soluongnguoicho);
            if (action == PVP_OPEN) Show(C::gameScr);
            break;
        case PVP_FIND:
            isMeReady = isOtherReady = false;
            vxMoveEff = pixelsPerTick;
            setMStr(T::PvPfind);
            vecCmd = commandList({cmdFindCancle});
            break;
        case PVP_FIND_CANCLE:
            resetSearch();
            setMStr(T::PvPfindCancle);
            break;
        case PVP_FIND_OK:
            timeReady = secondsToGetReady;
            timeBeginReady = C::timeNow;
            setMStr(T::PvPfindOk);
            vecCmd = commandList({cmdReady, cmdCancle});
            break;
        case PVP_READY:
            // isMeReady and isOtherReady must be set before this call. If the player is ready, the
            // countdown ends and the buttons go; if only the opponent is, the buttons stay and the
            // countdown goes on.
            if (isMeReady) {
                timeReady = 0;
                setMStr(isOtherReady ? T::PvPready3 : T::PvPready);
            } else if (isOtherReady) {
                setMStr(T::PvPready2);
                vecCmd = commandList({cmdReady, cmdCancle});
            }
            break;
        case PVP_ERROR:
            resetSearch();
            objPvP = nullptr;
            break;
        default:
            break;
    }
    // Comes last because it positions whichever buttons the state has chosen.
    setPosCmd();
}

void PvPScreen::setPosCmd() {
    idCommand = 0;
    okCMD = vecCmd->elementAt(0);
    backCMD = vecCmd->elementAt(1);
    // Two buttons move half a button's width to either side of the middle; a single one stays
    // centred.
    const int apart = vecCmd->size() > 1 ? iCommand::wButtonCmd / 2 : 0;
    for (int i = 0; i < vecCmd->size(); i++) {
        const auto& cmd = vecCmd->elementAt(i);
        cmd->setPos(MotherCanvas::hw + (i == 0 ? -apart : apart), y + h - iCommand::hButtonCmdNor, nullptr,
                    cmd->caption);
        cmd->isSelect = i == 0 && C::isTouchNoOrPC();
    }
}

void PvPScreen::setMStr(const std::string& str) { mstrShow = mFont::sans_7_black->splitFontArray(str, w - 10); }

void PvPScreen::setObjPvp(const Ref<MainObject>& obj) {
    // Must be set before setCharClass(), which does nothing without an opponent.
    objPvP = obj;
    setCharClass(obj->clazz);
}

void PvPScreen::setCharClass(int8_t clazz) {
    // Classes count from 1, so 1 to 5 map to entries 0 to 4. For other values the opponent keeps
    // the look he came with.
    if (!objPvP || clazz < 1 || clazz > int(std::size(looksOfNewHeroes))) return;
    const auto& look = looksOfNewHeroes[clazz - 1];
    objPvP->head = 0;
    objPvP->hat = -1;
    objPvP->hair = look.hair;
    objPvP->body = look.body;
    objPvP->leg = look.leg;
    objPvP->weapon = look.weapon;
}

void PvPScreen::update() {
    updateScreenBelow(*this);
    xMoveEff = std::clamp(xMoveEff + vxMoveEff, 0, w / 4);
    // The speed drops to 0 at the end towards which the figures move. With w = 200 they stop 50
    // pixels from the middle, after 10 ticks of 5.
    if (xMoveEff == (vxMoveEff > 0 ? w / 4 : 0)) vxMoveEff = 0;
    if (timeReady > 0 && C::timeNow - timeBeginReady > 1000) {
        // Adds a full second and does not take the present time, so the remainder counts towards
        // the next second: after 1250 ms, 250 are kept. Reaching 0 merely ends the display here;
        // nothing is sent.
        timeBeginReady += 1000;
        timeReady--;
    }
}

void PvPScreen::updatekey() {
    if (C::isTouchNoOrPC()) passKeysToButtons(vecCmd, idCommand);
    MainScreen::updatekey();
    updatekeyPC();
}

void PvPScreen::updatePointer() {
    passTapToButtons(vecCmd);
    MainScreen::updatePointer();
}

void PvPScreen::paint(mGraphics& g) {
    paintScreenBelow(*this, g);
    paintWindow(g, x - 12, y - 20, w + 24, h + 25, TYPE_PVP);
    guarded("paint duellists", [&] { paintFigures(g); });
    paintStatus(g, yPaintChar + C::hText / 2);
    Interface_Game::paintEffShowMoney(g, MotherCanvas::hw - Interface_Game::wMoneyEff / 2, GameScreen::h12plus, false,
                                      1);
    paintButtons(g, vecCmd);
}

void PvPScreen::paintFigures(mGraphics& g) {
    const int centre = x + w / 2;
    const auto figure = [&](MainObject& obj, int at, int facing) {
        obj.paintCharShow(g, at, yPaintChar, facing, true);
        mFont::sans_7_black->drawString(g, obj.name, at, yPaintChar - 60, mFont::CENTER);
    };
    figure(*GameScreen::player, centre - xMoveEff, MainObject::DIR_RIGHT);
    if (objPvP)
        figure(*objPvP, centre + xMoveEff, MainObject::DIR_LEFT);
    else if (vxMoveEff != 0 || xMoveEff == w / 4)
        g.drawImage(imgPvpObjdef, centre + xMoveEff, yPaintChar + 2, anchorFoot);
    if (xMoveEff > 12) g.drawImage(imgPvpVs, centre, yPaintChar - 24, anchorCentre);
    if (isMeReady) g.drawImage(imgPvpOk, centre - xMoveEff - 20, yPaintChar, anchorFoot);
    if (isOtherReady) g.drawImage(imgPvpOk, centre + xMoveEff + 20, yPaintChar, anchorFoot);
}

void PvPScreen::paintStatus(mGraphics& g, int top) {
    const auto& font = mFont::sans_7_black;
    const auto& hero = *GameScreen::player;
    // Missing values count as 0, so the score can be painted before the hero's list is filled.
    const auto count = [&](int i) { return std::to_string(i < hero.mValuePvP.size() ? hero.mValuePvP[i] : 0); };
    font->drawString(g, T::pointPvP + std::to_string(hero.PointPvP), x + 10, top, mFont::LEFT);
    font->drawString(g, T::thangthua + count(0) + "/" + count(1), x + 10, top + C::hText, mFont::LEFT);
    for (int i = 0; i < mstrShow.size(); i++) {
        auto line = mstrShow[i];
        // The dots change every 5 ticks and repeat after 20: one, two, three, none. At tick 7, 7 /
        // 5 + 1 gives two.
        if (isfind) line.append(size_t((C::gameTick % 20 / 5 + 1) % 4), '.');
        // The seconds go on the last line alone, after the text has been split, so a changing
        // number never alters the line breaks.
        if (timeReady > 0 && i == mstrShow.size() - 1) line += " " + std::to_string(timeReady) + "s.";
        font->drawString(g, line, x + w / 2, top + (2 + i) * C::hText, mFont::CENTER);
    }
}
