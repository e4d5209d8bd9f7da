#pragma once
#include "ui/MsgDialog.h"

// The base of the small dialogs with settings in rows and "Done" below them.
class MsgSettings : public MsgDialog {
public:
    void paint(mGraphics& g) override;
    void paintSelect(mGraphics& g, int x, int y, int w, int h) override;
    void update() override;
    void updatekey() override;
    // Changes the chosen row by a step to the left (-1) or right (1).
    virtual void setSelect(int delta) = 0;

    int hItem = 28;

protected:
    // Sets the dialog up in the middle of the screen, with its top `yAbove` pixels above the centre. `done` is the
    // number of the command "Done".
    void beginSheet(const std::string& title, int8_t done, int rows, int w, int h, int yAbove);
    virtual void paintRows(mGraphics& g) = 0;
    // Handles the key that confirms (GameCanvas::NEW_CENTER).
    virtual void confirm();
    // These return the y of a row's text, and of the band that marks the row and takes its taps.
    int yRow(int row) const { return yDia + 15 + hItem * (row + 1); }
    int yBand(int row) const { return yRow(row) - hItem / 4; }
    // Returns true for a tap in this area, and uses it up.
    static bool takeTap(int x, int y, int w, int h);
    static void paintCheck(mGraphics& g, bool isOn, int x, int y);
    // Draws one of several choices, a frame of `fraAutoMpHp`. The chosen one lies in a ring.
    static void paintChoice(mGraphics& g, int frame, bool isChosen, int x, int y);

private:
    int rows = 0;
};
