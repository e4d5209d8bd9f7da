#pragma once
#include <string>

#include "platform/handles.h"

// Receives a text that comes later: the answer to a web request, or what was typed on the on-screen keyboard.
struct IKAction : Object {
    virtual void perform(const std::string& text) = 0;
};
