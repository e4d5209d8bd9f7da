#include "game/Camera.h"

#include <algorithm>

namespace {

// Moves `at` an eighth of the way to `to`. The rest of a pixel is kept in `carry`, in sixteenths.
void moveTowards(int& at, int to, int& speed, int& carry) {
    if (at == to) return;
    speed = 2 * (to - at);
    const int a = carry + speed;
    at += a >> 4;
    carry = a & 15;
}

}  // namespace

void Camera::setAll(int xLimit, int yLimit, int xCam, int yCam) {
    setAllTo(xLimit, yLimit, 0, 0);
    setCamera(std::clamp(xCam, 0, this->xLimit), std::clamp(yCam, 0, this->yLimit));
}

void Camera::setAllTo(int xLimit, int yLimit, int xCam, int yCam) {
    this->xLimit = std::max(xLimit, 0);
    this->yLimit = std::max(yLimit, 0);
    moveCamera(xCam, yCam);
}

void Camera::setCameraWithLim(int xCam, int yCam, bool isRoom) {
    setCamera(std::clamp(xCam, 0, xLimit), std::clamp(yCam, isRoom ? 0 : -50, yLimit));
}

void Camera::UpdateCamera() {
    UpdateCameraGameScreen();
    yCam = std::max(yCam, 0);
}

void Camera::UpdateCameraGameScreen() {
    moveTowards(xCam, xTo, cmvx, cmdx);
    moveTowards(yCam, yTo, cmvy, cmdy);
    xCam = std::clamp(xCam, 0, xLimit);
    yCam = std::min(yCam, yLimit);
}
