#include "platform/SMS.h"

#include <chrono>

#include "engine/Log.h"
#include "engine/MainThread.h"
#include "platform/handles.h"
#include "platform/iOSPlugins.h"

using engine::MainThread;

int SMS::send(const std::string& content, const std::string& to) {
    return MainThread::isCurrent() ? __send(content, to) : _send(content, to);
}

int SMS::__send(const std::string& content, const std::string& to) {
    const int p = iOSPlugins::Check();
    if (p < 0) return p;
    sendEnable = true;
    f = true;
    iOSPlugins::SMSsend(to, content, p);
    return p;
}

int SMS::_send(const std::string& content, const std::string& to) {
    static ofProgram<engine::ServiceSlot> slot;
    const auto start = std::chrono::steady_clock::now();
    auto reservation = slot.reserve(content, MainThread::timeToWait);
    if (!reservation) {
        engine::log("CANNOT SEND SMS " + content + " WHEN SENDING " + slot.reservedFor());
        return -1;
    }
    // The slot stays taken as long as the lambda holds `reservation`.
    const auto result = MainThread::run([content, to, reservation = std::move(reservation)] {
        int sent = -1;
        if (!guarded("send a text message", [&] { sent = __send(content, to); })) engine::log("CANNOT SEND SMS");
        return sent;
    });
    if (!result) {
        engine::log("TOO LONG FOR SEND SMS " + content);
        return -1;
    }
    const auto waited = std::chrono::steady_clock::now() - start;
    engine::log("Send SMS " + content + " done in " +
                std::to_string(std::chrono::duration_cast<std::chrono::milliseconds>(waited).count()) + "ms");
    return *result;
}

void SMS::update() {
    if (f) OnSMS();
}

// The device needs a few ticks to rotate its screen before the plug-in sends a message, and again when the player has
// come back from the device's own message screen.
void SMS::OnSMS() {
    constexpr int ticksToWait = 5;
    if (sendEnable && time0++ >= ticksToWait) {
        iOSPlugins::Send();
        time0 = 0;
        sendEnable = false;
    }
    if (iOSPlugins::unpause() == 1 && time0++ >= ticksToWait) {
        f = false;
        iOSPlugins::back();
        time0 = 0;
    }
}
