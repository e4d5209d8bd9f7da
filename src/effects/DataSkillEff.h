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
    // Values of typeupdate: what ends the effect.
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
    // Stores a package that the server has sent. Returns an empty handle if it is damaged, or if nobody has asked for
    // it.
    static Ref<EffectData> readData(const Bytes& dataeff, bool isSave);
    void loadData(const Bytes& data);  // reads the frames from a package's data
    void update();
    // Paint the parts behind the figure (Bottom) or those in front of it (Top). (x, y) are the feet of a figure that is
    // `hOne` pixels high. Without them, the effect is painted at its own place on the map.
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
    // An effect that plays for ever begins a new round every waitLoop seconds, or without a pause if this is 0.
    int8_t waitLoop = 0;
    bool isLoadData = false;
    int16_t idEff = 0;
    int8_t typeupdate = NORMAL;
    int x = 0, y = 0;
    int8_t typeMove = 0;
    // How many pixels lie between the effect's y and the part nearest to it. If they are 50 or more, the effect hovers
    // over the figure's head.
    int min = 0;
    bool wantDestroy = false;  // the effect is over
    // When the present round began, if there is a waitLoop. 0 in the first round, so that the second follows at once.
    int64_t lasttime = 0;
    // When the effect ends. An effect that plays once needs this only if its frames never come.
    int64_t timelive = 0;

    inline static ofRun<Made<MyHashTable<EffectData>>> ALL_EFF_DATA;
};
