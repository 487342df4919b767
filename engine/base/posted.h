// Closures that wait for the loop's next tick. What comes from outside or from other threads enters this way.
#pragma once

#include <functional>
#include <vector>

namespace Posted {
void add(std::function<void()>&& closure);  // from any thread
std::vector<std::function<void()>> take();  // for the loop
}
