#pragma once
#include "platform/handles.h"

class mGraphics;

// The thin bar beside a list. Its thumb is squashed while the list is pulled past an end.
class Scroll : public Object {
public:
    void setInfo(int x, int y, int h, int color);
    // Places the thumb for a list that is scrolled by `yS` of `yMax` pixels.
    void setYScrool(int yS, int yMax);
    void sethEff();
    void paint(mGraphics& g);

    int x = 0;
    int y = 0;
    int h = 0;
    int color = 0;
    int yScroll = 0;     // how many pixels the thumb is below the top of the bar
    int hScroll = 0;     // the greatest value of `yScroll`
    int hEffScroll = 0;  // by how many pixels the thumb is squashed; negative at the top of the bar
    inline static ofRun<int> hRectScroll = 24;    // the length of the thumb
    inline static ofRun<int> maxRectScroll = 24;  // setInfo sets hRectScroll to this
};
