#pragma once
#include <memory>
#include <mutex>
#include <utility>
#include <vector>

namespace engine {

// Objects whose last handle is gone. Any thread may add one. The engine destroys them after each tick, event and
// repaint, so that no object goes while one of its own functions runs.
struct Leaving {
    template <class T>
    static void add(T* t) {
        std::shared_ptr<void> last(t);
        const std::lock_guard guard(lock);
        list.push_back(std::move(last));
    }
    static void destroyAll() {
        while (true) {
            std::vector<std::shared_ptr<void>> leaving;
            {
                const std::lock_guard guard(lock);
                leaving.swap(list);
            }
            if (leaving.empty()) return;
        }
    }

private:
    // These two are never destroyed, as handles in static fields release their objects after the end of main().
    static inline std::vector<std::shared_ptr<void>>& list = *new std::vector<std::shared_ptr<void>>;
    static inline std::mutex& lock = *new std::mutex;
};

}  // namespace engine
