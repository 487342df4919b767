// The wind that blows over the field from time to time while the battle runs at double speed.
#pragma once

#include "engine/scene/node.h"

class cNodeAction;

class cWindSpeedEffect : public Node {
public:
    cWindSpeedEffect();
    void update(float seconds) override;
    void resetTime() { _time = kPause; }  // it blows at once

private:
    static constexpr float kPause = 10;  // seconds
    Weak<cNodeAction> _wind;
    float _time = 0;  // since it began to blow
};
