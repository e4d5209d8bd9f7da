#pragma once
#include "platform/handles.h"
#include "platform/mGraphics.h"

class GameCanvas;

// The base of GameCanvas. It chooses the zoom level, and with it the size of the logical screen that everything is
// drawn in. It also notes which keys of a PC are held, each in a slot of GameCanvas::keyMyHold.
class MotherCanvas : public Object {
public:
    inline static ofProgram<Ref<MotherCanvas>> instance;
    inline static ofProgram<int> w = 0, h = 0;    // the size of the logical screen, in logical pixels
    inline static ofProgram<int> hw = 0, hh = 0;  // half of that size
    inline static ofProgram<int> w4 = 0, h4 = 0;  // a quarter of it

    virtual void paint(mGraphics& g);
    virtual void update();
    virtual void keyPressed(int keyCode);
    virtual void keyReleased(int keyCode);

    void checkZoomLevel();
    // Return the screen's size in device pixels.
    static int getWidth();
    static int getHeight();
    // Return the screen's size in logical pixels, plus the device pixels that the division leaves over.
    static int getWidthz() { return getWidth() / mGraphics::zoomLevel + getWidth() % mGraphics::zoomLevel; }
    static int getHeightz() { return getHeight() / mGraphics::zoomLevel + getHeight() % mGraphics::zoomLevel; }
    void setChildCanvas(const Ref<GameCanvas>& canvas);

    // Set and clear the slot of a PC's key. Return true when the key is to have no other effect.
    static bool keyPressPc(int keyCode);
    static bool keyReleasedPc(int keyCode);

private:
    Ref<GameCanvas> tCanvas;
};
