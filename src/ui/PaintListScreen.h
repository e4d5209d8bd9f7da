#pragma once
#include <cstdint>
#include <string>

#include "ui/SubScreen.h"

class InfoMemList;
class ListNew;

// A centred window with a scrolling list: of people, news, rewards or an auction's lots. `vecPlayer` has its entries,
// whatever they are.
class PaintListScreen : public SubScreen {
public:
    static constexpr int8_t DUNGONE_LIST = -4;
    static constexpr int8_t EVENT_LIST = -3;
    static constexpr int8_t FRIEND_LIST = -2;
    static constexpr int8_t PARTY_LIST = -1;
    static constexpr int8_t BLACK_LIST = 2;
    static constexpr int8_t ID_GET_PAGE = 3;
    static constexpr int8_t PLAYER_LIST_LV = 4;
    static constexpr int8_t MEM_CLAN_LIST = 5;
    static constexpr int8_t CLAN_LIST = 6;
    static constexpr int8_t PLAYER_LIST_PVP = 7;
    static constexpr int8_t PLAYER_LIST_WANTED = 9;
    static constexpr int8_t TOP_CLAN_LEVEL_PLAYER = 11;
    static constexpr int8_t TOP_CLAN_PVP = 12;
    static constexpr int8_t TOP_CLAN_TRUY_NA = 13;
    static constexpr int8_t TOP_CLAN_THANH_TICH = 14;
    static constexpr int8_t LIST_MEM_FIGHT_CLAN = 15;
    static constexpr int8_t LIST_MEM_TOP_PHAO = 16;
    static constexpr int8_t LIST_MEM_FIGHT_SUPER_BOSS = 17;

    void create(int8_t type, const Ref<mVector<InfoMemList>>& vec, const std::string& name, int maxWSub, int H);

    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;
    using SubScreen::Show;
    void Show(const Ref<MainScreen>& screen) override;
    bool keyBack() override;

    virtual void setCamera();
    virtual void beginShow() {}
    virtual void paintBg(mGraphics& g);
    using AvMain::paintSelect;
    virtual void paintSelect(mGraphics& g, int xbegin, int ybegin, int wFocus);
    // Draws the entry `mem`, which stands in row `i`.
    virtual void paintInfo(mGraphics& g, const Ref<InfoMemList>& mem, int xpaint, int ypaint, int i, int wsub) {}
    virtual void doMenuTouchPlayer() {}
    virtual void doMenu() {}
    virtual void delMem(const Ref<InfoMemList>& mem) {}
    virtual int numRow() const;

    void updateInfo();
    void setClip(mGraphics& g);

    // What the window shows when the list is empty.
    std::string textrong;
    int hContent = 0;  // the height of the area with the rows
    Ref<mVector<iCommand>> vecMenu;
    Ref<ListNew> list;
    Ref<InfoMemList> memCur;  // the entry that the commands are about
    int timeShowFocus = 0;    // how many ticks a tapped row stays marked
    int miniItem = 5;
    int idSelect = 0;
    int idCommand = 0;
    Ref<mVector<InfoMemList>> vecPlayer;
    std::string nameList;
    Ref<iCommand> cmdMenu;
    Ref<iCommand> cmdClose;
    Ref<iCommand> cmdInfoPlayer;
    Ref<iCommand> cmdChat;
    Ref<iCommand> cmdAddFriend;
    Ref<iCommand> cmdMove;
    Ref<iCommand> cmdMenuTouchPlayer;
    int hBegin = 0;  // how far below the window's top the rows of a TierList or AuctionScreen begin
    // The window waits for its list from the server, and shows a turning wheel.
    bool isLoad = false;
    // A tap near the right end of a row deletes that row, except for the first.
    bool isDelEvent = false;
    int yPaintFirst = 0;

private:
    void paintRows(mGraphics& g, int y);
};
