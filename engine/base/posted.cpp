#include "engine/base/posted.h"

#include <mutex>
#include <utility>

static std::mutex lock;
static std::vector<std::function<void()>> waiting;

void Posted::add(std::function<void()>&& closure) {
    std::lock_guard guard(lock);
    waiting.push_back(std::move(closure));
    closure = nullptr;  // a small one that was moved may leave a copy, which must not be the last
}

std::vector<std::function<void()>> Posted::take() {
    std::lock_guard guard(lock);
    return std::exchange(waiting, {});
}
