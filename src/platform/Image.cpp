#include "platform/Image.h"

#include "engine/Files.h"
#include "engine/MainThread.h"
#include "engine/Video.h"
#include "platform/mSystem.h"

namespace {

// Other threads can ask the main thread for one picture at a time. While a request is going on, it holds this slot.
engine::ServiceSlot& slot() {
    static ofProgram<engine::ServiceSlot> one;
    return one;
}

// Lets the main thread call `make`, which makes a picture. `nameInLog` and `request` only name that picture.
template <class F>
Ref<Image> onMainThread(const std::string& nameInLog, const std::string& request, F make) {
    auto reservation = slot().reserve(request);
    if (!reservation) {
        mSystem::outz("CANNOT CREATE IMAGE" + nameInLog + " WHEN CREATING OTHER IMAGE");
        return {};
    }
    // The slot stays taken as long as the lambda holds `reservation`.
    const auto made =
        engine::MainThread::run([make = std::move(make), reservation = std::move(reservation)] { return make(); });
    if (!made) mSystem::outz("TOO LONG FOR CREATE IMAGE" + nameInLog);
    return made.value_or(nullptr);
}

}  // namespace

void Image::create() { create(1, 1); }

void Image::create(int w, int h) { create(std::make_shared<engine::Texture>(w, h)); }

void Image::create(std::shared_ptr<engine::Texture> made) {
    texture = std::move(made);
    w = texture->width();
    h = texture->height();
}

Ref<Image> Image::createImage(const std::string& path) {
    if (!engine::MainThread::isCurrent()) return onMainThread(" " + path, path, [path] { return createImage(path); });
    // The game's files are found without ".png".
    std::string name = "res" + path;
    for (size_t at = name.find(".png"); at != std::string::npos; at = name.find(".png")) name.erase(at, 4);
    const auto bytes = engine::Resources::read(name);
    auto texture = bytes ? engine::Texture::decode(bytes->data(), bytes->size(), engine::Texture::BUILT_IN) : nullptr;
    return texture ? make<Image>(std::move(texture)) : nullptr;
}

Ref<Image> Image::createImage(const Bytes& data, int offset, int length) {
    if (offset < 0 || length < 0 || data.size() < size_t(offset) + size_t(length)) return {};
    if (!engine::MainThread::isCurrent())
        return onMainThread("(FromArray)", "(FromArray)",
                            [data, offset, length] { return createImage(data, offset, length); });
    if (length == 0) {
        mSystem::outz("Create Image from byte array fail");
        return {};
    }
    auto texture = engine::Texture::decode(data.data() + offset, size_t(length));
    return texture ? make<Image>(std::move(texture)) : nullptr;
}
