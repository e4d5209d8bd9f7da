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
    // Makes this the current screen, and `last` its `lastScreen`, which is shown again when this one closes. With an
    // empty `last` the `lastScreen` stays as it was. A window over the world waits until the hero is on a loaded map.
    virtual void Show(const Ref<MainScreen>& last);
    // Ends what this screen does by itself. Called when another screen takes its place or the connection is lost.
    virtual void stopRoutines() {}
    // Places the warning in the bar at the top (see GameCanvas::xPlus12).
    virtual void setxyPlus12();
    virtual void keyPress(int keyCode) {}
    // Handles the back key. Returns true when a dialog or the menu has used it.
    virtual bool keyBack();

    // Ends the time for which the soft keys look pressed.
    void CheckClickCmd();
    // These set and compare the `typeCurrent` of the tabbed window on the screen, if there is one: TabScreen::TAB while
    // the keys move between the tabs, INFO while they go to the open tab.
    void setTypeTab(int8_t type);
    bool setCurTypetab(int8_t type);

    Ref<MainScreen> lastScreen;
    // The camera of the world, and a second one that nothing uses.
    inline static ofRun<Ref<Camera>> cameraMain;
    inline static ofRun<Ref<Camera>> cameraSub;

private:
    void becomeCurrent();
    void putOver(Ref<MainScreen> below);
};
