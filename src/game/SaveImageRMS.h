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

// Stores received pictures when there is time: while a map loads, and when the start-up pack is complete.
struct SaveImageRMS {
    inline static ofRun<Made<mVector<idSaveImage>>> vecSaveImage;         // pictures with numbers
    inline static ofRun<Made<mVector<idSaveImage>>> vecSaveImageAndroid;  // those of the start-up pack, with names
    // How many pictures of the start-up pack could not be stored. It is set to 0 when the pack is requested; if it is
    // not 0 in the end, the pack is incomplete and must be requested again.
    inline static ofRun<int> failures = 0;

    // These put a picture in its list. When the list has grown too long, its first ones are stored at once.
    static void add(int number, const Bytes& data);
    static void add(const std::string& name, Bytes data);
    // Stores all pictures that wait.
    static void start();
    // Stores the first picture of each list. Screens that wait call this a few times in each tick.
    static void saveNext();
};
