#pragma once
#include "platform/DataInputStream.h"
#include "platform/mPart.h"
#include "platform/MyHashTable.h"

// The heroes' body parts, by number. A missing part is requested from the server, and drawn once it has come.
struct CharPartInfo {
    inline static ofRun<Made<MyHashTable<mPart>>> hashMyPart;
    inline static ofRun<Array<Ref<mPart>>> parts;  // stays empty: the game does not call loadPart

    // Never returns an empty handle. But until the server has sent the part, it has no pictures: its `pi` is empty.
    static Ref<mPart> getPart(int index);
    // Reads a part that the server has sent. From then on getPart returns it with its pictures.
    static void readPart(myReader& in);
    // Reads a whole table of `sizePart` bytes into `parts`, up to the first part of an unknown type.
    static void loadPart(myReader& dis, int sizePart);
    // Whether the part has come. Does not request it.
    static bool isAvailable(int index);
    // Reads the table SmallImage::smallImg, which nothing uses. Requests it when `dis` is empty. `isSave`: 1 for a
    // table that the server has sent (stores its version), 0 for the device's copy, -1 for a table without a version.
    static void LoadDataCharPart(const Ref<DataInputStream>& dis, int isSave);
    // Removes the parts that were last looked up more than `time` seconds ago.
    static void checkDelHashCharPart(const Ref<MyHashTable<mPart>>& hash, int time);
};
