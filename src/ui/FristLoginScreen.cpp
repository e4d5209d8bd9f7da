#include "ui/FristLoginScreen.h"

void FristLoginScreen::create() { PENDING("FristLoginScreen.create"); }

void FristLoginScreen::Show() { PENDING("FristLoginScreen.Show"); }

void FristLoginScreen::setBeginGame() { PENDING("FristLoginScreen.setBeginGame"); }

void FristLoginScreen::setNewAcc(bool isCheckDataOK) { PENDING("FristLoginScreen.setNewAcc"); }

void FristLoginScreen::getVecBegin() { PENDING("FristLoginScreen.getVecBegin"); }

void FristLoginScreen::paint(mGraphics& g) { PENDING("FristLoginScreen.paint"); }

void FristLoginScreen::update() { PENDING("FristLoginScreen.update"); }

void FristLoginScreen::commandPointer(int index, int subIndex) { PENDING("FristLoginScreen.commandPointer"); }

void FristLoginScreen::updatekey() { PENDING("FristLoginScreen.updatekey"); }

void FristLoginScreen::updatePointer() { PENDING("FristLoginScreen.updatePointer"); }

void FristLoginScreen::setxyPlus12() { PENDING("FristLoginScreen.setxyPlus12"); }
