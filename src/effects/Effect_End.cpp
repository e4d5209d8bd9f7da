/*
 * Builds, runs and draws end effects by looking their type number up with EndKind::find, whose
 * record gives the life, the frame size, the layer and optional functions. The create overloads
 * store their arguments first and call create_Effect last, because the kind's own begin function
 * runs in there and receives the whole effect. After that, update advances the frame counter and
 * lets the kind decide whether the normal life applies, while paint hands the drawing to the kind.
 * The remaining methods make bursts of paired lines in VecEff and draw them, with one colour for
 * each pair.
 */
#include "effects/Effect_End.h"

#include <algorithm>

#include "effects/EndKit.h"
#include "effects/Line.h"
#include "platform/CRes.h"
#include "platform/FrameImage.h"
#include "platform/mGraphics.h"
#include "ui/GameCanvas.h"
#include "world/MainObject.h"

void Effect_End::begin(int16_t type, int8_t subtype, int x, int y, int8_t Dir, const Ref<MainObject>& objEff) {
    VecEff = make<mVector<Object>>();
    vecSubEff = make<mVector<Object>>();
    typeEffect = type;
    typeSub = subtype;
    this->x = x;
    this->y = y;
    this->Dir = Dir;
    objMainEff = objEff;
}

void Effect_End::create(int16_t type, int8_t subtype, int x, int y, int timeRe, int8_t Dir,
                        const Ref<MainObject>& objEff) {
    begin(type, subtype, x, y, Dir, objEff);
    timeRemove = timeRe;
    time = GameCanvas::timeNow;
    create_Effect();
}

void Effect_End::create(int16_t type, int8_t subtype, int x, int y, int8_t Dir, const Ref<MainObject>& objEff) {
    begin(type, subtype, x, y, Dir, objEff);
    create_Effect();
}

void Effect_End::create(int16_t type, int8_t subtype, int x, int y, int xTo, int yTo, int8_t Dir,
                        const Ref<MainObject>& objEff) {
    begin(type, subtype, x, y, Dir, objEff);
    toX = xTo;
    toY = yTo;
    create_Effect();
}

void Effect_End::create(int16_t type, int8_t subtype, int x, int y, int16_t Id, int8_t tem, int8_t Dir,
                        const Ref<MainObject>& objEff, int timeRe) {
    create(type, subtype, x, y, Id, tem, 0, Dir, objEff, timeRe);
}

void Effect_End::create(int16_t type, int8_t subtype, int x, int y, int16_t Id, int8_t tem, int16_t idPotion,
                        int8_t Dir, const Ref<MainObject>& objEff, int timeRe) {
    begin(type, subtype, x, y, Dir, objEff);
    objTo = MainObject::get_Object(Id, tem);
    // Leaving before create_Effect means that such an effect gets no picture, life or layer, only
    // the mark that it has ended.
    if (!objTo) {
        removeEff();
        return;
    }
    this->idPotion = idPotion;
    timeRemove = timeRe;
    time = GameCanvas::timeNow;
    // The target's place is copied once, so toX and toY don't follow it when it moves later.
    toX = objTo->x;
    toY = objTo->y;
    setAngle();
    create_Effect();
}

// Only marks the effect as ended and frees nothing. With f at -1, the f++ of an update would bring
// it back to 0.
void Effect_End::removeEff() {
    f = -1;
    isStop = true;
}

// An effect that can't be drawn must not keep the others from being drawn.
void Effect_End::paint(mGraphics& g) {
    const EndKind* kind = EndKind::find(typeEffect);
    try {
        if (kind && kind->paint) kind->paint(*this, g);
    } catch (const std::exception& error) {
        engine::logUnlessRepeated("loi End typeeff=" + std::to_string(typeEffect) + "   , error: " + error.what());
    }
}

// Draws the few end effects that paint(g) does not draw, such as those of giants (BigBossGlade). The effect's place
// counts from (x, y).
void Effect_End::paint(mGraphics& g, int x, int y) {
    if (typeEffect == END_LINE_IN_BIG || typeEffect == END_LINE_IN_OPEN_CHEST) paintLines(g, x, y);
    if (typeEffect == END_BIG_BOSS)
        fraImgEff->drawFrame(endkit::looped(fraImgEff, endkit::frameIndex(*this)), x + this->x, y + this->y, Dir,
                             anchorCentre, g);
    if (typeEffect != END_EFFECT_ELITE) return;
    constexpr int streak = 6;
    g.setColor(0xE50808);
    endkit::eachPoint(*this, [&](const Ref<Point>& p) { g.fillRect(x + p->x, y + p->y, 1, streak); });
}

// The counter moves before the kind is asked, so the kind's function sees the new f. With fRemove
// at 10 and a kind that returns true or has no function, the effect ends in the update that brings
// f to 10.
void Effect_End::update() {
    f++;
    const EndKind* kind = EndKind::find(typeEffect);
    if (kind && kind->update && !kind->update(*this)) return;  // false: the kind itself decides when the effect ends
    if (f >= fRemove) removeEff();
}

// Called when the effect has reached its target. The trail of drained health or mana still has to fade.
void Effect_End::stopUpdateNormal() {
    if (typeEffect == END_HUT_MP_HP)
        isUpdateNormal = false;
    else
        removeEff();
}

// Copies the kind's record into the effect. For a type without a record nothing is set, and both
// update and paint(g) pass over the missing kind.
void Effect_End::create_Effect() {
    const EndKind* kind = EndKind::find(typeEffect);
    if (!kind) return;
    fRemove = kind->life;
    numNextFrame = kind->ticksPerFrame;
    levelPaint = kind->level;
    const int picture = kind->sheet.picture, w = kind->sheet.w, h = kind->sheet.h;
    // The test order matters: a low graphics size goes with a normal size and must be seen first.
    // If the sheet gives neither height nor width, no picture is made here.
    if (kind->lowGraphicsSize.h > 0)
        fraImgEff = make<FrameImage>(picture, w, h, int(kind->lowGraphicsSize.w), int(kind->lowGraphicsSize.h));
    else if (h > 0)
        fraImgEff = make<FrameImage>(picture, w, h);
    else if (w > 0)
        fraImgEff = make<FrameImage>(picture, w);  // here `w` is the number of frames
    // Runs last, so that the kind can replace the life, layer or picture set above.
    if (kind->begin) kind->begin(*this);
}

void Effect_End::setInfoHutMPHP() {
    goc_Arc = Dir == MainObject::DIR_LEFT ? 180 : 0;
    beginFlight();
}

// -- Bursts of lines that fly in towards a point. All their places count in thousandths of a pixel -------------------

void Effect_End::create_Star_Line_In(int vline, int minline, int maxline, int numpoint, int numLine) {
    const auto& colors = colorStar[indexColorStar >= 0 && indexColorStar < 3 ? indexColorStar : 0];
    colorpaint = Array<int>(numLine);
    // Half of the draws take the third colour outright and the others pick among all three, so
    // about two lines in three get it.
    for (auto& color : colorpaint) color = CRes::random(2) != 0 ? colors[2] : colors[CRes::random(3)];
    // Each pair has its own slice of a half circle. With 8 pairs a slice is 22 degrees, and pair 1
    // gets an angle from 27 to 38. Slices of 10 degrees or less would leave an empty range, which
    // the std::max below widens to one value.
    const int sector = quot(180, numLine);
    for (int j = 0; j < numLine; j++) {
        const int length = CRes::random(minline, std::max(maxline, minline + 1));
        const int speed = CRes::random(vline, vline + 3);
        const int from = j * sector + 5;
        const int angle = CRes::random(from, std::max((j + 1) * sector - 5, from + 1));
        const int gap = numLine == 8 ? CRes::random(50, 70) : CRes::random(13, 23);  // from the line to the point
        const bool isDouble = CRes::random(4) == 0;
        const auto add = [&](int towards) {
            const int sin = CRes::getsin(towards), cos = CRes::getcos(towards);
            const auto line = make<Line>();
            // The line starts on the side it comes from and moves along its own direction. With
            // length 20 and gap 15, its far end is 35 pixels from the point and its near end 15.
            line->setLine(x1000 - sin * (length + gap), y1000 - cos * (length + gap), x1000 - sin * gap,
                          y1000 - cos * gap, speed * sin, speed * cos, isDouble);
            if (numpoint > 1) line->type = CRes::random(numpoint);
            VecEff->addElement(line);
        };
        add(CRes::fixangle(angle % 360));
        // A second line comes from nearly the opposite side.
        add(CRes::fixangle((angle + CRes::random_Am(2, 5) + 180) % 360));
    }
}

// Element i takes colour i / 2, which holds only while both lines of a pair stay next to each
// other in VecEff. Elements that aren't lines are skipped.
void Effect_End::paintLine(mGraphics& g, int i, int x, int y) {
    const auto line = as<Line>(VecEff->elementAt(i));
    if (!line) return;
    const int x0 = x + line->x0 / 1000, y0 = y + line->y0 / 1000, x1 = x + line->x1 / 1000, y1 = y + line->y1 / 1000;
    g.setColor(i / 2 < colorpaint.size() ? colorpaint[i / 2] : 0);  // a colour for each pair of lines
    g.drawLine(x0, y0, x1, y1);
    // A double line is the same line again, one pixel to the right.
    if (line->is2Line) g.drawLine(x0 + 1, y0, x1 + 1, y1);
}

void Effect_End::paintLines(mGraphics& g, int x, int y) {
    for (int i = 0; i < VecEff->size(); i++) paintLine(g, i, x, y);
}
