// Screens and figures are made from layout files: a tree of nodes and one timeline that moves them.
// Files are read once; every load is a copy.
#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/scene/node.h"

class Timeline;

namespace Layout {
// The file's node tree, not yet in any scene. A missing file is reported and gives an empty node.
Node* load(const std::string& path);

// The file's timeline, to be attached to a node from the same file, or to one that resembles it.
Timeline* loadTimeline(const std::string& path);

// Translates the texts that a layout marks for it, at load time. The text's own wording stands where the
// translator answers with nothing.
void setTranslator(std::function<std::string(const std::string& key)> translator);

void forgetFiles();  // reads them anew at the next load
}
