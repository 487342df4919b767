// Flies in an arc, in battle time.
#pragma once

#include "game/battle/attacks/project_fly.h"

class cCurveProjectFly : public cProjectFly {
public:
    // `speed` in cells of 20 a second. `height`: how far the arc rises, for each second of the flight.
    void setProjectFly(float speed, Vec2 from, Vec2 to, float height);
    float getHeight() const { return _height; }  // in the middle of its way
    void setHeight(float height) { _height = height; }

    void onUpdate(float dt) override;
    bool isCollided() const override;

private:
    Vec2 calculatePos(float part) const;  // of its way, 0 to 1

    Vec2 _posStart, _posEnd;
    float _height = 0;
};
