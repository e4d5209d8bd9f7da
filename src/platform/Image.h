#pragma once
#include <memory>
#include <string>

#include "platform/handles.h"
#include "platform/myReader.h"

namespace engine {
class Texture;
}

// A picture in device pixels. Any thread may create one; the main thread does the work.
class Image : public Object {
public:
    void create();
    void create(int w, int h);
    void create(std::shared_ptr<engine::Texture> made);

    // Loads a picture that comes with the game, such as "/x2/interface/btlogin.png". Returns an empty handle if there
    // is none.
    static Ref<Image> createImage(const std::string& path);
    // Makes a picture from the `length` PNG bytes that begin at `offset`. Returns an empty handle when `data` has fewer
    // bytes or they are no picture.
    static Ref<Image> createImage(const Bytes& data, int offset, int length);

    std::shared_ptr<engine::Texture> texture;
    // The size in device pixels.
    int w = 0, h = 0;
};
