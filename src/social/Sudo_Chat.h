#pragma once
#include "social/Clan_Chat.h"

// The log of a crew: that of a clan, with the crew's requests.
class Sudo_Chat : public Clan_Chat {
public:
    void sendChat() override;

protected:
    void answerRequest(const InfoMemList& request, bool isAccepted) override;
};
