// Makes the node that one element of a layout file describes, without its children. For engine/layout alone.
#pragma once

#include "engine/scene/node.h"

namespace pugi {
class xml_node;
}

Ref<Node> readElement(pugi::xml_node xml);  // null for an unknown one
