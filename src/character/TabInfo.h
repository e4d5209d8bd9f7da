#pragma once
#include <array>

#include "character/ListTab.h"

class Main_Attribute;

// The page about the hero. It has two views: his attack, defence and the like (LEVEL_THONGTIN), and the attributes that
// he raises with points (LEVEL_TIEMNANG).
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
    // Turns to the other view.
    void updateChangeTabInfo() override;

    void paintThongTin(mGraphics& g);
    void paintTiemNang(mGraphics& g);
    using ListTab::paintSelect;
    void paintSelect(mGraphics& g);
    // Paints what buffs and the party add to a number.
    void paintAttPlusBuff(mGraphics& g, const std::string& text, int id, int y);

    Ref<iCommand> cmdSetPoint;
    Ref<ListNew> listInfo, listAttri;
    int lastCam = 0;  // how far the arrow keys have scrolled `listInfo`, in pixels
    Ref<Scroll> scrInfo, scrAttri;
    int xto = 0, xcur = 0, speed = 20;  // the views slide until xcur has reached xto, ever faster
    int hItem = 0;                      // the height of an attribute
    int timefocus = 0;                  // ticks for which a tapped button stays lit
    // The choices for how many points to spend at once. A choice that is too high is lowered to what can be spent.
    static constexpr std::array<int, 3> mNumAttri{1, 2, 10};
    inline static ofHero<bool> isshow = true;  // always true

private:
    void spend();
    void paintTitles(mGraphics& g);
    void paintAttribute(mGraphics& g, int index, int y);
};
