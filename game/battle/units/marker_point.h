// A spot where units gather or are placed. Units keep copies; the list's own says whether it is taken.
#pragma once

#include "engine/base/geometry.h"

struct cMarkerPoint {
    enum Group { MELEE, BUFF, ARCHER };

    bool exists() const { return idx >= 0; }

    Size size;     // of the area around it, if it has one
    int idx = -1;  // within its group
    int type = MELEE;
    Vec2 pos;  // on the battlefield
    bool isUsing = false;
};
