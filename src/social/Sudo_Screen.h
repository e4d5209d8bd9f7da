#pragma once
#include "net/GlobalService.h"
#include "social/GroupScreen.h"

class Clan_Cup;
class MainSudo;
class Sudo_Chat;
class Sudo_Info;
class Sudo_Mem;

// The window of the hero's crew. `create` asks the server for the content. If the hero is in a crew, the answer
// opens the window.
class Sudo_Screen : public GroupScreen {
public:
    // The first byte of the crew's messages and requests.
    static constexpr int8_t SUBCMD_SUDO_NHAN = 0, SUBCMD_SUDO_HUY = 1, SUBCMD_SUDO_LIST = 2, SUBCMD_SUDO_INFO = 3,
                            SUBCMD_SUDO_INVITE = 4, SUBCMD_SUDO_IS_ACTIVE = 5, TYPE_INFO_PLAYER_SEND_INVITE = 7,
                            TYPE_INFO_PLAYER_CHAT = 8, TYPE_INFO_SUDO_CHAT = 9, TYPE_INFO_LEAVE_CLAN = 10,
                            TYPE_INFO_REMOVE_CHAT = 11, TYPE_INFO_ADD_REMOVE_MEMBER = 12, SUDO_INFO_PLAYER = 13;
    static constexpr int8_t CLIENT_TYPE_CHAT_SUDO = GlobalService::SUDO_CHAT_ALL,
                            CLIENT_TYPE_KICK = GlobalService::SUDO_KICK, CLIENT_TYPE_LEAVE = GlobalService::SUDO_LEAVE,
                            CLIENT_TYPE_APPCEPT_VISIT_SUDO = GlobalService::SUDO_ACCEPT_JOIN_CLAN,
                            CLIENT_TYPE_VISIT_SUDO = GlobalService::SUDO_XIN_VAO_CLAN,
                            CLIENT_TYPE_CANCEL_VITSI_SUDO = GlobalService::SUDO_NO_ACCEPT_JOIN_CLAN;

    // `sudo` is empty while the hero is in no crew.
    void create(const Ref<MainSudo>& sudo);
    void setData();

    Ref<MainSudo> clan;
    // These two tabs are not shown, as no server sends a crew's chat or what a crew has won.
    Ref<Sudo_Chat> clanchat;
    Ref<Clan_Cup> achi;
    Ref<Sudo_Mem> member;
    Ref<Sudo_Info> info;
};
