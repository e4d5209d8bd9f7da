#include "map/LoadMapScreen.h"

void LoadMapScreen::Show() { PENDING("LoadMapScreen.Show"); }

void LoadMapScreen::paint(mGraphics& g) { PENDING("LoadMapScreen.paint"); }

void LoadMapScreen::update() { PENDING("LoadMapScreen.update"); }

void LoadMapScreen::setxyPlus12() { PENDING("LoadMapScreen.setxyPlus12"); }

void LoadMapScreen::checkDelInstance() { PENDING("LoadMapScreen.checkDelInstance"); }

void LoadMapScreen::setMapSea() { PENDING("LoadMapScreen.setMapSea"); }

void LoadMapScreen::goToMapSea() { PENDING("LoadMapScreen.goToMapSea"); }

void LoadMapScreen::PlayMusicLang() { PENDING("LoadMapScreen.PlayMusicLang"); }

void LoadMapScreen::CheckHuongDanVaoLang() { PENDING("LoadMapScreen.CheckHuongDanVaoLang"); }

bool LoadMapScreen::checkMapDontshow() {
    PENDING("LoadMapScreen.checkMapDontshow");
    return {};
}

void LoadMapScreen::finish() { PENDING("LoadMapScreen.finish"); }

void LoadMapScreen::walkIn() { PENDING("LoadMapScreen.walkIn"); }
