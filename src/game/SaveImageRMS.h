#pragma once
#include <string>

#include "platform/handles.h"
#include "platform/myReader.h"

// A picture that waits to be stored, by number or by name.
struct idSaveImage : Object {
    void create(int number, Bytes data) {
        id = int16_t(number);
        mbytImage = std::move(data);
    }
    void create(std::string n, Bytes data) {
        name = std::move(n);
        mbytImage = std::move(data);
    }

    int16_t id = 0;
    Bytes mbytImage;
    std::string name;
};

// Stores received pictures when there is time: while a map loads, or when the start-up pack is complete.
struct SaveImageRMS {
    inline static Ref<mVector<idSaveImage>> vecSaveImage;
    inline static Ref<mVector<idSaveImage>> vecSaveImageAndroid;

    // Stores everything that waits. False when a picture of the start-up pack could not be stored: then the pack is not
    // complete and must be asked for again.
    static bool start();
};
