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

// One frame: the parts that are drawn in front of the figure that carries the effect, and those behind it.
class FrameEff : public Object {
public:
    void create(const Ref<mVector<PartFrame>>& listtop, const Ref<mVector<PartFrame>>& listbottom) {
        listPartTop = listtop;
        listPartBottom = listbottom;
    }

    Ref<mVector<PartFrame>> listPartTop, listPartBottom;
};

// An effect whose frames the server has sent as a package of data. It is played on somebody, or at a place of the map.
class DataSkillEff : public Object {
public:
    static constexpr int8_t NORMAL = 0, REMOVE_BY_FRAME = 1, REMOVE_BY_TIME = 2, NO_REMOVE = 3;
    static constexpr int8_t CHOANG = 1, BIENHINH = 2;

    // `time` is in milliseconds; 0 plays the effect once, -1 for ever.
    void create(int16_t idEff, int time);
    void create(int16_t idEff, int time, int8_t typemove, int8_t loop);
    void create(int16_t ideff, int x, int y);

    // Takes over the frames from the package, and asks the server for a package that has not come.
    void load();
    // Stores a package that the server has sent. Returns an empty handle if the package is damaged or was not asked
    // for.
    static Ref<EffectData> readData(const Bytes& dataeff, bool isSave);
    // Reads the frames from a package's data.
    void loadData(const Bytes& data);
    void update();
    void paintBottomEff(mGraphics& g, int x, int y, int hOne);
    void paintTopEff(mGraphics& g, int x, int y, int hOne);
    void paintBottomEff(mGraphics& g);
    void paintTopEff(mGraphics& g);
    // Returns an empty handle while the picture is being loaded.
    Ref<mImage> getImage();

    // Frame is the number of the frame that shows, or -1 for none. f is its place in `sequence`.
    int8_t Frame = 0;
    int f = 0;
    Ref<mVector<FrameEff>> listFrame;
    Array<Ref<SmallImage>> smallImage;
    Array<int8_t> sequence;
    // For an effect that plays for ever: at least how many seconds lie between the beginnings of two rounds.
    int8_t waitLoop = 0;
    bool isLoadData = false;
    int16_t idEff = 0;
    int8_t typeupdate = NORMAL;
    int x = 0, y = 0;
    // CHOANG holds the figure in place, BIENHINH is drawn instead of the figure.
    int8_t typeMove = 0;
    // How far from the effect's y the nearest part begins, in pixels. From 50 on, the effect hovers over the head.
    int min = 0;
    bool wantDestroy = false;
    // When the present round began, if waitLoop is set; and when the effect ends. One that plays once ends with its
    // last frame instead, unless it has no frames yet.
    int64_t lasttime = 0, timelive = 0;

    inline static ofRun<Made<MyHashTable<EffectData>>> ALL_EFF_DATA;
};
