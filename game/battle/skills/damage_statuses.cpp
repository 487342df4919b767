#include "game/battle/skills/damage_statuses.h"

#include <algorithm>

#include "game/battle/attacks/attack_info.h"
#include "game/battle/skills/status_effect.h"
#include "game/rules/army/army_data.h"

static cAttackInfo tick(int damage, cHero* attacker) {
    cAttackInfo info(damage, attacker);
    info.isNoProcs = info.isMagic = true;
    return info;
}

// --- Burns

void cGetBurn::createGetBurn(cHero* target, cHero* attacker, int damage, float seconds) {
    if (seconds > 0 && !target->isHeartObj() && target->isCanTarget())
        target->obtain<cGetBurn>()->playBurn(attacker, damage, seconds);
}

void cGetBurn::onAdd() {
    cHeroSkill::onAdd();
    _effect = addStatusEffect(hero(), "enemy/effect/ignite.csb", 1.25f);
    if (auto* army = hero()->getArmyData()) _effect->setPositionY(float(army->getHPOffsetY() - 63));
}

void cGetBurn::playBurn(cHero* attacker, int damage, float seconds) {
    _burns.push_back({attacker, 0, 0, seconds, int(float(damage) * 0.3f)});
    _effect->setVisible(true);
}

void cGetBurn::update(float dt) {
    constexpr float kPeriod = 0.3f;
    if (_burns.empty()) return;
    for (size_t i = 0; i < _burns.size(); ++i) {  // a deadly hit may empty the list
        Burn& burn = _burns[i];
        burn.elapsed += dt;
        burn.sinceTick += dt;
        if (burn.sinceTick < kPeriod) continue;
        burn.sinceTick = 0;
        cAttackInfo hit = tick(burn.damage, burn.attacker);
        hit.isNoGetHitAnim = true;
        hero()->getHit(hit, false);
    }
    std::erase_if(_burns, [](auto& burn) { return burn.elapsed >= burn.duration; });
    if (_burns.empty()) reset();
}

void cGetBurn::reset() {
    _burns.clear();
    _effect->setVisible(false);
}

// --- Poison

void cSkillGetPoison::onAdd() {
    cHeroSkill::onAdd();
    _effect = addStatusEffect(hero(), "Effect/poison_effect.csb");
}

void cSkillGetPoison::setPoison(int damage, float seconds) {
    _poisons.push_back({damage, seconds});
    _effect->setVisible(true);
}

// All strike together, once a second.
void cSkillGetPoison::update(float dt) {
    bool strikes = _sinceTick >= 1;
    for (size_t i = 0; strikes && i < _poisons.size(); ++i)  // a deadly hit may empty the list
        hero()->getHit(tick(_poisons[i].damage, _source), false);
    _sinceTick = strikes ? 0 : _sinceTick + dt;

    if (_poisons.empty()) return;
    for (Poison& poison : _poisons) poison.left -= dt;
    std::erase_if(_poisons, [](auto& poison) { return poison.left <= 0; });
    if (_poisons.empty()) _effect->setVisible(false);
}

void cSkillGetPoison::reset() {
    _poisons.clear();
    _sinceTick = 0;
    _effect->setVisible(false);
}

// --- Weaker armour

void cSkillGetReduceArmor::setArmorReduce(int amount, float seconds) {
    _reductions.add(amount, seconds);
    if (amount >= 1) hero()->setArmorReduce(amount);
}

void cSkillGetReduceArmor::update(float dt) {
    if (!_reductions.isEmpty()) hero()->setArmorReduce(_reductions.update(dt));
}

void cSkillGetReduceArmor::reset() {
    _reductions.clear();
    hero()->setArmorReduce(0);
}
