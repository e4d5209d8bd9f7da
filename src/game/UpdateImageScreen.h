#pragma once
#include <cstdint>
#include <string>

#include "ui/MainScreen.h"

// Downloads the pack of start-up pictures group by group, stores it, and then starts the game. The game opens this
// screen at its start when the device has no complete pack for the game's version.
class UpdateImageScreen : public MainScreen {
public:
    void create();
    void beginLoadImage();  // asks the server for the pack
    void loadImage();       // loads what this screen itself shows
    void saveVer();         // notes that the pack is complete
    void paint(mGraphics& g) override;
    void update() override;
    void updatekey() override;
    void updatePointer() override;

    static bool isShown();
    // Sets curNum, and also maxNum unless `max` is negative.
    static void setValueUpdate(int cur, int max);
    static void setmNamePaint(const std::string& str) { strPaint = str; }
    static void countPicture();  // one more picture has come
    // Begins to store the pictures, when the server has sent them all.
    static void setComplete();

    static constexpr int8_t CONNECT = 0,  // no picture has come yet
        FAIL = 1,                         // the download has failed, and the player may try again
        LOADING = 2,                      // pictures are coming
        LOADING_OK = 3;                   // all have come and are being stored
    inline static ofRun<int8_t> statusUpdate = CONNECT;
    inline static ofRun<std::string> strPaint;  // the line above the progress bar
    inline static ofRun<int> curNum = 0;        // how many pictures of a group have come; later, how many are stored
    inline static ofRun<int> maxNum = 0;        // how many pictures the group has; later, how many are to be stored

    int wpaint = -1;  // the width of the bar's filled part
    int maxwPaint = 122;
    int x = 0;
    int y = 0;
    int hpaint = 14;
    // When the server last sent something; before that, when the pack was requested. In milliseconds.
    inline static ofRun<int64_t> timeBegin = 0;
    Ref<mImage> imglogo, imgsky, imgsea, imgloading1, imgloading2, imgloading3;
    int wSky = 1, wSea = 1, hSky = 1, hSea = 1;

private:
    void tryAgain();
    void store();
    void paintProgress(mGraphics& g);
};
