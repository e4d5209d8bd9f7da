/*
 * Builds a three-coloured picture in memory, starts music and a sound, and then paints the picture
 * in eight variants below the canvas size. The last key and, while the pointer is down, a square
 * at its place show what input has arrived.
 */
#include "game/TestCard.h"

#include "engine/Video.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "platform/mSound.h"

void TestCard::create() {
    mFont::loadmFont();
    const int zoom = mGraphics::zoomLevel, w = 24 * zoom, h = 12 * zoom;
    // Red fills a triangle in one corner, at zoom 1 from 12 pixels in the top row to 1 in the
    // bottom row, so turned copies look different.
    std::vector<engine::Argb> pixels;
    for (int y = 0; y < h; y++)
        for (int x = 0; x < w; x++) pixels.push_back(x < h - y ? 0xFFD04030 : y < h / 2 ? 0xFFF0E0B0 : 0xFF306090);
    const auto image = make<Image>();
    image->texture = std::make_shared<engine::Texture>(w, h, pixels);
    image->w = w;
    image->h = h;
    picture = make<mImage>(image);
    mSound::init(7, 54);
    mSound::playMus(3, mSound::volumeMusic, true);
    mSound::playSound(0, mSound::volumeSound);
}

void TestCard::onPointerDragged(int x, int y) {
    isPointerDown = true;
    px = x;
    py = y;
}

void TestCard::paint(mGraphics& g) {
    g.setColor(0x20384F);
    g.fillRect(0, 0, w, h);
    mFont::sans_7b_white->drawString(g, "Skerrow: Biển động, gió mạnh, thuyền trưởng!", hw, 6, mFont::CENTER);
    mFont::sans_7_yellow->drawString(g, std::to_string(w) + " x " + std::to_string(h), hw, 20, mFont::CENTER);
    // i is also the place: 5 lands at w / 2 - 50 and 70.
    for (int i = 0; i < 8; i++)
        g.drawRegion(picture, 0, 0, 24, 12, i, float(w / 2 - 100 + i % 4 * 50), float(40 + i / 4 * 30), 0);
    mFont::sans_7_white->drawString(g, "key " + std::to_string(key), hw, h - 34, mFont::CENTER);
    if (!isPointerDown) return;
    g.setColor(0xFFD040);
    g.fillRect(px - 3, py - 3, 7, 7);
}
