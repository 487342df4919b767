// A dotted line on the ground from one unit to another.
#pragma once

#include "engine/scene/node.h"

class Sprite;

class cPathNode : public Node {
public:
    cPathNode();
    void setPath(Vec2 from, Vec2 to);

private:
    Weak<Sprite> _dots;
};

float turnTowards(Vec2 way);  // the rotation of what points there
