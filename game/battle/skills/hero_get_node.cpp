#include "game/battle/skills/hero_get_node.h"

#include "game/battle/units/hero.h"

cHero* cHeroGetNode::hero() const {
    return static_cast<cHero*>(parent());
}
