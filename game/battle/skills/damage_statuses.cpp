#include "game/battle/skills/damage_statuses.h"

// TODO: these are still empty.
void cGetBurn::createGetBurn(cHero*, cHero*, int, float) {}
void cGetBurn::playBurn(cHero*, int, float) {}
void cGetBurn::onAdd() {}
void cGetBurn::update(float) {}
void cGetBurn::reset() {}
void cSkillGetPoison::setSource(cHero*) {}
void cSkillGetPoison::setPoison(int, float) {}
void cSkillGetPoison::onAdd() {}
void cSkillGetPoison::update(float) {}
void cSkillGetPoison::reset() {}
void cSkillGetReduceArmor::setArmorReduce(int, float) {}
void cSkillGetReduceArmor::update(float) {}
void cSkillGetReduceArmor::reset() {}
