#pragma once
#include <cstdint>
#include <string>

#include "ui/MainScreen.h"

// The chat window, with a tab for each conversation.
class ChatTabScreen : public MainScreen {
public:
    void create();
    void addNewChat(const std::string& name, const std::string& FristContent, const std::string& content, int8_t type,
                    bool isFocus);
    void addNewChat(const std::string& name, const std::string& FristContent, const std::string& content, int8_t type,
                    bool isFocus, int color);
    void addNewChatCheckSpam(const std::string& name, const std::string& FristContent, const std::string& content,
                             int8_t type, bool isFocus);
    void checkRemoveTab(const std::string& name);
};
