/*
 * Keeps one request and its action in shared slots until update(), called repeatedly, finds the
 * request done.
 */
#include "net/Net.h"

#include <utility>

#include "engine/Http.h"
#include "engine/Log.h"
#include "platform/IKAction.h"
#include "platform/myReader.h"

void Net::connectHTTP(const std::string& link, const Ref<IKAction>& action) {
    if (www) engine::log("GET HTTP BUSY");
    engine::log("REQUEST " + link);
    www = engine::Http::get(link);
    h = action;
}

void Net::update() {
    if (!www || !www->pollDone()) return;
    const auto text = myReader::validText(std::exchange(www, nullptr)->text());
    // Both slots are empty by now, so the action may itself call connectHTTP().
    if (const auto action = std::exchange(h, nullptr)) action->perform(text);
}
