// Other threads, for what takes long and touches nothing that the game's own thread may touch.
#pragma once

#include <functional>
#include <future>
#include <memory>

namespace Workers {
void add(std::function<void()> work);  // done in turn

// The same for work with a result. Whoever drops the future does not wait.
template <class Work>
auto begin(Work work) {
    using Result = std::invoke_result_t<Work>;
    auto task = std::make_shared<std::packaged_task<Result()>>(std::move(work));
    add([task] { (*task)(); });
    return task->get_future();
}
}
