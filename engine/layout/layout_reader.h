// Reads a packed layout file (FORMAT.md). For engine/layout alone.
#pragma once

#include <string>

#include "engine/scene/animation.h"
#include "engine/scene/node.h"

struct LayoutFile {
    Ref<Node> top = makeRef<Node>();  // every load is a copy of it
    Ref<const Animation> animation = makeRef<Animation>();
    bool hasTextKeys = false;

    static const LayoutFile& get(const std::string& path);  // read at first use
};

LayoutFile readLayout(const std::string& path, const std::string& xml);
