#include "game/battle/skills/melee_casts.h"

#include "engine/base/text.h"
#include "engine/scene/action.h"
#include "game/battle/behaviours/behavior_action.h"
#include "game/battle/behaviours/state_machine.h"
#include "game/battle/behaviours/state_names.h"
#include "game/battle/skills/cast.h"
#include "game/battle/skills/control_statuses.h"
#include "game/battle/units/attack_info.h"
#include "game/battle/units/character_obj.h"
#include "game/battle/view/game_view.h"

// --- Combo

bool cSkillSamuraiCombo::isReadyFor(const cHero* target) const {
    return isActive() && target && !target->isHeartObj();
}

bool cSkillSamuraiCombo::begin(cHero* target) {
    int damage = partOfDamage(*hero(), 100 + getValue("percent_damage"));
    bool hasBegun = cast(*this, "combo1", [this, damage, struck = Weak(target)] {
        if (struck && struck->isCanTarget()) struck->getHit(cAttackInfo(damage, hero()), true);
    });
    if (hasBegun) hero()->_atkCoolDown = hero()->getAttackSpeed();
    return hasBegun;
}

// --- Blow by blow

bool cSkillMultiAttack::isReadyFor(const cHero* target) const {
    return isActive() && target && !target->isHeartObj();
}

bool cSkillMultiAttack::begin(cHero* target) {
    if (!cast(*this, "special_atk", {})) return false;
    auto* action = dynamic_cast<cBehaviorAction*>(hero()->getCurState());
    action->exitCallback = [this, end = action->exitCallback] {
        letGo();
        end();
    };
    hero()->_atkCoolDown = hero()->getAttackSpeed();
    _target = target;
    if (target->setPriorityState(STATE_SKILL)) target->getAnim()->playAction(target->getAnimName("idle"));

    const ulo::Json& frames = getJsonAttrData().at("frames_attack");
    for (int i = 0; i < frames.size(); ++i)
        hero()->getAnim()->addFrameEndCallFunc(frames.at(i).toInt(), format("attack_%d", i),
                                               [this, isLast = i + 1 == frames.size()] { strike(isLast); });
    return true;
}

void cSkillMultiAttack::strike(bool isLast) {
    Ref<cHero> held = _target.get();  // a blow that is reflected may end it all
    if (!held || !held->isCanTarget()) return;
    cAttackInfo blow(hero()->getDamage(), hero());
    if (isLast) {
        blow.bounceForce = getJsonAttrData().toFloat("bounce_force");
        blow.bounceDirection = {held->position().x - hero()->position().x, 0};
    }
    held->getHit(blow, false);
    if (isLast)
        throwAway(*held);
    else
        held->getAnim()->getEyes()->playActionNoLoop("die");
}

void cSkillMultiAttack::throwAway(cHero& unit) const {
    const ulo::Json& attrs = getJsonAttrData();
    float push = attrs.toFloat("knock_back");
    if (push <= 0 || push < float(unit.getStats().blockKnock)) return;
    unit.obtain<cGetBounceStun>()->setBounce(hero(), attrs.toFloat("time_stun"), attrs.toInt("damage"), push,
                                             attrs.toFloat("distance"));
}

void cSkillMultiAttack::letGo() {
    Weak<cHero> held = std::exchange(_target, {});
    if (held && held->isAvailable()) held->getStateMachine()->removePriorityState(false);
}

// --- Dodge

void cSkillNinjaDodge::playEffect() {
    hero()->_atkCoolDown = 0;
    setCurDamageCrit(int(getValue("percent_damage_crit")));
    std::string anim = hero()->getIsMeleeAtk() ? "skill" : "range_skill";
    if (!cast(*this, anim, [this] { appear(); })) return endSkill();
    hero()->setSubState(cHero::SUB_JUMPING, true);
    auto* action = dynamic_cast<cBehaviorAction*>(hero()->getCurState());
    action->exitCallback = [this, end = action->exitCallback] {
        hero()->setSubState(cHero::SUB_JUMPING, false);
        end();
    };
}

void cSkillNinjaDodge::appear() {
    cGameView::_gameViewInstance->addEffectOrder(hero()->position(), "armies/cat_ninja_log_escape.csb", 0.5f);
    if (!hero()->isSubState(cHero::SUB_ON_SLOT)) hero()->setPosHero(stepAway());
}

// Backwards, or aside where its own edge of the field is near.
Vec2 cSkillNinjaDodge::stepAway() const {
    constexpr float kEdge = 200;
    Vec2 at = hero()->position();
    float step = getValue("distance_back");
    bool isPlayers = hero()->getTeam() == 0;
    float toEdge = isPlayers ? at.x : cGameView::_gameViewInstance->_rectGame.maxX() - at.x;
    if (toEdge > kEdge) return at + Vec2{isPlayers ? -step : step, 0};
    return at + Vec2{0, at.y < kEdge ? step : -step};
}
