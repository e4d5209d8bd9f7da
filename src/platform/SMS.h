#pragma once
#include <string>

#include "platform/spans.h"

// Sends text messages on some phones. Here it sends none, as iOSPlugins only stands in for the phone's plug-in. Any
// thread may call send(); the main thread does the work.
struct SMS {
    // Returns a number below 0 when the device can send no text messages or the main thread did not answer in time.
    static int send(const std::string& content, const std::string& to);
    static void update();

private:
    static int __send(const std::string& content, const std::string& to);
    static int _send(const std::string& content, const std::string& to);
    static void OnSMS();

    inline static ofRun<bool> sendEnable = false;  // whether a message waits to be sent
    inline static ofRun<bool> f = false;           // whether update() has anything left to do
    inline static ofRun<int> time0 = 0;            // how many ticks update() has waited
};
