#include "readers/ReadMessenge.h"

void ReadMessenge::ChatPopup(const Ref<Message>& msg) { PENDING("words over a head"); }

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
