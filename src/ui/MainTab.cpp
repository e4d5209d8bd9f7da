#include "ui/MainTab.h"

void MainTab::create() { PENDING("MainTab.create"); }

void MainTab::createValue() { PENDING("MainTab.createValue"); }

void MainTab::paint(mGraphics& g) { PENDING("MainTab.paint"); }

void MainTab::updatekey() { PENDING("MainTab.updatekey"); }

void MainTab::updatePointer() { PENDING("MainTab.updatePointer"); }

void MainTab::beginFocus() { PENDING("MainTab.beginFocus"); }

void MainTab::updateShowInfo() { PENDING("MainTab.updateShowInfo"); }

void MainTab::setPosInfo(const Ref<MainItem>& item, int xbe, int ybe) { PENDING("MainTab.setPosInfo"); }

void MainTab::ShowInfo(mGraphics& g, const Ref<MainItem>& itemCur, const Ref<mVector<infoShow>>& infoSS,
                       int8_t typeborder, int x, int y, bool isLv, const Ref<MainObject>& obj, int lvUpPlus) {
    PENDING("MainTab.ShowInfo");
}

void MainTab::paintInfoEveryWhere(mGraphics& g, const Ref<MainItem>& itemCur, const Ref<mVector<infoShow>>& infoSS,
                                  int8_t typeborder, int x, int y, int w, int h, bool isLv, const Ref<MainObject>& obj,
                                  int lvUpPlus) {
    PENDING("MainTab.paintInfoEveryWhere");
}

void MainTab::paintBgTab(mGraphics& g, int xpaint, bool isClan, int8_t typePaper) { PENDING("MainTab.paintBgTab"); }

void MainTab::paintPaperTab(mGraphics& g, int x, int y, int w, int h) { PENDING("MainTab.paintPaperTab"); }

void MainTab::paintMoney(mGraphics& g, int x, int y, bool isClan) { PENDING("MainTab.paintMoney"); }

void MainTab::paintMoney(mGraphics& g, int x, int y) { PENDING("MainTab.paintMoney"); }

void MainTab::paintListTab(mGraphics& g, int xpaint, const Ref<mVector<MainTab>>& vec, int idSelect) {
    PENDING("MainTab.paintListTab");
}

void MainTab::updateTimeCountDownTicket() { PENDING("MainTab.updateTimeCountDownTicket"); }

void MainTab::endFocusInfo() { PENDING("MainTab.endFocusInfo"); }
