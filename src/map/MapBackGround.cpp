#include "map/MapBackGround.h"

void MapBackGround::create() { PENDING("MapBackGround.create"); }

void MapBackGround::setBackGround(int8_t type, int16_t h) { PENDING("MapBackGround.setBackGround"); }

bool MapBackGround::checkDonotLow() const {
    PENDING("MapBackGround.checkDonotLow");
    return {};
}

void MapBackGround::update() { PENDING("MapBackGround.update"); }

void MapBackGround::updateCloud() { PENDING("MapBackGround.updateCloud"); }

void MapBackGround::loadImgCloud(bool islogin) { PENDING("MapBackGround.loadImgCloud"); }

void MapBackGround::loadImageCloudNight() { PENDING("MapBackGround.loadImageCloudNight"); }

void MapBackGround::setSkySnow() { PENDING("MapBackGround.setSkySnow"); }

void MapBackGround::setSkyDragon() { PENDING("MapBackGround.setSkyDragon"); }

void MapBackGround::setDark() { PENDING("MapBackGround.setDark"); }

void MapBackGround::paint(mGraphics& g) { PENDING("MapBackGround.paint"); }

void MapBackGround::paintSky(mGraphics& g) { PENDING("MapBackGround.paintSky"); }

void MapBackGround::paintCloud(mGraphics& g) { PENDING("MapBackGround.paintCloud"); }

void MapBackGround::paintCloudNight(mGraphics& g) { PENDING("MapBackGround.paintCloudNight"); }

void MapBackGround::paintLast(mGraphics& g) { PENDING("MapBackGround.paintLast"); }

void MapBackGround::paintSeaLast(mGraphics& g, const Ref<mImage>& img, int w, int h, int hbegin) {
    PENDING("MapBackGround.paintSeaLast");
}

void MapBackGround::setBGLogin() { PENDING("MapBackGround.setBGLogin"); }

void MapBackGround::addObj() { PENDING("MapBackGround.addObj"); }

void MapBackGround::loadBGLogin() { PENDING("MapBackGround.loadBGLogin"); }

void MapBackGround::loadImgStar() { PENDING("MapBackGround.loadImgStar"); }

void MapBackGround::updateCloudLogin() { PENDING("MapBackGround.updateCloudLogin"); }

void MapBackGround::updateBoat() { PENDING("MapBackGround.updateBoat"); }

void MapBackGround::paintBgLogin(mGraphics& g) { PENDING("MapBackGround.paintBgLogin"); }

void MapBackGround::paintCloudLogin(mGraphics& g) { PENDING("MapBackGround.paintCloudLogin"); }

void MapBackGround::paintStarLogin(mGraphics& g) { PENDING("MapBackGround.paintStarLogin"); }

void MapBackGround::paintObjFristLogin(mGraphics& g) { PENDING("MapBackGround.paintObjFristLogin"); }

void MapBackGround::paintObjLastLogin(mGraphics& g) { PENDING("MapBackGround.paintObjLastLogin"); }

void MapBackGround::setBGLoading() { PENDING("MapBackGround.setBGLoading"); }

void MapBackGround::paintBgLoading(mGraphics& g) { PENDING("MapBackGround.paintBgLoading"); }

void MapBackGround::paintObjLoading(mGraphics& g) { PENDING("MapBackGround.paintObjLoading"); }
