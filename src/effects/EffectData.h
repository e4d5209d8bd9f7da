#pragma once
#include "platform/handles.h"
#include "platform/myReader.h"

class DataSkillEff;
class mImage;

// The data and the picture of an effect, shared by all that play it. Empty until both have come.
class EffectData : public Object {
public:
    // A picture that is refused is not shown; the effect takes its course all the same.
    void setData(const Bytes& data, const Bytes& dataImg);
    // About what it takes of the memory, in bytes.
    size_t weight() const;

    Bytes data;
    // Last use in seconds; -1 for never.
    int64_t count = -1;
    Ref<mImage> img;
    // What was read from `data`, once for all who play it.
    Ref<DataSkillEff> model;
    int64_t timeAsked = 0;
};
