// What the game tells the player over the world: notices, invitations, hints, and the name of the map.
#include <algorithm>

#include "character/MainHelp.h"
#include "game/GameScreen.h"
#include "game/InfoShowNotify.h"
#include "game/Interface_Game.h"
#include "items/Potion.h"
#include "map/LoadMap.h"
#include "platform/FrameImage.h"
#include "platform/lists.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "social/ChatTabScreen.h"
#include "social/InfoMemList.h"
#include "social/MainEvent.h"
#include "ui/CountDownTicket.h"
#include "ui/GameCanvas.h"
#include "ui/T.h"
#include "world/Player.h"

namespace {

using C = GameCanvas;
using HUD = Interface_Game;
using Notice = InfoShowNotify;

constexpr int none = mGraphics::TRANS_NONE;
constexpr int stripW = 140, stripH = 20;
// The most notices, and invitations, that wait for their turn.
constexpr int mostWaiting = 100;

// Writes a notice into the chat, for a player who has missed it.
void writeDown(const std::string& text) {
    if (C::chatTabScr) C::chatTabScr->addNewChat(T::tabServer, "", text, 1, false);
}

template <class F>
Ref<Notice> takeNext(F&& isMeant) {
    const auto& queue = HUD::vecInfoServer;
    for (int i = 0; i < queue->size(); i++) {
        const auto info = queue->elementAt(i);
        if (!info || !isMeant(info->type)) continue;
        queue->removeElementAt(i);
        return info;
    }
    return {};
}

Ref<Notice> beginToShow(const Ref<Notice>& info, bool hasBadge) {
    const auto shown = make<Notice>(info->strShow, info->type);
    if (hasBadge) shown->iconClan = info->iconClan;
    shown->setValue(info->fontpaint);
    return shown;
}

void paintStrip(mGraphics& g, int x, int y, int w) {
    for (int done = 0; done < w; done += stripW)
        g.drawRegion(HUD::imgInfoServer, 0, 0, std::min(w - done, stripW), stripH, none, float(x + done), float(y), 0);
}

int serverMark() {
    constexpr int fourthServer = 3, markOfFourthServer = 6;
    if (C::language != 0 || C::isDeviceStore()) return 0;
    return C::IndexServer == fourthServer ? markOfFourthServer : C::IndexServer + 1;
}

// Whether the name of the map is shown. Heroes of the first level are busy with the tutorial.
bool isMapNamed() {
    const auto& hero = GameScreen::player;
    return HUD::yShowNameMap > 0 && hero && hero->Lv > 1 && C::currentScreen == C::gameScr;
}

// Paints one line of the column of notices, and moves `y` to the next. The text is cut at both ends of the strip.
void paintLine(mGraphics& g, const Ref<Notice>& info, int badge, int& y) {
    if (!info) return;
    const int x = HUD::xInfoServer, w = HUD::wInfoServer, h = HUD::hInfoServer, top = y + info->y;
    C::resetTrans(g);
    HUD::paintBackInfoServerNew(g, x, top, badge);
    g.setClip(x, top, w, h);
    const bool hasIcon = info->iconClan >= 0;
    const int xText = x + w - info->x + (hasIcon ? 8 : 0), yText = top + C::hText / 4;
    if (C::lowGraphic) {
        const auto& shadow = info == HUD::infoSpec ? mFont::sans_7b_black : mFont::sans_7_black;
        shadow->drawString(g, info->strShow, xText + 1, yText + 1, mFont::LEFT);
    }
    info->fontpaint->drawString(g, info->strShow, xText, yText, mFont::LEFT);
    if (hasIcon) HUD::paintBadge(g, info->iconClan, xText - 9, top + h / 2 - 1, HUD::framepaint_2, HUD::lastTick_2);
    C::resetTrans(g);
    y += h + info->y + 2;
}

void paintPlayerLine(mGraphics& g, int y) {
    const auto& info = HUD::infoPlayer;
    if (!info || info->isRemove || info->strShow.empty()) return;
    const int w = HUD::wShowInfoPlayer, top = y + info->y;
    const int x = HUD::isSmallInfoServer ? MotherCanvas::w - w / 2 - 4 : MotherCanvas::hw;
    C::resetTrans(g);
    HUD::paintBackInfoServer(g, x, top, w);
    g.setClip(x - w / 2, top, w, HUD::hInfoServer);
    const int yText = top + C::hText / 4 + HUD::yEffInfoPlayer;
    if (C::lowGraphic)
        AvMain::FontBorderSmall(g, info->strShow, x + 1, yText, mFont::CENTER, 0);
    else
        info->fontpaint->drawString(g, info->strShow, x, yText, mFont::CENTER);
}

}  // namespace

// -- Notices ---------------------------------------------------------------------------------------------------------

void Interface_Game::addInfoServer(const Ref<InfoShowNotify>& info) {
    if (!info) return;
    if (vecInfoServer->size() >= mostWaiting) writeDown(takeNext([](int) { return true; })->strShow);
    if (info->type == Notice::INFO_SPE)
        vecInfoServer->insertElementAt(info, 0);
    else
        vecInfoServer->addElement(info);
}

void Interface_Game::addInfoPlayerNormal(const std::string& str, const Ref<mFont>& font) {
    infoPlayer->strShow = str;
    infoPlayer->setValue(font);
    yEffInfoPlayer = 20;
    wShowInfoPlayer = infoPlayer->fontpaint->getWidth(str) + 4;
}

void Interface_Game::updateInfoServer() {
    if (infoSpec) {
        infoSpec->update();
        if (infoSpec->isRemove) infoSpec = nullptr;
    } else if (const auto next =
                   takeNext([](int kind) { return kind == Notice::INFO_IMP || kind == Notice::INFO_SPE; })) {
        infoSpec = beginToShow(next, true);
        writeDown((next->iconClan >= 0 ? T::Clan + " " : "") + next->strShow);
    }
    infoNormal = setUpdateInfoServer(infoNormal, Notice::INFO_NOR);
    infoFight = setUpdateInfoServer(infoFight, Notice::INFO_FIGHT);
    if (infoPlayer && !infoPlayer->isRemove) {
        infoPlayer->update();
        yEffInfoPlayer = std::max(yEffInfoPlayer - 2, 0);
    }
    constexpr int ticksToShow = 199;
    vecQuickChatTower->removeIf([](const Ref<InfoShowNotify>& chat) { return ++chat->time > ticksToShow; });
}

Ref<InfoShowNotify> Interface_Game::setUpdateInfoServer(const Ref<InfoShowNotify>& infoInput, int8_t type) {
    if (infoInput) {
        infoInput->isPaint = isPaintInfoServer;
        infoInput->update();
        return infoInput->isRemove ? nullptr : infoInput;
    }
    const auto next = takeNext([&](int kind) { return kind == type; });
    if (!next) return {};
    writeDown(next->strShow);
    return beginToShow(next, false);
}

void Interface_Game::paintInfoServer(mGraphics& g) {
    constexpr int eventTimer = 4;
    int y = yInfoServer + GameScreen::h12plus;
    if (LoadMap::specMap == LoadMap::MAP_TOWER)
        y += 66;
    else if (checkPaintWatch() && watchMap->typeTime == eventTimer)
        y += 50;
    else if (eventcur && GameScreen::isShowChat)
        y += hShowEvent;
    // The money panel slides down in the same place, and pushes the notices down.
    if (!eventcur) y += yEffShowMoney + 25;
    // The notices stand below the name of a new map while that is shown.
    if (isMapNamed()) y = std::max(y, yShowNameMap + GameScreen::h12plus);
    // The notices must not cover the steps of a combo, which the player needs in a fight.
    if (!Player::mComboSkill.empty()) y = std::max(y, yBeginCombo + wComboSkill);
    paintLine(g, infoSpec, 3, y);
    paintLine(g, infoFight, 5, y);
    if (isPaintInfoServer) paintLine(g, infoNormal, 0, y);
    paintPlayerLine(g, y);
    C::resetTrans(g);
}

void Interface_Game::paintBackInfoServerNew(mGraphics& g, int x, int y, int type) {
    paintStrip(g, x, y, wInfoServer);
    const int xBadge = x - 4, yBadge = y + hInfoServer / 2;
    if (type == 1) g.drawImage(imgBorderNoti, xBadge, yBadge, anchorCentre);
    if (type == 2) g.drawImage(imgBorderNoti2, xBadge, yBadge, anchorCentre);
    if (type >= 3 && type <= 5)
        AvMain::paintFrame(g, fraBorderNoti, type == 3 ? serverMark() : type, xBadge, yBadge, none, anchorCentre);
}

void Interface_Game::paintBackInfoServer(mGraphics& g, int x, int y, int w) { paintStrip(g, x - w / 2, y, w); }

// -- Invitations -----------------------------------------------------------------------------------------------------

void Interface_Game::addShowEvent(const Ref<InfoMemList>& mem) { addWithin(mostWaiting, vecEventShow, mem); }

void Interface_Game::updateShowEvent() {
    constexpr int w = MainEvent::wShort, h = MainEvent::hShort;
    if (eventcur) {
        if (++timeShowEvent >= maxTimePaint) {
            if (hShowEvent >= 1)
                hShowEvent -= speedShowEvent;
            else
                eventcur = nullptr;
        } else {
            hShowEvent = std::min(hShowEvent + speedShowEvent, h + 3);
        }
        const int x = MotherCanvas::hw - w / 2, y = hShowEvent + GameScreen::h12plus - h;
        if (eventcur && C::isTouch && GameScreen::isShowChat && C::isPointSelect(x, y, w, h)) {
            C::isPointerSelect = false;
            const auto invitation = eventcur;
            eventcur = nullptr;
            if (Player::vecEvent->contains(invitation) && C::eventScr) {
                C::eventScr->memCur = invitation;
                invitation->setAction();
            }
        }
    }
    if (eventcur || vecEventShow->size() == 0) return;
    eventcur = vecEventShow->elementAt(0);
    vecEventShow->removeElementAt(0);
    hShowEvent = timeShowEvent = 0;
}

void Interface_Game::paintShowEvent(mGraphics& g) {
    if (!eventcur || !GameScreen::isShowChat) return;
    MainEvent::paintShort(g, MotherCanvas::hw, hShowEvent + GameScreen::h12plus - MainEvent::hShort, eventcur);
}

// -- Hints -----------------------------------------------------------------------------------------------------------

void Interface_Game::UpdateShowHelp(mGraphics&) {
    const auto hints = GameScreen::vecHelp;
    for (int i = 0; hints && i < hints->size(); i++) {
        const auto hint = hints->elementAt(i);
        if (!hint) continue;
        hint->update();
        if (hint->isRemove)
            hints->removeElement(hint);
        else if (hint->isBreak)
            return;
    }
}

void Interface_Game::paintShowHelp(mGraphics& g, bool isInmap) {
    const auto hints = GameScreen::vecHelp;
    for (int i = 0; hints && i < hints->size(); i++) {
        const auto hint = hints->elementAt(i);
        if (!hint || hint->isInMap != isInmap) continue;
        hint->paint(g);
        if (hint->isBreak) return;
    }
}

// -- The name of the map, and what else stands over the world --------------------------------------------------------

void Interface_Game::updateShowNameMap() {
    constexpr int ticksToStand = 80;
    watchMap->updateTimeCountDownTicket();
    watchRevice->updateTimeCountDownTicket();
    if (timeShowNameMap >= 0) {
        timeShowNameMap++;
        if (timeShowNameMap <= ticksToStand) {
            yShowNameMap = C::isSmallScreen ? 50 : MotherCanvas::h / 5 + 14;
            speedShowNameMap = 8;
        } else {
            // The name sinks a little, and then flies up faster and faster.
            speedShowNameMap -= 2;
            yShowNameMap += speedShowNameMap;
            if (yShowNameMap <= 0) timeShowNameMap = -1;
        }
    }
    if (typeShowPvP >= 0) updateTypePvP();
}

void Interface_Game::paintShowNameMap(mGraphics& g) {
    const bool isTower = LoadMap::specMap == LoadMap::MAP_TOWER;
    if (maxHPMap >= 0) {
        const int x = MotherCanvas::w - 62;
        g.setColor(0xCBB79E);
        g.fillRect(x, 77, 58, 12);
        PaintHPMP(g, Potion::POTION_HP, HPMap, maxHPMap, x + 1, 78, 0, 10, 56, 0, false, 0, false, 0);
    }
    if (!isTower && checkPaintWatch()) paintWatchMap(g);
    paintQuickChatTower(g);
    if (watchRevice->timeCountDown > 0) paintWatchRevice(g);
    if (isMapNamed()) paintNameMap(g);
    if (typeShowPvP >= 0) paintShowtypePvP(g, MotherCanvas::hw, 80);
    if (isTower) paintInfoTower(g);
    if (GameScreen::isShowNameWW) paintWorldWar(g);
}

void Interface_Game::paintNameMap(mGraphics& g) {
    const int hw = MotherCanvas::hw, y = yShowNameMap + GameScreen::h12plus - 40;
    AvMain::paintnenFocus(g, hw - wtable / 2, y, wtable, 36);
    AvMain::Font3dColor(g, nameMap, hw, y + C::hText / 2, mFont::CENTER, 0);
    const auto zone = "- " + T::Area + " " + std::to_string(LoadMap::getShowArea(LoadMap::Area)) + " -";
    mFont::sans_7_white->drawString(g, zone, hw, y + C::hText * 3 / 2, mFont::CENTER);
}

void Interface_Game::paintQuickChatTower(mGraphics& g) {
    for (int i = 0; i < vecQuickChatTower->size(); i++)
        vecQuickChatTower->elementAt(i)->paintQuickChat(g, MotherCanvas::w - 4, yQuickChat - (i + 1) * C::hText);
}

void Interface_Game::paintWorldWar(mGraphics& g) {
    const auto& hero = GameScreen::player;
    const int x = MotherCanvas::hw, y = GameScreen::h12plus;
    if (!imgBorderWW) imgBorderWW = mImage::createImage("/interface/wwborder.png");
    g.drawImage(imgBorderWW, x, y + 15, anchorCentre);
    mFont::sans_7_white->drawString(g, std::to_string(hero->checkWW), x, y + 3, mFont::CENTER);
    mFont::sans_7b_green->drawString(g, std::to_string(hero->killWW), x - 12, y + 15, mFont::CENTER);
    mFont::sans_7b_red->drawString(g, std::to_string(hero->deadWW), x + 12, y + 15, mFont::CENTER);
}
