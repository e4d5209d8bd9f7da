#pragma once
#include "ui/MsgSettings.h"

// The dialog that switches music and sounds on and off.
class MsgSound : public MsgSettings {
public:
    void setinfoSound();

    void updatePointer() override;
    void commandPointer(int index, int subIndex) override;

private:
    void setSelect(int delta) override;
    void paintRows(mGraphics& g) override;
    static void flip(int row);
    void stopMusic();

    // Whether the music was on when the dialog opened.
    bool isMusicCur = false;
};
