#include "game/battle/skills/shield.h"

#include "game/battle/skills/status_effect.h"
#include "game/battle/units/hero.h"

void cHeroSkillShield::onAdd() {
    cHeroSkill::onAdd();
    _bubble = addStatusEffect(hero(), "armies/cat_sorcerer_shield.csb");
    _bubble->setPositionY(-10);
}

void cHeroSkillShield::setShield(int points) {
    if (!hero()->isAvailable()) return;
    if (_points < 1) {
        _bubble->setVisible(true);
        _bubble->playActionContinue("buff", "buff_idle");
    }
    _points = points;
    _isActive = true;
    hero()->updateBloodBar();
}

int cHeroSkillShield::getHit(int damage) {
    if (_points < 1) return damage;
    if (damage < _points) {
        _points -= damage;
        _bubble->playActionContinue("get_hit", "buff_idle");
        return 0;
    }
    damage -= _points;
    _points = 0;
    _bubble->playActionNoLoop("break", [this] {
        _isActive = false;
        _bubble->setVisible(false);
    });
    return damage;
}
