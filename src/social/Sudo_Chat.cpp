/*
 * Sends the crew's chat messages and the answers to requests through Sudo_CMD, where the first
 * argument tells them apart.
 */
#include "social/Sudo_Chat.h"

#include "net/GlobalService.h"
#include "social/InfoMemList.h"
#include "social/Sudo_Screen.h"
#include "ui/TField.h"

void Sudo_Chat::sendChat() {
    // An empty text or a tab of another type sends nothing and leaves the field as it is.
    if (tfchat->getText().empty() || typeChat != TYPE_CLAN_CHAT) return;
    GlobalService::gI()->Sudo_CMD(Sudo_Screen::CLIENT_TYPE_CHAT_SUDO, tfchat->getText(), 0, 0);
    tfchat->setText("");
}

void Sudo_Chat::answerRequest(const InfoMemList& request, bool isAccepted) {
    const auto answer =
        isAccepted ? Sudo_Screen::CLIENT_TYPE_APPCEPT_VISIT_SUDO : Sudo_Screen::CLIENT_TYPE_CANCEL_VITSI_SUDO;
    GlobalService::gI()->Sudo_CMD(answer, request.name, request.idEvent, 0);
}
