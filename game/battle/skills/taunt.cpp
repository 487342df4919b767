#include "game/battle/skills/taunt.h"

#include "game/battle/behaviours/behavior_action.h"
#include "game/battle/behaviours/state_machine.h"
#include "game/battle/behaviours/state_names.h"
#include "game/battle/field/team.h"
#include "game/battle/game_view.h"
#include "game/battle/skills/cast.h"
#include "game/battle/skills/control_statuses.h"
#include "game/ui/figures/character_obj.h"

void cSkillTauntCast::onLoaded() {
    _countDown.onComplete = [this] { activeSkill(); };
}

bool cSkillTauntCast::play(const std::string& anim, std::function<void()> ended) {
    auto* action = hero()->playAnimPiority(anim);
    if (!action) return false;
    _isPlaying = true;
    action->endCallback = std::move(ended);
    action->exitCallback = [this] { _isPlaying = false; };
    return true;
}

// --- Its stages

void cSkillTauntCast::activeSkill() {
    if (!isFreeToCast(*hero()) || !play("taunt_start", [this] { taunt(); })) return;
    _stage = STARTING;
    _countDown.isPaused = true;  // until the end of it all
    holdLook(true);
}

// Whom it can fight, and who can fight it: none who lies there, stands on a castle, or only heals.
static bool obeys(const cHero& enemy, const cHero& taunter) {
    bool isOnGuard = enemy.isSubState(cHero::SUB_ON_SLOT) || enemy.isSubState(cHero::SUB_CASTLE_SPIRIT);
    return enemy.isCanTarget() && !isOnGuard && !enemy.isHealer() && enemy.isCanAttack(&taunter);
}

void cSkillTauntCast::taunt() {
    _stage = TAUNTING;
    _stageTimer = 0;
    _countDown.restart();
    _countDown.showPercent();
    Vec2 at = hero()->position();
    _ring = battle().addEffectForeground(at, "armies/army_cat_crusader_taunt.csb", 0.5f);
    play("taunt_idle");
    cRangeAOE area(getJsonAttrData().toString("radius_aoe"));
    area.setPos(at);
    hero()->enemies().forEachHero([&](cHero& enemy) {
        if (obeys(enemy, *hero()) && enemy.isInRangeAOE(area)) enemy.obtain<cGetTaunt>()->playTaunt(hero());
    });
}

void cSkillTauntCast::update(float dt) {
    cSkillTaunt::update(dt);
    bool isHeldUp = (_stage == STARTING || _stage == ENDING) && !_isPlaying;
    if (isHeldUp) return reset();
    if (_stage != TAUNTING) return;
    if (_ring) _ring->setPosition(hero()->position());
    if (_stageTimer < getJsonAttrData().toFloat("time_active")) {
        _stageTimer += dt;
        return;
    }
    _stage = ENDING;
    play("taunt_end", [this] { reset(); });
}

// --- The end

void cSkillTauntCast::cancelSkill() {
    if (_stage == STARTING || _stage == TAUNTING) reset();
}

void cSkillTauntCast::reset() {
    if (_stage == IDLE) return;
    if (_isPlaying) hero()->getStateMachine()->removePriorityState(false);
    endSkill();
}

void cSkillTauntCast::endSkill() {
    cSkillTaunt::endSkill();
    if (std::exchange(_stage, IDLE) == IDLE) return;
    holdLook(false);
    if (_ring) _ring->owner()->removeFromParent();
}

void cSkillTauntCast::holdLook(bool hold) {
    cEyes* eyes = hero()->getAnim()->getEyes();
    eyes->setIsEnable(true);
    eyes->playActionLoop(hold ? "skill" : "idle");
    eyes->setIsEnable(!hold);
}
