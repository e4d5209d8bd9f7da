// The papers and borders of windows, put together from small pictures.
#include <algorithm>

#include "game/GameMidlet.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "ui/AvMain.h"
#include "ui/GameCanvas.h"
#include "ui/LoadImageStatic.h"
#include "ui/T.h"

namespace {

using Pictures = AvMain::Pictures;

// With these one picture can serve for four corners: plain at the top left, mirrored at the top
// right, flipped upside down at the bottom left, and turned by half at the bottom right.
constexpr int plain = mGraphics::TRANS_NONE;
constexpr int mirrored = mGraphics::TRANS_MIRROR;
constexpr int flipped = mGraphics::TRANS_MIRROR_ROT180;
constexpr int turned = mGraphics::TRANS_ROT180;

// A set that lacks picture `i` leaves a gap in the frame, while the other pieces are still drawn.
// With anchor 0, `x` and `y` are the piece's top left corner.
void draw(mGraphics& g, const Pictures& set, int i, int x, int y, int anchor = 0) {
    g.drawImage(AvMain::piece(set, i), x, y, anchor);
}

// Calls `put` for `n` places: the first n - 1 are a step apart, and the last is `last`. So the pieces reach the far
// corner, and the last two may overlap.
template <class Put>
void repeatAlong(int n, int first, int step, int last, Put put) {
    // For n = 3, first = 36, step = 36 and last = 100 the places are 36, 72 and 100, so pieces of
    // 36 pixels overlap by 8 at the end. With n = 1 just `last` is used, and with n below 1
    // nothing is put.
    for (int i = 0; i < n; i++) put(i == n - 1 ? last : first + i * step);
}

// Calls put(place, length) for pieces of 30 pixels from the middle outwards, and for what remains at both ends.
template <class Put>
void repeatFromMiddle(int begin, int length, Put put) {
    // For begin 0 and length 100 this is 35: the middle piece covers 35 to 65, the next two 65 to
    // 95 and 5 to 35, and rests of 5 fill 95 to 100 and 0 to 5. An odd length counts as the even
    // one below it. A length under 30 still gets a whole middle piece, which sticks out at both
    // ends.
    const int lengthBeside = length / 2 - 15;
    const int first = begin + lengthBeside;
    int o = 0;
    put(first, 30);
    for (o = 30; o <= lengthBeside; o += 30) {
        put(first + o, 30);
        put(first - o, 30);
    }
    // After the loop `o` is one step past the last whole pieces. The rest at the far end starts
    // right there. The one at the near end is moved by 30 - rest, so that it touches its neighbour
    // instead of leaving a gap.
    const int rest = lengthBeside % 30;
    if (rest <= 0) return;
    put(first + o, rest);
    put(first - o + 30 - rest, rest);
}

// Draws the top edge of an A frame, which is a frame made of the pictures in `mimgBgA`. For TYPE_TOP and TYPE_PVP this
// edge has pictures of its own.
void drawTopRow(mGraphics& g, int x, int y, int w, int type) {
    // The three pictures of an edge follow one another: left corner, middle, right corner. `first`
    // also selects the step, as the middles of the two special edges stand 32 pixels apart instead
    // of 36.
    const int first = type == AvMain::TYPE_TOP ? 22 : type == AvMain::TYPE_PVP ? 19 : 0;
    const int step = first == 0 ? 36 : 32;
    const auto& a = AvMain::mimgBgA;
    // For w = 200 and step 36 the middles stand at 36, 72, 108, 144 and, as the last, 128. The one
    // at 144 reaches past the start of the right corner at 164, which is why the corners are drawn
    // after the middles.
    repeatAlong((w - 73) / step + 2, x + step, step, x + w - 36 - step, [&](int at) { draw(g, a, first + 1, at, y); });
    draw(g, a, first, x, y);
    draw(g, a, first + 2, x + w - 36, y);
}

void drawBottomRow(mGraphics& g, int x, int y, int w, int h) {
    // Taking 73 rather than 72 from `w` rounds the count up without adding a piece when the width
    // fits exactly: w = 180 gives 3 pieces, at 36, 72 and 108, and w = 200 gives 4, the last at
    // 128.
    repeatAlong((w - 73) / 36 + 1, x + 36, 36, x + w - 72,
                [&](int at) { draw(g, AvMain::mimgBgA, 7, at, y + h - 38); });
}

// Separate from drawBottomRow because the callers draw the side edges in between. The corners have
// to come after both, since they cover the ends of the row and of the sides.
void drawBottomCorners(mGraphics& g, int x, int y, int w, int h) {
    draw(g, AvMain::mimgBgA, 4, x + 4, y + h - 38);
    draw(g, AvMain::mimgBgA, 6, x + w - 40, y + h - 38);
}

// Draws the inner frame of an A frame and fills it. `top` is the y of the inner frame; `x`, `w` and `h` belong to the
// whole A frame.
void drawInnerFrame(mGraphics& g, int x, int top, int w, int h) {
    const auto& a = AvMain::mimgBgA;
    // The inner frame's lower edge starts here. The side pieces end at this line too: the last one
    // stands at top + h - 102, which is 36 pixels higher.
    const int bottom = top + h - 66;
    repeatAlong((w - 97) / 36 + 1, x + 48, 36, x + w - 84, [&](int at) {
        draw(g, a, 9, at, top);
        draw(g, a, 15, at, bottom);
    });
    repeatAlong((h - 103) / 36 + 1, top + 36, 36, top + h - 102, [&](int at) {
        draw(g, a, 11, x + 12, at);
        draw(g, a, 13, x + w - 48, at);
    });
    draw(g, a, 8, x + 12, top);
    draw(g, a, 10, x + w - 48, top);
    draw(g, a, 12, x + 12, bottom);
    draw(g, a, 14, x + w - 48, bottom);
    // The face reaches one pixel over the edges on each side, so that no gap shows between them.
    // For w = 200 it runs from 47 to 153, while the right edge starts at 152.
    g.fill(0xF7E7C6, x + 47, top + 35, w - 94, h - 100);
}

// For TYPE_PVP the inner frame is moved down by 4 pixels but not made shorter, so it also ends 4
// pixels nearer to the bottom of the whole frame.
int innerTop(int y, int type) { return y + (type == AvMain::TYPE_PVP ? 26 : 22); }

// Draws a frame from a set of pictures: corners of `c` pixels, edges between them, and a filled face.
void drawNinePieces(mGraphics& g, const Pictures& set, int c, int color, int x, int y, int w, int h) {
    // The face is drawn first and is one pixel larger than the opening on each side, so the edges
    // cover its rim. For c = 36 and w = 100 it spans 35 to 65, and the opening 36 to 64.
    g.fill(color, x + c - 1, y + c - 1, w - 2 * c + 2, h - 2 * c + 2);
    repeatAlong((w - 2 * c - 1) / c + 1, x + c, c, x + w - 2 * c, [&](int at) {
        draw(g, set, 1, at, y);
        draw(g, set, 7, at, y + h - c);
    });
    repeatAlong((h - 2 * c - 1) / c + 1, y + c, c, y + h - 2 * c, [&](int at) {
        draw(g, set, 3, x, at);
        draw(g, set, 5, x + w - c, at);
    });
    // The numbers do not run row by row: 0, 1 and 2 are the top, 3 is the left edge, 4 the lower
    // left corner, 5 the right edge, 6 the lower right corner and 7 the bottom.
    draw(g, set, 0, x, y);
    draw(g, set, 2, x + w - c, y);
    draw(g, set, 4, x, y + h - c);
    draw(g, set, 6, x + w - c, y + h - c);
}

// These return the size of a piece, or the usual 30 pixels when it is missing.
int widthOf(const Ref<mImage>& img) {
    const int w = img ? mImage::getImageWidth(img->image) : 0;
    // A width of 0 must not get out: paintWantedPaper moves on by this value and would loop
    // forever.
    return w > 0 ? w : 30;
}
int heightOf(const Ref<mImage>& img) {
    const int h = img ? mImage::getImageHeight(img->image) : 0;
    return h > 0 ? h : 30;
}

// The test for an empty set avoids a division by 0; `piece` then returns the empty handle. In a
// set of 3 pictures, 7 gives picture 1.
const Ref<mImage>& inTurn(const Pictures& set, int i) { return AvMain::piece(set, set.empty() ? 0 : i % set.size()); }

}  // namespace

void AvMain::paintBG_AChi(mGraphics& g, int x, int y, int w, int h, int type) {
    if (mimgBgA.empty()) {
        paintBG_AChi_Low(g, x + 16, y + 16, w - 32, h - 32, type);
        return;
    }
    drawTopRow(g, x, y, w, type);
    drawBottomRow(g, x, y, w, h);
    // The last side piece ends where the bottom corners start: for h = 200 the places are 36, 74,
    // 112 and 124, and 124 + 38 = 162 = h - 38.
    repeatAlong((h - 75) / 38 + 1, y + 36, 38, y + h - 76, [&](int at) {
        draw(g, mimgBgA, 3, x + 4, at);
        draw(g, mimgBgA, 5, x + w - 40, at);
    });
    drawBottomCorners(g, x, y, w, h);
    // The inner frame overlaps the side edges, which start at x + 4, while it starts at x + 12. It
    // therefore has to be drawn after them.
    drawInnerFrame(g, x, innerTop(y, type), w, h);
    if (type == TYPE_ARCHI) paintRibbon(g, x + w / 2, y);
}

void AvMain::paintRibbon(mGraphics& g, int middle, int yFrame) {
    const int y = std::max(yFrame - 24, 0);
    // Two ends and five middles, 24 pixels apart, make a ribbon 168 pixels wide, the width that
    // paintBG_AChi_Low gives its title box.
    draw(g, mimgBgA, 16, middle - 84, y);
    for (int x = middle - 60; x <= middle + 36; x += 24) draw(g, mimgBgA, 17, x, y);
    draw(g, mimgBgA, 18, middle + 60, y);
}

void AvMain::paintBG_AChi_Low(mGraphics& g, int x, int y, int w, int h, int type) {
    if (type != TYPE_ARCHI) {
        paintRectLowGraphic(g, x, y, w, h, type);
        return;
    }
    paintRectLowGraphic(g, x + w / 2 - 84, y - 21, 168, 22, 1);
    paintRectLowGraphic(g, x + 10, y + 14, w - 20, h - 18, 0);
}

void AvMain::paintBG_Wanted_Room(mGraphics& g, int x, int y, int w, int h) {
    if (mimgBgA.empty()) {
        paintBG_AChi_Low(g, x + 16, y + 16, w - 32, h - 32, TYPE_PVP);
        return;
    }
    g.fill(0xE29A4E, x + 36, y + 36, w - 72, h - 72);
    if (w >= 10) drawTopRow(g, x, y, w, TYPE_PVP);
    if (w >= 38) drawBottomRow(g, x, y, w, h);
    repeatAlong((h - 75) / 38 + 1, y + 36, 38, y + h - 76, [&](int at) {
        draw(g, mimgBgA, 3, x + 4, at);
        // Two more columns of picture 25 stand at steps of 36 beside the right edge, and widen it
        // to a band that starts at x + w - 112.
        draw(g, mimgBgA, 25, x + w - 112, at);
        draw(g, mimgBgA, 25, x + w - 76, at);
        draw(g, mimgBgA, 5, x + w - 40, at);
    });
    drawBottomCorners(g, x, y, w, h);
}

void AvMain::paintBg_WantedList(mGraphics& g, int x, int y, int w, int h, int type, int wCmd) {
    if (mimgBgA.empty()) {
        paintBG_AChi_Low(g, x + 16 - wCmd / 2, y + 16, w + wCmd - 32, h - 32, type);
        return;
    }
    // The outer frame grows by `wCmd` and the inner one moves right by half of it. For x = 100, w
    // = 200 and wCmd = 60 they span 70 to 330 and 130 to 330, which leaves 60 pixels for the
    // column on the left. An odd `wCmd` puts their right sides one pixel apart.
    const int outer = x - wCmd / 2, wOuter = w + wCmd, inner = x + wCmd / 2;
    drawTopRow(g, outer, y, wOuter, type);
    drawBottomRow(g, outer, y, wOuter, h);
    // Unlike repeatAlong this keeps the full step for the last row: for h = 200 it stands at 150,
    // not at 124. It runs into the bottom edge, so the corners have to follow it.
    for (int i = 0, m = y + 36; i < (h - 75) / 38 + 1; i++, m += 38) {
        draw(g, mimgBgA, 3, outer + 4, m);
        for (int at = outer + 40; at <= inner + 12; at += 36) draw(g, mimgBgA, 25, at, m);
        draw(g, mimgBgA, 5, outer + wOuter - 40, m);
    }
    drawBottomCorners(g, outer, y, wOuter, h);

    // The column on the left, with slots for the buttons that choose a list.
    const auto& corner = piece(imgKhung, 1);
    // For an even `wCmd` this is wCmd - 2. The two rectangles below form a cross between the four
    // corners of 20 pixels: one fills the space between the left and right corners, the other the
    // space between the upper and lower ones. The first has no width left unless this is above 50.
    const int wColumn = inner + 12 - (outer + 14);
    g.drawRegion(corner, 0, 0, 20, 20, plain, outer + 14, y + 24, 0);
    g.drawRegion(corner, 0, 0, 20, 20, mirrored, inner - 18, y + 24, 0);
    g.drawRegion(corner, 0, 0, 20, 20, flipped, outer + 14, y + h - 28, 0);
    g.drawRegion(corner, 0, 0, 20, 20, mGraphics::TRANS_MIRROR_ROT90, inner - 18, y + h - 28, 0);
    g.setColor(0x8F5634);
    g.fillRect(outer + 34, y + 24, wColumn - 50, h - 32);
    g.fillRect(outer + 14, y + 44, wColumn - 10, h - 72);
    for (int at = y + 37; at < y + h - 15; at += 30)
        g.drawRegion(piece(imgKhung, 0), 0, 0, 79, 22, plain, outer + 19, at, 0);

    drawInnerFrame(g, inner, innerTop(y, type), w, h);
    if (type == TYPE_ARCHI) paintRibbon(g, x + w / 2, y);
}

void AvMain::paintThongThao(mGraphics& g, int x, int y, int w, int h) {
    if (GameCanvas::lowGraphic) {
        paintRectLowGraphic(g, x, y, w, h, 1);
        return;
    }
    // Loads on first use and goes on to draw in the same call. While the set stays empty, each
    // further call tries to load again.
    if (mimgBgB.empty()) LoadImageStatic::loadImageBgB();
    drawNinePieces(g, mimgBgB, 36, 0xEAE0CD, x, y, w, h);
}

void AvMain::paintRuongVip(mGraphics& g, int x, int y, int w, int h) {
    if (GameCanvas::lowGraphic) {
        paintRectLowGraphic(g, x, y, w, h, 1);
        return;
    }
    if (mimgBgC.empty()) LoadImageStatic::loadImageBgC();
    drawNinePieces(g, mimgBgC, 46, 0xFEF7DF, x, y, w, h);
}

void AvMain::paintPaper(mGraphics& g, int x, int y, int w, int h, int maxw, int type) {
    if (GameCanvas::lowGraphic) {
        paintRect(g, x + 4, y + 4, w - 8, h - 8, BOR_WHITE, 3);
        return;
    }
    // The call that loads the blue pictures draws nothing; the paper appears from the next call
    // on.
    if (type == PAPER_BLUE && imgPaper_Blue.empty()) {
        load_Img_Blue();
        return;
    }
    const auto& paper = type == PAPER_BLUE ? imgPaper_Blue : imgPaper;
    // Makes the height odd: 100 becomes 101, and 101 stays.
    h += 1 - h % 2;
    g.fill(type == PAPER_BLUE ? 0x98BBE2 : 0xF8E8C0, x, y + 5, w, h - 10);
    repeatFromMiddle(x, w, [&](int at, int length) {
        g.drawRegion(piece(paper, 5), 0, 0, length, 8, plain, at, y + 3, 0);
        g.drawRegion(piece(paper, 6), 0, 0, length, 8, plain, at, y + h - 9, 0);
    });
    // The anchor is the top right corner, so `edge` is the right border of the piece. This lets
    // the pictures of the left side serve for the right side with plain x + w.
    const auto drawMirrored = [&](int i, int pw, int ph, int edge, int at) {
        g.drawRegion(piece(paper, i), 0, 0, pw, ph, mirrored, edge, at, anchorTopRight);
    };
    if (w > 19) {
        for (int o = 0; o < h - 38; o += 10) drawMirrored(7, 8, 10, x + w, y + 19 + o);
        for (int o = 0; o < h - 37; o += 10) draw(g, paper, 7, x, y + 19 + o);
        draw(g, paper, 3, x, y + 3);
        drawMirrored(3, 8, 16, x + w, y + 3);
        draw(g, paper, 4, x, y + h - 18);
        drawMirrored(4, 8, 17, x + w, y + h - 18);
    }
    // These outer strips lie outside the given width, so the paper needs 14 free pixels on each
    // side. For h = 101 seven pieces reach down to y + 89, past the start of the lower corners at
    // y + 82, which are therefore drawn last.
    for (int o = 0; o < h - 37; o += 10) drawMirrored(1, 14, 10, x + w + 14, y + 19 + o);
    for (int o = 0; o < h - 38; o += 10) draw(g, paper, 1, x - 14, y + 19 + o);
    draw(g, paper, 0, x - 14, y);
    drawMirrored(0, 14, 19, x + w + 14, y);
    draw(g, paper, 2, x - 14, y + h - 19);
    drawMirrored(2, 14, 19, x + w + 14, y + h - 19);
}

void AvMain::load_Img_Blue() {
    // The sets get their size before the pictures are loaded. So imgPaper_Blue is no longer empty
    // even if a file is missing, and paintPaper does not load it again at each call.
    imgPaper_Blue = Pictures(8);
    imgEff_Blue = Pictures(8);
    for (int i = 0; i < 8; i++) {
        imgPaper_Blue[i] = mImage::createImage("/interface/papern" + std::to_string(i) + ".png");
        imgEff_Blue[i] = mImage::createImage("/interface/blue" + std::to_string(i) + ".png");
    }
}

void AvMain::paintPaper_UpDown(mGraphics& g, int x, int y, int w, int h, int maxw) {
    if (imgPaperDoc.empty()) {
        paintPaper(g, x, y - 4, w, h + 4, 0, PAPER_NORMAL);
        return;
    }
    w += 1 - w % 2;
    const int n = w - 38;
    const auto put = [&](int i, int pw, int ph, int trans, int px, int py, int anchor) {
        g.drawRegion(piece(imgPaperDoc, i), 0, 0, pw, ph, trans, px, py, anchor);
    };
    // The paper is rolled up at its top and bottom. The rolls stick out by the same width on the left and on the right.
    for (int o = 0; o < w - 33; o += 10) put(1, 10, 14, plain, x + 17 + o, y + 9, anchorBottomLeft);
    // For w = 101 the rolls span -1 to 104 and the paper 3 to 100, which is 4 pixels more on each
    // side. The upper roll is drawn before the paper, whose face covers part of its lower 9 rows;
    // the lower roll starts below the paper, at y + h.
    put(2, 19, 14, plain, x - 1, y + 9, anchorBottomLeft);
    put(2, 19, 14, mirrored, x + w - 16, y + 9, anchorBottomLeft);
    g.fill(0xF8E8C0, x + 5, y, w - 10, h);
    repeatFromMiddle(y, h, [&](int at, int length) {
        put(6, 8, length, plain, x + 3, at, 0);
        put(6, 8, length, mirrored, x + w - 9, at, 0);
    });
    if (h > 19) {
        for (int o = 0; o < n; o += 10) {
            put(7, 10, 8, plain, x + 19 + o, y, 0);
            put(7, 10, 8, flipped, x + 19 + o, y + h, anchorBottomLeft);
        }
        put(4, 17, 8, plain, x + 3, y, 0);
        put(4, 17, 8, mirrored, x + w - 18, y, 0);
        put(4, 17, 8, flipped, x + 3, y + h, anchorBottomLeft);
        put(4, 17, 8, turned, x + w - 18, y + h, anchorBottomLeft);
    }
    for (int o = 0; o < w - 33; o += 10) put(1, 10, 14, flipped, x + 17 + o, y + h, 0);
    put(2, 19, 14, flipped, x - 1, y + h, 0);
    put(2, 19, 14, turned, x + w - 16, y + h, 0);
}

void AvMain::paintWantedPaper(mGraphics& g, int x, int y, int width, int height) {
    const int W = width - 30, H = height - 30;
    g.translate(x, y);
    int tile = 0;
    // `tile` runs on from one column to the next, so the pictures keep taking turns. Tiles of 30
    // pixels may reach into the border, but not beyond the paper, and the edges drawn afterwards
    // cover them there.
    for (int ox = 30; ox < W; ox += 30)
        for (int oy = 30; oy < H; oy += 30) g.drawImage(inTurn(imgGiua, tile++), ox, oy, 0);
    // `at` moves on by the width of the piece just drawn, before `i` changes. The bottom edge
    // shares these places, so its pictures should be as wide as those of the top.
    for (int at = 30, i = 0; at < W; at += widthOf(inTurn(imgTren, i)), i++) {
        g.drawImage(inTurn(imgTren, i), at, 0, 0);
        g.drawImage(inTurn(imgDuoi, i), at, H, 0);
    }
    for (int at = 30, i = 0; at < H; at += heightOf(inTurn(imgTrai, i)), i++) {
        g.drawImage(inTurn(imgTrai, i), 0, at, 0);
        g.drawImage(inTurn(imgPhai, i), W, at, 0);
    }
    draw(g, imgGoc, 0, 0, 0);
    draw(g, imgGoc, 1, W, 0);
    draw(g, imgGoc, 2, 0, H);
    draw(g, imgGoc, 3, W, H);
    g.translate(-x, -y);
}

void AvMain::paintBgDialogTrangTri(mGraphics& g, int x, int y, int width, int height) {
    const auto& set = imgDialogTrangTri;
    // Draws a border of eight pictures, numbered row by row: corner, top, corner, left, right, corner, bottom, corner.
    const auto border = [&](int first, int begin, int step, int right, int bottom) {
        // `begin` serves as both x and y, as a border is equally far from the left and from the
        // top.
        for (int o = begin + step; o < right; o += step) {
            draw(g, set, first + 1, o, begin);
            draw(g, set, first + 6, o, bottom);
        }
        for (int o = begin + step; o < bottom; o += step) {
            draw(g, set, first + 3, begin, o);
            draw(g, set, first + 4, right, o);
        }
        draw(g, set, first, begin, begin);
        draw(g, set, first + 2, right, begin);
        draw(g, set, first + 5, begin, bottom);
        draw(g, set, first + 7, right, bottom);
    };
    g.translate(x, y);
    border(0, 0, 25, width - 25, height - 25);
    // The clip cuts the tiles of 36 pixels off at the far sides. It is relative to the
    // translation, so it has to be set after that.
    g.setClip(20, 20, width - 40, height - 40);
    for (int ox = 20; ox < width - 20; ox += 36)
        for (int oy = 20; oy < height - 20; oy += 36) draw(g, set, 8, ox, oy);
    // This is how the clip is removed. It drops the translation as well, so the next line has to
    // set it again before the inner border.
    GameCanvas::resetTrans(g);
    g.translate(x, y);
    border(9, 25, 40, width - 65, height - 65);
    g.translate(-x, -y);
}

void AvMain::paintBG_WantedFull(mGraphics& g, int x, int y) { g.drawImage(imgWanted, x, y, 0); }

void AvMain::paintBG_Left_Right_Wanted(mGraphics& g, int x, int y, int w, int h, int side) {
    if (GameCanvas::lowGraphic) {
        // The height is `hWanted`, whatever `h` is, just as the pictures further down are placed
        // for that height.
        paintBG_AChi_Low(g, x, y, w, hWanted, 5);
        return;
    }
    if (mimgWanted.empty()) {
        if (GameMidlet::DEVICE != GameMidlet::JAVA) paintBG_WantedFull(g, x, y);
        return;
    }
    const auto& set = mimgWanted;
    const int n = (w - 30) / 38 + 1, bottom = y + hWanted - 15;
    const auto edge = [&](int i, int at) {
        // Pieces of 40 pixels between corners of 15: the last offset is 154 - 15 - 40 = 99. The
        // offsets are fixed, so they must be changed together with `hWanted`.
        for (const int dy : {15, 55, 95, 99}) draw(g, set, i, at, y + dy);
    };
    // Here `x` is the poster's left side, but in the other branch its right side. Each branch
    // draws just the edges that show behind the front poster: top and left here, bottom and right
    // there.
    if (side == TYPE_LEFT_WANTED) {
        repeatAlong(n, x + 15, 38, x + w - 53, [&](int at) { draw(g, set, 1, at, y); });
        edge(3, x);
        draw(g, set, 0, x, y);
        draw(g, set, 4, x, bottom);
        draw(g, set, 2, x + w - 15, y);
    } else {
        // Runs from right to left with a negative step. For w = 130 the places are x - 53, x - 91
        // and, as the last, x - 115.
        repeatAlong(n, x - 53, -38, x - w + 15, [&](int at) { draw(g, set, 7, at, bottom); });
        edge(5, x - 15);
        draw(g, set, 2, x - 15, y);
        draw(g, set, 6, x - 15, bottom);
        draw(g, set, 4, x - w, bottom);
    }
}

void AvMain::paintBG_Wanted(mGraphics& g, int x, int y, int w, int h, int type) {
    const auto& set = mimgWanted;
    // Without the pictures a whole poster or box is drawn from its left side, so the right side
    // must not be used as its place. For x = 50 and w = 130 this is 180 with the pictures and 50
    // without.
    const int xr = set.empty() ? x : x + w;
    const auto drawPosterBehind = [&](int at, int dy, int side) {
        paintBG_Left_Right_Wanted(g, at, y + dy, w, h, side);
    };
    // The poster farther back is drawn first, so that the nearer one covers it. Those on the left
    // move up, and those on the right move down.
    if (type == TYPE_CENTER_WANTED) {
        drawPosterBehind(x - 8, -3, TYPE_LEFT_WANTED);
        drawPosterBehind(xr + 8, 3, TYPE_RIGHT_WANTED);
    } else if (type == TYPE_RIGHT_WANTED) {
        drawPosterBehind(xr + 14, 6, TYPE_RIGHT_WANTED);
        drawPosterBehind(xr + 8, 3, TYPE_RIGHT_WANTED);
    } else if (type == TYPE_LEFT_WANTED) {
        drawPosterBehind(x - 14, -6, TYPE_LEFT_WANTED);
        drawPosterBehind(x - 8, -3, TYPE_LEFT_WANTED);
    }
    if (set.empty()) {
        if (GameMidlet::DEVICE != GameMidlet::JAVA) {
            paintBG_WantedFull(g, x, y);
            return;
        }
        paintBG_AChi_Low(g, x, y, w, h, 5);
        // The 2 is mFont::CENTER.
        FontBorderColor(g, T::wanted, x + w / 2, y + GameCanvas::hCommand / 4, 2, COLOR_WHITE, COLOR_BLACK);
        g.setColor(0x916E52);
        g.fillRect(x + 16, y + 24, w - 32, 62);
        g.fillRect(x + 16, y + 98, w - 32, 20);
        g.drawImage(imgPeso, x + 20, y + 130, anchorCentre);
        return;
    }
    g.fill(0xDBC49F, x + 10, y + 10, w - 20, h - 20);
    repeatAlong((w - 30) / 38 + 1, x + 15, 38, x + w - 53, [&](int at) {
        draw(g, set, 1, at, y);
        draw(g, set, 7, at, y + h - 15);
    });
    // For h = 154 the places are 15, 55, 95 and 99, the same as for the posters behind.
    repeatAlong((h - 30) / 40 + 1, y + 15, 40, y + h - 55, [&](int at) {
        draw(g, set, 3, x, at);
        draw(g, set, 5, x + w - 15, at);
    });
    draw(g, set, 0, x, y);
    draw(g, set, 2, x + w - 15, y);
    draw(g, set, 4, x, y + h - 15);
    draw(g, set, 6, x + w - 15, y + h - 15);
    draw(g, set, 12, x + w / 2, y + 12, anchorCentre);
    g.setColor(0xC6AA7C);
    g.fillRect(x + 15, y + 22, w - 30, 66);
    g.fillRect(x + 15, y + 100, w - 32, 16);
    // The second pair of rectangles is moved by one pixel and is 2 lower in height, so a line of
    // the first colour remains at the left, top and bottom.
    g.setColor(0xA48266);
    g.fillRect(x + 16, y + 23, w - 30, 64);
    g.fillRect(x + 16, y + 101, w - 32, 14);
    draw(g, set, 13, x + w / 2, y + 94, anchorCentre);
    draw(g, set, 14, x + 23, y + 130, anchorCentre);
    draw(g, set, 16, x + 7, y + 93);
    g.drawRegion(piece(set, 16), 0, 0, 6, 46, mirrored, x + w - 13, y + 93, 0);
    // This place and the next are counted from the left side and do not move with `w`.
    draw(g, set, 15, x + 102, y + 145, anchorCentre);
    draw(g, set, 17, x + 48, y + 144, anchorCentre);
}
