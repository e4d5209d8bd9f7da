#pragma once
#include "ui/Menu.h"

class ListNew;

// The strip of picture buttons that slides in at the left edge of the world.
class QuickMenu : public Menu {
public:
    static const Ref<QuickMenu>& gI();
    void startAt();
    static const std::string& getTextCmd(int index);
    // The pictures of the functions, the strip behind them and its tab. Loaded once.
    static void loadImages();
    static void stop();

    void commandPointer(int index, int subIndex) override;
    void updatePointer() override;
    void updateMenuKey() override;
    void paintMenu(mGraphics& g) override;
    void updateMenu() override;

    Ref<ListNew> list;
    bool isClose = false;
    int speed = 10;
    int xEff = 0;
    static constexpr int color[4] = {0x8F4500, 0xFFFFFF, 0xFFFFFF, 0xFFEB10};

    inline static Ref<QuickMenu> instance;
    inline static Array<Ref<FrameImage>> fraQuickMenu;
    inline static Ref<mImage> imgNenMenu;
    inline static Ref<mImage> imgTamGiac;
    // Function and picture of each entry.
    static constexpr int mValueCmd[13][2] = {{0, 0}, {12, 12}, {7, 7}, {2, 2}, {14, 14}, {15, 15}, {13, 13},
                                             {3, 3}, {5, 5},   {6, 6}, {9, 8}, {11, 11}, {8, 9}};

private:
    void fill();
    // Does what an entry says; the strip is gone at once.
    void choose(int row);
    static void openList(const std::string& name, const Ref<iCommand>& first, const Ref<iCommand>& second);
};
