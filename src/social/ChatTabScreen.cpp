#include "social/ChatTabScreen.h"

void ChatTabScreen::addNewChat(const std::string& name, const std::string& FristContent, const std::string& content,
                               int8_t type, bool isFocus, int color) {
    PENDING("a line in the chat window");
}

void ChatTabScreen::addNewChatCheckSpam(const std::string& name, const std::string& FristContent,
                                        const std::string& content, int8_t type, bool isFocus) {
    PENDING("a private message in the chat window");
}

void ChatTabScreen::checkRemoveTab(const std::string& name) { PENDING("closing a conversation"); }

void ChatTabScreen::checkRemove() { PENDING("shortening long conversations"); }

void ChatTabScreen::getCurTab(int id) { PENDING("turning to a conversation"); }

void ChatTabScreen::updateCamTab() { PENDING("the strip of conversations"); }
