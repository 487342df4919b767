#include "game/battle/skills/status_effect.h"

#include "game/battle/units/hero.h"
#include "game/core/singleton.h"
#include "game/rules/army/army_data.h"
#include "game/ui/resources_ex.h"

cNodeAction* addStatusEffect(cHero* unit, const std::string& layout, float scale) {
    auto* effect = cSingleton<cResourcesEx>::GetInstance()->createWithURL(layout);
    const cArmyData* army = unit->getArmyData();
    effect->setScale(scale * (army ? army->getRenderData().scale : 1));
    effect->setVisible(false);
    effect->playActionLoop("idle");
    effect->addToParent(unit);
    return effect;
}
