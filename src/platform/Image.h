#pragma once
#include <memory>
#include <string>

#include "platform/handles.h"
#include "platform/myReader.h"

namespace engine {
class Texture;
}

// One texture. Any thread may ask for one: the main thread makes it.
class Image : public Object {
public:
    void create();
    void create(int w, int h);
    void create(std::shared_ptr<engine::Texture> made);

    // A picture of the resource store, "/x2/interface/btlogin.png"; empty when it is missing.
    static Ref<Image> createImage(const std::string& path);
    // PNG bytes. Empty when there are fewer than offset + length of them, or when they are no picture.
    static Ref<Image> createImage(const Bytes& data, int offset, int length);

    std::shared_ptr<engine::Texture> texture;
    // Device pixels.
    int w = 0, h = 0;
};
