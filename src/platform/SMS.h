#pragma once
#include <string>

#include "platform/spans.h"

// Passes text messages on to iOSPlugins, which does not send them. Any thread may call send(); the main thread does the
// work.
struct SMS {
    // Returns a number below 0 when the device can send no text messages or the main thread did not answer in time.
    static int send(const std::string& content, const std::string& to);
    static void update();

private:
    static int __send(const std::string& content, const std::string& to);
    static int _send(const std::string& content, const std::string& to);
    static void OnSMS();

    // Is a message waiting to be sent? Has update() anything left to do? How many ticks has update() waited?
    inline static ofRun<bool> sendEnable = false;
    inline static ofRun<bool> f = false;
    inline static ofRun<int> time0 = 0;
};
