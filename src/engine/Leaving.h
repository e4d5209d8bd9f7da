#pragma once
#include <memory>
#include <mutex>
#include <utility>
#include <vector>

namespace engine {

// Objects whose last handle is gone, on whatever thread. The engine empties the list after each of its callbacks, so
// nothing dies at work.
struct Leaving {
    template <class T>
    static void add(T* t) {
        std::shared_ptr<void> last(t);
        const std::lock_guard guard(lock);
        list.push_back(std::move(last));
    }
    static void sweep() {
        while (true) {
            std::vector<std::shared_ptr<void>> now;
            {
                const std::lock_guard guard(lock);
                now.swap(list);
            }
            if (now.empty()) return;
        }
    }

private:
    // Never destroyed: handles in static fields let go of their objects after the program's end.
    static inline std::vector<std::shared_ptr<void>>& list = *new std::vector<std::shared_ptr<void>>;
    static inline std::mutex& lock = *new std::mutex;
};

}  // namespace engine
