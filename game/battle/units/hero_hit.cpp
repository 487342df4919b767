#include <cmath>

#include "game/battle/attacks/attack.h"
#include "game/battle/attacks/attack_marks.h"
#include "game/battle/behaviours/behavior_attack.h"
#include "game/battle/behaviours/behavior_bounce.h"
#include "game/battle/behaviours/state_machine.h"
#include "game/battle/behaviours/state_names.h"
#include "game/battle/game_view.h"
#include "game/battle/hits/hit_intake.h"
#include "game/battle/skills/asked_skills.h"
#include "game/battle/skills/control_statuses.h"
#include "game/battle/skills/damage_statuses.h"
#include "game/battle/skills/low_health.h"
#include "game/battle/tutorial_task.h"
#include "game/battle/units/health_effect.h"
#include "game/battle/units/tracking_data.h"
#include "game/ui/colours.h"
#include "game/ui/figures/character_obj.h"

// --- Hits

bool cHero::escapesHit() const {
    if (!_isAvailable || isImportal() || _health <= 0 || getCurStateName() == STATE_DROP_TO_GROUND)
        return true;
    if (auto* ninja = getSkill<cSkillNinjaMiss>(); ninja && ninja->isActive()) {
        ninja->playEffect();
        return true;
    }
    auto* shelter = getSkill(STATUS_IMPORTAL);
    return shelter && shelter->isActive();
}

void cHero::getHit(const cAttackInfo& info, bool viewNumber) {
    if (!escapesHit()) HitIntake(*this, info, viewNumber).run();
}

void cHero::getHit(cAttack* attack) {
    if (escapesHit()) return;
    cAttackInfo hit = attack->attackInfo;
    bool isCritical = attack->isCritical;
    auto raise = [&](int percent) {
        hit.damage += hit.damage * percent / 100;
        isCritical = true;
    };
    if (auto* shot = attack->component<cOneShotInfo>(cOneShotInfo::COMPONENT_NAME)) {
        if (shot->kills(*this)) return getHeadShot(hit.attacker);
        raise(shot->damagePercent);
    }
    if (auto* stone = attack->component<cBrokenStone>(cBrokenStone::COMPONENT_NAME))
        raise(stone->damagePercent);
    if (auto* fire = attack->component<cBurnAtkInfo>(cBurnAtkInfo::COMPONENT_NAME)) {
        int damage = fire->damage + _maxHealth * fire->maxHealthPercent / 100;
        cGetBurn::createGetBurn(this, hit.attacker, damage, fire->duration);
    }
    if (auto* ice = attack->component<cIceAtkInfo>(cIceAtkInfo::COMPONENT_NAME))
        cGetSlowMove::createGetSlowMove(this, ice->slowMovingPercent, ice->duration);
    getHit(hit, isCritical);
}

void cHero::getHeadShot(cHero* attacker) {
    constexpr float kUntilItFalls = 0.5f;
    getHitPureDamage({int(std::ceil(_health)), attacker}, true, true);
    if (_stats.dieToRebornArmy.empty()) HitIntake::releaseSoul(position(), kUntilItFalls);
}

static void track(const cHero& hit, const cHero* attacker, int damage) {
    auto* tracks = cSingleton<cTrackingData>::GetInstance();
    if (attacker && attacker->getTeam() == 0) tracks->trackDamage(attacker->getHeroID(), damage);
    if (hit.getTeam() == 0) tracks->trackHP(hit.getHeroID(), damage);
}

void cHero::getHitPureDamage(const cAttackInfo& info, bool showNumber, bool showCrit) {
    if (_isDestroy) return;
    track(*this, info.attacker, info.damage);
    ++_hitsTaken;
    if (!isHeartObj()) {
        if (_hitsTaken == 2 && getTeam() == 1) battle().checkDoneTask(TASK_ENEMY_HIT, this);
        if (showCrit)
            _healthEffect->playTextDamageCrit(info.damage, colours::kCritical);
        else if (showNumber)
            _healthEffect->playTextDamage(info.damage, getTeam() == 0 ? colours::kRed : colours::kWound);
    }
    setHealth(_health - float(info.damage));
    if (auto* rage = getSkill<cSkillRage>()) {
        auto* strike = dynamic_cast<cBehaviorAttack*>(getCurState());
        if (!strike || !strike->getIsInAction()) rage->onGetHit();
    }
    if (_health <= 0) playDie();
}

void cHero::bounceCharacter(float force, Vec2 direction) {
    bool isHeld = _stateMachine && _stateMachine->getParallelState();
    float block = float(_stats.blockKnock);
    if (_bounce && !isHeld && force > 0 && force >= block) _bounce->push(direction, force - block);
}
