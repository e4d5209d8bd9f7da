#pragma once
#include <string_view>

#include "platform/handles.h"

class mImage;
namespace engine {
class Font;
}

// A colour of four parts, each 0 to 1.
struct Color {
    float r = 0, g = 0, b = 0, a = 1;
    bool operator==(const Color&) const = default;
};

// The surface that the game draws on. Its functions take logical pixels, each as wide and high as `zoomLevel` device
// pixels. Colour, clip and translation stay until they are changed.
class mGraphics : public Object {
public:
    enum { HCENTER = 1, VCENTER = 2, LEFT = 4, RIGHT = 8, TOP = 16, BOTTOM = 32 };
    // A picture is first mirrored, then turned clockwise.
    enum {
        TRANS_NONE = 0,
        TRANS_MIRROR_ROT180 = 1,
        TRANS_MIRROR = 2,
        TRANS_ROT180 = 3,
        TRANS_MIRROR_ROT270 = 4,
        TRANS_ROT90 = 5,
        TRANS_ROT270 = 6,
        TRANS_MIRROR_ROT90 = 7
    };
    inline static ofProgram<int> zoomLevel = 1;
    // Always 0: an open on-screen keyboard does not shift the view.
    inline static ofRun<int> addYWhenOpenKeyBoard = 0;

    void setColor(int rgb);
    // Sets the clip, outside which nothing is drawn. (x, y) is shifted by the current translation.
    void setClip(int x, int y, int w, int h);
    // Reduces the clip to the part that also lies in this rectangle.
    void clipRect(int x, int y, int w, int h);
    void translate(int tx, int ty);
    int getTranslateX() const;
    int getTranslateY() const;
    void reset();  // removes clip and translation, at the end of each repaint

    void fillRect(int x, int y, int w, int h);
    void fillRect(int x, int y, int w, int h, bool isA) { fillRect(x, y, w, h); }
    // Sets the colour, also for later calls, and fills a rectangle.
    void fill(int color, int x, int y, int w, int h) {
        setColor(color);
        fillRect(x, y, w, h);
    }
    void fillRoundRect(int x, int y, int w, int h, int arcW, int arcH) { fillRect(x, y, w, h); }  // not rounded
    // Draws the outline of a rectangle. It covers w + 1 by h + 1 pixels.
    void drawRect(int x, int y, int w, int h);
    void drawLine(int x1, int y1, int x2, int y2);
    // Fills a rectangle, half transparent. Later calls keep this colour.
    void drawRecAlpa(int x, int y, int w, int h, int color);
    // Does the same with the whole map except this rectangle.
    void fillRecAlpla(int x, int y, int w, int h, int color);

    void drawImage(const Ref<mImage>& img, int x, int y, int anchor);
    void drawRegion(const Ref<mImage>& img, int x0, int y0, int w, int h, int transform, float x, float y, int anchor);
    // Draws a region scaled, then mirrored, then turned clockwise about its middle. `anchor` is anchorCentre,
    // anchorTopRight, anchorFoot or anchorBottomRight; any other number means the top left corner.
    void drawRegionRot(const Ref<mImage>& img, int x0, int y0, int w, int h, float x, float y, bool flipX,
                       float rotateDeg, int anchor, float scaleW, float scaleH);
    // Draws a text in mFont::sans_7_white, 8 pixels above `y`. `anchor` is mFont::LEFT, RIGHT or CENTER.
    void drawString(std::string_view s, int x, int y, int anchor);
    // Draws a text for mFont. `align` says what lies at `x`. 0: the text's left end, 1: its right end, 2: its middle.
    void drawString(engine::Font& font, std::string_view s, int x, int y, int align, const Color& color);

    static int getIntByColor(const Color& c);  // returns 0xRRGGBB

    // Some handsets need these functions for drawing. Here they do nothing.
    void saveCanvas() {}
    void ClipRec(int x, int y, int w, int h) {}
    void resetTransAndroid(mGraphics& g) {}
    void restoreCanvas() {}
    void CreateLineMaterial() {}

    // The current colour. `r`, `g` and `b` are bytes divided by 256. `a` is the opacity: 1 or more means opaque.
    float r = 0, g = 0, b = 0, a = 255;
    // These are all in device pixels.
    int clipX = 0, clipY = 0, clipW = 0, clipH = 0;  // the clip
    int clipTX = 0, clipTY = 0;                      // the translation when setClip() was called; 0 after clipRect()
    int translateX = 0, translateY = 0;              // the current translation
    bool isClip = false;
    bool isTranslate = true;
    // Set by tests. Called when a region that is to be drawn reaches beyond its picture.
    void (*onCutOutside)(const Ref<mImage>& img, int x0, int y0, int w, int h) = nullptr;

private:
    struct Clip;
    int deviceX(int x) const { return zoomLevel * x + (isTranslate ? translateX : 0); }
    int deviceY(int y) const { return zoomLevel * y + (isTranslate ? translateY : 0); }
    uint32_t argb() const;
    void setHalfTransparentColor(int color);
};

// Anchors say which point of a picture lies at (x, y). Texts are aligned by mFont's LEFT, RIGHT and CENTER instead.
constexpr int anchorCentre = mGraphics::HCENTER | mGraphics::VCENTER;
constexpr int anchorFoot = mGraphics::HCENTER | mGraphics::BOTTOM;
constexpr int anchorTop = mGraphics::HCENTER | mGraphics::TOP;
constexpr int anchorLeft = mGraphics::LEFT | mGraphics::VCENTER;
constexpr int anchorRight = mGraphics::RIGHT | mGraphics::VCENTER;
constexpr int anchorTopLeft = mGraphics::TOP | mGraphics::LEFT;
constexpr int anchorTopRight = mGraphics::TOP | mGraphics::RIGHT;
constexpr int anchorBottomLeft = mGraphics::BOTTOM | mGraphics::LEFT;
constexpr int anchorBottomRight = mGraphics::BOTTOM | mGraphics::RIGHT;
