#pragma once
#include "ui/MsgDialog.h"

// Switches music and sounds on and off.
class MsgSound : public MsgDialog {
public:
    void setinfoSound();

    void paint(mGraphics& g) override;
    void update() override;
    void updatekey() override;
    void updatePointer() override;
    void commandPointer(int index, int subIndex) override;
    void paintSelect(mGraphics& g, int x, int y, int w, int h) override;

private:
    void setSelect(int row);
    void stopMusic();

    // As it was when the dialog opened.
    bool isMusicCur = false;
};
