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

    // Takes the notice for players without a connection out of GameCanvas::infoDisConnect, and returns it.
    // Without a notice this returns `text`. A notice of ten characters or fewer counts as none.
    static std::string takeNoticeOr(const std::string& text);
};
