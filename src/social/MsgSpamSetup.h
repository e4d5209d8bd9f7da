#pragma once
#include "ui/MsgDialog.h"

// Whom the player wants to hear from.
class MsgSpamSetup : public MsgDialog {
public:
    void setinfo();
    static void saveClose();
    // Does the player refuse this kind of message from that sender?
    static bool isCheckSpam(int index, const std::string& name);
};
