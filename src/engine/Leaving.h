#pragma once
#include <memory>
#include <utility>
#include <vector>

namespace engine {

// Objects whose last handle is gone. The engine empties the list after each of its callbacks, so nothing dies at work.
struct Leaving {
    // Never destroyed: handles in static fields let go of their objects after the program's end.
    static inline std::vector<std::shared_ptr<void>>& list = *new std::vector<std::shared_ptr<void>>;
    static void sweep() {
        while (!list.empty()) {
            auto now = std::move(list);
            list.clear();
            now.clear();
        }
    }
};

}  // namespace engine
