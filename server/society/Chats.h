#pragma once
#include "server/society/Society.h"

namespace server {

// Chats: private messages, the tabs of the party and the clan, quick phrases, and the world channel. Neighbours, whom
// the server itself plays, answer messages and lines in the tabs.
class Chats : public Society {
public:
    using Society::Society;
    bool answer(Client& client, const Request& request) override;
    void whisper(const Hero& from, const Hero& to, const Data& text) const {
        send(to, CHAT_TAB, "UU", from.name, text);
    }
    // Returns what a neighbour says next when somebody talks to him.
    Data nextReply() { return rules()["replies"][replies++ % rules()["replies"].size()]; }

private:
    void sayInTab(Client& client, const std::string& tab, const std::string& text);
    void sayToGroup(Client& client, const std::vector<const Hero*>& group, const char* tab, const std::string& text);
    void answerWhisper(Client& client, const Hero& asked, const std::string& text);
    // Says a line on the world channel, for the hero or for his clan. That costs rubies, so the player is first asked
    // whether he agrees.
    void sayToWorld(Client& client, bool isSaidByClan, const std::string& text, bool isAgreed);

    int replies = 0;  // how often nextReply() was called
};

}  // namespace server
