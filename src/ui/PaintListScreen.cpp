#include "ui/PaintListScreen.h"

void PaintListScreen::create(int8_t type, const Ref<mVector<InfoMemList>>& vec, const std::string& name, int maxWSub,
                             int H) {
    PENDING("PaintListScreen.create");
}

void PaintListScreen::paint(mGraphics& g) { PENDING("PaintListScreen.paint"); }

void PaintListScreen::update() { PENDING("PaintListScreen.update"); }

void PaintListScreen::commandPointer(int index, int subIndex) { PENDING("PaintListScreen.commandPointer"); }

void PaintListScreen::updatekey() { PENDING("PaintListScreen.updatekey"); }

void PaintListScreen::updatePointer() { PENDING("PaintListScreen.updatePointer"); }

void PaintListScreen::Show(const Ref<MainScreen>& screen) { PENDING("PaintListScreen.Show"); }

bool PaintListScreen::keyBack() {
    PENDING("PaintListScreen.keyBack");
    return {};
}

void PaintListScreen::setCamera() { PENDING("PaintListScreen.setCamera"); }

void PaintListScreen::paintBg(mGraphics& g) { PENDING("PaintListScreen.paintBg"); }

void PaintListScreen::paintSelect(mGraphics& g, int xbegin, int ybegin, int wFocus) {
    PENDING("PaintListScreen.paintSelect");
}

int PaintListScreen::numRow() const {
    PENDING("PaintListScreen.numRow");
    return {};
}

void PaintListScreen::updateInfo() { PENDING("PaintListScreen.updateInfo"); }

void PaintListScreen::setClip(mGraphics& g) { PENDING("PaintListScreen.setClip"); }
