#pragma once
#include "platform/handles.h"

class Message;

// Receives messages and the fate of the connection, always on the main thread. It outlives the session.
class IMessageHandler {
public:
    virtual ~IMessageHandler() = default;
    virtual void onMessage(const Ref<Message>& msg) = 0;
    virtual void onConnectionFail() = 0;
    virtual void onDisconnected() = 0;
    virtual void onConnectOK() = 0;
};
