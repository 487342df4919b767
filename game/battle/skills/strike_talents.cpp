#include "game/battle/skills/strike_talents.h"

#include "game/battle/attacks/bounce_effect.h"
#include "game/battle/game_view.h"
#include "game/core/random.h"

// --- Harder

int cSkillCrit::active() {
    if (!isActive() || Random::percent() >= int(getValue("ratio"))) return 0;
    activeSkill();
    return int(getValue("damage_percent"));
}

bool cSkillCrit::hit(cHero*, cStrike& strike) {
    strike.shake = getShake();
    strike.bonus = active();
    strike.bounceForce = getBounceForce();
    showQuake();
    return false;
}

void cSkillCrit::showQuake() const {
    std::string layout = getJsonData().toString("anim_foreground");
    Node* marker = hero()->getMarker("skill_marker");
    if (!marker || layout.empty()) return;
    auto& view = battle();
    view.addQuakeEffect(view.convertToGameSpace(marker->worldPosition()), layout, 0.5f);
}

// --- Stunning

int cSkillStun::playSkill(cHero* target) {
    activeSkill();
    target->getStunSkill(getValue("stun_time"), true);
    return int(getValue("damage_percent"));
}

bool cSkillStun::isReadyFor(const cHero* target) const {
    return isActive() && target && !target->isHeartObj();
}

bool cSkillStun::hit(cHero* target, cStrike& strike) {
    if (!isReadyFor(target) || !target->isAvailable()) return false;
    strike.shake = getShake();
    strike.bonus = playSkill(target);
    return false;
}

// --- Bouncing, and double

Ref<cBounceEffect> cSkillBounce::getBounceEffect() {
    if (Random::percent() >= int(getValue("ratio"))) return nullptr;
    auto bounce = makeRef<cBounceEffect>();
    bounce->radius = int(getValue("radius"));
    bounce->percentDamage = int(getValue("damage_percent"));
    bounce->numTarget = int(getValue("num_target"));
    bounce->percentReduce = int(getValue("percent_reduce"));
    bounce->addHero(hero());
    return bounce;
}

int cSkillDoubleShot::getPercentDamage() const {
    int chance = int(getValueByStar("ratio", hero()->getStar()));
    return Random::percent() < chance ? int(getValue("damage_percent")) : 0;
}
