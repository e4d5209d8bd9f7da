#pragma once
#include "social/SectionTab.h"

class InputDialog;
class MainClan;

// The tab with the clan's name and flag, its level and other numbers, its attributes and its notice. The captain raises
// the clan's level and spends its points here.
class Clan_Info : public SectionTab {
public:
    void create(const std::string& name, int8_t type, const Ref<MainClan>& clan);
    void setPos(int xBe, int yBe, int wCon, int hCon, int miniItem, int hchat) override;
    // Breaks the notice into lines, and makes room for them.
    void getmStrInfo(const std::string& str, int w);
    void updateNotice();

    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatePointer() override;

    Ref<MainClan> clan;
    Array<int> posValueName;  // the widths of the labels in T::mNameClan, in pixels
    std::vector<std::string> strInfo;
    Ref<iCommand> cmdStatus, cmdAttri, cmdLevelUp;
    int indexFocusAtt = 0;  // the selected attribute
    // The dialog in which the notice is edited. The dialog keeps this tab alive, so the tab has only a weak handle of
    // it.
    Weak<InputDialog> input;
    int lastTick = 0, framepaint = 0;  // for ClanBanner::paint, which moves the clan's flag

protected:
    void moveFocus(int step) override;

private:
    // Returns the command that the player may use in a section, if any.
    Ref<iCommand> commandOf(int section) const;
    int topOf(int section) const;
    void paintPair(mGraphics& g, const std::string& label, const std::string& value, int x, int y);
    void paintNames(mGraphics& g);
    void paintNumbers(mGraphics& g);
    void paintAttributes(mGraphics& g);
    void paintNotice(mGraphics& g);
};
