#include "game/battle/behaviours/behavior_atk_fury.h"

#include <algorithm>

#include "engine/base/text.h"
#include "game/battle/attacks/attack.h"
#include "game/battle/skills/fury.h"
#include "game/ui/figures/character_obj.h"

static constexpr int kComboHits = 7;

cSkillFury* cBehaviorAtkFury::countingSkill() const {
    return _heroTarget && !_heroTarget->isHeartObj() ? _owner->getSkill<cSkillFury>() : nullptr;
}

void cBehaviorAtkFury::makeDecicion() {
    if (!_heroTarget || !_heroTarget->isCanTarget()) return leaveTarget();
    if (!_owner->isInRangeToAttack(_heroTarget)) return moveToAttack(_heroTarget);
    if (!_owner->isReadyToAtk()) return;
    _isInAction = true;
    strike(chooseStrike());
}

std::string cBehaviorAtkFury::chooseStrike() {
    auto* fury = countingSkill();
    if (fury && fury->isCombo1()) return "combo1";
    if (fury && fury->isCombo2()) return "combo2";
    chooseAnim();
    return _animName;
}

void cBehaviorAtkFury::strike(const std::string& action) {
    cCharacterObj* rig = _owner->getAnim();
    const auto& frames = rig->getAction(action);
    int hits = 0;
    while (frames.getFrameCallBack(hits) != -1) ++hits;
    bool isCombo = hits == kComboHits;
    fitAnim(action);
    rig->playAction(action, [this, isCombo] { strikeDone(isCombo); });
    for (int i = 0; i < hits; ++i)
        rig->addFrameEndCallFunc(
            frames.getFrameCallBack(i), format("attack_func_%d", i),
            [this, isLast = isCombo && i == kComboHits - 1] { isLast ? hitLast() : void(hit(100)); });
}

cAttack* cBehaviorAtkFury::hit(int percent) {
    if (!_isInAction) return nullptr;
    _owner->setSpeedUpDefault(1);
    _owner->getAnim()->getCurAction().playSound();
    return _owner->createAttack(_heroTarget, percent * _owner->getDamage() / 100);
}

void cBehaviorAtkFury::hitLast() {
    auto* fury = _owner->getSkill<cSkillFury>();
    if (!_isInAction || !fury || !_heroTarget) return;
    if (cAttack* attack = hit(int(fury->getValue("damage_percent"))))
        attack->attackInfo.bounceForce = fury->getBounceForce();
    fury->makeDamage(_heroTarget->getCenterPos());
}

void cBehaviorAtkFury::strikeDone(bool wasCombo) {
    auto* fury = _owner->getSkill<cSkillFury>();
    if (fury && wasCombo) fury->resetCount();  // and the unit is slower again
    _isInAction = false;
    _owner->getAnim()->playAction(_owner->getAnimName("idle"));
    startCoolDown();
    if (auto* counting = countingSkill()) counting->setHeroTarget(_heroTarget);
    if (!_heroTarget || _heroTarget->isHeartObj() || !_heroTarget->isCanTarget()) return;
    bool isLocked = !_owner->isLinkConnected() && _owner->getIsMeleeAtk();
    if (!isLocked && _owner->isInRange(_heroTarget)) moveToAttack(_heroTarget);
}

void cBehaviorAtkFury::invoke(std::string_view event, cHero* other) {
    if (event != EVENT_CHECK_GET_HIT || !other || !_heroTarget || !_heroTarget->isHeartObj()) return;
    if (!_owner->isInRangeBlind(other) && _owner->isCanAttack(other)) _heroTarget = other;
}
