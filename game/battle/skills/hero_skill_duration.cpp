#include "game/battle/skills/hero_skill_duration.h"

cHeroSkillDuration* cHeroSkillDuration::create(const std::string& name) {
    auto* status = make<cHeroSkillDuration>();
    status->setName(name);
    return status;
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
