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

// The one drawing surface. Callers speak in logical pixels; `zoomLevel` device pixels make one of them.
// Clip, translation and colour stay until they are set anew or the repaint ends.
class mGraphics : public Object {
public:
    enum { HCENTER = 1, VCENTER = 2, LEFT = 4, RIGHT = 8, TOP = 16, BOTTOM = 32 };
    // A mirror comes before the turn; turns are clockwise.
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
    // Logical pixels that the view is shifted by while the on-screen keyboard is open.
    inline static ofRun<int> addYWhenOpenKeyBoard = 0;

    void setColor(int rgb);
    // Replaces the clip of before. The translation of this moment moves it, later ones don't.
    void setClip(int x, int y, int w, int h);
    // Leaves of the clip only what lies in the rectangle as well.
    void clipRect(int x, int y, int w, int h);
    void translate(int tx, int ty);
    int getTranslateX() const;
    int getTranslateY() const;
    void reset();

    void fillRect(int x, int y, int w, int h);
    void fillRect(int x, int y, int w, int h, bool isA) { fillRect(x, y, w, h); }
    // The colour stays set.
    void fill(int color, int x, int y, int w, int h) {
        setColor(color);
        fillRect(x, y, w, h);
    }
    void fillRoundRect(int x, int y, int w, int h, int arcW, int arcH) { fillRect(x, y, w, h); }
    // Covers w + 1 by h + 1 pixels.
    void drawRect(int x, int y, int w, int h);
    void drawLine(int x1, int y1, int x2, int y2);
    // Half-transparent.
    void drawRecAlpa(int x, int y, int w, int h, int color);
    // Dims the map around a rectangle.
    void fillRecAlpla(int x, int y, int w, int h, int color);

    void drawImage(const Ref<mImage>& img, int x, int y, int anchor);
    void drawRegion(const Ref<mImage>& img, int x0, int y0, int w, int h, int transform, float x, float y, int anchor);
    // Scaled, then mirrored, then turned clockwise about its middle. Knows only the anchors 3, 24, 33 and 40, and
    // pays no heed to the clip.
    void drawRegionRot(const Ref<mImage>& img, int x0, int y0, int w, int h, float x, float y, bool flipX,
                       float rotateDeg, int anchor, float scaleW, float scaleH);
    // In mFont::sans_7_white; `anchor` is that font's alignment.
    void drawString(std::string_view s, int x, int y, int anchor);
    // What mFont draws with. The line's left end, right end or middle (align 0, 1, 2) stands at x.
    void drawString(engine::Font& font, std::string_view s, int x, int y, int align, const Color& color);

    static int getIntByColor(const Color& c);

    // The handsets' canvas calls. Painters make them; clips and translations need no help here.
    void saveCanvas() {}
    void ClipRec(int x, int y, int w, int h) {}
    void resetTransAndroid(mGraphics& g) {}
    void restoreCanvas() {}
    void CreateLineMaterial() {}

    // The colour as set: each part in 256ths, so that white is 0.99609375. An `a` of 1 or more is opaque.
    float r = 0, g = 0, b = 0, a = 255;
    // Device pixels.
    int clipX = 0, clipY = 0, clipW = 0, clipH = 0;
    int clipTX = 0, clipTY = 0;
    int translateX = 0, translateY = 0;
    bool isClip = false;
    bool isTranslate = true;
    // Is told of each cut that reaches beyond its picture. In the game such a frame is just not seen.
    void (*onCutOutside)(const Ref<mImage>& img, int x0, int y0, int w, int h) = nullptr;

private:
    struct Clip;
    int deviceX(int x) const { return zoomLevel * x + (isTranslate ? translateX : 0); }
    int deviceY(int y) const { return zoomLevel * y + (isTranslate ? translateY : 0); }
    uint32_t argb() const;
    void setHalfColor(int color);
};

// Which point of a picture comes to lie at (x, y). Not for texts: they are aligned by mFont's LEFT, RIGHT and CENTER.
constexpr int anchorCentre = mGraphics::HCENTER | mGraphics::VCENTER;
constexpr int anchorFoot = mGraphics::HCENTER | mGraphics::BOTTOM;
constexpr int anchorTop = mGraphics::HCENTER | mGraphics::TOP;
constexpr int anchorLeft = mGraphics::LEFT | mGraphics::VCENTER;
constexpr int anchorRight = mGraphics::RIGHT | mGraphics::VCENTER;
constexpr int anchorTopLeft = mGraphics::TOP | mGraphics::LEFT;
constexpr int anchorTopRight = mGraphics::TOP | mGraphics::RIGHT;
constexpr int anchorBottomLeft = mGraphics::BOTTOM | mGraphics::LEFT;
constexpr int anchorBottomRight = mGraphics::BOTTOM | mGraphics::RIGHT;
