#include "engine/base/workers.h"

#include <algorithm>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

namespace {
struct Queue {
    std::mutex lock;
    std::condition_variable filled;
    std::deque<std::function<void()>> waiting;

    Queue() {
        unsigned others = std::clamp(std::thread::hardware_concurrency(), 2u, 5u) - 1;
        for (unsigned i = 0; i < others; ++i) std::thread([this] { work(); }).detach();
    }

    [[noreturn]] void work() {
        for (;;) {
            std::unique_lock guard(lock);
            filled.wait(guard, [this] { return !waiting.empty(); });
            auto next = std::move(waiting.front());
            waiting.pop_front();
            guard.unlock();
            next();
        }
    }
};
}

void Workers::add(std::function<void()> work) {
    static Queue& queue = *new Queue;  // for good: its threads end with the process
    {
        std::lock_guard guard(queue.lock);
        queue.waiting.push_back(std::move(work));
    }
    queue.filled.notify_one();
}
