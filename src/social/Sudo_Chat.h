#pragma once
#include "social/Clan_Chat.h"

// The chat of a crew. It works like that of a clan, but sends the crew's requests.
class Sudo_Chat : public Clan_Chat {
public:
    void sendChat() override;

protected:
    void answerRequest(const InfoMemList& request, bool isAccepted) override;
};
