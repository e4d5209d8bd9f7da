#include "items/Effect_UpLv_Item.h"

#include <algorithm>
#include <span>

#include "platform/mGraphics.h"
#include "ui/GameCanvas.h"

// Returns the grade of an upgrade level, which is a row of colorBorder.
int Effect_UpLv_Item::getValueUpgrade(int up) {
    constexpr int rows[] = {0, 0, 0, 1, 1, 1, 2, 2, 2, 3, 4, 1, 2, 3, 4, 5};
    return rows[std::clamp(up, 0, 15)];
}

// Returns the x of a light on the first trail, along the top and then down the right edge; -1 when it isn't shown.
int Effect_UpLv_Item::upgradeEffectX(int tick, int w) {
    const int along = mod(tick + valueTest, 4 * w);
    return along < 0 || along >= 2 * w ? -1 : std::min(along, w);
}

// Returns the x of a light on the second trail, down the left edge and then along the bottom. At the end of this path
// the function returns -1 and changes valueTest, so that both trails begin again.
int Effect_UpLv_Item::upgradeEffectX2(int tick, int w) {
    const int along = mod(tick + valueTest, 4 * w);
    if (along >= w && along < 3 * w) return std::max(along - 2 * w, 0);
    valueTest = valueTest == 0 ? 2 * w : 0;
    return -1;
}

int Effect_UpLv_Item::upgradeEffectY(int tick, int w) {
    const int along = mod(tick + valueTest, 4 * w);
    return along >= 0 && along < 3 * w ? std::clamp(along - w, 0, w) : w - along % w;
}

void Effect_UpLv_Item::paintUpgradeEffect(int x, int y, int upgrade, int w, mGraphics& g, int lech, bool isBorder) {
    if (upgrade < 1) return;
    constexpr int frame = 6;
    const int tick = GameCanvas::gameTick, left = x - w / 2 - lech, top = y - w / 2 - lech;
    const bool isSuper = upgrade > 10;
    lv = getValueUpgrade(upgrade);
    if (isBorder) {
        g.setColor(colorBorder[isSuper ? tick / 6 % 5 : lv][frame]);
        g.drawRect(left, top, w, w);
    }
    const auto sizes = isSuper ? std::span<const int>(size15) : std::span<const int>(size);
    for (const bool isFirst : {true, false})
        for (int i = 0; i < int(sizes.size()); i++) {
            const int t = tick + (isFirst ? 0 : w) - i * wnew, side = sizes[size_t(i)];
            const int dx = isFirst ? upgradeEffectX(t, w) : upgradeEffectX2(t, w);
            if (dx == -1) continue;
            g.setColor(colorBorder[lv][std::min(i, 5)]);
            g.fillRect(left + dx - side / 2 + (!isFirst && dx == 0 && side == 2),
                       top + upgradeEffectY(t, w) - side / 2 + (isFirst && side == 2), side, side);
        }
}
