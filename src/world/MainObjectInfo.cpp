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

// The colours (typePK) of the three teams in the team war.
constexpr int firstTeam = 11, lastTeam = 13;
bool isInTeamWar(const MainObject& obj) { return obj.typePK >= firstTeam && obj.typePK <= lastTeam; }

// Returns what stands over the figure: its name, its points in the arena, or details for developers.
std::string nameOf(const MainObject& obj, bool isArena) {
    if (isArena) return std::to_string(obj.xpArena);
    if (GameScreen::isShowIndex) return obj.name + " " + std::to_string(obj.ID) + " f=" + std::to_string(obj.frame);
    return obj.name;
}

// `isFocus`: -1 in the list of heroes, 0 on the map, 1 for the chosen figure, whose name is in front of all others.
void paintNameText(mGraphics& g, MainObject& obj, int x, int y, int color, int isFocus) {
    const bool isPlayerInWorld = isFocus >= 0 && obj.typeObject == MainObject::CAT_PLAYER;
    const bool isArena = GameScreen::isShowNameXpArena && isPlayerInWorld;
    if (isArena)
        color = obj.colorXPArena;
    else if (isFocus >= 0 && !GameScreen::isShowNameXpArena && !obj.isOwnHero())
        color = relationColor(obj, color);
    const auto text = nameOf(obj, isArena);
    const bool hasBlackName = GameScreen::isShowNameWW && isPlayerInWorld && obj.checkWW <= 0 && isInTeamWar(obj);
    if (hasBlackName)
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

// Draws the clan's flag at the left end of the name, and the icon of a bounty at the right end. With only one of them
// the name moves aside to make room. Returns how many pixels it moves to the right, or a negative number for the left.
int paintNameIcons(mGraphics& g, MainObject& obj, int top, bool isNamed, bool isInWorld) {
    const bool isInList = GameCanvas::listCharScr && GameCanvas::currentScreen == GameCanvas::listCharScr;
    const bool hasClan = obj.clan && (isInList || LoadMap::specMap != LoadMap::MAP_SEA);
    const bool isWanted = isInWorld && obj.rankWanted >= 0 && obj.rankWanted < 100;
    if (!hasClan && !isWanted) return 0;
    const int half = isNamed ? mFont::sans_7b_black->getWidth(obj.name) / 2 : 0;
    const int room = hasClan && isWanted ? 10 : 0;
    if (isWanted) obj.paintIconWanted(g, obj.x + half + room, top - 12);
    if (hasClan) obj.paintIconClan(g, obj.x - half - room, top - 13);
    return room ? 0 : isWanted ? -10 : 10;
}

// Draws a badge that plays its three frames, each for `ticks` ticks.
void paintBadge(mGraphics& g, const Ref<FrameImage>& badges, int badge, int ticks, int x, int y) {
    AvMain::paintFrame(g, badges, GameCanvas::gameTick / ticks % 3 + 3 * badge, x, y, 0, anchorCentre);
}

// Draws the badge of an achievement, if `rank` is one of the four best (0 to 3). Returns the height that it takes.
// `picture` is an index of mImgThanhTich, `w` the width of the badge.
int paintAchievement(mGraphics& g, int picture, int w, int rank, int x, int y) {
    if (rank < 0 || rank > 3) return 0;
    constexpr int h = 15;
    // The best rank plays the first three cells. Each other rank has one cell.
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
    const auto loaded = [](Ref<mImage>& picture, const char* name) -> const Ref<mImage>& {
        if (!picture) picture = LoadImageStatic::LoadNewInterface(name);
        return picture;
    };
    switch (type) {
        case 0:
            return put(g, imgShadow, xpaint, y + dyS);
        case 1:
            return put(g, AvMain::imgShadowSmall, xpaint, y + dyS);
        case 2:
            return put(g, loaded(imgShadow2, "/shadow2.png"), xpaint, y + dyS);
        case 3:
            return put(g, loaded(imgShadow3, "/shadow3.png"), xpaint, y + dyS);
        case 4:
            // A shadow of double width.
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
    const bool isInWorld = isFocus >= 0;
    const bool isNameHidden = !GameScreen::isShowNameSUPER_BOSS && !isOwnHero() && !isChosen(this);
    if (isInWorld && (isNameHidden || !GameScreen::isShowNameSetting)) return paintIconPk_ThanhTich(g);

    const int top = y - dy - hOne + (Action == AC_DIE ? 5 : 0);
    const bool isNamed = !isInWorld || checkMapChiemDao();
    const int middle = x + paintNameIcons(g, *this, top, isNamed, isInWorld);
    if (isNamed) paintNameText(g, *this, middle, top - 18, color, isFocus);
    if (isNamed && isInWorld) paintIconPerfect(g, middle, top - 4);
    if (isNamed && timeLeft > 0)
        AvMain::Font3dColor(g, Interface_Game::ConvertTimeToStr(timeLeft), middle, top - 33, mFont::CENTER,
                            AvMain::COLOR_YELLOW);
    if (isInWorld) paintIconPk_ThanhTich(g);
}

bool MainObject::checkMapChiemDao() {
    const auto& hero = GameScreen::player;
    if (LoadMap::specMap != LoadMap::MAP_CHIEM_DAO || !hero || isOwnHero()) return true;
    return clan && hero->clan && clan->ID == hero->clan->ID;
}

void MainObject::paintIconPk_ThanhTich(mGraphics& g) {
    const bool hasPirateRank = typePirate >= PIRATE_GOLD && typePirate <= PIRATE_BLACK;
    const bool isSafe = timeSafe > 0;
    const bool hasTeamColour = typePK >= firstTeam;
    // The badges stand in a row, whose middle is over the figure. `xBadge` is the place of the next one.
    int row = y - hOne - dy - (LoadMap::specMap == LoadMap::MAP_CHIEM_DAO ? 28 : 25);
    int xBadge = x + 8 - (hasPirateRank ? 8 : 0) - (hasTeamColour ? 9 : typePK >= 0 ? 8 : 0) - (isSafe ? 8 : 0);
    if (!GameScreen::isShowNameSetting && clan) {
        row += 10;
        paintIconClan(g, xBadge - 10, row);
        xBadge += 6;
    }
    if (hasPirateRank) {
        AvMain::paintFrame(g, AvMain::fraPirate, typePirate, xBadge, row, 0, anchorCentre);
        xBadge += 16;
    }
    if (hasTeamColour) {
        if (AvMain::fraPk2)
            paintBadge(g, AvMain::fraPk2, typePK - firstTeam, 6, xBadge, row - 1);
        else
            AvMain::fraPk2 = LoadImageStatic::loadFraImage("/interface/iconpk2.png", 16, 16);
        xBadge += 18;
    } else if (typePK >= 0) {
        paintBadge(g, AvMain::fraPk, typePK, 4, xBadge, row + 1);
        xBadge += 16;
    }
    if (isSafe) {
        if (AvMain::imgSafe)
            put(g, AvMain::imgSafe, xBadge, row);
        else
            AvMain::imgSafe = mImage::createImage("/interface/safe.png");
    }
    // The badges of achievements stand above this row.
    paintThanhTich(g, row - (hasPirateRank || typePK >= 0 || isSafe ? 16 : 2), x);
}

void MainObject::paintThanhTich(mGraphics& g, int yBegin, int xBegin) {
    constexpr int duels = 0, wDuels = 63, levels = 1, wLevels = 52;
    const int taken = paintAchievement(g, duels, wDuels, thanhtichPvP, xBegin, yBegin);
    paintAchievement(g, levels, wLevels, thanhtichLv, xBegin, yBegin - taken);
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
    // Lights run around the flag of a clan's captain and of his deputy, in the colours of an item's upgrade level.
    const int upgrade = clan->chucvu == InfoMemList::CAPTION_TRUONG ? 10 : 2;
    if (clan->chucvu <= InfoMemList::CAPTION_PHO && clan->chucvu >= InfoMemList::CAPTION_TRUONG &&
        MainItem::eff_UpLv_Clan)
        MainItem::eff_UpLv_Clan->paintUpgradeEffect(x - 1, y, upgrade, icon->w < 16 ? 15 : icon->w + 2, g, 0, true);
    ClanBanner::paint(g, *icon, x, y + 1, framepaint, lastTick);
}

void MainObject::paintIconWanted(mGraphics& g, int x, int y) {
    // The icons of the two highest bounties move for a few beats, and then rest. The others stand still.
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
    // Each pair of frames has a star and the same star bright. One star after the other is bright for a moment.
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
    constexpr int hBar = 4, wBar = 30;
    const int8_t colours = Lv < 100 ? Potion::POTION_HP_FOCUS : Potion::POTION_HP_FOCUS_MAX_LEVEL;
    const int top = y - dy - hOne - (levelPerfect < 1 ? 4 : 0);
    Interface_Game::PaintHPMP(g, colours, Hp, maxHp, x - 15, top, 0, hBar, wBar, Interface_Game::NO_TEXT, false, HpEff,
                              false, lvHeart);
}

namespace {

constexpr int barBack = 0xCBB79E;

// Returns the colour of the name in the panel. It warns of a monster whose level is above the hero's.
int8_t dangerColor(const MainObject& obj) {
    if (obj.typeObject != MainObject::CAT_MONSTER || !GameScreen::player) return AvMain::COLOR_WHITE;
    const int above = obj.Lv - GameScreen::player->Lv;
    return above < 1   ? AvMain::COLOR_WHITE
           : above < 3 ? AvMain::COLOR_YELLOW
           : above < 5 ? AvMain::COLOR_ORANGE
                       : AvMain::COLOR_RED;
}

// Draws a player's kills and deaths in the team war.
void paintWarScore(mGraphics& g, const MainObject& obj, int middle, int y) {
    mFont::sans_7_green->drawString(g, std::to_string(obj.killWW), middle - 7, y, mFont::RIGHT);
    mFont::sans_7_white->drawString(g, "-", middle - 3, y, mFont::CENTER);
    mFont::sans_7_red->drawString(g, std::to_string(obj.deadWW), middle + 1, y, mFont::LEFT);
}

// Draws the figure's level or, from level 100 on, its mastery.
void paintLevel(mGraphics& g, const MainObject& obj, int xp, int yp) {
    if (obj.Lv < 100)
        return AvMain::Font3dColor(g, T::Lv + std::to_string(obj.Lv), xp - 6, yp - 3, mFont::CENTER,
                                   AvMain::COLOR_WHITE);
    if (Interface_Game::imgIconMPHP2)
        g.drawRegion(Interface_Game::imgIconMPHP2, 0, 22, 10, 11, 0, float(xp - 14), float(yp + 5), anchorCentre);
    AvMain::Font3dColor(g, std::to_string(obj.LvThongThao), xp - 1, yp - 3, mFont::CENTER, AvMain::COLOR_GREEN);
}

// Draws the name of this map, for the panel of a thing such as a notice board, which needs no bar.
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
    constexpr int hBar = 6, wBar = 44;
    int8_t colours = Potion::POTION_HP_FOCUS;
    int shift = 0;  // how many pixels further right the bar lies
    int textPlace = Interface_Game::SHADOWED;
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
            if (Lv >= 100) colours = Potion::POTION_HP_FOCUS_MAX_LEVEL;
            textPlace = Interface_Game::SHADOWED_LEFT;
        }
    }

    if (kind == NPC::NPC_THING || kind == NPC::NPC_PERSON_THING) return paintMapName(g, xp, yp);
    g.setColor(barBack);
    if (isSign) {
        // The bar shows how full the area is.
        g.fillRect(xp + shift + 6, yp - 1, wBar + 2, hBar + 2);
        return Interface_Game::PaintHPMP(g, Potion::POTION_HP_FOCUS, LoadMap::numPlayerMap, LoadMap::maxnumPlayerMap,
                                         xp + shift + 7, yp, 10, hBar, wBar, textPlace, false, HpEff);
    }
    g.fillRect(xp + shift + 7, yp - 2, wBar + 2, hBar + 2);
    Interface_Game::PaintHPMP(g, GameCanvas::lowGraphic ? Potion::POTION_HP_FOCUS_LOW : colours, Hp, maxHp,
                              xp + shift + 8, yp - 1, 10, hBar, wBar, textPlace, false, HpEff, false, lvHeart);
}
