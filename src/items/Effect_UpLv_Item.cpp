#include "items/Effect_UpLv_Item.h"

void Effect_UpLv_Item::paintUpgradeEffect(int x, int y, int upgrade, int w, mGraphics& g, int lech, bool isBorder) {
    PENDING("the glow of an upgraded item");
}

int Effect_UpLv_Item::getValueUpgrade(int up) {
    PENDING("the colours of an upgrade");
    return {};
}

int Effect_UpLv_Item::upgradeEffectX(int tick, int w) {
    PENDING("where a light is across");
    return {};
}

int Effect_UpLv_Item::upgradeEffectX2(int tick, int w) {
    PENDING("where the other light is across");
    return {};
}

int Effect_UpLv_Item::upgradeEffectY(int tick, int w) {
    PENDING("where a light is down");
    return {};
}
