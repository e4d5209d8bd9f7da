#include "ui/MainScreen.h"

void MainScreen::paint(mGraphics& g) { PENDING("MainScreen.paint"); }

void MainScreen::Show() { PENDING("MainScreen.Show"); }

void MainScreen::Show(const Ref<MainScreen>& last) { PENDING("MainScreen.Show"); }

void MainScreen::setxyPlus12() { PENDING("MainScreen.setxyPlus12"); }

bool MainScreen::keyBack() {
    PENDING("MainScreen.keyBack");
    return {};
}

void MainScreen::CheckClickCmd() { PENDING("MainScreen.CheckClickCmd"); }

void MainScreen::setTypeTab(int8_t type) { PENDING("MainScreen.setTypeTab"); }

bool MainScreen::setCurTypetab(int8_t type) {
    PENDING("MainScreen.setCurTypetab");
    return {};
}
