#pragma once
#include <array>

#include "ui/MsgDialog.h"

class InfoMemList;
class MainObject;

// Shows another player with all that he wears. When this dialog is opened from his challenge to a duel, it also has a
// button that accepts the challenge.
class MsgOtherCharInfo : public MsgDialog {
public:
    void create(const Ref<MainObject>& obj);

    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;
    // Places the box that describes an item: centred on `xbe`, but inside the screen.
    void setPosInfo(const Ref<MainItem>& item, int xbe, int ybe);

    static constexpr int slots = 10;
    // The player who is shown: a copy that stands on no map.
    Ref<MainObject> obj;
    // The width of the plate with the player's name.
    int sizeBanner = 120;
    // Counts the ticks until the first box about an item opens. All later boxes open at once.
    int timeShowInfo = 0;
    // The top left corner of each slot.
    std::array<std::array<int, 2>, slots> mposEquip{};
    Ref<MainItem> itemCur;
    int xInfo = 0, yInfo = 0;
    int ylechthanhtich = 0;  // the height of the badges for the player's achievements, in pixels
    int yLechChar = 0;       // how many pixels his figure and its badges are moved down
    bool isShowInfo = false;
    // True when the player's achievements have been looked up.
    bool isCheckTop = false;
    // The challenge from which this dialog is about to be opened.
    inline static ofHero<Ref<InfoMemList>> infoFight;
    Ref<iCommand> cmdfight;

private:
    // The challenge that the button `cmdfight` accepts; empty for none.
    Ref<InfoMemList> challenge;
    void placeSlots();
    void select(int slot);
    // The two slots in the middle are there only while something is worn in them.
    bool isSlotShown(int slot) const;
    void findAchievements();
    void paintClanLine(mGraphics& g);
    void paintBars(mGraphics& g);
    void paintSlots(mGraphics& g);
};
