#pragma once
#include "server/society/Society.h"

namespace server {

// Chats: private messages, the tabs of the party and the clan, quick phrases and the world channel. Neighbours answer.
class Chats : public Society {
public:
    using Society::Society;
    bool answer(Client& client, const Request& request) override;
    void whisper(const Hero& from, const Hero& to, const Data& text) const {
        send(to, CHAT_TAB, "UU", from.name, text);
    }
    // Returns what a neighbour says next when somebody talks to him.
    Data reply() { return rules()["replies"][replies++ % rules()["replies"].size()]; }

private:
    void write(Client& client, const std::string& tab, const std::string& text);
    void tellGroup(Client& client, const std::vector<const Hero*>& group, const char* tab, const std::string& text);
    void answerWhisper(Client& client, const Hero& asked, const std::string& text);
    // Says a line on the world channel. That costs rubies, so the player is asked first.
    void tellWorld(Client& client, bool isForClan, const std::string& text, bool isAgreed);

    int replies = 0;  // how often reply() was called
};

}  // namespace server
