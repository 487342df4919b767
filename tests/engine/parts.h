// Builds a piece of a screen by hand, where no layout is needed.
#pragma once

#include "engine/scene/node.h"

template <class T>
T* addPart(Node* parent, const char* name) {
    auto* part = make<T>();
    part->setName(name);
    parent->addChild(part);
    return part;
}
