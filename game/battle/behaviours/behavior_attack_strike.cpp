#include <algorithm>

#include "engine/widgets/trail.h"
#include "game/battle/attacks/attack.h"
#include "game/battle/attacks/attack_marks.h"
#include "game/battle/attacks/curve_project_fly.h"
#include "game/battle/behaviours/behavior_attack.h"
#include "game/battle/behaviours/state_names.h"
#include "game/battle/game_view.h"
#include "game/battle/skills/aim_follow.h"
#include "game/battle/skills/strike_talents.h"
#include "game/core/random.h"
#include "game/core/sound.h"
#include "game/ui/colours.h"
#include "game/ui/figures/character_obj.h"

static constexpr const char *kDeepCut = "vampire_deep_cut", *kHeadShot = "skill_head_shot";

// --- It begins

void cBehaviorAttack::beginStrike() {
    if (skillTakesOver()) return;
    _isSkillAttack ? playSkill() : playPlain();
}

// Those that turn a strike into their own, and are ready for it.
static std::vector<cHeroSkillStrike*> readySkills(const cHero& unit, const cHero* target) {
    std::vector<cHeroSkillStrike*> ready;
    for (cHeroSkill* skill : unit.getSkills())
        if (auto* strike = dynamic_cast<cHeroSkillStrike*>(skill); strike && strike->isReadyFor(target))
            ready.push_back(strike);
    return ready;
}

// The first that is ready decides how the unit strikes.
bool cBehaviorAttack::skillTakesOver() {
    if (_isSkillAttack) return false;
    if (auto ready = readySkills(*_owner, _heroTarget); !ready.empty()) {
        if (ready.front()->begin(_heroTarget)) return true;
        _isSkillAttack = true;
        return false;
    }
    cHeroSkill* shot = readyPlainSkill(kHeadShot);
    if (shot) _owner->addComponent(make<cAIMFollow>(_heroTarget, int(shot->getValue("percent_one_shot"))));
    _isSkillAttack = shot || readyPlainSkill(kDeepCut);
    return false;
}

// One that has nothing but its values: the strike does what it is for. Castles are spared.
cHeroSkill* cBehaviorAttack::readyPlainSkill(const char* name) const {
    auto* skill = _owner->getSkill(name);
    return skill && skill->isActive() && _heroTarget && !_heroTarget->isHeartObj() ? skill : nullptr;
}

void cBehaviorAttack::playSkill() {
    fitAnim("skill");
    atHitFrame("skill", [this] { attack(); });
    _owner->getAnim()->playAction("skill", [this] { attackDone(); });
}

void cBehaviorAttack::playPlain() {
    cCharacterObj* rig = _owner->getAnim();
    if (rig->isExistAction("attack_crit")) _owner->_nextCrit = _owner->isCritical();
    std::string action = getAnimAtk();
    bool comesBack = _owner->getAttackTypeStr() == "boomerang";  // the strike ends with that
    fitAnim(action);
    atHitFrame(action, [this] { attack(); });
    rig->playAction(action,
                    [this, rig, comesBack] { comesBack ? rig->playActionLoop("atk_idle") : attackDone(); });
}

std::string cBehaviorAttack::getAnimAtk() const {
    if (_owner->isSubState(cHero::SUB_RAGE)) return "rage_attack";
    return _owner->_nextCrit == 1 ? "attack_crit" : getAnimName();
}

// A strike must not last longer than the time from one to the next.
void cBehaviorAttack::fitAnim(const std::string& action) {
    _animTime = _owner->getAnim()->getTimeAction(action);
    float interval = _owner->getAttackSpeed();
    if (interval > 0 && interval < _animTime) _owner->setSpeedUpDefault(_animTime / interval);
}

// --- It hits

void cBehaviorAttack::attack() {
    if (!_isInAction) return;
    _owner->setSpeedUpDefault(1);
    startCoolDown();
    if (_owner->isSubState(cHero::SUB_KILL_SELF)) {
        _owner->setPriorityState(STATE_DIE);
        return;
    }
    cStrike strike;
    bool isSkill = std::exchange(_isSkillAttack, false);
    if (isSkill && skillHits(strike)) return playSkillSound();
    showStrike(strike);
    if (_heroTarget) hit(strike, isSkill);
}

void cBehaviorAttack::startCoolDown() {
    _owner->_atkCoolDown = std::max(_owner->getAttackSpeed() - _animTime, 0.f);
}

// Which of its sounds is heard leaves the dice alone: a seed brings the fight that it always has.
void cBehaviorAttack::playSkillSound() const {
    uint32_t dice = Random::seed;
    _owner->getAnim()->getAction("skill").playSound();
    Random::seed = dice;
}

// Of several, the last one decides about bonus and shake.
bool cBehaviorAttack::skillHits(cStrike& strike) {
    for (cHeroSkillStrike* skill : readySkills(*_owner, _heroTarget))
        if (skill->hit(_heroTarget, strike)) return true;
    if (cHeroSkill* cut = readyPlainSkill(kDeepCut)) {
        strike.shake = cut->getShake();
        cut->activeSkill();
        _heroTarget->getDeepCut(cut->getValue("attribute_effect_time"), cut->getValue("attribute_value"));
    }
    if (strike.shake) strike.shake->makeShake();
    return false;
}

void cBehaviorAttack::showStrike(const cStrike& strike) {
    constexpr float kScale = 0.375f;
    auto& view = battle();
    if (Node* marker = _owner->getMarker("quake_marker"))
        view.addQuakeEffect(view.convertToGameSpace(marker->worldPosition()), "armies/giant_quake.csb", 3);

    const ulo::Json& effect = _owner->getAttackType().at("crit_effect");
    if (strike.bonus <= 0 && _owner->_nextCrit != 1) return;
    auto show = [&](const char* key, auto add) {
        std::string layout = effect.toString(key);
        if (layout.empty()) return;
        cNodeAction* shown = (view.*add)(_owner->position(), layout, kScale);
        if (!_owner->isTurnRight()) shown->setScaleX(-kScale);
    };
    show("anim_foreground", &cGameView::addEffectForeground);
    show("anim_effect", &cGameView::addEffectOrder);
}

void cBehaviorAttack::hit(const cStrike& strike, bool isSkill) {
    auto& action = _owner->getAnim()->getAction(getAnimAtk());  // the attack uses up what it was chosen for
    int damage = _owner->getDamage();
    if (auto* dodge = _owner->getSkill<cSkillNinjaMiss>()) dodge->setCurDamageCrit(0);  // for one strike
    damage += damage * strike.bonus / 100;
    cAttack* attack = _owner->createAttack(_heroTarget, damage);
    if (!attack) return;
    attack->attackInfo.bounceForce = std::max(attack->attackInfo.bounceForce, strike.bounceForce);
    if (strike.bonus > 0) attack->attackInfo.isCriticalNumber = true;
    for (cHeroSkill* skill : _owner->getSkills())
        if (auto* marker = dynamic_cast<cHeroSkillStrike*>(skill)) marker->mark(*attack);
    if (auto* love = _owner->getSkill("skill_giving_love"); love && love->isActive()) {
        attack->obtain<cBrokenStone>()->load(*love);
        love->activeSkill();
    }
    if (isSkill && markHeadShot(*attack))
        cSound::playSFX("sounds/sniper_skill_instant_kill.mp3");
    else
        action.playSound();
    hitTwice(damage);
}

// True when the target won't survive it.
bool cBehaviorAttack::markHeadShot(cAttack& attack) const {
    cHeroSkill* skill = readyPlainSkill(kHeadShot);
    if (!skill) return false;
    auto* shot = attack.obtain<cOneShotInfo>();
    shot->load(*skill);
    skill->activeSkill();
    return shot->kills(*_heroTarget);
}

void cBehaviorAttack::hitTwice(int damage) {
    auto* skill = _owner->getSkill<cSkillDoubleShot>();
    int percent = skill ? skill->getPercentDamage() : 0;
    cAttack* second = percent > 0 ? _owner->createAttack(_heroTarget, damage * percent / 100) : nullptr;
    if (!second) return;
    if (auto* arc = dynamic_cast<cCurveProjectFly*>(second->getProjectFly()))
        arc->setHeight(arc->getHeight() + 45);
    if (Trail* trail = second->getTrail()) {
        trail->setFade(0.4f, 0.95f);
        trail->setColor(colours::kBlaze);
    }
}
