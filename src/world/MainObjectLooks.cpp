// What a figure wears, and what depends on that: its height, its eyes and its animated parts.
#include <algorithm>

#include "game/GameScreen.h"
#include "game/ObjectData.h"
#include "platform/CRes.h"
#include "platform/FrameImage.h"
#include "platform/MainImage.h"
#include "platform/mGraphics.h"
#include "ui/GameCanvas.h"
#include "world/DataHairServer.h"
#include "world/Player.h"

namespace {

bool contains(const std::vector<int16_t>& list, int16_t id) {
    return std::find(list.begin(), list.end(), id) != list.end();
}

// Returns the part number at index `i`; -1, which means no part, if the server has sent a shorter list.
int16_t entry(const Array<int16_t>& look, int i) { return i < look.size() ? look[i] : int16_t(-1); }

// Returns null for a negative number, and also while the image is not there. Callers may store
// that null, because Posture::fetch asks for the sheet again when the part is drawn.
Ref<mImage> sheet(int id) {
    if (id < 0) return {};
    const auto image = ObjectData::getImageAll(id, ObjectData::HashImageOtherNew, ObjectData::IMAGE_OTHER_NEW);
    return image ? image->img : nullptr;
}

// Whether the number is -1 for none, or that of an animated part's sheet. Such sheets have the numbers from 300 on.
bool isSheetOrNone(int16_t id) { return id == -1 || id > 299; }

// Returns the number of the sheet with which this body is always animated; -1 for a body that has none of its own.
int16_t sheetOfBody(int16_t body) {
    switch (body) {
        case 719:
            return 301;
        case 748:
            return 300;
        case 756:
            return 302;
        default:
            return -1;
    }
}

// One row for each head that can blink. `column` picks a strip 5 pixels wide from the eyelid
// picture, so column 3 begins at pixel 15. The offsets are for a head that faces left;
// paintEyelids mirrors them for the other side.
struct Eyes {
    int16_t head;
    int8_t column;
    int8_t dx, dy;
    // The offsets for the smallest screens (zoom 1).
    int8_t dxSmall, dySmall;
};
constexpr Eyes eyes[] = {{573, 0, 2, 0, 3, 0},   {574, 1, 0, 0, 1, -1},  {575, 0, 0, -1, 1, 0},  {614, 2, 0, -1, 2, -1},
                         {731, 2, 0, -1, 2, -1}, {768, 3, 4, -2, 5, -2}, {769, 4, 1, -1, 1, -1}, {770, 0, 1, -1, 1, 0},
                         {0, 0, 0, 0, 0, 0},     {487, 0, 0, 0, 0, 0},   {488, 0, 0, 0, 0, 0},   {489, 0, 0, 0, 0, 0}};

bool isStanding(int frame) { return frame == 0 || frame == 1; }

// Moves an animated part on by one frame in every fourth tick. At the end of a sequence of frames, the next sequence is
// chosen at random.
void advanceAnimation(const MainObject& obj, int& sequence, int& tick) {
    // This tests the game tick and does not count calls, so a figure drawn twice in such a tick
    // moves on by two frames.
    if (GameCanvas::gameTick % 4 == 0) tick++;
    if (tick < obj.mPlayframeBody[sequence].size()) return;
    tick = 0;
    sequence = CRes::random(obj.mPlayframeBody.size());
}

}  // namespace

// --- Putting things on ---

void MainObject::setWearing(const Array<int16_t>& mWear) {
    weapon = entry(mWear, WEAR_WEAPON);
    hat = entry(mWear, WEAR_HAT);
    // In the hat slot 0 means no hat, as -1 does, while the other slots keep a 0 as a part number.
    if (hat == 0) hat = -1;
    body = bodyMain = entry(mWear, WEAR_BODY);
    leg = legMain = entry(mWear, WEAR_LEG);
    headMain = head;
    hairMain = hair;
    checkBuffRelic();
    checkEffWeapon();
    // This comes last because the height depends on the body that was just put on.
    setHeadBigBody();
}

// The list has its own order: head, body, leg, weapon. Hat, hair and height stay as they were.
void MainObject::setWearingMon(const Array<int16_t>& mWear) {
    sethead(entry(mWear, 0));
    body = entry(mWear, 1);
    leg = entry(mWear, 2);
    weapon = entry(mWear, 3);
}

// Changes only what the list names. A negative or missing entry leaves that part as it is, whereas
// setWearing would take it off.
void MainObject::setWearingIsNull(const Array<int16_t>& mWear) {
    constexpr int16_t bald = -2;
    const auto put = [&](int16_t& part, int slot) {
        if (entry(mWear, slot) >= 0) part = entry(mWear, slot);
    };
    // The value -2 in the hat slot takes off both hat and hair, and wins over an entry in the hair
    // slot.
    const bool isBald = entry(mWear, WEAR_HAT) == bald;
    put(weapon, WEAR_WEAPON);
    put(hat, WEAR_HAT);
    // An entry of 0 passes the test in `put` and is stored as the hat, so it has to be turned into
    // -1 afterwards.
    if (isBald || entry(mWear, WEAR_HAT) == 0) hat = -1;
    put(body, WEAR_BODY);
    put(leg, WEAR_LEG);
    if (isBald)
        sethair(-1);
    else if (entry(mWear, WEAR_HAIR) >= 0)
        sethair(entry(mWear, WEAR_HAIR));
    if (entry(mWear, WEAR_HEAD) >= 0) sethead(entry(mWear, WEAR_HEAD));
}

void MainObject::resetPart() {
    const auto& hero = GameScreen::player;
    if (!hero) return;
    head = hero->head;
    leg = hero->leg;
    body = hero->body;
    weapon = hero->weapon;
    hat = hero->hat;
    hair = hero->hair;
    weaponFashion = hero->weaponFashion;
    clazz = hero->clazz;
    // Zero makes prepareSheet count the frames anew, as their number depends on the height of the
    // plain picture.
    nFrameEffHead = 0;
    nFrameEffHair = 0;
    setHeadBigBody();
    setEye();
}

void MainObject::setHeadBigBody() {
    imgEffPlayBody = nullptr;
    nFrameEffBody = 0;
    fraEffBody = nullptr;
    typeEfffashion = -1;
    const bool isTall = contains(ListLechHEAD, body);
    isKoLechHead = contains(ListKoLechHEAD, head);
    // Other kinds of objects keep their height. Their body sheet, cleared above, is fetched again
    // when they are drawn.
    if (typeObject != CAT_PLAYER) return;

    isDragon = false;
    // The relic comes before the body: even a tall body gets the normal height here, and body 748
    // does not count as a dragon.
    if (isBuffRelic) {
        hOne = 52;
        lechYHead = 0;
    } else if (body == 950 || body == 963 || body == 972) {
        hOne = 72;
    } else if (isTall) {
        hOne = 62;
        // Posture::lift adds this to hat, hair and head, so they are drawn 6 pixels higher. Any
        // value but 0 also turns on the weapon offsets for tall bodies.
        lechYHead = -6;
        if (body == 798) fraEffBody = make<FrameImage>(checkEffBody(), frameEffBody);
        isDragon = body == 748;
    } else {
        hOne = 52;
        lechYHead = 0;
    }
    if (body == 810 || body == 813) typeEfffashion = EFASHION_VALENTINE;
    imgEffPlayBody = sheet(checkPlayFrameBody());
}

void MainObject::sethead(int16_t id) {
    nFrameEffHead = 0;
    // The new number must be stored first, since checkPlayFrameHead and setEye both read it.
    head = id;
    imgEffHead = sheet(checkPlayFrameHead());
    setEye();
}

void MainObject::sethair(int16_t id) {
    hair = id;
    nFrameEffHair = 0;
    imgEffHair = sheet(checkEffHair());
}

// --- Sheets of animated parts ---

void MainObject::setHairBay(int16_t id) {
    // This sheet shows only for hair without a row in dataEffHair, where checkEffHair looks first.
    idHairbay = id;
    nFrameEffHair = 0;
    imgEffHair = sheet(checkEffHair());
}

void MainObject::setBodyBay(int16_t id) {
    // A number such as 250 is ignored and the old sheet stays; 301 is taken, and -1 removes the
    // sheet. A body with a sheet of its own still shows that one.
    if (isSheetOrNone(id)) idBodybay = id;
    setbody();
}

void MainObject::setLegBay(int16_t id) {
    if (isSheetOrNone(id)) idLegBay = id;
    setLeg();
}

void MainObject::setWeaponBay(int16_t id) {
    if (isSheetOrNone(id)) idWeaponBay = id;
    setWeapon();
}

void MainObject::setbody() {
    // With the old count, prepareSheet would not measure the new sheet, and cells beyond its end
    // could be drawn.
    nFrameEffBody = 0;
    imgEffPlayBody = sheet(checkPlayFrameBody());
}

void MainObject::setLeg() {
    nFrameEffLeg = 0;
    imgEffPlayLeg = sheet(idLegBay);
}

void MainObject::setWeapon() {
    nFrameEffWeapon = 0;
    imgEffPlayWeapon = sheet(idWeaponBay);
}

// --- Animated parts ---

int16_t MainObject::checkEffHair() {
    for (const auto& row : dataEffHair)
        if (row && row->id == hair) return int16_t(row->idIcon);
    return idHairbay;
}

// Changes the face of an animated head now and then. The times below are counted in calls of this function.
int16_t MainObject::checkPlayFrameHead() {
    if (!contains(idPlayFrameHead, head)) return -1;
    // Posture::paintPart calls this for each part it draws. With six parts the count rises by six
    // in a drawing, so it passes 400 in the 67th.
    tickEffHead++;
    int next = framePlayHead;
    switch (framePlayHead) {
        case 0:
            // Face 0 is the plain picture: paintAnimated asks for cell framePlayHead - 1, and
            // paintCell refuses -1.
            if (tickEffHead > 400 && CRes::random(60) == 0) next = 1;
            break;
        case 1:
            if (tickEffHead >= 5) next = 2;
            break;
        case 2:
            if (tickEffHead > 120 && CRes::random(30) == 0) next = 0;
            break;
        default:
            next = 0;
    }
    if (next != framePlayHead) tickEffHead = 0;
    framePlayHead = next;
    return 303;
}

int16_t MainObject::checkPlayFrameBody() {
    const int16_t own = sheetOfBody(body);
    return own >= 0 ? own : idBodybay;
}

int16_t MainObject::checkPlayFrameLeg() { return idLegBay; }

int16_t MainObject::checkPlayFrameWeapon() { return idWeaponBay; }

bool MainObject::checkCF(int fr) { return fr != 17 && fr != 18 && fr != 53 && fr != 58 && fr != 59; }

bool MainObject::checkCFLeg(int fr) { return isStanding(fr); }

bool MainObject::checkCFHead(int fr) { return fr < 8; }

// Not a mere test: each call may move the animation on, even in a posture for which it returns
// false. Legs are drawn with the same sequence and tick, which keeps them in step with the body.
bool MainObject::checkCFBody(int fr) {
    advanceAnimation(*this, indexPlayMBody, tickPlayframeBody);
    return isStanding(fr);
}

// The weapon has its own sequence and tick, but takes its sequences from mPlayframeBody too.
bool MainObject::checkCFWeapon(int fr) {
    advanceAnimation(*this, indexPlayWeapon, tickPlayframeWeapon);
    return isStanding(fr);
}

// Besides returning the sheet, this sets the place and frame count of the effect and moves it on,
// so paintBodyEffect calls it before it uses those fields.
int16_t MainObject::checkEffBody() {
    if (!contains(idEffBody, body)) return -1;
    frameEffBody = 4;
    xEffBody = 3;
    yEffBody = -47;
    typeActionEffBody = EBODY_RANDOM_NORMAL;
    // About one step in six is left out at random, which makes the rhythm uneven. After frame 3
    // comes (3 + 1) % 4 = 0.
    if (GameCanvas::gameTick % 5 == 0 && CRes::random(6) != 0) framePlayEB = (framePlayEB + 1) % frameEffBody;
    return 384;
}

// --- Eyes ---

void MainObject::setEye() {
    // With -1, paintEyelids draws nothing, so a head without a row in the table does not blink.
    indexEye = -1;
    constexpr int16_t hidesEyes = 460;
    if (hat == hidesEyes) return;
    for (const auto& row : eyes) {
        if (row.head != head) continue;
        const bool isSmall = mGraphics::zoomLevel == 1;
        indexEye = row.column;
        dxEye = isSmall ? row.dxSmall : row.dx;
        dyEye = isSmall ? row.dySmall : row.dy;
    }
}

// `eye` is the row of the eyelid picture, 0 or 1, or 2 for open eyes, over which nothing is drawn.
void MainObject::updateEye() {
    if (Player::isGhost && GameScreen::player.pointer() == this) {
        eye = 1;
        return;
    }
    timeEye++;
    constexpr int open = 2;
    if (eye == open) {
        if (timeEye < endEye) return;
        eye = 0;
        timeEye = 0;
    } else if (timeEye >= 8) {
        eye = open;
        timeEye = 0;
        endEye = clazz == CLASS_NAVIGATOR ? CRes::random(20, 70) : CRes::random(50, 100);
    } else {
        // A blink shows row 0 until timeEye is 1, row 1 from 2 to 5, and row 0 again at 6 and 7.
        // At 8 the eyes open.
        eye = timeEye >= 2 && timeEye <= 5 ? 1 : 0;
    }
}

// --- Weapons ---

bool MainObject::ischeckWeaponF() { return !contains(idWeaponF, weaponFashion); }

// Reads `clazz` and `weapon`, so it must run after the weapon is set, as in setWearing. Classes
// other than these two keep their indexEff_1.
void MainObject::checkEffWeapon() {
    if (clazz == CLASS_SWORDMAN) {
        switch (weapon) {
            case 5:
            case 225:
            case 244:
            case 260:
            case 461:
                indexEff_1 = 0;
                break;
            case 183:
                indexEff_1 = 1;
                break;
            case 465:
                indexEff_1 = 2;
                break;
        }
    } else if (clazz == CLASS_NAVIGATOR) {
        switch (weapon) {
            case 177:
            case 246:
                indexEff_1 = 2;
                break;
            case 182:
                indexEff_1 = 1;
                break;
            case 262:
                indexEff_1 = 3;
                break;
            case 467:
                indexEff_1 = 4;
                break;
            default:
                indexEff_1 = 0;
        }
    }
}
