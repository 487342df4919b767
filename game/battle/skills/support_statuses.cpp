#include "game/battle/skills/support_statuses.h"

// TODO: these are still empty.
void cSkillGetHeal::update(float) {}
void cSkillGetAura::update(float) {}
