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

// The one way for another thread to have something done on the main thread.
struct MainThread {
    // How long other threads wait for it. Tests have all the time in the world.
    static inline std::chrono::milliseconds patience{2500};
    // What becomes of a request that was not begun when its sender gave up.
    enum class Late { Drop, Run };

    // The calling thread is the main one from now on.
    static void claim();
    static bool isCurrent();

    // Gives what `work` gave (true for work without a result), or nothing when it failed or was late. On the main
    // thread it runs at once. Work may outlive its sender's patience, so it holds by value whatever it uses. Its
    // result belongs to the request: a late one reaches nobody, least of all the next sender.
    template <class F>
    static auto run(F work, std::chrono::milliseconds timeout = patience, Late late = Late::Drop) {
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

    // Main thread: does what other threads have asked for. Each tick begins with it.
    static void serve();

private:
    static bool perform(std::function<void()> work, std::chrono::milliseconds timeout, Late late);
};

// The place at a service that takes one request at a time, such as the record store. A request holds it until it is
// done or dropped, also after its sender gave up. Keep the Place in the work: it frees the mailbox when it goes.
class Mailbox {
public:
    using Place = std::shared_ptr<void>;
    // Empty when the mailbox is still taken after `wait`; pending() then names the request in the way.
    Place take(const std::string& name, std::chrono::milliseconds wait = {});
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
