/*
 * Builds the owner as a std::shared_ptr<Object>, which is also what makes shared_from_this(), and
 * so self(), work.
 */
#include "platform/handles.h"

std::shared_ptr<void> makeOwner(Object* object) {
    return std::shared_ptr<Object>(object, [](Object* leaving) { engine::Leaving::add(leaving); });
}
