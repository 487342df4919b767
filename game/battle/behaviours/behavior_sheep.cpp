#include "game/battle/behaviours/behavior_sheep.h"

#include "game/battle/behaviours/state_machine.h"
#include "game/battle/behaviours/state_names.h"
#include "game/core/sound.h"
#include "game/rules/army/army_data.h"
#include "game/ui/figures/character_obj.h"
#include "game/ui/resources_ex.h"

void cBehaviorSheep::stroll(float seconds, float speed) {
    _timeLeft = seconds;
    _movement.setForceSpeed(speed);
}

void cBehaviorSheep::onStateEnter() {
    cStateMachineBehavior::onStateEnter();
    if (!_owner->isAvailable()) return;
    _owner->setSubState(cHero::SUB_SHEEP, true);
    _owner->cancelSkill();
    _owner->setStateBehavior(STATE_IDLE);  // comes afterwards
    _owner->getAnim()->playAction(_owner->getAnimName("idle"));
    _owner->getAnim()->setVisible(false);
    appear();
    checkPosMoveTo();
}

// --- The sheep stands in the unit's place

static cNodeAction* obtainSheep(const cHero& hero) {
    constexpr const char* kName = "AnimSheep";
    constexpr float kAbove = 15;
    if (Node* known = hero.getHeroMarker()->child(kName))
        return known->component<cNodeAction>(cNodeAction::COMPONENT_NAME);
    auto* sheep = layouts().createWithURL(hero.isFlying() ? "armies/cat_mage_sheep_fly.csb"
                                                          : "armies/cat_mage_sheep.csb");
    sheep->owner()->setName(kName);
    sheep->addToParent(hero.getHeroMarker());
    if (hero.isFlying()) sheep->setPositionY(float(hero.getArmyData()->getHPOffsetY()) + kAbove);
    return sheep;
}

void cBehaviorSheep::appear() {
    _sheep = obtainSheep(*_owner);
    _sheep->setVisible(true);
    cSound::playSFX("sounds/sheep.mp3");
    _movement.setIsEnable(false);
    _sheep->playActionNoLoop("appear", [this] {
        _movement.setIsEnable(true);
        _sheep->playActionLoop("move");
    });
    face();
}

void cBehaviorSheep::disappear() {
    _movement.setIsEnable(false);
    _sheep->playActionNoLoop("disappear", [this] { _owner->getStateMachine()->removePriorityState(false); });
}

void cBehaviorSheep::onStateExit() {
    _owner->setSubState(cHero::SUB_SHEEP, false);
    _owner->cancelSkill();
    bool isDying = _owner->getHealth() <= 0 && !_owner->canRevive();
    if (!isDying) changeBack();  // else it dies as a sheep
}

void cBehaviorSheep::changeBack() {
    if (_sheep) _sheep->setVisible(false);
    _owner->getAnim()->setVisible(true);
}

// --- Its way

void cBehaviorSheep::onStateUpdate(float dt) {
    if (!_owner->isAvailable() || _timeLeft <= 0) return;
    if (_movement.hasArrived())
        checkPosMoveTo();
    else
        _movement.onUpdate(dt);
    face();
    _timeLeft -= dt;
    if (_timeLeft <= 0) disappear();
}

void cBehaviorSheep::checkPosMoveTo() {
    _movement.moveToPos(_owner->getRandomPosMove());
}

void cBehaviorSheep::face() {
    _sheep->setScaleX(_owner->isTurnRight() ? 1.f : -1.f);
}
