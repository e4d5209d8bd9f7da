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
    // Makes this the current screen over `last`, to which closing it returns. An empty `last` keeps the earlier one.
    virtual void Show(const Ref<MainScreen>& last);
    // Ends what this screen does by itself. Called when another screen takes its place or the connection is lost.
    virtual void stopRoutines() {}
    virtual void setxyPlus12();
    virtual void keyPress(int keyCode) {}
    // Handles the back key. Returns true when a dialog or the menu has used it.
    virtual bool keyBack();

    void CheckClickCmd();
    // These set and compare the `typeCurrent` of the tabbed window on the screen, if there is one: TabScreen::TAB while
    // the keys move between the tabs, INFO while they go to the open tab.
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
