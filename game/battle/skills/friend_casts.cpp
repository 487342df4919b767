#include "game/battle/skills/friend_casts.h"

#include "game/battle/behaviours/behavior_buff.h"
#include "game/battle/field/hero_factory.h"
#include "game/battle/game_view.h"
#include "game/battle/skills/cast.h"
#include "game/battle/skills/shield.h"
#include "game/ui/resources_ex.h"

// --- The shield

void cHeroSkillBuffShield::onLoaded() {
    _countDown.onComplete = [this] { buffShield(); };
}

static bool needsShield(const cHero& unit) {
    if (!unit.isAvailable() || unit.isHeartObj() || unit.isSubState(cHero::SUB_MAGIC_SHIELD) ||
        unit.isSubState(cHero::SUB_CASTLE_SPIRIT))
        return false;
    auto* shield = unit.getSkill<cHeroSkillShield>();
    return !shield || !shield->getIsActive();
}

cHero* cHeroSkillBuffShield::findWeakest() const {
    cHero* weakest = nullptr;
    for (cHero* unit : hero()->friends().getListHero())
        if (needsShield(*unit) && (!weakest || unit->getHealthPercent() < weakest->getHealthPercent()))
            weakest = unit;
    return weakest;
}

// The target is marked meanwhile: no other caster chooses it.
void cHeroSkillBuffShield::buffShield() {
    cHero* weakest = findWeakest();
    auto* gesture = weakest ? enterCast<cBehaviorBuff>(*hero(), STATE_BUFF) : nullptr;
    if (!gesture) return;
    _target = weakest;
    _target->setSubState(cHero::SUB_MAGIC_SHIELD, true);
    _countDown.isPaused = true;
    auto release = [this] {
        _countDown.isPaused = false;
        if (_target) _target->setSubState(cHero::SUB_MAGIC_SHIELD, false);
    };
    gesture->cancelCallback = release;
    gesture->castCallback = [this, release] {
        release();
        giveShield();
        _countDown.restart();
    };
}

void cHeroSkillBuffShield::giveShield() {
    if (_target && _target->isAvailable())
        _target->obtain<cHeroSkillShield>()->setShield(int(getValue("damage_percent")) * hero()->getDamage() /
                                                       100);
}

// --- The healing

void cSkillHealInstant::onLoaded() {
    _countDown.onComplete = [this] { healInstant(); };
}

static cHero* findWounded(const cHero* healer) {
    return battle().getHeroFactory().findTeamToBuff(healer);
}

void cSkillHealInstant::healInstant() {
    if (findWounded(hero())) cast(*this, "skill", [this] { heal(); });
}

void cSkillHealInstant::heal() {
    cHero* wounded = hero()->getSkill("SkillBuffHeal") ? findWounded(hero()) : nullptr;
    if (!wounded) return;
    wounded->recoverHealth(float(wounded->getMaxHealth() * int(getValue("healing_percent")) / 100), true,
                           nullptr);
    auto* light = layouts().createWithURL("armies/army_cat_healer_instant_heal.csb");
    light->setScale(0.375f);
    light->setAutoRemoved(0);
    light->addToParent(wounded);
}
