#pragma once
#include "ui/AvMain.h"

class Camera;

// A full screen, or a window over another screen. GameCanvas::currentScreen is the one in front.
class MainScreen : public AvMain {
public:
    void paint(mGraphics& g) override;
    void update() override {}

    // Makes this the current screen, clears the keys, and closes the menu and the dialogs.
    virtual void Show();
    // Shows this screen over `last`, which is kept in lastScreen, and comes back when this screen closes. If `last` is
    // empty, lastScreen stays as it was. A window over the world appears only when the hero has arrived on a map.
    virtual void Show(const Ref<MainScreen>& last);
    // Ends what this screen does by itself. Called when another screen takes its place, the connection is lost, or the
    // hero leaves the world.
    virtual void stopRoutines() {}
    // Sets where the warning about playing for too long is painted.
    virtual void setxyPlus12();
    virtual void keyPress(int keyCode) {}
    // Called for the back key. Returns whether a dialog or a menu is in front, and closes it if that is allowed.
    virtual bool keyBack();

    void CheckClickCmd();  // makes the soft keys look unpressed again
    // `type` says what the arrow keys do in a tabbed window. TabScreen::TAB: they choose a page. TabScreen::INFO: they
    // act in the open page.
    void setTypeTab(int8_t type);     // sets the `type` of the tabbed window, if one is on the screen
    bool setCurTypetab(int8_t type);  // whether a tabbed window with this `type` is on the screen

    Ref<MainScreen> lastScreen;                   // the screen below this one
    inline static ofRun<Ref<Camera>> cameraMain;  // the camera of the world
    inline static ofRun<Ref<Camera>> cameraSub;   // not used

private:
    void becomeCurrent();
    void putOver(Ref<MainScreen> below);
};
