#include "game/battle/skills/hero_skill_duration.h"

#include "game/battle/units/hero.h"

cHeroSkillDuration* cHeroSkillDuration::create(const std::string& name) {
    auto* status = make<cHeroSkillDuration>();
    status->setName(name);
    return status;
}

void cHeroSkillDuration::give(cHero& unit, const std::string& name, int value, float seconds) {
    auto* status = unit.component<cHeroSkillDuration>(name);
    if (!status) unit.addComponent(status = create(name));
    status->setValue(value);
    status->setTime(seconds);
}

void cHeroSkillDuration::update(float dt) {
    if (_timeLeft <= 0) return;
    _timeLeft -= dt;
    if (_timeLeft > 0) return;
    endSkill();
    if (auto callback = _onEnd) callback();
}

void cHeroSkillDuration::endSkill() {
    cHeroSkill::endSkill();
    reset();
}
