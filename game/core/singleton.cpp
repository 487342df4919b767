#include "game/core/singleton.h"

#include <vector>

static std::vector<std::function<void()>> drops;

void DroppedAtReload::add(std::function<void()> drop) {
    drops.push_back(std::move(drop));
}

void DroppedAtReload::dropAll() {
    while (!drops.empty()) {  // a service that goes may call another one back to life
        auto drop = std::move(drops.back());
        drops.pop_back();
        drop();
    }
}
