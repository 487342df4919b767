// The spots of the battlefield, read once for each battle from a layout that is never shown.
#pragma once

#include <array>
#include <vector>

#include "game/battle/units/marker_point.h"

class cListMarkerPoint {
public:
    cListMarkerPoint();

    cMarkerPoint* getMarkAvail(int group, bool random);  // null when all are taken
    cMarkerPoint* getMarker(int group, int idx);         // null outside the group
    const cMarkerPoint& getPosCastle(int slot) const { return _castle[size_t(slot)]; }
    Vec2 getPvpPos(int team, int idx) const { return _starts[size_t(team)][size_t(idx)]; }

private:
    std::array<std::vector<cMarkerPoint>, 3> _groups;
    std::array<std::vector<Vec2>, 2> _starts;  // in the arena
    std::array<cMarkerPoint, 3> _castle;
};
