#pragma once
#include "ui/MsgDialog.h"

// The base of small dialogs that show a setting in each row, and the button "Done" below the rows.
class MsgSettings : public MsgDialog {
public:
    void paint(mGraphics& g) override;
    void paintSelect(mGraphics& g, int x, int y, int w, int h) override;  // draws the band that marks the chosen row
    void update() override;
    void updatekey() override;
    // Changes the setting in the chosen row. `delta` is -1 for the left arrow and 1 for the right one.
    virtual void setSelect(int delta) = 0;

    int hItem = 28;  // the height of a row

protected:
    // Sets the dialog up. Its top lies `yAbove` pixels above the middle of the screen. `done` is the number that
    // commandPointer() gets when the player presses "Done".
    void beginSettings(const std::string& title, int8_t done, int rows, int w, int h, int yAbove);
    virtual void paintRows(mGraphics& g) = 0;
    // Called when the player presses the key that confirms (GameCanvas::NEW_CENTER).
    virtual void confirm();
    int yContent(int row) const { return yDia + 15 + hItem * (row + 1); }  // where the row's text is drawn
    int yRowTop(int row) const { return yContent(row) - hItem / 4; }       // the top of the row, where its mark begins
    // Returns whether the player has tapped this area. If so, nothing else gets the tap.
    static bool takeTap(int x, int y, int w, int h);
    // Draws a box with its middle at (x, y). If `isOn` is true, it is checked.
    static void paintCheck(mGraphics& g, bool isOn, int x, int y);
    // Draws the picture of one of several choices: a frame of `fraAutoMpHp`. The chosen one has a ring around it.
    static void paintChoice(mGraphics& g, int frame, bool isChosen, int x, int y);

private:
    int rows = 0;
};
