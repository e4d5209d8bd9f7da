#pragma once
#include <string>

#include "platform/Image.h"

// A picture as the game holds it, with its size in logical pixels.
class mImage : public Object {
public:
    void create() {}
    void create(const Ref<Image>& picture);

    // Loads a picture such as "/interface/btlogin.png" for the current zoom level: the downloaded one if there is one
    // (never on a keypad), else the built-in one. Returns an empty handle when there is neither.
    static Ref<mImage> createImage(const std::string& url);
    // Loads a built-in picture that is the same at every zoom level.
    static Ref<mImage> createImageAll(const std::string& url);
    // Makes a picture from PNG bytes. w and h are not used.
    static Ref<mImage> createImage(const Bytes& data, int w, int h);

    static int getImageWidth(const Ref<Image>& img);
    static int getImageHeight(const Ref<Image>& img);
    // Returns the url with '_' in place of each '/', for the name of a record.
    static std::string getUrlImage(std::string url);

    // Returns the size in bytes of the picture's PNG file, which stays in memory; 0 if it has none.
    size_t fileSize() const;
    void setWH();

    Ref<Image> image;
    int w = 0, h = 0;
};
