#pragma once
#include "ui/MainTab.h"

class Menu;

// The game's menu as the last page of the hero's window, for devices without touch.
class TabMenu : public MainTab {
public:
    void create(const std::string& name, const Ref<mVector<iCommand>>& vecmenu);
    void initCmd() {}
    using MainTab::paint;
    void paint(mGraphics& g) override;
    void update() override;
    void updatekey() override;
    void updatePointer() override;
    void beginFocus() override;

    Ref<Menu> menu;
};
