// Shakes a node around its place: fully for the first half, then less and less.
#pragma once

#include "engine/scene/action.h"

class Shake : public IntervalAction {
public:
    static Shake* create(float duration, float speed, float magnitude) {
        return make<Shake>(duration, speed, magnitude);
    }
    Shake(float duration, float speed, float magnitude);

    float _speedX, _speedY;  // of the noise on each axis; at first the same

    static float noise(float x, float y);  // simplex noise, about -1 to 1

    void start(Node* target) override;
    void stop() override;
    void update(float t) override;
    Ref<Action> copy() const override;

private:
    float _magnitude, _seed = 0;
};
