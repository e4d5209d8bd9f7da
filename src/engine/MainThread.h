#pragma once
#include <chrono>
#include <condition_variable>
#include <functional>
#include <memory>
#include <mutex>
#include <optional>
#include <string>
#include <type_traits>

namespace engine {

// Lets another thread have something done on the main thread.
struct MainThread {
    // How long other threads wait for the main thread.
    static inline std::chrono::milliseconds timeToWait{2500};
    // What happens to a request that has not begun when its sender gives up waiting.
    enum class Late { Drop, Run };

    // Makes the calling thread the main one.
    static void claim();
    static bool isCurrent();

    // Runs `work` on the main thread, or at once when this is the main thread. Returns its result (true if it has
    // none), or nothing when it failed or took longer than `timeout`. As `work` may still run after that, it must hold
    // by value whatever it uses.
    template <class F>
    static auto run(F work, std::chrono::milliseconds timeout = timeToWait, Late late = Late::Drop) {
        using Result = std::invoke_result_t<F>;
        using Kept = std::conditional_t<std::is_void_v<Result>, bool, Result>;
        const auto result = std::make_shared<std::optional<Kept>>();
        auto job = [result, work = std::move(work)]() mutable {
            if constexpr (std::is_void_v<Result>) {
                work();
                *result = true;
            } else {
                *result = work();
            }
        };
        return perform(std::move(job), timeout, late) ? std::move(*result) : std::optional<Kept>();
    }

    // Does what other threads have asked for. The main thread calls this at the start of each tick.
    static void serve();

private:
    static bool perform(std::function<void()> work, std::chrono::milliseconds timeout, Late late);
};

// Guards a service that takes one request at a time, such as the record store. Keep the Place in the work of the
// request: when the work is destroyed, which may be after its sender gave up, the mailbox is free again.
class Mailbox {
public:
    using Place = std::shared_ptr<void>;
    // Takes the mailbox for a request of this name. Returns an empty Place when another request still holds the
    // mailbox after `timeToWait`; pending() is the name of that request.
    Place take(const std::string& name, std::chrono::milliseconds timeToWait = {});
    std::string pending() const;

private:
    struct State {
        std::mutex lock;
        std::condition_variable freed;
        bool taken = false;
        std::string name;
    };
    std::shared_ptr<State> state = std::make_shared<State>();
};

}  // namespace engine
