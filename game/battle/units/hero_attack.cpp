#include "game/battle/attacks/attack.h"
#include "game/battle/attacks/bounce_effect.h"
#include "game/battle/game_view.h"
#include "game/battle/skills/strike_talents.h"
#include "game/battle/units/hero.h"
#include "game/ui/figures/character_obj.h"

cAttack* cHero::createAttack(cHero* target, int damage) {
    if (!_attackType->exists()) return nullptr;
    const ulo::Json& type = *_attackType;
    auto* attack = cAttack::createAttack(type);
    attack->isCritical = decideCritical();
    if (attack->isCritical) damage *= 2;
    addBounce(*attack, damage);

    cAttackInfo info(damage, this, type.toBoolean("ignore_amor"));
    info.isCheckMiss = type.toBoolean("check_miss", true);
    info.isMagic = type.toBoolean("magic_atk");
    info.hitEffect = type.toString("get_hit");
    info.bounceForce = _stats.bounceForce;
    attack->setAttackInfo(info);
    attack->setTarget(target);

    attack->loadRender(type.toString("render"));
    attack->loadRenderLevel(getStar());
    attack->setRadiusAOE(_stats.area);
    attack->setScale(type.toFloat("scale", 1));
    attack->animExplosion = type.toString("explosion");
    attack->addTrail(type.at("trail"));
    attack->playAnim(type.toString("anim"));
    attack->targetPart = type.toString("target", "center");
    launch(*attack, target ? getPosAIM(target) : getRandomPosAtk());
    return attack;
}

cAttack* cHero::createHealAttack(cHero* ally) {
    if (!_attackType->exists()) return nullptr;
    auto* attack = cAttack::createAttack(*_attackType);
    attack->setTarget(ally);
    attack->setAttackInfo({0, this});
    attack->loadRender(getAtkRender());
    launch(*attack, getPosAIM(ally));
    return attack;
}

void cHero::launch(cAttack& attack, Vec2 aim) {
    attack.posStart = getPosWeapon();
    attack.posEnd = aim;
    attack.loadProjectFly(*_attackType);
    attack.moveTrail();  // begins there
    battle().addAttack(&attack);
}

// What was decided beforehand, such as by the crit animation that plays already, comes with a shaking ground.
bool cHero::decideCritical() {
    int decided = std::exchange(_nextCrit, -1);
    if (decided == -1) return isCritical();
    std::string quake = _attackType->at("crit_effect").toString("anim_quake_crit");
    if (decided == 1 && !quake.empty()) {
        auto* effect = battle().addQuakeEffect(position(), quake, 1);
        if (!isTurnRight()) effect->setScaleX(-0.375f);
    }
    return decided == 1;
}

void cHero::addBounce(cAttack& attack, int damage) {
    auto* skill = _isMeleeAtk ? nullptr : getSkill<cSkillBounce>();
    Ref<cBounceEffect> bounce = skill ? skill->getBounceEffect() : nullptr;
    if (!bounce) return;
    bounce->damage = damage;
    attack.addComponent(bounce);
}

Vec2 cHero::getPosWeapon() const {
    if (Node* weapon = getWeapon()) return battle().convertToGameSpace(weapon->worldPosition());
    return position() + Vec2{_anim ? 20 * _anim->getScaleX() : 20, 20};
}
