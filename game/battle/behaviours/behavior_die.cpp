#include "game/battle/behaviours/behavior_die.h"

#include <utility>

#include "game/battle/behaviours/catching.h"
#include "game/battle/behaviours/state_machine.h"
#include "game/battle/behaviours/state_names.h"
#include "game/battle/game_view.h"
#include "game/battle/skills/control_statuses.h"
#include "game/battle/units/bar_blood.h"
#include "game/core/sound.h"
#include "game/ui/figures/character_obj.h"

// --- Death

void cBehaviorDie::onStateEnter() {
    _isInAction = false;
    if (auto* hunt = _owner->getStateMachine()->getState<cBehaviorMoveToCatch>(STATE_MOVE_TO_CATCH))
        hunt->letGo();
    _owner->hideTopBar();
    _owner->setFocus(false, _owner->getTeam() == 1);
    _owner->descreaseArmy();
    _timeLeft = playAnim() + 0.1f;
    _owner->getAnim()->setIsEnable(false);  // nothing else is played now
    _owner->setAvailable(false);
    if (auto* ice = dynamic_cast<cGetFreeze*>(_owner->getHeroEffect(cGetFreeze::EFFECT_NAME)))
        if (ice->isVisible() && ice->isFrozen()) ice->hideEffect();
    if (_owner->isSubState(cHero::SUB_KILL_SELF)) _owner->killSelf();
}

float cBehaviorDie::playAnim() {
    Node* sheep = _owner->getHeroMarker()->child("AnimSheep");
    if (auto* anim = sheep && sheep->isVisible() ? sheep->component<cNodeAction>(cNodeAction::COMPONENT_NAME)
                                                 : nullptr) {
        cSound::playSFX("sounds/sheep.mp3");
        anim->setAutoHideAnim("die");
        anim->_hideCallback = [this] { end(); };
        return float(anim->getEndFrame("die") - anim->getStartFrame("die")) / 60;
    }
    std::string action = getAnimName();
    _owner->getAnim()->playAction(action, [this] { end(); });
    return _owner->getAnim()->getTimeAction(action);
}

// A cat's soul rises, the undead turn to smoke.
void cBehaviorDie::leaveTrace() const {
    const char* trace = _owner->isOrc() ? "Effect/puff.csb" : "Effect/soul.csb";
    battle().addToEffectView(battle().createEffect(_owner->position(), trace, 0.5f));
}

void cBehaviorDie::onStateUpdate(float dt) {
    constexpr float kFading = 0.35f;  // the end of each such animation
    if (std::exchange(_timeLeft, _timeLeft - dt) > kFading && _timeLeft <= kFading) leaveTrace();
    if (_timeLeft <= 0) end();
}

void cBehaviorDie::end() {
    if (_owner->isDestroy()) return;
    if (_owner->getAttackType().toBoolean("die_last_atk")) _owner->createAttack(nullptr, _owner->getDamage());
    _owner->setDie();
}

// --- Revival

static cHeroSkill* reviveSkill(const cHero* golem) {
    return golem->getSkill("skill_golem_revive");
}

void cBehaviorRevive::onStateEnter() {
    cStateMachineBehavior::onStateEnter();
    _owner->getAnim()->playAction(std::exchange(_isFirstEntry, false) ? "start_game" : "die");
    setLying(true);
    _isReviving = false;
}

void cBehaviorRevive::onStateUpdate(float /*dt*/) {
    auto* skill = reviveSkill(_owner);
    if (_isReviving || (skill && !skill->isActive())) return;
    _isReviving = true;
    atHitFrame("revive", [this] { _owner->getAnim()->getAction("revive").playSound(); });
    _owner->getAnim()->playAction("revive", [this] { standUp(); });
}

void cBehaviorRevive::standUp() {
    setLying(false);
    _owner->setStateBehavior(STATE_IDLE);
    _owner->refeshMaxHealth();
}

// Nothing can hurt it there, and above it only the count-down is left.
void cBehaviorRevive::setLying(bool lying) {
    _isLocked = lying;
    _owner->setSubState(cHero::SUB_UNTOUCHABLE, lying);
    if (cBarBlood* bar = _owner->getBarBlood()) bar->setVisibleBloodSpirit(lying);
    auto* skill = reviveSkill(_owner);
    if (!skill) return;
    skill->_countDown.restart();
    skill->_countDown.showPercent();
    skill->_countDown.isPaused = !lying;
}
