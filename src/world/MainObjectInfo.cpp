// What stands around a figure: its shadow, its name with badges, and the panel of the chosen figure.
#include <algorithm>

#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "items/Effect_UpLv_Item.h"
#include "items/Potion.h"
#include "map/LoadMap.h"
#include "platform/FrameImage.h"
#include "platform/MainImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/MotherCanvas.h"
#include "social/InfoMemList.h"
#include "social/MainClan.h"
#include "ui/GameCanvas.h"
#include "ui/ListChar_Screen.h"
#include "ui/LoadImageStatic.h"
#include "ui/T.h"
#include "world/ClanBanner.h"
#include "world/NPC.h"
#include "world/Player.h"

namespace {

bool isHero(const MainObject* obj) { return GameScreen::player.pointer() == obj; }
bool isChosen(const MainObject* obj) { return GameScreen::objFocus.pointer() == obj; }

void put(mGraphics& g, const Ref<mImage>& picture, int x, int y, int anchor = anchorCentre) {
    if (picture) g.drawImage(picture, x, y, anchor);
}

// Members of the hero's party have blue names, players whom he hunts have red ones.
int relationColor(const MainObject& obj, int color) {
    const auto& party = Player::vecParty;
    for (int i = 0; party && i < party->size(); i++)
        if (const auto& member = party->elementAt(i); member && member->name == obj.name) {
            color = AvMain::COLOR_BLUE;
            break;
        }
    const auto& hunted = Player::mSatnhan.list();
    return std::find(hunted.begin(), hunted.end(), obj.ID) != hunted.end() ? int(AvMain::COLOR_RED) : color;
}

bool isInTeamWar(const MainObject& obj) { return obj.typePK >= 11 && obj.typePK <= 13; }

// Returns what stands over the figure: its name, its points in the arena, or details for developers.
std::string nameOf(const MainObject& obj, bool isArena) {
    if (isArena) return std::to_string(obj.xpArena);
    if (GameScreen::isShowIndex) return obj.name + " " + std::to_string(obj.ID) + " f=" + std::to_string(obj.frame);
    return obj.name;
}

void paintNameText(mGraphics& g, MainObject& obj, int x, int y, int color, int isFocus) {
    const bool isArena = GameScreen::isShowNameXpArena && isFocus >= 0 && obj.typeObject == MainObject::CAT_PLAYER;
    if (isArena)
        color = obj.colorXPArena;
    else if (isFocus >= 0 && !GameScreen::isShowNameXpArena && !isHero(&obj))
        color = relationColor(obj, color);
    const auto text = nameOf(obj, isArena);
    const bool isOutOfWar = GameScreen::isShowNameWW && isFocus >= 0 && obj.typeObject == MainObject::CAT_PLAYER &&
                            obj.checkWW <= 0 && isInTeamWar(obj);
    if (isOutOfWar)
        mFont::sans_7b_black->drawString(g, text, x, y, mFont::CENTER);
    else if (isFocus == 1)
        AvMain::FontBorderColor(g, text, x, y, mFont::CENTER, color, AvMain::COLOR_BLACK);
    else if (isFocus == 0 && obj.typeColor7 == 1)
        AvMain::FontSevenColor(g, text, x, y, mFont::CENTER, -1);
    else if (GameCanvas::lowGraphic)
        AvMain::setTextColorName(color)->drawString(g, text, x, y, mFont::CENTER);
    else
        AvMain::Font3dColor(g, text, x, y, mFont::CENTER, int8_t(color));
}

// Draws the icons of clan and bounty at the ends of the name. Returns how far a single icon pushes the name aside.
int paintNameIcons(mGraphics& g, MainObject& obj, int top, bool isNamed, bool isFull) {
    const bool isInList = GameCanvas::listCharScr && GameCanvas::currentScreen == GameCanvas::listCharScr;
    const bool hasClan = obj.clan && (isInList || LoadMap::specMap != LoadMap::MAP_SEA);
    const bool isWanted = isFull && obj.rankWanted >= 0 && obj.rankWanted < 100;
    if (!hasClan && !isWanted) return 0;
    const int half = isNamed ? mFont::sans_7b_black->getWidth(obj.name) / 2 : 0;
    const int room = hasClan && isWanted ? 10 : 0;
    if (isWanted) obj.paintIconWanted(g, obj.x + half + room, top - 12);
    if (hasClan) obj.paintIconClan(g, obj.x - half - room, top - 13);
    return room ? 0 : isWanted ? -10 : 10;
}

// Draws a badge. Each badge has three frames in the sheet.
void paintBadge(mGraphics& g, const Ref<FrameImage>& badges, int badge, int ticks, int x, int y) {
    AvMain::paintFrame(g, badges, GameCanvas::gameTick / ticks % 3 + 3 * badge, x, y, 0, anchorCentre);
}

// Draws the badge of an achievement; that of rank 0, the best, is animated. Returns the height that the badge takes.
int paintAchievement(mGraphics& g, int picture, int w, int rank, int x, int y) {
    if (rank < 0 || rank > 3) return 0;
    constexpr int h = 15;
    const int cell = rank == 0 ? GameCanvas::gameTickChia4 % 3 : 2 + rank;
    if (const auto& badges = AvMain::piece(AvMain::mImgThanhTich, picture))
        g.drawRegion(badges, 0, cell * h, w, h, 0, float(x), float(y), anchorCentre);
    return rank == 0 ? 14 : 12;
}

}  // namespace

// --- Shadows ---

void MainObject::paintShadow(mGraphics& g, int xpaint) { paintShadow(g, xpaint, y); }

void MainObject::paintShadow(mGraphics& g, int xpaint, int ypaint) {
    put(g, imgShadow, xpaint + (type_left_right == DIR_RIGHT ? -2 : 2), ypaint);
}

void MainObject::paintShadowMonster(mGraphics& g, int xpaint, int dyS, int type) {
    const auto late = [](Ref<mImage>& picture, const char* name) -> const Ref<mImage>& {
        if (!picture) picture = LoadImageStatic::LoadNewInterface(name);
        return picture;
    };
    switch (type) {
        case 0:
            return put(g, imgShadow, xpaint, y + dyS);
        case 1:
            return put(g, AvMain::imgShadowSmall, xpaint, y + dyS);
        case 2:
            return put(g, late(imgShadow2, "/shadow2.png"), xpaint, y + dyS);
        case 3:
            return put(g, late(imgShadow3, "/shadow3.png"), xpaint, y + dyS);
        case 4:
            if (!imgShadow) return;
            g.drawRegion(imgShadow, 0, 0, 18, 10, 0, float(xpaint - 9), float(y + dyS), anchorCentre);
            g.drawRegion(imgShadow, 0, 0, 18, 10, mGraphics::TRANS_MIRROR, float(xpaint + 9), float(y + dyS),
                         anchorCentre);
    }
}

void MainObject::paintshadowFocus(mGraphics& g, int ylech) {
    const auto& ring = AvMain::fraShadowFocus;
    if (GameScreen::typeViewPlayer != GameScreen::VIEW_NORMAL || !isChosen(this) || !ring || ring->nFrame < 1) return;
    ring->drawFrame(GameCanvas::gameTickChia4 % ring->nFrame, x + (type_left_right == DIR_RIGHT ? -2 : 2), y + ylech, 0,
                    anchorCentre, g);
}

void MainObject::paintOnlyShadown(mGraphics& g) {
    put(g, AvMain::imgHinhnhan, x, y, anchorFoot);
    if (isChosen(this)) paintName(g, colorName, 0);
}

// --- The name and what stands beside it ---

void MainObject::paintName(mGraphics& g, int color, int isFocus) {
    if (GameScreen::getIsOffAdmin(GameScreen::ADMIN_OFF_NAME)) return;
    const bool isFull = isFocus >= 0;
    const bool isQuiet = !GameScreen::isShowNameSUPER_BOSS && !isHero(this) && !isChosen(this);
    if (isFull && (isQuiet || !GameScreen::isShowNameSetting)) return paintIconPk_ThanhTich(g);

    const int top = y - dy - hOne + (Action == AC_DIE ? 5 : 0);
    const bool isNamed = !isFull || checkMapChiemDao();
    const int middle = x + paintNameIcons(g, *this, top, isNamed, isFull);
    if (isNamed) paintNameText(g, *this, middle, top - 18, color, isFocus);
    if (isNamed && isFull) paintIconPerfect(g, middle, top - 4);
    if (isNamed && timeLeft > 0)
        AvMain::Font3dColor(g, Interface_Game::ConvertTimeToStr(timeLeft), middle, top - 33, mFont::CENTER,
                            AvMain::COLOR_YELLOW);
    if (isFull) paintIconPk_ThanhTich(g);
}

bool MainObject::checkMapChiemDao() {
    const auto& hero = GameScreen::player;
    if (LoadMap::specMap != LoadMap::MAP_CHIEM_DAO || !hero || isHero(this)) return true;
    return clan && hero->clan && clan->ID == hero->clan->ID;
}

void MainObject::paintIconPk_ThanhTich(mGraphics& g) {
    const bool hasPirate = typePirate >= PIRATE_GOLD && typePirate <= PIRATE_BLACK;
    const bool isSafe = timeSafe > 0;
    int row = y - hOne - dy - (LoadMap::specMap == LoadMap::MAP_CHIEM_DAO ? 28 : 25);
    int at = x + 8 - (hasPirate ? 8 : 0) - (typePK >= 11 ? 9 : typePK >= 0 ? 8 : 0) - (isSafe ? 8 : 0);
    if (!GameScreen::isShowNameSetting && clan) {
        row += 10;
        paintIconClan(g, at - 10, row);
        at += 6;
    }
    if (hasPirate) {
        AvMain::paintFrame(g, AvMain::fraPirate, typePirate, at, row, 0, anchorCentre);
        at += 16;
    }
    if (typePK >= 11) {
        if (AvMain::fraPk2)
            paintBadge(g, AvMain::fraPk2, typePK - 11, 6, at, row - 1);
        else
            AvMain::fraPk2 = LoadImageStatic::loadFraImage("/interface/iconpk2.png", 16, 16);
        at += 18;
    } else if (typePK >= 0) {
        paintBadge(g, AvMain::fraPk, typePK, 4, at, row + 1);
        at += 16;
    }
    if (isSafe) {
        if (AvMain::imgSafe)
            put(g, AvMain::imgSafe, at, row);
        else
            AvMain::imgSafe = mImage::createImage("/interface/safe.png");
    }
    paintThanhTich(g, row - (hasPirate || typePK >= 0 || isSafe ? 16 : 2), x);
}

void MainObject::paintThanhTich(mGraphics& g, int yBegin, int xBegin) {
    const int taken = paintAchievement(g, 0, 63, thanhtichPvP, xBegin, yBegin);
    paintAchievement(g, 1, 52, thanhtichLv, xBegin, yBegin - taken);
}

void MainObject::paintIconClan(mGraphics& g, int x, int y) {
    const auto icon = clan ? Potion::getIconClan(clan->idIcon) : nullptr;
    if (!icon || !icon->img) return;
    const auto& borders = AvMain::fraBorderClan2;
    if (clan->borderIconClan > 0 && borders && borders->maxNumFrame > 0) {
        const int n = borders->maxNumFrame;
        borders->drawFrameNew(GameCanvas::gameTick / 3 % n + n * (clan->borderIconClan - 1), x, y, 0, anchorCentre, g);
    }
    icon->set_W_H();
    // The icon shines for a clan's captain and his deputy.
    if (clan->chucvu <= 1 && clan->chucvu >= 0 && MainItem::eff_UpLv_Clan)
        MainItem::eff_UpLv_Clan->paintUpgradeEffect(x - 1, y, clan->chucvu == 0 ? 10 : 2,
                                                    icon->w < 16 ? 15 : icon->w + 2, g, 0, true);
    ClanBanner::paint(g, *icon, x, y + 1, framepaint, lastTick);
}

void MainObject::paintIconWanted(mGraphics& g, int x, int y) {
    const int beat = GameCanvas::gameTick / 6 % 10;
    const int frame = rankWanted == 0   ? (beat < 4 ? beat : 0)
                      : rankWanted == 1 ? (beat < 3 ? beat + 4 : 4)
                      : rankWanted == 2 ? 7
                      : rankWanted < 10 ? 8
                                        : 9;
    AvMain::paintFrame(g, AvMain::fraIconWanted, frame, x, y, 0, anchorCentre);
}

void MainObject::paintIconPerfect(mGraphics& g, int xp, int yp) {
    const auto& stars = AvMain::fraEffItem;
    if (levelPerfect < 1 || !stars || stars->nFrame < 2) return;
    const int pair = 2 * (GameCanvas::gameTick / 20 % (stars->nFrame / 2));
    const int bright = GameCanvas::gameTick % 40 / 4;
    for (int i = 0; i < levelPerfect; i++)
        stars->drawFrame(pair + (i == bright), xp - 3 * levelPerfect + 3 + 6 * i, yp, 0, anchorCentre, g);
}

void MainObject::paintLV(mGraphics& g, int color) {
    AvMain::Font3dColor(g, T::Lv + " " + std::to_string(Lv), x, y - dy - hOne - 28, mFont::CENTER, int8_t(color));
}

void MainObject::paintIconQuest(mGraphics& g, int x) {
    AvMain::paintFrame(g, AvMain::fraQuest, typeQuest, x, y - hOne - 31, 0, anchorCentre);
}

void MainObject::paintIconNPC(mGraphics& g, int x) {
    AvMain::paintFrame(g, AvMain::fraIconNpc, typeIconNPC, x, y - hOne - 30, 0, anchorCentre);
}

// --- The chosen figure: the bar over it, and its panel ---

void MainObject::paintHPFocus(mGraphics& g) {
    if (isTanHinh) return;
    constexpr int withoutNumbers = -1;
    Interface_Game::PaintHPMP(g, Lv < 100 ? 102 : 106, Hp, maxHp, x - 15, y - dy - hOne - (levelPerfect < 1 ? 4 : 0), 0,
                              4, 30, withoutNumbers, false, HpEff, false, lvHeart);
}

namespace {

constexpr int barBack = 0xCBB79E;

// The name of a monster that is stronger than the hero has a warning colour.
int8_t dangerColor(const MainObject& obj) {
    if (obj.typeObject != MainObject::CAT_MONSTER || !GameScreen::player) return AvMain::COLOR_WHITE;
    const int above = obj.Lv - GameScreen::player->Lv;
    return above < 1   ? AvMain::COLOR_WHITE
           : above < 3 ? AvMain::COLOR_YELLOW
           : above < 5 ? AvMain::COLOR_ORANGE
                       : AvMain::COLOR_RED;
}

void paintWarScore(mGraphics& g, const MainObject& obj, int middle, int y) {
    mFont::sans_7_green->drawString(g, std::to_string(obj.killWW), middle - 7, y, mFont::RIGHT);
    mFont::sans_7_white->drawString(g, "-", middle - 3, y, mFont::CENTER);
    mFont::sans_7_red->drawString(g, std::to_string(obj.deadWW), middle + 1, y, mFont::LEFT);
}

void paintLevel(mGraphics& g, const MainObject& obj, int xp, int yp) {
    if (obj.Lv < 100)
        return AvMain::Font3dColor(g, T::Lv + std::to_string(obj.Lv), xp - 6, yp - 3, mFont::CENTER,
                                   AvMain::COLOR_WHITE);
    if (Interface_Game::imgIconMPHP2)
        g.drawRegion(Interface_Game::imgIconMPHP2, 0, 22, 10, 11, 0, float(xp - 14), float(yp + 5), anchorCentre);
    AvMain::Font3dColor(g, std::to_string(obj.LvThongThao), xp - 1, yp - 3, mFont::CENTER, AvMain::COLOR_GREEN);
}

// Draws the name of this map: that is what the panel of a chosen thing shows, such as a notice board.
void paintMapName(mGraphics& g, int xp, int yp) {
    const auto& lines = LoadMap::mStrNameMapNPC;
    const int closer = lines.size() > 1 ? 3 : 0;
    for (int i = 0; i < lines.size(); i++)
        AvMain::Font3dSmall(g, lines[i], xp + 17, yp - closer + i * (GameCanvas::hText - closer), mFont::CENTER,
                            AvMain::COLOR_WHITE);
}

}  // namespace

void MainObject::paintInfoFocus(mGraphics& g, int xp, int yp) {
    const int right = MotherCanvas::w + (GameCanvas::isTaiTho ? -5 : 0);
    const int middle = right - wNameFocus / 2;
    const bool isWar = isInTeamWar(*this);
    AvMain::paintnenFocus(g, right - wNameFocus - 4, yp - 1, wNameFocus, isWar ? 45 : 36);
    if (isWar) paintWarScore(g, *this, middle, yp + 32);

    const int kind = isNPC_Area();
    const bool isSign = kind == NPC::NPC_AREA;
    int8_t style = 102;  // of the bar: 102 for levels below 100, 106 for higher ones
    int shift = 0;
    int numbers = 3;  // the text on the bar, isNum of PaintHPMP
    if (GameCanvas::isSmallScreen && typeObject != CAT_NPC) {
        AvMain::Font3dWhite(g, name + " (" + std::to_string(Lv) + ")", xp + 48, yp, mFont::RIGHT);
        yp += 13;
    } else {
        const auto shown = isSign ? T::Area + " " + std::to_string(LoadMap::getAreaPaint()) : name;
        AvMain::Font3dColor(g, shown, middle - 3, yp + 1, mFont::CENTER, dangerColor(*this));
        yp += GameCanvas::hText;
        if (typeObject == CAT_NPC) {
            shift = -14;
        } else {
            paintLevel(g, *this, xp, yp);
            if (Lv >= 100) style = 106;
            numbers = 2;
        }
    }

    if (kind == 0 || kind == 2) return paintMapName(g, xp, yp);
    g.setColor(barBack);
    if (isSign) {
        g.fillRect(xp + shift + 6, yp - 1, 46, 8);
        return Interface_Game::PaintHPMP(g, 102, LoadMap::numPlayerMap, LoadMap::maxnumPlayerMap, xp + shift + 7, yp,
                                         10, 6, 44, numbers, false, HpEff, false, 0);
    }
    g.fillRect(xp + shift + 7, yp - 2, 46, 8);
    Interface_Game::PaintHPMP(g, GameCanvas::lowGraphic ? int8_t(104) : style, Hp, maxHp, xp + shift + 8, yp - 1, 10, 6,
                              44, numbers, false, HpEff, false, lvHeart);
}
