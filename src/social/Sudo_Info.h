#pragma once
#include "social/SectionTab.h"

class MainInfoItem;
class MainSudo;

// The tab about the hero as a master or a disciple: figure, title, levels, and the bonuses that the crew gives.
class Sudo_Info : public SectionTab {
public:
    void create(const std::string& name, int8_t type, const Ref<MainSudo>& clan);
    void setPos(int xBe, int yBe, int wCon, int hCon, int miniItem, int hchat) override;
    // Makes room for the lines that the server has sent.
    void setHplus();
    void paint(mGraphics& g) override;
    // Draws lines of text below each other, for TabSuDo.
    static void paintCaNhan(mGraphics& g, const Ref<mVector<MainInfoItem>>& lines, int margin);
    // Draws the hero in a frame, with the name below. `x` is the middle of the frame.
    static void paintHero(mGraphics& g, int x, int y);

    Ref<MainSudo> clan;
    // How far the hero has come towards his next level in the crew, in percent.
    int16_t exp = 0;
    inline static ofHero<Ref<Sudo_Info>> instance;
    // The lines of this tab: title, level of the crew, a heading, the hero's own level, then the bonuses.
    inline static ofHero<Made<mVector<MainInfoItem>>> vecInfoCanhan;

protected:
    void moveFocus(int step) override;

private:
    void paintLevels(mGraphics& g, int y);
};
