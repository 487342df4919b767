// What lies on the battlefield until the player taps it or swipes over it, and collects itself after a while.
#pragma once

#include <vector>

#include "engine/base/geometry.h"
#include "engine/scene/component.h"

class cCollectTouch : public Component {
public:
    virtual bool collect() = 0;  // false when it has been, or can't be
    void autoCollect();          // nobody has touched it
    bool isInTouch(Vec2 point) const;

protected:
    void collectAfter(float seconds);

    float _heightTouch = 0;  // of the middle of what is seen, above the ground
};

class cRewardDropList {
public:
    void addTouch(cCollectTouch* drop) { _touches.emplace_back(drop); }
    void removeTouch(cCollectTouch* drop);
    bool isTouchBegan(Vec2 point);  // in the world; collects the first one there
    void collectAll();

private:
    std::vector<Weak<cCollectTouch>> _touches;
};
