#pragma once
#include <array>

#include "social/ChatDetail.h"

// A tab of sections below each other, each in a bubble with a banner: what is known of a clan or of a crew.
class SectionTab : public ChatDetail {
public:
    void setPos(int xBe, int yBe, int wCon, int hCon, int miniItem, int hchat) override;
    void update() override;
    void updatekey() override;
    void updatePointer() override;

    // The rows of the last section.
    int hplus = 2;
    // Where the keys scroll to for each section, in rows.
    static constexpr std::array<int, 6> hCam{0, 4, 8, 16, 20, 20};
    // Of labels, and of values.
    static const Ref<mFont>& fontpaint();
    static const Ref<mFont>& fontInfo();

protected:
    static constexpr int lastSection = 3;

    // The keys go up or down.
    virtual void moveFocus(int step);
    void setHeight(int h);
    // Gives the top of its first row.
    int paintSection(mGraphics& g, int section, int y, int rows, int8_t typeBg, const std::string& caption);
};
