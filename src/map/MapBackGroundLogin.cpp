// The sea behind the login screens and between two maps: by day with clouds, by night with stars.
#include "effects/Point.h"
#include "map/MapBackGround.h"
#include "platform/CRes.h"
#include "platform/FrameImage.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "ui/GameCanvas.h"

namespace {

// The entries of mPointObj from `firstInFront` on are painted in front of the heroes that the player can choose.
constexpr int boatPicture = 12, firstInFront = 4;

Ref<mImage> load(const std::string& name) { return mImage::createImage("/bg/" + name + ".png"); }

bool isDark() { return GameCanvas::Day_Night == GameCanvas::NIGHT; }

// Speeds are in hundredths of a pixel per tick, and negative because clouds drift to the left. A
// random 150 gives -150, -30 and -16 for rows 0, 1 and 2.
int cloudSpeed(int row) { return -CRes::random(100, 200) / (4 * row + 1); }

// Calls draw(x) every `step` pixels across the screen.
template <class F>
void across(int step, F&& draw) {
    for (int x = 0; x < MotherCanvas::w; x += step) draw(x);
}

}  // namespace

void MapBackGround::setBGLogin() {
    // The sky picture, the colour and the clouds are shared with the map backgrounds and are
    // replaced here, so none of those counts as loaded in full any more.
    lastMap = -1;
    addObj();
    color = isDark() ? 0x467078 : 0x9DD2FF;
    indexBg = isDark() ? 2 : 0;
    // Both functions below may return without placing anything, so what the previous scene left
    // here must go first.
    PosCloud = {};
    if (isDark())
        placeStars(18, 230);
    else
        placeLoginClouds(290, 30);
    loadBGLogin();
}

void MapBackGround::setBGLoading() {
    lastMap = -1;
    indexBg = isDark() ? 2 : 0;
    color = isDark() ? 0x467078 : 0x9DD2FF;
    colorMini = isDark() ? 0x3377B1 : 0x42A2F7;
    // paintBgLoading draws the sky before it checks for the other pictures, which it loads on
    // demand, so this one is loaded here.
    imgSky = load(isDark() ? "sky4" : "sky0");
    PosCloud = {};
    if (isDark())
        placeStars(14, 175);
    else
        placeLoginClouds(270, 45);
    mPointObj = {makeBoat(90)};
}

void MapBackGround::placeLoginClouds(int up, int apart) {
    const int w = MotherCanvas::w, h = MotherCanvas::h;
    if (h <= 230) return;
    PosCloud = Array<Array<Ref<Point>>>(3);
    for (int row = 0; row < PosCloud.size(); row++) {
        PosCloud[row] = Array<Ref<Point>>(CRes::random(1, 3));
        for (auto& cloud : PosCloud[row]) {
            // Clouds keep x in hundredths of a pixel, so that slow rows can drift by less than a
            // pixel per tick. Their y is in whole pixels.
            const int x = CRes::random(w) * 100;
            cloud = make<Point>(x, h - up + apart * row + (row == 1 ? 5 : 0) + CRes::random_Am_0(10));
            cloud->vx = cloudSpeed(row);
            cloud->frame = row;
        }
    }
}

// Places a star for every `wPerStar` pixels of the screen's width, at least `up` pixels above the lower edge.
void MapBackGround::placeStars(int wPerStar, int up) {
    // At least 1, so that the random range is not empty on a low screen. With h = 320 and up = 230
    // the stars are spread over 90 pixels.
    const int w = MotherCanvas::w, room = std::max(MotherCanvas::h - up, 1);
    if (w < wPerStar) return;
    PosCloud = {Array<Ref<Point>>(w / wPerStar)};
    for (int i = 0; i < PosCloud[0].size(); i++) {
        // Stars take turns in five columns. With w = 320 these lie at 32, 96, 160, 224 and 288,
        // and a star is shifted by less than 32 either way. Unlike the clouds' x, this is in whole
        // pixels.
        const int x = w / 10 + w * (i % 5) / 5 + CRes::random_Am_0(w / 10);
        const auto star = make<Point>(x, MotherCanvas::h - up - CRes::random(room));
        PosCloud[0][i] = star;
        // Each of the four kinds of star has three frames in a row, so a kind begins at 0, 3, 6 or
        // 9.
        star->frame = 3 * CRes::random(4);
        // For a star, isSmall means that it is twinkling. A resting star keeps f at 4, which shows
        // the third frame of its kind.
        star->isSmall = CRes::random(100) == 0;
        star->f = star->isSmall ? CRes::random(4) : 4;
    }
}

Ref<Point> MapBackGround::makeBoat(int up) {
    const int x = MotherCanvas::w - 40 + CRes::random_Am_0(20);
    const auto boat = make<Point>(x, MotherCanvas::h - up + CRes::random_Am_0(10));
    boat->frame = boatPicture;
    boat->vx = isDark() ? 0 : -CRes::random(10, 30);
    // By day the boat moves less than a pixel per tick, so x2 keeps its place in hundredths, and
    // updateBoat derives x from it.
    boat->x2 = boat->x * 100;
    return boat;
}

void MapBackGround::addObj() {
    const int w = MotherCanvas::w, h = MotherCanvas::h;
    const struct {
        int x, y, spread;  // the thing stands less than `spread` pixels above or below y
        int8_t day, night;
    } things[] = {{20, h - 25, 10, 6, 10},         {180, h - 8, 10, 6, 10}, {100, h - 30, 10, 5, 9},
                  {w - 25, h - 65, 10, 4, 4},      {20, h - 70, 5, 7, 7},   {w / 3 + w / 2, h - 65, 10, 7, 7},
                  {w / 2 - w / 3, h - 70, 5, 4, 4}};
    // A narrow screen leaves out the last two things. The boat takes entry 0, so this list may be
    // at most one longer than the table.
    mPointObj = Array<Ref<Point>>(w > 300 ? 8 : 6);
    mPointObj[0] = makeBoat(140);
    for (int i = 1; i < mPointObj.size(); i++) {
        const auto& thing = things[i - 1];
        const int x = thing.x + CRes::random_Am_0(10);
        mPointObj[i] = make<Point>(x, thing.y + CRes::random_Am_0(thing.spread));
        mPointObj[i]->frame = isDark() ? thing.night : thing.day;
    }
}

void MapBackGround::loadBGLogin() {
    // Done before the early return, so that paintCloudLogin loads its clouds anew even when the
    // other pictures are kept.
    mImgCloud = {};
    if (!imgBgLogin.empty() && !imgSeaLogin.empty()) return;
    imgBgLogin = Pictures(boatPicture + 1);
    // These numbers are indices into imgBgLogin, whose other slots stay empty. They must include
    // indexBg, indexBg + 1, the boat and the frames that addObj uses for this time of day.
    const auto numbers =
        isDark() ? std::vector{2, 3, 4, 7, 9, 10, boatPicture} : std::vector{0, 1, 4, 5, 6, 7, boatPicture};
    for (const int i : numbers) imgBgLogin[i] = load("login" + std::to_string(i));
    imgSeaLogin = {load(isDark() ? "sea3" : "sea0")};
    imgSky = load(isDark() ? "sky4" : "sky0");
}

void MapBackGround::loadImgStar() { fraStar = make<FrameImage>(load("star"), 5, 5); }

// -- Ticks -----------------------------------------------------------------------------------------------------------

void MapBackGround::updateCloudLogin() {
    constexpr int xOutOfSight = -9000;  // in hundredths of a pixel, like the clouds' x
    if (isReduced()) return;
    for (int row = 0; row < PosCloud.size(); row++)
        for (const auto& p : PosCloud[row]) {
            if (!isDark()) {
                p->x += p->vx;
                if (p->x >= xOutOfSight) continue;
                p->x = (MotherCanvas::w + CRes::random_Am_0(10)) * 100 + 6000;
                p->vx = cloudSpeed(row);
                p->frame = row;
            } else if (p->isSmall) {
                // Painting uses f / 2, so f = 0 to 5 shows the frames 0, 0, 1, 1, 2, 2. After that
                // the star rests.
                if (++p->f <= 5) continue;
                p->isSmall = false;
                p->f = 4;
            } else if (CRes::random(100) == 0) {
                p->isSmall = true;
                p->frame = 3 * CRes::random(4);
                p->f = CRes::random(4);
            }
        }
}

void MapBackGround::updateBoat() {
    if (mPointObj.empty()) return;
    const auto& boat = mPointObj[0];
    boat->x2 += boat->vx;
    boat->x = boat->x2 / 100;
    if (boat->x < -100) boat->x2 = (MotherCanvas::w + CRes::random_Am_0(10)) * 100 + 6000;
    if (CRes::random(40) == 0) boat->vy = CRes::random(2) == 1 ? -4 : 4;
    // Keeps dis swinging between about -60 and 0, whatever direction the line above has picked.
    // paintObjLoading turns this into a gentle bobbing.
    if (boat->dis > 0 && boat->vy > 0)
        boat->vy = -4;
    else if (boat->dis < -60 && boat->vy < 0)
        boat->vy = 4;
    boat->dis += boat->vy;
}

// -- Painting --------------------------------------------------------------------------------------------------------

void MapBackGround::paintBgLogin(mGraphics& g) {
    const int h = MotherCanvas::h;
    g.setColor(color);
    g.fillRect(0, 0, MotherCanvas::w, h);
    // This call then only loads the pictures, and the layers appear from the next one on.
    if (imgBgLogin.empty()) return loadBGLogin();
    across(20, [&](int x) { g.drawImage(imgSky, x, h - 275, 0); });
    across(96, [&](int x) { g.drawImage(imgBgLogin[indexBg + 1], x, h - 239, 0); });
    across(48, [&](int x) { g.drawImage(imgBgLogin[indexBg], x, h - 191, 0); });
    // The two frames lie one below the other in the strip and last eight ticks each: ticks 0 to 7
    // show frame 0, ticks 8 to 15 frame 1.
    const int frame = GameCanvas::gameTick / 8 % 2;
    across(24, [&](int x) { g.drawRegion(imgSeaLogin[0], 0, 24 * frame, 24, 24, 0, float(x), float(h - 191), 0); });
    paintSkyLogin(g);
}

void MapBackGround::paintBgLoading(mGraphics& g) {
    const int h = MotherCanvas::h;
    g.setColor(color);
    g.fillRect(0, 0, MotherCanvas::w, h);
    across(20, [&](int x) { g.drawImage(imgSky, x, h - 215, 0); });
    if (imgBgLogin.empty() || imgSeaLogin.empty()) return loadBGLogin();
    g.setColor(colorMini);
    g.fillRect(0, h - 140, MotherCanvas::w, 140);
    across(48, [&](int x) { g.drawRegion(imgBgLogin[indexBg], 0, 10, 48, 85, 0, float(x), float(h - 101), 0); });
    // Only the upper 48 rows are used. They end at h - 136, exactly where the waves begin.
    across(96, [&](int x) { g.drawRegion(imgBgLogin[indexBg + 1], 0, 0, 96, 48, 0, float(x), float(h - 184), 0); });
    const int frame = GameCanvas::gameTick / 8 % 2;
    across(24, [&](int x) { g.drawRegion(imgSeaLogin[0], 0, 24 * frame, 24, 20, 0, float(x), float(h - 136), 0); });
    paintSkyLogin(g);
}

void MapBackGround::paintSkyLogin(mGraphics& g) {
    if (isDark())
        paintStarLogin(g);
    else
        paintCloudLogin(g);
}

void MapBackGround::paintCloudLogin(mGraphics& g) {
    // When backgrounds are reduced, loadImgCloud leaves the list empty, so no clouds are painted.
    if (mImgCloud.empty()) return loadImgCloud(true);
    for (const auto& row : PosCloud)
        for (const auto& cloud : row) g.drawImage(mImgCloud[cloud->frame], cloud->x / 100, cloud->y, anchorCentre);
}

void MapBackGround::paintStarLogin(mGraphics& g) {
    if (!fraStar) return loadImgStar();
    for (const auto& row : PosCloud)
        for (const auto& star : row)
            fraStar->drawFrame(star->frame + star->f / 2, star->x, star->y, 0, anchorCentre, g);
}

void MapBackGround::paintObjFristLogin(mGraphics& g) { paintThings(g, 1, firstInFront); }

void MapBackGround::paintObjLastLogin(mGraphics& g) { paintThings(g, firstInFront, mPointObj.size()); }

void MapBackGround::paintThings(mGraphics& g, int from, int to) {
    if (imgBgLogin.empty()) return loadBGLogin();
    for (int i = from; i < std::min(to, mPointObj.size()); i++) {
        const auto& thing = mPointObj[i];
        g.drawImage(imgBgLogin[thing->frame], thing->x, thing->y, anchorFoot);
    }
}

void MapBackGround::paintObjLoading(mGraphics& g) {
    if (imgBgLogin.empty()) return loadBGLogin();
    // The number of rows painted follows dis: 0 gives 74 and -48 gives 72, so the boat seems to
    // sink by two pixels and rise again.
    for (const auto& thing : mPointObj)
        g.drawRegion(imgBgLogin[thing->frame], 0, 0, 90, thing->dis / 24 + 74, 0, float(thing->x), float(thing->y),
                     anchorFoot);
}
