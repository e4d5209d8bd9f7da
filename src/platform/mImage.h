#pragma once
#include <string>

#include "platform/Image.h"

// A picture as the game holds it, with its size in logical pixels.
class mImage : public Object {
public:
    void create() {}
    void create(const Ref<Image>& picture);

    // "/interface/btlogin.png" for the current zoom level: the downloaded copy if there is one, else the built-in
    // picture. Empty when there is neither.
    static Ref<mImage> createImage(const std::string& url);
    // The same built-in picture for every zoom level.
    static Ref<mImage> createImageAll(const std::string& url);
    // PNG bytes; w and h are ignored, the picture knows its size.
    static Ref<mImage> createImage(const Bytes& data, int w, int h);

    static int getImageWidth(const Ref<Image>& img);
    static int getImageHeight(const Ref<Image>& img);
    // The url as part of a record's name.
    static std::string getUrlImage(std::string url);

    // What it takes of the memory while nobody draws it.
    size_t fileSize() const;
    void setWH();

    Ref<Image> image;
    int w = 0, h = 0;
};
