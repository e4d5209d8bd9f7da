// The box with an item's name, marks, sockets and attributes.
#include <algorithm>

#include "game/ObjectData.h"
#include "items/infoShow.h"
#include "items/MainItem.h"
#include "items/Potion.h"
#include "platform/MainImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "ui/GameCanvas.h"
#include "ui/MainTab.h"
#include "ui/T.h"
#include "world/MainObject.h"

namespace {

constexpr int outfit = MainObject::CAT_ITEM_FASHION;

// Scrolls a description that is too tall for its box, and returns how many pixels it has risen. It waits, rises by two
// pixels in three repaints, rests at its end and begins again.
int nextRise(const MainItem& item) {
    constexpr int wait = 40, waitWithPower = 100;    // repaints; the text about a hidden power takes longer to read
    constexpr int restBegins = -70, restEnds = -10;  // it rests while `time` counts from one to the other
    int &run = MainTab::xRun, &time = MainTab::timeRun;
    if (item.hRunInfo < 1) {
        run = -1;
        time = 0;
        return 0;
    }
    if (time >= (item.valueKickAn < 0 ? wait : waitWithPower))
        run++;
    else if (time >= 0)
        run = 0;
    if (2 * run / 3 > item.hRunInfo + GameCanvas::hText / 2) {
        if (time > 0) {
            time = restBegins;
        } else if (time >= restEnds) {
            run = time = 0;
        }
    }
    time++;
    return 2 * run / 3;
}

// Draws the item's name. A locked item has a lock on the left. If only one class can wear the item, the sign of that
// class is on the right.
void paintName(mGraphics& g, const MainItem& item, int x, int y, bool isLevelShown) {
    const bool isLocked = item.typelock == 1, hasClass = item.charClass >= 1 && item.charClass <= 5;
    const int xName = x + 4 * isLocked - 4 * hasClass;
    std::string name = item.namepaint;
    if (isLevelShown) name += " " + T::Lv + "." + std::to_string(item.Lv_RQ);
    const bool isRainbow =
        !isLevelShown && (item.colorName == AvMain::COLOR_RAINBOW || (item.isHoanMy == 1 && item.valueKickAn >= 0));
    if (isRainbow)
        AvMain::FontSevenColor(g, name, xName, y, mFont::CENTER, AvMain::COLOR_BLACK);
    else
        AvMain::Font3dColor(g, name, xName, y, mFont::CENTER, item.colorName);

    const int half = mFont::sans_7b_white->getWidth(name) / 2 + (isLocked && hasClass ? 8 : 4);
    if (isLocked) g.drawImage(AvMain::imgInfoLock, x - half, y + 5, anchorCentre);
    if (hasClass)
        g.drawRegion(AvMain::imgInfoClass, 0, 15 * (item.charClass - 1), 15, 15, 0, float(x + half), float(y + 5),
                     anchorCentre);
}

void paintSockets(mGraphics& g, const MainItem& item, int x, int y) {
    constexpr int size = 20, pitch = 22;
    x += pitch / 2 - pitch / 2 * item.numLoKham;
    for (int i = 0; i < item.numLoKham; i++, x += pitch) {
        // The sockets that a player has added come last. The lower half of the picture is for them.
        const int top = i >= item.numLoKham - item.numHoleDaDuc ? size : 0;
        g.drawRegion(AvMain::imgDaKham, 0, top, size, size, 0, float(x), float(y), anchorCentre);
        if (i >= item.mDaKham.size()) continue;
        const auto stone = Potion::getTemplatePotion(item.mDaKham[i]);
        if (stone && stone->isUpdateTem) stone->paint(g, x, y, size);
    }
}

struct Lines {
    mGraphics& g;
    const MainItem& item;
    const Ref<mVector<infoShow>>& differences;  // to what the hero wears
    const Ref<MainObject>& wearer;
    int xMiddle, level;

    void paint(int i, int x, int y) const {
        auto& line = *item.vecInfo->elementAt(i);
        const bool isHighlighted = item.typeObject == outfit && item.LvUpgrade > 0 && i == item.vecInfo->size() - 2;
        int color = isHighlighted ? int(AvMain::COLOR_YELLOW) : line.color;
        const auto write = [&](const std::string& text, int at, int align) {
            AvMain::setTextColor(color)->drawString(g, text, at, y, align);
        };
        switch (line.colorMain) {
            case infoShow::HARDCODE_PAINT_CENTER:
                return write(line.getInfoFormID(), xMiddle, mFont::CENTER);
            case infoShow::HARDCODE_PAINT_CENTER_CHI_SO:
                return write(line.getInfoFormID() + "+" + std::to_string(level) + " ---", xMiddle, mFont::CENTER);
            case infoShow::HARDCODE_INFO_CO_BAN:
                return paintBasic(line, i, x, y, color);
            default:
                break;
        }
        // HARDCODE_CHECK_FULLSET_1 to 5 mark the five bonuses of a full set. Those that the wearer has are green.
        const int bonus = line.colorMain - infoShow::HARDCODE_INFO_CO_BAN;
        if (bonus > 0 && wearer && wearer->indexFullSet >= bonus) color = AvMain::COLOR_GREEN;
        write(line.getInfoFormID(), x, mFont::LEFT);
    }

    // Draws a basic attribute, with the difference to what the hero wears.
    void paintBasic(infoShow& line, int i, int x, int y, int color) const {
        const auto text = line.id < 0 ? line.getInfoFormID()
                                      : MainItem::getInfoAttriSS(int16_t(line.id), line.value, level, item.LvUpgrade);
        AvMain::setTextColor(color)->drawString(g, text, x, y, mFont::LEFT);
        const auto difference = differences ? differences->elementAt(i) : Ref<infoShow>();
        if (!difference) return;
        x += AvMain::setTextColor(AvMain::COLOR_RED)->getWidth(text) + 3;
        AvMain::setTextColor(difference->color)->drawString(g, difference->getInfoFormID(), x, y, mFont::LEFT);
    }
};

}  // namespace

void MainTab::ShowInfo(mGraphics& g, const Ref<MainItem>& itemCur, const Ref<mVector<infoShow>>& infoSS,
                       int8_t typeborder, int x, int y, bool isLv, const Ref<MainObject>& obj, int lvUpPlus) {
    paintInfoEveryWhere(g, itemCur, infoSS, typeborder, x, y, wInfo, hInfo, isLv, obj, lvUpPlus);
}

void MainTab::paintInfoEveryWhere(mGraphics& g, const Ref<MainItem>& itemCur, const Ref<mVector<infoShow>>& infoSS,
                                  int8_t typeborder, int x, int y, int, int, bool isLv, const Ref<MainObject>& obj,
                                  int lvUpPlus) {
    auto& item = *itemCur;
    const int w = item.wInfo, xMiddle = x + w / 2, bottom = y + item.hInfo - item.hRunInfo;
    const int rise = nextRise(item);
    paintRect(g, x - 2, y - 2, w + 4, bottom - y + 4, BOR_WHITE, 6);
    paintName(g, item, xMiddle, y, isLv);
    y += typeborder == 1 /* a high title */ ? wItem : GameCanvas::hText;
    if (item.isHoanMy == 1) {
        g.drawImage(imgInfoStar, xMiddle, y + 4, anchorCentre);
        y += 14;
    }
    if (item.numLoKham > 0) {
        paintSockets(g, item, xMiddle, y + 10);
        y += 24;
    }
    if (!item.vecInfo) return;

    const mGraphics before = g;
    if (item.hRunInfo >= 1) {
        g.clipRect(x, y - 2, w, bottom - y + 2);
        g.translate(0, -rise);
    }
    const Lines lines{g, item, infoSS, obj, xMiddle, lvUpPlus > 0 ? lvUpPlus : item.LvUpgrade};
    for (int i = 0; i < item.vecInfo->size(); i++) {
        int xLine = x + 4;
        if (i == 0 && item.valueKickAn >= 1) {
            const auto powerIcon = ObjectData::getImageAll(item.valueKickAn + 400, ObjectData::hashImageSkillSmall,
                                                           ObjectData::SKILL_SMALL);
            if (powerIcon) g.drawImage(powerIcon->img, x + 6, y + 5, anchorCentre);
            xLine += 12;
        }
        lines.paint(i, xLine, y + i * GameCanvas::hText);
    }
    g = before;
}
