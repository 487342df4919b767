#include "game/battle/skills/hero_get_node.h"

// TODO: these are still empty.
cHero* cHeroGetNode::hero() const {
    return {};
}
