#include "net/Message.h"
#include "readers/ReadMessenge.h"
#include "social/ChatTabScreen.h"
#include "ui/GameCanvas.h"
#include "ui/T.h"
#include "world/MainObject.h"

// Said aloud: a bubble over the speaker. What players say is kept in the chat window, too.
void ReadMessenge::ChatPopup(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto id = in.readShort();
    const auto kind = in.readByte();
    const auto speaker = MainObject::get_Object(id, kind);
    if (!speaker) return;
    speaker->strChatPopup = in.readUTF();
    if (kind == MainObject::CAT_PLAYER)
        GameCanvas::chatTabScr->addNewChat(T::tabServer, "", speaker->name + ": " + speaker->strChatPopup, 1, false);
}

void ReadMessenge::ChatTab(const Ref<Message>& msg) { PENDING("a line of a chat tab"); }

void ReadMessenge::OpenMessenger(const Ref<Message>& msg) { PENDING("the chat window opens"); }

void ReadMessenge::QuickChat(const Ref<Message>& msg) { PENDING("a quick phrase"); }

void ReadMessenge::Clan(const Ref<Message>& msg) { PENDING("the clan"); }

void ReadMessenge::Read_Sudo(const Ref<Message>& msg) { PENDING("the crew of a master and his disciples"); }

void ReadMessenge::Party(const Ref<Message>& msg) { PENDING("the party"); }

void ReadMessenge::Friend(const Ref<Message>& msg) { PENDING("friends and blocked players"); }

void ReadMessenge::ListPlayerServer(const Ref<Message>& msg) { PENDING("lists of players"); }

void ReadMessenge::readMemInCLan(const Ref<Message>& msg) { PENDING("a member of the clan"); }

void ReadMessenge::read_Data_Chat(const Ref<Message>& msg, int8_t tab) { PENDING("a line of the clan log"); }
