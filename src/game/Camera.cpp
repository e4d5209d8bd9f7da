#include "game/Camera.h"

void Camera::setAll(int xLimit, int yLimit, int xCam, int yCam) { PENDING("the camera looks at a new map"); }

void Camera::setAllTo(int xLimit, int yLimit, int xCam, int yCam) { PENDING("the camera gets new limits"); }

void Camera::setCameraWithLim(int xCam, int yCam, bool isRoom) { PENDING("the camera is dragged"); }

void Camera::UpdateCamera() { PENDING("the camera follows"); }

void Camera::UpdateCameraGameScreen() { PENDING("the camera follows over a map"); }
