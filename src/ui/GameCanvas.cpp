#include "ui/GameCanvas.h"

void GameCanvas::create() { PENDING("GameCanvas.create"); }

void GameCanvas::makeStatics() { PENDING("GameCanvas.makeStatics"); }

void GameCanvas::stop() { PENDING("GameCanvas.stop"); }

void GameCanvas::initGame() { PENDING("GameCanvas.initGame"); }

void GameCanvas::beginGame() { PENDING("GameCanvas.beginGame"); }

void GameCanvas::loadRMSGAME() { PENDING("GameCanvas.loadRMSGAME"); }

void GameCanvas::addTabStart() { PENDING("GameCanvas.addTabStart"); }

void GameCanvas::readGraphicsPC() { PENDING("GameCanvas.readGraphicsPC"); }

void GameCanvas::readLvGraphicPcRMS() { PENDING("GameCanvas.readLvGraphicPcRMS"); }

void GameCanvas::randomPairing() { PENDING("GameCanvas.randomPairing"); }

void GameCanvas::addTest(const std::string& str) { PENDING("GameCanvas.addTest"); }

bool GameCanvas::isTouchAndKey() {
    PENDING("GameCanvas.isTouchAndKey");
    return {};
}

bool GameCanvas::isTouchNoOrPC() {
    PENDING("GameCanvas.isTouchNoOrPC");
    return {};
}

bool GameCanvas::isIos() {
    PENDING("GameCanvas.isIos");
    return {};
}

bool GameCanvas::isAndroid() {
    PENDING("GameCanvas.isAndroid");
    return {};
}

bool GameCanvas::isDeviceStore() {
    PENDING("GameCanvas.isDeviceStore");
    return {};
}

bool GameCanvas::isLowGraOrWP_PvP() {
    PENDING("GameCanvas.isLowGraOrWP_PvP");
    return {};
}

void GameCanvas::update() { PENDING("GameCanvas.update"); }

void GameCanvas::paint(mGraphics& gx) { PENDING("GameCanvas.paint"); }

void GameCanvas::resetTrans(mGraphics& g) { PENDING("GameCanvas.resetTrans"); }

void GameCanvas::updateSpeed() { PENDING("GameCanvas.updateSpeed"); }

void GameCanvas::dialogDisconect() { PENDING("GameCanvas.dialogDisconect"); }

int8_t GameCanvas::get_Day_Night() {
    PENDING("GameCanvas.get_Day_Night");
    return {};
}

int GameCanvas::getHourTime() {
    PENDING("GameCanvas.getHourTime");
    return {};
}

std::string GameCanvas::getTextTime() {
    PENDING("GameCanvas.getTextTime");
    return {};
}

void GameCanvas::keyPressed(int keyCode) { PENDING("GameCanvas.keyPressed"); }

void GameCanvas::keyReleased(int keyCode) { PENDING("GameCanvas.keyReleased"); }

void GameCanvas::mapKeyPress(int keyCode) { PENDING("GameCanvas.mapKeyPress"); }

void GameCanvas::mapKeyRelease(int keyCode) { PENDING("GameCanvas.mapKeyRelease"); }

void GameCanvas::onPointerPressed(int x, int y) { PENDING("GameCanvas.onPointerPressed"); }

void GameCanvas::onPointerDragged(int x, int y) { PENDING("GameCanvas.onPointerDragged"); }

void GameCanvas::onPointerReleased(int x, int y) { PENDING("GameCanvas.onPointerReleased"); }

bool GameCanvas::keyMove(int Dir) {
    PENDING("GameCanvas.keyMove");
    return {};
}

void GameCanvas::ClearkeyMove(int Dir) { PENDING("GameCanvas.ClearkeyMove"); }

bool GameCanvas::isKeyPressed(int index) {
    PENDING("GameCanvas.isKeyPressed");
    return {};
}

bool GameCanvas::UseKey(int value) {
    PENDING("GameCanvas.UseKey");
    return {};
}

bool GameCanvas::AnyKey() {
    PENDING("GameCanvas.AnyKey");
    return {};
}

bool GameCanvas::keyActionUni(int action) {
    PENDING("GameCanvas.keyActionUni");
    return {};
}

void GameCanvas::ClearActionUni(int action) { PENDING("GameCanvas.ClearActionUni"); }

void GameCanvas::clearKeyHold(int keycode) { PENDING("GameCanvas.clearKeyHold"); }

void GameCanvas::clearKeyPressed(int keycode) { PENDING("GameCanvas.clearKeyPressed"); }

void GameCanvas::clearKeyHold() { PENDING("GameCanvas.clearKeyHold"); }

void GameCanvas::clearKeyPressed() { PENDING("GameCanvas.clearKeyPressed"); }

void GameCanvas::clearKeyReleased() { PENDING("GameCanvas.clearKeyReleased"); }

void GameCanvas::clearAll() { PENDING("GameCanvas.clearAll"); }

void GameCanvas::clearMove() { PENDING("GameCanvas.clearMove"); }

bool GameCanvas::isPoint(int x, int y, int w, int h) {
    PENDING("GameCanvas.isPoint");
    return {};
}

bool GameCanvas::isPointer(int x, int y, int w, int h) {
    PENDING("GameCanvas.isPointer");
    return {};
}

bool GameCanvas::isPointSelect(int x, int y, int w, int h) {
    PENDING("GameCanvas.isPointSelect");
    return {};
}

bool GameCanvas::isPointLast(int x, int y, int w, int h) {
    PENDING("GameCanvas.isPointLast");
    return {};
}

void GameCanvas::Start_Normal_DiaLog(const std::string& info, const Ref<mVector<iCommand>>& vecCmd, bool isCmdClose) {
    PENDING("GameCanvas.Start_Normal_DiaLog");
}

void GameCanvas::Start_Normal_DiaLog(const std::string& info, const Ref<iCommand>& cmd, bool isCmdClose) {
    PENDING("GameCanvas.Start_Normal_DiaLog");
}

void GameCanvas::Start_Normal_Only_CmdClose_DiaLog(const std::string& info) {
    PENDING("GameCanvas.Start_Normal_Only_CmdClose_DiaLog");
}

void GameCanvas::Start_ReConect_DiaLog(const std::string& info, const Ref<mVector<iCommand>>& vecCmd, bool isCmdClose) {
    PENDING("GameCanvas.Start_ReConect_DiaLog");
}

void GameCanvas::Start_Normal_DiaLog_New(const std::string& info, const Ref<mVector<iCommand>>& vecCmd, bool isCmdClose,
                                         const std::string& name) {
    PENDING("GameCanvas.Start_Normal_DiaLog_New");
}

void GameCanvas::Start_Waiting_DiaLog(const std::string& info, bool isCmdClose) {
    PENDING("GameCanvas.Start_Waiting_DiaLog");
}

void GameCanvas::Start_Waiting_Connect_DiaLog(const std::string& info, bool isCmdClose) {
    PENDING("GameCanvas.Start_Waiting_Connect_DiaLog");
}

void GameCanvas::Start_Time_DiaLog(const std::string& info, bool isCmdClose, int time,
                                   const Ref<mVector<iCommand>>& vec) {
    PENDING("GameCanvas.Start_Time_DiaLog");
}

Ref<InputDialog> GameCanvas::Start_Input_Dialog(const std::string& info, const Ref<iCommand>& cmd, bool isNum,
                                                const std::string& name) {
    PENDING("GameCanvas.Start_Input_Dialog");
    return {};
}

Ref<InputDialog> GameCanvas::Start_Input_Dialog_Server(const Array<std::string>& info, const std::string& name,
                                                       int16_t Id) {
    PENDING("GameCanvas.Start_Input_Dialog_Server");
    return {};
}

Ref<InputDialog> GameCanvas::Start_Input_Dialog_Server(const Array<std::string>& info, const std::string& name,
                                                       const Ref<iCommand>& cmd) {
    PENDING("GameCanvas.Start_Input_Dialog_Server");
    return {};
}

Ref<InputDialog> GameCanvas::Start_ShopInput_Dialog(const std::string& info, const Ref<iCommand>& cmd, bool isNum,
                                                    int defValue, int price, const std::string& name,
                                                    const std::string& xuluong) {
    PENDING("GameCanvas.Start_ShopInput_Dialog");
    return {};
}

Ref<MsgArchiDaily> GameCanvas::Start_Archi_Dialog(const std::string& name, const Ref<mVector<InfoArchi>>& vec) {
    PENDING("GameCanvas.Start_Archi_Dialog");
    return {};
}

Ref<MsgTableMatch> GameCanvas::Start_Match_Dialog(const Ref<mVector<InfoMatch>>& vec) {
    PENDING("GameCanvas.Start_Match_Dialog");
    return {};
}

void GameCanvas::Start_Current_Dialog(const Ref<MainDialog>& dgl) { PENDING("GameCanvas.Start_Current_Dialog"); }

void GameCanvas::Start_Sub_Dialog(const Ref<MainDialog>& dgl) { PENDING("GameCanvas.Start_Sub_Dialog"); }

void GameCanvas::end_Dialog() { PENDING("GameCanvas.end_Dialog"); }

void GameCanvas::end_Cur_Dialog() { PENDING("GameCanvas.end_Cur_Dialog"); }

void GameCanvas::ShowMenu(const Ref<Menu>& menu) { PENDING("GameCanvas.ShowMenu"); }

bool GameCanvas::isMenuShow() {
    PENDING("GameCanvas.isMenuShow");
    return {};
}

bool GameCanvas::getShowCmd() {
    PENDING("GameCanvas.getShowCmd");
    return {};
}

Ref<AvMain> GameCanvas::frontReceiver() {
    PENDING("GameCanvas.frontReceiver");
    return {};
}

void GameCanvas::connect() { PENDING("GameCanvas.connect"); }

void GameCanvas::connectDownload() { PENDING("GameCanvas.connectDownload"); }

const std::vector<std::vector<std::string>>& GameCanvas::strListServer() {
    PENDING("GameCanvas.strListServer");
    static std::vector<std::vector<std::string>> none;
    return none;
}
