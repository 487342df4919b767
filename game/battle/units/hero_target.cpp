#include <algorithm>

#include "game/battle/behaviours/behavior_move_to_attack.h"
#include "game/battle/behaviours/state_machine.h"
#include "game/battle/behaviours/state_names.h"
#include "game/battle/field/hero_factory.h"
#include "game/battle/game_view.h"
#include "game/battle/skills/asked_skills.h"
#include "game/battle/skills/control_statuses.h"
#include "game/battle/units/hero.h"

// --- Whom it attacks

cHero* cHero::getHeroToAttack() {
    if (_orderedTarget && !_orderedTarget->isAvailable()) _orderedTarget = nullptr;
    if (_orderedTarget && !_orderedTarget->isImportal()) return _orderedTarget;  // else others come meanwhile
    auto* taunt = getSkill<cGetTaunt>();
    if (cHero* taunter = taunt ? taunt->getTaunter() : nullptr) return taunter;

    auto& factory = battle().getHeroFactory();
    cHero* marked = getTeam() == 0 ? factory._heroFocus.get() : nullptr;
    if (marked && marked->isCanTarget() && (!marked->isFlying() || isReachingFlying())) return marked;
    if (_classHero != RANGER)
        return factory.findHeroTarget(
            this, getSkill(kAssasinDash) ? SEARCH_LEAST_ASSASSINS : SEARCH_NEAREST_OR_CASTLE);
    cHero* front = enemies().getHeroFront();
    return front ? front : factory.findHeroTarget(this, SEARCH_CASTLE);
}

void cHero::findHeroTarget() {
    if (isHealer()) {
        setStateBehavior(STATE_IDLE);  // looks for the wounded
        return;
    }
    cHero* target = getHeroToAttack();
    if (!target || !target->isCanTarget()) return;
    if (auto* slam = getSkill<cHeroSkillLeap>("skill_grand_slam"); slam && slam->leapTo(target)) return;
    if (auto* walk = setStateBehavior<cBehaviorMoveToAttack>(STATE_MOVE_TO_ATTACK))
        walk->setHeroTarget(target);
}

bool cHero::isCanAttack(const cHero* target) const {
    if (target->isSubState(SUB_UNDERGROUND)) return false;
    return !target->isFlying() || isReachingFlying();
}

void cHero::checkMeleeAtk(const cHero* target) {
    if (_stats.rangeAttack == 0)
        _isMeleeAtk = true;
    else if (!target || target->isSubState(SUB_FLYING) || _stats.rangeMelee == 0)
        _isMeleeAtk = false;
    else
        _isMeleeAtk = isInRangeToAttack(target, int(_stats.rangeMelee + target->getRadius()));
}

// --- Who is how far. Distances are compared in whole pixels, except for reach.

bool cHero::isInRangeBlind(const cHero* other) const {
    return _stats.rangeBlind > 0 && _stats.rangeBlind >= int(getDistance(other));
}

bool cHero::isInRange(const cHero* other) const {
    return !isInRangeBlind(other) && _stats.rangeVision > 0 &&
           _stats.rangeVision >= float(int(getDistance(other)));
}

bool cHero::isInRangeToAttack(const cHero* target, int reach) const {
    if (!target || !target->isCanTarget() || isInRangeBlind(target)) return false;
    return getDistance(target) <= float(reach ? reach : int(getRangeToAttack(target)));
}

// --- Where its attacks aim

static bool isWalking(const cHero* hero) {
    auto state = hero->getCurStateName();
    return state == STATE_MOVE_TO_ATTACK || state == STATE_FLY_TO_HEART;
}

Vec2 cHero::getPosAIM(const cHero* target) const {
    constexpr float kNear = 150;  // no need to aim ahead
    std::string type = getAttackTypeStr();
    if (type == "drop_down") return position() + Vec2{0, -30};
    if (!target) return position();
    if (target->isHeartObj()) return {target->position().x, position().y};
    if (type == "curve_drop" || _attackType->toString("target") == "foot") return target->getFootPos();
    Vec2 center = target->getCenterPos();
    float lead = float(_attackType->toInt("offset_x"));
    if (lead <= 0 || !isWalking(target) || getPosWeapon().distanceTo(center) < kNear) return center;
    return center + Vec2{target->isTurnRight() ? lead : -lead, 0};
}

// --- The four places around it

int cHero::getLinkConnectAvail(const cHero* attacker) const {
    if (attacker->isSubState(SUB_ON_SLOT)) return -1;
    Vec2 from = attacker->position() - position();
    bool isRight = from.x > 0;
    int preferred = isRight ? (from.y >= 0 ? 1 : 0) : (from.y < 0 ? 3 : 2);
    if (!_links[size_t(preferred)]) return preferred;
    for (int i = 0; i < 4; ++i)
        if (int slot = isRight ? i : 3 - i; !_links[size_t(slot)]) return slot;
    return -1;
}

void cHero::setLinkConnect(int slot, cHero* attacker) {
    if (slot < 0 || slot >= int(_links.size())) return;
    _links[size_t(slot)] = attacker;
    auto count = [this](auto matches) { return int(std::count_if(_links.begin(), _links.end(), matches)); };
    _numLinked = count([](const Weak<cHero>& link) { return link != nullptr; });
    _numLinkedDash = count([](const Weak<cHero>& link) { return link && link->getSkill(kAssasinDash); });
}

bool cHero::isLinkConnected() const {
    return _linkPartner && _linkPartner->_linkPartner == this;
}
