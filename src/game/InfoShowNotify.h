#pragma once
#include "platform/handles.h"

class mFont;
class mGraphics;

// A notice. A short one stands still in its line, a long one runs through the line; then the notice disappears.
class InfoShowNotify : public Object {
public:
    // Ordinary, important and urgent notices; chat in the tower, by a member and by a captain; notices of fights, and
    // those that concern only this player, such as that his bag is full.
    static constexpr int8_t INFO_NOR = 0, INFO_IMP = 1, INFO_SPE = 2, INFO_TOWER_MEM = 3, INFO_TOWER_CAPTION = 4,
                            INFO_FIGHT = 5, INFO_PLAYER = 10;

    void create(const std::string& str, int8_t type);
    // Without a font, the notice takes that of its kind.
    void setFont(const Ref<mFont>& f);
    // Begins to show the notice: sets its font, place, speed and time.
    void setValue(const Ref<mFont>& f);
    void update();
    void paintQuickChat(mGraphics& g, int x, int y);

    std::string strShow;
    bool isRemove = false;
    bool isPaint = true;
    int16_t iconClan = -1;
    Ref<mFont> fontpaint;
    int time = 0, maxtime = 0;
    int x = 0;  // how many pixels the text has come in from the right end of its line
    int y = 0;  // how many pixels the line still has to slide up
    int w = 0;  // the width of the text with its icon
    int speed = 0;
    int8_t type = INFO_NOR;
};
