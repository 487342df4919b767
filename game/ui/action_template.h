// Movements that several screens share.
#pragma once

#include "engine/scene/action.h"

class cActionTemplate {
public:
    static Ref<Action> createActionShow(float scale);  // pops up to that scale
};
