#include "game/battle/waves/spawn_region.h"

#include "engine/widgets/panel.h"
#include "game/battle/game_view.h"
#include "game/core/random.h"
#include "game/core/utils.h"
#include "game/ui/resources_ex.h"

void cSpawnRegionGenerate::load() {
    Ref<Node> layout = layouts().createOnlyNodeWithURL("map/spawn_layer.csb");
    for (Node* region : layout->children()) {
        if (dynamic_cast<Panel*>(region)) {
            _regions[region->name()] = Rect{region->position(), region->size()};
            continue;
        }
        std::vector<Vec2> points;
        for (Node* point : region->children()) points.push_back(point->worldPosition());
        if (!points.empty()) _regions[region->name()] = points;
    }
}

static Vec2 pointOf(const Rect& area, int) {
    float x = std::trunc(area.x + Dice::unit() * area.width);
    float y = std::trunc(area.y + Dice::unit() * area.height);
    return {x, y};
}

static Vec2 pointOf(const std::vector<Vec2>& points, int index) {
    return points[size_t(index) % points.size()];
}

Vec2 cSpawnRegionGenerate::getPosSpawn(const std::string& name, int index) const {
    auto region = _regions.find(name);
    if (region == _regions.end()) region = _regions.find("all_random");
    if (region == _regions.end()) return {};
    Vec2 point = std::visit([index](auto& places) { return pointOf(places, index); }, region->second);
    // The regions are drawn at the right edge of the design size; the field may be wider.
    return point + Vec2{battle()._rectGame.width - GAME_SIZE.width, 0};
}
