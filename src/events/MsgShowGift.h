#pragma once
#include "ui/MsgDialog.h"

class Item_Drop;
class MainObject;
class Scroll;

// The dialog that shows what a box, a quest or a wheel has given.
class MsgShowGift : public MsgDialog {
public:
    using Gifts = Array<Ref<Item_Drop>>;

    // Where the gifts come from (`type`). 10 to 15 are six chests: wooden, golden, magic, giant, very magic, legendary.
    static constexpr int8_t GIFT_QUEST = 0, OPEN_BOX = 1, OPEN_BOX_WANTED = 2, GIFT_CHEST_WANTED = 3,
                            OPEN_BOX_WANTED_GO = 10, OPEN_BOX_WANTED_VANG = 11, OPEN_BOX_WANTED_MATHUAT = 12,
                            OPEN_BOX_WANTED_KHONGLO = 13, OPEN_BOX_WANTED_SIEUMATHUAT = 14,
                            OPEN_BOX_WANTED_THANTHOAI = 15, OPEN_BOX_QUAY_SO = 20, OPEN_BOX_VIP = 21,
                            OPEN_BOX_ON_HEAD = 22, OPEN_BOX_TYPE_ITEM_DROP = 23, OPEN_BOX_TYPE_ITEM_DROP_2 = 24;
    // Values of indexShow: the chest of OPEN_BOX_VIP shakes, stands open, and gives way to the list of gifts.
    static constexpr int8_t SHOW_RUONG = 0, SHOW_OPEN_RUONG = 1, SHOW_GIFT = 2;

    // Fills the dialog. The caller makes it the current dialog.
    void setinfoShow_Gift(int8_t type, const std::string& name, const std::string& info, const Gifts& mitem,
                          int16_t IdChest);
    // Fills the dialog with gifts that rise over the head of `obj`. The caller makes it GameCanvas::showDialog.
    void setinfoShow_Gift_OnHead(int8_t type, const std::string& name, const std::string& info, const Gifts& mitem,
                                 int16_t IdChest, const Ref<MainObject>& obj);
    // Replaces the dialog's own buttons.
    void setCmdList(const Ref<mVector<iCommand>>& vecCmd);
    // Returns whether the bag has another box like the one that these gifts came out of.
    bool checkRuongInInventory();

    void paint(mGraphics& g) override;
    void update() override;
    void updatekey() override;
    void updatePointer() override;

    Gifts mItemgift;
    std::string strphanthuong;  // the caption above the gifts
    Ref<MainObject> objPaint;   // the hero over whose head the gifts rise, if they do
    int indexShowItemBox = 0;   // how many gifts are shown so far
    int timeShowEff = 0;        // ticks of the present step: the chest shakes, it stands open, or gifts appear
    int yShowEff = 0;           // the y of the first row, as it was last painted
    // For gifts that rise over a head.
    int speed = 0;         // in pixels a tick
    int countClose = 0;    // ticks since the last gift came into view
    int timeClose = 0;     // ticks since the first gift began to rise
    int16_t idChest = -1;  // the picture of the chest of OPEN_BOX_VIP
    Ref<FrameImage> fraRuongVip;
    // The index in colorBorder of the banner's colours; -1 for a plain band.
    int8_t typeBanner = -1;
    int8_t indexShow = SHOW_RUONG;
    // When one box after the other is opened: the middle of the button that stops this.
    int xCloseQuickOpen = 0, yCloseQuickOpen = 0;

    // The box that these gifts came out of; empty for those that came from elsewhere.
    Ref<MainItem> box;

    // The box that is being opened, until its gifts come or the server refuses.
    inline static ofHero<Ref<MainItem>> gift;
    // Outer, middle and inner colour of the banner, for each chest from the wooden to the legendary.
    static constexpr int colorBorder[6][3] = {{0x702B00, 0x8A4A0E, 0x8A4A0E}, {0x650000, 0x8C0000, 0xB70000},
                                              {0x150358, 0x260E85, 0x4021BC}, {0x683702, 0x9A5811, 0xCC852E},
                                              {0x100484, 0x1200B6, 0x3919FF}, {0x040741, 0x111671, 0x1823CA}};
    static constexpr int colorBorderVongQuay[4] = {0xEAC18B, 0xC9A16D, 0xF2D2A1, 0xD2B384};  // behind a wheel's gifts

private:
    void setGifts(int8_t kind, const std::string& name, const Gifts& mitem, int16_t IdChest);
    void layOut(const std::string& info);
    void placeButtons();
    int rowHeight() const;
    int numRows() const;
    int xPrize(int k) const;
    bool isOneOfSixChests() const { return type >= OPEN_BOX_WANTED_GO && type < OPEN_BOX_QUAY_SO; }
    bool isChestShown() const { return type == OPEN_BOX_VIP && indexShow != SHOW_GIFT; }

    void fetchChest();
    void updateReveal();
    void updateChest();
    void updateOnHead();

    void paintChest(mGraphics& g);
    void paintFrameAround(mGraphics& g);
    void paintBanner(mGraphics& g);
    void paintItemNormal(mGraphics& g, int y);
    void paintItemQuaySo(mGraphics& g, int y);
    void paintOnHead(mGraphics& g);
    void paintStopButton(mGraphics& g);
    void clipToList(mGraphics& g);

    Ref<Scroll> bar;
};
