#pragma once
#include "platform/handles.h"

// What a command runs by itself, in place of telling its owner.
struct IAction : Object {
    virtual void perform() = 0;
};
