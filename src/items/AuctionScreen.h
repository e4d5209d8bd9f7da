#pragma once
#include "ui/PaintListScreen.h"

class EffectNum;

// The auction house: for each lot the highest bid, the price that ends the auction (both in medals), and the time left.
class AuctionScreen : public PaintListScreen {
public:
    // The kinds of requests about the auction, and of the answers to them: list, bid, collect, buy at once, close.
    static constexpr int8_t TYPE_LIST = 0, TYPE_DAU_GIA = 1, TYPE_NHAN = 2, TYPE_GIA_CHOT = 3, TYPE_CLOSE = 4;

    void create(const Ref<mVector<InfoMemList>>& vec);
    // Shows a new bid: who has made it, how much it is, and the seconds left.
    void SetNewValueDauGia(int8_t id, int16_t idPlayer, int curPrice, int time);
    static void addEffectNumImage(const std::string& content, int x, int y, int8_t typeColor,
                                  const Ref<FrameImage>& fra, int frame);

    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatePointer() override;
    void setCamera() override;
    void paintBg(mGraphics& g) override;
    using PaintListScreen::paintSelect;
    void paintSelect(mGraphics& g, int xbegin, int ybegin, int wFocus) override;
    void paintInfo(mGraphics& g, const Ref<InfoMemList>& mem, int xpaint, int ypaint, int i, int wpaint) override;
    void doMenu() override;
    void doMenuTouchPlayer() override;

    // The buttons of each row: bid, buy at once, collect.
    Ref<mVector<iCommand>> vecCmdDauGia, vecCmdGiaChot, vecCmdNhan;
    // The left edges of the columns.
    Array<int> col{0, 0, 0, 0};
    int yLechCmd = 0;  // by how many pixels the prices are moved down without a touch screen
    int sizeItem = 29;
    int gap = 2;
    // When the remaining times of the lots were last lowered by a second.
    int64_t timeBegin = 0;
    // The names of the lots, broken into lines.
    Array<Array<std::string>> strShow;

    inline static ofHero<Ref<AuctionScreen>> instance;
    inline static ofHero<Ref<mVector<EffectNum>>> vecEff;  // numbers that float up when the hero pays or gets medals

private:
    int rowTop(int row) const { return ySub + hBegin + row * (hItem + gap); }
    void addButtons(int row);
    void paintPrice(mGraphics& g, int price, int x, int y);
    void paintButtons(mGraphics& g, int row);
};
