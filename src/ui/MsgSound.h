#pragma once
#include "ui/MsgSettings.h"

// Switches music and sounds on and off.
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

    // As it was when the dialog opened.
    bool isMusicCur = false;
};
