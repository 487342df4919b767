// Pictures by name: a frame of a loaded sheet first, else a file of that name.
#pragma once

#include <string>

#include "engine/base/geometry.h"
#include "engine/base/object.h"

class Texture;

class Picture : public Object {
public:
    std::string name;
    Ref<Texture> texture;  // null without a picture to draw from
    Rect area;             // in the texture, in pixels, y down
    bool rotated = false;  // stands in the sheet turned by 90° clockwise
    Size size;             // in design units, with what was trimmed
    Rect content;          // what of it the area covers, from the lower left
};

namespace Pictures {
// Pixels that make one design unit, in all packed pictures.
constexpr float kDensity = 2;

// Never null: a missing one is reported once and shown as a marked placeholder.
Ref<Picture> get(const std::string& name);
bool exists(const std::string& name);

void loadSheet(const std::string& path);  // its frames are found by name from then on
void forgetUnused();
}
