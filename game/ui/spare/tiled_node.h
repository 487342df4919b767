// A tiled map whose objects can be read by group, and drawn as outlines to check them.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/layout/tiled_map.h"

struct cTiledObject {
    enum Type { Point, Rectangle, Polyline, Polygon };
    int type = Rectangle;
    std::map<std::string, std::string> properties;  // all that the file says of it
    int id = -1;
    std::string name;
    Vec2 position;
    Size size;
    std::vector<Vec2> polylinePoints, polygonPoints;
};

class cTiledNode : public TiledMap {
public:
    static cTiledNode* create(const std::string& fileName);  // null when it can't be loaded

    std::vector<cTiledObject> getObjectsByGroup(const std::string& groupName) const;

    void bindingObjects(const std::string& groupName);  // adds the group to what drawDebug shows
    void drawDebug();

private:
    std::vector<std::vector<Vec2>> _polygons, _polylines;
    std::vector<Rect> _rectangles;
};
