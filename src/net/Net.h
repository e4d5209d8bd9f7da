#pragma once
#include <string>

#include "platform/handles.h"

struct IKAction;
namespace engine {
class Http;
}

// Fetches one short text from the web at a time, such as the notice for players who cannot connect.
class Net {
public:
    // `action` gets the text later, or an empty one when the fetch fails. A new request replaces an unfinished one.
    static void connectHTTP(const std::string& link, const Ref<IKAction>& action);
    // Delivers a finished text.
    static void update();

private:
    inline static ofRun<std::shared_ptr<engine::Http>> www;
    inline static ofRun<Ref<IKAction>> h;
};
