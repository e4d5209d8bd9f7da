#pragma once
#include <string>

#include "platform/handles.h"

// Receives a text that comes later: a finished web request, the text typed on the on-screen keyboard.
struct IKAction : Object {
    virtual void perform(const std::string& text) = 0;
};
