#pragma once
#include "ui/MainTab.h"

class ListNew;
class Scroll;

// A page that is a dark box with rows, which scroll.
class ListTab : public MainTab {
public:
    void create(const std::string& name, int8_t icon);

    // From here on (0, 0) is the corner of the first row.
    void setClip(mGraphics& g, const ListNew& rows) const;

protected:
    static bool hasFocus();
    // Gives the keys back to the column of icons when one of those for left and right is pressed.
    static void leaveSideways();

    // For rows that are so high together; the bar is put beside them.
    Ref<ListNew> listFor(int hRows, Scroll& bar) const;
    static void move(ListNew& rows, Scroll& bar);
    // Is there a tap in the box? It is used up.
    bool takeTap() const;

    void paintBox(mGraphics& g, const ListNew& rows) const;
    void paintFrameAround(mGraphics& g, int x, int y, int h) const;
    // The soft keys and the bar, while the page has the focus.
    void paintBar(mGraphics& g, const ListNew& rows, Scroll& bar);
};
