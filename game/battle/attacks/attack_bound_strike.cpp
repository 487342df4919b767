#include "game/battle/attacks/attack_bound_strike.h"

#include "game/battle/field/layers.h"
#include "game/battle/game_view.h"
#include "game/ui/node_action.h"

// When each slash falls in the animation, and the node that it covers.
static constexpr std::pair<int, const char*> kSlashes[] = {
    {475, "bound_1"}, {490, "bound_2"}, {506, "bound_3"}};

void cAttackBoundStrike::setValue(cHero* caster, int percent) {
    setCaster(caster, percent * caster->getDamage() / 100);
    auto* strike = addPicture("armies/skill_bound_strike.csb", caster->position());
    if (!caster->isTurnRight()) strike->setScaleX(-kScale);
    battle().addToGameView(strike->owner(), kOverField);
    strike->playActionNoLoop("skill", [this] { destroy(); });
    for (auto [frame, name] : kSlashes)
        if (Node* bound = strike->owner()->child(name))
            strike->addFrameEndCallFunc(frame, name, [this, bound] { attackAtBound(*bound); });
}

void cAttackBoundStrike::attackAtBound(const Node& bound) {
    Size half = bound.size() * (kScale / 2);
    cRangeAOE area;
    area.setRange(battle().convertToGameSpace(bound.worldPosition()), half);
    forEachEnemy([&](cHero& enemy) {
        if (enemy.isCanTarget() && enemy.isInRangeAOECenter(area) && isNew(enemy))
            enemy.getHit(attackInfo, false);
    });
}
