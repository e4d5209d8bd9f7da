#pragma once
#include <cstdint>
#include <string>

#include "ui/MainScreen.h"

// Downloads the pictures that the game starts with, once for each version of the game, and again when one is damaged.
class UpdateImageScreen : public MainScreen {
public:
    void create();
    void beginLoadImage();
    void loadImage();
    void saveVer();
    void paint(mGraphics& g) override;
    void update() override;
    void updatekey() override;
    void updatePointer() override;

    static bool isShown();
    // Sets how many pictures have come, and of how many; a negative `max` leaves the latter as it was.
    static void setValueUpdate(int cur, int max);
    static void setmNamePaint(const std::string& str) { strPaint = str; }
    static void addOne();
    // Begins to store the pictures, when the server has sent them all.
    static void setComplete();

    static constexpr int8_t CONNECT = 0, FAIL = 1, LOADING = 2, LOADING_OK = 3;
    inline static ofRun<int8_t> statusUpdate = CONNECT;
    inline static ofRun<std::string> strPaint;
    inline static ofRun<int> curNum = 0;
    inline static ofRun<int> maxNum = 0;

    int wpaint = -1;
    int maxwPaint = 122;
    int x = 0;
    int y = 0;
    int hpaint = 14;
    // When the pack was requested, or the server last sent something, in milliseconds.
    inline static ofRun<int64_t> timeBegin = 0;
    Ref<mImage> imglogo, imgsky, imgsea, imgloading1, imgloading2, imgloading3;
    int wSky = 1, wSea = 1, hSky = 1, hSea = 1;

private:
    void tryAgain();
    void store();
    void paintProgress(mGraphics& g);
};
