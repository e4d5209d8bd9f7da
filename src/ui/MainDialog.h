#pragma once
#include <vector>

#include "ui/AvMain.h"

// Base of the dialogs that stand over the current screen.
class MainDialog : public AvMain {
public:
    virtual void keypress(int keyCode) {}
    // Returns false for a dialog without content, or without a button although it waits for the player. The
    // canvas shows no such dialog.
    virtual bool isShowable() const { return true; }
    // Returns whether the dialog accepts this command from the player. For half a second after the dialog has opened it
    // can be closed but not answered, as the key or tap may have been meant for what was there before.
    bool accepts(const iCommand& pressed) const;
    // Keeps the owner of a shown command alive as long as this dialog. Does nothing if the dialog is the owner.
    void keepOwnerAlive(const Ref<iCommand>& cmd);

    int wDia = 0;
    int hDia = 0;
    int xDia = 0;
    int yDia = 0;
    int type = 0;
    Array<std::string> strinfo;
    // The back key may close the dialog.
    bool isBack = true;
    std::vector<Ref<AvMain>> owners;
    // Counts the ticks while the dialog is in front, for accepts().
    int age = 0;

protected:
    static constexpr int ticksToRead = 15;  // half a second
};
