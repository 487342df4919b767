#include "game/battle/field/list_marker_point.h"

#include <algorithm>

#include "game/core/random.h"
#include "game/core/utils.h"
#include "game/ui/resources_ex.h"

static std::vector<Vec2> pointsOf(const Node& layout, const char* name, Vec2 offset) {
    std::vector<Vec2> points;
    if (Node* group = layout.find(name))
        for (Node* point : group->children())
            points.push_back(offset + group->position() + point->position());
    return points;
}

static std::vector<cMarkerPoint> markersAt(const std::vector<Vec2>& points, int type) {
    std::vector<cMarkerPoint> markers;
    for (Vec2 point : points) markers.push_back({{}, int(markers.size()), type, point});
    return markers;
}

cListMarkerPoint::cListMarkerPoint() {
    Ref<Node> layout = layouts().createOnlyNodeWithURL("game_play/marker_point.csb");
    static constexpr const char* kGroups[] = {"melee", "buff", "archer"};
    for (int group : {cMarkerPoint::MELEE, cMarkerPoint::BUFF, cMarkerPoint::ARCHER})
        _groups[size_t(group)] = markersAt(pointsOf(*layout, kGroups[group], {}), group);

    Size more = cUtils::getSizeMore();
    Vec2 middle{more.width / 2, more.height / 2};
    _starts = {pointsOf(*layout, "pvp_user", middle), pointsOf(*layout, "pvp_enemy", middle)};
    auto castle = markersAt(pointsOf(*layout, "castle", {0, middle.y}), cMarkerPoint::MELEE);
    std::copy_n(castle.begin(), std::min(castle.size(), _castle.size()), _castle.begin());
}

cMarkerPoint* cListMarkerPoint::getMarkAvail(int group, bool random) {
    std::vector<cMarkerPoint*> free;
    for (cMarkerPoint& marker : _groups[size_t(group)])
        if (!marker.isUsing) free.push_back(&marker);
    if (free.empty()) return nullptr;
    return free[random ? size_t(Random::between(0, int(free.size()) - 1)) : 0];
}

cMarkerPoint* cListMarkerPoint::getMarker(int group, int idx) {
    if (group < 0 || group >= int(_groups.size())) return nullptr;
    auto& markers = _groups[size_t(group)];
    return idx >= 0 && idx < int(markers.size()) ? &markers[size_t(idx)] : nullptr;
}
