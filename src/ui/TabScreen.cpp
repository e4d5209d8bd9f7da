#include "ui/TabScreen.h"

void TabScreen::create(int xbegin, int8_t type) { PENDING("TabScreen.create"); }

void TabScreen::addVecTab(const Ref<mVector<MainTab>>& vec) { PENDING("TabScreen.addVecTab"); }

void TabScreen::setTabSelect() { PENDING("TabScreen.setTabSelect"); }

void TabScreen::Show(const Ref<MainScreen>& screen) { PENDING("TabScreen.Show"); }

void TabScreen::endInfoTab() { PENDING("TabScreen.endInfoTab"); }

void TabScreen::updateInfo() { PENDING("TabScreen.updateInfo"); }

void TabScreen::updateVecDataMarket(int8_t index, const Ref<mVector<MainItem>>& vec) {
    PENDING("TabScreen.updateVecDataMarket");
}

void TabScreen::addEffectNumImage(const std::string& content, int x, int y, int8_t typeColor,
                                  const Ref<FrameImage>& fra, int frame) {
    PENDING("TabScreen.addEffectNumImage");
}

void TabScreen::paint(mGraphics& g) { PENDING("TabScreen.paint"); }

void TabScreen::update() { PENDING("TabScreen.update"); }

void TabScreen::commandPointer(int index, int subIndex) { PENDING("TabScreen.commandPointer"); }

void TabScreen::updatekey() { PENDING("TabScreen.updatekey"); }

void TabScreen::updatePointer() { PENDING("TabScreen.updatePointer"); }

void TabScreen::setxyPlus12() { PENDING("TabScreen.setxyPlus12"); }

bool TabScreen::keyBack() {
    PENDING("TabScreen.keyBack");
    return {};
}
