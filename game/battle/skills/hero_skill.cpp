#include "game/battle/skills/hero_skill.h"

cHeroSkill* cHeroSkill::create() {
    return make<cHeroSkill>();
}
