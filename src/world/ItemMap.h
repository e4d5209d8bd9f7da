#pragma once
#include "world/MainItemMap.h"

class MainImage;

// A tree, house, lamp or gate where the map has placed it.
class ItemMap : public MainItemMap {
public:
    static constexpr int8_t LIGHT_0 = 0, LIGHT_1 = 1;

    void create(int16_t IDItem, int16_t IDImage, int dx, int dy, const Cells& Block, int8_t layer);
    void paint(mGraphics& g) override;
    void paintFrist(mGraphics& g);
    void paintLast(mGraphics& g) {}
    void setInfoItem(int x, int y);
    // Returns the picture's entry in the cache. The entry's `img` is empty while the picture is being loaded.
    Ref<MainImage> getImage();
    static void loadgate();

    inline static ofRun<Ref<mImage>> imgGate;
    Ref<FrameImage> imgEff;
    // The light of a lamp. -1: none, 0: steady, 1: blinking.
    int8_t typeEff = -1;
    int8_t stepEff = 0;
};
