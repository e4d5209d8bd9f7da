#pragma once
#include <array>

#include "character/ListTab.h"

class Main_Attribute;

// Two pages side by side: the hero's numbers, and the attributes with the points to spend on them.
class TabInfo : public ListTab {
public:
    static constexpr int LEVEL_THONGTIN = 0, LEVEL_TIEMNANG = 1;

    void create(const std::string& name);
    void initCmd();
    // Shows new attributes on the page.
    static void updateTabAttri(const Array<Ref<Main_Attribute>>& att);

    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;
    void beginFocus() override;
    // Turns to the other page.
    void updateChangeTabInfo() override;

    void paintThongTin(mGraphics& g);
    void paintTiemNang(mGraphics& g);
    using ListTab::paintSelect;
    void paintSelect(mGraphics& g);
    // Paints what buffs and the party add to a number.
    void paintAttPlusBuff(mGraphics& g, const std::string& text, int id, int y);

    Ref<iCommand> cmdSetPoint;
    Ref<ListNew> listInfo, listAttri;
    // How far the list of numbers was scrolled last, in pixels.
    int lastCam = 0;
    Ref<Scroll> scrInfo, scrAttri;
    // The pages slide from xcur to xto, ever faster.
    int xto = 0, xcur = 0, speed = 20;
    int hItem = 0;
    // Ticks for which a tapped button stays lit.
    int timefocus = 0;
    // How many points the buttons of the dialog spend.
    static constexpr std::array<int, 3> mNumAttri{1, 2, 10};
    inline static ofHero<bool> isshow = true;

private:
    void spend();
    void paintToggle(mGraphics& g);
    void paintAttribute(mGraphics& g, int index, int y);
};
