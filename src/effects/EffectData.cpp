#include "effects/EffectData.h"

#include "platform/mImage.h"

void EffectData::setData(const Bytes& data, const Bytes& dataImg) {
    this->data = data;
    img = mImage::createImage(dataImg, 0, int(dataImg.size()));
}
