#pragma once

// Tells the player that there is no connection.
class GlobalLogicHandler {
public:
    static GlobalLogicHandler* gI();
    virtual ~GlobalLogicHandler() = default;
    virtual void onConnectFail();
    virtual void onDisconnect();
    virtual void onConnectOK() {}
};
