#include "game/battle/skills/control_statuses.h"

// TODO: these are still empty.
void cHeroSkillGetStun::setDuration(float) {}
void cHeroSkillGetStun::playAnim(bool) {}
void cHeroSkillGetStun::onAdd() {}
void cHeroSkillGetStun::setSpeedUp(float) {}
void cHeroSkillGetStun::reset() {}
void cHeroSkillGetStun::endSkill() {}
void cGetFreeze::setTimeEffect(float) {}
void cGetFreeze::hideEffect() {}
void cGetFreeze::onEnter() {}
void cGetFreeze::onUpdate(float) {}
void cGetBounceStun::setBounce(cHero*, float, int, float, float) {}
void cGetBounceStun::update(float) {}
void cGetBounceStun::getHitEnemy(cHero*) {}
void cGetTaunt::playTaunt(cHero*) {}
cHero* cGetTaunt::getTaunter() const {
    return {};
}
void cGetTaunt::onAdd() {}
void cGetTaunt::update(float) {}
void cGetTaunt::reset() {}
void cGetTaunt::endSkill() {}
void cGetSlow::setSlow(int, float) {}
void cGetSlow::update(float) {}
void cGetSlowMove::createGetSlowMove(cHero*, int, float) {}
void cGetSlowMove::apply(int, float) {}
void cGetSlowAtkSpd::createGetSlowMove(cHero*, int, float) {}
void cGetSlowAtkSpd::apply(int, float) {}
