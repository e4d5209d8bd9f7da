#pragma once
#include "platform/handles.h"

// An action that a command performs itself, instead of calling its owner.
struct IAction : Object {
    virtual void perform() = 0;
};
