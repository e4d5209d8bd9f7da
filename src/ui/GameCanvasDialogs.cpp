// Makes, opens and closes dialogs, and opens the menu.
#include "events/MsgArchiDaily.h"
#include "platform/mSound.h"
#include "platform/Sound_Key.h"
#include "social/MsgTableMatch.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/InputDialog.h"
#include "ui/MainScreen.h"
#include "ui/Menu.h"
#include "ui/MsgDialog.h"

namespace {

// The dialog is filled before it is offered to Start_Current_Dialog, so isShowable is asked about
// a complete dialog. If it refuses, the new dialog is dropped and the one that was open stays.
template <class Fill>
void startMsg(Fill fill) {
    const auto dialog = make<MsgDialog>();
    fill(*dialog);
    GameCanvas::Start_Current_Dialog(dialog);
}

// Returns whether a dialog may be shown. Its age starts at 0 again, as the same dialog may have been open before.
bool prepareToOpen(const Ref<MainDialog>& dialog) {
    if (dialog) dialog->age = 0;
    // Null passes as well, so starting a null dialog empties the slot, but without the clearing of
    // input that end_Dialog does.
    return !dialog || dialog->isShowable();
}

// The screen is still updated in the tick that closes a dialog, and could otherwise react to the
// same key. Both clearing calls also reset isPointerDown and isPointerRelease, so isPointer
// answers false until the next press or release.
void clearInput() {
    GameCanvas::clearKeyHold();
    GameCanvas::clearKeyPressed();
    if (const auto screen = GameCanvas::currentScreen) screen->CheckClickCmd();
}

}  // namespace

void GameCanvas::Start_Normal_DiaLog(const std::string& info, const Ref<mVector<iCommand>>& vecCmd, bool isCmdClose) {
    startMsg([&](MsgDialog& d) { d.setinfo(info, vecCmd, isCmdClose, MsgDialog::NORMAL); });
}

void GameCanvas::Start_Normal_DiaLog(const std::string& info, const Ref<iCommand>& cmd, bool isCmdClose) {
    const auto commands = make<mVector<iCommand>>();
    // A null command leaves the list empty, so the dialog never gets a null entry.
    if (cmd) commands->addElement(cmd);
    Start_Normal_DiaLog(info, commands, isCmdClose);
}

void GameCanvas::Start_Normal_Only_CmdClose_DiaLog(const std::string& info) {
    // There is no command here that could close the dialog, hence the fixed true.
    Start_Normal_DiaLog(info, make<mVector<iCommand>>(), true);
}

void GameCanvas::Start_ReConect_DiaLog(const std::string& info, const Ref<mVector<iCommand>>& vecCmd, bool isCmdClose) {
    startMsg([&](MsgDialog& d) { d.setinfo(info, vecCmd, isCmdClose, MsgDialog::RE_CONNECT); });
}

void GameCanvas::Start_Normal_DiaLog_New(const std::string& info, const Ref<mVector<iCommand>>& vecCmd, bool isCmdClose,
                                         const std::string& name) {
    startMsg([&](MsgDialog& d) { d.setinfoNew(info, vecCmd, isCmdClose, name); });
}

void GameCanvas::Start_Waiting_DiaLog(const std::string& info, bool isCmdClose) {
    // A waiting dialog gets a null list, not an empty one, and a time of 0. Only Start_Time_DiaLog
    // passes on a list and a time.
    startMsg([&](MsgDialog& d) { d.setWaitinginfo(info, nullptr, isCmdClose, MsgDialog::WAITING, 0); });
}

void GameCanvas::Start_Waiting_Connect_DiaLog(const std::string& info, bool isCmdClose) {
    startMsg([&](MsgDialog& d) { d.setWaitinginfo(info, nullptr, isCmdClose, MsgDialog::WAITING_CONNECT, 0); });
}

void GameCanvas::Start_Time_DiaLog(const std::string& info, bool isCmdClose, int time,
                                   const Ref<mVector<iCommand>>& vec) {
    startMsg([&](MsgDialog& d) { d.setWaitinginfo(info, vec, isCmdClose, MsgDialog::TIME, time); });
}

// This only makes and fills the dialog, as do the functions from here to Start_Match_Dialog.
// Nothing is shown until the caller hands the result to Start_Current_Dialog or Start_Sub_Dialog.
Ref<InputDialog> GameCanvas::Start_Input_Dialog(const std::string& info, const Ref<iCommand>& cmd, bool isNum,
                                                const std::string& name) {
    const auto dialog = make<InputDialog>();
    dialog->setinfo(info, cmd, isNum, name);
    return dialog;
}

Ref<InputDialog> GameCanvas::Start_Input_Dialog_Server(const Array<std::string>& info, const std::string& name,
                                                       int16_t Id) {
    const auto dialog = make<InputDialog>();
    // This overload passes an Id and no command, while the next one passes a command and 0 as the
    // Id.
    dialog->setinfo(info, name, Id, nullptr, "");
    return dialog;
}

Ref<InputDialog> GameCanvas::Start_Input_Dialog_Server(const Array<std::string>& info, const std::string& name,
                                                       const Ref<iCommand>& cmd) {
    const auto dialog = make<InputDialog>();
    dialog->setinfo(info, name, 0, cmd, "");
    return dialog;
}

Ref<InputDialog> GameCanvas::Start_ShopInput_Dialog(const std::string& info, const Ref<iCommand>& cmd, bool isNum,
                                                    int defValue, int price, const std::string& name,
                                                    const std::string& xuluong) {
    const auto dialog = make<InputDialog>();
    dialog->setinfoSmallNew(info, cmd, isNum, defValue, price, name, xuluong);
    return dialog;
}

Ref<MsgArchiDaily> GameCanvas::Start_Archi_Dialog(const std::string& name, const Ref<mVector<InfoArchi>>& vec) {
    const auto dialog = make<MsgArchiDaily>();
    dialog->setinfo(name, vec);
    return dialog;
}

Ref<MsgTableMatch> GameCanvas::Start_Match_Dialog(const Ref<mVector<InfoMatch>>& vec) {
    const auto dialog = make<MsgTableMatch>();
    dialog->setinfo(vec);
    return dialog;
}

// A refused dialog leaves currentDialog as it was. An accepted one replaces it but does not touch
// subDialog, which waits behind it without input.
void GameCanvas::Start_Current_Dialog(const Ref<MainDialog>& dgl) {
    if (prepareToOpen(dgl)) currentDialog = dgl;
}

// The sub-dialog is painted below the current dialog, and updateInput reaches it only when neither
// that dialog nor a menu is open.
void GameCanvas::Start_Sub_Dialog(const Ref<MainDialog>& dgl) {
    if (prepareToOpen(dgl)) subDialog = dgl;
}

// A dialog may call this from its own update or keypress. It survives the loss of these handles
// because updateInput and mapKeyPress hold one of their own during the call.
void GameCanvas::end_Dialog() {
    currentDialog = nullptr;
    subDialog = nullptr;
    clearInput();
}

// An open sub-dialog stays, and gets the input again once no menu is in front of it.
void GameCanvas::end_Cur_Dialog() {
    currentDialog = nullptr;
    clearInput();
}

// Storing the menu does not open it: isMenuShow stays false until the menu's own isShowMenu is
// true.
void GameCanvas::ShowMenu(const Ref<Menu>& shown) {
    menuCur = shown;
    mSound::playSound(Sound_Key::SOUND_EFF_OPEN_MENU);
}

bool GameCanvas::isMenuShow() { return menuCur && menuCur->isShowMenu; }

// An open chat line does not count here, unlike in frontReceiver.
bool GameCanvas::getShowCmd() { return !isMenuShow() && !currentDialog && !subDialog; }
