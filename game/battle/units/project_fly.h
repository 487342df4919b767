// How an attack gets to where it strikes. This plain one only waits.
#pragma once

#include "engine/scene/component.h"

class cProjectFly : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cProjectFly";

    cProjectFly() { setName(COMPONENT_NAME); }
    virtual void onUpdate(float dt) {
        if (!isHasReachTarget()) timeElapsed += dt;
    }
    bool isHasReachTarget() const { return timeElapsed >= speed; }

    float timeElapsed = 0;
    float speed = 0.05f;  // here: seconds
};
