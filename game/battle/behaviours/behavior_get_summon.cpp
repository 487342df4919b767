#include "game/battle/behaviours/behavior_get_summon.h"

#include "game/battle/behaviours/state_machine.h"
#include "game/ui/resources_ex.h"

void cBehaviorGetSummon::playAnim(const std::string& armyId, float delay) {
    _kind = armyId;
    _delay = delay;
    setHidden(true);
    if (_delay <= 0) callSummon();
}

void cBehaviorGetSummon::setHidden(bool hidden) {
    _owner->setSubState(cHero::SUB_HIDDEN, hidden);
    _owner->setVisibleRender(!hidden);
}

void cBehaviorGetSummon::onStateUpdate(float dt) {
    if (_delay <= 0) return;
    _delay -= dt;
    if (_delay <= 0) callSummon();
}

void cBehaviorGetSummon::callSummon() {
    constexpr std::pair<const char*, const char*> kIcons[] = {
        {"sword", "SkeletonSword"}, {"archer", "SkeletonArcher"}, {"bomb", "BoneKamikaze"}};
    constexpr float kScale = 0.375f;
    auto* circle = layouts().createWithURL("armies/summon_necromancer.csb");
    _circle = circle->owner();
    _circle->setScale(-kScale, kScale);
    _owner->addChild(_circle);  // rests and goes with it
    for (auto [icon, army] : kIcons)
        if (Node* sign = _circle->find(std::string("Panel_1/") + icon)) sign->setVisible(_kind == army);
    circle->playActionNoLoop("show", [this] { appear(); });
}

void cBehaviorGetSummon::appear() {
    _circle->removeFromParent();
    if (!_owner->isAvailable()) return;
    setHidden(false);
    _owner->getStateMachine()->removePriorityState(false);
}
