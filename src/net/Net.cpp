#include "net/Net.h"

#include <utility>

#include "engine/Http.h"
#include "engine/Log.h"
#include "platform/Util.h"
#include "ui/IKAction.h"

void Net::connectHTTP(const std::string& link, const Ref<IKAction>& action) {
    if (www) engine::log("GET HTTP BUSY");
    engine::log("REQUEST " + link);
    www = engine::Http::get(link);
    h = action;
}

void Net::update() {
    if (!www || !www->isDone()) return;
    const auto text = Util::validText(std::exchange(www, nullptr)->text());
    if (const auto action = std::exchange(h, nullptr)) action->perform(text);
}
