#include "game/battle/hits/hit_intake.h"

#include <algorithm>
#include <cmath>

#include "game/battle/behaviours/behavior_bounce.h"
#include "game/battle/behaviours/state_machine.h"
#include "game/battle/behaviours/state_names.h"
#include "game/battle/field/team.h"
#include "game/battle/game_view.h"
#include "game/battle/hits/hit_gems.h"
#include "game/battle/skills/asked_skills.h"
#include "game/battle/skills/hit_talents.h"
#include "game/battle/skills/shield.h"
#include "game/battle/skills/support_statuses.h"
#include "game/battle/units/health_effect.h"
#include "game/core/random.h"
#include "game/ui/colours.h"
#include "game/ui/figures/character_obj.h"
#include "game/ui/resources_ex.h"

cHero::HitIntake::HitIntake(cHero& unit, const cAttackInfo& hit, bool viewNumber)
    : _unit(&unit),
      _attacker(hit.attacker.get()),
      _hit(hit),
      _viewNumber(viewNumber),
      _behavior(unit.getCurState()),
      _buffAtDeath(unit.getSkill<cHeroSkillDieBuffDamage>()),
      _healingAtDeath(unit.getSkill("talent_priest_healingdead")) {}

void cHero::HitIntake::run() {
    if (misses()) return;
    if (!_hit.isNoProcs && _attacker) playHitGems(*_unit, *_attacker);
    if (_unit->getHealth() <= 0) return;  // a gem has killed it

    _damage = afterArmor();
    reflect();
    if (_damage < 1) return;
    block();
    chop();
    showNumber();

    int damage = afterInstantKill(afterMagicPool(afterShield(_damage)));
    _unit->getHitPureDamage({damage, _attacker.get()}, false, false);
    if (_unit->isHeartObj()) {
        if (_unit->getHealth() <= 0) _unit->destroy();
        return;
    }
    knockBack();
    flinch();
    tellBehavior();
    if (!_hit.isMagic && _attacker)
        _unit->addAnimGetHit(_unit->position() - _attacker->position(),
                             _hit.hitEffect.empty() ? "armies/get_hit.csb" : _hit.hitEffect);
    rewardAttacker();
    slowDown();
    if (_unit->getHealth() <= 0) onKill();
}

// --- Before it hurts

bool cHero::HitIntake::misses() const {
    int ratio = _unit->_stats.missRatio;
    if (ratio < 1 || !_hit.isCheckMiss || _hit.isMagic || ratio <= Dice::percent()) return false;
    auto* effect = layouts().createWithURL("armies/miss_hit_effect.csb");
    effect->setScale(0.5f);
    effect->setAutoRemoved(0);
    effect->addToParent(_unit.get());
    return true;
}

// Armour of 100 halves the damage; one of -100 makes it half as much again.
static float passedBy(int armor) {
    return armor >= 0 ? 100.f / float(100 + armor) : 2 - 100.f / float(100 - armor);
}

int cHero::HitIntake::afterArmor() {
    auto* piercing = attackerSkill<cTalentIgnoreArmor>();
    _isArmorIgnored = piercing && Random::percent() < piercing->getValue();
    if (_hit.isIgnoreArmor) _isArmorIgnored = true;
    if (_isArmorIgnored) return _hit.damage;
    int armor = _hit.isMagic ? _unit->getArmorMagic() : _unit->getArmor();
    return int(float(_hit.damage) * passedBy(armor));
}

void cHero::HitIntake::reflect() const {
    auto* taunt = _unit->getSkill<cSkillTaunt>();
    int blocked = _hit.damage - _damage;
    if (!taunt || _hit.isMagic || !taunt->isInTaunt() || blocked < 1) return;
    if (!_attacker || !_attacker->isAvailable()) return;
    cAttackInfo back(int(taunt->getValue("reflect_percent") * float(blocked) / 100), _unit.get());
    back.isNoProcs = back.isMagic = true;
    _attacker->getHit(back, false);
}

void cHero::HitIntake::block() {
    if (auto* talent = _unit->getSkill<cTalentBlockDamage>()) _damage -= _damage * talent->getValue() / 100;
}

void cHero::HitIntake::chop() const {
    auto* axe = attackerSkill<cHeroSkillOneShot>();
    if (!axe || !axe->isActive() || _unit->isHeartObj() ||
        _unit->_health * 100 / float(_unit->_maxHealth) > float(axe->getValue()))
        return;
    _unit->setHealth(0);
    axe->activeSkill();
}

void cHero::HitIntake::showNumber() const {
    cHealthEffect& numbers = *_unit->_healthEffect;
    if (_hit.isCriticalNumber) {
        if (!_unit->isHeartObj()) numbers.playTextDamageCrit(_damage, colours::kCritical);
    } else if (_viewNumber) {
        const cHero& level = _unit->isHeartObj() && _attacker ? *_attacker : *_unit;
        battle().showEffectDamage(_damage, {_unit->position().x, level.position().y});
    } else if (_isArmorIgnored) {
        numbers.playTextDamage(_damage, colours::kPierced);
    } else if (_unit->getTeam() == 1) {
        if (_hit.isMagic)
            numbers.playTextDamage(_damage, colours::kMagic, cHealthEffect::MAGIC);
        else
            numbers.playTextDamage(_damage, colours::kWound);
    }
}

// --- What reaches the health

int cHero::HitIntake::afterShield(int damage) const {
    auto* shield = _unit->getSkill<cHeroSkillShield>();
    return shield ? shield->getHit(damage) : damage;
}

int cHero::HitIntake::afterMagicPool(int damage) const {
    float taken = std::min(_unit->_magicHealth, float(damage));
    if (taken <= 0) return damage;
    _unit->_magicHealth -= taken;
    return int(float(damage) - taken);
}

int cHero::HitIntake::afterInstantKill(int damage) {
    auto* reaper = attackerSkill<cSkillInstaneKill>();
    if (!reaper || _unit->isHeartObj()) return damage;
    bool isWeak = _unit->getHealthPercent() <= reaper->getValue();
    if (!isWeak && _unit->getHealth() > float(damage)) return damage;

    auto* slash = battle().addEffect(_unit->position(), "armies/death_slash_reaper.csb", 0.5f);
    slash->_removeCallback = [at = _unit->position()] { releaseSoul(at); };
    return int(std::ceil(_unit->getHealth()));
}

void cHero::HitIntake::releaseSoul(Vec2 from, float delay) {
    auto* soul = layouts().createWithURL("armies/cat_sword_soul_heal.csb");
    soul->setPosition(from);
    soul->setScale(0.5f);
    soul->setVisible(delay <= 0);
    soul->playActionLoop("idle");
    soul->owner()->run(
        act::sequence({act::delay(delay), act::show(), act::moveBy(1, {0, 25}), act::removeSelf()}));
    battle().addToEffectView(soul->owner());
}

// --- Afterwards

void cHero::HitIntake::knockBack() const {
    if (_unit->isSubState(SUB_FROZEN)) return;
    Vec2 way = _hit.bounceDirection;
    if (way == Vec2() && _attacker) way.x = _unit->position().x - _attacker->position().x;
    if (way == Vec2()) way.x = _unit->getTeam() == 0 ? -1 : 1;  // back to its own side
    _unit->bounceCharacter(_hit.bounceForce, way);
}

void cHero::HitIntake::flinch() const {
    if (_unit->isSubState(SUB_FROZEN) || !_unit->_template || _unit->_template->isPlaying()) return;
    cCharacterObj* rig = _unit->getAnim();
    auto* taunt = _unit->getSkill<cSkillTaunt>();
    bool isSteady = _unit->_stats.isIgnoreGetHit || (taunt && taunt->isInTaunt());
    if (!isSteady && !_hit.isNoGetHitAnim) {
        bool isRight = rig ? _unit->isTurnRight() : _unit->getTeam() == 0;
        _unit->_template->playActionNoLoop(isRight ? "get_hit" : "get_hit_2");
    }
    if (rig && rig->getEyes()->getCurAnimName() != "die") rig->getEyes()->playThenIdle("hurt");
}

void cHero::HitIntake::tellBehavior() const {
    static constexpr const char* kListening[] = {STATE_ATTACK,  STATE_MOVE_TO_ATTACK, STATE_DIE,
                                                 STATE_MOVE_TO, STATE_FLY_DROP_BOMB,  STATE_ATK_FURY};
    if (!_behavior || !_attacker || _attacker->isDestroy()) return;
    if (_unit->getStateMachine()->getPriorityState() || _unit->getCurState() != _behavior.get()) return;
    if (std::count(std::begin(kListening), std::end(kListening), _behavior->getStateName()))
        _behavior->invoke(EVENT_CHECK_GET_HIT, _attacker.get());
}

// However long it is hit, half of its own speed is left to a unit.
void cHero::HitIntake::changeAttackSpeed(cHero& hero, int by) {
    auto* buff = hero.obtain<cHeroBuffAtkSpd>();
    int least = -int(hero._stats.attackSpeed) / 2;
    buff->setAtkSpeedBuff(std::max(buff->getAtkSpeedBuff() + by, least));
}

void cHero::HitIntake::rewardAttacker() const {
    if (!_attacker) return;
    if (auto* talent = attackerSkill<cTalentIncreaseSpeedWhenHit>())
        changeAttackSpeed(*_attacker, talent->getAtkSpeedIncrease());
    int steal = _attacker->_stats.lifeSteal;
    if (auto* vampire = attackerSkill("vampire_life_steal"))
        steal = int(vampire->getValue("damage_percent") + float(steal));
    if (steal >= 1) _attacker->recoverHealth(float(steal * _damage / 100), true, nullptr);
}

void cHero::HitIntake::slowDown() const {
    if (auto* talent = attackerSkill<cTalentReduceSpeedWhenGetHit>())
        changeAttackSpeed(*_unit, -talent->getAtkSpdReduce());
}

void cHero::HitIntake::onKill() const {
    if (auto* kills = attackerSkill<cHeroSkillStackDamage>()) kills->active();
    if (_buffAtDeath) _buffAtDeath->checkBuffDamage(_unit.get(), _unit->getTeam());
    if (auto* talent = attackerSkill<cTalentRecoverHealthLastHit>())
        _attacker->recoverHealth(float(talent->getValue()), true, nullptr);
    if (!_healingAtDeath) return;
    int radius = int(_healingAtDeath->getValue("radius"));
    int healing = int(_healingAtDeath->getValue("attribute_bonushealpoint"));
    _unit->friends().forEachHero([&](cHero& friendly) {
        if (&friendly != _unit.get() && friendly.isAvailable() &&
            int(friendly.getDistance(_unit.get())) <= radius)
            friendly.recoverHealth(float(healing), true, nullptr);
    });
}
