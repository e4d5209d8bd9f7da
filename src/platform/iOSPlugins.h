#pragma once
#include <string>

#include "platform/spans.h"

// What a plug-in of the device could tell of text messages. None is part of the game, so the answers are fixed.
struct iOSPlugins {
    inline static ofProgram<std::string> devide;
    inline static ofProgram<std::string> Myname;

    // Below 0: this device sends no text messages.
    static int Check();
    static int checkCanSendSMS();
    // The way the screen should turn: 0 leaves it to the device.
    static int checkRotation() { return 0; }
    // 1 when the player has come back from the device's own message screen.
    static int unpause() { return 0; }
    static void SMSsend(const std::string& phonenumber, const std::string& bodytext, int n) {}
    static void Send() {}
    static void back() {}
};
