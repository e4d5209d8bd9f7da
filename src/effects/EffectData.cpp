#include "effects/EffectData.h"

#include "platform/mImage.h"

void EffectData::setData(const Bytes& data, const Bytes& dataImg) {
    this->data = data;
    img = mImage::createImage(dataImg, 0, int(dataImg.size()));
    model = nullptr;
}

size_t EffectData::bytesInMemory() const {
    // The objects that are made from `data` take about this many times as much memory as `data`.
    constexpr size_t unfolded = 32;
    return data.size() * unfolded + (img ? img->fileSize() : 0);
}
