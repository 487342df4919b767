#include "game/battle/skills/auras.h"

#include "game/battle/field/team.h"
#include "game/battle/game_view.h"
#include "game/battle/skills/aura_system.h"
#include "game/battle/units/hero.h"
#include "game/ui/follow_to.h"
#include "game/ui/resources_ex.h"

// --- Damage and speed

void cSkillAura::loadData(std::string_view size, int value) {
    _area.setSize(size);
    setValue(value);
}

void cSkillAura::onLoaded() {
    loadData(getValueStr("radius_aoe"), int(getValue("value")));
    _isTalent = true;
    if (hero()->isRunning()) addLight();
}

void cSkillAura::onEnter() {
    battle().getAuraSystem().addAura(hero()->getTeam(), this);
    if (_isTalent) addLight();
}

void cSkillAura::onExit() {
    battle().getAuraSystem().removeAura(hero()->getTeam(), this);
    if (_light) _light->removeFromParent();
}

void cSkillAura::addLight() {
    if (_light) return;
    auto* light = layouts().createWithURL("armies/aura_necromancer.csb");
    light->setScale(0.5f);
    light->playActionLoop("idle");
    _light = light->owner();
    _light->setName("anim_aura");
    _light->setVisible(false);  // until it has followed its unit, which has yet to be put in its place
    battle().addToForegroundView(_light);
    _light->obtain<FollowTo>()->setFollow(hero());
}

bool cSkillAura::isInAura(const cHero* unit) const {
    if (unit == hero() || !_area.getIsEnable()) return false;
    cRangeAOE area = _area;
    area.setPos(hero()->position());
    return unit->isInRangeAOE(area);
}

// --- Health

void cSkillAuraRecoverHP::loadData(std::string_view size, int value) {
    _clock = 0;
    _area.setSize(size);
    _area.setPos(hero()->position());
    setValue(value);
}

void cSkillAuraRecoverHP::update(float dt) {
    if (_clock < 1) {
        _clock += dt;
        return;
    }
    _clock = 0;
    hero()->friends().forEachHero([&](cHero& unit) {
        bool isHealed = unit.isAvailable() && !unit.isHeartObj() && !unit.isFullHealth() &&
                        !unit.isSkillDisable("healing") && unit.isInRangeAOE(_area);
        if (isHealed) unit.recoverHealth(float(getValue()), true, nullptr);
    });
}
