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

std::string GlobalLogicHandler::takeNoticeOr(const std::string& text) {
    constexpr int tooShort = 10;
    auto& notice = GameCanvas::infoDisConnect;
    // Only the first byte of each UTF-8 character is counted.
    const auto characters = std::count_if(notice.begin(), notice.end(), [](char c) { return (c & 0xC0) != 0x80; });
    return characters > tooShort ? std::exchange(notice, "") : text;
}

void GlobalLogicHandler::onConnectFail() {
    guarded("connection failed", [] {
        // The screen that downloads the start-up pictures shows by itself that it has failed.
        if (UpdateImageScreen::isShown()) return;
        // A player who has logged in already is told instead that the connection is lost.
        if (GameCanvas::isPastLogin()) return GameCanvas::dialogDisconect();
        const bool isKeypad = GameMidlet::DEVICE == GameMidlet::JAVA;
        std::string text = T::connectfail;
        // From five to six in the morning, Vietnamese time, the server is maintained. The game says so in Vietnamese
        // only, and not on a device with a keypad.
        constexpr int hourOfMaintenance = 5;
        if (!isKeypad && GameCanvas::getHourTime() == hourOfMaintenance &&
            GameCanvas::language == GameCanvas::VIETNAMESE)
            text = T::baotridinhky;
        text = takeNoticeOr(text);
        if (!isKeypad) return GameCanvas::Start_Normal_Only_CmdClose_DiaLog(text);
        // This button checks nothing: it shows T::connectfail.
        GameScreen::cmdCheckServer =
            make<iCommand>(T::kiemtra, playing::CMD_TELL_CONNECTION_FAILED, GameCanvas::gameScr);
        GameCanvas::Start_Normal_DiaLog(text, GameScreen::cmdCheckServer, true);
    });
}

void GlobalLogicHandler::onDisconnect() {
    mSystem::outz("disconect global");
    GameCanvas::dialogDisconect();
}
