/*
 * Makes, moves and draws the numbers and short words that appear as effects, such as damage, gains
 * and sums of money. Both createEffNum methods store a type in typeNum, and the table `kinds`
 * gives for that type the way to paint, the motion and, for words, the life and font. After that,
 * update() sets speed and counting tick by tick, and paint() calls the painter of the same row.
 * xBesideOthers() finds free room for words, and show() puts an effect into a list.
 */
#include "effects/EffectNum.h"

#include <algorithm>

#include "effects/NumberDam.h"
#include "game/GameScreen.h"
#include "platform/CRes.h"
#include "platform/FrameImage.h"
#include "platform/lists.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "ui/AvMain.h"

namespace {

// Draws the second number, valueAP, if there is one: below and to the right of the first.
void paintAP(const EffectNum& n, mGraphics& g, int x, int below) {
    if (n.valueAP >= 1) NumberDam::paintSmall(g, n.valueAP, x + 12, n.y + below, EffectNum::COLOR_BIG_NUMBER_SMALL_V);
}

void paintPlain(const EffectNum& n, mGraphics& g, int x) {
    n.fontPaint->drawString(g, n.strContent, x, n.y, mFont::CENTER);
}
void paintShadowed(const EffectNum& n, mGraphics& g, int x) {
    // The shadow is drawn first, or it would cover the words.
    mFont::sans_7b_black->drawString(g, n.strContent, x + 1, n.y + 1, mFont::CENTER);
    paintPlain(n, g, x);
}
void paintWhite(const EffectNum& n, mGraphics& g, int x) {
    AvMain::Font3dWhite(g, n.strContent, x, n.y, mFont::CENTER);
}
// The colour is a template argument so that each painter keeps the signature that Kind::paint
// needs.
template <int color>
void paintRaised(const EffectNum& n, mGraphics& g, int x) {
    AvMain::Font3dColor(g, n.strContent, x, n.y, mFont::CENTER, int8_t(color));
}
template <int color>
void paintOutlined(const EffectNum& n, mGraphics& g, int x) {
    AvMain::FontBorderColor(g, n.strContent, x, n.y, mFont::CENTER, color, AvMain::COLOR_BLACK);
}
void paintDigits(const EffectNum& n, mGraphics& g, int x) { NumberDam::paintSmall(g, n.valueNum, x, n.y, n.typeNum); }
void paintDigitsAP(const EffectNum& n, mGraphics& g, int x) {
    paintDigits(n, g, x);
    paintAP(n, g, x, 12);
}
// A critical hit of a million or more is shown counting up to its value.
void paintCritical(const EffectNum& n, mGraphics& g, int x) {
    // A smaller critical hit has its full value from the start, so isTrieuDam must be tested too,
    // or it would get the colour of the big ones.
    const bool hasCountedUp = n.isTrieuDam && n.valuePaintDam >= n.valueNum;
    NumberDam::paintSmall(g, n.valuePaintDam, x, n.y,
                          hasCountedUp ? EffectNum::COLOR_SUPER_BIG_CRI : EffectNum::COLOR_BIG_CRI);
    paintAP(n, g, x, 16);
}
void paintMiss(const EffectNum& n, mGraphics& g, int x) {
    NumberDam::paintStringBig(g, n.valueNum, x, n.y, EffectNum::COLOR_BIG_MISS);
    paintAP(n, g, x, 14);
}

// RISES keeps the speed given at creation, SLOWS brakes to a standstill, and SLOWS_AND_DROPS also
// falls in its last ticks.
enum Motion { RISES, SLOWS, SLOWS_AND_DROPS };

struct Kind {
    int type;
    void (*paint)(const EffectNum&, mGraphics&, int x);
    Motion motion = RISES;
    // For texts: how many ticks they live, and their font.
    int life = 20;
    // Points to the font's handle, which is read only when a text is created. A copy would keep
    // what the handle held when this table was built.
    Ref<mFont>* font = nullptr;
};

const Kind usual{EffectNum::COLOR_NORMAL, paintPlain};
// Rows painted with digits need no life or font, as createEffNum for numbers sets fRemove itself.
// The 0 of COLOR_EFF_PESO is replaced too.
const Kind kinds[] = {
    {EffectNum::COLOR_XP, paintShadowed, RISES, 16, &mFont::sans_7b_yellow},
    {EffectNum::COLOR_FIRE, paintWhite},
    {EffectNum::COLOR_PLUS_HP, paintOutlined<AvMain::COLOR_GREEN>},
    {EffectNum::COLOR_PLUS_MP, paintOutlined<AvMain::COLOR_BLUE>},
    {EffectNum::COLOR_PUT_ITEM, paintRaised<AvMain::COLOR_GREEN>, RISES, 20, &mFont::sans_7_white},
    {EffectNum::COLOR_FIRE_PERSON, paintPlain, RISES, 20, &mFont::sans_7b_red},
    {EffectNum::COLOR_EFF_CRI, paintRaised<AvMain::COLOR_YELLOW>},
    {EffectNum::COLOR_OPTION, paintPlain, RISES, 20, &mFont::sans_7_white},
    {EffectNum::COLOR_EFF_MON_FIRE, paintRaised<AvMain::COLOR_RED>},
    {EffectNum::COLOR_EFF_PESO, paintPlain, RISES, 0, &mFont::sans_7b_yellow},
    {EffectNum::COLOR_BIG_NUMBER_SMALL_Y, paintDigitsAP, SLOWS_AND_DROPS},
    {EffectNum::COLOR_BIG_NUMBER_SMALL_R, paintDigitsAP, SLOWS_AND_DROPS},
    {EffectNum::COLOR_BIG_NUMBER_SMALL_W, paintDigitsAP, SLOWS_AND_DROPS},
    {EffectNum::COLOR_BIG_CRI, paintCritical, SLOWS},
    {EffectNum::COLOR_BIG_MISS, paintMiss, SLOWS_AND_DROPS},
    {EffectNum::COLOR_BIG_NUMBER_SMALL_G, paintDigitsAP, SLOWS_AND_DROPS},
    {EffectNum::COLOR_BIG_NUMBER_SMALL_EFF_R, paintDigits, SLOWS_AND_DROPS},
    {EffectNum::COLOR_BIG_NUMBER_SMALL_EFF_B, paintDigits, SLOWS_AND_DROPS},
    {EffectNum::COLOR_XP_SKILL, paintShadowed, RISES, 16, &mFont::sans_7b_violet},
    {EffectNum::COLOR_HAP_THU, paintDigits, SLOWS_AND_DROPS},
};

// A type without a row gets `usual`, so callers can use the painter unchecked.
const Kind& kindOf(int type) {
    for (const auto& kind : kinds)
        if (kind.type == type) return kind;
    return usual;
}

constexpr int million = 1'000'000;

void slowDown(EffectNum& n) {
    if (n.tickStop < n.timeStop || n.vy >= 0) return;
    // From -8 the speed goes to -4, -2 and 0; from -9 to -5, -3, -1 and then 1, which the next
    // line turns into 0.
    n.vy += n.vy < -3 ? -n.vy / 2 : 2;
    if (n.vy >= 0) n.vx = n.vy = 0;
}

}  // namespace

template <class E>
void EffectNum::show(const Ref<EffectNum>& number, const Ref<mVector<E>>& all, int most) {
    const int place = GameScreen::find_Index_Stop(all);
    if (place < all->size())
        all->setElementAt(number, place);
    else
        addWithin(most, all, number);
}
// The template's body is in this .cpp, so a list with another element type needs its own line here
// to link.
template void EffectNum::show(const Ref<EffectNum>&, const Ref<mVector<EffectNum>>&, int);
template void EffectNum::show(const Ref<EffectNum>&, const Ref<mVector<MainEffect>>&, int);

// Returns an x at which the words cover no running effect of the same type less than 12 pixels
// higher or lower. After six moves it takes the last place untested.
int EffectNum::xBesideOthers(const std::string& content, int x, int y, int typeColor) {
    constexpr int hLine = 12, wCoin = 16, mostColumns = 7;
    const auto widthOf = [](const std::string& words) { return mFont::sans_7b_white->getWidth(words) + wCoin; };
    const int wColumn = widthOf(content);
    // Words are centred on x, so widths of 40 and 60 collide when the centres are less than 50
    // apart.
    const auto isCovered = [&](int xWords) {
        for (int i = 0; i < GameScreen::VecNum->size(); i++)
            if (const auto& other = GameScreen::VecNum->elementAt(i);
                other && !other->isStop && other->typeNum == typeColor && CRes::abs(other->y - y) < hLine &&
                2 * CRes::abs(other->x - xWords) < wColumn + widthOf(other->strContent))
                return true;
        return false;
    };
    int aside = 0;  // first to the right, then to the left, then further to the right
    // With a column of 40, the offsets are 0, 40, -40, 80, -80, 120 and -120.
    for (int tried = 1; tried < mostColumns && isCovered(x + aside); tried++)
        aside = aside > 0 ? -aside : wColumn - aside;
    return x + aside;
}

void EffectNum::create(const std::string& content, int x, int y, int typeColor, const Ref<FrameImage>& fra, int frame) {
    createEffNum(content, x, y, typeColor);
    if (!fra) return;
    fraImgEff = fra;
    this->frame = frame;
}

void EffectNum::createEffNum(const std::string& content, int x, int y, int typeColor) {
    valueEffect = EFFECT_NUM;
    strContent = content;
    typeNum = typeColor;
    this->x = x;
    this->y = y;
    const Kind& kind = kindOf(typeColor);
    // A negative type carries its text colour as -typeColor, whatever its row says.
    fontPaint = typeColor < 0 ? AvMain::setTextColorName(-typeColor) : kind.font ? *kind.font : mFont::sans_7b_white;
    fRemove = kind.life;
    vy = -2;
    // Sums of money rise more slowly, and stay longer.
    if (typeColor == COLOR_EFF_PESO) {
        fRemove = CRes::random(25, 35);
        vy = -1;
    }
}

void EffectNum::createEffNum(int value, int valueAP, int x, int y, int typeColor) {
    valueEffect = EFFECT_NUM;
    valueNum = value;
    this->valueAP = valueAP;
    typeNum = typeColor;
    this->x = x;
    this->y = y;
    // Most numbers fly another way than the one before, so that all can be read.
    const int turn = ++numPaintDam;
    vy = -CRes::random(7, 9);
    fRemove = CRes::random(26, 30);
    // Turn 1 flies right, turn 2 left, and turn 3 leaves vx alone. timeStop is 6 for turns 1 and
    // 2, 7 for 3 to 5, and 8 for 6 to 8.
    if (turn % 9 % 3 != 0) vx = turn % 5 % 2 == 1 ? 3 : -3;
    timeStop = turn % 9 / 3 + 6;
    if (typeColor != COLOR_BIG_CRI && typeColor != COLOR_HAP_THU) return;
    valuePaintDam = value;
    timeStop = 8;
    if (value < million) return;
    isTrieuDam = true;
    // A critical hit counts up from half a million. It has to reach `value` before it disappears.
    valuePaintDam = million / 2;
    const int toCount = value - valuePaintDam;
    // For 1,000,000 the step is 50,000, about 10 ticks. For 30,500,000 the limit of 300,000 would
    // take 100 ticks, so a thirtieth, 1,000,000, is used: about 30 ticks, within the life of some
    // 46.
    stepSuperDam = std::max(std::min(toCount / 10, 300'000), toCount / 30);
    levelPaint = 1;
    fRemove += 20;
}

void EffectNum::update() {
    MainEffect::update();
    // From now on xBesideOthers() ignores this effect.
    if (f >= fRemove) isStop = true;
    if (isTrieuDam) {
        // The last step is cut to what is left, so the count ends exactly at valueNum.
        if (valuePaintDam < valueNum)
            valuePaintDam += std::min(stepSuperDam + 100 * CRes::random(10), valueNum - valuePaintDam);
        else
            tickSuperDam++;
    }
    tickStop++;
    const Motion motion = kindOf(typeNum).motion;
    // With fRemove 28, the fall starts at f 23.
    if (motion == SLOWS_AND_DROPS && f > fRemove - 6)
        vy = 3;
    else if (motion != RISES)
        slowDown(*this);
    // Comes after the motion because it must override it: six ticks after the count is complete,
    // the number rises again.
    if (tickSuperDam >= 6) vy = -1;
}

void EffectNum::paint(mGraphics& g) {
    int right = 0;
    if (fraImgEff) {
        // The picture is centred on the left end of the words, which move right by half its width.
        // With words 40 wide and a picture of 16, both meet at x - 12.
        fraImgEff->drawFrame(frame, x - mFont::sans_7b_white->getWidth(strContent) / 2, y + 5, 0, anchorCentre, g);
        right = fraImgEff->frameWidth / 2;
    }
    kindOf(typeNum).paint(*this, g, x + right);
}
