#include "platform/MotherCanvas.h"

#include "game/GameMidlet.h"
#include "platform/ScaleGUI.h"
#include "ui/GameCanvas.h"

void MotherCanvas::paint(mGraphics& g) { tCanvas->paint(g); }
void MotherCanvas::update() { tCanvas->update(); }
void MotherCanvas::keyPressed(int keyCode) { tCanvas->keyPressed(keyCode); }
void MotherCanvas::keyReleased(int keyCode) { tCanvas->keyReleased(keyCode); }

void MotherCanvas::setChildCanvas(const Ref<GameCanvas>& canvas) { tCanvas = canvas; }

int MotherCanvas::getWidth() { return int(ScaleGUI::WIDTH); }
int MotherCanvas::getHeight() { return int(ScaleGUI::HEIGHT); }

void MotherCanvas::checkZoomLevel() {
    const int W = getWidth(), H = getHeight();
    int zoom = 1;
    if (GameMidlet::DEVICE == GameMidlet::JAVA)
        zoom = 1;
    else if ((W >= 1280 && H >= 960) || (W >= 960 && H >= 1280))
        zoom = 4;
    else if ((W >= 720 && H >= 960) || (W >= 960 && H >= 720))
        zoom = 3;
    else if ((W > 400 && H > 600) || (W > 600 && H > 400))
        zoom = 2;
    mGraphics::zoomLevel = zoom;
    w = (zoom + W - 1) / zoom;
    h = (zoom + H - 1) / zoom;
    hw = w / 2;
    hh = h / 2;
    w4 = w / 4;
    h4 = h / 4;
}

namespace {

// A key of a PC and its slot in GameCanvas::keyMyHold. If `consumed` is false, the canvas treats the key as one of a
// handset, too. The negative codes are those of MyKeyMap: -21 is F1, -22 is F2 and -27 is Escape.
struct PcKey {
    int code;
    int slot;
    bool consumed;
};
constexpr PcKey pcKeys[] = {
    {'g', 31, true},  {'1', 31, true},  {'w', 32, true},  {'h', 33, true}, {'2', 33, true}, {'a', 34, true},
    {'j', 35, true},  {'3', 35, true},  {'d', 36, true},  {'k', 37, true}, {'4', 37, true}, {'s', 38, true},
    {'5', 39, false}, {'l', 39, false}, {-21, 40, false}, {-22, 41, true}, {-27, 41, true}, {'m', 42, true},
    {'e', 43, true},  {'p', 43, true},  {'o', 44, true},  {'y', 45, true}, {'i', 46, true}, {'q', 47, true},
    {'c', 48, true},  {'x', 49, true},  {'b', 51, true},
};

bool setPcKey(int keyCode, bool down) {
    // On a handset the digits 2, 4, 6 and 8 walk, and the odd ones are the hot keys.
    if (GameMidlet::DEVICE == GameMidlet::JAVA && keyCode >= '0' && keyCode <= '9') return false;
    for (const auto& key : pcKeys) {
        if (key.code != keyCode) continue;
        GameCanvas::keyMyHold[key.slot] = down;
        GameCanvas::keyMyPressed[key.slot] = down;
        return key.consumed;
    }
    return false;
}

}  // namespace

bool MotherCanvas::keyPressPc(int keyCode) { return setPcKey(keyCode, true); }
bool MotherCanvas::keyReleasedPc(int keyCode) { return setPcKey(keyCode, false); }
