// How an attack gets to where it strikes. This plain one only waits.
#pragma once

#include "engine/scene/node.h"

class cProjectFly : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cProjectFly";

    cProjectFly() { setName(COMPONENT_NAME); }
    virtual void onUpdate(float dt) {  // one step
        if (!isHasReachTarget()) _timeElapsed += dt;
    }
    bool isHasReachTarget() const { return _timeElapsed >= _duration; }
    virtual bool isCollided() const { return true; }  // with the point that it is aimed at

    bool isRotate = false;  // points where it flies

protected:
    void turnTo(Vec2 way) {
        if (isRotate) owner()->setRotation(std::atan2(way.y, way.x) * -57.29578f);
    }

    float _timeElapsed = 0, _duration = 0.05f;  // seconds
};
