/*
 * Finds a frame's place in a picture and draws it. The create() overloads record what is known and
 * lead to cut(), which does nothing while the picture is missing. Each draw first asks ready(),
 * which tries getImageFrame() again until the picture has come and cut() has worked out its
 * frames. After that has() lets only existing frames through to drawCell().
 */
#include "platform/FrameImage.h"

#include "game/ObjectData.h"
#include "platform/MainImage.h"
#include "platform/mGraphics.h"
#include "ui/GameCanvas.h"

void FrameImage::create(const Ref<mImage>& img, int width, int height) {
    imgFrame = img;
    frameWidth = width;
    frameHeight = height;
    cut();
}

void FrameImage::create(const Ref<mImage>& img, int width, int height, int maxNumFrame) {
    imgFrame = img;
    frameWidth = width;
    frameHeight = height;
    this->maxNumFrame = maxNumFrame;
    isGrid = true;
    cut();
}

void FrameImage::create(const Ref<mImage>& img, int width, int height, int maxNumFrame, int8_t frameSuper) {
    create(img, width, height, maxNumFrame);
    indexSuper = frameSuper;
}

// Only the count is known here; the size of a frame is set when cut() sees the picture.
void FrameImage::create(const Ref<mImage>& img, int numframe) {
    imgFrame = img;
    nFrame = maxNumFrame = numframe;
    isFormFrame = true;
    cut();
}

void FrameImage::create(const Ref<mImage>& img, int ID, int width, int height, int maxNumFrame) {
    Id = ID;
    create(img, width, height, maxNumFrame);
}

// Id must be set before getImageFrame() runs, which looks the picture up by it.
void FrameImage::create(int ID, int width, int height) {
    Id = ID;
    create(getImageFrame(), width, height);
}

void FrameImage::create(int ID, int numframe) {
    Id = ID;
    create(getImageFrame(), numframe);
}

// Without an entry the picture stays empty, and a later draw fetches it by ID, unless that is
// negative.
void FrameImage::create(const Ref<MainImage>& entry, int ID, int numframe) {
    Id = ID;
    create(entry ? entry->img : nullptr, numframe);
}

void FrameImage::create(int ID, int width, int height, int width2, int height2) {
    // Must be set before create(), because getImageFrame() picks the cache by it.
    lowG = GameCanvas::lowGraphic;
    if (lowG)
        create(ID, width2, height2);
    else
        create(ID, width, height);
}

void FrameImage::create(int ID, int width, int height, int maxNumFrame) {
    Id = ID;
    create(getImageFrame(), width, height, maxNumFrame);
}

void FrameImage::create(int ID, int width, int height, int8_t maxNumFrame, int8_t frameSuper) {
    create(ID, width, height, int(maxNumFrame));
    indexSuper = frameSuper;
}

void FrameImage::create(int ID, int width, int height, int width2, int height2, int maxNumFrame) {
    lowG = GameCanvas::lowGraphic;
    if (lowG)
        create(ID, width2, height2, maxNumFrame);
    else
        create(ID, width, height, maxNumFrame);
}

const Ref<mImage>& FrameImage::getImageFrame() {
    if (!imgFrame && Id >= 0) {
        const auto entry =
            lowG ? ObjectData::getImageAll(Id, ObjectData::HashImageEffClientLow, ObjectData::IMAGE_EFF_CLIENT_LOW)
                 : ObjectData::getImageAll(Id, ObjectData::HashImageEffClient, ObjectData::IMAGE_EFF_CLIENT);
        if (entry) imgFrame = entry->img;
        // For a picture that came late, the cut() in create() had nothing to measure, so it is
        // repeated here.
        cut();
    }
    return imgFrame;
}

// Take a picture 64 wide and 96 high. Given 4 frames, each is 24 high; a strip of frames 32 high
// has 3; a grid of frames 32 wide, 3 to a column, has 3 * (64 / 32) = 6. The tests for 0 prevent a
// division by zero.
void FrameImage::cut() {
    if (!imgFrame || !imgFrame->image) return;
    const int width = mImage::getImageWidth(imgFrame->image), height = mImage::getImageHeight(imgFrame->image);
    if (isFormFrame) {
        frameWidth = width;
        frameHeight = nFrame > 0 ? height / nFrame : 0;
    } else if (!isGrid) {
        nFrame = maxNumFrame = frameHeight > 0 ? height / frameHeight : 0;
    } else {
        nFrame = frameWidth > 0 ? maxNumFrame * (width / frameWidth) : 0;
    }
}

bool FrameImage::ready() {
    if (imgFrame) return true;
    getImageFrame();
    return false;
}

// Has the picture a frame `idx`? Callers pass a negative number when nothing is to be drawn. Tests learn of numbers
// beyond the last frame through onCutOutside.
bool FrameImage::has(int idx, mGraphics& g) const {
    if (idx >= nFrame && g.onCutOutside) {
        const int column = isGrid ? quot(idx, maxNumFrame) : 0;
        g.onCutOutside(imgFrame, column * frameWidth, (idx - column * maxNumFrame) * frameHeight, frameWidth,
                       frameHeight);
    }
    return idx >= 0 && idx < nFrame;
}

void FrameImage::drawCell(int column, int row, int x, int y, int trans, int anchor, mGraphics& g) {
    g.drawRegion(imgFrame, column * frameWidth, row * frameHeight, frameWidth, frameHeight, trans, float(x), float(y),
                 anchor);
}

void FrameImage::drawFrame(int idx, int x, int y, int trans, int anchor, mGraphics& g) {
    if (ready() && has(idx, g)) drawCell(0, idx, x, y, trans, anchor, g);
}

void FrameImage::drawFrameNew(int idx, int x, int y, int trans, int anchor, mGraphics& g) {
    // With 3 frames to a column, frame 7 is row 1 of column 2. A strip's maxNumFrame equals
    // nFrame, so its column is 0.
    if (ready() && has(idx, g)) drawCell(quot(idx, maxNumFrame), mod(idx, maxNumFrame), x, y, trans, anchor, g);
}

// With indexSuper 2 and 3 frames to a column, frame 0 becomes frame 6 of the grid.
void FrameImage::drawFrameNew_BeginSuper(int idx, int x, int y, int trans, int anchor, mGraphics& g) {
    drawFrameNew(idx + maxNumFrame * indexSuper, x, y, trans, anchor, g);
}
