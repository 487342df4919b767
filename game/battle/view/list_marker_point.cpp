#include "game/battle/view/list_marker_point.h"

// TODO: these are still empty.
cListMarkerPoint::cListMarkerPoint() {}
cMarkerPoint* cListMarkerPoint::getMarkAvail(int, bool) {
    return {};
}
cMarkerPoint* cListMarkerPoint::getMarker(int, int) {
    return {};
}
