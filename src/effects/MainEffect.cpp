#include "effects/MainEffect.h"

void MainEffect::update() {
    f++;
    x += vx;
    y += vy;
}

void MainEffect::setPosition(int x, int y, int xto, int yto) {
    this->x = x;
    this->y = y;
    toX = xto;
    toY = yto;
}

Ref<Point_Focus> MainEffect::create_Speed(int xdich, int ydich, const Ref<Point_Focus>& p) {
    PENDING("a straight flight");
    return {};
}

Ref<Point_Focus> MainEffect::create_Speed(int xdich, int ydich, const Ref<Point_Focus>& p, int x, int y, int toX,
                                          int toY) {
    PENDING("a straight flight between two places");
    return {};
}

void MainEffect::setInfoNormal(const Ref<MainObject>& objset) { PENDING("a flight that follows its target begins"); }

void MainEffect::setInfoNormalPhaoHoa(const Ref<MainObject>& objset) { PENDING("a rocket rises"); }

bool MainEffect::updateAngleNormal(const Ref<MainObject>& objset, int hPlus) {
    PENDING("a flight that follows its target");
    return {};
}

void MainEffect::setAva(int level, const Ref<MainObject>& obj) { PENDING("somebody is hit"); }

void MainEffect::setDy(int value, const Ref<MainObject>& obj) { PENDING("somebody is lifted"); }

int MainEffect::setFrameAngle(int goc) {
    PENDING("the direction of a bullet");
    return {};
}

void MainEffect::paint_Bullet(mGraphics& g, const Ref<FrameImage>& frm, int index, int x, int y, bool isMore,
                              int fbegin) {
    PENDING("a bullet");
}

bool MainEffect::isInScreen(int x, int y, int w, int h) {
    PENDING("whether the camera sees an effect");
    return {};
}
