#pragma once
#include "platform/handles.h"
#include "platform/myReader.h"

class DataSkillEff;
class mImage;

// The data and the picture of an effect, shared by all that play it. Empty until both have come.
class EffectData : public Object {
public:
    // If the picture is refused, the effect is not seen, but still lasts its time.
    void setData(const Bytes& data, const Bytes& dataImg);
    // Returns about how much memory the package takes, in bytes.
    size_t weight() const;

    Bytes data;
    // When the effect was last played, in seconds; -1 for never.
    int64_t count = -1;
    Ref<mImage> img;
    // The effect as read from `data`, for all who play it.
    Ref<DataSkillEff> model;
    int64_t timeAsked = 0;
};
