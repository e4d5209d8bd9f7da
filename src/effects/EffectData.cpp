#include "effects/EffectData.h"

#include "platform/mImage.h"

void EffectData::setData(const Bytes& data, const Bytes& dataImg) {
    this->data = data;
    img = mImage::createImage(dataImg, 0, int(dataImg.size()));
    model = nullptr;
}

size_t EffectData::bytesInMemory() const {
    // The few bytes of a part become an object, which takes about this many times as much.
    constexpr size_t unfolded = 32;
    return data.size() * unfolded + (img ? img->fileSize() : 0);
}
