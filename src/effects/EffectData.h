#pragma once
#include "platform/handles.h"
#include "platform/myReader.h"

class DataSkillEff;
class mImage;

// A package: the data and the picture of an effect, shared by all that play the effect. It is empty until the server
// has sent both, and again after other packages have needed its memory.
class EffectData : public Object {
public:
    // If the picture is damaged, the effect can't be seen, but still lasts its time.
    void setData(const Bytes& data, const Bytes& dataImg);
    // Returns about how much memory the package takes, in bytes.
    size_t bytesInMemory() const;

    Bytes data;
    // When the effect was last played, in seconds; -1 for never.
    int64_t count = -1;
    Ref<mImage> img;
    // The effect as read from `data`, for all who play it.
    Ref<DataSkillEff> model;
    // When the server was last asked for the package, in milliseconds.
    int64_t timeAsked = 0;
};
