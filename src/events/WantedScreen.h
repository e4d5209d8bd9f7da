#pragma once
#include "ui/MainScreen.h"

class InfoMemList;

// The most wanted pirates, one poster after the other.
class WantedScreen : public MainScreen {
public:
    void create(const Ref<mVector<InfoMemList>>& rows, int8_t page, int8_t maxpage);

    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;

    void paintBg(mGraphics& g, int x, int y);
    // Paints name, figure and bounty on a poster whose top left corner is (x, y).
    static void paintInfo(mGraphics& g, const Ref<InfoMemList>& row, int x, int y, int w, int h);

    int8_t page = 0, maxpage = 0;  // set, but never used
    Ref<iCommand> cmdClose;
    int x = 0, y = 0, w = wWanted, h = hWanted;
    int idSelect = 0;
    Ref<mVector<InfoMemList>> vecList;

    inline static ofHero<Ref<WantedScreen>> instance;

private:
    void turnPoster(int by);
};
