// A part that a widget can't do without. Where the layout lacks it, which the log tells, an empty one takes
// its place: the player misses a picture, and not the battle.
#pragma once

#include <string>
#include <string_view>

#include "engine/scene/node.h"

template <class T = Node>
T* neededPart(Node* layout, std::string_view path) {
    if (T* part = layout->find<T>(path)) return part;
    if (T* standIn = dynamic_cast<T*>(layout->child(path))) return standIn;
    T* standIn = make<T>();
    standIn->setName(std::string(path));
    layout->addChild(standIn);
    return standIn;
}
