#pragma once
#include "ui/MsgDialog.h"

// A small sheet of settings in rows, with "Done" below them.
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
    // In the middle of the screen, `yAbove` over its centre.
    void beginSheet(const std::string& title, int8_t done, int rows, int w, int h, int yAbove);
    virtual void paintRows(mGraphics& g) = 0;
    // The fire key.
    virtual void confirm();
    // Of a row's text, and of the band that marks it and takes its taps.
    int yRow(int row) const { return yDia + 15 + hItem * (row + 1); }
    int yBand(int row) const { return yRow(row) - hItem / 4; }
    // A tap there is used up.
    static bool takeTap(int x, int y, int w, int h);
    static void paintCheck(mGraphics& g, bool isOn, int x, int y);
    // A frame of the choices' sheet; the chosen one lies in a ring.
    static void paintChoice(mGraphics& g, int frame, bool isChosen, int x, int y);

private:
    int rows = 0;
};
