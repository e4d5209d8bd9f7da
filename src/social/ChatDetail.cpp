#include "social/ChatDetail.h"

void ChatDetail::addStartChat(const std::string& nametext) { PENDING("ChatDetail.addStartChat"); }

void ChatDetail::sendChat() { PENDING("ChatDetail.sendChat"); }
