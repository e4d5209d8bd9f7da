#pragma once
#include <string>

#include "ui/MainScreen.h"

class ChatDetail;

// The chat window: one tab for each conversation, found by its name.
class ChatTabScreen : public MainScreen {
public:
    // Appends a line to the tab `name`, which is made when it is missing. A colour of -1 lets the tab choose.
    void addNewChat(const std::string& name, const std::string& FristContent, const std::string& content, int8_t type,
                    bool isFocus, int color = -1);
    // The same for a private message, unless the player has switched off strangers.
    void addNewChatCheckSpam(const std::string& name, const std::string& FristContent, const std::string& content,
                             int8_t type, bool isFocus);
    void checkRemoveTab(const std::string& name);
    void getCurTab(int id);
    // Measures the strip of tabs anew.
    void updateCamTab();
    // Shortens the long tabs.
    void checkRemove();

    Ref<mVector<ChatDetail>> vecTabChat;
    Ref<ChatDetail> tabCur;
    int idSelect = 0;
};
