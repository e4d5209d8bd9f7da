#include "engine/MainThread.h"

#include <atomic>
#include <deque>
#include <exception>
#include <thread>

#include "engine/Log.h"

namespace engine {

namespace {

// Work for the main thread. Sender and main thread share it, so it stays valid when the sender gives up waiting.
struct Request {
    enum State { Waiting, Running, Done, Failed, Dropped };  // the last three are final
    std::function<void()> work;
    State state = Waiting;
};

std::mutex lock;
std::condition_variable finished;
std::deque<std::shared_ptr<Request>> requests;
// Empty until claim() is called. Until then every thread counts as the main one.
std::atomic<std::thread::id> mainThread;

bool attempt(const std::function<void()>& work) {
    try {
        work();
        return true;
    } catch (const std::exception& e) {
        logUnlessRepeated(std::string("main thread: ") + e.what());
        return false;
    }
}

}  // namespace

void MainThread::claim() { mainThread = std::this_thread::get_id(); }

bool MainThread::isCurrent() {
    const std::thread::id main = mainThread;
    return main == std::thread::id() || main == std::this_thread::get_id();
}

bool MainThread::perform(std::function<void()> work, std::chrono::milliseconds timeout, IfLate late) {
    if (isCurrent()) return attempt(work);
    const auto request = std::make_shared<Request>(std::move(work));
    std::unique_lock guard(lock);
    requests.push_back(request);
    finished.wait_for(guard, timeout, [&] { return request->state > Request::Running; });
    if (request->state == Request::Waiting && late == IfLate::Drop) {
        request->state = Request::Dropped;
        // The main thread will skip this request, so its work is destroyed now.
        work = std::move(request->work);
        guard.unlock();
        work = nullptr;
        return false;
    }
    return request->state == Request::Done;
}

void MainThread::runRequestedWork() {
    std::unique_lock guard(lock);
    // Requests that come meanwhile wait for the next tick.
    for (size_t n = requests.size(); n > 0 && !requests.empty(); n--) {
        const auto request = requests.front();
        requests.pop_front();
        if (request->state == Request::Dropped) continue;
        request->state = Request::Running;
        guard.unlock();
        const bool done = attempt(request->work);
        request->work = nullptr;
        guard.lock();
        request->state = done ? Request::Done : Request::Failed;
        finished.notify_all();
    }
}

ServiceSlot::Place ServiceSlot::reserve(const std::string& name, std::chrono::milliseconds timeToWait) {
    std::unique_lock guard(state->lock);
    if (!state->freed.wait_for(guard, timeToWait, [&] { return !state->taken; })) return {};
    state->taken = true;
    state->name = name;
    // When the last copy of the Place is destroyed, the slot is free again.
    return Place(state.get(), [state = state](void*) {
        {
            const std::lock_guard guard(state->lock);
            state->taken = false;
        }
        state->freed.notify_one();
    });
}

std::string ServiceSlot::reservedFor() const {
    const std::lock_guard guard(state->lock);
    return state->name;
}

}  // namespace engine
