#include "platform/mImage.h"

#include <algorithm>

#include "game/GameMidlet.h"
#include "platform/mGraphics.h"
#include "platform/Rms.h"

namespace {

Ref<mImage> holding(const Ref<Image>& picture) { return picture ? make<mImage>(picture) : nullptr; }

}  // namespace

void mImage::create(const Ref<Image>& picture) {
    image = picture;
    setWH();
}

Ref<mImage> mImage::createImage(const std::string& url) {
    if (GameMidlet::DEVICE != GameMidlet::JAVA) {
        const auto stored = Rms::loadRMS("Main_Image" + getUrlImage(url));
        // A copy that is no picture any more gives way to the built-in one.
        if (stored)
            if (auto picture = createImage(*stored, 0, 0)) return picture;
    }
    return holding(Image::createImage("/x" + std::to_string(mGraphics::zoomLevel) + url));
}

Ref<mImage> mImage::createImageAll(const std::string& url) { return holding(Image::createImage(url)); }

Ref<mImage> mImage::createImage(const Bytes& data, int w, int h) {
    return holding(Image::createImage(data, 0, int(data.size())));
}

int mImage::getImageWidth(const Ref<Image>& img) { return img->w / mGraphics::zoomLevel; }
int mImage::getImageHeight(const Ref<Image>& img) { return img->h / mGraphics::zoomLevel; }

std::string mImage::getUrlImage(std::string url) {
    std::replace(url.begin(), url.end(), '/', '_');
    return url;
}

void mImage::setWH() {
    if (!image) return;
    w = getImageWidth(image);
    h = getImageHeight(image);
}
