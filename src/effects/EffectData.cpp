#include "effects/EffectData.h"

void EffectData::setData(const Bytes& data, const Bytes& dataImg) { PENDING("an effect from data has come"); }
