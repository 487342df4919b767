// Pictures by name: a frame of a loaded sheet first, else a file of that name.
#pragma once

#include <string>

#include "engine/base/geometry.h"
#include "engine/base/object.h"
#include "engine/draw/texture.h"

class Picture : public Object {
public:
    std::string name;
    Ref<Texture> texture;  // null without a picture to draw from
    Size size;             // in design units, with what was trimmed
    Rect content;          // what of it the texture holds, from the lower left
    Affine inTexture;      // from a point of the picture to the texture, as Vertex::texture counts
};

namespace Pictures {
// Pixels that make one design unit, in all packed pictures.
constexpr float kDensity = 2;

// Never null: a missing one is reported once and shown as a marked placeholder. The empty name gives an empty
// picture.
Ref<Picture> get(const std::string& name);
bool exists(const std::string& name);

void loadSheet(const std::string& path);  // its frames are found by name from then on
void forgetUnused();                      // frees what no node shows
}
