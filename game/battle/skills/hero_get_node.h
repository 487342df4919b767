// A status that is shown as a child of its unit. The unit updates it while it is visible.
#pragma once

#include "engine/scene/node.h"

class cHero;

class cHeroGetNode : public Node {
public:
    virtual void onUpdate(float dt) = 0;

protected:
    cHero* hero() const;  // null before it is added
};
