/*
 * Builds the crew's window: makes the tabs, hands them the content of the MainSudo, and asks the
 * server for the members and the information.
 */
#include "social/Sudo_Screen.h"

#include "net/GlobalService.h"
#include "social/Clan_Cup.h"
#include "social/MainSudo.h"
#include "social/Sudo_Chat.h"
#include "social/Sudo_Info.h"
#include "social/Sudo_Mem.h"
#include "ui/T.h"

void Sudo_Screen::create(const Ref<MainSudo>& sudo) {
    GroupScreen::create();
    clan = sudo;
    clanchat = make<Sudo_Chat>(T::chat, ChatDetail::TYPE_CLAN_CHAT);
    member = make<Sudo_Mem>(T::anhem, ChatDetail::TYPE_CLAN_MEM);
    info = make<Sudo_Info>(T::info, ChatDetail::TYPE_CLAN_INFO, clan);
    achi = make<Clan_Cup>(T::info, ChatDetail::TYPE_CLAN_INFO);
    // Comes after the tabs are made, because setData writes into them.
    setData();
    // These two tabs are not shown, as no server sends their content.
    layOutTab(clanchat);
    layOutTab(achi);
    addTab(member, iconMembers);
    addTab(info, iconCrew);
    GlobalService::gI()->Send_Sudo(SUBCMD_SUDO_LIST);
    GlobalService::gI()->Send_Sudo(SUBCMD_SUDO_INFO);
}

void Sudo_Screen::setData() {
    // Without a crew the tabs keep the lists they were made with.
    if (!clan) return;
    clanchat->vecDetail = clan->vecChatCLan;
    achi->vecDetail = clan->vecAchi;
    // The tab holds its own handle, so setData must run again when `clan` is replaced.
    info->clan = clan;
}
