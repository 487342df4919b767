#include "game/battle/skills/aim_follow.h"

#include "engine/widgets/shapes.h"
#include "game/battle/game_view.h"
#include "game/battle/units/bar_blood.h"
#include "game/battle/units/hero.h"
#include "game/ui/colours.h"
#include "game/ui/resources_ex.h"

cAIMFollow::cAIMFollow(cHero* target, int oneShotPercent) : _target(target), _oneShotPercent(oneShotPercent) {
    setName(COMPONENT_NAME);
}

void cAIMFollow::onAdd() {
    auto& view = battle();
    _mark = layouts().createWithURL("armies/army_cat_sniper_target.csb");
    _mark->setScale(0.5f);
    _aimLine = make<DrawNode>();
    for (Node* node : {_mark->owner(), static_cast<Node*>(_aimLine)}) {
        view.addToEffectView(node);
        node->setVisible(false);
    }
}

void cAIMFollow::onRemove() {
    if (_mark) _mark->owner()->removeFromParent();
    if (_aimLine) _aimLine->removeFromParent();
    if (cBarBlood* bar = _target ? _target->getBarBlood() : nullptr) bar->setVisibleBarBloodRed(false);
}

void cAIMFollow::update(float dt) {
    constexpr float kUntilShown = 0.3f;
    if (!_isShown && _elapsed >= kUntilShown) show();
    _elapsed += dt;
    if (!_target || !_mark) return;
    follow();
    warn();
}

void cAIMFollow::show() {
    _isShown = true;
    _mark->setVisible(true);
    _aimLine->setVisible(true);
    _mark->playActionNoLoop("show", [this] { owner()->removeComponent(this); });
}

void cAIMFollow::follow() {
    constexpr float kWidth = 2;
    auto* shooter = static_cast<cHero*>(owner());
    _mark->setSpeedUp(battle().getGameSpeed());
    _mark->setPosition(_target->position());
    _aimLine->clear();
    _aimLine->line(shooter->getWeapon() ? shooter->getPosWeapon() : shooter->position() + Vec2{0, 70},
                   _target->position() + Vec2{0, 20}, colours::kAim, kWidth);
}

// The bar blinks.
void cAIMFollow::warn() const {
    cBarBlood* bar = _target->getBarBlood();
    if (!bar || !_target->isAvailable() || _target->isSkillDisable("skill_head_shot")) return;
    bool isWeak = _target->getHealthPercent() <= _oneShotPercent;
    if (isWeak || bar->isBarBloodRed()) bar->setVisibleBarBloodRed(isWeak && !bar->isBarBloodRed());
}
