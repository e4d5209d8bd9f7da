#pragma once
#include <memory>
#include <utility>
#include <vector>

namespace engine {

// Objects whose last handle is gone. The engine empties the list after each of its callbacks, so nothing dies at work.
struct Leaving {
    static inline std::vector<std::shared_ptr<void>> list;
    static void sweep() {
        while (!list.empty()) {
            auto now = std::move(list);
            list.clear();
            now.clear();
        }
    }
};

}  // namespace engine
