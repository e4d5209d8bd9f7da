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
    enum class IfLate { Drop, Run };

    // Makes the calling thread the main one.
    static void claim();
    static bool isCurrent();

    // Runs `work` on the main thread, and waits for it. The main thread itself may call this, too.
    // Returns the result of `work`, or true if it returns none. Returns nothing if `work` fails or takes longer than
    // `timeout`. After a timeout `work` may still run, so it must hold by value whatever it uses.
    template <class F>
    static auto run(F work, std::chrono::milliseconds timeout = timeToWait, IfLate late = IfLate::Drop) {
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
    static void runRequestedWork();

private:
    static bool perform(std::function<void()> work, std::chrono::milliseconds timeout, IfLate late);
};

// Lets a service, such as the record store, take one request at a time. The sender reserves a Place, and moves it into
// the lambda for MainThread::run. So the slot stays taken until that lambda is destroyed, even if the sender gives up.
class ServiceSlot {
public:
    using Place = std::shared_ptr<void>;
    // Reserves the slot for a request of this name. Returns an empty Place if another request still has the slot after
    // `timeToWait`.
    Place reserve(const std::string& name, std::chrono::milliseconds timeToWait = {});
    std::string reservedFor() const;  // the name of the request that has the slot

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
