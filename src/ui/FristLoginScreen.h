#pragma once
#include <string>

#include "ui/MainScreen.h"

class InputDialog;

// The first screen, with buttons to continue, to start a new game, to change the account and to choose the server.
class FristLoginScreen : public MainScreen {
public:
    void create();
    using MainScreen::Show;
    void Show() override;
    // Logs in with the stored account, or waits for the player.
    void setBeginGame();
    void setNewAcc(bool isCheckDataOK);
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
    inline static ofRun<std::string> userNew;
    inline static ofRun<Ref<InputDialog>> input;
    inline static ofRun<Ref<iCommand>> cmdRegister;
    // How many pixels the first server's button is left of the middle of the screen.
    int valueBegin = 0;
    int idCommand = 0;

private:
    void showFocus();
    void showServers();
};
