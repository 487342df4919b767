#include "engine/base/object.h"

#include <vector>

static constexpr uint32_t kDying = 1u << 30;

Object::~Object() {
    if (_sight) {
        _sight->object = nullptr;
        lookAway(_sight);
    }
}

void Object::die() {
    _owners = kDying;  // its last calls may hand it around once more
    onDeath();
    if (_owners > kDying) {  // one of them kept it
        _owners -= kDying;
        return;
    }
    if (_sight) _sight->object = nullptr;
    delete this;
}

Object::Sight* Object::sight() {
    if (!_sight) _sight = new Sight{_owners < kDying ? this : nullptr, 1};
    return _sight;
}

void Object::lookAway(Sight* sight) {
    if (--sight->lookers == 0) delete sight;
}

static std::vector<Ref<Object>>& pool() {
    static std::vector<Ref<Object>> objects;
    return objects;
}

void ReleasePool::add(Ref<Object> object) {
    pool().push_back(std::move(object));
}

void ReleasePool::drain() {
    while (!pool().empty()) {
        auto released = std::move(pool());
        pool().clear();
        released.clear();  // destructors may add more
    }
}
