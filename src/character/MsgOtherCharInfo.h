#pragma once
#include <array>

#include "ui/MsgDialog.h"

class InfoMemList;
class MainObject;

// Another player, with all that he wears. One who has asked for a duel can be answered from here.
class MsgOtherCharInfo : public MsgDialog {
public:
    void create(const Ref<MainObject>& obj);

    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;
    // Centres the box about an item on xbe, inside the screen.
    void setPosInfo(const Ref<MainItem>& item, int xbe, int ybe);

    static constexpr int slots = 10;
    // A copy that stands on no map.
    Ref<MainObject> obj;
    int sizeBanner = 120;
    int timeShowInfo = 0;
    // The top left corner of each slot.
    std::array<std::array<int, 2>, slots> mposEquip{};
    Ref<MainItem> itemCur;
    int xInfo = 0, yInfo = 0;
    // Room for his titles, and how far down the figure stands.
    int ylechthanhtich = 0, yLechChar = 0;
    bool isShowInfo = false;
    // His titles have been looked up.
    bool isCheckTop = false;
    // The challenge whose sender the player wants to see, until his window opens.
    inline static ofHero<Ref<InfoMemList>> infoFight;
    Ref<iCommand> cmdfight;

private:
    // Which can be accepted here.
    Ref<InfoMemList> challenge;
    void placeSlots();
    void select(int slot);
    // The two slots in the middle are there only while something is worn in them.
    bool isThere(int slot) const;
    void findTitles();
    void paintClanLine(mGraphics& g);
    void paintBars(mGraphics& g);
    void paintSlots(mGraphics& g);
};
