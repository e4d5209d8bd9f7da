#pragma once
#include <string>

#include "ui/AvMain.h"

class TField;

// One conversation of a chat window.
class ChatDetail : public AvMain {
public:
    // Sends the typed line and shows it under the player's name.
    void addStartChat(const std::string& nametext);
    // The same for the chat of a clan.
    void sendChat();

    // Only conversations in which one can answer have a line.
    Ref<TField> tfchat;
    // Something in it has not been read.
    bool isNew = false;
};
