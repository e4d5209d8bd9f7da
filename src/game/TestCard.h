#pragma once
#include "ui/GameCanvas.h"

// Stands in for the canvas until there is one: texts, turned pictures, and where keys and pointer go.
class TestCard : public GameCanvas {
public:
    void create();
    void paint(mGraphics& g) override;
    void update() override {}
    void keyPressed(int keyCode) override { key = keyCode; }
    void keyReleased(int keyCode) override {}
    void onPointerPressed(int x, int y) override { onPointerDragged(x, y); }
    void onPointerDragged(int x, int y) override;
    void onPointerReleased(int x, int y) override { isPointerDown = false; }

private:
    Ref<mImage> picture;
    int key = 0;
};
