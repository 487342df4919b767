// A map of the Tiled editor (TMX): its layers are drawn, its objects are data. Lengths are the map's pixels,
// as design units.
#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/scene/node.h"

class TiledMap : public Node {
public:
    struct Object {
        Rect area;                                  // y up, as everywhere
        std::map<std::string, std::string> values;  // attributes as they stand in the file, and properties
        std::optional<std::vector<Vec2>> polyline, polygon;  // from where the area begins, y down
    };

    // Upright maps with layers in CSV. False when the file is missing or of another kind.
    bool init(const std::string& path);

    const std::vector<Object>* group(const std::string& name) const;  // null when there is none

private:
    std::map<std::string, std::vector<Object>> _groups;
};
