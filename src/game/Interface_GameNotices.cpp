// What the game tells the player over the world: notices, news of the inbox, hints, and the name of the map.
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
#include "readers/ReadMessenge.h"
#include "social/ChatDetail.h"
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
constexpr int stripW = 140, stripH = 20;  // the size of imgInfoServer, the background of a notice
// How many notices may wait for their line, and how many entries of the inbox for their banner.
constexpr int mostWaiting = 100;

// Writes a notice into the chat, where the player finds it when he has missed it.
void copyToChat(const std::string& text) {
    if (C::chatTabScr) C::chatTabScr->addNewChat(T::tabServer, "", text, ChatDetail::TYPE_SERVER, false);
}

// Removes the first waiting notice of a wanted type from the queue, and returns it.
template <class IsWanted>
Ref<Notice> takeFirstWaiting(IsWanted&& isWanted) {
    const auto& queue = HUD::vecInfoServer;
    for (int i = 0; i < queue->size(); i++) {
        const auto info = queue->elementAt(i);
        if (!info || !isWanted(info->type)) continue;
        queue->removeElementAt(i);
        return info;
    }
    return {};
}

// Returns a copy of the notice, ready to slide into its line.
Ref<Notice> shownCopy(const Ref<Notice>& info, bool hasClanFlag) {
    const auto shown = make<Notice>(info->strShow, info->type);
    if (hasClanFlag) shown->iconClan = info->iconClan;
    shown->setValue(info->fontpaint);
    return shown;
}

// Paints the background of a notice. One that is wider than the picture gets it several times, side by side.
void paintStrip(mGraphics& g, int x, int y, int w) {
    for (int done = 0; done < w; done += stripW)
        g.drawRegion(HUD::imgInfoServer, 0, 0, std::min(w - done, stripW), stripH, none, float(x + done), float(y), 0);
}

// Returns the frame of fraBorderNoti that stands for the server on which the hero plays.
int frameOfServer() {
    constexpr int neutralFrame = 0, fourthServer = 3, frameOfFourthServer = 6;
    const bool isVietnamese = C::language == 0;
    if (!isVietnamese || C::isDeviceStore()) return neutralFrame;
    return C::IndexServer == fourthServer ? frameOfFourthServer : C::IndexServer + 1;
}

// Heroes of the first level see no names of maps, as they are busy with the tutorial.
bool isMapNameShown() {
    const auto& hero = GameScreen::player;
    return HUD::yShowNameMap > 0 && hero && hero->Lv > 1 && C::currentScreen == C::gameScr;
}

// The marks at the left end of a notice, as paintBackInfoServerNew numbers them.
constexpr int noMark = 0, markOfServer = 3, crossedSwords = 5;

// Paints one of the notices that stand below each other, and moves `y` to the place of the next.
void paintLine(mGraphics& g, const Ref<Notice>& info, int mark, int& y) {
    if (!info) return;
    const int x = HUD::xInfoServer, w = HUD::wInfoServer, h = HUD::hInfoServer, top = y + info->y;
    C::resetTrans(g);
    HUD::paintBackInfoServerNew(g, x, top, mark);
    // The text comes in from the right end of the strip, and is visible only within the strip.
    g.setClip(x, top, w, h);
    const bool hasIcon = info->iconClan >= 0;
    const int xText = x + w - info->x + (hasIcon ? 8 : 0), yText = top + C::hText / 4;
    if (C::lowGraphic) {
        const auto& shadow = info == HUD::infoSpec ? mFont::sans_7b_black : mFont::sans_7_black;
        shadow->drawString(g, info->strShow, xText + 1, yText + 1, mFont::LEFT);
    }
    info->fontpaint->drawString(g, info->strShow, xText, yText, mFont::LEFT);
    if (hasIcon) HUD::paintClanFlag(g, info->iconClan, xText - 9, top + h / 2 - 1, HUD::framepaint_2, HUD::lastTick_2);
    C::resetTrans(g);
    y += h + info->y + 2;
}

// Paints the line below the notices, in which the game answers what the player does.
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
        AvMain::FontBorderSmall(g, info->strShow, x + 1, yText, mFont::CENTER, AvMain::COLOR_WHITE);
    else
        info->fontpaint->drawString(g, info->strShow, x, yText, mFont::CENTER);
}

}  // namespace

// -- Notices ---------------------------------------------------------------------------------------------------------

void Interface_Game::addInfoServer(const Ref<InfoShowNotify>& info) {
    if (!info) return;
    if (vecInfoServer->size() >= mostWaiting) {
        // The first waiting notice makes room, and is only written into the chat.
        const auto anyType = [](int) { return true; };
        copyToChat(takeFirstWaiting(anyType)->strShow);
    }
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
    const auto isImportant = [](int type) { return type == Notice::INFO_IMP || type == Notice::INFO_SPE; };
    if (infoSpec) {
        infoSpec->update();
        if (infoSpec->isRemove) infoSpec = nullptr;
    } else if (const auto next = takeFirstWaiting(isImportant)) {
        infoSpec = shownCopy(next, true /* with the clan's flag */);
        copyToChat((next->iconClan >= 0 ? T::Clan + " " : "") + next->strShow);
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
    const auto next = takeFirstWaiting([&](int waiting) { return waiting == type; });
    if (!next) return {};
    copyToChat(next->strShow);
    return shownCopy(next, false /* without a flag */);
}

void Interface_Game::paintInfoServer(mGraphics& g) {
    constexpr int hTowerPanel = 66, hScoreTable = 50, hMoneyPanel = 25;
    // The notices stand below whatever is shown at the top of the screen.
    int y = yInfoServer + GameScreen::h12plus;
    if (LoadMap::specMap == LoadMap::MAP_TOWER)
        y += hTowerPanel;
    else if (checkPaintWatch() && watchMap->typeTime == ReadMessenge::TIME_SCORE)
        y += hScoreTable;
    else if (eventcur && GameScreen::isShowChat)
        y += hShowEvent;
    // The money panel slides in and out: yEffShowMoney is 0 while it stands in its place, and negative above that.
    const bool isMoneyShown = !eventcur;
    if (isMoneyShown) y += yEffShowMoney + hMoneyPanel;
    if (isMapNameShown()) y = std::max(y, yShowNameMap + GameScreen::h12plus);
    const bool hasCombo = !Player::mComboSkill.empty();
    if (hasCombo) y = std::max(y, yBeginCombo + wComboSkill);
    paintLine(g, infoSpec, markOfServer, y);
    paintLine(g, infoFight, crossedSwords, y);
    if (isPaintInfoServer) paintLine(g, infoNormal, noMark, y);
    paintPlayerLine(g, y);
    C::resetTrans(g);
}

void Interface_Game::paintBackInfoServerNew(mGraphics& g, int x, int y, int type) {
    paintStrip(g, x, y, wInfoServer);
    const int xMark = x - 4, yMark = y + hInfoServer / 2;
    if (type == 1) g.drawImage(imgBorderNoti, xMark, yMark, anchorCentre);
    if (type == 2) g.drawImage(imgBorderNoti2, xMark, yMark, anchorCentre);
    if (type >= 3 && type <= 5) {
        const int frame = type == markOfServer ? frameOfServer() : type;
        AvMain::paintFrame(g, fraBorderNoti, frame, xMark, yMark, none, anchorCentre);
    }
}

void Interface_Game::paintBackInfoServer(mGraphics& g, int x, int y, int w) { paintStrip(g, x - w / 2, y, w); }

// -- The banner that announces new entries of the inbox --------------------------------------------------------------

void Interface_Game::addShowEvent(const Ref<InfoMemList>& mem) { addWithin(mostWaiting, vecEventShow, mem); }

void Interface_Game::updateShowEvent() {
    constexpr int w = MainEvent::wShort, h = MainEvent::hShort;
    if (eventcur) {
        // The banner slides in from above, stays for a while and slides out again.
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
            // A tap closes the banner, and opens the entry that it announces.
            const auto entry = eventcur;
            eventcur = nullptr;
            if (Player::vecEvent->contains(entry) && C::eventScr) entry->setAction();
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

// A hint with `isBreak` holds up those behind it until it is closed.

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
        constexpr int hBar = 10, wBar = 56;
        PaintHPMP(g, Potion::POTION_HP, HPMap, maxHPMap, x + 1, 78, 0, hBar, wBar, VALUE_OF_MAX);
    }
    if (!isTower && checkPaintWatch()) paintWatchMap(g);
    paintQuickChatTower(g);
    if (watchRevice->timeCountDown > 0) paintWatchRevice(g);
    if (isMapNameShown()) paintNameMap(g);
    if (typeShowPvP >= 0) paintShowtypePvP(g, MotherCanvas::hw, 80);
    if (isTower) paintInfoTower(g);
    if (GameScreen::isShowNameWW) paintWorldWar(g);
}

void Interface_Game::paintNameMap(mGraphics& g) {
    const int hw = MotherCanvas::hw, y = yShowNameMap + GameScreen::h12plus - 40;
    AvMain::paintnenFocus(g, hw - wtable / 2, y, wtable, 36);
    AvMain::Font3dColor(g, nameMap, hw, y + C::hText / 2, mFont::CENTER, AvMain::COLOR_WHITE);
    const auto area = "- " + T::Area + " " + std::to_string(LoadMap::getShowArea(LoadMap::Area)) + " -";
    mFont::sans_7_white->drawString(g, area, hw, y + C::hText * 3 / 2, mFont::CENTER);
}

void Interface_Game::paintQuickChatTower(mGraphics& g) {
    for (int i = 0; i < vecQuickChatTower->size(); i++)
        vecQuickChatTower->elementAt(i)->paintQuickChat(g, MotherCanvas::w - 4, yQuickChat - (i + 1) * C::hText);
}

// Paints the hero's score in the team war: his kills in green, his deaths in red.
void Interface_Game::paintWorldWar(mGraphics& g) {
    const auto& hero = GameScreen::player;
    const int x = MotherCanvas::hw, y = GameScreen::h12plus;
    if (!imgBorderWW) imgBorderWW = mImage::createImage("/interface/wwborder.png");
    g.drawImage(imgBorderWW, x, y + 15, anchorCentre);
    mFont::sans_7_white->drawString(g, std::to_string(hero->checkWW), x, y + 3, mFont::CENTER);
    mFont::sans_7b_green->drawString(g, std::to_string(hero->killWW), x - 12, y + 15, mFont::CENTER);
    mFont::sans_7b_red->drawString(g, std::to_string(hero->deadWW), x + 12, y + 15, mFont::CENTER);
}
