#pragma once
#include "map/MapBackGround.h"

class BackGroundPainter;

// What a background is made of, and how it is drawn and moves. The table has one row for each kind.
struct BackGroundKind {
    // `height` above the layer below it, a tile's width, how many times slower than the camera it scrolls.
    struct Layer {
        int height, width, slower;
    };
    // Water over the lowest tiles of the map, seen when the camera is at most `near` from the lower edge: `depth` at
    // ebb, two rows of waves from `begin`, `apart` from each other.
    struct Shore {
        int near, depth, begin, apart;
        int picture;
    };
    enum Fill { AboveLayers, UnderSky, OverSky };
    static constexpr int NO_GROUND = -1000;

    struct More {
        const MapBackGround::Table* scenery = nullptr;
        // Whatever depends on the map.
        void (MapBackGround::*prepare)() = nullptr;
        void (MapBackGround::*step)() = nullptr;
        const Shore* shore = nullptr;
        // Where the sky's colour is laid, and how far below the top of layer 0 the ground begins.
        Fill fill = AboveLayers;
        int ground = NO_GROUND;
        // Layer 0 stands lower.
        int down = 0;
        const char* clouds = "/bg/cloud";
        bool isCloudless = false;
        // How many times slower than the camera all of it moves up and down; 0: it stays.
        int slowerUp = 6;
        // In low graphics it stays; with backgrounds off it rests altogether.
        bool isStillWhenLow = false, isStillWhenOff = false;
        // Storms leave its sky as it is.
        bool isStormProof = false;
        // It is never reduced to one strip.
        bool isWhole = false;
        // Over the tiles, in place of a shore.
        void (BackGroundPainter::*front)() const = nullptr;
    };

    int id;
    const char* sky;
    // How far the sky reaches above layer 0.
    int hSky;
    int color, colorMini;
    // Where the clouds are.
    int hLimit, yplusCloud;
    Layer layers[3];
    // Of the layers, then of the scenery.
    const char* pictures[10];
    void (BackGroundPainter::*paint)() const;
    More more;

    // A plain sky for numbers that have no background of their own.
    static const BackGroundKind& of(int id);
    bool isKnown() const { return id >= 0; }
};
