#include "game/core/singleton.h"

#include <vector>

static std::vector<void (*)()> drops;

void DroppedAtReload::add(void (*drop)()) {
    drops.push_back(drop);
}

void DroppedAtReload::dropAll() {
    while (!drops.empty()) {  // a service that goes may call another one back to life
        auto drop = drops.back();
        drops.pop_back();
        drop();
    }
}
