#pragma once
#include "ui/SubScreen.h"

class InfoMemList;

// One warrant, with a button for what the player can do about it. Its `type` is one of the TYPE_ values of WantedList.
class WantedPoster : public SubScreen {
public:
    void create(int8_t type, const Ref<InfoMemList>& row);
    // Sets hCharShow so that the wanted player stands in the middle of his frame.
    void setCharHpaint();

    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;
    void paintBg(mGraphics& g, int x, int y);
    void paintInfo(mGraphics& g, int x, int y, int w, int h);

    Ref<InfoMemList> mem;
    Ref<iCommand> cmdClose, cmdNhan, cmdHuy, cmdNhanThuong, cmdXoa;
    Ref<mVector<iCommand>> vecMenu;
    int idCommand = 0;
    // The distance from the top of the poster to the wanted player's feet.
    int hCharShow = 0;

    inline static ofHero<Ref<WantedPoster>> instance;

private:
    // Returns the command for what the player can do about the warrant; may be empty.
    Ref<iCommand> possibleCommand() const;
};
