#pragma once
#include "platform/handles.h"
#include "platform/myReader.h"

class mImage;

// The data and the picture of an effect, shared by all that play it. Empty until both have come.
class EffectData : public Object {
public:
    void setData(const Bytes& data, const Bytes& dataImg);

    Bytes data;
    // Last use in seconds; -1 for never.
    int64_t count = -1;
    Ref<mImage> img;
};
