#pragma once
#include "platform/handles.h"
#include "platform/myReader.h"

class EffectData;
class SmallImage;
class mGraphics;
class mImage;
struct PartFrame;
template <class V>
class MyHashTable;

// One frame of an effect.
class FrameEff : public Object {
public:
    void create(const Ref<mVector<PartFrame>>& listtop, const Ref<mVector<PartFrame>>& listbottom) {
        listPartTop = listtop;
        listPartBottom = listbottom;
    }

    Ref<mVector<PartFrame>> listPartTop, listPartBottom;  // the parts in front of the figure, and those behind it
};

// An effect whose frames come from the server, in a package. It is played on a figure, or at a place of the map.
class DataSkillEff : public Object {
public:
    // Values of typeupdate: not set yet, ends with the last frame, ends after a time, never ends.
    static constexpr int8_t NORMAL = 0, REMOVE_BY_FRAME = 1, REMOVE_BY_TIME = 2, NO_REMOVE = 3;
    // Values of typeMove. CHOANG keeps the player's hero from walking and attacking. BIENHINH is drawn instead of the
    // figure.
    static constexpr int8_t CHOANG = 1, BIENHINH = 2;

    // `time` is in milliseconds; 0 plays the effect once, -1 for ever.
    void create(int16_t idEff, int time);
    void create(int16_t idEff, int time, int8_t typemove, int8_t loop);
    void create(int16_t ideff, int x, int y);

    // Takes the frames from the package. If the package is missing, asks the server for it.
    void load();
    // Takes a package that the server has sent. Returns an empty handle if the package is damaged, or if the game has
    // not asked for it. `isSave` is not used.
    static Ref<EffectData> readData(const Bytes& dataeff, bool isSave);
    void loadData(const Bytes& data);  // reads the frames from a package's data
    void update();
    // Paint the parts behind the figure (Bottom) or those in front of it (Top). (x, y) are the feet of a figure that is
    // `hOne` pixels high. Without (x, y), the effect is painted at its own place on the map.
    void paintBottomEff(mGraphics& g, int x, int y, int hOne);
    void paintTopEff(mGraphics& g, int x, int y, int hOne);
    void paintBottomEff(mGraphics& g);
    void paintTopEff(mGraphics& g);
    // Returns an empty handle while the picture is being loaded.
    Ref<mImage> getImage();

    int8_t Frame = 0;  // the number of the frame that shows; -1 for none
    int f = 0;         // the place of that frame in `sequence`
    Ref<mVector<FrameEff>> listFrame;
    Array<Ref<SmallImage>> smallImage;
    Array<int8_t> sequence;
    // An effect that plays for ever begins each round at least waitLoop seconds after the last one began, but the
    // second round at once. With 0, it plays without a pause.
    int8_t waitLoop = 0;
    bool isLoadData = false;
    int16_t idEff = 0;
    int8_t typeupdate = NORMAL;
    int x = 0, y = 0;
    int8_t typeMove = 0;
    // The smallest |dy| of the effect's PartFrames. By it, lift() in DataSkillEff.cpp recognises effects over the head.
    int min = 0;
    bool wantDestroy = false;  // the effect is over
    int64_t lasttime = 0;      // when the present round began; 0 in the first round, and without a waitLoop
    int64_t timelive = 0;      // when the effect ends, unless its last frame ends it

    inline static ofRun<Made<MyHashTable<EffectData>>> ALL_EFF_DATA;
};
