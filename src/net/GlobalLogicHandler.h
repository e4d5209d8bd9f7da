#pragma once
#include <string>

// Tells the player that there is no connection.
class GlobalLogicHandler {
public:
    static GlobalLogicHandler* gI();
    virtual ~GlobalLogicHandler() = default;
    virtual void onConnectFail();
    virtual void onDisconnect();
    virtual void onConnectOK() {}

    // The notice that was fetched for the next such dialog, once, or `text` when there is none to speak of.
    static std::string noticeOr(const std::string& text);
};
