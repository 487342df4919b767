#include "game/battle/field/path_node.h"

#include <cmath>

#include "engine/widgets/sprite.h"

float turnTowards(Vec2 way) {
    return std::atan2(way.y, way.x) * -57.29578f;
}

cPathNode::cPathNode() : _dots(Sprite::create("gfx_more/path_node.png")) {
    _dots->setAnchor({0, 0.5f});
    addChild(_dots);
}

void cPathNode::setPath(Vec2 from, Vec2 to) {
    setPosition(from);
    setRotation(turnTowards(to - from));
    _dots->setPictureRect({0, 0, from.distanceTo(to), _dots->size().height}, true);
}
