// Panels with numbers: the hero's, those of fighters whom a spectator follows, the damage done by clans, and money.
#include <utf8.h>

#include <algorithm>

#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "items/Potion.h"
#include "map/LoadMap.h"
#include "platform/FrameImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "social/MainClan.h"
#include "ui/GameCanvas.h"
#include "ui/LoadImageStatic.h"
#include "world/ClanBanner.h"
#include "world/NPC.h"
#include "world/Player.h"

namespace {

using C = GameCanvas;
using HUD = Interface_Game;

constexpr int none = mGraphics::TRANS_NONE;

// Only level 100 exactly gets the second icon sheet. Both sheets are cut alike: a 10 x 11 HP icon
// on top and the MP icon starting 11 pixels down, as paintInfoPlayer_Short relies on.
const Ref<mImage>& barIcons(const Ref<Player>& hero) { return hero->Lv == 100 ? HUD::imgIconMPHP2 : HUD::imgIconMPHP; }

// Shared by the full and the short panel, so a change here shows in both.
void paintHp(mGraphics& g, const Ref<Player>& hero, int x, int y) {
    HUD::PaintHPMP(g, Potion::POTION_HP, hero->Hp, hero->maxHp, x, y, 0, 9, 66, HUD::VALUE_OF_MAX, false, hero->HpEff,
                   HUD::isEffHP, hero->lvHeart);
}

void paintMp(mGraphics& g, const Ref<Player>& hero, int x, int y) {
    HUD::PaintHPMP(g, Potion::POTION_MP, hero->Mp, hero->maxMp, x, y, 0, 9, 66, HUD::VALUE_OF_MAX, false, 0,
                   HUD::isEffMP);
}

// Picks one of three backgrounds: a picture of its own for one special map, a flat rectangle for
// low graphics, or the normal plate with its corner ornaments.
void paintPlate(mGraphics& g, int x, int y) {
    if (C::currentScreen == C::gameScr && LoadMap::specMap == LoadMap::MAP_PHO_BANG_GLADE) {
        // Loaded when the plate is first painted on this map, then kept in the static field.
        if (!HUD::imgInfoNew) HUD::imgInfoNew = LoadImageStatic::LoadNewInterface("/infonew.png");
        g.drawImage(HUD::imgInfoNew, x, y, 0);
    } else if (C::lowGraphic) {
        g.setColor(0xF7E7C6);
        g.fillRect(x + 2, y, 88, 45);
    } else {
        g.drawImage(HUD::imgInfo, x, y, 0);
        g.drawImage(HUD::imgHoavan, x + 3, y + 20, 0);
        // The same 23 x 23 ornament, turned by 180 degrees, serves the opposite corner.
        g.drawRegion(HUD::imgHoavan, 0, 0, 23, 23, mGraphics::TRANS_ROT180, float(x + 66), float(y + 2), 0);
    }
}

}  // namespace

// -- The hero --------------------------------------------------------------------------------------------------------

void Interface_Game::paintInfoPlayer(mGraphics& g, int x, int y, bool isborder, const Ref<mFont>& fontLv) {
    // The hero is used without a null test, so call this only when a player exists.
    const auto& hero = GameScreen::player;
    if (C::isTaiTho) x += 5;
    if (isborder) {
        paintPlate(g, x, y);
        y += 7;
        g.drawImage(barIcons(hero), x + 7, y, 0);
    } else {
        // Without a plate there are no icons to leave room for. Together with the 18 added below,
        // the bars start one pixel left of the x passed in.
        x -= 19;
    }
    const int xBar = x + 18;
    paintHp(g, hero, xBar, y);
    paintMp(g, hero, xBar, y + 11);

    // From level 100 on, the text and the progress bar both switch to the LvThongThao pair; level
    // and percentage must come from the same pair.
    const bool isAtTopLevel = hero->Lv >= 100;
    const int level = isAtTopLevel ? hero->LvThongThao : hero->Lv;
    const int progress = isAtTopLevel ? hero->percentThongThao : hero->percentLv;
    fontLv->drawString(g, std::to_string(level) + " + " + MainItem::strGetPercent(progress, 1), x + 20, y + 19,
                       mFont::LEFT);
    constexpr int w = 65;
    g.setColor(0x133213);
    g.fillRect(xBar, y + 29, w, 2);
    // Progress is in tenths of a percent. 455 gives 45, and 45 * 65 / 100 fills 29 pixels. Below
    // 20 the division yields 0 and nothing is drawn; the cap of 100 keeps the fill inside the 65
    // pixel bar.
    if (const int fill = std::min(progress / 10, 100) * w / 100; fill > 0) {
        g.setColor(0x359F2E);
        g.fillRect(xBar, y + 29, fill, 2);
    }
    g.setColor(0xFFFFFF);
    // Drawn after the fill so that the marks stay visible on it. They stand at 13, 26, 39 and 52
    // pixels and split the bar into fifths.
    for (int fifth = 1; fifth < 5; fifth++) g.fillRect(xBar + w / 5 * fifth, y + 29, 1, 2);
}

// A single strip with bars and money. The last two parameters are ignored, and without a hero just
// the empty frame is painted.
void Interface_Game::paintInfoPlayer_Short(mGraphics& g, int x, int y, bool, const Ref<mFont>&) {
    const auto& hero = GameScreen::player;
    AvMain::paintRect(g, x, y, 320, 15, AvMain::BOR_WHITE, 4);
    if (!hero) return;
    g.drawRegion(barIcons(hero), 0, 0, 10, 11, none, float(x + 8), float(y + 9), anchorCentre);
    paintHp(g, hero, x + 15, y + 3);
    g.drawRegion(barIcons(hero), 0, 11, 10, 11, none, float(x + 87), float(y + 9), anchorCentre);
    paintMp(g, hero, x + 95, y + 3);
    // Icons are centred in the width of a money frame and the texts start after it. While the
    // frames are not loaded, that width counts as 0.
    const int w = AvMain::fraMoney ? AvMain::fraMoney->frameWidth : 0, left = x + mini;
    const auto paintSum = [&](int frame, int xIcon, const Ref<mFont>& font, const std::string& sum, int xSum) {
        AvMain::paintFrame(g, AvMain::fraMoney, frame, left + w / 2 + xIcon, y + 7, none, anchorCentre);
        font->drawString(g, " " + sum, left + w + xSum, y + 2, mFont::LEFT);
    };
    paintSum(0, 162, mFont::sans_7_yellow, AvMain::getMoneyShortText(Player::pesoTest), 161);
    paintSum(1, 210, mFont::sans_7_red, AvMain::getDotNumber(hero->gem), 210);
    paintSum(7, 255, mFont::sans_7_green, AvMain::getMoneyShortText(hero->vnd), 256);
}

void Interface_Game::paintInfoFocus(mGraphics& g) {
    const auto& obj = GameScreen::objFocus;
    // Nothing is painted without a focus, while returnAction() holds, or for a nameless object,
    // unless that object is an NPC area.
    if (!obj || obj->returnAction() || (obj->name.empty() && obj->isNPC_Area() != NPC::NPC_AREA)) return;
    obj->paintInfoFocus(g, xFocus - (C::isTaiTho ? 7 : 2), GameScreen::h12plus + 4);
}

// -- Spectators ------------------------------------------------------------------------------------------------------

void Interface_Game::paintViewGame(mGraphics& g) {
    if (!AvMain::fraBorder) AvMain::fraBorder = LoadImageStatic::loadFraImage("/interface/border.png", 26, 26);
    for (int i = 0; i < GameScreen::vecPlayers->size(); i++) {
        const auto& obj = GameScreen::vecPlayers->elementAt(i);
        if (!obj || (obj->indexTeam != 1 && obj->indexTeam != 2)) continue;
        const bool isRight = obj->indexTeam == 2;
        // The row comes from indexPaintView, not from the place in the list: index 2 starts at y
        // 60. Two fighters of one team with the same index would be painted over each other.
        const int w = MotherCanvas::w, y = 30 * obj->indexPaintView, xBar = isRight ? w - 93 : 27;
        const int xHead = isRight ? w - 18 : 18;
        PaintHPMP(g, Potion::POTION_HP, obj->Hp, obj->maxHp, xBar, y + 7, 0, 9, 66, VALUE_OF_MAX, isRight, obj->HpEff);
        PaintHPMP(g, Potion::POTION_MP, obj->Mp, obj->maxMp, xBar, y + 18, 0, 9, 66, VALUE_OF_MAX, isRight);
        AvMain::paintFrame(g, AvMain::fraBorder, 0, xHead, y + 17, none, anchorCentre);
        obj->paintHead(g, xHead, y + 13, isRight ? none : mGraphics::TRANS_MIRROR);
        mFont::sans_7b_white->drawString(g, std::to_string(obj->Lv), isRight ? w - 26 : 26, y + 17, mFont::CENTER);
    }
}

// -- How much damage each clan has done ------------------------------------------------------------------------------

void Interface_Game::paintInfoClanDam(mGraphics& g) {
    // On touch devices xShow pushes the panel to the right. At 0 the boxes start 70 pixels inside
    // the screen; at 75 they start 5 pixels beyond its edge. Elsewhere the panel stays put.
    const int right = MotherCanvas::w + (C::isTouch ? xShow : 0), line = C::hText;
    for (int k = 0; k < vecClanDam->size(); k++) {
        const auto& clan = vecClanDam->elementAt(k);
        if (!clan) continue;
        // Each clan takes two text lines, and the box is 4 pixels lower than that to leave a gap.
        // A null entry leaves its row empty.
        const int y = 60 + 2 * k * line;
        AvMain::paintRect(g, right - 70, y, 68, 2 * line - 4, AvMain::BOR_WHITE, 4);
        auto name = utf8::utf8to32(clan->name);
        // Counted in code points, so that an accented letter is never cut in half. Names of up to
        // 11 characters stay whole; longer ones keep their first 10.
        if (name.size() >= 12) name.resize(10);
        mFont::sans_7_white->drawString(g, utf8::utf32to8(name), right - 49, y + line / 4 - 2, mFont::LEFT);
        // The flags in the panel share one pair of animation counters, passed by reference.
        paintClanFlag(g, clan->idIcon, right - 60, y + line / 2, framepaint, lastTick);
        AvMain::FontBorderColor(g, std::to_string(clan->xp), right - 36, y + line, mFont::CENTER, 6, 7);
    }
}

// Paints nothing when there is no icon for this id.
void Interface_Game::paintClanFlag(mGraphics& g, int16_t id, int x, int y, int& frame, int& tick) {
    if (const auto flag = Potion::getIconClan(id)) ClanBanner::paint(g, *flag, x, y, frame, tick);
}

// Slides the clan panel between xShow 0 (shown) and 75 (hidden), in 15 steps of 5 pixels.
// beginShow is true while it moves, and both ends clear it.
void Interface_Game::updateShowTime() {
    constexpr int hidden = 75, pixelsPerTick = 5;
    if (vecClanDam->size() == 0) return;
    const int x = MotherCanvas::w - 14, y = MotherCanvas::h / 2 - 35;
    if (C::isPointSelect(x, y, 16, 40)) {
        beginShow = true;
        isFocusTime = false;
        // Uses up the tap, so that later code does not act on it as well.
        C::isPointerSelect = false;
    } else if ((C::isPointerDown || C::isPointerMove) && C::isPoint(x, y, 16, 40)) {
        // Lowered once further down in this same call, so the pressed look outlasts the touch by
        // one more update.
        timepointer = 3;
        isFocusTime = true;
    }
    // While the panel is fully shown, a press anywhere starts hiding it.
    if (xShow == 0 && (C::isPointerClick || C::isPointerDown)) beginShow = true;
    if (timepointer > 0) timepointer--;
    if (!beginShow) return;
    // The direction is chosen at the two ends alone, so a tap in mid-slide does not turn the panel
    // round.
    if (xShow == 0) speedShow = pixelsPerTick;
    if (xShow == hidden) speedShow = -pixelsPerTick;
    xShow = int8_t(std::clamp(xShow + speedShow, 0, hidden));
    if (xShow == 0 || xShow == hidden) beginShow = false;
}

void Interface_Game::paintShowtime(mGraphics& g) {
    // The tab that brings the panel back appears only once the panel is fully hidden.
    if (vecClanDam->size() == 0 || C::isMenuShow() || xShow < 75) return;
    const int y0 = timepointer >= 1 && isFocusTime ? 40 : 0;
    g.drawRegion(AvMain::piece(imgOther, 4), 0, y0, 16, 40, mGraphics::TRANS_MIRROR, float(MotherCanvas::w - 14),
                 float(MotherCanvas::h / 2 - 35), 0);
}

// -- Money -----------------------------------------------------------------------------------------------------------

void Interface_Game::paintEffShowMoney(mGraphics& g, int x, int y, bool isShow, int type) {
    struct Sum {
        int frame, xIcon, xText;
        const Ref<mFont>& font;
        std::string text;
    };
    if (!isShow) y += yEffShowMoney;
    const bool isMoney = type == 0;
    // The box is 18 high, so here it lies wholly above the screen. The offset must still be
    // updated, since painting is what drives it; without this call a hidden box could never slide
    // back in.
    if ((!isShow && y + 18 < 1) || (!isMoney && type != 1)) return updateEffShowMoney();
    const auto& hero = GameScreen::player;
    // The texts of both tables are built whatever the type, so this test keeps the hero from being
    // read when there is none.
    const auto text = [&](auto&& of) { return hero ? " " + of() : std::string(); };
    const Sum money[] = {
        {0, -3, -4, mFont::sans_7_yellow, text([] { return AvMain::getMoneyShortText(Player::pesoTest); })},
        {1, 45, 45, mFont::sans_7_red, text([&] { return AvMain::getDotNumber(hero->gem); })},
        {7, 90, 91, mFont::sans_7_green, text([&] { return AvMain::getMoneyShortText(hero->vnd); })}};
    const Sum tickets[] = {{2, 0, 0, mFont::sans_7_yellow, text([] { return std::to_string(Player::ticket); })},
                           {3, 45, 45, mFont::sans_7_yellow, text([] { return std::to_string(Player::keyBoss); })},
                           {4, 93, 93, mFont::sans_7_yellow, text([] { return std::to_string(Player::PvPticket); })}};
    AvMain::paintRect(g, x, y, wMoneyEff, 18, AvMain::BOR_WHITE, isMoney ? 4 : 3);
    const int w = AvMain::fraMoney ? AvMain::fraMoney->frameWidth : 0, left = x + mini;
    // The choice between two arrays works here because both have the same length. Give both tables
    // a new row together, or this no longer compiles.
    for (const auto& sum : isMoney ? money : tickets) {
        AvMain::paintFrame(g, AvMain::fraMoney, sum.frame, left + w / 2 + sum.xIcon, y + 9, none, anchorCentre);
        sum.font->drawString(g, sum.text, left + w + sum.xText, y + 4, mFont::LEFT);
    }
    updateEffShowMoney();
}

// Advances the slide by one step per call. While tickeffShowMoney lasts, the box comes in by 5,
// from -25 to 0 in five calls; afterwards it leaves by 3, and the ninth call is cut off at -25.
void Interface_Game::updateEffShowMoney() {
    constexpr int hidden = -25;
    if (tickeffShowMoney >= 1) {
        tickeffShowMoney--;
        yEffShowMoney = std::min(yEffShowMoney + 5, 0);
    } else {
        yEffShowMoney = std::max(yEffShowMoney - 3, hidden);
    }
}
