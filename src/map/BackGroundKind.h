#pragma once
#include "map/MapBackGround.h"

class BackGroundPainter;

// What a background is made of, and how it is drawn and moves. BackGroundKind.cpp has the table of all backgrounds.
struct BackGroundKind {
    // `height`: how far its top lies above the top of the layer before it, or for the first layer, above the foot of
    // the background. `width`: the width of its picture, which repeats. `slower`: how many times slower than the camera
    // it scrolls.
    struct Layer {
        int height, width, slower;
    };
    // Water over the lowest tiles of the map, with two rows of waves. It is painted when the view ends less than `near`
    // pixels above the map's lower edge. `depth`: the height of the water at ebb. `begin`: how far above the map's
    // lower edge the first row of waves then begins. `apart`: how much lower the second row begins.
    struct Shore {
        int near, depth, begin, apart;
        int picture;  // the waves' index in `pictures`
    };
    // Where the colour of the sky is painted.
    enum Fill {
        AboveLayers,  // above the foot of the layers
        UnderSky,     // over the whole view, before the picture of the sky
        OverSky       // over the whole view, after the picture of the sky
    };
    static constexpr int NO_GROUND = -1000;

    // What only some backgrounds have.
    struct Extras {
        const MapBackGround::Table* scenery = nullptr;
        // `prepare` is called when the background is loaded, and `step` in each tick.
        void (MapBackGround::*prepare)() = nullptr;
        void (MapBackGround::*step)() = nullptr;
        const Shore* shore = nullptr;
        Fill fill = AboveLayers;
        // How many pixels below the top of layer 0 the colour of the ground begins; NO_GROUND when none is painted.
        int ground = NO_GROUND;
        // How many pixels lower cloudsAndLayers and cloudsAndLitLayer paint the layers. Other painters ignore this.
        int down = 0;
        const char* clouds = "/bg/cloud";
        bool isCloudless = false;
        // The background follows the camera up and down, but this many times slower. With 0 it keeps its place on the
        // map.
        int yCamDivisor = 6;
        // With low graphics, yCamDivisor counts as 0.
        bool standsStillWithLowGraphics = false;
        // When the background is reduced to one layer, yCamDivisor counts as 0, and `step` isn't called.
        bool standsStillWhenReduced = false;
        // Whether storms leave the sky as it is.
        bool isStormProof = false;
        // Whether the background is never reduced to one layer (MapBackGround::isReduced).
        bool staysWhole = false;
        // Paints something over the tiles. The shore is painted after that.
        void (BackGroundPainter::*front)() const = nullptr;
    };

    int id;
    const char* sky;
    // How far the sky reaches above layer 0.
    int hSky;
    int color, colorMini;  // of the sky and of the ground
    // The lowest row of clouds is about hLimit - yplusCloud pixels above the foot of the background.
    int hLimit, yplusCloud;
    Layer layers[3];
    // The pictures of the layers and the scenery. `paint` knows them by their index.
    const char* pictures[10];
    void (BackGroundPainter::*paint)() const;
    Extras extras;

    // Returns the background with this number, or a plain sky when there is none.
    static const BackGroundKind& of(int id);
    bool isKnown() const { return id >= 0; }
};
