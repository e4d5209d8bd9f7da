#pragma once
#include <vector>

#include "ui/AvMain.h"

// Base of the dialogs that stand over the current screen.
class MainDialog : public AvMain {
public:
    virtual void keypress(int keyCode) {}
    // A dialog that was set up without text and buttons is not; the canvas doesn't show it.
    virtual bool isFilled() const { return true; }
    // Whoever presses twice means what lay there before: for half a second a dialog can be closed, but not answered.
    bool takes(const iCommand& pressed) const;
    // Keeps the owner of a shown command alive as long as this dialog, unless it is the dialog itself.
    void holdOwner(const Ref<iCommand>& cmd);

    int wDia = 0;
    int hDia = 0;
    int xDia = 0;
    int yDia = 0;
    int type = 0;
    Array<std::string> strinfo;
    // The back key may close it.
    bool isBack = true;
    std::vector<Ref<AvMain>> owners;
    // For so many ticks it has been in front.
    int age = 0;

protected:
    static constexpr int ticksToRead = 15;
};
