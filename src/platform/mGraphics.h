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
// pixels. Clip, translation and colour stay until they are set anew; the end of a repaint also removes clip and
// translation.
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
    // By how many logical pixels the view is shifted while the on-screen keyboard is open.
    inline static ofRun<int> addYWhenOpenKeyBoard = 0;

    void setColor(int rgb);
    // Sets the clip, outside which nothing is drawn. Later translations don't move it, unless they undo the whole
    // translation: then the clip counts from the screen's corner.
    void setClip(int x, int y, int w, int h);
    // Reduces the clip to the part that also lies in this rectangle.
    void clipRect(int x, int y, int w, int h);
    void translate(int tx, int ty);
    int getTranslateX() const;
    int getTranslateY() const;
    void reset();

    void fillRect(int x, int y, int w, int h);
    void fillRect(int x, int y, int w, int h, bool isA) { fillRect(x, y, w, h); }
    // Sets the colour, also for later calls, and fills a rectangle.
    void fill(int color, int x, int y, int w, int h) {
        setColor(color);
        fillRect(x, y, w, h);
    }
    void fillRoundRect(int x, int y, int w, int h, int arcW, int arcH) { fillRect(x, y, w, h); }
    // Draws the outline of a rectangle, which covers w + 1 by h + 1 pixels.
    void drawRect(int x, int y, int w, int h);
    void drawLine(int x1, int y1, int x2, int y2);
    // Fills a rectangle with a half-transparent colour, which also stays for later calls.
    void drawRecAlpa(int x, int y, int w, int h, int color);
    // Covers the whole map around a rectangle with a half-transparent colour.
    void fillRecAlpla(int x, int y, int w, int h, int color);

    void drawImage(const Ref<mImage>& img, int x, int y, int anchor);
    void drawRegion(const Ref<mImage>& img, int x0, int y0, int w, int h, int transform, float x, float y, int anchor);
    // Draws a region scaled, then mirrored, then turned clockwise about its middle. `anchor` is anchorCentre,
    // anchorTopRight, anchorFoot or anchorBottomRight; any other number means the top left corner.
    void drawRegionRot(const Ref<mImage>& img, int x0, int y0, int w, int h, float x, float y, bool flipX,
                       float rotateDeg, int anchor, float scaleW, float scaleH);
    // Draws a text in mFont::sans_7_white, 8 logical pixels higher than `y`; `anchor` is one of mFont's LEFT, RIGHT and
    // CENTER.
    void drawString(std::string_view s, int x, int y, int anchor);
    // Draws a text for mFont. With `align` 0, 1 or 2 the text's left end, right end or middle is at x.
    void drawString(engine::Font& font, std::string_view s, int x, int y, int align, const Color& color);

    static int getIntByColor(const Color& c);

    // Some handsets need these functions. Painters call them, but here they do nothing.
    void saveCanvas() {}
    void ClipRec(int x, int y, int w, int h) {}
    void resetTransAndroid(mGraphics& g) {}
    void restoreCanvas() {}
    void CreateLineMaterial() {}

    // The current colour. Red, green and blue are in 256ths, so white is 0.99609375. An `a` of 1 or more is opaque.
    float r = 0, g = 0, b = 0, a = 255;
    // The clip, the translation that moves it, and the current translation, all in device pixels.
    int clipX = 0, clipY = 0, clipW = 0, clipH = 0;
    int clipTX = 0, clipTY = 0;
    int translateX = 0, translateY = 0;
    bool isClip = false;
    bool isTranslate = true;
    // If set, is called when a region reaches beyond its picture. Tests look for such mistakes in this way.
    void (*onCutOutside)(const Ref<mImage>& img, int x0, int y0, int w, int h) = nullptr;

private:
    struct Clip;
    int deviceX(int x) const { return zoomLevel * x + (isTranslate ? translateX : 0); }
    int deviceY(int y) const { return zoomLevel * y + (isTranslate ? translateY : 0); }
    uint32_t argb() const;
    void setHalfColor(int color);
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
