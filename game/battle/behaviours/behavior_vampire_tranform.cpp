#include "game/battle/behaviours/behavior_vampire_tranform.h"

#include "game/battle/behaviours/state_machine.h"
#include "game/ui/figures/character_obj.h"

void cBehaviorVampireTranform::setDisAppear() {
    _owner->setSubState(cHero::SUB_VANISHED, true);
    change("transform_out", true);
}

void cBehaviorVampireTranform::setAppear() {
    change("transform_in", false);
}

void cBehaviorVampireTranform::change(const std::string& anim, bool isBat) {
    atHitFrame(anim, [this, anim] { _owner->getAnim()->getAction(anim).playSound(); });
    _owner->getAnim()->playActionNoLoop(anim, [this, isBat] {
        _owner->setSubState(cHero::SUB_VANISHED, isBat);
        _owner->getStateMachine()->removePriorityState(false);
    });
}
