#pragma once
#include "platform/DataInputStream.h"
#include "platform/mPart.h"
#include "platform/MyHashTable.h"

// The heroes' body parts, by number. A missing part is requested from the server, and drawn once it has come.
struct CharPartInfo {
    inline static ofRun<Made<MyHashTable<mPart>>> hashMyPart;
    inline static ofRun<Array<Ref<mPart>>> parts;

    // Never returns an empty handle, but the part has no slots until the server has sent them.
    static Ref<mPart> getPart(int index);
    // Reads a part as the server sends it: number, type, slots. Fills the object that painters may already hold.
    static void readPart(myReader& in);
    // Reads a whole table of `sizePart` bytes into `parts`, up to the first part of an unknown type.
    static void loadPart(myReader& dis, int sizePart);
    // Whether the part has come. Does not request it.
    static bool isKnown(int index);
    // Reads the table of body-part pictures, or requests it when there is no stream. isSave is 1 for a table from the
    // server, whose version is stored, 0 for the device's copy, and below 0 for a table without a version before it.
    static void LoadDataCharPart(const Ref<DataInputStream>& dis, int isSave);
    // Removes the parts that nobody has looked up for more than `time` seconds.
    static void checkDelHashCharPart(const Ref<MyHashTable<mPart>>& hash, int time);
};
