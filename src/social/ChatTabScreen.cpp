#include "social/ChatTabScreen.h"

void ChatTabScreen::create() { PENDING("ChatTabScreen.create"); }

void ChatTabScreen::addNewChat(const std::string& name, const std::string& FristContent, const std::string& content,
                               int8_t type, bool isFocus) {
    PENDING("ChatTabScreen.addNewChat");
}

void ChatTabScreen::addNewChat(const std::string& name, const std::string& FristContent, const std::string& content,
                               int8_t type, bool isFocus, int color) {
    PENDING("ChatTabScreen.addNewChat");
}

void ChatTabScreen::addNewChatCheckSpam(const std::string& name, const std::string& FristContent,
                                        const std::string& content, int8_t type, bool isFocus) {
    PENDING("ChatTabScreen.addNewChatCheckSpam");
}

void ChatTabScreen::checkRemoveTab(const std::string& name) { PENDING("ChatTabScreen.checkRemoveTab"); }
