#pragma once
#include <string>

#include "ui/MainScreen.h"

class InputDialog;

// The start screen, with buttons to continue, to start a new game, to change the account and to choose the server.
class FristLoginScreen : public MainScreen {
public:
    void create();
    using MainScreen::Show;
    void Show() override;
    // Logs in with the stored account, or else with the stored quick account. Without either, the screen waits for the
    // player.
    void setBeginGame();
    // Logs in with the stored quick account, which has no password. If no quick account is stored, the login screen
    // opens, but only if `isCheckDataOK` is true.
    void setNewAcc(bool isCheckDataOK);
    // Makes and places the buttons.
    void getVecBegin();

    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;
    void setxyPlus12() override;

    Ref<iCommand> cmdBegin;
    Ref<iCommand> cmdChangeAcc;
    Ref<iCommand> cmdServer;
    Ref<iCommand> cmdNewGame;
    Ref<mVector<iCommand>> vecCmd;
    // The name of the quick account.
    inline static ofRun<std::string> userNew;
    // The form in which the player registers, and its button.
    inline static ofRun<Ref<InputDialog>> input;
    inline static ofRun<Ref<iCommand>> cmdRegister;
    // The player chooses a server in a row of buttons. The first is this many pixels left of the screen's middle.
    int valueBegin = 0;
    // The index in `vecCmd` of the button that the keys have selected.
    int idCommand = 0;

private:
    void markChosenButton();
    void showServers();
};
