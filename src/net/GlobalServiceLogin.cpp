/*
 * Sends what the player enters at login and registration, his choice among the heroes, and short
 * requests without values. `Login` adds details of the device and the client from shared static
 * fields, so these must be filled in before it is called. `RegisterNew` and `InputServer` write
 * their messages value by value, because the number of their texts is known only at run time.
 */
#include "game/GameMidlet.h"
#include "net/GlobalService.h"
#include "platform/CRes.h"
#include "platform/mGraphics.h"
#include "ui/GameCanvas.h"
#include "ui/ListChar_Screen.h"

// Requests of the login, the account and the list of heroes.

void GlobalService::Login(const std::string& user, const std::string& pass, int8_t type) {
    // The zoom level 0 stands for super low graphics, whatever `mGraphics::zoomLevel` is at that
    // time.
    const auto zoom = int8_t(GameCanvas::isSuperLowGraphic ? 0 : mGraphics::zoomLevel);
    send(LOGIN, type, user, pass, zoom, GameCanvas::VERSION, int8_t(GameMidlet::DEVICE),
         ListChar_Screen::IndexCharSelected, GameMidlet::loginPlus(), std::string(CRes::sign));
}

void GlobalService::CheckVersion() { send(CHECK_DATA_VERSION); }

void GlobalService::Send_Data_List_Server(int8_t subcmd) { send(DATA_LIST_SERVER, subcmd); }

void GlobalService::Register(const std::string& name, const std::string& pass) { send(REGISTER, name, pass); }

// No count goes ahead of the texts, unlike in `InputServer`, so the reader must know from
// elsewhere how many to expect.
void GlobalService::RegisterNew(const std::vector<std::string>& mstr) {
    writeAndSend(REGISTER_NEW, [&](myWriter& out) {
        for (const auto& text : mstr) out.writeUTF(text);
    });
}

void GlobalService::InputServer(int16_t Id, const std::vector<std::string>& str) {
    writeAndSend(INPUT_SERVER, [&](myWriter& out) {
        out.writeShort(Id);
        writeCount(out, str.size());
        for (const auto& text : str) out.writeUTF(text);
    });
}

void GlobalService::Select_Char(int16_t id, int8_t type, int16_t idSupport) {
    // A choice made while the counter is above 0 is dropped without a message. This keeps a second
    // tap from sending SELECT_CHAR again.
    if (GameCanvas::tickSelectChar > 0) return;
    send(SELECT_CHAR, id, type, idSupport);
    GameCanvas::tickSelectChar = 100;
}

void GlobalService::Del_Char(int8_t type, int16_t id) { send(DEL_CHAR, type, id); }

void GlobalService::Create_Char(const std::string& name, int8_t clazz, int16_t head, int16_t hair) {
    send(CREATE_CHAR, name, clazz, head, hair);
}

void GlobalService::BeginGame() { send(BEGIN_GAME); }

void GlobalService::reDisconectWhy() { send(DISCONNECT_WHY); }

void GlobalService::send_GPS() { send(GPS_GIFTCODE, GameMidlet::LONG, GameMidlet::LAT); }

void GlobalService::Frist_Login(const std::string& str) { send(FRIST_LOGIN, str); }

void GlobalService::Check_AFK() { send(CHECK_AFK); }
