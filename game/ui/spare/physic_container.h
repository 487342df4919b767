// Tells nodes that overlap about each other.
#pragma once

#include <functional>
#include <vector>

#include "engine/scene/node.h"
#include "game/core/singleton.h"

class cPhysicObject : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cPhysicObject";

    cPhysicObject() { setName(COMPONENT_NAME); }

    int _inactive = 0;  // other than 0: overlaps nobody
    std::function<void(cPhysicObject*)> _callbackCollision;

    void onEnter() override;
    void onExit() override;
};

// All objects in the running scene. Reached through cSingleton<cPhysicContainer>.
class cPhysicContainer {
public:
    void addObject(cPhysicObject* object) { _objects.push_back(object); }
    void removeObject(cPhysicObject* object) { std::erase(_objects, Ref<cPhysicObject>(object)); }

    // By the bounding boxes in their parents' spaces.
    bool isCollision(const cPhysicObject* a, const cPhysicObject* b) const;
    void update(float seconds);  // calls both of each pair

private:
    std::vector<Ref<cPhysicObject>> _objects;
};
