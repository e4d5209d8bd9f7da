#pragma once
#include <array>

#include "social/ChatDetail.h"

// The base of the tabs about a clan or a crew: sections below each other, each in a bubble with a banner.
class SectionTab : public ChatDetail {
public:
    void setPos(int xBe, int yBe, int wCon, int hCon, int miniItem, int hchat) override;
    void update() override;
    void updatekey() override;
    void updatePointer() override;

    // The height of the last section, without its banner. Clan_Info counts it in rows, Sudo_Info in pairs of rows.
    int hplus = 2;
    // The rows to which the keys scroll for the sections 0, 1 and 2. For section 3 they scroll to the end of the tab.
    static constexpr std::array<int, 6> hCam{0, 4, 8, /* not used: */ 16, 20, 20};
    // The font of labels, and that of values.
    static const Ref<mFont>& fontpaint();
    static const Ref<mFont>& fontInfo();

protected:
    static constexpr int lastSection = 3;

    // Called when the player presses the key up (-1) or down (1). Selects another section.
    virtual void moveFocus(int step);
    void setContentHeight(int h);
    // Draws the bubble and the banner of a section, and returns the top of its first row.
    int paintSection(mGraphics& g, int section, int y, int rows, int8_t typeBg, const std::string& caption);
};
