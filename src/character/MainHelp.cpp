#include "character/MainHelp.h"

void MainHelp::create(int type, int typeSub) {
    AvMain::create();
    this->type = type;
    this->typeSub = typeSub;
    PENDING("a hint of the tutorial");
}

void MainHelp::createPoint(int x, int y, int ar) { PENDING("the hand of a hint"); }

void MainHelp::setHotKey() { PENDING("the hint about hot keys"); }

void MainHelp::setMove() { PENDING("the hint about walking"); }

void MainHelp::paint(mGraphics& g) { PENDING("a hint, drawn"); }

void MainHelp::update() { PENDING("a hint types its text"); }

void MainHelp::commandPointer(int index, int subIndex) { PENDING("the buttons of the welcome"); }

void MainHelp::updatekey() { PENDING("keys on a hint"); }

void MainHelp::updatePointer() { PENDING("touches on a hint"); }

void MainHelp::setActionHelp() { PENDING("a hint is answered"); }

bool MainHelp::checkIndexHelp(int typeCheck) {
    PENDING("whether a hint waits");
    return {};
}

void MainHelp::checkRemoveIndexHelp(int typeCheck) { PENDING("a hint is no longer needed"); }

void MainHelp::setNextHelp(bool isHanhTrang) { PENDING("the next hint"); }
