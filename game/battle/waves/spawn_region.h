// Where enemies come from: named areas and rows of points, drawn in a layout that is never shown.
#pragma once

#include <map>
#include <string>
#include <variant>
#include <vector>

#include "engine/base/geometry.h"

// Reached through cSingleton<cSpawnRegionGenerate>.
class cSpawnRegionGenerate {
public:
    cSpawnRegionGenerate() { load(); }
    void load();
    // `index` counts the enemies of one line. Unknown names get a point of "all_random".
    Vec2 getPosSpawn(const std::string& name, int index) const;

private:
    using Region = std::variant<Rect, std::vector<Vec2>>;
    std::map<std::string, Region, std::less<>> _regions;
};
