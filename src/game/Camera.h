#pragma once
#include "platform/handles.h"

// The part of the map that the screen shows. Each tick it moves an eighth of the way to its target.
class Camera : public Object {
public:
    // Set how far the camera may go, and its place: setAll puts it there at once, setAllTo lets it move there.
    void setAll(int xLimit, int yLimit, int xCam, int yCam);
    void setAllTo(int xLimit, int yLimit, int xCam, int yCam);
    void setCamera(int xCam, int yCam) {
        this->xCam = xTo = xCam;
        this->yCam = yTo = yCam;
    }
    // Places the camera at once, inside the map. Without `isRoom` the camera may also be up to 50 pixels above the map.
    void setCameraWithLim(int xCam, int yCam, bool isRoom);
    void moveCamera(int xTo, int yTo) {
        this->xTo = xTo;
        this->yTo = yTo;
    }
    void UpdateCamera();            // moves on by one tick, but never above the map
    void UpdateCameraGameScreen();  // moves on by one tick, also above the map

    int xCam = 0, yCam = 0;
    int xTo = 0, yTo = 0;
    int xLimit = 0, yLimit = 0;
    // The speeds (cmv), and the fractions of a pixel that are carried over to the next tick (cmd), all in sixteenths of
    // a pixel.
    int cmvx = 0, cmvy = 0, cmdx = 0, cmdy = 0;
};
