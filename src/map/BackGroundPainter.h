#pragma once
#include "map/MapBackGround.h"
#include "platform/mGraphics.h"

struct BackGroundKind;

// Draws the background behind a map for one repaint, in world pixels. Layer 0 is the nearest and lowest.
class BackGroundPainter {
public:
    BackGroundPainter(MapBackGround& back, const BackGroundKind& kind, mGraphics& g);

    void paint() const;
    // Paints what lies over the tiles, such as a shore.
    void paintFront() const;

    // -- Painters that the table of backgrounds names ------------------------------------------------------------
    void nothing() const {}
    void onlyClouds() const { paintClouds(); }
    void layersOnly() const { paintLayers(); }
    void layersAndClouds() const;
    void cloudsAndLayers() const;
    void cloudsAndLitLayer() const;
    void litLayerAndClouds() const;
    void highSea() const;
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
    void crowdAhead() const;
    void jungle() const;
    void runningJungle() const;

private:
    void fillView(int color) const { g.fill(color, X, Y, W, H); }
    void paintReduced() const;
    const Ref<mImage>& picture(int i) const;
    // Calls draw(x) for each tile of a layer, from right to left. The tiles cover the view and `more` pixels to the
    // right of it.
    template <class F>
    void forEachTile(int layer, F&& draw, int more = 0) const;
    void paintLayer(int layer, int number, int down = 0) const;
    void paintLayer(int layer) const { paintLayer(layer, layer); }
    void paintLayers() const;
    void paintClouds() const { back.paintCloud(g); }
    // Paints picture `number` with its upper left corner at a point, unless an anchor says otherwise.
    void put(int number, int x, int y, int anchor = 0) const;
    void putTurned(int number, int transform, int x, int y) const;
    void putTurned(const MapBackGround::Table& things, int x, int y) const;
    void paintPair(int x, int y) const;
    void paintStalk(int x, int foot, int piece, int leaves) const;
    void paintLeaves(int x, int sheet, int pass) const;
    void paintCrowd(int dx, int down) const;
    void paintGrove(const MapBackGround::Table& things, int layer) const;
    void paintPassingGrove(const MapBackGround::Table& things, int layer, int x) const;
    // Returns the x of something that scrolls `slower` times slower than the map.
    int xFar(int slower) const { return X - X / slower; }

    MapBackGround& back;
    const BackGroundKind& kind;
    mGraphics& g;
    // The view, in world pixels.
    const int X, Y, W, H;
    // How far the background follows the camera up and down.
    const int ye;
};
