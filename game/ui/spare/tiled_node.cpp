#include "game/ui/spare/tiled_node.h"

#include <cmath>

#include "engine/widgets/shapes.h"
#include "game/core/utils.h"
#include "game/ui/colours.h"

cTiledNode* cTiledNode::create(const std::string& fileName) {
    return make<cTiledNode>(fileName);
}

static std::vector<Vec2> placed(const std::vector<Vec2>& points, Vec2 at) {
    std::vector<Vec2> result;
    for (Vec2 point : points) result.push_back(at + Vec2{std::trunc(point.x), -std::trunc(point.y)});
    return result;
}

static cTiledObject read(const TiledMap::Object& source) {
    cTiledObject object;
    auto text = [&](const char* key) {
        auto found = source.values.find(key);
        return found == source.values.end() ? std::string() : found->second;
    };
    object.properties = source.values;
    object.id = cUtils::toInt(text("id"), 0);
    object.name = text("name");
    object.position = source.area.origin();
    object.size = source.area.size();
    if (source.polyline) {
        object.type = cTiledObject::Polyline;
        object.polylinePoints = placed(*source.polyline, object.position);
    } else if (source.polygon) {
        object.type = cTiledObject::Polygon;
        object.polygonPoints = placed(*source.polygon, object.position);
    } else if (object.size == Size{}) {
        object.type = cTiledObject::Point;
    }
    return object;
}

std::vector<cTiledObject> cTiledNode::getObjectsByGroup(const std::string& groupName) const {
    std::vector<cTiledObject> objects;
    if (auto* sources = group(groupName))
        for (auto& source : *sources) objects.push_back(read(source));
    return objects;
}

void cTiledNode::bindingObjects(const std::string& groupName) {
    for (auto& object : getObjectsByGroup(groupName)) {
        if (object.type == cTiledObject::Polyline) {
            if (!object.polylinePoints.empty()) _polylines.push_back(object.polylinePoints);
        } else if (object.type == cTiledObject::Polygon) {
            if (!object.polygonPoints.empty()) _polygons.push_back(object.polygonPoints);
        } else {
            _rectangles.push_back({object.position, object.size});
        }
    }
}

void cTiledNode::drawDebug() {
    constexpr float kWidth = 2;
    auto* outlines = make<DrawNode>();
    for (auto& points : _polygons) outlines->polygon(points, colours::kWhite, kWidth);
    for (auto& points : _polylines) outlines->polygon(points, colours::kWhite, kWidth, false);
    for (auto& area : _rectangles) outlines->rect(area, colours::kWhite, kWidth);
    addChild(outlines);
}
