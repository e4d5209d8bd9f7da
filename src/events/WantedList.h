#pragma once
#include "ui/PaintListScreen.h"

// The board of warrants. Its tabs show all of them, those that the player has issued, and the one that he has accepted.
class WantedList : public PaintListScreen {
public:
    // TYPE_: the kinds of requests about warrants, and of their answers. ACTION_: what is done with a warrant.
    static constexpr int8_t TYPE_SEND_REFESH = 0, TYPE_VIEW_INFO = 1, TYPE_NHAN = 2, TYPE_VIEW_LIST_PHAT_LENH = 3,
                            TYPE_VIEW_LIST_DA_NHAN = 4, TYPE_VIEW_INFO_PHAT_LENH = 5;
    static constexpr int8_t ACTION_VIEW = 0, ACTION_CANCEL = 1, ACTION_NHAN_THUONG = 2, ACTION_REMOVE = 3;

    void create(int8_t type, const Ref<mVector<InfoMemList>>& rows);
    void SetListSize();
    void setPosDsCmd(int x, int y);
    void setDsCmdSelected();

    void paint(mGraphics& g) override;
    void commandPointer(int index, int subIndex) override;
    void updatePointer() override;
    void setPosCmdNew(int yplus, const Ref<mVector<iCommand>>& vecMenu) override;
    void setCamera() override;
    void paintBg(mGraphics& g) override;
    using PaintListScreen::paintSelect;
    void paintSelect(mGraphics& g, int xbegin, int ybegin, int wFocus) override;
    void paintInfo(mGraphics& g, const Ref<InfoMemList>& mem, int xpaint, int ypaint, int i, int wsub) override;
    void doMenuTouchPlayer() override;
    void doMenu() override;
    int numRow() const override { return listSize; }

    Ref<iCommand> cmdNext, cmdPre, cmdDs, cmdPhat, cmdNhan;
    // The buttons of the three tabs, and the index of the open one.
    Ref<mVector<iCommand>> vecCmd;
    int idDsCmdSelected = 0;
    int page = 0, countPage = 1;
    // The number of rows on this page.
    int listSize = 0;
    // The width of the column of tabs; 0 on handsets with keys, which have the tabs in the menu instead.
    int wDsCmd = 0;

    inline static ofHero<Ref<WantedList>> instance;

private:
    const Ref<InfoMemList>& rowOfPage(int i) const;
    void turnPage(int by);
};
