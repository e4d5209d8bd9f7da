#include "platform/handles.h"

std::shared_ptr<void> ownerOf(Object* object) {
    return std::shared_ptr<Object>(object, [](Object* leaving) { engine::Leaving::add(leaving); });
}
