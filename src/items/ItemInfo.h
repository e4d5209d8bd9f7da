/*
 * Declares a window that holds on to the lot it describes and to its own buttons for as long as it
 * exists.
 */
#pragma once
#include "ui/SubScreen.h"

class InfoMemList;

// A small window over the auction that names one lot.
class ItemInfo : public SubScreen {
public:
    void create(int8_t type, const Ref<InfoMemList>& mem);

    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;
    bool keyBack() override;
    void paintInfo(mGraphics& g);

    Ref<InfoMemList> mem;
    Ref<iCommand> cmdClose;
    Ref<mVector<iCommand>> vecMenu;
    // The index in vecMenu of the button that the centre key performs; it must stay below the
    // list's size.
    int idCommand = 0;

    inline static ofHero<Ref<ItemInfo>> instance;
};
