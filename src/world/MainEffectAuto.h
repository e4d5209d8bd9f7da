#pragma once
#include "platform/MyHashTable.h"
#include "platform/Part.h"

class mImage;

// A rectangle of an animation's picture.
class MainPartImage : public Object {
public:
    int8_t ID = 0;
    int8_t x = 0, y = 0, w = 0, h = 0;
};

class MainFrameEff : public Object {
public:
    Array<Ref<Part>> mpart;
};

// An animation of the scenery, shared by all that play it. It is empty until its data has come.
class MainEffectAuto : public Object {
public:
    void create() { hashImage = make<MyHashTable<MainPartImage>>(); }

    inline static ofRun<Made<MyHashTable<MainEffectAuto>>> hashTemEffAuto;

    Ref<MyHashTable<MainPartImage>> hashImage;
    Array<Ref<MainFrameEff>> mFrame;
    // For each tick, the index of the frame that shows.
    Array<int16_t> mRunFrame;
    Ref<mImage> img;
    int64_t timeAsked = 0;
};
