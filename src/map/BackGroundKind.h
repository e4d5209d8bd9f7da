#pragma once
#include "map/MapBackGround.h"

class BackGroundPainter;

// What a background is made of, and how it is drawn and moves. The table has one row for each kind.
struct BackGroundKind {
    // `height` is how far the layer reaches above the one below it; `width` is that of its picture, which repeats. The
    // layer scrolls `slower` times slower than the camera.
    struct Layer {
        int height, width, slower;
    };
    // Water over the lowest tiles of the map, seen when the camera is at most `near` pixels from the lower edge. The
    // water is `depth` pixels high at ebb. Its two rows of waves begin `begin` pixels above the edge, with `apart`
    // pixels between them.
    struct Shore {
        int near, depth, begin, apart;
        int picture;
    };
    enum Fill { AboveLayers, UnderSky, OverSky };
    static constexpr int NO_GROUND = -1000;

    // What only some backgrounds have.
    struct More {
        const MapBackGround::Table* scenery = nullptr;
        // `prepare` sets up whatever depends on the map when it gets this background; `step` is called in each tick.
        void (MapBackGround::*prepare)() = nullptr;
        void (MapBackGround::*step)() = nullptr;
        const Shore* shore = nullptr;
        // What the colour of the sky covers: the view above the foot of the layers, the whole view under the picture of
        // the sky, or the whole view and that picture. And how far below the top of layer 0 the ground begins.
        Fill fill = AboveLayers;
        int ground = NO_GROUND;
        // How many pixels lower the layers are painted.
        int down = 0;
        const char* clouds = "/bg/cloud";
        bool isCloudless = false;
        // How many times slower than the camera the background moves up and down; 0 when it does not.
        int slowerUp = 6;
        // Whether the background no longer moves up and down in low graphics, and whether it does not move at all when
        // backgrounds are reduced.
        bool isStillWhenLow = false, isStillWhenOff = false;
        // Whether storms leave the sky as it is.
        bool isStormProof = false;
        // Whether the background is never reduced to one strip.
        bool isWhole = false;
        // Paints something over the tiles. The shore is painted after that.
        void (BackGroundPainter::*front)() const = nullptr;
    };

    int id;
    const char* sky;
    // How far the sky reaches above layer 0.
    int hSky;
    int color, colorMini;  // of the sky and of the ground
    // The clouds are hLimit - yplusCloud pixels above the foot of the background.
    int hLimit, yplusCloud;
    Layer layers[3];
    // Pictures of the layers, then of the scenery.
    const char* pictures[10];
    void (BackGroundPainter::*paint)() const;
    More more;

    // Returns the background with this number, or a plain sky when there is none.
    static const BackGroundKind& of(int id);
    bool isKnown() const { return id >= 0; }
};
