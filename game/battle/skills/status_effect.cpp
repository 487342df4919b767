#include "game/battle/skills/status_effect.h"

#include <algorithm>

#include "game/battle/units/hero.h"
#include "game/rules/army/army_data.h"
#include "game/ui/resources_ex.h"

cNodeAction* addStatusEffect(cHero* unit, const std::string& layout, float scale) {
    auto* effect = layouts().createWithURL(layout);
    const cArmyData* army = unit->getArmyData();
    effect->setScale(scale * (army ? army->getRenderData().scale : 1));
    effect->setVisible(false);
    effect->playActionLoop("idle");
    effect->addToParent(unit);
    return effect;
}

// The layouts are drawn for a cat, and grow with the figure. Some heads are higher than that.
cNodeAction* addHeadEffect(cHero* unit, const std::string& layout) {
    constexpr float kDrawnAt = 76, kAboveBar = 8, kStatusScale = 0.75f;
    auto* effect = addStatusEffect(unit, layout);
    const cArmyData* army = unit->getArmyData();
    if (!army) return effect;
    float head = float(army->getHPOffsetY()) * kStatusScale + kAboveBar;
    effect->setPositionY(std::max(head - kDrawnAt * army->getRenderData().scale, 0.f));
    return effect;
}
