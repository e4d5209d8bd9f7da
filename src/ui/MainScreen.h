#pragma once
#include "ui/AvMain.h"

class Camera;

// A full screen. The canvas shows one at a time.
class MainScreen : public AvMain {
public:
    void paint(mGraphics& g) override;
    void update() override {}

    // Makes this the current screen: keys cleared, menu and dialogs closed.
    virtual void Show();
    // The same, over the screen to go back to; an empty one keeps the earlier.
    virtual void Show(const Ref<MainScreen>& last);
    // Ends what this screen does by itself: another one takes its place, or the connection is lost.
    virtual void stopRoutines() {}
    virtual void setxyPlus12();
    virtual void keyPress(int keyCode) {}
    // True when a dialog or the menu took the back key.
    virtual bool keyBack();

    void CheckClickCmd();
    // 0: the keys move between the tabs, 1: they go to the tab. Of the tabbed window that is current, if one is.
    void setTypeTab(int8_t type);
    bool setCurTypetab(int8_t type);

    Ref<MainScreen> lastScreen;
    // The camera of the world, and a second one.
    inline static ofRun<Ref<Camera>> cameraMain;
    inline static ofRun<Ref<Camera>> cameraSub;

private:
    void becomeCurrent();
    void putOver(Ref<MainScreen> below);
};
