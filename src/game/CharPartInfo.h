#pragma once
#include "platform/DataInputStream.h"
#include "platform/mPart.h"
#include "platform/MyHashTable.h"

// The body parts by number. What is missing is asked for, and drawn when it has come.
struct CharPartInfo {
    inline static ofRun<Made<MyHashTable<mPart>>> hashMyPart;
    inline static ofRun<Array<Ref<mPart>>> parts;

    // Never empty, but its slots are until the server has sent them.
    static Ref<mPart> getPart(int index);
    // A part as the server sends it: number, type, slots. Fills the part that painters may already hold.
    static void readPart(myReader& in);
    // A whole table of so many bytes, into `parts`. A part of an unknown type ends it.
    static void loadPart(myReader& dis, int sizePart);
    // Has it come? Asks nobody.
    static bool isKnown(int index);
    // The table of body-part pictures: from the server (isSave 1) or from its record, both with a version before them,
    // or without one (isSave below 0). Without a stream it asks the server.
    static void LoadDataCharPart(const Ref<DataInputStream>& dis, int isSave);
    // Removes the parts that nobody has looked up for more than `time` seconds.
    static void checkDelHashCharPart(const Ref<MyHashTable<mPart>>& hash, int time);
};
