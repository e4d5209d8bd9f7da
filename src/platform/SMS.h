#pragma once
#include <string>

#include "platform/spans.h"

// Hands text messages to the device. Any thread may send; the main thread does it.
struct SMS {
    // Below 0: not sent.
    static int send(const std::string& content, const std::string& to);
    static void update();

private:
    static int __send(const std::string& content, const std::string& to);
    static int _send(const std::string& content, const std::string& to);
    static void OnSMS();

    // The plug-in still has a message to send, and steps to follow it up.
    inline static ofRun<bool> sendEnable = false;
    inline static ofRun<bool> f = false;
    inline static ofRun<int> time0 = 0;
};
