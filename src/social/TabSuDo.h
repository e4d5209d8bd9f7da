#pragma once
#include <array>

#include "ui/MainTab.h"

class InfoMemList;
class ListNew;
class Main_Attribute;
class MainInfoItem;
class Scroll;

// A page about the crew, made for the hero's window; the game never adds it there. The page has two views: lines about
// the hero, and a card for each member.
class TabSuDo : public MainTab {
public:
    static constexpr int8_t SUDO_LIST = 2, SUDO_INFO = 3;  // requests for the members, and for the lines about the hero
    static constexpr int LEVEL_CANHAN = 0, LEVEL_SUDO = 1;  // the views, as `levelTab` numbers them

    void create(const std::string& name);
    // Lays the page out for the open view, and asks the server for what it shows.
    void initCmd();
    void updateTabAttri(const Array<Ref<Main_Attribute>>& att);
    // Draws what buffs and the party add to an attribute, to the right of the attribute's text.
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

    Ref<iCommand> cmdSetPoint;          // lets the player spend attribute points
    Ref<ListNew> listInfo, listSuDo;    // the lines about the hero, and the cards
    Ref<Scroll> scrInfo, scrAttri;      // the scroll bars of these two
    int lastCam = 0;                    // how far the arrow keys have scrolled `listInfo`
    int xBeginInfo = 0;                 // has no effect
    int xto = 0, xcur = 0, speed = 20;  // the slide from view to view: its end, where it is, and its pixels a tick
    int hItem = 48;                     // from one card to the next
    int timefocus = 0;                  // has no effect
    int idSelect = 0;                   // stays 0; the selected card is `IdSelect`
    int wPaintQua = 93;                 // has no effect
    static constexpr std::array<int, 3> mNumAttri{1, 2, 10};  // how many points the player can add at once
    inline static ofHero<Ref<TabSuDo>> instance;
    inline static ofHero<Made<mVector<InfoMemList>>> vecSudo;
    inline static ofHero<Made<mVector<MainInfoItem>>> vecInfoCanhan;
    inline static ofHero<bool> isshow = true;  // the cards are painted

private:
    bool isCrewView() const { return levelTab == LEVEL_SUDO; }
    const Ref<ListNew>& list() const { return isCrewView() ? listSuDo : listInfo; }
    const Ref<Scroll>& bar() const { return isCrewView() ? scrAttri : scrInfo; }
    void askForPoints();
    void paintSwitch(mGraphics& g);
    void paintCard(mGraphics& g, const InfoMemList& mem, int x, int y);
};
