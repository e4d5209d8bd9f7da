#pragma once
#include <string>

#include "platform/spans.h"

// Stands in for a device's plug-in that sends text messages. It sends nothing, and only guesses from the device's
// model whether the device could.
struct iOSPlugins {
    inline static ofProgram<std::string> devide;  // the device's model
    inline static ofProgram<std::string> Myname;  // the name of its system

    // What Check() and checkCanSendSMS() return.
    static constexpr int CANNOT_SEND = -1, CAN_SEND = 0, CAN_SEND_WITH_OLD_SYSTEM = 1;
    static int Check();
    static int checkCanSendSMS();
    // Returns how the screen should turn; 0 leaves it to the device.
    static int checkRotation() { return 0; }
    // Returns 1 when the player has come back from the device's own message screen.
    static int unpause() { return 0; }
    static void SMSsend(const std::string& phonenumber, const std::string& bodytext, int n) {}
    static void Send() {}
    static void back() {}
};
