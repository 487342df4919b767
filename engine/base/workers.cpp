#include "engine/base/workers.h"

#include <SDL_cpuinfo.h>

#include <algorithm>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>
#include <vector>

namespace {
class Queue {
public:
    Queue() {
        // SDL's first look at the processor isn't safe on several threads: most sounds could stay silent.
        SDL_SIMDGetAlignment();
        unsigned others = std::clamp(std::thread::hardware_concurrency(), 2u, 5u) - 1;
        for (unsigned i = 0; i < others; ++i) _threads.emplace_back([this] { work(); });
    }

    // The process ends. What has not begun is dropped.
    ~Queue() {
        {
            std::lock_guard guard(_lock);
            _isEnding = true;
        }
        _changed.notify_all();
        for (auto& thread : _threads) thread.join();
    }

    void add(std::function<void()> work) {
        {
            std::lock_guard guard(_lock);
            _waiting.push_back(std::move(work));
        }
        _changed.notify_one();
    }

private:
    void work() {
        std::unique_lock guard(_lock);
        for (;;) {
            _changed.wait(guard, [this] { return _isEnding || !_waiting.empty(); });
            if (_isEnding) return;
            auto next = std::move(_waiting.front());
            _waiting.pop_front();
            guard.unlock();
            next();
            next = nullptr;
            guard.lock();
        }
    }

    std::mutex _lock;
    std::condition_variable _changed;
    std::deque<std::function<void()>> _waiting;
    bool _isEnding = false;
    std::vector<std::thread> _threads;
};
}

void Workers::add(std::function<void()> work) {
    static Queue queue;
    queue.add(std::move(work));
}
