#pragma once
#include <array>

#include "ui/MainTab.h"

class InfoMemList;
class ListNew;
class Main_Attribute;
class MainInfoItem;
class Scroll;

// The crew's page in the character's window. It has two views: lines about the hero, and a card for each member.
class TabSuDo : public MainTab {
public:
    static constexpr int8_t SUDO_LIST = 2, SUDO_INFO = 3;
    static constexpr int LEVEL_CANHAN = 0, LEVEL_SUDO = 1;

    void create(const std::string& name);
    // Lays the page out for the open view, and asks the server for what it shows.
    void initCmd();
    void updateTabAttri(const Array<Ref<Main_Attribute>>& att);
    // Draws what buffs and the party add to an attribute, behind the attribute's text.
    void paintAttPlusBuff(mGraphics& g, const std::string& text, int id, int y);
    using MainTab::paintSelect;
    void paintSelect(mGraphics& g, int xbegin, int ybegin, int wFocus);

    void beginFocus() override;
    void updateChangeTabInfo() override;
    using MainTab::paint;
    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;

    Ref<iCommand> cmdSetPoint;
    Ref<ListNew> listInfo, listSuDo;
    Ref<Scroll> scrInfo, scrAttri;
    int lastCam = 0;
    int xBeginInfo = 0;
    // For the sliding from one view to the other, in pixels: its end, its present place, and its step per tick.
    int xto = 0, xcur = 0, speed = 20;
    int hItem = 48;
    int timefocus = 0;
    int idSelect = 0;
    int wPaintQua = 93;
    static constexpr std::array<int, 3> mNumAttri{1, 2, 10};
    inline static ofHero<Ref<TabSuDo>> instance;
    inline static ofHero<Made<mVector<InfoMemList>>> vecSudo;
    inline static ofHero<Made<mVector<MainInfoItem>>> vecInfoCanhan;
    inline static ofHero<bool> isshow = true;

private:
    bool isCrewView() const { return levelTab == LEVEL_SUDO; }
    const Ref<ListNew>& list() const { return isCrewView() ? listSuDo : listInfo; }
    const Ref<Scroll>& bar() const { return isCrewView() ? scrAttri : scrInfo; }
    void askForPoints();
    void paintSwitch(mGraphics& g, bool hasKeys);
    void paintCard(mGraphics& g, const InfoMemList& mem, int x, int y);
};
