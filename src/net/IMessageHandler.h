#pragma once
#include "platform/handles.h"

class Message;

// Gets the received messages, and is told when the connection has opened, failed or been lost, always on the main
// thread. The handler must exist until the session is closed.
class IMessageHandler {
public:
    virtual ~IMessageHandler() = default;
    virtual void onMessage(const Ref<Message>& msg) = 0;
    virtual void onConnectionFail() = 0;
    virtual void onDisconnected() = 0;
    virtual void onConnectOK() = 0;
};
