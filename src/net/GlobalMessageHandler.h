#pragma once
#include "net/Cmd_Message.h"
#include "net/IMessageHandler.h"

class GlobalLogicHandler;

// Hands every received message to the method that reads it. A message without such a method is logged and dropped.
class GlobalMessageHandler : public Cmd_Message, public IMessageHandler {
public:
    static GlobalMessageHandler* gI();
    void onMessage(const Ref<Message>& msg) override;
    void onConnectionFail() override;
    void onDisconnected() override;
    void onConnectOK() override {}
    void setGameLogicHandler(GlobalLogicHandler* handler) { globalLogicHandler = handler; }

private:
    GlobalMessageHandler();
    GlobalLogicHandler* globalLogicHandler;
};
