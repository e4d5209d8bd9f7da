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

    // Returns the notice that was fetched for the next such dialog, and forgets it; or `text` when there is no notice
    // of more than ten characters.
    static std::string noticeOr(const std::string& text);
};
