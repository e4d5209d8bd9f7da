#pragma once
#include "social/GroupScreen.h"

class Clan_Cup;
class MainSudo;
class Sudo_Chat;
class Sudo_Info;
class Sudo_Mem;

// The window of the hero's crew. Making it asks for what it shows, and the answer opens it.
class Sudo_Screen : public GroupScreen {
public:
    // The first byte of the crew's messages and requests.
    static constexpr int8_t SUBCMD_SUDO_NHAN = 0, SUBCMD_SUDO_HUY = 1, SUBCMD_SUDO_LIST = 2, SUBCMD_SUDO_INFO = 3,
                            SUBCMD_SUDO_INVITE = 4, SUBCMD_SUDO_IS_ACTIVE = 5, TYPE_INFO_PLAYER_SEND_INVITE = 7,
                            TYPE_INFO_PLAYER_CHAT = 8, TYPE_INFO_SUDO_CHAT = 9, TYPE_INFO_LEAVE_CLAN = 10,
                            TYPE_INFO_REMOVE_CHAT = 11, TYPE_INFO_ADD_REMOVE_MEMBER = 12, SUDO_INFO_PLAYER = 13;
    static constexpr int8_t CLIENT_TYPE_CHAT_SUDO = 15, CLIENT_TYPE_KICK = 16, CLIENT_TYPE_LEAVE = 17,
                            CLIENT_TYPE_APPCEPT_VISIT_SUDO = 18, CLIENT_TYPE_VISIT_SUDO = 19,
                            CLIENT_TYPE_CANCEL_VITSI_SUDO = 20;

    // `sudo` is empty while the hero is in no crew.
    void create(const Ref<MainSudo>& sudo);
    void setData();

    Ref<MainSudo> clan;
    // These two have no place in the strip: no server writes a crew's log or counts its cups.
    Ref<Sudo_Chat> clanchat;
    Ref<Clan_Cup> achi;
    Ref<Sudo_Mem> member;
    Ref<Sudo_Info> info;
};
