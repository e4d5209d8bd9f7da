#include "items/MainItem.h"

void MainItem::paintAllItem(mGraphics& g, int x, int y, int w, int lech, int8_t color) {
    PENDING("MainItem.paintAllItem");
}

Ref<MainImage> MainItem::getImageAll() {
    PENDING("MainItem.getImageAll");
    return {};
}
