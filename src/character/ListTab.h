#pragma once
#include "ui/MainTab.h"

class ListNew;
class Scroll;

// A page that shows its rows in a dark box and can scroll them.
class ListTab : public MainTab {
public:
    void create(const std::string& name, int8_t icon);

    // Clips to the box and moves the origin to the top left corner of the first row.
    void setClip(mGraphics& g, const ListNew& rows) const;

protected:
    // Gives the focus back to the column of page icons when the key for left or right is pressed.
    static void leavePageOnLeftOrRight();

    // Makes the scrolling list for rows of `hRows` pixels in all, and places the scroll bar beside it.
    Ref<ListNew> makeListWithBar(int hRows, Scroll& bar) const;
    // Moves the rows one step towards the place to which they are being scrolled, and the scroll bar with them.
    static void scrollRows(ListNew& rows, Scroll& bar);
    // Returns whether the box has been tapped, and takes that tap away from other receivers.
    bool takeTap() const;

    void paintBoxAndClip(mGraphics& g, const ListNew& rows) const;
    void paintRowFrame(mGraphics& g, int x, int y, int h) const;
    // Paints the soft keys and the scroll bar while the page has the focus.
    void paintBarAndSoftKeys(mGraphics& g, const ListNew& rows, Scroll& bar);
};
