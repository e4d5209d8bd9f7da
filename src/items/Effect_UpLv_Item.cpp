#include "items/Effect_UpLv_Item.h"

#include <algorithm>
#include <span>

#include "platform/mGraphics.h"
#include "ui/GameCanvas.h"

// An upgraded item has a frame, along which two trails of lights run. Both begin at the upper left corner. The first
// trail runs to the right and then down, the second one down and then to the right.
// When all lights have arrived at the lower right corner, both trails begin again.

// Returns the grade of an upgrade level, which is a row of colorBorder.
int Effect_UpLv_Item::getValueUpgrade(int up) {
    constexpr int rows[] = {0, 0, 0, 1, 1, 1, 2, 2, 2, 3, 4, 1, 2, 3, 4, 5};
    return rows[std::clamp(up, 0, 15)];
}

// Returns the x of a light of the first trail; -1 when it isn't shown.
int Effect_UpLv_Item::upgradeEffectX(int tick, int w) {
    const int along = mod(tick + valueTest, 4 * w);
    return along < 0 || along >= 2 * w ? -1 : std::min(along, w);
}

// Returns the x of a light of the second trail; -1 when it isn't shown.
int Effect_UpLv_Item::upgradeEffectX2(int tick, int w) {
    const int along = mod(tick + valueTest, 4 * w);
    if (along >= w && along < 3 * w) return std::max(along - 2 * w, 0);
    // Each time the lights are drawn, the first one that has arrived changes valueTest, and the first one that is still
    // on its way changes it back. Once all have arrived, nothing changes it back, and both trails begin again.
    valueTest = valueTest == 0 ? 2 * w : 0;
    return -1;
}

// Returns the y of a light of either trail.
int Effect_UpLv_Item::upgradeEffectY(int tick, int w) {
    const int along = mod(tick + valueTest, 4 * w);
    return along >= 0 && along < 3 * w ? std::clamp(along - w, 0, w) : w - along % w;
}

void Effect_UpLv_Item::paintUpgradeEffect(int x, int y, int upgrade, int w, mGraphics& g, int lech, bool isBorder) {
    if (upgrade < 1) return;
    constexpr int frameColour = 6;
    const int tick = GameCanvas::gameTick, left = x - w / 2 - lech, top = y - w / 2 - lech;
    const bool isSuper = upgrade > 10;
    lv = getValueUpgrade(upgrade);
    if (isBorder) {
        g.setColor(colorBorder[isSuper ? tick / 6 % 5 : lv][frameColour]);
        g.drawRect(left, top, w, w);
    }
    const auto sizes = isSuper ? std::span<const int>(size15) : std::span<const int>(size);
    for (const bool isFirstTrail : {true, false})
        for (int i = 0; i < int(sizes.size()); i++) {
            const int t = tick + (isFirstTrail ? 0 : w) - i * wnew, side = sizes[size_t(i)];
            const int dx = isFirstTrail ? upgradeEffectX(t, w) : upgradeEffectX2(t, w);
            if (dx == -1) continue;
            g.setColor(colorBorder[lv][std::min(i, 5)]);
            g.fillRect(left + dx - side / 2 + (!isFirstTrail && dx == 0 && side == 2),
                       top + upgradeEffectY(t, w) - side / 2 + (isFirstTrail && side == 2), side, side);
        }
}
