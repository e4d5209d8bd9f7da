// Draws figures. Each is put together from the pictures of its parts, which face left. For a figure that faces right,
// the pictures and their places are mirrored about the point between its feet.
#include "game/CharPartInfo.h"
#include "game/GameScreen.h"
#include "game/ObjectData.h"
#include "map/LoadMap.h"
#include "platform/FrameImage.h"
#include "platform/MainImage.h"
#include "platform/mGraphics.h"
#include "platform/SmallImage.h"
#include "ui/GameCanvas.h"
#include "world/Boat.h"
#include "world/MainObject.h"

namespace {

enum Slot { HEAD, LEG, BODY, WEAPON, HAT, HAIR, FASHION_WEAPON };

constexpr int postures = 62;

// Which effects paintDataEff draws.
constexpr int behindFigure = 1, inFrontOfFigure = 0;

// Whether the head leans so far in this posture that neither eyes nor animated hair would fit.
bool isBent(int frame) { return frame == 17 || frame == 18 || frame == 53 || frame == 58 || frame == 59; }

// Draws one posture of one figure.
class Posture {
public:
    Posture(MainObject& who, mGraphics& g, int x, int y, int frame, bool isRight)
        : who(who), g(g), x(x), y(y), frame(frame), isRight(isRight) {
        if (isRight) {
            trans = mGraphics::TRANS_MIRROR;
            anchor = anchorTopRight;
        }
    }

    void paint(bool isEye) {
        const auto& order = isRight ? who.mSortPaintRight : who.mSortPaint;
        for (const int slot : order) {
            if (isHidden(slot)) continue;
            const auto part = who.partLow(slot);
            if (!part) continue;
            const auto& [picture, dx, dy] = MainObject::CharInfo[frame][slot == FASHION_WEAPON ? int(WEAPON) : slot];
            if (picture >= part->pi.size()) continue;
            paintPart(slot, part->pi[picture], dx, dy);
            if (slot == HEAD && isEye) paintEyelids();
        }
        paintBodyEffect();
    }

private:
    // With a dragon costume the figure wears a hood in place of a hat. The hood is up, and covers the hair. Only for a
    // while after an attack it is down: then the hair is drawn, and the hood is not.
    bool isHidden(int slot) const {
        if (who.isDonotShowHat != 0 || !who.isDragon) return false;
        return slot == (who.timeDragon < 1 ? HAIR : HAT);
    }

    // `dx` is given for a figure that faces left. For one that faces right it is mirrored.
    int beside(int from, int dx) const { return isRight ? from - dx : from + dx; }

    void paintPart(int slot, const PartImage& picture, int dx, int dy) {
        left = beside(x, dx + picture.dx);
        top = y + dy + picture.dy;
        lift(slot);
        hairSheet = who.checkEffHair();
        headSheet = who.checkPlayFrameHead();
        if (!paintAnimated(slot, picture)) SmallImage::drawSmallImage(g, picture.id, left, top, trans, anchor, slot);
    }

    // Moves the weapon and the parts of the head to where they belong on a tall body.
    void lift(int slot) {
        const int row = who.clazz - MainObject::CLASS_SWORDMAN;
        if (slot == WEAPON && who.lechYHead != 0 && row >= 0 && row < 4) {
            left = beside(left, MainObject::fLechWeaponBigBody[row][frame][0]);
            top += MainObject::fLechWeaponBigBody[row][frame][1];
        }
        if (slot == HAT || slot == HAIR || (slot == HEAD && !who.isKoLechHead)) top += who.lechYHead;
        // With these three bodies the hair sits higher, and further to the front.
        if (slot == HAIR && (who.body == 950 || who.body == 963 || who.body == 972)) {
            left = beside(left, -5);
            top -= 20;
        }
    }

    // Draws a frame of an animated part's sheet in place of the plain picture. Returns false if the plain picture has
    // to be drawn: the part is not animated in this posture, or its sheet is missing or has no frame for this step.
    bool paintAnimated(int slot, const PartImage& picture) {
        if (slot == HAIR && hairSheet >= 0 && !isBent(frame)) {
            const auto plain = sizeOf(picture);
            if (!prepareSheet(who.imgEffHair, hairSheet, who.nFrameEffHair, plain.h)) return false;
            const int cell = GameCanvas::gameTickChia4 % (who.nFrameEffHair + 1);  // + 1 for the plain picture
            return paintCell(who.imgEffHair, cell, who.nFrameEffHair, plain.w, plain.h);
        }
        if (slot == BODY && who.checkPlayFrameBody() >= 0 && who.checkCFBody(frame) && !who.isBuffRelic) {
            const int h = sizeOf(picture).h;
            if (!prepareSheet(who.imgEffPlayBody, who.checkPlayFrameBody(), who.nFrameEffBody, h)) return false;
            return paintCell(who.imgEffPlayBody, cellAt(who.indexPlayMBody, who.tickPlayframeBody), who.nFrameEffBody,
                             who.imgEffPlayBody->w, h);
        }
        if (slot == LEG && who.idLegBay >= 0 && who.checkCFLeg(frame)) {
            const int h = sizeOf(picture).h;
            if (!prepareSheet(who.imgEffPlayLeg, who.idLegBay, who.nFrameEffLeg, h)) return false;
            return paintCell(who.imgEffPlayLeg, cellAt(who.indexPlayMBody, who.tickPlayframeBody), who.nFrameEffLeg,
                             who.imgEffPlayLeg->w, h);
        }
        if (slot == HEAD && headSheet >= 0 && who.checkCFHead(frame)) {
            const auto plain = sizeOf(picture);
            if (!prepareSheet(who.imgEffHead, headSheet, who.nFrameEffHead, plain.h)) return false;
            return paintCell(who.imgEffHead, who.framePlayHead - 1, who.nFrameEffHead, plain.w, plain.h);
        }
        if (slot == (who.weaponFashion == -1 ? WEAPON : FASHION_WEAPON) && who.idWeaponBay >= 0 &&
            who.checkCFWeapon(frame)) {
            const auto& sheet = fetch(who.imgEffPlayWeapon, who.idWeaponBay);
            const int h = sheet ? sheet->h / 3 : 0;  // the sheet has three frames
            if (!prepareSheet(who.imgEffPlayWeapon, who.idWeaponBay, who.nFrameEffWeapon, h)) return false;
            return paintCell(sheet, cellAt(who.indexPlayWeapon, who.tickPlayframeWeapon), who.nFrameEffWeapon, sheet->w,
                             h);
        }
        return false;
    }

    struct Size {
        int w = 0, h = 0;
    };
    // Returns the size of the picture, or zeros while it has not come.
    static Size sizeOf(const PartImage& picture) {
        const auto entry = ObjectData::getImageAll(picture.id, ObjectData::HashImageCharPart, ObjectData::CHAR_PART);
        return entry && entry->img ? Size{entry->w, entry->h} : Size{};
    }

    static const Ref<mImage>& fetch(Ref<mImage>& sheet, int id) {
        if (!sheet)
            if (const auto entry =
                    ObjectData::getImageAll(id, ObjectData::HashImageOtherNew, ObjectData::IMAGE_OTHER_NEW))
                sheet = entry->img;
        return sheet;
    }

    // Returns whether the sheet can be drawn. If it is missing, this asks for it. When it has come, the first call only
    // counts its frames, and still returns false.
    static bool prepareSheet(Ref<mImage>& sheet, int id, int& cells, int cellHeight) {
        if (!fetch(sheet, id) || cellHeight <= 0) return false;
        if (cells > 0) return true;
        cells = sheet->h / cellHeight;
        return false;
    }

    int cellAt(int sequence, int tick) const {
        const auto& cells = who.mPlayframeBody[sequence];
        return cells[tick % cells.size()];
    }

    bool paintCell(const Ref<mImage>& sheet, int cell, int cells, int w, int h) {
        if (cell < 0 || cell >= cells) return false;
        g.drawRegion(sheet, 0, cell * h, w, h, trans, float(left), float(top), anchor);
        return true;
    }

    // Draws the eyelids while the figure blinks.
    void paintEyelids() {
        if (GameCanvas::lowGraphic || isBent(frame) || who.indexEye < 0 || who.eye > 1) return;
        const int eyeX = left + (isRight ? -8 - who.dxEye : who.dxEye + 3);
        const int eyeY = top + 6 + who.dyEye;
        paintEyelid(0, 5, eyeX, eyeY);
        // The heads 769 and 770 look to the front, and their second eye blinks too.
        if (who.head == 769 && mGraphics::zoomLevel >= 2) paintEyelid(2, 2, eyeX + (isRight ? 5 : -2), eyeY);
        if (who.head == 770) paintEyelid(2, 2, eyeX + (isRight ? 6 : -3), eyeY);
    }

    // Draws `w` columns of the eyelid's picture, beginning with the column `from`.
    void paintEyelid(int from, int w, int eyeX, int eyeY) {
        if (AvMain::imgEye)
            g.drawRegion(AvMain::imgEye, 5 * who.indexEye + from, 5 * who.eye, w, 5, trans, float(eyeX), float(eyeY),
                         0);
    }

    void paintBodyEffect() {
        const int id = who.checkEffBody();
        if (id < 0) return;
        if (!who.fraEffBody)
            who.fraEffBody = make<FrameImage>(id, who.frameEffBody);
        else if (who.typeActionEffBody == MainObject::EBODY_RANDOM_NORMAL)
            who.fraEffBody->drawFrame(who.framePlayEB, beside(x, who.xEffBody), y + who.yEffBody, trans, anchorCentre,
                                      g);
    }

    MainObject& who;
    mGraphics& g;
    const int x, y, frame;
    const bool isRight;
    int trans = mGraphics::TRANS_NONE;
    int anchor = 0;
    // The upper left corner of the part that is being drawn; the upper right one if the figure faces right.
    int left = 0, top = 0;
    // The numbers of the sheets of animated hair and an animated head; -1 is none.
    int hairSheet = -1, headSheet = -1;
};

// To make drawing faster, figures have plain parts while GameCanvas::isLowGraOrWP_PvP() is true. Other players have the
// parts of their class, and people have the parts of CLASS_FIGHTER.
struct PlainLook {
    int8_t clazz;
    int16_t leg, body, hair;
};
constexpr PlainLook plainLooks[] = {{MainObject::CLASS_SWORDMAN, 27, 26, 24},
                                    {MainObject::CLASS_CHEF, 31, 30, 28},
                                    {MainObject::CLASS_NAVIGATOR, 35, 34, 32},
                                    {MainObject::CLASS_GUNNER, 39, 38, 36},
                                    {MainObject::CLASS_FIGHTER, 4, 3, 1}};

const PlainLook& plainLook(int8_t clazz) {
    for (const auto& look : plainLooks)
        if (look.clazz == clazz) return look;
    return plainLooks[4];
}

// Returns the number of the plain part that a figure shows in a slot; -1 is none.
int plainPart(const MainObject& obj, int slot) {
    const bool isMonster = obj.typeObject == MainObject::CAT_MONSTER;
    const auto& look = plainLook(obj.typeObject == MainObject::CAT_PLAYER ? obj.clazz : MainObject::CLASS_FIGHTER);
    switch (slot) {
        case HEAD:
            return isMonster ? 8 : 0;
        case LEG:
            return isMonster ? 10 : look.leg;
        case BODY:
            return isMonster ? 9 : look.body;
        case WEAPON:
            return obj.weapon;
        case HAIR:
            return isMonster ? -1 : look.hair;
        default:
            return -1;
    }
}

// Draws the head, hair and hat of a standing figure. With `isInList`, tall hair and hats are moved down, to fit into
// the row of a list.
void paintHeadParts(mGraphics& g, int16_t head, int16_t hair, int16_t hat, int x, int y, int trans, bool isInList) {
    for (const int slot : MainObject::mSortPaintHead) {
        const auto part = MainObject::getOnePart(slot == HEAD ? head : slot == HAIR ? hair : hat);
        const auto& [index, dx, dy] = MainObject::CharInfo[0][slot];
        if (!part || index >= part->pi.size()) continue;
        const auto& picture = part->pi[index];
        const int aside = dx + picture.dx;
        const int down = isInList && picture.dy < -10 ? picture.dy / 4 : picture.dy;
        const bool facesLeft = trans == 0;
        if (facesLeft)
            SmallImage::drawSmallImage(g, picture.id, x + aside, y + dy + down, 0, 0, slot);
        else
            SmallImage::drawSmallImage(g, picture.id, x - aside, y + dy + down, trans, anchorTopRight, slot);
    }
}

bool isOnOwnShip(MainObject& obj) { return obj.checkBoatSea() && obj.boatSea && obj.boatSea->ID == obj.ID; }

void paintFootShadow(MainObject& obj, mGraphics& g, int typeSha) {
    if (obj.isTanHinh) return;
    if (obj.typeObject == MainObject::CAT_MONSTER)
        obj.paintShadowMonster(g, obj.x - obj.dx, obj.dyShadow, typeSha);
    else
        obj.paintShadow(g, obj.x - obj.dx);
}

}  // namespace

// --- Which part a slot shows ---

Ref<mPart> MainObject::getOnePart(int id) { return id < 0 ? nullptr : CharPartInfo::getPart(id); }

Ref<mPart> MainObject::getpaint(int slot) {
    switch (slot) {
        case HEAD:
            return getOnePart(head);
        case LEG:
            return isPaintLeg ? getOnePart(leg) : nullptr;
        case BODY:
            return getOnePart(body);
        case WEAPON:
            // ischeckWeaponF returns false only if the outfit's weapon replaces the figure's own.
            return isPaintWeapon && (isDonotShowWeaponF == 1 || ischeckWeaponF()) ? getOnePart(weapon) : nullptr;
        case HAT:
            return isDonotShowHat == 0 || (isDonotShowHat != 1 && isDragon) ? getOnePart(hat) : nullptr;
        case HAIR:
            return getOnePart(hair);
        case FASHION_WEAPON:
            // If two weapons are shown, a skill that clears isPaintWeapon hides only the figure's own.
            return isDonotShowWeaponF == 0 && (isPaintWeapon || ischeckWeaponF()) ? getOnePart(weaponFashion) : nullptr;
        default:
            return {};
    }
}

Ref<mPart> MainObject::partLow(int slot) {
    const bool isPlain = GameCanvas::isLowGraOrWP_PvP() && GameCanvas::currentScreen == GameCanvas::gameScr &&
                         !isOwnHero() && !(typeObject == CAT_MONSTER && typeBossMonster != 0);
    return isPlain ? getOnePart(plainPart(*this, slot)) : getpaint(slot);
}

// --- The figure ---

void MainObject::paintBody(mGraphics& g, int x, int y, int fr, int dirr, bool isEye) {
    int shown = fr;
    if (frameOneStep != -1) {
        shown = frameOneStep;
        if (++ntickFrameOneStep >= 2) {
            frameOneStep = -1;
            ntickFrameOneStep = 0;
        }
    }
    if (shown >= 0 && shown < postures) Posture(*this, g, x, y, shown, dirr == DIR_RIGHT).paint(isEye);
}

void MainObject::paintChar(mGraphics& g, int x, int y) {
    const int aside = type_left_right == DIR_RIGHT ? -1 : 1;
    // The aura of a full set shows when the figure has stood still for a while, and flickers at first. The auras 4 and
    // 5 always show.
    const bool hasAura = timeFullSet > 39 || (timeFullSet >= 35 && timeFullSet % 3 != 2) || indexFullSet >= 4;
    if (hasAura) paintEffFullSet(g, x + aside, y, type_left_right);
    paintDataEff(g, x, y, behindFigure);
    if (!checPaintByDataEff()) paintBody(g, x, y, frame, type_left_right, true);
    if (hasAura) paintEffFullSet_Last(g, x + aside, y + 1, type_left_right);
    paintDataEff(g, x, y, inFrontOfFigure);
}

void MainObject::paintWhenBoatOther(mGraphics& g, int x, int y) { paintChar(g, x, y); }

// Whether figures can stand on ships now.
bool MainObject::checkBoatSea() {
    const int map = LoadMap::specMap;
    if (map == LoadMap::MAP_SEA || typeActionBoat != ACTIONBOAT_NORMAL) return true;
    if (GameCanvas::loginScr && GameCanvas::currentScreen == GameCanvas::loginScr) return true;
    return !LoadMap::isOnlineMap &&
           (map == LoadMap::MAP_STRAIT || map == LoadMap::MAP_GOTO_SKY || map == LoadMap::MAP_GOTO_TEMPLE);
}

void MainObject::paintCharAllPart(mGraphics& g, int typeSha) {
    paintshadowFocus(g, 0);
    int yBody = y - dy;
    // The ship may go away while its owner is drawn.
    const auto ship = isOnOwnShip(*this) ? boatSea : nullptr;
    if (ship) {
        ship->paintFrist(g);
        if (dy == 0) yBody = y - dySea / 10;
        ship->paintBuom(g);
    } else {
        paintFootShadow(*this, g, typeSha);
    }
    if (!isTanHinh) {
        paintEffFashion(g, -1);  // the outfit's effects behind the figure
        paintBuffFirst(g, x - dx, yBody);
        paintEffSpecFirst(g);
        paintBuffLastNew(g, x - dx, yBody);
        paintChar(g, x - dx, yBody);
    }
    if (ship) ship->paintLastInMap(g);
    if (!isTanHinh) {
        paintEffFashion(g, 0);  // the outfit's effects in front of the figure
        paintBuffLast(g, x - dx, yBody);
        paintEffSpecLast(g);
    }
}

// Draws only the shadow or the ship of a figure.
void MainObject::paintCharNoPart(mGraphics& g, int typeSha) {
    paintshadowFocus(g, 0);
    if (!isOnOwnShip(*this)) return paintFootShadow(*this, g, typeSha);
    boatSea->paintFrist(g);
    boatSea->paintBuom(g);
    boatSea->paintLastInMap(g);
}

// --- In windows and lists ---

// The figure faces left, whatever `Dirr` is. With `isNhip` it breathes and blinks.
void MainObject::paintCharShow(mGraphics& g, int x, int y, int Dirr, bool isNhip) {
    paintDataEff(g, x, y, behindFigure);
    paintEffFullSet(g, x + 1, y, DIR_LEFT);
    const int posture = feStand[isNhip ? GameCanvas::gameTick % feStand.size() : 0];
    updateEye();
    paintBody(g, x, y, posture, DIR_LEFT, isNhip);
    paintEffFullSet_Last(g, x + 1, y + 1, DIR_LEFT);
    paintDataEff(g, x, y, inFrontOfFigure);
}

void MainObject::paintCharSelect(mGraphics& g, int x, int y, int Dirr, int fr) {
    updateEye();
    paintBody(g, x, y, fr, Dirr, true);
}

void MainObject::paintHead(mGraphics& g, int x, int y, int trans) {
    paintHeadEveryWhere(g, head, hair, isDonotShowHat != 0 ? int16_t(-1) : hat, x, y + 38, trans);
}

void MainObject::paintHeadEveryWhere(mGraphics& g, int16_t head, int16_t hair, int16_t hat, int x, int y, int trans) {
    paintHeadParts(g, head, hair, hat, x, y, trans, false);
}

void MainObject::paintHeadListWhere(mGraphics& g, int16_t head, int16_t hair, int16_t hat, int x, int y, int trans) {
    paintHeadParts(g, head, hair, hat, x, y, trans, true);
}

void MainObject::paintOnePart(mGraphics& g, int16_t value, int index, int x, int y, int valueDy) {
    const auto part = getOnePart(value);
    if (!part || index < 0 || index > HAIR) return;
    const auto& [indexOfPicture, dx, dy] = CharInfo[0][index];
    if (indexOfPicture >= part->pi.size()) return;
    const auto& picture = part->pi[indexOfPicture];
    // In icons of hair and heads, for which `valueDy` is 2, the part's x offset is also used as its y offset.
    const int down = valueDy == 2 ? dx : valueDy == 0 ? dy : 0;
    SmallImage::drawSmallImage(g, picture.id, x + dx + picture.dx, y + down + picture.dy, 0, 0, index);
}
