// Gives static fields their first values back when their span ends. tools/spans finds the fields by their declarations.
#include "platform/spans.h"

#include <deque>
#include <functional>

#include "fields.h"

namespace {

struct Field {
    spans::Span span;
    std::function<void()> startOver;
    std::function<void()> clearHandle;  // empties the handle; only fields of the type Made<T> have this
};

// Starting a field over may add entries to this list. So loops go through the list by index, and it is a deque, which
// never moves its entries.
std::deque<Field>& fields() {
    static ofProgram<std::deque<Field>> all;
    return all;
}

template <class T>
void startOver(Ref<T>& made) {
    if constexpr (requires { made->removeAllElements(); })
        if (made) return made->removeAllElements();
    if constexpr (requires { made->clear(); })
        if (made) return made->clear();
    made = make<T>();
}

// Notes the first value of every field, before the game has changed any.
const bool areNoted = [] {
    visitFields([](spans::Span span, const char*, auto& field, auto isMade) {
        if constexpr (isMade)
            fields().push_back({span, [&field] { startOver(field); }, [&field] { field = nullptr; }});
        else if constexpr (requires { field.load(); })
            fields().push_back({span, [&field, first = field.load()] { field = first; }, {}});
        else
            fields().push_back({span, [&field, first = field] { field = first; }, {}});
    });
    return true;
}();

}  // namespace

void spans::atEndOf(Span span, void* field, void (*startOver)(void*)) {
    fields().push_back({span, [field, startOver] { startOver(field); }, {}});
}

// Called when the game starts: makes the objects of all fields of the type Made<T>, which are empty until then.
void spans::begin() {
    for (size_t i = 0; i < fields().size(); i++)
        if (const auto& field = fields()[i]; field.clearHandle) field.startOver();
}

void spans::end(Span span) {
    const bool isGameStopping = span >= Run;
    for (size_t i = 0; i < fields().size(); i++)
        if (const auto& field = fields()[i]; field.span <= span)
            (isGameStopping && field.clearHandle ? field.clearHandle : field.startOver)();
}
