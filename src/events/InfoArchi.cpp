/*
 * Stores the data of a deed and measures how far its description must scroll.
 */
#include "events/InfoArchi.h"

#include <algorithm>

#include "platform/mFont.h"
#include "platform/MotherCanvas.h"

void InfoArchi::create(const std::string& title, const std::string& text, int now, int goal, int16_t icon,
                       int8_t state) {
    name = title;
    info = text;
    valueCur = now;
    valueMax = goal;
    idIcon = icon;
    typeReward = state;
    // On a screen at least 260 wide, a text of 150 pixels gives 20 and scrolls 50.
    const int over = mFont::sans_7_black->getWidth(info) - std::min(MotherCanvas::w, 260) + 130;
    maxLechInfo = over > 0 ? over + 30 : over;
}
