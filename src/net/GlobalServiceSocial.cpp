#include "game/GameScreen.h"
#include "net/GlobalService.h"
#include "platform/Util.h"
#include "readers/ReadMessenge.h"
#include "social/ChatTabScreen.h"
#include "ui/GameCanvas.h"
#include "ui/T.h"
#include "world/Player.h"

// Requests of the chat, friends, party, clan and crew.

// The server does not send a chat line back to its author, so this adds the line to his own chat.
void GlobalService::chatPopup(const std::string& text) {
#ifdef DEVELOPER_TOOLS
    if (text == "super") checkChangeHair();
    if (text == "test") return startMenuChest();
#endif
    send(CHAT_POPUP, text);
    GameCanvas::chatTabScr->addNewChat(T::tabServer, "", GameScreen::player->name + ": " + text, 1, false);
}

void GlobalService::chatTab(const std::string& name, const std::string& str) { send(CHAT_TAB, name, str); }

// A blank text is not sent, as each text in the world's chat costs rubies.
void GlobalService::World_Chanel(int8_t type, const std::string& text) {
    if (!Util::trim(text).empty()) send(WORLD_CHANEL, type, text);
}

void GlobalService::Friend(int8_t type, int32_t Id) { send(FRIEND, type, Id); }

// Only an invitation, a removal and the two kinds of acceptance carry the `id` of a player.
void GlobalService::Party(int8_t type, int16_t id) {
    if (type == ReadMessenge::PARTY_INVITE || type == ReadMessenge::PARTY_DEL || type == ReadMessenge::PARTY_APPCEPT ||
        type == ReadMessenge::PARTY_APPCEPT_ADD)
        send(PARTY, type, id);
    else
        send(PARTY, type);
}

void GlobalService::ListFromServer(int8_t type, int8_t IdList, int8_t page) {
    send(LIST_FROM_SERVER, type, IdList, page);
}

void GlobalService::Clan_CMD(int8_t type, const std::string& strChat, int32_t id, int8_t chucvu) {
    switch (type) {
        case CLAN_CHAT_ALL:
        case CLAN_KICK:
        case CLAN_DONATE:
        case CLAN_PHONG_CHUC:
        case CLAN_STATUS:
            return send(CLAN, type, strChat, chucvu);
        case CLAN_ATTRI:
            return send(CLAN, type, chucvu, int8_t(id));
        case CLAN_ACCEPT_JOIN_CLAN:
        case CLAN_NO_ACCEPT_JOIN_CLAN:
            return send(CLAN, type, strChat, id);
        case CLAN_MOI_VAO_CLAN:
        case CLAN_XIN_VAO_CLAN:
        case CLAN_NHAN_LOI_MOI:
            return send(CLAN, type, id);
        case CLAN_USE_POTION:
            return send(CLAN, type, int16_t(id), chucvu);
        default:
            return send(CLAN, type);
    }
}

// The game calls this only with SUDO_ actions; the cases for CLAN_ actions are unused.
void GlobalService::Sudo_CMD(int8_t type, const std::string& strChat, int32_t id, int8_t chucvu) {
    switch (type) {
        case CLAN_DONATE:
        case CLAN_PHONG_CHUC:
        case CLAN_STATUS:
        case SUDO_CHAT_ALL:
        case SUDO_KICK:
            return send(SUDO, type, strChat, chucvu);
        case CLAN_ATTRI:
            return send(SUDO, type, chucvu, int8_t(id));
        case CLAN_MOI_VAO_CLAN:
        case CLAN_NHAN_LOI_MOI:
        case SUDO_XIN_VAO_CLAN:
            return send(SUDO, type, id);
        case CLAN_USE_POTION:
            return send(SUDO, type, int16_t(id), chucvu);
        case SUDO_ACCEPT_JOIN_CLAN:
        case SUDO_NO_ACCEPT_JOIN_CLAN:
            return send(SUDO, type, strChat, id);
        default:
            return send(SUDO, type);
    }
}

void GlobalService::Send_Sudo(int8_t type) { send(SUDO, type); }

void GlobalService::Clan_Fight(int8_t action, int16_t idClan, int8_t typeFight) {
    send(CLAN_FIGHT, action, idClan, typeFight);
}

void GlobalService::Quick_Chat_Tower(int8_t action, int8_t index, int8_t isCap, const std::string& name) {
    send(UPDATE_TOWER, action, index, isCap, name);
}

void GlobalService::Quick_Chat_Game(int8_t index) { send(QUICK_CHAT, index); }

void GlobalService::Giaotiep_FormServer(int8_t action, int16_t idObj, int8_t cat) {
    send(GIAOTIEP_FORMSERVER, action, idObj, cat);
}

// A text stands for an emoticon if it begins with "et0" to "et14", whatever follows.
int16_t GlobalService::CheckEmotion(const std::string& str) {
    if (!str.starts_with("et") || str.size() < 3 || str[2] < '0' || str[2] > '9') return -1;
    if (str[2] == '1' && str.size() > 3 && str[3] >= '0' && str[3] <= '4') return int16_t(30 + (str[3] - '0'));
    return int16_t(20 + (str[2] - '0'));
}
