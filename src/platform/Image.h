#pragma once
#include <memory>
#include <string>

#include "platform/handles.h"
#include "platform/myReader.h"

namespace engine {
class Texture;
}

// A picture in device pixels. The main thread makes all pictures. Another thread that calls createImage must wait for
// it, and gets an empty handle if that takes too long or another such thread is already waiting.
class Image : public Object {
public:
    void create();
    void create(int w, int h);
    void create(std::shared_ptr<engine::Texture> made);

    // Loads a picture that comes with the game, such as "/x2/interface/btlogin.png". Returns an empty handle if there
    // is none.
    static Ref<Image> createImage(const std::string& path);
    // Makes a picture from the PNG file in `data`, which begins at `offset` and has `length` bytes. Returns an empty
    // handle if that is no picture.
    static Ref<Image> createImage(const Bytes& data, int offset, int length);

    std::shared_ptr<engine::Texture> texture;
    int w = 0, h = 0;  // the size in device pixels
};
