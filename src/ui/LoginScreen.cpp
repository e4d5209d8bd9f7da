#include "ui/LoginScreen.h"

void LoginScreen::create() { PENDING("LoginScreen.create"); }

void LoginScreen::Show() { PENDING("LoginScreen.Show"); }

void LoginScreen::setxyPlus12() { PENDING("LoginScreen.setxyPlus12"); }

void LoginScreen::paint(mGraphics& g) { PENDING("LoginScreen.paint"); }

void LoginScreen::update() { PENDING("LoginScreen.update"); }

void LoginScreen::commandPointer(int index, int subIndex) { PENDING("LoginScreen.commandPointer"); }

void LoginScreen::updatekey() { PENDING("LoginScreen.updatekey"); }

void LoginScreen::updatePointer() { PENDING("LoginScreen.updatePointer"); }

void LoginScreen::keyPress(int keyCode) { PENDING("LoginScreen.keyPress"); }

bool LoginScreen::keyBack() {
    PENDING("LoginScreen.keyBack");
    return {};
}

void LoginScreen::doLogin(bool isGetData, int8_t typeLogin, const std::string& user, const std::string& pass) {
    PENDING("LoginScreen.doLogin");
}

void LoginScreen::setData() { PENDING("LoginScreen.setData"); }

void LoginScreen::saveIP_New() { PENDING("LoginScreen.saveIP_New"); }

void LoginScreen::saveLvGraphicPC() { PENDING("LoginScreen.saveLvGraphicPC"); }

void LoginScreen::readSpeedUpRMS() { PENDING("LoginScreen.readSpeedUpRMS"); }

void LoginScreen::setIndexServer(int index) { PENDING("LoginScreen.setIndexServer"); }

void LoginScreen::setCmd() { PENDING("LoginScreen.setCmd"); }

void LoginScreen::setCmdClear() { PENDING("LoginScreen.setCmdClear"); }

void LoginScreen::paintLogo(mGraphics& g, int x) { PENDING("LoginScreen.paintLogo"); }

void LoginScreen::updateYPaintLogo(int y) { PENDING("LoginScreen.updateYPaintLogo"); }

void LoginScreen::updateBanhLai() { PENDING("LoginScreen.updateBanhLai"); }

void LoginScreen::addEffectEnd(int16_t type, int subtype, int x, int y, int8_t dir, const Ref<MainObject>& objEff) {
    PENDING("LoginScreen.addEffectEnd");
}

void LoginScreen::beginShowChar() { PENDING("LoginScreen.beginShowChar"); }

void LoginScreen::updateCharShow() { PENDING("LoginScreen.updateCharShow"); }

void LoginScreen::paintShowchar(mGraphics& g) { PENDING("LoginScreen.paintShowchar"); }

void LoginScreen::addObjShow(bool isNew) { PENDING("LoginScreen.addObjShow"); }
