#pragma once
#include "ui/MsgDialog.h"

// Whom the player wants to hear from.
class MsgSpamSetup : public MsgDialog {
public:
    static void saveClose();
};
