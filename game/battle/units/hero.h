// A unit on the battlefield.
#pragma once

#include "engine/scene/node.h"

class cHero : public Node {
public:
    bool isDestroy() const { return _isDestroy; }
    Vec2 getCenterPos() const { return position() + _bodyRect.center(); }  // in its parent's space

    Rect _bodyRect;  // around its position

protected:
    bool _isDestroy = false;
};
