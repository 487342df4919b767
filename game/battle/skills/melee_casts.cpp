#include "game/battle/skills/melee_casts.h"

#include "engine/base/text.h"
#include "game/battle/attacks/attack_info.h"
#include "game/battle/behaviours/behavior_action.h"
#include "game/battle/behaviours/state_machine.h"
#include "game/battle/behaviours/state_names.h"
#include "game/battle/game_view.h"
#include "game/battle/skills/cast.h"
#include "game/battle/skills/control_statuses.h"
#include "game/ui/figures/character_obj.h"

// --- Blow after blow

bool cSkillBlows::isReadyFor(const cHero* target) const {
    return isActive() && target && !target->isHeartObj() && hero()->getAnim()->isVisible() &&
           !getFrames().empty();
}

bool cSkillBlows::begin(cHero* target) {
    auto* action = enterCast<cBehaviorAction>(*hero(), STATE_SKILL);
    if (!action) return false;
    _target = target;
    _isCasting = true;
    action->exitCallback = [this] {
        _isCasting = false;
        onStateExit();
    };
    action->endCallback = [this] { hero()->_atkCoolDown = hero()->getAttackSpeed(); };
    action->playAnim(_anim);
    std::vector<int> frames = getFrames();
    for (size_t i = 0; i < frames.size(); ++i)
        hero()->getAnim()->addFrameEndCallFunc(frames[i], format("attack_%d", int(i)),
                                               [this, isLast = i + 1 == frames.size()] {
                                                   if (_isCasting) strike(isLast);
                                               });
    return true;
}

void cSkillBlows::cancelSkill() {
    if (!_isCasting) return;
    hero()->getStateMachine()->removePriorityState(false);
    _countDown.restart();
}

// --- Combo

std::vector<int> cSkillSamuraiCombo::getFrames() const {
    std::vector<int> frames;
    const cCharacterAction& combo = hero()->getAnim()->getAction(_anim);
    for (int frame; (frame = combo.getFrameCallBack(int(frames.size()))) != -1;) frames.push_back(frame);
    return frames;
}

void cSkillSamuraiCombo::strike(bool) {
    int damage = partOfDamage(*hero(), 100 + getValue("percent_damage"));
    if (_target && !_target->isDestroy()) _target->getHit({damage, hero()}, false);
}

// --- Held, beaten, and thrown back

bool cSkillMultiAttack::begin(cHero* target) {
    if (!cSkillBlows::begin(target)) return false;
    auto* stillness = target->playAnimPiority(target->getAnimName("idle"));
    _isHolding = stillness;
    if (!stillness) return true;
    stillness->exitCallback = [self = Weak(this)] {  // something stronger has freed it
        if (self) self->_isHolding = false;
    };
    return true;
}

void cSkillMultiAttack::onStateExit() {
    if (_isHolding && _target && _target->isAvailable())
        _target->getStateMachine()->removePriorityState(false);
    _isHolding = false;
}

// Counted from the start of the movement.
std::vector<int> cSkillMultiAttack::getFrames() const {
    std::vector<int> frames;
    int start = hero()->getAnim()->getStartFrame(hero()->getAnim()->getAction(_anim).getAnimName());
    for (const ulo::Json& frame : getJsonAttrData().at("frames_attack"))
        frames.push_back(start + frame.toInt());
    return frames;
}

void cSkillMultiAttack::strike(bool isLast) {
    if (isLast) return throwBack();
    if (!_target || _target->isDestroy()) return;
    _target->getHit({hero()->getDamage(), hero()}, false);
    if (cCharacterObj* rig = _target->getAnim()) rig->getEyes()->playActionNoLoop("die");
}

void cSkillMultiAttack::throwBack() {
    _countDown.restart();
    if (!_target || !_target->isCanTarget()) return;
    const ulo::Json& attrs = getJsonAttrData();
    cAttackInfo hit(hero()->getDamage(), hero());
    hit.bounceForce = attrs.toFloat("bounce_force");
    hit.bounceDirection = {_target->position().x - hero()->position().x, 0};
    _target->getHit(hit, false);
    float force = attrs.toFloat("knock_back");
    if (force > 0 && force >= float(_target->getStats().blockKnock))
        _target->obtain<cGetBounceStun>()->setBounce(hero(), attrs.toFloat("time_stun"),
                                                     attrs.toInt("damage"), force, attrs.toFloat("distance"));
}

// --- Dodge

bool cSkillNinjaDodge::isActive() const {
    return cSkillNinjaMiss::isActive() && isFreeToCast(*hero());
}

void cSkillNinjaDodge::playEffect() {
    auto* escape = enterCast<cBehaviorAction>(*hero(), STATE_SKILL);
    if (!escape) return;
    setCurDamageCrit(int(getValue("percent_damage_crit")));
    hero()->_atkCoolDown = 0;
    _countDown.isPaused = true;
    hero()->setSubState(cHero::SUB_JUMPING, true);
    escape->exitCallback = [this] {
        hero()->setSubState(cHero::SUB_JUMPING, false);
        endSkill();
    };
    escape->endCallback = [this] { appear(); };
    escape->playAnim(hero()->getIsMeleeAtk() ? "skill" : "range_skill");
}

void cSkillNinjaDodge::appear() {
    battle().addEffectOrder(hero()->position(), "armies/cat_ninja_log_escape.csb", 0.5f);
    if (!hero()->isSubState(cHero::SUB_ON_SLOT)) hero()->setPosHero(battle().moveInside(stepAway()));
    hero()->playAnimPiority("skill_appear");
}

// Backwards, or aside where its own edge of the field is near.
Vec2 cSkillNinjaDodge::stepAway() const {
    constexpr float kEdge = 200;
    Vec2 at = hero()->position();
    float step = float(int(getValue("distance_back")));
    bool isPlayers = hero()->getTeam() == 0;
    float toEdge = isPlayers ? at.x : battle()._rectGame.maxX() - at.x;
    if (toEdge > kEdge) return at + Vec2{isPlayers ? -step : step, 0};
    return at + Vec2{0, at.y < kEdge ? step : -step};
}
