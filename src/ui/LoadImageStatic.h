#pragma once
#include <string>

#include "platform/handles.h"

class FrameImage;
class mImage;

// Loads the pictures that the whole interface shares into the statics of the classes that draw them.
struct LoadImageStatic {
    static void LoadAllImage();
    // Loads further pictures, unless the game runs with low graphics.
    static void LoadLowGraphic();
    // Loads the pictures of the ships' wakes, for the sea or for the sky.
    static void loadImageEffBoat();
    static void loadImageLanguage();
    static void LoadWantedPaperSrcImg();
    static void loadImageBgB();
    static void loadImageBgC();
    static void LoadImgMatch();
    static void LoadImgPvP();

    static Ref<mImage> LoadNewInterface(const std::string& str);
    static Ref<FrameImage> loadFraImage(const std::string& link, int w, int h);
    static Ref<mImage> LoadImageNew(const std::string& str);
};
