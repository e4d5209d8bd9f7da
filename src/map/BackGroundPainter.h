#pragma once
#include "map/MapBackGround.h"
#include "platform/mGraphics.h"

struct BackGroundKind;

// Paints the background of a map: the sky, layers of pictures (layer 0 is the nearest), clouds and scenery. A painter
// is made for each repaint. All places are pixels of the map.
class BackGroundPainter {
public:
    BackGroundPainter(MapBackGround& back, const BackGroundKind& kind, mGraphics& g);

    void paint() const;
    // Paints what lies over the tiles, such as a shore.
    void paintFront() const;

    // -- What lies in front of the sky. BackGroundKind.cpp names one of these for each background ----------------
    void nothing() const {}
    void onlyClouds() const { paintClouds(); }
    void layersOnly() const { paintLayers(); }
    void layersAndClouds() const;
    void cloudsAndLayers() const;
    void cloudsAndLayersAtNight() const;
    void layersAndCloudsAtNight() const;
    void tidalSea() const;
    void flickeringSea() const;
    void bay() const;
    void peaks() const;
    void walls() const;
    void windmills() const;
    void islands() const;
    void boats() const;
    void arena() const;
    void whaleBay() const;
    void desertNight() const;
    void snowyIsland() const;
    void twoSeas() const;
    void nearPalace() const;
    void farPalace() const;
    void cloudIslands() const;
    void nearClouds() const;
    void beanstalk() const;
    void farBeanstalk() const;
    void crowdAtSea() const;
    void crowdInFront() const;
    void jungle() const;
    void movingJungle() const;

private:
    void fillView(int color) const { g.fill(color, X, Y, W, H); }
    void paintReduced() const;  // paints a plain sky and at most one layer
    const Ref<mImage>& picture(int i) const;
    // A layer is one picture, repeated side by side. Calls draw(x) for each copy that is needed to fill the view,
    // from right to left. `shift` moves all copies to the right.
    template <class F>
    void forEachCopy(int layer, F&& draw, int shift = 0) const;
    // Paints a layer with the picture `number`, `down` pixels lower than usual.
    void paintLayer(int layer, int number, int down = 0) const;
    void paintLayer(int layer) const { paintLayer(layer, layer); }
    void paintLayers() const;
    void paintClouds() const { back.paintCloud(g); }
    // Paints the picture `number`. Without an `anchor`, (x, y) is its upper left corner.
    void put(int number, int x, int y, int anchor = 0) const;
    // Paints a turned picture with its middle at (x, y).
    void putTurned(int number, int transform, int x, int y) const;
    // Paints several turned pictures. Each row of `things` is a picture, its transform, and how far right of x and
    // below y its middle is.
    void putTurned(const MapBackGround::Table& things, int x, int y) const;
    void paintPalace(int x, int y) const;
    // Paints a beanstalk. `foot`, `piece` and `leaves` are the numbers of the pictures for its parts.
    void paintStalk(int x, int foot, int piece, int leaves) const;
    void paintLeaves(int x, int sheet, int pass) const;  // those behind the stalk (pass 0) or in front of it (1)
    void paintCrowd(int dx, int down) const;
    void paintGrove(const MapBackGround::Table& things, int layer) const;
    void paintMovingGrove(const MapBackGround::Table& things, int layer, int x) const;
    // Returns what must be added to a thing's x to let the thing scroll `timesSlower` times slower than the map.
    int xSlowedBy(int timesSlower) const { return X - X / timesSlower; }

    MapBackGround& back;
    const BackGroundKind& kind;
    mGraphics& g;
    const int X, Y, W, H;  // the view: the part of the map that is on the screen
    const int yShift;      // how many pixels the background has moved down with the camera
};
