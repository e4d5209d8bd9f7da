#include "net/GlobalLogicHandler.h"

#include <algorithm>
#include <utility>

#include "game/GameMidlet.h"
#include "game/GameScreen.h"
#include "game/GameScreenCommands.h"
#include "game/UpdateImageScreen.h"
#include "platform/mSystem.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/T.h"

GlobalLogicHandler* GlobalLogicHandler::gI() {
    static ofProgram<GlobalLogicHandler> instance;
    return &instance;
}

std::string GlobalLogicHandler::noticeOr(const std::string& text) {
    auto& notice = GameCanvas::infoDisConnect;
    const auto characters = std::count_if(notice.begin(), notice.end(), [](char c) { return (c & 0xC0) != 0x80; });
    return characters > 10 ? std::exchange(notice, "") : text;
}

void GlobalLogicHandler::onConnectFail() {
    guarded("connection failed", [] {
        // The picture download shows its own failures.
        if (UpdateImageScreen::isShown()) return;
        // The player has logged in already, so the connection counts as lost, however short it was.
        if (GameCanvas::isPastLogin()) return GameCanvas::dialogDisconect();
        const bool isKeypad = GameMidlet::DEVICE == GameMidlet::JAVA;
        std::string text = T::connectfail;
        // From five to six in the morning the server is maintained. Only players whose language is Vietnamese (0) are
        // told so.
        if (!isKeypad && GameCanvas::getHourTime() == 5 && GameCanvas::language == 0) text = T::baotridinhky;
        text = noticeOr(text);
        if (!isKeypad) return GameCanvas::Start_Normal_Only_CmdClose_DiaLog(text);
        GameScreen::cmdCheckServer = make<iCommand>(T::kiemtra, playing::CMD_CHECK_SERVER, GameCanvas::gameScr);
        GameCanvas::Start_Normal_DiaLog(text, GameScreen::cmdCheckServer, true);
    });
}

void GlobalLogicHandler::onDisconnect() {
    mSystem::outz("disconect global");
    GameCanvas::dialogDisconect();
}
