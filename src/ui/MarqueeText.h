#pragma once
#include <string>

#include "platform/handles.h"

class mFont;
class mGraphics;

// One line that runs sideways when it is wider than its box. The owner sets the clip.
class MarqueeText : public Object {
public:
    void create(int maxW) { this->maxW = maxW; }
    void setdata(const std::string& str, const Ref<mFont>& font);
    // Moves the text on until its end has been seen, then starts again from the beginning.
    void update();
    // Moves the text back and forth.
    void update2();
    void paint(mGraphics& g, int x, int y, int align);
    int getxPlus() const { return xplus; }

    // In pixels: how far the text can move, the width of its box, its step per tick, and how far it has moved.
    int limit = 0;
    int maxW = 0;
    int speed = 2;
    int xplus = 0;
    // How many ticks a text that is too wide has been shown. The count begins anew when the text does.
    int time = 0;
    std::string text;
    Ref<mFont> fontPaint;
    bool isRun = false;
    bool isLeftRight = false;  // update2 is moving the text back
};
