#pragma once
#include "map/MapBackGround.h"

class BackGroundPainter;

// What a background is made of, and how it is drawn and moves. BackGroundKind.cpp has the table of all backgrounds.
struct BackGroundKind {
    // `height`: how far the layer's top lies above that of the layer before it. The first layer is measured from the
    // foot of the background. `width`: the width of its picture, which repeats. `timesSlower`: how many times slower
    // than the camera it scrolls.
    struct Layer {
        int height, width, timesSlower;
    };
    // Water over the lowest tiles of the map, with two rows of waves. It is painted when the view ends less than `near`
    // pixels above the map's lower edge. At ebb the water is `depth` pixels high, and the top of the first row of waves
    // lies `begin` pixels above the map's lower edge. The second row lies `apart` pixels lower.
    struct Shore {
        int near, depth, begin, apart;
        int picture;  // the waves' index in `pictures`
    };
    // Where the colour of the sky is painted.
    enum Fill {
        DownToFoot,  // behind the picture of the sky, from the top of the view to the foot of the background
        UnderSky,    // behind the picture of the sky, over the whole view
        OverSky      // over the whole view, where it hides the picture of the sky
    };
    static constexpr int NO_GROUND = -1000;

    // What only some backgrounds have.
    struct Extras {
        const MapBackGround::Table* scenery = nullptr;
        // `prepare` is called when the background is loaded, and `step` in each tick.
        void (MapBackGround::*prepare)() = nullptr;
        void (MapBackGround::*step)() = nullptr;
        const Shore* shore = nullptr;
        Fill fill = DownToFoot;
        // How many pixels below the top of layer 0 the colour of the ground begins; NO_GROUND when none is painted.
        int ground = NO_GROUND;
        // The functions cloudsAndLayers and cloudsAndLayersAtNight paint the layers this many pixels lower.
        int down = 0;
        const char* clouds = "/bg/cloud";
        bool isCloudless = false;
        // When the camera moves down the map by this many pixels, the background moves down the map by one pixel.
        // 0: the background does not move down.
        int yCamDivisor = 6;
        // With low graphics, yCamDivisor counts as 0.
        bool ignoresYCamWithLowGraphics = false;
        // When the background is reduced to one layer, it does not move down, and `step` isn't called.
        bool isFrozenWhenReduced = false;
        bool keepsSkyInStorms = false;
        // Most backgrounds are reduced to one layer while MapBackGround::isReduced() is true. If this field is set,
        // `paint` paints the background even then.
        bool hasOwnLookWhenReduced = false;
        // Paints something over the tiles. The shore is painted after that.
        void (BackGroundPainter::*front)() const = nullptr;
    };

    int id;
    const char* sky;
    // How far the sky reaches above layer 0.
    int hSky;
    int color, colorMini;  // of the sky and of the ground
    // How high the clouds fly, in pixels. A larger hLimit moves them up, a larger yplusCloud moves them down.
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
