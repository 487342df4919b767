#include "game/ui/spare/physic_container.h"

void cPhysicObject::onEnter() {
    cSingleton<cPhysicContainer>::GetInstance()->addObject(this);
}

void cPhysicObject::onExit() {
    cSingleton<cPhysicContainer>::GetInstance()->removeObject(this);
}

bool cPhysicContainer::isCollision(const cPhysicObject* a, const cPhysicObject* b) const {
    if (a->_inactive || b->_inactive || !a->owner() || !b->owner()) return false;
    return a->owner()->boundingBox().intersects(b->owner()->boundingBox());
}

void cPhysicContainer::update(float) {
    auto tell = [](cPhysicObject* object, cPhysicObject* other) {
        if (auto callback = object->_callbackCollision) callback(other);
    };
    auto objects = _objects;  // callbacks may remove nodes
    for (size_t i = 0; i < objects.size(); ++i) {
        for (size_t j = i + 1; j < objects.size(); ++j) {
            if (!isCollision(objects[i], objects[j])) continue;
            tell(objects[i], objects[j]);
            tell(objects[j], objects[i]);
        }
    }
}
