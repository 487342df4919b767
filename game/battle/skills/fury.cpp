#include "game/battle/skills/fury.h"

#include "game/battle/attacks/attack_info.h"
#include "game/battle/field/team.h"

void cSkillFury::onLoaded() {
    _numToCombo1 = int(getValue("num_to_cb1"));
    _numToCombo2 = int(getValue("num_to_cb2"));
    _splash.setSize(int(getValue("attribute_radius_w")), int(getValue("attribute_radius_h")));
}

void cSkillFury::setHeroTarget(const cHero* target) {
    int id = target->getGenerateIdx();
    _count = id == _lastTarget ? _count + 1 : 1;
    _lastTarget = id;
}

int cSkillFury::getAtkSpdPercent() const {
    return int(getValue("atk_spd_increase") * float(_count));
}

void cSkillFury::makeDamage(Vec2 point) {
    if (!_splash.getIsEnable()) return;
    _splash.setPos(point);
    cAttackInfo hit(int(getValue("damage_aoe_percent") * float(hero()->getDamage()) / 100), hero());
    hit.bounceForce = getBounceForce();
    hero()->enemies().forEachHero([&](cHero& enemy) {
        bool isHit = enemy.isAvailable() && hero()->isCanAttack(&enemy) &&
                     enemy.getGenerateIdx() != _lastTarget && enemy.isInRangeAOECenter(_splash);
        if (isHit) enemy.getHit(hit, false);
    });
}
