#include "platform/mImage.h"

#include <algorithm>

#include "engine/Video.h"
#include "game/GameMidlet.h"
#include "platform/mGraphics.h"
#include "platform/Rms.h"

namespace {

Ref<mImage> toImage(const Ref<Image>& picture) { return picture ? make<mImage>(picture) : nullptr; }

}  // namespace

void mImage::create(const Ref<Image>& picture) {
    image = picture;
    setWH();
}

Ref<mImage> mImage::createImage(const std::string& url) {
    if (GameMidlet::DEVICE != GameMidlet::JAVA) {
        const auto record = "Main_Image" + getUrlImage(url);
        if (const auto stored = Rms::loadRMS(record)) {
            const auto picture = createImage(*stored, 0, 0);
            // Layouts divide by these sides, so neither may be 0.
            if (picture && picture->w > 0 && picture->h > 0) return picture;
            // The stored picture is damaged or too small, so the built-in one is used. If it is damaged, the version
            // record is deleted, too: without that record the game downloads all pictures again at its next start.
            Rms::deleteRecord(record);
            if (!picture) Rms::deleteRecord("Main_Load_Image_Android_OK");
        }
    }
    return toImage(Image::createImage("/x" + std::to_string(mGraphics::zoomLevel) + url));
}

Ref<mImage> mImage::createImageAll(const std::string& url) { return toImage(Image::createImage(url)); }

Ref<mImage> mImage::createImage(const Bytes& data, int w, int h) {
    return toImage(Image::createImage(data, 0, int(data.size())));
}

int mImage::getImageWidth(const Ref<Image>& img) { return img->w / mGraphics::zoomLevel; }
int mImage::getImageHeight(const Ref<Image>& img) { return img->h / mGraphics::zoomLevel; }

std::string mImage::getUrlImage(std::string url) {
    std::replace(url.begin(), url.end(), '/', '_');
    return url;
}

size_t mImage::fileSize() const { return image ? image->texture->fileSize() : 0; }

void mImage::setWH() {
    if (!image) return;
    w = getImageWidth(image);
    h = getImageHeight(image);
}
